namespace Holm.Battle;

/// <summary>The small rules that bullets, areas and reactions share.</summary>
public sealed class SkillShootUtil(BattleContext context)
{
    public BattleContext Context => context;

    /// <summary>Draws one number, whatever the chance.</summary>
    public bool TestRate(FP val) => throw new NotImplementedException();

    /// <summary>False when the target ignores this kind of hit.</summary>
    public bool CheckCanHitByActorAttr(ActorEntity caster, ActorEntity? actor, SkillAttrDamageData skillAttrDamageData, uint skillId, uint subSkillId) =>
        throw new NotImplementedException();

    /// <summary>Finds who stands in an area.</summary>
    public void CheckShootPointTarget(
        TSVector center, TSVector forward, SkillShootTestParam param, ActorEntitySideFilter side, List<ActorEntity> listResult, FP gainVal,
        SkillDispTargetType targetType) => throw new NotImplementedException();

    /// <summary>Whether a hit sets a reaction off.</summary>
    public bool CanTriggerTarget(SkillRepeatTriggleParam triggleParam, SkillShootTargetData targetData) => throw new NotImplementedException();

    /// <summary>Whether a kill sets a reaction off.</summary>
    public bool CanTriggerKillTarget(SkillRepeatTriggleParam triggleParam, ActorEntity? target, int buffId) => throw new NotImplementedException();

    /// <summary>Where an actor's model faces, diagonally and not of unit length.</summary>
    public static TSVector GetActorModelForward(ActorEntity actorEntity) => throw new NotImplementedException();
}
