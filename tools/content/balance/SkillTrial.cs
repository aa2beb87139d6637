/*
 * Measures skills by playing the first two thirds of a chapter with random weapons, then timing
 * the next stage once without any added skill and once with each skill that fits. The public Play
 * spreads this over chapters and seeds in parallel and averages the gains by skill; the private
 * one plays a single game.
 */
using ResDef;
using BotHabits = Holm.Battle.BotHabits;

namespace Holm.Content.Balance;

/// <summary>How much sooner a wave falls with a skill that players choose in battle. What helps in other ways shows as nothing.</summary>
public sealed record SkillTrial(BuildConfig Skill, double Gain)
{
    private const int Games = 6,
        Groups = 6;

    /// <summary>
    /// With so much health the time of a stage should not be cut short by a fallen wall.
    /// </summary>
    private const double EndlessWall = 1e8;

    // Each wave comes bit by bit. So that its end depends on the damage, the player hits less hard.
    private const int Weaker = 3;

    private static readonly int[] s_chapters = [1005, 1006, 1007, 1009];

    public static IEnumerable<SkillTrial> Play(GameTables tables, Curve curve)
    {
        var skills = tables.All<BuildConfig>().FindAll(b => b.GroupID is > 0 and <= Groups && b.Weight > 0);
        var gains = tables
            .Chapters.Where(c => s_chapters.Contains(c.ChapterID))
            .SelectMany(c => Enumerable.Range(1, Games), (c, seed) => (Chapter: c, Seed: seed))
            .AsParallel()
            .SelectMany(of => Play(tables, curve, skills, of.Chapter, of.Seed))
            .ToLookup(g => g.Skill, g => g.Gain);
        // A skill that no game could try gets NaN instead of an exception from the average.
        return skills.OrderBy(s => s.GroupID).Select(s => new SkillTrial(s, gains[s.BuildID].DefaultIfEmpty(double.NaN).Average()));
    }

    private static List<(uint Skill, double Gain)> Play(
        GameTables tables,
        Curve curve,
        List<BuildConfig> skills,
        ChapterConfig chapter,
        int seed
    )
    {
        // Multiplying by Games keeps the seeds of chapters apart: 1005 gives 6031 to 6036, and
        // 1006 begins at 6037.
        var random = new Random(chapter.ChapterID * Games + seed);
        var player = curve.At(chapter.ChapterNum) with { Health = EndlessWall };
        var weapons = tables
            .Weapons.Select(w => (uint)w.WeaponID)
            .OrderBy(_ => random.Next())
            .Take(tables.Slots.Count(s => s.UnlockType == 0 || s.UnlockParam <= player.Level))
            .ToList();
        var levels = tables.Levels[chapter.ChapterID].OrderBy(l => l.Stage).ToList();
        var game = new ChapterGame(tables.Target, player, weapons, chapter.ChapterID * Games + seed) { Habits = BotHabits.Learns };
        // Rounds down: of ten stages six are played, and the seventh, at index 6, is the one tried
        // out.
        var tried = levels.Count * 2 / 3;
        game.Play(levels.Take(tried));
        // Measured once as the base for all skills; 60 seconds without and 48 with a skill make a
        // gain of 0.25.
        var plain = Seconds(0);
        return
        [
            .. skills
                .Where(s => s.RelevanceID == 0 || weapons.Contains(s.RelevanceID))
                .Select(s => (s.BuildID, plain / Seconds(s.BuildID) - 1)),
        ];

        double Seconds(uint skill) =>
            game.TryOut(
                levels[tried],
                start =>
                {
                    start.m_baseAttrData!.Atk /= Weaker;
                    if (skill != 0)
                        start.SelectedBuildIdList.Add(skill);
                }
            ).Seconds;
    }
}
