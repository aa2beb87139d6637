namespace Holm.Game;

/// <summary>A question with up to three buttons. The second one does what the dialog is about.</summary>
public sealed class ButtonTipTitleConfirmUIParam : QuestionParam
{
    public const int MaxButtons = 3;

    /// <summary>Without a name the second button, or the only one, says "OK", and the others "Cancel".</summary>
    public string?[] m_arrBtnName = new string?[MaxButtons];

    /// <summary>The sprite that the button itself has.</summary>
    public string?[] m_arrBtnIcon = new string?[MaxButtons];

    /// <summary>A price under the name: the sprite of what is paid with, and how much.</summary>
    public string?[] m_arrBtnCostIcon = new string?[MaxButtons];
    public string?[] m_arrBtnTip = new string?[MaxButtons];

    /// <summary>The dialog stays open after a click.</summary>
    public bool[] m_clickNoClose = new bool[MaxButtons];
    public Action?[] m_arrBtnAction = new Action?[MaxButtons];

    /// <summary>May hold pictures, as every rich text.</summary>
    public string? m_content;
    public string? m_title;

    /// <summary>Without it brackets are shown as they stand.</summary>
    public bool m_isRichText = true;

    /// <summary>Width of its lines and height of its pictures; 0 for the dialog's own.</summary>
    public int m_oneLineWidth;
    public int m_iconSize;

    /// <summary>Room above and below the words.</summary>
    public int m_contentVLayTop = 30;
    public int m_contentVLayBtm = 36;
    public bool m_showCloseButton = true;
    public int m_btnNum = 2;
    public TextPivotType m_pivotType;

    /// <summary>Offers not to ask again under this name. From then on the last button's action runs at once.</summary>
    public string? m_showOnceTag;
    public string? m_showOnceText;
    public bool m_defaultIsOn = true;

    /// <summary>Remembers that choice however the dialog was closed.</summary>
    public bool m_checkIsSkipOnClose;
    public Action? m_closeExtraAction;

    internal override bool IsToBeAnswered => !m_showCloseButton;

    public ButtonTipTitleConfirmUIParam() { }

    /// <summary>Something to read and to confirm.</summary>
    public ButtonTipTitleConfirmUIParam(string content, string? title = null)
    {
        m_content = content;
        m_title = title;
        m_btnNum = 1;
    }

    public void SetClickAction(int btnIndex, Action? clickAction)
    {
        if (btnIndex >= 0 && btnIndex < m_btnNum)
            m_arrBtnAction[btnIndex] = clickAction;
        else
            DLogger.EditorFatal("invalid btn index: {0},  btn count: {1}", btnIndex, m_btnNum);
    }
}
