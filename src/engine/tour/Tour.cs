using System.Collections.Concurrent;

namespace Holm.Engine;

/// <summary>
/// Uses the running program as a player would, after a script; tests/play/README.md tells of all steps. Game time goes on as fast as
/// the machine can, and stands still while an answer is on its way. The program ends with the tour.
/// </summary>
public sealed partial class Tour
{
    /// <summary>The exit code of a program that wants to be started again, to go on with its tour.</summary>
    public const int GoesOn = 75;

    /// <summary>Seconds of game time that a step waits for what it needs.</summary>
    public const float Patience = 10;

    private const float UsualPace = 1 / 30f,
        LongestStart = 60;

    private readonly string m_name;
    private readonly List<TourLine> m_lines;
    private readonly ConcurrentQueue<string> m_logged = new();
    private readonly List<string> m_flaws = [];
    private readonly Dictionary<string, string> m_settings = [];
    private readonly TourHand m_hand;
    private readonly TourChecks m_checks;
    private readonly TourPictures m_pictures;
    private readonly TourAlbum? m_album;
    private string[] m_allowed = [];
    private Predicate<string>[] m_excuses = [];
    private string m_path = "";
    private int m_at;
    private IEnumerator<object?>? m_running;
    private bool m_isRestarting;
    private bool m_hasOwnPace;
    private (int at, int left) m_repeat;

    /// <summary>Pictures go to the first folder; those that they must look like lie in the second.</summary>
    public Tour(string name, string script, string shotsFolder, string folder = "")
    {
        m_name = name;
        m_lines = TourScript.Read(script);
        m_hand = new TourHand(this);
        m_checks = new TourChecks(this);
        m_pictures = new TourPictures(this, shotsFolder, folder);
        m_album = TourAlbum.Open(this);
    }

    /// <summary>The tour that this program plays.</summary>
    public static Tour? playing { get; private set; }

    /// <summary>The steps wait until the game is past this scene, unless the tour says "start-screen".</summary>
    public string? startScene { get; set; }

    public TourClock clock { get; } = new();

    /// <summary>What the server's draws begin with; another one after each restart.</summary>
    public int seed => m_seed + m_starts;

    /// <summary>It plays in the real window, by the clock on the wall.</summary>
    public bool isRealTime { get; private set; }

    /// <summary>What the tour wants changed in the start-up configuration.</summary>
    public IReadOnlyDictionary<string, string> settings => m_settings;

    /// <summary>Why it failed; null as long as all is well.</summary>
    public string? failure { get; private set; }
    public bool isDone { get; private set; }

    /// <summary>What each frame counts as, in seconds.</summary>
    public float pace
    {
        get => Engine.pace;
        set => Engine.pace = isRealTime && !m_hasOwnPace ? 0 : value;
    }

    public TourHand hand => m_hand;

    /// <summary>Measures each frame while it is set.</summary>
    public FrameMeter? meter { get; set; }

    public string shotsFolder => m_pictures.Folder;

    internal EngineHost Engine { get; set; } = null!;
    internal ITourGame? Game { get; private set; }

    internal bool IsChinese => m_settings.GetValueOrDefault("local_area_name", "US") != "US";

    /// <summary>A tour that sets its pace wants its pictures at exact moments.</summary>
    internal bool HasOwnPace => m_hasOwnPace;

    /// <summary>Makes it the tour of this program. It goes on where it was when the program ended for a restart.</summary>
    public static Tour Load(string path, string shotsFolder)
    {
        var tour = new Tour(path, File.ReadAllText(path), shotsFolder, Path.GetDirectoryName(path) ?? "") { m_path = path };
        tour.Resume();
        tour.ApplySettings();
        EngineLog.Logged += tour.OnLogged;
        return playing = tour;
    }

    /// <summary>Asks in each frame, until there is no reason left to wait.</summary>
    public static IEnumerable<object?> WaitWhile(Func<string?> reason, float seconds = Patience)
    {
        for (var end = Time.unscaledTime + seconds; reason() is { } why; )
        {
            if (Time.unscaledTime >= end)
                throw new TourException(why);
            yield return null;
        }
    }

    public static IEnumerable<object?> Wait(float seconds)
    {
        for (var end = Time.unscaledTime + seconds; Time.unscaledTime < end; )
            yield return null;
    }

    /// <summary>A step that is done at once, and shows in the next frame.</summary>
    public static IEnumerable<object?> Do(Action action)
    {
        action();
        yield return null;
    }

    public static IEnumerable<object?> Join(params IEnumerable<object?>[] parts) => parts.SelectMany(static part => part);

