namespace Holm.Game;

using Holm.Battle;

/// <summary>What an actor's parts tell each other.</summary>
public enum ActorEventType
{
    ActorVisibleChanged,
    RefreshRender,
    ModelCreated,
    ModelShow,
    ModelDestroy,
    BuffImpactInvsible,
    BuffImpactRimEffect,
    AnimImpactEnd,
    SetShootPoint,
    AnimRun,
}

/// <summary>
/// Delivers numbered events to callbacks without an argument or with one. Callbacks may add, remove and send while they are called:
/// who is removed meanwhile still hears the event under way, who is added hears the next.
/// </summary>
public sealed class ActorEventDispatcher
{
    private sealed class EventRegInfo(Delegate callback, object? owner)
    {
        public readonly Delegate callback = callback;
        public readonly object? owner = owner;
        public bool deleted;
    }

    private readonly Dictionary<int, List<EventRegInfo>> m_dictAllEventListener = [];
    private readonly List<int> m_processEevent = [];

    public void AddEventListener(ActorEventType id, Action callback, object? owner) => Add((int)id, callback, owner);

    public void AddEventListener<T>(ActorEventType id, Action<T> callback, object? owner) => Add((int)id, callback, owner);

    public void AddEventListener(EntityVisualEvent id, Action<EntityVisualEvent> callback, object? owner) => Add((int)id, callback, owner);

    public void RemoveEventListener(ActorEventType id, Delegate callback) => Remove((int)id, callback);

    public void RemoveAllListenerByOwner(object owner)
    {
        foreach (var (id, listeners) in m_dictAllEventListener)
            Remove(id, listeners, listener => listener.owner == owner);
    }

    public void SendEvent(ActorEventType id)
    {
        var count = Begin((int)id, out var listeners);
        if (count == 0)
            return;
        for (var i = 0; i < count; i++)
        {
            if (listeners![i].callback is Action call)
                call();
            else
                DLogger.EditorFatal("Invalid event data type: {0}", id);
        }
        End((int)id, listeners!);
    }

    public void SendEvent<T>(ActorEventType id, T value) => Send((int)id, value);

    public void SendEvent(EntityVisualEvent id) => Send((int)id, id);

    private void Send<T>(int id, T value)
    {
        var count = Begin(id, out var listeners);
        if (count == 0)
            return;
        for (var i = 0; i < count; i++)
        {
            if (listeners![i].callback is Action<T> call)
                call(value);
            else
                DLogger.EditorFatal("Invalid event data type: {0}", id);
        }
        End(id, listeners!);
    }

    private int Begin(int id, out List<EventRegInfo>? listeners)
    {
        if (!m_dictAllEventListener.TryGetValue(id, out listeners) || listeners.Count == 0)
            return 0;
        m_processEevent.Add(id);
        return listeners.Count;
    }

    /// <summary>The removed leave once nobody walks their list any more.</summary>
    private void End(int id, List<EventRegInfo> listeners)
    {
        m_processEevent.RemoveAt(m_processEevent.Count - 1);
        if (!m_processEevent.Contains(id))
            listeners.RemoveAll(static listener => listener.deleted);
    }

    private void Add(int id, Delegate callback, object? owner)
    {
        if (!m_dictAllEventListener.TryGetValue(id, out var listeners))
            m_dictAllEventListener[id] = listeners = [];
        foreach (var known in listeners)
        {
            if (known.callback != callback)
                continue;
            if (known.deleted)
                DLogger.EditorWarning("AddEvent hashId deleted, repeat add: {0}", id);
            else
                DLogger.EditorFatal("AddEvent hashId repeated: {0}", id);
            known.deleted = false;
            return;
        }
        listeners.Add(new EventRegInfo(callback, owner));
    }

    private void Remove(int id, Delegate callback)
    {
        if (m_dictAllEventListener.TryGetValue(id, out var listeners))
            Remove(id, listeners, listener => listener.callback == callback);
    }

    private void Remove(int id, List<EventRegInfo> listeners, Predicate<EventRegInfo> isMeant)
    {
        if (!m_processEevent.Contains(id))
            listeners.RemoveAll(isMeant);
        else
            listeners.FindAll(isMeant).ForEach(static listener => listener.deleted = true);
    }
}
