/*
 * Static helpers for loading curves, destroying objects and limiting the persistent pool.
 */
namespace Holm.Game;

public sealed partial class DResources
{
    public static Curve? LoadAnimationCurve(string path) => LoadResourceAsset<AnimCurveAsset>(path)?.m_curve;

    /// <summary>
    /// The callback gets null when the asset does, so it must be ready for that.
    /// </summary>
    public static void LoadAnimationCurveAsync(string path, Action<Curve?> callback, BAsyncOper? oper) =>
        LoadResourceAssetAsync<AnimCurveAsset>(path, asset => callback(asset?.m_curve), oper);

    /// <summary>
    /// Destroys the whole scene object the transform belongs to; null is ignored.
    /// </summary>
    public static void DestroyObjectByTransform(Transform? transform)
    {
        if (transform != null)
            DestroyObject(transform.sceneObject);
    }

    public static void SetPersistPoolMaxCount(int count) => GameCoreConfig.PersistCachePoolCount = count;
}
