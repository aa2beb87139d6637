/*
 * Passes files from a waiting list to a fixed set of units and brings their results back through a
 * command queue. A unit reports to DownloadComplete, possibly on another thread, which updates the
 * shared entry, puts a stopped or retried file back at the front and queues a command. Update,
 * StartDownload and StopDownload run those commands, so the owner's callback comes on the thread
 * that calls them. After a success or failure ContinueDownload gives idle units their next file.
 * The waiting list is touched under its own lock, because both sides use it.
 */
using System.Collections.Concurrent;

namespace Holm.Game;

/// <summary>
/// A queue of downloads in the background, so many at once. It begins paused. Its owner calls <see cref="Update"/> in each frame, and hears
/// there of each file: when it has arrived, or has failed once more than it may be tried again.
/// </summary>
public sealed class DownloadMgr(
    int onceDownloadCount,
    int maxRetryCount,
    Action<string, bool>? completeCallback,
    Func<IDownloadUnit>? makeUnit = null
)
{
    private const float RetryDelay = 0.5f,
        NoDelay = 0.001f;
    private const int MostCommandsAtOnce = 50;

    // Units report on their own threads.
    private readonly ConcurrentDictionary<string, DownloadInfo> m_dicInfo = [];
    private readonly ConcurrentQueue<DownloadCmdData> m_nextCmd = [];
    private readonly List<DownloadInfo> m_listWaiting = [];
    private readonly IDownloadUnit[] m_arrDownloadUnit =
    [
        .. Enumerable.Range(0, onceDownloadCount).Select(_ => makeUnit?.Invoke() ?? new HttpDownloader()),
    ];

    public bool isPause { get; private set; } = true;

    /// <summary>
    /// Starts nothing by itself: an idle unit takes the file at the next StartDownload or after the
    /// next success or failure. The entry goes to the end of the list, whatever its priority, until
    /// SortByPriority runs.
    /// </summary>
    public void AddDownload(string urlPath, string localFilePath, int contentSize, int priority, Predicate<string>? checker)
    {
        var info = new DownloadInfo
        {
            urlPath = urlPath,
            localFilePath = localFilePath,
            contentSize = contentSize,
            priority = priority,
            checker = checker,
        };
        // A path stays known after its file has finished or failed, so it can't be added again
        // before ClearAll.
        if (!m_dicInfo.TryAdd(localFilePath, info))
        {
            BLogger.Warning("AddDownload Duplicate : {0}", localFilePath);
            return;
        }
        lock (m_listWaiting)
            m_listWaiting.Add(info);
    }

    public void UpdatePriority(string localFilePath, int priority)
    {
        if (!m_dicInfo.TryGetValue(localFilePath, out var info))
            return;
        info.priority = priority;
        SortByPriority();
    }

    public void SortByPriority()
    {
        lock (m_listWaiting)
            m_listWaiting.Sort(static (a, b) => a.priority.CompareTo(b.priority));
    }

    public void StartDownload()
    {
        isPause = false;
        // The pause has to be lifted first, or ContinueDownload would hand out nothing. Results
        // left in the queue are run here without waiting for their delay.
        ClearNextCmd();
        ContinueDownload();
    }

    public void StopDownload()
    {
        // Set before the units stop and the commands run, so that ContinueDownload, which those
        // commands may call, starts no new file.
        isPause = true;
        Array.ForEach(m_arrDownloadUnit, static unit => unit.StopDownload());
        ClearNextCmd();
    }

    public void ClearAll()
    {
        StopDownload();
        // A result that arrives after this finds no entry in DownloadComplete and is dropped with
        // a warning.
        m_dicInfo.Clear();
        m_nextCmd.Clear();
        lock (m_listWaiting)
            m_listWaiting.Clear();
    }

    /// <summary>Runs one result; those behind a failure wait for its pause.</summary>
    public void Update()
    {
        // Peeking leaves a failure at the head until its delay has passed, counted from when the
        // command was made, and so holds back the results behind it.
        if (isPause || !m_nextCmd.TryPeek(out var cmd) || cmd.m_delayTime > NoDelay && cmd.m_tickStart.ElapseTime() <= cmd.m_delayTime)
            return;
        m_nextCmd.TryDequeue(out _);
        RunCmdData(cmd);
    }

    public int GetDownloadSpeed() => m_arrDownloadUnit.Sum(static unit => unit.GetInfo().speed);

    public int GetDownloadingSize() =>
        m_arrDownloadUnit.Sum(static unit =>
            unit.GetInfo() is { status: DownloadStatus.STATUS_RUNNING or DownloadStatus.STATUS_STOPPED } info ? info.downloadedSize : 0
        );

    private void ContinueDownload()
    {
        foreach (var unit in m_arrDownloadUnit)
        {
            // TakeWaiting must be the last test, because it removes the entry: a paused manager or
            // a busy unit would otherwise lose a file.
            if (isPause || unit.GetInfo().status == DownloadStatus.STATUS_RUNNING || TakeWaiting() is not { } info)
                continue;
            BLogger.Info("BackgroundDownload Start : \n {0} \n {1}", info.urlPath, info.localFilePath);
            unit.StartDownload(info, DownloadComplete);
        }
    }

    private DownloadInfo? TakeWaiting()
    {
        lock (m_listWaiting)
        {
            if (m_listWaiting is not [var first, ..])
                return null;
            m_listWaiting.RemoveAt(0);
            return first;
        }
    }

    private void DownloadComplete(DownloadInfo newInfo)
    {
        if (!m_dicInfo.TryGetValue(newInfo.localFilePath, out var info))
        {
            BLogger.Warning("BackgroundDownload FileName Not Found : {0}", newInfo.localFilePath);
            return;
        }
        info.Set(newInfo);
        switch (info.status)
        {
            case DownloadStatus.STATUS_SUCCESSFUL:
                m_nextCmd.Enqueue(new(DownloadCmdType.CmdSuccess, newInfo, 0));
                break;
            case DownloadStatus.STATUS_STOPPED:
                // A stopped file goes to the front, so it is the first to be taken up when
                // downloads start again, unless a sort moves it.
                PutFirst(info);
                m_nextCmd.Enqueue(new(DownloadCmdType.CmdStop, newInfo, 0));
                break;
            case DownloadStatus.STATUS_FAILED:
                XFileUtil.DeleteFile(info.localFilePath);
                // The new count is also written to newInfo, since that is what the command carries
                // and RunCmdData compares. With maxRetryCount 2, failures 1 and 2 put the file
                // back in the list; the third makes the count 3 and is reported as final.
                newInfo.retryCount = ++info.retryCount;
                if (info.retryCount <= maxRetryCount)
                    PutFirst(info);
                m_nextCmd.Enqueue(new(DownloadCmdType.CmdFailed, newInfo, RetryDelay));
                break;
            default:
                BLogger.Warning("BackgroundDownload Status Error : {0} \n {1} \n {2}", info.status, info.urlPath, info.localFilePath);
                break;
        }
    }

    private void PutFirst(DownloadInfo info)
    {
        lock (m_listWaiting)
            m_listWaiting.Insert(0, info);
    }

    private void RunCmdData(DownloadCmdData cmd)
    {
        var (type, info, delay) = cmd;
        if (type == DownloadCmdType.CmdStop)
            return;
        if (type == DownloadCmdType.CmdFailed)
            BLogger.Warning(
                "BackgroundDownload Error : {0} \n {1} \n {2} \n retryCount = {3}, delay: {4}",
                info.error,
                info.urlPath,
                info.localFilePath,
                info.retryCount,
                delay
            );
        // A failure that will be tried again is logged but not reported to the owner.
        if (type == DownloadCmdType.CmdSuccess || info.retryCount > maxRetryCount)
            completeCallback?.Invoke(info.localFilePath, type == DownloadCmdType.CmdSuccess);
        ContinueDownload();
    }

    /// <summary>What is too much for one call stays for <see cref="Update"/>.</summary>
    private void ClearNextCmd()
    {
        // Running a command can start downloads whose results join this same queue, so the loop
        // has an upper limit.
        for (var i = 0; i < MostCommandsAtOnce && m_nextCmd.TryDequeue(out var cmd); i++)
            RunCmdData(cmd);
        if (m_nextCmd.Count is not (> 0 and var left))
            return;
        var message = $"invlaid RunCmdData count: {left}";
        BLogger.Warning(message);
        DCrashReport.ReportException("SmallPkgDownload exception", message, Environment.StackTrace);
    }
}
