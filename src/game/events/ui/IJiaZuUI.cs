namespace Holm.Game;

/// <summary>The guild: members, buildings, tasks and store.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IJiaZuUI
{
    void UpdateJiaZuBaseData();
    void UpdateJiaZuData();
    void UpdateJiaZuPlayerData();
    void UpdateJiaZuMemberData();
    void UpdateJiaZuRecommendData();
    delegate void UpdateJiaZuSearchData();
    delegate void UpdateTianGongDate();
    delegate void ShowTianGongMainUI();
    delegate void ShowTianGongLvUpUI(uint id);
    void ShowJiaZuRecommendJoinUI();
    void ShowJiaZuCreateUI();
    void ShowJiaZuResumeUI(LeagueShowData data);
    delegate void ShowJiaZuMainUI();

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
    void CloseJiaZuAllUI();
    void OnLeaveJiaZu();
    delegate void ShowJiaZuUIBoxTipByConfig();
    void ShowJiaZuBuildUI();
    void ShowJiaZuTaskUI();
    void ShowDiscountStoreUI();
    void UpdateDiscountStoreData();
    delegate void ShowDiscountStoreTipConfirmUI(int price);
    delegate void ShowJiaZuTaskReleaseUI(uint npcID);
    void ShowJiaZuActivityUI();
    delegate void CloseJiaZuTaskReleaseUI();
    delegate void CloseJiaZuTaskUI();
    delegate void CloseJiaZuMainUI();
    void RefreshDropDown();
    void UpdateJiaZuLogData();
    delegate void OnBuildSuccess();
    delegate void OnDiscountSuccess();
    void UpdateJiaZuApplyData();
    void UpdateSuzerainData();
}
