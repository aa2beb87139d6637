using System.Text.RegularExpressions;

namespace Holm.Engine;

/// <summary>
/// Finds the nodes that tours name, and where they are on the screen. "Shop/cell[Gold]/buy" is a node "buy" somewhere below a "cell" in which
/// "Gold" is written, somewhere below "Shop"; "cell:2" is the second cell, and "[Gold]" the text itself.
/// </summary>
public static partial class TourNodes
{
    /// <summary>All active nodes of that name.</summary>
    public static List<Transform> FindAll(string name)
    {
        List<Transform>? found = null;
        foreach (Match part in Parts().Matches(name))
        {
            var (own, text, number) = (part.Groups["name"].Value, part.Groups["text"], part.Groups["number"]);
            var among = found is null ? Scenes.Roots.SelectMany(Branch) : found.SelectMany(static top => Branch(top).Skip(1)).Distinct();
            found = [.. among.Where(node => Fits(node, own, text.Success ? text.Value : null))];
            if (number.Success)
                found = [.. found.Skip(int.Parse(number.ValueSpan) - 1).Take(1)];
        }
        return found ?? [];
    }

    /// <summary>The one node of that name, or the reason why there is none. Those behind another window count only when there are no others.</summary>
    public static Transform? Find(string name, out string reason)
    {
        var found = FindAll(name);
        if (found.Count > 1 && found.FindAll(static node => !IsBehind(node)) is { Count: > 0 } inFront)
            found = inFront;
        reason =
            found.Count == 0
                ? $"'{name}' isn't there"
                : $"{found.Count} nodes are called '{name}', such as {string.Join(" and ", found.Take(2).Select(PathOf))}: say more of the path, or a number";
        return found.Count == 1 ? found[0] : null;
    }

    /// <summary>The names from its window down to it.</summary>
    public static string PathOf(Transform node) =>
        node.parent is null || node is RectTransform { Canvas.overrideSorting: true } && node.name.EndsWith("UI", StringComparison.Ordinal)
            ? node.name
            : $"{PathOf(node.parent)}/{node.name}";

    /// <summary>A node and all that are active below it. The rows of a list come in their order, however they are reused.</summary>
    public static List<Transform> Branch(Transform top)
    {
        var nodes = new List<Transform>();
        Add(top);
        return nodes;

        void Add(Transform node)
        {
            if (!node.sceneObject.activeSelf || node.GetComponent<Afterimage>() is not null)
                return;
            nodes.Add(node);
            if (node.childCount > 1 && node.GetChild(node.childCount - 1).GetComponent<LoopListItem>() is not null)
            {
                var rows = Enumerable.Range(0, node.childCount).Select(node.GetChild);
                foreach (var row in rows.OrderBy(static row => row.GetComponent<LoopListItem>()?.index ?? -1))
                    Add(row);
                return;
            }
            foreach (var child in node)
                Add(child);
        }
    }

    /// <summary>What is written in a node and below it.</summary>
    internal static IEnumerable<string> TextsOf(Transform node) =>
        Branch(node).Select(static below => TextOn(below)?.text).OfType<string>();

    internal static Text? TextOn(Transform node) => (node as RectTransform)?.Graphic as Text;

    /// <summary>The middle of a node in pixels from the lower left; null when no camera shows it.</summary>
    internal static Vector2? PlaceOf(Transform node) =>
        CameraOf(node)?.WorldToScreenPoint(node is RectTransform rect ? node.TransformPoint(rect.rect.center) : node.position) is { } place
            ? (Vector2)place
            : null;

    /// <summary>The pixels around a part of a node.</summary>
    internal static Rect AreaOf(RectTransform node, Rect part)
    {
        if (CameraOf(node) is not { } camera)
            return default;
        var world = new CanvasPlace(Placement.Of(node), 1, 1, default).Cover(part);
        Vector2 from = camera.WorldToScreenPoint(world.position);
        Vector2 to = camera.WorldToScreenPoint(world.position + world.size);
        return new Rect(from.x, from.y, to.x - from.x, to.y - from.y);
    }

    /// <summary>The masks that cut a node, from the nearest one outwards.</summary>
    internal static IEnumerable<RectTransform> MasksAround(Transform node)
    {
        for (var at = node.parent; at is not null; at = at.parent)
            if (at is RectTransform rect && (rect.Clip is { isActiveAndEnabled: true } || rect.Mask is { isActiveAndEnabled: true }))
                yield return rect;
    }

    /// <summary>The pixels in which a node can be seen: the screen, as far as its masks leave it.</summary>
    internal static Rect ViewOf(Transform node) =>
        MasksAround(node).Aggregate(Screen.safeArea, static (view, mask) => view.Intersect(AreaOf(mask, mask.rect)));

    /// <summary>Whether another window takes the presses at its place.</summary>
    internal static bool IsBehind(Transform node) =>
        PlaceOf(node) is { } place && CanvasHit.Find(place).target is { } hit && OrderOf(hit.transform).CompareTo(OrderOf(node)) > 0;

    /// <summary>Where its window lies among the others; the greater one is in front.</summary>
    internal static (float depth, int order) OrderOf(Transform node) => (CameraOf(node)?.depth ?? 0, SheetOf(node)?.sortingOrder ?? 0);

    /// <summary>The canvas that it is drawn with.</summary>
    internal static Canvas? SheetOf(Transform? node)
    {
        for (; node is not null; node = node.parent)
            if (node is RectTransform { Canvas: { IsDrawnAlone: true } canvas })
                return canvas;
        return null;
    }

    /// <summary>What takes a press meant for a node. A mere picture or text may leave it to anything of its own window.</summary>
    internal static SceneObject? Cover(Transform node, Vector2 place)
    {
        if (node is not RectTransform || CanvasHit.Find(place).target is not { } hit || IsBelow(hit.transform, node))
            return null;
        if (node.GetComponent<Selectable>() is not null)
            return hit;
        return OrderOf(hit.transform) == OrderOf(node) ? null : hit;
    }

    private static Camera? CameraOf(Transform node) =>
        node.GetComponentInParent<Canvas>()?.GetEventCamera()
        ?? Camera.Sorted.FindLast(camera => (camera.cullingMask & 1 << node.sceneObject.layer) != 0);

    private static bool Fits(Transform node, string name, string? text)
    {
        if (name == "")
            return text is not null && TextOn(node) is { } own && TourScript.Reads(own.text, text);
        var isNamed = name.Contains('*') ? TourScript.Reads(node.name, name) : node.name == name;
        return isNamed && (text is null || TextsOf(node).Any(written => TourScript.Reads(written, text)));
    }

    private static bool IsBelow(Transform? at, Transform top)
    {
        while (at is not null && !ReferenceEquals(at, top))
            at = at.parent;
        return at is not null;
    }

    [GeneratedRegex(@"(?=[^/])(?<name>[^/\[:]*)(\[(?<text>[^\]]*)\])?(:(?<number>\d+))?")]
    private static partial Regex Parts();
}
