using System.Diagnostics;
using SDL;

namespace Holm.Engine;

/// <summary>The running program: its frame rate, its focus and its end.</summary>
public static class Application
{
    /// <summary>Frames a second the engine aims at.</summary>
    public static int targetFrameRate { get; set; } = 60;

    /// <summary>Until this is done the player only waits for it, and frames don't wait for the display.</summary>
    public static IWait? loading { get; set; }

    /// <summary>Whether half the frames will do while the machine runs on its battery and the player touches nothing.</summary>
    public static bool sparesBattery { get; set; }

    /// <summary>How often a second jointed characters take a new pose; 0 for every frame. They are as fast either way.</summary>
    public static int skeletonFrameRate { get; set; }
    public static bool isFocused { get; internal set; } = true;

    /// <summary>True while frames run; false again as soon as the world begins to end.</summary>
    public static bool isPlaying { get; internal set; }

    /// <summary>True while the window is minimised; frames go on, but nothing is drawn.</summary>
    public static bool isPaused { get; internal set; }

    /// <summary>Whether the screen stays on, however long the player only watches.</summary>
    public static bool keepsScreenAwake { get; set; }

    /// <summary>The text that other programs can paste, or that they left to be pasted.</summary>
    public static string clipboard
    {
        get => s_window?.clipboard ?? "";
        set
        {
            if (s_window is { } window)
                window.clipboard = value;
        }
    }

    internal static bool QuitRequested { get; private set; }
    internal static bool RestartRequested { get; private set; }
    internal static int ExitCode { get; private set; }

    private static IWindow? s_window;

    /// <summary>Ends the program after the running frame; the code tells whoever started it whether all went well.</summary>
    public static void Quit(int exitCode = 0) => (QuitRequested, ExitCode) = (true, exitCode);

    /// <summary>Ends the program after the running frame and starts it anew.</summary>
    public static void Restart() => QuitRequested = RestartRequested = true;

    /// <summary>Shows a web page in the player's browser. Other kinds of addresses could start programs, so they are refused.</summary>
    public static bool OpenAddress(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            return false;
        try
        {
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or FileNotFoundException)
        {
            EngineLog.Warning($"no browser could be opened: {e.Message}");
            return false;
        }
    }

    /// <summary>Says something in a window of the system's, for when ours can't. Returns once it is closed.</summary>
    public static unsafe void Tell(string title, string text) =>
        SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>Starts the same program with the same arguments.</summary>
    internal static void StartAnew() => Process.Start(Itself(Environment.GetCommandLineArgs()[1..]))?.Dispose();

    /// <summary>How to start this program once more.</summary>
    internal static ProcessStartInfo Itself(params string[] arguments)
    {
        var program = Environment.ProcessPath!;
        // Started through the "dotnet" command, the first argument names the program.
        var isHosted = Path.GetFileNameWithoutExtension(program) == "dotnet";
        return new ProcessStartInfo(program, isHosted ? [Environment.GetCommandLineArgs()[0], .. arguments] : arguments);
    }

    internal static void Reset(IWindow window)
    {
        s_window = window;
        isPlaying = true;
        isFocused = true;
        isPaused = false;
        QuitRequested = false;
        RestartRequested = false;
        ExitCode = 0;
        targetFrameRate = 60;
        loading = null;
        sparesBattery = false;
        skeletonFrameRate = 0;
        keepsScreenAwake = false;
    }
}
