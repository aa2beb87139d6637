using System.Collections;

namespace Holm.Game;

// In the browser build a node first waits for the bundles that it needs. Elsewhere all of this happens within one call.
public abstract partial class UIWindowBase
{
    private const int PreloadsAtOnce = 10;

    private readonly BAsyncOper m_loadUIOper = new();
    private List<string>? m_preloadList;
    private Action? m_onLoadingOver;
    private bool m_isInLoading;

    /// <summary>It was asked for, but has no object yet.</summary>
    public bool IsInLoading => m_isInLoading;

    /// <summary>The place for AddPreloadResource: what it will load at once besides its template.</summary>
    protected virtual void CustomAddPreloadResource() { }

    /// <summary>It was closed before it was ever created.</summary>
    protected virtual void OnLoadingDestroy() { }

    public string GetPreloadKey() => GetType().Name;

    public void ClearPreloadResource() => DWebGLHelper.ClearPreloadAsset(GetPreloadKey());

    public void AddOnLoadingOverAction(Action action) => m_onLoadingOver += action;

    /// <summary>Makes its template's object when all that it needs is there; the callback ties the node to it.</summary>
    public void CreateUIAsync(string resPath, Transform? parent, Action<SceneObject> onCreated)
    {
        m_loadUIOper.Begin();
        m_isInLoading = true;
        CustomAddPreloadResource();
        var session = m_loadUIOper.CurrOperId;
        var preload = DUIDepend.PreloadUIDepend(
            GetPreloadKey(),
            resPath,
            m_preloadList,
            PreloadsAtOnce,
            UIPreloadFailConfirmMgr.Instance.OnLoadFailed
        );
        if (preload is { fin: false })
            RoutineMgr.Instance.StartGlobalRoutine("UIAysncLoad" + GetPreloadKey(), WaitPreloadAbFin(preload, OnPreloaded));
        else
            OnPreloaded();

        void OnPreloaded()
        {
            if (m_loadUIOper.IsCurrOperValid(session))
                Instantiate(resPath, parent, onCreated);
        }
    }

    /// <summary>There will be no object for it.</summary>
    private protected virtual void OnLoadFailed() => Destroy();

    private IEnumerator WaitPreloadAbFin(WebGLHelperPreloadAsyncOper preload, Action onPreloaded)
    {
        while (!preload.fin)
            yield return null;
        if (!m_freed)
            onPreloaded();
        // Its group was cleared before these bundles joined it.
        else if (UISys.Mgr.GetUIWindowByType(GetPreloadKey()) == null)
            ClearPreloadResource();
    }

    private void Instantiate(string resPath, Transform? parent, Action<SceneObject> onCreated)
    {
        if (DResources.AllocSceneObject(resPath, parent) is not { } go)
        {
            DLogger.Warning("load ui template failed: {0}", resPath);
            OnLoadFailed();
            return;
        }
        m_isInLoading = false;
        onCreated(go);
        if (BaseType != UIWindowBaseType.Window)
            Show(true);
        var waiting = m_onLoadingOver;
        m_onLoadingOver = null;
        if (IsCreated && waiting != null)
            Guarded(_ => waiting());
    }

    private void EndLoading()
    {
        if (m_isInLoading)
        {
            m_isInLoading = false;
            Guarded(static node => node.OnLoadingDestroy());
            DLogger.Warning("close loading ui: {0}", name);
            GameEvent.Get<ICommUI>().RemoveAsyncWaitRecord(name);
        }
        m_loadUIOper.Cancel();
        // Widgets of one class share a key, but only those that were loaded have a group.
        if (m_loadUIOper.CurrOperId > 1)
            ClearPreloadResource();
    }
}
