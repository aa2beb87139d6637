/*
 * Downloads bundles ahead of use for the browser build, where SyncLoadAllDependAsset answers only
 * from what is already there. PreloadWebGLResList gathers a queue, drives it once a frame until it
 * is empty, loads the assets that are to be cached and then records each entry. The two tables
 * hold recorded entries by path, and each entry stands for a reference on its bundle in the pool.
 * Release gives that reference back when the counted uses are spent or the last group is cleared.
 */
using System.Collections;

namespace Holm.Game;

// The browser build can't open a bundle at once. What it will want is downloaded beforehand, and held by groups or for so many uses.
public sealed partial class AssetBundleLoader
{
    private const string FromPreload = "__from_preload";

    private readonly Dictionary<string, AssetPreloadResWebGLItem> m_dictCurrPreloadResource = [];
    private readonly Dictionary<string, AssetPreloadResWebGLItem> m_dictCurrPreloadScene = [];

    private readonly record struct AsyncPreloadResourceNode(AssetPreloadResWebGLItem m_item, AssetRequest<object> m_request);

    public IEnumerator PreloadStartupWebGLResList(Action<int, int>? process, int maxPreloadCountOnce) =>
        PreloadWebGLResList(Depend.GetWebGLPreloadResouceList(), maxPreloadCountOnce, process, null);

    /// <summary>The progress counts bundles: those that have ended, and all.</summary>
    public IEnumerator PreloadWebGLResList(
        List<AssetPreloadResWebGLItem> listItem,
        int maxPreloadCountOnce,
        Action<int, int>? progress,
        Action<AssetBunderLoaderFailOper, string>? onLoadFailed
    )
    {
        if (!GameCoreConfig.UseAssetBundle)
            yield break;
        var stackItem = Pool.PushAbStack();
        var loadingQueue = new List<AsyncLoadNode>();
        var items = CollectAllAssetBundle(stackItem, listItem, loadingQueue);
        // Without a callback there is nobody to ask, so failOper stays null and PassOnAnswer is
        // skipped for the whole run.
        var failOper = onLoadFailed == null ? null : new AssetBunderLoaderFailOper();
        var total = loadingQueue.Count;
        // Relies on CheckLoadingQueue to take ended nodes out; nothing else in this method
        // shortens the queue.
        while (loadingQueue.Count > 0)
        {
            if (failOper != null)
                PassOnAnswer(failOper, loadingQueue);
            CheckLoadingQueue(stackItem, loadingQueue, 0, maxPreloadCountOnce, failOper, onLoadFailed);
            // With 10 bundles queued and 3 left this reports 7 of 10. An empty queue skips the
            // loop, so progress is then never called.
            progress?.Invoke(total - loadingQueue.Count, total);
            yield return null;
        }
        Pool.PopAbStatck(stackItem);

        // StartAssetLoads has started all the requests before the first is awaited, so the waits
        // overlap.
        foreach (var (item, request) in StartAssetLoads(items))
        {
            if (!request.isDone)
                yield return request;
            if (request.result is { } asset && XResCacheMgr.Instance.IsNeedCache(item.m_resPath, out var cacheTime))
                XResCacheMgr.Instance.AddCache(item.m_resPath, asset, LoadFromType.FROM_ASSETBUNDLE, cacheTime, false);
        }
        items.ForEach(AddLoadedPreloadResource);
    }

    /// <summary>The entries whose bundles are known. Those of them that aren't open join the queue, each once.</summary>
    public List<AssetPreloadResWebGLItem> CollectAllAssetBundle(
        AssetBundleLoadStackItem stackItem,
        List<AssetPreloadResWebGLItem> listItem,
        List<AsyncLoadNode> loadingQueue
    )
    {
        var items = new List<AssetPreloadResWebGLItem>();
        // Shared by all the entries, so a bundle that several need is handled once, under the
        // first entry that named it.
        var met = new HashSet<string>();
        foreach (var item in listItem)
        {
            if (GetPreloadAssetBundleName(item) is not { } bundle)
            {
                BLogger.EditorWarning("Find preload assetbundle failed: {0}", item.m_resPath);
                continue;
            }
            items.Add(item);
            foreach (var name in GetAbAllDependList(bundle).Where(met.Add))
                HoldOrQueue(stackItem, name, $"{bundle}:{item.m_resPath}", loadingQueue);
        }
        return items;
    }

    /// <summary>
    /// Gives null when no bundle is known for the path. CollectAllAssetBundle drops such entries,
    /// so StartAssetLoads can use the name without a check.
    /// </summary>
    public static string? GetPreloadAssetBundleName(AssetPreloadResWebGLItem configItem) =>
        configItem.m_fromType == AssetBundleLoadFromType.FromScene
            ? SceneAssetLoader.GetBundleName(configItem.m_resPath)
            : Depend.GetOwnerAbHashPathFromResourcePath(configItem.m_resPath);

    public Dictionary<string, AssetPreloadResWebGLItem>? GetCurrPreloadDict(AssetBundleLoadFromType fromType) =>
        fromType switch
        {
            AssetBundleLoadFromType.FromResource => m_dictCurrPreloadResource,
            AssetBundleLoadFromType.FromScene => m_dictCurrPreloadScene,
            _ => null,
        };

    public AssetPreloadResWebGLItem? FindPreloadingItem(AssetPreloadResWebGLItem configItem) =>
        GetCurrPreloadDict(configItem.m_fromType)?.GetValueOrDefault(configItem.m_resPath);

