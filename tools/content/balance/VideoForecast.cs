namespace Holm.Content.Balance;

/// <summary>What it is worth to take all that videos bring into the bag, over the chapters that fill the first weeks.</summary>
public sealed class VideoForecast(GameTables tables, Curve curve)
{
    // Many, since a tenth more victories has to be told from luck.
    private const int Games = 80;

    private static readonly int[] s_chapters = [1004, 1005, 1006, 1007, 1008];

    private readonly List<ChapterForecast> m_chapters =
    [
        .. tables.Chapters.Where(c => s_chapters.Contains(c.ChapterID)).Select(c => new ChapterForecast(tables, curve, c)),
    ];

    public double Without => field > 0 ? field : field = Play(c => c.Tries);
    public double With => field > 0 ? field : field = Play(c => c.TriesWithVideos);

    private double Play(Func<ChapterForecast, IEnumerable<List<PlayedStage>>> tries) =>
        m_chapters.AsParallel().Average(c => ChapterForecast.Victories(tries(c).Take(Games)));
}
