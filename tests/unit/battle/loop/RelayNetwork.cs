using System.Net;
using Holm.Server;

namespace Holm.Battle.Tests;

/// <summary>A relay and its players on a network that loses, repeats and reorders datagrams, in simulated time.</summary>
internal sealed class RelayNetwork
{
    public const uint RoomId = 7;
    public const uint RoomSeq = 11;

    private static readonly IPEndPoint s_relayAddress = new(IPAddress.Loopback, 1);

    private readonly PriorityQueue<Action, double> m_underway = new();
    private readonly Dictionary<EndPoint, PlayerSocket> m_sockets = [];
    private readonly Random m_random = new(5);
    private readonly TestDriver m_driver;
    private readonly Relay m_relay;
    private int m_lastPort = 1;

    public RelayNetwork(TestDriver driver, params ulong[] roleIds)
    {
        m_driver = driver;
        m_relay = new Relay((data, length, to) => Carry(data, length, copy => m_sockets.GetValueOrDefault(to)?.Arrive(copy)));
        m_relay.OpenRoom(RoomId, RoomSeq, roleIds, isSlow: false, driver.Time);
    }

    /// <summary>How many of a hundred datagrams are lost, and how many come twice.</summary>
    public int Trouble { get; set; }

    /// <summary>Seconds that a datagram takes at least.</summary>
    public double Delay { get; init; } = 0.02;
    public int RoomCount => m_relay.RoomCount;

    public void Forget() => m_relay.Forget(RoomId);

    /// <summary>Lets clients of this thread use the network; the sockets made from now on belong to the given player.</summary>
    public PlayerSocket NewSocket()
    {
        var socket = new PlayerSocket(this);
        BattleSockectFactory.SetCreateFunc(() => socket);
        return socket;
    }

    /// <summary>Lets time pass and delivers what arrives in it.</summary>
    public void Advance(double seconds)
    {
        m_driver.Time += seconds;
        m_driver.Frame++;
        while (m_underway.TryPeek(out var deliver, out var time) && time <= m_driver.Time)
        {
            m_underway.Dequeue();
            deliver();
        }
        m_relay.Update(m_driver.Time);
    }

    private void Carry(byte[] data, int length, Action<byte[]> arrive)
    {
        var copy = data[..length];
        if (m_random.Next(100) < Trouble)
            return;
        for (var copies = m_random.Next(100) < Trouble ? 2 : 1; copies > 0; copies--)
            m_underway.Enqueue(() => arrive(copy), m_driver.Time + Delay + m_random.NextDouble() * 0.002 * Trouble);
    }

    /// <summary>One player's socket. Each time it is created it has a new port.</summary>
    internal sealed class PlayerSocket(RelayNetwork network) : IBattleSocket
    {
        private readonly Queue<byte[]> m_arrived = new();
        private IPEndPoint? m_address;
        private OnHandleRead? m_handler;

        public bool IsCut { get; set; }
        public List<byte[]> Sent { get; } = [];

        public bool Create(string server, int localPort, int remotePort, BattleSocketOnConnect callback)
        {
            Close();
            m_address = new IPEndPoint(IPAddress.Loopback, ++network.m_lastPort);
            network.m_sockets.Add(m_address, this);
            return callback();
        }

        public void SetHandleRead(OnHandleRead? handler) => m_handler = handler;

        public void Close()
        {
            if (m_address != null)
                network.m_sockets.Remove(m_address);
            m_address = null;
            m_arrived.Clear();
        }

        public void Update()
        {
            while (m_arrived.TryDequeue(out var data))
                m_handler?.Invoke(data, data.Length, s_relayAddress);
        }

        public bool SendTo(byte[] buffer, int offset, int length)
        {
            Sent.Add(buffer.AsSpan(offset, length).ToArray());
            var address = m_address!;
            if (!IsCut)
                network.Carry(Sent[^1], length, copy => network.m_relay.Receive(copy, length, address, network.m_driver.Time));
            return true;
        }

        public void Arrive(byte[] data)
        {
            if (!IsCut)
                m_arrived.Enqueue(data);
        }
    }
}
