using Holm.Core;

namespace Holm.Proto;

/// <summary>A chain of tasks for beginners.</summary>
[Message(10152)]
public sealed partial class CSNotifyNewGuidTaskCfg
{
    public int TaskDataCnt;

    [Counted(nameof(TaskDataCnt), 80)]
    public CSNewGuidTaskCfgEntry[] TaskDataList;
}

/// <summary>One task.</summary>
[Record]
public sealed partial class CSNewGuidTaskCfgEntry
{
    public int TaskID;
    public int SortNo;

    [MaxBytes(128)]
    public string TaskName;

    [MaxBytes(256)]
    public string TaskDesc;
    public int ProgressMax;
    public CSBootyAwardList BootyAwardList;
    public int TaskJump; // row of the jump table
    public int ShowProgress; // from 1 on: shown in place of the true progress once complete
}

/// <summary>The current task.</summary>
[Message(10153)]
public sealed partial class CSNotifyNewGuidTaskData
{
    public int TaskID;
    public int CurProgress;
    public uint CompleteTime; // 0 while it isn't complete
    public byte HaveReceive; // 1: the reward is taken
    public byte IsClick; // 1: looked at today
}

/// <summary>Takes the current task's reward.</summary>
[Message(10154)]
public sealed partial class CSRecvNewGuideTaskAwardReq
{
    public int TaskID;
}

/// <summary>What it gave.</summary>
[Message(10155)]
public sealed partial class CSRecvNewGuideTaskAwardRes
{
    public ProtoResult Result;
    public byte IsLast; // 1: the chain is finished
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The player looked at the task, for the first time today.</summary>
[Message(10156)]
public sealed partial class CSClickNewGuideTaskReq
{
    public byte Reserve; // 1
}

[Message(10157)]
public sealed partial class CSClickNewGuideTaskRes
{
    public ProtoResult Result;
}
