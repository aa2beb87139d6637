namespace Holm.Engine;

/// <summary>Finds the nodes that tours name, and where they are on the screen.</summary>
internal static class TourNodes
{
    /// <summary>The one active node whose path ends like this, or the reason why there is none.</summary>
    public static Transform? Find(string name, out string reason)
    {
        var colon = name.LastIndexOf(':');
        var path = (colon < 0 ? name : name[..colon]).Split('/');
        var number = colon < 0 ? 0 : int.Parse(name[(colon + 1)..]);
        var found = new List<Transform>();
        foreach (var root in Scenes.Roots)
            Collect(root, path, found);
        reason =
            found.Count < Math.Max(1, number)
                ? $"'{name}' isn't there"
                : $"{found.Count} nodes are called '{name}'; give more of the path or a number";
        if (number > 0)
            return number <= found.Count ? found[number - 1] : null;
        return found.Count == 1 ? found[0] : null;
    }

    /// <summary>The middle of a node in pixels from the lower left; null when no camera shows it.</summary>
    public static Vector2? PlaceOf(Transform node)
    {
        var middle = node is RectTransform rect ? node.TransformPoint(rect.rect.center) : node.position;
        var camera =
            node.GetComponentInParent<Canvas>()?.GetEventCamera()
            ?? Camera.Sorted.FindLast(camera => (camera.cullingMask & 1 << node.sceneObject.layer) != 0);
        return camera is null ? null : (Vector2)camera.WorldToScreenPoint(middle);
    }

    /// <summary>What takes a press meant for a node when the node itself doesn't get it.</summary>
    public static SceneObject? Cover(Transform node, Vector2 place)
    {
        if (node is not RectTransform || CanvasHit.Find(place).target is not { } hit)
            return null;
        return IsBelow(hit.transform, node) || IsBelow(node, hit.transform) ? null : hit;
    }

    private static void Collect(Transform at, string[] path, List<Transform> found)
    {
        if (!at.sceneObject.activeSelf)
            return;
        if (EndsLike(at, path))
            found.Add(at);
        foreach (var child in at)
            Collect(child, path, found);
    }

    private static bool EndsLike(Transform? at, string[] path)
    {
        for (var i = path.Length - 1; i >= 0; i--, at = at.parent)
            if (at is null || at.name != path[i])
                return false;
        return true;
    }

    private static bool IsBelow(Transform? at, Transform top)
    {
        while (at is not null && !ReferenceEquals(at, top))
            at = at.parent;
        return at is not null;
    }
}
