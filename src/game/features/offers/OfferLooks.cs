using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

/// <summary>What the cards and rows of all offers show in the same way.</summary>
public static class OfferLooks
{
    // Until the server has told the prices.
    private const string Unknown = "...";

    public static void ShowRewards(
        this UIWindowBase owner,
        [NotNull] ref List<RewardItem>? items,
        CSBootyAwardList awards,
        Transform parent
    )
    {
        owner.AdjustIconNum(ref items, awards.AwardItemCnt, parent);
        for (var i = 0; i < items.Count; i++)
        {
            items[i].InitItem(awards.AwardItem[i]);
            items[i].ActiveNum(true);
        }
    }

    /// <summary>"Time left: ..." up to a second of the server's clock, and "Over" from then on.</summary>
    public static void CountTo(this Countdown text, long end) => text.RunTo(end, null, _ => Offers.TimeLeft(end));

    /// <summary>The price of goods for money, or grey when they aren't on sale.</summary>
    public static void SetGoods(this CostButton button, uint goodsId) =>
        button.SetPrice(() => Offers.PriceOf(goodsId) ?? (ShopDataMgr.Instance.CheckGoodsData() ? null : Unknown));

    /// <summary>The price of a pack, in whichever way it is paid.</summary>
    public static void SetPack(this CostButton button, GiftBuyType buyType, CurrencyType currency, uint price, uint goodsId)
    {
        if (buyType == GiftBuyType.Advert)
            button.SetAdvert();
        else if (buyType == GiftBuyType.Money)
            button.SetGoods(goodsId);
        else
            button.SetCost(currency, price);
    }

    /// <summary>"-30%" for a price of seven tenths.</summary>
    public static string TenthsOff(long tenths) => G.R(Texts.Shop.PercentLess, 100 - 10 * tenths);

    /// <summary>The bar of currencies, and the sound with which a window of offers opens.</summary>
    public static void OpenWithCurrencies(this UIWindow window, RectTransform parent)
    {
        window.CreateWidgetByType<CurrencyDisplayBlock>(parent);
        PlayOpening();
    }

    public static void PlayOpening() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);
}
