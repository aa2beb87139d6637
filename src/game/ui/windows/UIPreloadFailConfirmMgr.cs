namespace Holm.Game;

/// <summary>Asks whether what a window needs, and what didn't come, is to be tried again.</summary>
public sealed class UIPreloadFailConfirmMgr : Singleton<UIPreloadFailConfirmMgr>
{
    private WebGLPreloadFailOper? m_currOper;

    /// <summary>An earlier question that is still open counts as answered with no.</summary>
    public void OnLoadFailed(WebGLPreloadFailOper failOper)
    {
        m_currOper?.ConfirmRetry(false);
        m_currOper = failOper;
        var question = new ButtonTipTitleConfirmUIParam
        {
            m_content = G.R(TextDefine.ID_LABEL_LOAD_AB_FAIL, failOper.m_path),
            m_pivotType = TextPivotType.Left,
            m_showCloseButton = false,
        };
        question.SetClickAction(0, () => Answer(failOper, false));
        question.SetClickAction(1, () => Answer(failOper, true));
        GameEvent.Get<ICommUI>().ShowTipTitleConfirmUI(question);
    }

    private void Answer(WebGLPreloadFailOper failOper, bool retry)
    {
        failOper.ConfirmRetry(retry);
        if (m_currOper == failOper)
            m_currOper = null;
    }
}
