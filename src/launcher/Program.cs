using Holm.Engine;
using Holm.Game;
using Holm.Launcher;
using Holm.Server;

if (LaunchOptions.Parse(args) is not { } options)
{
    Console.Error.WriteLine(LaunchOptions.Usage);
    return 2;
}
EngineLog.Logged += static entry => Console.Error.WriteLine(entry.stack == "" ? entry.text : $"{entry.text}\n{entry.stack}");

Assets.Mount();
using var engine = options.IsSilent ? EngineHost.Silent() : new EngineHost(new RaylibWindow("Holm", 750, 1334), hasSound: true);
if (options.Tour is { } tour)
    engine.tour = Tour.Load(tour, engine, options.Shots);
LocalServer? server = null;
PlatformConfigMgr.StartLocalServer = key => (server = new LocalServer(Assets.folder, Path.Combine(UserData.folder, "server"), key)).Address;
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
