/*
 * Allocating asks the pool for a parked instance first, and otherwise loads the template and makes
 * a new one in Instantiate, which also registers it for recycling if its path has a pool rule.
 * Freeing runs the other way: FreeSceneObject hands the pool what it wants back and leaves the
 * rest to DestroyAfter. While the pool has no instance, allocating and freeing go round it.
 */
using System.Collections;

namespace Holm.Game;

// Instances of templates.
public static partial class XResource
{
    /// <summary>Seconds that a parked instance rests before it is handed out again.</summary>
    public static float PoolWaitReuseTime = 0.2f;

    /// <summary>Pools that have been idle for their rule's time are emptied.</summary>
    public static bool PoolCacheFreeEnable;

    /// <summary>Without it, whatever is freed is destroyed.</summary>
    public static bool EnableGoPoolRecycle { get; set; }

    public static bool LogWhenPoolFull
    {
        // Outside play the value is dropped and the pool isn't touched.
        set
        {
            if (Application.isPlaying)
                Pool.LogWhenPoolFull = value;
        }
    }

    private static XGoPoolMgr Pool => XGoPoolMgr.Instance;

    /// <summary>
    /// With haveLocalPos false, a new instance ignores the zero position and identity rotation and
    /// keeps the place its template gives it.
    /// </summary>
    public static SceneObject? AllocOrNewInstanceGo(string resPath, Transform? parentTran, bool initEnable) =>
        AllocOrNewInstanceGo(resPath, parentTran, false, Vector3.zero, Quaternion.identity, initEnable);

    public static SceneObject? AllocOrNewInstanceGo(
        string resPath,
        Transform? parentTran,
        bool haveLocalPos,
        Vector3 pos,
        Quaternion rot,
        bool initEnable
    )
    {
        if (XGoPoolMgr.HasInstance && Pool.AllocCacheGo(resPath, parentTran, haveLocalPos, pos, rot, initEnable) is { } parked)
            return parked;
        if (LoadAsset<SceneTemplate>(resPath, out _, true) is { } template)
            return Instantiate(resPath, template, parentTran, haveLocalPos ? (pos, rot) : null, initEnable);
        BLogger.Info("XResource.Load failed, ResPath[{0}]", resPath);
        return null;
    }

    /// <summary>
    /// Here haveLocalPos is true, so the instance is put at its parent's origin, unlike with the
    /// short synchronous overload.
    /// </summary>
    public static Routine? AllocOrNewInstanceGoAsync(
        string resPath,
        Action<SceneObject?>? loadedAction,
        Transform? parentTran,
        BAsyncOper? oper,
        bool initEnable
    ) => AllocOrNewInstanceGoAsync(resPath, loadedAction, parentTran, true, Vector3.zero, Quaternion.identity, oper, initEnable);

    /// <summary>Nothing is made, and nobody is called, when the parent has gone meanwhile.</summary>
    public static Routine? AllocOrNewInstanceGoAsync(
        string resPath,
        Action<SceneObject?>? loadedAction,
        Transform? parentTran,
        bool haveLocalPos,
        Vector3 localPos,
        Quaternion localRot,
        BAsyncOper? oper,
        bool initEnable
    )
    {
        // A parked instance is answered before this method returns, so a null routine doesn't mean
        // failure.
        if (XGoPoolMgr.HasInstance && Pool.AllocCacheGo(resPath, parentTran, haveLocalPos, localPos, localRot, initEnable) is { } parked)
        {
            loadedAction?.Invoke(parked);
            return null;
        }
        // A parent destroyed during the load compares equal to null. This flag tells that case
        // from a caller who gave no parent at all, and who still gets an instance.
        var hadParent = parentTran != null;
        var watch = new BTickWatcher();
        return LoadAsync(resPath, typeof(SceneTemplate), OnLoaded, oper);

        void OnLoaded(object? asset)
        {
            AssetBundleLoader.Trace("Load resource[{0}] usedTime:{1}", resPath, watch.ElapseTime());
            if (hadParent && parentTran == null)
                return;
            loadedAction?.Invoke(
                asset is SceneTemplate template
                    ? Instantiate(resPath, template, parentTran, haveLocalPos ? (localPos, localRot) : null, initEnable)
                    : null
            );
        }
    }

    /// <summary>
    /// A rule with a pool count of 0 keeps the asset in the cache but leaves its instances
    /// unregistered here.
    /// </summary>
    public static void AddRecycleGoProperty(string resPath, SceneObject go, Vector3 initScale)
    {
        if (EnableGoPoolRecycle && Application.isPlaying && Cache.IsNeedCache(resPath, out _, out var maxPoolCnt) && maxPoolCnt > 0)
            Pool.AddNewRecycleProperty(go, resPath, initScale);
    }

    /// <summary>Parks it or destroys it. Freeing what is parked does nothing.</summary>
    public static void FreeSceneObject(SceneObject? go, bool forceNoPool) => FreeSceneObject(go, 0, forceNoPool);

    /// <summary>
    /// Null and parked objects are left alone, which makes a second free of a parked object
    /// harmless. A delay the pool still holds for the object is cancelled before the new one is
    /// set, so the latest call decides.
    /// </summary>
    public static void FreeSceneObject(SceneObject? go, float delayTime, bool forceNoPool)
    {
        var hasPool = Application.isPlaying && XGoPoolMgr.HasInstance;
        if (go == null || hasPool && Pool.IsParked(go))
            return;
        if (hasPool)
            Pool.CancelDelay(go);
        if (hasPool && EnableGoPoolRecycle && Pool.IsNeedRecycle(go, out var property, forceNoPool))
            Pool.DelayDestroy(go, property, delayTime);
        else
            DestroyAfter(go, delayTime);
    }

    /// <summary>
    /// A delay of 2 in play waits two seconds in a routine on ResourceBehaviour, which doesn't
    /// depend on the object itself. A delay of 0 or less, or any delay outside play, destroys at
    /// once.
    /// </summary>
    public static void DestroyAfter(EngineObject? obj, float delayTime)
    {
        if (delayTime > 0 && Application.isPlaying)
            ResourceBehaviour.Instance.StartRoutine(DestroyLater(obj, delayTime));
        else
            EngineObject.Destroy(obj);
    }

    public static void ClearAllDelayDestroy() => Pool.ClearAllDelayDestroy();

    public static int GetGoPoolObjectCount() => Pool.TotalPoolObjectCount;

    public static int GetDelayDestroyCount() => Pool.DelayDestroyCount;

    public static int GetFreedDelayCount() => Pool.FreedDestroyCount;

    private static IEnumerator DestroyLater(EngineObject? obj, float delayTime)
    {
        yield return new WaitForSeconds(delayTime);
        EngineObject.Destroy(obj);
    }

    /// <summary>
    /// A null place keeps the template's own position and rotation. Whatever the template throws is
    /// logged under the path and becomes null, so that an asynchronous caller still gets its
    /// answer.
    /// </summary>
    private static SceneObject? Instantiate(
        string resPath,
        SceneTemplate template,
        Transform? parent,
        (Vector3, Quaternion)? place,
        bool initEnable
    )
    {
        try
        {
            if (template.Instantiate(parent) is not { } go)
                return null;
            if (place != null)
                (go.transform.localPosition, go.transform.localRotation) = place.Value;
            // The scale is recorded now, before any caller has the instance and can change it.
            AddRecycleGoProperty(resPath, go, go.transform.localScale);
            // Only switches off: with initEnable true the instance stays as the template made it.
            if (!initEnable)
                go.SetActive(false);
            return go;
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, resPath);
            return null;
        }
    }
}
