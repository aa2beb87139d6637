using Holm.Core;

namespace Holm.Proto;

/// <summary>Gift packs of a limited time.</summary>
[Message(10660)]
public sealed partial class CSNotifySuperLimitGiftCfg
{
    public int GiftCnt;

    [Counted(nameof(GiftCnt), 50)]
    public CSSuperLimitGiftCfgEntry[] GiftDataList;
}

/// <summary>A gift pack.</summary>
[Record]
public sealed partial class CSSuperLimitGiftCfgEntry
{
    public uint DangWei; // names it
    public uint BuyType; // 1 currency (or free), 2 money
    public uint CurrencyType;
    public uint CurrencyCnt;
    public uint GoodsID;
    public CSBootyAwardList BootyAwardList;
    public uint MaxBuyCnt;

    [MaxBytes(128)]
    public string Title;
    public uint Discount; // 0: none
}

/// <summary>What the player bought.</summary>
[Message(10661)]
public sealed partial class CSNotifySuperLimitGiftData
{
    public int GiftCnt;

    [Counted(nameof(GiftCnt), 50)]
    public CSSuperLimitGiftEntry[] SuperLimitGiftList;
}

/// <summary>How often a gift pack was bought.</summary>
[Record]
public sealed partial class CSSuperLimitGiftEntry
{
    public uint DangWei;
    public uint BuyCnt;
}

/// <summary>Buys a gift pack with a currency, or takes a free one.</summary>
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
