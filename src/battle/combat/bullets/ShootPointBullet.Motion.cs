/*
 * Places the area of a ShootPointBullet and moves it step by step. Bind resets the state, sets the
 * first centre and forward and picks one Motion; Move then carries that motion out and returns
 * false when the actor or bullet it depends on is gone. Turn holds the angle, Distance the radius
 * of an orbit that changes, and Aim the state of an area that turns from target to target. Centre
 * and forward go through SetCenter and SetForward, which keep the strikes and the transform
 * together. SetScale only counts the growth, and SetEffectScale puts it on the transform.
 */
namespace Holm.Battle;

/// <summary>How an area stays, follows, orbits, turns and grows.</summary>
public sealed partial class ShootPointBullet
{
    private readonly List<ActorEntity> m_result = [];
    private Motion m_motion;
    private Turn m_turn;
    private Distance m_distance;
    private Aim m_aim;
    private Bullet? m_bindBullet;
    /// <summary>
    /// The m_sessSeq the bullet had when it was bound. Another value later means that the object
    /// serves a new bullet.
    /// </summary>
    private uint m_bindBulletSeq;
    private FP m_scaleCurNum;
    private FP m_scaleRunTime;

    private enum Motion
    {
        None,
        TurnOnSpot,
        FollowActor,
        OrbitActor,
        OrbitActorMoving,
        AimAtTargets,
        OrbitBullet,
    }

    /// <summary>
    /// SearchTarget has to stay first: Bind creates an Aim without naming a state, so it begins
    /// with the zero value.
    /// </summary>
    private enum ShootPointBulletState
    {
        SearchTarget,
        RotateTarget,
        ArriveTarget,
    }

    /// <summary>Whom the area follows or orbits.</summary>
    public ActorEntity? m_bindActor { get; private set; }

    private SkillShootPointRotateParam TurnParam => Place.m_rotateParma;

    private void Bind(in CreateShootPointBulletParam param)
    {
        m_motion = Motion.None;
        m_bindActor = null;
        m_bindBullet = null;
        (m_scaleCurNum, m_scaleRunTime) = (FP.Zero, FP.Zero);
        // The speed factor must be set to 1 here: with the default of zero the angle would never
        // change.
        m_turn = new Turn { m_rotParam = TSVector.forward, m_curRotateSpeedFoward = 1 };
        m_distance = new Distance(TurnParam);
        m_aim = new Aim { m_arriveTargetTime = Context.time };
        if (param.isBindActor)
        {
            BindPosition(param.bindEntity, param.initForward);
            return;
        }
        var forward = param.initForward ?? TSVector.forward;
        SetCenter(param.initPos);
        SetForward(forward);
        // Only a bound bullet with FollowBulletRotate is orbited, and only at a fixed distance.
        // With another distance type the motion stays None and the area remains where it was put.
        if (param.m_bindBullet == null || Place.m_moveType != SkillShootPointPosMoveType.FollowBulletRotate)
        {
            m_motion = Motion.TurnOnSpot;
        }
        else if (TurnParam.m_exParam.m_distType == SkillShootPointDistType.FixedDist)
        {
            m_motion = Motion.OrbitBullet;
            m_bindBullet = param.m_bindBullet;
            m_bindBulletSeq = param.m_bindBullet.m_sessSeq;
            StartTurn(GetYaw(forward));
        }
    }

    /// <summary>Places the area by the element's rules.</summary>
    private void BindPosition(ActorEntity? target, TSVector? initForward)
    {
        // Set before the motion is chosen, as StartMotion may replace it with a forward of its
        // own.
        SetForward(GetFirstForward(target, initForward, out var yaw));
        var anchor = target;
        // A place at the screen centre keeps the target as its anchor. If there is one, the centre
        // set here is replaced below; if not, the area stays at the offset without a motion.
        if (Place.m_type == SkillElemPositionType.FromCaster)
            anchor = m_caster;
        else if (Place.m_type == SkillElemPositionType.FromScreenCenter)
            SetCenter(Place.m_posOffset);
        else if (Place.m_type != SkillElemPositionType.FromTarget)
        {
            BLogger.EditorFatal("invalid pos type: {0}", Place.m_type);
            return;
        }
        if (anchor == null)
            return;

        // With FollowTarget the orbit runs around the caster, while m_bindActor is still the
        // anchor and gives the direction.
        var center = GetDummyPosition(Place.m_rotateType == SkillShootPointRotateType.FollowTarget ? m_caster : anchor);
        // Only x is replaced: a centre of (2,0,5) and a target at x 7 give (7,0,5).
        // GetFirstForward tests the same two flags in the same order, so position and direction
        // fit together.
        if (target != null && Place.m_fixXByEnemyPos)
            center.x = target.Position.x;
        else if (target != null && Place.m_horizontalMid)
            center.x = Place.m_posOffset.x;
        SetCenter(center);
        m_bindActor = anchor;
        StartMotion(yaw);
    }

