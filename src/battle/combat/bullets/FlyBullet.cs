namespace Holm.Battle;

/// <summary>A bullet that flies. Its hits and its special paths have files of their own.</summary>
public sealed partial class FlyBullet : Bullet
{
    private readonly Action<uint, FP> m_changeDuration;

    private SkillElemBullet m_elemData = null!;
    private FP m_shootRange;
    private FP m_shootFlyTime;
    private FP m_startFlyTime;
    private bool m_isFlying;
    private TSVector m_startPos;
    private TSVector m_lastCheckPos;
    private TSVector m_currFlyVel;
    private FP m_flyDistance;
    private bool m_isFlyDirChanged;
    private bool m_hasGravity;
    private FP m_graivty;

    /// <summary>Of a bullet that covers any distance in the same time; 0 for the others.</summary>
    private FP m_parabolaSpeed;

    /// <summary>The caster's bonus that the velocity contains.</summary>
    private FP m_speedAtrrEffect;

    // The bullet has come to its end, and stays there for a while.
    private bool m_reachDest;
    private FP m_waitFreeTime;
    private FP m_stopDurationRadio;

    private TSVector m_InitScale;
    private FP m_attrSkillRange;
    private FP m_buffImpactScale;

    private HitSceneSeries m_hitSceneSeries;
    private HitSceneSeries m_hitSceneSeries2;

    public FlyBullet()
    {
        m_shootPointFunc = new ShootPointDamageFunc(this);
        m_centerShootPointFunc = new ShootPointDamageFunc(this);
        m_changeDuration = ChangeDuration;
        m_changeRandomDir = ChangeRandomDir;
    }

    public FlyBulletVisualInterface VisualInter { get; } = new();
    public SkillBulletData m_bulletData { get; private set; } = null!;

    /// <summary>How the caster was turned when it fired.</summary>
    public TSQuaternion m_casterQuaternion { get; private set; }

    public override string name => "FlyBullet";
    private FP StopTime => m_bulletData.m_stopDurTime + m_stopDurationRadio;

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityFlyBullet;

    public override void SelfDestroy() => FMemPool<FlyBullet>.Instance.Free(this);

    public bool Create(in CreateBulletBaseParam baseParam, in CreatFlyBulletParam flyBulletParam)
    {
        var element = flyBulletParam.elemData;
        var side = new ActorEntitySideFilter(
            baseParam.caster.ActorEntitySide,
            element.m_targetType == SkillDispTargetType.SkillTargetEnemy
        );
        if (!BaseCreate(baseParam, side, element.m_subSkillID, element.m_impactData.m_shootId))
            return false;
        m_elemData = element;
        m_bulletData = element.m_bulletData;
        m_casterQuaternion = m_caster.transform.rotation;
        if (m_bulletData.m_lockTarget)
            m_lockTarget = flyBulletParam.target;
        m_arriveLockTarget = false;
        m_reachDest = false;
        m_isFlyDirChanged = false;
        // Without a target it looks for one at once.
        m_changeLockTargetTime = m_lockTarget == null ? -m_bulletData.m_changeLockTargetInterval - 1 : Context.time;
        m_flyDistance = m_attrSkillRange = FP.Zero;
        m_hitSceneSeries = m_hitSceneSeries2 = default;
        m_buffImpactScale = m_caster.BuffMgr.ProcessSkillRange(m_skillId);
        m_stopDurationRadio = GetAttr(ActorAttrDataType.BulletFlyStopDurRadio);
        ResetHits(flyBulletParam);
        SetRange(flyBulletParam);

        var direction = TSVecterNormalizeUtil.TSVectorNormalized(flyBulletParam.initForward);
        SetStart(flyBulletParam.initPos, direction);
        SetVelocity(flyBulletParam, direction);
        StartAreas(flyBulletParam);
        m_startFlyTime = Context.time + m_bulletData.m_delayMove;
        m_isFlying = m_bulletData.m_delayMove <= FP.EN2;
        SetPath(flyBulletParam);
        if (m_bulletData.m_dynamicLifeTime)
            m_caster.Event.AddEventListener(ActorEntityEventType.ActorSkillDurationChange, m_changeDuration, this);
        CreateVisual();
        return true;
    }

