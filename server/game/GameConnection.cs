/*
 * Carries one game client's packets between its socket and the Lobby. Read checks and unpacks what
 * has come in and hands it to Lobby.Answer; handlers there send back through Reply or Push, which
 * both end in Send. Its buffers and stack are reused from message to message. Sending starts with
 * one cipher and goes over to the other at UseSimpleKey.
 */
using System.Net.Sockets;
using System.Security.Cryptography;

namespace Holm.Server;

/// <summary>A game client. It may log in, and once it has a role, play.</summary>
internal sealed class GameConnection : Connection
{
    private const int BufferSize = 1 << 19;

    private readonly PacketFrame m_frame;
    private readonly Lobby m_lobby;
    private readonly PbStack m_stack = new();
    private readonly PbWriteBuf m_message = new(BufferSize);
    private readonly byte[] m_sent = new byte[BufferSize];
    private bool m_isSimple;

    public GameConnection(Socket socket, string key, Lobby lobby)
        : base(socket, BufferSize)
    {
        (m_frame, m_lobby) = (new PacketFrame(key), lobby);
        m_frame.SetSimpleEncKey(SimpleKey);
    }

    /// <summary>Enciphers what the server sends once the account is in.</summary>
    public uint SimpleKey { get; } = BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(4));

    /// <summary>0 until the account is in.</summary>
    public uint Uin { get; set; }
    public Role? Role { get; set; }

    public void Push(int command, Action<CSPkgBody> fill) => Send(command, 0, fill);

    /// <summary>
    /// The request's Echo goes back with the answer, which tells it from a Push with its 0.
    /// </summary>
    public void Reply(CSPkg request, int command, Action<CSPkgBody> fill) => Send(command, request.Head.Echo, fill);

    public void UseSimpleKey() => m_isSimple = true;

    public override void Dispose()
    {
        m_lobby.Leave(this);
        base.Dispose();
    }

    /// <summary>
    /// 0 means that the frame isn't complete yet, -1 that it is refused; otherwise the length of
    /// the frame that was used up.
    /// </summary>
    protected override int Read(byte[] received, int length)
    {
        var frame = m_frame.Check(received, length);
        if (frame.State == FrameState.Incomplete)
            return 0;
        if (frame.State != FrameState.Accepted)
            return -1;
        var request = new CSPkg();
        if (
            request.unpack(new PbReadBuf(received, frame.PkgLen) { position = PacketFrame.HeadSize }, 0, m_stack)
            != PbError.ErrorType.PB_NO_ERROR
        )
            return -1;
        return m_lobby.Answer(this, request) ? frame.PkgLen : -1;
    }

    private void Send(int command, uint echo, Action<CSPkgBody> fill)
    {
        var pkg = new CSPkg { Head = { Cmd = (ushort)command, Echo = echo } };
        pkg.create();
        fill(pkg.Body);
        // The buffer still holds the last message, and its position is taken as the new one's size
        // below.
        m_message.clearUsedData();
        if (pkg.pack(m_message, 0, m_stack) is var code and not PbError.ErrorType.PB_NO_ERROR)
            throw new InvalidDataException($"message {command}: {code}");
        // The login answer itself still takes the second way, since it is what brings the client
        // SimpleKey.
        var size = m_isSimple
            ? m_frame.EncSimpleMsgBuff(m_message.beginPtr!, m_message.position, m_sent)
            : m_frame.EncMsgBuff(m_message.beginPtr!, m_message.position, m_sent);
        Socket.Send(m_sent, size, SocketFlags.None);
    }
}
