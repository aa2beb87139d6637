/*
 * Works out whom an area strikes, how often, and with what damage, on behalf of the bullet that
 * owns it. The owner calls Init, keeps centre and heading current, and calls TryFire from its
 * updates; a due strike searches the area, drops actors that may not be hit, computes damage, lets
 * the caster's triggers react and only then delivers the impacts. An area aimed at bullets leaves
 * that path early and sends them a change instead. Hit limits, strike counts and a possible
 * snapshot of the caster last from Init to Destroy, so the two calls belong together in pairs.
 */
namespace Holm.Battle;

/// <summary>
/// Hurts whoever is in an area, each time the area strikes. All damage of areas is done here: those that lie, those that travel with a bullet, and beams.
/// </summary>
public sealed class ShootPointDamageFunc(Bullet owner)
{
    /// <summary>
    /// Emptied by Destroy and not by Init; without Destroy between two uses, actors would start
    /// with the hits of the earlier area.
    /// </summary>
    private readonly Dictionary<uint, int> m_perActorHitCount = [];
    private SkillImpactData m_impactData = null!;
    private SkillShootTestParam m_testParam = null!;
    private SkillShootPointFireCount m_countParam = null!;
    private SkillShootPointNumLimit? m_shareLimit;
    private FP m_nextFireTime;
    private int m_currFireCount;
    /// <summary>
    /// True until a strike has had at least one target; strikes that find nobody leave it as it is.
    /// </summary>
    private bool m_firstHitTarget;

    // Kept for the caster's death.
    private bool m_needSnapshot;

    private TSVector m_center;
    private TSVector m_forward;
    private FP m_damageRatio;
    private FP m_fiveDamageRatio;
    /// <summary>
    /// Fixed at Init from the hit interval attribute: -0.2 makes a ratio of 0.8, and an interval of
    /// 0.5 becomes 0.4 seconds.
    /// </summary>
    private FP m_fireIntervalRatio;
    private FP m_buffImpactScale;

    // What the areas add through which the owner has flown.
    private FP m_bulletImapctDamageRatio;
    /// <summary>
    /// Shares add up and don't multiply: areas giving 0.1 and 0.2 make 0.3.
    /// </summary>
    private FP m_bulleImapctScale;

    // How this area itself changes bullets.
    private BulletImapctDatas? m_bulletImapctDatas;
    private BulletBeHitParam? m_bulletBeHitParam;

    /// <summary>Seconds between two hits on one actor.</summary>
    public SkillShootPointNumLimit m_limit { get; } = new();
    /// <summary>
    /// Init sets it back to enemy, so the owner has to assign it afterwards.
    /// </summary>
    public SkillDispTargetType m_targetType { get; set; }

    /// <summary>Hits since the area is there, and who was hit last.</summary>
    public uint m_curHitCount { get; private set; }
    public ActorEntity? m_lastHitActor { get; private set; }

    private BattleContext Context => owner.Context;
    private ActorEntity Caster => owner.m_caster;
    /// <summary>
    /// The index comes from this area's own impact data, so two areas of one bullet can use
    /// different entries of its damage attributes.
    /// </summary>
    private SkillAttrDamageData DamageAttr => owner.m_damageAttr[m_impactData.m_damageIndex];

