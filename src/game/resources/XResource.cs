/*
 * A load tries the cache, then the registered template makers, then bundles or loose files as
 * GameCoreConfig.UseAssetBundle says, and Keep stores the result if a cache rule asks for it.
 * LoadAsset does all this at once. LoadAsync answers at once from the cache or a maker and
 * otherwise goes through StartLoad, whose callback checks that the operation is still wanted. The
 * other methods steer the cache, the instance pool and the bundles; those for bundles do nothing
 * with loose files.
 */
namespace Holm.Game;

/// <summary>
/// Loads assets, from the cache if it can, else from bundles or from loose files; and makes instances of templates, from the pool if it can.
/// Game code asks <see cref="DResources"/>.
/// </summary>
public static partial class XResource
{
    /// <summary>
    /// Keyed by the beginning of a path, so registering the same beginning again replaces its
    /// maker. If two beginnings fit one path, the first one met wins, and a Dictionary promises no
    /// order; no beginning should therefore be the start of another.
    /// </summary>
    private static readonly Dictionary<string, Func<string, SceneTemplate>> s_makers = [];

    private static XResCacheMgr Cache => XResCacheMgr.Instance;

    /// <summary>
    /// The source noted for whatever doesn't come from the cache, templates made by code included.
    /// </summary>
    private static LoadFromType Origin => GameCoreConfig.UseAssetBundle ? LoadFromType.FROM_ASSETBUNDLE : LoadFromType.FROM_RESOURCE;

    /// <summary>The templates whose paths begin so are no files: code puts their instances together.</summary>
    public static void RegTemplateMaker(string beginning, Func<string, SceneTemplate> maker) => s_makers[beginning] = maker;

    public static T? LoadAsset<T>(string path)
        where T : class => LoadAsset<T>(path, out _, false);

    public static T? LoadAsset<T>(string path, out LoadFromType loadFromType, bool logNotFound)
        where T : class => LoadAsset(path, typeof(T), out loadFromType, logNotFound) as T;

    /// <summary>
    /// On a cache hit loadFromType is what the cache reports, after an empty path it is
    /// FROM_INVALD, and otherwise it is Origin, even if nothing was found.
    /// </summary>
    public static object? LoadAsset(string? path, Type type, out LoadFromType loadFromType, bool logNotFound)
    {
        loadFromType = LoadFromType.FROM_INVALD;
        if (string.IsNullOrEmpty(path))
        {
            BLogger.Warning("load resource path is null");
            return null;
        }
        AssetBundleUtil.RecordLoadFileFunc?.Invoke(path);
        // One path can be asked for under different types. A cached asset of another type doesn't
        // count, so the asset is read anew, and Keep then leaves the older entry in place.
        if (Cache.GetCacheData(path, out loadFromType) is { } cached && type.IsInstanceOfType(cached))
            return cached;

        loadFromType = Origin;
        var asset = MakeTemplate(path, type) ?? Read(path, type, logNotFound);
        Keep(path, asset);
        if (asset == null && logNotFound)
            BLogger.Info("load resource[{0}] failed", path);
        return asset;
    }

    /// <summary>
    /// Null both when there is no asset and when it is no TextAsset. The inner load is told not to
    /// log, so a miss gives one message here.
    /// </summary>
    public static byte[]? LoadBin(string path, bool logNotFound)
    {
        var bytes = LoadAsset<TextAsset>(path)?.bytes;
        if (bytes == null && logNotFound)
            BLogger.Info("Resource.Load({0}) failed", path);
        return bytes;
    }

    /// <summary>What is at hand comes at once, and the result is null. A cancelled request is never answered.</summary>
    public static Routine? LoadAsync(string resPath, Type type, Action<object?>? loadedAction, BAsyncOper? oper)
    {
        var path = CommHelper.NormalFilePath(resPath);
        AssetBundleUtil.RecordLoadFileFunc?.Invoke(path);
        var known = Cache.GetCacheData(path, out _) is { } cached && type.IsInstanceOfType(cached) ? cached : MakeTemplate(path, type);
        if (known == null)
            return StartLoad(resPath, type, loadedAction, oper);
        // Does nothing for what came from the cache; it is there for a template that a maker has
        // just made.
        Keep(path, known);
        loadedAction?.Invoke(known);
        return null;
    }

    /// <summary>
    /// A shader from a bundle can have been destroyed since; then, as without bundles, the engine's
    /// own search decides.
    /// </summary>
    public static Shader? FindShader(string shaderName) =>
        GameCoreConfig.UseAssetBundle && AssetBundleLoader.Instance.FindShader(shaderName) is { IsDestroyed: false } shader
            ? shader
            : Shader.Find(shaderName);

    public static void DropUnseenPixels() => Assets.DropUnseenPixels();

    public static void PauseAllCache() => Cache.PauseCache = Pool.PauseGoPool = true;

    public static void ResumeAllCache() => Cache.PauseCache = Pool.PauseGoPool = false;

    public static void StartAssetBundleAutoExpire()
    {
        if (GameCoreConfig.UseAssetBundle)
            AssetBundlePool.Instance.StartAutoExpire();
    }

