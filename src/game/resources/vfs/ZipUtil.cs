/*
 * Keeps each open ZipArchive in s_open under a number, with the stream of its selected entry or
 * null. Callers open an archive, select an entry, read until a block comes back short, close the
 * entry and at last the archive. Try turns exceptions into -1. The table is shared without a lock,
 * so calls must not overlap on different threads.
 */
using System.IO.Compression;

namespace Holm.Game;

/// <summary>ZIP archives by handles above 0, one entry of each being read at a time. Nothing throws.</summary>
public static partial class ZipUtil
{
    private const int Failed = -1;

    private static readonly Dictionary<int, (ZipArchive Archive, Stream? Entry)> s_open = [];
    private static int s_lastHandle;

    public static int OpenMiniZlib(string zipFilePath) => Try(() => Add(ZipFile.OpenRead(zipFilePath)));

    /// <summary>
    /// The stream works on the caller's array without copying it, so the array must stay unchanged
    /// while the archive is open.
    /// </summary>
    public static int OpenMiniZlibFromMemory(string name, byte[] data, int dataLength) =>
        Try(() => Add(new ZipArchive(new MemoryStream(data, 0, dataLength))));

    public static int CloseMiniZlib(int zipHandle)
    {
        // The entry's stream goes before its archive. Closing a handle a second time finds nothing
        // and gives -1.
        CloseMiniZlibCurrEntry(zipHandle);
        if (!s_open.Remove(zipHandle, out var open))
            return Failed;
        open.Archive.Dispose();
        return 0;
    }

    /// <summary>
    /// An unknown handle makes the lookup throw; Try gives -1 and Max turns that into 0, so loops
    /// over the entries simply don't run.
    /// </summary>
    public static int GetMiniZlibEntryNum(int zipHandle) => Math.Max(Try(() => s_open[zipHandle].Archive.Entries.Count), 0);

    public static string? GetMiniZlibEntryName(int zipHandle, int entryId) =>
        entryId >= 0 && entryId < GetMiniZlibEntryNum(zipHandle) ? s_open[zipHandle].Archive.Entries[entryId].FullName : null;

    /// <summary>0 when the entry can be read now.</summary>
    public static int SetMiniZlibCurrEntry(int zipHandle, int entryId) =>
        Try(() =>
        {
            // Closing first also sets the stream to null, so if opening then fails, a read gives
            // -1 and not data of the previous entry.
            CloseMiniZlibCurrEntry(zipHandle);
            var archive = s_open[zipHandle].Archive;
            s_open[zipHandle] = (archive, archive.Entries[entryId].Open());
            return 0;
        });

    /// <summary>Fills the buffer but for the entry's end; the number of bytes, or less than 0.</summary>
    public static int ReadMiniZlibCurrEntry(int zipHandle, byte[] buff, int size) =>
        Try(() => s_open[zipHandle].Entry?.ReadAtLeast(buff.AsSpan(0, size), size, throwOnEndOfStream: false) ?? Failed);

    public static int CloseMiniZlibCurrEntry(int zipHandle)
    {
        if (!s_open.TryGetValue(zipHandle, out var open))
            return Failed;
        open.Entry?.Dispose();
        // The archive stays open for the next selection; closing again with no entry open still
        // gives 0.
        s_open[zipHandle] = (open.Archive, null);
        return 0;
    }

    private static int Add(ZipArchive archive)
    {
        // Counting up before use makes 1 the first handle. Closed numbers aren't handed out again,
        // so an old handle doesn't reach a newer archive.
        s_open[++s_lastHandle] = (archive, null);
        return s_lastHandle;
    }

    private static int Try(Func<int> call)
    {
        try
        {
            return call();
        }
        catch (Exception)
        {
            return Failed;
        }
    }
}
