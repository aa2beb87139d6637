using Holm.Core;

namespace ResDef;

/// <summary>One super weapon.</summary>
[Record, TableKey(nameof(SuperWeaponID))]
public sealed partial class SuperWeaponBaseConfig
{
    [InBattle]
    public uint SuperWeaponID;

    [MaxBytes(128)]
    public string Name;

    [InBattle, References(typeof(BattleBagItemConfig))]
    public int LinkBagItemId; // The piece in the merge bag; its merge row at level 1 gives the icon
    public uint Quality; // ColorQuality
    public byte IsDefaultHide; // 1: hidden until the player owns it or an item of CostItemID
    public byte IsUnlcok;

    [References(typeof(CurrencyTypeConfig))]
    public int CostCurrencyType; // Cost of activating it
    public int CostCurrencyCnt;

    [References(typeof(GoodsConfig))]
    public int CostItemID;
    public int CostItemCnt;

    [InBattle, References(typeof(SkillBaseConfg))]
    public int SkillID;

    [Fixed(2), MaxBytes(128)]
    public string[] Title;

    [MaxBytes(128)]
    public string BoxShape; // Sprite name of its shape outline

    [MaxBytes(128)]
    public string BoxShapeMiddle; // Sprite name of the middle-sized outline

    [InBattle]
    public uint MagicType; // SkillMagicType

    [InBattle]
    public uint DamageType; // SkillDamageType

    [MaxBytes(128)]
    public string WeaponResearchIcon; // Sprite name used by screens and tips
    public float BigWeaponRotate; // Degrees

    [Fixed(2)]
    public int[] EffectIDs;
}

/// <summary>The recipe of one super weapon.</summary>
[Record, TableKey(nameof(SuperWeaponID))]
public sealed partial class SuperWeaponMergeConfig
{
    [InBattle, References(typeof(SuperWeaponBaseConfig))]
    public uint SuperWeaponID;

    [InBattle, Fixed(4)]
    public SuperWeaponMergeItem[] MergeItem; // Entries without ID are empty
    public byte IsNeedPre; // 1: activation requires every listed weapon to be owned and at least at its CultivateLevel
}

/// <summary>One ingredient.</summary>
[Record]
public sealed partial class SuperWeaponMergeItem
{
    [InBattle, References(typeof(BagWeaponConfig))]
    public int ID;

    [InBattle]
    public int Level; // Merge level the piece needs in battle
    public int CultivateLevel; // Weapon level needed for activation when IsNeedPre is 1
}

/// <summary>One star of one super weapon.</summary>
[Record, TableKey(nameof(SuperWeaponID), nameof(Star)), TableGroup(nameof(SuperWeaponID))]
public sealed partial class SuperWeaponStarConfig
{
    [InBattle, References(typeof(SuperWeaponBaseConfig))]
    public uint SuperWeaponID;

    [InBattle]
    public int Star;

    [References(typeof(GoodsConfig))]
    public int CostItemID; // Cost of the next star; 0: none
    public int CostItemCnt;

    [References(typeof(CurrencyTypeConfig))]
    public int CostCurrencyType;
    public int CostCurrencyCnt;

    [MaxBytes(1024)]
    public string Desc;

    [InBattle, Fixed(3)]
    public ResAttrImpactData[] WeaponImpactData; // On the super weapon

    [InBattle]
    public int GroupID; // Attribute group that ImpactData adds to; 0: none

    [InBattle, Fixed(2)]
    public ResAttrImpactData[] ImpactData;

    [InBattle, Fixed(2)]
    public ResAttrImpactData[] RoleAttrImpactData; // On the player

    [Fixed(4)]
    public BagWeaponShowAttrData[] ShowImpactData; // Entries without ShowType are empty
}

/// <summary>A build skill of a super weapon.</summary>
[Record, InBattle, TableGroup(nameof(SuperWeaponID))]
public sealed partial class SuperWeaponSkillUnlockCfg
{
    [References(typeof(SuperWeaponBaseConfig))]
    public uint SuperWeaponID;
    public int UnlockStar; // Star level that unlocks the skill

    [References(typeof(BuildConfig))]
    public int BuildID;
}
