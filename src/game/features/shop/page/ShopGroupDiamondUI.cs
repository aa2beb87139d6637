/*
 * Shows one card for each diamond pack and starts a charge when a priced card is clicked. Changes
 * to the shop, the charges or the videos all run UpdateUI, which fills the cards again from the
 * current packs. Each card keeps its pack, since Buy needs the id later.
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
        this.Fill(ref m_items, packs, m_tfContentRoot, (cell, row) => cell.UpdateUI(row), m_itemCard);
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
        if (pack.isFromAd)
        {
            // This must follow ShowGoods, which resets the video to none; in the other order the
            // click would call Buy. A video pack returns here, without a price or a first-time
            // bonus.
            OfferVideo(AdType.AD_TYPE_DIAMOND, true);
            return;
        }
        m_btnBuy.SetPrice(Offers.PriceText(pack.Price, pack.ShowPrice1, pack.ShowPrice2));
        SetFirstExtra(ShopDataMgr.Instance.IsFirstBuy((int)pack.GoodsID) ? pack.FirstTimeExtraDiamond : 0);
    }

    protected override void Buy() => ShopNetMgr.Instance.ChargeCheckReq(m_dataCache.GoodsID, true);
}
