namespace Holm.Game;

public sealed partial class ImageLoaderMgr
{
    /// <summary>What comes after the last folder; empty when there is none.</summary>
    public string GetFileNameByPath(string path)
    {
        path = path.Replace('\\', '/');
        return path.LastIndexOf('/') is var slash and >= 0 ? path[(slash + 1)..] : "";
    }

    /// <summary>The kind of picture by its ending, as servers want it.</summary>
    public string GetImageMineByPath(string path) =>
        "image/" + (path.LastIndexOf('.') is var dot and >= 0 ? path[(dot + 1)..].ToLowerInvariant() : "jpg");
}
