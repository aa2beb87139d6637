/*
 * Offers a fallen player another try while a countdown runs, and pauses the battle for that time.
 * Confirming pays with the item, or else with the ladder's currency, and waits for the server;
 * adverts and shares report back through events. All these ways, and giving up too, end in
 * OnBattleRelive, which resumes the battle and passes on the kind of relive. Three flags hold the
 * countdown while something is under way, and m_isSendRelive also blocks giving up and a second
 * payment.
 */
namespace Holm.Game;

/// <summary>The wall has fallen. An item, money, an advert or a share can raise it again; whoever waits too long gives up.</summary>
[Template("BattleReliveUI")]
public sealed partial class BattleReliveUI : UIWindow
{
    /// <summary>
    /// First the countdown, and after a share the short wait before the relive. With one field for
    /// both, OnDestroy stops whichever is running.
    /// </summary>
    private GameTimer? m_cdTimer;

    /// <summary>Null while the item pays.</summary>
    private LadderPriceConfig? m_pricecfg;

    // The number that is shown rests at 0 for a moment before the time is really up.
    private int m_totalCdTime,
        m_reliveUIDelayShow;
    /// <summary>
    /// The first is set from the moment a payment is sent or a share has succeeded, the second
    /// while a share is open, the third during a quick purchase or an advert.
    /// </summary>
    private bool m_isSendRelive,
        m_isSharing,
        m_pauseCd;

    private static uint ReliveItemID => Params.UInt(FuncIdDef.ReliveItemID);
    private static uint ReliveUseItemCnt => Params.UInt(FuncIdDef.ReliveItemCnt);
    /// <summary>
    /// At least one is asked for even if the configured count is 0, as otherwise an empty bag would
    /// pass.
    /// </summary>
    private static bool HasItem =>
        ItemConfigMgr.Instance.GetGoodsConfig((int)ReliveItemID) != null
        && ActorHelper.GetItemCountByItemId(ReliveItemID) >= Math.Max(ReliveUseItemCnt, 1);

    public override ModalType GetModalType() => ModalType.NormalType;

    public override bool IsFixedUI() => true;

    /// <summary>Not while the payment is on its way.</summary>
    public void StopReliveAndClose()
    {
        if (!m_isSendRelive)
            OnBattleRelive(ReliveType.STOP_TYPE);
    }

    public void OnQuickBuyUIShow() => m_pauseCd = true;

    public void OnQuickBuyUIClose() => m_pauseCd = false;

