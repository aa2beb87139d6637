/*
 * Exchanges datagrams with one server over a non-blocking UDP socket. Create finds the address,
 * then opens and binds the socket, and Update has to be called again and again, because received
 * data reaches the handler only from there. Close drops the socket but keeps the handler and what
 * is known of the address, so that a later Create can build on it.
 */
using System.Net;
using System.Net.Sockets;

namespace Holm.Battle;

public sealed class UdpSocket : IBattleSocket
{
    /// <summary>
    /// The handler gets this very array, and the next datagram overwrites it, so a handler has to
    /// copy what it wants to keep.
    /// </summary>
    private readonly byte[] m_recvBuff = new byte[2048];
    private Socket? m_socket;
    private OnHandleRead? m_handleRead;

    // A name may lead to several addresses, and not all need answer. Looking it up may take seconds, so a reconnect goes to the one that has.
    private (string Host, int Port) m_serverName;
    private IPEndPoint? m_server;
    private bool m_hasAnswered;
    private int m_attempts;

    public bool Create(string server, int localPort, int remotePort, BattleSocketOnConnect callback)
    {
        Close();
        // What was learnt about one host and port says nothing about another.
        if (m_serverName != (server, remotePort))
            (m_hasAnswered, m_attempts) = (false, 0);
        m_serverName = (server, remotePort);
        // While the server stays silent, each Create asks with the next number: 0, then 1, then 2.
        // Once it has answered, the lookup is skipped and m_server is used again.
        if (!m_hasAnswered)
            m_server = NetUtil.GetEndPoint(server, remotePort, m_attempts++);
        if (m_server == null)
        {
            BLogger.Warning("GetEndPoint failed: {0}:{1}", server, remotePort);
            return false;
        }
        try
        {
            // The socket's family has to be that of the server's address, and so does the address
            // it is bound to below.
            m_socket = new Socket(m_server.AddressFamily, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
            m_socket.Bind(
                new IPEndPoint(m_server.AddressFamily == AddressFamily.InterNetworkV6 ? IPAddress.IPv6Any : IPAddress.Any, localPort)
            );
        }
        catch (SocketException e)
        {
            BLogger.Warning("create socket failed: {0}, {1}", e.SocketErrorCode, e.Message);
            Close();
            return false;
        }
        // The socket can already send here. If the callback returns false, so does Create, but the
        // socket stays open until Close.
        return callback();
    }

    public void SetHandleRead(OnHandleRead? handler) => m_handleRead = handler;

    public void Close()
    {
        m_socket?.Dispose();
        m_socket = null;
    }

    public void Update()
    {
        try
        {
            // Asks whether there is a datagram, not how long it is: an empty one must not block those behind it.
            while (m_socket != null && m_socket.Poll(0, SelectMode.SelectRead))
            {
                // ReceiveFrom replaces this local with the real sender, which leaves m_server to
                // compare it with.
                EndPoint sender = m_server!;
                var length = m_socket.ReceiveFrom(m_recvBuff, ref sender);
                if (length == 0 || !sender.Equals(m_server))
                    continue;
                // Set before the handler runs, so that an exception there doesn't lose the address
                // that works.
                m_hasAnswered = true;
                m_handleRead?.Invoke(m_recvBuff, length, sender);
            }
        }
        catch (SocketException e)
        {
            // Leaves the loop, so datagrams still waiting are read by the next Update.
            BLogger.Warning("socket receive failed: {0}, {1}", e.SocketErrorCode, e.Message);
        }
        catch (Exception e)
        {
            // Whatever the datagram caused must not stop the engine's frame.
            BLogger.Warning("socket receive failed, exception {0}, {1}", e.Message, e.StackTrace);
        }
    }

    public bool SendTo(byte[] buffer, int offset, int length)
    {
        if (m_socket == null)
        {
            BLogger.Warning("send to server failed, socket is null");
            return false;
        }
        try
        {
            var sent = m_socket.SendTo(buffer, offset, length, SocketFlags.None, m_server!);
            if (sent < length)
                BLogger.Warning("send socket failed: {0}, ret:{1}", length, sent);
            return sent >= length;
        }
        catch (SocketException e)
        {
            BLogger.Warning("Send to server failed: {0}, {1}", e.SocketErrorCode, e.Message);
            return false;
        }
    }
}
