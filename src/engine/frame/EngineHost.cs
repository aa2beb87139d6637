using System.Diagnostics;

namespace Holm.Engine;

/// <summary>
/// Runs the frames of the program over a window. There is one at a time; a new one starts with empty scenes and the clock at 0,
/// so a test gets a world of its own with <c>using var engine = EngineHost.Silent();</c>.
/// </summary>
public sealed class EngineHost : IDisposable
{
    // A frame that took longer counts as this long, so that nothing jumps or races to catch up.
    private const float LongestFrame = 0.1f;

    // Seconds after which a player who touches nothing only looks.
    private const double Calm = 2;

    private static readonly TimeSpan s_moment = TimeSpan.FromMilliseconds(1);

    private readonly InputQueue m_input = new();
    private readonly Housekeeper m_housekeeper = new();
    private readonly FramePacer m_pacer = new();
    private readonly Stopwatch m_clock = new();
    private double m_last,
        m_touched;
    private float m_fixedDue;
    private bool m_isProgram,
        m_isLoading,
        m_draws;

    public EngineHost(IWindow window, bool hasSound = false)
    {
        this.window = window;
        Time.Reset();
        Input.Reset();
        Pointers.Reset();
        Hover.Reset();
        GlyphAtlas.shared.Reset();
        Application.Reset(window);
        Screen.Resize(window.size);
        if (hasSound)
            Speaker.Open();
    }

    public IWindow window { get; }

    /// <summary>What the player does; tests and tours add to it, the next frame reads it.</summary>
    public InputQueue input => m_input;

    public static EngineHost Silent(int width = 750, int height = 1334) => new(new SilentWindow(width, height));

    /// <summary>Plays along when it is set.</summary>
    public Tour? tour
    {
        get;
        set
        {
            field = value;
            value?.Engine = this;
        }
    }

    /// <summary>What each frame counts as, in seconds, however long it takes; 0 for the time that passes.</summary>
    internal float pace { get; set; }

    /// <summary>Frames follow each other without a rest, and no time passes but theirs.</summary>
    internal bool isHurried
    {
        get => Time.isHurried;
        init => Time.isHurried = value;
    }

    /// <summary>Shows frame after frame until the window is closed or the program asks to quit; tells the exit code.</summary>
    public int Run()
    {
        m_isProgram = true;
        m_clock.Restart();
        while (!Application.QuitRequested)
        {
            window.Poll(m_input, ShowFrame);
            if (window.closeRequested)
                break;
            ShowFrame();
        }
        return tour?.End() ?? Application.ExitCode;
    }

    /// <summary>Runs one frame, or several, of the given length.</summary>
    public void Step(float deltaTime = 1 / 60f, int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            window.Poll(m_input, static () => { });
            Frame(deltaTime, deltaTime);
        }
    }

    /// <summary>Ends the world: quit callbacks, then every object goes.</summary>
    public void Dispose()
    {
        if (!Application.isPlaying)
            return;
        Application.isPlaying = false;
        Callbacks.Quit.Run();
        Scenes.Clear();
        Routine.Clear();
        TweenRun.Clear();
        Callbacks.Clear();
        MainThread.Clear();
        Speaker.Close();
        window.Dispose();
        StoredSettings.Save();
        if (m_isProgram && tour is null && Application.RestartRequested)
            Application.StartAnew();
    }

    private void ShowFrame()
    {
        var now = m_clock.Elapsed.TotalSeconds;
        var passed = pace > 0 ? pace : now - m_last;
        m_last = now;
        if (m_input.events.Length > 0)
            m_touched = now;
        m_pacer.Aim(window.refreshRate, HalfWillDo(now) ? Application.targetFrameRate / 2 : Application.targetFrameRate);
        m_isLoading = !isHurried && window.isShown && Application.loading is { isDone: false };
        Frame((float)passed, (float)Math.Min(pace > 0 ? pace : m_pacer.Smooth(passed), LongestFrame));
        if (isHurried)
        {
            Probe.EndFrame();
            return;
        }
        if (!window.isShown)
        {
            // Nobody waits for a refresh.
            window.Show(1);
            Probe.EndFrame();
            window.Rest(s_moment);
            return;
        }
        if (m_isLoading && !m_draws)
        {
            Probe.EndFrame();
            window.Rest(s_moment);
            return;
        }
        RestUntil(m_pacer.due);
        Probe.LeaveOut();
        if (!window.isMinimized)
            window.Show(m_pacer.refreshes);
        Probe.CountDriver();
        Probe.EndFrame();
        RestUntil(m_pacer.Pass(m_clock.Elapsed.TotalSeconds));
    }

    /// <summary>Nobody sees the frames of a minimised window, and a battery lasts longer while nothing moves that matters.</summary>
    private bool HalfWillDo(double now) => window.isMinimized || Application.sparesBattery && now - m_touched > Calm && Device.isOnBattery;

    private void RestUntil(double time)
    {
        if (time - m_clock.Elapsed.TotalSeconds is > 0 and var left)
            window.Rest(TimeSpan.FromSeconds(left));
    }

    private void Frame(float real, float steady)
    {
        Time.Advance(real, steady);
        tour?.Advance();
        m_housekeeper.BeginFrame(tour?.meter?.TakeAllocatedAhead() ?? 0);
        Probe.LeaveOut();
        Input.Read(m_input);
        Pointers.Read(m_input);
        Hover.Read(m_input);
        TellFocus();
        Probe.Count("input");
        MainThread.RunPosted();
        Scenes.RunLoad();
        Probe.Count("scenes and what was posted");
        RunFixedSteps();
        Callbacks.Run(Callbacks.Update);
        Probe.Count("updates");
        Routine.RunAll();
        TweenRun.RunAll();
        Probe.Count("routines and tweens");
        Callbacks.Run(Callbacks.LateUpdate);
        Probe.Count("late updates");
        Canvas.ForceUpdateCanvases();
        Probe.Count("layout");
        AudioSource.UpdateAll();
        Probe.Count("sound");
        Speaker.Pass(real);
        Probe.CountDriver();
        // While the player waits, frames need no pictures beyond those that the display can show.
        m_draws = !window.isMinimized && !(m_isLoading && m_clock.Elapsed.TotalSeconds < m_pacer.due);
        if (m_draws)
            window.Draw();
        Probe.CountDriver();
        m_input.Clear();
        if (m_isProgram)
            m_housekeeper.EndFrame(real);
        Probe.Count("housekeeping");
        tour?.Settle();
    }

    private void RunFixedSteps()
    {
        var delta = Time.deltaTime;
        Time.deltaTime = Time.fixedDeltaTime;
        for (m_fixedDue += delta; m_fixedDue >= Time.fixedDeltaTime; m_fixedDue -= Time.fixedDeltaTime)
            Callbacks.Run(Callbacks.FixedUpdate);
        Time.deltaTime = delta;
    }

    private void TellFocus()
    {
        if (Application.isFocused != window.isFocused)
        {
            Application.isFocused = window.isFocused;
            Callbacks.Focus.Run();
        }
        if (Application.isPaused != window.isMinimized)
        {
            Application.isPaused = window.isMinimized;
            Callbacks.Pause.Run();
        }
    }
}
