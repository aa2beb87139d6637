using Holm.Core;

namespace Holm.Proto;

/// <summary>Rewards for topping up day after day: one entry for each day of each tier.</summary>
[Message(10044)]
public sealed partial class CSNotifyLianXuKJActCfg
{
    public int OpenTime; // 0: closed
    public int EndTime;
    public int DelayTime;
    public int CfgCnt;

    [Counted(nameof(CfgCnt), 64)]
    public CSLianXuKJActCfgEntry[] LianXuKJActCfgList;
}

/// <summary>A day of a tier.</summary>
[Record]
public sealed partial class CSLianXuKJActCfgEntry
{
    public int Diamond; // names the tier: to be topped up on that day
    public int DayIdx;

    [MaxBytes(256)]
    public string DangweiDesc;
    public CSBootyAwardList BootyAwardList;
    public CSBootyAwardList DaysBootyAwardList; // more for so many days; empty on most
}

/// <summary>What the player topped up.</summary>
[Message(10045)]
public sealed partial class CSNotifyLianXuKJActData
{
    public byte IsOpenNextKJ; // 1: the next day is open already
    public int DailyKJRecordCnt; // also the current day

    [Counted(nameof(DailyKJRecordCnt), 16)]
    public CSDailyKJRecordEntry[] DailyKJRecordList;
}

/// <summary>The diamonds of one day.</summary>
[Record]
public sealed partial class CSDailyKJRecordEntry
{
    public int Day;
    public int Diamond;
}

/// <summary>Takes a reward.</summary>
[Message(10046)]
public sealed partial class CSGetLianXuKJAwardReq
{
    public byte IsDaily; // 0: the one for so many days
    public int Day;
    public int Diamond; // tier
}

[Message(10047)]
public sealed partial class CSGetLianXuKJAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Rewards that were taken.</summary>
[Message(10048)]
public sealed partial class CSNotifyLianXuKJAwardData
{
    public int DailyAwardRecordCnt;

    [Counted(nameof(DailyAwardRecordCnt), 64)]
    public CSDailyKJAwardRecordEntry[] DailyKJAwardRecordList;
    public int TotalAwardRecordCnt;

    [Counted(nameof(TotalAwardRecordCnt), 64)]
    public CSTotalKJAwardRecordEntry[] TotalKJAwardRecordList;
}

/// <summary>The reward of a day.</summary>
[Record]
public sealed partial class CSDailyKJAwardRecordEntry
{
    public int Day;
    public int Diamond; // tier
}

/// <summary>The reward for so many days.</summary>
[Record]
public sealed partial class CSTotalKJAwardRecordEntry
{
    public int Day;
    public int Diamond; // tier
}

/// <summary>The same with money and days that can be made up later.</summary>
[Message(10192)]
public sealed partial class CSNotifyBuQiLianXuKJActCfg
{
    public uint ActivityType; // ActivityType
    public uint OpenTime;
    public uint EndTime;
    public uint DelayTime;
    public int CfgCnt;

    [Counted(nameof(CfgCnt), 20)]
    public CSBuQiLianXuKJActCfgEntry[] LianXuKJActCfgList;
}

/// <summary>A day of a tier.</summary>
[Record]
public sealed partial class CSBuQiLianXuKJActCfgEntry
{
    public int RMBDangWei; // names the tier: to be paid on that day
    public int DayIdx;

    [MaxBytes(256)]
    public string DangweiDesc;
    public CSBootyAwardList BootyAwardList;
    public uint ActResrcID;
}

/// <summary>What the player paid.</summary>
[Message(10193)]
public sealed partial class CSNotifyBuQiLianXuKJActData
{
    public uint ActivityType; // ActivityType
    public byte IsOpenNextKJ;
    public int DailyKJRecordCnt;

    [Counted(nameof(DailyKJRecordCnt), 20)]
    public CSBuQiDailyKJRecordEntry[] DailyKJRecordList;
}

/// <summary>The money of one day.</summary>
[Record]
public sealed partial class CSBuQiDailyKJRecordEntry
{
    public int Day;
    public int RMB;
    public uint StartKJTime;
    public uint LastKJTime;
}

/// <summary>Rewards that were taken.</summary>
[Message(10196)]
public sealed partial class CSNotifyBQLianXuKJAwardData
{
    public uint ActivityType;
    public int DailyAwardRecordCnt;

    [Counted(nameof(DailyAwardRecordCnt), 20)]
    public CSBQDailyKJAwardRecordEntry[] DailyKJAwardRecordList;
}

/// <summary>The reward of a day.</summary>
[Record]
public sealed partial class CSBQDailyKJAwardRecordEntry
{
    public int Day;
    public int RMBDangWei;
}

/// <summary>Parameters of these activities.</summary>
[Message(10197)]
public sealed partial class CSNotifyLianXuKJParamCfg
{
    public int CfgCnt;

    [Counted(nameof(CfgCnt), 5)]
    public CSLianXuKJParamConfig[] LianXuKJParamCfgList;
}

/// <summary>One parameter.</summary>
[Record]
public sealed partial class CSLianXuKJParamConfig
{
    public int ActivityID;
    public int ActivityType;
    public int FuncID;
    public int FuncVal;
}
