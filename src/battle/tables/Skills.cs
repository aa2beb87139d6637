namespace Holm.Battle.Tables;

/// <summary>The damage definition of a skill or damage over time (magic, damage and attribute type, three FP parameters).</summary>
[BattleRecord]
public sealed partial class SkillAttrDamageData
{
    public int MagicType;
    public int DamageType;
    public int AttrType;
    public FP Param1;
    public FP Param2;
    public FP Param3;
}

/// <summary>A skill: type, flags, cooldown group, timeline, costs, cooldown and its mode, duration, twelve damage definitions, four buffs, targeting and silence flags, cast type.</summary>
[BattleRecord]
public sealed partial class SkillBaseConfg
{
    public uint SkillID;
    public byte SkillType;
    public byte CloseAutoUse;
    public byte SkillRangeType;
    public byte DisableMove;
    public byte NotAffectByAttr;
    public uint GCDID;
    public uint SkillDispID;
    public uint CostMP;
    public FP CostMana;
    public FP SkillCD;
    public int SkillCDMode;
    public FP SkillDurationTime;
    public int DynamicCD;

    [Fixed(12)]
    public SkillAttrDamageData[] AttrDamageData;

    [Fixed(4)]
    public int[] BuffID;
    public int NoTargetCaster;
    public byte CanBeSilence;
    public byte SkillCastType;
}

/// <summary>A sub-skill: duration and its mode, timeline.</summary>
[BattleRecord]
public sealed partial class SubSkillConfg
{
    public uint SkillID;
    public FP SkillDurationTime;
    public int SkillDurationMode;
    public int SkillDispID;
}

/// <summary>A sub-skill attribute step by stack count: add count, damage and element damage ratios.</summary>
[BattleRecord]
public sealed partial class SubSkillAttrConfig
{
    public uint SkillID;
    public int StackNum;
    public int AddCount;
    public FP DamageRatio;
    public FP FiveEleDamageRatio;
}

/// <summary>A gameplay skill: function type and four FP parameters.</summary>
[BattleRecord]
public sealed partial class GamePlaySkillCfg
{
    public uint GPSkillId;
    public int FuncType;

    [Fixed(4)]
    public FP[] FuncParam;
}
