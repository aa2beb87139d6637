using Holm.Core;

namespace ResDef;

/// <summary>One ordinary item (goods).</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class GoodsConfig
{
    public uint ItemID;
    [MaxBytes(64)] public string NameText;
    public byte Quality; // ColorQuality
    [MaxBytes(64)] public string IconName_Man; // icon; the one used for male and default body types
    [MaxBytes(64)] public string IconName_Women; // icon for the female body type; empty means use IconName_Man
    public byte ItemType; // GoodsTypeDefine
    [MaxBytes(1024)] public string FuncDescText; // description shown in tips
    public uint MaxStack; // largest stack
    public uint ItemSort; // sort order in lists
    public uint SellGold; // gold paid when sold
    public uint UseLevel; // player level needed to use it; 0 counts as 1
    public uint GetAudioID; // sound played when the item is gained
    public uint UseAudioID; // sound played when it is used
    public byte ValidType;
    public uint ValidTime;
    [MaxBytes(1024)] public string ComposeDesc; // merge description
    [MaxBytes(64)] public string CanotUseTip; // tip shown when the item cannot be used
    public ItemFuncData Func; // what using the item does
    public uint DecomposeMoneyType; // currency paid on decomposition
    public uint DecomposeMoneyCnt; // amount of that currency
    public uint DecomposeItemID; // item paid on decomposition
    public uint DecomposeItemCnt;
    [MaxBytes(1024)] public string GetDesc; // text on how to get the item
    public byte AutoUse;
    [References(typeof(FashionConfig))] public uint ActiveFashionID; // costume the item activates
    public byte CanSelectBox;
    public byte CanSell; // 1 when the item can be sold
    [References(typeof(ItemComposeConfig))] public byte CanCompose; // 1 when the item can be merged (ItemComposeConfig)
    [Fixed(4), References(typeof(GetGoodsWayConfig))] public uint[] GetWayID; // ids of GetGoodsWayConfig rows listed as ways to get the item
    // when not 0, the item's use button jumps through this GetGoodsWayConfig row instead of using the item
    [References(typeof(GetGoodsWayConfig))] public uint JumpWayID;
    public uint UseComposeNeedCnt;
    public int SampleID;
}

/// <summary>What using an item does.</summary>
[Record]
public sealed partial class ItemFuncData
{
    public byte FuncValue; // GoodsFuncType
    // parameters of the function; their meaning depends on FuncValue (for GOODS_FUNCTYPE_MULTI_CUSTOM_BOX the first is the reward box offered
    // for choice)
    [Fixed(3)] public int[] ArrFuncParam;
}

/// <summary>One way to get items, a jump target of the user interface.</summary>
[Record, TableKey(nameof(WayId))]
public sealed partial class GetGoodsWayConfig
{
    public uint WayId;
    public uint FuncID; // unlockable function that must be open for the way to be usable; 0 for none
    [MaxBytes(64)] public string WayName; // text shown for the way
    public byte EventType; // 0 hides the way from an item's list of ways to get it
    [Fixed(3)] public uint[] ParameterList; // jump parameters; the first selects the jump action, which receives the whole list
}

/// <summary>One currency.</summary>
[Record, TableKey(nameof(CurrencyType))]
public sealed partial class CurrencyTypeConfig
{
    public uint CurrencyType; // CurrencyType
    public uint BootyType; // BootyItemType
    [MaxBytes(64)] public string CurrencyText;
    public uint ItemId; // item id that stands for the currency in item lists and icons
    [MaxBytes(64)] public string Icon;
    [MaxBytes(1024)] public string NotEnoughText; // text shown when the player has too little
    [MaxBytes(1024)] public string DescText;
    public uint ExplanationTextId; // text id of a longer explanation
}

/// <summary>One exchange rate between two currencies.</summary>
[Record, TableKey(nameof(GetMoneyType), nameof(CostMoneyType))]
public sealed partial class MoneyExchangeConfig
{
    public uint GetMoneyType; // currency obtained
    public uint CostMoneyType; // currency paid
    public float Ratio;
}

/// <summary>One merge rule.</summary>
[Record, TableKey(nameof(SrcItemID))]
public sealed partial class ItemComposeConfig
{
    public uint SrcItemID; // item that is merged
    [References(typeof(GoodsConfig))] public uint DstItemID; // item produced
    public uint SrcItemCount; // source items used for one produced item
}

/// <summary>An item and how many of it something costs.</summary>
[Record]
public sealed partial class ConsumeItemEntry
{
    public uint ItemID;
    public uint ItemCnt;
}

