using Holm.Core;

namespace Holm.Proto;

/// <summary>A board of prizes that the player picks and then draws from.</summary>
[Message(10371)]
public sealed partial class CSNotifyTimeLuckActCfg
{
    public uint FreeTimeInerval; // seconds between two free draws
    public uint BaseCfgCnt;

    [Counted(nameof(BaseCfgCnt), 50)]
    public CSTimeLuckActBaseCfgEntry[] BaseCfgList;
    public uint AwardPoolCfgCnt;

    [Counted(nameof(AwardPoolCfgCnt), 10)]
    public CSTimeLuckActAwardPoolCfgEntry[] AwardPoolCfgList;
    public uint ProgressAwardCfgCnt;

    [Counted(nameof(ProgressAwardCfgCnt), 10)]
    public CSTimeLuckProgressCfgEntry[] ProgressAwardCfgList;
    public uint LotteryTypeCfgCnt;

    [Counted(nameof(LotteryTypeCfgCnt), 2)]
    public CSTimeLuckLotteryTypeCfgEntry[] LotteryTypeCfgList;
}

/// <summary>A field.</summary>
[Record]
public sealed partial class CSTimeLuckActBaseCfgEntry
{
    public uint GridID;
    public uint AwardType;
    public uint AwardPoolID; // where its prize is picked

    [MaxBytes(128)]
    public string ShowRate;
}

/// <summary>Prizes to pick from.</summary>
[Record]
public sealed partial class CSTimeLuckActAwardPoolCfgEntry
{
    public uint AwardPoolID;
    public uint BootyAwardCfgCnt;

    [Counted(nameof(BootyAwardCfgCnt), 16)]
    public CSTimeLuckActBootyAwardEntry[] BootyAwardCfgList;
}

/// <summary>One prize.</summary>
[Record]
public sealed partial class CSTimeLuckActBootyAwardEntry
{
    public uint BootyID;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The reward for so many draws.</summary>
[Record]
public sealed partial class CSTimeLuckProgressCfgEntry
{
    public uint LotteryCnt;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>What one or several draws cost.</summary>
[Record]
public sealed partial class CSTimeLuckLotteryTypeCfgEntry
{
    public uint LotteryCnt;
    public int MoneyType;
    public int MoneyCnt;
    public int ItemID;
    public int ItemCnt;
}

/// <summary>The player's board and draws.</summary>
[Message(10372)]
public sealed partial class CSNotifyTimeLuckActData
{
    public byte IsTotal; // 1: the lists are complete
    public uint AllLotteryCnt;
    public uint CurLotteryCnt;
    public uint LuckValue;
    public uint BaseDataCnt;

    [Counted(nameof(BaseDataCnt), 50)]
    public CSTimeLuckActBaseDataEntry[] BaseDataList;
    public uint ProgressAwardDataCnt;

    [Counted(nameof(ProgressAwardDataCnt), 10)]
    public CSTimeLuckProgressEntry[] ProgressAwardDataList;
    public uint LastFreeTime;
    public byte IsClick; // 0: never looked at
}

/// <summary>The prize picked for a field.</summary>
[Record]
public sealed partial class CSTimeLuckActBaseDataEntry
{
    public uint GridID;
    public uint BootyID;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The state of a reward for draws.</summary>
[Record]
public sealed partial class CSTimeLuckProgressEntry
{
    public uint LotteryCnt;
    public uint CompleteTime;
    public byte HaveReceive;
}

/// <summary>What others won.</summary>
[Message(10379)]
public sealed partial class CSNotifyGlobalTimeLuckActData
{
    public uint GlobalDataCnt;

    [Counted(nameof(GlobalDataCnt), 20)]
    public CSGlobalTimeLuckActDataEntry[] GlobalDataList;
}

/// <summary>A winner.</summary>
[Record]
public sealed partial class CSGlobalTimeLuckActDataEntry
{
    [MaxBytes(64)]
    public string Name;
    public CSBootyAwardList AwardList;
}
