using ResDef;

namespace Holm.Content.Balance;

/// <summary>What a cell of a weapon does in real fights, compared with the other weapons in the same bag.</summary>
public sealed record WeaponTrial(BagWeaponConfig Weapon, double Strength)
{
    private const int Games = 4,
        Together = 6;

    // Enough to see each game to its end.
    private const double Wall = 1e8;

    /// <summary>Takes random weapons through all normal chapters.</summary>
    public static IEnumerable<WeaponTrial> Play(GameTables tables, Curve curve)
    {
        var strengths = tables
            .Chapters.Where(c => c.ChapterType == (int)ChapterType.CHAPTER_TYPE_NORMAL)
            .AsParallel()
            .SelectMany(c => Enumerable.Range(1, Games).SelectMany(seed => Play(tables, curve, c, seed)))
            .ToLookup(w => w.Id, w => w.Strength);
        return tables.Weapons.Select(w => new WeaponTrial(w, strengths[w.WeaponID].DefaultIfEmpty(double.NaN).Average()));
    }

    private static IEnumerable<(int Id, double Strength)> Play(GameTables tables, Curve curve, ChapterConfig chapter, int seed)
    {
        var random = new Random(chapter.ChapterID * Games + seed);
        var weapons = tables.Weapons.Select(w => (uint)w.WeaponID).OrderBy(_ => random.Next()).Take(Together).ToList();
        var player = curve.At(chapter.ChapterNum) with { Health = Wall };
        var stages = new ChapterGame(tables.Target, player, weapons, seed).Play(tables.Levels[chapter.ChapterID].OrderBy(l => l.Stage));
        double Damage(int id) =>
            stages.Sum(s => s.Damage.GetValueOrDefault(id)) / stages.Sum(s => s.Weapons.GetValueOrDefault(id) * s.Seconds);

        var damages = weapons.Select(w => (Id: (int)w, Damage: Damage((int)w))).Where(w => double.IsFinite(w.Damage)).ToList();
        return damages.Select(w => (w.Id, w.Damage / damages.Average(other => other.Damage)));
    }
}
