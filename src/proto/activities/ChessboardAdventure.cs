using Holm.Core;

namespace Holm.Proto;

[Message(5900)]
public sealed partial class CSJiangHuChessboardData
{
    public int ChessboardGridCnt;
    [Counted(nameof(ChessboardGridCnt), 50)] public CSChessboardGridEntry[] ChessboardData;
    public uint CurStep;
    public uint TotalStep;
    public uint TotalRound;
}

[Record]
public sealed partial class CSChessboardGridEntry
{
    public CSBootyAwardList BootyList;
    public byte IsGet;
    public int TurnTo;
}

[Message(5901)]
public sealed partial class CSDiceRollReq
{
    public int Cnt;
}

[Message(5902)]
public sealed partial class CSDiceRollRes
{
    public ProtoResult Result;
    public int RollCnt;
    [Counted(nameof(RollCnt), 10)] public CSDiceRollResEnrty[] DiceValList;
    public CSBootyAwardList BootyList;
}

[Record]
public sealed partial class CSDiceRollResEnrty
{
    public int RollVal;
}

[Message(5903)]
public sealed partial class CSGetRoundAwardReq
{
    public int Round;
}

[Message(5904)]
public sealed partial class CSGetRoundAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(5905)]
public sealed partial class CSSendJHExchangeShopCfg
{
    public int CommodityCnt;
    [Counted(nameof(CommodityCnt), 100)] public CSJHExchangeShopCommodityCfg[] CommodityData;
}

[Record]
public sealed partial class CSJHExchangeShopCommodityCfg
{
    public int floos;
    public int ExchangeID;
    public int CurrencyType;
    public int CurrencyCnt;
    public CSBootyAwardList BootyList;
    public int LimitBuyCnt;
}

[Message(5906)]
public sealed partial class CSSendJHEachBootyCfg
{
    public int EachBootyCnt;
    [Counted(nameof(EachBootyCnt), 20)] public CSJHEachBootyEntry[] EachBootyData;
}

[Record]
public sealed partial class CSJHEachBootyEntry
{
    public int CompleteCnt;
    public CSBootyAwardList BootyList;
}

[Message(5907)]
public sealed partial class CSSendJHExchangeShopUnlockCfg
{
    public int FoolsCnt;
    [Counted(nameof(FoolsCnt), 20)] public CSJHFoolsUnlockEntry[] FoolsUnlockData;
}

[Record]
public sealed partial class CSJHFoolsUnlockEntry
{
    public int floos;
    public int UnlockCurFoolsBuyCnt;
    public CSBootyAwardList BootyList;
    public int ExtraBootyNeedBuyCnt;
}

[Message(5908)]
public sealed partial class CSSendJHActivityGiftCfg
{
    public int GiftCnt;
    [Counted(nameof(GiftCnt), 50)] public CSJHActivityGiftCfg[] GiftData;
}

[Record]
public sealed partial class CSJHActivityGiftCfg
{
    public int GiftID;
    [MaxBytes(128)] public string GiftName;
    public byte GiftType;
    public int CurrencyType;
    public int CurrencyCnt;
    public int CommodityID;
    public int LimitBuyCnt;
    public CSBootyAwardList BootyList;
    public int Discount;
}

[Message(5909)]
public sealed partial class CSSendJHActivityTaskCfg
{
    public int TaskCnt;
    [Counted(nameof(TaskCnt), 100)] public CSJHActivityTaskEntry[] TaskData;
}

[Record]
public sealed partial class CSJHActivityTaskEntry
{
    public int TaskID;
    public byte TaskType;
    [MaxBytes(256)] public string Desc;
    public CSBootyAwardList BootyList;
    public int TaskSubType;
    public uint JumpWin;
    public CSBehaviorRule Event;
    public int MaxProgress;
}

[Record]
public sealed partial class CSBehaviorRule
{
    public int ID;
    public int Type;
    [Fixed(3)] public int[] Param;
}

[Message(5910)]
public sealed partial class CSJiangHuExchangeShopData
{
    public byte bIsAll;
    public uint CommodityCnt;
    [Counted(nameof(CommodityCnt), 50)] public CSJHExchangeShopCommodityEntry[] CommodityData;
    public uint CurUnlockFloos;
    [Counted(nameof(CurUnlockFloos), 50)] public CSJHExchangeShopFloosEntry[] UnlockFloosData;
}

[Record]
public sealed partial class CSJHExchangeShopCommodityEntry
{
    public int ExchangeID;
    public int BuyCnt;
}

[Record]
public sealed partial class CSJHExchangeShopFloosEntry
{
    public int Floos;
    public int IsGetExtraAward;
}

[Message(5911)]
public sealed partial class CSJiangHuActivityGiftData
{
    public byte bIsAll;
    public uint GiftCnt;
    [Counted(nameof(GiftCnt), 50)] public CSJHActivityGiftEntry[] GiftData;
}

[Record]
public sealed partial class CSJHActivityGiftEntry
{
    public int GiftID;
    public int BuyCnt;
}

[Message(5912)]
public sealed partial class CSJiangHuTaskData
{
    public byte bIsAll;
    public byte TaskType;
    public int TaskCnt;
    [Counted(nameof(TaskCnt), 30)] public CSJiangHuTaskEntry[] TaskData;
}

[Record]
public sealed partial class CSJiangHuTaskEntry
{
    public uint TaskID;
    public int Progress;
    public uint CompleteTime;
    public byte IsGetAward;
    public int MaxProgress;
}

[Message(5913)]
public sealed partial class CSJHExchangeCommodityReq
{
    public int ExchangeID;
    public int ExchangeCnt;
}

[Message(5914)]
public sealed partial class CSJHExchangeCommodityRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(5915)]
public sealed partial class CSGetJHTaskAwardReq
{
    public uint TaskID;
}

[Message(5916)]
public sealed partial class CSGetJHTaskAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(5917)]
public sealed partial class CSNotifyEachAwardData
{
    public uint EachAwardCnt;
    [Counted(nameof(EachAwardCnt), 20)] public CSEachAwardEntry[] EachAwardData;
}

[Record]
public sealed partial class CSEachAwardEntry
{
    public uint Each;
    public byte IsGet;
}

[Message(5918)]
public sealed partial class CSGetJHShopExtraAwardReq
{
    public int Floos;
}

[Message(5919)]
public sealed partial class CSGetJHShopExtraAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(5920)]
public sealed partial class CSUseCurrencyBuyGiftReq
{
    public int GiftID;
}

[Message(5921)]
public sealed partial class CSUseCurrencyBuyGiftRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(5922)]
public sealed partial class CSSendJiangHuAdventureParamCfg
{
    public int ParamCnt;
    [Counted(nameof(ParamCnt), 50)] public CSJiangHuAdventureParamCfg[] ParamData;
}

[Record]
public sealed partial class CSJiangHuAdventureParamCfg
{
    public int FuncVal;
    public float FuncParam;
}
