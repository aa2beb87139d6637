using System.Diagnostics;

namespace Holm.Engine;

/// <summary>The road from the scene to the picture, and what the last picture cost.</summary>
public static class Graphics
{
    // After so many frames a picture is drawn, whatever that takes.
    private const int LongestWait = 30;

    // One for each camera.
    private static readonly List<DrawList> s_lists = [];
    private static readonly List<Camera> s_cameras = [];
    private static readonly PictureRecord s_record = new();
    private static readonly DrawOrder s_order = new();
    private static Painter? s_painter;

    // Frames for which a picture has waited for its textures.
    private static int s_waits;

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

    /// <summary>How many pictures were painted.</summary>
    internal static int PictureCount { get; private set; }

    /// <summary>The window still shows the picture before: textures of the next one are being decoded.</summary>
    internal static bool isAwaited => s_waits > 0;

    /// <summary>Lets every camera draw; without a painter all is done but the painting.</summary>
    internal static void DrawCameras(Painter? painter)
    {
        FillLists();
        Paint(painter);
        ClearLists();
    }

    /// <summary>
    /// The same for the next picture of a window. False when the last one stays: it would look no different, or something new in it is still
    /// being decoded.
    /// </summary>
    /// <param name="isLost">The window doesn't hold the last picture any more.</param>
    internal static bool DrawNext(Painter? painter, bool isLost = false)
    {
        FillLists();
        var isDue = isLost || !s_record.IsAsBefore || s_cameras.Exists(static camera => camera.IsAwaited);
        s_waits = isDue && AreTexturesComing() ? s_waits + 1 : 0;
        isDue &= s_waits is 0 or > LongestWait;
        if (isDue)
            Paint(painter);
        ClearLists();
        return isDue;
    }

    /// <summary>What each draw call of the present picture shows, for developers: its texture, and whose piece has begun it.</summary>
    public static List<string> ListCalls()
    {
        var lines = new List<string>();
        FillLists();
        for (var i = 0; i < s_cameras.Count; i++)
            foreach (ref readonly var call in s_lists[i].Calls)
                lines.Add($"{s_cameras[i].name}: {call.Describe()}");
        ClearLists();
        return lines;
    }

    private static void FillLists()
    {
        drawCalls = 0;
        vertexCount = 0;
        var start = Stopwatch.GetTimestamp();
        s_cameras.Clear();
        s_record.Begin();
        foreach (var camera in Camera.Sorted)
            Fill(camera);
        ownTime = Stopwatch.GetElapsedTime(start);
        Probe.Count("drawing");
    }

    // They would keep destroyed textures alive.
    private static void ClearLists()
    {
        foreach (var list in s_lists)
            list.Clear(Vector3.forward, null);
        Probe.CountDriver();
    }

    private static bool AreTexturesComing()
    {
        var isComing = false;
        for (var i = 0; i < s_cameras.Count; i++)
            foreach (ref readonly var call in s_lists[i].Calls)
                isComing |= call.texture is { IsDestroyed: false } texture && texture.IsComing();
        return isComing;
    }

    private static void Paint(Painter? painter)
    {
        PictureCount++;
        s_record.Keep();
        s_painter = painter;
        painter?.Begin();
        for (var i = 0; i < s_cameras.Count; i++)
        {
            painter?.Paint(s_lists[i], s_cameras[i]);
            s_cameras[i].OnDrawn();
        }
    }

    private static void Fill(Camera camera)
    {
        if (s_cameras.Count == s_lists.Count)
            s_lists.Add(new DrawList());
        var list = s_lists[s_cameras.Count];
        s_cameras.Add(camera);
        Drawing = camera;
        camera.Aim();
        list.Clear(camera.Forward, View.Of(camera));
        foreach (var entry in s_order.Sort(camera))
        {
            list.BeginMember(entry.Crowd);
            entry.renderer.Show(list, camera);
        }
        list.Finish();
        s_record.Add(camera, list);
        drawCalls += list.drawCalls;
        vertexCount += list.vertexCount;
    }
}
