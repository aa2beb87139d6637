using System.IO.Compression;
using Holm.Core;

namespace Holm.Engine;

/// <summary>An open bundle. Once it is unloaded it equals null; what was loaded from it lives on.</summary>
public sealed class AssetBundle : EngineObject
{
    private const string InArchive = "jar:file://";

    private readonly BundleFile m_file;

    private AssetBundle(BundleFile file) => m_file = file;

    /// <summary>From a file, or from an entry of a ZIP file: "jar:file://ARCHIVE!/ENTRY". Null when there is no whole bundle.</summary>
    public static AssetBundle? LoadFromFile(string path) =>
        Open(() => path.StartsWith(InArchive, StringComparison.Ordinal) ? new BundleFile(ReadEntry(path)) : new BundleFile(path));

    public static AssetBundle? LoadFromMemory(byte[] bytes) => Open(() => new BundleFile(bytes));

    /// <summary>The bytes of a member, or null.</summary>
    public byte[]? Read(string name) => IsDestroyed ? null : m_file.Read(name);

    /// <summary>The same to be read piece by piece, also after the bundle was unloaded; null when it is no longer than that, or can't be.</summary>
    public LongFile? Lend(string name, int longerThan) => IsDestroyed ? null : m_file.Lend(name, longerThan);

    /// <summary>Null when there is none of that name and type. With the type object it comes as what it is.</summary>
    public object? LoadAsset(string name, Type type) =>
        !IsDestroyed && m_file.GetFile(name) is { } file
            ? Assets.Prepare(Assets.Make(file, type, () => m_file.Read(name), longerThan => Lend(name, longerThan)))
            : null;

    public AssetRequest<object> LoadAssetAsync(string name, Type type) => new(() => LoadAsset(name, type));

    public List<T> LoadAllAssets<T>() => [.. m_file.Names.Select(name => LoadAsset(name, typeof(T))).OfType<T>()];

    public void Unload() => Destroy(this);

    private protected override void OnDestroyRequested()
    {
        base.OnDestroyRequested();
        m_file.Dispose();
    }

    private static AssetBundle? Open(Func<BundleFile> open)
    {
        try
        {
            return new AssetBundle(open());
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"a bundle can't be opened: {e.Message}");
            return null;
        }
    }

    private static byte[] ReadEntry(string path)
    {
        var parts = path[InArchive.Length..].Split("!/", 2);
        using var archive = ZipFile.OpenRead(parts[0]);
        using var entry = (archive.GetEntry(parts[^1]) ?? throw new FileNotFoundException($"there is no {path}")).Open();
        using var bytes = new MemoryStream();
        entry.CopyTo(bytes);
        return bytes.ToArray();
    }
}

/// <summary>
/// A load that is done in the next frame, when it is first looked at. Reading is quick; what takes time, the pixels of a picture,
/// is decoded in the background.
/// </summary>
public sealed class AssetRequest<T>(Func<T?> load) : IWait
    where T : class
{
    private readonly int m_frame = Time.frameCount;
    private Func<T?>? m_load = load;
    private T? m_result;

    public bool isDone => Time.frameCount != m_frame;

    /// <summary>Null when it failed, or isn't done.</summary>
    public T? result
    {
        get
        {
            if (!isDone || m_load is not { } due)
                return m_result;
            m_load = null;
            try
            {
                m_result = due();
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, "loading an asset");
            }
            return m_result;
        }
    }
}
