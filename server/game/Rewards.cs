/*
 * Turns a booty id from the tables into gifts and books them on a role. The public Give picks the
 * rows that fit the role's level, draws one of those with a weight, and passes each gift to the
 * private Give. Experience may raise the level there, which leads back to the public Give for the
 * new level's booty. Saving the role is left to the caller.
 */
namespace Holm.Server;

/// <summary>Gives players what the tables promise.</summary>
internal sealed class Rewards(Tables tables)
{
    /// <summary>
    /// Types that are missing here are no plain currency, and the private Give handles them one by
    /// one.
    /// </summary>
    private static readonly Dictionary<BootyItemType, CurrencyType> s_currencies = new()
    {
        [BootyItemType.BOOTY_ITEM_TYPE_STMA] = CurrencyType.CURRENCY_STMA,
        [BootyItemType.BOOTY_ITEM_TYPE_GOLD] = CurrencyType.CURRENCY_GOLD,
        [BootyItemType.BOOTY_ITEM_TYPE_DIAMOND] = CurrencyType.CURRENCY_DIAMOND,
        [BootyItemType.BOOTY_ITEM_TYPE_ORE] = CurrencyType.CURRENCY_ORE,
    };

    /// <summary>
    /// An id without rows yields an empty group, so an unknown booty gives nothing and doesn't
    /// throw.
    /// </summary>
    private readonly ILookup<uint, BootyConfig> m_rows = tables.All<BootyConfig>().ToLookup(static row => row.BootyID);
    private readonly Dictionary<uint, PlayerExpConfig> m_levels = tables.All<PlayerExpConfig>().ToDictionary(static row => row.Level);

    public uint GetMaxStamina(Role role) => m_levels[role.Level].MaxStma;

    /// <summary>Adds a reward to the role, and tells what it was.</summary>
    public List<Gift> Give(Role role, uint bootyId)
    {
        var gifts = new List<Gift>();
        // A bound of 0 means no bound. The rows are fixed as an array before gifts can change the
        // level.
        var rows = m_rows[bootyId]
            .Where(row => (row.MinLevel == 0 || role.Level >= row.MinLevel) && (row.MaxLevel == 0 || role.Level <= row.MaxLevel))
            .ToArray();
        foreach (
            var row in rows.Where(static row => row.RandParam == 0).Concat(Draw(rows.Where(static row => row.RandParam > 0).ToArray()))
        )
        {
            var gift = new Gift((BootyItemType)row.ItemType, row.ItemID, row.ItemCnt, row.ItemParam[0]);
            Give(role, gift);
            gifts.Add(gift);
        }
        return gifts;
    }

    /// <summary>Lists rewards as the player sees them; equal ones add up.</summary>
    public static void Show(IEnumerable<Gift> gifts, CSBootyAwardList shown)
    {
        // With Count set to 0, gifts of the same type, id and quality compare as equal. Piles
        // beyond the places in the message aren't shown, though the role has them.
        foreach (var pile in gifts.GroupBy(static gift => gift with { Count = 0 }).Take(shown.AwardItem.Length))
        {
            var item = new CSBootyAwardItem
            {
                AwardItemType = (int)pile.Key.Type,
                AwardItemID = pile.Key.Id,
                AwardItemCnt = pile.Sum(static gift => gift.Count),
            };
            item.AwardItemParam[0] = pile.Key.Quality;
            shown.AwardItem[shown.AwardItemCnt++] = item;
        }
    }

    // Of the rows with a weight, a single one comes.
    private static IEnumerable<BootyConfig> Draw(BootyConfig[] rows)
    {
        // Weights 3, 5 and 2 give a hit from 0 to 9. A 4 becomes 1 after the first row and -4
        // after the second, so the second comes, as it does for 5 hits in 10.
        var hit = rows.Length == 0 ? 0 : Random.Shared.Next(rows.Sum(static row => row.RandParam));
        foreach (var row in rows)
            if ((hit -= row.RandParam) < 0)
                return [row];
        return [];
    }

    /// <summary>
    /// A new weapon starts at level 1. One that the role has already, or a type not known here, is
    /// kept in Unopened.
    /// </summary>
    private void Give(Role role, Gift gift)
    {
        if (s_currencies.TryGetValue(gift.Type, out var currency))
            role.Money[currency] = role.GetMoney(currency) + (uint)gift.Count;
        else if (gift.Type == BootyItemType.BOOTY_ITEM_TYPE_GOODS)
            role.Goods[gift.Id] = role.Goods.GetValueOrDefault(gift.Id) + (uint)gift.Count;
        else if (gift.Type == BootyItemType.BOOTY_ITEM_TYPE_BAG_WEAPON && role.Weapons.TryAdd(gift.Id, 1))
            return;
        else if (gift.Type == BootyItemType.BOOTY_ITEM_TYPE_EXP)
            AddExperience(role, (uint)gift.Count);
        else
            role.Unopened.Add(gift);
    }

    private void AddExperience(Role role, uint amount)
    {
        var experience = role.GetMoney(CurrencyType.CURRENCY_EXP) + amount;
        // Rises as many levels as the amount allows: if two levels need 100 and 150, 260 points
        // raise both and leave 10. A need of 0 or a missing next level ends the climb.
        while (m_levels[role.Level].Exp is > 0 and var needed && experience >= needed && m_levels.TryGetValue(role.Level + 1, out var next))
        {
            experience -= needed;
            role.Level++;
            role.Money[CurrencyType.CURRENCY_EXP] = 0;
            // These gifts go straight to the role and aren't part of the list that the outer Give
            // returns.
            Give(role, next.BootyID);
        }
        role.Money[CurrencyType.CURRENCY_EXP] = experience;
    }
}