    /// <summary>The engine that the tour wants: one that draws nothing but the tour's pictures, or the real one.</summary>
    public EngineHost OpenEngine(Func<EngineHost> real)
    {
        var engine = isRealTime ? real() : new EngineHost(new HiddenWindow(750, 1334)) { pace = UsualPace, isHurried = true };
        Time.clock = clock;
        engine.tour = this;
        return engine;
    }

    /// <summary>The game is there with its own steps. Now a line that can't be meant is found, wherever it stands.</summary>
    public void Admit(ITourGame? game)
    {
        Game = game;
        foreach (var line in m_lines)
        {
            try
            {
                _ = Read(line.step, line.words) ?? throw new FormatException("there is no such step, or it takes other words");
            }
            catch (FormatException e)
            {
                Fail(line, e.Message);
                return;
            }
        }
    }

    /// <summary>Errors with this in them fail nothing from now on.</summary>
    public void Allow(string text) => m_allowed = [.. m_allowed, text];

    /// <summary>Errors that it holds to be right, at the moment at which they come, fail nothing.</summary>
    public void Excuse(Predicate<string> excuse) => m_excuses = [.. m_excuses, excuse];

    /// <summary>Fails the tour at its running step, unless it was allowed. Any thread may.</summary>
    public void Report(string trouble)
    {
        if (!IsAllowed(trouble))
            m_logged.Enqueue(trouble);
    }

    /// <summary>Has the game do something from within a step, which a meter doesn't count by itself.</summary>
    public void Metered(Action action)
    {
        var begun = meter is null ? default : FrameMeter.mark;
        action();
        meter?.CountSince(begun);
    }

    /// <summary>Lets the clock jump ahead.</summary>
    public void Skip(TimeSpan time)
    {
        clock.Skip(time);
        Game?.OnTimeSkipped(time);
    }

    /// <summary>The beginning of a frame: what the steps do lands in its input queue.</summary>
    internal void Advance()
    {
        if (isSecond)
        {
            Follow();
            return;
        }
        clock.Play(TimeSpan.FromSeconds(Time.unscaledDeltaTime));
        if (m_album?.TakesFrame() == true)
            return;
        if (meter is { heldFrames: > 0 })
            meter.heldFrames--;
        else
            while (!isDone && m_at < m_lines.Count && !GoOn())
                m_at++;
        if (m_at == m_lines.Count)
            isDone = true;
        if (isDone)
            Application.Quit();
        meter?.Begin();
    }

    /// <summary>The end of a frame.</summary>
    internal void Settle()
    {
        meter?.End();
        if (isDone)
            return;
        try
        {
            var hasTold = Game?.Settle(m_isStirred) ?? false;
            m_isStirred = false;
            m_hasTold |= hasTold;
            Lead();
        }
        catch (TourException e)
        {
            Report(e.Message);
        }
        if (m_logged.TryDequeue(out var trouble))
            Fail(Current, trouble);
    }

    /// <summary>The last frame is over. Tells the program's exit code.</summary>
    internal int End()
    {
        DismissSecond();
        if (!isDone && !isSecond)
            EndEarly();
        foreach (var flaw in m_flaws)
            Console.Error.WriteLine(flaw);
        var goesOn = m_isRestarting && m_at < m_lines.Count;
        if (m_path != "")
            SaveProgress(goesOn);
        failure ??= m_flaws.FirstOrDefault();
        return failure is not null ? 1
            : goesOn ? GoesOn
            : 0;
    }

    /// <summary>Something is wrong with a picture or a figure. The tour fails for it, but goes on to take the others.</summary>
    public void AddFlaw(string flaw)
    {
        if (!IsAllowed(flaw) && !m_flaws.Exists(known => known.EndsWith(flaw, StringComparison.Ordinal)))
            m_flaws.Add(Describe(Current, flaw));
    }

    /// <summary>Writes a line to figures.txt, among the pictures. A bar that was missed is a flaw.</summary>
    public void AddFigure(string line, bool isMissed = false)
    {
        File.AppendAllLines(Path.Combine(Directory.CreateDirectory(shotsFolder).FullName, "figures.txt"), [line]);
        if (isMissed)
            AddFlaw(line);
    }

    private TourLine Current => m_lines[Math.Min(m_at, m_lines.Count - 1)];

    private bool IsAllowed(string trouble) =>
        Array.Exists(m_allowed, allowed => trouble.Contains(allowed, StringComparison.Ordinal))
        || Array.Exists(m_excuses, excuse => excuse(trouble));

