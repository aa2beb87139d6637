using System.Runtime.CompilerServices;

namespace Holm.Game.Tests;

/// <summary>Sets up, once for all tests, what the game sets up once per process.</summary>
internal static class TestGame
{
    /// <summary>The game's own content as its designers write it: fonts and settings can be read from there.</summary>
    public static string ContentFolder
    {
        get
        {
            var at = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(at, "Holm.slnx")))
                at = Path.GetDirectoryName(at)!;
            return Path.Combine(at, "content");
        }
    }

    public static void Start()
    {
        BaseLibMgr.InitLib();
        GameLogicMain.SetUp();
    }

    [ModuleInitializer]
    internal static void KeepOutOfThePlayersFolder()
    {
        if (Environment.GetEnvironmentVariable("HOLM_DATA") != null)
            return;
        // Test runs side by side don't share a folder either.
        var folder = Directory.CreateTempSubdirectory("holm-tests").FullName;
        Environment.SetEnvironmentVariable("HOLM_DATA", folder);
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
    }
}
