using ResDef;

namespace Holm.Content.Balance;

/// <summary>Whether all fights of a chapter end, whatever lies in the bag: anything, weapons of one element or kind, or very few.</summary>
public sealed class FightTrial(GameTables tables, Curve curve, ChapterConfig chapter)
{
    private const int Games = 88,
        Few = 2;

    // Half a chapter ahead, since those who fall soon see little.
    private const double Ahead = 0.5;

    private readonly Lazy<List<PlayedStage>> m_stages = new(() =>
        [.. Enumerable.Range(0, Games).AsParallel().SelectMany(game => Play(tables, curve, chapter, game))]
    );

    public int Fights => m_stages.Value.Count;
    public double Longest => m_stages.Value.Max(static stage => stage.Seconds);

    /// <summary>Fights that were broken off, and one of those who were left.</summary>
    public int Endless => m_stages.Value.Count(static stage => stage.Endless.Count > 0);
    public double Left =>
        m_stages.Value.SelectMany(static stage => stage.Endless).Select(static id => (double)id).FirstOrDefault(double.NaN);

    private static List<PlayedStage> Play(GameTables tables, Curve curve, ChapterConfig chapter, int game)
    {
        var random = new Random(chapter.ChapterID * Games + game);
        var player = curve.At(ChapterForecast.StepOf(chapter) + Ahead);
        var slots = tables.Slots.Count(slot => slot.UnlockType == 0 || slot.UnlockParam <= player.Level);
        var weapons = tables.Weapons.OrderBy(_ => random.Next()).ToList();
        IEnumerable<BagWeaponConfig> chosen = (game % 4) switch
        {
            0 => weapons.Take(slots),
            1 => weapons.Where(weapon => weapon.MagicType == weapons[0].MagicType),
            2 => weapons.Where(weapon => weapon.DamageType == weapons[0].DamageType).Take(slots),
            _ => weapons.Take(Few),
        };
        return new ChapterGame(tables.Target, player, [.. chosen.Select(weapon => (uint)weapon.WeaponID)], chapter.ChapterID * Games + game)
        {
            Relives = 1,
        }.Play(tables.Levels[chapter.ChapterID].OrderBy(level => level.Stage));
    }
}
