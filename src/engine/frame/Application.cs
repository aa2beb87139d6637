namespace Holm.Engine;

/// <summary>The running program: its frame rate, its focus and its end.</summary>
public static class Application
{
    /// <summary>Frames a second the engine aims at.</summary>
    public static int targetFrameRate { get; set; } = 60;
    public static bool isFocused { get; internal set; } = true;

    /// <summary>True while the window is minimised; frames go on, but nothing is drawn.</summary>
    public static bool isPaused { get; internal set; }

    /// <summary>The text that other programs can paste, or that they left to be pasted.</summary>
    public static string clipboard
    {
        get => s_window?.clipboard ?? "";
        set { if (s_window is { } window) window.clipboard = value; }
    }

    internal static bool QuitRequested { get; private set; }
    internal static bool RestartRequested { get; private set; }

    private static IWindow? s_window;

    /// <summary>Ends the program after the running frame.</summary>
    public static void Quit() => QuitRequested = true;

    /// <summary>Ends the program after the running frame and starts it anew.</summary>
    public static void Restart() => QuitRequested = RestartRequested = true;

    internal static void Reset(IWindow window)
    {
        s_window = window;
        (isFocused, isPaused) = (true, false);
        QuitRequested = RestartRequested = false;
    }
}
