using System.Net;
using System.Net.Sockets;
using Holm.Battle;

namespace Holm.Server;

/// <summary>Runs a relay on a UDP port, on a thread of its own, or whenever it is told to.</summary>
public sealed class RelayHost : IDisposable
{
    private const int PollMicroseconds = 5000,
        UnusedPollMicroseconds = 50_000,
        MostAtOnce = 64;

    private readonly byte[] m_buffer = new byte[2048];
    private readonly TimeProvider m_time;
    private readonly long m_start;
    private readonly Socket m_socket;
    private readonly Relay m_relay;
    private readonly Thread? m_thread;
    private volatile bool m_isClosing,
        m_hasHadRoom;

    /// <summary>Port 0 takes any that is free.</summary>
    public RelayHost(IPAddress address, int port, TimeProvider? time = null, bool ticksByItself = true)
    {
        m_time = time ?? TimeProvider.System;
        m_start = m_time.GetTimestamp();
        m_socket = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        m_socket.Bind(new IPEndPoint(address, port));
        m_relay = new Relay(Send);
        if (!ticksByItself)
            return;
        m_thread = new Thread(Run) { IsBackground = true, Name = "relay" };
        m_thread.Start();
    }

    public int Port => ((IPEndPoint)m_socket.LocalEndPoint!).Port;

    /// <summary>Opens a room for these players, in the order in which the battle lists them. False when there is no place.</summary>
    public bool OpenRoom(uint roomId, uint roomSeq, ulong[] roleIds, bool isSlow)
    {
        m_hasHadRoom = true;
        lock (m_relay)
            return m_relay.OpenRoom(roomId, roomSeq, roleIds, isSlow, Now);
    }

    /// <summary>The room doesn't wait for this player.</summary>
    public void Excuse(uint roomId, ulong roleId)
    {
        lock (m_relay)
            m_relay.Excuse(roomId, roleId);
    }

    public bool HasRoom(uint roomId)
    {
        lock (m_relay)
            return m_relay.HasRoom(roomId);
    }

    public bool HasEntered(uint roomId, ulong roleId)
    {
        lock (m_relay)
            return m_relay.HasEntered(roomId, roleId);
    }

    /// <summary>What the players did in each frame of a room; nothing when it isn't there.</summary>
    public IReadOnlyList<CSRelayOnePlayerFrameCmd[]> FramesOf(uint roomId)
    {
        lock (m_relay)
            return m_relay.FramesOf(roomId);
    }

    /// <summary>The battle is judged: the room closes when its players have left.</summary>
    public void Forget(uint roomId)
    {
        lock (m_relay)
            m_relay.Forget(roomId);
    }

    /// <summary>For one without a thread: takes in all that has arrived, and sends what is due.</summary>
    public void Tick()
    {
        if (m_thread == null)
            Serve(0);
    }

    public void Dispose()
    {
        m_isClosing = true;
        m_thread?.Join();
        m_socket.Dispose();
    }

    private double Now => m_time.GetElapsedTime(m_start).TotalSeconds;

    private void Run()
    {
        while (!m_isClosing)
            Serve(m_hasHadRoom ? PollMicroseconds : UnusedPollMicroseconds);
    }

    private void Serve(int patience)
    {
        try
        {
            // A flood doesn't keep the frames from being sent.
            for (var i = 0; i < MostAtOnce && m_socket.Poll(i == 0 ? patience : 0, SelectMode.SelectRead); i++)
                Receive();
        }
        catch (SocketException)
        {
            // A player whose machine has gone. Its room notices the silence.
        }
        lock (m_relay)
            m_relay.Update(Now);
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
