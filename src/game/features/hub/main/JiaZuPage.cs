namespace Holm.Game;

/// <summary>The guild tab: the role's guild, or those that it could join.</summary>
[Template("JiaZuPage")]
public sealed partial class JiaZuPage : ChildPageBase
{
    protected override void RegisterEvent()
    {
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuData, RefreshPage);
        AddUIEvent(IJiaZuUI_Event.OnLeaveJiaZu, RefreshPage);
        AddUIEvent(IJiaZuUI_Event.UpdateJiaZuPlayerData, RefreshPage);
    }

    protected override void OnVisible() => RefreshPage();

    private void RefreshPage()
    {
        // PENDING(guild): JiaZuMainUI and JiaZuRecommendJoinUI under m_tfNode; show and Refresh the first while m_jiaZuID isn't 0, else the second
    }
}
