/*
 * Runs the life of one flying bullet, from `Create` through repeated calls of `Update` to
 * `OnDestroy`, after which the pooled object can serve again. `Create` builds the shot, places the
 * bullet, sets its speed and picks the flight. `Update` handles the delay, the time limits and the
 * stay after arrival, and otherwise calls `Fly`, which lets the flight make a step and acts on its
 * result. A result of false from these steps means that the bullet is finished. Position and
 * facing go through `SetPosition` and `SetForward`, so that the damage areas move along.
 */
namespace Holm.Battle;

/// <summary>
/// A bullet that flies. The object is used over and over: all that belongs to one shot is a <see cref="Shot"/>, made anew each time, and how it
/// moves is told by its <see cref="Flight"/>. Hits, areas, targets and the edge of the view have files of their own.
/// </summary>
public sealed partial class FlyBullet : Bullet
{
    /// <summary>
    /// These two serve shot after shot, while the other kinds of flight are made anew in
    /// `NewFlight`.
    /// </summary>
    private readonly StraightFlight m_straightFlight;
    private readonly ReturnFlight m_returnFlight;
    /// <summary>
    /// Held in a field so that adding and removing the listener use the same delegate.
    /// </summary>
    private readonly Action<uint, FP> m_changeDuration;

    internal Shot m_shot;
    private Flight m_flight;

    public FlyBullet()
    {
        m_straightFlight = new StraightFlight(this);
        m_returnFlight = new ReturnFlight(this);
        m_flight = m_straightFlight;
        m_shootPointFunc = new ShootPointDamageFunc(this);
        m_centerShootPointFunc = new ShootPointDamageFunc(this);
        m_changeDuration = ChangeDuration;
    }

    public FlyBulletVisualInterface VisualInter { get; } = new();
    public SkillBulletData m_bulletData => m_shot.m_data;

    /// <summary>How the caster was turned when it fired.</summary>
    public TSQuaternion m_casterQuaternion => m_shot.m_casterRotation;

    public override string name => "FlyBullet";
    private SkillElemBullet m_elemData => m_shot.m_element;

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityFlyBullet;

    /// <summary>
    /// Back in the pool, the object may soon be another shot, so a reference must not be used
    /// beyond this point.
    /// </summary>
    public override void SelfDestroy() => FMemPool<FlyBullet>.Instance.Free(this);

    public bool Create(in CreateBulletBaseParam baseParam, in CreatFlyBulletParam flyBulletParam)
    {
        var element = flyBulletParam.elemData;
        var side = new ActorEntitySideFilter(
            baseParam.caster.ActorEntitySide,
            element.m_targetType == SkillDispTargetType.SkillTargetEnemy
        );
        // Comes first, because `NewShot` and the steps after it read the caster, the skill and the
        // attributes.
        if (!BaseCreate(baseParam, side, element.m_subSkillID, element.m_impactData.m_shootId))
            return false;
        m_shot = NewShot(flyBulletParam);
        if (flyBulletParam.firstIgnorActor != null)
            m_reflectedList.Add(flyBulletParam.firstIgnorActor);
        if (m_bulletData.m_lockTarget)
            m_lockTarget = flyBulletParam.target;
        // Without a target it looks for one at once.
        m_shot.m_lockTime = m_lockTarget == null ? -m_bulletData.m_changeLockTargetInterval - 1 : Context.time;
        // The start must be set before the velocity: `SetGravity` aims from `m_startPos`, whose
        // height may be corrected here. The flight's `OnCreate` follows later and finds both in
        // place.
        SetStart(flyBulletParam.initPos);
        SetVelocity(flyBulletParam);
        StartAreas(flyBulletParam);
        m_flight = NewFlight();
        m_flight.OnCreate(flyBulletParam);
        // A bullet with a delay gets this call from `Update` instead, once its start time has
        // come.
        if (m_shot.m_isFlying)
            m_flight.OnStartFly();
        if (m_bulletData.m_dynamicLifeTime)
            m_caster.Event.AddEventListener(ActorEntityEventType.ActorSkillDurationChange, m_changeDuration, this);
        CreateVisual();
        return true;
    }

