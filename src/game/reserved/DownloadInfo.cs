namespace Holm.Game;

public enum DownloadStatus
{
    STATUS_NONE,
    STATUS_RUNNING,
    STATUS_STOPPED,
    STATUS_SUCCESSFUL,
    STATUS_FAILED,
}

/// <summary>One file to be downloaded; it is known by its local path.</summary>
public sealed class DownloadInfo
{
    public string urlPath = "",
        localFilePath = "",
        error = "";

    /// <summary>Bytes; a content size of 0 is not checked.</summary>
    public int contentSize,
        downloadedSize,
        speed;

    /// <summary>The lower one comes first.</summary>
    public int priority;
    public int retryCount;

    /// <summary>Tells whether the finished file at a path is sound.</summary>
    public Predicate<string>? checker;
    private volatile DownloadStatus m_status;

    public DownloadStatus status
    {
        get => m_status;
        set => m_status = value;
    }

    public void Set(DownloadInfo other)
    {
        urlPath = other.urlPath;
        localFilePath = other.localFilePath;
        error = other.error;
        contentSize = other.contentSize;
        downloadedSize = other.downloadedSize;
        speed = other.speed;
        priority = other.priority;
        retryCount = other.retryCount;
        checker = other.checker;
        status = other.status;
    }
}

public interface IDownloadUnit
{
    /// <summary>The callback may come on any thread.</summary>
    void StartDownload(DownloadInfo info, Action<DownloadInfo> callback);
    void StopDownload();
    DownloadInfo GetInfo();
}

public enum DownloadCmdType
{
    CmdSuccess,
    CmdFailed,
    CmdStop,
}

/// <summary>A unit's result on its way to the main thread.</summary>
public sealed record DownloadCmdData(DownloadCmdType m_cmdType, DownloadInfo m_info, float m_delayTime)
{
    public BTickWatcher m_tickStart { get; } = new();
}
