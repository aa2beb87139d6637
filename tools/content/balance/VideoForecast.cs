using ResDef;

namespace Holm.Content.Balance;

/// <summary>
/// What it is worth to take all that videos bring in a battle, the relive included, over the chapters that fill the first weeks. He takes the
/// weapons that their pages name, and so wins about as often as players do.
/// </summary>
public sealed class VideoForecast(GameTables tables, Curve curve)
{
    // Many, since a tenth more victories has to be told from luck.
    private const int Games = 120;

    // Who watches nothing gets up by one of these, if each day brings him one.
    private const int SecondWind = 121;

    private static readonly int[] s_chapters = [1004, 1005, 1006, 1007, 1008];

    private readonly List<ChapterForecast> m_chapters =
    [
        .. tables.Chapters.Where(c => s_chapters.Contains(c.ChapterID)).Select(c => new ChapterForecast(tables, curve, c)),
    ];

    public double Without => field > 0 ? field : field = Play(watchesVideos: false, getsUp: HasSecondWind);
    public double With => field > 0 ? field : field = Play(watchesVideos: true, getsUp: true);

    private bool HasSecondWind =>
        tables.All<MissionBoxConfig>().Exists(box => tables.Rewards[(uint)box.BootyID].Any(reward => reward.ItemID == SecondWind));

    private double Play(bool watchesVideos, bool getsUp) =>
        m_chapters.AsParallel().Average(c => ChapterForecast.Victories(c.TriesAsAdvised(watchesVideos, getsUp).Take(Games)));
}
