using Holm.Core;

namespace Holm.Proto;

[Message(10425)]
public sealed partial class CSNotifyQRVInviteCfg
{
    public int DailyTaskCfgCnt;
    [Counted(nameof(DailyTaskCfgCnt), 10)] public CSQRVInviteDailyTaskCfgEntry[] DailyTaskCfgList;
    public int ProgressAwardCfgCnt;
    [Counted(nameof(ProgressAwardCfgCnt), 50)] public CSQRVInviteProgressCfgEntry[] ProgressAwardCfgList;
}

[Record]
public sealed partial class CSQRVInviteDailyTaskCfgEntry
{
    public int TaskID;
    public int AccountCnt;
    public int Chapter;
    public CSBootyAwardList BootyAwardList;
    [MaxBytes(256)] public string TaskDesc;
}

[Record]
public sealed partial class CSQRVInviteProgressCfgEntry
{
    public int AccountCnt;
    public int Chapter;
    public CSBootyAwardList BootyAwardList;
}

[Message(10426)]
public sealed partial class CSNotifyQRVInviteData
{
    public int DailyTaskDataCnt;
    [Counted(nameof(DailyTaskDataCnt), 10)] public CSQRVInviteDailyTaskDataEntry[] DailyTaskDataList;
    public int Progress;
    public int ProgressAwardDataCnt;
    [Counted(nameof(ProgressAwardDataCnt), 50)] public int[] ProgressAwardDataList;
}

[Record]
public sealed partial class CSQRVInviteDailyTaskDataEntry
{
    public int TaskID;
    public int AccountCnt;
    public byte Recv;
}

[Message(10429)]
public sealed partial class CSQRVInviteTaskAwardReq
{
    public uint TaskID;
}

[Message(10430)]
public sealed partial class CSQRVInviteTaskAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10431)]
public sealed partial class CSQRVInviteProgressAwardReq
{
    public uint Progress;
}

[Message(10432)]
public sealed partial class CSQRVInviteProgressAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
