namespace Holm.Battle.Tables;

/// <summary>A model: scales, appear time, base speed, box-overlap flag, capsule and boss push-area sizes, walk radius, death fade time, rotation speeds.</summary>
[BattleRecord]
public sealed partial class ModelConfig
{
    public uint ModelID;
    public FP ModelScale;
    public FP ModelScaleOffsetRatio;
    public FP AppearAnimaTime;
    public FP BaseMoveSpeed;
    public byte IsOverlapByAABB;
    public FP CapsuleRadius;
    public FP CapsuleHeight;
    public FP BossPushAreaCapsuleRadius;
    public FP BossPushAreaCapsuleHeight;
    public FP WalkRadius;
    public FP DeathFadeOutDurTime;
    public FP MoveRotSpeed;
    public FP ShootRotSpeed;
}

/// <summary>A model id used as a weapon cloth model.</summary>
[BattleRecord]
public sealed partial class WeaponClothModelConfig
{
    public uint ModelID;
}

/// <summary>A monster: model, type, scale, destroy delay, attack, hit points and bars, damage reduction, speed, seven default modifiers, four skills, attached skill, AI task, four birth buffs, mana added.</summary>
[BattleRecord]
public sealed partial class MonsterCfg
{
    public uint MonsterID;
    public uint ModelID;
    public byte Type;
    public FP ModelScale;
    public FP DiedDestroyTime;
    public int Atk;
    public int Hp;
    public int HpCount;
    public int DamageReduction;
    public FP MoveSpeed;

    [Fixed(7)]
    public ResAttrImpactData[] DefaultAttr;

    [Fixed(4)]
    public uint[] Skills;
    public uint AttachSkill;
    public uint AITaskID;

    [Fixed(4)]
    public uint[] BornBuffID;
    public FP AddMana;
}

/// <summary>An AI task: type, ten sub-AI ids, ten FP parameters.</summary>
[BattleRecord]
public sealed partial class AITaskConfig
{
    public uint ID;
    public uint Type;

    [Fixed(10)]
    public uint[] SubAIList;

    [Fixed(10)]
    public FP[] Param;
}
