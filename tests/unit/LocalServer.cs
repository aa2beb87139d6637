using System.Net;
using System.Net.Sockets;

namespace Holm.Tests;

/// <summary>A web server on this machine for as long as a test takes.</summary>
internal sealed class LocalServer : IDisposable
{
    private readonly Func<HttpListenerContext, Task> m_answer;
    private HttpListener m_listener = new();

    public LocalServer(Func<HttpListenerContext, Task> answer)
    {
        m_answer = answer;
        while (!TryStart()) { }
        _ = Serve();
    }

    /// <summary>Ends with a slash.</summary>
    public string address { get; private set; } = "";

    public void Dispose() => m_listener.Abort();

    // The system finds a free port, which somebody else may take before the server has it.
    private bool TryStart()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
        probe.Stop();
        m_listener = new HttpListener { Prefixes = { address } };
        try
        {
            m_listener.Start();
        }
        catch (HttpListenerException)
        {
            return false;
        }
        return true;
    }

    private async Task Serve()
    {
        while (m_listener.IsListening)
            await m_answer(await m_listener.GetContextAsync());
    }
}
