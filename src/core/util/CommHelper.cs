namespace Holm.Core;

public static partial class CommHelper
{
    private const string ResourceFolder = "Resources/";

    /// <summary>The path with slashes; below a "Resources" folder it begins behind that folder and has no extension.</summary>
    public static string NormalFilePath(string? path)
    {
        if (string.IsNullOrEmpty(path))
            return "";
        path = path.Replace('\\', '/');
        var folder = path.IndexOf(ResourceFolder, StringComparison.Ordinal);
        if (folder < 0)
            return path;
        path = path[(folder + ResourceFolder.Length)..];
        return path.LastIndexOf('.') is >= 0 and var dot ? path[..dot] : path;
    }
}
