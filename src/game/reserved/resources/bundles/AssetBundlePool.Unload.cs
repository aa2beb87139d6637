/*
 * Empties the never-expire list and then frees the bundles one at a time.
 */
namespace Holm.Game;

public sealed partial class AssetBundlePool
{
    /// <summary>All but the shaders, whoever holds them.</summary>
    public void ForceUnloadAll()
    {
        ClearNeverExpire();
        // Walks a copy, so that freeing may change the dictionary.
        foreach (var abInfo in m_allAssetBundle.Values.ToList())
            if (abInfo.m_assetMd5Path != AssetBundleUtil.GetShaderBundlePath())
                FreeAssetBundle(abInfo);
    }
}
