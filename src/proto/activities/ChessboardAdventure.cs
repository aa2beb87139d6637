using Holm.Core;

namespace Holm.Proto;

/// <summary>Push: a board that dice move a piece around.</summary>
[Message(5900)]
public sealed partial class CSJiangHuChessboardData
{
    public int ChessboardGridCnt;

    [Counted(nameof(ChessboardGridCnt), 50)]
    public CSChessboardGridEntry[] ChessboardData;
    public uint CurStep; // where the piece stands
    public uint TotalStep;
    public uint TotalRound; // laps
}

/// <summary>A field of the board.</summary>
[Record]
public sealed partial class CSChessboardGridEntry
{
    public CSBootyAwardList BootyList;
    public byte IsGet; // 1: its reward is taken
    public int TurnTo;
}

/// <summary>Push: the shop's goods, in floors.</summary>
[Message(5905)]
public sealed partial class CSSendJHExchangeShopCfg
{
    public int CommodityCnt;

    [Counted(nameof(CommodityCnt), 100)]
    public CSJHExchangeShopCommodityCfg[] CommodityData;
}

/// <summary>A good.</summary>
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

/// <summary>Push: the rewards for laps.</summary>
[Message(5906)]
public sealed partial class CSSendJHEachBootyCfg
{
    public int EachBootyCnt;

    [Counted(nameof(EachBootyCnt), 20)]
    public CSJHEachBootyEntry[] EachBootyData;
}

/// <summary>The reward for so many.</summary>
[Record]
public sealed partial class CSJHEachBootyEntry
{
    public int CompleteCnt;
    public CSBootyAwardList BootyList;
}

/// <summary>Push: how the shop's floors open.</summary>
[Message(5907)]
public sealed partial class CSSendJHExchangeShopUnlockCfg
{
    public int FoolsCnt;

    [Counted(nameof(FoolsCnt), 20)]
    public CSJHFoolsUnlockEntry[] FoolsUnlockData;
}

/// <summary>A floor.</summary>
[Record]
public sealed partial class CSJHFoolsUnlockEntry
{
    public int floos;
    public int UnlockCurFoolsBuyCnt; // purchases that open it
    public CSBootyAwardList BootyList;
    public int ExtraBootyNeedBuyCnt; // purchases that earn its reward
}

/// <summary>Push: gift packs.</summary>
[Message(5908)]
public sealed partial class CSSendJHActivityGiftCfg
{
    public int GiftCnt;

    [Counted(nameof(GiftCnt), 50)]
    public CSJHActivityGiftCfg[] GiftData;
}

/// <summary>A gift pack.</summary>
[Record]
public sealed partial class CSJHActivityGiftCfg
{
    public int GiftID;

    [MaxBytes(128)]
    public string GiftName;
    public byte GiftType;
    public int CurrencyType;
    public int CurrencyCnt;
    public int CommodityID;
    public int LimitBuyCnt;
    public CSBootyAwardList BootyList;
    public int Discount;
}

/// <summary>Push: tasks.</summary>
[Message(5909)]
public sealed partial class CSSendJHActivityTaskCfg
{
    public int TaskCnt;

    [Counted(nameof(TaskCnt), 100)]
    public CSJHActivityTaskEntry[] TaskData;
}

/// <summary>A task.</summary>
[Record]
public sealed partial class CSJHActivityTaskEntry
{
    public int TaskID;
    public byte TaskType; // 1 daily, 2 for the whole activity

    [MaxBytes(256)]
    public string Desc;
    public CSBootyAwardList BootyList;
    public int TaskSubType;
    public uint JumpWin;
    public CSBehaviorRule Event;
    public int MaxProgress;
}

/// <summary>What counts towards a task.</summary>
[Record]
public sealed partial class CSBehaviorRule
{
    public int ID;
    public int Type;

    [Fixed(3)]
    public int[] Param;
}

/// <summary>Push: the player's purchases and open floors.</summary>
[Message(5910)]
public sealed partial class CSJiangHuExchangeShopData
{
    public byte bIsAll; // 1: the lists are complete
    public uint CommodityCnt;

    [Counted(nameof(CommodityCnt), 50)]
    public CSJHExchangeShopCommodityEntry[] CommodityData;
    public uint CurUnlockFloos;

    [Counted(nameof(CurUnlockFloos), 50)]
    public CSJHExchangeShopFloosEntry[] UnlockFloosData;
}

/// <summary>The purchases of a good.</summary>
[Record]
public sealed partial class CSJHExchangeShopCommodityEntry
{
    public int ExchangeID;
    public int BuyCnt;
}

/// <summary>An open floor.</summary>
[Record]
public sealed partial class CSJHExchangeShopFloosEntry
{
    public int Floos;
    public int IsGetExtraAward;
}

/// <summary>Push: the gift packs bought.</summary>
[Message(5911)]
public sealed partial class CSJiangHuActivityGiftData
{
    public byte bIsAll;
    public uint GiftCnt;

    [Counted(nameof(GiftCnt), 50)]
    public CSJHActivityGiftEntry[] GiftData;
}

/// <summary>How often a gift pack was bought.</summary>
[Record]
public sealed partial class CSJHActivityGiftEntry
{
    public int GiftID;
    public int BuyCnt;
}

/// <summary>Push: the tasks' progress.</summary>
[Message(5912)]
public sealed partial class CSJiangHuTaskData
{
    public byte bIsAll; // 1: all tasks of this type
    public byte TaskType; // 1 daily, 2 for the whole activity
    public int TaskCnt;

    [Counted(nameof(TaskCnt), 30)]
    public CSJiangHuTaskEntry[] TaskData;
}

/// <summary>The progress of a task.</summary>
[Record]
public sealed partial class CSJiangHuTaskEntry
{
    public uint TaskID;
    public int Progress;
    public uint CompleteTime;
    public byte IsGetAward;
    public int MaxProgress;
}

/// <summary>The lap rewards taken.</summary>
[Message(5917)]
public sealed partial class CSNotifyEachAwardData
{
    public uint EachAwardCnt;

    [Counted(nameof(EachAwardCnt), 20)]
    public CSEachAwardEntry[] EachAwardData;
}

/// <summary>One of them.</summary>
[Record]
public sealed partial class CSEachAwardEntry
{
    public uint Each; // laps
    public byte IsGet;
}

/// <summary>Buys a gift pack.</summary>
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

/// <summary>Push: parameters of the game.</summary>
[Message(5922)]
public sealed partial class CSSendJiangHuAdventureParamCfg
{
    public int ParamCnt;

    [Counted(nameof(ParamCnt), 50)]
    public CSJiangHuAdventureParamCfg[] ParamData;
}

/// <summary>One parameter.</summary>
[Record]
public sealed partial class CSJiangHuAdventureParamCfg
{
    public int FuncVal; // names it
    public float FuncParam; // its value
}
