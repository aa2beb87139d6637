using Holm.Core;

namespace Holm.Proto;

/// <summary>The festival's missions.</summary>
[Message(10340)]
public sealed partial class CSNotifyFestivalMissionData
{
    public byte FullList; // 1: the list is complete
    public int FestivalMissionCnt;

    [Counted(nameof(FestivalMissionCnt), 64)]
    public CSFestivalMissionEntry[] FestivalMissionList;
}

/// <summary>A mission.</summary>
[Record]
public sealed partial class CSFestivalMissionEntry
{
    public uint MissionID;
    public int Progress;
    public int ProgressMax;
    public uint CompleteTime; // 0 while it isn't complete
    public byte HaveDrawn; // 1: the reward is taken
    public uint ActiveDegree;
}

/// <summary>The points gathered, and the rewards that they open.</summary>
[Message(10341)]
public sealed partial class CSNotifyFestivalMissionDegree
{
    public uint ActiveDegree;
    public uint ActiveAwardNum;

    [Counted(nameof(ActiveAwardNum), 5)]
    public CSFestivalMissionActiveEntry[] ActiveAwardList;
}

/// <summary>A reward.</summary>
[Record]
public sealed partial class CSFestivalMissionActiveEntry
{
    public uint ActiveDegree; // points that open it
    public uint CompleteTime;
    public byte HaveDrawn; // 1: taken
    public CSBootyAwardList BootyAwardList;
    public uint Exp;
}

/// <summary>What the missions ask and give.</summary>
[Message(10348)]
public sealed partial class CSNotifyFestivalMissionCfg
{
    public uint MissionCfgCnt;

    [Counted(nameof(MissionCfgCnt), 64)]
    public FestivalMissionCfgEntry[] MissionCfgList;

    [MaxBytes(128)]
    public string ActiveDegreeIcon;
}

/// <summary>One mission.</summary>
[Record]
public sealed partial class FestivalMissionCfgEntry
{
    public uint MissionID;

    [MaxBytes(256)]
    public string MissionDesc;
    public uint MaxProgress;
    public CSBootyAwardList BootyList;
    public uint ActiveDegree; // points that it gives
    public uint FuncID;
    public uint JumpID; // row of the jump table
}