public enum ColorQuality
{
    COLOR_NONE = 0, COLOR_BAI = 1, COLOR_LV = 2, COLOR_LAN = 3, COLOR_ZI = 4, COLOR_CHEN = 5, COLOR_RED = 6, COLOR_CAI = 7, COLOR_MAX = 8,
}

public enum CurrencyType
{
    CURRENCY_STMA = 1, CURRENCY_GOLD = 2, CURRENCY_DIAMOND = 3, CURRENCY_EXP = 4, CURRENCY_ORE = 5, CURRENCY_MONTH_CARD_SCORE = 6,
    CURRENCY_XIANJUN_BAOJIN = 7, CURRENCY_XIAKE_VALUE = 8, CURRENCY_LEAGUE_GONGXIAN = 9, CURRENCY_ARCHERY_POINT = 10,
    CURRENCY_GOLD_MATCH_CHALLENGE_TICKET = 11, CURRENCY_GOLD_MATCH_MONEY = 12, CURRENCY_VIRTUAL_FIGHT_MONEY = 13,
    CURRENCY_VIRTUAL_FIGHT_COIN = 14, CURRENCY_MAX = 15,
}

public enum BootyItemType
{
    BOOTY_ITEM_TYPE_RESERVED = 0, BOOTY_ITEM_TYPE_GOODS = 1, BOOTY_ITEM_TYPE_GOLD = 2, BOOTY_ITEM_TYPE_DIAMOND = 3, BOOTY_ITEM_TYPE_EXP = 4,
    BOOTY_ITEM_TYPE_STMA = 5, BOOTY_ITEM_TYPE_ORE = 6, BOOTY_ITEM_TYPE_EQUIP = 7, BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP = 8,
    BOOTY_ITEM_TYPE_MONTH_CARD_SCORE = 9, BOOTY_ITEM_TYPE_XIA_KE_VALUE = 10, BOOTY_ITEM_TYPE_XIANJUN_BAOJIN = 11,
    BOOTY_ITEM_TYPE_LEAGUE_GONGXIAN = 12, BOOTY_ITEM_TYPE_BAG_WEAPON = 13, BOOTY_ITEM_TYPE_GOLD_MATCH_CHALLENGE_TICKET = 14,
    BOOTY_ITEM_TYPE_GOLD_MATCH_MONEY = 15, BOOTY_ITEM_TYPE_ARCHERY_POINT = 16, BOOTY_ITEM_TYPE_WEAPON_ELEMENT = 17,
    BOOTY_ITEM_TYPE_VIRTUAL_FIGHT_MONEY = 18, BOOTY_ITEM_TYPE_VIRTUAL_FIGHT_COIN = 19,
}

public enum GoodsTypeDefine
{
    GOODS_TYPE_COMMON = 0, GOODS_TYPE_RES = 1, GOODS_TYPE_CONSUMABLE = 2, GOODS_TYPE_FOR_SHOW = 3, GOODS_TYPE_BATTLE_CONSUMABLE = 4,
    GOODS_TYPE_END = 5,
}

public enum GoodsFuncType
{
    GOODS_FUNCTYPE_NONE = 0, GOODS_FUNCTYPE_EXP = 1, GOODS_FUNCTYPE_NORMAL_BOX = 2, GOODS_FUNCTYPE_CURRENCY = 3,
    GOODS_FUNCTYPE_CUSTOM_BOX = 4, GOODS_FUNCTYPE_MULTI_CUSTOM_BOX = 5, GOODS_FUNCTYPE_HEAD = 6, GOODS_FUNCTYPE_HEAD_FRAME = 7,
    GOODS_FUNCTYPE_CHAT_FRAME = 8, GOODS_FUNCTYPE_FASHION = 9, GOODS_FUNCTYPE_TITLE = 10, GOODS_FUNCTYPE_GET_GEM = 11,
    GOODS_FUNCTYPE_SHOW_BOX = 12, GOODS_FUNCTYPE_PET = 13, GOODS_FUNCTYPE_PET_CHIP = 14, GOODS_FUNCTYPE_BAG_WEAPON_CHIP = 15,
    GOODS_FUNCTYPE_SUPER_WEAPON = 16, GOODS_FUNCTYPE_WORLD_BOSS_CNT = 17, GOODS_FUNCTYPE_MAN_HUA = 18,
    GOODS_FUNCTYPE_VIRTUAL_FIGHT_CHALLENGE_CNT = 19, GOODS_FUNCTYPE_WEAPON_ELEMENT = 20, GOODS_FUNCTYPE_MAX = 21,
}
