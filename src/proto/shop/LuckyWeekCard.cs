using Holm.Core;

namespace Holm.Proto;

/// <summary>A card that pays on each day of a week.</summary>
[Message(10390)]
public sealed partial class CSNotifyLuckyWeekCardCfg
{
    public uint GoodID;
    public uint RebateValue;
    public uint RemainDay;
    public int CardCnt;

    [Counted(nameof(CardCnt), 10)]
    public CSLuckyWeekCardCfgEntry[] CardList;
}

/// <summary>The reward of a day.</summary>
[Record]
public sealed partial class CSLuckyWeekCardCfgEntry
{
    public int Day;
    public byte IsOptional; // 1: the player chooses among several
    public int BootyCnt;

    [Counted(nameof(BootyCnt), 8)]
    public CSLuckyWeekCardBootyEntry[] BootyData;
}

/// <summary>One of them.</summary>
[Record]
public sealed partial class CSLuckyWeekCardBootyEntry
{
    public uint BootyID;
    public CSBootyAwardList BootyList;
}

/// <summary>The player's card.</summary>
[Message(10391)]
public sealed partial class CSNotifyLuckyWeekCardData
{
    public int ActEndTime;
    public int NowDay;
    public byte IsBuyWeekCard;
    public int AwardCnt;

    [Counted(nameof(AwardCnt), 10)]
    public int[] AwardList; // days whose reward is taken
    public int OptBoxCnt;

    [Counted(nameof(OptBoxCnt), 10)]
    public CSLuckyWeekCardOptBoxEntry[] OptBoxData;
    public byte IsClick; // 1: looked at today
}

/// <summary>The choice for a day.</summary>
[Record]
public sealed partial class CSLuckyWeekCardOptBoxEntry
{
    public uint Day;
    public uint BootyID;
}
