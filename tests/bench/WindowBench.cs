/*
 * Times how long three windows take to open in a running game, then what the window manager's
 * update costs when nothing changes. Run brings the game up first, since Open works through the
 * shared UISys.Mgr and the engine it is given. Results are printed and not checked.
 */
using System.Diagnostics;
using Holm.Engine;
using Holm.Game;

namespace Holm.Bench;

/// <summary>What it takes to open windows of the running game, and what the interface costs while nothing happens. Needs the compiled content.</summary>
internal static class WindowBench
{
    private const int Frames = 2000,
        Rounds = 20;

    public static void Run()
    {
        Assets.Mount();
        using var engine = EngineHost.Silent();
        GameMain.RegisterScene();
        Scenes.Load(GameMain.SceneName);
        engine.Step(frames: 240);
        Open<ButtonTipTitleConfirmUI>(engine, static window => window.Init(new ButtonTipTitleConfirmUIParam("Sure?")));
        Open<CommonRuleUI>(engine, static window => window.InitContent("Rules", "Be kind."));
        Open<CommonBuyLvUI>(engine);

        UISys.Mgr.ShowWindow<CommonRuleUI>(false);
        var mgr = UISys.Mgr;
        // A first round of updates without measuring keeps one-time costs out of the figures.
        for (var i = 0; i < Frames; i++)
            mgr.Update();
        var (start, allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        for (var i = 0; i < Frames; i++)
            mgr.Update();
        Console.WriteLine(
            $"idle: {Stopwatch.GetElapsedTime(start).TotalMicroseconds / Frames:0.00} µs a frame, {(GC.GetAllocatedBytesForCurrentThread() - allocated) / Frames} bytes (0)"
        );
    }

    /// <summary>The first time reads the template; a player sees a hitch above 16 ms.</summary>
    private static void Open<T>(EngineHost engine, Action<T>? fill = null)
        where T : UIWindow, new()
    {
        var times = new double[Rounds];
        for (var i = 0; i < Rounds; i++)
        {
            // The clock covers the request and the one frame after it. Closing, and 30 more frames
            // for it to settle, lie outside, so each round starts with the window closed.
            var start = Stopwatch.GetTimestamp();
            UISys.Mgr.ShowWindowAsync(fill);
            engine.Step();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            UISys.Mgr.CloseWindow<T>();
            engine.Step(frames: 30);
        }
        // The later figure is the middle of all 20 rounds, the first included: index 10 once
        // sorted, so one slow opening hardly moves it.
        Console.WriteLine(
            $"{typeof(T).Name, -24} {times[0], 6:0.0} ms to open at first, {times.Order().ElementAt(Rounds / 2), 5:0.0} later (16)"
        );
    }
}
