/*
 * Offers stamina on two cards, one for watching a video and one for currency, above all else a
 * window that leads on to saved purchases and the supply station through a short list of rows.
 * BindMemberProperty makes the cards and wires their buttons, OnCreate draws the three parts, and
 * the events in RegisterEvent redraw the part they concern. Counts and prices are read anew at
 * each draw and click, so the window keeps no numbers of its own.
 */
namespace Holm.Game;

/// <summary>
/// The values double as row positions in InitBuJi, so MISS_BUY has to stay first: it is the row
/// that remains when the station's function is closed.
/// </summary>
public enum BuyBuJiType
{
    MISS_BUY,
    BU_JI_ZHAN,
}

/// <summary>Stamina for a video or for diamonds, and the way to what was saved for later.</summary>
[Template("BuyPowerUI")]
public sealed partial class BuyPowerUI : UIWindow
{
    private const AdType Video = AdType.AD_TYPE_STMA;

    private BuyPowerCard m_video = null!;
    private BuyPowerCard m_diamonds = null!;
    private List<BuyPowerBuJiItem>? m_rows;

    /// <summary>
    /// Counts as 0 while there is no current player.
    /// </summary>
    private static int BoughtToday => PlayerData.Current?.DailyBuyStmaCount ?? 0;
    private static int LeftToday => Params.Int(FuncIdDef.DailyBuyStmaNum) - BoughtToday;
    /// <summary>
    /// Priced for the purchase to come: after 2 purchases today, step 3 of the ladder is looked up.
    /// On null, ShowDiamondPart shows the card as sold out and Buy sends nothing.
    /// </summary>
    private static LadderPriceConfig? NextPrice =>
        LadderPriceCfgMgr.Instance.GetLadderPriceCfg(Params.Int(FuncIdDef.BuyStmaLadderPrice), BoughtToday + 1);

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void BindMemberProperty()
    {
        m_video = CreateWidget<BuyPowerCard>(m_itemVideo)!;
        m_video.m_btnBuy.onClick.AddListener(static () => AdDataMgr.Instance.ShowAd(Video));
        m_diamonds = CreateWidget<BuyPowerCard>(m_itemDiamonds)!;
        m_diamonds.m_btnBuy.onClick.AddListener(Buy);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBuyStmaCntChange, ShowDiamondPart);
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerDiamondChange, (_, _) => ShowDiamondPart());
        AddUIEvent(IADLogic_Event.OnADDataChange, ShowVideoPart);
        AddUIEvent(IADLogic_Event.AdCfgChg, ShowVideoPart);
        AddUIEvent(IBuJiZhanUI_Event.UpdateInfo, InitBuJi);
        AddUIEvent(IBuJiZhanUI_Event.UpdateStmaSaveInfo, InitBuJi);
    }

    protected override void OnCreate()
    {
        OfferLooks.PlayOpening();
        ShowDiamondPart();
        ShowVideoPart();
        InitBuJi();
    }

    private static void Buy()
    {
        // The limit is tested before the price, so a player who has used up the day is told so and
        // the currency isn't checked.
        if (LeftToday < 1)
            UIManager.ShowTipMsg(Texts.Hub.NoMoreToBuy);
        else if (NextPrice is { } price && ActorHelper.CheckCurrencyEnough((CurrencyType)price.CurrencyType, (uint)price.CurrencyNum))
            ShopNetMgr.Instance.BuyStmaReq();
    }

    private void ShowDiamondPart()
    {
        m_diamonds.Init("items/picnic", ColorQuality.COLOR_CHEN, Params.Int(FuncIdDef.BuyStmaNum), LeftToday);
        m_diamonds.m_btnBuy.SetCaption("");
        if (LeftToday > 0 && NextPrice is { } price)
            m_diamonds.m_btnBuy.SetCost((CurrencyType)price.CurrencyType, (uint)price.CurrencyNum);
        else
            m_diamonds.m_btnBuy.SetUnavailable(G.R(Texts.Events.SoldOut));
    }

    private void ShowVideoPart()
    {
        var videos = AdDataMgr.Instance;
        m_video.Show(videos.IsCanWatchAD(Video));
        // Without an advert config the amount shows as 0; otherwise it is the second entry of
        // BootyParam, which must therefore hold at least two.
        m_video.Init("items/lemonade", ColorQuality.COLOR_LV, videos.GetAdCfg(Video)?.BootyParam[1] ?? 0, videos.GetADRemainCnt(Video));
        m_video.m_btnBuy.SetAdvert();
    }

    private void InitBuJi()
    {
        // The field starts as null and goes in by ref for AdjustIconNum to fill. Events lead here
        // again, so the number of rows follows whether the station is open at that time.
        AdjustIconNum(
            ref m_rows,
            FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_SUPPLY_STATION) ? 2 : 1,
            m_tfBuyPower,
            m_itemBuyBuJi
        );
        for (var i = 0; i < m_rows.Count; i++)
            m_rows[i].Init((BuyBuJiType)i);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("ShelfCard")]
public sealed partial class BuyPowerCard : UIWindowWidget
{
    public void Init(string icon, ColorQuality colour, int stamina, int left)
    {
        UICommonCfg.SetSprite(m_imgIcon, icon);
        UICommonCfg.SetStage(m_imgStage, colour);
        m_textNum.text = $"+{stamina}";
        m_textName.text = G.R(Texts.Hub.StaminaAmount, stamina);
        m_textLimit.text = G.R(Texts.Hub.StaminaLeftToday, left);
    }
}

[Template("BuyPowerUI/m_itemBuyBuJi")]
public sealed partial class BuyPowerBuJiItem : UIWindowWidget
{
    private const string FillingColour = "#CA6E23";
    private const string FullColour = "#4A5264";

    private BuyBuJiType m_type;

    private static BuJiZhanDataMgr Station => BuJiZhanDataMgr.Instance;

    public void Init(BuyBuJiType type)
    {
        m_type = type;
        var isSaved = type == BuyBuJiType.MISS_BUY;
        UICommonCfg.SetSprite(m_imgIcon, isSaved ? "items/stamina" : "features/supply-station");
        m_textTitle.text = G.R(isSaved ? Texts.Shop.SavedPurchases : Texts.Shop.StationTitle);
        // A station at 3 of 5 takes FillingColour, one at 5 of 5 takes FullColour.
        m_textDesc.text = isSaved
            ? G.R(Texts.Shop.SavedCount, Station.SaveCnt, Station.MaxSaveCnt)
            : G.R(
                Texts.Shop.StationCount,
                Station.NowSupplyCnt < Station.MaxSupplyCnt ? FillingColour : FullColour,
                Station.NowSupplyCnt,
                Station.MaxSupplyCnt
            );
    }

    /// <summary>
    /// Branches on the type that Init stored, but reads the saved count at the click, so a count
    /// that has changed since the row was drawn is respected. With nothing saved a tip shows and no
    /// window opens.
    /// </summary>
    private void OnClickGoBtn()
    {
        if (m_type == BuyBuJiType.BU_JI_ZHAN)
            GameEvent.Get<IBuJiZhanUI>().ShowBuJiZhanUI();
        else if (Station.SaveCnt == 0)
            UIManager.ShowTipMsg(Texts.Shop.NothingSaved);
        else
            UISys.Mgr.ShowWindowAsync<MissBuyPowerUI>(static window => window.Init(Station.SaveCnt));
    }
}
