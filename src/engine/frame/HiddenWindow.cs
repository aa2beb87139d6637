using Raylib_cs;

namespace Holm.Engine;

/// <summary>A window that draws only the pictures that are asked of it. It needs no screen, and no graphics card before the first one.</summary>
internal sealed class HiddenWindow : IWindow
{
    private Painter? m_painter;

    public HiddenWindow(int width, int height)
    {
        size = new Vector2(width, height);
        Graphics.isCardLate = true;
    }

    public Vector2 size { get; private set; }
    public bool closeRequested => false;
    public bool isFocused => true;
    public bool isMinimized => false;
    public string clipboard { get; set; } = "";

    private static bool HasScreen => !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 };

    public void Resize(int width, int height) => size = new Vector2(width, height);

    public void Poll(InputQueue input) => Screen.Resize(size);

    // Whoever waits for a camera wants a copy of its picture.
    public void Draw()
    {
        if (Camera.Sorted.Exists(static camera => camera.IsAwaited))
            Graphics.DrawCameras(Open());
    }

    public byte[] Capture() => Open() is { } painter ? RaylibWindow.Capture(painter) : [];

    public void Dispose()
    {
        Graphics.isCardLate = false;
        if (m_painter is null)
            return;
        m_painter.Dispose();
        Raylib.CloseWindow();
    }

    private Painter? Open()
    {
        if (!HasScreen)
            return null;
        var (width, height) = (Screen.width, Screen.height);
        if (m_painter is null)
        {
            Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
            Raylib.SetConfigFlags(ConfigFlags.HiddenWindow | ConfigFlags.ResizableWindow);
            Raylib.InitWindow(width, height, "");
            if (!Raylib.IsWindowReady())
                return null;
            GraphicsCard.Identify();
            m_painter = new Painter();
        }
        while (Raylib.GetRenderWidth() != width || Raylib.GetRenderHeight() != height)
        {
            // The driver takes the new size at a swap.
            Raylib.SetWindowSize(width, height);
            Thread.Sleep(1);
            Raylib.PollInputEvents();
            Raylib.SwapScreenBuffer();
        }
        return m_painter;
    }
}
