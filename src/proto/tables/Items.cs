using Holm.Core;

namespace ResDef;

/// <summary>One ordinary item (goods).</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class GoodsConfig
{
    [InBattle]
    public uint ItemID;

    [MaxBytes(64)]
    public string NameText;
    public byte Quality; // ColorQuality

    [MaxBytes(64)]
    public string IconName_Man; // Also the default

    [MaxBytes(64)]
    public string IconName_Women; // Empty: as for men
    public byte ItemType; // GoodsTypeDefine

    [MaxBytes(1024)]
    public string FuncDescText; // Description shown in tips
    public uint MaxStack;
    public uint ItemSort; // Sort order in lists
    public uint SellGold; // Gold paid when sold

    [InBattle]
    public uint UseLevel; // Player level needed to use it; 0 counts as 1

    [References(typeof(SoundBaseConfig))]
    public uint GetAudioID; // Sound played when the item is gained

    [References(typeof(SoundBaseConfig))]
    public uint UseAudioID; // Sound played when it is used
    public byte ValidType;
    public uint ValidTime;

    [MaxBytes(1024)]
    public string ComposeDesc;

    [InBattle, MaxBytes(64)]
    public string CanotUseTip; // Tip shown when the item cannot be used

    [InBattle]
    public ItemFuncData Func;

    [References(typeof(CurrencyTypeConfig))]
    public uint DecomposeMoneyType; // Currency paid on decomposition
    public uint DecomposeMoneyCnt;

    [References(typeof(GoodsConfig))]
    public uint DecomposeItemID; // Item paid on decomposition
    public uint DecomposeItemCnt;

    [MaxBytes(1024)]
    public string GetDesc; // Text on how to get the item
    public byte AutoUse;

    [References(typeof(FashionConfig))]
    public uint ActiveFashionID; // Costume the item activates
    public byte CanSelectBox;
    public byte CanSell; // 1: the item can be sold
    public byte CanCompose; // 1: has a row in ItemComposeConfig

    [Fixed(4), References(typeof(GetGoodsWayConfig))]
    public uint[] GetWayID; // Listed as ways to get the item

    [References(typeof(GetGoodsWayConfig))]
    public uint JumpWayID; // Not 0: using the item leads there instead
    public uint UseComposeNeedCnt;

    [References(typeof(SampleLevelConfig))]
    public int SampleID;
}

/// <summary>What using an item does.</summary>
[Record, InBattle]
public sealed partial class ItemFuncData
{
    public byte FuncValue; // GoodsFuncType

    [Fixed(3)]
    public int[] ArrFuncParam; // What the function needs, such as the reward of a box
}

/// <summary>One way to get items, a jump target of the user interface.</summary>
[Record, TableKey(nameof(WayId))]
public sealed partial class GetGoodsWayConfig
{
    public uint WayId;

    [References(typeof(FuncOpenConfig))]
    public uint FuncID; // Must be open for the way to be usable; 0: always

    [MaxBytes(64)]
    public string WayName;
    public byte EventType; // 0: not listed among an item's ways

    [Fixed(3)]
    public uint[] ParameterList; // The first selects what the jump does, the others go with it
}

/// <summary>One currency.</summary>
[Record, TableKey(nameof(CurrencyType))]
public sealed partial class CurrencyTypeConfig
{
    public uint CurrencyType; // CurrencyType
    public uint BootyType; // BootyItemType that pays this currency

    [MaxBytes(64)]
    public string CurrencyText;

    [References(typeof(GoodsConfig))]
    public uint ItemId; // Stands for the currency in lists and icons

    [MaxBytes(64)]
    public string Icon;

    [MaxBytes(1024)]
    public string NotEnoughText; // Text shown when the player has too little

    [MaxBytes(1024)]
    public string DescText;

    [References(typeof(TextConfig))]
    public uint ExplanationTextId;
}

/// <summary>One merge rule.</summary>
[Record, TableKey(nameof(SrcItemID))]
public sealed partial class ItemComposeConfig
{
    [References(typeof(GoodsConfig))]
    public uint SrcItemID; // Item that is merged

    [References(typeof(GoodsConfig))]
    public uint DstItemID; // Item produced
    public uint SrcItemCount; // Source items used for one produced item
}

/// <summary>An item and how many of it something costs.</summary>
[Record]
public sealed partial class ConsumeItemEntry
{
    [References(typeof(GoodsConfig))]
    public uint ItemID;
    public uint ItemCnt;
}

/// <summary>Quality, by its colour: white, green, blue, purple, orange, red, rainbow.</summary>
public enum ColorQuality
{
    COLOR_NONE = 0,
    COLOR_BAI = 1,
    COLOR_LV = 2,
    COLOR_LAN = 3,
    COLOR_ZI = 4,
    COLOR_CHEN = 5,
    COLOR_RED = 6,
    COLOR_CAI = 7,
    COLOR_MAX = 8,
}