    public override bool Update(FP nowTime, FP deltaTime)
    {
        if (HasLeftField())
            return false;
        m_attrSkillRange = GetAttr(ActorAttrDataType.SkillRange);
        if (!m_bulletData.m_bulletParabola.open)
            transform.Scale = m_InitScale * GetBulletImpactScale();
        if (m_reachDest)
            return Linger(nowTime);
        if (!m_isFlying)
        {
            if (nowTime < m_startFlyTime)
                return true;
            m_isFlying = true;
            OnStartFly();
        }
        else
        {
            if (m_shootFlyTime != FP.Zero && nowTime > m_startFlyTime + m_shootFlyTime)
                return ReturnOnReached();
            if (m_startFlyTime + GetMaxTime() < nowTime)
                return false;
            if (m_hitStartFlyTime > nowTime)
                return true;
        }
        SendHitScenceEvent(nowTime);
        return Fly(nowTime, deltaTime);
    }

    /// <summary>Lets the bullet end at its next step, as if it had come to its end.</summary>
    public void MarkWaitDestroy() => (m_reachDest, m_waitFreeTime) = (true, Context.time);

    public override void OnDestroyTriggerHitSceneEvent()
    {
        if (m_bulletData.m_destroyTriggerHitScenceEvent)
            SendHitSceneEvent(m_shootId, m_randBaseVelDir);
    }

    protected override void OnDestroy()
    {
        Context.timerMgr.DestroyTimer(ref m_randomChangeDirTimer);
        EndAreas();
        ForgetHits();
        if (m_bulletData is { m_dynamicLifeTime: true } && m_caster != null)
            m_caster.Event.RemoveEventListener(ActorEntityEventType.ActorSkillDurationChange, m_changeDuration);
        VisualInter.Clear();
    }

    private void SetRange(in CreatFlyBulletParam param)
    {
        m_shootRange = m_bulletData.m_shootRange * param.rangeRatio;
        if (m_bulletData.m_lockPosAsRange && param.target != null)
            m_shootRange = TSVector.Distance(param.target.Position, param.initPos);
        else if (m_bulletData.m_lockPosAsRange && param.hasDestPos)
            m_shootRange = TSVector.Distance(param.destPos, param.initPos);
        var flyTime = m_bulletData.m_bulletParabola.m_flyTime;
        m_parabolaSpeed = flyTime > FP.Zero ? m_shootRange / flyTime : FP.Zero;
        m_shootFlyTime = (FP.One + GetAttr(ActorAttrDataType.SkillDuration)) * m_bulletData.m_shootFlyTime;
    }

    /// <summary>What starts near the ground starts on it.</summary>
    private void SetStart(TSVector position, TSVector direction)
    {
        m_lastCheckPos = m_startPos = position;
        if (position.y <= FP.EN1)
            m_lastCheckPos.y = MoveUtil.BulletDefultHeight;
        if (position.y < FP.EN1)
            m_startPos.y = MoveUtil.BulletDefultHeight;
        m_viewLastPos2D = ToGround(position);
        SetPosition(m_startPos);
        SetForward(direction);
        var effect = m_bulletData.m_bulletEffect;
        if (effect.m_scaleType == ScaleType.SCALE_WHOLE)
            transform.SetScale(effect.m_scale);
        else
            transform.SetScale(effect.m_scaleX, effect.m_scaleY, effect.m_scaleZ);
        m_InitScale = transform.Scale;
    }

    private void SetVelocity(in CreatFlyBulletParam param, TSVector direction)
    {
        m_randBaseVelDir = direction;
        m_currFlyVel = direction * m_bulletData.m_initMoveSpeed;
        SetGravity(param);
        m_speedAtrrEffect = GetAttr(ActorAttrDataType.BulletFlySpeed);
        m_currFlyVel *= FP.One + m_speedAtrrEffect;
        if (m_parabolaSpeed > FP.Zero)
            m_currFlyVel = direction * m_parabolaSpeed;
    }

