namespace Holm.Content.Tables;

/// <summary>Which text fields name a picture, a sound or a figure.</summary>
public static class AssetFields
{
    public const string Figure = "figure";

    private static readonly Dictionary<string, string?> s_kinds = new()
    {
        ["BoxShape"] = "picture",
        ["BoxShapeMiddle"] = "picture",
        ["BubbleImage"] = "picture",
        ["ElementTitle"] = "picture",
        ["FrameConfigFile"] = Figure,
        ["SoundName"] = "sound",
        ["IconColor"] = null,
        ["IconAssist"] = null,
    };

    /// <summary>Null for a text that is just a text.</summary>
    public static string? KindOf(RecordField field)
    {
        if (field.Element != typeof(string))
            return null;
        if (s_kinds.TryGetValue(field.Name, out var kind))
            return kind;
        return field.Name.Contains("Icon", StringComparison.OrdinalIgnoreCase) ? "picture" : null;
    }
}
