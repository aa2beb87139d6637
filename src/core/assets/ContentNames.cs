namespace Holm.Core;

/// <summary>The way between a file of the compiled content and the resource path that the game asks for.</summary>
public static class ContentNames
{
    /// <summary>Beside the bundles: every file that they hold, one a line.</summary>
    public const string FileList = "files.bytes";

    /// <summary>For each sprite's name its resource path.</summary>
    public const string SpriteTable = "Config/SpriteConfig/SpriteCfg";

    public const string Templates = "UI/",
        Pictures = "pictures/",
        Atlas = "atlas/";

    /// <summary>
    /// A file without its ending. Templates are "UI/" and their name, whatever their folder; tables and settings lie below "Config/".
    /// </summary>
    public static string GetResourcePath(string file)
    {
        var dot = file.LastIndexOf('.');
        var path = dot > file.LastIndexOf('/') ? file[..dot] : file;
        return file[..Math.Max(file.IndexOf('/'), 0)] switch
        {
            "ui" => Templates + GetLastName(path),
            "ResBin" or "ResBin_fp" => "Config/" + path,
            "config" => "C" + path[1..],
            "media" => "M" + path[1..],
            "shaders" => path + ".shader",
            "Assets" => file,
            _ => path,
        };
    }

    /// <summary>The way back, without the ending. Not for templates, which are found by their names.</summary>
    public static string GetFileStem(string resPath)
    {
        if (resPath.StartsWith("Config/ResBin", StringComparison.Ordinal))
            return resPath["Config/".Length..];
        if (resPath.StartsWith("Config/", StringComparison.Ordinal))
            return "c" + resPath[1..];
        if (resPath.StartsWith("Media/", StringComparison.Ordinal))
            return "m" + resPath[1..];
        return resPath.EndsWith(".shader", StringComparison.Ordinal) ? resPath[..^".shader".Length] : resPath;
    }

    public static string GetLastName(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>A sprite lies below its page. Its own name, as "items/gold", has to be one last name there.</summary>
    public static string GetSpritePath(string page, string sprite) => $"{Atlas}{page}/{sprite.Replace('/', '~')}";

    /// <summary>The same page with half as many pixels on each side.</summary>
    public static string GetHalfPage(string page) => page + "-half";

    public static string GetSpriteName(string resPath) => GetLastName(resPath).Replace('~', '/');
}
