using Holm.Content.Balance;
using Holm.Content.Build;

namespace Holm.Content.Tests;

public sealed class BalanceTests
{
    private static string PlanFile => Path.Combine(RealContent(), "BALANCE.md");

    [Fact]
    public void All_that_is_sold_is_worth_what_the_plan_says()
    {
        using var output = new ContentFolder();
        var (tables, log) = (Compile(output), new StringWriter());
        var sheet = new BalanceSheet(tables, new Curve(PlanFile), log);
        sheet.PrintOffers(new OfferShelf(tables, PlanFile));
        Assert.True(sheet.Marks == 0, log.ToString());
    }

    /// <summary>Made-up players grow along the curve by days, and a month of play is held against it.</summary>
    [Fact]
    public void The_curve_by_days_is_the_plan_s()
    {
        using var output = new ContentFolder();
        var days = Compile(output).All<ResDef.CurveConfig>();
        foreach (var row in PlanTable.Read(PlanFile, "chapter"))
        {
            var day = days.First(day => day.ChaptersWon == Number("chapter") - 1);
            Assert.Equal(
                (Number("on day"), Number("player level"), row["weapons: level, stars"], Number("attack"), Number("health")),
                (Math.Max(1, day.Day), day.Level, $"{day.WeaponLevel}, {day.WeaponStar}", day.Attack, day.Health)
            );

            double Number(string column) => PlanTable.Number(row[column]);
        }
    }

    /// <summary>Plays every stage, from the first draw to the last wave, with tables and timelines as their designers left them.</summary>
    [Fact]
    public void A_player_on_the_curve_wins_every_chapter_after_some_tries_and_an_early_one_mostly_falls()
    {
        using var output = new ContentFolder();
        var (tables, curve) = (Compile(output), new Curve(PlanFile));
        Assert.NotEmpty(tables.Chapters);
        var chapters = tables
            .Chapters.AsParallel()
            .Select(c => new ChapterForecast(tables, curve, c))
            .Select(c => new
            {
                c.Chapter.ChapterID,
                c.IsFriendly,
                IsOpen = c.Tries.Take(c.IsFriendly ? 3 : 8).Any(ChapterForecast.IsWon),
                Wins = ChapterForecast.Victories(c.Tries.Take(2)),
                EarlyWins = ChapterForecast.Victories(c.EarlyTries.Take(2)),
            })
            .ToList();
        Assert.DoesNotContain(chapters, c => !c.IsOpen);

        // One game with the weapons that the page names and one with others: too few to tell of one chapter, which is the balance sheet's task.
        var serious = chapters.FindAll(c => !c.IsFriendly);
        Assert.InRange(serious.Average(c => c.Wins), 0.3, 0.75);
        Assert.InRange(serious.Average(c => c.EarlyWins), 0, 0.3);
    }

    /// <summary>A boss may fear weapons of the ground on any day. The time is up while some of his company still live.</summary>
    [Fact]
    public void Every_world_boss_suffers_from_weak_weapons_of_the_ground_and_leaves_in_time()
    {
        using var output = new ContentFolder();
        var (tables, curve) = (Compile(output), new Curve(PlanFile));
        uint[] weapons = [104, 106, 107, 110];
        Assert.All(
            tables.All<ResDef.WorldBossChapterConfig>(),
            boss =>
            {
                var fight = new ChapterGame(tables.Target, curve.At(1), weapons, 1).Play(tables.Levels[boss.ChapterID])[0];
                Assert.Contains(fight.Damage, dealt => weapons.Contains((uint)dealt.Key) && dealt.Value > 0);

                fight = new ChapterGame(tables.Target, curve.At(8), weapons, 1).Play(tables.Levels[boss.ChapterID])[0];
                Assert.True(fight.WallLeft > 0);
                Assert.InRange(fight.Seconds, 180, 183);
                Assert.InRange(fight.Monsters, 50, 80);
            }
        );
    }

    private static GameTables Compile(ContentFolder output)
    {
        var log = new StringWriter();
        var builder = new Builder(RealContent(), output.Target, Plan.Version, log);
        Assert.True(
            builder.Build((sources, problems) => Plan.All(sources, problems).Where(s => s.Name is "tables" or "skills")),
            log.ToString()
        );
        return new GameTables(output.Target);
    }

    private static string RealContent()
    {
        var at = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(at, "Holm.slnx")))
            at = Path.GetDirectoryName(at)!;
        return Path.Combine(at, "content");
    }
}
