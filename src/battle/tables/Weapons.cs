namespace Holm.Battle.Tables;

/// <summary>One bag weapon: the bag item it is linked to, its skill and buff, magic and damage types.</summary>
[BattleRecord]
public sealed partial class BagWeaponConfig
{
    public int WeaponID;
    public int LinkBagItemId;
    public int SkillID;
    public int BuffID;
    public uint MagicType;
    public uint DamageType;
}

/// <summary>A bag weapon at one level: assist icon, three weapon modifiers and two role modifiers.</summary>
[BattleRecord]
public sealed partial class BagWeaponUpLevelConfig
{
    public int WeaponID;
    public int Level;

    [MaxBytes(128)]
    public string IconAssist;

    [Fixed(3)]
    public ResAttrImpactData[] WeaponImpactData;

    [Fixed(2)]
    public ResAttrImpactData[] RoleAttrImpactData;
}

/// <summary>A bag weapon at one merge level: two weapon modifiers.</summary>
[BattleRecord]
public sealed partial class BagWeaponMergeConfig
{
    public int WeaponID;
    public int mergeLv;

    [Fixed(2)]
    public ResAttrImpactData[] WeaponImpactData;
}

/// <summary>A bag weapon at one star: unlock level, group and two modifiers.</summary>
[BattleRecord]
public sealed partial class BagWeaponStarConfig
{
    public int WeaponID;
    public int Star;
    public int UnlockLv;
    public int GroupID;

    [Fixed(2)]
    public ResAttrImpactData[] ImpactData;
}

/// <summary>A bag weapon attribute step per level and group: two modifiers.</summary>
[BattleRecord]
public sealed partial class BagWeaponLvAttrConfig
{
    public int WeaponID;
    public int Level;
    public int GroupID;

    [Fixed(2)]
    public ResAttrImpactData[] ImpactData;
}

/// <summary>A build unlocked by a bag weapon at a level, and whether it is owned by default.</summary>
[BattleRecord]
public sealed partial class BagWeaponSkillUnlockCfg
{
    public int WeaponID;
    public int UnlockLv;
    public int BuildID;
    public byte IsDefaultGet;
}

/// <summary>Membership of a bag weapon in a weapon group.</summary>
[BattleRecord]
public sealed partial class BagWeaponGroupCfg
{
    public int GroupID;
    public int BagWeaponID;
}

/// <summary>One super weapon: linked bag item, skill, magic and damage types.</summary>
[BattleRecord]
public sealed partial class SuperWeaponBaseConfig
{
    public uint SuperWeaponID;
    public int LinkBagItemId;
    public int SkillID;
    public uint MagicType;
    public uint DamageType;
}

/// <summary>One ingredient of a super weapon recipe (item id and level).</summary>
[BattleRecord]
public sealed partial class SuperWeaponMergeItem
{
    public int ID;
    public int Level;
}

/// <summary>The recipe of a super weapon: up to four ingredients.</summary>
[BattleRecord]
public sealed partial class SuperWeaponMergeConfig
{
    public uint SuperWeaponID;

    [Fixed(4)]
    public SuperWeaponMergeItem[] MergeItem;
}

/// <summary>A super weapon at one star: three weapon modifiers, group, two modifiers and two role modifiers.</summary>
[BattleRecord]
public sealed partial class SuperWeaponStarConfig
{
    public uint SuperWeaponID;
    public int Star;

    [Fixed(3)]
    public ResAttrImpactData[] WeaponImpactData;
    public int GroupID;

    [Fixed(2)]
    public ResAttrImpactData[] ImpactData;

    [Fixed(2)]
    public ResAttrImpactData[] RoleAttrImpactData;
}

/// <summary>A build unlocked by a super weapon at a star.</summary>
[BattleRecord]
public sealed partial class SuperWeaponSkillUnlockCfg
{
    public uint SuperWeaponID;
    public int UnlockStar;
    public int BuildID;
}

/// <summary>An element item: element type, one modifier, a build.</summary>
[BattleRecord]
public sealed partial class WeaponElementBaseConfig
{
    public uint ItemID;
    public int ElementType;
    public ResAttrImpactData Attr;
    public int BuildID;
}

/// <summary>The gun at one level: two modifiers and a build flag.</summary>
[BattleRecord]
public sealed partial class GunSkillConfig
{
    public int Level;

    [Fixed(2)]
    public ResAttrImpactData[] ImpactData;
    public uint IsBuild;
}

/// <summary>The build of a gun effect.</summary>
[BattleRecord]
public sealed partial class GunBuildConfig
{
    public uint EffectID;
    public uint BuildID;
}
