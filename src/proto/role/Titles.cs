using Holm.Core;

namespace Holm.Proto;

[Message(11800)]
public sealed partial class CSTitleDataNotify
{
    public uint IsAll;
    public uint WearTitleID;
    public uint TitleListLen;
    [Counted(nameof(TitleListLen), 100)] public CSTitleEntry[] TitleList;
}

[Record]
public sealed partial class CSTitleEntry
{
    public uint TitleID;
    public uint ExpireTimestamp;
    public uint IsUnlock;
}

[Message(11801)]
public sealed partial class CSTitleUnlockReq
{
    public uint TitleID;
}

[Message(11802)]
public sealed partial class CSTitleUnlockRes
{
    public ProtoResult Result;
}

[Message(11803)]
public sealed partial class CSTitleWearReq
{
    public uint TitleID;
}

[Message(11804)]
public sealed partial class CSTitleWearRes
{
    public ProtoResult Result;
    public uint WearTitleID;
}

[Message(11805)]
public sealed partial class CSTitleUnwearReq
{
    public uint TitleID;
}

[Message(11806)]
public sealed partial class CSTitleUnwearRes
{
    public ProtoResult Result;
}
