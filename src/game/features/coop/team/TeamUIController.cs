/*
 * Ties the co-op team events to the windows that they open and close. RegUIMessage registers the
 * listeners, so nothing here reacts until it has run. Simple events are answered in place, while
 * an incoming invitation and the invite list go through the two private methods, which first look
 * at the state of the game or of the window.
 */
namespace Holm.Game;

/// <summary>Opens and closes the windows by which two find each other.</summary>
public sealed class TeamUIController : IUiController
{
    private const uint TeamChapters = 3;

    public void RegUIMessage()
    {
        GameEvent.AddListener(ITeamUI_Event.ShowTeamworkUI, static () => UIJumpMgr.Instance.JumpUI(JumpKey.Fight, TeamChapters));
        GameEvent.AddListener<bool, bool>(ITeamUI_Event.ShowInviteFromOthersUI, ShowInviteFromOthersUI);
        GameEvent.AddListener(ITeamUI_Event.CloseInviteFromOthersUI, static () => UISys.Mgr.CloseWindow<MainInviteTipUI>());
        GameEvent.AddListener<int, int>(ITeamUI_Event.ShowTeamInviteInfoUI, ShowTeamInviteInfoUI);
        GameEvent.AddListener(ITeamUI_Event.CloseTeamInviteInfoUI, static () => UISys.Mgr.CloseWindow<InviteFriendUI>());
        GameEvent.AddListener<bool>(ITeamUI_Event.CloseInviteShock, static isClose => TeamSys.Instance.CloseInviteShock = isClose);
    }

    private static void ShowInviteFromOthersUI(bool isMainUIOn, bool isNoticeBackTeam)
    {
        var team = TeamSys.Instance;
        // Battle blocks the window in each case, since && binds before ||. Outside battle,
        // isNoticeBackTeam opens it even when IsShouDaoYaoQing() is false, but then the device
        // doesn't vibrate below.
        if (BattleSys.Instance.IsInBattle() || BattleSys.Instance.IsRunningBattle || !team.IsShouDaoYaoQing() && !isNoticeBackTeam)
            return;
        UISys.Mgr.ShowNoTweenWindow<MainInviteTipUI>(window => window.SetDisplayUI(isMainUIOn));
        if (team.IsShouDaoYaoQing() && !team.CloseInviteShock)
            DPlatform.Vibrate();
    }

    // The list comes anew all the time, also while the player looks at somebody in it: then the window stays below.
    private static void ShowTeamInviteInfoUI(int chapterId, int difficultType)
    {
        // Update goes to both calls, so a window that exists already gets the new chapter without
        // being shown again.
        if (!UISys.Mgr.GetWindowAsync<InviteFriendUI>(Update))
            UISys.Mgr.ShowWindowAsync<InviteFriendUI>(Update);

        void Update(InviteFriendUI window) => window.UpdateInfo(chapterId, difficultType);
    }
}
