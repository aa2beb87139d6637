namespace Holm.Game;

/// <summary>The guild tab: the role's guild, or those that it could join.</summary>
[Template("JiaZuPage")]
public sealed partial class JiaZuPage : ChildPageBase
{
    private JiaZuMainUI? m_yard;
    private JiaZuRecommendJoinUI? m_gate;

    protected override void RegisterEvent()
    {
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuData, RefreshPage);
        AddUIEvent(IJiaZuUI_Event.OnLeaveJiaZu, RefreshPage);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuPlayerData, RefreshPage);
    }

    protected override void OnVisible() => RefreshPage();

    private void RefreshPage()
    {
        if (!sceneObject.activeInHierarchy || !FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_LEAGUE))
            return;
        var isMember = JiaZuDataMgr.Instance.JiaZuID != 0;
        m_yard?.Show(isMember);
        m_gate?.Show(!isMember);
        if (isMember)
            (m_yard ??= CreateWidgetByType<JiaZuMainUI>(m_tfNode)!).Refresh();
        else
            (m_gate ??= CreateWidgetByType<JiaZuRecommendJoinUI>(m_tfNode)!).Refresh();
    }
}
