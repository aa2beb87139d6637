[assembly: TemplateElement("UIEffectSortingLayer", typeof(Holm.Game.UIEffectSortingLayer))]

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
