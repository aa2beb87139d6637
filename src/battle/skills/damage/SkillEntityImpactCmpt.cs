/*
 * Carries out the hits that an actor gets through its events. OnSkillImpact changes shield and HP,
 * tells the view, starts a movement and reports a death last. The steps share one DamageInfo that
 * ProcessDamage changes, so the later ones see what got through. Movement outlives the call:
 * StartDisplayBackOffEffect stores it in fields and a frame timer runs DisplayBackOff until it
 * ends; meanwhile no other slide can start. A wall's hit takes its main player's HP, while
 * movement and kill reports concern the wall itself.
 */
namespace Holm.Battle;

/// <summary>Applies the hits that an actor receives: the damage, then what it does to the body, then the death.</summary>
public sealed class SkillEntityImpactCmpt : ActorEntityCmpt
{
    /// <summary>
    /// Given to the view in OnVisualReady. Its callbacks may be unset, hence the null checks at the
    /// calls.
    /// </summary>
    private readonly SkillEntityImpactVisualInter m_visualInter = new();

    // The actor's displacement, if one runs.
    private readonly Action m_displayBackOff;
    /// <summary>
    /// Set while a slide runs. Both the end of the slide and OnDestroy have to clear it, or no
    /// further slide could start.
    /// </summary>
    private FTimer? m_backoffTimer;
    private TSVector m_backDir;
    private FP m_backOffEndTime;
    private FP m_backOffSpeed;
    private FP m_accelerate;
    /// <summary>
    /// Zero or negative, so that it can be added to the speed like m_accelerate.
    /// </summary>
    private FP m_deAccelerate;
    private FP m_accelEndTime;

    // When the last one began, and the last one by a knock-back with how long the next one has to wait.
    private FP m_lastBackoffTime;
    private FP m_backOffStartTime;
    /// <summary>
    /// Comes from the knock-back that ran last, not from the one that asks next.
    /// </summary>
    private FP m_backOffInternalTime;

    /// <summary>
    /// One delegate serves all slides, so starting a timer doesn't create another.
    /// </summary>
    public SkillEntityImpactCmpt() => m_displayBackOff = DisplayBackOff;

    public override void Awake()
    {
        AddEventListener<ActorEntity?, DamageInfo, SkillImpactData, SkillImpactSource>(ActorEntityEventType.SkillImpacted, OnSkillImpact);
        AddEventListener<ActorEntity?>(ActorEntityEventType.SkillImpactedMiss, OnSkillImpactMiss);
    }

    public override void OnVisualReady()
    {
        var param = EntityVisualEventParam.CreateEventParam<EntityBindSkillImpactParam>(EntityVisualEvent.ACTOR_BIND_SKILLIMPACT);
        param.visualInter = m_visualInter;
        m_actor.SendVisualEvent(EntityVisualEvent.ACTOR_BIND_SKILLIMPACT, param);
    }

    /// <summary>
    /// A loop timer left running would go on calling DisplayBackOff for an actor that is gone.
    /// </summary>
    public override void OnDestroy() => Context.timerMgr.DestroyTimer(ref m_backoffTimer);

    public void OnSkillImpact(ActorEntity? caster, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source)
    {
        // A wall stands for its player.
        var receiver = m_actor is WallEntity wall ? wall.MainPlayerEntity : m_actor;
        // Drops the hit as a whole, view and movement included, so an actor can't die twice from
        // hits that arrive together.
        if (ActorEntityHelper.IsDied(receiver) || Context.IsBattleFinish)
            return;

        // A draw for a chance that is never met belongs to the battle's sequence.
        if (receiver.SkillAttr != null)
            Context.damageHelper.TestRate(FP.Zero);
        // Hits that give MP or bullets skip the damage. isDead isn't written then, so it has to
        // come in cleared.
        if (damage.addMP <= FP.Zero && impactData.m_ImpactType != SkillImpactType.ADD_BULLET)
            ProcessDamage(receiver, caster, damage, impactData, source);
        // Set before the view is told, because the view gets this same record. Without a caster it
        // is false.
        damage.m_isSameSide = caster != null && caster.ActorEntitySide == receiver.ActorEntitySide;
        ShowImpact(caster, damage, impactData, source);
        // Runs before Die, so the knock-back of a dying actor is started before its death is
        // announced.
        ProcessImpactEffect(caster, damage, impactData, source);
        if (damage.isDead)
            Die(receiver, caster, damage, impactData, source);
    }

