using System.Net.WebSockets;

namespace Holm.Game;

/// <summary>Carries the frames over a WebSocket, each in a binary message of its own. The server's text begins with "ws:" or "wss:".</summary>
public sealed class ClientWebSocket(NetClientConfig config) : ClientSocket(config.m_sendBuffSize, 2 << 20)
{
    protected override async Task<Stream> Open(string server, int port, int attempt, CancellationToken giveUp)
    {
        var socket = new System.Net.WebSockets.ClientWebSocket();
        try
        {
            await socket.ConnectAsync(new Uri(GetUrl(server, port)), giveUp);
            return WebSocketStream.Create(socket, WebSocketMessageType.Binary, ownsWebSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    // A secure address on the usual port may name a path, which no port can follow.
    public static string GetUrl(string server, int port) =>
        port == 443 && server.StartsWith("wss:", StringComparison.Ordinal) ? server : $"{server}:{port}";
}
