/*
 * Measures what the running game costs: window openings, idle frames, the way from a click to a
 * node, draw calls and memory. Read turns the words of a tour step into a routine. Most measuring
 * steps begin a watch, kept in the fields here, in tour.meter or in Probe.watch, and a later step
 * sets its result against a bar. In between, AwaitNewWindows holds a frame for a window that has
 * just come, and Update charges the frame's time to it. Idle, openings and calls each put a new
 * meter in tour.meter and clear it when done, so one must be finished before the next begins.
 */
using System.Diagnostics;

namespace Holm.Game;

/// <summary>The steps that measure the running game. Their figures go to figures.txt, among the tour's pictures; a missed bar fails the tour at its end.</summary>
internal sealed class Timekeeper(Tour tour)
{
    private const int IdleFrames = 1200,
        Shown = 8,
        WorstFrames = 10,
        WarmRounds = 2;

    // What a window asks the server for, or puts off, comes within so many frames. They are no longer than this, also where the tour hurries.
    private const int OpeningFrames = 6;
    private const float OpeningPace = 1 / 30f;
    /// <summary>
    /// In milliseconds, but for the growth, which is in percent, and the mebibyte, in bytes. That
    /// is a double, so memory divided by it keeps its fraction.
    /// </summary>
    private const double FirstLimit = 50,
        LaterLimit = 16,
        IdleLimit = 1,
        WayLimit = 1000,
        GrowthLimit = 3,
        Mebibyte = 1 << 20;

    // For each class of windows, the longest frame of each opening.
    private readonly Dictionary<string, List<double>> m_openings = [];

    // The same for those that were built behind the loading screen.
    private readonly Dictionary<string, double> m_loaded = [];
    /// <summary>
    /// Lists out of m_openings, whose last entry still grows while the frames after an opening are
    /// held.
    /// </summary>
    private readonly List<List<double>> m_watched = [];
    /// <summary>
    /// The highest window id seen so far; null unless openings are being measured.
    /// </summary>
    private uint? m_newest;
    private bool m_wasLoading;
    /// <summary>
    /// What tour.pace was before an opening lowered it; null when there is nothing to give back.
    /// </summary>
    private float? m_pace;
    private long m_warmMemory;
    private int m_rounds;

    // The draw calls of the picture that took the most, while this window was the foremost and no bag was open.
    private List<string>? m_calls;
    private UIWindow? m_front;