    public override bool Update(FP nowTime, FP deltaTime)
    {
        if (HasLeftField())
            return false;
        // Read anew each step, so a change of the caster's range shows in the scale of a bullet
        // already under way.
        m_shot.m_rangeBonus = GetAttr(ActorAttrDataType.SkillRange);
        if (!m_bulletData.m_bulletParabola.open)
            transform.Scale = m_shot.m_firstScale * GetBulletImpactScale();
        // A bullet that has arrived no longer moves, and the time limits below don't apply to it.
        if (m_shot.m_hasArrived)
            return Linger(nowTime);
        if (!m_shot.m_isFlying)
        {
            if (nowTime < m_shot.m_startTime)
                return true;
            // There is no return here: the bullet makes its first move in the same step.
            m_shot.m_isFlying = true;
            m_flight.OnStartFly();
        }
        else
        {
            // The skill's own limit counts as an arrival, so the bullet may still stay for a
            // while. Zero means no limit. The general limit below ends it at once.
            if (m_shot.m_mostFlyTime != FP.Zero && nowTime > m_shot.m_startTime + m_shot.m_mostFlyTime)
                return ReturnOnReached();
            if (m_shot.m_startTime + GetMaxTime() < nowTime)
                return false;
            // While it stands, the bullet neither moves nor sends its scene events.
            if (m_shot.m_standsUntil > nowTime)
                return true;
        }
        SendHitScenceEvent(nowTime);
        return Fly(nowTime);
    }

    /// <summary>Lets the bullet end at its next step, as if it had come to its end.</summary>
    public void MarkWaitDestroy() => (m_shot.m_hasArrived, m_shot.m_staysUntil) = (true, Context.time);

    public override void OnDestroyTriggerHitSceneEvent()
    {
        if (m_bulletData.m_destroyTriggerHitScenceEvent)
            SendHitSceneEvent(m_shootId, m_shot.m_baseDirection);
    }

    protected override void OnDestroy()
    {
        m_flight.OnDestroy();
        EndAreas();
        ForgetHits();
        // Counterpart of the listener added in `Create`. Left in place, it would change the
        // duration of whatever shot the object serves next.
        if (m_bulletData is { m_dynamicLifeTime: true } && m_caster != null)
            m_caster.Event.RemoveEventListener(ActorEntityEventType.ActorSkillDurationChange, m_changeDuration);
        VisualInter.Clear();
    }

    private Shot NewShot(in CreatFlyBulletParam param)
    {
        var data = param.elemData.m_bulletData;
        var direction = TSVecterNormalizeUtil.TSVectorNormalized(param.initForward);
        // A delay of up to 0.01 counts as none. The flying time includes the duration bonus: 4
        // with a bonus of 0.25 gives 5, and zero stays zero, which means no limit. A shot that
        // starts with an actor to ignore already counts as reflected once, with that actor as its
        // last hit.
        return new Shot
        {
            m_element = param.elemData,
            m_data = data,
            m_casterRotation = m_caster.transform.rotation,
            m_isFlying = data.m_delayMove <= FP.EN2,
            m_startTime = Context.time + data.m_delayMove,
            m_baseDirection = direction,
            m_range = GetRange(param),
            m_mostFlyTime = (FP.One + GetAttr(ActorAttrDataType.SkillDuration)) * data.m_shootFlyTime,
            m_fliesBack = data.m_flyBack || GetAttr(ActorAttrDataType.BulletFlyBack) > FP.Zero,
            m_stayTime = data.m_stopDurTime + GetAttr(ActorAttrDataType.BulletFlyStopDurRadio),
            m_buffBonus = m_caster.BuffMgr.ProcessSkillRange(m_skillId),
            m_damageRatio = param.damageRatio,
            m_reflections = param.firstIgnorActor != null ? 1 : 0,
            m_throughBonus = GetAttr(ActorAttrDataType.BulletThrough),
            m_lastHitActor = param.firstIgnorActor,
            m_lastHitTime = Context.time,
            m_firstIgnoredActor = param.firstIgnorActor,
            m_sharedLimit = param.m_shardLimit,
            m_isRanged = SkillConfigMgr.Instance.GetSkillBaseConfig(m_skillId) is { SkillRangeType: 1 },
            m_previousPos = ToGround(param.initPos),
            m_lastViewDirection = TSVector.forward,
        };
    }

    private Flight NewFlight() =>
        m_bulletData.m_flyBulletMoveMode.m_flyBulletMoveType switch
        {
            FlyBulletMoveType.MoveRandomChangeDir => new RandomFlight(this),
            FlyBulletMoveType.MoveBezier => new BezierFlight(this),
            FlyBulletMoveType.MoveDiagonal => new DiagonalFlight(this),
            FlyBulletMoveType.Parabola => new ParabolaFlight(this),
            FlyBulletMoveType.AroundFly => new OrbitFlight(this),
            // Most bullets: they need nothing new.
            _ => m_straightFlight,
        };

