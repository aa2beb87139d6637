/*
 * Claims invite rewards by task id (10429) or by progress step (10431); each reply, one number
 * higher, carries a result and the list of rewards.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Takes a task's reward.</summary>
[Message(10429)]
public sealed partial class CSQRVInviteTaskAwardReq
{
    public uint TaskID;
}

[Message(10430)]
public sealed partial class CSQRVInviteTaskAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes a step's reward.</summary>
[Message(10431)]
public sealed partial class CSQRVInviteProgressAwardReq
{
    public uint Progress;
}

[Message(10432)]
public sealed partial class CSQRVInviteProgressAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
