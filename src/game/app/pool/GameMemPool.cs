namespace Holm.Game;

public interface IMemPoolObject
{
    /// <summary>Called whenever the object is handed out, new ones included.</summary>
    void InitFromPool();

    /// <summary>Lets go of what the object refers to; called when it comes back.</summary>
    void Destroy();

    /// <summary>Whether OnClearPool must run when the pool is emptied. The first idle object answers for all.</summary>
    bool NeedCallClearPool();
    void OnClearPool();
}

public interface DMemPoolBase
{
    void ClearPool();
}

/// <summary>The idle objects of one type. Each may be freed once; the pool doesn't check.</summary>
public sealed class GameMemPool<T> : Singleton<GameMemPool<T>>, DMemPoolBase
    where T : class, IMemPoolObject, new()
{
    private readonly List<T> m_objPool = [];

    public GameMemPool() => DMemPoolMgr.Instance.RegMemPool(this);

    public T Alloc()
    {
        var obj = m_objPool.Count > 0 ? m_objPool[^1] : new T();
        if (m_objPool.Count > 0)
            m_objPool.RemoveAt(m_objPool.Count - 1);
        obj.InitFromPool();
        return obj;
    }

    public void Free(T? obj)
    {
        if (obj == null)
            return;
        obj.Destroy();
        m_objPool.Add(obj);
    }

    /// <summary>Makes new ones until so many are idle.</summary>
    public void Reserve(int count, Action<T>? prepare = null)
    {
        while (m_objPool.Count < count)
        {
            m_objPool.Add(new T());
            prepare?.Invoke(m_objPool[^1]);
        }
    }

    public void ClearPool()
    {
        BLogger.Info("clear memory[{0}] count[{1}]", typeof(T).FullName, m_objPool.Count);
        if (m_objPool.Count > 0 && m_objPool[0].NeedCallClearPool())
            foreach (var obj in m_objPool)
                obj.OnClearPool();
        m_objPool.Clear();
    }
}

/// <summary>Knows every pool.</summary>
public sealed class DMemPoolMgr : Singleton<DMemPoolMgr>
{
    private readonly List<DMemPoolBase> m_listPool = [];

    public void RegMemPool(DMemPoolBase pool) => m_listPool.Add(pool);
}
