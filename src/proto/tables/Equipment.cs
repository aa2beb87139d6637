using Holm.Core;

namespace ResDef;

/// <summary>One equipment item.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class EquipConfig
{
    public uint ItemID; // equipment item id
    [MaxBytes(64)] public string NameText;
    [MaxBytes(64)] public string Icon; // icon for male and default body types
    [MaxBytes(64)] public string IconFemale; // icon for the female body type; empty means use Icon
    public uint EquipModelID; // model of the worn piece
    public uint TendencyDesTextId;
    [MaxBytes(1024)] public string DescriptionText;
    public int PinJie; // grade
    public int Type; // EquipPosDefine
    public uint ItemSort; // sort order
    public int WearMinLv; // player level needed to wear it
    [Fixed(4)] public ResAttrImpactData[] ImpactData; // base attributes
    [References(typeof(BuffConfig))] public int BuffID;
    public byte WeaponType;
    [References(typeof(FashionConfig))] public int FashionID;
    [References(typeof(EquipSuitConfig))] public int SuitID; // suit of the piece (EquipSuitConfig)
    public int ExtraAttrLibID; // library of extra attributes
    [Fixed(6)] public EquipOpenHoleConfig[] OpenHoleList; // the piece's sockets
}

/// <summary>One socket of a piece.</summary>
[Record]
public sealed partial class EquipOpenHoleConfig
{
    public int OpenLevel; // level at which the socket opens
    public int StoneType; // kind of stone the socket takes
}

/// <summary>One slot.</summary>
[Record, TableKey(nameof(Type))]
public sealed partial class EquipTypeConfig
{
    public int Type; // EquipPosDefine
    [MaxBytes(64)] public string SlotIcon;
    [MaxBytes(64)] public string TypeNameTextId; // display name of the slot, stored as text
    [MaxBytes(64)] public string TypeIcon; // icon of the slot type
}

/// <summary>One level of one slot.</summary>
[Record, TableKey(nameof(Type), nameof(Level))]
public sealed partial class EquipUpLevelConfig
{
    public uint Type; // slot
    public uint Level; // equipment level
    [Fixed(3)] public ResAttrImpactData[] ImpactData; // attributes the level adds
    public int MoneyType; // currency of the level-up cost
    public int MoneyNum; // amount of that currency
    public int ItemID; // item of the level-up cost
    public int ItemNum; // count of that item
}

/// <summary>Level cap.</summary>
[Record, TableKey(nameof(PinJie), nameof(Quality))]
public sealed partial class EquipMaxUpLevelConfig
{
    public int PinJie; // grade
    public int Quality;
    public uint MaxLevel; // highest equipment level for that grade and quality
}

/// <summary>One quality and prefix.</summary>
[Record, TableKey(nameof(Quality), nameof(Prefix))]
public sealed partial class EquipPrefixParamConfig
{
    public int Quality;
    public int Prefix;
    [MaxBytes(128)] public string PrefixNameTextId; // display name of the prefix, stored as text
    public int ExtraAttrNum; // number of extra attributes a piece of this quality and prefix has
    public float LevelParam; // bonus ratio on the base attributes, applied as 1 + LevelParam
    public float AttachAttrParam; // bonus ratio on the extra attributes, applied as 1 + AttachAttrParam
}

/// <summary>Upgrade and re-roll costs.</summary>
[Record, TableKey(nameof(EquipPinJie), nameof(Quality), nameof(Prefix))]
public sealed partial class EquipReforgeConfig
{
    public uint EquipPinJie; // grade
    public byte Quality;
    public byte Prefix;
    public int MoneyType; // currency of the quality upgrade
    public int MoneyNum;
    public int DecomposeMoneyNum; // currency returned when the piece is broken down
    public int XiLianMoneyType; // currency of re-rolling the extra attributes
    public int XiLianMoneyNum;
    public int MinPlayerLv; // player level needed
}

/// <summary>An equipment reward with fixed attributes (BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP).</summary>
[Record, TableKey(nameof(BootyID))]
public sealed partial class EquipBootyConfig
{
    public uint BootyID; // reward id
    public uint EquipID; // equipment item given
    public byte Level;
    public byte EquipQuality;
    public byte EquipPrefix;
    [Fixed(4)] public ResZhaoShiAttrImpactData[] EquipExtraAttr;
}

