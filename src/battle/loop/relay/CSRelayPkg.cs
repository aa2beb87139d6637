namespace Holm.Battle;

/// <summary>One datagram: a head, and the body of its command.</summary>
public sealed class CSRelayPkg
{
    public const byte Magic = 66;

    public CSRelayPkgHead Head = new();
    public CSRelayPkgBody Body = new();

    public void create() => Head.Magic = Magic;
    public PbError.ErrorType pack(PbWriteBuf destBuf, uint cutVer, PbStack stack) => throw new NotImplementedException();
    public PbError.ErrorType unpack(PbReadBuf srcBuf, uint cutVer, PbStack stack) => throw new NotImplementedException();
}
