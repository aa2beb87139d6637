/*
 * Paths gathered between BeginPreload and EndPreload go to ResourceWebGLHelpSimCaller, whose
 * routine waits, enters them in the tables through AddLoaded and then sets fin. An entry stays
 * until ClearPreloadAsset has taken it out of its last group. The start-up list fills the tables
 * of Imp directly, without the wait.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>For developers with loose files: preloading takes a second, and only keeps book.</summary>
public sealed class ResourceWebGLHelpSimImp : IWebGLHelper
{
    private const float WaitTime = 1;

    private readonly Dictionary<string, AssetPreloadResWebGLItem> m_dictCurrPreloadResource = [];
    private readonly Dictionary<string, AssetPreloadResWebGLItem> m_dictCurrPreloadScene = [];
    private readonly List<AssetPreloadResWebGLItem> m_listWaitPreloadList = [];

    public void BeginPreload() => m_listWaitPreloadList.Clear();

    public void AddPreloadAsset(string groupKey, int sourceType, string fromSource, int useCount, bool needLoadObject) =>
        m_listWaitPreloadList.Add(new(groupKey, fromSource, useCount, (AssetBundleLoadFromType)sourceType, false));

    /// <summary>
    /// Nothing is really fetched, so the limit per step and the failure callback play no part. An
    /// empty list gives null, which tells the caller not to wait.
    /// </summary>
    public WebGLHelperPreloadAsyncOper? EndPreload(int maxCountOnce, Action<WebGLPreloadFailOper>? onLoadFailed) =>
        m_listWaitPreloadList.Count == 0 ? null : ResourceWebGLHelpSimCaller.Instance.StartPreload(this, m_listWaitPreloadList, WaitTime);

    /// <summary>
    /// Scenes have a table of their own, so one path can stand in both. A path that is already
    /// there takes the new item in by Merge, so its groups share one entry.
    /// </summary>
    public void AddLoaded(AssetPreloadResWebGLItem item)
    {
        var table = item.m_fromType == AssetBundleLoadFromType.FromScene ? m_dictCurrPreloadScene : m_dictCurrPreloadResource;
        if (!table.TryAdd(item.m_resPath, item))
            table[item.m_resPath].Merge(item);
    }

    public void ClearPreloadAsset(string groupKey)
    {
        // Entries are removed while their table is being walked. Dictionary allows that for
        // Remove, but not for adding.
        foreach (var table in new[] { m_dictCurrPreloadResource, m_dictCurrPreloadScene })
        foreach (var (path, item) in table)
        {
            item.RmvFromGroup(groupKey);
            if (!item.IsInAnyGroup())
                table.Remove(path);
        }
    }

    /// <summary>
    /// Any path containing "Level/Water" counts as preloaded. Otherwise only the resource table is
    /// asked, so a preloaded scene isn't found here.
    /// </summary>
    public bool IsCurrInPreload(string resPath) => resPath.Contains("Level/Water") || m_dictCurrPreloadResource.ContainsKey(resPath);

    public int GetPreloadResourceCount() => m_dictCurrPreloadResource.Count + m_dictCurrPreloadScene.Count;
}

public sealed class ResourceWebGLHelpSimCaller : BBehaviourSingleton<ResourceWebGLHelpSimCaller>
{
    public ResourceWebGLHelpSimImp Imp { get; } = new();

    public WebGLHelperPreloadAsyncOper StartPreload(ResourceWebGLHelpSimImp sim, List<AssetPreloadResWebGLItem> list, float waitTime)
    {
        var oper = new WebGLHelperPreloadAsyncOper();
        // The list is copied before the wait, because the next BeginPreload clears the shared one
        // and would empty a run still under way.
        StartRoutine(Preload([.. list]));
        return oper;

        IEnumerator Preload(List<AssetPreloadResWebGLItem> items)
        {
            yield return new WaitForRealSeconds(waitTime);
            items.ForEach(sim.AddLoaded);
            // Set last, so that whoever waits for it finds the items already entered.
            oper.fin = true;
        }
    }

    /// <summary>Takes the start-up list that the packer has written for the package beside the loose content.</summary>
    public bool PreloadStartupWebGLResList()
    {
        var items = LoadStartupPreload(Path.Combine(Assets.folder, "../package/ab/preload_webgl.bytes"));
        items?.ForEach(Imp.AddLoaded);
        return items != null;
    }

    /// <summary>
    /// Null if the list can't be read in full; items gathered up to then are dropped.
    /// </summary>
    public static List<AssetPreloadResWebGLItem>? LoadStartupPreload(string configPath)
    {
        var items = new List<AssetPreloadResWebGLItem>();
        return AssetPreloadResWebGLItem.ReadStartupList(AssetBundleUtil.ReadTextFile(configPath), items) ? items : null;
    }
}
