/*
 * Sells gold packs for the currency that each config row names. UpdateUI joins the config rows to
 * the server's purchase data by GoldID and leaves out rows that have none. Each card works out its
 * price once, for both the label and the purchase, and the first card may offer a video instead.
 */
namespace Holm.Game;

/// <summary>Gold for diamonds: the packs that the server offers at the player's level.</summary>
[Template("ShopGroupGoldUI")]
public sealed partial class ShopGroupGoldUI : ShopGroupCommonUI
{
    private List<ShopGoldUIItem>? m_items;

    public override void UpdateUI()
    {
        var rows = ShopConfigMgr.Instance.GetShopCfg().FindAll(row => PurchasesOf(row) != null);
        AdjustIconNum(ref m_items, rows.Count, m_tfContentRoot, m_itemCard);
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
    private int m_price;

    public void Refresh(ShopGoldConfig row, CsGoldShopItemData purchases, bool isFirst)
    {
        m_cfgCache = row;
        // The first price needs a value other than 0 and no purchase today; after one purchase the
        // normal price is back.
        m_price = row.FirstBuyCurrencyNum != 0 && purchases.DailyBuyCount == 0 ? row.FirstBuyCurrencyNum : row.CurrencyNum;
        sceneObject.name = $"gold{row.GoldID}";
        ShowGoods(row.Icon, row.Name, row.ShopCurrencyNum, ColorQuality.COLOR_CHEN);
        m_btnBuy.SetCost((CurrencyType)row.CurrencyType, (uint)m_price);
        if (row.LimitNum > 0)
            m_textLimit.text = G.R(Texts.Hub.StaminaLeftToday, row.LimitNum - purchases.DailyBuyCount);
        // Whole-number division rounds the discount up: 60 instead of 90 gives 100 - 66, so 34
        // percent. The test for a price above 0 also prevents a division by zero.
        if (m_price != row.CurrencyNum && row.CurrencyNum > 0)
            SetDiscount(100 - m_price * 100 / row.CurrencyNum, row.CurrencyNum);
        var hasVideo = isFirst && AdDataMgr.Instance.IsCanWatchAD(AdType.AD_TYPE_GOLD);
        // A waiting video keeps the sold-out sign away, because the card can still be used when
        // the day's limit is reached.
        m_goSoldOut.SetActive(!hasVideo && row.LimitNum > 0 && purchases.DailyBuyCount >= row.LimitNum);
        if (hasVideo)
            OfferVideo(AdType.AD_TYPE_GOLD, true);
    }

    protected override void Buy()
    {
        // Copied to a local, because Spend may ask first and the card may get another row before
        // the answer.
        var goldId = m_cfgCache.GoldID;
        ShopGroupCommonUI.Spend((CurrencyType)m_cfgCache.CurrencyType, m_price, () => ShopNetMgr.Instance.BuyGoldReq(goldId));
    }
}
