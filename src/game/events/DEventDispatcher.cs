/*
 * Routes a send to the handlers listed under its event id. AddListener creates the record of an id
 * on first use, while RemoveListener and Send only look it up. The Send overloads pack their
 * arguments into a Call struct, which Run hands to the record to try on each handler.
 */
namespace Holm.Game;

/// <summary>The process-wide table from event id to the handlers that listen.</summary>
public sealed class DEventDispatcher
{
    /// <summary>
    /// Static, so all dispatcher instances share one set of listeners.
    /// </summary>
    private static readonly Dictionary<int, DEventDelegateData> m_eventTable = [];

    /// <summary>False when the handler listens already.</summary>
    public bool AddListener(int eventType, Delegate handler)
    {
        if (!m_eventTable.TryGetValue(eventType, out var record))
            m_eventTable[eventType] = record = new DEventDelegateData(eventType);
        return record.AddHandler(handler);
    }

    /// <summary>
    /// An id that never had a listener is ignored without a log entry.
    /// </summary>
    public void RemoveListener(int eventType, Delegate handler)
    {
        if (m_eventTable.TryGetValue(eventType, out var record))
            record.RmvHandler(handler);
    }

    public void Send(int eventType) => Run(eventType, new Call());

    /// <summary>
    /// T comes from the argument's compile-time type: Send(id, 5) makes a Call&lt;int&gt;, which
    /// passes over an Action&lt;uint&gt;.
    /// </summary>
    public void Send<T>(int eventType, T a) => Run(eventType, new Call<T>(a));

    public void Send<T, U>(int eventType, T a, U b) => Run(eventType, new Call<T, U>(a, b));

    public void Send<T, U, V>(int eventType, T a, U b, V c) => Run(eventType, new Call<T, U, V>(a, b, c));

    public void Send<T, U, V, W>(int eventType, T a, U b, V c, W d) => Run(eventType, new Call<T, U, V, W>(a, b, c, d));

    /// <summary>
    /// The struct constraint lets the call travel without boxing.
    /// </summary>
    private static void Run<TCall>(int eventType, TCall call)
        where TCall : struct, IEventCall
    {
        if (m_eventTable.TryGetValue(eventType, out var record))
            record.Callback(call);
    }
}
