using ResDef;

namespace Holm.Content.Balance;

/// <summary>How a chapter goes for a player who comes to it when the curve says so, and for one who comes a chapter too early.</summary>
public sealed class ChapterForecast
{
    // Played so often, for an average of the luck in the bag.
    private const int Games = 3;

    // A day: ten battles, three quick patrols and the idle chest; modes, missions and gifts add three quarters, as ./month shows.
    private const double Victories = 12.7,
        IdleHours = 24,
        Extras = 1.75,
        HoursADay = 1.33;

    // Weapons and gun take this much of all gold.
    private const double WeaponsShare = 0.6;

    // Hard chapters are made for those who have passed the normal one so many further.
    private const int HardIsLater = 4;

    private readonly GameTables m_tables;
    private readonly double m_step;
    private readonly List<BagWeaponConfig> m_weapons;
    private readonly List<LevelBaseConfig> m_levels;

    public ChapterForecast(GameTables tables, Curve curve, ChapterConfig chapter)
    {
        m_tables = tables;
        m_step = chapter.ChapterNum + (chapter.ChapterType == (int)ChapterType.CHAPTER_TYPE_DIFFICULTY ? HardIsLater : 0);
        m_levels = [.. tables.Levels[chapter.ChapterID].OrderBy(l => l.Stage)];
        Chapter = chapter;
        (Player, Next) = (curve.At(m_step), curve.At(m_step + 1));

        // The best weapons that are to be had by now.
        var slots = tables.Slots.Count(s => s.UnlockType == 0 || s.UnlockParam <= Player.Level);
        m_weapons =
        [
            .. tables
                .Weapons.Where(w => w.UnlockType == 0 || (w.UnlockType == 1 && w.UnlockParam < chapter.ChapterID))
                .OrderByDescending(w => w.Quality)
                .Take(slots),
        ];
        (Played, Early) = (Play(Player), Play(curve.At(m_step - 1)));
    }

    public ChapterConfig Chapter { get; }
    public ExpectedPlayer Player { get; }
    public ExpectedPlayer Next { get; }

    /// <summary>The stages of each game up to the fall of the wall.</summary>
    public List<List<PlayedStage>> Played { get; }
    public List<List<PlayedStage>> Early { get; }

    public double Power =>
        Player.Attack * m_tables.Attributes[(int)ActorAttrDataType.Atk].FightValWeight
        + Player.Health * m_tables.Attributes[(int)ActorAttrDataType.MaxHp].FightValWeight
        + m_weapons.Sum(w => m_tables.WeaponLevels[w.WeaponID].Last(l => l.Level <= Math.Max(Player.WeaponLevel, 1)).Fight)
        + m_weapons.Sum(w => m_tables.WeaponStars[w.WeaponID].Last(s => s.Star <= Player.Stars).Fight);

    public double Gold =>
        m_levels
            .SelectMany(l => l.BootyIdList)
            .SelectMany(b => m_tables.Rewards[(uint)b])
            .Where(b => b.ItemType == (int)BootyItemType.BOOTY_ITEM_TYPE_GOLD)
            .Sum(b => (double)b.ItemCnt);

    public double GoldADay => (Gold * Victories + IdleHours * m_tables.Chapters.Where(c => c.ChapterNum <= m_step).Max(IdleGold)) * Extras;

    /// <summary>Gold for the levels of weapons and gun that the next chapter expects.</summary>
    public double Upgrades =>
        m_weapons.Sum(w =>
            Between(m_tables.WeaponLevels[w.WeaponID], l => l.Level, l => l.NeedMoneyCnt, Player.WeaponLevel, Next.WeaponLevel)
        ) + Between(m_tables.GunLevels, l => l.Level - 1, l => l.CostCurrencyNum, Player.Level, Next.Level);

    /// <summary>Hours of play until these are paid for.</summary>
    public double HoursToNext => Upgrades / WeaponsShare / GoldADay * HoursADay;

    /// <summary>The average of all games that have reached the stage; from 0 on.</summary>
    public double At(int stage, Func<PlayedStage, double> value) =>
        Played.Where(g => g.Count > stage).Select(g => value(g[stage])).DefaultIfEmpty(double.NaN).Average();

    /// <summary>Share of the stages that were won.</summary>
    public double Wins(List<List<PlayedStage>> games) => games.Average(g => (double)g.Count(s => s.WallLeft > 0) / m_levels.Count);

    private static double IdleGold(ChapterConfig chapter) =>
        chapter.HangDropCurrency.Where(h => h.Type == (uint)CurrencyType.CURRENCY_GOLD).Sum(h => (double)h.Num);

    private static double Between<T>(IEnumerable<T> levels, Func<T, int> from, Func<T, double> price, double now, double next) =>
        levels.Where(l => from(l) >= Math.Floor(now) && from(l) < Math.Floor(next)).Sum(price);

    private List<List<PlayedStage>> Play(ExpectedPlayer player)
    {
        var weapons = m_weapons.ConvertAll(w => (uint)w.WeaponID);
        return [.. Enumerable.Range(1, Games).Select(seed => new ChapterGame(m_tables.Target, player, weapons, seed).Play(m_levels))];
    }
}
