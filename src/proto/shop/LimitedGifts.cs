using Holm.Core;

namespace Holm.Proto;

/// <summary>Gift packs of a day, week or month.</summary>
[Message(10050)]
public sealed partial class CSNotifyLevelLimitGiftCfg
{
    public uint ActivityType; // ActivityType
    public int GiftCnt;

    [Counted(nameof(GiftCnt), 50)]
    public CSLevelLimitGiftCfgEntry[] GiftDataList;
}

/// <summary>A gift pack.</summary>
[Record]
public sealed partial class CSLevelLimitGiftCfgEntry
{
    public uint DangWei; // names it within the activity
    public uint GoodID;
    public int GiftType;
    public uint BuyType; // 1 currency (or free), 2 advert, 3 money
    public uint CurrencyType;
    public uint CurrencyCnt;
    public CSBootyAwardList BootyAwardList;
    public uint MaxBuyCnt;

    [MaxBytes(128)]
    public string Title;
    public float Discount; // 0: none
    public byte MustBuy;
    public int ResourceID;
}

/// <summary>What the player bought.</summary>
[Message(10051)]
public sealed partial class CSNotifyLevelLimitGiftData
{
    public uint ActivityType; // ActivityType
    public uint RefreshTime; // server second of the next packs; 0: none
    public int GiftCnt;

    [Counted(nameof(GiftCnt), 50)]
    public CSLevelLimitGiftEntry[] LevelLimitGiftList;
}

/// <summary>How often a gift pack was bought.</summary>
[Record]
public sealed partial class CSLevelLimitGiftEntry
{
    public uint DangWei;
    public uint GiftType;
    public uint BuyCnt;
}

/// <summary>Buys a gift pack with a currency, or takes a free one.</summary>
[Message(10052)]
public sealed partial class CSLevelLimitGiftBuyReq
{
    public uint ActivityType; // ActivityType
    public uint DangWei;
    public uint GiftType;
}

[Message(10053)]
public sealed partial class CSLevelLimitGiftBuyRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
    public uint DangWei;
}

/// <summary>The good of the day.</summary>
[Message(10068)]
public sealed partial class CSNotifyDailyBuyActData
{
    public int TodayGoodID;
    public byte TodayBuy; // 1: bought
}
