/*
 * Parks instances under one root object and hands them out again by resource path. A new instance
 * gets a record through AddNewRecycleProperty; when it is given back, IsNeedRecycle returns that
 * record, and DelayDestroy or AddCacheGo parks the instance, from where AllocCacheGo takes it.
 * Records are keyed by instance id and stay while the instance is out, so a node's m_goRefCnt can
 * be compared with its parked list. Update parks what is due and frees paths left idle, and
 * LateUpdate moves on the clock that parking times are taken from.
 */
namespace Holm.Game;

/// <summary>Keeps instances that were given back, switched off, for the next who asks for their path. Coming and going allocates nothing.</summary>
public sealed partial class XGoPoolMgr : BBehaviourSingleton<XGoPoolMgr>
{
    private const float NoDelay = 0.001f;

    private readonly Dictionary<string, GoPoolNode> m_cacheGo = [];
    private readonly Dictionary<int, GoProperty> m_goProperty = [];
    /// <summary>
    /// Sorted by m_destroyTime, earliest first, since Update looks only at the head.
    /// </summary>
    private readonly List<DelayDestroyGo> m_delayDestroyList = [];
    private readonly Stack<DelayDestroyGo> m_freeDelayNode = [];
    private Transform? m_poolRootTrans;
    private uint m_frameID = 1;
    private float m_frameTime = Time.time;

    public bool LogWhenPoolFull = true;

    /// <summary>Meanwhile nothing gets a record, and what is given back is destroyed.</summary>
    public bool PauseGoPool { get; set; }
    public int TotalPoolObjectCount { get; private set; }
    public int DelayDestroyCount => m_delayDestroyList.Count;
    public int FreedDestroyCount => m_freeDelayNode.Count;

    public Transform? GetRootTrans()
    {
        if (m_poolRootTrans != null || !Application.isPlaying)
            return m_poolRootTrans;
        var root = new SceneObject("_HM_GO_POOL_ROOT");
        root.SurviveSceneChange();
        return m_poolRootTrans = root.transform;
    }

    public bool IsParked(SceneObject go) => m_poolRootTrans != null && go.transform.parent == m_poolRootTrans;

    public bool AddCacheGo(string resPath, SceneObject go) => AddCacheGo(resPath, go, MakeProperty(go, resPath, go.transform.localScale));

    /// <summary>False when it was destroyed instead. One that is parked already stays as it is.</summary>
    public bool AddCacheGo(string resPath, SceneObject go, GoProperty property)
    {
        if (IsParked(go))
            return true;
        var node = GetOrNewResourceNode(resPath);
        // A path for which GetCacheCfg finds no rule has a limit of 0, so its instances are
        // destroyed here. With a limit of 2, the third one is.
        if (GetRootTrans() is not { IsDestroyed: false } root || node.m_listGo.Count >= node.m_maxCacheCnt)
        {
            if (LogWhenPoolFull)
                BLogger.Info("cache is full, ResPath[{0}] Max cache count:{1}", resPath, node.m_maxCacheCnt);
            DoDestroy(go);
            return false;
        }
        go.SetActive(false);
        go.transform.SetParent(root, false);
        if (go.GetComponent<PooledInstance>() is { } pooled)
            pooled.ForgetLaterListeners();
        node.m_listGo.Add(go);
        // The rest before reuse counts from this stamp, while layer and scale stay those of the
        // record.
        AddGoProperty(go.GetInstanceID(), property with { frameID = m_frameID, frameTime = m_frameTime });
        TotalPoolObjectCount++;
        if (node.m_cacheFreeTime != 0)
            node.m_poolGoRefreshTime = m_frameTime;
        return true;
    }

