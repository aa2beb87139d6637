namespace Holm.Game;

/// <summary>Windows that all features share: waiting, loading, dialogs, rewards, the main screen.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ICommUI
{
    /// <summary>Blocks the screen until FinWaitUI is raised with the same number.</summary>
    void ShowWaitUI(uint echoSeq);
    void ShowWaitUITip(uint echoSeq, string tip, Action? onWaiting);
    void FinWaitUI(uint echoSeq);
    void ShowLoadingUI(Action? onLoaded);
    void CloseLoadingUI();

    [Unraised]
    void OnLevelLoaded();

    /// <summary>What the loading screen waits for is there.</summary>
    void OnLoadFinish();
    void ShowGmPannel();
    void ShowGameMainUI(Action? onLoaded);

    [Unraised]
    void CloseGameMainUI();

    /// <summary>The main screen is in front, after a login or a battle.</summary>
    void MainUIShowed();

    /// <summary>A battle was left unfinished, and the player will be asked about it.</summary>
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

    /// <summary>Shows or hides the menu that the main screen unfolds.</summary>
    void ShowMoreUI(bool show);

    [Unraised]
    void OnQiPanDataChange();
    void ShowLevelUpUI();
    void OnLevelUpUIClose();

    /// <summary>A window that says "Tap anywhere to go on" has gone. Another may follow, or the player may believe so.</summary>
    void OnTapToGoOn();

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

    /// <summary>An event has begun or ended.</summary>
    void OnActivityOpenChg();

    /// <summary>The server has said which events there are.</summary>
    void OnActivityOpenCfg();

    [Unraised]
    void HandleEffectOnEndDrag();

    [Unheard]
    void HandSupplyData();

    [Unraised]
    void OnBattleSupplyBoxUIClose();

    /// <summary>Blocks the screen until that window is loaded; RemoveAsyncWaitRecord frees it.</summary>
    void ShowAsyncWaitUI(string className);

    [Unraised]
    void ShowAsyncWaitUITip(string recordName, string showTip);
    void RemoveAsyncWaitRecord(string className);

    /// <summary>The window of the program has another size.</summary>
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

    /// <summary>A sound was stopped, or has ended.</summary>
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

    /// <summary>The player has looked at an offer, so it needs no dot.</summary>
    [Unheard]
    void OnChangeWelfareClick(WelfareClickType type);

    /// <summary>What lies in a box that the player asks about.</summary>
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

    /// <summary>Last of all that one message about the role raises.</summary>
    void OnRoleDataUpdate();

    /// <summary>The player goes from the hint where an item is found to the place that it names.</summary>
    [Unheard]
    void CloseGetItemTipsUI();
    void UpdateActivityNextOpenTime(int activityType, int openTime);

    [Unraised]
    void UpdateActivityCfg();

    /// <summary>Records of what was won in an event have come.</summary>
    [Unheard]
    void UpdateCommBootyNotifyMgr();

    [Unraised]
    void ShowChapterStartUI(int chapterId, LevelDifficultType difficultType, bool isExperHero);
    void NotifyNew2ChapterBoxData();

    [Unraised]
    void ShowCommonBuyLvUI(CommonBuyLvUIParam param);

    /// <summary>The main screen shows a chapter, or that there is none to show.</summary>
    void ChangeChapterState(bool value);

    /// <summary>What a lost battle lets the player take into the next has changed.</summary>
    void OnUpdateKeepWeaponData();

    /// <summary>The window of prizes has closed, so a weapon that was among them can be celebrated.</summary>
    void ShowActiveWeaponUI();
}