    /// <summary>The classes of all windows that a player can open.</summary>
    public static IEnumerable<string> PlayersWindows =>
        typeof(UIWindow)
            .Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(UIWindow)) && !type.IsAbstract && !IsDevelopers(type.Name))
            .Select(static type => type.Name);

    /// <summary>
    /// Null when the words are no step of this class. Limits are parsed in the invariant culture,
    /// so "1.5" reads alike on every machine. ReportCalls and ReportFrames need their measuring
    /// step to have run before.
    /// </summary>
    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("measure", ["click", var button, "until", var node]) => Until(button, node),
            ("measure", ["idle"]) => Idle(),
            ("measure", ["calls"]) => Tour.Do(BeginCalls),
            ("expect-few-calls", [var limit]) => Tour.Do(() => ReportCalls(int.Parse(limit, CultureInfo.InvariantCulture))),
            ("measure", ["openings"]) => Tour.Do(BeginOpenings),
            ("measure", ["memory"]) => Tour.Do(Memory),
            ("expect-memory", [var limit]) => Tour.Do(() => ReportMemory(double.Parse(limit, CultureInfo.InvariantCulture))),
            ("measure", ["frames"]) => Tour.Do(static () => Probe.watch = new Probe.Watch()),
            ("expect-quick-frames", [var limit]) => Tour.Do(() => ReportFrames(double.Parse(limit, CultureInfo.InvariantCulture))),
            ("expect-quick-windows", []) => Tour.Do(Report),
            ("expect-all-windows", []) => Tour.Do(ReportMissing),
            _ => null,
        };

    /// <summary>The end of a frame.</summary>
    public void Update()
    {
        // Comes before the return, because draw calls are also counted when no openings are
        // measured.
        WatchCalls();
        if (m_newest is not { } newest || tour.meter is not { } meter)
            return;
        var fresh = Array.FindAll(UISys.Mgr.GetAllWindowList(), window => window.WindowId > newest);
        // A frame that opens another window, or follows one with the loading screen, isn't charged
        // to the windows before it.
        if (fresh.Length > 0 || m_wasLoading)
            m_watched.Clear();
        foreach (var window in fresh)
        {
            var name = window.GetType().Name;
            m_newest = Math.Max(m_newest.Value, window.WindowId);
            if (m_wasLoading)
            {
                m_loaded[name] = Math.Max(m_loaded.GetValueOrDefault(name), meter.milliseconds);
                continue;
            }
            // One list for each class, with one entry for each opening. The 0 is raised below,
            // beginning with this very frame.
            m_watched.Add(m_openings.GetValueOrDefault(name) ?? (m_openings[name] = []));
            m_watched[^1].Add(0);
            meter.heldFrames = OpeningFrames - 1;
            // The old pace is saved only once, or a second window within the held frames would
            // save the lowered one. From a pace of 0.1 the tour goes down to 1/30, and m_pace
            // stays 0.1 until it is given back.
            tour.pace = Math.Min(OpeningPace, m_pace ??= tour.pace);
        }
        foreach (var times in m_watched)
            times[^1] = Math.Max(times[^1], meter.milliseconds);
        if (meter.heldFrames == 0 && m_pace is { } pace)
        {
            m_watched.Clear();
            (tour.pace, m_pace) = (pace, null);
        }
        // Taken last, so that the next frame learns how this one ended: a window that appears just
        // as the loading screen goes still counts as loaded.
        m_wasLoading = UISys.Mgr.CheckWindowValid<LoadingUI>();
    }

    /// <summary>The replies of the frame are in. A window that they have opened gets its first frame before a step can close it.</summary>
    public void AwaitNewWindows()
    {
        if (m_newest is not { } newest || tour.meter is not { } meter)
            return;
        // The way from the login window to the main screen has a bar of its own.
        m_wasLoading |= UISys.Mgr.CheckWindowValid<MainLoginUI>() && GameClient.Instance.IsEntered;
        // Only a hold of 0 is raised, so that the longer one of an earlier opening isn't cut to a
        // single frame.
        if (meter.heldFrames == 0 && UISys.Mgr.GetAllWindowList().Any(window => window.WindowId > newest))
            meter.heldFrames = 1;
    }

    private IEnumerable<object?> Until(string button, string node)
    {
        foreach (var frame in tour.hand.Read("down", [button])!)
            yield return frame;
        // The button is already down, so only what follows its release is timed, in real time
        // whatever the tour's pace.
        var start = Stopwatch.GetTimestamp();
        var arrival = Tour.WaitWhile(() =>
            TourNodes.Find(node, out var why) == null ? why
            : UISys.Mgr.CheckWindowValid<LoadingUI>() ? "the loading screen stays"
            : null
        );
        foreach (var frame in Tour.Join(tour.hand.Read("up", [])!, arrival))
            yield return frame;
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        tour.AddFigure($"from {button} to {node}: {time:0} ms ({WayLimit})", isMissed: time >= WayLimit);
    }

    private IEnumerable<object?> Idle()
    {
        var (meter, times, bytes) = (tour.meter = new FrameMeter(), new List<double>(), new List<long>());
        // Runs from -1200 to 1199: the negative half passes unrecorded, and the averages are over
        // the other 1200 frames.
        for (var i = -IdleFrames; i < IdleFrames; i++)
        {
            yield return null;
            if (i < 0)
                continue;
            times.Add(meter.milliseconds);
            bytes.Add(meter.bytes);
        }
        tour.meter = null;
        // Both bars must hold: a single frame that allocates misses, however short the frames are.
        tour.AddFigure(
            $"idle: {times.Average():0.00} ms a frame ({IdleLimit}); {bytes.Count(n => n > 0)} of {IdleFrames} frames allocate, {bytes.Sum()} bytes (0)",
            isMissed: times.Average() >= IdleLimit || bytes.Sum() > 0
        );
    }

    /// <summary>
    /// Windows that are open already have ids up to this one and aren't measured; with none open it
    /// is 0.
    /// </summary>
    private void BeginOpenings() =>
        (tour.meter, m_newest) = (
            new FrameMeter(),
            UISys.Mgr.GetAllWindowList().Select(static window => window.WindowId).DefaultIfEmpty().Max()
        );

    /// <summary>
    /// The whole process as it stands, against the second time: only then has the runtime compiled what the rounds use. Nothing is collected for it:
    /// a player's game wouldn't be.
    /// </summary>
    private void Memory()
    {
        var memory = Environment.WorkingSet;
        // The first two rounds set the mark to themselves and show no growth. With 800 MiB in the
        // second, a later 820 is 2.5 % and passes, while 832 is 4 % and misses.
        if (++m_rounds <= WarmRounds)
            m_warmMemory = memory;
        var growth = 100.0 * memory / m_warmMemory - 100;
        tour.AddFigure($"memory: {memory / Mebibyte:0} MiB, {growth:+0.0;-0.0} % ({GrowthLimit})", isMissed: growth > GrowthLimit);
    }

    private void ReportMemory(double limit)
    {
        var memory = Environment.WorkingSet / Mebibyte;
        tour.AddFigure($"memory: {memory:0} MiB ({limit})", isMissed: memory >= limit);
    }

    /// <summary>What the graphics driver takes is left out.</summary>
    private void ReportFrames(double limit)
    {
        var watch = Probe.watch!;
        Probe.watch = null;
        // A watch that saw no frame is a miss, since it proves nothing.
        tour.AddFigure(
            $"longest of {watch.count} frames: {watch.longest:0.0} ms ({limit})",
            isMissed: watch.longest >= limit || watch.count == 0
        );
        foreach (var frame in watch.frames.OrderByDescending(static frame => frame.milliseconds).Take(WorstFrames))
            tour.AddFigure($"    frame {frame.number} {frame.milliseconds:0.0} ms: {frame.causes}");
    }

    private void BeginCalls() => (tour.meter, m_calls, m_front) = (new FrameMeter(), [], UISys.Mgr.GetTopOpened());

    private void WatchCalls()
    {
        var battle = BattleSys.Instance;
        var isFree = UISys.Mgr.GetTopOpened() == m_front && !battle.MergeWidgetIng && !battle.MergeMoveIng;
        // The calls are listed only for a picture that beats the list so far: after one with 120
        // calls, another with 120 is passed over.
        if (m_calls is not null && isFree && Graphics.drawCalls > m_calls.Count)
            m_calls = Graphics.ListCalls();
    }

    private void ReportCalls(int limit)
    {
        // Exactly the limit still passes here, whereas the bars for time are missed by reaching
        // them.
        tour.AddFigure($"draw calls: {m_calls!.Count} ({limit})", isMissed: m_calls.Count > limit);
        foreach (var call in m_calls)
            tour.AddFigure($"    {call}");
        (tour.meter, m_calls) = (null, null);
    }

    private void ReportMissing()
    {
        var all = PlayersWindows.ToList();
        // A window that was measured needs two openings, even if it was also loaded once. One that
        // was never measured passes if it came up behind the loading screen.
        var missing = all.FindAll(name => m_openings.TryGetValue(name, out var times) ? times.Count < 2 : !m_loaded.ContainsKey(name));
        tour.AddFigure(
            $"{missing.Count} of {all.Count} windows were not opened twice {string.Join(", ", missing)}",
            isMissed: missing.Count > 0
        );
    }

    /// <summary>
    /// What matches is left out of PlayersWindows, so no step asks for it to be opened. Case
    /// counts: a player's window mustn't be named like these.
    /// </summary>
    private static bool IsDevelopers(string name) =>
        name == nameof(SkillEditorTouchCtrlUI)
        || name.StartsWith("GM", StringComparison.Ordinal)
        || name.EndsWith("Example", StringComparison.Ordinal)
        || name.EndsWith("Gallery", StringComparison.Ordinal);

    /// <summary>
    /// Ends the measuring, but keeps the times, so that the check for missing windows can still
    /// follow.
    /// </summary>
    private void Report()
    {
        (tour.meter, m_newest) = (null, null);
        Report("the first time", FirstLimit, static times => times[0]);
        Report("the second time", LaterLimit, static times => times.Count < 2 ? null : times[1]);
        // The first two openings are left out. Times of 40, 12, 9, 20 and 11 leave 9, 11 and 20,
        // of which index 1 gives 11; of an even number it is the upper middle one.
        Report(
            "later, at the median",
            LaterLimit,
            static times => times.Count < 3 ? null : times.Skip(2).Order().ElementAt((times.Count - 2) / 2)
        );
        Report(
            "later, at the worst (no bar)",
            LaterLimit,
            isBar: false,
            pick: static times => times.Count < 3 ? null : times.Skip(2).Max()
        );
        var loaded = m_loaded.Where(window => !m_openings.ContainsKey(window.Key));
        tour.AddFigure(
            $"only behind the loading screen: {string.Join(", ", loaded.Select(static window => $"{window.Key} {window.Value:0}"))}"
        );
        File.WriteAllLines(
            Path.Combine(tour.shotsFolder, "openings.txt"),
            m_openings
                .Select(static window => $"{window.Key} {string.Join(' ', window.Value.Take(20).Select(static time => $"{time:0.0}"))}")
                .Order()
        );
    }

    /// <summary>
    /// Classes for which pick gives null, having too few openings, are not counted. With none left
    /// the middle one is the default, whose time prints as nothing.
    /// </summary>
    private void Report(string when, double limit, Func<List<double>, double?> pick, bool isBar = true)
    {
        var sorted = m_openings
            .Select(opened => (Name: opened.Key, Time: pick(opened.Value)))
            .Where(static window => window.Time != null)
            .OrderByDescending(static window => window.Time)
            .ToList();
        var slow = sorted.Count(window => window.Time >= limit);
        tour.AddFigure(
            $"{when}: {slow} of {sorted.Count} windows take {limit} ms or more, the middle one {sorted.ElementAtOrDefault(sorted.Count / 2).Time:0.0}; "
                + string.Join(", ", sorted.Take(Shown).Select(static window => $"{window.Name} {window.Time:0.0}")),
            isMissed: isBar && slow > 0
        );
    }
}
