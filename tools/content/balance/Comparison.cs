using Holm.Proto;
using ResDef;

namespace Holm.Content.Balance;

/// <summary>What a player gives for something, and what he would give for as much in the other way that lies beside it; both in diamonds.</summary>
public sealed record Comparison(string Name, double Price, double Beside)
{
    private const int DrawsToSure = 10;

    /// <summary>All merges, the dear chests beside the cheap ones, and the labels of the shops.</summary>
    public static IEnumerable<Comparison> All(GameTables tables, OfferShelf shelf) =>
        [.. Merges(tables, shelf), .. Chests(tables), .. Labels(tables)];

    /// <summary>The goods that are merged, beside what comes of them.</summary>
    private static IEnumerable<Comparison> Merges(GameTables tables, OfferShelf shelf) =>
        tables
            .All<ItemComposeConfig>()
            .Select(merge => new Comparison(
                $"merge {merge.SrcItemCount} of {merge.SrcItemID}",
                merge.SrcItemCount * shelf.WorthOf((int)merge.SrcItemID),
                shelf.WorthOf((int)merge.DstItemID)
            ));

    /// <summary>A legendary piece from the dear chest, beside one from the cheap chest of the same levels; some of those hold none.</summary>
    private static IEnumerable<Comparison> Chests(GameTables tables)
    {
        var chests = tables.All<BuyBoxConfig>().ToLookup(chest => (BuyBoxType)chest.BoxType);
        return chests[BuyBoxType.BOX_TYPE_HYS]
            .Zip(chests[BuyBoxType.BOX_TYPE_GOLD])
            .Select(pair => new Comparison(
                $"{pair.First.Name}, level {pair.First.levelMin}",
                Legendary(pair.First),
                Legendary(pair.Second)
            ))
            .Where(pair => double.IsFinite(pair.Beside));

        double Legendary(BuyBoxConfig chest) =>
            DrawsToSure * chest.CostMoneyCount / ((DrawsToSure - 1) * Share(chest.BootyID) + Share(chest.BaodiBootyID));

        double Share(int reward)
        {
            var rows = tables.Rewards[(uint)reward].ToList();
            return (double)rows.Where(row => row.BootyQuality >= (int)ColorQuality.COLOR_CHEN).Sum(row => row.RandParam)
                / rows.Sum(row => row.RandParam);
        }
    }

    /// <summary>What a piece costs with "x % off", beside x % off its plain price on the same shelf.</summary>
    private static IEnumerable<Comparison> Labels(GameTables tables)
    {
        var shelves = tables.All<ShopItemConfig>().ToLookup(row => (row.ShopID, row.ItemID, row.CurrencyType));
        return from shelf in shelves
            from row in shelf
            where row.Discount != 0
            let plain = shelf.Where(other => other.Discount == 0).Min(PriceOfOne)
            select new Comparison($"{row.ItemNum} of {row.ItemID}, -{row.Discount}%", PriceOfOne(row), plain * (1 - row.Discount / 100.0));

        static double PriceOfOne(ShopItemConfig row) => (double)row.CurrencyNum / row.ItemNum;
    }
}
