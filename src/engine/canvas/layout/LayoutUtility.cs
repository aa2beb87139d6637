namespace Holm.Engine;

/// <summary>What all layouts need to know about a child, and do to it.</summary>
public static class LayoutUtility
{
    /// <summary>How big something wants to be: what its layout element says, else the biggest wish of its components.</summary>
    public static float GetPreferredSize(RectTransform rect, int axis)
    {
        var told = rect.GetComponent<LayoutElement>();
        if (told is not { isActiveAndEnabled: true })
            return Wish(rect, axis);
        var size = axis == 0 ? told.preferredWidth : told.preferredHeight;
        if (size < 0)
            size = Wish(rect, axis);
        return axis == 0 ? Math.Clamp(size, told.minWidth, told.maxWidth) : Math.Clamp(size, told.minHeight, told.maxHeight);
    }

    /// <summary>Puts a child at a distance from the left or from the top, and gives it a size there.</summary>
    internal static void Put(RectTransform child, int axis, float from, float size)
    {
        child.SetAnchors(axis, axis == 0 ? 0 : 1);
        child.SetSizeWithCurrentAnchors(axis, size);
        var place = child.anchoredPosition;
        if (axis == 0)
            place.x = from + size * child.pivot.x;
        else
            place.y = -from - size * (1 - child.pivot.y);
        child.anchoredPosition = place;
    }

    private static float Wish(RectTransform rect, int axis) =>
        Math.Max(Wish(rect.Graphic as ILayoutElement, axis), Wish(rect.GetComponent<LayoutGroup>(), axis));

    private static float Wish(ILayoutElement? element, int axis) =>
        element is Behaviour { isActiveAndEnabled: true }
            ? axis == 0
                ? element.preferredWidth
                : element.preferredHeight
            : 0;
}
