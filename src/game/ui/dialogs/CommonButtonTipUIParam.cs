namespace Holm.Game;

public enum CommonButtonColor
{
    BLUE,
    RED,
    YELLOW,
    GREY,
    ORANGE,
    BROWN,
}

/// <summary>A message with one or two buttons. A button without a name isn't shown.</summary>
public sealed class CommonButtonTipUIParam : QuestionParam
{
    public string? Title;
    public string? Content;
    public string?[] BtnName = new string?[2];
    public CommonButtonColor[] BtnColor = new CommonButtonColor[2];

    /// <summary>A small picture and a few words under the name.</summary>
    public string?[] BtnExtraIconName = new string?[2];
    public string?[] BtnExtraStrTip = new string?[2];
    public Action?[] BtnAction = new Action?[2];

    /// <summary>Whether a click closes the dialog.</summary>
    public bool[] AutoClose = [true, true];
    public bool[] Gray = new bool[2];

    /// <summary>Runs when the dialog is gone, whatever closed it.</summary>
    public Action? OnClickCloseBtn;
    public bool HaveCloseBtn = true;

    /// <summary>The back key doesn't close it.</summary>
    public bool IsFixedUI;

    /// <summary>Offers not to show it again under the tag; from then on the action of that button runs at once, or none below 0.</summary>
    public bool ShowSkipTips;
    public string SkipTags = "";
    public int SkipActionIndex = 1;
    public bool CheckSkip;

    /// <summary>A click on a button makes the choice count.</summary>
    public bool SaveSikpValue;

    internal override bool IsToBeAnswered => !HaveCloseBtn;

    public CommonButtonTipUIParam() { }

    public CommonButtonTipUIParam(string content, string? title = null)
    {
        (Content, Title) = (content, title);
        (BtnName[0], BtnColor[0]) = (G.R(TextDefine.ID_LABEL_COMM_CONFIRM), CommonButtonColor.ORANGE);
    }
}