    /// <summary>
    /// A path already recorded is merged into the held entry and takes no second reference, so
    /// Release has one to give back per entry. A new one is recorded only if AddRef finds its
    /// bundle open.
    /// </summary>
    public void AddLoadedPreloadResource(AssetPreloadResWebGLItem configItem)
    {
        if (FindPreloadingItem(configItem) is { } held)
            held.Merge(configItem);
        else if (GetPreloadAssetBundleName(configItem) is not { } bundle || GetCurrPreloadDict(configItem.m_fromType) is not { } table)
            BLogger.EditorFatal("invalid preload ab path: {0}", configItem.m_resPath);
        else if (Pool.AddRef(bundle, FromPreload))
            table[configItem.m_resPath] = configItem;
    }

    /// <summary>Spends one use of an entry that counts them.</summary>
    public void CheckClearLoadedPreload(AssetBundleLoadFromType fromType, string fromSource)
    {
        // An entry with a count of 2 drops to 1 at the first call and is released at the second.
        // Counts of 0 or below don't match the pattern and stay as they are.
        if (GetCurrPreloadDict(fromType)?.GetValueOrDefault(fromSource) is { m_useCount: > 0 } item && --item.m_useCount == 0)
            Release(item);
    }

    /// <summary>Only entries with a count below 0 go with their last group.</summary>
    public void ClearWebGLPreload(string groupKey)
    {
        // Release removes from the table being walked. Dictionary allows that during enumeration
        // in current .NET, but adding an entry here would make the loop throw.
        foreach (var item in m_dictCurrPreloadResource.Values)
        {
            item.RmvFromGroup(groupKey);
            if (!item.IsInAnyGroup() && item.m_useCount < 0)
                Release(item);
        }
    }

    public bool IsCurrInPreload(string resPath) => m_dictCurrPreloadResource.ContainsKey(resPath);

    public bool IsWebGLPreloaded(AssetBundleLoadFromType fromType, string fromSource) =>
        GetCurrPreloadDict(fromType)?.ContainsKey(fromSource) ?? false;

    public int GetPreloadResourceCount() => m_dictCurrPreloadResource.Count + m_dictCurrPreloadScene.Count;

    private bool UsePreloaded(string assetMd5Path, AssetBundleLoadFromType fromType, string fromSource)
    {
        if (GetAssetBundle(assetMd5Path) != null)
            return true;
        if (!IsWebGLPreloaded(fromType, fromSource))
        {
            // Nothing can be opened at once here, so false goes back through
            // SyncLoadAllDependAsset and OpenOwner gives null.
            BLogger.EditorFatal("WebGL not support sync load assetbundle:{0}, from:{1}", assetMd5Path, fromSource);
            return false;
        }
        CheckClearLoadedPreload(fromType, fromSource);
        return true;
    }

    /// <summary>
    /// Needs a recorded entry: AddLoadedPreloadResource has checked its bundle name and its table,
    /// and the two null-forgiving marks rest on that.
    /// </summary>
    private void Release(AssetPreloadResWebGLItem item)
    {
        Pool.DecRef(GetPreloadAssetBundleName(item)!, FromPreload);
        GetCurrPreloadDict(item.m_fromType)!.Remove(item.m_resPath);
    }

    private List<AsyncPreloadResourceNode> StartAssetLoads(List<AssetPreloadResWebGLItem> items)
    {
        var loads = new List<AsyncPreloadResourceNode>();
        foreach (
            var item in items.Where(static item => item.m_needLoadTemplate && XResCacheMgr.Instance.IsNeedCache(item.m_resPath, out _))
        )
        {
            var name = GetPreloadAssetBundleName(item)!;
            if (GetAssetBundle(name) is { } bundle)
                loads.Add(new(item, bundle.LoadAssetAsync(GetResourceFileName(item.m_resPath), typeof(object))));
            else
                BLogger.Warning("preload asset failed: {0}, its bundle {1} is not open", item.m_resPath, name);
        }
        return loads;
    }

    /// <summary>
    /// Turns the answer about failed downloads into a state for the failed nodes. The initial
    /// status means that there is nothing to pass on; a wait that outlasts the timeout counts as a
    /// refusal. With a timeout of 30, a question put at 100 is still open at 130 and cancelled at
    /// the first check after that.
    /// </summary>
    private static void PassOnAnswer(AssetBunderLoaderFailOper failOper, List<AsyncLoadNode> loadingQueue)
    {
        var isWaiting = failOper.Status == AssetBundleFailOperStatus.StatuWaitConfirm;
        var isTooLate = Time.unscaledTime - failOper.StatusTime > GameCoreConfig.WebGLAssetBundleFailConfirmTimeout;
        if (failOper.Status == AssetBundleFailOperStatus.StatuInit || isWaiting && !isTooLate)
            return;
        var retry = failOper.Status == AssetBundleFailOperStatus.StatusConfrimRetry;
        SetAllLoadFailedNodeStatus(loadingQueue, retry ? AsyncLoadNodeState.StateConfirmRetry : AsyncLoadNodeState.StateCancelRetry);
        // Reset, so that the same answer isn't applied again in the next frame.
        failOper.Status = AssetBundleFailOperStatus.StatuInit;
        if (!isWaiting)
            BLogger.Warning(retry ? "confirm retry failed loading" : "confirm cancel failed loading");
    }
}
