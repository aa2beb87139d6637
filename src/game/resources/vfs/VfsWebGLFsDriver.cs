namespace Holm.Game;

public sealed record WebGLAssetFileInfo(string m_assetPath, uint m_hash, int m_contentSize, UInt128 m_hash128);

/// <summary>The files that a web server holds for the browser build.</summary>
public sealed class WebGLAssetFileSet
{
    private readonly Dictionary<string, WebGLAssetFileInfo> m_allFileSet = [];

    public List<WebGLAssetFileInfo> m_listFileSet { get; } = [];

    /// <summary>Why the last index couldn't be read.</summary>
    public string? m_error;

    /// <summary>Adds the files of an index file; their checksums are their hashes.</summary>
    public bool AddIndex(string url, string? content)
    {
        if (AssetBundleUtil.ParseAssetMd5List(url, content, ref m_error) is not { } entries)
            return false;
        foreach (var entry in entries)
        {
            UInt128.TryParse(entry.m_abHash128 ?? entry.m_md5Content, NumberStyles.HexNumber, null, out var hash128);
            Add(new WebGLAssetFileInfo(entry.m_md5FilePath, entry.m_crc, entry.m_contentSize, hash128));
        }
        return true;
    }

    public void Add(WebGLAssetFileInfo info)
    {
        m_listFileSet.Add(info);
        m_allFileSet[info.m_assetPath] = info;
    }

    public WebGLAssetFileInfo? FindFileInfo(string md5Path) => m_allFileSet.GetValueOrDefault(md5Path);
}

/// <summary>Files on a web server, each with its hash in its name so that no cache serves an old one. Nothing can be read at once.</summary>
public sealed class VfsWebGLFsDriver(string m_baseUrl, WebGLAssetFileSet m_fileSet) : IVfsDriver
{
    public bool IsFileExist(string fileName, ref string errInfo) => m_fileSet.FindFileInfo(fileName) != null;

    public IVfsFileReader? OpenReader(string fileName, ref string errInfo)
    {
        BLogger.Warning("not support OpenReader : {0}", fileName);
        return null;
    }

    public string? GetWWWPath(string fileName, out UInt128 hash128)
    {
        var info = m_fileSet.FindFileInfo(fileName);
        hash128 = info != null && GameCoreConfig.RunInstant ? info.m_hash128 : 0;
        return info == null
            ? null
            : $"{m_baseUrl.TrimEnd('/')}/{Path.GetFileNameWithoutExtension(fileName)}_{info.m_hash}{Path.GetExtension(fileName)}";
    }

    public void ClearFileExistCache() { }

    public void Destroy() { }
}
