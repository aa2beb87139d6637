using System.Diagnostics;
using Raylib_cs;

namespace Holm.Engine;

/// <summary>The real window, drawn with OpenGL.</summary>
public sealed unsafe class RaylibWindow : IWindow
{
    // The driver blocks until the screen takes the next picture, deaf to the player; it gets the last bit of the wait only.
    private static readonly TimeSpan s_margin = TimeSpan.FromMilliseconds(4);

    private readonly Painter m_painter;
    private readonly WindowInput m_input = new();
    private readonly TimeSpan m_refresh;
    private long m_shown;

    public RaylibWindow(string title, int width, int height)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady())
            throw new InvalidOperationException("no window could be opened: is there a display, and does it speak OpenGL?");
        Raylib.SetExitKey(KeyboardKey.Null);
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
        m_painter.Dispose();
        Raylib.CloseWindow();
    }

    public void Poll(InputQueue input)
    {
        m_input.Listen();
        m_input.HandOver(input);
        Screen.Resize(size);
    }
}
