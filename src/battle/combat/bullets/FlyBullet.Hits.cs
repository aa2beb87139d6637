/*
 * Finds whom a flying bullet meets, deals the damage and decides whether it ends, flies on or
 * turns. CheckBulletHit tests the path between the last checked position and the current one,
 * first for actors and then for the field's bounds. A hit passes through ProcessHitActor, which
 * informs the skill's reactions and the victim and then asks the bullet's hit type what follows.
 * Position and direction go by reference, so that a turn reaches the caller. Counters, bonuses and
 * the damage ratio live in m_shot and carry over from hit to hit.
 */
namespace Holm.Battle;

/// <summary>What a flying bullet hits, and what becomes of it then.</summary>
public sealed partial class FlyBullet
{
    /// <summary>
    /// Actors that the bullet has already bounced away from. They are the second choice for the
    /// next target.
    /// </summary>
    private readonly List<ActorEntity> m_reflectedList = [];
    /// <summary>
    /// Holds one entry per actor. Expired entries stay until ForgetHits and are passed over when
    /// the speed is worked out.
    /// </summary>
    private readonly List<(ActorEntity Actor, FP Until)> m_slowedBy = [];
    /// <summary>
    /// This and the next two objects are filled anew for each hit, so their contents hold for the
    /// current hit alone.
    /// </summary>
    private readonly SkillTriggleShootData m_shootData = new();
    private readonly HitInfo m_hitInfo = new();
    private readonly DamageInfo m_damageInfo = new();

    /// <summary>Only other players count when players are meant.</summary>
    protected override void FilterListActor(List<ActorEntity> list)
    {
        if (m_elemData.m_targetType != SkillDispTargetType.SkillTargetPlayer)
            return;
        // Backwards, because entries are removed on the way.
        for (var i = list.Count - 1; i >= 0; i--)
            if (list[i].ActorType != ActorEntityType.eGamePlayer || list[i] == m_caster)
                list.RemoveAt(i);
    }

    private void ForgetHits()
    {
        m_reflectedList.Clear();
        m_slowedBy.Clear();
    }

    private FP GetSceneReflectCount() => GetAttr(ActorAttrDataType.ChainCount) + m_bulletData.m_sceneReflectCount;

    /// <summary>Hits whom the bullet has met. Its way stays the same.</summary>
    internal void CheckHitsOnly(TSVector direction)
    {
        // Works on a local copy and on a by-value direction, so a turn is dropped here. Damage,
        // hit counts and other effects of the hit still take place.
        var position = transform.position;
        CheckBulletHit(ref position, ref direction, out _);
    }

    /// <summary>Looks whom and what the bullet has met on its way since the last check. False when that ends it.</summary>
    internal bool CheckBulletHit(ref TSVector position, ref TSVector direction, out bool hasReflect)
    {
        hasReflect = false;
        var test = m_elemData.m_bulletTestParam;
        var way = position - m_shot.m_lastCheckPos;
        var length = way.magnitude;
        // Without any way there is no direction to cast in, and the division by the length below
        // would fail.
        if (!test.m_hasBulletDamage || length <= FP.Zero)
            return true;
        if (test.m_type != SkillBulletTestType.None && m_elemData.m_layerMask.m_maskActor)
        {
            // If an actor ends the bullet, the bounds aren't looked at any more.
            if (!CheckHitActor(way / length, length, ref position, ref direction, out var isTurned))
                return false;
            if (isTurned && (position - m_shot.m_lastCheckPos).magnitude <= FP.Zero)
                return true;
            hasReflect = isTurned;
        }
        if (!m_shot.m_isOnWayBack)
            hasReflect |= ProcessHitScene(position, ref direction);
        return true;
    }

