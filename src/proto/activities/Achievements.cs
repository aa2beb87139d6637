using Holm.Core;

namespace Holm.Proto;

/// <summary>Push: achievements that changed.</summary>
[Message(12502)]
public sealed partial class CSAchieveNotifyRes
{
    public byte FullList; // 1: the list is complete; what it lacks is not begun
    public int AchieveCnt;

    [Counted(nameof(AchieveCnt), 256)]
    public CSAchieveEntry[] ArrAchieve;
}

/// <summary>An achievement.</summary>
[Record]
public sealed partial class CSAchieveEntry
{
    public uint AchieveID;
    public int Progress;
    public int ProgressMax;
    public uint CompleteTime; // 0 while it isn't complete
    public byte HaveDrawn; // 1: the reward is taken
}

/// <summary>Takes the rewards of all complete achievements.</summary>
[Message(12513)]
public sealed partial class CSAchieveAllAwardReq
{
    public byte Reserve;
}

[Message(12514)]
public sealed partial class CSAchieveAllAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
