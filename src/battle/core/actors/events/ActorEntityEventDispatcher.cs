/*
 * Holds one list of callbacks per event type and calls them on the sender's stack. A sending goes
 * through Begin, a loop over the list and End, and Running counts the sendings of that event in
 * progress. While it isn't zero, removal only marks an entry; End has Purge take marked entries
 * out. Adding the same callback again before then clears the mark. Callbacks are stored as plain
 * delegates, so their types are checked at each call and not at registration.
 */
namespace Holm.Battle;

/// <summary>An actor's own event bus. Listeners run at once, in the order of their list, which is part of the battle's outcome.</summary>
public sealed class ActorEntityEventDispatcher
{
    /// <summary>
    /// Indexed by the event's number, so SnakeMoveFinal has to stay the highest; a list is made
    /// when its event gets its first listener.
    /// </summary>
    private readonly Listeners?[] m_listeners = new Listeners?[(int)ActorEntityEventType.SnakeMoveFinal + 1];

    /// <summary>The callback takes exactly what the event carries.</summary>
    public void AddEventListener(ActorEntityEventType eventId, Delegate callback, object owner)
    {
        var listeners = m_listeners[(int)eventId] ??= new Listeners();
        var present = listeners.Find(callback);
        if (present == null)
        {
            listeners.Add(new EventRegInfo(callback, owner));
        }
        else if (present.Deleted)
        {
            // The marked entry is kept and only unmarked, so the listener stays where it was in
            // the order and Purge passes it over.
            present.Deleted = false;
            BLogger.EditorWarning("AddEvent hashId deleted, repeat add: {0}", eventId);
        }
        else
        {
            BLogger.EditorFatal("AddEvent hashId repeated: {0}", eventId);
        }
    }

    public void RemoveEventListener(ActorEntityEventType eventId, Delegate callback)
    {
        var listeners = m_listeners[(int)eventId];
        var entry = listeners?.Find(callback);
        if (entry == null)
            return;
        // Outside a sending the entry goes at once and those behind it close up in order; taking
        // it out under a running loop would shift the indexes that loop counts by.
        if (listeners!.Running == 0)
            listeners.Remove(entry);
        else
            listeners.DeleteLater(entry, eventId);
    }

    public void RemoveAllListenerByOwner(object owner)
    {
        for (var id = 0; id < m_listeners.Length; id++)
        {
            var listeners = m_listeners[id];
            if (listeners == null)
                continue;
            for (var i = 0; i < listeners.Count; i++)
            {
                var entry = listeners[i];
                if (!ReferenceEquals(entry.Owner, owner))
                    continue;
                // The step back makes the loop look at the listener just moved into this place,
                // which may have the same owner.
                if (listeners.Running == 0)
                    listeners.ReplaceByLast(i--);
                else
                    listeners.DeleteLater(entry, (ActorEntityEventType)id);
            }
        }
    }

    // One form for each number of arguments: they differ in nothing but the call.

    public void SendEvent(ActorEntityEventType eventId)
    {
        var count = Begin(eventId, out var listeners);
        // The list can get shorter than the count taken by Begin when a callback sends the same
        // event and that inner sending purges: with 3 counted and 1 purged, the loop stops at
        // index 2.
        for (var i = 0; i < count && i < listeners!.Count; i++)
        {
            if (listeners[i].Callback is Action call)
                call();
            else
                ReportMismatch(eventId);
        }
        End(eventId, listeners);
    }

    public void SendEvent<T1>(ActorEntityEventType eventId, T1 a1)
    {
        var count = Begin(eventId, out var listeners);
        for (var i = 0; i < count && i < listeners!.Count; i++)
        {
            // The argument's static type decides the match: sending an int doesn't reach a
            // callback that takes FP, though an int converts to FP. A mismatch is reported and the
            // next listener gets its turn.
            if (listeners[i].Callback is Action<T1> call)
                call(a1);
            else
                ReportMismatch(eventId);
        }
        End(eventId, listeners);
    }