    public void OnSkillImpactMiss(ActorEntity? caster)
    {
        var casterId = GetId(caster);
        // An error in the view is reported and ends here, so it can't break off the battle's own
        // steps.
        try
        {
            m_visualInter.OnSkillImpactMiss?.Invoke(casterId);
        }
        catch (Exception e)
        {
            HostErrors.Report($"[Exception]SkillEntityImpactVisualInter.OnSkillImpactMiss. actorId:{casterId}.", e);
        }
    }

    private static uint GetId(ActorEntity? actor) => actor == null ? 0 : actor.ActorID;

    private void ShowImpact(ActorEntity? caster, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source)
    {
        var casterId = GetId(caster);
        // Without the catch, an error in the view would skip the movement and Die although the HP
        // are already gone.
        try
        {
            m_visualInter.OnSkillImpact?.Invoke(casterId, damage, impactData, source);
        }
        catch (Exception e)
        {
            HostErrors.Report($"[Exception]SkillEntityImpactVisualInter.OnSkillImpact. actorId:{casterId}.", e);
        }
    }

    private static void ProcessDamage(
        ActorEntity receiver,
        ActorEntity? caster,
        DamageInfo damage,
        SkillImpactData impactData,
        SkillImpactSource source
    )
    {
        // Healing and hits of zero pass by the buffs and the shield and go straight to the HP.
        if (damage.damage > 0)
        {
            // Buffs may change the damage, or block it.
            ActorEntityEventHelper.SendProcessDamage(receiver, caster, damage, impactData, source);
            HitShield(receiver.ActorData, damage);
        }
        // Reads the damage again, as the buffs and the shield may have lowered it.
        damage.isDead = LoseHp(receiver, damage.damage);
        // Records what got past the shield, including any part beyond the HP that were left.
        // Second kills don't count as damage done.
        if (damage.damage > 0 && caster != null && !damage.isHeadShot)
            caster.RecordDamage(source.m_skillId, damage.damage);
    }

    private static void HitShield(ActorData data, DamageInfo damage)
    {
        if (data.Shield <= 0)
            return;
        // Takes the whole damage before the shield lowers it, cut to what an int can hold.
        damage.m_runtimeOption.m_hitShield = (int)Math.Min(damage.damage, int.MaxValue);
        // Damage 100 against a shield of 30 leaves 70 damage and no shield; damage 20 leaves 0
        // damage and a shield of 10.
        var blocked = Math.Min(damage.damage, data.Shield);
        damage.damage -= blocked;
        data.Shield -= (int)blocked;
    }

    /// <summary>Takes HP bar by bar, or heals up to a full one. True when nothing is left.</summary>
    private static bool LoseHp(ActorEntity receiver, long damage)
    {
        var data = receiver.ActorData;
        // Unlimited life is full again after every hit.
        if (damage > 0 && receiver.BuffMgr.StateMgr.IsBuffState(BuffStateID.BUFF_STATE_UNLIMIT_HP))
        {
            data.Hp = data.MaxHp;
            return false;
        }
        // Healing stops at a full bar: with 80 of 100 HP, a damage of -50 adds just 20.
        var hp = damage > 0 ? data.Hp - damage : data.Hp + Math.Min(-damage, data.MaxHp - data.Hp);
        if (hp > 0)
        {
            data.Hp = (int)hp;
            return false;
        }
        // Guards the division below; without a MaxHp there are no further bars to fall back on.
        if (data.MaxHp > 0)
        {
            // HpCount includes the current bar. With 30 HP, a MaxHp of 100 and 4 bars, a damage of
            // 250 gives hp -220, so 2 more bars are gone and 20 comes off the next: 1 bar with 80
            // HP is left. With 3 bars nothing would remain, and the actor dies.
            var (bars, rest) = Math.DivRem(-hp, data.MaxHp);
            if (data.HpCount - 1 - bars > 0)
            {
                data.HpCount -= 1 + (int)bars;
                data.Hp = data.MaxHp - (int)rest;
                return false;
            }
        }
        data.Hp = 0;
        // Who hears of it may have raised the player again.
        if (data.Hp > 0)
            return false;
        // Cleared only once the death stands, so a player raised in between keeps the bars.
        data.HpCount = 0;
        return true;
    }

