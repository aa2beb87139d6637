using Holm.Core;

namespace Holm.Proto;

/// <summary>The seven days of a new server: the player's progress.</summary>
[Message(10139)]
public sealed partial class CSNotifyCarnivalTaskData
{
    public byte FullList; // 1: the lists are complete
    public int TaskPoint;
    public uint ActDayIdx; // current day
    public uint ActOpenTime;
    public uint ActEndTime;
    public int TaskCnt;

    [Counted(nameof(TaskCnt), 256)]
    public CSCarnivalTaskDataEntry[] TaskList;
    public uint AwardCnt;

    [Counted(nameof(AwardCnt), 10)]
    public CSCarnivalTaskCntEntry[] AwardRecord;
}

/// <summary>The progress of a task.</summary>
[Record]
public sealed partial class CSCarnivalTaskDataEntry
{
    public uint TaskID;
    public uint TaskSubID;
    public int Progress;
    public int ProgressMax;
    public uint CompleteTime; // 0 while it isn't complete
    public byte HaveDrawn; // 1: the reward is taken
}

/// <summary>The state of a box.</summary>
[Record]
public sealed partial class CSCarnivalTaskCntEntry
{
    public uint NeedPoint; // names it: points that open it
    public uint CompleteTime;
    public byte HaveDrawn;
}

/// <summary>What the tasks ask and give.</summary>
[Message(10140)]
public sealed partial class CSNotifyCarnivalSubTaskCfg
{
    public int CfgCnt;

    [Counted(nameof(CfgCnt), 256)]
    public CSCarnivalSubTaskCfgEntry[] CfgList;
}

/// <summary>One task.</summary>
[Record]
public sealed partial class CSCarnivalSubTaskCfgEntry
{
    public uint TaskID;
    public uint TaskSubID;

    [MaxBytes(256)]
    public string TaskDesc;
    public uint MaxProgress;
    public CSBootyAwardList TaskBootyList;
    public CSBootyAwardList GiftBootyList;
    public uint JumpWin; // window that its button opens
    public uint TaskPoint;
}

/// <summary>On which day each task begins.</summary>
[Message(10141)]
public sealed partial class CSNotifyCarnivalTaskCfg
{
    public int CfgCnt;

    [Counted(nameof(CfgCnt), 256)]
    public CSCarnivalTaskCfgEntry[] CfgList;
}

/// <summary>One task.</summary>
[Record]
public sealed partial class CSCarnivalTaskCfgEntry
{
    public int TaskID;

    [MaxBytes(256)]
    public string TaskTitle;
    public int Days;
    public byte Type;
}

/// <summary>The boxes that points open.</summary>
[Message(10142)]
public sealed partial class CSNotifyCarnivalTaskCntAwardCfg
{
    public int CfgCnt;

    [Counted(nameof(CfgCnt), 20)]
    public CSCarnivalTaskCntAwardEntry[] CfgList;
}

/// <summary>A box.</summary>
[Record]
public sealed partial class CSCarnivalTaskCntAwardEntry
{
    public int ID;
    public int NeedPoint;
    public CSBootyAwardList BootyList;
}

/// <summary>Takes a task's reward.</summary>
[Message(10143)]
public sealed partial class CSDrawnCarnivalTaskAwardReq
{
    public uint TaskID;
    public uint TaskSubID;
}

[Message(10144)]
public sealed partial class CSDrawnCarnivalTaskAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes a box.</summary>
[Message(10145)]
public sealed partial class CSDrawnCarnivalTaskCntAwardReq
{
    public int TaskCnt; // the points that open it
}

[Message(10146)]
public sealed partial class CSDrawnCarnivalTaskCntAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