    private bool CheckHitActor(TSVector wayDirection, FP length, ref TSVector position, ref TSVector direction, out bool isTurned)
    {
        isTurned = false;
        // Set by HitReflect when the next target is already within reach. It is taken before any
        // cast and used up at once, whatever comes of it.
        var next = m_shot.m_nextActor;
        m_shot.m_nextActor = null;
        // Here a miss ends the bullet, whereas a miss on an actor found by the cast below lets it
        // fly on.
        if (next != null)
            return CanHit(next) && ProcessHitActor(next, ref position, ref direction, out isTurned);

        // Casts from the last checked position, so that a fast bullet can't skip an actor between
        // two checks.
        var actor =
            m_elemData.m_bulletTestParam.m_type == SkillBulletTestType.LineRay
                ? CheckRaycastTarget(m_shot.m_lastCheckPos, wayDirection, length)
                : CheckSphereCastActor(m_shot.m_lastCheckPos, GetTestRadius(), wayDirection, length);
        // The cast has already noted the actor as touched. One that was missed therefore gets no
        // second test until the bullet has left him.
        if (actor == null || !CanHit(actor))
            return true;
        if (!ProcessHitActor(actor, ref position, ref direction, out isTurned))
            return false;
        TriggleHitDelayFly();
        SetHitActorImpact(actor);
        return true;
    }

    private FP GetTestRadius() => m_elemData.m_bulletTestParam.m_radius * GetBulletImpactScale();

    private bool CanHit(ActorEntity actor)
    {
        // The chance to hit is judged with the same damage row that CalcDamage uses later.
        var row = m_damageAttr[m_elemData.m_impactData.m_damageIndex];
        if (Context.shootUtil.CheckCanHitByActorAttr(m_caster, actor, row, m_skillId, m_elemData.m_subSkillID))
            return true;
        ActorEntityEventHelper.SendSkillImpactedMiss(actor, m_caster);
        return false;
    }

    /// <summary>Hits an actor, unless it is too soon. False when that ends the bullet; on its way back nothing does.</summary>
    private bool ProcessHitActor(ActorEntity actor, ref TSVector position, ref TSVector direction, out bool isTurned)
    {
        isTurned = false;
        // Spares this actor for one meeting. The field is then emptied, so he can be hit if the
        // bullet comes back.
        if (actor == m_shot.m_firstIgnoredActor)
        {
            m_shot.m_firstIgnoredActor = null;
            return true;
        }
        // Applies to the latest victim alone. With an interval of 0.5 and a hit at 3.0, he is
        // passed over at 3.4 and hit again at 3.5; a hit on somebody else in between lifts the
        // wait.
        if (actor == m_shot.m_lastHitActor && m_shot.m_lastHitTime + m_elemData.m_impactData.m_impcatMinInteravl > Context.time)
            return true;
        (m_shot.m_lastHitActor, m_shot.m_lastHitTime) = (actor, Context.time);
        // Enters the direct hit in the area's limit too, so that the area takes it into account.
        if (m_shot.m_hasArea)
            m_shootPointFunc.m_limit.CheckHitRecord(Context.time, actor);
        if (m_shot.m_isRanged)
            Context.shootUtil.TestRate(FP.Zero);
        OnHitTarget(direction, actor);
        // Counted before GoesOn, whose limits compare against a number that includes this hit.
        m_shot.m_hits++;
        // On the way back the hit type isn't asked at all, so the bullet can neither end nor turn
        // here.
        if (!m_shot.m_isOnWayBack && !GoesOn(actor, ref position, ref direction, out isTurned))
            return false;
        // Lowered after the hit, so it affects the next one. With a factor of 0.8 and a start of
        // 1, the hits deal 1, 0.8 and 0.64.
        m_shot.m_damageRatio *= m_bulletData.m_hitActorDamageRatio;
        return true;
    }

    private bool GoesOn(ActorEntity actor, ref TSVector position, ref TSVector direction, out bool isTurned)
    {
        isTurned = false;
        // For reflecting and rebounding, turning and going on are the same answer: a bullet that
        // can't turn ends. Types not listed fly straight on.
        return m_bulletData.m_hitActorType switch
        {
            SkillBulletHitActorType.HitNormal => false,
            SkillBulletHitActorType.HitThrough => HitThrough(actor, ref direction, out isTurned),
            SkillBulletHitActorType.HitReflect => isTurned = HitReflect(actor, ref position, ref direction),
            SkillBulletHitActorType.HitRebound => isTurned = HitRebound(actor, ref direction),
            _ => true,
        };
    }

