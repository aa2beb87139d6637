/*
 * Fills three groups of shop cards: diamond packs, gold packs and the goods of the day. In each
 * group an event leads to UpdateUI, which reads the managers' current data, fits the number of
 * cards to it and hands every card its row. A card resets itself with ShowGoods, sets its price
 * and marks, and may then become a video offer. It keeps its row or item, because Buy runs later,
 * from a click. The goods group also has two buttons for new goods, one for a video and one for
 * currency.
 */
namespace Holm.Game;

/// <summary>Diamonds for money.</summary>
[Template("ShopGroupDiamondUI")]
public sealed partial class ShopGroupDiamondUI : ShopGroupCommonUI
{
    private List<ShopDiamondUIItem>? m_items;

    public override void UpdateUI()
    {
        var packs = ShopDataMgr.Instance.GetCurDiamondGoodsDatas();
        // The cards are fitted to the packs before the loop, which uses the same index for both
        // lists.
        AdjustIconNum(ref m_items, packs.Count, m_tfContentRoot, m_itemCard);
        for (var i = 0; i < packs.Count; i++)
            m_items[i].UpdateUI(packs[i]);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IShopLogicEvent_Event.OnShopDataChange, UpdateUI);
        AddUIEvent(IShopLogicEvent_Event.OnChargeDataChange, UpdateUI);
        AddUIEvent(IADLogic_Event.OnADDataChange, UpdateUI);
    }
}

public sealed class ShopDiamondUIItem : ShopGroupCommonUIItem
{
    private DiamondGoodsData m_dataCache = null!;

    public void UpdateUI(DiamondGoodsData pack)
    {
        m_dataCache = pack;
        sceneObject.name = $"diamonds{pack.GoodsID}";
        ShowGoods(pack.IconName, pack.Name, pack.DiamondNum, ColorQuality.COLOR_LAN);
        // A pack earned by video stops here and gets no price. ShowGoods has already cleared the
        // first-time badge, so a card that showed another pack before does not keep it.
        if (pack.isFromAd)
        {
            OfferVideo(AdType.AD_TYPE_DIAMOND, true);
            return;
        }
        m_btnBuy.SetPrice(Offers.PriceText(pack.Price, pack.ShowPrice1, pack.ShowPrice2));
        // A bonus of 0 hides the badge, so a pack that was bought before simply passes 0.
        SetFirstExtra(ShopDataMgr.Instance.IsFirstBuy((int)pack.GoodsID) ? pack.FirstTimeExtraDiamond : 0);
    }

    protected override void Buy() => ShopNetMgr.Instance.ChargeCheckReq(m_dataCache.GoodsID, true);
}

/// <summary>Gold for diamonds: the packs that the server offers at the player's level.</summary>
[Template("ShopGroupGoldUI")]
public sealed partial class ShopGroupGoldUI : ShopGroupCommonUI
{
    private List<ShopGoldUIItem>? m_items;

    public override void UpdateUI()
    {
        // A row without purchase data is not on offer. The filter is also what lets the loop below
        // treat the second lookup as not null.
        var rows = ShopConfigMgr.Instance.GetShopCfg().FindAll(row => PurchasesOf(row) != null);
        AdjustIconNum(ref m_items, rows.Count, m_tfContentRoot, m_itemCard);
        // The first place is counted after the filter, so the video goes to the first pack on
        // offer and not to the first row of the config.
        for (var i = 0; i < rows.Count; i++)
            m_items[i].Refresh(rows[i], PurchasesOf(rows[i])!, i == 0);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IShopLogicEvent_Event.OnNotifyShopCurrency, UpdateUI);
        AddUIEvent(IADLogic_Event.OnADDataChange, UpdateUI);
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerDiamondChange, (_, _) => UpdateUI());
    }

    private static CsGoldShopItemData? PurchasesOf(ShopGoldConfig row) =>
        ShopDataMgr.Instance.GetGoldShopItemData(CurrencyType.CURRENCY_GOLD, (uint)row.GoldID);
}

public sealed class ShopGoldUIItem : ShopGroupCommonUIItem
{
    private ShopGoldConfig m_cfgCache = null!;
    /// <summary>
    /// The amount on the button and the amount that Buy spends, worked out once in Refresh so that
    /// the two agree.
    /// </summary>
    private int m_price;

