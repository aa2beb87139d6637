using System.Net.Sockets;

namespace Holm.Game;

public enum ClientSocketEventType
{
    EventConnected,
    EventConnectFail,
    EventDisconnected,
}

/// <summary>A stream of bytes to a server and back. Nothing blocks, and what happens is told in Update.</summary>
public interface IClientSocket
{
    event Action<ClientSocketEventType> SocketEvent;

    bool IsConnected { get; }

    /// <summary>Why the last connection failed or ended.</summary>
    SocketError LastSockError { get; }
    string LastErrDesc { get; }

    /// <summary>Begins to connect: at most so many times, and for so many seconds each. What went on before ends.</summary>
    void Connect(string server, int port, int iTimeout, int retryNum);

    /// <summary>Ends the connection, or the attempt to get one. No event follows.</summary>
    void Close();

    /// <summary>False when too much waits to be sent; then nothing of this is.</summary>
    bool Send(byte[] data, int offset, int len);

    /// <summary>Takes what has arrived, up to the given size, and tells how much it was.</summary>
    int Recv(byte[] buf, int iOffset, int maxSize);
    void Update();
    void LateUpdate();
}
