namespace Holm.Battle;

/// <summary>The events of an actor's own bus; behind each the arguments it carries.</summary>
public enum ActorEntityEventType
{
    CtrlMoveToPos, // MoveCmptParam
    ActorCtrlMove, // bool move
    ActorStateEvent, // ActorStateEvent transition, object? data
    ActorBuffStateChange, // BuffStateID, bool set
    ActorMoveSpeedChanged,
    ActorCanMoveChanged,
    MoveColliderMaskChanged,
    ActorColliderEnableChange,
    ActorHpChg, // FP fraction, bool isDecrease
    ActorMpChg,
    ActorSpChg,
    ActorManaChg,
    ActorStateChanged, // ActorStateID old, ActorStateID new
    ActorAITaskChanged,
    ActorShiledChanged, // int old, int new
    ActorNoDeathCountChange,
    ActorBianShenStart,
    ActorBianShenEnd,
    ActorSummonPet,
    ActorCollectItemSucc,
    ActorInvincibleDeathChanged, // int old, int new
    SendBulletChange, // int
    SendDieToOwnerActor,
    ActorForwardChg,
    ActorExpLevelChg,
    ActorBuildLevelChg,
    SetShootPoint, // bool, TSVector
    SkillImpacted, // ActorEntity caster, DamageInfo, SkillImpactData, SkillImpactSource
    SkillImpact, // ActorEntity target, DamageInfo, SkillImpactData, SkillImpactSource
    BagWeaponSkillImpact, // ActorEntity bag weapon, ActorEntity target, DamageInfo, SkillImpactData, SkillImpactSource
    ProcessDamage, // ActorEntity caster, DamageInfo, SkillImpactData, SkillImpactSource
    UpdateWorldBossHP,
    ActorBuffAdd, // BufferItem
    ActorBuffRmv, // int buff
    BuffImpactInvsible, // bool
    KillEntity, // ActorEntity killed, uint source skill, int shoot id
    UseActiveSkill, // uint skill, UseActiveSkillEventParam
    ActorSkillPlay, // uint skill
    BagWeaponSkillPlay, // ActorEntity bag weapon, uint skill
    ActorBuildAdd, // uint
    ActorBuildRmv,
    ActorSkillDurationChange, // uint skill, FP duration
    ActorSkillCDStatusChange, // uint skill, SkillCDStatus last, SkillCDStatus current
    SkillImpactedMiss, // ActorEntity caster
    ActorEscortOccupyStart,
    ActorEscortOccupyEnd,
    SendRemoveBuff, // int buff
    SendBuffStackNumChange, // int buff, int stacks
    SnakeMoveFinal,
}

public enum SkillCDStatus
{
    Active,
    CoolDown,
    Playing,
}

public struct UseActiveSkillEventParam
{
    public bool isZhaoShi;
    public bool haveDest;
    public TSVector destPos;
}