    /// <summary>An orbit starts from a direction only if that was given.</summary>
    private TSVector GetFirstForward(ActorEntity? target, TSVector? initForward, out FP yaw)
    {
        var type = Place.InitFollowTragetType;
        var isFromCaster = Place.m_type == SkillElemPositionType.FromCaster;
        // From the caster, a given direction counts only if the element asks for InitForward; from
        // the target it counts whatever that setting is; from elsewhere it doesn't count.
        var isGiven =
            initForward != null
            && (isFromCaster ? type == SkillShootPointInitForwardType.InitForward : Place.m_type == SkillElemPositionType.FromTarget);
        // Set before the returns below, so an orbit keeps the given angle even if the area itself
        // first faces a fixed way.
        yaw = isGiven ? GetYaw(initForward!.Value) : FP.Zero;
        if (target != null && Place.m_fixXByEnemyPos)
            return TSVector.forward;
        if (target != null && Place.m_horizontalMid)
            return TSVector.right;
        if (isGiven)
            return initForward!.Value;
        if (isFromCaster && type == SkillShootPointInitForwardType.CasterForward)
            return m_caster.Forward;
        if (isFromCaster && type == SkillShootPointInitForwardType.ForwardTarget && target != null)
            return target.Position - GetDummyPosition(m_caster);
        return TSVector.forward;
    }

    private void StartMotion(FP yaw)
    {
        switch (Place.m_moveType)
        {
            case SkillShootPointPosMoveType.WorldStatic:
                m_motion = Motion.TurnOnSpot;
                // Holds only for an area that doesn't turn. With m_worldStaticRotate, Move counts
                // the angle from m_rotParam and replaces this forward in the first step.
                if (Place.m_trunDegree != FP.Zero)
                    SetForward(TSQuaternionUtil.RotateYAxis(m_caster.Forward, Place.m_trunDegree));
                break;
            case SkillShootPointPosMoveType.FollowActor:
                m_motion = Motion.FollowActor;
                break;
            case SkillShootPointPosMoveType.FollowActorRotate:
                m_motion =
                    TurnParam.m_exParam.m_distType == SkillShootPointDistType.FixedDist ? Motion.OrbitActor : Motion.OrbitActorMoving;
                StartTurn(yaw);
                break;
            case SkillShootPointPosMoveType.FollowTargetRotate:
                m_motion = Motion.AimAtTargets;
                break;
        }
    }

    /// <summary>
    /// Only orbits come through here. An area that turns on the spot has neither a delay nor a
    /// first angle and starts from zero.
    /// </summary>
    private void StartTurn(FP yaw)
    {
        m_turn.m_startRotateTime = Context.time + TurnParam.m_delayRotateTime;
        m_turn.m_rotateDegree = TurnParam.m_initRotate + yaw;
    }

    /// <summary>False when whoever carries the area is gone.</summary>
    private bool Move(FP deltaTime)
    {
        switch (m_motion)
        {
            case Motion.TurnOnSpot:
                SetScale(deltaTime);
                if (Place.m_worldStaticRotate)
                    SetForward(TSQuaternionUtil.RotateYAxis(m_turn.m_rotParam, m_turn.Step(TurnParam, deltaTime)));
                return true;
            case Motion.FollowActor:
                if (m_bindActor == null)
                    return false;
                SetCenter(GetDummyPosition(m_bindActor));
                SetForward(m_bindActor.Forward);
                SetScale(deltaTime);
                return true;
            case Motion.OrbitActor:
                return OrbitActor(deltaTime, TurnParam.m_distance);
            case Motion.OrbitActorMoving:
                // The order matters: Hold decides whether the radius may change, GetNext gives it
                // without storing it, and Step stores it once the orbit has used it. While the
                // turn is delayed OrbitActor returns true too, so the radius runs on meanwhile.
                m_distance.Hold(TurnParam.m_exParam, Context.time);
                if (!OrbitActor(deltaTime, m_distance.GetNext(TurnParam, deltaTime)))
                    return false;
                m_distance.Step(TurnParam, deltaTime);
                return true;
            case Motion.AimAtTargets:
                AimAtTargets(deltaTime);
                return true;
            case Motion.OrbitBullet:
                return OrbitBullet(deltaTime);
            default:
                return true;
        }
    }

