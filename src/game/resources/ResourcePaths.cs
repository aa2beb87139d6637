using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

/// <summary>Code and tables name most assets without their folder. This finds their resource paths, and allocates only the first time.</summary>
internal static class ResourcePaths
{
    private static readonly Dictionary<(string name, Type type), string> s_known = [];

    static ResourcePaths() => Assets.SourceChanged += s_known.Clear;

    public static string Locate(string name, Type type)
    {
        if (s_known.TryGetValue((name, type), out var path))
            return path;
        if (type == typeof(Sprite))
            path = Assets.GetSpritePath(name) ?? name;
        else if (type != typeof(SceneTemplate))
            path = Assets.GetFolder(type) + name;
        // Templates have names of their own; the folders before them only say what they are for.
        else if (Templates.Find(ContentNames.GetLastName(name)) is { } template)
            path = ContentNames.Templates + template.name;
        return s_known[(name, type)] = path ?? name;
    }

    public static bool IsValid([NotNullWhen(true)] Type? type)
    {
        if (type == null)
            BLogger.Fatal("Invalid asset type");
        return type != null;
    }
}
