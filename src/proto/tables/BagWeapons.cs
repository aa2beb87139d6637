using Holm.Core;

namespace ResDef;

/// <summary>One bag weapon.</summary>
[Record, TableKey(nameof(WeaponID))]
public sealed partial class BagWeaponConfig
{
    public int WeaponID; // the weapon's id
    public byte SortingID; // sort key of the weapon lists, lower first; the lists compare it after quality and level or cell count
    [MaxBytes(128)] public string Name; // name shown to the player
    public int Type;
    [References(typeof(GoodsConfig))] public int ChipItemID; // item id of the weapon's chips (the fragments that level and star it up)
    public int LinkBagItemId; // id of the battle-bag item that stands for this weapon (its merge row at level 1 gives the weapon's item icon)
    public byte Quality; // quality, a ColorQuality value 
    public byte GridCnt; // number of bag cells the piece takes (a sort key of loadout lists)
    [MaxBytes(256)] public string Desc;
    [References(typeof(SkillBaseConfg))] public int SkillID; // the weapon's skill
    [References(typeof(BuffConfig))] public int BuffID; // the weapon's buff
    public byte IsHidden; // 1: the weapon is not listed while the player does not own it
    public int UnlockType; // BagWeaponUnlockType: 0 none, 1 chapter, 2 player level, 3 chips
    public int UnlockParam; // the chapter, level or chip count of UnlockType
    [Fixed(2), MaxBytes(128)] public string[] Title; // two title lines of the detail screens
    [MaxBytes(128)] public string BoxShape; // sprite name of the weapon's shape outline
    // element kind, the battle's SkillMagicType (0 none, 1 physical, 2 ice, 3 fire, 4 poison, 5 thunder); grid effects of trigger type 1 test it 
    public uint MagicType;
    // damage kind, the battle's SkillDamageType (0 none, 1 bullet, 2 blast, 3 ground); grid effects of trigger type 2 test it 
    public uint DamageType;
    [MaxBytes(128)] public string WeaponResearchIcon; // sprite name used by the research screens and tips
    public float UIScale; // scale of the weapon picture on the detail screens
    public float UIRotate; // rotation of that picture about the view axis, in degrees
    public byte UIOverTurn; // 1: the picture is mirrored (its vertical scale negated)
    public float UIOffsetX; // horizontal offset of the picture
    public float UIOffsetY; // vertical offset of the picture
    public int SampleID;
}

/// <summary>One level of one weapon: what it grants and what the next level costs.</summary>
[Record, TableKey(nameof(WeaponID), nameof(Level))]
public sealed partial class BagWeaponUpLevelConfig
{
    [References(typeof(BagWeaponConfig))] public int WeaponID;
    public int Level;
    [MaxBytes(128)] public string IconAssist;
    [MaxBytes(128)] public string Icon; // sprite name of the weapon's icon at this level
    [MaxBytes(128)] public string BigIcon; // sprite name of its large picture at this level
    public int MinStar; // star level the weapon needs to reach this level
    public int Fight; // fight value of the weapon at this level (added to the star row's Fight)
    public int NeedMoneyType; // currency (CurrencyType) paid to rise from this level to the next
    public int NeedMoneyCnt; // amount of that currency
    public int CostFragment; // chips needed to rise from this level to the next
    [Fixed(2)] public BagWeaponCostGoods[] NeedItem; // items needed to rise from this level to the next
    [Fixed(4)] public BagWeaponShowAttrData[] ShowAttrData; // attributes shown for this level; an entry whose ShowType is 0 or less is empty
    [Fixed(3)] public ResAttrImpactData[] WeaponImpactData; // attribute changes on the weapon at this level
    [Fixed(2)] public ResAttrImpactData[] RoleAttrImpactData; // attribute changes on the player at this level
}

/// <summary>One item cost.</summary>
[Record]
public sealed partial class BagWeaponCostGoods
{
    public int ItemID;
    public int ItemCnt;
}

