/*
 * Turns the names that game code uses into resource paths and passes the calls on to the static
 * XResource. Loading and allocating go through ResourcePaths.Locate first, templates by way of
 * LocateTemplate, which also reports unknown ones. Unloading takes its path as it is given.
 * InitCacheConfig feeds the cache with the rules and persistent paths from two text assets.
 */
using System.Text.Json;

namespace Holm.Game;

/// <summary>The running game's resource service: it hands everything on to <see cref="XResource"/>.</summary>
public sealed class ResourcesImp : IResources
{
    private const string CacheList = "Config/CacheConfig/need_cache_list",
        PersistList = "Config/CacheConfig/need_persist_list";

    /// <summary>
    /// Scene objects may be parked in the pool. Anything else, null included, goes to DestroyAfter,
    /// which knows nothing of the pool.
    /// </summary>
    public void DestroyObject(EngineObject? obj, float delay)
    {
        if (obj is SceneObject go)
            XResource.FreeSceneObject(go, delay, false);
        else
            XResource.DestroyAfter(obj, delay);
    }

    public Shader? FindShader(string shaderName) => XResource.FindShader(shaderName);

    public SceneObject? AllocSceneObject(string path, Transform? parent, bool initEnable) =>
        XResource.AllocOrNewInstanceGo(LocateTemplate(path), parent, initEnable);

    /// <summary>
    /// The true makes a new instance take the given local place; the shorter overload leaves it
    /// where the template puts it.
    /// </summary>
    public SceneObject? AllocSceneObject(string path, Transform? parent, Vector3 localPos, Quaternion localRot, bool initEnable) =>
        XResource.AllocOrNewInstanceGo(LocateTemplate(path), parent, true, localPos, localRot, initEnable);

    public void AllocSceneObjectAsync(
        string path,
        Action<SceneObject?>? callback,
        Transform? parent,
        Vector3 localPos,
        Quaternion localRot,
        bool initEnable,
        BAsyncOper? oper
    ) => XResource.AllocOrNewInstanceGoAsync(LocateTemplate(path), callback, parent, true, localPos, localRot, oper, initEnable);

    /// <summary>
    /// A null type is logged by IsValid and gives null, before Locate could use it as part of its
    /// key.
    /// </summary>
    public object? LoadResourceAsset(string path, Type? type, bool logNotFound) =>
        ResourcePaths.IsValid(type) ? XResource.LoadAsset(ResourcePaths.Locate(path, type), type, out _, logNotFound) : null;

    public void LoadResourceAssetAsync(string path, Type type, Action<object?>? callback, BAsyncOper? oper) =>
        XResource.LoadAsync(ResourcePaths.Locate(path, type), type, callback, oper);

    /// <summary>
    /// The callback gets no asset and also runs when the load ends with none, so it means that the
    /// load is over, not that it succeeded. A cancelled request doesn't call it.
    /// </summary>
    public void PreloadResourceAssetAsync(string path, Action? callback, BAsyncOper? oper) =>
        LoadResourceAssetAsync(path, typeof(object), _ => callback?.Invoke(), oper);

    /// <summary>
    /// Asking for object accepts whatever type the cache holds under the path. A missing asset
    /// isn't logged.
    /// </summary>
    public void PreloadResourceAsset(string path) => LoadResourceAsset(path, typeof(object), false);

    public void InitCacheConfig()
    {
        // A list that isn't there is passed over without a message; only one that is there and
        // can't be read gives the warning.
        if (XResource.LoadAsset<TextAsset>(CacheList) is { } rules && !LoadCacheAndTimeConfig(rules.text))
            BLogger.Warning("-------------LoadCacheAndTimeConfig failed: {0}", CacheList);
        if (XResource.LoadAsset<TextAsset>(PersistList) is { } fragments)
            XResource.RegPersistResPath(AssetBundleUtil.ReadTextStringList(fragments.bytes));
    }

    public void SetMaxResourceLoadNum(int count) => XResource.SetMaxResourceAsyncLoadNum(count);

    public int GetMaxResourceLoadNum() => GameCoreConfig.ResourceMaxAsyncLoadNum;