    /// <summary>One that has rested long enough, or null.</summary>
    public SceneObject? AllocCacheGo(
        string resPath,
        Transform? parentTrans,
        bool haveLocalPos,
        Vector3 localPos,
        Quaternion localRot,
        bool initEnable
    )
    {
        if (!m_cacheGo.TryGetValue(resPath, out var node))
            return null;
        // Called only to put off the template's expiry; the result is not used.
        XResCacheMgr.Instance.GetCacheData(resPath, out _);
        // The index moves on only past a resting instance. Otherwise the last entry fills the gap
        // and is looked at next: from [A, B, C], a destroyed A leaves [C, B] and C follows.
        for (var i = 0; i < node.m_listGo.Count; )
        {
            var go = node.m_listGo[i];
            var isKnown = m_goProperty.TryGetValue(go.GetInstanceID(), out var property);
            // Both ends count as resting: parked at 10 with a wait of 2, it is passed over from 10
            // to 12. Even a wait of 0 holds it until LateUpdate moves the clock.
            if (
                go != null
                && isKnown
                && property.frameTime <= m_frameTime
                && m_frameTime <= property.frameTime + XResource.PoolWaitReuseTime
            )
            {
                i++;
                continue;
            }
            node.m_listGo[i] = node.m_listGo[^1];
            node.m_listGo.RemoveAt(node.m_listGo.Count - 1);
            TotalPoolObjectCount--;
            if (go == null)
                continue;
            if (!isKnown)
            {
                BLogger.Warning("AllocCacheGo Find property failed, bug [{0}]", go.name);
                continue;
            }

            // Without a record IsNeedRecycle will refuse it later, even after the pause.
            if (PauseGoPool)
                RemoveGoProperty(go.GetInstanceID());
            go.transform.SetParent(parentTrans, false);
            go.transform.localScale = property.initScale;
            go.layer = property.layer;
            if (haveLocalPos)
                (go.transform.localPosition, go.transform.localRotation) = (localPos, localRot);
            go.SetActive(initEnable);
            return go;
        }
        return null;
    }

    public void AddNewRecycleProperty(SceneObject go, string resPath, Vector3 initScale)
    {
        if (PauseGoPool)
            return;
        DEngineUtil.AddBehaviour<PooledInstance>(go);
        AddGoProperty(go.GetInstanceID(), MakeProperty(go, resPath, initScale));
    }

    public void AddGoProperty(int hashCode, GoProperty property)
    {
        // Only a first record raises the count; parking again just replaces the record.
        if (!m_goProperty.ContainsKey(hashCode))
            GetOrNewResourceNode(property.resPath).m_goRefCnt++;
        m_goProperty[hashCode] = property;
    }

    /// <summary>
    /// A second call for the same id does nothing, which matters because DoDestroy removes the
    /// record and PooledInstance does so again when the instance dies.
    /// </summary>
    public void RemoveGoProperty(int hashCode)
    {
        if (m_goProperty.Remove(hashCode, out var property) && m_cacheGo.TryGetValue(property.resPath, out var node))
            node.m_goRefCnt--;
    }

    /// <summary>Only while its template is in the cache. One that doesn't go back loses its record.</summary>
    public bool IsNeedRecycle(SceneObject go, out GoProperty property, bool forceNoPool)
    {
        if (!m_goProperty.TryGetValue(go.GetInstanceID(), out property))
            return false;
        if (!PauseGoPool && !forceNoPool && XResCacheMgr.Instance.IsResourceCached(property.resPath))
            return true;
        RemoveGoProperty(go.GetInstanceID());
        return false;
    }

    public void DelayDestroy(SceneObject go, GoProperty property, float delayTime)
    {
        if (delayTime <= NoDelay)
        {
            AddCacheGo(property.resPath, go, property);
            return;
        }
        // Drops an earlier wait, so that an instance stands in the list at most once.
        CancelDelay(go);
        var node = m_freeDelayNode.TryPop(out var spent) ? spent : new DelayDestroyGo();
        node.m_go = go;
        node.m_goHashId = go.GetInstanceID();
        node.m_property = property;
        node.m_destroyTime = Time.time + delayTime;
        var at = 0;
        // Keeps the order: into times 5 and 8, a 6 goes between, and another 8 goes before the
        // first.
        while (at < m_delayDestroyList.Count && m_delayDestroyList[at].m_destroyTime < node.m_destroyTime)
            at++;
        m_delayDestroyList.Insert(at, node);
    }