    /// <summary>Flies on through the actor, who may deflect the bullet.</summary>
    private bool HitThrough(ActorEntity actor, ref TSVector direction, out bool isTurned)
    {
        isTurned = false;
        // A count of -1 means no limit, and then the actor's resistance isn't added either.
        if (m_bulletData.m_hitThroughCount != -1)
        {
            // Resistance uses up passes. With a count of 3 and a resistance of 1, the first actor
            // brings the hits to 2 and the bullet goes on; the second brings them to 4 and it
            // ends.
            m_shot.m_hits += ActorAttrHelper.GetFinalAttr(actor, ActorAttrDataType.BulletThroughResistance, 0, 0).AsInt;
            if ((m_bulletData.m_hitThroughCount + m_shot.m_throughBonus).AsInt < m_shot.m_hits)
                return false;
        }
        var deflection = ActorAttrHelper.GetFinalAttr(actor, ActorAttrDataType.ChangeBulletDir, 0, 0);
        if (deflection <= FP.Zero || m_bulletData.m_banBulletChangeBulletDir)
            return true;
        // Turns about the vertical axis by a random angle of up to the deflection to either side,
        // so the height of the flight is kept.
        direction = TSQuaternionUtil.RotateYAxis(direction, Context.random.Next(-deflection, deflection));
        isTurned = true;
        return true;
    }

    /// <summary>Flies from the actor to the next one.</summary>
    private bool HitReflect(ActorEntity actor, ref TSVector position, ref TSVector direction)
    {
        // Tested before counting: with a total of 2 the bullet reflects twice and ends at the
        // third actor, who is still hit.
        if (m_shot.m_reflections >= m_bulletData.m_reflectEnemyCount + GetAttr(ActorAttrDataType.ReflectEnemyCount))
            return false;
        m_shot.m_reflections++;
        var next = FindNextNearEnemyActor(actor);
        if (next == null)
            return false;
        // The new way starts at the center of the actor, at the bullet's own height.
        position = new TSVector(actor.Position.x, position.y, actor.Position.z);
        var way = MoveUtil.GetXZForward(next.Position, position);
        // The distance at which the next actor counts as touched: his radius, plus the bullet's
        // own if it is tested as a sphere.
        var reach = next.ConfigData.RuntimeCapusRadius;
        if (m_elemData.m_bulletTestParam.m_type == SkillBulletTestType.SphereRay)
            reach += GetTestRadius();
        // One that the bullet touches already is hit without a way to it.
        if (way.sqrMagnitude > reach * reach)
            direction = way.normalized;
        else
            m_shot.m_nextActor = next;
        // Otherwise a homing bullet would keep the actor it has just left as its target.
        if (m_bulletData.m_lockTarget)
            m_lockTarget = next;
        if (!m_reflectedList.Contains(actor))
            m_reflectedList.Add(actor);
        return true;
    }

    /// <summary>The nearest one, if possible one from whom the bullet hasn't come yet.</summary>
    private ActorEntity? FindNextNearEnemyActor(ActorEntity centerActor)
    {
        // Zero or less means that distance doesn't matter.
        var most = m_bulletData.m_reflectEnemyDistance;
        ActorEntity? fresh = null,
            known = null;
        var (freshDistance, knownDistance) = (FP.MaxValue, FP.MaxValue);
        // Searches the side of the actor just hit, not the opponents of the caster in general.
        foreach (var actor in Context.actorMgr.GetAllActorsBySide(centerActor.ActorEntitySide))
        {
            if (actor == centerActor || !ActorEntityHelper.CanBeSelectAsTarget(actor))
                continue;
            // Squared distances are compared throughout, hence the squared limit below.
            var distance = TSVector.DistanceSquare(actor.Position, centerActor.Position);
            if (most > FP.Zero && distance > most * most)
                continue;
            if (m_reflectedList.Contains(actor))
            {
                if (distance < knownDistance)
                    (known, knownDistance) = (actor, distance);
            }
            else if (distance < freshDistance)
            {
                (fresh, freshDistance) = (actor, distance);
            }
        }
        // A new actor wins even if a known one is nearer: one at distance 6 is taken before a
        // known one at 2.
        return fresh != null ? fresh : known;
    }

