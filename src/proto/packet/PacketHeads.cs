using Holm.Core;

namespace Holm.Proto;

/// <summary>What a packet asks of its head.</summary>
public interface IPacketHead
{
    int Command { get; }
}

/// <summary>Head of a full packet: 18 bytes in front of every request, reply and push.</summary>
[Record]
public sealed partial class CSPkgHead : IPacketHead
{
    public const ushort PkgMagic = 12867;

    public ushort Magic;
    public ushort Cmd;
    public uint PkgLen; // bytes of head and body; filled in while packing
    public ushort Ver; // 1 on the wire, whatever stands here
    public uint Echo; // the request's number, which its reply carries back; 0 in a push
    public uint SvrTime;

    int IPacketHead.Command => Cmd;

    public void create() => Magic = PkgMagic;
}

/// <summary>Head of a short packet, which only the server sends: the first 10 bytes of the full one.</summary>
[Record]
public sealed partial class CSMiniPkgHead : IPacketHead
{
    public const ushort PkgMagic = 12868;

    public ushort Magic;
    public ushort Cmd;
    public uint PkgLen;
    public ushort Ver;

    int IPacketHead.Command => Cmd;

    public void create() => Magic = PkgMagic;
}
