using Holm.Core;

namespace Holm.Proto;

[Message(10139)]
public sealed partial class CSNotifyCarnivalTaskData
{
    public byte FullList;
    public int TaskPoint;
    public uint ActDayIdx;
    public uint ActOpenTime;
    public uint ActEndTime;
    public int TaskCnt;
    [Counted(nameof(TaskCnt), 256)] public CSCarnivalTaskDataEntry[] TaskList;
    public uint AwardCnt;
    [Counted(nameof(AwardCnt), 10)] public CSCarnivalTaskCntEntry[] AwardRecord;
}

[Record]
public sealed partial class CSCarnivalTaskDataEntry
{
    public uint TaskID;
    public uint TaskSubID;
    public int Progress;
    public int ProgressMax;
    public uint CompleteTime;
    public byte HaveDrawn;
}

[Record]
public sealed partial class CSCarnivalTaskCntEntry
{
    public uint NeedPoint;
    public uint CompleteTime;
    public byte HaveDrawn;
}

[Message(10140)]
public sealed partial class CSNotifyCarnivalSubTaskCfg
{
    public int CfgCnt;
    [Counted(nameof(CfgCnt), 256)] public CSCarnivalSubTaskCfgEntry[] CfgList;
}

[Record]
public sealed partial class CSCarnivalSubTaskCfgEntry
{
    public uint TaskID;
    public uint TaskSubID;
    [MaxBytes(256)] public string TaskDesc;
    public uint MaxProgress;
    public CSBootyAwardList TaskBootyList;
    public CSBootyAwardList GiftBootyList;
    public uint JumpWin;
    public uint TaskPoint;
}

[Message(10141)]
public sealed partial class CSNotifyCarnivalTaskCfg
{
    public int CfgCnt;
    [Counted(nameof(CfgCnt), 256)] public CSCarnivalTaskCfgEntry[] CfgList;
}

[Record]
public sealed partial class CSCarnivalTaskCfgEntry
{
    public int TaskID;
    [MaxBytes(256)] public string TaskTitle;
    public int Days;
    public byte Type;
}

[Message(10142)]
public sealed partial class CSNotifyCarnivalTaskCntAwardCfg
{
    public int CfgCnt;
    [Counted(nameof(CfgCnt), 20)] public CSCarnivalTaskCntAwardEntry[] CfgList;
}

[Record]
public sealed partial class CSCarnivalTaskCntAwardEntry
{
    public int ID;
    public int NeedPoint;
    public CSBootyAwardList BootyList;
}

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

[Message(10145)]
public sealed partial class CSDrawnCarnivalTaskCntAwardReq
{
    public int TaskCnt;
}

[Message(10146)]
public sealed partial class CSDrawnCarnivalTaskCntAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(10147)]
public sealed partial class CSBuyCarnivalGiftReq
{
    public int GiftID;
    public uint TaskID;
    public uint TaskSubID;
}

[Message(10148)]
public sealed partial class CSBuyCarnivalGiftRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