    /// <summary>Bounces off the actor as off a pillar.</summary>
    private bool HitRebound(ActorEntity actor, ref TSVector direction)
    {
        // With a count of 2 the bullet rebounds from the first two hits and ends at the third.
        if (m_bulletData.m_randomReboundCount < m_shot.m_hits)
            return false;
        var (center, radius) = (actor.Position, actor.ConfigData.RuntimeCapusRadius);
        // The arctangent can't tell opposite sides apart, so the contact may lie on the far side
        // of the actor. That does no harm, since a reflection is the same for a normal and its
        // opposite: coming from the left along x, the bullet goes back to the left either way.
        var degree = TSMath.Atan((m_shot.m_lastCheckPos.z - center.z) / (m_shot.m_lastCheckPos.x - center.x)) * TSMath.Rad2Deg;
        var angle = degree * TSMath.Pi / 180;
        var contact = new TSVector(center.x + radius * TSMath.Cos(angle), 0, center.z + radius * TSMath.Sin(angle));
        direction = TSVector.Reflect(direction, (center - contact).normalized).normalized;
        m_shot.m_isTurned = true;
        return true;
    }

    private void OnHitTarget(TSVector flyDir, ActorEntity actor)
    {
        // The dead are sorted out first and so leave no record in the shared limit. The caller
        // counts the meeting as a hit even if nothing is dealt here.
        if (actor.IsDied || (m_shot.m_sharedLimit != null && !m_shot.m_sharedLimit.CheckHitRecord(Context.time, actor)))
            return;
        var (impact, info) = (m_elemData.m_impactData, m_damageInfo);
        // The object still holds the previous hit, and not every path below sets every value.
        info.Reset();
        info.sourceType = DamageSourceType.SourceBullet;
        // Without an impact type no damage is worked out, but both events are still sent.
        if (impact.m_ImpactType != SkillImpactType.IMPACT_NONE)
            CalcDamage(actor, impact);
        (info.m_damageRatio, info.m_hitPos) = (m_shot.m_damageRatio, transform.position);

        m_shootData.Set(actor, m_shootId, flyDir, info);
        m_shootData.m_bulletHitPos = actor.DmPoint.GetDummyPosition(SkillCoreDummyPoint.DM_ACTOR_S_BREAST);
        m_shootData.m_damageHitPos = transform.position;
        m_shootData.m_isFromFlyObjHit = true;
        m_shootData.FirstBullet = m_firstBullet;
        // The skill's reactions are told before the victim receives the impact at the end.
        SendShootEvent(m_shootData);

        // Other settings keep the direction that is already in the info. The caster's case takes
        // the full distance vector, not one of length 1.
        info.impactDir = impact.m_backDir switch
        {
            HitBackDir.HIT_BACK_CASTER => actor.Position - m_caster.Position,
            HitBackDir.HIT_BACK_IMPACT_POINT => flyDir,
            HitBackDir.HIT_BACK_TARGET => TSVector.forward,
            _ => info.impactDir,
        };
        ActorEntityEventHelper.SendSkillImpacted(actor, m_caster, info, impact, m_source);
    }

    private void CalcDamage(ActorEntity actor, SkillImpactData impact)
    {
        var (hit, row) = (m_hitInfo, m_damageAttr[impact.m_damageIndex]);
        hit.targetActor = actor;
        hit.sourceActor = m_caster;
        hit.hitType = impact.m_damageType;
        hit.SetShot(m_source, m_shootId);
        m_damageInfo.magicType = row.MagicType;
        // Bonuses from areas go into the second ratio alone: 0.8 with a bonus of 0.3 is passed as
        // 0.8 and 1.1.
        if (impact.m_ImpactType != SkillImpactType.HIT_MOVE_NO_IMPACT)
            Context.damageHelper.CalWeaponDamage(hit, m_damageInfo, m_shot.m_damageRatio, m_shot.m_damageRatio + m_shot.m_areaDamage, row);
        if (impact.m_ImpactType is SkillImpactType.HIT_MOVE or SkillImpactType.HIT_MOVE_NO_IMPACT)
            m_damageInfo.damageToCenterDist = TSVector.Distance(actor.Position, transform.position);
    }

