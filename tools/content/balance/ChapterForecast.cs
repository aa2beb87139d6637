using ResDef;
using BotHabits = Holm.Battle.BotHabits;

namespace Holm.Content.Balance;

/// <summary>How a chapter goes for a player who comes to it when the curve says so, and for one who comes a chapter too early.</summary>
public sealed class ChapterForecast
{
    // Played so often, for an average of the luck in the bag.
    private const int Games = 160,
        EarlyGames = 10;

    // Dice of its own for each chapter, or the luck of one bag would count in all of them.
    private const int MostGames = 1000;

    // So many chapters make a newcomer's first hour, and so many hard ones welcome a first team.
    private const int Friendly = 3,
        FriendlyHard = 1;

    // A day: ten battles, three quick patrols and the idle chest; modes, missions and gifts add three quarters, as ./month shows.
    private const double VictoriesADay = 12.7,
        IdleHours = 24,
        Extras = 1.75,
        HoursADay = 1.33;

    // Weapons and gun take this much of all gold.
    private const double WeaponsShare = 0.6;

    // Hard chapters are made for those who have come so many normal ones further.
    private const double HardIsLater = 3.5;

    // The pictures of a chapter's page, by SkillMagicType.
    private static readonly string[] s_elements =
    [
        "",
        "elements/physical",
        "elements/ice",
        "elements/fire",
        "elements/poison",
        "elements/thunder",
    ];

    private readonly GameTables m_tables;
    private readonly double m_step;
    private readonly ExpectedPlayer m_early;
    private readonly List<BagWeaponConfig> m_known,
        m_weapons,
        m_otherWeapons;
    private readonly List<LevelBaseConfig> m_levels;

    public ChapterForecast(GameTables tables, Curve curve, ChapterConfig chapter)
    {
        m_tables = tables;
        m_step = StepOf(chapter);
        IsFriendly = chapter.ChapterNum <= (IsHard(chapter) ? FriendlyHard : Friendly);
        m_levels = [.. tables.Levels[chapter.ChapterID].OrderBy(l => l.Stage)];
        Chapter = chapter;
        m_early = curve.At(m_step - 1);
        Player = curve.At(m_step);
        Next = curve.At(m_step + 1);

        var slots = tables.Slots.Count(s => s.UnlockType == 0 || s.UnlockParam <= Player.Level);
        m_known = tables.Weapons.FindAll(w => w.UnlockType == 0 || (w.UnlockType == 1 && w.UnlockParam < chapter.ChapterID));
        (m_weapons, m_otherWeapons) = (LineUp(isAdvised: true), LineUp(isAdvised: false));

        List<BagWeaponConfig> LineUp(bool isAdvised) =>
            [
                .. m_known
                    .OrderByDescending(w => chapter.ElementTitle.Contains(s_elements[w.MagicType]) == isAdvised)
                    .ThenByDescending(w => w.Quality)
                    .Take(slots),
            ];
    }

    public ChapterConfig Chapter { get; }
    public bool IsFriendly { get; }
    public ExpectedPlayer Player { get; }
    public ExpectedPlayer Next { get; }

    /// <summary>Where on the curve the chapter belongs.</summary>
    public static double StepOf(ChapterConfig chapter) => chapter.ChapterNum + (IsHard(chapter) ? HardIsLater : 0);

    private static bool IsHard(ChapterConfig chapter) => chapter.ChapterType == (int)ChapterType.CHAPTER_TYPE_DIFFICULTY;

    /// <summary>The stages of each game up to the fall of the wall.</summary>
    public List<List<PlayedStage>> Played => field ??= [.. Tries.Take(Games)];
    public List<List<PlayedStage>> Early => field ??= [.. EarlyTries.Take(EarlyGames)];

    public List<List<PlayedStage>> AsAdvised => [.. Played.Where((_, game) => game % 2 == 0)];
    public List<List<PlayedStage>> Otherwise => [.. Played.Where((_, game) => game % 2 == 1)];

    /// <summary>So much more often the line-up wins that the chapter's page advises.</summary>
    public double WorthOfAdvice => Victories(AsAdvised) - Victories(Otherwise);

    /// <summary>One game after the other, without end.</summary>
    public IEnumerable<List<PlayedStage>> Tries => Play(Player);
    public IEnumerable<List<PlayedStage>> EarlyTries => Play(m_early);

