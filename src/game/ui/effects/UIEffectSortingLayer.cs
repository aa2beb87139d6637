[assembly: TemplateElement("UIEffectSortingLayer", typeof(Holm.Game.UIEffectSortingLayer))]
[assembly: TemplateElement("UIEffectSortingLayerEx", typeof(Holm.Game.UIEffectSortingLayerEx))]

namespace Holm.Game;

/// <summary>Puts particles and other renderers below it into the drawing order of the canvas around them, so many steps above it.</summary>
public class UIEffectSortingLayer : Behaviour
{
    private static readonly List<Renderer> s_renderers = [];

    private Canvas? m_cacheCanvas;

    public int m_sortOrder { get; set; }

    /// <summary>Forgets the canvas: to be called when the object moved to another one.</summary>
    public void ClearCacheCanvas() => m_cacheCanvas = null;

    public virtual void ResetLayer()
    {
        if (m_cacheCanvas == null)
            m_cacheCanvas = GetComponentInParent<Canvas>();
        if (m_cacheCanvas == null)
            return;
        sceneObject.GetComponentsInChildren(s_renderers, true);
        foreach (var renderer in s_renderers)
            renderer.sortingOrder = m_cacheCanvas.sortingOrder + OrderOf(renderer);
    }

    protected virtual int OrderOf(Renderer renderer) => m_sortOrder;

    protected override void OnEnable() => ResetLayer();

    protected override void Start() => ResetLayer();
}

/// <summary>The same for an effect of several layers: each renderer keeps the distance that it came with.</summary>
public sealed class UIEffectSortingLayerEx : UIEffectSortingLayer
{
    private readonly Dictionary<int, int> m_originLayer = [];

    protected override int OrderOf(Renderer renderer)
    {
        m_originLayer.TryAdd(renderer.GetInstanceID(), renderer.sortingOrder);
        return m_originLayer[renderer.GetInstanceID()] + m_sortOrder;
    }
}

/// <summary>Gives the renderers below it a fixed place in the drawing order, whatever canvas they lie on.</summary>
public sealed partial class EffectSortingLayer : Behaviour
{
    [NotCloned]
    private List<Renderer>? m_renderers;

    public int m_sortOrder { get; set; }

    public void ResetLayer(bool forceRefreshRenderer) => ResetLayer(m_sortOrder, forceRefreshRenderer);

    public void ResetLayer(int order, bool forceRefreshRenderer) => ResetLayer(order, "", forceRefreshRenderer);

    /// <summary>An empty name leaves the sorting layer as it is. The renderers are looked for once, unless forced.</summary>
    public void ResetLayer(int order, string sortingLayer, bool forceRefreshRenderer)
    {
        m_sortOrder = order;
        if (m_renderers == null || forceRefreshRenderer)
            sceneObject.GetComponentsInChildren(m_renderers ??= [], true);
        ResetLayer(m_renderers, order, sortingLayer);
    }

    public void ResetLayer(IEnumerable<Renderer> renderers) => ResetLayer(renderers, m_sortOrder, "");

    public static void ResetLayer(IEnumerable<Renderer> renderers, int order, string sortingLayer) =>
        Place(renderers, sortingLayer, _ => order);

    /// <summary>Forgets its renderers.</summary>
    public void Destroy() => m_renderers = null;

    private static void Place(IEnumerable<Renderer> renderers, string sortingLayer, Func<int, int> order)
    {
        foreach (var renderer in renderers.Where(static renderer => renderer != null))
        {
            if (sortingLayer != "")
                renderer.sortingLayerName = sortingLayer;
            renderer.sortingOrder = order(renderer.sortingOrder);
        }
    }
}
