/*
 * Turns the events that reach one shoot point element into area bullets. The position type decides
 * which events count: shots serve single targets or the hit point, scene hits and kills accept
 * only types whose place they know, and OnSelfTrigger, also used when a translation ends, serves
 * the caster and the screen centre. The private CreateShootPointBullet splits a group into rotated
 * areas, while ungrouped areas at the caster or a target go straight to bulletMgr. They all carry
 * the same base parameters and, where an interval is set, the limit shared through m_ownPlayData.
 */
namespace Holm.Battle;

/// <summary>Places areas when something happens: one, or a group that spreads from one point.</summary>
public sealed class SkillRepeatShootPointHandle(SkillElemShootPoint elemData) : SkillTemplateRepeatHandle<SkillElemShootPoint>(elemData)
{
    // So high above the ground areas are placed where something was hit.
    private static readonly TSVector s_aboveGround = new(0, FP.EN2, 0);

    private SkillShootPointPosition Place => m_elemData.m_position;

    public override string? CheckElementConfig() => CheckShootId(m_elemData.m_impactData.m_shootId);

    public override void OnShootTarget(ActorEntity caster, SkillTriggleShootData shootData, int triggleCount)
    {
        var count = CountTargets(shootData, triggleCount);
        if (Place.m_type == SkillElemPositionType.FromHitPoint)
        {
            // One for the whole shot, where the bullet was.
            if (count < 1 || !shootData.m_isFromFlyObjHit || shootData.m_damageHitPos == TSVector.zero)
                return;
            // Only the first target's id is handed over, or 0 when that entry has no actor.
            CreateShootPointBullet(
                caster,
                shootData.m_damageHitPos,
                TSVector.forward,
                GetId(shootData.m_listTarget[0].m_target),
                m_handleGID
            );
            return;
        }
        for (var i = 0; i < count; i++)
        {
            var data = shootData.m_listTarget[i];
            // A missing or refused target still uses up its turn: with a count of 2 and the first
            // refused, one area is placed.
            if (data.m_target != null && Context.shootUtil.CanTriggerTarget(GetRepeatTriggleParam(), data))
                CreateForTarget(caster, data, shootData.m_trigleRuleEventPos);
        }
    }

    public override void OnHitScene(ActorEntity caster, HitWallTriggerData triggerData)
    {
        if (!CheckPosition(Place.m_type == SkillElemPositionType.FromHitPoint))
            return;
        // Without m_changeForward the area faces the way the hit came in. The bullet passed below
        // matters only to a group, as a single area is not given it.
        var forward = Place.m_changeForward ? TSVector.forward : triggerData.hitInDir;
        CreateShootPointBullet(caster, triggerData.hitPos + s_aboveGround, forward, 0, 0, null, triggerData.m_hitBullet);
    }

    public override void OnKillTarget(ActorEntity caster, ActorEntity target)
    {
        if (CheckPosition(Place.m_type is SkillElemPositionType.FromTarget or SkillElemPositionType.FromHitPoint))
            CreateShootPointBullet(caster, target.Position + s_aboveGround, TSVector.forward, 0, 0);
    }

    public override void OnSelfTrigger(ActorEntity caster)
    {
        if (Place.m_type is not (SkillElemPositionType.FromCaster or SkillElemPositionType.FromScreenCenter))
            return;
        // No shot stands behind this call, so there is no target, both damage ratios are one and
        // the ids are 0.
        Context.bulletMgr.CreateShootPointBullet(
            CreateBaseParam(caster),
            m_elemData,
            null,
            GetShareShootPointLimit(),
            FP.One,
            FP.One,
            TSVector.forward,
            0,
            0
        );
    }

    public override void OnTranslateFinish(ActorEntity caster, int transId) => OnSelfTrigger(caster);

    private static uint GetId(ActorEntity? actor) => actor == null ? 0 : actor.ActorID;

    private bool CheckPosition(bool isKnown)
    {
        if (!isKnown)
            BLogger.EditorWarning("invalid position type: {0}", Place.m_type);
        return isKnown;
    }

