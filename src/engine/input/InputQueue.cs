using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>A held key comes as one KeyDown after the other, as the keyboard repeats it.</summary>
public enum InputKind
{
    KeyDown,
    KeyUp,
    PointerDown,
    PointerMove,
    PointerUp,
    Wheel,
    Text,
}

/// <summary>One thing the player did. Positions are pixels from the lower left corner of the window; a wheel event tells its notches in amount.</summary>
public readonly record struct InputEvent(
    InputKind kind,
    KeyCode key = KeyCode.None,
    int finger = 0,
    Vector2 position = default,
    string? text = null,
    float amount = 0
);

/// <summary>What the player did since the last frame, in order. The window and the tours fill the same queue.</summary>
public sealed class InputQueue
{
    private readonly List<InputEvent> m_events = [];

    public ReadOnlySpan<InputEvent> events => CollectionsMarshal.AsSpan(m_events);

    public void Add(in InputEvent input) => m_events.Add(input);

    public void Clear() => m_events.Clear();
}
