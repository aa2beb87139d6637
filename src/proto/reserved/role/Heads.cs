using Holm.Core;

namespace Holm.Proto;

/// <summary>Uses a picture of the host platform. The reply is 18808, not 11808.</summary>
[Message(11807)]
public sealed partial class CSSetQRVHeadReq
{
    [MaxBytes(60)]
    public string URL;
}

/// <summary>Removes a photo.</summary>
[Message(18121)]
public sealed partial class CSDeletePhotoReq
{
    public ulong GID;
}

[Message(18122)]
public sealed partial class CSDeletePhotoRes
{
    public ProtoResult Result;
}

[Message(18808)]
public sealed partial class CSSetQRVHeadRes
{
    public ProtoResult Result;
}
