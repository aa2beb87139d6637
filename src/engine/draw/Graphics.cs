using System.Diagnostics;

namespace Holm.Engine;

/// <summary>The road from the scene to the picture, and what the last picture cost.</summary>
public static class Graphics
{
    private static readonly DrawList s_list = new();
    private static readonly DrawOrder s_order = new();
    private static Painter? s_painter;

    public static int drawCalls { get; private set; }
    public static int vertexCount { get; private set; }

    /// <summary>Time that sorting and putting together the picture took, without what the graphics driver did with it.</summary>
    public static TimeSpan ownTime { get; private set; }

    /// <summary>
    /// A texture with the picture as drawn so far, seen through a material if there is one. To be called while a camera tells that it has drawn.
    /// </summary>
    public static Texture Capture(int width, int height, Material? through = null)
    {
        var copy = new Texture(width, height);
        s_painter?.Copy(copy, through);
        return copy;
    }

    /// <summary>False in tests and on servers: then textures have no pixels.</summary>
    internal static bool hasCard { get; set; }

    /// <summary>Few pictures are drawn, perhaps none: textures keep what they are given until one needs it.</summary>
    internal static bool isCardLate { get; set; }

    /// <summary>The camera whose picture is being put together.</summary>
    internal static Camera? Drawing { get; private set; }

    /// <summary>Lets every camera draw; without a painter all is done but the painting.</summary>
    internal static void DrawCameras(Painter? painter)
    {
        drawCalls = 0;
        vertexCount = 0;
        ownTime = default;
        s_painter = painter;
        painter?.Begin();
        var cameras = Camera.Sorted;
        // Counted by index: who is told that a camera has drawn may switch one off.
        for (var i = 0; i < cameras.Count; i++)
        {
            var camera = cameras[i];
            var start = Stopwatch.GetTimestamp();
            Fill(camera);
            ownTime += Stopwatch.GetElapsedTime(start);
            drawCalls += s_list.drawCalls;
            vertexCount += s_list.vertexCount;
            painter?.Paint(s_list, camera);
            camera.OnDrawn();
        }
    }

    private static void Fill(Camera camera)
    {
        Drawing = camera;
        camera.Aim();
        s_list.Clear(camera.Forward, View.Of(camera));
        foreach (var entry in s_order.Sort(camera))
            entry.renderer.Show(s_list, camera);
        s_list.Finish();
    }
}
