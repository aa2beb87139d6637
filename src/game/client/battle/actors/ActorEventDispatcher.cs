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
    // An actor has about a dozen listeners for all its events: one list is quicker, and far less to make at each birth, than a list for each event.
    private readonly List<EventRegInfo> m_listeners = new(16);
    private readonly List<int> m_processEevent = [];
    private bool m_hasDeleted;

    /// <summary>One that is deleted while its own event is under way still hears that.</summary>
    private readonly record struct EventRegInfo(int id, Delegate callback, object? owner, bool deleted = false, bool isDeaf = false);

    public void AddEventListener(ActorEventType id, Action callback, object? owner) => Add((int)id, callback, owner);

    public void AddEventListener<T>(ActorEventType id, Action<T> callback, object? owner) => Add((int)id, callback, owner);

    public void AddEventListener(EntityVisualEvent id, Action<EntityVisualEvent> callback, object? owner) => Add((int)id, callback, owner);

    public void RemoveEventListener(ActorEventType id, Delegate callback) =>
        Remove(listener => listener.id == (int)id && listener.callback == callback);

    public void RemoveAllListenerByOwner(object owner) => Remove(listener => listener.owner == owner);

    public void SendEvent(ActorEventType id) => Send<object?>((int)id, null, hasValue: false);

    public void SendEvent<T>(ActorEventType id, T value) => Send((int)id, value, hasValue: true);

    public void SendEvent(EntityVisualEvent id) => Send((int)id, id, hasValue: true);

    private void Send<T>(int id, T value, bool hasValue)
    {
        m_processEevent.Add(id);
        try
        {
            for (int i = 0, count = m_listeners.Count; i < count; i++)
            {
                var listener = m_listeners[i];
                if (listener.id != id || listener.isDeaf)
                    continue;
                if (hasValue && listener.callback is Action<T> callWith)
                    callWith(value);
                else if (!hasValue && listener.callback is Action call)
                    call();
                else
                    DLogger.EditorFatal("Invalid event data type: {0}", id);
            }
        }
        finally
        {
            m_processEevent.RemoveAt(m_processEevent.Count - 1);
            CleanUp();
        }
    }

    private void Add(int id, Delegate callback, object? owner)
    {
        for (var i = 0; i < m_listeners.Count; i++)
        {
            var known = m_listeners[i];
            if (known.id != id || known.callback != callback)
                continue;
            if (known.deleted)
                DLogger.EditorWarning("AddEvent hashId deleted, repeat add: {0}", id);
            else
                DLogger.EditorFatal("AddEvent hashId repeated: {0}", id);
            m_listeners[i] = known with { deleted = false, isDeaf = false };
            return;
        }
        m_listeners.Add(new EventRegInfo(id, callback, owner));
    }

    private void Remove(Predicate<EventRegInfo> isMeant)
    {
        for (var i = 0; i < m_listeners.Count; i++)
            if (isMeant(m_listeners[i]))
                (m_listeners[i], m_hasDeleted) = (
                    m_listeners[i] with
                    {
                        deleted = true,
                        isDeaf = !m_processEevent.Contains(m_listeners[i].id),
                    },
                    true
                );
        CleanUp();
    }

    /// <summary>The removed leave once nobody walks the list any more.</summary>
    private void CleanUp()
    {
        if (!m_hasDeleted || m_processEevent.Count > 0)
            return;
        m_listeners.RemoveAll(static listener => listener.deleted);
        m_hasDeleted = false;
    }
}
