namespace Holm.Engine;

/// <summary>
/// Where buttons lay that have gone without the player's doing. He sees that only a moment later: what he presses there until then was meant for them.
/// </summary>
public static class GoneButtons
{
    private const float ReactionTime = 0.4f;

    private static readonly List<(Rect place, float end)> s_places = [];

    /// <summary>To be called before an object goes, while it is still whole.</summary>
    public static void Remember(SceneObject go)
    {
        var now = Time.unscaledTime;
        s_places.RemoveAll(gone => gone.end < now);
        if (!Pointers.HasActedWithin(ReactionTime))
            Collect(go.transform, now + ReactionTime);
    }

    internal static void Reset() => s_places.Clear();

    internal static bool LayAt(Vector2 pixel, float time) => s_places.Exists(gone => time < gone.end && gone.place.Contains(pixel));

    private static void Collect(Transform node, float end)
    {
        if (!node.sceneObject.activeInHierarchy)
            return;
        if (node is RectTransform rect && PlaceOf(rect) is { } place && TakesClickAt(node.sceneObject, place.center))
            s_places.Add((place, end));
        for (var i = 0; i < node.childCount; i++)
            Collect(node.GetChild(i), end);
    }

    private static bool TakesClickAt(SceneObject node, Vector2 pixel) =>
        PointerKind.Click.FindHandler(node) == node && PointerKind.Click.FindHandler(CanvasHit.Find(pixel).target) == node;

    private static Rect? PlaceOf(RectTransform node)
    {
        var rect = node.rect;
        return Canvas.LocalToScreen(node, rect.position) is { } from && Canvas.LocalToScreen(node, rect.position + rect.size) is { } to
            ? new Rect(from.x, from.y, to.x - from.x, to.y - from.y)
            : null;
    }
}
