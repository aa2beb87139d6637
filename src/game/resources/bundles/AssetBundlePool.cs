/*
 * Keeps the table of open bundles and counts who holds each. While a load runs, its stack item
 * holds the bundles that BindAssetsToPool newly enters; PopAbStatck then replaces those holds by
 * references from each bundle to the ones it needs. AddRef and DecRef keep m_unusedRefAbSet in
 * step with the counts, and the unloading code picks its candidates there.
 */
namespace Holm.Game;

/// <summary>Every open bundle, with who holds it. One that nobody holds and that isn't persistent is unused, and may be closed.</summary>
public sealed partial class AssetBundlePool : BBehaviourSingleton<AssetBundlePool>
{
    private const string FromStack = "__from_stack",
        FromNeverExpire = "__from_never_expire";

    private readonly Dictionary<string, AssetBundleInfo> m_allAssetBundle = [];
    private readonly HashSet<string> m_persitAssetBundle = [];
    /// <summary>
    /// Bundles for which a FromNeverExpire reference was really taken, so ClearNeverExpire gives
    /// back just those.
    /// </summary>
    private readonly List<string> m_neverExpireAssetBundleList = [];
    private readonly List<string> m_mapNeedPersistPath = [];
    private readonly List<AssetBundleLoadStackItem> m_listAllocStack = [];
    private readonly HashSet<string> m_unusedRefAbSet = [];
    private readonly AssetBundlePoolStat m_stat = new();

    /// <summary>
    /// False means that the bundle isn't in the table and no reference was taken.
    /// </summary>
    public bool AddRef(string abPath, string fromSource)
    {
        if (m_allAssetBundle.TryGetValue(abPath, out var abInfo))
            AddRef(abInfo, fromSource);
        else
            BLogger.Warning("Add refer failed, find abpath error: {0}", Readable(abPath));
        return abInfo != null;
    }

    public void AddRef(AssetBundleInfo abInfo, string fromSource)
    {
        abInfo.AddRef(fromSource);
        m_unusedRefAbSet.Remove(abInfo.m_assetMd5Path);
    }

    public void DecRef(string abPath, string fromSource)
    {
        if (m_allAssetBundle.TryGetValue(abPath, out var abInfo))
            DecRef(abInfo, fromSource);
    }

    public void DecRef(AssetBundleInfo abInfo, string fromSource)
    {
        abInfo.DecRef(fromSource);
        // After a forced closing, holders may still let go of the bundle. Its m_assetBundle is
        // null by then, which keeps it out of the unused set.
        if (IsUnusedAb(abInfo) && abInfo.m_assetBundle != null)
            m_unusedRefAbSet.Add(abInfo.m_assetMd5Path);
    }

    public static bool IsUnusedAb(AssetBundleInfo abInfo) => !abInfo.m_persist && abInfo.RefCnt < 1;

    /// <summary>Asking keeps a bundle fresh.</summary>
    public AssetBundle? TryGetAssetBundle(string assetMd5Path)
    {
        if (!m_allAssetBundle.TryGetValue(assetMd5Path, out var abInfo))
            return null;
        abInfo.Refresh();
        return abInfo.m_assetBundle;
    }

    public int GetAllAssetBundleCount() => m_allAssetBundle.Count;

    public void BindAssetsToPool(AssetBundleLoadStackItem stackItem, string assetMd5Path, AssetBundle? ab, bool persist, string debugFrom)
    {
        if (ab == null)
        {
            BLogger.Warning("BindAssetsToPool failed. AssetBundle is null, abPath: {0}", assetMd5Path);
            return;
        }
        // Binding again takes no second stack or never-expire reference; it refreshes the bundle
        // and may make it persistent.
        if (m_allAssetBundle.TryGetValue(assetMd5Path, out var abInfo))
            BLogger.Assert(abInfo.m_assetBundle == ab);
        else
        {
            m_allAssetBundle[assetMd5Path] = abInfo = new AssetBundleInfo(assetMd5Path, ab, debugFrom);
            BindAbToStack(stackItem, assetMd5Path);
            if (AssetBundleDepend.Instance.IsNeverExpireAb(assetMd5Path) && AddRef(assetMd5Path, FromNeverExpire))
                m_neverExpireAssetBundleList.Add(assetMd5Path);
        }
        abInfo.Refresh();
        // Persistence goes one way here: a later call with persist false leaves m_persist as it
        // is.
        if (!persist && !IsNeedPersistAb(assetMd5Path))
            return;
        abInfo.m_persist = true;
        m_persitAssetBundle.Add(assetMd5Path);
    }

    public bool IsNeedPersistAb(string abMd5HashPath)
    {
        // Compares beginnings, so a registered ab/ui also covers ab/ui_common. The shader bundle
        // persists without being registered.
        foreach (var beginning in m_mapNeedPersistPath)
            if (abMd5HashPath.StartsWith(beginning, StringComparison.Ordinal))
                return true;
        return abMd5HashPath == AssetBundleUtil.GetShaderBundlePath();
    }

    /// <summary>Bundles whose names begin with one of these, or with one that these need, are persistent from their next opening on.</summary>
    public void RegPersistAssetBundlePath(IEnumerable<string> persistMd5HashList)
    {
        foreach (var name in persistMd5HashList.SelectMany(AssetBundleDepend.Instance.GetAssetAllDeps))
            if (!m_mapNeedPersistPath.Contains(name))
                m_mapNeedPersistPath.Add(name);
    }

