/*
 * Fetches a file over HTTP in a pool task and reports the outcome through a callback.
 * StartDownload fills a fresh DownloadInfo from the request, Fetch updates it as bytes arrive, and
 * GetInfo lets others read the progress meanwhile. Success, failure and stopping end in the same
 * callback, told apart by the status. One run has to end before the next starts, because runs
 * share m_buffer and StopDownload knows only the latest.
 */
using System.Diagnostics;

namespace Holm.Game;

/// <summary>Downloads one file at a time in the background.</summary>
public sealed class HttpDownloader : IDownloadUnit
{
    /// <summary>Milliseconds until the server has to answer, and between two parts of its answer.</summary>
    public const int TIMEOUT = 60000,
        READ_WRITE_TIMEOUT = 60000;

    private const int BufferSize = 1 << 20;

    /// <summary>
    /// The client's own time limit is off, so only the linked token in Fetch decides how long to
    /// wait.
    /// </summary>
    private static readonly HttpClient s_client = new() { Timeout = Timeout.InfiniteTimeSpan };

    private DownloadInfo m_info = new();
    private CancellationTokenSource m_cancel = new();
    private Task m_work = Task.CompletedTask;
    private byte[]? m_buffer;

    public DownloadInfo GetInfo() => m_info;

    public bool IsCancel() => m_cancel.IsCancellationRequested;

    public void StartDownload(DownloadInfo info, Action<DownloadInfo> callback)
    {
        // The task holds on to its own info and token, so replacing the fields later does not
        // redirect a run. Set comes before the resets, which would otherwise be overwritten by the
        // values of the request.
        var own = m_info = new DownloadInfo();
        own.Set(info);
        own.status = DownloadStatus.STATUS_RUNNING;
        own.downloadedSize = 0;
        own.error = "";
        var stop = (m_cancel = new CancellationTokenSource()).Token;
        m_work = Task.Run(async () =>
        {
            try
            {
                await Fetch(own, stop);
                own.status = DownloadStatus.STATUS_SUCCESSFUL;
            }
            catch (Exception e)
            {
                own.error = e.Message;
                // A timeout also arrives as a cancellation, so the caller's token decides: a
                // server silent for 60 seconds gives STATUS_FAILED, StopDownload gives
                // STATUS_STOPPED.
                own.status = stop.IsCancellationRequested ? DownloadStatus.STATUS_STOPPED : DownloadStatus.STATUS_FAILED;
            }
            own.speed = 0;
            callback(own);
        });
    }

    /// <summary>Returns when the unit has reported.</summary>
    public void StopDownload()
    {
        m_cancel.Cancel();
        // WaitAny returns without rethrowing what the task threw. The callback runs inside that
        // task, so calling this from the callback would make the task wait for itself.
        Task.WaitAny(m_work);
    }

    private async Task Fetch(DownloadInfo info, CancellationToken stop)
    {
        // Fires on a stop or when time runs out; each part that arrives sets the clock back to the
        // full limit, so a long download may go on as long as data keeps coming.
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(stop);
        patience.CancelAfter(TIMEOUT);
        using var response = await s_client.GetAsync(info.urlPath, HttpCompletionOption.ResponseHeadersRead, patience.Token);
        await using var from = await response.EnsureSuccessStatusCode().Content.ReadAsStreamAsync(patience.Token);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(info.localFilePath))!);

        var watch = Stopwatch.StartNew();
        // The inner block closes the file before the checker opens it by its path.
        await using (var to = File.Create(info.localFilePath))
        {
            m_buffer ??= new byte[BufferSize];
            for (int count; (count = await from.ReadAsync(m_buffer, patience.Token)) > 0; )
            {
                to.Write(m_buffer, 0, count);
                info.downloadedSize += count;
                // Average bytes per second since the body began. Counting at least one second
                // keeps early values calm: 300000 bytes after 0.1 seconds give 300000, not
                // 3000000.
                info.speed = (int)(info.downloadedSize / Math.Max(watch.Elapsed.TotalSeconds, 1));
                patience.CancelAfter(READ_WRITE_TIMEOUT);
            }
        }
        // A contentSize of 0 skips the size check, and a missing checker counts as passed. A
        // rejected file stays on the disk.
        if (info.contentSize > 0 && info.downloadedSize != info.contentSize || info.checker?.Invoke(info.localFilePath) == false)
            throw new InvalidDataException("the file is not the one that was expected");
    }
}
