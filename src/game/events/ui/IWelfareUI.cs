namespace Holm.Game;

/// <summary>The welfare hub and the timed events around it.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IWelfareUI
{
    /// <summary>A pack that had come up by itself has closed, so the next thing may come.</summary>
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

    /// <summary>The first gift has closed, so the next thing may come up.</summary>
    void OnFirstChargeUIClose();
    void ShowDailySpecialsMainUI(DailySpecialsActType type, int childIndex);

    /// <summary>The carnival's window has closed, so the next thing may come up.</summary>
    void OnSevenDayClose();

    [Unraised]
    void OnSuperMonthCardClose();

    [Unraised]
    void OnSignInClose();

    /// <summary>Tasks or boxes of the carnival have changed.</summary>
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

    /// <summary>The gifts for paying day after day have changed.</summary>
    void RefreshLianXuCharge();
    void UpdateUpPoolGiftCfg();
    void UpdateUpPoolGiftData();

    [Unraised]
    void UpdateWishGiftCfg();

    [Unraised]
    void UpdateWishGiftData();

    /// <summary>The survey has opened, or was answered.</summary>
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

    /// <summary>A spin of the layer wheel was answered.</summary>
    void YongPanStartTurn();
    void YongPanEndTurn();

    [Unraised]
    void SetYongPanCloseBtnOn(bool isOn);

    /// <summary>The layer wheel has changed, or has closed.</summary>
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

    /// <summary>The player looks at another round of a pass.</summary>
    void ChangeTargetZhanLingStage(int type, uint stage);

    /// <summary>The treasure wheel has opened with other prizes.</summary>
    [Unheard]
    void OnXianJunBaoKuActCfgChange();
    void OnXianJunBaoKuActDataChange();

    /// <summary>Others have won at the treasure wheel.</summary>
    void OnXianJunbaoKuActRecordChange(CSNotifySvrAwardHistoryData data);
    void OnXianJunBaoKuTurnResult(CSXianJunActTurnRes res);

    /// <summary>The treasure wheel begins or ends to spin.</summary>
    [Unheard]
    void WheelIsTurning(bool Isturn);

    /// <summary>Whether the treasure wheel may be left; not while a spin is on its way.</summary>
    void OnSetXianJunClose(bool isOn);

    /// <summary>The piggy bank has changed.</summary>
    void OnUpdateCaiYuanGunGunData();

    /// <summary>The sign-ins of a new player's first days have changed.</summary>
    void NewPlayerLoginConfigUpdate();

    [Unraised]
    void NewPlayerLoginDataUpdate();
    void ShowUpPoolUI(UpPoolPageType type);
    void ShowMainUpPoolUI(UpPoolPageType type);
}
