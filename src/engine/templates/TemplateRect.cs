/*
 * Turns an element's layout attributes into a rectangle for a RectTransform. Read parses the
 * texts, fills in defaults for those left out, and throws a TemplateException with the node's
 * place when one can't be parsed. Apply works on the finished numbers alone, so one value can
 * serve several transforms.
 */
namespace Holm.Engine;

/// <summary>The place that an element's attributes give it: anchor, pivot, x, y, size, width, height, margin, scale and rotation.</summary>
internal readonly record struct TemplateRect(
    Vector2 anchorMin,
    Vector2 anchorMax,
    Vector2 pivot,
    Vector2 position,
    Vector2 size,
    Padding margin,
    Vector2 scale,
    float rotation
)
{
    /// <summary>
    /// Holds the same names that Read looks up; an attribute added there belongs here too.
    /// </summary>
    public static readonly HashSet<string> Keys = ["anchor", "pivot", "x", "y", "size", "width", "height", "margin", "scale", "rotation"];

    // The parts of the parent that an anchor names: left, bottom, right, top.
    private static readonly Dictionary<string, (float, float, float, float)> s_anchors = new()
    {
        ["center"] = (0.5f, 0.5f, 0.5f, 0.5f),
        ["top"] = (0.5f, 1, 0.5f, 1),
        ["bottom"] = (0.5f, 0, 0.5f, 0),
        ["left"] = (0, 0.5f, 0, 0.5f),
        ["right"] = (1, 0.5f, 1, 0.5f),
        ["top-left"] = (0, 1, 0, 1),
        ["top-right"] = (1, 1, 1, 1),
        ["bottom-left"] = (0, 0, 0, 0),
        ["bottom-right"] = (1, 0, 1, 0),
        ["fill"] = (0, 0, 1, 1),
        ["fill-top"] = (0, 1, 1, 1),
        ["fill-bottom"] = (0, 0, 1, 0),
        ["fill-left"] = (0, 0, 0, 1),
        ["fill-right"] = (1, 0, 1, 1),
        ["fill-x"] = (0, 0.5f, 1, 0.5f),
        ["fill-y"] = (0.5f, 0, 0.5f, 1),
    };

    public static TemplateRect Read(Dictionary<string, string> values, TemplateNode node, Vector2 naturalSize)
    {
        var (left, bottom, right, top) = ReadAnchor(values.GetValueOrDefault("anchor") ?? "center", node);
        // A pivot is a single point, so the second pair is dropped: "top" gives (0.5, 1), "fill"
        // gives (0, 0).
        var (pivotX, pivotY, _, _) = ReadAnchor(values.GetValueOrDefault("pivot") ?? "center", node);
        var size = values.TryGetValue("size", out var both) ? ReadPair(both, node) : naturalSize;
        // Width and height each win over size: size "40" with width "100" makes 100 by 40.
        size = new Vector2(Number("width", size.x), Number("height", size.y));
        var scale = values.TryGetValue("scale", out var k) ? ReadPair(k, node) : Vector2.one;
        return new TemplateRect(
            new Vector2(left, bottom),
            new Vector2(right, top),
            new Vector2(pivotX, pivotY),
            new Vector2(Number("x", 0), Number("y", 0)),
            size,
            TemplateValues.ReadPadding(values.GetValueOrDefault("margin") ?? "0", node),
            scale,
            Number("rotation", 0)
        );

        float Number(string key, float otherwise) =>
            values.TryGetValue(key, out var text) ? TemplateValues.ReadNumbers(text, node, 1)[0] : otherwise;
    }

    public void Apply(RectTransform rect)
    {
        rect.anchorMin = anchorMin;
        rect.anchorMax = anchorMax;
        rect.pivot = pivot;
        var (stretchedX, stretchedY) = (anchorMin.x != anchorMax.x, anchorMin.y != anchorMax.y);
        // Where the anchors differ, sizeDelta adds to the span between them, so margins are taken
        // off and size is ignored. Margins of 10 and 30 give -40: 160 of a parent 200 wide.
        rect.sizeDelta = new Vector2(stretchedX ? -margin.left - margin.right : size.x, stretchedY ? -margin.bottom - margin.top : size.y);
        // Uneven margins shift the pivot: 10 left and 30 right with a pivot of 0.5 give 5 - 15 =
        // -10.
        var inside = new Vector2(
            stretchedX ? margin.left * (1 - pivot.x) - margin.right * pivot.x : 0,
            stretchedY ? margin.bottom * (1 - pivot.y) - margin.top * pivot.y : 0
        );
        rect.anchoredPosition = position + inside;
        // A scale of 1 isn't written, nor a rotation of 0 below; the transform then keeps its own.
        if (scale != Vector2.one)
            rect.localScale = new Vector3(scale.x, scale.y, 1);
        if (rotation != 0)
            rect.localEulerAngles = new Vector3(0, 0, rotation);
    }

    private static (float, float, float, float) ReadAnchor(string text, TemplateNode node)
    {
        if (s_anchors.TryGetValue(text, out var named))
            return named;
        if (text.Any(char.IsAsciiLetter))
            throw new TemplateException(node.Place, $"'{text}' isn't one of {string.Join(", ", s_anchors.Keys)}");
        var numbers = TemplateValues.ReadNumbers(text, node, 4, 2);
        // Counting from the end lets two numbers name a point: "0.5 1" becomes (0.5, 1, 0.5, 1).
        return (numbers[0], numbers[1], numbers[^2], numbers[^1]);
    }

    /// <summary>
    /// One number serves both axes, as n[0] and n[^1] are then the same.
    /// </summary>
    private static Vector2 ReadPair(string text, TemplateNode node) =>
        TemplateValues.ReadNumbers(text, node, 2, 1) is var n ? new Vector2(n[0], n[^1]) : default;
}
