using Holm.Core;

namespace ResDef;

/// <summary>One shop.</summary>
[Record, TableKey(nameof(ShopType))]
public sealed partial class ShopTypeConfig
{
    public int ShopType; // ShopType

    [MaxBytes(128)]
    public string ShopName;
    public byte ShopTabID;
    public uint ShopItemID;

    [References(typeof(FuncOpenConfig))]
    public int FuncID; // Must be open; 0: always
    public int AutoRefreshItemCnt;
    public uint AutoRefreshType;

    [Fixed(2)]
    public uint[] AutoRefreshParams;

    [References(typeof(LadderPriceConfig))]
    public int RefreshLadderID;
    public int DailyRefreshCnt;
}

/// <summary>One currency pack.</summary>
[Record, TableKey(nameof(GoldID))]
public sealed partial class ShopGoldConfig
{
    public int GoldID;

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(256)]
    public string Desc;

    [MaxBytes(128)]
    public string Icon;

    [References(typeof(CurrencyTypeConfig))]
    public int CurrencyType; // Paid
    public int CurrencyNum;
    public int FirstBuyCurrencyNum; // Price of the first one each day; 0: as the others

    [References(typeof(CurrencyTypeConfig))]
    public int ShopCurrencyType; // Bought
    public int ShopCurrencyNum;
    public int LimitNum;
    public int LevelMin; // Player levels that see it
    public int LevelMax;
}

/// <summary>One goods row.</summary>
[Record, TableKey(nameof(ItemID), nameof(ItemNum))]
public sealed partial class ShopItemConfig
{
    public int ShopID;

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(256)]
    public string Desc;

    [MaxBytes(128)]
    public string Icon;

    [References(typeof(CurrencyTypeConfig))]
    public int CurrencyType;
    public int CurrencyNum;
    public int Discount;

    [References(typeof(GoodsConfig), typeof(EquipConfig), typeof(GemBaseConfig), typeof(WeaponElementBaseConfig))]
    public int ItemID;
    public int ItemNum;
    public int LimitNum;
    public int LevelMin; // Player levels that see it
    public int LevelMax;
}

/// <summary>One draw box for one level band.</summary>
[Record, TableKey(nameof(BoxType), nameof(BoxID))]
public sealed partial class BuyBoxConfig
{
    public int BoxID;
    public byte BoxType; // BuyBoxType
    public int ActivitySubID;
    public int levelMin; // Player levels that this row is for
    public int levelMax;

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(512)]
    public string Desc;
    public uint FreeRefreshInterval;

    [References(typeof(BootyConfig))]
    public int BootyID;

    [References(typeof(BootyConfig))]
    public int CostBootyID;

    [References(typeof(GoodsConfig))]
    public int CostItemID; // Key for one draw; 0: none
    public int CostItemCount;

    [References(typeof(CurrencyTypeConfig))]
    public int CostMoneyType;
    public int CostMoneyCount; // For one draw

    [References(typeof(BootyConfig))]
    public int BaodiBootyID;

    [MaxBytes(512)]
    public string GaiLuiTextId; // The odds: lines joined by "?", each a quality, "&", and two texts joined by "*"

    [References(typeof(BagWeaponConfig))]
    public int UpWeaponID; // Featured

    [MaxBytes(128)]
    public string PoolIcon;

    [MaxBytes(128)]
    public string PoolBg;

    [MaxBytes(128)]
    public string TabIcon;

    [MaxBytes(128)]
    public string TabIconNoSelect;
}

/// <summary>The rate of one weapon in one box.</summary>
[Record, TableGroup(nameof(BoxID))]
public sealed partial class BagWeaponRateConfig
{
    public int BoxID;

    [References(typeof(BagWeaponConfig))]
    public int UpWeaponID;
    public int IsUp; // 1: featured
    public float Rate;
}

/// <summary>How one target-gift kind is shown.</summary>
[Record, TableKey(nameof(GiftType))]
public sealed partial class TargetGiftShowLogicConfig
{
    public byte GiftType;
    public byte IsDisplayedInMain; // Not 0: shown on the main screen
    public byte ShopSubPageType;
    public byte IsOverlayDispay;
    public byte GroupID; // Kinds of a group are shown together; 0: none

    [MaxBytes(4096)]
    public string GroupName;

    [MaxBytes(64)]
    public string GroupIcon;
}

/// <summary>The price of the n-th purchase on a ladder. Purchases beyond the last row cost what it says.</summary>
[Record, TableKey(nameof(PriceID), nameof(Num)), TableGroup(nameof(PriceID))]
public sealed partial class LadderPriceConfig
{
    public int PriceID;
    public int Num; // From 1

    [References(typeof(CurrencyTypeConfig))]
    public int CurrencyType;
    public int CurrencyNum;
}

/// <summary>The shops.</summary>
public enum ShopType
{
    SHOP_TYPE_DAILY_JINGXUAN = 1,
    SHOP_TYPE_XIAKE_EXCHANGE = 2,
    SHOP_TYPE_XIANJUN_ACT = 3,
    SHOP_TYPE_LEAGUE_GONGXIAN = 4,
    SHOP_TYPE_GOLD_MATCH = 5,
    SHOP_TYPE_VIRTUAL_FIGHT = 6,
    SHOP_TYPE_MAX = 7,
}

/// <summary>The boxes to draw from.</summary>
public enum BuyBoxType
{
    BOX_TYPE_GOLD = 1,
    BOX_TYPE_HYS = 2,
    BOX_TYPE_PET = 3,
    BOX_TYPE_BAG_WEAPON = 4,
    BOX_TYPE_BAG_WEAPON_UP_POOL = 5,
    BOX_TYPE_MAX = 6,
}
