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

    /// <summary>The mouse isn't over the window any more.</summary>
    PointerLeave,
    Wheel,
    Text,

    /// <summary>The word that an input method is putting together, or none: it stands in the text only once it comes as such.</summary>
    Composition,
}

/// <summary>
/// One thing the player did. Positions are pixels from the lower left corner of the window. A wheel tells its notches, or parts of one:
/// above 0 is towards the beginning of a list, upright or sideways. The age is in seconds, at the beginning of the frame.
/// Only a mouse points at things without pressing them.
/// </summary>
public readonly record struct InputEvent(
    InputKind kind,
    KeyCode key = KeyCode.None,
    int finger = 0,
    Vector2 position = default,
    string? text = null,
    float amount = 0,
    float sideways = 0,
    float age = 0,
    bool isMouse = false
);

/// <summary>What the player did since the last frame, in order. The window and the tours fill the same queue.</summary>
public sealed class InputQueue
{
    private readonly List<InputEvent> m_events = [];

    public ReadOnlySpan<InputEvent> events => CollectionsMarshal.AsSpan(m_events);

    public void Add(in InputEvent input) => m_events.Add(input);

    public void Clear() => m_events.Clear();
}
