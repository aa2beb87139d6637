using System.Diagnostics.CodeAnalysis;

namespace Holm.Server;

/// <summary>A queue in which each address has its turn: a crowd from one of them doesn't hold up who comes from another.</summary>
internal sealed class Turns<T>
{
    private readonly Dictionary<ulong, Queue<T>> m_crowds = [];
    private readonly Queue<ulong> m_order = [];

    public bool IsEmpty => m_order.Count == 0;

    public void Enqueue(ulong address, T item)
    {
        if (!m_crowds.TryGetValue(address, out var crowd))
        {
            crowd = m_crowds[address] = [];
            m_order.Enqueue(address);
        }
        crowd.Enqueue(item);
    }

    public bool TryDequeue([MaybeNullWhen(false)] out T item)
    {
        item = default;
        if (!m_order.TryDequeue(out var address))
            return false;
        var crowd = m_crowds[address];
        item = crowd.Dequeue();
        if (crowd.Count > 0)
            m_order.Enqueue(address);
        else
            m_crowds.Remove(address);
        return true;
    }
}
