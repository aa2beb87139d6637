/*
 * Turns a socket's byte stream into messages for an owner, and the owner's messages into
 * enciphered frames. Update drives the receiving side: the socket raises its events, new bytes
 * join the receive buffer at its tail, and whole frames are checked and handed on from its head.
 * Connect and CloseClient both empty that buffer and restart the frame sequence, so nothing of one
 * connection reaches the next. The owner is called from within Update and may close or reconnect
 * there, which is why the order of steps matters.
 */
namespace Holm.Game;

/// <summary>Why there is no connection.</summary>
public enum GameClientDisconnReason
{
    /// <summary>
    /// The owner gets these as plain numbers, 0 to 3 in this order, so moving a member changes the
    /// codes.
    /// </summary>
    ReasonUnknown,
    ReasonSocketErr,
    ReasonSvrClose,
    ReasonInvalidPkg,
}

/// <summary>What the owner of a connection hears. The codes are those of <see cref="GameClientDisconnReason"/>.</summary>
public interface IGameClientEventHandle
{
    void OnConnected();
    void OnConnectFail(int errCode, string err);
    void OnClosed(int errCode, string err);

    /// <summary>The reader stands at the message, and is good until this returns.</summary>
    void OnRecvData(PbReadBuf data);
}

/// <summary>A connection that carries messages in enciphered frames. A wrong frame ends it, since nobody knows where the next one begins.</summary>
public sealed class NetClient
{
    // Bounds what a flood of messages costs a frame of the game.
    private const int PeekMsgCntPerFrame = 100;

    private readonly IGameClientEventHandle m_eventHandle;
    private readonly IClientSocket m_socket;
    private readonly NetClientConfig m_config;
    private readonly PacketFrame m_frame;
    /// <summary>
    /// One reader serves all messages and looks straight into the receive buffer, whose bytes move
    /// at the end of Update.
    /// </summary>
    private readonly PbReadBuf m_readPbBuff = new();
    private readonly byte[] m_sendEncBuff;
    private readonly byte[] m_recvBuff;
    /// <summary>
    /// Unread bytes lie from head up to tail, with 0 &lt;= head &lt;= tail &lt;= buffer length.
    /// Between two updates head is 0.
    /// </summary>
    private int m_iRecvBuffHead;
    private int m_iRecvBuffTail;
    /// <summary>
    /// Only for the log. CloseClient leaves it, so it may name a command of an earlier connection.
    /// </summary>
    private int m_lastPrevCmdId;
    private string m_serevrHost = "";
    private int m_serverPort;

    public NetClient(IGameClientEventHandle eventHandle, IClientSocket socket, NetClientConfig config)
    {
        m_eventHandle = eventHandle;
        m_socket = socket;
        m_config = config;
        m_frame = new PacketFrame(config.encKey);
        m_sendEncBuff = new byte[config.m_sendBuffSize];
        m_recvBuff = new byte[config.m_recvBuffSize];
        socket.SocketEvent += OnSocketEvent;
    }

    public void SetEncryptKey(string key) => m_frame.SetEncryptKey(key);

    public void SetSimpleEncKey(uint key) => m_frame.SetSimpleEncKey(key);

    public void Connect(string serverHost, int serevrPort)
    {
        // Must come first: bytes left from the old stream would otherwise be read as the start of
        // the new one.
        CloseClient();
        (m_serevrHost, m_serverPort) = (serverHost, serevrPort);
        BLogger.Warning("start connect server[{0}:{1}]...", serverHost, serevrPort);
        m_socket.Connect(NetClientUtil.MapHost(serverHost, serevrPort), serevrPort, m_config.connTimeout, m_config.connRetryMaxNum);
    }

    /// <summary>Ends the connection without a word to the owner.</summary>
    public void CloseClient()
    {
        m_socket.Close();
        m_frame.ResetSeq();
        m_iRecvBuffHead = m_iRecvBuffTail = 0;
    }

    /// <summary>Sends what the writer holds, under the key that the server handed out or under the deployment's own.</summary>
    public bool SendMsg(PbWriteBuf buff, bool simpleEnc)
    {
        var length = simpleEnc
            ? m_frame.EncSimpleMsgBuff(buff.beginPtr!, buff.position, m_sendEncBuff)
            : m_frame.EncMsgBuff(buff.beginPtr!, buff.position, m_sendEncBuff);
        // False means the socket took nothing, though the frame had already been built.
        return m_socket.Send(m_sendEncBuff, 0, length);
    }

