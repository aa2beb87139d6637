using Holm.Core;

namespace Holm.Proto;

/// <summary>Reports a changed connection; has no reply.</summary>
[Message(2016)]
public sealed partial class CSSendNetworkTypeReq
{
    public byte NetworkType; // CSNetworkType
}