    /// <summary>That game, played in another way.</summary>
    /// <param name="change">What else the player is.</param>
    /// <param name="order">The weapons that he takes of those that he has, best first.</param>
    public List<PlayedStage> TryBy(
        BotHabits habits,
        bool isEarly,
        int game,
        Func<ExpectedPlayer, ExpectedPlayer>? change = null,
        Func<IEnumerable<BagWeaponConfig>, IEnumerable<BagWeaponConfig>>? order = null,
        uint superWeapon = 0
    )
    {
        var player = isEarly ? m_early : Player;
        return Play(
            change?.Invoke(player) ?? player,
            game,
            habits,
            relives: 1,
            weapons: order == null ? null : [.. order(m_known).Take(m_weapons.Count)],
            superWeapon: superWeapon
        );
    }

    /// <summary>Only those with the weapons that the chapter's page calls strong.</summary>
    public IEnumerable<List<PlayedStage>> TriesAsAdvised(bool watchesVideos, bool getsUp) =>
        Play(Player, every: 2, watchesVideos ? m_tables.BattleLimits : [], getsUp ? 1 : 0);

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

    public double GoldADay =>
        (Gold * VictoriesADay + IdleHours * m_tables.Chapters.Where(c => c.ChapterNum <= m_step).Max(IdleGold)) * Extras;

    /// <summary>Gold for the levels of weapons and gun that the next chapter expects.</summary>
    public double Upgrades =>
        m_weapons.Sum(w =>
            Between(m_tables.WeaponLevels[w.WeaponID], l => l.Level, l => l.NeedMoneyCnt, Player.WeaponLevel, Next.WeaponLevel)
        ) + Between(m_tables.GunLevels, l => l.Level - 1, l => l.CostCurrencyNum, Player.Gun, Next.Gun);

    /// <summary>Hours of play until these are paid for.</summary>
    public double HoursToNext => Upgrades / WeaponsShare / GoldADay * HoursADay;

    /// <summary>The average of all games that have reached the stage; from 0 on.</summary>
    public double At(int stage, Func<PlayedStage, double> value) =>
        Played.Where(g => g.Count > stage).Select(g => value(g[stage])).DefaultIfEmpty(double.NaN).Average();

    public static bool IsWon(List<PlayedStage> game) => game[^1].WallLeft > 0;

    public static double Victories(IEnumerable<List<PlayedStage>> games) => games.Average(g => IsWon(g) ? 1 : 0);

    /// <summary>Share of the stages that were won.</summary>
    public double Waves(List<List<PlayedStage>> games) => games.Average(g => (double)g.Count(s => s.WallLeft > 0) / m_levels.Count);

    private static double IdleGold(ChapterConfig chapter) =>
        chapter.HangDropCurrency.Where(h => h.Type == (uint)CurrencyType.CURRENCY_GOLD).Sum(h => (double)h.Num);

    private static double Between<T>(IEnumerable<T> levels, Func<T, int> from, Func<T, double> price, double now, double next) =>
        levels.Where(l => from(l) >= Math.Floor(now) && from(l) < Math.Floor(next)).Sum(price);

    /// <summary>In turn with the weapons that the chapter's page calls strong there, and with the others; the best that are to be had by now.</summary>
    private IEnumerable<List<PlayedStage>> Play(
        ExpectedPlayer player,
        int every = 1,
        IReadOnlyList<BattleParamConfig>? videos = null,
        int relives = 1
    ) =>
        from game in Enumerable.InfiniteSequence(1, every)
        select Play(player, game, IsFriendly ? BotHabits.Taps : BotHabits.Learns, relives, videos);

    private List<PlayedStage> Play(
        ExpectedPlayer player,
        int game,
        BotHabits habits,
        int relives,
        IReadOnlyList<BattleParamConfig>? videos = null,
        List<BagWeaponConfig>? weapons = null,
        uint superWeapon = 0
    )
    {
        weapons ??= game % 2 == 1 ? m_weapons : m_otherWeapons;
        return new ChapterGame(m_tables.Target, player, weapons.ConvertAll(w => (uint)w.WeaponID), Chapter.ChapterID * MostGames + game)
        {
            SuperWeapon = superWeapon,
            Relives = relives,
            Limits = videos ?? [.. m_tables.BattleLimits.Where(limit => limit.IsAd == 0)],
            Habits = habits,
        }.Play(m_levels);
    }
}
