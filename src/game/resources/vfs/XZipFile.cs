/*
 * Finds archive entries by name or position and unpacks them whole, on top of the handles of
 * ZipUtil. XMiniZipFile lists the names once, when it is made; the entries it hands out hold just
 * the handle and a position, and nothing is unpacked before Read. They therefore work only until
 * the XMiniZipFile is disposed.
 */
namespace Holm.Game;

public class XZipEntry : IDisposable
{
    protected int m_lastErr;

    public int lastError => m_lastErr;

    public virtual void Dispose() { }

    public virtual byte[]? Read() => null;
}

public abstract class XZipFile : IDisposable
{
    public abstract XZipEntry? FindFileEntry(string fileName);
    public abstract XZipEntry? GetFileEntryByIdx(int idx);
    public abstract bool IsFileExist(string fileName);
    public abstract void Dispose();
}

public sealed class XMiniZipEntry(int m_fileHandle, int m_entryId) : XZipEntry
{
    private const int BlockSize = 1 << 20,
        NotSelected = -1000,
        ReadNothing = -10000;

    /// <summary>The whole entry, or null. An entry of whole blocks is complete although its last read brought nothing.</summary>
    public override byte[]? Read()
    {
        // Selecting closes the entry that the archive had open before, so reads of two entries of
        // one archive must not overlap.
        if (ZipUtil.SetMiniZlibCurrEntry(m_fileHandle, m_entryId) != 0)
        {
            m_lastErr = NotSelected;
            return null;
        }
        var block = new byte[BlockSize];
        using var bytes = new MemoryStream();
        int count;
        // A block that isn't full is the last. 2.5 MiB come as 1, 1 and 0.5; 2 MiB come as 1, 1
        // and 0, which sets the error to ReadNothing although the bytes are returned. Success is
        // thus told by the result, not by lastError.
        do
        {
            count = ZipUtil.ReadMiniZlibCurrEntry(m_fileHandle, block, BlockSize);
            if (count > 0)
                bytes.Write(block, 0, count);
            else
                m_lastErr = count == 0 ? ReadNothing : count;
        } while (count == BlockSize);
        ZipUtil.CloseMiniZlibCurrEntry(m_fileHandle);
        // An empty entry gives null just as a failure does, and a failure midway discards the
        // blocks already read.
        return count >= 0 && bytes.Length > 0 ? bytes.ToArray() : null;
    }
}

/// <summary>An archive with a table of its names. One that can't be opened has no entries.</summary>
public sealed class XMiniZipFile : XZipFile
{
    public const string BundleFolder = "assets/ab/";

    private readonly int m_zipFileHandle;
    private readonly Dictionary<string, int> m_mapEntry = [];

    public XMiniZipFile(string zipFilePath)
        : this(zipFilePath, ZipUtil.OpenMiniZlib(zipFilePath)) { }

    public XMiniZipFile(string zipFilePath, byte[] data, int dataLength)
        : this(zipFilePath, ZipUtil.OpenMiniZlibFromMemory(zipFilePath, data, dataLength)) { }

    private XMiniZipFile(string zipFilePath, int handle)
    {
        (m_zipFilePath, m_zipFileHandle) = (zipFilePath, handle);
        // A failed open gives a handle below 1, hence a count of 0 and an empty table. When two
        // names are equal once shortened, as "assets/ab/x" and "x" are, TryAdd keeps the earlier
        // entry. The folder's own entry shortens to "" and is left out.
        for (int i = 0, count = handle > 0 ? ZipUtil.GetMiniZlibEntryNum(handle) : 0; i < count; i++)
            if (NormalizeFilePath(ZipUtil.GetMiniZlibEntryName(handle, i)) is { Length: > 0 } name)
                m_mapEntry.TryAdd(name, i);
    }

    public string m_zipFilePath { get; }

    /// <summary>
    /// "assets/ab/ui.bytes" becomes "ui.bytes"; a path outside the folder stays as it is. Upper and
    /// lower case count as different.
    /// </summary>
    public static string? NormalizeFilePath(string? path) =>
        path?.StartsWith(BundleFolder, StringComparison.Ordinal) == true ? path[BundleFolder.Length..] : path;

    public override XZipEntry? FindFileEntry(string fileName) =>
        m_mapEntry.TryGetValue(fileName, out var idx) ? new XMiniZipEntry(m_zipFileHandle, idx) : null;

    /// <summary>
    /// The position is that in the archive, so it also reaches entries which the name table left
    /// out.
    /// </summary>
    public override XZipEntry? GetFileEntryByIdx(int idx) =>
        idx < ZipUtil.GetMiniZlibEntryNum(m_zipFileHandle) ? new XMiniZipEntry(m_zipFileHandle, idx) : null;

    public override bool IsFileExist(string fileName) => m_mapEntry.ContainsKey(fileName);

    public override void Dispose() => ZipUtil.CloseMiniZlib(m_zipFileHandle);
}
