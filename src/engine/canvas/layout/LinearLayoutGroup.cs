namespace Holm.Engine;

/// <summary>Puts its children in a line.</summary>
public abstract class LinearLayoutGroup : LayoutGroup
{
    public float spacing
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Gives children the width and height they want; otherwise they keep their own, unless they fit themselves to their content.</summary>
    public bool childControlWidth
    {
        get;
        set => Change(ref field, value);
    }
    public bool childControlHeight
    {
        get;
        set => Change(ref field, value);
    }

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

    protected internal override void Arrange(int axis)
    {
        if (axis == Line)
            ArrangeLine(axis);
        else
            ArrangeAcross(axis);
    }

    private void ArrangeLine(int axis)
    {
        var children = Children();
        var (wanted, yielding, shares) = (0f, 0f, 0f);
        foreach (var child in children)
        {
            var size = SizeOf(child, axis);
            wanted += size;
            if (Yields(child, axis))
                yielding += size;
            shares += ShareOf(child, axis);
        }
        var room = Room(axis) - spacing * Math.Max(children.Count - 1, 0);
        var spare = shares > 0 ? Math.Max(0, room - wanted) / shares : 0;
        // Where the room is too small, those give way whose size is the layout's to set.
        var k = yielding > 0 ? Math.Clamp((room - wanted + yielding) / yielding, 0, 1) : 1;
        var at = StartOffset(axis, wanted - yielding * (1 - k) + spare * shares + Room(axis) - room);
        foreach (var child in children)
        {
            var own = SizeOf(child, axis);
            var size = own * (Yields(child, axis) ? k : 1) + ShareOf(child, axis) * spare;
            if (ShareOf(child, axis) > 0)
                child.GetComponent<LayoutElement>()!.Stretch(axis, own, size);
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
            if (Yields(child, axis))
                size = Math.Min(size, room);
            LayoutUtility.Put(child, axis, StartOffset(axis, size), size);
        }
    }

    private float Room(int axis) => (axis == 0 ? rectTransform.rect.width : rectTransform.rect.height) - PaddingAlong(axis);

    private float SizeOf(RectTransform child, int axis)
    {
        if (Yields(child, axis))
            return LayoutUtility.GetPreferredSize(child, axis);
        var size = axis == 0 ? child.rect.width : child.rect.height;
        return ShareOf(child, axis) > 0 ? child.GetComponent<LayoutElement>()!.OwnSize(axis, size) : size;
    }

    /// <summary>Whether the layout sets a child's size, because it does so for all or because the child fits itself to its content.</summary>
    private bool Yields(RectTransform child, int axis) =>
        (axis == 0 ? childControlWidth : childControlHeight)
        || child.GetComponent<ContentSizeFitter>() is { isActiveAndEnabled: true } fitter && fitter.Fits(axis);

    private static float ShareOf(RectTransform child, int axis) =>
        child.GetComponent<LayoutElement>() is { isActiveAndEnabled: true } element
            ? axis == 0
                ? element.flexibleWidth
                : element.flexibleHeight
            : 0;
}

/// <summary>Puts its children side by side.</summary>
public sealed class HorizontalLayoutGroup : LinearLayoutGroup
{
    protected override int Line => 0;
}

/// <summary>Puts its children one below the other.</summary>
public sealed class VerticalLayoutGroup : LinearLayoutGroup
{
    protected override int Line => 1;
}
