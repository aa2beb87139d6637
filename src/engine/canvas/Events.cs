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
    public Vector2 scrollDelta { get; internal set; }
    public bool dragging { get; internal set; }

    /// <summary>The object that took the press, and the one that is being dragged.</summary>
    public SceneObject? pointerPress { get; internal set; }
    public SceneObject? pointerDrag { get; internal set; }

    /// <summary>The topmost object under the pointer.</summary>
    public SceneObject? pointerEnter { get; internal set; }
}

public interface IPointerDownHandler { void OnPointerDown(PointerEvent e); }
public interface IPointerUpHandler { void OnPointerUp(PointerEvent e); }
public interface IPointerClickHandler { void OnPointerClick(PointerEvent e); }
public interface IPointerEnterHandler { void OnPointerEnter(PointerEvent e); }
public interface IPointerExitHandler { void OnPointerExit(PointerEvent e); }
public interface IBeginDragHandler { void OnBeginDrag(PointerEvent e); }
public interface IDragHandler { void OnDrag(PointerEvent e); }
public interface IEndDragHandler { void OnEndDrag(PointerEvent e); }
public interface IScrollHandler { void OnScroll(PointerEvent e); }

public enum TriggerType { Down, Up, Click, Enter, Exit, BeginDrag, Drag, EndDrag, LongPress }

/// <summary>Hands pointer events of its object to listeners.</summary>
public sealed class EventTrigger : Behaviour
{
    public Signal<PointerEvent> this[TriggerType type] => throw new NotImplementedException();
}
