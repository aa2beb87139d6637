using Holm.Core;

namespace ResDef;

/// <summary>One bag weapon.</summary>
[Record, TableKey(nameof(WeaponID))]
public sealed partial class BagWeaponConfig
{
    [InBattle]
    public int WeaponID;
    public byte SortingID; // Lower first, after quality and level

    [MaxBytes(128)]
    public string Name;
    public int Type;

    [References(typeof(GoodsConfig))]
    public int ChipItemID; // Levels and stars the weapon up

    [InBattle, References(typeof(BattleBagItemConfig))]
    public int LinkBagItemId; // The piece in the merge bag; its merge row at level 1 gives the icon
    public byte Quality; // ColorQuality
    public byte GridCnt; // Cells the piece takes

    [MaxBytes(256)]
    public string Desc;

    [InBattle, References(typeof(SkillBaseConfg))]
    public int SkillID;

    [InBattle, References(typeof(BuffConfig))]
    public int BuffID;
    public byte IsHidden; // 1: the weapon is not listed while the player does not own it
    public int UnlockType; // BagWeaponUnlockType
    public int UnlockParam; // The chapter, level or chip count of UnlockType

    [Fixed(2), MaxBytes(128)]
    public string[] Title; // Two title lines of the detail screens

    [MaxBytes(128)]
    public string BoxShape; // Sprite name of the weapon's shape outline

    [InBattle]
    public uint MagicType; // SkillMagicType

    [InBattle]
    public uint DamageType; // SkillDamageType

    [MaxBytes(128)]
    public string WeaponResearchIcon; // Sprite name used by the research screens and tips
    public float UIScale; // The picture on the detail screens
    public float UIRotate; // Degrees
    public byte UIOverTurn; // 1: mirrored
    public float UIOffsetX;
    public float UIOffsetY;

    [References(typeof(SampleLevelConfig))]
    public int SampleID;
}

/// <summary>One level of one weapon: what it grants and what the next level costs.</summary>
[Record, TableKey(nameof(WeaponID), nameof(Level)), TableGroup(nameof(WeaponID))]
public sealed partial class BagWeaponUpLevelConfig
{
    [InBattle, References(typeof(BagWeaponConfig))]
    public int WeaponID;

    [InBattle]
    public int Level;

    [InBattle, MaxBytes(128)]
    public string IconAssist;

    [MaxBytes(128)]
    public string Icon;

    [MaxBytes(128)]
    public string BigIcon;
    public int MinStar; // Star needed for this level
    public int Fight; // Fight value, added to that of the star

    [References(typeof(CurrencyTypeConfig))]
    public int NeedMoneyType; // Cost of the next level
    public int NeedMoneyCnt;
    public int CostFragment; // Chips for the next level

    [Fixed(2)]
    public BagWeaponCostGoods[] NeedItem;

    [Fixed(4)]
    public BagWeaponShowAttrData[] ShowAttrData; // Entries without ShowType are empty

    [InBattle, Fixed(3)]
    public ResAttrImpactData[] WeaponImpactData; // On the weapon

    [InBattle, Fixed(2)]
    public ResAttrImpactData[] RoleAttrImpactData; // On the player
}

/// <summary>One item cost.</summary>
[Record]
public sealed partial class BagWeaponCostGoods
{
    [References(typeof(GoodsConfig))]
    public int ItemID;
    public int ItemCnt;
}

/// <summary>One shown attribute.</summary>
[Record]
public sealed partial class BagWeaponShowAttrData
{
    [References(typeof(BagWeaponShowTypeConfig))]
    public int ShowType; // ItemShowType
    public float ShowTypeParam;
}

/// <summary>One star of one weapon.</summary>
[Record, TableKey(nameof(WeaponID), nameof(Star)), TableGroup(nameof(WeaponID))]
public sealed partial class BagWeaponStarConfig
{
    [InBattle, References(typeof(BagWeaponConfig))]
    public int WeaponID;

    [InBattle]
    public int Star;
    public int Fight; // Fight value added at this star

    [InBattle]
    public int UnlockLv; // Weapon level needed to reach this star

    [Fixed(2)]
    public BagWeaponCostGoods[] NeedItem; // Cost of reaching this star
    public int CostFragment; // Chips for reaching this star

