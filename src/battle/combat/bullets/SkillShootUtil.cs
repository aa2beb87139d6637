/*
 * Decides whom an area covers, whether a target's resistances let a hit through and whether a hit
 * or kill sets off a reaction. It keeps no state but the battle context, which lends it physics
 * and the random source. The trigger checks only compare values, while CheckCanHitByActorAttr
 * draws numbers through TestRate and CheckBanAttr. As context.random is shared, another order or
 * number of draws changes what later callers get.
 */
namespace Holm.Battle;

/// <summary>The small rules that bullets, areas and reactions share.</summary>
public sealed class SkillShootUtil(BattleContext context)
{
    public BattleContext Context => context;

    /// <summary>Draws one number, whatever the chance.</summary>
    public bool TestRate(FP val) => context.random.Next(FP.Zero, FP.One) < val;

    /// <summary>False when the target ignores this kind of hit. Only who ignores something draws.</summary>
    public bool CheckCanHitByActorAttr(
        ActorEntity caster,
        ActorEntity? actor,
        SkillAttrDamageData skillAttrDamageData,
        uint skillId,
        uint subSkillId
    )
    {
        // A null or destroyed actor can't be hit, and no number is drawn for it.
        if (actor == null)
            return false;
        var magicType = (SkillMagicType)skillAttrDamageData.MagicType;
        var ignored = ActorAttrHelper.GetIgnoreAttrBySkillMagic(actor.ActorData.AttrData, magicType);
        if (actor.SkillAttr != null)
            ignored += actor.SkillAttr.GetIgnoreAttrBySkillMagic(magicType);
        // With 0.2 to ignore, a draw of 0.5 sends the hit on to the next check after one number. A
        // draw of 0.15 ignores it, and only then does CheckBanAttr draw a second number that may
        // overrule this. The order of the conditions decides how much is drawn.
        if (ignored != FP.Zero && TestRate(ignored) && !CheckBanAttr(caster, skillId, subSkillId))
            return false;

        // The same test again for the damage type: a hit must pass both, and each has its own
        // draws.
        var damageType = (SkillDamageType)skillAttrDamageData.DamageType;
        ignored = ActorAttrHelper.GetIgnoreAttrBySkillDamageType(actor.ActorData.AttrData, damageType);
        if (actor.SkillAttr != null)
            ignored += actor.SkillAttr.GetIgnoreAttrBySkillDamageType(damageType);
        return ignored == FP.Zero || !TestRate(ignored) || CheckBanAttr(caster, skillId, subSkillId);
    }

    /// <summary>Finds who stands in an area, whose size grows by a share. A shape that doesn't exist leaves the result alone.</summary>
    public void CheckShootPointTarget(
        TSVector center,
        TSVector forward,
        SkillShootTestParam param,
        ActorEntitySideFilter side,
        List<ActorEntity> listResult,
        FP gainVal,
        SkillDispTargetType targetType
    )
    {
        // The centre moves along forward, which needn't be of unit length as it is normalised
        // here; a negative distance moves it behind. Up to 0.01 either way it stays.
        var ahead = param.m_centerParam.m_distance;
        if (TSMath.Abs(ahead) > FP.EN2)
            center += TSVecterNormalizeUtil.TSVectorNormalized(forward) * ahead;
        // A gain of 0.5 makes the scale 1.5, so a radius of 4 becomes 6. The angle and the
        // distance ahead don't grow.
        var scale = FP.One + gainVal;
        var physics = context.actorMgr.Physics;
        switch (param.m_type)
        {
            case SkillShootTestType.SHOOTTEST_RADIUS:
                physics.SphereOverlapActor(center, param.m_range.m_radiusOut * scale, listResult, side, targetType);
                break;
            case SkillShootTestType.SHOOTTEST_RANGE:
                physics.RangeOverlapActor(
                    center,
                    param.m_range.m_radiusOut * scale,
                    forward,
                    param.m_range.m_angle,
                    listResult,
                    side,
                    targetType
                );
                break;
            case SkillShootTestType.SHOOTTEST_RECT or SkillShootTestType.SHOOTTEST_DYNAMIC_RAY:
                physics.BoxOverlapActor(
                    center,
                    param.m_rect.m_width * scale,
                    param.m_rect.m_length * scale,
                    forward,
                    listResult,
                    side,
                    targetType
                );
                break;
        }
    }

    /// <summary>Whether a hit sets a reaction off.</summary>
    public bool CanTriggerTarget(SkillRepeatTriggleParam triggleParam, in SkillShootTargetData targetData) =>
        (!targetData.m_isMiss || triggleParam.m_isMissTriggle)
        && (!targetData.m_isDead || triggleParam.m_isDeadTriggle)
        && (targetData.m_isCrit || !triggleParam.m_critTriggle);

    /// <summary>Whether a kill sets a reaction off.</summary>
    public bool CanTriggerKillTarget(SkillRepeatTriggleParam triggleParam, ActorEntity? target, int buffId)
    {
        // An id of 0 sets no condition, here and below. A null or destroyed target skips this
        // test, yet fails the last one if that asks for a buff.
        if (
            triggleParam.m_buffStateIdTrigger != 0
            && target != null
            && !target.CheckSetBuffStateId((BuffStateID)triggleParam.m_buffStateIdTrigger)
        )
            return false;
        if (triggleParam.m_bufIdTrigger > 0 && triggleParam.m_bufIdTrigger != buffId)
            return false;
        return triggleParam.m_targetHaveBufIdTrigger <= 0
            || (target != null && target.BuffMgr.GetBuffItem(triggleParam.m_targetHaveBufIdTrigger) != null);
    }

    /// <summary>Where an actor's model faces, diagonally and not of unit length.</summary>
    public static TSVector GetActorModelForward(ActorEntity actorEntity) =>
        actorEntity.GetActorModelForward() switch
        {
            ActorModelForward.RIGHT_UP => new TSVector(1, 0, 1),
            ActorModelForward.RIGHT_DOWN => new TSVector(1, 0, -1),
            ActorModelForward.LEFT_UP => new TSVector(-1, 0, 1),
            ActorModelForward.LEFT_DOWN => new TSVector(-1, 0, -1),
            _ => actorEntity.Forward,
        };

    /// <summary>Whether the caster breaks through what the target ignores. Nothing gives a chance for it yet, but it is drawn.</summary>
    private bool CheckBanAttr(ActorEntity caster, uint skillId, uint subSkillId)
    {
        var chance = caster.ActorData.AttrData.GetAttr(ActorAttrDataType.None);
        caster.SkillAttr?.ImpactSkillAttr(ActorAttrDataType.None, ref chance, skillId, subSkillId);
        // Turned round, so that a high number breaks through: with a chance of 0.3, a draw of 0.7
        // or more does, a lower one doesn't.
        return !TestRate(FP.One - chance);
    }
}
