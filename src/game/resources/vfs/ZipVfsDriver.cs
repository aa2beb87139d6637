namespace Holm.Game;

/// <summary>The bundles inside a package that is a ZIP file. It stays open as long as the process runs.</summary>
public sealed partial class ZipVfsDriver(string zipFilePath) : IVfsDriver
{
    private readonly string m_zipFilePath = zipFilePath;
    private readonly XZipFile m_zipFile = new XMiniZipFile(zipFilePath);

    public bool IsFileExist(string fileName, ref string errInfo) => m_zipFile.IsFileExist(fileName);

    public IVfsFileReader? OpenReader(string fileName, ref string errInfo) =>
        m_zipFile.FindFileEntry(fileName) is { } entry ? new ZipVfsReader(entry) : null;

    public string GetWWWPath(string fileName, out UInt128 hash128)
    {
        hash128 = 0;
        return $"jar:file://{m_zipFilePath}!/{XMiniZipFile.BundleFolder}{fileName}";
    }

    // An archive never changes, so there is nothing to forget.
    public void ClearFileExistCache() { }

    public void Destroy() { }
}

public sealed partial class ZipVfsReader(XZipEntry entry) : IVfsFileReader
{
    private readonly Lazy<byte[]?> m_zipData = new(entry.Read);

    public byte[]? Read(ref string errInfo) => m_zipData.Value;

    public int GetLen() => m_zipData.Value?.Length ?? 0;

    public void Dispose() { }
}
