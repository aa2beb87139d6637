/*
 * Finds out which widget templates a window can lead to, and preloads those of the windows that
 * must open at once. Parse turns the JSON into UIDependData records, Load files them by class
 * name, and GetUIDepend walks them from one class and remembers the result. Load has to succeed
 * before PreloadSyncLoadUI, which otherwise finds no windows and adds nothing.
 */
using System.Text.Json;

namespace Holm.Game;

/// <summary>What one class of the interface needs: the templates of some classes, and of others only what those need.</summary>
public sealed class UIDependData(string className, string? parentName)
{
    public readonly string m_className = className;
    public readonly string? m_parentName = parentName;
    public readonly List<string> m_dependClassNames = [];
    public readonly List<string> m_onlyUseDependClassNames = [];

    public void AddDepend(string className)
    {
        if (!m_dependClassNames.Contains(className))
            m_dependClassNames.Add(className);
    }

    /// <summary>
    /// A class that is made is already followed for its needs, so it isn't listed as used too. This
    /// holds only if the made classes are added first.
    /// </summary>
    public void AddOnlyUseDepend(string className)
    {
        if (!m_dependClassNames.Contains(className) && !m_onlyUseDependClassNames.Contains(className))
            m_onlyUseDependClassNames.Add(className);
    }
}

/// <summary>All such records, from a JSON list of objects with "class", "parent", "makes" and "uses".</summary>
public sealed class UIDependDataSciptObject
{
    public readonly List<UIDependData> m_allDependData = [];

    /// <summary>
    /// Null unless the text is a JSON array. A record without "class" is filed under an empty name.
    /// </summary>
    public static UIDependDataSciptObject? Parse(string? text)
    {
        if (AssetBundleUtil.ParseJson(text) is not { ValueKind: JsonValueKind.Array } records)
            return null;
        var all = new UIDependDataSciptObject();
        foreach (var record in records.EnumerateArray())
        {
            var data = new UIDependData(
                AssetBundleUtil.ReadJsonKey<string>(record, "class") ?? "",
                AssetBundleUtil.ReadJsonKey<string>(record, "parent")
            );
            // The order matters: AddOnlyUseDepend leaves out what AddDepend has already entered.
            Names(record, "makes").ForEach(data.AddDepend);
            Names(record, "uses").ForEach(data.AddOnlyUseDepend);
            all.m_allDependData.Add(data);
        }
        return all;
    }

    private static List<string> Names(JsonElement record, string key) =>
        AssetBundleUtil.ReadJsonKey<JsonElement>(record, key) is { ValueKind: JsonValueKind.Array } names
            ? [.. names.EnumerateArray().Select(static name => name.ToString())]
            : [];
}

/// <summary>Knows which templates a window may come to need, and which windows can't wait for them.</summary>
public sealed class UIWidgetDependMgr : BSingleton<UIWidgetDependMgr>
{
    public const string ConfigPath = "Config/CacheConfig/webgl_ui_widget_depend";

    private const string ForceSyncPath = "Config/CacheConfig/webgl_force_sync_load_ui",
        SyncGroup = "ZAV_UI_SYNC_LOAD";
    private const int MaxCountOnce = 10;

    private readonly Dictionary<string, UIDependData> m_dictDepend = [];
    private readonly Dictionary<string, List<string>> m_depResultCache = [];
    private bool m_inited;

    public List<string> ForceSyncLoadUIList { get; private set; } = [];

    /// <summary>
    /// Both texts are read before anything is changed, so after a failure Load can be called again.
    /// An empty window list counts as a failure. Of two records for one class the later one wins.
    /// </summary>
    public bool Load()
    {
        if (m_inited)
            return true;
        if (UIDependDataSciptObject.Parse(DResources.LoadTextResource(ConfigPath)) is not { } all)
            return false;
        if (DResources.LoadTextResource(ForceSyncPath) is not { Length: > 0 } windows)
            return false;
        foreach (var data in all.m_allDependData)
            m_dictDepend[data.m_className] = data;
        ForceSyncLoadUIList = [.. windows.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)];
        // Answers given before the table was filled were empty and must not outlive it.
        m_depResultCache.Clear();
        return m_inited = true;
    }

    /// <summary>
    /// Hands out the remembered list itself, so callers must not change it. An unknown class gives
    /// an empty list.
    /// </summary>
    public List<string> GetUIDepend(string className) =>
        m_depResultCache.TryGetValue(className, out var known) ? known : m_depResultCache[className] = CollectDependResult(className);

    public bool IsUIWindowNeedForceSyncLoad(string uiWindowName) => ForceSyncLoadUIList.Contains(uiWindowName);

    public WebGLHelperPreloadAsyncOper? PreloadSyncLoadUI()
    {
        DWebGLHelper.BeginPreload();
        // A window is never in its own result, so it is put in front. Distinct drops the widgets
        // that several windows share.
        foreach (var name in ForceSyncLoadUIList.SelectMany(window => GetUIDepend(window).Prepend(window)).Distinct())
            DWebGLHelper.AddPreloadAsset(SyncGroup, ContentNames.Templates + name, 0);
        return DWebGLHelper.EndPreload(MaxCountOnce, null);
    }

    /// <summary>
    /// Both sets start with the class itself, so a chain of needs that leads back to it neither
    /// lists it nor walks it again.
    /// </summary>
    private List<string> CollectDependResult(string className)
    {
        var result = new List<string>();
        DoCollectDependResult(className, result, [className], [className]);
        return result;
    }

    /// <summary>
    /// The set merge holds the classes whose templates are in the result, onlyUsedMerge those
    /// followed just for their needs, parents among them. If A makes B and uses C, B makes D and C
    /// makes E, then A gives B, D, E, without C. Each set takes a name once, so circular needs come
    /// to an end.
    /// </summary>
    private void DoCollectDependResult(string className, List<string> result, HashSet<string> merge, HashSet<string> onlyUsedMerge)
    {
        if (!m_dictDepend.TryGetValue(className, out var data))
            return;
        // Where calls Add one name at a time as the loop moves on, so a class that a deeper call
        // has already listed is skipped here.
        foreach (var made in data.m_dependClassNames.Where(merge.Add))
        {
            result.Add(made);
            DoCollectDependResult(made, result, merge, onlyUsedMerge);
        }
        if (data.m_parentName is { Length: > 0 } parent && !merge.Contains(parent) && onlyUsedMerge.Add(parent))
            DoCollectDependResult(parent, result, merge, onlyUsedMerge);
        foreach (var used in data.m_onlyUseDependClassNames.Where(onlyUsedMerge.Add))
            DoCollectDependResult(used, result, merge, onlyUsedMerge);
    }
}
