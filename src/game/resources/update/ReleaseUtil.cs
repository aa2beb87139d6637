using System.Collections;

namespace Holm.Game;

[Flags]
public enum ProgDownloadStatus
{
    STATUS_NONE = 0,
    STATUS_PENDING = 1,
    STATUS_RUNNING = 2,
    STATUS_PAUSED = 4,
    STATUS_SUCCESSFUL = 8,
    STATUS_FAILED = 16,
}

public sealed record ProgDownloadState(ProgDownloadStatus status, string statusReason, int downloadedSize, int totalSize);

/// <summary>The folders and downloads that version check, update and start-up share.</summary>
public static partial class ReleaseUtil
{
    /// <summary>Seconds in which a download has to get on.</summary>
    public const float Patience = 15;

    /// <summary>The folder of the package, which holds its settings and its bundles.</summary>
    public static string StreamingAssetsPath => Assets.folder;
    public static string PackageAbDir => StreamingAssetsPath + "/ab/";

    /// <summary>Empty when the machine has no place for the player's files.</summary>
    public static string GetExternStorageDir() => ZavLibUtil.GetZavLib().GetDataDir();

    public static string GetDataDir() => GetExternStorageDir();

    public static string GetDownTempDir() => GetExternStorageDir() + "/download/";

    /// <summary>Deletes the files that lie directly in it, as far as they let it.</summary>
    public static void DeleteFolder(string dir)
    {
        try
        {
            Array.ForEach(Directory.GetFiles(dir), XFileUtil.DeleteFile);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException) { }
    }

    /// <summary>Shows the page of a new program in the browser, if it is a web page.</summary>
    public static bool StartManualDownLoadProg(string? url) => Application.OpenAddress(url ?? "");

    /// <summary>A program that runs needs its downloaded package no more.</summary>
    public static void OnGameEnter()
    {
        if (DPlatform.IsAndroidPlatform())
            DeleteFolder(GetExternStorageDir() + "/prog");
    }

    public static ProgDownloadState ParseJson(string text)
    {
        var json = AssetBundleUtil.ParseJson(text);
        BLogger.Assert(json.ValueKind == System.Text.Json.JsonValueKind.Object);
        return new ProgDownloadState(
            (ProgDownloadStatus)AssetBundleUtil.ReadJsonKey<int>(json, "Status"),
            AssetBundleUtil.ReadJsonKey<string>(json, "StatusReason") ?? "",
            AssetBundleUtil.ReadJsonKey<int>(json, "DownloadedSize"),
            AssetBundleUtil.ReadJsonKey<int>(json, "TotalSize")
        );
    }

    /// <summary>Sends a request and waits for it, however long it takes; but it is given up when nothing more arrives.</summary>
    public static IEnumerator Fetch(WebRequest request)
    {
        request.Send();
        var (received, since) = (0L, Time.unscaledTime);
        while (!request.isDone)
        {
            if (request.received != received)
                (received, since) = (request.received, Time.unscaledTime);
            else if (Time.unscaledTime - since > Patience)
                request.Dispose();
            yield return null;
        }
    }
}
