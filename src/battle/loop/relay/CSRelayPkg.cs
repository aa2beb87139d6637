using static Holm.Core.PbError.ErrorType;

namespace Holm.Battle;

/// <summary>One datagram: a head, and the body of its command.</summary>
public sealed class CSRelayPkg
{
    public const byte Magic = 66;

    // Where the head keeps the packet's length.
    private const int PkgLenOffset = 2;

    public CSRelayPkgHead Head = new();
    public CSRelayPkgBody Body = new();

    public void create() => Head.Magic = Magic;

    public PbError.ErrorType pack(PbWriteBuf destBuf, uint cutVer, PbStack stack)
    {
        var start = destBuf.position;
        var code = Head.pack(destBuf, cutVer, stack);
        if (code == PB_NO_ERROR)
            code = Body.pack(Head.Cmd, destBuf, cutVer, stack);
        return code == PB_NO_ERROR ? destBuf.writeUInt16((ushort)(destBuf.position - start), start + PkgLenOffset) : code;
    }

    /// <summary>Reads nothing while a part of the packet is missing, and ignores what follows it.</summary>
    public PbError.ErrorType unpack(PbReadBuf srcBuf, uint cutVer, PbStack stack)
    {
        var code = srcBuf.readUInt16(out var length, srcBuf.position + PkgLenOffset);
        if (code != PB_NO_ERROR || srcBuf.getLeftSize() < length)
            return code;
        code = Head.unpack(srcBuf, cutVer, stack);
        return code == PB_NO_ERROR ? Body.unpack(Head.Cmd, srcBuf, cutVer, stack) : code;
    }
}
