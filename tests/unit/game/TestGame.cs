using System.Runtime.CompilerServices;

namespace Holm.Game.Tests;

/// <summary>Sets up, once for all tests, what the game sets up once per process.</summary>
internal static class TestGame
{
    private static bool s_started;

    public static void Start()
    {
        if (s_started) return;
        s_started = true;
        GameEvent.Init();
    }

    [ModuleInitializer]
    internal static void KeepOutOfThePlayersFolder()
    {
        if (Environment.GetEnvironmentVariable("HOLM_DATA") == null)
            Environment.SetEnvironmentVariable("HOLM_DATA", Path.Combine(Path.GetTempPath(), "holm-tests"));
    }
}
