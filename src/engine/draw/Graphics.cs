using System.Diagnostics;

namespace Holm.Engine;

/// <summary>The road from the scene to the picture, and what the last picture cost.</summary>
public static class Graphics
{
    private static readonly DrawList s_list = new();
    private static readonly DrawOrder s_order = new();

    public static int drawCalls { get; private set; }
    public static int vertexCount { get; private set; }

    /// <summary>Time that sorting and putting together the picture took, without what the graphics driver did with it.</summary>
    public static TimeSpan ownTime { get; private set; }

    /// <summary>False in tests and on servers: then textures have no pixels.</summary>
    internal static bool hasCard { get; set; }

    /// <summary>The camera whose picture is being put together.</summary>
    internal static Camera? Drawing { get; private set; }

    /// <summary>Lets every camera draw; without a painter all is done but the painting.</summary>
    internal static void DrawCameras(Painter? painter)
    {
        (drawCalls, vertexCount, ownTime) = (0, 0, default);
        painter?.Begin();
        foreach (var camera in Camera.Sorted)
        {
            var start = Stopwatch.GetTimestamp();
            Fill(camera);
            ownTime += Stopwatch.GetElapsedTime(start);
            drawCalls += s_list.drawCalls;
            vertexCount += s_list.vertexCount;
            painter?.Paint(s_list, camera);
        }
    }

    private static void Fill(Camera camera)
    {
        Drawing = camera;
        camera.Aim();
        s_list.Clear(camera.Forward);
        foreach (var entry in s_order.Sort(camera)) entry.renderer.Show(s_list, camera);
        s_list.Begin(null, null);
    }
}
