/*
 * Init fills the window from a parameter object and keeps that in m_uiParam, which the handlers
 * read until the next Init replaces it. Buttons and the back key lead to OnClickButton or
 * OnClickCloseBtn, which close the window and run the matching action. If the toggle is on,
 * RecordSkip gives the tag and price to ButtonConfirmUIMgr, whose CheckSkip can then answer such a
 * question without this window.
 */
namespace Holm.Game;

/// <summary>A question with up to three buttons.</summary>
[Template("ButtonTipTitleConfirmUI")]
public sealed partial class ButtonTipTitleConfirmUI : QuestionWindow
{
    private const int MainButton = 1;

    private ButtonTipTitleConfirmUIParam m_uiParam = new();
    private List<DialogButton>? m_buttons;

    /// <summary>
    /// Of three buttons this takes index 1, of a single one Min(1, 0) = 0. Before Init there are no
    /// buttons and it is null.
    /// </summary>
    protected override Button? MarkedButton => m_buttons?[Math.Min(MainButton, m_uiParam.m_btnNum - 1)].sceneObject.GetComponent<Button>();

    // Without a close button an answer is awaited: the first one is "no", or the only one.
    public override void OnBackKey()
    {
        if (m_uiParam.m_showCloseButton || m_uiParam.m_closeExtraAction != null)
            OnClickCloseBtn();
        else
            OnClickButton(0);
    }

    public void Init(ButtonTipTitleConfirmUIParam uiParam)
    {
        BeginQuestion(uiParam);
        m_uiParam = uiParam;
        m_textTitle.text = Or(uiParam.m_title, TextDefine.ID_LABEL_COMM_TIP);
        ShowContent(uiParam);
        m_btnClose.sceneObject.SetActive(uiParam.m_showCloseButton);

        m_toggleSkip.sceneObject.SetActive(!string.IsNullOrEmpty(uiParam.m_showOnceTag));
        m_toggleSkip.SetIsOnWithoutNotify(uiParam.m_defaultIsOn);
        m_textSkip.text = Or(uiParam.m_showOnceText, TextDefine.ID_COLOR_COMM_CONFIRM_SHOW_ONCE);

        AdjustIconNum(ref m_buttons, uiParam.m_btnNum, m_tfButtons);
        for (var i = 0; i < uiParam.m_btnNum; i++)
            InitButton(m_buttons[i], i);
    }

    /// <summary>
    /// Covers the ways out that OnClickButton doesn't record, such as the close button or the first
    /// answer, if the parameter asks for it.
    /// </summary>
    protected override void OnDestroy()
    {
        if (m_uiParam.m_checkIsSkipOnClose)
            RecordSkip();
    }

    private void ShowContent(ButtonTipTitleConfirmUIParam param)
    {
        var room = m_rectContent.GetComponent<VerticalLayoutGroup>()!;
        room.padding = room.padding with { top = param.m_contentVLayTop, bottom = param.m_contentVLayBtm };
        m_textContent.SetActive(!param.m_isRichText);
        m_textContent.text = param.m_content ?? "";

        // The plain text's width is the limit for the rich text: with 500 here, a line width of
        // 300 gives 300, while 800 or 0 gives 500.
        var widest = m_textContent.rectTransform.rect.width;
        m_richTextContent.SetActive(param.m_isRichText && param.m_content != null);
        m_richTextContent.rectTransform.SetSizeWithCurrentAnchors(
            0,
            param.m_oneLineWidth > 0 ? Math.Min(param.m_oneLineWidth, widest) : widest
        );
        m_richTextContent.m_iconSize = param.m_iconSize;
        m_richTextContent.SetPivot(param.m_pivotType);
        m_richTextContent.text = param.m_content ?? "";
    }

    private void InitButton(DialogButton button, int index)
    {
        // Decides only the default caption and look, where the parameter has none: of three
        // buttons, 0 and 2 look like "cancel", while a single one looks like "confirm".
        var isMain = index == MainButton || m_uiParam.m_btnNum == 1;
        button.Init(
            Or(m_uiParam.m_arrBtnName[index], isMain ? TextDefine.ID_LABEL_COMM_CONFIRM : TextDefine.ID_LABEL_COMM_CANCEL),
            m_uiParam.m_arrBtnIcon[index] is { Length: > 0 } own ? own
                : isMain ? "btn-primary"
                : "btn-secondary",
            m_uiParam.m_arrBtnCostIcon[index],
            m_uiParam.m_arrBtnTip[index]
        );
        button.BindClickEvent(_ => OnClickButton(index));
    }

    private void OnClickButton(int index)
    {
        // The action may ask the next question in the same window.
        var param = m_uiParam;
        // The first answer counts as "no", so it doesn't store consent here.
        if (index > 0)
            RecordSkip();
        // Closing comes before the action, so that it can't close a question which the action
        // opens in this window.
        if (!param.m_clickNoClose[index])
            Close();
        param.m_arrBtnAction[index]?.Invoke();
    }

    private void OnClickCloseBtn()
    {
        Close();
        m_uiParam.m_closeExtraAction?.Invoke();
    }

    private void RecordSkip()
    {
        // No check of the tag is needed, since AddSkip ignores an empty one. The price caps the
        // consent: after agreeing to 100, a price of 80 is skipped and 120 is asked again.
        if (m_toggleSkip.isOn)
            ButtonConfirmUIMgr.Instance.AddSkip(m_uiParam.m_showOnceTag, m_uiParam.Price);
    }

    private static string Or(string? text, TextDefine otherwise) => string.IsNullOrEmpty(text) ? G.R(otherwise) : text;
}
