using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes the reward for a review in the store.</summary>
[Message(10127)]
public sealed partial class CSGetPingLunActAwardReq
{
    public byte Reserved;
}

[Message(10128)]
public sealed partial class CSGetPingLunActAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>That reward.</summary>
[Message(10129)]
public sealed partial class CSNotifyPingLunActCfg
{
    public byte IsOpen;
    public uint OpenLv; // role level from which it is offered
    public CSBootyAwardList BootyLists;
}

/// <summary>When it was taken.</summary>
[Message(10130)]
public sealed partial class CSNotifyPingLunActData
{
    public int AwardTime; // 0: not yet
}

/// <summary>An invitation to comment in the store.</summary>
[Message(10384)]
public sealed partial class CSStoreCommentGuideConfigNotify
{
    [MaxBytes(512)]
    public string TextDesc;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Whether the player did, and took the reward.</summary>
[Message(10385)]
public sealed partial class CSStoreCommentGuideDataNotify
{
    public byte IsCommented;
    public byte IsGetAward;
}
