/*
 * Links nodes into a doubly linked list without allocating, since each node carries its own
 * neighbours. A node can therefore be in one list at a time, and AddBefore and Remove keep head,
 * tail and both neighbours in step.
 */
namespace Holm.Battle;

public class FLinkNode<T>
    where T : FLinkNode<T>
{
    public T? m_next;
    public T? m_prev;
}

/// <summary>A list through its nodes' own links.</summary>
public sealed class FLinkList<T>
    where T : FLinkNode<T>
{
    public T? m_head;
    public T? m_tail;

    public void AddTail(T node) => AddBefore(node, null);

    /// <summary>The nodes keep their links.</summary>
    public void Clear() => m_head = m_tail = null;

    /// <summary>Before no node is the end.</summary>
    public void AddBefore(T node, T? next)
    {
        node.m_next = next;
        // Read before next.m_prev is overwritten below, or the old neighbour would be lost.
        node.m_prev = next == null ? m_tail : next.m_prev;
        if (node.m_prev == null)
            m_head = node;
        else
            node.m_prev.m_next = node;
        if (next == null)
            m_tail = node;
        else
            next.m_prev = node;
    }

    /// <summary>
    /// The node must be in this list: one with two null links is taken for the sole node, and both
    /// head and tail become null.
    /// </summary>
    public void Remove(T node)
    {
        if (node.m_prev == null)
            m_head = node.m_next;
        else
            node.m_prev.m_next = node.m_next;
        if (node.m_next == null)
            m_tail = node.m_prev;
        else
            node.m_next.m_prev = node.m_prev;
        node.m_next = node.m_prev = null;
    }
}
