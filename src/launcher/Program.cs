using Holm.Engine;
using Holm.Game;
using Holm.Launcher;

if (LaunchOptions.Parse(args) is not { } options)
{
    Console.Error.WriteLine(LaunchOptions.Usage);
    return 2;
}
EngineLog.Logged += static entry => Console.Error.WriteLine(entry.stack == "" ? entry.text : $"{entry.text}\n{entry.stack}");

Assets.Mount();
using var engine = options.IsSilent ? EngineHost.Silent() : new EngineHost(new RaylibWindow("Holm", 750, 1334), hasSound: true);
if (options.Tour is { } tour) engine.tour = Tour.Load(tour, engine, options.Shots);
GameMain.RegisterScene();
Gallery.RegisterScenes();
Scenes.Load(GameMain.SceneName);
return engine.Run();
