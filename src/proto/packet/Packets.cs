using Holm.Core;
using static Holm.Core.PbError.ErrorType;

namespace Holm.Proto;

/// <summary>A packet of the game protocol, as both sides send them.</summary>
public sealed class CSPkg : Packet<CSPkgHead>;

/// <summary>A packet with the short head.</summary>
public sealed class CSMiniPkg : Packet<CSMiniPkgHead>;

/// <summary>A head, and the body that the head's command selects.</summary>
public abstract class Packet<THead> : ProtoBaseStruct
    where THead : ProtoBaseStruct, IPacketHead, new()
{
    private const ushort Version = 1;

    // Both heads begin alike.
    private const int LengthAt = 4,
        VersionAt = 8;

    public THead Head = new();
    public CSPkgBody Body = new();

    public void create()
    {
        Head.create();
        Body.create(Head.Command);
    }

    /// <summary>Writes head and body, then the version and the length over what the head held.</summary>
    public PbError.ErrorType pack(PbWriteBuf destBuf, uint cutVer, PbStack stack)
    {
        var start = destBuf.position;
        var code = Head.pack(destBuf, 1, stack);
        if (code == PB_NO_ERROR)
            code = Body.pack(Head.Command, destBuf, 1, stack);
        if (code == PB_NO_ERROR)
            code = destBuf.writeUInt16(Version, start + VersionAt);
        if (code == PB_NO_ERROR)
            code = destBuf.writeUInt32((uint)(destBuf.position - start), start + LengthAt);
        return code;
    }

    /// <summary>Reads a whole packet. Of one that isn't complete it reads nothing, which is no error.</summary>
    public PbError.ErrorType unpack(PbReadBuf srcBuf, uint cutVer, PbStack stack)
    {
        var code = srcBuf.readUInt32(out var length, srcBuf.position + LengthAt);
        if (code != PB_NO_ERROR || srcBuf.getLeftSize() < (long)length)
            return code;
        srcBuf.readUInt16(out var version, srcBuf.position + VersionAt);
        if (version != Version)
            return PB_ERR_NET_CUTVER_INVALID;
        code = Head.unpack(srcBuf, 1, stack);
        return code != PB_NO_ERROR ? code : Body.unpack(Head.Command, srcBuf, 1, stack);
    }
}