    /// <summary>Throws the bullet so that it comes down where it is aimed at. One that hits actors flies level.</summary>
    private void SetGravity(in CreatFlyBulletParam param)
    {
        m_hasGravity = false;
        m_graivty = FP.Zero;
        var (data, isFixed) = (m_bulletData, m_bulletData.m_gravityHitDistance > FP.EN4);
        if (!data.m_hasGravity || data.m_gravity <= FP.EN2 || (!param.hasDestPos && !isFixed))
            return;
        var distance = isFixed ? data.m_gravityHitDistance : MoveUtil.GetXZForward(param.destPos, m_startPos).magnitude;
        if (distance <= FP.EN2)
            return;
        var speed = data.m_initMoveSpeed;
        var time =
            data.m_acceSpeed <= FP.EN2
                ? distance / speed
                : distance * 2 / (speed + TSMath.Sqrt(data.m_acceSpeed * 2 * distance + speed * speed));
        if (time <= FP.EN1)
            return;
        m_hasGravity = true;
        if (m_elemData.m_layerMask.m_maskActor || m_startPos.y <= FP.EN3)
            return;
        m_graivty = data.m_gravity;
        m_currFlyVel.y += (m_graivty * FP.Half * time * time - m_startPos.y) / time;
    }

    /// <summary>Beyond the field's sides, with no bounce left to come back.</summary>
    private bool HasLeftField()
    {
        var x = transform.position.x;
        if (x <= Context.battleCfgData.SceneBoundaryRight + FP.EN1 && x >= Context.battleCfgData.SceneBoundaryLeft - FP.EN1)
            return false;
        return StopTime <= FP.Zero && GetSceneReflectCount() <= m_hitSceneCount;
    }

    private bool Linger(FP nowTime)
    {
        if (nowTime > m_waitFreeTime)
            return false;
        FireAreas(nowTime);
        SendHitScenceEvent(nowTime);
        return true;
    }

    private bool Fly(FP nowTime, FP deltaTime)
    {
        var velocity = GetVelocity();
        if (MoveType != FlyBulletMoveType.AroundFly && velocity.IsNearlyZero())
        {
            BLogger.Warning("fly bullet vel is zero. skillId:{0}", m_skillId);
            return false;
        }
        var direction = velocity.normalized;
        CheckHighWall();
        CheckBulletBeHit(direction);
        if (m_isFlyBacking || MoveType is FlyBulletMoveType.AroundFly or FlyBulletMoveType.MoveBezier)
        {
            if (!FlySpecial(nowTime, deltaTime, velocity, direction))
                return false;
        }
        else if (!FlyStraight(nowTime, deltaTime, ref velocity, ref direction))
        {
            return EndFlight();
        }
        FollowLockTarget();
        FireAreas(nowTime);
        return CheckView(deltaTime, velocity, direction);
    }

    /// <summary>Brings the velocity up to date with the caster's bonus.</summary>
    private TSVector GetVelocity()
    {
        if (m_parabolaSpeed > FP.Zero)
            return m_currFlyVel;
        var bonus = GetAttr(ActorAttrDataType.BulletFlySpeed);
        var velocity = m_currFlyVel * (FP.One + bonus) / (FP.One + m_speedAtrrEffect);
        m_speedAtrrEffect = bonus;
        return velocity;
    }

    /// <summary>Moves the bullet by its velocity. False when a hit or the range ends its flight.</summary>
    private bool FlyStraight(FP nowTime, FP deltaTime, ref TSVector velocity, ref TSVector direction)
    {
        // What hits and areas do to the speed is no part of the velocity, or it would count anew in each step.
        var ownSpeed = velocity.magnitude;
        var speed = CalAfterHitActorSpeed(ownSpeed);
        var isHoming = IsHoming(nowTime);
        var isTurned = isHoming || m_isRotateToRandomTarget;
        if (m_isRotateToRandomTarget)
            direction = RotateToRandomDir(direction, deltaTime);
        if (isHoming)
            direction = RotateToLockTarget(direction, deltaTime);

        var position = transform.position;
        if (!CheckBulletHit(nowTime, ref position, ref direction, out var hasReflect))
            return false;
        if (isTurned || hasReflect)
        {
            velocity = direction * ownSpeed;
            m_isFlyDirChanged = true;
        }
        if (hasReflect)
            AfterReflect(direction, ref velocity);
        MoveTo(position, position + direction * speed * deltaTime, direction);
        Accelerate(deltaTime, velocity, direction);
        m_flyDistance += speed * deltaTime;
        ShowScale();
        if (m_shootRange <= FP.EN4 || m_flyDistance < m_shootRange)
            return true;
        if (!m_needFlyBack && m_bulletData.m_outRangeAction == SkillBulletOutRangeAction.ActionHitScene)
            SendHitSceneEvent(m_shootId, direction);
        return false;
    }

