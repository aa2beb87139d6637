/*
 * Parses attribute texts into typed values, chosen by the type that the caller asks for. Read
 * tries one type after another and hands numbers to ReadNumbers, paddings to ReadPadding and some
 * assets to Load; TemplateRect and TemplateStyles call the number readers directly. Text that
 * doesn't fit ends in a TemplateException that carries the node's place.
 */
using System.Globalization;

namespace Holm.Engine;

/// <summary>Turns what stands in an attribute into the value that a component wants.</summary>
internal static class TemplateValues
{
    private static readonly Dictionary<string, TextAnchor> s_alignments = new()
    {
        ["top-left"] = TextAnchor.UpperLeft,
        ["top"] = TextAnchor.UpperCenter,
        ["top-right"] = TextAnchor.UpperRight,
        ["left"] = TextAnchor.MiddleLeft,
        ["center"] = TextAnchor.MiddleCenter,
        ["right"] = TextAnchor.MiddleRight,
        ["bottom-left"] = TextAnchor.LowerLeft,
        ["bottom"] = TextAnchor.LowerCenter,
        ["bottom-right"] = TextAnchor.LowerRight,
    };

    public static object Read(string text, Type type, TemplateNode node, TemplateStyles styles)
    {
        // A float? is read just like a float; without this it would match none of the types below.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return text;
        if (type == typeof(bool))
            return text switch
            {
                "yes" or "true" => true,
                "no" or "false" => false,
                _ => throw Wrong(text, "yes or no", node),
            };
        if (type == typeof(int))
            return int.TryParse(text, CultureInfo.InvariantCulture, out var whole) ? whole : throw Wrong(text, "a whole number", node);
        if (type == typeof(float))
            return ReadNumbers(text, node, 1)[0];
        if (type == typeof(Vector2))
            return ReadNumbers(text, node, 2) is var two ? new Vector2(two[0], two[1]) : default;
        if (type == typeof(Vector3))
            return ReadNumbers(text, node, 3) is var three ? new Vector3(three[0], three[1], three[2]) : default;
        // A colour named in the styles wins over what Color.TryParse would make of the same text.
        if (type == typeof(Color))
            return styles.TryGetColor(text, out var color) || Color.TryParse(text, out color) ? color : throw Wrong(text, "a colour", node);
        if (type == typeof(Padding))
            return ReadPadding(text, node);
        // Comes before the general case for enums, so that the names in the table count:
        // "top-left" is accepted, "UpperLeft" isn't.
        if (type == typeof(TextAnchor))
            return s_alignments.TryGetValue(text, out var alignment) ? alignment : throw Wrong(text, "a place such as top-left", node);
        if (type == typeof(Sprite))
            return Assets.FindSprite(text) ?? throw Wrong(text, "a sprite", node);
        if (type == typeof(Texture))
            return Assets.FindTexture(text) ?? throw Wrong(text, "a picture", node);
        // For these three a failure shows as an exception, which Load translates; the lookups
        // above report theirs as null.
        if (type == typeof(SkeletonData))
            return Load(Assets.GetSkeleton, text, node);
        if (type == typeof(AnimatorController))
            return Load(Assets.GetAnimator, text, node);
        if (type == typeof(ParticleEffect))
            return Load(Assets.GetParticles, text, node);
        if (type == typeof(Font))
            return Font.Find(text) ?? throw Wrong(text, "a font", node);
        // Case doesn't matter here, unlike in the words for bool and alignment.
        if (type.IsEnum)
            return Enum.TryParse(type, text, true, out var member)
                ? member
                : throw Wrong(text, $"one of {string.Join(", ", Enum.GetNames(type))}", node);
        // Here the wanted type is at fault, not the text, so the message names the type.
        throw new TemplateException(node.Place, $"a template can't hold a {type.Name}");
    }

    /// <summary>Numbers between blanks, as many as wanted or as few as the least.</summary>
    public static float[] ReadNumbers(string text, TemplateNode node, int count, int least = 0)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw Wrong(text, count == 1 ? "a number" : $"{count} numbers", node);
        // Only the two exact counts pass, nothing between: with count 4 and least 2, three numbers
        // are refused. A least of 0 means that count alone will do.
        return numbers.Length == count || least > 0 && numbers.Length == least
            ? numbers
            : throw Wrong(text, count == 1 ? "a number" : $"{count} numbers", node);
    }

    /// <summary>Left, top, right and bottom; or across and up; or one number for all.</summary>
    public static Padding ReadPadding(string text, TemplateNode node)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // None, three or more than four parts are measured against 4, so the error asks for 4
        // numbers.
        var n = ReadNumbers(text, node, parts.Length is 1 or 2 ? parts.Length : 4);
        // Padding takes left, right, top, bottom, so the middle two change places: "8 4 16 2" has
        // 16 on the right and 4 on top. With "8 4", 8 goes to the sides.
        return n.Length == 4 ? new Padding(n[0], n[2], n[1], n[3]) : new Padding(n[0], n[0], n[^1], n[^1]);
    }

    /// <summary>
    /// Only unreadable or malformed files become template errors, with the message kept and the
    /// node's place added; other exceptions pass through unchanged.
    /// </summary>
    private static T Load<T>(Func<string, T> get, string name, TemplateNode node)
    {
        try
        {
            return get(name);
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            throw new TemplateException(node.Place, e.Message);
        }
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write "throw" inside an
    /// expression.
    /// </summary>
    private static TemplateException Wrong(string text, string wanted, TemplateNode node) => new(node.Place, $"'{text}' is not {wanted}");
}
