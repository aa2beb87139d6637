using ResDef;
using BotHabits = Holm.Battle.BotHabits;

namespace Holm.Content.Balance;

/// <summary>What a weapon is worth among random others: the damage of its cells compared with theirs, and the battles that it decides.</summary>
/// <param name="Gain">Victories in a hundred with it, less those without.</param>
public sealed record WeaponTrial(BagWeaponConfig Weapon, double Strength, double Gain)
{
    // Whom a weapon hits, and whom it holds, shows only in many games.
    private const int Games = 100;

    // Chapters that are won and lost; somewhat early, where both happen about as often.
    private const int FirstChapter = 1004,
        LastChapter = 1010;
    private const double Early = 0.25;

    /// <summary>Takes random weapons through the chapters of the first month.</summary>
    public static IEnumerable<WeaponTrial> Play(GameTables tables, Curve curve)
    {
        var games = tables
            .Chapters.Where(c => c.ChapterID is >= FirstChapter and <= LastChapter)
            .SelectMany(c => Enumerable.Range(1, Games), (c, seed) => (Chapter: c, Seed: seed))
            .AsParallel()
            .Select(of => Play(tables, curve, of.Chapter, of.Seed))
            .ToList();
        var strengths = games.SelectMany(g => g.Strengths).ToLookup(w => w.Id, w => w.Strength);
        return tables.Weapons.Select(w => new WeaponTrial(
            w,
            strengths[w.WeaponID].DefaultIfEmpty(double.NaN).Average(),
            100 * (Victories(games, w, has: true) - Victories(games, w, has: false))
        ));
    }

    private static double Victories(List<Game> games, BagWeaponConfig weapon, bool has) =>
        games.Where(g => g.Weapons.Contains((uint)weapon.WeaponID) == has).Average(g => g.IsWon ? 1 : 0);

    private static Game Play(GameTables tables, Curve curve, ChapterConfig chapter, int seed)
    {
        var random = new Random(chapter.ChapterID * Games + seed);
        var player = curve.At(chapter.ChapterNum - Early);
        var weapons = tables
            .Weapons.Select(w => (uint)w.WeaponID)
            .OrderBy(_ => random.Next())
            .Take(tables.Slots.Count(s => s.UnlockType == 0 || s.UnlockParam <= player.Level))
            .ToList();
        var stages = new ChapterGame(tables.Target, player, weapons, chapter.ChapterID * Games + seed)
        {
            Habits = BotHabits.Learns,
            Relives = 1,
        }.Play(tables.Levels[chapter.ChapterID].OrderBy(l => l.Stage));
        double Damage(int id) =>
            stages.Sum(s => s.Damage.GetValueOrDefault(id)) / stages.Sum(s => s.Weapons.GetValueOrDefault(id) * s.Seconds);

        var damages = weapons.Select(w => (Id: (int)w, Damage: Damage((int)w))).Where(w => double.IsFinite(w.Damage)).ToList();
        return new Game(
            weapons,
            ChapterForecast.IsWon(stages),
            damages.ConvertAll(w => (w.Id, w.Damage / damages.Average(other => other.Damage)))
        );
    }

    private sealed record Game(List<uint> Weapons, bool IsWon, List<(int Id, double Strength)> Strengths);
}
