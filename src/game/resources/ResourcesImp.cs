using System.Text;

namespace Holm.Game;

/// <summary>Reads the compiled content from its folder.</summary>
public sealed class ResourcesImp : IResources
{
    public byte[]? LoadStreamAsset(string path)
    {
        var file = Path.Combine(ContentFolder.Path, path);
        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    public string? LoadStreamTextAsset(string path) =>
        LoadStreamAsset(path) is { Length: > 0 } bytes ? Encoding.UTF8.GetString(bytes) : null;

    public object? LoadResourceAsset(string path, Type type, bool logNotFound)
    {
        var asset = type == typeof(TextAsset) && LoadStreamAsset(path + ".bytes") is { } bytes ? new TextAsset(bytes) : null;
        if (asset == null && logNotFound) BLogger.Info("load resource[{0}] failed", path);
        return asset;
    }
}
