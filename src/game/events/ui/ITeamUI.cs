namespace Holm.Game;

/// <summary>Co-op teams: inviting, waiting, starting.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ITeamUI
{
    void ShowTeamworkUI();
    void UpdateInviteTeamData();
    void UpdateTeamPlayerInfo();

    [Unraised]
    void OnPrepareToStart();
    void OnUpdateInviteFromOthersUI();
    void ShowInviteFromOthersUI(bool isMainUIOn, bool isNoticeBackTeam);
    void CloseInviteFromOthersUI();
    void ShowTeamInviteInfoUI(int chapterId, int difficultType);
    void CloseTeamInviteInfoUI();
    void UpdateOneClickInviteCD();
    void UpdateRefreshBtnCD();
    void UpdateRecruitBtnCD(TeamCardType teamCardType);
    void CloseInviteShock(bool isClose);

    [Unheard]
    void OnSetMainLvPageInviteBtnAct(bool isAct);
    void OnTeamCardTimeOutInvalid();

    [Unraised]
    void OnSetChapterInfoLock();
    void UpdateChapterBoxData();
    void OnShowBattleUrgeBubble(ulong roleID);
    void OnXiaKeRoadDataChange();
    void OnXiaKeRoadCfgChange();
}
