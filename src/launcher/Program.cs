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
using var engine = options.IsSilent ? EngineHost.Silent() : new EngineHost(new RaylibWindow("Holm", 750, 1334));
GameMain.RegisterScene();
Scenes.Load(GameMain.SceneName);
engine.Run();
return 0;
