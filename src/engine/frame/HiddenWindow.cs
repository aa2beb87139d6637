using SDL;

namespace Holm.Engine;

/// <summary>A window that draws only the pictures that are asked of it. It needs no screen, and no graphics card before the first one.</summary>
internal sealed class HiddenWindow : IWindow
{
    private GlWindow? m_window;
    private Painter? m_painter;
    private Texture? m_picture;
    private uint m_stencil;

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

    public void Resize(int width, int height) => size = new Vector2(width, height);

    public void Poll(InputQueue input, Action frame) => Screen.Resize(size);

    // Whoever waits for a camera wants a copy of its picture.
    public void Draw()
    {
        if (Camera.Sorted.Exists(static camera => camera.IsAwaited))
            Graphics.DrawCameras(Open());
    }

    public byte[] Capture() => Open() is { } painter ? DesktopWindow.Capture(painter) : [];

    public void Dispose()
    {
        Graphics.isCardLate = false;
        if (m_painter is null)
            return;
        FreeFrame(m_painter);
        m_painter.Dispose();
        m_window!.Dispose();
    }

    private Painter? Open()
    {
        if (m_painter is null)
        {
            // Elsewhere a hidden window of the system's does it.
            if (OperatingSystem.IsLinux())
                SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen");
            m_window = GlWindow.Open("", 1, 1);
            if (m_window is null)
                return null;
            m_painter = new Painter();
        }
        if (m_picture == null || m_picture.width != Screen.width || m_picture.height != Screen.height)
            MakeFrame(m_painter);
        return m_painter;
    }

    /// <summary>What it draws on, as large as the screen is meant to be.</summary>
    private void MakeFrame(Painter painter)
    {
        FreeFrame(painter);
        m_picture = new Texture(Screen.width, Screen.height);
        painter.frame = Gl.NewFrame(m_picture.Handle);
        m_stencil = Gl.AddStencil(Screen.width, Screen.height);
    }

    private void FreeFrame(Painter painter)
    {
        if (m_picture == null)
            return;
        Gl.FreeFrame(painter.frame);
        Gl.FreeStencil(m_stencil);
        EngineObject.Destroy(m_picture);
    }
}
