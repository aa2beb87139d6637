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
        var question = Questions.Of(
            G.R(TextDefine.ID_LABEL_LOAD_AB_FAIL, failOper.m_path),
            () => Answer(failOper, true),
            no: () => Answer(failOper, false)
        );
        question.m_pivotType = TextPivotType.Left;
        question.m_showCloseButton = false;
        question.Show();
    }

    private void Answer(WebGLPreloadFailOper failOper, bool retry)
    {
        failOper.ConfirmRetry(retry);
        if (m_currOper == failOper)
            m_currOper = null;
    }
}
