/*
 * Joins each kind of pointer event to the interface that receives it. Delivery takes two steps: a
 * search climbs from an object through its parents to the nearest taker, then Send delivers to
 * that one object and climbs no further, so callers search first. An EventTrigger counts as a
 * taker through its listeners, other behaviours through the interface they implement.
 */
namespace Holm.Engine;

/// <summary>A kind of pointer event: who takes it, and how it is handed over.</summary>
internal abstract class PointerKind(TriggerType type)
{
    public static readonly PointerKind Down = new PointerKind<IPointerDownHandler>(TriggerType.Down, static (to, e) => to.OnPointerDown(e));
    public static readonly PointerKind Up = new PointerKind<IPointerUpHandler>(TriggerType.Up, static (to, e) => to.OnPointerUp(e));
    public static readonly PointerKind Click = new PointerKind<IPointerClickHandler>(
        TriggerType.Click,
        static (to, e) => to.OnPointerClick(e)
    );
    public static readonly PointerKind Enter = new PointerKind<IPointerEnterHandler>(
        TriggerType.Enter,
        static (to, e) => to.OnPointerEnter(e)
    );
    public static readonly PointerKind Exit = new PointerKind<IPointerExitHandler>(TriggerType.Exit, static (to, e) => to.OnPointerExit(e));
    public static readonly PointerKind BeginDrag = new PointerKind<IBeginDragHandler>(
        TriggerType.BeginDrag,
        static (to, e) => to.OnBeginDrag(e)
    );
    public static readonly PointerKind Drag = new PointerKind<IDragHandler>(TriggerType.Drag, static (to, e) => to.OnDrag(e));
    public static readonly PointerKind EndDrag = new PointerKind<IEndDragHandler>(TriggerType.EndDrag, static (to, e) => to.OnEndDrag(e));
    public static readonly PointerKind Scroll = new PointerKind<IScrollHandler>(TriggerType.Scroll, static (to, e) => to.OnScroll(e));
    public static readonly PointerKind LongPress = new PointerKind<ILongPressHandler>(
        TriggerType.LongPress,
        static (to, e) => to.OnLongPress(e)
    );

    /// <summary>The nearest object from here upwards that takes this kind.</summary>
    public SceneObject? FindHandler(SceneObject? from) => FindHandler(from, this, this);

    /// <summary>The nearest object that takes one or the other.</summary>
    public static SceneObject? FindHandler(SceneObject? from, PointerKind one, PointerKind other)
    {
        // Taking one of the two is enough, so a search for Down and Click may return an object
        // that takes only Click; Down.Send then finds no receiver there and does nothing.
        for (var at = from == null ? null : from.transform; at is not null; at = at.parent)
            if (one.IsTakenBy(at.sceneObject) || other.IsTakenBy(at.sceneObject))
                return at.sceneObject;
        return null;
    }

    /// <summary>The nearest object that a press or a drag would reach.</summary>
    public static SceneObject? FindPressed(SceneObject? from)
    {
        // The three kinds are asked at each step before going up, so nearness beats kind: a button
        // that takes Click inside a list that takes Drag is returned, not the list.
        for (var at = from == null ? null : from.transform; at is not null; at = at.parent)
            if (Down.IsTakenBy(at.sceneObject) || Click.IsTakenBy(at.sceneObject) || Drag.IsTakenBy(at.sceneObject))
                return at.sceneObject;
        return null;
    }

    /// <summary>Hands the event to everything on the object that takes it, unless the object is gone, over or switched off.</summary>
    public void Send(SceneObject? to, PointerEvent e)
    {
        // The target may have been found back at the press, and can be destroyed or switched off
        // before the release is sent.
        if (to == null || !to.activeInHierarchy || Afterimage.Covers(to))
            return;
        // By index: a handler may add or remove components.
        for (var i = 0; i < to.Components.Count; i++)
        {
            if (to.Components[i] is not Behaviour { isActiveAndEnabled: true } receiver)
                continue;
            // A handler that throws is logged, and the components after it still get the event.
            try
            {
                HandOver(receiver, e);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, $"{type} of {receiver.GetType().Name} on '{to.name}'");
            }
            (receiver as EventTrigger)?.Raise(type, e);
        }
    }

    protected abstract bool IsTaken(Behaviour by);
    protected abstract void HandOver(Behaviour to, PointerEvent e);

    private bool IsTakenBy(SceneObject target)
    {
        // A trigger without a listener for this kind doesn't stop the search, while for Drag a
        // listener to BeginDrag or EndDrag is enough. Disabled behaviours don't count.
        foreach (var component in target.Components)
            if (
                component is Behaviour { isActiveAndEnabled: true } behaviour
                && (behaviour is EventTrigger trigger ? trigger.Takes(type) : IsTaken(behaviour))
            )
                return true;
        return false;
    }
}

internal sealed class PointerKind<T>(TriggerType type, Action<T, PointerEvent> call) : PointerKind(type)
    where T : class
{
    protected override bool IsTaken(Behaviour by) => by is T;

    protected override void HandOver(Behaviour to, PointerEvent e)
    {
        // Send comes here with active behaviours without asking IsTaken first, so those that don't
        // implement T are passed over at this point.
        if (to is T handler)
            call(handler, e);
    }
}
