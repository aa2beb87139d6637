using Holm.Core;

namespace Holm.Engine;

/// <summary>Where the files of the compiled content come from. Their names have slashes, as "particles/ui/tap.json".</summary>
public interface IContentSource
{
    /// <summary>Null when there is no such file.</summary>
    byte[]? Read(string file);

    /// <summary>The same to be read piece by piece, and as often as needed; null where that can't be, or isn't worth it below a length.</summary>
    LongFile? Lend(string file, int longerThan) => null;

    bool Exists(string file);

    /// <summary>All files below a folder, however deep.</summary>
    IEnumerable<string> List(string folder);
}

/// <summary>Loose files.</summary>
public sealed class FolderSource(string root) : IContentSource
{
    public byte[]? Read(string file) => Exists(file) ? File.ReadAllBytes(Path.Combine(root, file)) : null;

    public bool Exists(string file) => File.Exists(Path.Combine(root, file));

    public IEnumerable<string> List(string folder) =>
        Directory.Exists(Path.Combine(root, folder))
            ? Directory
                .EnumerateFiles(Path.Combine(root, folder), "*", SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(root, file).Replace('\\', '/'))
            : [];
}
