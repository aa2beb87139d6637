/*
 * Takes the launcher from its command line to its exit code. Each check returns early with a code
 * of its own; after them the modules begin to load while the window opens, and GameLauncher.Start
 * waits for them in the first scene.
 */
using Holm.Core;
using Holm.Engine;
using Holm.Launcher;

Memory.GiveBackLargeBlocks();

// A full collection that stops the game takes three frames; so the collector is asked to work beside it where it can.
System.Runtime.GCSettings.LatencyMode = System.Runtime.GCLatencyMode.SustainedLowLatency;
// Comes before LaunchOptions.Parse, which knows no --journeys and would return null.
if (args is ["--journeys", .. var tours])
    return TourRunner.Run(tours);
if (LaunchOptions.Parse(args) is not { } options)
{
    Console.Error.WriteLine(LaunchOptions.Usage);
    return 2;
}
// Set before the modules load, since their GetReady already runs within that task.
if (options.Server is { } server)
    Environment.SetEnvironmentVariable("HOLM_SERVER", server);
var tour = options.Tour is { } script ? Tour.Load(script, options.Shots) : null;
LogFile.Open(
    shownFrom: tour != null ? null
    : Environment.GetEnvironmentVariable("HOLM_DEVELOPER") == "1" ? LogKind.Info
    : LogKind.Error
);
if (!SingleInstance.Begin(out var isOtherSeen))
    return isOtherSeen ? 0 : Trouble.Tell(Trouble.IsRunning);

Assets.MountPackage();
if (!File.Exists(Path.Combine(Assets.folder, "ab", AssetStore.Root)))
    return Trouble.Tell(Trouble.NoGame, $"{Assets.folder}\n(dotnet run --project tools/content -- build)");
// Runs on another thread. The empty continuation below waits without throwing, so a failure stays
// in the task until GameLauncher.Start meets and logs it.
var game = GameLauncher.LoadHotFixDll();

// A tour that hurries plays the same each time, so nothing may go on beside its first frame.
if (tour is { isRealTime: false })
    game.ContinueWith(static _ => { }).Wait();
using var engine = TryOpen(out var problem);
if (engine is null)
    return Trouble.Tell(Trouble.NoWindow, problem);
tour?.startScene = GameLauncher.SceneName;
Scenes.Register(GameLauncher.SceneName, GameLauncher.BuildScene);
Scenes.Load(GameLauncher.SceneName);
return engine.Run();

EngineHost? TryOpen(out string problem)
{
    problem = "";
    try
    {
        // Without a tour the left side is null, and the engine opens directly.
        return tour?.OpenEngine(OpenEngine) ?? OpenEngine();
    }
    catch (InvalidOperationException e)
    {
        problem = e.Message;
        return null;
    }
}

EngineHost OpenEngine()
{
    if (options.IsSilent)
        return EngineHost.Silent();
    // Set only with a window; a silent start leaves it null, and ShowStartScreen then mounts the
    // templates itself.
    GameLauncher.screenRead = Assets.Expect("pictures/loading", GameLauncher.StartScreen);
    return new EngineHost(new DesktopWindow("Holm", 750, 1334, ReadIcon()), hasSound: true);
}

static byte[] ReadIcon()
{
    using var file = new BinaryReader(typeof(LaunchOptions).Assembly.GetManifestResourceStream("icon.png")!);
    return file.ReadBytes((int)file.BaseStream.Length);
}
