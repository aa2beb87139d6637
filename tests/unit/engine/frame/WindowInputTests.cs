/*
 * Feeds hand-made SDL events to a WindowInput and checks the InputEvents that come out in the
 * queue. The small helpers each wrap one kind of SDL event and pass it on through Take. Both
 * window and queue live for one test, so the fingers held and the word being composed carry over
 * from one event to the next within it.
 */
using System.Text;
using SDL;

namespace Holm.Engine.Tests;

public sealed unsafe class WindowInputTests
{
    // A window of 750 x 1000 units on a screen with two pixels for each.
    private readonly WindowInput m_window = new() { size = new Vector2(1500, 2000), density = 2 };
    private readonly InputQueue m_queue = new();

    [Fact]
    public void Places_are_pixels_from_the_lower_left_for_mouse_wheel_and_fingers()
    {
        // SDL counts from the top in window units: x is 100 * 2 = 200 and y is 2000 - 200.5 * 2 =
        // 1599.
        var motion = new SDL_MouseMotionEvent
        {
            type = SDL_EventType.SDL_EVENT_MOUSE_MOTION,
            x = 100,
            y = 200.5f,
        };
        Take(new SDL_Event { motion = motion });
        // The sideways amount changes its sign on the way, the upright one keeps it.
        var wheel = new SDL_MouseWheelEvent
        {
            type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL,
            mouse_x = 100,
            mouse_y = 0,
            x = 0.25f,
            y = -0.5f,
        };
        Take(new SDL_Event { wheel = wheel });
        // Fingers come as fractions of the window, so 0.25 gives (375, 1500). SDL's ids become the
        // lowest free numbers: 77 is 0 and 78 is 1, and once 77 is lifted, 79 gets 0 again.
        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 77, 0.5f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 78, 0.25f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 77, 0.5f);
        Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 79, 0.1f);

        // The age depends on the clock, so it is set to 0 before comparing.
        Assert.Equal(
            [
                new InputEvent(InputKind.PointerMove, position: new Vector2(200, 1599), isMouse: true),
                new InputEvent(InputKind.Wheel, position: new Vector2(200, 2000), amount: -0.5f, sideways: -0.25f),
                new InputEvent(InputKind.PointerDown, finger: 0, position: new Vector2(750, 1000)),
                new InputEvent(InputKind.PointerDown, finger: 1, position: new Vector2(375, 1500)),
                new InputEvent(InputKind.PointerUp, finger: 0, position: new Vector2(750, 1000)),
                new InputEvent(InputKind.PointerDown, finger: 0, position: new Vector2(150, 1800)),
            ],
            m_queue.events.ToArray().Select(input => input with { age = 0 })
        );
    }

    [Fact]
    public void A_half_typed_word_has_the_keys_to_itself()
    {
        // While a word is being composed, Return belongs to it and gives no event. The one Return
        // expected below comes from the keypad's Enter, pressed after the composing has ended. The
        // mute key has no KeyCode to map to and is dropped.
        Compose("cheng");
        Press(SDL_Keycode.SDLK_RETURN);
        Compose("");
        Press(SDL_Keycode.SDLK_KP_ENTER);
        Press(SDL_Keycode.SDLK_A);
        Press(SDL_Keycode.SDLK_MUTE);
        Assert.Equal([KeyCode.Return, KeyCode.A], [.. m_queue.events.ToArray().Where(e => e.kind == InputKind.KeyDown).Select(e => e.key)]);
    }

    private void Take(SDL_Event happened) => m_window.Take(happened, m_queue);

    private void Finger(SDL_EventType type, ulong id, float at)
    {
        var finger = new SDL_TouchFingerEvent
        {
            type = type,
            fingerID = (SDL_FingerID)id,
            x = at,
            y = at,
        };
        Take(new SDL_Event { tfinger = finger });
    }

    private void Press(SDL_Keycode key) =>
        Take(
            new SDL_Event
            {
                key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = key },
            }
        );

    private void Compose(string word)
    {
        // SDL texts end in a zero byte. It also keeps the array from being empty, for which fixed
        // would give a null pointer. The bytes are pinned only during Take, so the text has to be
        // read within that call.
        fixed (byte* text = Encoding.UTF8.GetBytes(word + '\0'))
            Take(
                new SDL_Event
                {
                    edit = new SDL_TextEditingEvent { type = SDL_EventType.SDL_EVENT_TEXT_EDITING, text = text },
                }
            );
    }
}
