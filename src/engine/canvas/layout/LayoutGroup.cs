namespace Holm.Engine;

/// <summary>Free room inside the edges of a layout.</summary>
public readonly record struct Padding(float left, float right, float top, float bottom);

/// <summary>Puts its children into places, in their order. Children that are inactive or ignore layouts don't count.</summary>
public abstract class LayoutGroup : LayoutController, ILayoutElement
{
    private readonly List<RectTransform> m_children = [];

    public Padding padding
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Where the children stand when there is more room than they need.</summary>
    public TextAnchor childAlignment
    {
        get;
        set => Change(ref field, value);
    }

    public float preferredWidth => GetPreferredSize(0);
    public float preferredHeight => GetPreferredSize(1);

    protected abstract float GetPreferredSize(int axis);

    internal override int Fingerprint()
    {
        var hash = new HashCode();
        hash.Add(rectTransform.rect.size);
        foreach (var child in Children())
        {
            hash.Add(child.GetInstanceID());
            hash.Add(child.rect.size);
        }
        return hash.ToHashCode();
    }

    /// <summary>The children that take part.</summary>
    protected List<RectTransform> Children()
    {
        m_children.Clear();
        foreach (var child in transform)
            if (child is RectTransform rect && child.sceneObject.activeSelf && TakesPart(rect))
                m_children.Add(rect);
        return m_children;
    }

    /// <summary>Whether a layout above sets the size and place of a rectangle.</summary>
    internal static bool IsInLayout(RectTransform rect) =>
        rect.parent is { } above && above.GetComponent<LayoutGroup>() is { isActiveAndEnabled: true } && TakesPart(rect);

    protected float PaddingAlong(int axis) => axis == 0 ? padding.left + padding.right : padding.top + padding.bottom;

    /// <summary>Where content of a size begins, from the left or from the top.</summary>
    protected float StartOffset(int axis, float contentSize)
    {
        var spare = (axis == 0 ? rectTransform.rect.width : rectTransform.rect.height) - PaddingAlong(axis) - contentSize;
        var part = axis == 0 ? (int)childAlignment % 3 : (int)childAlignment / 3;
        return (axis == 0 ? padding.left : padding.top) + spare * part / 2;
    }

    private static bool TakesPart(RectTransform child) =>
        child.GetComponent<LayoutElement>() is not { isActiveAndEnabled: true, ignoreLayout: true };
}
