using Holm.Core;
using static Holm.Core.PbError.ErrorType;

namespace Holm.Proto;

/// <summary>One packet of the game protocol: a head, and the body that the head's command selects.</summary>
public sealed class CSPkg : ProtoBaseStruct
{
    public CSPkgHead Head = new();
    public CSPkgBody Body = new();

    public void create()
    {
        Head.create();
        Body.create(Head.Cmd);
    }

    public PbError.ErrorType pack(PbWriteBuf destBuf, uint cutVer, PbStack stack) => Envelope.Pack(Head, Head.Cmd, Body, destBuf, stack);

    public PbError.ErrorType unpack(PbReadBuf srcBuf, uint cutVer, PbStack stack)
    {
        if (!Envelope.IsWhole(srcBuf, out var code)) return code;
        code = Head.unpack(srcBuf, 1, stack);
        return code != PB_NO_ERROR ? code : Body.unpack(Head.Cmd, srcBuf, 1, stack);
    }
}

/// <summary>A packet with the short head.</summary>
public sealed class CSMiniPkg : ProtoBaseStruct
{
    public CSMiniPkgHead Head = new();
    public CSPkgBody Body = new();

    public void create()
    {
        Head.create();
        Body.create(Head.Cmd);
    }

    public PbError.ErrorType pack(PbWriteBuf destBuf, uint cutVer, PbStack stack) => Envelope.Pack(Head, Head.Cmd, Body, destBuf, stack);

    public PbError.ErrorType unpack(PbReadBuf srcBuf, uint cutVer, PbStack stack)
    {
        if (!Envelope.IsWhole(srcBuf, out var code)) return code;
        code = Head.unpack(srcBuf, 1, stack);
        return code != PB_NO_ERROR ? code : Body.unpack(Head.Cmd, srcBuf, 1, stack);
    }
}

/// <summary>What both kinds of packet share: length and version stand at the same places of their heads.</summary>
internal static class Envelope
{
    private const ushort Version = 1;
    private const int LengthAt = 4, VersionAt = 8;

    /// <summary>Writes head and body, then the version and the length over what the head held.</summary>
    public static PbError.ErrorType Pack(ProtoBaseStruct head, int command, CSPkgBody body, PbWriteBuf destBuf, PbStack stack)
    {
        var start = destBuf.position;
        var code = head.pack(destBuf, 1, stack);
        if (code == PB_NO_ERROR) code = body.pack(command, destBuf, 1, stack);
        if (code == PB_NO_ERROR) code = destBuf.writeUInt16(Version, start + VersionAt);
        if (code == PB_NO_ERROR) code = destBuf.writeUInt32((uint)(destBuf.position - start), start + LengthAt);
        return code;
    }

    /// <summary>False when there is nothing to read: the packet isn't complete (which is no error), or has another version.</summary>
    public static bool IsWhole(PbReadBuf srcBuf, out PbError.ErrorType code)
    {
        code = srcBuf.readUInt32(out var length, srcBuf.position + LengthAt);
        if (code != PB_NO_ERROR || srcBuf.getLeftSize() < (long)length) return false;
        code = srcBuf.readUInt16(out var version, srcBuf.position + VersionAt);
        if (code == PB_NO_ERROR && version != Version) code = PB_ERR_NET_CUTVER_INVALID;
        return code == PB_NO_ERROR;
    }
}