    public void SendEvent<T1, T2>(ActorEntityEventType eventId, T1 a1, T2 a2)
    {
        var count = Begin(eventId, out var listeners);
        for (var i = 0; i < count && i < listeners!.Count; i++)
        {
            if (listeners[i].Callback is Action<T1, T2> call)
                call(a1, a2);
            else
                ReportMismatch(eventId);
        }
        End(eventId, listeners);
    }

    public void SendEvent<T1, T2, T3>(ActorEntityEventType eventId, T1 a1, T2 a2, T3 a3)
    {
        var count = Begin(eventId, out var listeners);
        for (var i = 0; i < count && i < listeners!.Count; i++)
        {
            if (listeners[i].Callback is Action<T1, T2, T3> call)
                call(a1, a2, a3);
            else
                ReportMismatch(eventId);
        }
        End(eventId, listeners);
    }

    public void SendEvent<T1, T2, T3, T4>(ActorEntityEventType eventId, T1 a1, T2 a2, T3 a3, T4 a4)
    {
        var count = Begin(eventId, out var listeners);
        for (var i = 0; i < count && i < listeners!.Count; i++)
        {
            if (listeners[i].Callback is Action<T1, T2, T3, T4> call)
                call(a1, a2, a3, a4);
            else
                ReportMismatch(eventId);
        }
        End(eventId, listeners);
    }

    public void SendEvent<T1, T2, T3, T4, T5>(ActorEntityEventType eventId, T1 a1, T2 a2, T3 a3, T4 a4, T5 a5)
    {
        var count = Begin(eventId, out var listeners);
        for (var i = 0; i < count && i < listeners!.Count; i++)
        {
            if (listeners[i].Callback is Action<T1, T2, T3, T4, T5> call)
                call(a1, a2, a3, a4, a5);
            else
                ReportMismatch(eventId);
        }
        End(eventId, listeners);
    }

    /// <summary>How many listeners hear this sending: those that come during it don't, those that go during it still do.</summary>
    private int Begin(ActorEntityEventType eventId, out Listeners? listeners)
    {
        // An event nobody has listened to has no list; the count of 0 then keeps the loops from
        // touching it.
        listeners = m_listeners[(int)eventId];
        if (listeners == null)
            return 0;
        listeners.Running++;
        return listeners.Count;
    }

    private static void End(ActorEntityEventType eventId, Listeners? listeners)
    {
        if (listeners == null)
            return;
        listeners.Running--;
        if (listeners.HasDeleted)
            listeners.Purge(eventId);
    }

    private static void ReportMismatch(ActorEntityEventType eventId) => BLogger.EditorFatal("Invalid event data type: {0}", (int)eventId);

    private sealed class EventRegInfo(Delegate callback, object owner)
    {
        public readonly Delegate Callback = callback;
        public readonly object Owner = owner;
        public bool Deleted;
    }

    // Itself the list, with room for two: every monster is born with a dozen of these.
    private sealed class Listeners() : List<EventRegInfo>(2)
    {
        public int Running;
        public bool HasDeleted;

        /// <summary>
        /// Delegates are equal when target and method are, so a method passed anew is found without
        /// keeping the first delegate. Marked entries are found too, which is what lets an add
        /// revive them.
        /// </summary>
        public EventRegInfo? Find(Delegate callback)
        {
            foreach (var entry in this)
                if (entry.Callback.Equals(callback))
                    return entry;
            return null;
        }

        public void DeleteLater(EventRegInfo entry, ActorEntityEventType eventId)
        {
            entry.Deleted = true;
            if (HasDeleted)
                return;
            HasDeleted = true;
            BLogger.Info("delay delete eventId[{0}]", (int)eventId);
        }

        public void Purge(ActorEntityEventType eventId)
        {
            for (var i = 0; i < Count; i++)
            {
                if (!this[i].Deleted)
                    continue;
                ReplaceByLast(i--);
                BLogger.Info("remove delay delete eventId[{0}]", (int)eventId);
            }
            HasDeleted = false;
        }

        // The last listener moves up: from now on it is called earlier.
        public void ReplaceByLast(int index)
        {
            // Taking index 1 from A, B, C, D gives A, D, C: D now runs before C. For the last
            // index it copies the entry onto itself and drops it.
            this[index] = this[^1];
            RemoveAt(Count - 1);
        }
    }
}
