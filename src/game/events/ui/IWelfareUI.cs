namespace Holm.Game;

/// <summary>The welfare hub and the timed events around it.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IWelfareUI
{
    void OnCloseTargetGiftUI();
    void ShowWelfareUI(WelfareType type);

    [Unraised]
    void SignInSucc();

    [Unraised]
    void ShowBoxInnerReward();
    void UpdataLevelLimitGift();
    void UpdataWheelGift();
    void UpdataFestivalSignData();
    void UpdataTotalChargeData();

    [Unraised]
    void RefreshGrowFundRed();

    [Unheard]
    void UpdateGrowFundCfg();

    [Unheard]
    void UpdateGrowFundData();
    void ShowTargetGiftUI(uint giftID, byte groupID, bool isAuto);

    [Unraised]
    void OnTargetGiftUIClose();
    void TargetGiftDataChange();

    [Unheard]
    void DailyBuyGiftDataChange();

    [Unraised]
    void ShowDailyGiftUI();

    [Unraised]
    void OnDailyGiftUIClose();

    [Unraised]
    void ShowWishingWellUI();

    [Unraised]
    void UpdateWishingWellData();

    [Unraised]
    void UpdatePrivilegeCard();

    [Unraised]
    void ShowSignInUI();
    void RefreshFirstCharge();
    void ShowFirstChargeUI(uint danwei);
    void OnFirstChargeUIClose();
    void ShowDailySpecialsMainUI(DailySpecialsActType type, int childIndex);
    void OnSevenDayClose();

    [Unraised]
    void OnSuperMonthCardClose();

    [Unraised]
    void OnSignInClose();
    void CheckSevenDayEntrance();
    void OnSevenDayDataChange();
    void OnSevenDayTaskCfgChange();
    void OnSevenDaySubTaskCfgChange();
    void OnSevenDayTaskCntAwardCfgChange();

    [Unraised]
    void OnSevenDayIconCfgChange();

    [Unheard]
    void OnDailyTeHuiActDataChange();

    [Unraised]
    void UpdateNewWelfareGift();
    void RefreshLianXuCharge();
    void UpdateUpPoolGiftCfg();
    void UpdateUpPoolGiftData();

    [Unraised]
    void UpdateWishGiftCfg();

    [Unraised]
    void UpdateWishGiftData();
    void UpdateQuestuionData();
    void ShowQuestionUI();
    void OnLoginWelfareConfigUpdate(uint activityType);
    void OnLoginWelfareDataUpdata(uint activityType);

    [Unheard]
    void UpdateNewServerRevelryData();

    [Unraised]
    void ShowActRankUI();

    [Unraised]
    void OnHeroRecruitActDataChange();

    [Unheard]
    void OnSevenDayLoginConfigUpdate();
    void OnSevenDayLoginDataUpdata();

    [Unraised]
    void ShowSevenDayLoginPage();

    [Unheard]
    void OnNoviceOnlineDataChange();

    [Unheard]
    void UpdateOptionalGift();

    [Unheard]
    void OnLuckyWeekCardChange();

    [Unheard]
    void UpdateGameClubData();

    [Unraised]
    void UpdateGameClubAuthorizeStaus();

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

    [Unraised]
    void ShowYongPanUI();
    void YongPanStartTurn();
    void YongPanEndTurn();

    [Unraised]
    void SetYongPanCloseBtnOn(bool isOn);
    void UpdateYongPanData();
    void UpdateYongPanRoundAwardData();
    void ShowYongPanRoundsBoxTip(CSBootyAwardList bootyList, Vector2 pos);

    [Unraised]
    void YongPanClickPlayTenBtn();

    [Unraised]
    void YongPanClickPlayOneBtn();

    [Unraised]
    void UpdateYongPanGiftData();

    [Unraised]
    void ShowYongPanGiftPage();

    [Unraised]
    void ShowZhaoCaiUI();

    [Unheard]
    void RefreshZhaoCaiMaoData();

    [Unheard]
    void RefreshZhaoCaiRecord();

    [Unraised]
    void OnRecvZhaoCaiInputRes();

    [Unheard]
    void RefreshAdFreeCardData();

    [Unraised]
    void RefreshAdFreeCardRedPoint();

    [Unraised]
    void UpdateSuperValueGift();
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

    [Unraised]
    void NewPlayerLoginDataUpdate();
    void ShowUpPoolUI(UpPoolPageType type);
    void ShowMainUpPoolUI(UpPoolPageType type);
}
