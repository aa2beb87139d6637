/*
 * Keeps two widgets under one node and shows the one that fits whether JiaZuID is zero. Guild
 * events, becoming visible and the per-frame update all lead to RefreshPage, which creates a
 * widget on first need and refreshes just that one.
 */
namespace Holm.Game;

/// <summary>The guild tab: the role's guild, or those that it could join.</summary>
[Template("JiaZuPage")]
public sealed partial class JiaZuPage : ChildPageBase
{
    private JiaZuMainUI? m_yard;
    private JiaZuRecommendJoinUI? m_gate;
    private bool m_isStale;

    protected override void RegisterEvent()
    {
        var refresh = Once(RefreshPage);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuData, refresh);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuMemberData, refresh);
        AddUIEvent(IJiaZuUI_Event.OnLeaveJiaZu, refresh);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuPlayerData, refresh);
    }

    protected override void OnVisible() => RefreshPage();

    // A page isn't told when the window that covered the main screen goes.
    protected override void OnUpdate()
    {
        if (m_isStale)
            RefreshPage();
    }

    private void RefreshPage()
    {
        // A refresh that comes while the object is inactive is only noted here, and OnUpdate
        // repeats it until the object is active.
        m_isStale = !sceneObject.activeInHierarchy;
        if (m_isStale || !FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_LEAGUE))
            return;
        var isMember = JiaZuDataMgr.Instance.JiaZuID != 0;
        // On the first pass neither widget exists, so these calls do nothing.
        m_yard?.Show(isMember);
        m_gate?.Show(!isMember);
        if (isMember)
            (m_yard ??= CreateWidgetByType<JiaZuMainUI>(m_tfNode)!).Refresh();
        else
            (m_gate ??= CreateWidgetByType<JiaZuRecommendJoinUI>(m_tfNode)!).Refresh();
    }
}
