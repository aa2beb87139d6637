using Holm.Core;

namespace Holm.Proto;

[Message(10660)]
public sealed partial class CSNotifySuperLimitGiftCfg
{
    public int GiftCnt;
    [Counted(nameof(GiftCnt), 50)] public CSSuperLimitGiftCfgEntry[] GiftDataList;
}

[Record]
public sealed partial class CSSuperLimitGiftCfgEntry
{
    public uint DangWei;
    public uint BuyType;
    public uint CurrencyType;
    public uint CurrencyCnt;
    public uint GoodsID;
    public CSBootyAwardList BootyAwardList;
    public uint MaxBuyCnt;
    [MaxBytes(128)] public string Title;
    public uint Discount;
}

[Message(10661)]
public sealed partial class CSNotifySuperLimitGiftData
{
    public int GiftCnt;
    [Counted(nameof(GiftCnt), 50)] public CSSuperLimitGiftEntry[] SuperLimitGiftList;
}

[Record]
public sealed partial class CSSuperLimitGiftEntry
{
    public uint DangWei;
    public uint BuyCnt;
}

[Message(10662)]
public sealed partial class CSSuperLimitGiftBuyReq
{
    public uint DangWei;
}

[Message(10663)]
public sealed partial class CSSuperLimitGiftBuyRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
