namespace Holm.Game;

/// <summary>The welfare hub and the timed events around it.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IWelfareUI
{
    void OnCloseTargetGiftUI();
    void ShowWelfareUI(WelfareType type);
    delegate void SignInSucc();
    delegate void ShowBoxInnerReward();
    void UpdataLevelLimitGift();
    void UpdataWheelGift();
    void UpdataFestivalSignData();
    void UpdataTotalChargeData();
    delegate void RefreshGrowFundRed();

    [Unheard]
    void UpdateGrowFundCfg();

    [Unheard]
    void UpdateGrowFundData();
    void ShowTargetGiftUI(uint giftID, byte groupID, bool isAuto);
    delegate void OnTargetGiftUIClose();
    void TargetGiftDataChange();

    [Unheard]
    void DailyBuyGiftDataChange();
    delegate void ShowDailyGiftUI();
    delegate void OnDailyGiftUIClose();
    delegate void ShowWishingWellUI();
    delegate void UpdateWishingWellData();
    delegate void UpdatePrivilegeCard();
    delegate void ShowSignInUI();
    void RefreshFirstCharge();
    void ShowFirstChargeUI(uint danwei);
    void OnFirstChargeUIClose();
    void ShowDailySpecialsMainUI(DailySpecialsActType type, int childIndex);
    void OnSevenDayClose();
    delegate void OnSuperMonthCardClose();
    delegate void OnSignInClose();
    void CheckSevenDayEntrance();
    void OnSevenDayDataChange();
    void OnSevenDayTaskCfgChange();
    void OnSevenDaySubTaskCfgChange();
    void OnSevenDayTaskCntAwardCfgChange();
    delegate void OnSevenDayIconCfgChange();

    [Unheard]
    void OnDailyTeHuiActDataChange();
    delegate void UpdateNewWelfareGift();
    void RefreshLianXuCharge();
    void UpdateUpPoolGiftCfg();
    void UpdateUpPoolGiftData();
    delegate void UpdateWishGiftCfg();
    delegate void UpdateWishGiftData();
    void UpdateQuestuionData();
    void ShowQuestionUI();
    void OnLoginWelfareConfigUpdate(uint activityType);
    void OnLoginWelfareDataUpdata(uint activityType);

    [Unheard]
    void UpdateNewServerRevelryData();
    delegate void ShowActRankUI();
    delegate void OnHeroRecruitActDataChange();

    [Unheard]
    void OnSevenDayLoginConfigUpdate();
    void OnSevenDayLoginDataUpdata();
    delegate void ShowSevenDayLoginPage();

    [Unheard]
    void OnNoviceOnlineDataChange();

    [Unheard]
    void UpdateOptionalGift();

    [Unheard]
    void OnLuckyWeekCardChange();

    [Unheard]
    void UpdateGameClubData();
    delegate void UpdateGameClubAuthorizeStaus();

    [Unheard]
    void UpdateStoreCommentConfig();

    [Unheard]
    void UpdateStoreCommentData();

    [Unheard]
    void OnConsumeGiftConfigUpdate();

    [Unheard]
    void OnConsumeGiftDataUpdate();

    [Unheard]
    void OnWechatInviteDataChange();
    delegate void ShowYongPanUI();
    void YongPanStartTurn();
    void YongPanEndTurn();
    delegate void SetYongPanCloseBtnOn(bool isOn);
    void UpdateYongPanData();
    void UpdateYongPanRoundAwardData();
    void ShowYongPanRoundsBoxTip(CSBootyAwardList bootyList, Vector2 pos);
    delegate void YongPanClickPlayTenBtn();
    delegate void YongPanClickPlayOneBtn();
    delegate void UpdateYongPanGiftData();
    delegate void ShowYongPanGiftPage();
    delegate void ShowZhaoCaiUI();

    [Unheard]
    void RefreshZhaoCaiMaoData();

    [Unheard]
    void RefreshZhaoCaiRecord();
    delegate void OnRecvZhaoCaiInputRes();

    [Unheard]
    void RefreshAdFreeCardData();
    delegate void RefreshAdFreeCardRedPoint();
    delegate void UpdateSuperValueGift();
    void UpdateTiLiZhanLingData();
    void ChangeTargetZhanLingStage(int type, uint stage);

    [Unheard]
    void OnXianJunBaoKuActCfgChange();
    void OnXianJunBaoKuActDataChange();
    void OnXianJunbaoKuActRecordChange(CSNotifySvrAwardHistoryData data);
    void OnXianJunBaoKuTurnResult(CSXianJunActTurnRes res);

    [Unheard]
    void WheelIsTurning(bool Isturn);
    void OnSetXianJunClose(bool isOn);
    void OnUpdateCaiYuanGunGunData();
    void NewPlayerLoginConfigUpdate();
    delegate void NewPlayerLoginDataUpdate();
    void ShowUpPoolUI(UpPoolPageType type);
    void ShowMainUpPoolUI(UpPoolPageType type);
}
