namespace Holm.Engine;

/// <summary>The clock as the running frame captured it; it stands still until the next frame.</summary>
public static class Time
{
    /// <summary>Seconds of play since the start; stops while the scale is 0.</summary>
    public static float time { get; internal set; }
    public static float deltaTime { get; internal set; }
    public static float unscaledTime { get; internal set; }
    public static float unscaledDeltaTime { get; internal set; }
    public static int frameCount { get; internal set; }
    public static float fixedDeltaTime { get; set; } = 1 / 60f;
    public static float timeScale { get; set; } = 1;

    /// <summary>Seconds since the start, read anew at each call.</summary>
    public static float realtimeSinceStartup => (float)s_watch.Elapsed.TotalSeconds;

    private static readonly System.Diagnostics.Stopwatch s_watch = System.Diagnostics.Stopwatch.StartNew();
}