    protected override void RegisterEvent()
    {
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerDiamondChange, (_, _) => RefreshCost());
        // A purchase made while this window is open can turn the price from currency to the item.
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, RefreshCost);
        AddUIEvent<AdType>(IADLogic_Event.AdWatchNotify, OnAdWatched);
        // A failed advert brings no reward event, so the countdown has to be released here.
        AddUIEvent(IADLogic_Event.AdPlayFail, () => m_pauseCd = false);
        AddUIEvent(IShopUI_Event.OnQuickBuyUIShow, OnQuickBuyUIShow);
        AddUIEvent(IShopUI_Event.OnQuickBuyUIClose, OnQuickBuyUIClose);
        AddUIEvent<uint>(ICommUI_Event.WeChatShare, OnShared);
        AddUIEvent(IShareUI_Event.UpdateShareData, OfferShare);
    }

    protected override void OnCreate()
    {
        HoldBackHands();
        BattleSys.Instance.PauseGame(true);
        var hasAdvert = BattleAdverts.CanShow(AdType.AD_TYPE_RELIVE);
        m_btnAd.sceneObject.SetActive(hasAdvert);
        m_btnAd.SetAdvert();
        m_btnCancel.sceneObject.SetActive(!hasAdvert);
        OfferShare();
        RefreshCost();

        m_totalCdTime = Params.Int(FuncIdDef.ReliveMaxCdTime);
        m_reliveUIDelayShow = Params.Int(FuncIdDef.ReliveUIDelayShow);
        m_textCDTime.text = m_totalCdTime.ToString();
        // Unscaled, so that the seconds go on even when the game's time scale is 0.
        m_cdTimer = GameTimerMgr.Instance.CreateUnscaleLoopTimer("ReliveUIDelayShow", 1, CountDown);
    }

    protected override void OnDestroy()
    {
        GameTimerMgr.Instance.DestroyTimer(m_cdTimer);
        BattleSys.Instance.PauseGame(false);
    }

    /// <summary>The first two relives cost the ladder's first step.</summary>
    private void RefreshCost()
    {
        var step = Math.Max(BattleSys.Instance.GetSelfBattlePlayer()?.ReliveNum ?? 0, 1);
        // Also null when the ladder has no row for this step. The button then shows the item's
        // cost, but without the item a click does nothing.
        m_pricecfg = HasItem ? null : LadderPriceCfgMgr.Instance.GetLadderPriceCfg(Params.Int(FuncIdDef.ReliveLadderPrice), step);
        if (m_pricecfg != null)
            m_btnComfirm.SetCost((CurrencyType)m_pricecfg.CurrencyType, (uint)m_pricecfg.CurrencyNum);
        else
            m_btnComfirm.SetItemCost(ReliveItemID, ReliveUseItemCnt);
    }

    private void CountDown()
    {
        // Whoever is paying must not be given up, nor who can't because the line is down.
        if (m_pauseCd || m_isSendRelive || m_isSharing || !BattleSys.Instance.IsClientOnly && !GameClient.Instance.IsEntered)
            return;
        // Two counters run down together, and the second one decides. With 10 and 12, the number
        // reaches 0 after ten ticks and rests there until the twelfth gives up.
        m_textCDTime.text = Math.Max(--m_totalCdTime, 0).ToString();
        if (--m_reliveUIDelayShow <= 0)
            StopReliveAndClose();
    }

    private void OnClickComfirmBtn()
    {
        if (m_isSendRelive)
            return;
        // Set before the request leaves, so a second click can't pay twice; the failure callback
        // clears it again. The item goes first, and the currency is checked only without it.
        m_isSendRelive =
            HasItem
            || m_pricecfg != null && ActorHelper.CheckCurrencyEnough((CurrencyType)m_pricecfg.CurrencyType, (uint)m_pricecfg.CurrencyNum);
        if (!m_isSendRelive)
            return;
        var battle = BattleSys.Instance.DataMgr;
        BattleNetMgr.Instance.ReliveReq(
            battle.GetCurStage(),
            (int)battle.MapId,
            0,
            () => OnBattleRelive(ReliveType.PVE_NORMAL_TYPE),
            () => m_isSendRelive = false
        );
    }

    private void OnClickAdBtn()
    {
        if (m_isSendRelive)
            return;
        m_pauseCd = true;
        BattleAdverts.Show(AdType.AD_TYPE_RELIVE);
    }

    // Also after a share that has failed.
    private void OfferShare()
    {
        m_btnShare.sceneObject.SetActive(ShareDataMgr.Instance.CanShare);
        // Lets the countdown go on and the button be used again.
        m_isSharing = false;
    }

    private void OnClickShareBtn()
    {
        if (m_isSendRelive || m_isSharing)
            return;
        m_isSharing = true;
        DZavShareLib.ShowShare("relive");
    }

    private void OnClickCancelBtn() => StopReliveAndClose();

    private void OnClickCloseBtn() => StopReliveAndClose();

    private void OnAdWatched(AdType type)
    {
        // Adverts of other kinds raise the same event.
        if (type == AdType.AD_TYPE_RELIVE)
            OnBattleRelive(ReliveType.PVE_NORMAL_TYPE);
    }

    private void OnShared(uint shareId)
    {
        // Replaces the countdown, so nothing can give up during the second before the relive.
        m_isSendRelive = true;
        GameTimerMgr.Instance.DestroyTimer(m_cdTimer);
        m_cdTimer = GameTimerMgr.Instance.CreateUnscaleOnceTimer("OnBattleQRVUseProp", 1, () => OnBattleRelive(ReliveType.PVE_NORMAL_TYPE));
    }

    /// <summary>The battle closes this window.</summary>
    private void OnBattleRelive(ReliveType type)
    {
        // The server's reply may come after the window has gone.
        if (IsDestroyed)
            return;
        BattleSys.Instance.PauseGame(false);
        BattleSys.Instance.TryRelive(type);
    }
}
