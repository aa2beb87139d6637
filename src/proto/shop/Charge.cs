using Holm.Core;

namespace Holm.Proto;

[Message(4304)]
public sealed partial class CSKJDataRes
{
    public int Rmb;
    public short DataNum;
    [Counted(nameof(DataNum), 512)] public CSKJDataEntry[] KJData;
}

[Record]
public sealed partial class CSKJDataEntry
{
    public int GoodID;
    public byte GoodType;
    public int BuyNum;
    public int TodayBuyNum;
    public int LastBuyTime;
}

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

[Message(4307)]
public sealed partial class CSQueryGoodsInfoReq
{
    public uint GoodsID;
}

[Message(4308)]
public sealed partial class CSQueryGoodsInfoRes
{
    public ProtoResult Result;
    public byte IsAll;
    public uint GoodsCount;
    [Counted(nameof(GoodsCount), 256)] public CSGoodsInfoEntry[] GoodsList;
    public uint GoodsID;
}

[Record]
public sealed partial class CSGoodsInfoEntry
{
    public uint GoodsID;
    [Fixed(5), MaxBytes(128)] public string[] PlatformID;
    public int SortID;
    [MaxBytes(256)] public string Name;
    [MaxBytes(256)] public string Desc;
    [MaxBytes(256)] public string ExtraDesc;
    [MaxBytes(256)] public string FirstTimeDesc;
    [MaxBytes(256)] public string Icon;
    [MaxBytes(256)] public string BG;
    public int Coupon;
    public int Price;
    public float DiscountRate;
    public byte GoodType;
    public int Param1;
    public int Param2;
    public int Param3;
    public int DailyLimitNum;
    public int HisLimitNum;
    public CSBootyAwardList BootyList;
    public int ChapterLimit;
    [MaxBytes(32)] public string ShowPrice1;
    [MaxBytes(32)] public string ShowPrice2;
}

[Message(4309)]
public sealed partial class CSNotifyKJSucc
{
    public ProtoResult Result;
    public uint GoodID;
    [MaxBytes(64)] public string OrderID;
    public int AddDiamond;
    public int AddExtraDiamond;
    public int Money;
    [MaxBytes(256)] public string GoodName;
    [MaxBytes(16)] public string CurrencyType;
    public ulong OrderNo;
    public int PPPType;
}

[Message(4344)]
public sealed partial class CSUseCouponBuyGoodsReq
{
    public uint GoodsID;
}

[Message(4345)]
public sealed partial class CSUseCouponBuyGoodsRes
{
    public ProtoResult Result;
    public int CostCoupon;
    public int LeftCoupon;
}
