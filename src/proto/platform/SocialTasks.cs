using Holm.Core;

namespace Holm.Proto;

[Message(10481)]
public sealed partial class CSFbActCfg
{
    public uint CSFbActCfgCnt;
    [Counted(nameof(CSFbActCfgCnt), 12)] public CSFbActConfigEntry[] CSFbActCfgList;
    [MaxBytes(128)] public string PortraitResource;
    public uint PosX;
    public uint PosY;
}

[Record]
public sealed partial class CSFbActConfigEntry
{
    public uint TaskID;
    public uint SortID;
    public uint ResetType;
    public uint TaskType;
    [MaxBytes(256)] public string TaskDesc;
    public CSBootyAwardList TaskBooty;
    public uint TaskMaxCnt;
    [MaxBytes(512)] public string JmupUrl;
}

[Message(10482)]
public sealed partial class CSFbActData
{
    public uint IsOpen;
    public uint TaskListCnt;
    [Counted(nameof(TaskListCnt), 12)] public CSFbActTaskEntry[] TaskList;
}

[Record]
public sealed partial class CSFbActTaskEntry
{
    public uint TaskID;
    public uint TaskCnt;
    public uint IsGetAward;
}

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
