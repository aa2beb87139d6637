using Holm.Core;

namespace Holm.Proto;

[Message(10044)]
public sealed partial class CSNotifyLianXuKJActCfg
{
    public int OpenTime;
    public int EndTime;
    public int DelayTime;
    public int CfgCnt;
    [Counted(nameof(CfgCnt), 64)] public CSLianXuKJActCfgEntry[] LianXuKJActCfgList;
}

[Record]
public sealed partial class CSLianXuKJActCfgEntry
{
    public int Diamond;
    public int DayIdx;
    [MaxBytes(256)] public string DangweiDesc;
    public CSBootyAwardList BootyAwardList;
    public CSBootyAwardList DaysBootyAwardList;
}

[Message(10045)]
public sealed partial class CSNotifyLianXuKJActData
{
    public byte IsOpenNextKJ;
    public int DailyKJRecordCnt;
    [Counted(nameof(DailyKJRecordCnt), 16)] public CSDailyKJRecordEntry[] DailyKJRecordList;
}

[Record]
public sealed partial class CSDailyKJRecordEntry
{
    public int Day;
    public int Diamond;
}

[Message(10046)]
public sealed partial class CSGetLianXuKJAwardReq
{
    public byte IsDaily;
    public int Day;
    public int Diamond;
}

[Message(10047)]
public sealed partial class CSGetLianXuKJAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10048)]
public sealed partial class CSNotifyLianXuKJAwardData
{
    public int DailyAwardRecordCnt;
    [Counted(nameof(DailyAwardRecordCnt), 64)] public CSDailyKJAwardRecordEntry[] DailyKJAwardRecordList;
    public int TotalAwardRecordCnt;
    [Counted(nameof(TotalAwardRecordCnt), 64)] public CSTotalKJAwardRecordEntry[] TotalKJAwardRecordList;
}

[Record]
public sealed partial class CSDailyKJAwardRecordEntry
{
    public int Day;
    public int Diamond;
}

[Record]
public sealed partial class CSTotalKJAwardRecordEntry
{
    public int Day;
    public int Diamond;
}

[Message(10192)]
public sealed partial class CSNotifyBuQiLianXuKJActCfg
{
    public uint ActivityType;
    public uint OpenTime;
    public uint EndTime;
    public uint DelayTime;
    public int CfgCnt;
    [Counted(nameof(CfgCnt), 20)] public CSBuQiLianXuKJActCfgEntry[] LianXuKJActCfgList;
}

[Record]
public sealed partial class CSBuQiLianXuKJActCfgEntry
{
    public int RMBDangWei;
    public int DayIdx;
    [MaxBytes(256)] public string DangweiDesc;
    public CSBootyAwardList BootyAwardList;
    public uint ActResrcID;
}

[Message(10193)]
public sealed partial class CSNotifyBuQiLianXuKJActData
{
    public uint ActivityType;
    public byte IsOpenNextKJ;
    public int DailyKJRecordCnt;
    [Counted(nameof(DailyKJRecordCnt), 20)] public CSBuQiDailyKJRecordEntry[] DailyKJRecordList;
}

[Record]
public sealed partial class CSBuQiDailyKJRecordEntry
{
    public int Day;
    public int RMB;
    public uint StartKJTime;
    public uint LastKJTime;
}

[Message(10194)]
public sealed partial class CSBuQiLianXuKJAwardReq
{
    public uint ActivityType;
    public int Day;
}

[Message(10195)]
public sealed partial class CSBuQiLianXuKJAwardRes
{
    public uint ActivityType;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10196)]
public sealed partial class CSNotifyBQLianXuKJAwardData
{
    public uint ActivityType;
    public int DailyAwardRecordCnt;
    [Counted(nameof(DailyAwardRecordCnt), 20)] public CSBQDailyKJAwardRecordEntry[] DailyKJAwardRecordList;
}

[Record]
public sealed partial class CSBQDailyKJAwardRecordEntry
{
    public int Day;
    public int RMBDangWei;
}

[Message(10197)]
public sealed partial class CSNotifyLianXuKJParamCfg
{
    public int CfgCnt;
    [Counted(nameof(CfgCnt), 5)] public CSLianXuKJParamConfig[] LianXuKJParamCfgList;
}

[Record]
public sealed partial class CSLianXuKJParamConfig
{
    public int ActivityID;
    public int ActivityType;
    public int FuncID;
    public int FuncVal;
}
