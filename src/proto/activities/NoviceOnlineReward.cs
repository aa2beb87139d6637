using Holm.Core;

namespace Holm.Proto;

/// <summary>Rewards for time spent online.</summary>
[Message(10230)]
public sealed partial class CSNotifyNoviceRewardActCfg
{
    public uint ActivityType;
    public uint ActivityID;
    public uint ActivitySubID;
    public uint TaskCfgCnt;

    [Counted(nameof(TaskCfgCnt), 20)]
    public CSNoviceOnlineRewardActCfgEntry[] TaskCfgList;
}

/// <summary>The reward after a while.</summary>
[Record]
public sealed partial class CSNoviceOnlineRewardActCfgEntry
{
    public uint ActivityTaskID;
    public uint Time;
    public CSBootyAwardList BootyList;
}

/// <summary>The player's time, and what it unlocked.</summary>
[Message(10231)]
public sealed partial class CSNotifyNoviceRewardActData
{
    public uint ActivityType;
    public uint ActivityID;
    public uint ActivitySubID;
    public uint LastestOnlineTime;
    public uint MaxUnlockTaskID;
    public uint TaskCnt;

    [Counted(nameof(TaskCnt), 20)]
    public CSNoviceOnlineRewardDataEntry[] TaskList;
}

/// <summary>The state of a reward.</summary>
[Record]
public sealed partial class CSNoviceOnlineRewardDataEntry
{
    public uint ActivityTaskID;
    public byte IsGet;
    public byte IsCan;
}
