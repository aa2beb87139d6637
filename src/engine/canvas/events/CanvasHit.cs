/*
 * Finds the object a pointer would touch at a pixel. The canvases are sorted front to back, the
 * pixel becomes a point in each one's own space, and FindIn and FindBelow call each other down the
 * tree, moving the point into each child's space. The first hit ends the search, so the order at
 * each level decides what counts as topmost.
 */
namespace Holm.Engine;

/// <summary>Finds the topmost graphic under a pointer, going through the canvases in the opposite order of drawing.</summary>
internal static class CanvasHit
{
    private static readonly List<(Canvas canvas, Rank rank, Camera camera)> s_order = [];

    public static (SceneObject? target, Camera? camera) Find(Vector2 pixel)
    {
        s_order.Clear();
        foreach (var canvas in Canvas.Canvases)
            if (canvas.IsDrawnAlone && canvas.GetEventCamera() is { } camera)
                s_order.Add((canvas, Rank.Of(canvas, canvas.sortingLayerID, canvas.sortingOrder, Material.DefaultQueue, camera), camera));
        // Both comparisons put b before a and so sort downwards: a camera of depth 5 comes before
        // one of depth 1, and rank decides only between equal depths.
        s_order.Sort(
            static (a, b) => a.camera.depth != b.camera.depth ? b.camera.depth.CompareTo(a.camera.depth) : b.rank.CompareTo(a.rank)
        );
        foreach (var (canvas, _, camera) in s_order)
            if (Find(canvas, pixel, camera) is { } target)
                return (target, camera);
        return default;
    }

    private static SceneObject? Find(Canvas canvas, Vector2 pixel, Camera camera)
    {
        var rect = canvas.rectTransform;
        return BlocksAbove(rect) ? FindIn(rect, Canvas.ScreenToLocal(rect, pixel, camera), true) : null;
    }

    /// <summary>What lies under a point in the rectangle's own space: its last child's branch first, itself last.</summary>
    private static SceneObject? FindIn(RectTransform rect, Vector2 point, bool blocks)
    {
        // A false here doesn't end the descent, since a group further down that blocks and ignores
        // its parents turns it true again.
        if (rect.Group is { isActiveAndEnabled: true } group)
            blocks = group.blocksRaycasts && (blocks || group.ignoreParentGroups);
        var isInside = rect.rect.Contains(point);
        // Children may reach beyond their parent, so a point outside still goes down to them
        // unless a clip or mask cuts it.
        var isCut = !isInside && (rect.Clip is { isActiveAndEnabled: true } || rect.Mask is { isActiveAndEnabled: true });
        if (!isCut && FindBelow(rect, point, blocks) is { } found)
            return found;
        return isInside && blocks && rect.Graphic is { isActiveAndEnabled: true, raycastTarget: true } graphic && graphic.Takes(point)
            ? rect.sceneObject
            : null;
    }

    private static SceneObject? FindBelow(Transform parent, Vector2 point, bool blocks)
    {
        for (var i = parent.childCount - 1; i >= 0; i--)
        {
            var child = parent.GetChild(i);
            if (!child.sceneObject.activeSelf || child is RectTransform { Canvas.IsApart: true })
                continue;
            if (ToChild(child, point) is not { } inside)
                continue;
            var found = child is RectTransform rect ? FindIn(rect, inside, blocks) : FindBelow(child, inside, blocks);
            if (found is not null)
                return found;
        }
        return null;
    }

    /// <summary>
    /// Undoes position, rotation and scale in that order: without rotation, (30, 10) in a child at
    /// (10, 10) with scale 2 becomes (10, 0). A scale of zero can't be undone; null makes the
    /// caller skip that branch.
    /// </summary>
    private static Vector2? ToChild(Transform child, Vector2 point)
    {
        var (from, scale) = ((Vector3)point - child.localPosition, child.localScale);
        if (scale.x == 0 || scale.y == 0)
            return null;
        if (!child.localRotation.Equals(Quaternion.identity))
            from = child.localRotation.inverse * from;
        return new Vector2(from.x / scale.x, from.y / scale.y);
    }

    /// <summary>
    /// The rule of FindIn walked upwards: the nearest group that doesn't block gives false, unless
    /// one that ignores its parents has ended the walk before.
    /// </summary>
    private static bool BlocksAbove(Transform place)
    {
        for (var at = place.parent; at is not null; at = at.parent)
        {
            if (at is not RectTransform { Group: { isActiveAndEnabled: true } group })
                continue;
            if (!group.blocksRaycasts)
                return false;
            if (group.ignoreParentGroups)
                return true;
        }
        return true;
    }
}