    /// <summary>Begins an area, which hurts enemies unless it is told otherwise.</summary>
    public void Init(
        SkillImpactData impactData,
        SkillShootTestParam testParam,
        SkillShootPointFireCount countParam,
        SkillShootPointNumLimit? shareLimit,
        FP damageRatio,
        FP fiveDamageRatio,
        FP buffImpactScale
    )
    {
        m_impactData = impactData;
        m_testParam = testParam;
        m_countParam = countParam;
        m_shareLimit = shareLimit;
        m_damageRatio = damageRatio;
        m_fiveDamageRatio = fiveDamageRatio;
        m_buffImpactScale = buffImpactScale;
        (m_center, m_forward) = (TSVector.zero, TSVector.forward);
        m_currFireCount = 0;
        m_curHitCount = 0;
        m_firstHitTarget = true;
        m_bulletImapctDamageRatio = m_bulleImapctScale = FP.Zero;
        m_targetType = SkillDispTargetType.SkillTargetEnemy;
        m_bulletImapctDatas = null;
        // Nothing strikes before the delay is over: begun at 10 with a delay of 0.5, the first
        // strike falls in the first call at 10.5 or later.
        m_nextFireTime = Context.time + countParam.m_delayStart;

        var skillAttr = Caster.SkillAttr;
        var least =
            skillAttr?.GetImpactSkillAttr(ActorAttrDataType.IntervalTargetLeastDamageRatio, owner.m_skillId, owner.m_source.m_subSkillld)
            ?? FP.Zero;
        // The attribute shortens or stretches the pause per actor: a pause of 1 second with -0.3
        // becomes 0.7. A caster without skill attributes counts as 0.
        m_limit.Init(countParam.m_minTargetImpactDurTime * (FP.One + least));
        m_fireIntervalRatio = FP.One + (skillAttr == null ? FP.Zero : owner.GetAttr(ActorAttrDataType.SkillHitInterval));
        m_needSnapshot = impactData.m_damageWhenCasterDeath;
        // Asked for while the area begins, since a strike after the caster's death reads
        // attributes and position from the snapshot. Destroy gives it back.
        if (m_needSnapshot)
            Context.actorSnapshotMgr.NeedActorSnapshot(owner.m_casterActorId);
    }

    public void Destroy()
    {
        m_perActorHitCount.Clear();
        m_limit.Destroy();
        m_shareLimit = null;
        // The flag is cleared right after, so a second Destroy doesn't give the snapshot back
        // twice.
        if (m_needSnapshot)
            Context.actorSnapshotMgr.DestroyActorSnapshot(owner.m_casterActorId);
        m_needSnapshot = false;
        m_bulletBeHitParam?.Destroy();
        m_bulletBeHitParam = null;
    }

    public void SetPosition(TSVector pos) => m_center = pos;

    public void SetForward(TSVector forward) => m_forward = forward;

    /// <summary>Lets the area change the bullets that fly through it.</summary>
    public void SetBulletImapctData(BulletImapctDatas data) => m_bulletImapctDatas = data;

    /// <summary>The owner has flown through an area that changes bullets.</summary>
    public void SetBulletImapctData(BulletImapctData data)
    {
        // Impact types other than these two leave the area's range and damage alone.
        if (data.m_ImpactType == BulletImpactType.ImpactDamageScale)
            m_bulleImapctScale += data.m_ratio;
        else if (data.m_ImpactType == BulletImpactType.ImpactDamage)
            m_bulletImapctDamageRatio += data.m_ratio;
    }

    /// <summary>Strikes once if it never has.</summary>
    public void CheckFirstFireOnFree(FP nowTime, int shootId, ActorEntitySideFilter side)
    {
        // Ignores m_nextFireTime on purpose of the rule above: an area with a delay of 1 second
        // that ends after 0.8 still gets its one strike.
        if (m_currFireCount < 1)
            Fire(nowTime, shootId, side);
    }

    /// <summary>Strikes when it is time; false when that was the last one.</summary>
    public bool TryFire(FP nowTime, int shootId, ActorEntitySideFilter side) => nowTime < m_nextFireTime || Fire(nowTime, shootId, side);

    private bool Fire(FP nowTime, int shootId, ActorEntitySideFilter side)
    {
        // Counts from now and not from the time that was due, so a late update isn't made up for:
        // due at 10.5 but called at 10.52 with an interval of 0.5, the next strike is at 11.02.
        // One call makes one strike at most.
        m_nextFireTime = nowTime + m_countParam.m_fireInterval * m_fireIntervalRatio;
        m_currFireCount++;
        // The side given by the owner holds for enemies only; other target types search with a
        // filter built from the caster's side.
        TriggerFire(
            shootId,
            m_targetType == SkillDispTargetType.SkillTargetEnemy ? side : new ActorEntitySideFilter(owner.m_casterSide, false)
        );
        // A count of 0 or less sets no end. With 3, the third strike still happens and then
        // returns false.
        if (m_countParam.m_fireCount > 0 && m_currFireCount >= m_countParam.m_fireCount)
            return false;
        // The number of hits is looked at after the strike, not within it, so the total may
        // overshoot: with a limit of 5 and 4 hits so far, a strike on three actors ends the area
        // at 7.
        return m_impactData is not { m_hitType: HitType.HIT_NUM_KILL, m_HitNum: > 0 } || m_curHitCount < m_impactData.m_HitNum;
    }