    private void Die(ActorEntity receiver, ActorEntity? caster, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source)
    {
        // Comes before the event, so that whoever handles the death can already find the killer.
        receiver.SetSkillerInfo(GetId(caster), damage.magicType, source);
        ActorEntityEventHelper.SendStateEvent(receiver, ActorStateEvent.Actor_Die);
        // A death without a caster still happens, but nobody is credited with it.
        if (caster == null)
            return;

        if (m_actor is MonsterEntity monster)
            caster.OwnPlayer?.RecordKillMonster(monster);
        // Names the actor that was hit, which for a wall isn't the one whose HP ran out.
        caster.Event.SendEvent(ActorEntityEventType.KillEntity, m_actor, source.m_skillId, impactData.m_shootId);
        Context.actorMgr.OnActorKill(caster, m_actor);
        // A kill that belongs to neither a skill nor a buff has nothing to trigger.
        if (source.m_skillId != 0 || source.m_buffId > 0)
            SendKillEventToCaster(caster, source, impactData.m_shootId, damage.magicType);
    }

    private void SendKillEventToCaster(ActorEntity caster, SkillImpactSource source, int shootId, int magicType)
    {
        // The caster may be dead by the time its hit kills, and then triggers nothing more.
        if (caster.IsDied || caster.SkillCaster is not { } skills)
            return;
        // The count needs play data for the skill; the trigger below runs without it too.
        if (skills.GeSkillPlayDataBySkillId(source.m_skillId) is { } play)
            play.m_killNum++;
        skills.RepeatTriggerMgr.TriggerKillTargetEvent(source.m_skillId, shootId, m_actor, magicType, source.m_buffId);
    }

    /// <summary>The dead are always knocked back, the others by hits that do so. A harmless hit can only move.</summary>
    private void ProcessImpactEffect(ActorEntity? caster, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source)
    {
        if (damage.m_ignoreSkillMove)
            return;
        var type = impactData.m_ImpactType;
        // The damage is what got past the shield: a hit of 50 on a shield of 80 counts as harmless
        // here and doesn't knock back.
        if (damage.isDead || (damage.damage > 0 && type == SkillImpactType.HIT_BACKOFF))
            OnHitBackOffEffect(caster, damage, impactData, source);
        else if (type == (damage.damage > 0 ? SkillImpactType.HIT_MOVE : SkillImpactType.HIT_MOVE_NO_IMPACT))
            OnImpactHitMove(caster, damage, impactData, source);
    }

