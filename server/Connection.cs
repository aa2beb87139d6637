using System.Net.Sockets;

namespace Holm.Server;

/// <summary>A peer, and what has come from it but isn't read yet.</summary>
internal abstract class Connection : IDisposable
{
    private const int SendTimeout = 5000;

    private readonly byte[] m_received;
    private int m_length;

    protected Connection(Socket socket, int limit)
    {
        (Socket, m_received) = (socket, new byte[limit]);
        (socket.NoDelay, socket.SendTimeout) = (true, SendTimeout);
    }

    public Socket Socket { get; }

    /// <summary>Takes what has arrived; false when the connection is over.</summary>
    public bool Receive()
    {
        if (m_length == m_received.Length)
            return false;
        var count = Socket.Receive(m_received, m_length, m_received.Length - m_length, SocketFlags.None);
        if (count == 0)
            return false;
        m_length += count;
        while (Read(m_received, m_length) is var used and not 0)
        {
            if (used < 0)
                return false;
            m_length -= used;
            m_received.AsSpan(used, m_length).CopyTo(m_received);
        }
        return true;
    }

    public virtual void Dispose() => Socket.Dispose();

    /// <summary>Handles the first message and tells its length: 0 when it isn't there as a whole yet, -1 when nothing may follow it.</summary>
    protected abstract int Read(byte[] received, int length);
}
