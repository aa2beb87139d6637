/*
 * Opens bundles and loads assets over several frames. LoadResoruceAsync finds the owning bundle,
 * waits for its turn, asks the cache and then goes through LoadFromBundle to LoadAssetBundleAsync,
 * which queues a node for each needed bundle that is not open and calls CheckLoadingQueue once a
 * frame until the queue is empty. Loads that need the same bundle share m_masterLoadingNode: the
 * first node opens it, later ones wait for that node. A load's stack holds its bundles while it
 * runs; after that they need references.
 */
using System.Collections;

namespace Holm.Game;

// Loading over several frames.
public sealed partial class AssetBundleLoader
{
    /// <summary>
    /// The leading underscore lets this name hold a bundle several times, which happens when two
    /// assets of one bundle load at once.
    /// </summary>
    private const string FromLoadResource = "__from_load_resource";

    // Real seconds of a frame that a load may spend on its queue.
    private const float BundleBudget = 1 / 60f,
        ResourceBudget = 0.01f,
        NoBudget = 0.001f;

    private readonly ResourceLoadingList m_loading = new();
    /// <summary>
    /// For each bundle being opened, the node that does it. An entry goes when that node is freed,
    /// so a later request starts afresh.
    /// </summary>
    private readonly Dictionary<string, AsyncLoadNode> m_masterLoadingNode = [];

    private enum NodeResult
    {
        Failed = -1,
        NotYet,
        Done,
    }

    public static int ResourceMaxAsyncLoadNum => GameCoreConfig.ResourceMaxAsyncLoadNum;

    public bool IsHaveLoadingTask() => m_loading.Count > 0;

    public int GetAsyncLoadingResourceCount() => m_loading.Count;

    public void AddResourceLoadingList(string resPath) => m_loading.Add(resPath);

    public void RemoveResourceLoadingList(string resPath) => m_loading.Remove(resPath);

    public Routine StartLoadAssetBundleAsync(
        string abPath,
        Action<float>? progress,
        Action<string, AssetBundle?>? loadedAction,
        string debugFrom,
        bool loadAsFast
    ) => StartRoutine(LoadAssetBundleAsync(abPath, progress, loadedAction, BundleBudget, debugFrom, loadAsFast));

    /// <summary>Opens a bundle with all that it needs. When all of them are open already, it calls back in its first step.</summary>
    public IEnumerator LoadAssetBundleAsync(
        string abPath,
        Action<float>? progress,
        Action<string, AssetBundle?>? loadedAction,
        float intervalDur,
        string debugFrom,
        bool loadAsFast
    )
    {
        var stackItem = Pool.PushAbStack();
        var loadingQueue = new List<AsyncLoadNode>();
        foreach (var name in GetAbAllDependList(abPath))
            HoldOrQueue(stackItem, name, debugFrom == "" ? abPath : $"{abPath}:{debugFrom}", loadingQueue);

        // Fixed before the loop, so progress counts ended nodes, failed ones too: with 4 queued
        // and 3 left it is 0.25. An empty queue skips the loop, and with it a division by zero.
        var total = loadingQueue.Count;
        while (loadingQueue.Count > 0)
        {
            CheckLoadingQueue(stackItem, loadingQueue, loadAsFast ? 0 : intervalDur, 0, null, null);
            progress?.Invoke((float)(total - loadingQueue.Count) / total);
            if (loadingQueue.Count > 0)
                yield return null;
        }
        // The stack lets go before the callback runs. Whoever goes on using the bundle must hold
        // it by a reference of its own, as LoadFromBundle does. The callback gets null when the
        // bundle could not be opened.
        Pool.PopAbStatck(stackItem);
        loadedAction?.Invoke(abPath, GetAssetBundle(abPath));
    }

    public Routine StartLoadResourceAsync(
        string resPath,
        Type type,
        Action<float>? progress,
        Action<object?>? loadedAction,
        BAsyncOper? oper
    ) => StartRoutine(LoadResoruceAsync(resPath, type, progress, loadedAction, oper));

