namespace Holm.Engine;

/// <summary>Something visible on a canvas; an object carries at most one. Its mesh is built anew only after something changed.</summary>
public abstract class Graphic : Behaviour, ITinted
{
    private static readonly List<MeshEffect> s_effects = [];

    private readonly CanvasMesh m_mesh = new();

    [NotCloned]
    private bool m_isStale = true;
    private Rect m_builtFor;

    public RectTransform rectTransform => (RectTransform)transform;

    private protected CanvasMesh Mesh => m_mesh;

    /// <summary>The canvas that draws it.</summary>
    public Canvas? canvas => GetComponentInParent<Canvas>();

    public virtual Color color
    {
        get;
        set => Change(ref field, value);
    } = Color.white;

    /// <summary>How it is drawn; null for the plain way.</summary>
    public virtual Material? material { get; set; }

    /// <summary>Whether pointers can hit it.</summary>
    public bool raycastTarget { get; set; } = true;

    public virtual Texture? mainTexture => null;

    /// <summary>Has the mesh built anew before it is drawn again.</summary>
    public virtual void SetVerticesDirty() => m_isStale = true;

    /// <summary>Tells the layouts above that it may need another size.</summary>
    public virtual void SetLayoutDirty() => LayoutRebuilder.MarkLayoutForRebuild(rectTransform);

    public void SetAllDirty()
    {
        SetLayoutDirty();
        SetVerticesDirty();
    }

    /// <summary>Sizes the rectangle to what it shows.</summary>
    public virtual void SetNativeSize() { }

    /// <summary>Whether a point inside the rectangle, in its own space, belongs to the graphic.</summary>
    public virtual bool IsHit(Vector2 point) => true;

    /// <summary>Fills the empty mesh.</summary>
    protected abstract void OnPopulateMesh(CanvasMesh mesh);

    protected internal override void OnCreate()
    {
        if (rectTransform.Graphic != null)
            throw new InvalidOperationException($"'{name}' shows a {rectTransform.Graphic.GetType().Name} already");
        rectTransform.Graphic = this;
    }

    protected internal override void OnEnable()
    {
        SetAllDirty();
        // The pages of a window are decoded side by side while it is being built.
        if (mainTexture is { IsDestroyed: false } texture)
            texture.DecodeInBackground();
    }

    protected internal override void OnDisable() => SetLayoutDirty();

    protected internal override void OnDestroy()
    {
        if (ReferenceEquals(rectTransform.Graphic, this))
            rectTransform.Graphic = null;
    }

    /// <summary>Stores a setting that shows in the mesh.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        SetVerticesDirty();
    }

    /// <summary>Stores a setting that may also change the size that the graphic wants.</summary>
    protected void ChangeSize<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        SetAllDirty();
    }

    /// <summary>The current mesh; effects have had their turn.</summary>
    internal CanvasMesh GetMesh()
    {
        var rect = rectTransform.rect;
        if (!m_isStale && rect == m_builtFor)
            return m_mesh;
        (m_isStale, m_builtFor) = (false, rect);
        m_mesh.Clear();
        try
        {
            OnPopulateMesh(m_mesh);
            sceneObject.GetComponents(s_effects);
            foreach (var effect in s_effects)
                if (effect.isActiveAndEnabled)
                    effect.ModifyMesh(m_mesh);
        }
        catch (Exception e)
        {
            // The rest of the canvas is still drawn, and this one not tried again before it changes.
            EngineLog.Exception(e, $"the mesh of {GetType().Name} on '{name}'");
        }
        return m_mesh;
    }

    internal bool Takes(Vector2 point)
    {
        try
        {
            return IsHit(point);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"the hit test of {GetType().Name} on '{name}'");
            return false;
        }
    }

    internal virtual void Draw(DrawList list, in CanvasPlace place) => place.Draw(list, GetMesh(), mainTexture, material);
}
