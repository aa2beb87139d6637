/*
 * Puts a price and a worth, both in diamonds, on what the shops sell. OfferShelf first reads what
 * one unit of each kind of goods is worth; Packs, OverTime and TopUps then turn table rows into
 * offers, mostly through Sold and TopUp, which settle the price, while Worth adds up the contents.
 * All joins the three and drops what has no price.
 */
using System.Globalization;
using Holm.Proto;
using ResDef;

namespace Holm.Content.Balance;

/// <summary>Something that is sold, with its price and its worth in diamonds.</summary>
/// <param name="Tag">What its label says: percent off, or from 100 on percent of value; 0 for none.</param>
public sealed record Offer(string Name, bool IsForMoney, double Price, double Worth, double Tag)
{
    /// <summary>
    /// OfTag sets this against the label. An offer for 60 with a worth of 300 gives 5; a label of
    /// 80 % off promises just that, 5 * (1 - 0.8) = 1, and so does one of 500 % value, 5 / 5 = 1.
    /// </summary>
    public double Times => Worth / Price;

    /// <summary>Its worth as a share of what its label promises.</summary>
    public double OfTag =>
        Tag switch
        {
            0 => double.NaN,
            < 100 => Times * (1 - Tag / 100),
            _ => Times / (Tag / 100),
        };
}

/// <summary>Reckons all packs, cards and passes by the table of BALANCE.md that begins with "thing".</summary>
public sealed class OfferShelf
{
    private const int DiamondsForDollar = 60,
        CardPoint = 6;

    private readonly GameTables m_tables;
    /// <summary>
    /// The worth of a single unit, by goods id.
    /// </summary>
    private readonly Dictionary<int, double> m_worth = [];
    private readonly Dictionary<int, MoneyGoodsConfig> m_goods;

    public OfferShelf(GameTables tables, string file)
    {
        m_tables = tables;
        m_goods = tables.All<MoneyGoodsConfig>().ToDictionary(g => g.GoodsID);
        // A row may list several ids, which all get the same worth: 100 diamonds for 1000 pieces
        // makes 0.1 each. If an id comes up twice, the later row wins.
        foreach (var row in PlanTable.Read(file, "thing"))
        foreach (var id in row["ids"].Split(", "))
            m_worth[int.Parse(id, CultureInfo.InvariantCulture)] = PlanTable.Number(row["diamonds"]) / PlanTable.Number(row["so many"]);
    }

    /// <summary>
    /// Evaluated anew on each enumeration, tables included. Offers without a price must go, as
    /// Times divides by it.
    /// </summary>
    public IEnumerable<Offer> All => Packs().Concat(OverTime()).Concat(TopUps()).Where(p => p.Price > 0);

    /// <summary>
    /// Throws rather than counting unknown goods as 0, which would quietly make an offer look
    /// poorer.
    /// </summary>
    public double WorthOf(int goods) =>
        m_worth.TryGetValue(goods, out var worth)
            ? worth
            : throw new InvalidDataException($"BALANCE.md doesn't say what the goods {goods} are worth");

    /// <summary>
    /// The enum name must begin with the prefix. A number without a name turns into bare digits,
    /// which are too short to cut, and throws.
    /// </summary>
    private static string NameOf(int activity) => $"{(ActivityType)activity}"["ACTIVITY_TYPE_".Length..].ToLowerInvariant();

    private IEnumerable<Offer> Packs() =>
        [
            .. m_tables
                .All<GiftPackConfig>()
                .Select(p => Sold($"{NameOf(p.ActivityType)} {p.DangWei}", p.GoodsID, Worth(p.Rewards), p.Diamonds, p.Discount)),
            .. m_tables
                .All<TargetGiftConfig>()
                .Select(g => Sold($"target gift {g.GiftID}", g.GoodsID, Worth(g.Rewards), g.Diamonds, g.Discount)),
            .. m_tables
                .All<CelebrationPackConfig>()
                .Select(p => Sold($"celebration {p.Rank}", p.GoodsID, Worth(p.Rewards), p.Diamonds, p.Percent)),
            .. m_tables.All<StarGiftConfig>().Select(g => Sold($"{NameOf(g.ActivityType)} {g.Star}", g.GoodsID, Worth(g.Paid))),
            .. m_tables.All<DailyBuyConfig>().Select(d => Sold($"offer of day {d.Weekday}", d.GoodsID, Worth(d.Rewards))),
            .. m_tables.All<HelpBoxConfig>().Select(b => Sold($"help box {b.Id}", 0, Worth(b.Paid), b.Diamonds)),
            .. m_tables.All<SupplyGiftConfig>().Select(g => Sold($"supply gift {g.GiftID}", 0, Worth(g.Rewards), g.Diamonds)),
            // With the best choice from each box.
            .. m_tables
                .All<CustomBagConfig>()
                .Select(bag =>
                    Sold(
                        $"pick and mix {bag.BagID}",
                        bag.GoodsID,
                        m_tables.All<CustomBagBoxConfig>().Where(b => b.BagID == bag.BagID).Sum(b => b.Contents.Max(c => Worth([c])))
                    )
                ),
        ];

