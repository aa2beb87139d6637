namespace Holm.Game;

/// <summary>Windows that all features share: waiting, loading, dialogs, rewards, the main screen.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ICommUI
{
    void ShowWaitUI(uint echoSeq);
    void ShowWaitUITip(uint echoSeq, string tip, Action? onWaiting);
    void FinWaitUI(uint echoSeq);
    void ShowLoadingUI(Action? onLoaded);
    void CloseLoadingUI();

    [Unraised]
    void OnLevelLoaded();
    void OnLoadFinish();
    void ShowGmPannel();
    void ShowGameMainUI(Action? onLoaded);

    [Unraised]
    void CloseGameMainUI();
    void MainUIShowed();
    void CacheUnFinishLevelData(CSNotifyUnFinishLevelData resData);
    void ShowNotEnoughConfirmUI(NotEnoughConfirmParam notEnoughConfirmParam);

    [Unraised]
    void CloseNotEnoughConfirmUI();
    void ShowTipTitleConfirmUI(ButtonTipTitleConfirmUIParam uiParam);

    [Unraised]
    void CloseTipTitleConfirmUI();
    void ShowGetRewardUI(CSBootyAwardList awardList, bool bShowExp, bool isSort);

    [Unraised]
    void AdDataChg();

    [Unraised]
    void AdCfgChg();

    [Unraised]
    void AdWatchNotify();

    [Unraised]
    void OnHelpBoxData();
    void BuyHelpBoxSucc();
    void ShowMoreUI(bool show);

    [Unraised]
    void OnQiPanDataChange();
    void ShowLevelUpUI();
    void OnLevelUpUIClose();

    [Unraised]
    void ShowDivisionUpUI();

    [Unraised]
    void OnDivisionUpUIClose();

    [Unheard]
    void OnHelpBoxUIClose();
    void ShowGameWorldTip(CSBroadcastNotifyRes msg);

    [Unraised]
    void ShowChangeNameUI();

    [Unraised]
    void CloseChangeNameUI();
    void OnActivityOpenChg();
    void OnActivityOpenCfg();

    [Unraised]
    void HandleEffectOnEndDrag();

    [Unheard]
    void HandSupplyData();

    [Unraised]
    void OnBattleSupplyBoxUIClose();
    void ShowAsyncWaitUI(string className);

    [Unraised]
    void ShowAsyncWaitUITip(string recordName, string showTip);
    void RemoveAsyncWaitRecord(string className);
    void DesignSceneChange();
    void ShowCommonButtonTipUI(CommonButtonTipUIParam param);

    [Unraised]
    void CloseCommonButtonTipUI();
    void UpdateLoadingUIProgress(int curValue, int maxValue);

    [Unraised]
    void UpdateLoadingUITips(string tips);

    [Unraised]
    void ShowWorldChatUI();

    [Unraised]
    void ShowMainUI();
    void ShowCommRuleUI(string content);
    void ShowCommRuleUITakeTitle(string title, string content);

    [Unraised]
    void SetMainPageDisplayBlock(CurrencyType type1, CurrencyType type2, CurrencyType type3);

    [Unraised]
    void SetIsMainPageDisplayBlockActive(bool isActive);
    void ShowKeepSkillUI();
    void OnKeepSkillUIClose();
    void AudioPlayEnd(uint audioGid);

    [Unraised]
    void PlayCurrencyItemEffect();

    [Unraised]
    void ShowCommonQuickBuyUI(GoodsTypeDefine type, uint itemId, uint wxShareID);

    [Unraised]
    void CloseCommonQuickBuyUI();

    [Unraised]
    void RefreshCustomBoxAddMinusBtn();

    [Unheard]
    void ShowCurrencyGetEffectUI(bool isShowGold, bool isShowDiamond);

    [Unraised]
    void OnClickBattleBinItem();

    [Unheard]
    void OnGMBattleDebugUIStateChange();

    [Unheard]
    void OnGMBattleHideAllUI();

    [Unheard]
    void OnGMBattleHideTopUI();

    [Unraised]
    void OnShowChallenge(FuncType chapterType);

    [Unheard]
    void OnChangeWelfareClick(WelfareClickType type);
    void GetBootyCfgInfo(CSGetBootyCfgRes resData);

    [Unheard]
    void OnGMActiveBattleMainUI();
    void WeChatShare(uint wxShareID);

    [Unraised]
    void ShowCommQuickBuyUI(ShopType shopType, CurrencyType currencyType);

    [Unraised]
    void ShowChangeStoreUI(ShopType shopType, CurrencyType currencyType);

    [Unraised]
    void UpdateRedData();
    void OnRoleDataUpdate();

    [Unheard]
    void CloseGetItemTipsUI();
    void UpdateActivityNextOpenTime(int activityType, int openTime);

    [Unraised]
    void UpdateActivityCfg();

    [Unheard]
    void UpdateCommBootyNotifyMgr();

    [Unraised]
    void ShowChapterStartUI(int chapterId, LevelDifficultType difficultType, bool isExperHero);
    void NotifyNew2ChapterBoxData();

    [Unraised]
    void ShowCommonBuyLvUI(CommonBuyLvUIParam param);
    void ChangeChapterState(bool value);
    void OnUpdateKeepWeaponData();
    void ShowActiveWeaponUI();
}
