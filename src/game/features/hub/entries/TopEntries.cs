/*
 * Supplies hub buttons that differ in the function type handed to the shared base, the test for
 * the red dot, the events listened to and the window a click opens. The buttons keep no state of
 * their own: the tests ask the data singletons anew, and a click goes out through a GameEvent
 * interface.
 */
namespace Holm.Game;

/// <summary>Daily missions and achievements.</summary>
public sealed class MainLvPageMissionBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_TASK_ACHIEVE)
{
    protected override bool IsRed() => MissionDataMgr.Instance.CheckAllMissionRed();

    protected override void OnClick() => GameEvent.Get<IMissionUI>().ShowMissionUI(MissionTabType.DailyMission);
}

/// <summary>The leaderboards.</summary>
public sealed class MainLvRankUIBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_RANK)
{
    protected override void OnClick() =>
        GameEvent.Get<IPlayerRankUI>().ShowPlayerRankUI(CSRankIDCommonList.RANKID_NOMAL_CHAPTER, true, true);
}

/// <summary>Friends.</summary>
public sealed class MainLvPageFriendBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_FRIEND)
{
    /// <summary>
    /// One source is enough. The tests run from left to right and stop at the first hit, so the
    /// unread chats are counted only when both friend checks are false.
    /// </summary>
    protected override bool IsRed() =>
        FriendMgr.Instance.CheckTiLiRedNode() || FriendMgr.Instance.CheckApplyRedNote() || ChatSys.Instance.UnAllPrivateReadCount() > 0;

    protected override void RegisterEvent() => CheckOn(IChatUI_Event.OnPrivateChatUpdate);

    protected override void OnClick() => GameEvent.Get<IFriendUI>().ShowFriendUI(FriendUITabType.Friend);
}

/// <summary>Mail.</summary>
public sealed class MainLvMailBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_MAIL)
{
    protected override bool IsRed() => MailDataMgr.Instance.HasUnReadOrUnGetMail();

    protected override void OnClick() => GameEvent.Get<IMailUI>().ShowMailUI();
}

/// <summary>The codex.</summary>
public sealed class MainLvPageTuJianBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_TUJIAN)
{
    protected override bool IsRed() => TuJianDataMgr.Instance.CheckAllRed();

    protected override void OnClick() => GameEvent.Get<ITuJianUI>().ShowTuJianUI(1, 0);
}