    /// <summary>Gives the current step its frame. False when it is over and went well.</summary>
    private bool GoOn()
    {
        var line = Current;
        try
        {
            m_running ??= (
                isSecond ? Begin(line)
                : line.isForBoth ? LetBoth(line)
                : line.isForSecond ? LetSecond(line)
                : Begin(line)
            ).GetEnumerator();
            if (m_running.MoveNext())
                return true;
            m_running = null;
            if (TourLook.FindUnfilled() is { } unfilled)
                Report(unfilled);
            if (m_logged.TryDequeue(out var trouble))
                Fail(line, trouble);
        }
        catch (Exception e)
        {
            Fail(line, e is TourException or FormatException ? e.Message : e.ToString());
        }
        return failure is not null;
    }

    // A game may be loaded only after a start screen.
    private IEnumerable<object?> Begin(TourLine line)
    {
        foreach (
            var frame in WaitWhile(
                () => !m_seesStart && Scenes.latest == startScene ? "the game stays on its start screen" : null,
                LongestStart
            )
        )
            yield return frame;
        var why = "there is no such step, or it takes other words";
        foreach (var frame in WaitWhile(() => Game is null && Read(line.step, line.words) is null ? why : null))
            yield return frame;
        foreach (var frame in Read(line.step, line.words) ?? throw new FormatException(why))
            yield return frame;
    }

    private IEnumerable<object?>? Read(string step, string[] words) =>
        (step, words) switch
        {
            _ when IsSetting(step, words) => [],
            ("allow", [var text]) => AtOnce(() => Allow(text)),
            ("wait", [var seconds]) => Wait(TourScript.Number(seconds)),
            ("pace", [var seconds]) => SetPace(TourScript.Number(seconds)),
            ("pass", [var time]) => Pass(TourScript.Duration(time)),
            ("scene", [var name]) => Open(name),
            ("resize", [var size]) => Resize(TourScript.Pair(size, 'x')),
            ("repeat", [var times]) when TourScript.Number(times) is var count => AtOnce(() => m_repeat = (m_at, (int)count)),
            ("end", []) => AtOnce(() => m_at = --m_repeat.left > 0 ? m_repeat.at : m_at),
            ("restart" or "quit", []) => Restart(),
            ("kill", []) => WaitWhile(static () => "only the second player can be killed", 0),
            ("expect-exit", []) => WaitWhile(static () => "the game goes on"),
            _ => m_hand.Read(step, words) ?? m_checks.Read(step, words) ?? m_pictures.Read(step, words) ?? Game?.Read(step, words),
        };

    private static IEnumerable<object?> AtOnce(Action action)
    {
        action();
        yield break;
    }

    private IEnumerable<object?> SetPace(float seconds)
    {
        m_hasOwnPace = true;
        pace = seconds;
        yield break;
    }

    // The second after it is for all that hear of the new time to show it.
    private IEnumerable<object?> Pass(TimeSpan time) => Join(Do(() => Skip(time)), Wait(1.1f));

    private static IEnumerable<object?> Open(string name)
    {
        foreach (var frame in WaitWhile(() => Scenes.IsRegistered(name) ? null : $"there is no scene '{name}'"))
            yield return frame;
        var load = Scenes.Load(name);
        do yield return null;
        while (!load.isDone);
    }

    private IEnumerable<object?> Resize(Vector2 size) =>
        Join(
            Do(() => Engine.window.Resize((int)size.x, (int)size.y)),
            WaitWhile(() => Engine.window.size == size ? null : $"the window stays at {Engine.window.size}")
        );

    private IEnumerable<object?> Restart()
    {
        isDone = m_isRestarting = true;
        yield break;
    }

    /// <summary>The game has ended by itself, which is well only where the tour expects it.</summary>
    private void EndEarly()
    {
        var expected = m_lines.FindIndex(m_at, static line => line.step == "expect-exit");
        if (expected < 0 || expected > m_at + 1)
        {
            Fail(Current, "the game has ended");
            return;
        }
        m_at = expected + 1;
        isDone = m_isRestarting = true;
    }

    private void OnLogged(LogEntry entry)
    {
        if (!entry.isTrouble)
            return;
        var places = entry.stack.Split('\n').Where(static line => line.Contains(":line ") && !line.Contains("Log")).Take(4);
        Report(string.Join('\n', [entry.text, .. places]));
    }

    private string Describe(TourLine line, string trouble) => $"{m_name}:{line.number}: {line.text}: {trouble}";

    private void Fail(TourLine line, string trouble)
    {
        if (failure is not null)
            return;
        failure = Describe(line, trouble);
        isDone = true;
        Console.Error.WriteLine(failure);
        m_pictures.SaveFailure();
        Application.Quit();
    }
}

/// <summary>Why a step failed, in words for whoever wrote the tour.</summary>
public sealed class TourException(string reason) : Exception(reason);
