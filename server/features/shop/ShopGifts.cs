/*
 * Turns goods from the tables into gifts or client awards: entries with a count above zero pass
 * one by one through GiftOf, which decides between money and goods.
 */
namespace Holm.Server;

internal static class ShopGifts
{
    /// <summary>The rewards of a row; goods that stand for a currency become that currency.</summary>
    public static List<Gift> GiftsOf(this Tables tables, params IEnumerable<ResGoods> goods) =>
        [.. goods.Where(some => some.Count > 0).Select(some => tables.GiftOf(some.Id, some.Count))];

    public static CSBootyAwardList AwardsOf(this Tables tables, params IEnumerable<ResGoods> goods) => tables.GiftsOf(goods).ToAwards();

    /// <summary>
    /// Only an id that is some currency row's ItemId becomes money.
    /// </summary>
    public static Gift GiftOf(this Tables tables, int goodsId, long count) =>
        tables.All<CurrencyTypeConfig>().Find(row => row.ItemId == goodsId) is { } currency
            ? tables.Money((CurrencyType)currency.CurrencyType, count)
            : Gift.Goods(goodsId, count);
}
