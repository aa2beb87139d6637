/*
 * Lists the packs on sale in the featured week and handles their purchase. Each push of
 * configuration or counts runs InitGiftItem, which works out what is left of each pack, sorts the
 * packs, fills the rows and takes the look from the first one. A tapped row checks that the sale
 * is open and then takes one of three ways to pay: money, an advert or a currency.
 */
namespace Holm.Game;

/// <summary>The packs of the featured week.</summary>
public sealed class UpPoolSaleGiftUI() : UpPoolPage(Texts.Lottery.FeaturedPacksWords)
{
    private readonly ShelfOrder m_order = new();
    private List<UpPoolSaleGiftUIItem>? m_superGiftUIItem;

    protected override void RegisterEvent()
    {
        AddUIEvent(IWelfareUI_Event.UpdateUpPoolGiftCfg, InitGiftItem);
        AddUIEvent(IWelfareUI_Event.UpdateUpPoolGiftData, InitGiftItem);
    }

    protected override void OnCreate()
    {
        m_textHeadline.text = WeaponOf(ActivityType.ACTIVITY_TYPE_WEAPON_UP_LEV)?.Name ?? "";
        m_textWords.text = G.R(Texts.Lottery.SaleWords);
        InitGiftItem();
    }

    private void InitGiftItem()
    {
        var data = WelfareDataMgr.Instance;
        // A pack that may be bought 5 times and was bought twice has 3 left. Below 1 it counts as
        // sold out, and the subtraction is done in int so that a count above the limit gives a
        // negative number.
        var packs = m_order.Sort(
            data.UpPoolSaleGiftCfgs.Select(cfg =>
                (Cfg: cfg, Left: (int)cfg.MaxBuyCnt - (int)data.GetUpPoolGiftBuyCntByDangwei(cfg.DangWei))
            ),
            static pack => pack.Left < 1,
            static pack => pack.Cfg.DangWei
        );
        this.Fill(ref m_superGiftUIItem, packs, m_tfRows, (cell, row) => cell.InitItem(row.Cfg, row.Left), m_itemGiftTemp);

        // The sale lasts as long as the daily gifts.
        m_textTime.CountToEndOf(ActivityType.ACTIVITY_TYPE_LOGIN_BOOTY);
        // The look comes from the first pack after sorting; with no packs the banner stays as it
        // was.
        if (packs.Count > 0 && ActivityExtraCfgMgr.Instance.GetSaleGiftActResCfg((uint)packs[0].Cfg.ResourceID) is { } look)
            ShowLook(
                look.ActBgImgPath,
                look.ActTitleImgPath,
                look.ActLeftTimeImgPath,
                look.ActLeftTimeStrColor,
                look.ActCallBtnImgPath,
                look.JumpID
            );
    }
}

public sealed class UpPoolSaleGiftUIItem : PackRow
{
    private const ActivityType Sale = ActivityType.ACTIVITY_TYPE_ZHUANSHU_TEHUI;

    /// <summary>
    /// Set by InitItem and read on a tap, so a row must be filled before it can sell anything.
    /// </summary>
    private CSLevelLimitGiftCfgEntry m_cacheEntry = null!;

    public void InitItem(CSLevelLimitGiftCfgEntry tier, int left)
    {
        m_cacheEntry = tier;
        var buyType = (GiftBuyType)tier.BuyType;
        // A price of 0 means free only for packs paid in a currency; the amount says nothing about
        // those for money or an advert.
        var isFree = buyType == GiftBuyType.Currency && tier.CurrencyCnt == 0;
        // Only a pack that costs currency gets the PercentLess wording; free, money and advert
        // packs use the plain percentage. A discount of 0 shows no tag at all.
        var tag = G.R(buyType == GiftBuyType.Currency && !isFree ? Texts.Shop.PercentLess : Texts.Weapons.Percent, tier.Discount);
        sceneObject.name = $"pack{tier.DangWei}";
        ShowPack(tier.Title, tier.BootyAwardList, G.R(Texts.Lottery.PacksLeft, left), tier.Discount > 0 ? tag : null, left < 1, isFree);
        DTransform.SetGoEnable(FindChild("m_goMustBuy"), tier.MustBuy != 0);
        m_btnBuy.SetPack(buyType, (CurrencyType)tier.CurrencyType, tier.CurrencyCnt, tier.GoodID);
    }

    /// <summary>
    /// The sale may end while the page is open, so that is tested first. For currency a price of 0
    /// skips the check of the balance, and a failed check sends no request.
    /// </summary>
    protected override void OnClickBuyBtn()
    {
        var tier = m_cacheEntry;
        if (!ActivityDataMgr.Instance.IsActivtyOpen(Sale))
            UIManager.ShowTipMsg(Texts.Events.NotOpen);
        else if (tier.BuyType == (uint)GiftBuyType.Money)
            Offers.Buy(tier.GoodID);
        else if (tier.BuyType == (uint)GiftBuyType.Advert)
            AdDataMgr.Instance.ShowAd(WelfareDataMgr.Instance.GetAdType(Sale));
        else if (tier.CurrencyCnt == 0 || ActorHelper.CheckCurrencyEnough((CurrencyType)tier.CurrencyType, tier.CurrencyCnt))
            WelfareNetMgr.Instance.SendLevelLimitGiftBuyReq(Sale, tier.DangWei, tier.GiftType);
    }
}
