using System.Text;

namespace Holm.Engine;

/// <summary>
/// Asks a web server (http, https) or reads a file (file) in the background. The answer arrives at the beginning of a frame:
/// then isDone is true, and the error is empty when all went well. A routine can wait for it.
/// </summary>
public sealed class WebRequest(string method, string url) : IWait, IDisposable
{
    // Servers close a line that nothing was asked on, and what is sent just then is lost: this side leaves it first.
    // A machine's proxy leads away from it, and so from the player's own server; the game's other line never takes one.
    private static readonly HttpClient s_client = new(
        new SocketsHttpHandler { PooledConnectionIdleTimeout = TimeSpan.FromSeconds(10), UseProxy = false }
    )
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private readonly List<(string name, string value)> m_headers = [];
    private readonly CancellationTokenSource m_cancel = new();
    private HttpContent? m_body;
    private bool m_isPath,
        m_isSent;
    private long m_received;
    private volatile float m_progress;

    public static WebRequest Get(string url) => new("GET", url);

    /// <summary>A file by its path, which may lead to another machine's shared folder. Addresses may not: anybody can send one.</summary>
    public static WebRequest ReadFile(string path) => new("GET", path) { m_isPath = true };

    public static WebRequest Post(string url, WebForm? form = null) => new("POST", url) { m_body = form?.ToContent() };

    public static WebRequest Post(string url, byte[] body, string type) =>
        new("POST", url) { m_body = new ByteArrayContent(body) { Headers = { { "Content-Type", type } } } };

    /// <summary>In which servers are asked to answer.</summary>
    public static string language { get; set; } = "";

    public string url { get; } = url;

    /// <summary>Seconds until it is given up; 0 waits for ever.</summary>
    public float timeout { get; set; }

    /// <summary>Bytes of the longest answer that is taken in; one that is longer fails.</summary>
    public long mostBytes { get; set; } = 64 << 20;

    public bool isDone { get; private set; }

    /// <summary>Share of the answer that has arrived, as far as the server tells its length.</summary>
    public float progress => m_progress;

    /// <summary>Bytes of the answer that have arrived.</summary>
    public long received => Interlocked.Read(ref m_received);

    /// <summary>What went wrong: no connection, an answer that is no success, too much time.</summary>
    public string error { get; private set; } = "";
    public int responseCode { get; private set; }
    public byte[] data { get; private set; } = [];
    public string text => Encoding.UTF8.GetString(data);

    /// <summary>Raised on the main thread when it is done.</summary>
    public event Action<WebRequest>? completed;

    public void SetHeader(string name, string value) => m_headers.Add((name, value));

    public WebRequest Send()
    {
        if (m_isSent)
            throw new InvalidOperationException("a request can be sent once");
        m_isSent = true;
        // On a busy machine a tour's server may take any time, and none of it is the game's.
        if (timeout > 0 && !Time.isHurried)
            m_cancel.CancelAfter(TimeSpan.FromSeconds(timeout));
        MainThread.KeepInStep(Task.Run(Run));
        return this;
    }

    /// <summary>Gives up a request that is still on its way; its error says so.</summary>
    public void Dispose() => m_cancel.Cancel();

    private async Task Run()
    {
        var (code, answer, problem) = (0, Array.Empty<byte>(), "");
        try
        {
            (code, answer) = await Fetch();
            if (code >= 400)
                problem = $"the server answered {code}";
        }
        catch (OperationCanceledException)
        {
            problem = "the request was given up before it was answered";
        }
        catch (Exception e)
        {
            problem = e.GetBaseException().Message is { Length: > 0 } message ? message : e.GetType().Name;
        }
        MainThread.Post(() =>
        {
            responseCode = code;
            data = answer;
            error = problem;
            m_progress = 1;
            isDone = true;
            completed?.Invoke(this);
        });
    }

    private async Task<(int code, byte[] answer)> Fetch()
    {
        if (m_isPath)
            return (200, await File.ReadAllBytesAsync(url, m_cancel.Token));
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address))
            throw new UriFormatException($"'{url}' is no address");
        if (address is { IsFile: true, IsUnc: false })
            return (200, await File.ReadAllBytesAsync(address.LocalPath, m_cancel.Token));
        if (address.Scheme is not ("http" or "https"))
            throw new NotSupportedException($"addresses of the kind '{address.Scheme}' aren't opened");

        using var request = new HttpRequestMessage(new HttpMethod(method), address) { Content = m_body };
        if (language != "")
            request.Headers.AcceptLanguage.ParseAdd(language);
        foreach (var (name, value) in m_headers)
            if (!request.Headers.TryAddWithoutValidation(name, value))
                m_body?.Headers.TryAddWithoutValidation(name, value);
        using var response = await s_client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, m_cancel.Token);
        var total = response.Content.Headers.ContentLength ?? 0;
        CheckLength(total);
        using var answer = new MemoryStream((int)Math.Min(total, 1 << 20));
        await using var stream = await response.Content.ReadAsStreamAsync(m_cancel.Token);
        var part = new byte[16384];
        for (int count; (count = await stream.ReadAsync(part, m_cancel.Token)) > 0; )
        {
            CheckLength(answer.Length + count);
            answer.Write(part, 0, count);
            Interlocked.Add(ref m_received, count);
            if (total > 0)
                m_progress = (float)answer.Length / total;
        }
        return ((int)response.StatusCode, answer.ToArray());
    }

    private void CheckLength(long length)
    {
        if (length > mostBytes)
            throw new InvalidDataException($"the answer is longer than {mostBytes} bytes");
    }
}
