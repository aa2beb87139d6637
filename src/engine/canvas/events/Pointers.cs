namespace Holm.Engine;

/// <summary>Turns what the player does into events of the objects on the canvases: the topmost graphic gets the pointer.</summary>
public static class Pointers
{
    private const int MostFingers = 2;
    private const float LongPressTime = 0.5f;

    // Within this a second press at the same place belongs to the first.
    private const float SecondPressTime = 0.3f;

    // Whoever presses on and on needs so long to see that something else has come under his pointer.
    private const float RushTime = 0.8f;

    private static readonly PointerEvent?[] s_fingers = new PointerEvent?[MostFingers];
    private static readonly PointerEvent s_wheel = new();

    private static (PressShield? over, SceneObject? on, Vector2 at, float time) s_lastPress;

    // When he last pressed, let go or typed anything.
    private static float s_lastAct = float.NegativeInfinity;

    // The presses in a row that have been swallowed.
    private static (Vector2 at, float first, float last) s_rush = NoRush;
    private static (Vector2, float, float) NoRush => (default, float.NegativeInfinity, float.NegativeInfinity);

    /// <summary>Pixels a pointer moves before its press becomes a drag.</summary>
    private static float DragThreshold => 10 * Screen.density;

    private static float MissDistance => 16 * Screen.density;

    /// <summary>What gets the keyboard.</summary>
    public static SceneObject? selected { get; private set; }

    /// <summary>Whether what happens now may be the player's doing.</summary>
    internal static bool HasActedWithin(float seconds) => Time.unscaledTime - s_lastAct < seconds;

    /// <summary>Gives the keyboard to an object, or to nobody.</summary>
    public static void Select(SceneObject? target)
    {
        if (selected == target)
            return;
        var before = selected;
        selected = target;
        if (before != null)
            Guarded(before, static handler => handler.OnDeselect());
        if (target != null)
            Guarded(target, static handler => handler.OnSelect());
    }

    /// <summary>What a click at that place has only just missed; null when nothing near it takes clicks but what it hit.</summary>
    public static SceneObject? FindMissed(Vector2 at)
    {
        var hit = PointerKind.Click.FindHandler(CanvasHit.Find(at).target);
        for (var angle = 0f; angle < 2 * MathF.PI; angle += MathF.PI / 4)
        {
            var near = at + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * MissDistance;
            if (PointerKind.Click.FindHandler(CanvasHit.Find(near).target) is { } missed && missed != hit)
                return missed;
        }
        return null;
    }

    internal static void Read(InputQueue queue)
    {
        foreach (var e in queue.events)
        {
            if (e.kind != InputKind.PointerMove)
                s_lastAct = Time.unscaledTime;
            if (e.kind is InputKind.KeyDown or InputKind.KeyUp or InputKind.Text or InputKind.Composition)
                Type(e);
            else if (e.kind == InputKind.Wheel)
                Turn(e);
            else if ((uint)e.finger < MostFingers)
                Point(e);
        }
        foreach (var finger in s_fingers)
            if (finger is { MayPressLong: true } && Time.unscaledTime - finger.PressTime >= LongPressTime)
                PressLong(finger);
    }

    internal static void Reset()
    {
        Array.Clear(s_fingers);
        (selected, s_lastPress, s_rush, s_lastAct) = (null, default, NoRush, float.NegativeInfinity);
        GoneButtons.Reset();
    }

    /// <summary>
    /// Whether a press there would be swallowed: its window has just opened, the window or the button that lay there has just gone, by the last press or
    /// by itself, or it follows at once on others that were swallowed.
    /// </summary>
    internal static bool IsTooEarly(SceneObject? target, Vector2 at, float time)
    {
        var (over, on, place, last) = s_lastPress;
        var isGone = over is { isActiveAndEnabled: false } || on is { activeInHierarchy: false };
        return isGone && Follows(at, time, place, last)
            || PressShield.Covers(target, time)
            || GoneButtons.LayAt(at, time)
            || IsInRush(at, time) && time - s_rush.first < RushTime;
    }

    private static bool IsInRush(Vector2 at, float time) => Follows(at, time, s_rush.at, s_rush.last);

    private static bool Follows(Vector2 at, float time, Vector2 place, float last) =>
        time - last < SecondPressTime && Vector2.Distance(at, place) < DragThreshold;

    private static void Point(in InputEvent e)
    {
        if (e.kind == InputKind.PointerDown)
            s_fingers[e.finger] = Press(e);
        if (s_fingers[e.finger] is not { } finger)
            return;
        if (e.kind == InputKind.PointerMove)
            Move(finger, e.position);
        if (e.kind != InputKind.PointerUp)
            return;
        if (e.position != finger.position)
            Move(finger, e.position);
        s_fingers[e.finger] = null;
        Release(finger);
    }

