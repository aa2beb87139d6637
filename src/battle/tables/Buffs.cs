namespace Holm.Battle.Tables;

/// <summary>What an actor state forbids or allows: resistance, movement, skills, damage, terrain, colliders, negative tag and immunities.</summary>
[BattleRecord, TableKey(nameof(StateID))]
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

/// <summary>A gameplay skill: function type and four FP parameters.</summary>
[BattleRecord]
public sealed partial class GamePlaySkillCfg
{
    public uint GPSkillId;
    public int FuncType;

    [Fixed(4)]
    public FP[] FuncParam;
}
