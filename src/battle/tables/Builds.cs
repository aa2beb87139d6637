namespace Holm.Battle.Tables;

/// <summary>A build condition (type and two parameters).</summary>
[BattleRecord]
public sealed partial class BuildConditionData
{
    public uint Type;
    public uint Param1;
    public uint Param2;
}

/// <summary>A build group in a build library with its weight.</summary>
[BattleRecord]
public sealed partial class BuildLibraryConfig
{
    public uint LibraryID;
    public uint GroupID;
    public uint Weight;
}

/// <summary>One build (random upgrade): group, trigger, affix effect group, activation, relation, weight, selection limit, three depend and two conflict conditions.</summary>
[BattleRecord]
public sealed partial class BuildConfig
{
    public uint GroupID;
    public uint BuildID;
    public byte TriggerType;
    public uint AffixEffectGroupID;
    public uint ActiveType;
    public uint RelevanceID;
    public uint Weight;
    public uint MaxSelectCount;

    [Fixed(3)]
    public BuildConditionData[] DependCondition;

    [Fixed(2)]
    public BuildConditionData[] ConflictCondition;
}

/// <summary>An affix effect in an effect group: effect type and linked effect id.</summary>
[BattleRecord]
public sealed partial class AffixEffectGroupCfg
{
    public uint EffectGroupID;
    public uint AffixEffectType;
    public uint AffixEffectLinkID;
}

/// <summary>A skill affix: sub-skills to add and remove, buffs to add and remove with their target, attribute target and library.</summary>
[BattleRecord]
public sealed partial class AffixSkillEffectCfg
{
    public uint SkillEffectId;
    public uint SkillID;
    public uint SubSkillTargetType;

    [Fixed(3)]
    public uint[] AddSubSkillID;

    [Fixed(2)]
    public uint[] RmvSubSkillID;
    public uint BuffTargetType;
    public uint BuffITargetParam;
    public int BuffID1;
    public int BuffID2;
    public int RmvBuffID1;
    public int RmvBuffID2;
    public uint AttrTargetType;

    [Fixed(5)]
    public uint[] AttrTargetParam;
    public uint AttrLibraryID;
}
