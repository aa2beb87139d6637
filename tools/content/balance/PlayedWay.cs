using ResDef;
using BotHabits = Holm.Battle.BotHabits;
using WishPoolOptionType = Holm.Battle.WishPoolOptionType;

namespace Holm.Content.Balance;

/// <summary>
/// A way to play: that of one of the three players whom the plan pictures, or a trick that somebody who reads the tables may think of. Of a trick
/// the honest way is known that it would replace.
/// </summary>
/// <param name="Worth">Victories in a hundred chapters on the curve, or riches of a hunt.</param>
public sealed record PlayedWay(string Name, Lazy<double> Worth, PlayedWay? Honest = null)
{
    /// <summary>Victories in a hundred chapters, a chapter too early.</summary>
    public Lazy<double> Early { get; init; } = new(double.NaN);

    /// <summary>Floors of the tower and waves of a trial, on the day that these open.</summary>
    public Lazy<double> Floors { get; init; } = new(double.NaN);
    public Lazy<double> Waves { get; init; } = new(double.NaN);

    /// <summary>What he is to win on the curve, and too early.</summary>
    public (double Low, double High) Plan { get; init; } = (double.MinValue, double.MaxValue);
    public double MostEarly { get; init; } = double.MaxValue;

    /// <summary>So much more than the honest way it may bring.</summary>
    public double MostGain { get; init; } = 10;

    /// <summary>So much more than the honest way it brings, in percent; of chapters, so many more in a hundred.</summary>
    public double Gain =>
        Honest == null ? double.NaN
        : Honest.Worth.Value > 100 ? 100 * (Worth.Value / Honest.Worth.Value - 1)
        : Worth.Value - Honest.Worth.Value;
}

/// <summary>All ways to play that the balance sheet compares.</summary>
public sealed class PlayedWays(GameTables tables, Curve curve)
{
    private const int FirstChapter = 1004,
        LastChapter = 1010;

    // Enough to tell a tenth from luck.
    private const int Games = 50;

    private readonly List<ChapterForecast> m_chapters =
    [
        .. tables.Chapters.Where(c => c.ChapterID is >= FirstChapter and <= LastChapter).Select(c => new ChapterForecast(tables, curve, c)),
    ];

    private readonly Dictionary<int, int> m_riches = tables
        .All<GoldMatchBootyConfig>()
        .ToDictionary(static row => row.ItemID, static row => row.RichesValue);

    private readonly float m_shareLost = tables
        .All<GoldMatchParamConfig>()
        .Find(static row => row.FuncID == (int)GoldMatchFuncID.GOLD_MATCH_FUNC_BATTLE_FAIL_SUB)!
        .FuncParam;

    public IEnumerable<PlayedWay> All()
    {
        BotHabits learns = BotHabits.Learns;
        yield return Player("taps", BotHabits.Taps) with
        {
            Plan = (15, 50),
            MostEarly = 20,
        };
        var honest = Player("does as the guide says", learns) with { Plan = (50, 70), MostEarly = 30 };
        yield return honest;
        yield return Player("thinks", BotHabits.Thinks) with
        {
            Plan = (50, 90),
            MostEarly = 60,
        };

        yield return Trick("wishes for coins only", honest, learns with { Wishes = [WishPoolOptionType.OPTION_TYPE_GOLD] });
        yield return Trick("skills for all first", honest, learns with { LikesSkill = static (_, build) => IsForAll(build) ? 1 : 0 });
        yield return Trick("gold of the gun into weapons", honest, learns, SellGun);

        var rare = Line("the rarest weapons", static weapons => weapons.OrderByDescending(static weapon => weapon.Quality));
        yield return rare;
        yield return Line("the commonest weapons", static weapons => weapons.OrderBy(static weapon => weapon.Quality)) with
        {
            Honest = rare,
        };
        yield return Line("the smallest weapons", static weapons => weapons.OrderBy(static weapon => weapon.GridCnt)) with
        {
            Honest = rare,
        };

        var awake = new PlayedWay("with a super weapon", new(() => WinsWithPieces(isAwake: true)));
        yield return awake;
        yield return new PlayedWay("keeps its pieces", new(() => WinsWithPieces(isAwake: false)), awake);

        var hunt = new PlayedWay("treasure hunt", new(Riches));
        yield return hunt;
        // That takes no time either.
        yield return new PlayedWay("lost on purpose", new(RichesOfTheFallen), hunt) { MostGain = -30 };

        PlayedWay Line(string name, Func<IEnumerable<BagWeaponConfig>, IEnumerable<BagWeaponConfig>> order) =>
            new(name, new(() => Wins(learns, order: order)));
    }

