namespace Holm.Game;

/// <summary>Owns the dispatcher and the one sender of each event interface.</summary>
public sealed class DEventMgr
{
    // A place of its own for each interface type, so that raising an event looks nothing up.
    private static class Entry<T>
        where T : class
    {
        public static T? m_interfaceWrap;
    }

    private readonly DEventDispatcher m_dispatcher = new();

    public DEventDispatcher GetDispatcher() => m_dispatcher;

    public T? GetInterface<T>()
        where T : class => Entry<T>.m_interfaceWrap;

    public void RegWrapInterface<T>(T callerWrap)
        where T : class
    {
        if (Entry<T>.m_interfaceWrap != null)
            throw new ArgumentException($"{typeof(T).FullName} has a sender already");
        Entry<T>.m_interfaceWrap = callerWrap;
    }
}
