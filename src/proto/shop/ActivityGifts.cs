using Holm.Core;

namespace Holm.Proto;

/// <summary>Gift packs beside a wheel. One push configures one activity's.</summary>
[Message(10672)]
public sealed partial class CSNotifyActGiftCfg
{
    public int ActivityType; // ActivityType
    public int ActGiftCfgCnt;

    [Counted(nameof(ActGiftCfgCnt), 20)]
    public CSNotifyActGiftCfgEntry[] ActGiftCfgList;
}

/// <summary>A gift pack.</summary>
[Record]
public sealed partial class CSNotifyActGiftCfgEntry
{
    public uint SubID;
    public uint DangWei; // names it within the activity
    public uint BuyType; // 1 currency (or free), 2 advert, 3 money
    public uint CurrencyType;
    public uint CurrencyCnt;
    public uint GoodID;
    public CSBootyAwardList Booty;
    public uint BuyCnt; // may be bought so often

    [MaxBytes(128)]
    public string Title;
    public uint Discount; // 0: none
}

/// <summary>What the player bought.</summary>
[Message(10673)]
public sealed partial class CSNotifyActGiftData
{
    public int ActivityType; // ActivityType
    public int ActGiftNum;

    [Counted(nameof(ActGiftNum), 20)]
    public CSNotifyActGiftEntry[] ActGiftList;
}

/// <summary>How often a gift pack was bought.</summary>
[Record]
public sealed partial class CSNotifyActGiftEntry
{
    public uint DangWei;
    public uint BuyCnt;
}

/// <summary>Buys a gift pack with a currency, or takes a free one.</summary>
[Message(10674)]
public sealed partial class CSBuyActGiftReq
{
    public int ActivityType; // ActivityType
    public int DangWei;
}

[Message(10675)]
public sealed partial class CSBuyActGiftRes
{
    public ProtoResult Result;
    public CSBootyAwardList Booty;
}
