using Holm.Core;

namespace Holm.Proto;

/// <summary>Push: the battle pass of a festival.</summary>
[Message(10300)]
public sealed partial class CSFestivalZLLevelConfig
{
    public int CfgCnt;

    [Counted(nameof(CfgCnt), 128)]
    public CSFestivalZLLevelCfgEnrty[] CfgList;
    public int CurrencyType;
    public int CurrencyNum;
    public int AddExp;
    public int UpLevel;
    public int GoodID; // good that opens the extra rewards
    public int AllAwardShow;
    public int UltimateAwardLevel;
    public int StmaExpConvertRate;
    public int CostPerformance;
}

/// <summary>A level with its free and its extra reward.</summary>
[Record]
public sealed partial class CSFestivalZLLevelCfgEnrty
{
    public int Level;
    public int NeedExp;
    public CSBootyAwardList FreeBootyList;
    public CSBootyAwardList ExtraBootyList;
}

/// <summary>Push: the player's pass.</summary>
[Message(10301)]
public sealed partial class CSFestivalZhanLingData
{
    public int Level;
    public uint Exp;
    public uint BuyZhanlingTime; // 0: the extra rewards are not bought
    public CSFestivalZhanLingAwardData FestivalZhanLingAwardData;
}

/// <summary>The rewards taken.</summary>
[Record]
public sealed partial class CSFestivalZhanLingAwardData
{
    public int AwardCnt;

    [Counted(nameof(AwardCnt), 64)]
    public CSFestivalZhanLingAwardEntry[] AwardList;
}

/// <summary>The rewards of a level.</summary>
[Record]
public sealed partial class CSFestivalZhanLingAwardEntry
{
    public int Level;
    public byte IsGetFreeAward;
    public byte IsGetExtraAward;
}
