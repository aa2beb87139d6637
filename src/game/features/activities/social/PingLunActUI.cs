/*
 * Sends the player to the store for a review and asks the server for the award after a fixed wait.
 * PingLunActNetMgr holds the awards and the time they were given, and its event makes the window
 * redraw or close.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>Asks for a review in the store. The thanks come a little later, whatever the player did there.</summary>
[Template("PingLunActUI")]
public sealed partial class PingLunActUI : UIWindow
{
    private List<RewardItem>? m_rewards;

    private static PingLunActNetMgr Review => PingLunActNetMgr.Instance;

    public void Refresh()
    {
        this.Fill(ref m_rewards, Review.AwardList, m_tfRewardRoot, static (cell, award) => cell.InitItem(award));
        // A time above 0 means the award has been given, so the window closes, even right after it
        // was created.
        if (Review.GetAwardTime > 0)
            Close();
    }

    protected override void RegisterEvent() => AddUIEvent(IPingLunActUI_Event.RefreshPingLunActUI, Refresh);

    protected override void OnCreate()
    {
        m_tfRewardRoot.sceneObject.SetActive(ZavPlatform.IsAndroidPlatform);
        Refresh();
    }

    private static IEnumerator StartGetAward()
    {
        yield return new WaitForSeconds(BaseConfigInfo.LocalAreaType == LocalAreaType.TW ? 1 : 5);
        Review.ReqGetPingLunActAward();
    }

    private void OnClickToPingLunBtn()
    {
        DZavLib.RequestStoreReivew();
        // Started as a global routine that uses nothing of the window, so the request doesn't
        // depend on it staying open.
        RoutineMgr.Instance.StartGlobalRoutine(nameof(StartGetAward), StartGetAward());
    }

    private void OnClickCloseBtn() => Close();
}
