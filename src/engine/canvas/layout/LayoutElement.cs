namespace Holm.Engine;

/// <summary>Something that knows how big it wants to be.</summary>
public interface ILayoutElement
{
    float preferredWidth { get; }
    float preferredHeight { get; }
}

/// <summary>Something that sets sizes and places, its own or those of its children, one axis after the other: 0 across, 1 up.</summary>
internal interface ILayoutController
{
    void Arrange(int axis);

    /// <summary>A number that changes whenever the layout has to be worked out anew.</summary>
    int Fingerprint();
}

/// <summary>Says how big its object should be in a layout, in place of what the object itself wants.</summary>
public sealed class LayoutElement : Behaviour
{
    /// <summary>The layout passes over it, and it stays where it is.</summary>
    public bool ignoreLayout { get; set => Change(ref field, value); }

    /// <summary>Below 0 what the object itself wants holds.</summary>
    public float preferredWidth { get; set => Change(ref field, value); } = -1;
    public float preferredHeight { get; set => Change(ref field, value); } = -1;

    /// <summary>Limits for what it wants, whoever says so.</summary>
    public float minWidth { get; set => Change(ref field, value); }
    public float minHeight { get; set => Change(ref field, value); }
    public float maxWidth { get; set => Change(ref field, value); } = float.PositiveInfinity;
    public float maxHeight { get; set => Change(ref field, value); } = float.PositiveInfinity;

    /// <summary>Its share of the room that is left over.</summary>
    public float flexibleWidth { get; set => Change(ref field, value); }
    public float flexibleHeight { get; set => Change(ref field, value); }

    protected internal override void OnEnable() => LayoutRebuilder.MarkLayoutForRebuild((RectTransform)transform);
    protected internal override void OnDisable() => LayoutRebuilder.MarkLayoutForRebuild((RectTransform)transform);

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        LayoutRebuilder.MarkLayoutForRebuild((RectTransform)transform);
    }
}

/// <summary>Gives its own rectangle the size that its content wants. In a layout it only says so, and the layout sees to it.</summary>
public sealed class ContentSizeFitter : Behaviour, ILayoutController
{
    public bool fitWidth { get; set; }
    public bool fitHeight { get; set; }

    protected internal override void OnEnable() => LayoutRebuilder.Join(this);
    protected internal override void OnDisable() => LayoutRebuilder.Leave(this);

    void ILayoutController.Arrange(int axis)
    {
        var rect = (RectTransform)transform;
        if (Fits(axis)) rect.SetSizeWithCurrentAnchors(axis, LayoutUtility.GetPreferredSize(rect, axis));
    }

    int ILayoutController.Fingerprint() => HashCode.Combine(fitWidth, fitHeight, ((RectTransform)transform).rect.size);

    internal bool Fits(int axis) => axis == 0 ? fitWidth : fitHeight;
}

public static class LayoutUtility
{
    /// <summary>How big something wants to be: what its layout element says, else the biggest wish of its components.</summary>
    public static float GetPreferredSize(RectTransform rect, int axis)
    {
        var told = rect.GetComponent<LayoutElement>();
        if (told is not { isActiveAndEnabled: true }) return Wish(rect, axis);
        var size = axis == 0 ? told.preferredWidth : told.preferredHeight;
        if (size < 0) size = Wish(rect, axis);
        return axis == 0 ? Math.Clamp(size, told.minWidth, told.maxWidth) : Math.Clamp(size, told.minHeight, told.maxHeight);
    }

    /// <summary>Puts a child at a distance from the left or from the top, and gives it a size there.</summary>
    internal static void Put(RectTransform child, int axis, float from, float size)
    {
        child.SetAnchors(axis, axis == 0 ? 0 : 1);
        child.SetSizeWithCurrentAnchors(axis, size);
        var place = child.anchoredPosition;
        if (axis == 0) place.x = from + size * child.pivot.x;
        else place.y = -from - size * (1 - child.pivot.y);
        child.anchoredPosition = place;
    }

    private static float Wish(RectTransform rect, int axis) => Math.Max(Wish(rect.Graphic as ILayoutElement, axis), Wish(rect.GetComponent<LayoutGroup>(), axis));

    private static float Wish(ILayoutElement? element, int axis) =>
        element is Behaviour { isActiveAndEnabled: true } ? axis == 0 ? element.preferredWidth : element.preferredHeight : 0;
}
