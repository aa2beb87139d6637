/*
 * Serves received bytes from memory in place of a network connection. Add packs numbered pushes
 * into frames and appends them to one array, and Recv hands them out from the front in portions of
 * at most Limit bytes. Connect reports success at once, and Send accepts data without keeping it.
 */
using System.Net.Sockets;
using Holm.Core;
using Holm.Proto;

namespace Holm.Game.Tests.Net;

/// <summary>Holds what a server sent: frames with a kilobyte each.</summary>
internal sealed class MemorySocket : IClientSocket
{
    public const int Push = 4400;

    private readonly PacketFrame m_frame = new();
    /// <summary>
    /// Add appends at m_end and space already read isn't used again before Close, so the frames
    /// added until then must fit into these 512 KiB.
    /// </summary>
    private readonly byte[] m_sent = new byte[1 << 19];
    private int m_start,
        m_end;

    public event Action<ClientSocketEventType>? SocketEvent;

    /// <summary>
    /// A small limit cuts frames in the middle, as a network may.
    /// </summary>
    public int Limit { get; set; } = int.MaxValue;
    public int Left => m_end - m_start;
    public bool IsConnected => true;
    public SocketError LastSockError => SocketError.Success;
    public string LastErrDesc => "";

    public void Add(int count)
    {
        var (message, frame) = (new PbWriteBuf(2000), new byte[2000]);
        var pkg = new CSPkg { Head = { Cmd = Push } };
        pkg.create();
        pkg.Body.NotifyWeaponBagData.BagWeaponCnt = 48;
        for (var i = 0; i < count; i++)
        {
            // The number starts at 0 with each call of Add, and tests tell order and loss by it.
            pkg.Head.SvrTime = (uint)i;
            // The buffer is used again. Without this, position would still count the message
            // before.
            message.clearUsedData();
            pkg.pack(message, 0, new PbStack());
            var length = m_frame.EncMsgBuff(message.beginPtr!, message.position, frame);
            frame.AsSpan(0, length).CopyTo(m_sent.AsSpan(m_end));
            m_end += length;
        }
    }

    public int Recv(byte[] buf, int iOffset, int maxSize)
    {
        var count = Math.Min(Left, Math.Min(Limit, maxSize));
        m_sent.AsSpan(m_start, count).CopyTo(buf.AsSpan(iOffset));
        m_start += count;
        return count;
    }

    public void Close() => m_start = m_end = 0;

    public void Connect(string server, int port, int iTimeout, int retryNum) => SocketEvent?.Invoke(ClientSocketEventType.EventConnected);

    public bool Send(byte[] data, int offset, int len) => true;

    public void Update() { }

    public void LateUpdate() { }
}
