/*
 * Carries input both ways between SDL and the engine. Take passes an event through Read, which
 * picks a helper by its type, and queues the result; FollowCaret reads Input.caret and switches
 * SDL's text input to match. Both rely on size and density being current, since these convert
 * SDL's places, counted from the top left, into pixels from the lower left and back. They also
 * share the composing flag, which decides whether key presses get through.
 */
using SDL;
using static SDL.SDL3;

namespace Holm.Engine;

/// <summary>Turns the system's events about keys, text and pointers into ours.</summary>
internal sealed unsafe class WindowInput
{
    // The fingers that are down, in the order of our numbers for them.
    private readonly SDL_FingerID?[] m_fingers = new SDL_FingerID?[2];
    private bool m_isComposing;
    /// <summary>
    /// The caret last told to the system; null means that text input is off.
    /// </summary>
    private Rect? m_caret;

    /// <summary>Of the window, in pixels.</summary>
    public Vector2 size { get; set; }

    /// <summary>Pixels in each of the units in which the system counts places.</summary>
    public float density { get; set; } = 1;

    /// <summary>
    /// Both times are in nanoseconds, so an event stamped 5,000,000 before now gets an age of 0.005
    /// seconds. What Read turns into null isn't queued.
    /// </summary>
    public void Take(in SDL_Event happened, InputQueue to)
    {
        if (Read(happened) is { } input)
            to.Add(input with { age = (SDL_GetTicksNS() - happened.common.timestamp) / 1e9f });
    }

    /// <summary>Has the system listen to text while a field is written in, and show its own windows beside the caret.</summary>
    public void FollowCaret(SDL_Window* window)
    {
        if (m_caret == Input.caret)
            return;
        if (Input.caret is not { } caret)
        {
            // Stopping text input ends the half-typed word as well; were the flag left set, later
            // key presses would stay swallowed.
            SDL_StopTextInput(window);
            m_isComposing = false;
        }
        else
        {
            // With a window height of 1000, a density of 2 and a yMax of 300, y is 350. Sizes
            // round up, so a caret one pixel wide still gets a width of 1.
            var place = new SDL_Rect
            {
                x = (int)(caret.x / density),
                y = (int)((size.y - caret.yMax) / density),
                w = (int)MathF.Ceiling(caret.width / density),
                h = (int)MathF.Ceiling(caret.height / density),
            };
            SDL_SetTextInputArea(window, &place, 0);
            // A caret that only moves needs just the new area; text input starts when there was no
            // caret before.
            if (m_caret is null)
                SDL_StartTextInput(window);
        }
        m_caret = Input.caret;
    }

    /// <summary>
    /// Releases get through even during composition, or a key pressed before it would stay held in
    /// Input. The wheel's sideways turn changes sign because SDL counts rightwards as positive, the
    /// queue towards the beginning.
    /// </summary>
    private InputEvent? Read(in SDL_Event e) =>
        e.Type switch
        {
            // A half-typed word has the keys to itself.
            SDL_EventType.SDL_EVENT_KEY_DOWN => m_isComposing ? null : OfKey(InputKind.KeyDown, e.key.key),
            SDL_EventType.SDL_EVENT_KEY_UP => OfKey(InputKind.KeyUp, e.key.key),
            SDL_EventType.SDL_EVENT_TEXT_INPUT => new InputEvent(InputKind.Text, text: PtrToStringUTF8(e.text.text)),
            SDL_EventType.SDL_EVENT_TEXT_EDITING => Compose(PtrToStringUTF8(e.edit.text) ?? ""),
            SDL_EventType.SDL_EVENT_MOUSE_MOTION => new InputEvent(
                InputKind.PointerMove,
                position: At(e.motion.x, e.motion.y),
                isMouse: true
            ),
            SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE => new InputEvent(InputKind.PointerLeave),
            SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN => OfButton(InputKind.PointerDown, e.button),
            SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP => OfButton(InputKind.PointerUp, e.button),
            SDL_EventType.SDL_EVENT_MOUSE_WHEEL => new InputEvent(
                InputKind.Wheel,
                position: At(e.wheel.mouse_x, e.wheel.mouse_y),
                amount: e.wheel.y,
                sideways: -e.wheel.x
            ),
            SDL_EventType.SDL_EVENT_FINGER_DOWN => OfFinger(InputKind.PointerDown, e.tfinger),
            SDL_EventType.SDL_EVENT_FINGER_MOTION => OfFinger(InputKind.PointerMove, e.tfinger),
            SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED => OfFinger(InputKind.PointerUp, e.tfinger),
            _ => null,
        };