    public void Update()
    {
        // Events are raised in here, so the owner may have closed the connection by the time
        // IsConnected is read.
        m_socket.Update();
        if (!m_socket.IsConnected)
            return;
        m_iRecvBuffTail += m_socket.Recv(m_recvBuff, m_iRecvBuffTail, m_recvBuff.Length - m_iRecvBuffTail);
        try
        {
            // What there is no time for waits for the next frame.
            var share = new FrameShare();
            // Stops at the message limit, when the time share is over, or when no whole valid
            // frame is left. Of 150 waiting frames at most 100 are handed on, and the others stay
            // in the buffer.
            for (var i = 0; i < PeekMsgCntPerFrame && !share.isOver && HandOnMessage(); i++) { }
        }
        finally
        {
            // Runs even when the owner throws, or the room before head would be lost to the next
            // Recv.
            MoveToFront();
        }
    }

    public void LateUpdate() => m_socket.LateUpdate();

    private bool HandOnMessage()
    {
        var check = m_frame.Check(m_recvBuff, m_iRecvBuffTail, m_iRecvBuffHead);
        if (check.State == FrameState.Incomplete)
            return false;
        if (check.State != FrameState.Accepted)
        {
            Refuse(check);
            return false;
        }
        // The frame counts as read before the owner sees it, who may throw, or close the connection.
        m_readPbBuff.set(m_recvBuff, m_iRecvBuffHead + check.PkgLen);
        // Both ends are places in the buffer, not lengths: with head 300 and PkgLen 80 the reader
        // ends at 380 and starts HeadSize after 300.
        m_readPbBuff.position = m_iRecvBuffHead + PacketFrame.HeadSize;
        // If this came after the call, an owner who closes would have head set to 0 and then
        // raised past tail.
        m_iRecvBuffHead += check.PkgLen;
        m_lastPrevCmdId = check.Cmd;
        m_eventHandle.OnRecvData(m_readPbBuff);
        return true;
    }

    private void MoveToFront()
    {
        if (m_iRecvBuffHead == 0)
            return;
        // With head 300 and tail 450, 150 bytes go to the front and tail becomes 150. The ranges
        // may overlap, which CopyTo on spans allows.
        m_recvBuff.AsSpan(m_iRecvBuffHead..m_iRecvBuffTail).CopyTo(m_recvBuff);
        (m_iRecvBuffHead, m_iRecvBuffTail) = (0, m_iRecvBuffTail - m_iRecvBuffHead);
    }

    private void Refuse(FrameCheck check)
    {
        // Described before closing, which zeroes the head and tail that the text uses. The owner
        // hears last, so a Connect from OnClosed isn't undone by this close.
        var problem = Describe(check);
        CloseClient();
        OnDisconnect(GameClientDisconnReason.ReasonInvalidPkg);
        BLogger.Fatal(problem);
    }

    private string Describe(FrameCheck check)
    {
        var bodyLen = check.PkgLen - PacketFrame.OpenSize;
        return check.State switch
        {
            FrameState.BadMagic => $"invalid pkg magic: {check.Magic}, server host:{m_serevrHost}, port:{m_serverPort}, "
                + $"recv tail: {m_iRecvBuffTail - m_iRecvBuffHead}, last Cmd: {m_lastPrevCmdId}",
            FrameState.BadLength => $"invalid pkg buff len: {check.PkgLen}",
            FrameState.BadCipherLength => $"invalid pkg enc body len: {bodyLen}",
            _ => $"{(check.Magic == PacketFrame.XorMagic ? "Simple" : "Complex")} Pkg Crc not match: {check.Crc}, {check.ExpectedCrc}, "
                + $"bodyLen[{bodyLen}] Cmd[{check.Cmd}] LastCmd[{m_lastPrevCmdId}]",
        };
    }

    private void OnSocketEvent(ClientSocketEventType type)
    {
        switch (type)
        {
            case ClientSocketEventType.EventConnected:
                m_eventHandle.OnConnected();
                break;
            case ClientSocketEventType.EventConnectFail:
                BLogger.Warning(
                    "OnConnectFailed, sockerr[{0}] Desc[{1}] ServerAddr[{2}:{3}]",
                    m_socket.LastSockError,
                    m_socket.LastErrDesc,
                    m_serevrHost,
                    m_serverPort
                );
                m_eventHandle.OnConnectFail((int)GameClientDisconnReason.ReasonSocketErr, m_socket.LastErrDesc);
                break;
            case ClientSocketEventType.EventDisconnected:
                OnDisconnect(GameClientDisconnReason.ReasonSvrClose);
                break;
        }
    }

    private void OnDisconnect(GameClientDisconnReason reason)
    {
        BLogger.Warning("Connect server disconnect");
        // The text is the same for either reason, so only the code tells a bad frame from a lost
        // connection.
        m_eventHandle.OnClosed((int)reason, "closed by server");
    }
}
