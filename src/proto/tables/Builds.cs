using Holm.Core;

namespace ResDef;

/// <summary>One build.</summary>
[Record, TableKey(nameof(BuildID))]
public sealed partial class BuildConfig
{
    public uint GroupID; // build group from which offers draw it
    public uint BuildID;
    // where the build takes effect: with 0 it is skipped when it comes from the player's standing builds or from a weapon element; with 1 it
    // is skipped when it comes from a piece's merge levels
    public byte TriggerType;
    public uint ShowGroupID; // display group: builds of one group show as one entry in the pause screen and the GM panel; 0: none
    [References(typeof(AffixEffectGroupCfg))] public uint AffixEffectGroupID; // the affix effect group that the build applies (AffixEffectGroupCfg)
    public uint ActiveType;
    public uint RelevanceID; // bag weapon that must be in the player's loadout for the build to be offered; 0: none
    public uint Weight; // draw weight within its group; 0: never offered
    public uint MaxSelectCount; // the build is offered only while it has been selected fewer times than this
    [MaxBytes(128)] public string Name;
    [MaxBytes(128)] public string Icon;
    [MaxBytes(512)] public string Desc;
    // conditions that must all hold for the build to be offered; entries of Type 0 are skipped
    [Fixed(3)] public BuildConditionData[] DependCondition;
    [Fixed(2)] public BuildConditionData[] ConflictCondition; // conditions none of which may hold; entries of Type 0 are skipped
    public int ShowType; // 1 or more: the build is not listed in the pause screen
    public uint Quaintly; // quality shown (ColorQuality)
}

/// <summary>One offer condition.</summary>
[Record]
public sealed partial class BuildConditionData
{
    // 1: build Param1 selected at least Param2 times; 2: bag weapon Param1 at least at level Param2 in the loadout; 3: main gun skill level at
    // least Param1; 4: one of the player's weapon elements is of element type Param1; 5: the player's weapon-element builds include Param1 (4
    // and 5 fail when Param1 is 0 or the player has no weapon element); 0: no condition; other values always hold
    public uint Type;
    public uint Param1; // first parameter
    public uint Param2; // second parameter
}

/// <summary>One group of a build library.</summary>
[Record, TableGroup(nameof(LibraryID))]
public sealed partial class BuildLibraryConfig
{
    public uint LibraryID;
    public uint GroupID; // a build group (BuildConfig.GroupID)
    public uint Weight; // weight of the group within the library
}

/// <summary>One effect of an affix effect group.</summary>
[Record, TableGroup(nameof(EffectGroupID))]
public sealed partial class AffixEffectGroupCfg
{
    public uint EffectGroupID;
    // AffixEffectType: 0 AFFIX_EFFECT_TYPE_NONE, 1 AFFIX_EFFECT_TYPE_SKILL (a skill effect, AffixSkillEffectCfg), 2 AFFIX_EFFECT_TYPE_GPSKILL
    // (a gameplay skill)
    [References(typeof(AffixSkillEffectCfg))] public uint AffixEffectType;
    public uint AffixEffectLinkID; // the skill effect or gameplay skill
}

/// <summary>One skill effect.</summary>
[Record, TableKey(nameof(SkillEffectId))]
public sealed partial class AffixSkillEffectCfg
{
    public uint SkillEffectId;
    [References(typeof(SkillBaseConfg))] public uint SkillID; // the skill that the effect changes
    public uint SubSkillTargetType; // who gets the sub-skill changes: 0 none, 1 bag weapon, 2 main player
    [Fixed(3)] public uint[] AddSubSkillID; // sub-skills added (0: none)
    [Fixed(2)] public uint[] RmvSubSkillID; // sub-skills removed
    public uint BuffTargetType; // who gets the buffs: 0 none, 1 bag weapon, 2 main player, 3 player and bag weapons
    public uint BuffITargetParam; // parameter of the buff target
    [References(typeof(BuffConfig))] public int BuffID1; // first buff added
    [References(typeof(BuffConfig))] public int BuffID2; // second buff added
    [References(typeof(BuffConfig))] public int RmvBuffID1; // first buff removed
    [References(typeof(BuffConfig))] public int RmvBuffID2; // second buff removed
    public uint AttrTargetType; // who gets the attribute changes: 0 none, 1 bag weapon, 2 main player, 3 a group of bag weapons
    [Fixed(5)] public uint[] AttrTargetParam; // parameters of the attribute target
    public uint AttrLibraryID; // the attribute rows applied
}

public enum AffixEffectType
{
    AFFIX_EFFECT_TYPE_NONE = 0, AFFIX_EFFECT_TYPE_SKILL = 1, AFFIX_EFFECT_TYPE_GPSKILL = 2,
}