    private bool OrbitActor(FP deltaTime, FP distance)
    {
        // The area stands still during the delay and doesn't follow its pivot. That the actor is
        // gone is noticed only afterwards.
        if (m_turn.IsDelayed(Context.time))
            return true;
        var isAroundCaster = Place.m_rotateType == SkillShootPointRotateType.FollowTarget;
        // An orbit around the caster can do without m_bindActor, since the last direction towards
        // it is kept in m_rotParam.
        if (!isAroundCaster && m_bindActor == null)
            return false;
        var pivot = GetDummyPosition(isAroundCaster ? m_caster : m_bindActor!);
        var angle = m_turn.Step(TurnParam, deltaTime);
        Orbit(pivot, TSQuaternionUtil.RotateYAxis(GetOrbitStart(), angle), distance, deltaTime);
        return true;
    }

    /// <summary>From where the angle of an orbit counts. Towards a target the direction is as long as the way there, and stretches the orbit.</summary>
    private TSVector GetOrbitStart()
    {
        // Read in each step, so the orbit swings round with the caster.
        if (Place.m_rotateType == SkillShootPointRotateType.FollowCaster)
            return m_caster.Forward;
        if (Place.m_rotateType != SkillShootPointRotateType.FollowTarget)
            return TSVector.forward;
        // Without m_isFollowTraget the direction is taken once and then kept. For a target 4 away
        // and a distance of 0.5, the area runs 2 from the caster.
        if (m_bindActor != null && (Place.m_isFollowTraget || !m_turn.m_initRotParam))
            (m_turn.m_rotParam, m_turn.m_initRotParam) = (m_bindActor.Position - m_caster.Position, true);
        return m_turn.m_rotParam;
    }

    private bool OrbitBullet(FP deltaTime)
    {
        if (m_turn.IsDelayed(Context.time))
            return true;
        // The object may be another bullet by now.
        if (m_bindBullet!.m_isDestroy || m_bindBullet.m_sessSeq != m_bindBulletSeq)
            return false;
        var pivot = m_bindBullet.transform.position + Place.m_posOffset;
        Orbit(pivot, TSQuaternionUtil.RotateYAxis(TSVector.forward, m_turn.Step(TurnParam, deltaTime)), TurnParam.m_distance, deltaTime);
        return true;
    }

    private void Orbit(TSVector pivot, TSVector direction, FP distance, FP deltaTime)
    {
        // The direction isn't normalized, so its length multiplies the distance. The area faces
        // outwards, away from the pivot.
        SetCenter(pivot + direction * distance);
        SetForward(direction);
        SetScale(deltaTime);
    }

    /// <summary>Turns on the spot, from one target to the next.</summary>
    private void AimAtTargets(FP deltaTime)
    {
        // One state is handled per step, and a change takes effect in the next. The scale runs on
        // only while the area turns.
        switch (m_aim.m_curState)
        {
            case ShootPointBulletState.SearchTarget:
                if (m_aim.m_arriveTargetTime + Place.m_targetRotateParma.m_interval > Context.time)
                    SearchTarget();
                break;
            case ShootPointBulletState.RotateTarget:
                SetForward(TurnToTarget(Place.m_targetRotateParma.m_moveRotateSpeed * deltaTime));
                SetScale(deltaTime);
                break;
            case ShootPointBulletState.ArriveTarget:
                m_aim.m_curState = ShootPointBulletState.SearchTarget;
                m_aim.m_arriveTargetTime = Context.time;
                break;
        }
    }

    /// <summary>
    /// Looks around the caster, not around the area. The direction is fixed when the target is
    /// found, so a target that moves during the turn isn't followed.
    /// </summary>
    private void SearchTarget()
    {
        m_result.Clear();
        Context.actorMgr.FindTargetHelper.FindTargetBySeleEnemyParam(
            m_caster,
            m_caster.Position,
            Place.m_targetRotateParma.m_searchTargetParam,
            m_skillId,
            m_elemData.m_subSkillID,
            m_curSkillNotEffectByAttr,
            1,
            null,
            m_result,
            forSkillTarget: true,
            ignoreDis: false
        );
        if (m_result.Count == 0)
            return;
        m_aim.m_newForward = MoveUtil.GetXZForward(m_result[0].Position, transform.position);
        m_aim.m_curState = ShootPointBulletState.RotateTarget;
    }

