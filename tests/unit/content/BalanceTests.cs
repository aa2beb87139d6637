using Holm.Content.Balance;
using Holm.Content.Build;

namespace Holm.Content.Tests;

public sealed class BalanceTests
{
    /// <summary>Plays the bag of every stage, from the first draw to the last wave, with the tables as their designers left them.</summary>
    [Fact]
    public void A_player_on_the_curve_wins_every_chapter()
    {
        using var output = new ContentFolder();
        var (source, log) = (RealContent(), new StringWriter());
        var builder = new Builder(source, output.Target, Plan.Version, log);
        Assert.True(builder.Build((sources, problems) => Plan.All(sources, problems).Where(s => s.Name == "tables")), log.ToString());

        var (tables, curve) = (new GameTables(output.Target), new Curve(Path.Combine(source, "BALANCE.md")));
        Assert.NotEmpty(tables.Chapters);
        var lost = tables.Chapters.AsParallel().Select(c => new ChapterForecast(tables, curve, c)).Where(c => c.WallLeft[^1] <= 0);
        Assert.Empty(lost.Select(c => c.Chapter.ChapterID));
    }

    private static string RealContent()
    {
        var at = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(at, "Holm.slnx"))) at = Path.GetDirectoryName(at)!;
        return Path.Combine(at, "content");
    }
}