    /// <summary>
    /// At density 2 in a window 1000 pixels high, (10, 20) becomes (20, 960).
    /// </summary>
    private Vector2 At(float x, float y) => new(x * density, size.y - y * density);

    private InputEvent Compose(string word)
    {
        // An empty word means that the composition is over, so keys count again.
        m_isComposing = word != "";
        return new InputEvent(InputKind.Composition, text: word);
    }

    private static InputEvent? OfKey(InputKind kind, SDL_Keycode key) =>
        Translate(key) is not KeyCode.None and var known ? new InputEvent(kind, known) : null;

    private InputEvent? OfButton(InputKind kind, in SDL_MouseButtonEvent e) =>
        e.Button == SDLButton.SDL_BUTTON_LEFT ? new InputEvent(kind, position: At(e.x, e.y), isMouse: true) : null;

    private InputEvent? OfFinger(InputKind kind, in SDL_TouchFingerEvent e)
    {
        // A press looks for the first empty slot, a move or lift for the slot that holds its id.
        // With two fingers down a third finds none, and its later moves and lift are dropped too.
        var finger = Array.IndexOf(m_fingers, kind == InputKind.PointerDown ? null : e.fingerID);
        if (finger < 0)
            return null;
        // A lift empties the slot for the next press, while the other finger keeps its number.
        if (kind != InputKind.PointerMove)
            m_fingers[finger] = kind == InputKind.PointerDown ? e.fingerID : null;
        // Places come as shares of the window.
        return new InputEvent(kind, finger: finger, position: new Vector2(e.x * size.x, (1 - e.y) * size.y));
    }

    // Letters and digits have the same numbers on both sides, and so have the keys that ASCII knows.
    private static KeyCode Translate(SDL_Keycode key) =>
        key switch
        {
            >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z or >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9 => (KeyCode)key,
            SDL_Keycode.SDLK_BACKSPACE or SDL_Keycode.SDLK_TAB or SDL_Keycode.SDLK_RETURN => (KeyCode)key,
            SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_SPACE or SDL_Keycode.SDLK_DELETE => (KeyCode)key,
            >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => KeyCode.F1 + (int)(key - SDL_Keycode.SDLK_F1),
            SDL_Keycode.SDLK_KP_ENTER => KeyCode.Return,
            SDL_Keycode.SDLK_UP => KeyCode.UpArrow,
            SDL_Keycode.SDLK_DOWN => KeyCode.DownArrow,
            SDL_Keycode.SDLK_LEFT => KeyCode.LeftArrow,
            SDL_Keycode.SDLK_RIGHT => KeyCode.RightArrow,
            SDL_Keycode.SDLK_HOME => KeyCode.Home,
            SDL_Keycode.SDLK_END => KeyCode.End,
            SDL_Keycode.SDLK_PAGEUP => KeyCode.PageUp,
            SDL_Keycode.SDLK_PAGEDOWN => KeyCode.PageDown,
            SDL_Keycode.SDLK_LSHIFT => KeyCode.LeftShift,
            SDL_Keycode.SDLK_RSHIFT => KeyCode.RightShift,
            SDL_Keycode.SDLK_LCTRL or SDL_Keycode.SDLK_LGUI => KeyCode.LeftControl,
            SDL_Keycode.SDLK_RCTRL or SDL_Keycode.SDLK_RGUI => KeyCode.RightControl,
            SDL_Keycode.SDLK_LALT => KeyCode.LeftAlt,
            SDL_Keycode.SDLK_RALT => KeyCode.RightAlt,
            _ => KeyCode.None,
        };
}
