/*
 * Does nothing when told to forget a cached file, and reports a reader's error straight from its
 * zip entry.
 */
namespace Holm.Game;

public sealed partial class ZipVfsDriver
{
    public void RemoveFileExistCache(string fileName) { }
}

public sealed partial class ZipVfsReader
{
    private readonly XZipEntry m_zipEntry = entry;

    public int GetErr() => m_zipEntry.lastError;
}
