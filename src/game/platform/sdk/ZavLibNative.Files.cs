/*
 * Answers questions about storage, downloads and installing from the platform's Library and
 * DeviceMgr objects. Where nothing answers, the result is a neutral value or, for the data folder,
 * the desktop's.
 */
using static Holm.Game.NativeRole;
using static Holm.Game.ZavLib;

namespace Holm.Game;

// What preparing and updating need. Where the platform has no answer, the desktop's holds.
public sealed partial class ZavLibNative : IZavLibNative
{
    private readonly DesktopZavLib m_desktop = new();

    public string? GetDownloadStateData(string url) => Ask<string?>(Library, null, nameof(GetDownloadStateData), url);

    public string GetDataDir() => Ask<string?>(Library, null, nameof(GetDataDir)) ?? m_desktop.GetDataDir();

    /// <summary>
    /// The platform isn't asked: unpacking is the desktop code's work everywhere.
    /// </summary>
    public int Decompress7zip(
        string filePath,
        string exctractionPath,
        bool largeFiles,
        bool fullPaths,
        string? entry,
        byte[]? FileBuffer,
        long largest = long.MaxValue
    ) => m_desktop.Decompress7zip(filePath, exctractionPath, largeFiles, fullPaths, entry, FileBuffer, largest);

    /// <summary>
    /// The class name is needed, since the bare name would make this method call itself.
    /// </summary>
    public byte[]? LoadStreamAssetFile(string filePath) => ZavLib.LoadStreamAssetFile(filePath);

    public string GetPlatformName() => Ask(NativeRole.Config, "", nameof(GetPlatformName));

    public bool StartDownloadProg(string url) => Ask(Library, false, nameof(StartDownloadProg), url);

    public bool ManualDownload(string url) => Ask(Library, false, nameof(ManualDownload), url);

    public bool InstallApk(string url) => Ask(Library, false, nameof(InstallApk), url);

    /// <summary>
    /// The L makes Ask look for a long. A boxed int would not match and would give 0.
    /// </summary>
    public long GetStorageFreeSpaceSize() => Ask(DeviceMgr, 0L, nameof(GetStorageFreeSpaceSize));
}
