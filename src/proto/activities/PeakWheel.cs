using Holm.Core;

namespace Holm.Proto;

[Message(10441)]
public sealed partial class CSNotifyPeakActCfg
{
    public uint ConsumeItemID;
    public uint CostType;
    public uint CostItemMoney;
    public uint OneCostCnt;
    public uint TenCostCnt;
    public uint CfgCnt;
    [Counted(nameof(CfgCnt), 32)] public CSPeakRewardCfgEntry[] CfgList;
    public uint MultiDrawCnt;
}

[Record]
public sealed partial class CSPeakRewardCfgEntry
{
    public uint DangWei;
    public uint AwardNO;
    public uint IsEnterNext;
    [MaxBytes(128)] public string ShowRate;
    public byte IsOptional;
    public int OptionalBootyCfgCnt;
    [Counted(nameof(OptionalBootyCfgCnt), 5)] public CSPeakActOptionalBootyCfgEntry[] OptionalBootyCfgList;
}

[Record]
public sealed partial class CSPeakActOptionalBootyCfgEntry
{
    public uint BootyID;
    public CSBootyAwardList BootyAwardList;
}

[Message(10442)]
public sealed partial class CSNotifyPeakActData
{
    public uint FreeResetTime;
    public uint FloorCnt;
    public uint RecordCnt;
    [Counted(nameof(RecordCnt), 10)] public uint[] RecordList;
    public int Rounds;
    public int RoundAwardCnt;
    [Counted(nameof(RoundAwardCnt), 5)] public int[] RoundAwardList;
    public int OptionalBootyCnt;
    [Counted(nameof(OptionalBootyCnt), 30)] public CSPeakActOptionalBootyEntry[] OptionalBootyList;
}

[Record]
public sealed partial class CSPeakActOptionalBootyEntry
{
    public uint AwardNO;
    public uint BootyID;
}

[Message(10443)]
public sealed partial class CSPeakActDrawReq
{
    public uint DrawCnt;
}

[Message(10444)]
public sealed partial class CSPeakActDrawRes
{
    public ProtoResult Result;
    public int AwardNO;
    public CSBootyAwardList BootyAwardList;
}

[Message(10445)]
public sealed partial class CSNotifyPeakActRoundsCfg
{
    public int CfgCnt;
    [Counted(nameof(CfgCnt), 10)] public CSPeakSuperAwardCfgEntry[] CfgList;
}

[Record]
public sealed partial class CSPeakSuperAwardCfgEntry
{
    public uint ActivitySubID;
    public int Rounds;
    [MaxBytes(128)] public string ICON;
    public uint AwardID;
    public CSBootyAwardList BootyAwardList;
}

[Message(10446)]
public sealed partial class CSPeakActRoundsReq
{
    public int Rounds;
}

[Message(10447)]
public sealed partial class CSPeakActRoundsRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10448)]
public sealed partial class CSPeakActSetOptionalBootyReq
{
    public uint DangWei;
    public uint AwardNO;
    public uint BootyID;
}

[Message(10449)]
public sealed partial class CSPeakActSetOptionalBootyRes
{
    public ProtoResult Result;
}
