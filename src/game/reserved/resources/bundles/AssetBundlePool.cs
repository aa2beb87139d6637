/*
 * Queues assets to be loaded from a pooled bundle, and lists the bundles that are kept.
 */
namespace Holm.Game;

public sealed partial class AssetBundlePool
{
    public void PushAssetBundlePreloadTask(AbResDepAssetData task)
    {
        // Unknown bundles, persistent ones and tasks already queued are skipped without a message.
        if (
            m_allAssetBundle.TryGetValue(task.m_ownAbPath, out var abInfo)
            && !abInfo.m_persist
            && !abInfo.m_needPreloadAsset.Contains(task)
        )
            abInfo.m_needPreloadAsset.Add(task);
    }

    public static void LoadAllForUnload(AssetBundleInfo abInfo)
    {
        if (abInfo.m_assetBundle == null)
            return;
        // The loaded assets are not returned, and the queue stays as it is.
        foreach (var task in abInfo.m_needPreloadAsset)
            abInfo.m_assetBundle.LoadAsset(task.m_assetName, task.m_assetType);
    }

    /// <summary>
    /// A new list, so callers can change it without touching the pool.
    /// </summary>
    public List<string> GetAllPersistAssetBundle() => [.. m_persitAssetBundle];

    public List<string> GetAllNoExpireCacheAssetBundle() => [.. m_neverExpireAssetBundleList];
}
