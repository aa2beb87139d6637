/*
 * Joins a pack's config with the player's purchases and puts it on screen in two shapes.
 * LimitedGift works out what is left and picks the way of paying; the row and the card only
 * display it and pass clicks to Buy. Both implement ILimitedGiftCell, so that one generic page can
 * fill either kind.
 */
namespace Holm.Game;

/// <summary>A pack on a period's shelf, as the player stands with it.</summary>
public sealed record LimitedGift(GiftPeriod Period, CSLevelLimitGiftCfgEntry Cfg)
{
    /// <summary>
    /// Looked up anew at each reading, so it follows the purchase data. No record counts as nothing
    /// bought. The subtraction is done in long, so a limit of 3 with 5 bought gives -2, which is
    /// raised to 0, instead of wrapping round.
    /// </summary>
    public long Left =>
        Math.Max((long)Cfg.MaxBuyCnt - (WelfareDataMgr.Instance.GetLimitGiftData(Period.Activity, Cfg.DangWei)?.BuyCnt ?? 0), 0);
    public bool IsSoldOut => Left < 1;

    public string Limit => G.R(Texts.Shop.LeftOf, Left, Cfg.MaxBuyCnt);

    public void ShowPrice(CostButton button) =>
        button.SetPack((GiftBuyType)Cfg.BuyType, (CurrencyType)Cfg.CurrencyType, Cfg.CurrencyCnt, Cfg.GoodID);

    /// <summary>
    /// The first match decides: an advert pack shows its video even if it has a goods id, and a
    /// goods id goes before any currency. Only diamonds are checked here before the request is
    /// sent; a price in another currency is sent straight away. If the diamonds don't suffice, no
    /// request goes out.
    /// </summary>
    public void Buy()
    {
        if (Cfg.BuyType == (uint)GiftBuyType.Advert)
            AdDataMgr.Instance.ShowAd(GiftAdverts.Of(Period.Activity));
        else if (Cfg.GoodID != 0)
            Offers.Buy(Cfg.GoodID);
        else if (
            Cfg.CurrencyType != (uint)CurrencyType.CURRENCY_DIAMOND
            || ActorHelper.CheckCurrencyEnough(CurrencyType.CURRENCY_DIAMOND, Cfg.CurrencyCnt)
        )
            WelfareNetMgr.Instance.SendLevelLimitGiftBuyReq(Period.Activity, Cfg.DangWei, Cfg.GiftType);
    }
}

/// <summary>A pack as a row or as a card.</summary>
public interface ILimitedGiftCell
{
    /// <summary>
    /// Called on each refresh of the page, so it must set all that depends on the pack, including
    /// hiding what no longer applies.
    /// </summary>
    void SetCfg(LimitedGift pack);
}

public sealed class DailyLimitedGiftItem : PackRow, ILimitedGiftCell
{
    private LimitedGift m_pack = null!;

    public void SetCfg(LimitedGift pack)
    {
        m_pack = pack;
        var cfg = pack.Cfg;
        sceneObject.name = $"pack{cfg.DangWei}";
        // Without a discount, null is passed in place of a text that would read as zero percent.
        ShowPack(
            cfg.Title,
            cfg.BootyAwardList,
            pack.Limit,
            cfg.Discount > 0 ? G.R(Texts.Shop.PercentLess, cfg.Discount) : null,
            pack.IsSoldOut
        );
        pack.ShowPrice(m_btnBuy);
    }

    protected override void OnClickBuyBtn() => m_pack.Buy();
}

[Template("DailyLimitedGiftPageNew/m_itemGift")]
public sealed partial class DailyLimitedGiftItemNew : UIWindowWidget, ILimitedGiftCell
{
    /// <summary>
    /// Scales of the whole reward area: a single reward is drawn larger than several that must
    /// share the card.
    /// </summary>
    private const float ScaleOfOne = 0.9f;
    private const float ScaleOfSeveral = 0.64f;

    private List<RewardItem>? m_items;
    private LimitedGift m_pack = null!;

    public void SetCfg(LimitedGift pack)
    {
        m_pack = pack;
        var cfg = pack.Cfg;
        sceneObject.name = $"pack{cfg.DangWei}";
        m_textName.text = cfg.Title;
        m_textLimit.text = pack.Limit;
        // The discount tag and the must-buy mark both give way once the pack is sold out.
        m_goTag.SetActive(cfg.Discount > 0 && !pack.IsSoldOut);
        m_goSoldOut.SetActive(pack.IsSoldOut);
        this.ShowRewards(ref m_items, cfg.BootyAwardList, m_tfRewards);
        pack.ShowPrice(m_btnBuy);

        UICommonCfg.SetStage(m_imgBg, pack.Period.Colour);
        m_imgMustBuy.sceneObject.SetActive(cfg.MustBuy == 1 && !pack.IsSoldOut);
        // The same Discount number is read in two ways: as a percentage off for packs paid in
        // currency, and as a worth for those paid otherwise. It is set even while the tag is
        // hidden.
        m_textTag.text =
            cfg.BuyType == (uint)GiftBuyType.Currency ? G.R(Texts.Shop.PercentLess, cfg.Discount) : G.R(Texts.Shop.Worth, cfg.Discount);
        m_tfRewards.localScale = Vector3.one * (cfg.BootyAwardList.AwardItemCnt == 1 ? ScaleOfOne : ScaleOfSeveral);
    }

    private void OnClickBuyBtn() => m_pack.Buy();
}
