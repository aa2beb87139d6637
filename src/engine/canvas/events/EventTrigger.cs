namespace Holm.Engine;

/// <summary>What a pointer can do to an object.</summary>
public enum TriggerType
{
    Down,
    Up,
    Click,
    Enter,
    Exit,
    BeginDrag,
    Drag,
    EndDrag,
    Scroll,
    LongPress,
}

/// <summary>Hands the pointer events of its object to listeners. Kinds without a listener go on to the objects above.</summary>
public sealed class EventTrigger : Behaviour
{
    private readonly Signal<PointerEvent>?[] m_signals = new Signal<PointerEvent>?[Enum.GetValues<TriggerType>().Length];

    public Signal<PointerEvent> this[TriggerType type] => m_signals[(int)type] ??= new Signal<PointerEvent>();

    internal void Raise(TriggerType type, PointerEvent e) => m_signals[(int)type]?.Invoke(e);

    /// <summary>Whoever wants to hear of a part of a drag gets all of it.</summary>
    internal bool Takes(TriggerType type) =>
        type == TriggerType.Drag
            ? Listens(TriggerType.BeginDrag) || Listens(TriggerType.Drag) || Listens(TriggerType.EndDrag)
            : Listens(type);

    private bool Listens(TriggerType type) => m_signals[(int)type] is { hasListeners: true };
}
