using SharpCompress.Archives.SevenZip;

namespace Holm.Game;

/// <summary>What preparing and updating need of the platform.</summary>
public interface IZavLibNative
{
    /// <summary>How the download of a new program stands, as JSON; null when the platform isn't downloading one.</summary>
    string? GetDownloadStateData(string url);
    string GetDataDir();

    /// <summary>
    /// Extracts an archive, a file or else the buffer: all of it, or the one entry. 1 when all went well. It stops at the largest size that a
    /// file may have, whatever the archive says.
    /// </summary>
    int Decompress7zip(
        string filePath,
        string exctractionPath,
        bool largeFiles,
        bool fullPaths,
        string? entry,
        byte[]? FileBuffer,
        long largest = long.MaxValue
    );
    byte[]? LoadStreamAssetFile(string filePath);

    /// <summary>The channel that this build was made for; empty when the configuration says it.</summary>
    string GetPlatformName();
}

public static class ZavLibUtil
{
    private static IZavLibNative s_lib = new DesktopZavLib();

    public static void SetZavLib(IZavLibNative lib) => s_lib = lib;

    public static IZavLibNative GetZavLib() => s_lib;
}

/// <summary>A player's desktop.</summary>
public sealed class DesktopZavLib : IZavLibNative
{
    public const int Extracted = 1;

    private const int Damaged = -1,
        UnsafeName = -2,
        NoSuchEntry = -3,
        TooLarge = -4;

    // New programs are the browser's to download.
    public string? GetDownloadStateData(string url) => null;

    public string GetDataDir() => UserData.folder is var folder && Directory.Exists(folder) ? folder : "";

    public int Decompress7zip(
        string filePath,
        string exctractionPath,
        bool largeFiles,
        bool fullPaths,
        string? entry,
        byte[]? FileBuffer,
        long largest = long.MaxValue
    )
    {
        try
        {
            using Stream source = FileBuffer != null ? new MemoryStream(FileBuffer) : File.OpenRead(filePath);
            using var archive = SevenZipArchive.OpenArchive(source);
            var files = archive.Entries.Where(static file => !file.IsDirectory).ToList();
            if (!files.TrueForAll(static file => AssetBundleUtil.IsSafeName(file.Key)))
                return UnsafeName;

            files.RemoveAll(file => entry != null && file.Key != entry);
            if (files.Exists(file => file.Size > largest))
                return TooLarge;
            foreach (var file in files)
            {
                var path = Path.Combine(exctractionPath, fullPaths ? file.Key! : ContentNames.GetLastName(file.Key!));
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                using var from = file.OpenEntryStream();
                if (!CopyExactly(from, path, file.Size))
                    return Damaged;
            }
            return files.Count > 0 ? Extracted : NoSuchEntry;
        }
        // A damaged archive may end its reader in any way.
        catch (Exception e)
        {
            BLogger.Warning("7-zip: {0}: {1}", filePath, e.Message);
            return Damaged;
        }
    }

    public byte[]? LoadStreamAssetFile(string filePath) => AssetBundleUtil.ReadFile(filePath);

    public string GetPlatformName() => "";

    // An archive may hold more than it says.
    private static bool CopyExactly(Stream from, string path, long size)
    {
        using var to = File.Create(path);
        var buffer = new byte[1 << 16];
        for (int count; (count = from.Read(buffer)) > 0; )
        {
            if (to.Length + count > size)
                return false;
            to.Write(buffer, 0, count);
        }
        return to.Length == size;
    }
}