    /// <summary>Calls back exactly once: with null when there is no such asset, or the token was cancelled before the load began.</summary>
    public IEnumerator LoadResoruceAsync(
        string resPath,
        Type type,
        Action<float>? progress,
        Action<object?>? loadedAction,
        BAsyncOper? oper
    )
    {
        if (Depend.GetOwnerAbHashPathFromResourcePath(resPath) is not { } owner)
        {
            BLogger.Info("XResource.Load({0}) failed, cant find asset bundle", resPath);
            loadedAction?.Invoke(null);
            yield break;
        }
        // Taken before the waiting, so that a change of the token in the meantime shows in the
        // check below. Without a token that check does not stop the load.
        var session = oper?.CurrOperId ?? 0;
        do yield return null;
        while (m_loading.HasToWait(resPath, GameCoreConfig.EnableResourceAsyncLimit));
        if (oper?.IsCurrOperValid(session) == false && loadedAction != null)
        {
            loadedAction(null);
            yield break;
        }
        if (XResCacheMgr.Instance.IsResourceCached(resPath))
            yield return null;
        // Asked after the waiting, so an asset that was cached in the meantime counts. One that is
        // not of the wanted type is passed over, and the bundle is used instead.
        if (XResCacheMgr.Instance.GetCacheData(resPath, out _) is { } cached && type.IsInstanceOfType(cached))
        {
            loadedAction?.Invoke(cached);
            yield break;
        }

        object? asset = null;
        AddResourceLoadingList(resPath);
        yield return LoadFromBundle(owner, resPath, type, progress, loaded => asset = loaded);
        RemoveResourceLoadingList(resPath);
        loadedAction?.Invoke(asset);
    }

    /// <summary>
    /// The first node for a bundle becomes its master and will open it; each further one gets the
    /// master and merely waits, so these nodes do not open a bundle twice at a time.
    /// </summary>
    public AsyncLoadNode AllocLoadingNode(string abPath, string debugFrom)
    {
        var node = m_masterLoadingNode.TryGetValue(abPath, out var master)
            ? new AsyncLoadNode(master)
            : m_masterLoadingNode[abPath] = new AsyncLoadNode(abPath);
        node.m_debugFrom = debugFrom;
        return node;
    }

    public void FreeLoadingNode(AsyncLoadNode node)
    {
        // A follower has no entry of its own, and must leave the master's in place while that is
        // still loading.
        if (node.m_masterNode != null)
            return;
        m_masterLoadingNode.Remove(node.m_abPath);
        node.Dispose();
    }

    /// <summary>Looks at the first so many nodes, at all with 0, for so many real seconds. Those that have ended leave the queue.</summary>
    public void CheckLoadingQueue(
        AssetBundleLoadStackItem stackItem,
        List<AsyncLoadNode> loadingQueue,
        float maxInterval,
        int maxCheckLoadingCount,
        AssetBunderLoaderFailOper? onFailOper,
        Action<AssetBunderLoaderFailOper, string>? onLoadFailed
    )
    {
        var began = Time.realtimeSinceStartup;
        // The index moves on past a waiting node and stays when a node leaves, for the last node
        // then takes that place: of A, B, C with A ended, C, B remain and C is looked at next. A
        // limit of 2 therefore stops after two waiting nodes, not after two looks.
        for (var i = 0; i < loadingQueue.Count && (maxCheckLoadingCount < 1 || i < maxCheckLoadingCount); )
        {
            // Intervals up to NoBudget mean no time limit; loadAsFast passes 0 for that.
            if (maxInterval > NoBudget && Time.realtimeSinceStartup - began > maxInterval)
                return;
            if (CheckLoadNode(stackItem, loadingQueue[i], onFailOper, onLoadFailed) == NodeResult.NotYet)
            {
                i++;
                continue;
            }
            FreeLoadingNode(loadingQueue[i]);
            loadingQueue[i] = loadingQueue[^1];
            loadingQueue.RemoveAt(loadingQueue.Count - 1);
        }
    }

