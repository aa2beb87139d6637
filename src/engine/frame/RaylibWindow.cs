using Raylib_cs;

namespace Holm.Engine;

/// <summary>The real window, drawn with OpenGL.</summary>
public sealed class RaylibWindow : IWindow
{
    private readonly Painter m_painter;
    private readonly List<KeyboardKey> m_heldKeys = [];
    private Vector2 m_pointer = new(-1, -1);
    private bool m_pointerHeld;

    public RaylibWindow(string title, int width, int height)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("no window could be opened: is there a display, and does it speak OpenGL?");
        Raylib.SetExitKey(KeyboardKey.Null);
        m_painter = new Painter();
        Screen.Resize(size);
    }

    public Vector2 size => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    public bool closeRequested => Raylib.WindowShouldClose();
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
        Raylib.SwapScreenBuffer();
    }

    public byte[] Capture()
    {
        // What was shown is gone once the buffers were swapped, so it is drawn again.
        Graphics.DrawCameras(m_painter);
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
        Raylib.PollInputEvents();
        Screen.Resize(size);
        PollKeys(input);
        PollPointer(input);
        for (var c = Raylib.GetCharPressed(); c > 0; c = Raylib.GetCharPressed())
            input.Add(new InputEvent(InputKind.Text, text: char.ConvertFromUtf32(c)));
    }

    // Presses come from raylib's queue, which also knows keys that were let go again within the frame.
    private void PollKeys(InputQueue input)
    {
        for (var i = m_heldKeys.Count - 1; i >= 0; i--)
        {
            var key = m_heldKeys[i];
            if (Raylib.IsKeyPressedRepeat(key)) input.Add(new InputEvent(InputKind.KeyDown, Translate(key)));
            if (Raylib.IsKeyDown(key)) continue;
            input.Add(new InputEvent(InputKind.KeyUp, Translate(key)));
            m_heldKeys.RemoveAt(i);
        }
        for (var pressed = Raylib.GetKeyPressed(); pressed != 0; pressed = Raylib.GetKeyPressed())
        {
            var key = (KeyboardKey)pressed;
            if (Translate(key) == KeyCode.None || m_heldKeys.Contains(key)) continue;
            input.Add(new InputEvent(InputKind.KeyDown, Translate(key)));
            m_heldKeys.Add(key);
        }
    }

    private void PollPointer(InputQueue input)
    {
        var mouse = Raylib.GetMousePosition();
        var scale = size.x / Math.Max(1, Raylib.GetScreenWidth());
        var at = new Vector2(mouse.X * scale, size.y - mouse.Y * scale);
        if (!at.Equals(m_pointer)) input.Add(new InputEvent(InputKind.PointerMove, position: at));
        m_pointer = at;
        var held = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (held != m_pointerHeld) input.Add(new InputEvent(held ? InputKind.PointerDown : InputKind.PointerUp, position: at));
        m_pointerHeld = held;
        if (Raylib.GetMouseWheelMove() is var notches and not 0) input.Add(new InputEvent(InputKind.Wheel, position: at, amount: notches));
    }

    private static KeyCode Translate(KeyboardKey key) => key switch
    {
        >= KeyboardKey.A and <= KeyboardKey.Z => KeyCode.A + (key - KeyboardKey.A),
        >= KeyboardKey.Zero and <= KeyboardKey.Nine => KeyCode.Alpha0 + (key - KeyboardKey.Zero),
        >= KeyboardKey.F1 and <= KeyboardKey.F12 => KeyCode.F1 + (key - KeyboardKey.F1),
        KeyboardKey.Backspace => KeyCode.Backspace,
        KeyboardKey.Tab => KeyCode.Tab,
        KeyboardKey.Enter or KeyboardKey.KpEnter => KeyCode.Return,
        KeyboardKey.Escape => KeyCode.Escape,
        KeyboardKey.Space => KeyCode.Space,
        KeyboardKey.Delete => KeyCode.Delete,
        KeyboardKey.Up => KeyCode.UpArrow,
        KeyboardKey.Down => KeyCode.DownArrow,
        KeyboardKey.Left => KeyCode.LeftArrow,
        KeyboardKey.Right => KeyCode.RightArrow,
        KeyboardKey.Home => KeyCode.Home,
        KeyboardKey.End => KeyCode.End,
        KeyboardKey.PageUp => KeyCode.PageUp,
        KeyboardKey.PageDown => KeyCode.PageDown,
        KeyboardKey.LeftShift => KeyCode.LeftShift,
        KeyboardKey.RightShift => KeyCode.RightShift,
        KeyboardKey.LeftControl or KeyboardKey.LeftSuper => KeyCode.LeftControl,
        KeyboardKey.RightControl or KeyboardKey.RightSuper => KeyCode.RightControl,
        KeyboardKey.LeftAlt => KeyCode.LeftAlt,
        KeyboardKey.RightAlt => KeyCode.RightAlt,
        _ => KeyCode.None,
    };
}