/// <summary>Set bonus of a grade and quality.</summary>
[Record, TableKey(nameof(PinJie), nameof(Quality))]
public sealed partial class EquipQualitySuitConfig
{
    public int PinJie; // grade
    public int Quality;
    [Fixed(4)] public ResAttrImpactData[] ImpactData; // attributes granted
    public int Level;
    [MaxBytes(64)] public string Icon;
}

/// <summary>One star level of one slot.</summary>
[Record, TableKey(nameof(EquipType), nameof(StarLv))]
public sealed partial class EquipUpStarLvConfig
{
    public uint EquipType; // slot
    public uint StarLv;
    public uint MinPlayerLv; // player level needed
    public int WakeUpLv; // awakening level of this star level
    [Fixed(3)] public EquipUpStarCostItemCfg[] EquipUpStarCostList; // item costs that may be paid
    public uint CostMoneyType; // currency of the star-up cost
    public uint CostMoneyCnt; // amount
    public uint FullWishVal; // wish value that fills the wish bar
    public float AttrAddRate; // attribute bonus rate of the star level
    [Fixed(3)] public ResAttrImpactData[] ImpactData; // attributes of the star level
}

/// <summary>One item that a star-up can be paid with.</summary>
[Record]
public sealed partial class EquipUpStarCostItemCfg
{
    public uint ItemID;
    public uint ItemCnt;
    public uint SuccRate; // success rate
    public uint WishVal; // wish value gained
}

/// <summary>Set bonus of a star level.</summary>
[Record, TableKey(nameof(SuitStarLv))]
public sealed partial class EquipStarLvSuitConfig
{
    public uint SuitStarLv;
    public uint SuitNameTextId; // text id of the set name
    public uint EffectID;
    [Fixed(5)] public ResAttrImpactData[] ImpactData; // attributes granted
    public uint WakeUpStep;
    public uint WakeUpLv;
    public int Level;
    [MaxBytes(64)] public string Icon;
    [MaxBytes(1024)] public string SuitStarDesc;
}

/// <summary>One suit.</summary>
[Record, TableKey(nameof(SuitID))]
public sealed partial class EquipSuitConfig
{
    public int SuitID;
    public uint SuitNameTextId;
    public uint SuitAbbTextId; // text id of its short name
    [Fixed(4)] public SuitActiveConfig[] SuitActiveList; // bonuses by number of pieces
}

/// <summary>The bonus of wearing some pieces of a suit.</summary>
[Record]
public sealed partial class SuitActiveConfig
{
    public int Num; // pieces needed
    public ResAttrImpactData ImpactData; // attribute granted
}

/// <summary>Attributes that every piece of a slot has at a level.</summary>
[Record, TableKey(nameof(EquipType), nameof(EquipLevel))]
public sealed partial class EquipLvFixAttrConfig
{
    public int EquipType; // slot
    public uint EquipLevel; // equipment level
    [Fixed(2)] public ResAttrImpactData[] ImpactData; // attributes
}

/// <summary>One entry of an extra-attribute plan.</summary>
[Record, TableKey(nameof(PlanID), nameof(AttrIdx))]
public sealed partial class ExtraAttrCfg
{
    public int PlanID;
    public int AttrIdx; // index within the plan
    public int Weight; // weight of the entry
    public ResZhaoShiAttrImpactData ImpactData; // the attribute
}

/// <summary>One stone.</summary>
[Record, TableKey(nameof(ItemID))]
public sealed partial class StoneConfig
{
    public uint ItemID;
    public byte Quality;
    public byte Type;
    public int Level;
    [Fixed(2)] public ResAttrImpactData[] ImpactData; // attributes
}

public enum EquipPosDefine
{
    EquipNone = 0, EquipHat = 1, EquipCloth = 2, EquipGlove = 3, EquipBelt = 4, EquipPants = 5, EquipShoe = 6, EquipMAX = 7,
}
