/*
 * Serves files of one folder by putting the folder's path before the name, so that path must
 * already end with its separator. Existence checks and GetWWWPath answer from a cache, while
 * OpenReader always goes to the disk. The reader it returns owns the open stream until it is
 * disposed.
 */
namespace Holm.Game;

/// <summary>A folder, named with a slash at its end. It remembers which files it has and which it hasn't.</summary>
public sealed class VfsLocalFsDriver(string m_fsFolderPath) : IVfsDriver
{
    private readonly Dictionary<string, bool> m_existCache = [];

    public bool IsFileExist(string fileName, ref string errInfo) => Has(fileName);

    public IVfsFileReader? OpenReader(string fileName, ref string errInfo)
    {
        var path = m_fsFolderPath + fileName;
        try
        {
            var file = File.OpenRead(path);
            // The stream now belongs to the reader. An empty file counts as a failure, so its
            // stream is closed here instead.
            if (file.Length > 0)
                return new VfsLocalFsFileReader(path, file);
            file.Dispose();
            errInfo = $"read file failed, empty: {path}, expect size: 0";
        }
        catch (Exception e)
        {
            errInfo = $"read file[{path}] failed:{e.Message}";
        }
        return null;
    }

    public string? GetWWWPath(string fileName, out UInt128 hash128)
    {
        hash128 = 0;
        return Has(fileName) ? m_fsFolderPath + fileName : null;
    }

    public void ClearFileExistCache() => m_existCache.Clear();

    public void Destroy() { }

    /// <summary>
    /// A "no" is remembered too: a file that is asked for, then downloaded, stays missing until
    /// ClearFileExistCache is called.
    /// </summary>
    private bool Has(string fileName) =>
        m_existCache.TryGetValue(fileName, out var known) ? known : m_existCache[fileName] = File.Exists(m_fsFolderPath + fileName);
}

public sealed class VfsLocalFsFileReader(string m_path, FileStream? m_fs) : IVfsFileReader
{
    public long GetLen() => m_fs?.Length ?? 0;

    public byte[]? Read(ref string errInfo)
    {
        // The stream is null after Dispose, so a late read ends here with "file not init".
        if (m_fs is not { Length: > 0 })
        {
            errInfo = m_fs == null ? "file not init" : "file is empty";
            return null;
        }
        try
        {
            var bytes = new byte[m_fs.Length];
            // Going back to the start lets a second Read return the whole file again.
            m_fs.Position = 0;
            // A single Read may bring fewer bytes than asked for; this repeats until the array is
            // full or the file ends, so a smaller count means that the file ended early.
            var count = m_fs.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);
            if (count == bytes.Length)
                return bytes;
            errInfo = $"read file failed: {m_path}, expect size: {bytes.Length}, read len: {count}";
        }
        catch (IOException e)
        {
            errInfo = $"read file[{m_path}] failed:{e.Message}";
        }
        return null;
    }

    public void Dispose()
    {
        m_fs?.Dispose();
        m_fs = null;
    }
}