    private void OnHitBackOffEffect(ActorEntity? caster, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source)
    {
        var push = GetAttr(caster, ActorAttrDataType.CasterPushRatio, source) + GetMoveImpact(caster, impactData, source);
        // Shortens way and time alike, so the mean speed stays. A TargetPushRatio of 0.25 leaves
        // 0.75: a distance of 4 with a push of 1 becomes 3.75, and 0.4 seconds become 0.3. At 1 or
        // more nothing moves.
        var firmness = TSMath.Max(FP.Zero, FP.One - GetAttr(m_actor, ActorAttrDataType.TargetPushRatio, source));
        var time = impactData.m_backOffTime * firmness;
        if (time <= FP.Zero)
            return;

        var now = Context.time;
        var isFirst = m_backOffInternalTime == FP.Zero && m_backOffStartTime == FP.Zero;
        // Measured from the start of the last knock-back, with the wait that one brought along.
        if (!isFirst && now - m_backOffStartTime < m_backOffInternalTime)
            return;
        // Noted before the slide is asked for, so the wait begins even if
        // StartDisplayBackOffEffect refuses it.
        m_backOffStartTime = now;
        m_backOffInternalTime = impactData.m_backInternalTime;
        var distance = (impactData.m_backOffDist + push) * firmness;
        StartDisplayBackOffEffect(damage.impactDir, distance, time, impactData.m_backOffInterval, impactData.m_backAccTime, false);
    }

    private void OnImpactHitMove(ActorEntity? caster, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source)
    {
        var move = impactData.m_moveData;
        var pull = GetAttr(caster, ActorAttrDataType.CasterPullRatio, source);
        var impact = GetMoveImpact(caster, impactData, source);
        // Scales way and time alike, as in OnHitBackOffEffect, but here a positive TargetPullRatio
        // makes the actor move further. At zero the time is zero too, and nothing moves.
        var ratio = TSMath.Max(FP.Zero, FP.One + GetAttr(m_actor, ActorAttrDataType.TargetPullRatio, source) + impact);
        var time = move.m_moveTime * ratio;
        if (time <= FP.Zero)
            return;

        // A negative m_moveDist stands for the distance to the middle of what has hit the actor.
        var distance = move.m_moveDist >= FP.Zero ? move.m_moveDist : damage.damageToCenterDist;
        // MOVE_TO_CENTER runs against impactDir and MOVE_BACK_TO_CENTER along it, both with the
        // caster's pull added. HORIZONTAL_MOVE keeps just the x part of the direction and leaves
        // the pull out. Other types don't move the actor.
        switch (move.m_moveType)
        {
            case SkillImpactMoveType.MOVE_TO_CENTER:
                // Who stands in the middle has nowhere to go.
                if (damage.damageToCenterDist == FP.Zero)
                    distance = FP.Zero;
                Move(damage.impactDir * -FP.One, distance + pull);
                break;
            case SkillImpactMoveType.MOVE_BACK_TO_CENTER:
                Move(damage.impactDir, move.m_moveDist + pull);
                break;
            case SkillImpactMoveType.HORIZONTAL_MOVE:
                Move(new TSVector(damage.impactDir.x, 0, 0), distance);
                break;
        }

        void Move(TSVector direction, FP way) =>
            StartDisplayBackOffEffect(direction, way * ratio, time, impactData.m_backOffInterval, move.m_moveAccTime, true);
    }

    /// <summary>An attribute of the actor, with what belongs to the skill.</summary>
    private static FP GetAttr(ActorEntity? actor, ActorAttrDataType type, SkillImpactSource source)
    {
        if (actor == null)
            return FP.Zero;
        var value = actor.ActorData.AttrData.GetAttr(type);
        // Changes the value in place; an actor without SkillAttr keeps the plain attribute.
        actor.SkillAttr?.ImpactSkillAttr(type, ref value, source.m_skillId, source.m_subSkillld);
        return value;
    }

    private FP GetMoveImpact(ActorEntity? caster, SkillImpactData impactData, SkillImpactSource source) =>
        caster == null
            ? FP.Zero
            : caster.BuffMgr.ProcessHitMoveImapact(m_actor, source.m_skillId, (uint)impactData.m_shootId, source.m_subSkillld);

