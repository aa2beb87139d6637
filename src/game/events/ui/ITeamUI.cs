namespace Holm.Game;

/// <summary>Co-op teams: inviting, waiting, starting.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ITeamUI
{
    void ShowTeamworkUI();

    /// <summary>The player's team has come together, changed or dissolved.</summary>
    void UpdateInviteTeamData();

    /// <summary>Something about the players of the team has changed.</summary>
    void UpdateTeamPlayerInfo();

    [Unraised]
    void OnPrepareToStart();

    /// <summary>The player wants to hear of invitations again, or no longer.</summary>
    void OnUpdateInviteFromOthersUI();
    void ShowInviteFromOthersUI(bool isMainUIOn, bool isNoticeBackTeam);
    void CloseInviteFromOthersUI();
    void ShowTeamInviteInfoUI(int chapterId, int difficultType);
    void CloseTeamInviteInfoUI();

    /// <summary>Each second until all friends can be invited at once again.</summary>
    void UpdateOneClickInviteCD();

    /// <summary>Each second until the list of players can be renewed.</summary>
    void UpdateRefreshBtnCD();

    /// <summary>Each second until another call for help can be posted.</summary>
    void UpdateRecruitBtnCD(TeamCardType teamCardType);

    /// <summary>Whether the device stays still when an invitation comes.</summary>
    void CloseInviteShock(bool isClose);

    [Unheard]
    void OnSetMainLvPageInviteBtnAct(bool isAct);

    /// <summary>A call for help in the chat has run out.</summary>
    void OnTeamCardTimeOutInvalid();

    [Unraised]
    void OnSetChapterInfoLock();
    void UpdateChapterBoxData();

    /// <summary>The other player asks this one to hurry.</summary>
    void OnShowBattleUrgeBubble(ulong roleID);

    /// <summary>What the player has earned by helping others has changed.</summary>
    void OnXiaKeRoadDataChange();
    void OnXiaKeRoadCfgChange();
}
