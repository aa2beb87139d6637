namespace Holm.Core;

/// <summary>
/// The compiled content out of its bundles, for those who have no engine and ask from any thread: the local server.
/// The first folder that has a file serves it.
/// </summary>
public sealed class BundledFiles : IDisposable
{
    // What these hold can be missing, and is much.
    private static readonly string[] s_looksAndSounds = ["atlas_", "pictures_", "sound_"];

    private readonly string[] m_folders;
    private readonly uint[] m_key;
    private readonly Dictionary<string, string> m_owners = [];
    private readonly HashSet<string?> m_enciphered = [];
    private readonly Dictionary<string, BundleFile> m_open = [];

    public BundledFiles(string keyText, params string[] folders)
    {
        m_folders = folders;
        m_key = AssetBundleUtil.MakeKey(keyText);
        foreach (var bundle in AssetBundleUtil.ParseJson(File.ReadAllText(Find("resources.bytes"))).EnumerateObject())
        foreach (var key in bundle.Value.EnumerateArray())
            m_owners[key.GetString()!] = AssetBundleUtil.GetAssetBundleFileName(bundle.Name);
        foreach (var file in AssetBundleUtil.ParseJson(File.ReadAllText(Find("enc_list.bytes"))).EnumerateArray())
            m_enciphered.Add(file.GetString());
    }

    /// <summary>A file such as "ResBin/GoodsConfig.bytes", or null.</summary>
    public byte[]? Read(string file)
    {
        var path = ContentNames.GetResourcePath(file);
        return m_owners.TryGetValue(AssetBundleUtil.GetPathKey(path), out var owner)
            ? Open(owner).Read(ContentNames.GetLastName(path))
            : null;
    }

    /// <summary>A file that isn't as it was packed, or null. Only what the game can't do without is looked at.</summary>
    public string? FindDamaged()
    {
        foreach (var bundle in m_owners.Values.Distinct())
            if (!Array.Exists(s_looksAndSounds, bundle.StartsWith))
                try
                {
                    if (BundleFile.FindDamaged(ReadBundle(bundle)) is { } file)
                        return file;
                }
                catch (Exception e) when (e is IOException or InvalidDataException)
                {
                    return bundle;
                }
        return null;
    }

    public void Dispose()
    {
        lock (m_open)
        {
            foreach (var bundle in m_open.Values)
                bundle.Dispose();
            m_open.Clear();
        }
    }

    private BundleFile Open(string name)
    {
        lock (m_open)
        {
            if (m_open.TryGetValue(name, out var known))
                return known;
            return m_open[name] = m_enciphered.Contains(name) ? new BundleFile(ReadBundle(name)) : new BundleFile(Find(name));
        }
    }

    private byte[] ReadBundle(string name)
    {
        var bytes = File.ReadAllBytes(Find(name));
        return m_enciphered.Contains(name) ? FastXXTEA.Dexx(bytes, m_key) ?? throw new InvalidDataException($"{name} is damaged") : bytes;
    }

    private string Find(string name) =>
        Path.Combine(Array.Find(m_folders, folder => File.Exists(Path.Combine(folder, name))) ?? m_folders[^1], name);
}
