using System.Text.Json;
using Holm.Server;

namespace Holm.Startup;

/// <summary>Runs the server of this machine from the first address that asks for it until the program ends. It reads the same bundles as the game.</summary>
public static class LocalServerHost
{
    private static LocalServer? s_server;
    private static ServerOptions? s_options;
    private static Task? s_starting;
    private static BundledFiles? s_content;

    /// <summary>Tells the game, and a tour that plays it, how to start the server.</summary>
    public static void Join()
    {
        if (PlatformConfigMgr.StartLocalServer != null)
            return;
        PlatformConfigMgr.StartLocalServer = Start;
        PlatformConfigMgr.ReopenAccount = static name => s_server?.Reopen(name);
        Journey.Join(static () => s_server?.Tick(), Restart);
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => s_server?.Dispose();
    }

    public static bool isStarting => s_starting is { IsCompleted: false };

    /// <summary>It is up, and nobody has published anything there: that takes no question over the web.</summary>
    public static bool hasNothingNewer => s_server != null && !Directory.Exists(s_options!.PublishedFolder);

    /// <summary>Has it get up while the window does. If it fails, the version check tries again and tells the player.</summary>
    public static void StartEarly()
    {
        if (s_starting != null || BaseConfigInfo.VerCheckUrl is not ['/', ..] || ReleaseUtil.GetDataDir() == "")
            return;
        var platform = PlatformConfigMgr.Instance;
        var starting = Task.Run(() => platform.LocalAddress);
        s_starting = MainThread.KeepInStep(starting);
        // The login window asks it over the web for what it shows, and the first question takes long.
        if (Tour.playing is not { isRealTime: false })
            starting.ContinueWith(
                static up => WebRequest.Get(up.Result + BaseConfigInfo.VerCheckUrl).Send(),
                TaskContinuationOptions.OnlyOnRanToCompletion
            );
    }

    /// <summary>A file without which neither the server nor the game can run, and which isn't as it was packed; null when all are sound.</summary>
    public static string? FindDamage()
    {
        try
        {
            using var content = OpenContent();
            return content.FindDamaged();
        }
        catch (Exception e) when (e is IOException or JsonException)
        {
            return e.Message;
        }
    }

    /// <summary>The store has changed, and the game goes on without a restart.</summary>
    public static void OnContentChanged()
    {
        if (s_server == null)
            return;
        using var before = s_content;
        s_content = OpenContent();
        s_server.ForgetTables();
    }

    /// <summary>What a host does after each publishing. The ports stay.</summary>
    private static void Restart()
    {
        var options = s_options! with { Port = new Uri(s_server!.Address).Port, GamePort = s_server.GamePort };
        s_server.Dispose();
        s_server = new LocalServer(options);
    }

    // A store that isn't whole is about to be emptied.
    private static BundledFiles OpenContent() =>
        AssetStore.IsWhole(HolmStartup.GetAbDir(), ReleaseUtil.PackageAbDir)
            ? new(BaseConfigInfo.BundleKey, HolmStartup.GetAbDir(), ReleaseUtil.PackageAbDir)
            : new(BaseConfigInfo.BundleKey, ReleaseUtil.PackageAbDir);

    private static string Start(string key)
    {
        var tour = Tour.playing;
        s_content = OpenContent();
        s_options = new ServerOptions
        {
            DataFolder = Path.Combine(UserData.folder, "server"),
            ReadContent = static file => s_content.Read(file),
            Published = Environment.GetEnvironmentVariable("HOLM_PUBLISHED"),
            Package = DPlatform.IsWebGLMode() ? ReleaseUtil.StreamingAssetsPath : null,
            Key = key,
            // A game that lies behind other windows may stand still for long, and nothing is lost on the way to it.
            Limits = new ServerLimits { SecondsOfSilence = int.MaxValue },
            IsDeveloper = DeveloperMode.IsOn || tour != null,
            Seed = tour?.seed,
            Time = tour?.clock ?? Time.clock,
            TicksByItself = tour is not { isRealTime: false },
            LogError = EngineLog.Error,
            LogWarning = EngineLog.Warning,
        };
        s_server = new LocalServer(s_options);
        return s_server.Address;
    }
}
