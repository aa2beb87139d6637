namespace Holm.Game;

public enum LoadFromType
{
    FROM_INVALD,
    FROM_ASSETBUNDLE,
    FROM_RESOURCE,
}

public sealed class ResCacheData(object asset, LoadFromType from, int cacheTime)
{
    public readonly object obj = asset;
    public readonly LoadFromType loadFromType = from;
    public readonly int cacheExpireTime = cacheTime;
    public float cacheRefreshTime = Time.time;

    public bool autoExpire => cacheExpireTime > 0;
}

/// <summary>
/// For all paths that begin so: idle seconds until the asset leaves the cache, how many of its instances are parked,
/// and idle seconds until those go. A time of 0 is for ever.
/// </summary>
public readonly record struct ResourceCacheConfig(
    string m_resPath,
    int m_cacheTime,
    int m_maxPoolCnt,
    int m_poolGoFreeTime,
    int m_minPoolCnt
);

/// <summary>Holds the assets that its rules name, so that they are loaded once; the persistent ones for good.</summary>
public sealed class XResCacheMgr : BSingleton<XResCacheMgr>
{
    private readonly Dictionary<string, ResCacheData> m_cachePool = [];
    private readonly Dictionary<string, ResCacheData> m_persistCachePool = [];
    private readonly List<ResourceCacheConfig> m_needCacheResList = [];
    private readonly List<string> m_needPersistResList = [];
    private BTimerTick? m_tickCheckExpire;

    public XResCacheMgr() =>
        Assets.SourceChanged += () =>
        {
            m_cachePool.Clear();
            m_persistCachePool.Clear();
        };

    /// <summary>Nothing new comes in meanwhile.</summary>
    public bool PauseCache { get; set; }
    public int CacheCount => m_cachePool.Count;
    public int PersistCount => m_persistCachePool.Count;

    public int GetCacheCount() => CacheCount + PersistCount;

    public void Init() => m_tickCheckExpire = new BTimerTick(1, CheckExpireCache);

    public void OnUpdate() => m_tickCheckExpire?.OnUpdate();

    /// <summary>Of two rules that fit a path, the earlier one holds.</summary>
    public void RegCacheResPath(string resPath, int cacheTime, int maxPoolCnt, int poolGoFreeTime, int minPoolCnt) =>
        m_needCacheResList.Add(new ResourceCacheConfig(resPath, cacheTime, maxPoolCnt, poolGoFreeTime, minPoolCnt));

    /// <summary>A path is persistent when one of these stands anywhere in it.</summary>
    public void RegPersistResPath(IEnumerable<string> resList) => m_needPersistResList.AddRange(resList);

    public bool IsNeedCache(string resPath, out int cacheTime) => IsNeedCache(resPath, out cacheTime, out _);

    public bool IsNeedCache(string resPath, out int cacheTime, out int maxPoolCnt) =>
        IsNeedCache(resPath, out cacheTime, out maxPoolCnt, out _, out _);

    public bool GetCacheCfg(string resPath, out int maxPoolCnt, out int cacheFreeTime, out int minPoolCnt) =>
        IsNeedCache(resPath, out _, out maxPoolCnt, out cacheFreeTime, out minPoolCnt);

    public bool IsNeedCache(string resPath, out int cacheTime, out int maxPoolCnt, out int poolGoFreeTime, out int minPoolCnt)
    {
        var rule = FindRule(resPath);
        (_, cacheTime, maxPoolCnt, poolGoFreeTime, minPoolCnt) = rule ?? default;
        return rule != null;
    }

    public bool IsNeedPersist(string resPath)
    {
        foreach (var fragment in m_needPersistResList)
            if (resPath.Contains(fragment, StringComparison.Ordinal))
                return true;
        return false;
    }

    public bool AddCache(string resPath, object? obj, LoadFromType loadFromType, int cacheTime, bool forcePersist)
    {
        if (obj == null)
        {
            BLogger.Info("add cache failed, resPath: {0}", resPath);
            return false;
        }
        var known = m_cachePool.GetValueOrDefault(resPath);
        if (m_persistCachePool.ContainsKey(resPath) || known == null && PauseCache)
            return true;

        // The expiry runs from the first entry on.
        _ = XResCacheBehaveCaller.Instance;
        var entry = known ?? new ResCacheData(obj, loadFromType, cacheTime);
        if (!forcePersist && !IsNeedPersist(resPath))
        {
            m_cachePool[resPath] = entry;
            return true;
        }
        m_cachePool.Remove(resPath);
        m_persistCachePool[resPath] = entry;
        XResource.MarkResourceAbHotUnload(resPath);
        return true;
    }

    /// <summary>Asking puts the expiry off.</summary>
    public object? GetCacheData(string resPath, out LoadFromType loadFromType)
    {
        loadFromType = LoadFromType.FROM_INVALD;
        if (!m_cachePool.TryGetValue(resPath, out var entry) && !m_persistCachePool.TryGetValue(resPath, out entry))
            return null;
        loadFromType = entry.loadFromType;
        entry.cacheRefreshTime = Time.time;
        return entry.obj;
    }

    public bool IsResourceCached(string resPath) => m_cachePool.ContainsKey(resPath) || m_persistCachePool.ContainsKey(resPath);

    public void RemoveCache(string resPath) => m_cachePool.Remove(resPath);

    /// <summary>But for the persistent ones.</summary>
    public void RemoveAllCache() => m_cachePool.Clear();

    /// <summary>What has been idle too long goes, with its parked instances; a template stays while one of them is out.</summary>
    public void CheckExpireCache()
    {
        foreach (var (path, entry) in m_cachePool)
        {
            if (!entry.autoExpire || Time.time <= entry.cacheRefreshTime + entry.cacheExpireTime)
                continue;
            if (entry.obj is SceneTemplate && !XGoPoolMgr.Instance.IsNeedAutoFree(path))
            {
                entry.cacheRefreshTime = Time.time;
                continue;
            }
            m_cachePool.Remove(path);
            XGoPoolMgr.Instance.FreeGoByResPath(path);
        }
    }

    private ResourceCacheConfig? FindRule(string resPath)
    {
        foreach (var rule in m_needCacheResList)
            if (resPath.StartsWith(rule.m_resPath, StringComparison.Ordinal))
                return rule;
        return IsNeedPersist(resPath) ? new ResourceCacheConfig(resPath, 0, GameCoreConfig.PersistCachePoolCount, 0, 0) : null;
    }
}

/// <summary>Gives the cache its frames.</summary>
public sealed class XResCacheBehaveCaller : BBehaviourSingleton<XResCacheBehaveCaller>
{
    protected override void Start() => XResCacheMgr.Instance.Init();

    protected override void Update() => XResCacheMgr.Instance.OnUpdate();
}
