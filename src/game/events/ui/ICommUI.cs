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
    delegate void OnLevelLoaded();
    void OnLoadFinish();
    void ShowGmPannel();
    void ShowGameMainUI(Action? onLoaded);
    delegate void CloseGameMainUI();
    void MainUIShowed();
    void CacheUnFinishLevelData(CSNotifyUnFinishLevelData resData);
    void ShowNotEnoughConfirmUI(NotEnoughConfirmParam notEnoughConfirmParam);
    delegate void CloseNotEnoughConfirmUI();
    void ShowTipTitleConfirmUI(ButtonTipTitleConfirmUIParam uiParam);
    delegate void CloseTipTitleConfirmUI();
    void ShowGetRewardUI(CSBootyAwardList awardList, bool bShowExp, bool isSort);
    delegate void AdDataChg();
    delegate void AdCfgChg();
    delegate void AdWatchNotify();
    delegate void OnHelpBoxData();
    void BuyHelpBoxSucc();
    void ShowMoreUI(bool show);
    delegate void OnQiPanDataChange();
    void ShowLevelUpUI();
    void OnLevelUpUIClose();
    delegate void ShowDivisionUpUI();
    delegate void OnDivisionUpUIClose();

    [Unheard]
    void OnHelpBoxUIClose();
    void ShowGameWorldTip(CSBroadcastNotifyRes msg);
    delegate void ShowChangeNameUI();
    delegate void CloseChangeNameUI();
    void OnActivityOpenChg();
    void OnActivityOpenCfg();
    delegate void HandleEffectOnEndDrag();

    [Unheard]
    void HandSupplyData();
    delegate void OnBattleSupplyBoxUIClose();
    void ShowAsyncWaitUI(string className);
    delegate void ShowAsyncWaitUITip(string recordName, string showTip);
    void RemoveAsyncWaitRecord(string className);
    void DesignSceneChange();
    void ShowCommonButtonTipUI(CommonButtonTipUIParam param);
    delegate void CloseCommonButtonTipUI();
    void UpdateLoadingUIProgress(int curValue, int maxValue);
    delegate void UpdateLoadingUITips(string tips);
    delegate void ShowWorldChatUI();
    delegate void ShowMainUI();
    void ShowCommRuleUI(string content);
    void ShowCommRuleUITakeTitle(string title, string content);
    delegate void SetMainPageDisplayBlock(CurrencyType type1, CurrencyType type2, CurrencyType type3);
    delegate void SetIsMainPageDisplayBlockActive(bool isActive);
    void ShowKeepSkillUI();
    void OnKeepSkillUIClose();
    void AudioPlayEnd(uint audioGid);
    delegate void PlayCurrencyItemEffect();
    delegate void ShowCommonQuickBuyUI(GoodsTypeDefine type, uint itemId, uint wxShareID);
    delegate void CloseCommonQuickBuyUI();
    delegate void RefreshCustomBoxAddMinusBtn();

    [Unheard]
    void ShowCurrencyGetEffectUI(bool isShowGold, bool isShowDiamond);
    delegate void OnClickBattleBinItem();

    [Unheard]
    void OnGMBattleDebugUIStateChange();

    [Unheard]
    void OnGMBattleHideAllUI();

    [Unheard]
    void OnGMBattleHideTopUI();
    delegate void OnShowChallenge(FuncType chapterType);

    [Unheard]
    void OnChangeWelfareClick(WelfareClickType type);
    void GetBootyCfgInfo(CSGetBootyCfgRes resData);

    [Unheard]
    void OnGMActiveBattleMainUI();
    void WeChatShare(uint wxShareID);
    delegate void ShowCommQuickBuyUI(ShopType shopType, CurrencyType currencyType);
    delegate void ShowChangeStoreUI(ShopType shopType, CurrencyType currencyType);
    delegate void UpdateRedData();
    void OnRoleDataUpdate();

    [Unheard]
    void CloseGetItemTipsUI();
    void UpdateActivityNextOpenTime(int activityType, int openTime);
    delegate void UpdateActivityCfg();

    [Unheard]
    void UpdateCommBootyNotifyMgr();
    delegate void ShowChapterStartUI(int chapterId, LevelDifficultType difficultType, bool isExperHero);
    void NotifyNew2ChapterBoxData();
    delegate void ShowCommonBuyLvUI(CommonBuyLvUIParam param);
    void ChangeChapterState(bool value);
    void OnUpdateKeepWeaponData();
    void ShowActiveWeaponUI();
}
