namespace Holm.Game;

/// <summary>The clock as the running callback found it. Game logic reads this one, never the engine's.</summary>
public static class GameTime
{
    /// <summary>Seconds of play; they stop while the time scale is 0.</summary>
    public static float time { get; private set; }
    public static float deltaTime { get; private set; }
    public static int frameCount { get; private set; }
    public static float unscaledTime { get; private set; }

    /// <summary>Seconds since the start, read anew at each call.</summary>
    public static float realtimeSinceStartup => Time.realtimeSinceStartup;

    public static void StartFrame()
    {
        time = Time.time;
        deltaTime = Time.deltaTime;
        frameCount = Time.frameCount;
        unscaledTime = Time.unscaledTime;
    }
}
