using Holm.Engine;
using Holm.Game;
using Holm.Launcher;
using Holm.Server;

if (args is ["--journeys", .. var tours])
    return TourRunner.Run(tours);
if (LaunchOptions.Parse(args) is not { } options)
{
    Console.Error.WriteLine(LaunchOptions.Usage);
    return 2;
}
var tour = options.Tour is { } script ? Tour.Load(script, options.Shots) : null;
LogFile.Open(
    shownFrom: tour != null ? null
    : DeveloperMode.IsOn ? LogKind.Info
    : LogKind.Error
);

Assets.Mount();
using var engine = tour?.OpenEngine(OpenEngine) ?? OpenEngine();
LocalServer? server = null;
PlatformConfigMgr.StartLocalServer = key =>
{
    var settings = new ServerOptions
    {
        DataFolder = Path.Combine(UserData.folder, "server"),
        ReadContent = ServerOptions.ReadFrom(Assets.folder),
        Key = key,
        IsDeveloper = DeveloperMode.IsOn || tour != null,
        Seed = tour?.seed,
        Time = Time.clock,
        TicksByItself = tour is not { isRealTime: false },
        LogError = EngineLog.Error,
        LogWarning = EngineLog.Warning,
    };
    return (server = new LocalServer(settings)).Address;
};
Journey.Join(() => server?.Tick());
GameMain.RegisterScene();
Gallery.RegisterScenes();
Scenes.Load(GameMain.SceneName);
try
{
    return engine.Run();
}
finally
{
    server?.Dispose();
}

EngineHost OpenEngine() =>
    options.IsSilent ? EngineHost.Silent() : new EngineHost(new RaylibWindow("Holm", 750, 1334, ReadIcon()), hasSound: true);

static byte[] ReadIcon()
{
    using var file = new BinaryReader(typeof(LaunchOptions).Assembly.GetManifestResourceStream("icon.png")!);
    return file.ReadBytes((int)file.BaseStream.Length);
}
