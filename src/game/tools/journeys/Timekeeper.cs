using System.Diagnostics;

namespace Holm.Game;

/// <summary>The steps that measure the running game. They fail nothing; their figures go to figures.txt, among the tour's pictures.</summary>
internal sealed class Timekeeper(Tour tour, Journey journey)
{
    private const int IdleFrames = 1200,
        Rounds = 5,
        Shown = 12;
    private const double FirstLimit = 50,
        LaterLimit = 16,
        Mebibyte = 1 << 20;

    // Milliseconds of each frame in which a window of that class appeared.
    private readonly Dictionary<string, List<double>> m_openings = [];
    private readonly HashSet<uint> m_seen = [];

    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("measure", ["until", var node]) => Until(node),
            ("measure", ["idle"]) => Idle(),
            ("measure", ["windows", var moves]) => Windows((int)TourScript.Number(moves)),
            _ => null,
        };

    private IEnumerable<object?> Until(string node)
    {
        var start = Stopwatch.GetTimestamp();
        foreach (var frame in Tour.WaitWhile(() => TourNodes.Find(node, out var why) == null ? why : null))
            yield return frame;
        Say($"until {node}: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
    }

    private IEnumerable<object?> Idle()
    {
        var (meter, times, bytes) = (tour.meter = new FrameMeter(), new List<double>(), new List<long>());
        for (var i = -IdleFrames; i < IdleFrames; i++)
        {
            yield return null;
            if (i < 0)
                continue;
            times.Add(meter.milliseconds);
            bytes.Add(meter.bytes);
        }
        tour.meter = null;
        Say(
            $"idle: {times.Average():0.00} ms a frame (1); {bytes.Count(n => n > 0)} of {IdleFrames} frames allocate, {bytes.Sum()} bytes (0)"
        );
    }

    private IEnumerable<object?> Windows(int moves)
    {
        var (meter, monkey) = (tour.meter = new FrameMeter(), new Monkey(tour, journey));
        m_seen.UnionWith(UISys.Mgr.GetAllWindowList().Select(static window => window.WindowId));
        for (var round = 1; round <= Rounds; round++)
        {
            foreach (var frame in monkey.Play(moves))
            {
                yield return frame;
                foreach (var window in UISys.Mgr.GetAllWindowList().Where(window => !window.IsInLoading && m_seen.Add(window.WindowId)))
                    (m_openings.GetValueOrDefault(window.name) ?? (m_openings[window.name] = [])).Add(meter.milliseconds);
            }
            Say(
                $"round {round}: {m_openings.Count} windows, {GC.GetTotalMemory(forceFullCollection: true) / Mebibyte:0.0} MiB of objects, {Environment.WorkingSet / Mebibyte:0} MiB in all"
            );
        }
        tour.meter = null;
        Report("at first", FirstLimit, times => times[0]);
        Report("later, at the median", LaterLimit, times => times.Count < 2 ? 0 : times.Skip(1).Order().ElementAt((times.Count - 2) / 2));
    }

    private void Report(string when, double limit, Func<List<double>, double> pick)
    {
        var sorted = m_openings.Select(opened => (Name: opened.Key, Time: pick(opened.Value))).OrderByDescending(w => w.Time).ToList();
        Say(
            $"{when}: {sorted.Count(w => w.Time >= limit)} of {sorted.Count} windows take {limit} ms or more, the middle one {sorted[sorted.Count / 2].Time:0.0}"
        );
        foreach (var (name, time) in sorted.Take(Shown))
            Say($"  {time, 6:0.0} {name}");
    }

    private void Say(string line) =>
        File.AppendAllLines(Path.Combine(Directory.CreateDirectory(tour.shotsFolder).FullName, "figures.txt"), [line]);
}
