namespace Holm.Game;

/// <summary>Gives the engine what assets name of each other, a template's sprites or a skeleton's base, out of their bundles.</summary>
internal sealed class BundleSource(AssetBundleLoader loader) : IContentSource
{
    private readonly HashSet<string> m_files =
    [
        .. AssetBundleUtil.ReadTextStringList(AssetBundleDepend.Instance.ReadTextFile(ContentNames.FileList) ?? ""),
    ];

    public byte[]? Read(string file)
    {
        var path = ContentNames.GetResourcePath(file);
        return Exists(file) && loader.OpenOwner(path, true) is { } bundle ? bundle.Read(ContentNames.GetLastName(path)) : null;
    }

    public bool Exists(string file) => m_files.Contains(file);

    public IEnumerable<string> List(string folder) => m_files.Where(file => file.StartsWith(folder + "/", StringComparison.Ordinal));
}
