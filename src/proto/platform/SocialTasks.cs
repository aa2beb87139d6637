using Holm.Core;

namespace Holm.Proto;

/// <summary>Push: tasks outside the game.</summary>
[Message(10481)]
public sealed partial class CSFbActCfg
{
    public uint CSFbActCfgCnt;

    [Counted(nameof(CSFbActCfgCnt), 12)]
    public CSFbActConfigEntry[] CSFbActCfgList;

    [MaxBytes(128)]
    public string PortraitResource;
    public uint PosX;
    public uint PosY;
}

/// <summary>A task.</summary>
[Record]
public sealed partial class CSFbActConfigEntry
{
    public uint TaskID;
    public uint SortID;
    public uint ResetType; // 0: gone once its reward is taken
    public uint TaskType; // 1 share, 2 open a page, 3 join a group

    [MaxBytes(256)]
    public string TaskDesc;
    public CSBootyAwardList TaskBooty;
    public uint TaskMaxCnt;

    [MaxBytes(512)]
    public string JmupUrl;
}

/// <summary>Push: the player's progress.</summary>
[Message(10482)]
public sealed partial class CSFbActData
{
    public uint IsOpen;
    public uint TaskListCnt;

    [Counted(nameof(TaskListCnt), 12)]
    public CSFbActTaskEntry[] TaskList;
}

/// <summary>The progress of one task.</summary>
[Record]
public sealed partial class CSFbActTaskEntry
{
    public uint TaskID;
    public uint TaskCnt;
    public uint IsGetAward;
}

/// <summary>The player set out on a task.</summary>
[Message(10483)]
public sealed partial class CSFbActOpReq
{
    public uint TaskType;
}

[Message(10484)]
public sealed partial class CSFbActOpRes
{
    public ProtoResult Result;
}

/// <summary>Takes a task's reward.</summary>
[Message(10485)]
public sealed partial class CSFbActGetAwardReq
{
    public uint TaskID;
}

[Message(10486)]
public sealed partial class CSFbActGetAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList Booty;
}
