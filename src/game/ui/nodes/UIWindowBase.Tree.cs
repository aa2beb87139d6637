using System.Collections;

namespace Holm.Game;

// The tree of nodes, and the walk through it in each frame.
public abstract partial class UIWindowBase
{
    private List<UIWindowBase>? m_listChild;
    private readonly List<UIWindowBase> m_listUpdateChild = [];
    private bool m_updateListValid;
    private bool m_hasOverrideUpdate = true;
    private protected UIWindowBase? m_parent;
    private protected bool m_visible;
    private protected UIManager? m_ownUIManager;

    public UIWindowBase? Parent => m_parent;

    /// <summary>Its widgets, and theirs.</summary>
    public IEnumerable<UIWindowBase> Descendants => m_listChild?.SelectMany(static child => child.Descendants.Prepend(child)) ?? [];

    /// <summary>The manager of the window that it belongs to.</summary>
    public UIManager? UIMgr
    {
        get
        {
            var at = this;
            while (at != null && at.m_ownUIManager == null)
                at = at.m_parent;
            return at?.m_ownUIManager;
        }
    }

    /// <summary>Work for each frame. A class that overrides this without calling the base is visited; others cost nothing.</summary>
    protected virtual void OnUpdate() => m_hasOverrideUpdate = false;

    public void AddChild(UIWindowBase child)
    {
        (m_listChild ??= []).Add(child);
        MarkListChanged();
    }

    public void RmvChild(UIWindowBase child)
    {
        if (m_listChild != null && m_listChild.Remove(child))
            MarkListChanged();
    }

    public void DestroyAllChild()
    {
        if (m_listChild is not { } children)
            return;
        // They take themselves out of the list of a parent that stays.
        m_listChild = null;
        foreach (var child in children)
            child.Destroy();
        MarkListChanged();
    }

    /// <summary>Has the nodes that need each frame looked for again, here and above.</summary>
    public void MarkListChanged()
    {
        for (var at = this; at != null; at = at.m_parent)
            at.m_updateListValid = false;
    }

    /// <summary>Visits the branches in which somebody works in each frame, children first; true when there is one.</summary>
    public bool Update()
    {
        if (!m_visible || m_destroyed)
            return false;
        if (m_updateListValid)
            UpdateKnown();
        else
            UpdateAll();
        m_hasOverrideUpdate = true;
        // A child may have closed it.
        if (!m_destroyed)
            Guarded(static node => node.OnUpdate());
        return m_listUpdateChild.Count > 0 || m_hasOverrideUpdate;
    }

    public void _OnSortingOrderChg()
    {
        if (m_listChild != null)
            foreach (var child in m_listChild)
                if (child.m_visible)
                    child._OnSortingOrderChg();
        Guarded(static node => node.OnSortingOrderChg());
    }

    /// <summary>Starts a routine that ends with the node's object.</summary>
    protected GameRoutine? StartRoutine(string routineName, IEnumerator routine) =>
        RoutineMgr.Instance.StartRoutine(routineName, routine, m_go);

    protected void StopRoutine(GameRoutine? routine) => RoutineMgr.Instance.StopRoutine(routine);

    private void UpdateKnown()
    {
        for (var i = 0; i < m_listUpdateChild.Count; i++)
            m_listUpdateChild[i].Update();
    }

    private void UpdateAll()
    {
        // Set first: what changes the tree meanwhile makes it invalid again.
        m_updateListValid = true;
        m_listUpdateChild.Clear();
        for (var i = 0; m_listChild != null && i < m_listChild.Count; i++)
            if (m_listChild[i] is var child && child.Update())
                m_listUpdateChild.Add(child);
    }
}