    public void Refresh(ShopGoldConfig row, CsGoldShopItemData purchases, bool isFirst)
    {
        m_cfgCache = row;
        // With a first price of 50 and a normal one of 100, a DailyBuyCount of 0 gives 50 and a
        // count of 1 gives 100. A first price of 0 means that there is none.
        m_price = row.FirstBuyCurrencyNum != 0 && purchases.DailyBuyCount == 0 ? row.FirstBuyCurrencyNum : row.CurrencyNum;
        sceneObject.name = $"gold{row.GoldID}";
        ShowGoods(row.Icon, row.Name, row.ShopCurrencyNum, ColorQuality.COLOR_CHEN);
        m_btnBuy.SetCost((CurrencyType)row.CurrencyType, (uint)m_price);
        // A limit of 0 means no limit, and the text stays empty from ShowGoods. With a limit of 3
        // and one purchase, 2 are left.
        if (row.LimitNum > 0)
            m_textLimit.text = G.R(ShopText.LeftToday, row.LimitNum - purchases.DailyBuyCount);
        // The discount shows only when the first price is in force. A price of 75 against 100
        // gives 25 percent off, with 100 shown as the full price.
        if (m_price != row.CurrencyNum && row.CurrencyNum > 0)
            SetDiscount(100 - m_price * 100 / row.CurrencyNum, row.CurrencyNum);
        // Follows the price and the discount because it overrides both on the card. m_price keeps
        // its value, but the click now starts the video instead of Buy.
        if (isFirst && AdDataMgr.Instance.IsCanWatchAD(AdType.AD_TYPE_GOLD))
            OfferVideo(AdType.AD_TYPE_GOLD, true);
    }

    protected override void Buy()
    {
        // The callback holds this id and not the card, so a refresh while the player is being
        // asked cannot change which pack is bought.
        var goldId = m_cfgCache.GoldID;
        ShopGroupCommonUI.Spend((CurrencyType)m_cfgCache.CurrencyType, m_price, () => ShopNetMgr.Instance.BuyGoldReq(goldId));
    }
}

/// <summary>The goods of the day, and two ways to others: a video, or a price that rises.</summary>
[Template("ShopGroupGoodsUI")]
public sealed partial class ShopGroupGoodsUI : ShopGroupCommonUI
{
    private const ShopType Daily = ShopType.SHOP_TYPE_DAILY_JINGXUAN;
    private const AdType Video = AdType.AD_TYPE_REFRESH_SHOP;

    private List<ShopGroupGoodsItem>? m_items;

    /// <summary>
    /// Read afresh by the drawing and by the click, so neither relies on a count or price from an
    /// earlier update.
    /// </summary>
    private static CSShopRefreshItemNumNotify? Refreshes => ShopDataMgr.Instance.GetRefreshItemNum((byte)Daily);

