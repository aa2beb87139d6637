namespace Holm.Engine;

/// <summary>A pointer and what it is doing. The same object follows it from down to up.</summary>
public sealed class PointerEvent
{
    public int pointerId { get; internal set; }

    /// <summary>Pixels from the lower left corner of the window.</summary>
    public Vector2 position { get; internal set; }
    public Vector2 pressPosition { get; internal set; }

    /// <summary>Movement since the last event.</summary>
    public Vector2 delta { get; internal set; }

    /// <summary>Notches the wheel was turned; above 0 is away from the player.</summary>
    public float scroll { get; internal set; }

    /// <summary>The same for a wheel or a touchpad that also goes sideways; above 0 is to the left.</summary>
    public float scrollSideways { get; internal set; }
    public bool dragging { get; internal set; }

    /// <summary>The camera that the canvas under the press is seen with.</summary>
    public Camera? camera { get; internal set; }

    /// <summary>The object that took the press, and the one that is being dragged.</summary>
    public SceneObject? pointerPress { get; internal set; }
    public SceneObject? pointerDrag { get; internal set; }

    /// <summary>The topmost object under the pointer.</summary>
    public SceneObject? pointerOver { get; internal set; }

    /// <summary>The pointer's place in the space of a rectangle on the canvas.</summary>
    public Vector2 In(RectTransform rect) => Canvas.ScreenToLocal(rect, position, camera);

    internal SceneObject? Entered { get; set; }
    internal bool MayClick { get; set; }
    internal bool MayPressLong { get; set; }
    internal float PressTime { get; set; }
}

// A component that implements one of these gets the pointer's events of its object, and of the objects below it that don't take them.
/// <summary>The pointer was pressed.</summary>
public interface IPointerDownHandler
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>The pointer was let go after a press here, wherever it is by then.</summary>
public interface IPointerUpHandler
{
    void OnPointerUp(PointerEvent e);
}

/// <summary>The pointer was pressed and let go without leaving.</summary>
public interface IPointerClickHandler
{
    void OnPointerClick(PointerEvent e);
}

/// <summary>The pointer came over it.</summary>
public interface IPointerEnterHandler
{
    void OnPointerEnter(PointerEvent e);
}

/// <summary>The pointer left it.</summary>
public interface IPointerExitHandler
{
    void OnPointerExit(PointerEvent e);
}

/// <summary>A press turned into a drag.</summary>
public interface IBeginDragHandler
{
    void OnBeginDrag(PointerEvent e);
}

/// <summary>The dragged pointer moved.</summary>
public interface IDragHandler
{
    void OnDrag(PointerEvent e);
}

/// <summary>The dragged pointer was let go.</summary>
public interface IEndDragHandler
{
    void OnEndDrag(PointerEvent e);
}

/// <summary>The wheel was turned.</summary>
public interface IScrollHandler
{
    void OnScroll(PointerEvent e);
}

/// <summary>Held for half a second without moving; there is no click then.</summary>
public interface ILongPressHandler
{
    void OnLongPress(PointerEvent e);
}

/// <summary>Gets the keyboard from the press on it until a press somewhere else.</summary>
public interface IKeyboardHandler
{
    void OnSelect();
    void OnDeselect();
    void OnInput(in InputEvent e);
}