    private void TriggerFire(int shootId, ActorEntitySideFilter side)
    {
        var isCasterDead = ActorEntityHelper.IsDied(Caster);
        // The snapshot stands in only once the caster is dead; while the caster lives, current
        // attributes and position count.
        var snapshot = isCasterDead && m_needSnapshot ? Context.actorSnapshotMgr.GetActorSnapshot(owner.m_casterActorId) : null;
        // The three shares are summed: 0.2 from the attribute, 0.1 from areas flown through and
        // 0.1 from buffs widen the search by a gain of 0.4.
        var gain = (snapshot?.attrData.SkillRange ?? owner.GetAttr(ActorAttrDataType.SkillRange)) + m_bulleImapctScale + m_buffImpactScale;
        if (m_targetType == SkillDispTargetType.SkillTargeMateBullet)
        {
            // No actor is searched for or hit on this way, so m_curHitCount doesn't grow.
            ChangeBullets(side, gain);
            return;
        }
        var strike = FDataPool<Strike>.Instance.Alloc();
        Context.shootUtil.CheckShootPointTarget(m_center, m_forward, m_testParam, side, strike.Found, gain, m_targetType);
        // A harmless strike still collects targets and sets off triggers, but computes and
        // delivers no damage. A dead caster without a snapshot makes any strike harmless.
        strike.IsHarmless = m_impactData.m_ImpactType == SkillImpactType.IMPACT_NONE || (isCasterDead && !m_needSnapshot);
        // Shot and Hit come back from the pool with the values of an earlier strike, so they are
        // reset or overwritten here. A field added to them needs the same care.
        strike.Shot.Reset(shootId);
        var hit = strike.Hit;
        hit.sourceActor = Caster;
        hit.sourceActorSnapshot = snapshot;
        hit.hitType = m_impactData.m_damageType;
        hit.SetShot(owner.m_source, shootId);
        FindTargets(strike, snapshot?.currPos ?? Caster.Position);
        if (strike.Shot.IsHaveTargetData)
            Hit(strike);
        strike.End();
        FDataPool<Strike>.Instance.Free(strike);
    }

    /// <summary>Reactions come before the damage.</summary>
    private void Hit(Strike strike)
    {
        var shot = strike.Shot;
        shot.m_isFromFlyObjHit = true;
        (shot.m_bulletHitPos, shot.FirstBullet) = (m_center, owner.m_firstBullet);
        // The damage was already computed while targets were collected; triggers run between that
        // and its delivery. For a harmless strike the loop below has nothing to do.
        owner.m_repeatMgr.TriggerShootEvent(owner.m_skillId, shot, m_firstHitTarget);
        m_firstHitTarget = false;
        foreach (var hit in strike.Damage)
            Apply(hit);
    }

    private void ChangeBullets(ActorEntitySideFilter side, FP gain)
    {
        if (m_bulletImapctDatas == null)
            return;
        // Built by the first strike that needs it and kept until Destroy. If Create yields null,
        // nothing is sent and the next strike tries again.
        m_bulletBeHitParam ??= BulletBeHitParam.Create(m_center, m_forward, m_testParam, side, gain, m_bulletImapctDatas);
        if (m_bulletBeHitParam != null)
            Context.bulletMgr.SendCheckHiBulletEvent(m_bulletBeHitParam);
    }

    /// <summary>Only the first ones are looked at: whoever of them can't be hit now has no substitute.</summary>
    private void FindTargets(Strike strike, TSVector casterPos)
    {
        // 0 or less means no cap. With a cap of 3 and five actors found, one refusal among the
        // first three leaves two hits.
        var most = m_countParam.m_maxShootTargetNum;
        var count = most > 0 ? Math.Min(most, strike.Found.Count) : strike.Found.Count;
        var ahead = m_forward.normalized;
        var hitPos = m_center;
        for (var i = 0; i < count; i++)
        {
            var actor = strike.Found[i];
            if (CheckActorInvalid(actor))
                continue;
            if (m_targetType == SkillDispTargetType.SkillTargetEnemy)
            {
                // Slides the hit point along the area's middle line to the spot nearest the actor.
                // With the centre at (0,0,0), heading (0,0,1) and an actor at (2,0,5), it becomes
                // (0,0,5), so the push is sideways. The point never leaves the line, so carrying
                // it on to the next actor does no harm.
                if (m_impactData.m_backDir == HitBackDir.HIT_BACK_IMPACT_POINT_RECT)
                    hitPos += TSVector.Dot(actor.Position - hitPos, ahead) * ahead;
                AddTarget(strike, actor, hitPos, GetBackDir(actor, hitPos, casterPos));
            }
            else
            {
                // The one who receives the strike may differ from the actor found, such as a pet's
                // owner. Death, limits and the chance to hit were checked on the actor found.
                var receiver = FindReceiver(actor);
                if (receiver != null)
                    AddTarget(strike, receiver, hitPos, receiver.Position - m_center);
            }
        }
    }

