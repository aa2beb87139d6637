/*
 * Measures an idle canvas and the making of a dialog, on an engine without a window. One gallery
 * of controls is created and stepped through unmeasured frames, then the same number of frames is
 * timed one by one.
 */
using System.Diagnostics;
using Holm.Engine;

namespace Holm.Bench;

/// <summary>What a canvas of controls costs while nothing happens on it, and what it takes to build a window. game.tour measures the main screen.</summary>
public static class CanvasBench
{
    private const int Frames = 500;

    public static void Run()
    {
        Assets.Mount();
        using var engine = EngineHost.Silent();
        Templates.Mount();
        var camera = new SceneObject("camera").AddComponent<Camera>();
        var canvas = SceneObject.CreateRect("canvas").AddComponent<Canvas>();
        canvas.sceneObject.AddComponent<CanvasScaler>();
        canvas.worldCamera = camera;
        Templates.Create("WidgetGallery", canvas.transform);
        // As many frames as are measured later run first, so that layout and compilation are done
        // by then.
        engine.Step(frames: Frames);

        var allocated = GC.GetAllocatedBytesForCurrentThread();
        // The average shows the usual cost, the best frame the cost without interruptions.
        var (best, all) = (TimeSpan.MaxValue, TimeSpan.Zero);
        for (var i = 0; i < Frames; i++)
        {
            var begin = Stopwatch.GetTimestamp();
            engine.Step();
            var time = Stopwatch.GetElapsedTime(begin);
            all += time;
            if (time < best)
                best = time;
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Console.WriteLine(
            $"idle canvas: {all.TotalMilliseconds / Frames:0.000} ms a frame on average, {best.TotalMilliseconds:0.000} at best (under 1); {allocated / Frames} bytes (0)"
        );

        // No frame is stepped between the dialogs, so work that waits for one isn't in the figure.
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < 100; i++)
            EngineObject.Destroy(Templates.Create("NotEnoughConfirmUI", canvas.transform));
        Console.WriteLine($"a dialog: {Stopwatch.GetElapsedTime(start).TotalMilliseconds / 100:0.000} ms to build and take down");
    }
}