    private static FP GetRange(in CreatFlyBulletParam param)
    {
        var data = param.elemData.m_bulletData;
        // With a locked position, the target goes before the destination, and the range is the
        // plain distance without `rangeRatio`. If neither is given, the configured range applies.
        if (data.m_lockPosAsRange && param.target != null)
            return TSVector.Distance(param.target.Position, param.initPos);
        if (data.m_lockPosAsRange && param.hasDestPos)
            return TSVector.Distance(param.destPos, param.initPos);
        return data.m_shootRange * param.rangeRatio;
    }

    /// <summary>What starts near the ground starts on it.</summary>
    private void SetStart(TSVector position)
    {
        m_shot.m_lastCheckPos = m_shot.m_startPos = position;
        if (position.y <= FP.EN1)
            m_shot.m_lastCheckPos.y = MoveUtil.BulletDefultHeight;
        if (position.y < FP.EN1)
            m_shot.m_startPos.y = MoveUtil.BulletDefultHeight;
        SetPosition(m_shot.m_startPos);
        SetForward(m_shot.m_baseDirection);
        var effect = m_bulletData.m_bulletEffect;
        if (effect.m_scaleType == ScaleType.SCALE_WHOLE)
            transform.SetScale(effect.m_scale);
        else
            transform.SetScale(effect.m_scaleX, effect.m_scaleY, effect.m_scaleZ);
        // `Update` multiplies this first scale by the current bonuses, so they don't pile up from
        // step to step.
        m_shot.m_firstScale = transform.Scale;
    }

    private void SetVelocity(in CreatFlyBulletParam param)
    {
        m_shot.m_speedBonus = GetAttr(ActorAttrDataType.BulletFlySpeed);
        var flyTime = m_bulletData.m_bulletParabola.m_flyTime;
        // A set flying time dictates the speed: a range of 12 in a time of 3 gives 4.
        m_shot.m_fixedSpeed = flyTime > FP.Zero ? m_shot.m_range / flyTime : FP.Zero;
        m_shot.m_velocity = m_shot.m_baseDirection * m_bulletData.m_initMoveSpeed;
        SetGravity(param);
        // Comes after `SetGravity`, so the bonus scales the upward part of the throw as well.
        m_shot.m_velocity *= FP.One + m_shot.m_speedBonus;
        // Replaces all that was worked out before, the speed bonus and the throw included.
        // `GetVelocity` leaves such a speed alone too.
        if (m_shot.m_fixedSpeed > FP.Zero)
            m_shot.m_velocity = m_shot.m_baseDirection * m_shot.m_fixedSpeed;
    }

    /// <summary>Throws the bullet so that it comes down where it is aimed at. One that hits actors flies level.</summary>
    private void SetGravity(in CreatFlyBulletParam param)
    {
        var (data, height) = (m_bulletData, m_shot.m_startPos.y);
        // A configured distance goes before the destination and works without one.
        var isFixed = data.m_gravityHitDistance > FP.EN4;
        if (!data.m_hasGravity || data.m_gravity <= FP.EN2 || (!param.hasDestPos && !isFixed))
            return;
        var distance = isFixed ? data.m_gravityHitDistance : MoveUtil.GetXZForward(param.destPos, m_shot.m_startPos).magnitude;
        if (distance <= FP.EN2)
            return;
        var speed = data.m_initMoveSpeed;
        // With acceleration, the time is twice the distance divided by first plus last speed.
        // Speed 3, acceleration 2 and distance 4 give a last speed of 5, so 8 / 8 = 1.
        var time =
            data.m_acceSpeed <= FP.EN2
                ? distance / speed
                : distance * 2 / (speed + TSMath.Sqrt(data.m_acceSpeed * 2 * distance + speed * speed));
        if (time <= FP.EN1)
            return;
        // Set before the next test, so a bullet that hits actors or starts very low is marked as
        // having gravity, but gets neither the pull nor the throw.
        m_shot.m_hasGravity = true;
        if (m_elemData.m_layerMask.m_maskActor || height <= FP.EN3)
            return;
        m_shot.m_gravity = data.m_gravity;
        // Solves the fall for height 0 at the end of the time. Gravity 10, time 2 and height 1
        // give (20 - 1) / 2 = 9.5, and 1 + 9.5 * 2 - 20 is 0.
        m_shot.m_velocity.y += (data.m_gravity * FP.Half * time * time - height) / time;
    }

