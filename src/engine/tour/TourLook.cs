using System.Text.RegularExpressions;

namespace Holm.Engine;

/// <summary>What the look at a picture finds fault with.</summary>
[Flags]
public enum Flaws
{
    None = 0,

    /// <summary>A text runs over its box, or is cut off.</summary>
    Overflow = 1,

    /// <summary>A text lies on another one.</summary>
    Overlap = 2,

    /// <summary>A button is too small for a finger.</summary>
    Small = 4,

    /// <summary>A button or a text reaches beyond the screen.</summary>
    Offscreen = 8,

    /// <summary>Chinese letters stand in the English game.</summary>
    Chinese = 16,

    /// <summary>An English sentence stands in the Chinese game.</summary>
    English = 32,

    /// <summary>A picture is drawn so much larger than it is that one sees it on a large screen.</summary>
    Blurred = 64,
}

/// <summary>Says that what looks like a flaw is meant, on its node and below it. In a template: <c>meant="overflow, small"</c>.</summary>
public sealed class MeantLook : Behaviour
{
    public Flaws meant { get; set; }
}

/// <summary>Looks at the screen for what a careful person would see at once. What lies behind another window doesn't count.</summary>
public static partial class TourLook
{
    private const float SmallestButton = 44;

    // Pictures are twice as fine as the design. Beyond this, a large screen shows soft edges.
    private const float LargestScale = 2.6f;

    // Units of the design that nobody notices.
    private const float Slack = 3;

    /// <summary>A text in which a value is missing, or that is missing itself.</summary>
    public static string? FindUnfilled() => FindText(Unfilled()) is { } text ? $"{text} lacks a value or its row" : null;

    /// <summary>Names the first text that reads so, of those that nobody has typed.</summary>
    public static string? FindText(Regex pattern)
    {
        foreach (var node in Scenes.Roots.SelectMany(TourNodes.Branch))
            if (TourNodes.TextOn(node) is { } text && pattern.IsMatch(text.text) && node.GetComponentInParent<InputField>() is null)
                return Name(text);
        return null;
    }

    public static List<string> FindFlaws(bool isChinese)
    {
        var flaws = new List<string>();
        var shown = Scenes.Roots.SelectMany(TourNodes.Branch).OfType<RectTransform>().Where(IsShown).ToList();
        var written = new List<Writing>();
        for (var i = 0; i < shown.Count; i++)
        {
            var node = shown[i];
            if (node.GetComponent<Selectable>() is { isActiveAndEnabled: true } and not Slider && !TourNodes.IsBehind(node))
                LookAtButton(node, Add);
            if (node.Graphic is Image { enabled: true, color.a: > 0.1f } image && !TourNodes.IsBehind(node))
                LookAtPicture(image, Add);
            if (node.Graphic is not Text { enabled: true, color.a: > 0.1f } text || TourScript.Plain(text.text) == "")
                continue;
            if (TourNodes.IsBehind(node))
                continue;

            var lines = text.GetLineBoxes().ConvertAll(line => TourNodes.AreaOf(node, line));
            var view = TourNodes.ViewOf(node);
            var writing = new Writing(text, i, lines.ConvertAll(view.Intersect));
            LookAtText(text, lines, Add);
            if ((isChinese ? English() : Chinese()).IsMatch(TourScript.Plain(text.text)) && node.GetComponentInParent<InputField>() is null)
                Add(node, isChinese ? Flaws.English : Flaws.Chinese, $"{Name(text)} is {(isChinese ? "English" : "Chinese")}");
            foreach (var other in written)
                if (Overlap(other, writing, shown) && !IsMeant(other.text.transform, Flaws.Overlap))
                    Add(node, Flaws.Overlap, $"{Name(text)} lies on {Name(other.text)}");
            written.Add(writing);
        }
        return flaws;

        void Add(Transform node, Flaws flaw, string words)
        {
            if (!IsMeant(node, flaw))
                flaws.Add($"{words} ({flaw.ToString().ToLowerInvariant()})");
        }
    }

    private static void LookAtPicture(Image image, Action<Transform, Flaws, string> add)
    {
        if (image.type is ImageType.Sliced or ImageType.Tiled || image.Shown is not { } sprite)
            return;
        var node = image.rectTransform;
        var size = TourNodes.AreaOf(node, node.rect).size * (1 / ScaleOf(node));
        // What is stretched in one direction is a plain colour or a fading one.
        var scale = Math.Min(size.x / sprite.size.x, size.y / sprite.size.y);
        if (scale > LargestScale)
            add(node, Flaws.Blurred, $"{TourNodes.PathOf(node)} shows '{sprite.name}' {scale:0.0} times as large as it is");
    }

