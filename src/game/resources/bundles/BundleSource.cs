namespace Holm.Game;

/// <summary>Gives the engine what assets name of each other, a template's sprites or a skeleton's base, out of their bundles.</summary>
internal sealed class BundleSource(AssetBundleLoader loader) : IContentSource
{
    private readonly HashSet<string> m_files =
    [
        .. AssetBundleUtil.ReadTextStringList(AssetBundleDepend.Instance.ReadTextFile(ContentNames.FileList) ?? ""),
    ];

    public byte[]? Read(string file) => Open(file) is { } bundle ? bundle.Read(NameOf(file)) : null;

    public LongFile? Lend(string file, int longerThan) => Open(file) is { } bundle ? bundle.Lend(NameOf(file), longerThan) : null;

    public bool Exists(string file) => m_files.Contains(file);

    public IEnumerable<string> List(string folder) => m_files.Where(file => file.StartsWith(folder + "/", StringComparison.Ordinal));

    private AssetBundle? Open(string file) => Exists(file) ? loader.OpenOwner(ContentNames.GetResourcePath(file), true) : null;

    private static string NameOf(string file) => ContentNames.GetLastName(ContentNames.GetResourcePath(file));
}