    /// <summary>Beyond the field's sides, with no bounce left to come back.</summary>
    private bool HasLeftField()
    {
        var x = transform.position.x;
        if (x <= Context.battleCfgData.SceneBoundaryRight + FP.EN1 && x >= Context.battleCfgData.SceneBoundaryLeft - FP.EN1)
            return false;
        // A bullet outside lives on if it has a time to stay or a bounce left.
        return m_shot.m_stayTime <= FP.Zero && GetSceneReflectCount() <= m_shot.m_bounces;
    }

    private bool Linger(FP nowTime)
    {
        if (nowTime > m_shot.m_staysUntil)
            return false;
        // The areas go on working while the bullet stays, until the time is past `m_staysUntil`.
        FireAreas(nowTime);
        SendHitScenceEvent(nowTime);
        return true;
    }

    private bool Fly(FP nowTime)
    {
        var velocity = GetVelocity();
        // Without speed there is no direction to fly in, so this ends the bullet unless its flight
        // allows hovering.
        if (!m_flight.CanHover && velocity.IsNearlyZero())
        {
            BLogger.Warning("fly bullet vel is zero. skillId:{0}", m_skillId);
            return false;
        }
        var direction = velocity.normalized;
        CheckHighWall();
        CheckBulletBeHit(direction);
        // The way back replaces whichever flight brought the bullet out.
        var flight = m_shot.m_isOnWayBack ? m_returnFlight : m_flight;
        // The flight may change velocity and direction, and `CheckView` below works with the
        // changed values.
        var result = flight.Fly(ref velocity, ref direction);
        // Arriving leaves room for the way back or a stay, whereas `Ends` finishes the bullet at
        // once.
        if (result == FlightResult.Arrives)
            return EndFlight();
        if (result == FlightResult.Ends)
            return false;
        FollowLockTarget();
        FireAreas(nowTime);
        return CheckView(velocity, direction);
    }

    /// <summary>Brings the velocity up to date with the caster's bonus.</summary>
    private TSVector GetVelocity()
    {
        if (m_shot.m_fixedSpeed > FP.Zero)
            return m_shot.m_velocity;
        var bonus = GetAttr(ActorAttrDataType.BulletFlySpeed);
        // Takes out the old bonus and puts in the new one: 12 at a bonus of 0.2 becomes 12 * 1.5 /
        // 1.2 = 15 at 0.5. Here only the bonus is stored; the velocity goes on to the flight.
        var velocity = m_shot.m_velocity * (FP.One + bonus) / (FP.One + m_shot.m_speedBonus);
        m_shot.m_speedBonus = bonus;
        return velocity;
    }

    private bool EndFlight()
    {
        if (!m_shot.m_fliesBack)
            return ReturnOnReached();
        // `m_isTurned` lets the next move turn the bullet's facing too. `m_fliesBack` stays set,
        // so another arrival on the way back would merely set these flags again.
        m_shot.m_isOnWayBack = m_shot.m_isTurned = true;
        return true;
    }

    /// <summary>False when there is nothing to stay for.</summary>
    private bool ReturnOnReached()
    {
        m_shot.m_hasArrived = true;
        m_shot.m_staysUntil = Context.time + m_shot.m_stayTime;
        // A stay of 0.001 or less counts as none and ends the bullet now.
        return m_shot.m_stayTime > FP.EN3;
    }

    private FP GetMaxTime() => m_bulletData.m_dynamicLifeTime ? BattleCoreConfig.MaxDynamicBulletLife : BattleCoreConfig.MaxBulletLife;

    /// <summary>
    /// The bonuses are added and not multiplied: 0.2, 0.1 and 0.3 give 1.6.
    /// </summary>
    private FP GetBulletImpactScale() => FP.One + m_shot.m_rangeBonus + m_shot.m_areaScale + m_shot.m_buffBonus;

    private static TSVector2 ToGround(TSVector position) => new(position.x, position.z);

    /// <summary>The skill lasts longer or shorter from now on.</summary>
    private void ChangeDuration(uint skillID, FP durationTime)
    {
        // The new duration replaces the whole flying time, counted from the start of the flight,
        // not what is left of it.
        if (skillID == m_skillId)
            m_shot.m_mostFlyTime = durationTime;
    }