    private PlayedWay Player(string name, BotHabits habits) =>
        new(name, new(() => Wins(habits))) { Early = new(() => Wins(habits, isEarly: true)) };

    private PlayedWay Trick(string name, PlayedWay honest, BotHabits habits, Func<ExpectedPlayer, ExpectedPlayer>? change = null) =>
        new(name, new(() => Wins(habits, change: change)), honest);

    /// <summary>Puts the gold of the gun's levels into those of all weapons, which cost the same.</summary>
    private ExpectedPlayer SellGun(ExpectedPlayer who)
    {
        double gold = tables.GunLevels.Where(level => level.Level <= who.Gun).Sum(static level => level.CostCurrencyNum);
        var slots = tables.Slots.Count(slot => slot.UnlockType == 0 || slot.UnlockParam <= who.Level);
        var weaponLevel = Math.Floor(who.WeaponLevel);
        foreach (var next in tables.WeaponLevels[tables.Weapons[0].WeaponID].Skip((int)weaponLevel - 1).TakeWhile(_ => gold > 0))
        {
            var share = Math.Min(1, gold / (slots * next.NeedMoneyCnt));
            weaponLevel += share;
            gold -= share * slots * next.NeedMoneyCnt;
        }
        return who with { Gun = 1, WeaponLevel = Math.Round(weaponLevel) };
    }

    private static bool IsForAll(uint build) => Holm.Battle.BuildConfigMgr.Instance.GetBuildConfig(build) is { RelevanceID: 0 };

    /// <summary>Each super weapon in its turn, with its pieces in the line-up.</summary>
    private double WinsWithPieces(bool isAwake)
    {
        var weapons = tables.All<SuperWeaponMergeConfig>();
        return 100
            * m_chapters
                .SelectMany(chapter => Enumerable.Range(1, Games), static (chapter, game) => (chapter, game))
                .AsParallel()
                .Average(of =>
                {
                    var weapon = weapons[of.game % weapons.Count];
                    var pieces = weapon.MergeItem.Select(static piece => piece.ID).ToList();
                    var game = of.chapter.TryBy(
                        BotHabits.Learns,
                        isEarly: false,
                        of.game,
                        order: known =>
                            known.OrderByDescending(own => pieces.Contains(own.WeaponID)).ThenByDescending(static own => own.Quality),
                        superWeapon: isAwake ? weapon.SuperWeaponID : 0
                    );
                    return ChapterForecast.IsWon(game) ? 1 : 0;
                });
    }

    /// <summary>What a ticket brings on the day that the hunt opens, at the best place.</summary>
    private double Riches() =>
        tables
            .ModeChapters.Where(static chapter => chapter.ChapterType == (int)ChapterType.CHAPTER_TYPE_GOLD_MATCH)
            .AsParallel()
            .Select(chapter =>
                new ModeForecast(tables, curve, chapter).AtOpening.Average(game =>
                    RichesOf(game[^1].Treasures, !ChapterForecast.IsWon(game))
                )
            )
            .Max();

    /// <summary>What it brings to fall at once at the richest place, with all its treasures in the bag.</summary>
    private double RichesOfTheFallen() => tables.All<GoldMatchBootyAreaConfig>().Max(place => RichesOf(place.TreasureList, isLost: true));

    private double RichesOf(IEnumerable<int> bag, bool isLost)
    {
        var found = bag.Where(m_riches.ContainsKey).Select(id => m_riches[id]).OrderDescending().ToList();
        return found.Skip(isLost ? (int)Math.Ceiling(found.Count * m_shareLost) : 0).Sum();
    }

    private double Wins(
        BotHabits habits,
        bool isEarly = false,
        Func<ExpectedPlayer, ExpectedPlayer>? change = null,
        Func<IEnumerable<BagWeaponConfig>, IEnumerable<BagWeaponConfig>>? order = null
    ) =>
        100
        * m_chapters
            .SelectMany(chapter => Enumerable.Range(1, Games), static (chapter, game) => (chapter, game))
            .AsParallel()
            .Average(of => ChapterForecast.IsWon(of.chapter.TryBy(habits, isEarly, of.game, change, order)) ? 1 : 0);
}
