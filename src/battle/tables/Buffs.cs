namespace Holm.Battle.Tables;

/// <summary>Damage-over-time timing (tick time, tick on add, removal after the last tick).</summary>
[BattleRecord]
public sealed partial class BuffDotTickConfig
{
    public FP TickTime;
    public byte TickWhenAdd;
    public byte RemoveAfterDot;
}

/// <summary>The state a buff puts an actor in, with its parameter.</summary>
[BattleRecord]
public sealed partial class BuffTriggleState
{
    public ushort StateID;
    public FP StateParam;
}

/// <summary>A buff function id and eight integer parameters.</summary>
[BattleRecord]
public sealed partial class BuffFuncData
{
    public int FuncId;

    [Fixed(8)]
    public int[] FuncParam;
}

/// <summary>One buff: time type, replace type, state, add-buff way.</summary>
[BattleRecord]
public sealed partial class BuffConfig
{
    public int BuffID;
    public byte TimeType;
    public byte ReplaceType;
    public BuffTriggleState State;
    public byte AddBuffWayType;
}

/// <summary>A buff at one stack count: duration, removal on death, effect, damage over time with its timing, six modifiers, one function.</summary>
[BattleRecord]
public sealed partial class BuffAttrConfig
{
    public int BuffID;
    public int StackNum;
    public FP DurTime;
    public byte RemoveWhenDie;
    public int EffectID;
    public byte DeathStillEffect;
    public byte DotBanIgnoreDamageCount;
    public SkillAttrDamageData DotDamageData;
    public BuffDotTickConfig DotTickConfig;

    [Fixed(6)]
    public ResAttrImpactData[] AttrData;
    public BuffFuncData FuncData;
}

/// <summary>What an actor state forbids or allows: resistance, movement, skills, damage, terrain, colliders, negative tag and immunities.</summary>
[BattleRecord]
public sealed partial class BuffStateForbidRule
{
    public int StateID;
    public byte AffectedByResistance;
    public byte MoveForbid;
    public byte SkillForbid;
    public byte DamageForbid;
    public byte WalkOnWater;
    public byte WalkOnBox;
    public byte NoCollider;
    public byte ForceCollider;
    public byte NegativeTag;
    public byte StunForbid;
    public byte ParalysisForbid;
    public byte FreezeForbid;
    public byte BurnForbid;
    public byte FreezeHurtForbid;
    public byte SlowdownForbid;
    public byte poisoningForbid;
}

/// <summary>Skill attribute changes applied by a buff function: five skills and three modifiers.</summary>
[BattleRecord]
public sealed partial class BuffFuncSkillAttrConfig
{
    public uint ID;
    public byte GunAdd;

    [Fixed(5)]
    public int[] SkillID;

    [Fixed(3)]
    public ResAttrImpactData[] AttrData;
}
