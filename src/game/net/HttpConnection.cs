using System.Collections;

namespace Holm.Game;

/// <summary>Sends web requests, all at once or one after the other. Each calls back once, unless it was given nobody to call.</summary>
public sealed class HttpConnection : BBehaviourSingleton<HttpConnection>
{
    // Nothing gets lost on the way to this machine's own server, but a busy machine may hold up its answer. The sign that the game waits must last longer:
    // else the player asks once more, and of two logins the first is void.
    private const int DefaultTimeout = 3,
        TimeoutAtHome = (int)WaitingWindow.GiveUpTime - 2,
        MostBytes = 4 << 20;

    private readonly Queue<IEnumerator> m_queue = [];

    /// <summary>The time-out is in seconds; 0 stands for the usual one.</summary>
    public void Request(string url, WebForm? form, DHttpRequest.CallBack? callback, int timeout, bool recordLog)
    {
        RecordLog(url, recordLog);
        StartRoutine(RequestCort(url, form, callback, timeout));
    }

    public void Request(string url, HttpRequestParam? param, DHttpRequest.CallBack? callback, int timeout, bool recordLog) =>
        Request(url + param, param?.Form, callback, timeout, recordLog);

    /// <summary>Sends it after all that were queued before have called back.</summary>
    public void QueueRequest(string url, HttpRequestParam? param, DHttpRequest.CallBack? callback, int timeout, bool recordLog)
    {
        RecordLog(url, recordLog);
        m_queue.Enqueue(RequestCort(url + param, param?.Form, callback, timeout));
    }

    /// <summary>The usual time-out for that address, in seconds.</summary>
    public static int TimeoutOf(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) && address.IsLoopback ? TimeoutAtHome : DefaultTimeout;

    protected override void Start() => StartRoutine(QueueCort());

    private IEnumerator QueueCort()
    {
        while (true)
            yield return m_queue.TryDequeue(out var next) ? StartRoutine(next) : null;
    }

    private static IEnumerator RequestCort(string url, WebForm? form, DHttpRequest.CallBack? callback, int timeout)
    {
        using var request = WebRequest.Post(url, form);
        request.timeout = timeout > 0 ? timeout : TimeoutOf(url);
        request.mostBytes = MostBytes;
        yield return request.Send();
        if (request.error == "")
            callback?.Invoke(CSMsgResult.NoError, request.text);
        else
            callback?.Invoke(CSMsgResult.NetworkError, null);
    }

    // The query may hold a password.
    private static void RecordLog(string url, bool recordLog)
    {
        if (recordLog)
            BLogger.Warning("http request: {0}", url.Split('?')[0]);
    }
}
