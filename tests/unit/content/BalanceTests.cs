using Holm.Content.Balance;
using Holm.Content.Build;

namespace Holm.Content.Tests;

public sealed class BalanceTests
{
    /// <summary>Plays every stage, from the first draw to the last wave, with tables and timelines as their designers left them.</summary>
    [Fact]
    public void A_player_on_the_curve_wins_every_chapter()
    {
        using var output = new ContentFolder();
        var (source, log) = (RealContent(), new StringWriter());
        var builder = new Builder(source, output.Target, Plan.Version, log);
        Assert.True(
            builder.Build((sources, problems) => Plan.All(sources, problems).Where(s => s.Name is "tables" or "skills")),
            log.ToString()
        );

        var (tables, curve) = (new GameTables(output.Target), new Curve(Path.Combine(source, "BALANCE.md")));
        Assert.NotEmpty(tables.Chapters);
        var lost = tables
            .Chapters.AsParallel()
            .Select(c => new ChapterForecast(tables, curve, c))
            .Where(c => c.Played.TrueForAll(game => game[^1].WallLeft <= 0));
        Assert.Empty(lost.Select(c => c.Chapter.ChapterID));
    }

    private static string RealContent()
    {
        var at = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(at, "Holm.slnx")))
            at = Path.GetDirectoryName(at)!;
        return Path.Combine(at, "content");
    }
}
