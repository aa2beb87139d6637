using Holm.Core;

namespace ResDef;

/// <summary>One shop.</summary>
[Record, TableKey(nameof(ShopType))]
public sealed partial class ShopTypeConfig
{
    public int ShopType; // ShopType
    [MaxBytes(128)] public string ShopName;
    public byte ShopTabID;
    public uint ShopItemID;
    public int FuncID; // FuncType that must be open before the shop's goods are asked for; 0: no condition
    public int AutoRefreshItemCnt;
    public uint AutoRefreshType;
    [Fixed(2)] public uint[] AutoRefreshParams;
    public int RefreshLadderID;
    public int DailyRefreshCnt;
}

/// <summary>One currency pack.</summary>
[Record, TableKey(nameof(GoldID))]
public sealed partial class ShopGoldConfig
{
    public int GoldID; // pack id
    [MaxBytes(128)] public string Name;
    [MaxBytes(256)] public string Desc;
    [MaxBytes(128)] public string Icon;
    public int CurrencyType; // CurrencyType paid
    public int CurrencyNum; // price
    public int FirstBuyCurrencyNum; // price while the pack was not yet bought that day; 0: always CurrencyNum
    public int ShopCurrencyType; // CurrencyType bought
    public int ShopCurrencyNum; // amount bought
    public int LimitNum; // purchase limit
    public int LevelMin; // lowest role level of the pack
    public int LevelMax; // highest role level of the pack
}

/// <summary>One goods row.</summary>
[Record, TableKey(nameof(ItemID), nameof(ItemNum))]
public sealed partial class ShopItemConfig
{
    public int ShopID;
    [MaxBytes(128)] public string Name;
    [MaxBytes(256)] public string Desc;
    [MaxBytes(128)] public string Icon;
    public int CurrencyType; // CurrencyType paid
    public int CurrencyNum; // price
    public int Discount;
    public int ItemID; // item sold
    public int ItemNum; // amount sold
    public int LimitNum; // purchase limit
    public int LevelMin; // lowest role level
    public int LevelMax; // highest role level
}

/// <summary>The art of one special shop page.</summary>
[Record, TableKey(nameof(ShopSpecialID))]
public sealed partial class ShopSpecialConfig
{
    public int ShopSpecialID; // page id
    [MaxBytes(128)] public string BGImage; // background image
    [MaxBytes(128)] public string BannerImage;
    [MaxBytes(128)] public string TitleImage;
    public int TitleTextstyle;
    [MaxBytes(128)] public string CDTimeColor; // colour of the countdown
    [MaxBytes(128)] public string CDTimeOutline; // outline colour of the countdown
}

/// <summary>One draw box for one level band.</summary>
[Record, TableKey(nameof(BoxType), nameof(BoxID))]
public sealed partial class BuyBoxConfig
{
    public int BoxID;
    public byte BoxType; // BuyBoxType
    public int ActivitySubID;
    public int levelMin; // lowest role level of this row
    public int levelMax; // highest role level of this row
    [MaxBytes(128)] public string Name;
    [MaxBytes(512)] public string Desc;
    public uint FreeRefreshInterval;
    [References(typeof(BootyConfig))] public int BootyID; // reward id of a draw 
    [References(typeof(BootyConfig))] public int CostBootyID;
    [References(typeof(GoodsConfig))] public int CostItemID; // key item spent per draw; 0: none
    public int CostItemCount; // key items per draw
    public int CostMoneyType; // CurrencyType paid per draw
    public int CostMoneyCount; // price per draw
    [References(typeof(BootyConfig))] public int BaodiBootyID;
    // the odds text shown: lines separated by "?", each line a quality text, "&", then two texts separated by "*"
    [MaxBytes(512)] public string GaiLuiTextId;
    [References(typeof(BagWeaponConfig))] public int UpWeaponID; // featured bag weapon
    [MaxBytes(128)] public string PoolIcon; // pool image
    [MaxBytes(128)] public string PoolBg; // pool background
    [MaxBytes(128)] public string TabIcon; // tab icon when selected
    [MaxBytes(128)] public string TabIconNoSelect; // tab icon when not selected
}

/// <summary>The rate of one weapon in one box.</summary>
[Record, TableGroup(nameof(BoxID))]
public sealed partial class BagWeaponRateConfig
{
    public int BoxID;
    [References(typeof(BagWeaponConfig))] public int UpWeaponID;
    public int IsUp; // 1: featured
    public float Rate;
}

/// <summary>How one target-gift kind is shown.</summary>
[Record, TableKey(nameof(GiftType))]
public sealed partial class TargetGiftShowLogicConfig
{
    public byte GiftType;
    public byte IsDisplayedInMain; // non-zero: gifts of this kind are shown on the main screen
    public byte ShopSubPageType;
    public byte IsOverlayDispay;
    public byte GroupID; // group of gift kinds shown together; 0: none
    [MaxBytes(4096)] public string GroupName;
    [MaxBytes(64)] public string GroupIcon;
}

/// <summary>The price of the n-th purchase on a ladder. Purchases beyond the last row cost what it says.</summary>
[Record, TableKey(nameof(PriceID), nameof(Num))]
public sealed partial class LadderPriceConfig
{
    public int PriceID;
    public int Num; // purchase number (1 for the first purchase)
    public int CurrencyType; // CurrencyType paid (values in)
    public int CurrencyNum;
}

public enum ShopType
{
    SHOP_TYPE_DAILY_JINGXUAN = 1, SHOP_TYPE_XIAKE_EXCHANGE = 2, SHOP_TYPE_XIANJUN_ACT = 3, SHOP_TYPE_LEAGUE_GONGXIAN = 4,
    SHOP_TYPE_GOLD_MATCH = 5, SHOP_TYPE_VIRTUAL_FIGHT = 6, SHOP_TYPE_MAX = 7,
}

public enum BuyBoxType
{
    BOX_TYPE_GOLD = 1, BOX_TYPE_HYS = 2, BOX_TYPE_PET = 3, BOX_TYPE_BAG_WEAPON = 4, BOX_TYPE_BAG_WEAPON_UP_POOL = 5, BOX_TYPE_MAX = 6,
}
