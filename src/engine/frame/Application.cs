namespace Holm.Engine;

/// <summary>The running program: its frame rate, its focus and its end.</summary>
public static class Application
{
    /// <summary>Frames a second the engine aims at.</summary>
    public static int targetFrameRate { get; set; } = 60;
    public static bool isFocused { get; internal set; } = true;
    public static bool isPaused { get; internal set; }

    internal static bool QuitRequested { get; set; }
    internal static bool RestartRequested { get; set; }

    /// <summary>Ends the program after the running frame.</summary>
    public static void Quit() => QuitRequested = true;

    /// <summary>Ends the program after the running frame and starts it anew.</summary>
    public static void Restart() => QuitRequested = RestartRequested = true;
}
