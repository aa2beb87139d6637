namespace Holm.Game;

/// <summary>The layer that a window lies on. Models share the layer of the normal ones.</summary>
public enum UIWindowType
{
    WindowNormal,
    WindowTop,
    WindowMaxTop,
    WindowModel,
}

/// <summary>
/// A screen or a dialog. Its class is its name: one instance at a time, made after the template of the same name, opened and closed through
/// <see cref="UIManager"/>.
/// </summary>
public abstract partial class UIWindow : UIWindowBase
{
    private static readonly List<Renderer> s_renderers = [];
    private static uint m_nextWindowId = 1;

    private Canvas? m_canvas;

    /// <summary>Shows and hides itself; full screens above it don't hide it.</summary>
    public bool m_ignoreStackTopShow { get; protected set; }

    /// <summary>Unique in the process.</summary>
    public uint WindowId { get; private set; }
    public bool Visible => m_visible;

    public override UIWindowBaseType BaseType => UIWindowBaseType.Window;

    /// <summary>Covers everything, so that nothing below it on its layer needs to be shown.</summary>
    public virtual bool IsFullScreen => false;

    public virtual UIWindowType GetWindowType() => UIWindowType.WindowNormal;

    /// <summary>One of the windows that only say that something is on its way.</summary>
    public virtual bool IsSpecUI() => false;

    /// <summary>A floating tip or the like: it lies above all, but is nothing that the player has opened.</summary>
    public virtual bool IsPassing => false;

    /// <summary>
    /// Whether that still goes on to which the window belongs. When it doesn't, the window closes in the same frame, so that no press can answer for
    /// what comes next. Null for one that stays until somebody closes it. By itself a window belongs to <see cref="UIManager.Moment"/>.
    /// </summary>
    public Func<bool>? Lasts { get; set; }

    /// <summary>Belongs to nothing that goes on when it opens: it comes and goes by itself, or the player can't pass it by.</summary>
    public virtual bool Outlasts => IsPassing || IsSpecUI() || LeadsOut || !IsCanClear();

    /// <summary>The back key doesn't close it.</summary>
    public virtual bool IsFixedUI() => false;

    /// <summary>The back key was pressed while it is on top. False when it has no use for that.</summary>
    public virtual bool TakeBackKey()
    {
        if (IsFixedUI())
            return false;
        OnBackKey();
        return true;
    }

    /// <summary>The return key or the space bar was pressed while it is on top.</summary>
    public virtual void TakeReturnKey() { }

    /// <summary>There is no way back from here: when it has no use for the back key, that offers to end the game.</summary>
    public virtual bool LeadsOut => false;

    /// <summary>While it is open, the back key never leads out of the game.</summary>
    public virtual bool KeepsPlayer => false;

    /// <summary>False for a window that stays when all others are closed, until the player logs out.</summary>
    public virtual bool IsCanClear() => true;

    /// <summary>Its place in the drawing order. The canvases and effects in it move along.</summary>
    public int SortingOrder
    {
        get => m_canvas != null ? m_canvas.sortingOrder : 0;
        set
        {
            if (m_canvas == null || m_canvas.sortingOrder == value)
                return;
            var way = value - m_canvas.sortingOrder;
            m_go.GetComponentsInChildren(s_renderers, true);
            foreach (var renderer in s_renderers)
                renderer.sortingOrder += way;
            if (m_visible)
                _OnSortingOrderChg();
            else
                m_sortingDirty = true;
        }
    }

    public void Close() => UIMgr?.CloseWindow(this);

    /// <summary>For a window whose close button does more than close it.</summary>
    public virtual void OnBackKey() => Close();

    private protected override void OnLoadFailed() => UISys.Mgr.CloseWindow(this);

    internal void AllocWindowId() => WindowId = m_nextWindowId++;

    /// <summary>Ties the window to its object and brings it to life, still hidden.</summary>
    internal bool Create(UIManager uiMgr, SceneObject uiGo)
    {
        if (IsCreated)
            return true;
        if (!CreateBase(uiGo))
            return false;
        m_canvas = uiGo.GetComponent<Canvas>();
        if (m_canvas == null)
        {
            DLogger.Error("{0} have not a canvas!!", GetType().Name);
            return false;
        }
        m_ownUIManager = uiMgr;
        m_canvas.overrideSorting = true;
        HoldBackPresses(OpenTime);
        Bring();
        if (IsDestroyed)
            return false;
        SetModalState(GetModalType());
        if (m_TweenPop)
            TweenPop();
        return true;
    }
}

/// <summary>A window of which anyone can ask whether it is open.</summary>
public abstract class UIWindowTpl<T> : UIWindow
    where T : UIWindow
{
    public static bool HasInstance => UISys.Mgr.CheckWindowValid<T>();
}
