using Holm.Core;

namespace Holm.Proto;

/// <summary>Rewards for inviting new players.</summary>
[Message(10425)]
public sealed partial class CSNotifyQRVInviteCfg
{
    public int DailyTaskCfgCnt;

    [Counted(nameof(DailyTaskCfgCnt), 10)]
    public CSQRVInviteDailyTaskCfgEntry[] DailyTaskCfgList;
    public int ProgressAwardCfgCnt;

    [Counted(nameof(ProgressAwardCfgCnt), 50)]
    public CSQRVInviteProgressCfgEntry[] ProgressAwardCfgList;
}

/// <summary>A task of the day: so many invited players who reached a chapter.</summary>
[Record]
public sealed partial class CSQRVInviteDailyTaskCfgEntry
{
    public int TaskID;
    public int AccountCnt;
    public int Chapter;
    public CSBootyAwardList BootyAwardList;

    [MaxBytes(256)]
    public string TaskDesc;
}

/// <summary>A step of the long-term reward, counted the same way.</summary>
[Record]
public sealed partial class CSQRVInviteProgressCfgEntry
{
    public int AccountCnt;
    public int Chapter;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>How far the player has come.</summary>
[Message(10426)]
public sealed partial class CSNotifyQRVInviteData
{
    public int DailyTaskDataCnt;

    [Counted(nameof(DailyTaskDataCnt), 10)]
    public CSQRVInviteDailyTaskDataEntry[] DailyTaskDataList;
    public int Progress;
    public int ProgressAwardDataCnt;

    [Counted(nameof(ProgressAwardDataCnt), 50)]
    public int[] ProgressAwardDataList; // steps whose reward is taken
}

/// <summary>The progress of one task.</summary>
[Record]
public sealed partial class CSQRVInviteDailyTaskDataEntry
{
    public int TaskID;
    public int AccountCnt;
    public byte Recv;
}
