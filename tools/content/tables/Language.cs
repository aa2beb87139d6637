using System.Text.Json;
using Holm.Content.Build;

namespace Holm.Content.Tables;

/// <summary>The languages of texts, called by their column's name.</summary>
public static class Language
{
    public const string Default = "en";

    /// <summary>Every text stands in these. Of the others, what isn't translated stays English.</summary>
    public static readonly string[] Needed = [Default, "cn"];

    private const string Settings = "config/Config.bytes",
        AreaKey = "local_area_name";

    private static readonly Dictionary<string, string> s_byArea = new()
    {
        ["CN"] = "cn",
        ["TW"] = "cht",
        ["KR"] = "kr",
        ["JP"] = "jp",
        ["VN"] = "vn",
    };

    /// <summary>HOLM_AREA names another area than the settings do.</summary>
    public static string? AreaWanted => Environment.GetEnvironmentVariable("HOLM_AREA");

    public static bool IsKnown(string name) => name == Default || s_byArea.ContainsValue(name);

    /// <summary>The game shows one language, that of the area it is built for.</summary>
    public static string OfTheBuild(Sources sources)
    {
        if (AreaWanted is { Length: > 0 } wanted)
            return s_byArea.GetValueOrDefault(wanted, Default);
        if (!sources.Has(Settings))
            return Default;
        using var settings = sources.ReadJson(Settings);
        return settings.RootElement.TryGetProperty(AreaKey, out var area)
            ? s_byArea.GetValueOrDefault(area.GetString()!, Default)
            : Default;
    }
}
