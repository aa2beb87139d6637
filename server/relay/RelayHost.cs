using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Holm.Server;

/// <summary>Runs a relay on a UDP port, on a thread of its own.</summary>
public sealed class RelayHost : IDisposable
{
    private const int PollMicroseconds = 5000;

    private readonly byte[] m_buffer = new byte[2048];
    private readonly Stopwatch m_clock = Stopwatch.StartNew();
    private readonly Socket m_socket;
    private readonly Relay m_relay;
    private readonly Thread m_thread;
    private volatile bool m_isClosing;

    /// <summary>Port 0 takes any that is free.</summary>
    public RelayHost(IPAddress address, int port)
    {
        m_socket = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        m_socket.Bind(new IPEndPoint(address, port));
        m_relay = new Relay(Send);
        m_thread = new Thread(Run) { IsBackground = true, Name = "relay" };
        m_thread.Start();
    }

    public int Port => ((IPEndPoint)m_socket.LocalEndPoint!).Port;

    /// <summary>Opens a room for these players, in the order in which the battle lists them. False when there is no place.</summary>
    public bool OpenRoom(uint roomId, uint roomSeq, ulong[] roleIds, bool isSlow)
    {
        lock (m_relay)
            return m_relay.OpenRoom(roomId, roomSeq, roleIds, isSlow, Now);
    }

    public void Dispose()
    {
        m_isClosing = true;
        m_thread.Join();
        m_socket.Dispose();
    }

    private double Now => m_clock.Elapsed.TotalSeconds;

    private void Run()
    {
        while (!m_isClosing)
        {
            try
            {
                if (m_socket.Poll(PollMicroseconds, SelectMode.SelectRead))
                    Receive();
            }
            catch (SocketException)
            {
                // A player whose machine has gone. Its room notices the silence.
            }
            lock (m_relay)
                m_relay.Update(Now);
        }
    }

    private void Receive()
    {
        EndPoint sender = new IPEndPoint(m_socket.AddressFamily == AddressFamily.InterNetworkV6 ? IPAddress.IPv6Any : IPAddress.Any, 0);
        var length = m_socket.ReceiveFrom(m_buffer, ref sender);
        lock (m_relay)
            m_relay.Receive(m_buffer, length, sender, Now);
    }

    private void Send(byte[] data, int length, EndPoint to)
    {
        try
        {
            m_socket.SendTo(data, length, SocketFlags.None, to);
        }
        catch (SocketException)
        {
            // Lost like any other datagram: it is sent again until it has arrived.
        }
    }
}
