/*
 * Each request runs as its own routine: it looks in the cache, waits at least one frame and for as
 * long as m_loading asks, then loads through Assets.LoadAsync. The path stands in m_loading only
 * while its load runs, and that is what other requests wait on.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>Hosts what waits to be destroyed.</summary>
public sealed class ResourceBehaviour : BBehaviourSingleton<ResourceBehaviour>;

/// <summary>Loads loose files over several frames, where there are no bundles.</summary>
public sealed class ResourceInst : BBehaviourSingleton<ResourceInst>
{
    private readonly ResourceLoadingList m_loading = new();

    public Routine StartLoadResourceAsync(string resPath, Type type, Action<object?>? loadedAction, BAsyncOper? oper) =>
        StartRoutine(CortLoadResource(resPath, type, loadedAction, oper));

    public void AddResourceLoadingList(string resPath) => m_loading.Add(resPath);

    public void RemoveResourceLoadingList(string resPath) => m_loading.Remove(resPath);

    private IEnumerator CortLoadResource(string resPath, Type type, Action<object?>? loadedAction, BAsyncOper? oper)
    {
        var cached = XResCacheMgr.Instance.GetCacheData(resPath, out _);
        if (resPath == "" || type.IsInstanceOfType(cached))
        {
            loadedAction?.Invoke(cached);
            yield break;
        }
        // The id is taken before the first wait, so the check below can tell whether the operation
        // has moved on meanwhile.
        var session = oper?.CurrOperId ?? 0;
        do yield return null;
        while (m_loading.HasToWait(resPath, true));
        // With no operation the comparison is null == false, which is false, so the load goes on.
        if (oper?.IsCurrOperValid(session) == false && loadedAction != null)
        {
            loadedAction(null);
            yield break;
        }

        AddResourceLoadingList(resPath);
        var request = Assets.LoadAsync(resPath, type);
        yield return request;
        RemoveResourceLoadingList(resPath);
        if (request.result != null)
            yield return null;
        loadedAction?.Invoke(request.result);
    }
}
