/*
 * Connects the tour player to the running game. Join builds a journey when a tour is playing,
 * hooks it into the socket, outgoing messages, tips and the log, and hands it to the tour; without
 * a tour it changes nothing. Read turns a script step into a sequence of frames, handling some
 * steps here and offering the rest to the helpers in a fixed order. Settle updates helpers and
 * then lets the line deal with what was sent. Tips gather in m_tips, which the tip steps read and
 * shorten.
 */
namespace Holm.Game;

/// <summary>What tours know of this game: its server, its role, its battles and its tips. tests/play/README.md tells of the steps.</summary>
public sealed class Journey : ITourGame
{
    private readonly Tour m_tour;
    private readonly JourneyLine m_line;
    private readonly JourneyRole m_role;
    private readonly PlainPlayer m_player;
    private readonly JourneyDoors m_doors;
    private readonly Timekeeper m_timekeeper;
    private readonly Listener m_listener;
    private readonly Onlooker m_onlooker;

    // Since the last one that was expected.
    private readonly List<string> m_tips = [];

    private Journey(Tour tour, Action? tickServer, Action? restartServer)
    {
        m_tour = tour;
        m_line = new JourneyLine(tour, tickServer, restartServer);
        // The role works over the same line as the journey, so the line has to be built first.
        m_role = new JourneyRole(tour, m_line);
        m_player = new PlainPlayer(tour);
        m_doors = new JourneyDoors(tour);
        m_timekeeper = new Timekeeper(tour);
        m_listener = new Listener(tour);
        m_onlooker = new Onlooker(tour);
    }

    public IEnumerable<string> Views
    {
        get
        {
            var shown = UISys.Mgr?.GetSortWindowList().FindAll(static window => window.Visible) ?? [];
            // A later window lies further in front, so the last one with a control hides those
            // before it. With no such window this is -1, and each shown window then counts as
            // lying above it.
            var front = shown.FindLastIndex(static window =>
                !window.IsPassing && !window.IsSpecUI() && window.sceneObject.GetComponentInChildren<Selectable>() is not null
            );
            var messages = shown.Where(
                (window, i) =>
                    (i > front || window.IsPassing || window.IsSpecUI()) && window.sceneObject.GetComponentInChildren<Text>() is not null
            );
            // With Main, Bag and a passing tip shown, front is 1, and the result is the tip's name
            // followed by Bag's. The front window fails the filter above, so it isn't named twice.
            return messages.Select(static window => window.name).Concat(front < 0 ? [] : [NameWithPage(shown[front])]);
        }
    }

    private static string NameWithPage(UIWindow window) =>
        window.Descendants.LastOrDefault(static part => part.sceneObject.activeInHierarchy && IsPage(part)) is { } page
            ? $"{window.name}-{page.GetType().Name}"
            : window.name;

    /// <summary>Of pages that lie side by side, the one in view can be pressed.</summary>
    private static bool IsPage(UIWindowBase part) =>
        part is ScrollChildPageBase
            ? TourHand.FindControls().Select(static control => control.Node).Intersect(TourNodes.Branch(part.transform)).Any()
            : part is ChildPageBase || part.GetType().Name.EndsWith("Page", StringComparison.Ordinal);

    /// <summary>Joins the tour that the program plays, if there is one. To be called before the game starts, once it knows how to start its server.</summary>
    /// <param name="tickServer">Has the server of this machine do what is due, and returns when it has.</param>
    /// <param name="restartServer">Ends it and starts it at the same address.</param>
    public static void Join(Action? tickServer = null, Action? restartServer = null)
    {
        if (Tour.playing is not { } tour)
            return;
        var journey = new Journey(tour, tickServer, restartServer);
        tour.server ??= FriendsServer.Address;
        // Kept in a local because the next line replaces the delegate, which would otherwise call
        // itself. The kept one runs only while the tour has no server address, and its answer is
        // reused afterwards.
        var startServer = PlatformConfigMgr.StartLocalServer;
        PlatformConfigMgr.StartLocalServer = key => tour.server ??= startServer!(key);
        GameClientFactoryImp.WrapSocket = journey.m_line.Wrap;
        GameClient.Sending = journey.m_line.OnSending;
        DLogger.IsStrict = true;
        // Seeded from the tour, so that the same seed gives the same sequence of draws.
        DEngineUtil.Chance = new Random(tour.seed);
        UIManager.TipShown += journey.OnTip;
        EngineLog.Logged += journey.OnLogged;
        tour.Excuse(journey.m_line.IsRightComplaint);
        tour.Excuse(RelayLine.IsRightComplaint);
        tour.Admit(journey);
    }

    /// <summary>Changes the start-up configuration as the tour wants it.</summary>
    public static void Configure(DJsonData config)
    {
        if (Tour.playing is not { } tour)
            return;
        foreach (var (key, value) in tour.settings)
        {
            // Whole numbers are stored as numbers and the rest as text: "12" becomes 12, while
            // "1.5" stays a string.
            if (long.TryParse(value, CultureInfo.InvariantCulture, out var number))
                config.AddDictData(key, number);
            else
                config.AddDictData(key, value);
        }
    }

