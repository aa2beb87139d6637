namespace Holm.Game;

internal static class Bubble
{
    private const float Margin = 14,
        TailHeight = 18;

    /// <summary>Puts a bubble that stands on its pivot above a thing: the tail points at it, the bubble keeps within its parent.</summary>
    public static void PlaceAbove(RectTransform bubble, RectTransform tail, RectTransform thing, float offset)
    {
        LayoutRebuilder.ForceRebuildLayoutImmediate(bubble);
        var parent = (RectTransform)bubble.parent!;
        var at = parent.InverseTransformPoint(thing.TransformPoint(new Vector3(thing.rect.center.x, thing.rect.yMax, 0)));
        var room = Math.Max(0, (parent.rect.width - bubble.rect.width) / 2 - Margin);
        bubble.localPosition = new Vector3(Math.Clamp(at.x, -room, room), at.y + TailHeight + offset, 0);
        tail.localPosition = new Vector3(at.x, bubble.localPosition.y, 0);
    }
}
