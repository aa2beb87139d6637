using Holm.Core;

namespace ResDef;

/// <summary>One equipment item.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class EquipConfig
{
    public uint ItemID;

    [MaxBytes(64)]
    public string NameText;

    [MaxBytes(64)]
    public string Icon; // Also the default

    [MaxBytes(64)]
    public string IconFemale; // Empty: as Icon
    public uint EquipModelID; // Model of the worn piece

    [References(typeof(TextConfig))]
    public uint TendencyDesTextId;

    [MaxBytes(1024)]
    public string DescriptionText;
    public int PinJie; // Grade
    public int Type; // EquipPosDefine
    public uint ItemSort;
    public int WearMinLv; // Player level needed to wear it

    [Fixed(4)]
    public ResAttrImpactData[] ImpactData; // Base attributes

    [References(typeof(BuffConfig))]
    public int BuffID;
    public byte WeaponType;

    [References(typeof(FashionConfig))]
    public int FashionID;

    [References(typeof(EquipSuitConfig))]
    public int SuitID;
    public int ExtraAttrLibID; // Library of extra attributes

    [Fixed(6)]
    public EquipOpenHoleConfig[] OpenHoleList;
}

/// <summary>One socket of a piece.</summary>
[Record]
public sealed partial class EquipOpenHoleConfig
{
    public int OpenLevel; // Level at which the socket opens
    public int StoneType;
}

/// <summary>One slot.</summary>
[Record, TableKey(nameof(Type))]
public sealed partial class EquipTypeConfig
{
    public int Type; // EquipPosDefine

    [MaxBytes(64)]
    public string SlotIcon;

    [MaxBytes(64)]
    public string TypeNameTextId; // The name itself

    [MaxBytes(64)]
    public string TypeIcon; // Icon of the slot type
}

/// <summary>One level of one slot.</summary>
[Record, TableKey(nameof(Type), nameof(Level))]
public sealed partial class EquipUpLevelConfig
{
    public uint Type; // EquipPosDefine
    public uint Level;

    [Fixed(3)]
    public ResAttrImpactData[] ImpactData; // Added by this level

    [References(typeof(CurrencyTypeConfig))]
    public int MoneyType; // Cost of the next level
    public int MoneyNum;

    [References(typeof(GoodsConfig))]
    public int ItemID;
    public int ItemNum;
}

/// <summary>Level cap.</summary>
[Record, TableKey(nameof(PinJie), nameof(Quality))]
public sealed partial class EquipMaxUpLevelConfig
{
    public int PinJie; // Grade
    public int Quality;
    public uint MaxLevel;
}

/// <summary>One quality and prefix.</summary>
[Record, TableKey(nameof(Quality), nameof(Prefix))]
public sealed partial class EquipPrefixParamConfig
{
    public int Quality;
    public int Prefix;

    [MaxBytes(128)]
    public string PrefixNameTextId; // The name itself
    public int ExtraAttrNum; // Number of extra attributes a piece of this quality and prefix has
    public float LevelParam; // Bonus ratio on the base attributes, applied as 1 + LevelParam
    public float AttachAttrParam; // Bonus ratio on the extra attributes, applied as 1 + AttachAttrParam
}

/// <summary>Upgrade and re-roll costs.</summary>
[Record, TableKey(nameof(EquipPinJie), nameof(Quality), nameof(Prefix))]
public sealed partial class EquipReforgeConfig
{
    public uint EquipPinJie; // Grade
    public byte Quality;
    public byte Prefix;

    [References(typeof(CurrencyTypeConfig))]
    public int MoneyType; // Cost of a higher quality
    public int MoneyNum;
    public int DecomposeMoneyNum; // Returned when the piece is broken down

    [References(typeof(CurrencyTypeConfig))]
    public int XiLianMoneyType; // Cost of re-rolling the extra attributes
    public int XiLianMoneyNum;
    public int MinPlayerLv;
}

/// <summary>An equipment reward with fixed attributes (BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP).</summary>
[Record, TableKey(nameof(BootyID))]
public sealed partial class EquipBootyConfig
{
    public uint BootyID;

    [References(typeof(EquipConfig))]
    public uint EquipID;
    public byte Level;
    public byte EquipQuality;
    public byte EquipPrefix;

    [Fixed(4)]
    public ResZhaoShiAttrImpactData[] EquipExtraAttr;
}

/// <summary>Set bonus of a grade and quality.</summary>
[Record, TableKey(nameof(PinJie), nameof(Quality))]
public sealed partial class EquipQualitySuitConfig
{
    public int PinJie; // Grade
    public int Quality;

    [Fixed(4)]
    public ResAttrImpactData[] ImpactData;
    public int Level;

    [MaxBytes(64)]
    public string Icon;
}

/// <summary>One star level of one slot.</summary>
[Record, TableKey(nameof(EquipType), nameof(StarLv))]
public sealed partial class EquipUpStarLvConfig
{
    public uint EquipType; // EquipPosDefine
    public uint StarLv;
    public uint MinPlayerLv;
    public int WakeUpLv; // Awakening that the star belongs to

    [Fixed(3)]
    public EquipUpStarCostItemCfg[] EquipUpStarCostList; // One of them pays for the next star

    [References(typeof(CurrencyTypeConfig))]
    public uint CostMoneyType;
    public uint CostMoneyCnt;
    public uint FullWishVal; // Wish value that fills the wish bar
    public float AttrAddRate;

    [Fixed(3)]
    public ResAttrImpactData[] ImpactData; // Attributes of the star level
}

/// <summary>One item that a star-up can be paid with.</summary>
[Record]
public sealed partial class EquipUpStarCostItemCfg
{
    [References(typeof(GoodsConfig))]
    public uint ItemID;
    public uint ItemCnt;
    public uint SuccRate;
    public uint WishVal;
}

/// <summary>One suit.</summary>
[Record, TableKey(nameof(SuitID))]
public sealed partial class EquipSuitConfig
{
    public int SuitID;

    [References(typeof(TextConfig))]
    public uint SuitNameTextId;

    [References(typeof(TextConfig))]
    public uint SuitAbbTextId; // Short name

    [Fixed(4)]
    public SuitActiveConfig[] SuitActiveList; // Bonuses by number of pieces
}

/// <summary>The bonus of wearing some pieces of a suit.</summary>
[Record]
public sealed partial class SuitActiveConfig
{
    public int Num; // Pieces needed
    public ResAttrImpactData ImpactData; // Attribute granted
}

/// <summary>One entry of an extra-attribute plan.</summary>
[Record, TableKey(nameof(PlanID), nameof(AttrIdx))]
public sealed partial class ExtraAttrCfg
{
    public int PlanID;
    public int AttrIdx; // Index within the plan
    public int Weight;
    public ResZhaoShiAttrImpactData ImpactData;
}

/// <summary>The slots of equipment.</summary>
public enum EquipPosDefine
{
    EquipNone = 0,
    EquipHat = 1,
    EquipCloth = 2,
    EquipGlove = 3,
    EquipBelt = 4,
    EquipPants = 5,
    EquipShoe = 6,
    EquipMAX = 7,
}