    /// <summary>It was given back before its time, and may have a new owner by then.</summary>
    public void CancelDelay(SceneObject go)
    {
        for (var i = m_delayDestroyList.Count - 1; i >= 0; i--)
            if (m_delayDestroyList[i].m_goHashId == go.GetInstanceID())
                TakeDelayed(i);
    }

    public void DoDestroy(SceneObject go)
    {
        RemoveGoProperty(go.GetInstanceID());
        Destroy(go);
    }

    public GoPoolNode GetOrNewResourceNode(string resPath)
    {
        if (m_cacheGo.TryGetValue(resPath, out var node))
            return node;
        node = new GoPoolNode();
        // The limits are read only here, so a rule registered later reaches the path once its node
        // has been freed and made anew.
        XResCacheMgr.Instance.GetCacheCfg(resPath, out node.m_maxCacheCnt, out node.m_cacheFreeTime, out node.m_minCacheCnt);
        // Some may have stayed out when an earlier node of the path was freed.
        foreach (var property in m_goProperty.Values)
            if (property.resPath == resPath)
                node.m_goRefCnt++;
        return m_cacheGo[resPath] = node;
    }

    /// <summary>No instance of the path is out.</summary>
    public bool IsNeedAutoFree(string resPath) => !m_cacheGo.TryGetValue(resPath, out var node) || node.m_listGo.Count >= node.m_goRefCnt;

    public void FreeGoByResPath(string resPath)
    {
        // The node leaves the dictionary first, so DoDestroy drops the records without touching
        // its count. Instances that are out keep theirs.
        if (!m_cacheGo.Remove(resPath, out var node))
            return;
        foreach (var go in node.m_listGo)
            DoDestroy(go);
        TotalPoolObjectCount -= node.m_listGo.Count;
    }

    /// <summary>Those that are out lose their records too.</summary>
    public void FreeAllCacheGo()
    {
        foreach (var path in m_cacheGo.Keys.ToList())
            FreeGoByResPath(path);
        m_goProperty.Clear();
    }

    public void ClearAllDelayDestroy()
    {
        // Parks all of them now, due or not. The spent nodes are cleared last, as each parking
        // adds one.
        while (m_delayDestroyList.Count > 0)
            ParkFirstDelayed();
        m_freeDelayNode.Clear();
    }

    public void CheckPoolCacheFree()
    {
        if (!XResource.PoolCacheFreeEnable)
            return;
        // A .NET dictionary may lose entries while it is enumerated but must not gain any. With a
        // free time of 30 and the last parking at 100, the path goes once the clock is past 130.
        foreach (var (path, node) in m_cacheGo)
            if (node.m_cacheFreeTime != 0 && node.m_poolGoRefreshTime + node.m_cacheFreeTime < m_frameTime)
                FreeGoByResPath(path);
    }

    protected override void Update()
    {
        while (m_delayDestroyList.Count > 0 && Time.time >= m_delayDestroyList[0].m_destroyTime)
            ParkFirstDelayed();
        CheckPoolCacheFree();
    }

    protected override void LateUpdate()
    {
        // Until the next call here, parking and reuse see one fixed time, so what is parked during
        // Update bears the time of the frame before.
        m_frameID++;
        m_frameTime = Time.time;
    }

    private GoProperty MakeProperty(SceneObject go, string resPath, Vector3 initScale) =>
        new(resPath, go.layer, m_frameID, m_frameTime, initScale);

    private void ParkFirstDelayed()
    {
        // Read before the removal, after which index 0 is the next entry.
        var property = m_delayDestroyList[0].m_property;
        if (TakeDelayed(0) is { IsDestroyed: false } go)
            AddCacheGo(property.resPath, go, property);
        else
            BLogger.Warning("delay destroy object is already gone: {0}", property.resPath);
    }

    private SceneObject? TakeDelayed(int index)
    {
        var node = m_delayDestroyList[index];
        var go = node.m_go;
        node.m_go = null;
        m_delayDestroyList.RemoveAt(index);
        m_freeDelayNode.Push(node);
        return go;
    }
}