    /// <summary>Lets the actor slide, unless it does so already or has just done. Only a forced move ignores what its buffs forbid.</summary>
    private void StartDisplayBackOffEffect(TSVector backDir, FP dist, FP durTime, FP minInterval, FP accelTime, bool forceMove)
    {
        var now = Context.time;
        // The interval counts from the start of the last slide, whatever kind it was. A running
        // slide isn't replaced, not even by a forced move.
        if (m_lastBackoffTime + minInterval > now || (!m_actor.BuffMgr.CanBeBackOff() && !forceMove) || !FTimer.IsNull(m_backoffTimer))
            return;
        m_lastBackoffTime = now;
        // Brought to length one, so that the speed alone decides how far each frame goes.
        m_backDir = TSVecterNormalizeUtil.TSVectorNormalized(backDir);
        m_backOffEndTime = now + durTime;
        // Cleared because DisplayBackOff takes any acceleration left from an earlier slide as its
        // own.
        m_accelerate = FP.Zero;
        m_deAccelerate = FP.Zero;
        m_accelEndTime = FP.Zero;
        var accelFrames = TSMath.Round(TSMath.Min(accelTime, durTime) / Context.deltaTime);
        // Without a whole frame of acceleration the speed stays even, such as 6 for a distance of
        // 3 in 0.5 seconds. A time of FP.EN4 or less gives speed zero instead of a division by
        // almost nothing, and the first tick then ends the slide.
        if (accelFrames > FP.Zero)
            SetAcceleration(dist, durTime, accelFrames);
        else
            m_backOffSpeed = durTime > FP.EN4 ? dist / durTime : FP.Zero;
        Context.timerMgr.CreateLoopFrameTimer(ref m_backoffTimer, "BackOff", m_displayBackOff);
    }

    /// <summary>First faster, then slower, each for whole frames.</summary>
    private void SetAcceleration(FP dist, FP durTime, FP accelFrames)
    {
        var deltaTime = Context.deltaTime;
        var faster = accelFrames * deltaTime;
        var slower = (TSMath.Round(durTime / deltaTime) - accelFrames) * deltaTime;
        m_accelEndTime = Context.time + faster;
        // The speed rises from zero to a peak and falls back to zero, so the way is half the peak
        // times the whole time. For a distance of 6 with 0.2 seconds faster and 0.4 slower this
        // gives 12 / (0.04 + 0.08) = 100, a peak of 20 and then a slowdown of -50.
        m_accelerate = 2 * dist / (faster * faster + faster * slower);
        // If the acceleration fills the whole time there is no slower part, and this avoids
        // dividing by zero.
        if (slower != FP.Zero)
            m_deAccelerate = -(m_accelerate * faster / slower);
        m_backOffSpeed = FP.Zero;
    }

    private void DisplayBackOff()
    {
        var deltaTime = Context.deltaTime;
        // Skipped for an even speed. The speed changes before the step, since an accelerated slide
        // starts at zero and would otherwise end on its first tick.
        if (m_accelerate > FP.Zero)
            m_backOffSpeed += (Context.time < m_accelEndTime ? m_accelerate : m_deAccelerate) * deltaTime;
        if (m_backOffSpeed > FP.Zero && m_actor.MoveCmpt != null)
        {
            m_actor.MoveCmpt.StartTranslateDir(KeepOnField(m_backDir), m_backOffSpeed * deltaTime);
            // Checked after the step, so the tick that reaches the end time still moves the actor.
            if (Context.time < m_backOffEndTime)
                return;
        }
        // Also reached when the speed has dropped to zero or the actor has no MoveCmpt. It frees
        // the timer for the next slide.
        Context.timerMgr.DestroyTimer(ref m_backoffTimer);
    }

    /// <summary>Beyond the left and right edge nothing could hurt the actor any more, and the fight would never end.</summary>
    private TSVector KeepOnField(TSVector direction)
    {
        var x = m_actor.Position.x;
        // The product is positive when the direction points outwards on the actor's own side, so a
        // slide back towards the middle stays allowed.
        var leaves = TSMath.Abs(x) >= MoveUtil.HalfField && x * direction.x > FP.Zero;
        // The rest isn't stretched to length one again: (0.6, 0, 0.8) becomes (0, 0, 0.8), and the
        // actor covers less ground along the edge.
        return leaves ? new TSVector(0, direction.y, direction.z) : direction;
    }
}
