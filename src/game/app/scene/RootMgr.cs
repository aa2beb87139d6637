namespace Holm.Game;

/// <summary>An object above a whole family of others; one for the interface has a canvas with its own place in the drawing order.</summary>
public sealed class root
{
    private readonly SceneObject m_obj;
    private readonly Canvas? m_canvas;

    public root(string rootName, bool isUi, Transform? parent)
    {
        m_obj = isUi ? SceneObject.CreateRect(rootName, parent) : new SceneObject(rootName, parent);
        m_obj.transform.position = Vector3.zero;
        m_obj.transform.localScale = Vector3.one;
        if (!isUi)
            return;
        m_obj.layer = GameLayer.UILayer;
        m_canvas = m_obj.AddComponent<Canvas>();
        m_canvas.overrideSorting = true;
        m_canvas.rectTransform.localPosition = Vector3.zero;
    }

    /// <summary>Null once the object was destroyed.</summary>
    public Transform? RooTransform => m_obj == null ? null : m_obj.transform;

    public void SetSortingOrder(int order)
    {
        if (m_canvas != null)
            m_canvas.sortingOrder = order;
    }

    public void OnDestroy() => DResources.DestroyObject(m_obj);
}

/// <summary>The roots by their names.</summary>
public sealed class RootMgr : Singleton<RootMgr>
{
    private readonly Dictionary<string, root> m_roots = [];

    /// <summary>The root of that name as it is, or a new one when there is none alive.</summary>
    public root CreateRoot(string rootName, bool isUi, Transform? parent)
    {
        if (m_roots.TryGetValue(rootName, out var known) && known.RooTransform != null)
            return known;
        return m_roots[rootName] = new root(rootName, isUi, parent);
    }

    public void DestroyRoot(string rootName)
    {
        if (m_roots.Remove(rootName, out var known))
            known.OnDestroy();
    }
}
