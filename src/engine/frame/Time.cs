using System.Diagnostics;

namespace Holm.Engine;

/// <summary>The clock as the running frame captured it; it stands still until the next frame.</summary>
public static class Time
{
    // A float counts frames of a long evening too coarsely, so the sums are kept as doubles.
    private static double s_time,
        s_unscaledTime;
    private static readonly Stopwatch s_watch = Stopwatch.StartNew();

    /// <summary>Seconds of play since the start; stops while the scale is 0, and leaves out what a stalled frame took too long.</summary>
    public static float time => (float)s_time;

    /// <summary>Seconds of play in this frame; inside FixedUpdate those of one fixed step.</summary>
    public static float deltaTime { get; internal set; }
    public static float unscaledTime => (float)s_unscaledTime;
    public static float unscaledDeltaTime { get; private set; }
    public static int frameCount { get; private set; }
    public static float fixedDeltaTime { get; set; } = 1 / 60f;
    public static float timeScale { get; set; } = 1;

    /// <summary>Seconds since the start, read anew at each call.</summary>
    public static float realtimeSinceStartup => isHurried ? unscaledTime : (float)s_watch.Elapsed.TotalSeconds;

    /// <summary>The date and time of day on this machine. A tour brings its own.</summary>
    public static TimeProvider clock { get; internal set; } = TimeProvider.System;

    /// <summary>No time passes but that of the frames.</summary>
    internal static bool isHurried { get; set; }

    /// <summary>What moves while the game is paused goes on by this: unscaled, but without the jump after a stall.</summary>
    internal static float SteadyDeltaTime { get; private set; }

    internal static void Advance(float real, float steady)
    {
        SteadyDeltaTime = steady;
        deltaTime = steady * timeScale;
        unscaledDeltaTime = real;
        s_time += deltaTime;
        s_unscaledTime += real;
        frameCount++;
    }

    internal static void Reset()
    {
        s_time = s_unscaledTime = 0;
        deltaTime = 0;
        unscaledDeltaTime = 0;
        SteadyDeltaTime = 0;
        frameCount = 0;
        isHurried = false;
        clock = TimeProvider.System;
        fixedDeltaTime = 1 / 60f;
        timeScale = 1;
    }
}
