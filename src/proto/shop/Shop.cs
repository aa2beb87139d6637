using Holm.Core;

namespace Holm.Proto;

/// <summary>Buys a row of a shop.</summary>
[Message(4302)]
public sealed partial class CSBuyShopItemReq
{
    public int ShopID;
}

[Message(4303)]
public sealed partial class CSBuyShopItemRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Turns diamonds into gold where gold is short.</summary>
[Message(4310)]
public sealed partial class CSQuickBuyGoldReq
{
    public int Diamond;
}

[Message(4311)]
public sealed partial class CSQuickBuyGoldRes
{
    public ProtoResult Result;
    public int Gold;
}

/// <summary>Asks for a shop's rows.</summary>
[Message(4314)]
public sealed partial class CSGetShopItemReq
{
    public byte ShopType; // ShopType
}

/// <summary>A whole shop.</summary>
[Message(4315)]
public sealed partial class CSGetShopItemRes
{
    public ProtoResult Result;
    public byte ShopType; // ShopType
    public int ShopItemCount;

    [Counted(nameof(ShopItemCount), 512)]
    public CSOneShopItemData[] ShopItemList;
    public uint RefreshTime; // server second of the next rows
}

/// <summary>A row: what it sells, for how much, and how often still.</summary>
[Record]
public sealed partial class CSOneShopItemData
{
    public uint ShopID;
    public int SortID;
    public int BootyID;
    public CSBootyAwardItem BootyItem;
    public int BuyCount;
    public int CurrencyType;
    public int CurrencyNum; // below 1: free
    public int Discount; // 0: none
    public byte IsBuy; // 1: sold to this player
    public int RefreshCount;
    public byte IsNeed;
    public int limitCnt;
}

/// <summary>Buys a row of the gold shop.</summary>
[Message(4316)]
public sealed partial class CSBuyGoldReq
{
    public int GoldID;
}

[Message(4317)]
public sealed partial class CSBuyGoldRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Pays for other rows.</summary>
[Message(4324)]
public sealed partial class CSShopRefreshItemReq
{
    public byte ShopType; // ShopType
}

[Message(4325)]
public sealed partial class CSShopRefreshItemRes
{
    public ProtoResult Result;
}

/// <summary>Refreshes left today, and the price of the next.</summary>
[Message(4326)]
public sealed partial class CSShopRefreshItemNumNotify
{
    public byte ShopType; // ShopType
    public uint Count;
    public uint NextMoneyType; // CurrencyType
    public uint NextMoney;
}

/// <summary>Rewards were changed.</summary>
[Message(4329)]
public sealed partial class CSNotifyBootyUpdate
{
    public byte Reserve;
}

/// <summary>The player's purchases in the gold shop.</summary>
[Message(4333)]
public sealed partial class CSNotifyGoldShopData
{
    public uint NextRefreshTime;
    public int ShopItemCount;

    [Counted(nameof(ShopItemCount), 512)]
    public CsGoldShopItemData[] ShopItemList;
}

/// <summary>The purchases of one row.</summary>
[Record]
public sealed partial class CsGoldShopItemData
{
    public uint GoldID;
    public ushort BuyCount;
    public ushort DailyBuyCount;
}

/// <summary>Items that can be bought where they are needed.</summary>
[Message(4340)]
public sealed partial class CSQuickBuyConfigNotify
{
    public uint CfgNum;

    [Counted(nameof(CfgNum), 128)]
    public CSQuickBuyConfigEntry[] ConfigList;
}

/// <summary>The price and limit of one item.</summary>
[Record]
public sealed partial class CSQuickBuyConfigEntry
{
    public uint ItemID;
    public uint limitCnt;
    public int RequiredLevel;
    public int RequiredDifficult;
    public int RequiredChapter;
    public int CurrencyType;
    public int CurrencyNum;
}

/// <summary>Push: the pieces bought; an item that isn't listed has none.</summary>
[Message(4341)]
public sealed partial class CSQuickBuyData
{
    public uint Num;

    [Counted(nameof(Num), 128)]
    public CSQuickBuyItemData[] BuyedItemList;
}

/// <summary>The pieces bought of one item.</summary>
[Record]
public sealed partial class CSQuickBuyItemData
{
    public uint ItemID;
    public uint BuyedCnt;
}

/// <summary>Buys pieces of an item.</summary>
[Message(4342)]
public sealed partial class CSQuickBuyReq
{
    public uint ItemID;
    public uint Cnt;
}

/// <summary>What was bought; the outcome stands last here.</summary>
[Message(4343)]
public sealed partial class CSQuickBuyRes
{
    public CSBootyAwardList BootyList;
    public ProtoResult Result;
}
