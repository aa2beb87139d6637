using Holm.Core;

namespace ResDef;

/// <summary>One super weapon.</summary>
[Record, TableKey(nameof(SuperWeaponID))]
public sealed partial class SuperWeaponBaseConfig
{
    public uint SuperWeaponID;
    [MaxBytes(128)] public string Name; // name shown to the player
    public int LinkBagItemId; // the battle-bag item that stands for it (its merge row at level 1 gives the icon)
    public uint Quality; // quality (ColorQuality)
    // 1: while the player does not own the super weapon it is hidden, unless the player holds at least one CostItemID item (always hidden when
    // CostItemID is 0)
    public byte IsDefaultHide;
    public byte IsUnlcok;
    public int CostCurrencyType; // currency (CurrencyType) paid to activate it
    public int CostCurrencyCnt; // amount of that currency
    [References(typeof(GoodsConfig))] public int CostItemID; // item paid to activate it; 0: none
    public int CostItemCnt; // number of those items
    [References(typeof(SkillBaseConfg))] public int SkillID;
    [Fixed(2), MaxBytes(128)] public string[] Title; // two title lines
    [MaxBytes(128)] public string BoxShape; // sprite name of its shape outline
    [MaxBytes(128)] public string BoxShapeMiddle; // sprite name of the middle-sized outline
    public uint MagicType; // element kind (as in)
    public uint DamageType; // damage kind (as in BagWeaponConfig)
    [MaxBytes(128)] public string WeaponResearchIcon; // sprite name used by screens and tips
    public float BigWeaponRotate; // rotation of the large picture about the view axis, in degrees
    [Fixed(2)] public int[] EffectIDs; // visual effects shown with the super weapon
}

/// <summary>The recipe of one super weapon.</summary>
[Record, TableKey(nameof(SuperWeaponID))]
public sealed partial class SuperWeaponMergeConfig
{
    public uint SuperWeaponID;
    [Fixed(4)] public SuperWeaponMergeItem[] MergeItem; // the bag weapons merged into it; an entry whose ID is 0 holds no weapon
    public byte IsNeedPre; // 1: activation requires every listed weapon to be owned and at least at its CultivateLevel
}

/// <summary>One ingredient.</summary>
[Record]
public sealed partial class SuperWeaponMergeItem
{
    public int ID; // the bag weapon
    public int Level; // merge level the piece needs in battle
    public int CultivateLevel; // weapon level needed for activation when IsNeedPre is 1
}

/// <summary>One star of one super weapon.</summary>
[Record, TableGroup(nameof(SuperWeaponID))]
public sealed partial class SuperWeaponStarConfig
{
    public uint SuperWeaponID;
    public int Star; // the star level
    [References(typeof(GoodsConfig))] public int CostItemID; // item paid to rise from this star to the next; 0: none
    public int CostItemCnt; // number of those items
    public int CostCurrencyType; // currency paid to rise from this star to the next
    public int CostCurrencyCnt; // amount of that currency
    [MaxBytes(1024)] public string Desc;
    [Fixed(3)] public ResAttrImpactData[] WeaponImpactData; // attribute changes on the super weapon at this star
    public int GroupID; // attribute group that ImpactData adds to; 0: none
    [Fixed(2)] public ResAttrImpactData[] ImpactData; // the group's attribute changes
    [Fixed(2)] public ResAttrImpactData[] RoleAttrImpactData; // attribute changes on the player
    [Fixed(4)] public BagWeaponShowAttrData[] ShowImpactData; // attributes shown for this star; an entry whose ShowType is 0 or less is empty
}

/// <summary>A build skill of a super weapon.</summary>
[Record, TableGroup(nameof(SuperWeaponID))]
public sealed partial class SuperWeaponSkillUnlockCfg
{
    public uint SuperWeaponID;
    public int UnlockStar; // star level that unlocks the skill
    [References(typeof(BuildConfig))] public int BuildID;
}
