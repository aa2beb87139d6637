/*
 * Loads all assets of a bundle and checks whether bundles exist. Questions about a resource first
 * go through Depend to find the owning bundle, which needs an initialised loader; those about a
 * bundle go straight to the file manager.
 */
namespace Holm.Game;

public sealed partial class AssetBundleLoader
{
    /// <summary>Every asset of the bundle that holds this one, with null for those of another type.</summary>
    public object?[]? LoadAllResource(string requestAsset, Type type)
    {
        if (!m_bInited || Depend.GetOwnerAbHashPathFromResourcePath(requestAsset) is not { } owner)
            return null;
        // The names are looked up first, so a bundle without a list is not opened.
        return Depend.GetIncResourceNameListInAb(owner) is { } names && OpenOwner(requestAsset, false) is { } bundle
            ? [.. names.Select(name => bundle.LoadAsset(name, type))]
            : null;
    }

    public bool IsResourceAbExist(string resPath)
    {
        if (m_bInited)
            return Depend.GetOwnerAbHashPathFromResourcePath(resPath) is { } owner && IsAssetBundleExist(owner);
        // False can therefore also mean that it was too early to ask.
        BLogger.Fatal("AssetBundleLoader is not inited");
        return false;
    }

    public bool IsAssetBundleExist(string assetMd5Path)
    {
        // IsAbExist demands a place for its error text, which is not passed on.
        var errInfo = "";
        return AssetBundleFileMgr.Instance.IsAbExist(assetMd5Path, ref errInfo);
    }

    public bool IsSceneAbExist(string sceneName) => IsAssetBundleExist(SceneAssetLoader.GetBundleName(sceneName));

    /// <summary>
    /// The compression check works on file names, so the path is converted first.
    /// </summary>
    public static bool IsCompressTypeAb(string abMd5Path) =>
        AssetBundleEncMgr.Instance.IsAbCompressType(AssetBundleUtil.GetAssetBundleFileName(abMd5Path));

    public static bool IsCanFastCreateAb(string abMd5Path) => !IsCompressTypeAb(abMd5Path);
}