    private static PointerEvent Press(in InputEvent e)
    {
        var hit = CanvasHit.Find(e.position);
        var finger = new PointerEvent
        {
            pointerId = e.finger,
            position = e.position,
            pressPosition = e.position,
            pointerOver = hit.target,
            camera = hit.camera,
            PressTime = Time.unscaledTime - e.age,
        };
        if (IsTooEarly(hit.target, e.position, finger.PressTime))
        {
            s_rush = (e.position, IsInRush(e.position, finger.PressTime) ? s_rush.first : finger.PressTime, finger.PressTime);
            return finger;
        }
        s_rush = NoRush;
        s_lastPress = (PressShield.Above(hit.target), null, e.position, finger.PressTime);
        finger.pointerDrag = PointerKind.Drag.FindHandler(hit.target);
        Select(KeyboardAbove(hit.target));
        if (ScrollRect.Catch(hit.target))
            return finger;
        finger.Entered = PointerKind.FindHandler(hit.target, PointerKind.Enter, PointerKind.Exit);
        finger.pointerPress = PointerKind.FindHandler(hit.target, PointerKind.Down, PointerKind.Click);
        s_lastPress.on = finger.pointerPress;
        finger.MayClick = true;
        finger.MayPressLong = PointerKind.LongPress.FindHandler(hit.target) is not null;

        PointerKind.Enter.Send(finger.Entered, finger);
        PointerKind.Down.Send(finger.pointerPress, finger);
        return finger;
    }

    private static void Move(PointerEvent finger, Vector2 position)
    {
        (finger.delta, finger.position) = (position - finger.position, position);
        finger.pointerOver = CanvasHit.Find(position).target;
        MoveOver(finger);
        if (!finger.dragging && Vector2.Distance(position, finger.pressPosition) >= DragThreshold)
            BeginDrag(finger);
        if (finger.dragging)
            PointerKind.Drag.Send(finger.pointerDrag, finger);
    }

    private static void BeginDrag(PointerEvent finger)
    {
        finger.MayPressLong = false;
        if (finger.pointerDrag == null)
            return;
        var moved = finger.position - finger.pressPosition;
        if (Math.Abs(moved.x) > 2 * Math.Abs(moved.y) && finger.pointerDrag.GetComponent<ScrollRect>() is { passesSideways: true } list)
            finger.pointerDrag = PointerKind.Drag.FindHandler(list.transform.parent?.sceneObject) ?? finger.pointerDrag;
        finger.dragging = true;
        PointerKind.BeginDrag.Send(finger.pointerDrag, finger);
        if (finger.pointerPress == finger.pointerDrag)
            return;
        // What lies below a dragged view was pressed by mistake.
        PointerKind.Up.Send(finger.pointerPress, finger);
        (finger.pointerPress, finger.MayClick) = (null, false);
    }

    private static void MoveOver(PointerEvent finger)
    {
        var entered = PointerKind.FindHandler(finger.pointerOver, PointerKind.Enter, PointerKind.Exit);
        if (entered == finger.Entered)
            return;
        PointerKind.Exit.Send(finger.Entered, finger);
        finger.Entered = entered;
        PointerKind.Enter.Send(entered, finger);
    }

    private static void Release(PointerEvent finger)
    {
        PointerKind.Up.Send(finger.pointerPress, finger);
        var clicked = PointerKind.Click.FindHandler(finger.pointerOver);
        if (finger.MayClick && clicked != null && clicked == finger.pointerPress)
            PointerKind.Click.Send(clicked, finger);
        if (finger.dragging)
            PointerKind.EndDrag.Send(finger.pointerDrag, finger);
    }

    private static void PressLong(PointerEvent finger)
    {
        finger.MayPressLong = finger.MayClick = false;
        PointerKind.LongPress.Send(PointerKind.LongPress.FindHandler(finger.pointerOver), finger);
    }

    private static void Turn(in InputEvent e)
    {
        var hit = CanvasHit.Find(e.position);
        // Fingers on a touchpad never go quite straight.
        var isUpright = Math.Abs(e.amount) >= Math.Abs(e.sideways);
        s_wheel.position = e.position;
        s_wheel.scroll = isUpright ? e.amount : 0;
        s_wheel.scrollSideways = isUpright ? 0 : e.sideways;
        (s_wheel.pointerOver, s_wheel.camera) = (hit.target, hit.camera);
        PointerKind.Scroll.Send(FindTurned(hit.target), s_wheel);
    }

    /// <summary>The nearest one that can still follow the wheel. Only where nothing goes up or down, an ordinary wheel goes sideways.</summary>
    private static SceneObject? FindTurned(SceneObject? from)
    {
        var (strip, isInUpright) = ((SceneObject?)null, false);
        for (var at = PointerKind.Scroll.FindHandler(from); at != null; at = Above(at))
        {
            if (at.GetComponent<ScrollRect>() is not { } list || list.CanFollow(s_wheel))
                return at;
            isInUpright |= list.hasMoreUpright;
            if (!list.vertical && strip == null)
                strip = at;
        }
        return isInUpright && s_wheel.scroll != 0 ? null : strip;

        static SceneObject? Above(SceneObject list) => PointerKind.Scroll.FindHandler(list.transform.parent?.sceneObject);
    }

    private static void Type(InputEvent e)
    {
        if (selected == null)
            return;
        if (selected.activeInHierarchy)
            Guarded(selected, handler => handler.OnInput(e));
        else
            Select(null);
    }

    private static SceneObject? KeyboardAbove(SceneObject? from)
    {
        for (var at = from == null ? null : from.transform; at is not null; at = at.parent)
            if (at.GetComponent<IKeyboardHandler>() is Behaviour { isActiveAndEnabled: true })
                return at.sceneObject;
        return null;
    }

    private static void Guarded(SceneObject target, Action<IKeyboardHandler> call)
    {
        if (target.GetComponent<IKeyboardHandler>() is not { } handler)
            return;
        try
        {
            call(handler);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"keyboard input of {handler.GetType().Name} on '{target.name}'");
        }
    }
}
