namespace Holm.Engine;

/// <summary>Something that knows how big it wants to be.</summary>
public interface ILayoutElement
{
    float preferredWidth { get; }
    float preferredHeight { get; }
}

/// <summary>Says how big its object should be in a layout, in place of what the object itself wants.</summary>
public sealed class LayoutElement : Behaviour
{
    private const float Tolerance = 0.01f;

    // Along each axis the object's own size, and what a layout with room to spare has made of it.
    private Vector2 m_own,
        m_stretched;

    /// <summary>The layout passes over it, and it stays where it is.</summary>
    public bool ignoreLayout
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Below 0 what the object itself wants holds.</summary>
    public float preferredWidth
    {
        get;
        set => Change(ref field, value);
    } = -1;
    public float preferredHeight
    {
        get;
        set => Change(ref field, value);
    } = -1;

    /// <summary>Limits for what it wants, whoever says so.</summary>
    public float minWidth
    {
        get;
        set => Change(ref field, value);
    }
    public float minHeight
    {
        get;
        set => Change(ref field, value);
    }
    public float maxWidth
    {
        get;
        set => Change(ref field, value);
    } = float.PositiveInfinity;
    public float maxHeight
    {
        get;
        set => Change(ref field, value);
    } = float.PositiveInfinity;

    /// <summary>Its share of the room that is left over.</summary>
    public float flexibleWidth
    {
        get;
        set => Change(ref field, value);
    }
    public float flexibleHeight
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>What a layout has added to a size isn't the object's own.</summary>
    internal float OwnSize(int axis, float size)
    {
        var (own, stretched) = axis == 0 ? (m_own.x, m_stretched.x) : (m_own.y, m_stretched.y);
        return Math.Abs(size - stretched) < Tolerance ? own : size;
    }

    internal void Stretch(int axis, float own, float stretched)
    {
        if (axis == 0)
            (m_own.x, m_stretched.x) = (own, stretched);
        else
            (m_own.y, m_stretched.y) = (own, stretched);
    }

    protected internal override void OnEnable() => LayoutRebuilder.MarkLayoutForRebuild((RectTransform)transform);

    protected internal override void OnDisable() => LayoutRebuilder.MarkLayoutForRebuild((RectTransform)transform);

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        LayoutRebuilder.MarkLayoutForRebuild((RectTransform)transform);
    }
}
