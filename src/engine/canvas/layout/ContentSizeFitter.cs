namespace Holm.Engine;

/// <summary>Gives its own rectangle the size that its content wants. In a layout it only says so, and the layout sees to it.</summary>
public sealed class ContentSizeFitter : LayoutController
{
    public bool fitWidth
    {
        get;
        set => Change(ref field, value);
    }
    public bool fitHeight
    {
        get;
        set => Change(ref field, value);
    }

    protected internal override void Arrange(int axis)
    {
        if (Fits(axis) && !LayoutGroup.IsInLayout(rectTransform))
            rectTransform.SetSizeWithCurrentAnchors(axis, LayoutUtility.GetPreferredSize(rectTransform, axis));
    }

    internal override int Fingerprint() => rectTransform.rect.size.GetHashCode();

    internal bool Fits(int axis) => axis == 0 ? fitWidth : fitHeight;
}
