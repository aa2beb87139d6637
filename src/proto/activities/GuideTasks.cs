using Holm.Core;

namespace Holm.Proto;

[Message(10152)]
public sealed partial class CSNotifyNewGuidTaskCfg
{
    public int TaskDataCnt;
    [Counted(nameof(TaskDataCnt), 80)] public CSNewGuidTaskCfgEntry[] TaskDataList;
}

[Record]
public sealed partial class CSNewGuidTaskCfgEntry
{
    public int TaskID;
    public int SortNo;
    [MaxBytes(128)] public string TaskName;
    [MaxBytes(256)] public string TaskDesc;
    public int ProgressMax;
    public CSBootyAwardList BootyAwardList;
    public int TaskJump;
    public int ShowProgress;
}

[Message(10153)]
public sealed partial class CSNotifyNewGuidTaskData
{
    public int TaskID;
    public int CurProgress;
    public uint CompleteTime;
    public byte HaveReceive;
    public byte IsClick;
}

[Message(10154)]
public sealed partial class CSRecvNewGuideTaskAwardReq
{
    public int TaskID;
}

[Message(10155)]
public sealed partial class CSRecvNewGuideTaskAwardRes
{
    public ProtoResult Result;
    public byte IsLast;
    public CSBootyAwardList BootyAwardList;
}

[Message(10156)]
public sealed partial class CSClickNewGuideTaskReq
{
    public byte Reserve;
}

[Message(10157)]
public sealed partial class CSClickNewGuideTaskRes
{
    public ProtoResult Result;
}
