namespace Holm.Battle;

/// <summary>A record that is used over and over.</summary>
public interface FMemPoolObject
{
    /// <summary>Brings the record to its fresh state.</summary>
    void InitFromPool();

    /// <summary>Releases what the record holds.</summary>
    void Destroy();
}

public interface FMemPoolBase
{
    void ClearPool();
}

/// <summary>Free records as a stack. A holder frees each record once and forgets it.</summary>
public sealed class FMemPool<T> : FSingleton<FMemPool<T>>, FMemPoolBase
    where T : class, FMemPoolObject, new()
{
    private readonly Stack<T> m_objPool = new();

    public FMemPool() => FMemPoolMgr.Instance.RegMemPool(this);

    public T Alloc()
    {
        if (!m_objPool.TryPop(out var obj))
            obj = new T();
        obj.InitFromPool();
        return obj;
    }

    public void Free(T? obj)
    {
        if (obj is null)
            return;
        obj.Destroy();
        m_objPool.Push(obj);
    }

    /// <summary>Makes new ones until so many are free.</summary>
    public void Reserve(int count, Action<T>? prepare = null)
    {
        m_objPool.EnsureCapacity(2 * count);
        while (m_objPool.Count < count)
        {
            m_objPool.Push(new T());
            prepare?.Invoke(m_objPool.Peek());
        }
    }

    public void ClearPool()
    {
        BLogger.Info("clear memory[{0}] count[{1}]", typeof(T).FullName, m_objPool.Count);
        m_objPool.Clear();
    }
}

/// <summary>Knows every pool of this thread, to empty them after a battle.</summary>
public sealed class FMemPoolMgr : FSingleton<FMemPoolMgr>
{
    private readonly List<FMemPoolBase> m_listPool = [];

    public void RegMemPool(FMemPoolBase pool) => m_listPool.Add(pool);

    public void ClearAllPool()
    {
        foreach (var pool in m_listPool)
            pool.ClearPool();
    }
}

/// <summary>A pool without hooks that outlives battles.</summary>
public sealed class FDataPool<T> : FSingleton<FDataPool<T>>
    where T : class, new()
{
    private readonly Stack<T> m_objPool = new();

    public T Alloc() => m_objPool.TryPop(out var obj) ? obj : new T();

    /// <summary>Makes new ones until so many are free.</summary>
    public void Reserve(int count)
    {
        while (m_objPool.Count < count)
            m_objPool.Push(new T());
    }

    public void Free(T? obj)
    {
        if (obj is not null)
            m_objPool.Push(obj);
    }
}