    /// <summary>Bounces off the field's bounds. At a corner the last one counts.</summary>
    private bool ProcessHitScene(TSVector position, ref TSVector direction)
    {
        var most = GetSceneReflectCount();
        if (most <= FP.Zero)
            return false;
        var field = Context.battleCfgData;
        // Zero stands for no bounce, as a real turn of a moving bullet isn't zero.
        var turned = TSVector.zero;
        // The direction is tested as well as the place. A bullet that has just turned may still be
        // outside at the next check and would otherwise be turned outwards again.
        if (
            (position.x > field.SceneBoundaryRight && direction.x > FP.Zero)
            || (position.x < field.SceneBoundaryLeft && direction.x < FP.Zero)
        )
            turned = new TSVector(-direction.x, direction.y, direction.z);
        // Starts from the old direction, so at a corner x isn't mirrored. It can follow at the
        // next check, because x still points outwards.
        if ((position.z > field.SceneBoundaryTop && direction.z > FP.Zero) || (position.z < GetBottom(field) && direction.z < FP.Zero))
            turned = new TSVector(direction.x, direction.y, -direction.z);
        if (turned == TSVector.zero)
            return false;

        // Counts first: with a limit of 2 the first two contacts turn the bullet, and the third
        // reports the scene hit. This method doesn't end the bullet then; it keeps its direction.
        if (most < ++m_shot.m_bounces)
        {
            SendHitSceneEvent(m_shootId, direction, this, normal: direction);
            return false;
        }
        m_shot.m_isTurned = true;
        // The two shares are added before multiplying: 0.5 and 0.3 leave 80 percent of the damage
        // after one bounce and 64 after two.
        m_shot.m_damageRatio *= GetAttr(ActorAttrDataType.HitSceneDamageRatio) + m_bulletData.m_hitSceneDamageRatio;
        direction = turned;
        return true;
    }

    /// <summary>The wall, as long as the bullet is before it.</summary>
    private FP GetBottom(BattleConfigData field) =>
        m_shot.m_previousPos.y >= field.WallBoundaryBottom ? field.WallBoundaryBottom
        : m_shot.m_previousPos.y >= field.SceneBoundaryBottom ? field.SceneBoundaryBottom
        : FP.MinValue;

    private void TriggleHitDelayFly()
    {
        // At time 5, with a duration of 0.2 and an interval of 1, the bullet stands until 5.2, and
        // hits up to and including time 6 can't stop it again.
        if (!m_bulletData.m_stopFly || Context.time <= m_shot.m_nextStandTime)
            return;
        m_shot.m_standsUntil = Context.time + m_bulletData.m_stopFlyDuration;
        m_shot.m_nextStandTime = Context.time + m_bulletData.m_stopFlyInterval;
    }

    /// <summary>Each actor that was hit slows the bullet down for a while.</summary>
    private void SetHitActorImpact(ActorEntity actor)
    {
        if (!m_bulletData.m_hitSlowSpeed)
            return;
        var until = Context.time + m_bulletData.m_perHitSlowSpeedRatioDuration;
        for (var i = 0; i < m_slowedBy.Count; i++)
        {
            if (m_slowedBy[i].Actor != actor)
                continue;
            // A repeated hit renews the actor's time instead of adding an entry, so the slowdown
            // grows with the number of actors, not of hits.
            m_slowedBy[i] = (actor, until);
            return;
        }
        m_slowedBy.Add((actor, until));
    }

    internal FP CalAfterHitActorSpeed(FP speed)
    {
        // The bonus from areas comes first, so the cap on the slowdown below is a share of the
        // raised speed.
        speed *= FP.One + m_shot.m_areaSpeed;
        if (!m_bulletData.m_hitSlowSpeed)
            return speed;
        FP count = 0;
        foreach (var (_, until) in m_slowedBy)
            if (until > Context.time)
                count += FP.One;
        // With a speed of 10, a resistance of 2 and a highest ratio of 0.3, one actor takes off
        // 0.5 and leaves 9.5. Eight would take off 4 but are capped at 3, which leaves 7.
        return speed - TSMath.Min(count / m_bulletData.m_resistanceBulletFlyResistance, m_bulletData.m_maxHitSlowSpeedRatio * speed);
    }
}
