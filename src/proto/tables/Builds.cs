using Holm.Core;

namespace ResDef;

/// <summary>One build.</summary>
[Record, TableKey(nameof(BuildID))]
public sealed partial class BuildConfig
{
    [InBattle]
    public uint GroupID; // Offers draw from a group

    [InBattle]
    public uint BuildID;

    [InBattle]
    public byte TriggerType; // 0: not as a standing build or from a weapon element; 1: not from a piece's merge levels
    public uint ShowGroupID; // Builds of a group show as one entry; 0: none

    [InBattle, References(typeof(AffixEffectGroupCfg))]
    public uint AffixEffectGroupID;

    [InBattle]
    public uint ActiveType;

    [InBattle, References(typeof(BagWeaponConfig))]
    public uint RelevanceID; // Offered only with this weapon in the loadout; 0: always

    [InBattle]
    public uint Weight; // 0: never offered

    [InBattle]
    public uint MaxSelectCount; // Offered until it was chosen so often

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(128)]
    public string Icon;

    [MaxBytes(512)]
    public string Desc;

    [InBattle, Fixed(3)]
    public BuildConditionData[] DependCondition; // All must hold

    [InBattle, Fixed(2)]
    public BuildConditionData[] ConflictCondition; // None may hold
    public int ShowType; // 0: listed in the pause screen
    public uint Quaintly; // Quality (ColorQuality)
}

/// <summary>One offer condition.</summary>
[Record, InBattle]
public sealed partial class BuildConditionData
{
    // 0 none; 1 build Param1 chosen Param2 times; 2 weapon Param1 at level Param2; 3 gun at level Param1; 4 weapon element of kind Param1; 5
    // element build Param1
    public uint Type;
    public uint Param1;
    public uint Param2;
}

/// <summary>One group of a build library.</summary>
[Record, InBattle, TableGroup(nameof(LibraryID))]
public sealed partial class BuildLibraryConfig
{
    public uint LibraryID;
    public uint GroupID; // GroupID of builds
    public uint Weight;
}

/// <summary>One effect of an affix effect group.</summary>
[Record, InBattle, TableGroup(nameof(EffectGroupID))]
public sealed partial class AffixEffectGroupCfg
{
    public uint EffectGroupID;
    public uint AffixEffectType; // AffixEffectType
    public uint AffixEffectLinkID; // Skill effect (AffixSkillEffectCfg) or gameplay skill
}

/// <summary>One skill effect.</summary>
[Record, InBattle, TableKey(nameof(SkillEffectId))]
public sealed partial class AffixSkillEffectCfg
{
    public uint SkillEffectId;

    [References(typeof(SkillBaseConfg))]
    public uint SkillID;
    public uint SubSkillTargetType; // 0 none, 1 bag weapon, 2 main player

    [Fixed(3), References(typeof(SubSkillConfg))]
    public uint[] AddSubSkillID;

    [Fixed(2), References(typeof(SubSkillConfg))]
    public uint[] RmvSubSkillID;
    public uint BuffTargetType; // 0 none, 1 bag weapon, 2 main player, 3 both
    public uint BuffITargetParam;

    [References(typeof(BuffConfig))]
    public int BuffID1; // Added

    [References(typeof(BuffConfig))]
    public int BuffID2;

    [References(typeof(BuffConfig))]
    public int RmvBuffID1; // Removed

    [References(typeof(BuffConfig))]
    public int RmvBuffID2;
    public uint AttrTargetType; // 0 none, 1 bag weapon, 2 main player, 3 some bag weapons

    [Fixed(5)]
    public uint[] AttrTargetParam;

    [References(typeof(CommAttrLibConfig))]
    public uint AttrLibraryID;
}

/// <summary>What an affix starts.</summary>
[InBattle]
public enum AffixEffectType
{
    AFFIX_EFFECT_TYPE_NONE = 0,
    AFFIX_EFFECT_TYPE_SKILL = 1, // Changes the actors' skills, buffs and attributes
    AFFIX_EFFECT_TYPE_GPSKILL = 2, // Starts a gameplay skill
}
