using Holm.Core;

namespace Holm.Proto;

/// <summary>What goods for money are. The client sorts three kinds into lists; all others it knows by their id alone.</summary>
public enum GoodsKind
{
    Diamonds = 1,
    Card = 2,
    Pass = 3,
    Other = 4,
    TargetGift = 5,
    GiftBag = 6,
}

/// <summary>Push: all that the player has bought for money.</summary>
[Message(4304)]
public sealed partial class CSKJDataRes
{
    public int Rmb; // paid in all
    public short DataNum;

    [Counted(nameof(DataNum), 512)]
    public CSKJDataEntry[] KJData;
}

/// <summary>The purchases of one good.</summary>
[Record]
public sealed partial class CSKJDataEntry
{
    public int GoodID;
    public byte GoodType;
    public int BuyNum;
    public int TodayBuyNum;
    public int LastBuyTime;
}

/// <summary>Asks whether a good may be paid for. Only then the payment begins.</summary>
[Message(4305)]
public sealed partial class CSKJCheckReq
{
    public uint GoodId;
}

[Message(4306)]
public sealed partial class CSKJCheckRes
{
    public ProtoResult Result;
    public uint GoodId;
}

/// <summary>Asks for a good, or with 0 for all.</summary>
[Message(4307)]
public sealed partial class CSQueryGoodsInfoReq
{
    public uint GoodsID;
}

/// <summary>Goods that are sold for money.</summary>
[Message(4308)]
public sealed partial class CSQueryGoodsInfoRes
{
    public ProtoResult Result;
    public byte IsAll; // 1: the list is complete
    public uint GoodsCount;

    [Counted(nameof(GoodsCount), 256)]
    public CSGoodsInfoEntry[] GoodsList;
    public uint GoodsID;
}

/// <summary>A good: its price, its looks, and what it gives.</summary>
[Record]
public sealed partial class CSGoodsInfoEntry
{
    public uint GoodsID;

    [Fixed(5), MaxBytes(128)]
    public string[] PlatformID; // its product on up to five payment platforms
    public int SortID;

    [MaxBytes(256)]
    public string Name;

    [MaxBytes(256)]
    public string Desc;

    [MaxBytes(256)]
    public string ExtraDesc;

    [MaxBytes(256)]
    public string FirstTimeDesc;

    [MaxBytes(256)]
    public string Icon;

    [MaxBytes(256)]
    public string BG;
    public int Coupon; // coupons that pay for it instead
    public int Price;
    public float DiscountRate;
    public byte GoodType; // 1 diamonds, 5 target gifts, 6 gift bags
    public int Param1; // diamonds: how many
    public int Param2; // diamonds: extra ones on the first purchase; gift bags: order
    public int Param3;
    public int DailyLimitNum;
    public int HisLimitNum;
    public CSBootyAwardList BootyList;
    public int ChapterLimit; // chapter from which it is sold

    [MaxBytes(32)]
    public string ShowPrice1; // price as text, in dollars

    [MaxBytes(32)]
    public string ShowPrice2; // price as text, in other money
}

/// <summary>A payment went through.</summary>
[Message(4309)]
public sealed partial class CSNotifyKJSucc
{
    public ProtoResult Result;
    public uint GoodID;

    [MaxBytes(64)]
    public string OrderID;
    public int AddDiamond;
    public int AddExtraDiamond;
    public int Money;

    [MaxBytes(256)]
    public string GoodName;

    [MaxBytes(16)]
    public string CurrencyType;
    public ulong OrderNo;
    public int PPPType;
}

/// <summary>Pays for a good with coupons.</summary>
[Message(4344)]
public sealed partial class CSUseCouponBuyGoodsReq
{
    public uint GoodsID;
}

/// <summary>The coupons spent, and those left.</summary>
[Message(4345)]
public sealed partial class CSUseCouponBuyGoodsRes
{
    public ProtoResult Result;
    public int CostCoupon;
    public int LeftCoupon;
}
