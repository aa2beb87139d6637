/*
 * Fills one window from a CommonButtonTipUIParam and reports back through that parameter's
 * callbacks. RefreshParam has to come first: it stores the parameter and makes the buttons, and
 * clicks, the return key and OnDestroy all read what it stored. A click runs the button's action,
 * notes whether the tick counts, and then closes if the parameter says so. OnDestroy does the
 * rest, whichever way the window went.
 */
namespace Holm.Game;

/// <summary>A message with one or two buttons.</summary>
[Template("CommonButtonTipUI")]
public sealed partial class CommonButtonTipUI : QuestionWindow
{
    private CommonButtonTipUIParam m_uiParam = new();
    private List<DialogButton>? m_buttons;
    /// <summary>
    /// Set by a click and reset with each question, so closing without pressing a button never
    /// stores the tick.
    /// </summary>
    private bool m_isSaveSkipValue;

    /// <summary>
    /// The last orange button that has a name and isn't grey. With blue and orange that is index 1;
    /// with only the first one named and orange, index 0.
    /// </summary>
    protected override Button? MarkedButton =>
        m_buttons?.Where((_, i) => IsMarked(i)).Select(static button => button.sceneObject.GetComponent<Button>()).LastOrDefault();

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public override bool IsFixedUI() => m_uiParam.IsFixedUI;

    /// <summary>Without a parameter it stands empty.</summary>
    public void RefreshParam(CommonButtonTipUIParam? param)
    {
        m_uiParam = param ??= new CommonButtonTipUIParam();
        m_isSaveSkipValue = false;
        BeginQuestion(param);
        UICommonCfg.SetTitleText(m_textTitle.transform.parent!.sceneObject, m_textTitle, param.Title);
        m_richTextContent.text = param.Content ?? "";
        m_btnClose.sceneObject.SetActive(param.HaveCloseBtn);
        SetModalCloseBtnActive(param.HaveCloseBtn);
        m_toggleSkip.sceneObject.SetActive(param.ShowSkipTips);
        m_toggleSkip.SetIsOnWithoutNotify(param.CheckSkip);

        // The length of BtnName sets how many buttons there are, and the other button arrays are
        // read with the same index, so they must be at least as long.
        AdjustIconNum(ref m_buttons, param.BtnName.Length, m_tfButtons);
        for (var i = 0; i < m_buttons.Count; i++)
            InitButton(m_buttons[i], i);
    }

    protected override void OnDestroy()
    {
        if (m_toggleSkip.isOn && m_uiParam.ShowSkipTips && m_isSaveSkipValue)
            ButtonConfirmUIMgr.Instance.AddSkip(m_uiParam.SkipTags, m_uiParam.Price);
        m_uiParam.OnClickCloseBtn?.Invoke();
    }

    private bool IsMarked(int index) =>
        m_uiParam.BtnColor[index] == CommonButtonColor.ORANGE && !m_uiParam.Gray[index] && !string.IsNullOrEmpty(m_uiParam.BtnName[index]);

    private void InitButton(DialogButton button, int index)
    {
        button.Show(!string.IsNullOrEmpty(m_uiParam.BtnName[index]));
        button.Init(
            m_uiParam.BtnName[index] ?? "",
            UICommonCfg.GetCommonButtonLargeIconName(m_uiParam.BtnColor[index]),
            m_uiParam.BtnExtraIconName[index],
            m_uiParam.BtnExtraStrTip[index],
            m_uiParam.Gray[index]
        );
        button.BindClickEvent(_ => OnClickButton(index));
    }

    private void OnClickButton(int index)
    {
        var param = m_uiParam;
        param.BtnAction[index]?.Invoke();
        // The action may have shown the next message in the same window, which awaits an answer of its own.
        if (param != m_uiParam)
            return;
        // Read only after the action has run, because the action may set it: AskSkippable does so
        // in its yes, while its "Cancel" leaves it false and the tick is dropped.
        m_isSaveSkipValue = param.SaveSikpValue;
        if (param.AutoClose[index])
            Close();
    }

    private void OnClickCloseBtn() => Close();
}
