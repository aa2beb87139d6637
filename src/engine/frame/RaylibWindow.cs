using System.Diagnostics;
using Raylib_cs;

namespace Holm.Engine;

/// <summary>The real window, drawn with OpenGL.</summary>
public sealed unsafe class RaylibWindow : IWindow
{
    // The driver blocks until the screen takes the next picture, deaf to the player; it gets the last bit of the wait only.
    private static readonly TimeSpan s_margin = TimeSpan.FromMilliseconds(4);

    // Of the design's size: below this, letters can't be read.
    private const float LeastScale = 0.36f;

    private readonly Painter m_painter;
    private readonly WindowInput m_input = new();
    private readonly ScreenSaver m_saver = new();
    private readonly TimeSpan m_refresh;
    private long m_shown;

    /// <summary>Opens as large as the monitor allows, in the shape of the given size. The icon is a PNG file.</summary>
    public RaylibWindow(string title, int width, int height, byte[]? icon = null)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.VSyncHint | ConfigFlags.HiddenWindow);
        Raylib.InitWindow(width, height, title);
        if (Raylib.IsWindowReady())
            GraphicsCard.Identify();
        if (!Raylib.IsWindowReady())
            throw new InvalidOperationException("no window could be opened: is there a display, and does it speak OpenGL?");
        Raylib.SetExitKey(KeyboardKey.Null);
        if (icon is not null)
            SetIcon(icon);
        Place(new Vector2(width, height));
        m_painter = new Painter();
        var rate = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
        m_refresh = TimeSpan.FromSeconds(1.0 / (rate > 0 ? rate : 60));
        Screen.Resize(size);
    }

    public Vector2 size => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    public bool closeRequested => m_input.closeRequested;
    public bool isFocused => Raylib.IsWindowFocused();
    public bool isMinimized => Raylib.IsWindowMinimized();

    public string clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    public void Resize(int width, int height) => Raylib.SetWindowSize(width, height);

    public void Draw()
    {
        Graphics.DrawCameras(m_painter);
        Gl.Flush();
        Rest(m_refresh - s_margin - Stopwatch.GetElapsedTime(m_shown));
        Raylib.SwapScreenBuffer();
        m_shown = Stopwatch.GetTimestamp();
    }

    public void Rest(TimeSpan time)
    {
        // A touchpad may press and let go within one frame, so there is no long sleep.
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < time; Thread.Sleep(1))
            m_input.Listen();
    }

    // What was shown is gone once the buffers were swapped, so it is drawn again.
    public byte[] Capture() => Capture(m_painter);

    internal static byte[] Capture(Painter painter)
    {
        Graphics.DrawCameras(painter);
        var (width, height) = (Screen.width, Screen.height);
        var pixels = new byte[width * height * 4];
        Gl.ReadPixels(width, height, pixels);
        return Pictures.ToPng(pixels, width, height);
    }

    public void Dispose()
    {
        m_saver.Dispose();
        m_painter.Dispose();
        Raylib.CloseWindow();
    }

    public void Poll(InputQueue input)
    {
        m_input.Listen();
        m_input.HandOver(input);
        if (Application.keepsScreenAwake && !isMinimized)
            m_saver.PutOff();
        Screen.Resize(size);
    }

    private static void SetIcon(byte[] file)
    {
        var icon = Raylib.LoadImageFromMemory(".png", file);
        Raylib.ImageFormat(ref icon, PixelFormat.UncompressedR8G8B8A8);
        Raylib.SetWindowIcon(icon);
        Raylib.UnloadImage(icon);
    }

    private static void Place(Vector2 shape)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var corner = Raylib.GetMonitorPosition(monitor);
        var whole = new Rect(corner.X, corner.Y, Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var place = Desktop.Fit(shape, Desktop.WorkAreaOf(whole));
        Raylib.SetWindowMinSize((int)Math.Min(shape.x * LeastScale, place.width), (int)Math.Min(shape.y * LeastScale, place.height));
        Raylib.SetWindowSize((int)place.width, (int)place.height);
        Raylib.SetWindowPosition((int)place.x, (int)place.y);
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Raylib.PollInputEvents();
    }
}
