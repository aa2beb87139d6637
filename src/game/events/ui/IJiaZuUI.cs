namespace Holm.Game;

/// <summary>The guild: members, buildings, tasks and store.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IJiaZuUI
{
    /// <summary>The guild's name, flag, level or notice has changed.</summary>
    void UpdateJiaZuBaseData();
    void UpdateJiaZuData();

    /// <summary>The player's own place in the guild has changed, also when he is in none any more.</summary>
    void UpdateJiaZuPlayerData();
    void UpdateJiaZuMemberData();
    void UpdateJiaZuRecommendData();

    [Unraised]
    void UpdateJiaZuSearchData();

    [Unraised]
    void UpdateTianGongDate();

    [Unraised]
    void ShowTianGongMainUI();

    [Unraised]
    void ShowTianGongLvUpUI(uint id);
    void ShowJiaZuRecommendJoinUI();
    void ShowJiaZuCreateUI();
    void ShowJiaZuResumeUI(LeagueShowData data);

    [Unraised]
    void ShowJiaZuMainUI();

    [Unheard]
    void OnJoinJiaZuSucc(bool needAudit);
    void OnCreateJiaZuSucc();
    void OnHideAllMemberDropDown();
    void OnShowMemberDropDownMask();
    void OnSortMemberList(JiaZuMemberSortType sortType, JiaZuMemberSequenceType sequenceType);
    void ShowJiaZuDaDianUI();
    void ShowJiaZuLevelTipUI();
    void ShowJiaZuGongGaoUI();
    void ShowJiaZuShenQingUI();
    void ShowJiaZuInfoChangeUI();
    void ShowJiaZuExchangeUI();

    /// <summary>The player has left his guild, or was sent away.</summary>
    void CloseJiaZuAllUI();
    void OnLeaveJiaZu();

    [Unraised]
    void ShowJiaZuUIBoxTipByConfig();
    void ShowJiaZuBuildUI();
    void ShowJiaZuTaskUI();
    void ShowDiscountStoreUI();
    void UpdateDiscountStoreData();

    [Unraised]
    void ShowDiscountStoreTipConfirmUI(int price);

    [Unraised]
    void ShowJiaZuTaskReleaseUI(uint npcID);
    void ShowJiaZuActivityUI();

    [Unraised]
    void CloseJiaZuTaskReleaseUI();

    [Unraised]
    void CloseJiaZuTaskUI();

    [Unraised]
    void CloseJiaZuMainUI();
    void RefreshDropDown();
    void UpdateJiaZuLogData();

    [Unraised]
    void OnBuildSuccess();

    [Unraised]
    void OnDiscountSuccess();
    void UpdateJiaZuApplyData();

    /// <summary>What one may see of the guild's leader has come.</summary>
    void UpdateSuzerainData();
}