    private static void LookAtButton(RectTransform node, Action<Transform, Flaws, string> add)
    {
        // Whatever takes presses below it belongs to it. Sizes are those of the design: a button that pops up or is pressed is no smaller for it.
        var parts = TourNodes.Branch(node).OfType<RectTransform>().Where(static part => part.Graphic is { raycastTarget: true });
        var sizes = parts.Select(static part => part.rect.size).Append(node.rect.size).ToList();
        var (width, height) = (sizes.Max(static size => size.x), sizes.Max(static size => size.y));
        if (Math.Min(width, height) < SmallestButton - 0.5f)
            add(node, Flaws.Small, $"{TourNodes.PathOf(node)} is only {width:0} x {height:0}");

        // One that covers the screen may as well reach beyond it.
        var area = TourNodes.AreaOf(node, node.rect);
        if (area.width < Screen.width && !TourNodes.MasksAround(node).Any() && Excess(area, Screen.safeArea) > Slack * ScaleOf(node))
            add(node, Flaws.Offscreen, $"{TourNodes.PathOf(node)} reaches beyond the screen");
    }

    private static void LookAtText(Text text, List<Rect> lines, Action<Transform, Flaws, string> add)
    {
        var node = text.rectTransform;
        if (node.GetComponentInParent<InputField>() is not null)
            return;

        // A box without width or height is only a place to write at. One line may be taller than its box.
        var (box, own) = (node.rect, text.GetLineBoxes());
        var (width, height) = (own.Max(static line => line.width), own[0].yMax - own[^1].y);
        if (box.width > 0 && width > box.width + Slack)
            add(node, Flaws.Overflow, $"{Name(text)} is {width:0} wide in a box of {box.width:0}");
        else if (box.height > 0 && own.Count > 1 && height > box.height + Slack)
            add(node, Flaws.Overflow, $"{Name(text)} is {height:0} high on {own.Count} lines in a box of {box.height:0}");

        var slack = Slack * ScaleOf(node);
        if (TourNodes.MasksAround(node).FirstOrDefault() is not { } mask)
        {
            if (lines.Exists(line => Excess(line, Screen.safeArea) > slack))
                add(node, Flaws.Offscreen, $"{Name(text)} reaches beyond the screen");
            return;
        }
        var view = TourNodes.AreaOf(mask, mask.rect);
        var list = mask.GetComponentInParent<ScrollRect>();
        if (lines.Exists(line => line.Overlaps(view) && Excess(line, view, list?.horizontal != true, list?.vertical != true) > slack))
            add(node, Flaws.Overflow, $"{Name(text)} is cut off by '{mask.name}'");
    }

    /// <summary>Whether letters of two texts of a window meet, with no solid picture between them.</summary>
    private static bool Overlap(Writing under, Writing over, List<RectTransform> shown)
    {
        var node = over.text.transform;
        if (TourNodes.SheetOf(under.text.transform) != TourNodes.SheetOf(node))
            return false;
        var slack = Slack * ScaleOf(node);
        foreach (var shared in under.lines.SelectMany(one => over.lines.Select(one.Intersect)))
            if (shared.width > slack && shared.height > slack && !shown[(under.order + 1)..over.order].Exists(one => Hides(one, shared)))
                return true;
        return false;
    }

    private static bool Hides(RectTransform node, Rect area) =>
        node.Graphic is Image { enabled: true, color.a: > 0.5f }
        && TourNodes.AreaOf(node, node.rect).Intersect(TourNodes.ViewOf(node)).Contains(area.center);

    /// <summary>By how many pixels an area sticks out of another.</summary>
    private static float Excess(Rect area, Rect room, bool sideways = true, bool upright = true) =>
        Math.Max(
            sideways ? Math.Max(room.x - area.x, area.xMax - room.xMax) : 0,
            upright ? Math.Max(room.y - area.y, area.yMax - room.yMax) : 0
        );

    private static float ScaleOf(Transform node) => TourNodes.SheetOf(node)?.rootCanvas.scaleFactor ?? 1;

    // Canvases in the world carry what moves with the battle: numbers that fly, bars over heads.
    private static bool IsShown(RectTransform node) =>
        (node.Graphic is not null || node.GetComponent<Selectable>() is not null)
        && TourNodes.SheetOf(node) is { isActiveAndEnabled: true, rootCanvas.worldCamera: not null }
        && CanvasGroup.AlphaAbove(node) > 0.1f
        && TourNodes.AreaOf(node, new Rect(0, 0, 100, 100)) is { width: > 1, height: > 1 };

    private static bool IsMeant(Transform? node, Flaws flaw)
    {
        for (; node is not null; node = node.parent)
            if (node.GetComponent<MeantLook>() is { } look && look.meant.HasFlag(flaw))
                return true;
        return false;
    }

    private static string Name(Text text)
    {
        var plain = TourScript.Plain(text.text);
        return $"{TourNodes.PathOf(text.transform)} \"{(plain.Length > 40 ? plain[..40] + "…" : plain)}\"";
    }

    [GeneratedRegex(@"\{\d+(:[^}]*)?\}|\bid:-?\d+")]
    private static partial Regex Unfilled();

    [GeneratedRegex(@"\p{IsCJKUnifiedIdeographs}")]
    private static partial Regex Chinese();

    // Three words in a row. Fewer may be somebody's name.
    [GeneratedRegex(@"[A-Za-z']{2,} [a-z']{2,} [a-z']{2,}")]
    private static partial Regex English();

    /// <summary>A text, its place in the order of drawing, and what can be seen of its lines, in pixels.</summary>
    private sealed record Writing(Text text, int order, List<Rect> lines);
}
