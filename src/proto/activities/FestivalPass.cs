using Holm.Core;

namespace Holm.Proto;

[Message(10300)]
public sealed partial class CSFestivalZLLevelConfig
{
    public int CfgCnt;
    [Counted(nameof(CfgCnt), 128)] public CSFestivalZLLevelCfgEnrty[] CfgList;
    public int CurrencyType;
    public int CurrencyNum;
    public int AddExp;
    public int UpLevel;
    public int GoodID;
    public int AllAwardShow;
    public int UltimateAwardLevel;
    public int StmaExpConvertRate;
    public int CostPerformance;
}

[Record]
public sealed partial class CSFestivalZLLevelCfgEnrty
{
    public int Level;
    public int NeedExp;
    public CSBootyAwardList FreeBootyList;
    public CSBootyAwardList ExtraBootyList;
}

[Message(10301)]
public sealed partial class CSFestivalZhanLingData
{
    public int Level;
    public uint Exp;
    public uint BuyZhanlingTime;
    public CSFestivalZhanLingAwardData FestivalZhanLingAwardData;
}

[Record]
public sealed partial class CSFestivalZhanLingAwardData
{
    public int AwardCnt;
    [Counted(nameof(AwardCnt), 64)] public CSFestivalZhanLingAwardEntry[] AwardList;
}

[Record]
public sealed partial class CSFestivalZhanLingAwardEntry
{
    public int Level;
    public byte IsGetFreeAward;
    public byte IsGetExtraAward;
}

[Message(10302)]
public sealed partial class CSFestivalZhanLingGetAwardReq
{
    public byte IsGetAll;
    public int Level;
    public int AwardTpye;
}

[Message(10303)]
public sealed partial class CSFestivalZhanLingGetAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(10304)]
public sealed partial class CSFestivalZhanLingBuyLevelReq
{
    public int TargetLevel;
}

[Message(10305)]
public sealed partial class CSFestivalZhanLingBuyLevelRes
{
    public ProtoResult Result;
}
