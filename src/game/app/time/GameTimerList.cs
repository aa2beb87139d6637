namespace Holm.Game;

/// <summary>A chain of timers that are its own links.</summary>
internal sealed class GameTimerList
{
    public GameTimer? m_head;
    public GameTimer? m_tail;

    public void AddTail(GameTimer node) => InsertBefore(null, node);

    /// <summary>Earliest first; among equals the newest first.</summary>
    public void AddSorted(GameTimer node, float triggerTime)
    {
        node.m_triggerTime = triggerTime;
        var next = m_head;
        while (next != null && next.m_triggerTime < triggerTime)
            next = next.m_next;
        InsertBefore(next, node);
    }

    public void Remove(GameTimer node)
    {
        if (node.m_prev != null)
            node.m_prev.m_next = node.m_next;
        if (node.m_next != null)
            node.m_next.m_prev = node.m_prev;
        if (m_head == node)
            m_head = node.m_next;
        if (m_tail == node)
            m_tail = node.m_prev;
        node.m_next = node.m_prev = null;
    }

    /// <summary>Cuts the chain off before a node; without one, takes all of it. Returns the first of what was cut off.</summary>
    public GameTimer? TakeUntil(GameTimer? stop)
    {
        if (stop == m_head)
            return null;
        var first = m_head;
        m_head = stop;
        if (stop == null)
        {
            m_tail = null;
            return first;
        }
        stop.m_prev!.m_next = null;
        stop.m_prev = null;
        return first;
    }

    private void InsertBefore(GameTimer? next, GameTimer node)
    {
        var prev = next == null ? m_tail : next.m_prev;
        (node.m_prev, node.m_next) = (prev, next);
        if (prev == null)
            m_head = node;
        else
            prev.m_next = node;
        if (next == null)
            m_tail = node;
        else
            next.m_prev = node;
    }
}