    /// <summary>The angles are compared as they are: the way may be the longer one.</summary>
    private TSVector TurnToTarget(FP step)
    {
        var (from, to) = (GetYaw(transform.forward), GetYaw(m_aim.m_newForward));
        if (TSMath.Abs(from - to) > step)
            return TSQuaternionUtil.RotateYAxis(transform.forward, from > to ? step : -step);
        // What is left is no more than one step, so the wanted direction is taken as it is: with
        // 20 degrees to go and a step of 30 the area doesn't overshoot.
        m_aim.m_curState = ShootPointBulletState.ArriveTarget;
        return m_aim.m_newForward;
    }

    /// <summary>Lets the area's effect grow and shrink, over and over if it is to. What the area hits stays the same.</summary>
    private void SetScale(FP deltaTime)
    {
        var rule = Place.m_ScaleParam;
        if (rule.m_ScaleRotateType == SkillScaleType.NO_SCALE)
            return;
        // Counts from the start and includes the delay, so a delay of 1 and a duration of 3 leave
        // 2 seconds of change.
        m_scaleRunTime += deltaTime;
        if (m_scaleRunTime < rule.m_delayTimeScale)
            return;
        var step = rule.m_movescaleSpeed * deltaTime;
        var duration = rule.m_durationTimeScale;
        // A duration of zero means without end, and the loop below is then never reached.
        if (duration == FP.Zero || m_scaleRunTime < duration)
        {
            m_scaleCurNum += rule.m_ScaleRotateType == SkillScaleType.SCALE_IN_WARD ? -step : step;
            return;
        }
        if (rule.m_ScaleRotateType == SkillScaleType.SCALE_OUT_INT_WARD)
        {
            // With a duration of 2, a rest of 1 and no delay, the effect grows until 2, rests
            // until 3 and shrinks until 5.
            if (m_scaleRunTime < duration + rule.m_reentryDelayTime)
                return;
            if (m_scaleRunTime < duration * 2 + rule.m_reentryDelayTime)
            {
                m_scaleCurNum -= step;
                return;
            }
        }
        // The time starts at zero again, so the delay is waited out in each round. Without the
        // loop the last size stays.
        if (rule.m_LoopScale)
            m_scaleRunTime = m_scaleCurNum = FP.Zero;
    }

    private void SetEffectScale()
    {
        var (effect, rule) = (m_elemData.m_effectInfo, Place.m_ScaleParam);
        // The shares are added, not multiplied: 0.2, 0.1 and a growth of 0.5 make 1.8, which turns
        // an effect scale of 2 into 3.6.
        var scale = FP.One + GetAttr(ActorAttrDataType.SkillRange) + m_buffImpactScale;
        if (rule.m_effectfollowScale && rule.m_ScaleRotateType != SkillScaleType.NO_SCALE)
            scale += m_scaleCurNum;
        if (effect.m_scaleType == ScaleType.SCALE_WHOLE)
            transform.SetScale(effect.m_scale * scale);
        else
            transform.SetScale(effect.m_scaleX * scale, effect.m_scaleY * scale, effect.m_scaleZ * scale);
    }

    /// <summary>
    /// Move the area through here only: a position set on the transform alone would leave the
    /// strikes behind at the old place.
    /// </summary>
    private void SetCenter(TSVector center)
    {
        m_func?.SetPosition(center);
        m_centerFunc?.SetPosition(center);
        transform.position = center;
    }

    private void SetForward(TSVector forward)
    {
        m_func?.SetForward(forward);
        m_centerFunc?.SetForward(forward);
        transform.SetForwardNormal(TSVecterNormalizeUtil.TSVectorNormalized(forward));
    }

    private TSVector GetDummyPosition(ActorEntity actor) => actor.DmPoint.GetDummyPosition(Place, Place.m_posOffset);

    /// <summary>
    /// The height is dropped, so a direction that slopes has the same angle as a level one.
    /// </summary>
    private static FP GetYaw(TSVector direction) => TSQuaternionUtil.DirToYAxisDegree(new TSVector(direction.x, 0, direction.z));

    /// <summary>The angle of an area that turns.</summary>
    private struct Turn
    {
        public FP m_rotateDegree;
        public FP m_startRotateTime;
        public FP m_curRotateSpeedFoward;
        public TSVector m_rotParam;
        public bool m_initRotParam;
        private FP m_curTotalChangeDegree;
        private bool m_init;

        /// <summary>The first step comes before the delay.</summary>
        public readonly bool IsDelayed(FP nowTime) => m_init && m_startRotateTime > nowTime;

