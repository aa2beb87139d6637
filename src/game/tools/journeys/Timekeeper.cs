using System.Diagnostics;
using System.Reflection;

namespace Holm.Game;

/// <summary>The steps that measure the running game. They fail nothing; their figures go to figures.txt, among the tour's pictures.</summary>
internal sealed class Timekeeper(Tour tour, Journey journey)
{
    private const int IdleFrames = 1200,
        Rounds = 5,
        Shown = 8;
    private const float Stay = 0.4f;
    private const double FirstLimit = 50,
        LaterLimit = 16,
        Mebibyte = 1 << 20;

    // Milliseconds of each frame in which a window of that class appeared.
    private readonly Dictionary<string, List<double>> m_openings = [];

    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("measure", ["click", var button, "until", var node]) => Until(button, node),
            ("measure", ["idle"]) => Idle(),
            ("measure", ["windows", var moves]) => Windows((int)TourScript.Number(moves)),
            ("measure", ["every-window"]) => EveryWindow(),
            _ => null,
        };

    private IEnumerable<object?> Until(string button, string node)
    {
        foreach (var frame in tour.hand.Read("down", [button])!)
            yield return frame;
        var start = Stopwatch.GetTimestamp();
        var arrival = Tour.WaitWhile(() => TourNodes.Find(node, out var why) == null ? why : null);
        foreach (var frame in Tour.Join(tour.hand.Read("up", [])!, arrival))
            yield return frame;
        Say($"from {button} to {node}: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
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

    /// <summary>Windows as a player finds them, filled. What is built behind the loading screen is no window's opening.</summary>
    private IEnumerable<object?> Windows(int moves)
    {
        var meter = tour.meter = new FrameMeter();
        var seen = UISys.Mgr.GetAllWindowList().Select(static window => window.WindowId).ToHashSet();
        foreach (var frame in new Monkey(tour, journey).Play(moves))
        {
            var wasLoading = UISys.Mgr.CheckWindowValid<LoadingUI>();
            yield return frame;
            foreach (var window in UISys.Mgr.GetAllWindowList().Where(window => !window.IsInLoading && seen.Add(window.WindowId)))
                if (!wasLoading)
                    Note(window.name, meter.milliseconds);
        }
        Report();
    }

    /// <summary>All classes of windows, but without what their owners would fill in. So they complain, and some refuse to open.</summary>
    private IEnumerable<object?> EveryWindow()
    {
        var meter = tour.meter = new FrameMeter();
        var open = typeof(Timekeeper).GetMethod(nameof(Open), BindingFlags.NonPublic | BindingFlags.Static)!;
        var staying = UISys.Mgr.GetAllWindowList();
        var types = typeof(UIWindow)
            .Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(UIWindow)) && !type.IsAbstract && type.GetConstructor([]) != null)
            .Except([typeof(MainLoginUI), .. staying.Select(static window => window.GetType())])
            .ToList();
        tour.Allow("");
        // Nothing was drawn before there was a meter: the main screen's own first picture is no part of the first window.
        yield return null;
        for (var round = 1; round <= Rounds; round++)
        {
            foreach (var type in types)
            {
                var start = Stopwatch.GetTimestamp();
                var hasOpened = (bool)open.MakeGenericMethod(type).Invoke(null, null)!;
                var building = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                yield return null;
                if (hasOpened)
                    Note(type.Name, building + meter.milliseconds);
                foreach (var frame in Tour.Join(Tour.Wait(Stay), Tour.Do(CloseNew), Tour.Wait(Stay)))
                    yield return frame;
            }
            var objects = GC.GetTotalMemory(forceFullCollection: true) / Mebibyte;
            Say(
                $"round {round}: {m_openings.Count} of {types.Count} open; {objects:0.0} MiB of objects, {Environment.WorkingSet / Mebibyte:0} in all"
            );
        }
        Report();

        void CloseNew() => UISys.Mgr.GetAllWindowList().Except(staying).ToList().ForEach(UISys.Mgr.CloseWindow);
    }

    private static bool Open<T>()
        where T : UIWindow, new()
    {
        UISys.Mgr.ShowWindow<T>();
        return UISys.Mgr.CheckWindowValid<T>();
    }

    private void Note(string window, double milliseconds) =>
        (m_openings.GetValueOrDefault(window) ?? (m_openings[window] = [])).Add(milliseconds);

    private void Report()
    {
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