    private void AfterReflect(TSVector direction, ref TSVector velocity)
    {
        m_isRotateToRandomTarget = false;
        m_randBaseVelDir = direction;
        var friction = m_bulletData.m_gravityHitFriction;
        if (friction > FP.EN4)
            velocity.y = velocity.y > FP.Zero ? TSMath.Max(velocity.y - friction, FP.Zero) : TSMath.Min(velocity.y + friction, FP.Zero);
    }

    private void Accelerate(FP deltaTime, TSVector velocity, TSVector direction)
    {
        var acceleration = direction * m_bulletData.m_acceSpeed;
        if (m_hasGravity)
            acceleration.y = -m_graivty;
        if (MoveType == FlyBulletMoveType.Parabola)
            acceleration.z = -MoveParam.m_gravity;
        m_isFlyDirChanged |= m_hasGravity || MoveType == FlyBulletMoveType.Parabola;
        m_currFlyVel = velocity + acceleration * deltaTime;
    }

    private bool EndFlight()
    {
        if (!m_needFlyBack)
            return ReturnOnReached();
        m_isFlyBacking = m_isFlyDirChanged = true;
        return true;
    }

    /// <summary>False when there is nothing to stay for.</summary>
    private bool ReturnOnReached()
    {
        m_reachDest = true;
        m_waitFreeTime = Context.time + StopTime;
        return StopTime > FP.EN3;
    }

    private FP GetMaxTime() => m_bulletData.m_dynamicLifeTime ? BattleCoreConfig.MaxDynamicBulletLife : BattleCoreConfig.MaxBulletLife;

    private FP GetBulletImpactScale() => FP.One + m_attrSkillRange + m_bulletImpactScale + m_buffImpactScale;

    private static TSVector2 ToGround(TSVector position) => new(position.x, position.z);

    /// <summary>The skill lasts longer or shorter from now on.</summary>
    private void ChangeDuration(uint skillID, FP durationTime)
    {
        if (skillID == m_skillId)
            m_shootFlyTime = durationTime;
    }

    private void SendHitScenceEvent(FP nowTime)
    {
        if (m_bulletData.m_sendHitScenceEvent)
            Send(ref m_hitSceneSeries, m_bulletData.m_hitScenceEventParam);
        if (m_bulletData.m_sendHitScenceEvent2)
            Send(ref m_hitSceneSeries2, m_bulletData.m_hitScenceEventParam2);

        void Send(ref HitSceneSeries series, SkillBulletHitSceneParam param)
        {
            if (series.IsDue(param, m_startFlyTime, nowTime))
                SendHitSceneEvent(param.m_shootId, m_randBaseVelDir, this);
        }
    }

    private void ShowScale()
    {
        if (VisualInter.FlyBulletScaleChage is not { } call)
            return;
        try
        {
            call(m_flyDistance, m_shootRange, m_InitScale * GetBulletImpactScale());
        }
        catch (Exception e)
        {
            HostErrors.Report($"[Exception]ShootPointBullet.DestroyAnim. skillID:{m_skillId}.", e);
        }
    }

    /// <summary>Moves on from where the hits were checked.</summary>
    private void MoveTo(TSVector checkedPosition, TSVector position, TSVector direction)
    {
        m_viewLastPos2D = ToGround(m_lastCheckPos);
        m_lastCheckPos = checkedPosition;
        SetPosition(position);
        ChangeFlyForward(direction);
    }

    private void SetPosition(TSVector position)
    {
        if (m_hasCenterShootPointFunc)
            m_centerShootPointFunc.SetPosition(position);
        if (m_hasShootPointFunc)
            m_shootPointFunc.SetPosition(position);
        transform.position = position;
    }

    private void SetForward(TSVector forward)
    {
        if (m_hasCenterShootPointFunc)
            m_centerShootPointFunc.SetForward(forward);
        if (m_hasShootPointFunc)
            m_shootPointFunc.SetForward(forward);
        transform.SetForwardNormal(TSVecterNormalizeUtil.TSVectorNormalized(forward));
    }

    private void ChangeFlyForward(TSVector direction)
    {
        if (!m_isFlyDirChanged || !m_bulletData.m_syncRotForward)
            return;
        m_isFlyDirChanged = false;
        SetForward(direction);
    }
}

/// <summary>Calls of a flying bullet's visual.</summary>
public sealed class FlyBulletVisualInterface
{
    /// <summary>Distance flown, range, scale.</summary>
    public Action<FP, FP, TSVector>? FlyBulletScaleChage;

    public void Clear() => FlyBulletScaleChage = null;
}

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
