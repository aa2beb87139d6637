using Holm.Core;

namespace Holm.Proto;

/// <summary>The missions of the day.</summary>
[Message(12600)]
public sealed partial class CSDailyMissionNotify
{
    public uint EndTime;
    public byte FullList; // 1: the list is complete
    public int DailyMissionCnt;

    [Counted(nameof(DailyMissionCnt), 64)]
    public CSDailyMissionEntry[] DailyMissionList;
}

/// <summary>A mission.</summary>
[Record]
public sealed partial class CSDailyMissionEntry
{
    public uint MissionID;
    public int Progress;
    public int ProgressMax;
    public uint CompleteTime; // 0 while it isn't complete
    public byte HaveDrawn; // 1: the reward is taken
    public uint ActiveDegree; // activity that it gives
}

/// <summary>The day's activity, and the boxes that it opens.</summary>
[Message(12601)]
public sealed partial class CSDailyMissionActiveDataNotify
{
    public uint ActiveDegree;
    public uint ActiveAwardNum;

    [Counted(nameof(ActiveAwardNum), 5)]
    public CSDailyMissionActiveEntry[] ActiveAwardList;
}

/// <summary>A box.</summary>
[Record]
public sealed partial class CSDailyMissionActiveEntry
{
    public uint ActiveDegree; // activity that opens it
    public uint CompleteTime; // 0 while it is closed
    public byte HaveDrawn; // 1: taken
    public CSBootyAwardList BootyAwardList;
    public uint Exp;
}

/// <summary>Takes all rewards and boxes that are due.</summary>
[Message(12606)]
public sealed partial class CSDailyMissionAllAwardReq
{
    public byte Reserve;
}

[Message(12607)]
public sealed partial class CSDailyMissionAllAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