    /// <summary>
    /// The pooled instances and the cache entry go first, then the bundle. Without bundles the
    /// second call does nothing.
    /// </summary>
    public void UnloadBinResource(string path)
    {
        XResource.UnloadResource(path);
        XResource.UnloadBinAssetBundle(path);
    }

    public void UnloadUnusedAb(bool unloadNeverExpireAb) => XResource.UnloadUnusedAb(unloadNeverExpireAb);

    public void MarkResourceHotUnload(string path) => XResource.MarkResourceAbHotUnload(path);

    public void SetGoPoolEnable(bool enable) => XResource.EnableGoPoolRecycle = enable;

    public void SetPoolFullLog(bool enable) => XResource.LogWhenPoolFull = enable;

    public bool IsGoPoolEnable() => XResource.EnableGoPoolRecycle;

    public void PauseAllCache() => XResource.PauseAllCache();

    public void ResumeAllCache() => XResource.ResumeAllCache();

    public void FreeCacheAndPool() => XResource.FreeAllCacheAndGo();

    public void StopAssetBundleAutoExpire() => XResource.StopAutoResourceExpire();

    public void StartAssetBundleAutoExpire() => XResource.StartAssetBundleAutoExpire();

    public bool IsUseAssetBundle() => GameCoreConfig.UseAssetBundle;

    /// <summary>
    /// With loose files the answer is 0, and the bundle pool isn't touched.
    /// </summary>
    public int GetAllAssetBundleCount() => IsUseAssetBundle() ? AssetBundlePool.Instance.GetAllAssetBundleCount() : 0;

    public int GetAssetBundleLoadingStackCount() => IsUseAssetBundle() ? AssetBundlePool.Instance.GetStat().abLoadingStackCount : 0;

    public int GetGoPoolObjectCount() => XResource.GetGoPoolObjectCount();

    public int GetDelayFreeObjectCount() => XResource.GetDelayDestroyCount();

    public int GetFreedDelayCount() => XResource.GetFreedDelayCount();

    public void ClearAllDelayDestroy() => XResource.ClearAllDelayDestroy();

    public int GetCacheResourceCount() => XResource.GetCacheResourceCount();

    public void SeeAllAssetBundle()
    {
        if (IsUseAssetBundle())
            BLogger.Warning("{0}", AssetBundlePool.Instance.GetAllAssetBundleDebugInfo());
    }

    /// <summary>
    /// Only paths in the templates' folder are checked, by the part after the last slash. Another
    /// name that Templates doesn't know passes without an error, since a maker registered in
    /// XResource may answer for it. An unknown template is logged, yet its path is still returned
    /// and the load goes on.
    /// </summary>
    private static string LocateTemplate(string path)
    {
        var found = ResourcePaths.Locate(path, typeof(SceneTemplate));
        if (
            found.StartsWith(ContentNames.Templates, StringComparison.Ordinal)
            && !Templates.Exists(found.AsSpan(found.LastIndexOf('/') + 1))
        )
            EngineLog.Error($"there is no template '{path}'");
        return found;
    }

    /// <summary>
    /// Stops at the first entry that is no object, but keeps the rules registered before it: if the
    /// second of three entries is a number, the first rule stands and the third is never read. An
    /// entry without "asset" is skipped and isn't a failure. The two zeros are the pool's free time
    /// and smallest count, for which no key is read.
    /// </summary>
    private static bool LoadCacheAndTimeConfig(string text)
    {
        string? error = null;
        if (AssetBundleUtil.ReadJsonList(CacheList, text, ref error) is not { } rules)
            return false;
        foreach (var rule in rules)
        {
            if (rule.ValueKind != JsonValueKind.Object)
                return false;
            if (AssetBundleUtil.ReadJsonKey<string>(rule, "asset") is { } asset)
                XResource.RegCacheResPath(
                    asset,
                    AssetBundleUtil.ReadJsonKey<int>(rule, "time"),
                    AssetBundleUtil.ReadJsonKey<int>(rule, "poolcnt"),
                    0,
                    0
                );
        }
        return true;
    }
}
