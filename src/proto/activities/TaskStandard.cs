using Holm.Core;

namespace Holm.Proto;

[Message(10415)]
public sealed partial class CSNotifyTaskStandardConfig
{
    public uint ActivityType;
    public uint TaskCnt;
    [Counted(nameof(TaskCnt), 25)] public CSTaskStandardCfgEntry[] TaskList;
}

[Record]
public sealed partial class CSTaskStandardCfgEntry
{
    public uint TaskID;
    [MaxBytes(256)] public string TaskDesc;
    public uint MaxProgress;
    public CSBootyAwardList BootyList;
    public uint TaskJump;
}

[Message(10416)]
public sealed partial class CSNotifyTaskStandardData
{
    public uint ActivityType;
    public uint TaskCnt;
    [Counted(nameof(TaskCnt), 25)] public CSTaskStandardDataEntry[] TaskList;
}

[Record]
public sealed partial class CSTaskStandardDataEntry
{
    public uint TaskID;
    public int Progress;
    public uint CompleteTime;
    public byte HaveDrawn;
}

[Message(10417)]
public sealed partial class CSTaskStandardAwardReq
{
    public uint ActivityType;
    public uint TaskID;
}

[Message(10418)]
public sealed partial class CSTaskStandardAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
