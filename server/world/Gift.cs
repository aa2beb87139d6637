namespace Holm.Server;

/// <summary>One reward or cost. The id is 0 for money; only gear has a quality and a prefix.</summary>
internal readonly record struct Gift(BootyItemType Type, int Id, int Count, int Quality = 0, int Prefix = 0)
{
    public static Gift Goods(long id, long count) => new(BootyItemType.BOOTY_ITEM_TYPE_GOODS, (int)id, (int)count);

    public static Gift Of(BootyConfig row) => new((BootyItemType)row.ItemType, row.ItemID, row.ItemCnt, row.ItemParam[0], row.ItemParam[1]);

    public Gift Times(long times) => this with { Count = (int)(Count * times) };

    public CSBootyAwardItem ToAward() =>
        new()
        {
            AwardItemType = (int)Type,
            AwardItemID = Id,
            AwardItemCnt = Count,
            AwardItemParam = [Quality, Prefix, 0],
            AwardItemRunParam = [Quality, Prefix],
        };
}

/// <summary>Where one kind of rewards lies. Counts are at least 1, and before taking the wallet has seen that there is enough.</summary>
internal interface IKeeper
{
    long Count(Player player, Gift kind);

    /// <summary>Tells what the player really got, which is mostly the gift itself.</summary>
    IEnumerable<Gift> Give(Player player, Gift gift);

    void Take(Player player, Gift cost);
}

internal static class Gifts
{
    /// <summary>Equal ones added up.</summary>
    public static IEnumerable<Gift> Merged(this IEnumerable<Gift> gifts) =>
        gifts.GroupBy(gift => gift with { Count = 0 }).Select(pile => pile.Key with { Count = pile.Sum(gift => gift.Count) });

    /// <summary>As the player sees them; equal ones add up.</summary>
    public static CSBootyAwardList ToAwards(this IEnumerable<Gift> gifts) => gifts.Merged().ToSingleAwards();

    /// <summary>One entry each, as draws are shown.</summary>
    public static CSBootyAwardList ToSingleAwards(this IEnumerable<Gift> gifts)
    {
        var list = new CSBootyAwardList();
        list.AwardItemCnt = list.AwardItem.Fill(gifts.Select(gift => gift.ToAward()));
        return list;
    }

    /// <summary>All that a reward may bring, for windows that show it beforehand.</summary>
    public static IEnumerable<Gift> Preview(this Tables tables, long bootyId) => tables.Group<BootyConfig>(bootyId).Select(Gift.Of);

    public static Gift Money(this Tables tables, CurrencyType currency, long count) =>
        new((BootyItemType)tables.Row<CurrencyTypeConfig>((long)currency).BootyType, 0, (int)count);

    /// <summary>The price of the n-th purchase on a ladder, from 1. Beyond its last step it stays as it is there.</summary>
    public static Gift LadderPrice(this Tables tables, long ladder, long purchase)
    {
        var step = tables.Group<LadderPriceConfig>(ladder).Where(row => row.Num <= purchase).MaxBy(row => row.Num);
        return step == null ? throw new Refusal(Why.Gone) : tables.Money((CurrencyType)step.CurrencyType, step.CurrencyNum);
    }
}