    [MaxBytes(1024)]
    public string Desc;

    [InBattle]
    public int GroupID; // Attribute group that ImpactData adds to from this star on; 0: none

    [InBattle, Fixed(2)]
    public ResAttrImpactData[] ImpactData;
}

/// <summary>An attribute bonus that a weapon level unlocks.</summary>
[Record, TableGroup(nameof(WeaponID))]
public sealed partial class BagWeaponLvAttrConfig
{
    [InBattle, References(typeof(BagWeaponConfig))]
    public int WeaponID;

    [InBattle]
    public int Level; // Weapon level from which the bonus applies

    [MaxBytes(1024)]
    public string Desc;

    [InBattle]
    public int GroupID; // Attribute group that ImpactData adds to; 0: none

    [InBattle, Fixed(2)]
    public ResAttrImpactData[] ImpactData;
}

/// <summary>One loadout slot.</summary>
[Record, TableKey(nameof(SlotID))]
public sealed partial class WeaponBagSlotConfig
{
    public int SlotID;
    public int UnlockType; // WeaponBagSlotUnlockType
    public int UnlockParam; // the level to reach, or the chapter to clear
    public byte IsHidden; // 1: the slot is hidden while locked
}

/// <summary>What opens a loadout slot.</summary>
public enum WeaponBagSlotUnlockType
{
    WEAPON_BAG_SLOT_UNLOCK_TYPE_NONE = 1,
    WEAPON_BAG_SLOT_UNLOCK_TYPE_LEVEL = 2,
    WEAPON_BAG_SLOT_UNLOCK_TYPE_CHAPTER = 3,
}

/// <summary>A build skill of a weapon.</summary>
[Record, InBattle, TableGroup(nameof(WeaponID))]
public sealed partial class BagWeaponSkillUnlockCfg
{
    [References(typeof(BagWeaponConfig))]
    public int WeaponID;
    public int UnlockLv;

    [References(typeof(BuildConfig))]
    public int BuildID;
    public byte IsDefaultGet; // 1: owned without unlocking
}

/// <summary>One attribute display kind.</summary>
[Record, TableKey(nameof(ShowType))]
public sealed partial class BagWeaponShowTypeConfig
{
    public int ShowType; // ItemShowType

    [MaxBytes(128)]
    public string ShowTypeName; // Label shown beside the value

    [MaxBytes(128)]
    public string TypeIcon;
}

/// <summary>A weapon that the wish selection offers.</summary>
[Record, TableKey(nameof(BagWeaponID))]
public sealed partial class BagWeaponWishSelectConfig
{
    [References(typeof(BagWeaponConfig))]
    public uint BagWeaponID;

    [References(typeof(GoodsConfig))]
    public uint ChipItemID;
    public int DebrisCnt; // Number of chips
    public int UnlockType;
    public int UnlockParam;
}

/// <summary>One codex entry of a bag weapon.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class BagWeaponTuJianConfig
{
    public int ID;

    [References(typeof(BagWeaponConfig))]
    public int RelationBagWeaponID;
    public int MergeLv;

    [References(typeof(CurrencyTypeConfig))]
    public int CurrencyType; // CurrencyType of the entry's reward
    public int CurrencyCnt;

    [MaxBytes(128)]
    public string NameID; // The name itself

    [MaxBytes(256)]
    public string DescID; // The description itself
}

/// <summary>Kinds of weapon values that screens show.</summary>
public enum ItemShowType
{
    AttackType = 1,
    TargetType = 2,
    CDType = 3,
    ShootType = 4,
    HPType = 5,
    RecoverHPType = 6,
    RecoverHPPercentType = 7,
    RecoverShieldType = 8,
    RecoverShieldPercentType = 9,
    BagCurrency = 10,
    HPRatioType = 11,

    /// <summary>What a single monster suffers in ten seconds; the parameter is the number of hits.</summary>
    TenSecondsType = 12,
}

/// <summary>What brings a player a weapon.</summary>
public enum BagWeaponUnlockType
{
    None = 0, // Only what pays it out
    Chapter = 1,
    Level = 2,
    Chips = 3,
}
