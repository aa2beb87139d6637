namespace Holm.Engine;

/// <summary>Free room inside the edges of a layout.</summary>
public readonly record struct Padding(float left, float right, float top, float bottom);

/// <summary>Puts its children into places, in their order. Children that are inactive or ignore layouts don't count.</summary>
public abstract class LayoutGroup : Behaviour, ILayoutElement, ILayoutController
{
    private readonly List<RectTransform> m_children = [];

    public Padding padding { get; set => Change(ref field, value); }

    /// <summary>Where the children stand when there is more room than they need.</summary>
    public TextAnchor childAlignment { get; set => Change(ref field, value); }

    public float preferredWidth => GetPreferredSize(0);
    public float preferredHeight => GetPreferredSize(1);

    protected RectTransform rectTransform => (RectTransform)transform;

    protected internal override void OnEnable() => LayoutRebuilder.Join(this);
    protected internal override void OnDisable() => LayoutRebuilder.Leave(this);

    protected abstract float GetPreferredSize(int axis);
    protected abstract void Arrange(int axis);

    void ILayoutController.Arrange(int axis) => Arrange(axis);

    int ILayoutController.Fingerprint()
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

    internal static bool TakesPart(RectTransform child) => child.GetComponent<LayoutElement>() is not { isActiveAndEnabled: true, ignoreLayout: true };

    protected float PaddingAlong(int axis) => axis == 0 ? padding.left + padding.right : padding.top + padding.bottom;

    /// <summary>Where content of a size begins, from the left or from the top.</summary>
    protected float StartOffset(int axis, float contentSize)
    {
        var spare = (axis == 0 ? rectTransform.rect.width : rectTransform.rect.height) - PaddingAlong(axis) - contentSize;
        var part = axis == 0 ? (int)childAlignment % 3 : (int)childAlignment / 3;
        return (axis == 0 ? padding.left : padding.top) + spare * part / 2;
    }

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        LayoutRebuilder.MarkLayoutForRebuild(rectTransform);
    }
}

/// <summary>Puts its children in a line.</summary>
public abstract class LinearLayoutGroup : LayoutGroup
{
    public float spacing { get; set => Change(ref field, value); }

    /// <summary>Gives children the width and height they want; otherwise they keep their own, unless they fit themselves to their content.</summary>
    public bool childControlWidth { get; set => Change(ref field, value); }
    public bool childControlHeight { get; set => Change(ref field, value); }

    /// <summary>The axis along which the children follow each other.</summary>
    protected abstract int Line { get; }

    protected override float GetPreferredSize(int axis)
    {
        var (sum, biggest, children) = (0f, 0f, Children());
        foreach (var child in children)
        {
            var size = SizeOf(child, axis);
            sum += size;
            biggest = Math.Max(biggest, size);
        }
        return PaddingAlong(axis) + (axis == Line ? sum + spacing * Math.Max(children.Count - 1, 0) : biggest);
    }

    protected override void Arrange(int axis)
    {
        if (axis == Line) ArrangeLine(axis);
        else ArrangeAcross(axis);
    }

    private void ArrangeLine(int axis)
    {
        var children = Children();
        var (wanted, yielding, shares) = (0f, 0f, 0f);
        foreach (var child in children)
        {
            var size = SizeOf(child, axis);
            wanted += size;
            if (Yields(child, axis)) yielding += size;
            shares += ShareOf(child, axis);
        }
        var room = Room(axis) - spacing * Math.Max(children.Count - 1, 0);
        var spare = shares > 0 ? Math.Max(0, room - wanted) / shares : 0;
        // Where the room is too small, those give way whose size is the layout's to set.
        var k = yielding > 0 ? Math.Clamp((room - wanted + yielding) / yielding, 0, 1) : 1;
        var at = StartOffset(axis, wanted - yielding * (1 - k) + spare * shares + Room(axis) - room);
        foreach (var child in children)
        {
            var size = SizeOf(child, axis) * (Yields(child, axis) ? k : 1) + ShareOf(child, axis) * spare;
            LayoutUtility.Put(child, axis, at, size);
            at += size + spacing;
        }
    }

    private void ArrangeAcross(int axis)
    {
        var room = Room(axis);
        foreach (var child in Children())
        {
            var size = ShareOf(child, axis) > 0 ? room : SizeOf(child, axis);
            if (Yields(child, axis)) size = Math.Min(size, room);
            LayoutUtility.Put(child, axis, StartOffset(axis, size), size);
        }
    }

    private float Room(int axis) => (axis == 0 ? rectTransform.rect.width : rectTransform.rect.height) - PaddingAlong(axis);

    private float SizeOf(RectTransform child, int axis) =>
        Yields(child, axis) ? LayoutUtility.GetPreferredSize(child, axis) : axis == 0 ? child.rect.width : child.rect.height;

    /// <summary>Whether the layout sets a child's size, because it does so for all or because the child fits itself to its content.</summary>
    private bool Yields(RectTransform child, int axis) =>
        (axis == 0 ? childControlWidth : childControlHeight) || child.GetComponent<ContentSizeFitter>() is { isActiveAndEnabled: true } fitter && fitter.Fits(axis);

    private static float ShareOf(RectTransform child, int axis) =>
        child.GetComponent<LayoutElement>() is { isActiveAndEnabled: true } element ? axis == 0 ? element.flexibleWidth : element.flexibleHeight : 0;
}

public sealed class HorizontalLayoutGroup : LinearLayoutGroup
{
    protected override int Line => 0;
}

public sealed class VerticalLayoutGroup : LinearLayoutGroup
{
    protected override int Line => 1;
}

/// <summary>Puts its children into cells of one size, row by row.</summary>
public sealed class GridLayoutGroup : LayoutGroup
{
    public Vector2 cellSize { get; set => Change(ref field, value); } = new(100, 100);
    public Vector2 spacing { get; set => Change(ref field, value); }

    /// <summary>Cells in a row; 0 for as many as the width has room for.</summary>
    public int columns { get; set => Change(ref field, value); }

    protected override float GetPreferredSize(int axis)
    {
        var count = Children().Count;
        if (axis == 0) return padding.left + padding.right + Extent(0, columns > 0 ? Math.Min(columns, count) : count);
        return padding.top + padding.bottom + Extent(1, (count + Columns() - 1) / Columns());
    }

    protected override void Arrange(int axis)
    {
        var (children, columns) = (Children(), Columns());
        var cells = axis == 0 ? Math.Min(columns, children.Count) : (children.Count + columns - 1) / columns;
        var (start, step) = (StartOffset(axis, Extent(axis, cells)), Part(cellSize, axis) + Part(spacing, axis));
        for (var i = 0; i < children.Count; i++) LayoutUtility.Put(children[i], axis, start + (axis == 0 ? i % columns : i / columns) * step, Part(cellSize, axis));
    }

    private int Columns()
    {
        if (columns > 0) return columns;
        var room = rectTransform.rect.width - padding.left - padding.right;
        return Math.Max(1, (int)((room + spacing.x + 0.001f) / (cellSize.x + spacing.x)));
    }

    private float Extent(int axis, int cells) => cells == 0 ? 0 : cells * (Part(cellSize, axis) + Part(spacing, axis)) - Part(spacing, axis);
    private static float Part(Vector2 v, int axis) => axis == 0 ? v.x : v.y;
}