        public FP Step(SkillShootPointRotateParam param, FP deltaTime)
        {
            m_init = true;
            var step = m_curRotateSpeedFoward * param.m_moveRotateSpeed * deltaTime;
            m_rotateDegree -= step;
            if (!param.m_isRotateBacktrackLoop)
                return m_rotateDegree;
            // Counts the way turned in either direction. With a limit of 45 and steps of 20 the
            // turn reverses after 60, as the step that passes the limit counts in full, and the
            // way back is 60 too.
            m_curTotalChangeDegree += TSMath.Abs(step);
            if (m_curTotalChangeDegree < param.m_rotateBackCondition)
                return m_rotateDegree;
            m_curTotalChangeDegree = FP.Zero;
            m_curRotateSpeedFoward = -m_curRotateSpeedFoward;
            return m_rotateDegree;
        }
    }

    /// <summary>The radius of an orbit that grows or shrinks, once or to and fro, with a rest at each end.</summary>
    private struct Distance(SkillShootPointRotateParam param)
    {
        private FP m_lastDis = param.m_distance;
        private FP m_curSpeed = param.m_exParam.m_initSpeed;
        /// <summary>
        /// Starts towards the target distance: -1 shrinks, 1 grows.
        /// </summary>
        private int m_curSpeedDire = param.m_distance > param.m_exParam.m_targetDis ? -1 : 1;
        private bool m_needUpdateDis = true;
        /// <summary>
        /// True once the rest at the present end has begun, so that Hold doesn't start it again
        /// when it is over. Step resets it at the next end.
        /// </summary>
        private bool m_needBacktrackKeep;
        private FP m_lastBacktrackKeepTime;
        private uint m_curBacktrackCnt;
        private bool m_isMaxBacktrackCnt;

        /// <summary>Rests at an end as long as the element says.</summary>
        public void Hold(SkillShootPointRotateExParam param, FP nowTime)
        {
            var loop = param.m_backtrackParam;
            // A radius that has made all its rounds returns here, or the last line would set it
            // going again.
            if (!param.m_isBacktrackLoop || m_isMaxBacktrackCnt || (loop.m_isFirstScaleNoKeep && m_curBacktrackCnt == 0))
                return;
            // Step has already reversed the direction at the end, so one that is about to grow is
            // resting at its smallest.
            var keepTime = m_curSpeedDire > 0 ? loop.m_minValKeepTime : loop.m_maxValKeepTime;
            if (!m_needBacktrackKeep && m_needUpdateDis && keepTime > FP.Zero)
            {
                m_needBacktrackKeep = true;
                m_needUpdateDis = false;
                m_lastBacktrackKeepTime = nowTime;
            }
            if (!m_needUpdateDis)
                m_needUpdateDis = m_lastBacktrackKeepTime + keepTime <= nowTime;
        }

        public readonly FP GetNext(SkillShootPointRotateParam param, FP deltaTime)
        {
            if (!m_needUpdateDis)
                return m_lastDis;
            var (start, target) = (param.m_distance, param.m_exParam.m_targetDis);
            // The clamp lands exactly on the end, which is what lets Step compare the radius with
            // its goal for equality.
            return TSMath.Clamp(m_lastDis + m_curSpeed * m_curSpeedDire * deltaTime, TSMath.Min(start, target), TSMath.Max(start, target));
        }

        public void Step(SkillShootPointRotateParam param, FP deltaTime)
        {
            if (!m_needUpdateDis)
                return;
            m_lastDis = GetNext(param, deltaTime);
            // The direction counts here and again in GetNext, so a positive acceleration pushes
            // outwards both ways: from a speed of 5, an acceleration of 2 gives 7 after a second
            // of growing and 3 after one of shrinking.
            m_curSpeed += param.m_exParam.m_acceleration * m_curSpeedDire * deltaTime;
            var (start, target) = (param.m_distance, param.m_exParam.m_targetDis);
            var goal = m_curSpeedDire > 0 ? TSMath.Max(start, target) : TSMath.Min(start, target);
            if (start == target || m_lastDis != goal)
                return;
            if (!param.m_exParam.m_isBacktrackLoop)
            {
                m_needUpdateDis = false;
                return;
            }
            m_needBacktrackKeep = false;
            m_curSpeedDire = -m_curSpeedDire;
            var most = param.m_exParam.m_backtrackParam.m_backtrackCnt;
            // The counter is compared before it is raised. With a limit of 1 the ends are met at
            // 0, 1 and 2, and the third one stops it: there, back and there again. A limit of zero
            // goes on without end.
            m_isMaxBacktrackCnt = most > 0 && m_curBacktrackCnt >= most * 2;
            m_needUpdateDis = !m_isMaxBacktrackCnt;
            m_curBacktrackCnt++;
        }
    }

    private struct Aim
    {
        public ShootPointBulletState m_curState;
        public FP m_arriveTargetTime;
        public TSVector m_newForward;
    }
}