    /// <summary>
    /// The count of words is part of the match, so "next-day" with an extra word falls through to
    /// the helpers. They are asked in order until one returns a sequence; null means that none
    /// knows the step.
    /// </summary>
    public IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            ("expect-tip", [var text]) => ExpectTip(text),
            ("expect-no-tip", []) => Tour.Join(Tour.Wait(0.5f), Tour.WaitWhile(() => m_tips.Count > 0 ? WhichTips() : null, 0)),
            ("expect-dot", [var node]) => Tour.WaitWhile(() => WhyDot(node, true)),
            ("expect-no-dot", [var node]) => Tour.Join(Tour.Wait(0.5f), Tour.WaitWhile(() => WhyDot(node, false))),
            ("next-day", []) => NextDay(),
            ("call", [var member]) => Tour.Do(() => m_tour.Metered(() => JourneyValues.Evaluate(member))),
            ("open", [var window, .. var filling]) => Tour.Do(() => m_tour.Metered(() => JourneyValues.Open(window, filling))),
            ("monkey", [var moves]) => new Monkey(m_tour, this).Play((int)TourScript.Number(moves)),
            ("monkey", [var moves, "packs"]) => new Monkey(m_tour, this, new MonkeyPacker(m_tour, m_player)).Play(
                (int)TourScript.Number(moves)
            ),
            ("grow", []) => Month.Flatten(MonthGrowth.Grow()),
            ("month", [var days]) => new Month(m_tour, this, m_line, m_player).Play((int)TourScript.Number(days)),
            ("month", [var days, var who]) => new Month(m_tour, this, m_line, m_player, who).Play((int)TourScript.Number(days)),
            _ => m_line.Read(step, words)
                ?? m_role.Read(step, words)
                ?? m_player.Read(step, words)
                ?? m_doors.Read(step, words)
                ?? m_timekeeper.Read(step, words)
                ?? m_listener.Read(step, words)
                ?? m_onlooker.Read(step, words),
        };

    /// <summary>
    /// The line answers only for "sent:" and "asked:" names and gives null for others, which lets
    /// the lookup go on to the journey values.
    /// </summary>
    public string? ValueOf(string name) => m_line.CountSent(name) ?? JourneyValues.Find(name);

    public bool Settle(bool isStirred)
    {
        m_timekeeper.Update();
        m_listener.Update();
        m_onlooker.Update();
        m_player.Update();
        // Settled after the four updates, so that whatever they send is dealt with in this same
        // call. It is false too in real time, or while an answer is under way on a slow line.
        var hasTold = m_line.Settle(isStirred);
        m_timekeeper.AwaitNewWindows();
        return hasTold;
    }

    public void OnTimeSkipped(TimeSpan time)
    {
        // A server time of zero is left as it is. Otherwise it moves on by the skipped seconds,
        // with the clock's offset in seconds, such as 7200 for two hours.
        if (TimeUtil.ServerTime != 0)
            TimeUtil.SetServerTime(
                (ulong)(TimeUtil.GetServerSeconds() + time.TotalSeconds),
                (int)m_tour.clock.GetLocalNow().Offset.TotalSeconds
            );
        // Makes the next look at the server due at once, instead of up to a second later.
        m_line.Stir();
        m_role.OnTimeSkipped();
    }

    private static string? WhyDot(string name, bool isWanted)
    {
        // Null means that the expectation holds; a text says why it doesn't. A missing node is a
        // reason in both cases, so "expect-no-dot" doesn't pass for a name that can't be found.
        if (TourNodes.Find(name, out var why) is not { } node)
            return why;
        var isLit = TourNodes.Branch(node).Exists(JourneyDoors.IsDot);
        return isLit == isWanted ? null
            : isLit ? "it has a red dot"
            : "it has no red dot";
    }

    /// <summary>To the hour of the morning at which journeys begin.</summary>
    private IEnumerable<object?> NextDay()
    {
        var now = m_tour.clock.GetLocalNow();
        // The target is on the next calendar day even when it is still before that hour today:
        // from 01:00, a first moment of 09:00 would mean a skip of 32 hours.
        m_tour.Skip(now.Date.AddDays(1) + TourClock.FirstMoment.TimeOfDay - now.DateTime);
        foreach (var frame in Tour.Wait(1.1f))
            yield return frame;
    }

    private IEnumerable<object?> ExpectTip(string text) =>
        Tour.WaitWhile(() =>
        {
            var pattern = JourneyValues.TextPattern(text);
            var found = m_tips.FindIndex(tip => TourScript.Reads(tip, pattern));
            // Forgets the match and the tips before it, so tips must be expected in the order they
            // came. Of A, B and C, expecting B leaves C; without a match, found is -1 and nothing
            // is removed.
            m_tips.RemoveRange(0, found + 1);
            return found >= 0 ? null : $"it should be \"{pattern}\"; {WhichTips()}";
        });

    private string WhichTips() => m_tips.Count == 0 ? "there was no tip" : $"tips were \"{string.Join("\", \"", m_tips)}\"";

    private void OnTip(string text) => m_tips.Add(text);

    // The framework writes its fatal entries as warnings.
    private void OnLogged(LogEntry entry)
    {
        if (entry.kind == LogKind.Warning && entry.text.StartsWith($"{BLogLevel.FATAL}|", StringComparison.Ordinal))
            m_tour.Report(entry.text);
    }
}