    private void SendHitScenceEvent(FP nowTime)
    {
        if (m_bulletData.m_sendHitScenceEvent)
            Send(ref m_shot.m_hitSceneSeries, m_bulletData.m_hitScenceEventParam);
        if (m_bulletData.m_sendHitScenceEvent2)
            Send(ref m_shot.m_hitSceneSeries2, m_bulletData.m_hitScenceEventParam2);

        // Taken by `ref`, so that the check works on the series kept in the shot and not on a
        // copy.
        void Send(ref HitSceneSeries series, SkillBulletHitSceneParam param)
        {
            if (series.IsDue(param, m_shot.m_startTime, nowTime))
                SendHitSceneEvent(param.m_shootId, m_shot.m_baseDirection, this);
        }
    }

    internal void ShowScale()
    {
        if (VisualInter.FlyBulletScaleChage is not { } call)
            return;
        // An error in the visual is reported and goes no further, so the bullet's step can be
        // completed.
        try
        {
            call(m_shot.m_distance, m_shot.m_range, m_shot.m_firstScale * GetBulletImpactScale());
        }
        catch (Exception e)
        {
            HostErrors.Report($"[Exception]ShootPointBullet.DestroyAnim. skillID:{m_skillId}.", e);
        }
    }

    /// <summary>Moves on from where the hits were checked.</summary>
    internal void MoveTo(TSVector checkedPosition, TSVector position, TSVector direction)
    {
        // Must run before the last checked position is overwritten. `ReflectInView` uses this
        // older point to find where the bullet crossed the edge.
        m_shot.m_previousPos = ToGround(m_shot.m_lastCheckPos);
        m_shot.m_lastCheckPos = checkedPosition;
        SetPosition(position);
        ChangeFlyForward(direction);
    }

    internal void SetPosition(TSVector position)
    {
        // Areas don't read the transform here but are told the position, so one set past this
        // method would leave them behind.
        if (m_shot.m_hasCenterArea)
            m_centerShootPointFunc.SetPosition(position);
        if (m_shot.m_hasArea)
            m_shootPointFunc.SetPosition(position);
        transform.position = position;
    }

    internal void SetForward(TSVector forward)
    {
        if (m_shot.m_hasCenterArea)
            m_centerShootPointFunc.SetForward(forward);
        if (m_shot.m_hasArea)
            m_shootPointFunc.SetForward(forward);
        transform.SetForwardNormal(TSVecterNormalizeUtil.TSVectorNormalized(forward));
    }

    private void ChangeFlyForward(TSVector direction)
    {
        // `m_isTurned` asks for one change of facing and is cleared when that is done. Bullets
        // that don't sync their facing ignore it.
        if (!m_shot.m_isTurned || !m_bulletData.m_syncRotForward)
            return;
        m_shot.m_isTurned = false;
        SetForward(direction);
    }
}

/// <summary>Calls of a flying bullet's visual.</summary>
public sealed class FlyBulletVisualInterface
{
    /// <summary>Distance flown, range, scale.</summary>
    public Action<FP, FP, TSVector>? FlyBulletScaleChage;

    /// <summary>
    /// The object outlives the shot, so without this the next one would call the visual of the
    /// last.
    /// </summary>
    public void Clear() => FlyBulletScaleChage = null;
}

/// <summary>
/// A plain default value has ratios of zero, which would mean no range; `CreateParam` sets them to
/// one.
/// </summary>
public struct CreatFlyBulletParam
{
    public SkillElemBullet elemData;
    public TSVector initPos;
    public TSVector initForward;
    public bool hasDestPos;
    public TSVector destPos;
    public ActorEntity? target;
    public FP damageRatio;
    public FP fiveEleDamageRatio;

    /// <summary>Multiplies the element's range.</summary>
    public FP rangeRatio;

    /// <summary>Whom the bullet passes at first: it comes from there.</summary>
    public ActorEntity? firstIgnorActor;
    public bool fromCastBullet;
    public SkillShootPointNumLimit? m_shardLimit;

    /// <summary>
    /// `hasDestPos` stays false, so range and gravity ignore `destPos` until the caller sets both.
    /// </summary>
    public static CreatFlyBulletParam CreateParam(SkillElemBullet elemData, SkillShootPointNumLimit? limit) =>
        new()
        {
            elemData = elemData,
            initPos = TSVector.one,
            initForward = TSVector.one,
            destPos = TSVector.one,
            damageRatio = FP.One,
            fiveEleDamageRatio = FP.One,
            rangeRatio = FP.One,
            fromCastBullet = true,
            m_shardLimit = limit,
        };
}
