/*
 * Runs the TCP and the WebSocket client against a listener on this machine, mostly with the same
 * tests for both. Connect builds the client and collects its events in m_events, and Until calls
 * the client's Update over and over until a condition holds. Serve plays the server as a task
 * beside the test: it accepts one client, echoes a given number of bytes and hangs up. Attempts
 * that time out need no network and use HesitantSocket instead.
 */
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using static Holm.Game.ClientSocketEventType;

namespace Holm.Game.Tests.Net;

public sealed class ClientSocketTests : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free port, which LocalEndpoint then tells.
    /// </summary>
    private readonly TcpListener m_listener = new(IPAddress.Loopback, 0);
    private readonly List<ClientSocketEventType> m_events = [];
    /// <summary>
    /// Sizes of the server's reads. The Serve task fills the list, so it is read after that task
    /// has completed.
    /// </summary>
    private readonly List<int> m_messages = [];
    /// <summary>
    /// A client that has not connected, so that Dispose has something to close in the test that
    /// needs no socket.
    /// </summary>
    private IClientSocket m_socket = new ClientTcpSocket(new NetClientConfig());

    public ClientSocketTests() => m_listener.Start();

    public void Dispose()
    {
        m_socket.Close();
        m_listener.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Bytes_go_to_the_server_and_come_back(bool isWeb)
    {
        var serving = Serve(isWeb, echoes: 8);
        Connect(isWeb);
        Until(() => m_socket.IsConnected);
        // Offset 2 and length 3 skip the dots: "abc" alone may reach the server.
        Assert.True(m_socket.Send("..abc"u8.ToArray(), 2, 3));
        Assert.True(m_socket.Send("defgh"u8.ToArray(), 0, 5));
        // 100 bytes do not fit the send buffer of 50, so all of them are refused. The echo below
        // would show any part that had got through.
        Assert.False(m_socket.Send(new byte[100], 0, 100));

        var (answer, count) = (new byte[100], 0);
        // The answer may come in pieces, so each one is put behind what is already there until all
        // 8 bytes have arrived.
        Until(() => (count += m_socket.Recv(answer, count, 100 - count)) == 8);
        Assert.Equal("abcdefgh", Encoding.ASCII.GetString(answer, 0, count));
        Until(() => m_events.Count == 2);
        Assert.Equal([EventConnected, EventDisconnected], m_events);
        Assert.False(m_socket.IsConnected);
        Until(() => serving.IsCompleted);
        // A WebSocket keeps the borders between messages, while TCP may join both into one read,
        // so the sizes are checked for the web alone.
        if (isWeb)
            Assert.Equal([3, 5], m_messages);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_server_that_refuses_is_no_server(bool isWeb)
    {
        // Read before Stop, which gives up the socket that holds the port.
        var port = ((IPEndPoint)m_listener.LocalEndpoint).Port;
        m_listener.Stop();
        Connect(isWeb, port);
        Until(() => m_events.Count == 1);
        Assert.Equal((EventConnectFail, SocketError.ConnectionRefused), (m_events[0], m_socket.LastSockError));
        Assert.StartsWith("errcode:ConnectionRefused, err: ", m_socket.LastErrDesc);
    }

    [Fact]
    public void A_connection_that_is_reset_has_ended()
    {
        Connect(isWeb: false);
        Until(() => m_socket.IsConnected);
        m_socket.Update();
        // Lingering for 0 seconds makes closing send a reset instead of an orderly end, and the
        // client has to tell the two apart by its error.
        using (var server = m_listener.AcceptSocket())
            server.LingerState = new LingerOption(true, 0);
        Until(() => m_events.Count == 2);
        Assert.Equal((EventDisconnected, SocketError.ConnectionReset), (m_events[1], m_socket.LastSockError));
    }

    [Theory]
    [InlineData(1, EventConnected)]
    [InlineData(9, EventConnectFail)]
    public void An_attempt_that_takes_too_long_is_followed_by_another(int answered, ClientSocketEventType outcome)
    {
        // Attempt 0 hangs in both cases. With 1 the next attempt gets through; 9 lies beyond the
        // attempts made. Either way there is one event for the outcome and none for an attempt in
        // between.
        m_socket = new HesitantSocket(answered);
        m_socket.SocketEvent += m_events.Add;
        m_socket.Connect("", 0, 1, 2);
        Until(() => m_events.Count > 0);
        Assert.Equal([outcome], m_events);
        if (outcome == EventConnectFail)
            Assert.Equal(SocketError.TimedOut, m_socket.LastSockError);
    }

    /// <summary>
    /// Port 443 is what wss means anyway and is left out, but ws means 80, so there 443 has to be
    /// written.
    /// </summary>
    [Theory]
    [InlineData("wss://holm.example/game", 443, "wss://holm.example/game")]
    [InlineData("wss://holm.example", 8443, "wss://holm.example:8443")]
    [InlineData("ws://holm.example", 443, "ws://holm.example:443")]
    public void A_web_address_ends_with_its_port(string server, int port, string url) =>
        Assert.Equal(url, ClientWebSocket.GetUrl(server, port));

    private void Connect(bool isWeb, int port = 0)
    {
        // Small enough to refuse 100 bytes and large enough for the 8 that are echoed.
        var config = new NetClientConfig { m_sendBuffSize = 50 };
        m_socket = isWeb ? new ClientWebSocket(config) : new ClientTcpSocket(config);
        m_socket.SocketEvent += m_events.Add;
        // Port 0 stands for the listener's own. A test that has stopped the listener passes the
        // port it read before.
        m_socket.Connect(isWeb ? "ws://localhost" : "localhost", port == 0 ? ((IPEndPoint)m_listener.LocalEndpoint).Port : port, 60, 1);
    }

    private void Until(Func<bool> isDone) => Wait.Until(isDone, m_socket.Update);

    /// <summary>Sends so many bytes back as they come, then ends the connection.</summary>
    private async Task Serve(bool isWeb, int echoes)
    {
        // Leaving the method disposes stream and client, and that is the end of connection the
        // client sees after the last echo.
        using var client = await m_listener.AcceptTcpClientAsync();
        await using var stream = isWeb ? await ShakeHands(client.GetStream()) : client.GetStream();
        var buffer = new byte[100];
        while (echoes > 0)
        {
            var count = await stream.ReadAsync(buffer);
            m_messages.Add(count);
            await stream.WriteAsync(buffer.AsMemory(0, count));
            echoes -= count;
        }
    }

    private static async Task<Stream> ShakeHands(NetworkStream stream)
    {
        var buffer = new byte[4096];
        var request = Encoding.ASCII.GetString(buffer, 0, await stream.ReadAsync(buffer));
        var key = request.Split("Sec-WebSocket-Key: ")[1].Split("\r\n")[0];
        // The client accepts the upgrade only if the answer proves that its key was read: the key
        // joined with the fixed GUID of the WebSocket protocol, hashed with SHA-1 and written as
        // Base64.
        var proof = Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11")));
        await stream.WriteAsync(
            Encoding.ASCII.GetBytes(
                $"HTTP/1.1 101 Switching Protocols\r\nConnection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Accept: {proof}\r\n\r\n"
            )
        );
        // From here on messages look like a plain stream, so Serve treats both kinds alike. Owning
        // the socket means that disposing the stream ends it too.
        return WebSocketStream.Create(
            WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true }),
            WebSocketMessageType.Binary,
            ownsWebSocket: true
        );
    }

    /// <summary>Reaches its server at the given attempt, which count from 0.</summary>
    private sealed class HesitantSocket(int answered) : ClientSocket(100, 100)
    {
        protected override async Task<Stream> Open(string server, int port, int attempt, CancellationToken giveUp)
        {
            // Hangs until the caller cancels the attempt; the delay then throws and the stream is
            // not reached.
            if (attempt < answered)
                await Task.Delay(Timeout.Infinite, giveUp);
            return Stream.Null;
        }
    }
}
