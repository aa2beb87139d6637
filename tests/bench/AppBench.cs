/*
 * Measures what a GameApp with 48 systems that have no code of their own costs in time and memory,
 * where a frame is FixedUpdate, Update and LateUpdate in that order.
 */
using System.Diagnostics;
using Holm.Game;

namespace Holm.Bench;

/// <summary>What a frame costs before any system does anything.</summary>
internal static class AppBench
{
    private const int Frames = 100_000;

    public static void Run()
    {
        var app = new GameApp();
        for (var i = 0; i < 48; i++)
            app.AddLogicSys(new IdleSys());
        // A whole unmeasured round goes first, so that first-call compilation and one-time
        // allocations stay out of the figures.
        RunFrames(app, Frames);

        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var began = Stopwatch.GetTimestamp();
        RunFrames(app, Frames);
        var perFrame = Stopwatch.GetElapsedTime(began).TotalMicroseconds / Frames;
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Console.WriteLine($"48 idle systems: {perFrame:0.0} µs a frame, {allocated} bytes allocated in {Frames:N0} frames");
    }

    private static void RunFrames(GameApp app, int count)
    {
        for (var i = 0; i < count; i++)
        {
            app.FixedUpdate();
            app.Update();
            app.LateUpdate();
        }
    }

    private sealed class IdleSys : BaseLogicSys<IdleSys>;
}