    /// <summary>Bundles that fail together raise one question.</summary>
    public static void NotifyConfirmRetry(
        string path,
        AssetBunderLoaderFailOper onFailOper,
        Action<AssetBunderLoaderFailOper, string> onLoadFailed
    )
    {
        if (onFailOper.Status != AssetBundleFailOperStatus.StatuInit)
            return;
        // Set before the callback, so an answer given within it is not overwritten.
        onFailOper.Status = AssetBundleFailOperStatus.StatuWaitConfirm;
        onLoadFailed(onFailOper, path);
    }

    /// <summary>
    /// Passes the answer on to the nodes that wait for one. CheckLoadNode acts on it at its next
    /// look: StateConfirmRetry starts over, StateCancelRetry ends the node as failed.
    /// </summary>
    public static void SetAllLoadFailedNodeStatus(List<AsyncLoadNode> listNode, AsyncLoadNodeState state)
    {
        foreach (var node in listNode)
            if (node.m_state == AsyncLoadNodeState.StateWaitConfirmRetry)
                node.m_state = state;
    }

    private void HoldOrQueue(AssetBundleLoadStackItem stackItem, string name, string debugFrom, List<AsyncLoadNode> loadingQueue)
    {
        if (GetAssetBundle(name) != null)
            Pool.BindAbToStack(stackItem, name);
        else
            loadingQueue.Add(AllocLoadingNode(name, debugFrom));
    }

    private IEnumerator LoadFromBundle(string owner, string resPath, Type type, Action<float>? progress, Action<object?> loaded)
    {
        var watch = new BTickWatcher();
        var countBefore = Pool.GetAllAssetBundleCount();
        yield return LoadAssetBundleAsync(owner, progress, null, ResourceBudget, resPath, false);
        Trace(
            "LoadAssetBundleAsync {0} used time: {1}, from {2}, add ab {3}",
            owner,
            watch.ElapseTime(),
            resPath,
            Pool.GetAllAssetBundleCount() - countBefore
        );
        if (GetAssetBundle(owner) is not { } bundle)
        {
            BLogger.Info("Load resource async failed, AbPath[{0}] Resource Name[{1}]", MapMd5Name(owner), resPath);
            yield break;
        }

        // The load's stack is closed by now, so this reference holds the bundle over the frames
        // that the asset takes.
        Pool.AddRef(owner, FromLoadResource);
        watch.Refresh();
        var request = bundle.LoadAssetAsync(GetResourceFileName(resPath), type);
        yield return request;
        Trace("LoadAssetAsync {0} used time: {1}", resPath, watch.ElapseTime());
        if (bundle.IsDestroyed)
        {
            BLogger.Warning(
                "AssetBundle LoadAsync failed, AbPath[{0}] Resource Name[{1}] AssetBundle is unloaded",
                MapMd5Name(owner),
                resPath
            );
            yield break;
        }
        Pool.DecRef(owner, FromLoadResource);
        loaded(request.result);
    }

