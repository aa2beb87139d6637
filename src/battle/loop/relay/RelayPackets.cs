/*
 * Packs a client's packets into one send buffer and unpacks datagrams into packet objects that are
 * kept by command. A sender takes an object from Get, fills it and passes it to Send, while Read
 * fills the object of the command it finds and returns it. Objects, buffers and the stack are
 * shared between calls, so a result holds only until the same command is read again, and calls
 * must not overlap.
 */
namespace Holm.Battle;

/// <summary>Writes and reads a client's packets. There is one object for each command, used over and over.</summary>
internal sealed class RelayPackets
{
    private const int MaxPkgSize = 2048;

    private readonly Dictionary<RelayCmd, CSRelayPkg> m_cachePkg = [];
    private readonly CSRelayPkgHead m_pkgHead = new();
    private readonly PbStack m_pbStack = new();
    private readonly PbWriteBuf m_sendProtoBuf = new(MaxPkgSize);
    private readonly PbReadBuf m_readProtoBuf = new();

    /// <summary>
    /// The object still holds what its last use left, so a sender has to set each field that
    /// matters.
    /// </summary>
    public CSRelayPkg Get(RelayCmd cmd)
    {
        if (!m_cachePkg.TryGetValue(cmd, out var pkg))
            m_cachePkg.Add(cmd, pkg = FProtoUtil.CreateRelayPkg(cmd));
        return pkg;
    }

    /// <summary>A copy of the datagram that was sent last.</summary>
    public byte[] CopyLast() => m_sendProtoBuf.getBeginPtr()!.AsSpan(0, m_sendProtoBuf.getUsedSize()).ToArray();

    public bool Send(CSRelayPkg pkg, IBattleSocket? socket)
    {
        // CopyLast reads this same buffer, so after a call without a socket there is nothing left
        // for it to copy.
        m_sendProtoBuf.clearUsedData();
        if (socket == null || FProtoUtil.Check(pkg.pack(m_sendProtoBuf, 0, m_pbStack)))
            return false;
        if (socket.SendTo(m_sendProtoBuf.getBeginPtr()!, 0, m_sendProtoBuf.getUsedSize()))
            return true;
        BLogger.Warning("m_socket.SendTo failed, CmdID[{0}]", pkg.Head.Cmd);
        return false;
    }

    /// <summary>Null unless the datagram is a whole packet that means something to a client.</summary>
    public CSRelayPkg? Read(byte[] data, int dataLen)
    {
        m_readProtoBuf.set(data, dataLen);
        var code = m_pkgHead.unpack(m_readProtoBuf, 0, m_pbStack);
        if (FProtoUtil.Check(code))
        {
            BLogger.Warning("unpack udp data failed: {0}", code);
            return null;
        }
        if (m_pkgHead.Magic != CSRelayPkg.Magic)
        {
            BLogger.Warning("unpack udp magic failed: {0}", m_pkgHead.Magic);
            return null;
        }
        // Extra bytes behind the packet are accepted, missing ones are not. Filtering before Get
        // keeps a datagram with a request's number from overwriting the object that a sender
        // fills.
        if (dataLen < m_pkgHead.PkgLen || !IsAnswer((RelayCmd)m_pkgHead.Cmd))
            return null;

        var pkg = Get((RelayCmd)m_pkgHead.Cmd);
        // The head has been read already, but the packet unpacks its own head too, so reading
        // starts again at the first byte.
        m_readProtoBuf.set(data, dataLen);
        code = pkg.unpack(m_readProtoBuf, 0, m_pbStack);
        if (!FProtoUtil.Check(code))
            return pkg;
        BLogger.Warning("unpack udp data failed: {0}, cmd: {1}", code, m_pkgHead.Cmd);
        return null;
    }

    private static bool IsAnswer(RelayCmd cmd) =>
        cmd is RelayCmd.LoginRoomRes or RelayCmd.BroadcastFrameData or RelayCmd.ReadyBattleRes or RelayCmd.NotifyNeedReReady;
}