    /// <summary>
    /// The first case is the same for each target, from the caster towards the centre; the next two
    /// push away from the centre or from the middle line. AddTarget flattens the result.
    /// </summary>
    private TSVector GetBackDir(ActorEntity actor, TSVector hitPos, TSVector casterPos) =>
        m_impactData.m_backDir switch
        {
            HitBackDir.HIT_BACK_CASTER => m_center - casterPos,
            HitBackDir.HIT_BACK_IMPACT_POINT => actor.Position - m_center,
            HitBackDir.HIT_BACK_IMPACT_POINT_RECT => actor.Position - hitPos,
            _ => TSVector.forward,
        };

    /// <summary>Who is meant by an actor of the caster's own side.</summary>
    private ActorEntity? FindReceiver(ActorEntity actor) =>
        m_targetType switch
        {
            SkillDispTargetType.SkillTargetMate => actor is PlayerEntity mate
            && Caster is PlayerEntity player
            && mate.m_roleId != player.m_roleId
                ? actor
                : null,
            SkillDispTargetType.SkillTargetPetOwner => actor.GetOwnerEntity(),
            SkillDispTargetType.SkillTargetSelf => Caster,
            SkillDispTargetType.SkillTargetMonsterMate => actor is MonsterEntity && Caster is MonsterEntity && actor != Caster
                ? actor
                : null,
            SkillDispTargetType.SkillTargetPlayer => actor.ActorType == ActorEntityType.eGamePlayer && actor != Caster ? actor : null,
            SkillDispTargetType.SkillTargetWall => actor.ActorType == ActorEntityType.eWall ? actor : null,
            _ => null,
        };

    private void AddTarget(Strike strike, ActorEntity target, TSVector hitPos, TSVector direction)
    {
        // Pushes stay level. An actor right at the centre, or straight above it, leaves almost no
        // length to take a direction from, so a fixed one is used.
        direction.y = FP.Zero;
        if (direction.sqrMagnitude <= FP.EN6)
            direction = TSVector.forward;
        if (strike.IsHarmless)
        {
            // Only the triggers learn of this target; with no entry in Damage, Apply is never
            // reached for it.
            strike.Shot.AddTarget(target, false, false, direction, m_damageRatio, m_fiveDamageRatio, 0, false);
            return;
        }
        var hit = FMemPool<ShootPointTargetData>.Instance.Alloc();
        strike.Damage.Add(hit);
        // Hit is shared by the whole strike and only its target changes, so this must be set
        // before the damage is computed.
        hit.m_target = strike.Hit.targetActor = target;
        var info = hit.m_damageInfo;
        info.sourceType = DamageSourceType.SourceShootPoint;
        var isEnemy = m_targetType == SkillDispTargetType.SkillTargetEnemy;
        var type = m_impactData.m_ImpactType;
        // Against enemies this one type moves without hurting, so its numbers stay untouched;
        // other target types get them computed in any case.
        if (!isEnemy || type != SkillImpactType.HIT_MOVE_NO_IMPACT)
            Context.damageHelper.CalWeaponDamage(strike.Hit, info, m_damageRatio, FP.One + m_bulletImapctDamageRatio, DamageAttr);
        (info.m_hitPos, info.impactDir) = (hitPos, direction);
        // The or belongs to the type pattern, so isEnemy governs both types. The distance runs to
        // hitPos, which may be a point on the middle line and not the centre.
        if (isEnemy && type is SkillImpactType.HIT_MOVE or SkillImpactType.HIT_MOVE_NO_IMPACT)
            info.damageToCenterDist = TSVector.Distance(target.Position, hitPos);
        strike.Shot.AddTarget(target, info.isMiss, info.isDead, direction, m_damageRatio, m_fiveDamageRatio, info.magicType, info.isCrit);
    }