    /// <summary>
    /// Moves a node one step on and tells whether it may leave the queue. A new node starts its
    /// request, a running one waits until it is done, and a finished one binds its bundle to the
    /// pool and the stack.
    /// </summary>
    private NodeResult CheckLoadNode(
        AssetBundleLoadStackItem stackItem,
        AsyncLoadNode loadNode,
        AssetBunderLoaderFailOper? onFailOper,
        Action<AssetBunderLoaderFailOper, string>? onLoadFailed
    )
    {
        // Also when a synchronous load has come in between: then that one is the bundle.
        if (GetAssetBundle(loadNode.m_abPath) != null)
        {
            Pool.BindAbToStack(stackItem, loadNode.m_abPath);
            return NodeResult.Done;
        }
        // A follower takes the bundle by the check above. If its master is gone without one, it
        // leaves as well, so that its load does not wait for ever.
        if (loadNode.m_masterNode is { } master)
            return master.IsDestory ? NodeResult.Done : NodeResult.NotYet;

        switch (loadNode.m_state)
        {
            case AsyncLoadNodeState.StateInit:
                loadNode.m_startTime = Time.realtimeSinceStartup;
                return StartOpening(loadNode);
            case AsyncLoadNodeState.StateAsyncLoad when loadNode.CreateRequest is { isDone: true } request:
                if (request.assetBundle is not { } bundle)
                    return GameCoreConfig.RunWebGLMode ? Retry(loadNode, request.error, onFailOper, onLoadFailed) : NodeResult.Failed;
                Pool.BindAssetsToPool(stackItem, loadNode.m_abPath, bundle, false, loadNode.m_debugFrom);
                Trace(
                    "Async Create AssetBundle: {0}, From:{1}, used time: {3}, url:{2}",
                    Describe(loadNode, Time.realtimeSinceStartup - loadNode.m_startTime)
                );
                return NodeResult.Done;
            case AsyncLoadNodeState.StateConfirmRetry:
                (loadNode.m_state, loadNode.m_retryCount) = (AsyncLoadNodeState.StateInit, 0);
                return NodeResult.NotYet;
            default:
                return loadNode.m_state == AsyncLoadNodeState.StateCancelRetry ? NodeResult.Failed : NodeResult.NotYet;
        }
    }

    private NodeResult StartOpening(AsyncLoadNode loadNode)
    {
        loadNode.SetCreateRequest(m_wwwLoader.StartAsyncLoad(loadNode.m_abPath, out loadNode.m_wwwUrl));
        if (loadNode.CreateRequest == null)
            return Complain(NodeResult.Failed, "m_wwwLoader.StartAsyncLoad failed: {0}, from:{1}, url: {2}", loadNode);
        loadNode.m_state = AsyncLoadNodeState.StateAsyncLoad;
        return NodeResult.NotYet;
    }

    private NodeResult Retry(
        AsyncLoadNode loadNode,
        string error,
        AssetBunderLoaderFailOper? onFailOper,
        Action<AssetBunderLoaderFailOper, string>? onLoadFailed
    )
    {
        // With a retry count of 3, the values 0, 1 and 2 pass: three further tries after the
        // first, four in all. A confirmed retry sets the count back to 0.
        if (loadNode.m_retryCount < GameCoreConfig.WebGLAssetBundleRetryCount)
        {
            const string Again = "retry load assetbundle: {0}, from:{1}, url: {2}, retry count:{3}, last error:{4}";
            return Complain(StartOpening(loadNode), Again, loadNode, ++loadNode.m_retryCount, error);
        }
        // With nobody to ask, as in LoadAssetBundleAsync, the bundle is given up.
        if (onFailOper == null || onLoadFailed == null)
            return Complain(
                NodeResult.Failed,
                "Async Load assetbundle failed, cancel load: {0}, from:{1}, url: {2}, error: {3}",
                loadNode,
                error
            );
        // Set before the question is raised, because SetAllLoadFailedNodeStatus passes over nodes
        // that are not yet waiting.
        loadNode.m_state = AsyncLoadNodeState.StateWaitConfirmRetry;
        NotifyConfirmRetry(loadNode.m_abPath, onFailOper, onLoadFailed);
        return Complain(
            NodeResult.NotYet,
            "Load assetbundle failed, wait ui confirm: {0}, from:{1}, url: {2}, error: {3}",
            loadNode,
            error
        );
    }

    // Never the kind of entry that throws for developers: that would end the routine, with its stack open and its followers waiting.
    private NodeResult Complain(NodeResult result, string message, AsyncLoadNode loadNode, params object?[] more)
    {
        BLogger.Warning(message, Describe(loadNode, more));
        return result;
    }

    /// <summary>
    /// The first three places are fixed as bundle, source and URL; what a message adds begins at
    /// {3}.
    /// </summary>
    private object?[] Describe(AsyncLoadNode loadNode, params object?[] more) =>
        [MapMd5Name(loadNode.m_abPath), MapMd5Name(loadNode.m_debugFrom), loadNode.m_wwwUrl, .. more];
}
