using Holm.Core;

namespace Holm.Proto;

[Message(10050)]
public sealed partial class CSNotifyLevelLimitGiftCfg
{
    public uint ActivityType;
    public int GiftCnt;
    [Counted(nameof(GiftCnt), 50)] public CSLevelLimitGiftCfgEntry[] GiftDataList;
}

[Record]
public sealed partial class CSLevelLimitGiftCfgEntry
{
    public uint DangWei;
    public uint GoodID;
    public int GiftType;
    public uint BuyType;
    public uint CurrencyType;
    public uint CurrencyCnt;
    public CSBootyAwardList BootyAwardList;
    public uint MaxBuyCnt;
    [MaxBytes(128)] public string Title;
    public float Discount;
    public byte MustBuy;
    public int ResourceID;
}

[Message(10051)]
public sealed partial class CSNotifyLevelLimitGiftData
{
    public uint ActivityType;
    public uint RefreshTime;
    public int GiftCnt;
    [Counted(nameof(GiftCnt), 50)] public CSLevelLimitGiftEntry[] LevelLimitGiftList;
}

[Record]
public sealed partial class CSLevelLimitGiftEntry
{
    public uint DangWei;
    public uint GiftType;
    public uint BuyCnt;
}

[Message(10052)]
public sealed partial class CSLevelLimitGiftBuyReq
{
    public uint ActivityType;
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

[Message(10068)]
public sealed partial class CSNotifyDailyBuyActData
{
    public int TodayGoodID;
    public byte TodayBuy;
}