    public override void UpdateUI()
    {
        var shop = ShopDataMgr.Instance.GetShopItemDataByShoptype((byte)Daily);
        Show(shop?.ShopItemCount > 0);
        // Only missing data ends the update here. An empty shop is hidden as well, but its buttons
        // and countdown are still brought up to date.
        if (shop == null)
            return;
        AdjustIconNum(ref m_items, shop.ShopItemCount, m_tfContentRoot, m_itemCard);
        for (var i = 0; i < m_items.Count; i++)
            m_items[i].UpdateUI(shop.ShopItemList[i], i);

        var videos = AdDataMgr.Instance;
        m_btnFresh.sceneObject.SetActive(videos.IsCanWatchAD(Video));
        m_btnFresh.SetAdvert(G.R(Texts.Shop.FreeOf, videos.GetAdCanWatchNum(Video), videos.GetAdMaxWatchNum(Video)));
        // Stop matters when the shop had an end time before and has none now: the old countdown
        // would otherwise run on.
        if (shop.RefreshTime == 0)
            m_textTime.Stop();
        else
            m_textTime.RunTo(shop.RefreshTime, null, left => G.R(Texts.Shop.NewGoodsIn, Countdown.Format(left)));
        // Called here too, so the button is right after a full update without waiting for
        // OnRefreshDataChange.
        UpdatePaidRefresh();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IADLogic_Event.OnADDataChange, UpdateUI);
        AddUIEvent<CSGetShopItemRes>(IShopLogicEvent_Event.OnShopItemChange, _ => UpdateUI());
        AddUIEvent<CurrencyType, uint, uint>(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, (_, _, _) => UpdateUI());
        // Refresh data concerns only the paid button, so the cards are not rebuilt for it.
        AddUIEvent(IShopLogicEvent_Event.OnRefreshDataChange, UpdatePaidRefresh);
    }

    private void UpdatePaidRefresh()
    {
        m_btnFreshCurrency.sceneObject.SetActive(Refreshes != null);
        if (Refreshes is not { } left)
            return;
        var caption = G.R(Texts.Shop.RefreshesLeft, left.Count);
        // Without refreshes left the button stays visible to show the count of 0, but it gets no
        // price.
        if (left.Count == 0)
        {
            m_btnFreshCurrency.SetUnavailable(caption);
            return;
        }
        m_btnFreshCurrency.SetCaption(caption);
        m_btnFreshCurrency.SetCost((CurrencyType)left.NextMoneyType, left.NextMoney);
    }

    private void OnClickFreshBtn()
    {
        // Without free goods the video starts at once. Otherwise the player has to confirm, since
        // new goods would replace the free ones.
        if (!ShopDataMgr.Instance.CheckShopHasFreeGoods(Daily))
        {
            AdDataMgr.Instance.ShowAd(Video);
            return;
        }
        var question = new ButtonTipTitleConfirmUIParam { m_title = G.R(ShopText.Note), m_content = G.R(ShopText.FreeGoodsLeft) };
        // Only choice 1 is given the video, so no other answer starts it from here.
        question.SetClickAction(1, static () => AdDataMgr.Instance.ShowAd(Video));
        GameEvent.Get<ICommUI>().ShowTipTitleConfirmUI(question);
    }

    private void OnClickFreshCurrencyBtn()
    {
        // The checks run in this order because the price is read from the data that the pattern
        // has just found to exist, with a count above 0.
        if (Refreshes is { Count: > 0 } left && ActorHelper.CheckCurrencyEnough((CurrencyType)left.NextMoneyType, left.NextMoney))
            ShopNetMgr.Instance.ReflashShopItemReq((byte)Daily);
    }
}

public sealed class ShopGroupGoodsItem : ShopGroupCommonUIItem
{
    private CSOneShopItemData m_svrData = null!;

    public void UpdateUI(CSOneShopItemData item, int index)
    {
        m_svrData = ProtoUtil.Clone(item);
        sceneObject.name = $"goods{index + 1}";
        var shown = BootyHelper.GetBaseShowData(m_svrData.BootyItem);
        ShowGoods(shown.Icon, shown.ItemName, shown.Num, shown.Quality);
        BindClickEvent(_ => BootyHelper.CommonClickFunc(shown));
        SetDiscount(item.Discount);
        // Math.Max comes before the cast, as a negative number would wrap round to a huge uint
        // price.
        m_btnBuy.SetCost((CurrencyType)item.CurrencyType, (uint)Math.Max(item.CurrencyNum, 0));
        m_textLimit.text = G.R(ShopText.BoughtOf, item.BuyCount, item.limitCnt);
        m_goSoldOut.SetActive(item.IsBuy == 1);
        // Both conditions are needed: free goods that were already taken have nothing left to
        // collect and get no red mark.
        m_goRed.SetActive(item is { IsBuy: 0, CurrencyNum: < 1 });
        // Limited to the first card while it is unbought. ShowGoods has set the video to none, so
        // once this no longer holds, the next update brings the normal price back.
        if (index == 0 && item.IsBuy == 0 && AdDataMgr.Instance.IsCanWatchAD(AdType.AD_TYPE_FIRST_SHOP))
            OfferVideo(AdType.AD_TYPE_FIRST_SHOP, false);
    }

    protected override void Buy()
    {
        // Held in a local so that the price asked about and the ShopID sent belong to the same
        // item, even if the card is updated in between.
        var item = m_svrData;
        if (item.IsBuy == 1)
            UIManager.ShowTipMsg(ShopText.HaveGoods);
        else
            ShopGroupCommonUI.Spend(
                (CurrencyType)item.CurrencyType,
                item.CurrencyNum,
                () => ShopNetMgr.Instance.BuyShopItemReq((int)item.ShopID)
            );
    }
}
