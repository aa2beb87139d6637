using Holm.Core;

namespace Holm.Proto;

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

[Message(4312)]
public sealed partial class CSBuyItemReq
{
    public int ShopID;
    public int ShopCnt;
    public byte IsQuickBuy;
}

[Message(4313)]
public sealed partial class CSBuyItemRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(4314)]
public sealed partial class CSGetShopItemReq
{
    public byte ShopType;
}

[Message(4315)]
public sealed partial class CSGetShopItemRes
{
    public ProtoResult Result;
    public byte ShopType;
    public int ShopItemCount;
    [Counted(nameof(ShopItemCount), 512)] public CSOneShopItemData[] ShopItemList;
    public uint RefreshTime;
}

[Record]
public sealed partial class CSOneShopItemData
{
    public uint ShopID;
    public int SortID;
    public int BootyID;
    public CSBootyAwardItem BootyItem;
    public int BuyCount;
    public int CurrencyType;
    public int CurrencyNum;
    public int Discount;
    public byte IsBuy;
    public int RefreshCount;
    public byte IsNeed;
    public int limitCnt;
}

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

[Message(4324)]
public sealed partial class CSShopRefreshItemReq
{
    public byte ShopType;
}

[Message(4325)]
public sealed partial class CSShopRefreshItemRes
{
    public ProtoResult Result;
}

[Message(4326)]
public sealed partial class CSShopRefreshItemNumNotify
{
    public byte ShopType;
    public uint Count;
    public uint NextMoneyType;
    public uint NextMoney;
}

[Message(4327)]
public sealed partial class CSQueryBootyConfigReq
{
    public uint BootyID;
}

[Message(4328)]
public sealed partial class CSQueryBootyConfigRes
{
    public ProtoResult Result;
    public uint BootyID;
    public CSBootyAwardList BootyAwardList;
}

[Message(4329)]
public sealed partial class CSNotifyBootyUpdate
{
    public byte Reserve;
}

[Message(4333)]
public sealed partial class CSNotifyGoldShopData
{
    public uint NextRefreshTime;
    public int ShopItemCount;
    [Counted(nameof(ShopItemCount), 512)] public CsGoldShopItemData[] ShopItemList;
}

[Record]
public sealed partial class CsGoldShopItemData
{
    public uint GoldID;
    public ushort BuyCount;
    public ushort DailyBuyCount;
}

[Message(4340)]
public sealed partial class CSQuickBuyConfigNotify
{
    public uint CfgNum;
    [Counted(nameof(CfgNum), 128)] public CSQuickBuyConfigEntry[] ConfigList;
}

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

[Message(4341)]
public sealed partial class CSQuickBuyData
{
    public uint Num;
    [Counted(nameof(Num), 128)] public CSQuickBuyItemData[] BuyedItemList;
}

[Record]
public sealed partial class CSQuickBuyItemData
{
    public uint ItemID;
    public uint BuyedCnt;
}

[Message(4342)]
public sealed partial class CSQuickBuyReq
{
    public uint ItemID;
    public uint Cnt;
}

[Message(4343)]
public sealed partial class CSQuickBuyRes
{
    public CSBootyAwardList BootyList;
    public ProtoResult Result;
}