    /// <summary>Every limit that is asked counts the hit, even if a later one refuses it.</summary>
    private bool CheckActorInvalid(ActorEntity target)
    {
        // True means the actor is left out. The dead are sorted out first, so that they leave no
        // record in the limits.
        if (ActorEntityHelper.IsDied(target))
            return true;
        // Asked before the area's own limit: an actor refused here leaves no record in m_limit.
        if (m_shareLimit != null && !m_shareLimit.CheckHitRecord(Context.time, target))
            return true;
        if (!m_limit.CheckHitRecord(Context.time, target))
            return true;
        // Comes after the limits, so an actor that was missed has used up its turn and waits out
        // the pause like one that was hit.
        if (Context.shootUtil.CheckCanHitByActorAttr(Caster, target, DamageAttr, owner.m_skillId, owner.m_source.m_subSkillld))
            return false;
        ActorEntityEventHelper.SendSkillImpactedMiss(target, Caster);
        return true;
    }

    private void Apply(ShootPointTargetData hit)
    {
        var (target, info) = (hit.m_target!, hit.m_damageInfo);
        // An actor over its cap gets no impact and doesn't add to the total, though the triggers
        // have already been told of it.
        if (!CheckCanActorHitCount(target, out var hitCount))
            return;
        (m_curHitCount, m_lastHitActor) = (m_curHitCount + 1, target);
        // The first test is needed because hitCount stays 0 when no limit is set, and 0 >= 0 would
        // switch movement off for everyone.
        info.m_ignoreSkillMove = m_impactData.m_perTargetMaxMoveCount > 0 && hitCount >= m_impactData.m_perTargetMaxMoveCount;
        ActorEntityEventHelper.SendSkillImpacted(target, Caster, info, m_impactData, owner.m_source);
    }

    /// <summary>Counts an actor's hits where their number matters.</summary>
    private bool CheckCanActorHitCount(ActorEntity target, out int hitCount)
    {
        hitCount = 0;
        var most = m_countParam.m_maxTargetImpactCnt;
        // With neither limit set the count isn't kept at all, and hitCount remains 0.
        if (most <= 0 && m_impactData.m_perTargetMaxMoveCount <= 0)
            return true;
        // Includes the hit in question. With a cap of 2 the first hits store 1 and 2; the third
        // makes 3, is refused and isn't stored, so the entry stays at 2.
        hitCount = m_perActorHitCount.GetValueOrDefault(target.ActorID) + 1;
        if (most > 0 && hitCount > most)
            return false;
        m_perActorHitCount[target.ActorID] = hitCount;
        return true;
    }

    /// <summary>What one strike works with.</summary>
    private sealed class Strike
    {
        public readonly List<ActorEntity> Found = new(BattleReserves.Crowd);
        public readonly List<ShootPointTargetData> Damage = new(BattleReserves.Crowd);
        public readonly SkillTriggleShootData Shot = new() { m_listTarget = { Capacity = BattleReserves.Crowd } };
        public readonly HitInfo Hit = new();
        public bool IsHarmless;

        /// <summary>
        /// Must run before the strike goes back to its pool: it returns the target data to theirs
        /// and empties the lists, so that the next strike doesn't find old targets.
        /// </summary>
        public void End()
        {
            Found.Clear();
            foreach (var hit in Damage)
                FMemPool<ShootPointTargetData>.Instance.Free(hit);
            Damage.Clear();
        }
    }
}

/// <summary>What one strike does to one actor.</summary>
public sealed class ShootPointTargetData : FMemPoolObject
{
    public readonly DamageInfo m_damageInfo = new();
    public ActorEntity? m_target;

    public void InitFromPool() { }

    /// <summary>
    /// Leaves the object blank for its next use, which is why InitFromPool has nothing to do; the
    /// DamageInfo itself is kept and only reset.
    /// </summary>
    public void Destroy()
    {
        m_damageInfo.Reset();
        m_target = null;
    }
}
