using System.Globalization;

namespace Holm.Core;

/// <summary>
/// Remembers how starts from downloaded files end. A version that says itself that it can't start is left alone for a day: the launcher starts
/// from the package, and the game doesn't fetch that version again. After three starts that ended nobody knows how, perhaps because the player
/// was impatient, the package only has its turn once.
/// </summary>
public static class AssetTrial
{
    private const int MostFailures = 3,
        GivenUp = 100;
    private const string FileName = "trial.txt";

    private static readonly TimeSpan s_rest = TimeSpan.FromDays(1);
    private static (string Folder, string Version)? s_running;

    /// <summary>A start from the store is on its way, and nobody knows yet whether it comes up.</summary>
    public static bool isRunning => s_running != null;

    /// <summary>False when that version has failed too often.</summary>
    public static bool Begin(string storeDir, string version)
    {
        if (FindFailed(storeDir) == version)
            return false;
        s_running = (FolderOf(storeDir), version);
        var (known, failures) = Read(storeDir);
        Write(known == version ? failures + 1 : 1);
        return true;
    }

    /// <summary>The player sees that the game works, or what keeps it from working: the next version can reach him.</summary>
    public static void Pass(string storeDir)
    {
        if (isRunning || Read(storeDir).Failures == MostFailures)
            XFileUtil.DeleteFile(FolderOf(storeDir) + FileName);
        s_running = null;
    }

    /// <summary>What runs can't start.</summary>
    public static void Fail()
    {
        Write(GivenUp);
        s_running = null;
    }

    /// <summary>The version that is left alone, if there is one.</summary>
    public static string? FindFailed(string storeDir) =>
        Read(storeDir) is (var version, >= MostFailures)
        && DateTime.UtcNow - File.GetLastWriteTimeUtc(FolderOf(storeDir) + FileName) < s_rest
            ? version
            : null;

    // The store itself is emptied when it is given up.
    private static string FolderOf(string storeDir) => Path.GetDirectoryName(storeDir.TrimEnd('/')) + "/";

    private static (string? Version, int Failures) Read(string storeDir) =>
        AssetBundleUtil.ReadTextFile(FolderOf(storeDir) + FileName)?.Split(' ') is [var version, var count]
        && int.TryParse(count, CultureInfo.InvariantCulture, out var failures)
            ? (version, failures)
            : default;

    private static void Write(int failures)
    {
        if (s_running is { } running)
            AssetBundleUtil.WriteToFile(
                running.Folder,
                FileName,
                System.Text.Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{running.Version} {failures}"))
            );
    }
}
