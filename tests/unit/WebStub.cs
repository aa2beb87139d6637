/*
 * Serves HTTP by hand on a loopback socket, so that a test can also leave a request without an
 * answer. The constructor starts a background thread in which Serve accepts clients and has Answer
 * deal with them one at a time. Dispose closes the listener, which ends that thread, and then the
 * connections still open.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Holm.Tests;

/// <summary>A web server that answers each path as a test says, and notes what it was asked.</summary>
internal sealed class WebStub : IDisposable
{
    /// <summary>As an answer: the connection stays open, and nothing comes.</summary>
    public static readonly byte[] Silence = [0];

    /// <summary>
    /// Port 0 lets the system choose a free one, which Address can name once the listener has
    /// started.
    /// </summary>
    private readonly TcpListener m_listener = new(IPAddress.Loopback, 0);
    /// <summary>
    /// Keeps hold of silent connections until Dispose.
    /// </summary>
    private readonly ConcurrentBag<TcpClient> m_clients = [];

    /// <param name="answer">Gets the path without its query; null is "not found".</param>
    public WebStub(Func<string, byte[]?> answer)
    {
        m_listener.Start();
        new Thread(() => Serve(answer)) { IsBackground = true }.Start();
    }

    public string Address => $"http://{m_listener.LocalEndpoint}";
    public ConcurrentQueue<string> Asked { get; } = [];

    public void Dispose()
    {
        m_listener.Dispose();
        foreach (var client in m_clients)
            client.Dispose();
    }

    private void Serve(Func<string, byte[]?> answer)
    {
        while (true)
        {
            // A client that breaks off costs only its own request; a closed listener ends the
            // loop.
            try
            {
                var client = m_listener.AcceptTcpClient();
                m_clients.Add(client);
                Answer(client, answer);
            }
            catch (IOException) { }
            catch (Exception e) when (e is SocketException or InvalidOperationException)
            {
                return;
            }
        }
    }

    private void Answer(TcpClient client, Func<string, byte[]?> answer)
    {
        var reader = new StreamReader(client.GetStream());
        // "GET /a?b HTTP/1.1" splits into "GET", "/a", "b" and "HTTP/1.1", so the path is "/a".
        if (reader.ReadLine()?.Split(' ', '?') is not [_, var path, ..])
            return;
        while (reader.ReadLine() is { Length: > 0 }) { }
        Asked.Enqueue(path);
        var body = answer(path);
        // Compares references: only the Silence array itself keeps quiet, another array holding
        // one zero is sent.
        if (body == Silence)
            return;
        var head = $"HTTP/1.1 {(body == null ? 404 : 200)} -\r\nContent-Length: {body?.Length ?? 0}\r\nConnection: close\r\n\r\n";
        client.GetStream().Write([.. Encoding.ASCII.GetBytes(head), .. body ?? []]);
        client.Dispose();
    }
}
