/*
 * Tells by type and name whether a field holds a picture: a string listed in s_others or
 * containing "icon" in any case, unless s_not excludes it.
 */
namespace Holm.Content.Tables;

/// <summary>Which text fields name a picture.</summary>
public static class Pictures
{
    private static readonly HashSet<string> s_others = ["BoxShape", "BoxShapeMiddle", "BubbleImage", "ElementTitle"];
    private static readonly HashSet<string> s_not = ["IconColor"];

    public static bool IsSprite(RecordField field) =>
        field.Element == typeof(string) && !s_not.Contains(field.Name) && (s_others.Contains(field.Name) || field.Name.Contains("Icon", StringComparison.OrdinalIgnoreCase));
}
