using Holm.Core;

namespace Holm.Proto;

/// <summary>A wheel in floors: some fields lead to the next.</summary>
[Message(10441)]
public sealed partial class CSNotifyPeakActCfg
{
    public uint ConsumeItemID; // item that a turn uses
    public uint CostType; // CurrencyType that buys it
    public uint CostItemMoney;
    public uint OneCostCnt;
    public uint TenCostCnt;
    public uint CfgCnt;

    [Counted(nameof(CfgCnt), 32)]
    public CSPeakRewardCfgEntry[] CfgList;
    public uint MultiDrawCnt; // turns of the larger button
}

/// <summary>A field.</summary>
[Record]
public sealed partial class CSPeakRewardCfgEntry
{
    public uint DangWei; // its floor
    public uint AwardNO; // its place there
    public uint IsEnterNext; // 1: leads to the next floor

    [MaxBytes(128)]
    public string ShowRate;
    public byte IsOptional; // 1: the player chooses its prize
    public int OptionalBootyCfgCnt;

    [Counted(nameof(OptionalBootyCfgCnt), 5)]
    public CSPeakActOptionalBootyCfgEntry[] OptionalBootyCfgList;
}

/// <summary>A prize to choose.</summary>
[Record]
public sealed partial class CSPeakActOptionalBootyCfgEntry
{
    public uint BootyID;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The player's wheel.</summary>
[Message(10442)]
public sealed partial class CSNotifyPeakActData
{
    public uint FreeResetTime; // seconds until a free turn
    public uint FloorCnt; // current floor, from 1 on
    public uint RecordCnt;

    [Counted(nameof(RecordCnt), 10)]
    public uint[] RecordList;
    public int Rounds;
    public int RoundAwardCnt;

    [Counted(nameof(RoundAwardCnt), 5)]
    public int[] RoundAwardList; // round boxes taken
    public int OptionalBootyCnt;

    [Counted(nameof(OptionalBootyCnt), 30)]
    public CSPeakActOptionalBootyEntry[] OptionalBootyList; // the first is the main prize
}

/// <summary>The prize chosen for a field.</summary>
[Record]
public sealed partial class CSPeakActOptionalBootyEntry
{
    public uint AwardNO;
    public uint BootyID;
}

/// <summary>Turns the wheel.</summary>
[Message(10443)]
public sealed partial class CSPeakActDrawReq
{
    public uint DrawCnt;
}

/// <summary>Where it stops, and what all turns gave.</summary>
[Message(10444)]
public sealed partial class CSPeakActDrawRes
{
    public ProtoResult Result;
    public int AwardNO;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The boxes for whole rounds.</summary>
[Message(10445)]
public sealed partial class CSNotifyPeakActRoundsCfg
{
    public int CfgCnt;

    [Counted(nameof(CfgCnt), 10)]
    public CSPeakSuperAwardCfgEntry[] CfgList;
}

/// <summary>A box.</summary>
[Record]
public sealed partial class CSPeakSuperAwardCfgEntry
{
    public uint ActivitySubID;
    public int Rounds; // names it: rounds that open it

    [MaxBytes(128)]
    public string ICON;
    public uint AwardID;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Takes a box.</summary>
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

/// <summary>Chooses a field's prize.</summary>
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
