namespace Holm.Engine;

/// <summary>What a finger did since the last frame.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
}

/// <summary>A finger on the screen, or the left button of the mouse, which is finger 0. Positions are pixels from the lower left corner.</summary>
public readonly record struct Touch(int fingerId, TouchPhase phase, Vector2 position, Vector2 deltaPosition);

/// <summary>What keys and pointers do in this frame. Whoever needs each event in its order reads the queue instead.</summary>
public static class Input
{
    private struct Finger
    {
        public bool isOn,
            isLifted;
        public Touch touch;
    }

    private static readonly bool[] s_held = new bool[512];
    private static readonly int[] s_downAt = new int[512],
        s_upAt = new int[512];
    private static readonly Finger[] s_fingers = new Finger[2];

    /// <summary>Where the mouse is, or the first finger was last.</summary>
    public static Vector2 pointerPosition { get; private set; }
    public static bool pointerDown { get; private set; }
    public static bool pointerHeld { get; private set; }
    public static bool pointerUp { get; private set; }

    /// <summary>Notches the wheel was turned; above 0 is away from the player.</summary>
    public static float wheel { get; private set; }

    /// <summary>What was typed.</summary>
    public static string text { get; private set; } = "";

    /// <summary>Where the field that has the keyboard is written in, in pixels from the lower left corner; null while there is none.</summary>
    public static Rect? caret { get; internal set; }

    public static int touchCount => (s_fingers[0].isOn ? 1 : 0) + (s_fingers[1].isOn ? 1 : 0);

    /// <summary>The fingers that are down, or were lifted in this frame, in the order of their ids.</summary>
    public static Touch GetTouch(int index)
    {
        if ((uint)index >= (uint)touchCount)
            throw new ArgumentOutOfRangeException(nameof(index));
        return s_fingers[s_fingers[0].isOn ? index : 1].touch;
    }

    public static bool GetKey(KeyCode key) => s_held[(int)key];

    public static bool GetKeyDown(KeyCode key) => s_downAt[(int)key] == Time.frameCount;

    public static bool GetKeyUp(KeyCode key) => s_upAt[(int)key] == Time.frameCount;

    /// <summary>A field has used the key for itself: in this frame nobody else is to take it for a new press.</summary>
    internal static void Spend(KeyCode key) => s_downAt[(int)key] = -1;

    internal static void Read(InputQueue queue)
    {
        wheel = 0;
        text = "";
        pointerDown = false;
        pointerUp = false;
        foreach (ref var finger in s_fingers.AsSpan())
            Settle(ref finger);
        foreach (ref readonly var e in queue.events)
            Take(e);
    }

    internal static void Reset()
    {
        Array.Clear(s_held);
        Array.Fill(s_downAt, -1);
        Array.Fill(s_upAt, -1);
        Array.Clear(s_fingers);
        pointerPosition = default;
        pointerHeld = false;
        caret = null;
    }

    private static void Settle(ref Finger finger)
    {
        if (finger.touch.phase == TouchPhase.Ended)
            finger.isOn = false;
        finger.touch = finger.touch with { phase = finger.isLifted ? TouchPhase.Ended : TouchPhase.Stationary, deltaPosition = default };
        finger.isLifted = false;
    }

    private static void Take(in InputEvent e)
    {
        switch (e.kind)
        {
            case InputKind.KeyDown:
                if (!s_held[(int)e.key])
                    s_downAt[(int)e.key] = Time.frameCount;
                s_held[(int)e.key] = true;
                break;
            case InputKind.KeyUp:
                s_held[(int)e.key] = false;
                s_upAt[(int)e.key] = Time.frameCount;
                break;
            case InputKind.Wheel:
                wheel += e.amount;
                break;
            case InputKind.Text:
                text += e.text;
                break;
            case InputKind.Composition:
            case InputKind.PointerLeave:
                break;
            default:
                if (e.finger == 0)
                    PointTo(e);
                if ((uint)e.finger < (uint)s_fingers.Length)
                    Touch(ref s_fingers[e.finger], e);
                break;
        }
    }

    private static void PointTo(in InputEvent e)
    {
        pointerPosition = e.position;
        if (e.kind == InputKind.PointerDown)
            pointerDown = pointerHeld = true;
        if (e.kind == InputKind.PointerUp)
            (pointerUp, pointerHeld) = (true, false);
    }

    private static void Touch(ref Finger finger, in InputEvent e)
    {
        if (e.kind == InputKind.PointerDown)
            finger = new Finger { isOn = true, touch = new Touch(e.finger, TouchPhase.Began, e.position, default) };
        else if (!finger.isOn)
            return;
        var (phase, moved) = (finger.touch.phase, e.position - finger.touch.position);
        // A tap within one frame still shows both its phases, one frame after the other.
        if (e.kind == InputKind.PointerUp && phase == TouchPhase.Began)
            finger.isLifted = true;
        else if (e.kind == InputKind.PointerUp)
            phase = TouchPhase.Ended;
        else if (phase == TouchPhase.Stationary && moved != Vector2.zero)
            phase = TouchPhase.Moved;
        finger.touch = new Touch(e.finger, phase, e.position, finger.touch.deltaPosition + moved);
    }
}