/// <summary>What a player pays with.</summary>
public enum CurrencyType
{
    CURRENCY_STMA = 1,
    CURRENCY_GOLD = 2,
    CURRENCY_DIAMOND = 3,
    CURRENCY_EXP = 4,
    CURRENCY_ORE = 5,
    CURRENCY_MONTH_CARD_SCORE = 6,
    CURRENCY_XIANJUN_BAOJIN = 7,
    CURRENCY_XIAKE_VALUE = 8,
    CURRENCY_LEAGUE_GONGXIAN = 9,
    CURRENCY_ARCHERY_POINT = 10,
    CURRENCY_GOLD_MATCH_CHALLENGE_TICKET = 11,
    CURRENCY_GOLD_MATCH_MONEY = 12,
    CURRENCY_VIRTUAL_FIGHT_MONEY = 13,
    CURRENCY_VIRTUAL_FIGHT_COIN = 14,
    CURRENCY_MAX = 15,
}

/// <summary>What a reward gives.</summary>
public enum BootyItemType
{
    BOOTY_ITEM_TYPE_RESERVED = 0,
    BOOTY_ITEM_TYPE_GOODS = 1,
    BOOTY_ITEM_TYPE_GOLD = 2,
    BOOTY_ITEM_TYPE_DIAMOND = 3,
    BOOTY_ITEM_TYPE_EXP = 4,
    BOOTY_ITEM_TYPE_STMA = 5,
    BOOTY_ITEM_TYPE_ORE = 6,
    BOOTY_ITEM_TYPE_EQUIP = 7,
    BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP = 8,
    BOOTY_ITEM_TYPE_MONTH_CARD_SCORE = 9,
    BOOTY_ITEM_TYPE_XIA_KE_VALUE = 10,
    BOOTY_ITEM_TYPE_XIANJUN_BAOJIN = 11,
    BOOTY_ITEM_TYPE_LEAGUE_GONGXIAN = 12,
    BOOTY_ITEM_TYPE_BAG_WEAPON = 13,
    BOOTY_ITEM_TYPE_GOLD_MATCH_CHALLENGE_TICKET = 14,
    BOOTY_ITEM_TYPE_GOLD_MATCH_MONEY = 15,
    BOOTY_ITEM_TYPE_ARCHERY_POINT = 16,
    BOOTY_ITEM_TYPE_WEAPON_ELEMENT = 17,
    BOOTY_ITEM_TYPE_VIRTUAL_FIGHT_MONEY = 18,
    BOOTY_ITEM_TYPE_VIRTUAL_FIGHT_COIN = 19,
}

/// <summary>Kinds of ordinary items.</summary>
public enum GoodsTypeDefine
{
    GOODS_TYPE_COMMON = 0,
    GOODS_TYPE_RES = 1,
    GOODS_TYPE_CONSUMABLE = 2,
    GOODS_TYPE_FOR_SHOW = 3,
    GOODS_TYPE_BATTLE_CONSUMABLE = 4,
    GOODS_TYPE_END = 5,
}

/// <summary>What using an item does.</summary>
public enum GoodsFuncType
{
    GOODS_FUNCTYPE_NONE = 0,
    GOODS_FUNCTYPE_EXP = 1,
    GOODS_FUNCTYPE_NORMAL_BOX = 2,
    GOODS_FUNCTYPE_CURRENCY = 3,
    GOODS_FUNCTYPE_CUSTOM_BOX = 4,
    GOODS_FUNCTYPE_MULTI_CUSTOM_BOX = 5,
    GOODS_FUNCTYPE_HEAD = 6,
    GOODS_FUNCTYPE_HEAD_FRAME = 7,
    GOODS_FUNCTYPE_CHAT_FRAME = 8,
    GOODS_FUNCTYPE_FASHION = 9,
    GOODS_FUNCTYPE_TITLE = 10,
    GOODS_FUNCTYPE_GET_GEM = 11,
    GOODS_FUNCTYPE_SHOW_BOX = 12,
    GOODS_FUNCTYPE_PET = 13,
    GOODS_FUNCTYPE_PET_CHIP = 14,
    GOODS_FUNCTYPE_BAG_WEAPON_CHIP = 15,
    GOODS_FUNCTYPE_SUPER_WEAPON = 16,
    GOODS_FUNCTYPE_WORLD_BOSS_CNT = 17,
    GOODS_FUNCTYPE_MAN_HUA = 18,
    GOODS_FUNCTYPE_VIRTUAL_FIGHT_CHALLENGE_CNT = 19,
    GOODS_FUNCTYPE_WEAPON_ELEMENT = 20,
    GOODS_FUNCTYPE_MAX = 21,
}
