namespace Holm.Engine;

/// <summary>Something visible on a canvas; an object carries at most one. Its mesh is built anew only after something changed.</summary>
public abstract class Graphic : Behaviour
{
    private Color m_color = Color.white;
    private Material? m_material;

    public RectTransform rectTransform => (RectTransform)transform;

    /// <summary>The canvas that draws it.</summary>
    public Canvas? canvas => GetComponentInParent<Canvas>();

    public virtual Color color
    {
        get => m_color;
        set
        {
            if (m_color == value) return;
            m_color = value;
            SetVerticesDirty();
        }
    }

    /// <summary>How it is drawn; null for the plain way.</summary>
    public virtual Material? material
    {
        get => m_material;
        set => m_material = value;
    }

    /// <summary>Whether pointers can hit it.</summary>
    public bool raycastTarget { get; set; } = true;

    /// <summary>Whether masks above it cut it.</summary>
    public bool maskable { get; set; } = true;

    public virtual Texture? mainTexture => null;

    public virtual void SetVerticesDirty() { }
    public virtual void SetLayoutDirty() { }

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
}