    public static void StopAutoResourceExpire()
    {
        if (GameCoreConfig.UseAssetBundle)
            AssetBundlePool.Instance.StopAutoExpire();
    }

    public static void UnloadUnusedAb(bool unloadNeverExpireAb)
    {
        if (GameCoreConfig.UseAssetBundle)
            AssetBundlePool.Instance.UnloadAllUnused(unloadNeverExpireAb);
    }

    /// <summary>
    /// The bundle is looked up by the normalised path. If no owner is known, that is only logged.
    /// </summary>
    public static void UnloadBinAssetBundle(string resPath)
    {
        if (!GameCoreConfig.UseAssetBundle)
            return;
        if (AssetBundleDepend.Instance.GetOwnerAbHashPathFromResourcePath(CommHelper.NormalFilePath(resPath)) is { } owner)
            AssetBundlePool.Instance.UnloadBinAssetBundle(owner);
        else
            BLogger.Info("Find Assetbundle from respath failed: {0}", resPath);
    }

    /// <summary>
    /// Parked instances go before the cached asset they were made from.
    /// </summary>
    public static void UnloadResource(string resPath)
    {
        Pool.FreeGoByResPath(resPath);
        Cache.RemoveCache(resPath);
    }

    public static void FreeAllCacheAndGo()
    {
        if (XGoPoolMgr.HasInstance)
            Pool.FreeAllCacheGo();
        Cache.RemoveAllCache();
    }

    /// <summary>A persistent asset needs nothing from its bundle any more; the bundle closes like any other.</summary>
    public static void MarkResourceAbHotUnload(string resPath) { }

    public static void SetMaxResourceAsyncLoadNum(int n) => GameCoreConfig.ResourceMaxAsyncLoadNum = n;

    public static void RegPersistResPath(IEnumerable<string> resList) => Cache.RegPersistResPath(resList);

    public static void RegCacheResPath(string resPath, int cacheTime, int maxPoolCnt, int poolGoFreeTime, int minPoolCnt) =>
        Cache.RegCacheResPath(resPath, cacheTime, maxPoolCnt, poolGoFreeTime, minPoolCnt);

    public static int GetCacheResourceCount() => Cache.GetCacheCount();

    /// <summary>
    /// Read errors and broken data are logged and count as not found; any other exception reaches
    /// the caller. With bundles in use but no loader yet, the answer is null too.
    /// </summary>
    private static object? Read(string path, Type type, bool logNotFound)
    {
        try
        {
            if (!GameCoreConfig.UseAssetBundle)
                return Assets.Load(path, type);
            return AssetBundleLoader.HasInstance ? AssetBundleLoader.Instance.LoadResource(path, type, logNotFound) : null;
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            EngineLog.Exception(e, path);
            return null;
        }
    }

    /// <summary>
    /// The test lets in SceneTemplate and its base types, so a preload that asks for object reaches
    /// the makers as well, while one for Sprite doesn't. The maker runs again on each load unless a
    /// rule keeps its template in the cache.
    /// </summary>
    private static SceneTemplate? MakeTemplate(string path, Type type)
    {
        if (type.IsAssignableFrom(typeof(SceneTemplate)))
            foreach (var (beginning, maker) in s_makers)
                if (path.StartsWith(beginning, StringComparison.Ordinal))
                    return maker(path);
        return null;
    }

    /// <summary>
    /// Outside play nothing is started and loadedAction isn't called.
    /// </summary>
    private static Routine? StartLoad(string resPath, Type type, Action<object?>? loadedAction, BAsyncOper? oper)
    {
        if (!Application.isPlaying)
            return null;
        // Remembers which run of the operation asked. Without an operation the id isn't used, and
        // the result is always wanted.
        var session = oper?.CurrOperId ?? 0;
        return GameCoreConfig.UseAssetBundle
            ? AssetBundleLoader.Instance.StartLoadResourceAsync(resPath, type, null, OnLoaded, oper)
            : ResourceInst.Instance.StartLoadResourceAsync(resPath, type, OnLoaded, oper);

        void OnLoaded(object? asset)
        {
            var isWanted = oper?.IsCurrOperValid(session) ?? true;
            // A cancelled load from bundles has still produced its asset, which is kept for the
            // next request if a rule allows. With loose files the result of a cancelled request is
            // dropped.
            if (isWanted || GameCoreConfig.UseAssetBundle)
                Keep(resPath, asset);
            if (isWanted)
                loadedAction?.Invoke(asset);
            else
                BLogger.Info("curr operation is cancel: {0}", resPath);
        }
    }

    /// <summary>
    /// The first asset stored under a path stays: if it was loaded as one type and later as
    /// another, the second isn't stored. Without a cache rule nothing is.
    /// </summary>
    private static void Keep(string path, object? asset)
    {
        if (asset != null && !Cache.IsResourceCached(path) && Cache.IsNeedCache(path, out var cacheTime))
            Cache.AddCache(path, asset, Origin, cacheTime, false);
    }
}