    public bool IsAssetBundleDependLoad(string assetMd5Path) =>
        m_allAssetBundle.GetValueOrDefault(assetMd5Path)?.m_persitAndLoadAllDep ?? false;

    /// <summary>
    /// Bundles that persist only through the persist argument aren't marked, so their needs are
    /// walked again at later loads.
    /// </summary>
    public void MarkAssetBundleDependLoad(string assetMd5Path)
    {
        if (m_allAssetBundle.TryGetValue(assetMd5Path, out var abInfo) && IsNeedPersistAb(assetMd5Path))
            abInfo.m_persitAndLoadAllDep = true;
    }

    public static AssetBundleLoadStackItem AllocAbStackItem() => new();

    public static void FreeAbStackItem(AssetBundleLoadStackItem item) => item.Reset();

    /// <summary>
    /// A pushed item has to be popped: while one remains, CortCheckExpireAb closes no expired
    /// bundles.
    /// </summary>
    public AssetBundleLoadStackItem PushAbStack()
    {
        m_listAllocStack.Add(AllocAbStackItem());
        return m_listAllocStack[^1];
    }

    public void BindAbToStack(AssetBundleLoadStackItem stackItem, string abPath)
    {
        // A reference is taken only when the item accepts the name, to match the one DecRef per
        // listed name in PopAbStatck. The bundle must be in the table already.
        if (stackItem.PushAssetBundle(abPath))
            BLogger.Assert(AddRef(abPath, FromStack));
    }

    /// <summary>The load has ended: from now on its bundles are held by those that need them.</summary>
    public void PopAbStatck(AssetBundleLoadStackItem stackItem)
    {
        // An item popped before is no longer in the list, so a second call does nothing.
        if (!m_listAllocStack.Remove(stackItem))
            return;
        foreach (var name in stackItem.m_listAbPath)
        {
            if (!m_allAssetBundle.TryGetValue(name, out var abInfo))
            {
                BLogger.Warning("PopAbStatck faield, get asetbundle failed: {0}", Readable(name));
                continue;
            }
            // The order of the names doesn't matter. If A needs B and B comes first, B may enter
            // the unused set for a moment, until A's reference takes it out again.
            RefToAllDependAb(abInfo);
            DecRef(abInfo, FromStack);
        }
        FreeAbStackItem(stackItem);
    }

    /// <summary>
    /// References direct needs only; deeper ones are held by the bundles in between. m_listAddRefer
    /// limits it to one reference per need, however often this runs, and remembers what
    /// DecAllDependRef must give back. A bundle that lists itself is skipped, as a reference to
    /// itself would keep it from becoming unused.
    /// </summary>
    public void RefToAllDependAb(AssetBundleInfo abInfo)
    {
        foreach (var name in AssetBundleDepend.Instance.GetAssetDeps(abInfo.m_assetMd5Path) ?? [])
        {
            if (!m_allAssetBundle.TryGetValue(name, out var needed) || needed == abInfo || abInfo.m_listAddRefer.Contains(needed))
                continue;
            abInfo.m_listAddRefer.Add(needed);
            AddRef(needed, abInfo.m_assetMd5Path);
        }
    }

    /// <summary>
    /// Works from the remembered objects, not the dependency table, so just the references that
    /// were taken are dropped. A need may become unused here but isn't closed.
    /// </summary>
    public void DecAllDependRef(AssetBundleInfo abInfo)
    {
        foreach (var needed in abInfo.m_listAddRefer)
            DecRef(needed, abInfo.m_assetMd5Path);
        abInfo.m_listAddRefer.Clear();
    }

    /// <summary>
    /// The same object is filled and returned each time, so a caller that keeps it sees the figures
    /// change at the next call.
    /// </summary>
    public AssetBundlePoolStat GetStat()
    {
        m_stat.assetBundleCount = m_allAssetBundle.Count;
        m_stat.noClearnAssetBundleCout = m_persitAssetBundle.Count;
        m_stat.abLoadingStackCount = m_listAllocStack.Count;
        m_stat.abUnusedCount = m_unusedRefAbSet.Count;
        m_stat.templateCacheCount = XResCacheMgr.Instance.GetCacheCount();
        m_stat.loadingResourceCount = AssetBundleLoader.Instance.GetAsyncLoadingResourceCount();
        return m_stat;
    }

    public string GetAllAssetBundleDebugInfo()
    {
        // A lookup gives an empty group for a missing key, so both parts are printed even when one
        // kind has no bundles.
        var kinds = m_allAssetBundle.Values.ToLookup(static abInfo => abInfo.m_persist, Describe);
        return $"{string.Concat(kinds[true])}--------------------------persistCount:{kinds[true].Count()}\n"
            + $"{string.Concat(kinds[false])}--------------------------normalCount:{kinds[false].Count()}";
    }

    private string Describe(AssetBundleInfo abInfo) =>
        $"{abInfo.m_assetMd5Path},ref count:{abInfo.RefCnt},persist:{abInfo.m_persist},"
        + $"unused set:{m_unusedRefAbSet.Contains(abInfo.m_assetMd5Path)}, from:{abInfo.m_debugFrom}\n"
        + string.Concat(abInfo.m_referedBy.Select(static name => $"\t-{name}\n"));

    private static string Readable(string name) => AssetBundleLoader.Instance.MapMd5Name(name);
}