    private IEnumerable<Offer> OverTime()
    {
        foreach (var gift in m_tables.All<FirstChargeConfig>())
            yield return Sold($"first gift {gift.Tier}", gift.GoodsID, Worth([.. gift.Day1, .. gift.Day2, .. gift.Day3]));
        // The direct goods come once, the daily ones on each day: 300 at once and 100 a day for 30
        // days make 3300.
        foreach (var card in m_tables.All<MonthCardConfig>())
            yield return Sold($"card {card.Type}", card.GoodsID, Worth(card.Direct) + card.Days * Worth(card.Daily));
        // Reckoned as full, with the most diamonds that it can hold.
        foreach (var bank in m_tables.All<MoneyBoxConfig>())
            yield return Sold($"piggy bank {bank.DangWei}", bank.GoodsID, bank.MaxDiamond);
        // One purchase covers all days of an event, so the price comes from its first row and the
        // worth from all rows.
        foreach (var days in m_tables.All<EventDayConfig>().GroupBy(d => d.ActivityType))
            yield return Sold(NameOf(days.Key), days.First().GoodsID, Worth(days.SelectMany(d => d.Paid)));
        foreach (var pass in m_tables.All<PassConfig>())
        {
            var steps = m_tables.All<PassStepConfig>().FindAll(s => s.ActivityType == pass.ActivityType && s.Stage == pass.Stage);
            yield return Sold($"pass {pass.Sort}, star line", pass.StarGoodsID, Worth(steps.Select(s => s.Lines[1])));
            yield return Sold($"pass {pass.Sort}, super line", pass.SuperGoodsID, Worth(steps.Select(s => s.Lines[2])));
        }
        // Both are sold whole, with the goods id in the first row, so neither table may be empty.
        var (week, fund) = (m_tables.All<CycleLoginConfig>(), m_tables.All<GrowthFundConfig>());
        yield return Sold("sign-in", week[0].GoodsID, Worth(week.Select(d => d.High)));
        yield return Sold("growth fund", fund[0].GoodsID, fund.Sum(f => f.Diamonds));
    }

    /// <summary>The diamonds that were bought, and the rewards of all tiers that this reaches.</summary>
    private IEnumerable<Offer> TopUps()
    {
        var (daily, total) = (m_tables.All<DailyTopUpConfig>(), m_tables.All<TotalTopUpConfig>());
        foreach (var tier in daily.GroupBy(d => d.Diamonds))
        {
            // Whoever reaches a tier has passed the lower ones too, so their rewards count as
            // well. With tiers of 60 and 300 on three days, the offer for all days at 300 costs
            // 900 and collects both tiers on each day, with the ForDays rewards.
            var reached = daily.FindAll(d => d.Diamonds <= tier.Key);
            foreach (var day in tier.Select(d => d.Day))
                yield return TopUp($"top-up {tier.Key}, day {day}", tier.Key, reached.Where(d => d.Day == day).SelectMany(d => d.Rewards));
            yield return TopUp(
                $"top-up {tier.Key}, all days",
                tier.Key * tier.Count(),
                reached.SelectMany(d => d.Rewards.Append(d.ForDays))
            );
        }
        foreach (var amount in total.Select(t => (int)t.Amount))
            yield return TopUp(
                $"top-ups of ${amount}",
                amount * DiamondsForDollar,
                total.Where(t => t.Amount <= amount).SelectMany(t => t.Rewards)
            );

        // Both cards, for as long as the last reward takes.
        var (cards, scores) = (m_tables.All<MonthCardConfig>().FindAll(c => c.GoodsID != 0), m_tables.All<MonthCardScoreConfig>());
        // The highest score divided by the points from one term of all cards: 5000 at 1000 points
        // a term makes 5. The cast keeps fractions. Price and worth of the cards are multiplied by
        // this, while the score rewards come once.
        var months = (double)scores.Max(s => s.Score) / cards.Sum(c => Points(c.Direct) + c.Days * Points(c.Daily));
        yield return new Offer(
            "cards with their points",
            true,
            months * cards.Sum(c => m_goods[c.GoodsID].Price) * DiamondsForDollar,
            months * cards.Sum(c => Worth(c.Direct) + c.Days * Worth(c.Daily)) + Worth(scores.SelectMany(s => s.Rewards)),
            0
        );

        static int Points(ResGoods[] goods) => goods.Where(g => g.Id == CardPoint).Sum(g => g.Count);
    }

    /// <summary>
    /// The player keeps the diamonds he buys, so they are part of the worth.
    /// </summary>
    private Offer TopUp(string name, int diamonds, IEnumerable<ResGoods> rewards) =>
        new(name, true, diamonds, diamonds + Worth(rewards), 0);

    /// <summary>
    /// Goods id 0 means a sale for diamonds. Any other id is paid in money, at 60 diamonds a
    /// dollar, and the diamonds argument is then ignored.
    /// </summary>
    private Offer Sold(string name, int goods, double worth, int diamonds = 0, double tag = 0) =>
        new(name, goods != 0, goods != 0 ? m_goods[goods].Price * DiamondsForDollar : diamonds, worth, tag);

    /// <summary>
    /// Entries with a count of 0 are skipped before their worth is looked up, so they need no row
    /// in the plan.
    /// </summary>
    private double Worth(IEnumerable<ResGoods> goods) => goods.Where(g => g.Count > 0).Sum(g => g.Count * WorthOf(g.Id));
}
