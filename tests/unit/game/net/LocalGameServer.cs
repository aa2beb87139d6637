/*
 * Speaks the server's side of the game protocol over a loopback socket, in the thread of whoever
 * calls Update. Update takes a new connection, gathers bytes, cuts whole frames from them, records
 * their commands and lets Answer reply with the echo number of the request. There is one client at
 * a time, and m_length and m_isEntered belong to its connection, so Cut resets them. The login
 * reply is the turning point: messages before and including it go out under the long key, those
 * after it under the short one.
 */
using System.Net;
using System.Net.Sockets;

namespace Holm.Game.Tests.Net;

/// <summary>A game server of a few lines, on a port of its own. It lets every account in, answers heartbeats and requests for a name, and never waits.</summary>
internal sealed class LocalGameServer : IDisposable
{
    public const string Key = "the key of this deployment";

    private const uint SimpleKey = 0xC0FFEE11;

    private readonly TcpListener m_listener = new(IPAddress.Loopback, 0);
    private readonly PacketFrame m_frame = new(Key);
    private readonly byte[] m_received = new byte[1 << 16];
    private readonly byte[] m_sent = new byte[1 << 16];
    /// <summary>
    /// The number of bytes at the start of m_received that belong to no finished frame yet.
    /// </summary>
    private int m_length;
    private Socket? m_client;
    private bool m_isEntered;

    public LocalGameServer()
    {
        m_listener.Start();
        Port = ((IPEndPoint)m_listener.LocalEndpoint).Port;
        m_frame.SetSimpleEncKey(SimpleKey);
    }

    public int Port { get; }

    /// <summary>Commands in the order in which they came.</summary>
    public List<int> Received { get; } = [];
    public bool IsMute { get; set; }

    public void Update()
    {
        // Pending throws on a stopped listener, so an Update after Dispose passes over it.
        if (m_listener.Server.IsBound && m_listener.Pending())
        {
            // A new connection replaces the former one. Half a frame left from that one would
            // spoil the first frame of this one.
            Cut();
            m_client = m_listener.AcceptSocket();
        }
        // Receive would block without data, and the test's thread with it.
        if (m_client is not { Available: > 0 })
            return;
        m_length += m_client.Receive(m_received.AsSpan(m_length));
        // One read may bring several frames or only part of one. An incomplete rest stays for the
        // next Update.
        while (m_frame.Check(m_received, m_length) is { State: not FrameState.Incomplete } frame)
        {
            Assert.Equal(FrameState.Accepted, frame.State);
            var request = new CSPkg();
            request.unpack(new PbReadBuf(m_received, frame.PkgLen) { position = PacketFrame.HeadSize }, 0, new PbStack());
            // The length shrinks first, so that the slice covers just the rest. With 100 bytes and
            // a frame of 60, bytes 60 to 99 move to the front and m_length is 40.
            m_length -= frame.PkgLen;
            m_received.AsSpan(frame.PkgLen, m_length).CopyTo(m_received);
            // A mute server still records what came; it only keeps its answers back.
            Received.Add(request.Head.Cmd);
            if (!IsMute)
                Answer(request);
        }
    }

    public void Send(int cmd, uint echo = 0, Action<CSPkgBody>? fill = null)
    {
        var pkg = new CSPkg { Head = { Cmd = (ushort)cmd, Echo = echo } };
        pkg.create();
        fill?.Invoke(pkg.Body);
        Send(pkg);
    }

    /// <summary>Under the short key, which the login hands out.</summary>
    public void Send(ProtoBaseStruct pkg)
    {
        var message = new PbWriteBuf(1 << 16);
        pkg.pack(message, 0, new PbStack());
        // PacketFrame writes the finished frame into m_sent and returns its length, which may
        // differ from that of the message.
        var length = m_isEntered
            ? m_frame.EncSimpleMsgBuff(message.beginPtr!, message.position, m_sent)
            : m_frame.EncMsgBuff(message.beginPtr!, message.position, m_sent);
        Send(m_sent.AsSpan(0, length));
    }

    public void Send(ReadOnlySpan<byte> bytes) => m_client!.Send(bytes);

    /// <summary>Ends the connection without a word.</summary>
    public void Cut()
    {
        m_client?.Dispose();
        m_client = null;
        m_length = 0;
        m_isEntered = false;
    }

    public void Dispose()
    {
        m_listener.Stop();
        Cut();
    }

    private void Answer(CSPkg request)
    {
        switch (request.Head.Cmd)
        {
            case 2001:
                Send(2002, request.Head.Echo, static body => body.ActLoginRes.SimpleEncKey = SimpleKey);
                // Set only after the reply is sent: the client learns the short key from this very
                // message and couldn't read it under that key.
                m_isEntered = true;
                break;
            case 2009:
                Send(2010, request.Head.Echo, body => body.HeatBeatRes.HeatEchoTime = request.Body.HeatBeatReq.HeatEchoTime);
                break;
            case 2014:
                Send(2015, request.Head.Echo, static body => body.QueryRandNameRes.Name = "Ada");
                break;
        }
    }
}
