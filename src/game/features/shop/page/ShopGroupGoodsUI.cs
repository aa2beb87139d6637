/*
 * Shows the daily goods and offers to replace them by a video or for currency. UpdateUI redraws
 * the cards, the video button, the countdown and the paid button from the managers' current data.
 * News about the paid refresh takes a shorter path, which redraws only that button and then
 * shields it for a moment. A goods card keeps its item for the click, and its first place can
 * offer a video instead of a price.
 */
namespace Holm.Game;

/// <summary>The goods of the day, and two ways to others: a video, or a price that rises.</summary>
[Template("ShopGroupGoodsUI")]
public sealed partial class ShopGroupGoodsUI : ShopGroupCommonUI
{
    private const ShopType Daily = ShopType.SHOP_TYPE_DAILY_JINGXUAN;
    private const AdType Video = AdType.AD_TYPE_REFRESH_SHOP;

    // The next price is higher, and for other goods: both want to be seen before they are paid for.
    private const float LookTime = 0.6f;

    private List<ShopGroupGoodsItem>? m_items;

    /// <summary>
    /// Looked up at each use and not stored, so a click works with the latest count and price. Null
    /// means that there is no refresh data.
    /// </summary>
    private static CSShopRefreshItemNumNotify? Refreshes => ShopDataMgr.Instance.GetRefreshItemNum((byte)Daily);

    public override void UpdateUI()
    {
        var shop = ShopDataMgr.Instance.GetShopItemDataByShoptype((byte)Daily);
        // A null shop compares as false, so missing data hides the group just as an empty list
        // does.
        Show(shop?.ShopItemCount > 0);
        if (shop == null)
            return;
        AdjustIconNum(ref m_items, shop.ShopItemCount, m_tfContentRoot, m_itemCard);
        for (var i = 0; i < m_items.Count; i++)
            m_items[i].UpdateUI(shop.ShopItemList[i], i);

        var videos = AdDataMgr.Instance;
        m_btnFresh.sceneObject.SetActive(videos.IsCanWatchAD(Video));
        m_btnFresh.SetAdvert(G.R(Texts.Shop.FreeOf, videos.GetAdCanWatchNum(Video), videos.GetAdMaxWatchNum(Video)));
        // A RefreshTime of 0 means no countdown; Stop ends one that an earlier update may have
        // started.
        if (shop.RefreshTime == 0)
            m_textTime.Stop();
        else
            m_textTime.RunWith(Texts.Shop.NewGoodsIn, shop.RefreshTime);
        UpdatePaidRefresh();
    }

    // A quick second click would pay for others before these are seen.
    protected override void BindMemberProperty()
    {
        foreach (var button in (ReadOnlySpan<UIButton>)[m_btnFresh, m_btnFreshCurrency])
            (button.protect_Click, button.protectTime) = (true, RowWatch.Moment);
    }

    protected override void RegisterEvent()
    {
        var update = Once(UpdateUI);
        AddUIEvent(IADLogic_Event.OnADDataChange, update);
        AddUIEvent<CSGetShopItemRes>(IShopLogicEvent_Event.OnShopItemChange, _ => update());
        AddUIEvent<CurrencyType, uint, uint>(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, (_, _, _) => update());
        AddUIEvent(IShopLogicEvent_Event.OnRefreshDataChange, OnNewPrice);
    }

    /// <summary>
    /// The new price is drawn first, so the shield goes up over a button that already shows what
    /// the next click will cost.
    /// </summary>
    private void OnNewPrice()
    {
        UpdatePaidRefresh();
        DEngineUtil.AddBehaviour<PressShield>(m_btnFreshCurrency).Raise(LookTime);
    }

    /// <summary>
    /// The button has three states: hidden without data, unavailable at a count of 0 but still with
    /// its caption, and otherwise priced with the next cost.
    /// </summary>
    private void UpdatePaidRefresh()
    {
        m_btnFreshCurrency.sceneObject.SetActive(Refreshes != null);
        if (Refreshes is not { } left)
            return;
        var caption = G.R(Texts.Shop.RefreshesLeft, left.Count);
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
        // New goods would take the place of free ones not yet collected, so the player is asked
        // before the video starts.
        if (ShopDataMgr.Instance.CheckShopHasFreeGoods(Daily))
            Questions.Of(G.R(Texts.Shop.FreeGoodsLeft), static () => AdDataMgr.Instance.ShowAd(Video)).ForToday().Show();
        else
            AdDataMgr.Instance.ShowAd(Video);
    }

    private void OnClickFreshCurrencyBtn()
    {
        // A count of 0 or missing data sends nothing, whatever the button shows at that moment.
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
        // The cast to uint would turn -1 into 4294967295, so prices below 0 are shown as 0.
        m_btnBuy.SetCost((CurrencyType)item.CurrencyType, (uint)Math.Max(item.CurrencyNum, 0));
        m_textLimit.text = G.R(Texts.Shop.BoughtOf, item.BuyCount, item.limitCnt);
        m_goSoldOut.SetActive(item.IsBuy == 1);
        // The red mark is for goods that cost nothing and have not been taken: a price of 0 sets
        // it, a price of 1 does not.
        m_goRed.SetActive(item is { IsBuy: 0, CurrencyNum: < 1 });
        // Comes last, because OfferVideo replaces the price on the button and clears the discount
        // set above.
        if (index == 0 && item.IsBuy == 0 && AdDataMgr.Instance.IsCanWatchAD(AdType.AD_TYPE_FIRST_SHOP))
            OfferVideo(AdType.AD_TYPE_FIRST_SHOP, false);
    }

    protected override void Buy()
    {
        // The local keeps the item that was clicked. Spend may run the purchase only after a
        // question, and by then UpdateUI may have put another item into the field.
        var item = m_svrData;
        if (item.IsBuy == 1)
            UIManager.ShowTipMsg(Texts.Shop.AlreadyYours);
        else
            ShopGroupCommonUI.Spend(
                (CurrencyType)item.CurrencyType,
                item.CurrencyNum,
                () => ShopNetMgr.Instance.BuyShopItemReq((int)item.ShopID)
            );
    }
}
