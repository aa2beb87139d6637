using Holm.Core;

namespace Holm.Proto;

/// <summary>The tasks of an activity.</summary>
[Message(10415)]
public sealed partial class CSNotifyTaskStandardConfig
{
    public uint ActivityType; // ActivityType
    public uint TaskCnt;

    [Counted(nameof(TaskCnt), 25)]
    public CSTaskStandardCfgEntry[] TaskList;
}

/// <summary>A task.</summary>
[Record]
public sealed partial class CSTaskStandardCfgEntry
{
    public uint TaskID;

    [MaxBytes(256)]
    public string TaskDesc;
    public uint MaxProgress;
    public CSBootyAwardList BootyList;
    public uint TaskJump; // row of the jump table
}

/// <summary>Their progress.</summary>
[Message(10416)]
public sealed partial class CSNotifyTaskStandardData
{
    public uint ActivityType; // ActivityType
    public uint TaskCnt;

    [Counted(nameof(TaskCnt), 25)]
    public CSTaskStandardDataEntry[] TaskList;
}

/// <summary>The progress of a task.</summary>
[Record]
public sealed partial class CSTaskStandardDataEntry
{
    public uint TaskID;
    public int Progress;
    public uint CompleteTime; // 0 while it isn't complete
    public byte HaveDrawn; // 1: the reward is taken
}
