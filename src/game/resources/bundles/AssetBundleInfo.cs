namespace Holm.Game;

/// <summary>An asset that is to be loaded before its bundle closes.</summary>
public sealed class AbResDepAssetData(string assetName, string ownAbPath, Type assetType)
{
    public readonly string m_assetName = assetName,
        m_ownAbPath = ownAbPath;
    public readonly Type m_assetType = assetType;
}

/// <summary>An open bundle and who holds it. A name that begins with "_" may hold it several times, another bundle once.</summary>
public sealed class AssetBundleInfo(string assetMd5Path, AssetBundle assetBundle, string debugFrom)
{
    public readonly string m_assetMd5Path = assetMd5Path,
        m_debugFrom = debugFrom;
    public readonly List<string> m_referedBy = [];

    /// <summary>The bundles that this one holds.</summary>
    public readonly List<AssetBundleInfo> m_listAddRefer = [];
    public readonly List<AbResDepAssetData> m_needPreloadAsset = [];
    public AssetBundle? m_assetBundle = assetBundle;
    public bool m_persist;

    /// <summary>It is persistent, and all that it needs has been opened once.</summary>
    public bool m_persitAndLoadAllDep;
    public float m_refreshTime;

    public int RefCnt => m_referedBy.Count;

    public void AddRef(string fromSource)
    {
        if (!fromSource.StartsWith('_') && m_referedBy.Contains(fromSource))
            BLogger.EditorFatal("repeat assetbundle depend refer count, ab:{0},refer by {1}", m_assetMd5Path, fromSource);
        else
            m_referedBy.Add(fromSource);
    }

    public void DecRef(string fromSource)
    {
        if (!m_referedBy.Remove(fromSource))
            BLogger.EditorFatal("DecRef failed, AbPath: {0}, refer by {1} not exist", m_assetMd5Path, fromSource);
    }

    public void Refresh() => m_refreshTime = Time.time;

    public bool CheckExpire(float expireTime) => m_refreshTime + expireTime < Time.time;
}

/// <summary>The bundles that one load has touched; they are held until it ends.</summary>
public sealed class AssetBundleLoadStackItem
{
    public readonly List<string> m_listAbPath = [];
    private readonly HashSet<string> m_listMerge = [];

    /// <summary>False when it is there already.</summary>
    public bool PushAssetBundle(string mabMd5Path)
    {
        if (!m_listMerge.Add(mabMd5Path))
            return false;
        m_listAbPath.Add(mabMd5Path);
        return true;
    }

    public void Reset()
    {
        m_listAbPath.Clear();
        m_listMerge.Clear();
    }
}

public static class AssetBundlePoolConfig
{
    public static float AutoCheckFreeAssetBundleInterval = 0.5f;
    public static float AutoFreeAssetBundleExpireTime = 20;

    /// <summary>The highest position that one pass handles, counted from 0.</summary>
    public static int AutoFreeMaxFreeAssetOnce = 4;

    /// <summary>Real seconds after which a pass stops.</summary>
    public static float AutoFreeMaxDurOnce = 0.001f;
}

public sealed class AssetBundlePoolStat
{
    public int assetBundleCount,
        noClearnAssetBundleCout,
        abLoadingStackCount,
        abUnusedCount,
        templateCacheCount,
        loadingResourceCount;
}
