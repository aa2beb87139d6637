using Holm.Core;

namespace Holm.Proto;

/// <summary>Titles that changed.</summary>
[Message(11800)]
public sealed partial class CSTitleDataNotify
{
    public uint IsAll;
    public uint WearTitleID;
    public uint TitleListLen;

    [Counted(nameof(TitleListLen), 100)]
    public CSTitleEntry[] TitleList;
}

/// <summary>A title that the role has or could have.</summary>
[Record]
public sealed partial class CSTitleEntry
{
    public uint TitleID;
    public uint ExpireTimestamp; // server seconds
    public uint IsUnlock; // 1: unlocked, 2: earned but not yet unlocked
}

/// <summary>Unlocks a title that was earned.</summary>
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

/// <summary>Wears a title.</summary>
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

/// <summary>Takes the title off.</summary>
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
