/*
 * Describes a limited pack of a gift period and draws it as one of two cards. A card's SetCfg
 * hands the nodes of its own template to ShowPack, which keeps the pack and fills the shared
 * parts; the card then adds what differs. The buy button calls Buy on the kept pack, so SetCfg has
 * to come before a click.
 */
namespace Holm.Game;

/// <summary>A pack on a period's shelf, as the player stands with it.</summary>
public sealed record LimitedGift(GiftPeriod Period, CSLevelLimitGiftCfgEntry Cfg)
{
    /// <summary>
    /// A missing purchase record counts as none bought. The cast to long lets the difference fall
    /// below zero before it is held there: 3 allowed and 4 bought gives 0, not a huge wrapped
    /// number.
    /// </summary>
    public long Left =>
        Math.Max((long)Cfg.MaxBuyCnt - (WelfareDataMgr.Instance.GetLimitGiftData(Period.Activity, Cfg.DangWei)?.BuyCnt ?? 0), 0);
    public bool IsSoldOut => Left < 1;

    public void ShowPrice(CostButton button)
    {
        if (Cfg.BuyType == (uint)GiftBuyType.Money)
            button.SetGoods(Cfg.GoodID);
        else if (Cfg.BuyType == (uint)GiftBuyType.Advert)
            button.SetAdvert();
        else
            button.SetCost((CurrencyType)Cfg.CurrencyType, Cfg.CurrencyCnt);
    }

    public void Buy()
    {
        // The order decides: an advert pack plays its advert even if it has a GoodID, and after
        // that a GoodID other than 0 wins whatever the BuyType. The balance is checked here for
        // diamonds alone; a price in another currency goes straight to the request.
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

/// <summary>What both looks of a pack show.</summary>
public abstract class LimitedGiftCard : UIWindowWidget
{
    private List<RewardItem>? m_items;

    /// <summary>
    /// Carries the nodes to the base class, which can't reach the fields that the two templates
    /// declare separately.
    /// </summary>
    protected sealed record Nodes(Text Title, Text Limit, SceneObject Tag, Transform Rewards, CostButton Price, SceneObject SoldOut);

    protected LimitedGift Pack { get; private set; } = null!;

    public abstract void SetCfg(LimitedGift pack);

    protected void ShowPack(LimitedGift pack, Nodes nodes)
    {
        Pack = pack;
        sceneObject.name = $"pack{pack.Cfg.DangWei}";
        nodes.Title.text = pack.Cfg.Title;
        nodes.Limit.text = G.R(ShopText.LeftOf, pack.Left, pack.Cfg.MaxBuyCnt);
        nodes.Tag.SetActive(pack.Cfg.Discount > 0 && !pack.IsSoldOut);
        this.ShowRewards(ref m_items, pack.Cfg.BootyAwardList, nodes.Rewards);
        pack.ShowPrice(nodes.Price);
        nodes.SoldOut.SetActive(pack.IsSoldOut);
    }
}

[Template("DailyLimitedGiftPage/m_itemGift")]
public sealed partial class DailyLimitedGiftItem : LimitedGiftCard
{
    public override void SetCfg(LimitedGift pack)
    {
        ShowPack(pack, new(m_textName, m_textLimit, m_goTag, m_tfRewards, m_btnBuy, m_goSoldOut));
        m_textTag.text = G.R(ShopText.PercentOff, pack.Cfg.Discount);
    }

    private void OnClickBuyBtn() => Pack.Buy();
}

[Template("DailyLimitedGiftPageNew/m_itemGift")]
public sealed partial class DailyLimitedGiftItemNew : LimitedGiftCard
{
    private const float ScaleOfOne = 0.9f;
    private const float ScaleOfSeveral = 0.64f;

    public override void SetCfg(LimitedGift pack)
    {
        ShowPack(pack, new(m_textName, m_textLimit, m_goTag, m_tfRewards, m_btnBuy, m_goSoldOut));
        var cfg = pack.Cfg;
        UICommonCfg.SetStage(m_imgBg, pack.Period.Colour);
        m_imgMustBuy.sceneObject.SetActive(cfg.MustBuy == 1 && !pack.IsSoldOut);
        // The same Discount number reads as a percentage off for a price in currency, and as a
        // worth for the other ways to buy.
        m_textTag.text =
            cfg.BuyType == (uint)GiftBuyType.Currency ? G.R(ShopText.PercentOff, cfg.Discount) : G.R(Texts.Shop.Worth, cfg.Discount);
        // The count comes from the config, as the list of reward widgets is private to the base
        // class. One reward gets 0.9, other counts 0.64.
        m_tfRewards.localScale = Vector3.one * (cfg.BootyAwardList.AwardItemCnt == 1 ? ScaleOfOne : ScaleOfSeveral);
    }

    private void OnClickBuyBtn() => Pack.Buy();
}
