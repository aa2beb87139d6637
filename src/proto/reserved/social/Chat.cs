using Holm.Core;

namespace Holm.Proto;

/// <summary>Push: the same as an id with parameters.</summary>
[Message(18007)]
public sealed partial class CSNewBroadcastNotifyRes
{
    public byte Type;
    public BroadData FormatMsg;
}

/// <summary>Push: the same with long parameters.</summary>
[Message(18008)]
public sealed partial class CSLargeBroadcastNotifyRes
{
    public byte Type;
    public LargeBroadData FormatMsg;
}

/// <summary>Who wrote while the player was away.</summary>
[Message(18009)]
public sealed partial class CSNotifyOfflineSpeakData
{
    public uint OffLineChatCnt;

    [Counted(nameof(OffLineChatCnt), 50)]
    public CSOfflineChatEntry[] OfflineChatList;
}

/// <summary>Somebody wrote.</summary>
[Record]
public sealed partial class CSOfflineChatEntry
{
    public uint Time;
    public ulong RoleID;
}
