namespace Holm.Game;

/// <summary>A part of a window that has code of its own: a panel, a cell, a row of a list, a page.</summary>
public class UIWindowWidget : UIWindowBase
{
    private static readonly List<Canvas> s_canvases = [];

    public override UIWindowBaseType BaseType => UIWindowBaseType.Widget;

    public UIWindow? OwnerWindow
    {
        get
        {
            var at = m_parent;
            while (at != null && at.BaseType != UIWindowBaseType.Window)
                at = at.Parent;
            return at as UIWindow;
        }
    }

    /// <summary>Ties it to an object that is there.</summary>
    public bool Create(UIWindowBase parent, SceneObject? widgetRoot, bool visible = true) => CreateImp(parent, widgetRoot, visible);

    /// <summary>Ties it to a copy of an object, below a place of its own or that of the parent.</summary>
    public bool CreateByTemplate(UIWindowBase parent, SceneObject? goTemplate, Transform? parentTrans = null, bool visible = true) =>
        goTemplate != null && CreateImp(parent, goTemplate.Clone(parentTrans == null ? parent.transform : parentTrans), visible);

    public bool CreateByPath(string resPath, UIWindowBase parent, Transform? parentTrans = null, bool visible = true) =>
        CreateImp(parent, DResources.AllocSceneObject(resPath, parentTrans == null ? parent.transform : parentTrans), visible);

    /// <summary>Puts the canvases of the widget into the band of drawing orders that its window has; a template counts them from 0.</summary>
    protected void RestChildCanvas(UIWindowBase parent)
    {
        if (parent.transform.GetComponentInParent<Canvas>() is not { } around)
            return;
        m_go.GetComponentsInChildren(s_canvases, true);
        foreach (var canvas in s_canvases)
            canvas.sortingOrder = around.sortingOrder + canvas.sortingOrder % UIWindowStack.OrderBand;
    }

    /// <summary>In a window that is still seen closing, it goes along with that.</summary>
    private protected override void LetGo(SceneObject go)
    {
        if (!Afterimage.Covers(go))
            base.LetGo(go);
    }

    private bool CreateImp(UIWindowBase parent, SceneObject? widgetRoot, bool visible)
    {
        if (!CreateBase(widgetRoot))
            return false;
        RestChildCanvas(parent);
        m_parent = parent;
        parent.AddChild(this);
        try
        {
            Bring();
        }
        catch
        {
            Destroy();
            throw;
        }
        if (m_destroyed)
            return false;
        if (visible)
        {
            m_go.SetActive(true);
            Show(true);
        }
        else
            m_go.SetActive(false);
        return true;
    }
}
