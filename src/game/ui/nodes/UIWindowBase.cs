namespace Holm.Game;

public enum UIWindowBaseType
{
    None,
    Window,
    Widget,
}

/// <summary>
/// What windows and widgets have in common: a life from creation to destruction, told in virtual operations, and child widgets that share it.
/// A step that throws is logged and ends only itself, but for those of its creation: then the node is taken down.
/// </summary>
public abstract partial class UIWindowBase : UIBase
{
    private bool m_firstVisible;
    private protected bool m_sortingDirty;

    public virtual UIWindowBaseType BaseType => UIWindowBaseType.None;

    /// <summary>Fills the members that its template names.</summary>
    protected virtual void ScriptGenerator() => (this as ITemplateMembers)?.Bind(m_transform);

    /// <summary>Finds what no template names.</summary>
    protected virtual void BindMemberProperty() { }

    /// <summary>The place for AddUIEvent.</summary>
    protected virtual void RegisterEvent() { }

    protected virtual void OnCreate() { }

    protected virtual void OnDestroy() { }

    /// <summary>Once in its life, before the first OnVisible.</summary>
    protected virtual void OnFirstVisible() { }

    protected virtual void OnVisible() { }

    protected virtual void OnHidden() { }

    /// <summary>Its window moved in the drawing order: for renderers that aren't on a canvas.</summary>
    protected virtual void OnSortingOrderChg() { }

    public Transform? FindChild(string path) => m_transform.Find(path);

    public Transform? FindChild(Transform transform, string path) => transform.Find(path);

    public T? FindChildComponent<T>(string path)
        where T : class => DEngineUtil.FindChildComponent<T>(m_transform, path);

    public T? FindChildComponent<T>(Transform transform, string path)
        where T : class => DEngineUtil.FindChildComponent<T>(transform, path);

    /// <summary>Shows or hides it. A node that isn't created ignores that.</summary>
    public void Show(bool visible)
    {
        if (m_destroyed || m_visible == visible)
            return;
        m_visible = visible;
        if (!visible)
            BeforeHiding();
        m_go.SetActive(visible);
        if (visible)
            TellVisible();
        else
            Guarded(static node => node.OnHidden());
        MarkListChanged();
    }

    /// <summary>Takes it down with all below it: subscriptions first, so that no handler runs in a node that is going.</summary>
    public void Destroy()
    {
        if (m_freed)
            return;
        m_freed = true;
        EndLoading();
        if (m_destroyed)
            return;
        m_destroyed = true;
        ClearAllRegistEvent();
        KeepLooks();
        Guarded(static node => node.OnDestroy());
        m_dots?.ForEach(RedDots.Remove);
        DestroyEffect();
        DestroyAllChild();
        m_parent?.RmvChild(this);
        m_parent = null;
        LetGo(m_go);
        (m_go, m_transform) = (null!, null!);
    }

    /// <summary>Ties the node to its object; false when it has one already or there is none.</summary>
    protected bool CreateBase(SceneObject? go)
    {
        if (!m_destroyed)
        {
            DLogger.Fatal("UIBase has created: {0}", m_go.name);
            return false;
        }
        if (go == null || m_freed)
            return false;
        m_destroyed = false;
        m_go = go;
        m_transform = (RectTransform)go.transform;
        return true;
    }

    /// <summary>Runs the four steps of every creation.</summary>
    protected void Bring()
    {
        ScriptGenerator();
        BindMemberProperty();
        RegisterEvent();
        OnCreate();
    }

    /// <summary>The last moment in which it is whole: for what is still to be seen when its code has ended.</summary>
    private protected virtual void KeepLooks() { }

    private protected virtual void BeforeHiding() { }

    /// <summary>The end of its object.</summary>
    private protected virtual void LetGo(SceneObject go) => ZavUtil.SafeDestroy(go);

    private protected void Guarded(Action<UIWindowBase> step)
    {
        try
        {
            step(this);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, name);
        }
    }

    private void TellVisible()
    {
        if (!m_firstVisible)
        {
            m_firstVisible = true;
            Guarded(static node => node.OnFirstVisible());
        }
        if (m_sortingDirty)
        {
            m_sortingDirty = false;
            _OnSortingOrderChg();
        }
        Guarded(static node => node.OnVisible());
    }
}