/// <summary>One shown attribute.</summary>
[Record]
public sealed partial class BagWeaponShowAttrData
{
    public int ShowType; // display kind (ItemShowType)
    public float ShowTypeParam;
}

/// <summary>One star of one weapon.</summary>
[Record, TableGroup(nameof(WeaponID))]
public sealed partial class BagWeaponStarConfig
{
    [References(typeof(BagWeaponConfig))] public int WeaponID;
    public int Star; // the star level
    public int Fight; // fight value added at this star
    public int UnlockLv; // weapon level needed to reach this star
    [Fixed(2)] public BagWeaponCostGoods[] NeedItem; // items needed to reach this star
    public int CostFragment; // chips needed to reach this star
    [MaxBytes(1024)] public string Desc; // description of the star's effect
    public int GroupID; // attribute group that ImpactData adds to while the weapon's star level is at least Star; 0: none
    [Fixed(2)] public ResAttrImpactData[] ImpactData; // the attribute changes
}

/// <summary>An attribute bonus that a weapon level unlocks.</summary>
[Record, TableGroup(nameof(WeaponID))]
public sealed partial class BagWeaponLvAttrConfig
{
    [References(typeof(BagWeaponConfig))] public int WeaponID;
    public int Level; // weapon level from which the bonus applies
    [MaxBytes(1024)] public string Desc;
    public int GroupID; // attribute group that ImpactData adds to; 0: none
    [Fixed(2)] public ResAttrImpactData[] ImpactData; // the attribute changes
}

/// <summary>One loadout slot.</summary>
[Record, TableKey(nameof(SlotID))]
public sealed partial class WeaponBagSlotConfig
{
    public int SlotID; // slot number
    // how a locked slot is explained: 1 clearing the chapter UnlockParam (its name from the chapter table, else the number), 2 reaching level
    // UnlockParam; other values give no explanation
    public int UnlockType;
    public int UnlockParam; // chapter id or level
    public byte IsHidden; // 1: the slot is hidden while locked
}

/// <summary>A build skill of a weapon.</summary>
[Record, TableGroup(nameof(WeaponID))]
public sealed partial class BagWeaponSkillUnlockCfg
{
    [References(typeof(BagWeaponConfig))] public int WeaponID;
    public int UnlockLv;
    [References(typeof(BuildConfig))] public int BuildID;
    public byte IsDefaultGet; // 1: owned without unlocking
}

/// <summary>One attribute display kind.</summary>
[Record, TableKey(nameof(ShowType))]
public sealed partial class BagWeaponShowTypeConfig
{
    public int ShowType; // the kind (ItemShowType)
    [MaxBytes(128)] public string ShowTypeName; // label shown beside the value
    [MaxBytes(128)] public string TypeIcon; // sprite name of the kind's icon
}

/// <summary>A weapon that the wish selection offers.</summary>
[Record, TableKey(nameof(BagWeaponID))]
public sealed partial class BagWeaponWishSelectConfig
{
    public uint BagWeaponID;
    [References(typeof(GoodsConfig))] public uint ChipItemID;
    public int DebrisCnt; // number of chips
    public int UnlockType;
    public int UnlockParam;
}

/// <summary>One codex entry of a bag weapon.</summary>
[Record, TableKey(nameof(ID))]
public sealed partial class BagWeaponTuJianConfig
{
    public int ID; // the entry
    [References(typeof(BagWeaponConfig))] public int RelationBagWeaponID; // the bag weapon it belongs to
    public int MergeLv; // merge level of the entry
    public int CurrencyType; // currency of the entry (CurrencyType)
    public int CurrencyCnt; // amount of that currency
    [MaxBytes(128)] public string NameID;
    [MaxBytes(256)] public string DescID;
}

public enum ItemShowType
{
    AttackType = 1, TargetType = 2, CDType = 3, ShootType = 4, HPType = 5, RecoverHPType = 6, RecoverHPPercentType = 7,
    RecoverShieldType = 8, RecoverShieldPercentType = 9, BagCurrency = 10, HPRatioType = 11,
}