    private void CreateForTarget(ActorEntity caster, in SkillShootTargetData data, TSVector ruleEventPos)
    {
        var target = data.m_target!;
        switch (Place.m_type)
        {
            // The guarded case has to stand before the plain one, which takes the same two types
            // and would otherwise cover it.
            case SkillElemPositionType.FromCaster or SkillElemPositionType.FromTarget when Place.m_openShootPointGroup:
                var anchor = Place.m_type == SkillElemPositionType.FromCaster ? caster : target;
                CreateShootPointBullet(caster, anchor.Position, GetGroupForward(caster, target), target.ActorID, m_handleGID, anchor);
                break;
            case SkillElemPositionType.FromCaster or SkillElemPositionType.FromTarget:
                // This overload takes the damage ratios, so each area carries those of its own
                // target data.
                Context.bulletMgr.CreateShootPointBullet(
                    CreateBaseParam(caster),
                    m_elemData,
                    target,
                    GetShareShootPointLimit(),
                    data.m_damageRatio,
                    data.m_fiveEleDamageRatio,
                    Place.m_useFlyBulletInDir ? data.m_inDir : TSVector.forward,
                    target.ActorID,
                    m_handleGID
                );
                break;
            case SkillElemPositionType.FromTriggerRuleEventPos:
                // The offset is added first, so the direction runs from the shifted point to the
                // target.
                var position = ruleEventPos + Place.m_posOffset;
                CreateShootPointBullet(caster, position, target.Position - position, target.ActorID, m_handleGID);
                break;
            case SkillElemPositionType.FromScreenCenter:
                // The offset alone is the position here; no actor's place is added.
                CreateShootPointBullet(caster, Place.m_posOffset, TSVector.forward, target.ActorID, m_handleGID);
                break;
        }
    }

    private TSVector GetGroupForward(ActorEntity caster, ActorEntity target)
    {
        // Only a group around the caster can be aimed. ForwardTarget measures from the dummy
        // point, offset included, rather than from the caster's position.
        if (Place.m_type != SkillElemPositionType.FromCaster)
            return TSVector.forward;
        return Place.InitFollowTragetType switch
        {
            SkillShootPointInitForwardType.ForwardTarget => target.Position - caster.DmPoint.GetDummyPosition(Place, Place.m_posOffset),
            SkillShootPointInitForwardType.CasterForward => caster.Forward,
            _ => TSVector.forward,
        };
    }

    /// <summary>Places one area, or the group. Only a group can be bound.</summary>
    private void CreateShootPointBullet(
        ActorEntity caster,
        TSVector position,
        TSVector forward,
        uint targetId,
        uint handleId,
        ActorEntity? anchor = null,
        Bullet? bullet = null
    )
    {
        var (bullets, baseParam, limit, group) = (
            Context.bulletMgr,
            CreateBaseParam(caster),
            GetShareShootPointLimit(),
            Place.m_shootPointGroup
        );
        if (!Place.m_openShootPointGroup)
        {
            bullets.CreateShootPointBullet(baseParam, m_elemData, position, forward, limit, null, null, targetId, handleId);
            return;
        }
        // Attribute and m_autoDegreeCount add up: 1 and 3 make four areas. A sum of zero or less
        // places none.
        var count =
            ActorAttrHelper.GetFinalAttr(caster, ActorAttrDataType.ShootCount, m_skillId, m_elemData.m_subSkillID)
            + group.m_autoDegreeCount;
        var bound = group.m_needBindActor ? anchor : null;
        for (var i = 0; i < count; i++)
            bullets.CreateShootPointBullet(
                baseParam,
                m_elemData,
                position,
                TSQuaternionUtil.RotateYAxis(forward, GetGroupAngle(group, i, count)),
                limit,
                bound,
                bullet,
                targetId,
                handleId
            );
    }

    private FP GetGroupAngle(ShootPointGroup group, int index, FP count)
    {
        // Spreads the group evenly over the circle: four areas stand at 0, 90, 180 and 270
        // degrees. The count is above zero here, as the calling loop runs only while the index is
        // below it.
        if (group.m_groupType == ShootPointFireGroupType.DirAuto360)
            return index * (360 / count);
        // Turns the fan back by half of the count minus one, rounded down to whole steps, so that
        // it lies around the forward direction. Four areas with a delta of 10 give 1.5, thus one
        // step back: -10, 0, 10 and 20.
        var angle = -group.m_autoDegreeDelta * FP.Floor((count - FP.One) * FP.EN1 * 5) + group.m_autoDegreeDelta * index;
        var (min, max) = (group.m_degreeRandomDeltaMin, group.m_degreeRandomDeltaMax);
        // Each area draws its own extra angle, but only when the bounds differ by more than
        // FP.EN1; with equal bounds no random number is used up.
        return TSMath.Abs(max - min) > FP.EN1 ? angle + Context.random.Next(min, max) : angle;
    }

    private CreateBulletBaseParam CreateBaseParam(ActorEntity caster) =>
        Context.bulletMgr.CreateBaseParam(caster, m_skillId, m_damageAttr, SkillPlayData);

    /// <summary>
    /// An interval below FP.EN4 counts as none: the result is null and no shared limit is created.
    /// </summary>
    private SkillShootPointNumLimit? GetShareShootPointLimit() =>
        m_elemData.m_shareFireInterval >= FP.EN4 ? m_ownPlayData.TryGetOrCreateShareLimit(m_elemData.m_shareFireInterval) : null;
}
