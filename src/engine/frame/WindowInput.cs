using Raylib_cs;

namespace Holm.Engine;

/// <summary>Turns what raylib knows about keys, text and pointer into events.</summary>
internal sealed class WindowInput
{
    private readonly InputQueue m_heard = new();
    private readonly List<KeyboardKey> m_heldKeys = [];
    private Vector2 m_pointer = new(-1, -1);
    private bool m_pointerHeld;

    /// <summary>Set once the player has asked to close the window.</summary>
    public bool closeRequested { get; private set; }

    /// <summary>
    /// Takes in what happened since the last call. Raylib only knows the states of that moment, so what begins and ends between
    /// two calls is lost: they should be close together.
    /// </summary>
    public void Listen()
    {
        Raylib.PollInputEvents();
        closeRequested |= Raylib.WindowShouldClose();
        PollKeys(m_heard);
        PollPointer(m_heard);
        for (var c = Raylib.GetCharPressed(); c > 0; c = Raylib.GetCharPressed())
            m_heard.Add(new InputEvent(InputKind.Text, text: char.ConvertFromUtf32(c)));
    }

    public void HandOver(InputQueue to)
    {
        foreach (ref readonly var input in m_heard.events)
            to.Add(input);
        m_heard.Clear();
    }

    // Presses come from raylib's queue, which also knows keys that were let go again within the frame. They go first: of a quick Ctrl+V
    // both keys may be up by now, and Ctrl must not be let go before V is pressed.
    private void PollKeys(InputQueue input)
    {
        var heldBefore = m_heldKeys.Count;
        for (var pressed = Raylib.GetKeyPressed(); pressed != 0; pressed = Raylib.GetKeyPressed())
        {
            var key = (KeyboardKey)pressed;
            if (Translate(key) == KeyCode.None)
                continue;
            if (m_heldKeys.Contains(key))
                input.Add(new InputEvent(InputKind.KeyUp, Translate(key)));
            else
                m_heldKeys.Add(key);
            input.Add(new InputEvent(InputKind.KeyDown, Translate(key)));
        }
        for (var i = heldBefore - 1; i >= 0; i--)
        {
            var key = m_heldKeys[i];
            if (Raylib.IsKeyPressedRepeat(key))
                input.Add(new InputEvent(InputKind.KeyDown, Translate(key)));
            if (Raylib.IsKeyDown(key))
                continue;
            input.Add(new InputEvent(InputKind.KeyUp, Translate(key)));
            m_heldKeys.RemoveAt(i);
        }
    }

    private void PollPointer(InputQueue input)
    {
        var mouse = Raylib.GetMousePosition();
        var scale = Raylib.GetRenderWidth() / (float)Math.Max(1, Raylib.GetScreenWidth());
        var at = new Vector2(mouse.X * scale, Raylib.GetRenderHeight() - mouse.Y * scale);
        if (!at.Equals(m_pointer))
            input.Add(new InputEvent(InputKind.PointerMove, position: at));
        m_pointer = at;
        var held = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (held != m_pointerHeld)
            input.Add(new InputEvent(held ? InputKind.PointerDown : InputKind.PointerUp, position: at));
        m_pointerHeld = held;
        if (Raylib.GetMouseWheelMove() is var notches and not 0)
            input.Add(new InputEvent(InputKind.Wheel, position: at, amount: notches));
    }

    private static KeyCode Translate(KeyboardKey key) =>
        key switch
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
