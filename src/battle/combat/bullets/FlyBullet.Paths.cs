/*
 * Moves a bullet along curves, orbits and the way back, and works out its homing, its random turns
 * and what the edge of the view does to it. `SetPath` resets the path state of a shot and places
 * bullets that start on a curve, a diagonal or an orbit; after that each call of `FlySpecial`
 * makes one step. Such a step checks hits from the old position first and then hands the new one
 * to `MoveTo`. Code that turns the bullet sets `m_isFlyDirChanged` before it passes the new
 * direction on.
 */
namespace Holm.Battle;

/// <summary>The paths that aren't straight: towards a target, random turns, curves, orbits, the way back, and the edge of the view.</summary>
public sealed partial class FlyBullet
{
    private readonly Action m_changeRandomDir;
    /// <summary>
    /// Reused by each search to save allocations. `ChangeLockTarget` clears both first, so their
    /// content means nothing between calls.
    /// </summary>
    private readonly List<ActorEntity> m_findResult = [];
    private readonly List<ActorEntity> m_ignorList = [];

    private FP m_changeLockTargetTime;
    private bool m_arriveLockTarget;

    // MoveRandomChangeDir: the directions lie around one that changes only with a bounce.
    private FTimer? m_randomChangeDirTimer;
    private TSVector m_randBaseVelDir;
    private TSVector m_randomTargetFlyVel;
    private bool m_isRotateToRandomTarget;

    // MoveBezier.
    private TSVector m_bezierPos;
    private TSVector m_firstPoint;
    private TSVector m_secondPoint;
    private FP m_bezierTime;
    private FP m_bezierRunTime;

    // AroundFly.
    private TSVector m_aroundCenter;
    /// <summary>
    /// Speed at which the orbit widens. `FlyAround` adds the acceleration to it each step, so a
    /// negative acceleration can draw the bullet inwards.
    /// </summary>
    private FP m_curAwaySpeed;

    private bool m_needFlyBack;
    private bool m_isFlyBacking;

    // The edge of the view counts once the bullet is over the wall.
    private bool m_highWall;
    /// <summary>
    /// Edges met in this shot, compared with `m_reboundCount`. The next counter holds the edges in
    /// a row for which no normal was found.
    /// </summary>
    private int m_viewCount;
    private int m_invalidCount;
    private TSVector2 m_viewLastPos2D;
    private TSVector m_lastFlyDir;

    private SkillFlyBulletMoveMode MoveParam => m_bulletData.m_flyBulletMoveMode;
    private FlyBulletMoveType MoveType => MoveParam.m_flyBulletMoveType;

    private void SetPath(in CreatFlyBulletParam param)
    {
        // Either the bullet's own data or a positive attribute is enough to send it back.
        m_needFlyBack = m_bulletData.m_flyBack || GetAttr(ActorAttrDataType.BulletFlyBack) > FP.Zero;
        m_isFlyBacking = false;
        m_isRotateToRandomTarget = false;
        m_highWall = false;
        m_viewCount = m_invalidCount = 0;
        // `ReflectInView` falls back on this direction, so it needs a usable value before the
        // first reflection.
        m_lastFlyDir = TSVector.forward;
        if (m_isFlying)
            OnStartFly();
        if (MoveType == FlyBulletMoveType.MoveBezier)
            SetBezier();
        else if (MoveType == FlyBulletMoveType.MoveDiagonal)
            SetDiagonal();
        else if (MoveType == FlyBulletMoveType.AroundFly)
            SetOrbit(param);
    }

    /// <summary>False at the end of the path.</summary>
    private bool FlySpecial(FP nowTime, FP deltaTime, TSVector velocity, TSVector direction)
    {
        if (MoveType == FlyBulletMoveType.MoveBezier)
            return FlyBezier(nowTime, direction);
        // Each type but the curve and the orbit ends up in `FlyBack`, so a bullet of another type
        // must come here only when it is to return.
        if (MoveType != FlyBulletMoveType.AroundFly)
            return FlyBack(nowTime, deltaTime);
        FlyAround(nowTime, deltaTime, velocity, direction);
        return true;
    }

    private void OnStartFly()
    {
        if (MoveType == FlyBulletMoveType.MoveRandomChangeDir)
            StartRandomChangeDir();
    }

    private bool IsHoming(FP nowTime)
    {
        // Counted from the start of the flight: with a duration of 2 and a start at 5, homing
        // stops at 7. Zero sets no limit.
        var time = m_bulletData.m_lockTargetDuringTime;
        return !ActorEntityHelper.IsDied(m_lockTarget) && (time == FP.Zero || nowTime - m_startFlyTime < time);
    }

    /// <summary>Turns on the ground; the height keeps its own course.</summary>
    private TSVector RotateToLockTarget(TSVector direction, FP deltaTime)
    {
        var toTarget = MoveUtil.GetXZForward(m_lockTarget!.Position, transform.position);
        // The height is set to 0 for the turn and put back afterwards, so a target above or below
        // can't tilt the path. At a speed of 180 and a step of 0.05 the bullet turns by 9 degrees
        // at most.
        var turned = TSVector.RotateTowards(
            new TSVector(direction.x, 0, direction.z),
            toTarget,
            m_bulletData.m_lockTargetDegreeSpeed * deltaTime
        );
        return new TSVector(turned.x, direction.y, turned.z);
    }

    private void FollowLockTarget()
    {
        var data = m_bulletData;
        // Three conditions must meet: an interval is set, it has run out, and a bullet that has to
        // arrive first has done so or lost its target to death.
        if (
            data.m_changeLockTargetInterval > FP.Zero
            && m_changeLockTargetTime + data.m_changeLockTargetInterval < Context.time
            && (!data.m_arriveChangeLockTarget || m_arriveLockTarget || ActorEntityHelper.IsDied(m_lockTarget))
        )
            ChangeLockTarget();
        if (!data.m_arriveChangeLockTarget || m_lockTarget == null)
            return;
        // Both sides are squared, which saves a root: a radius of 0.5 counts as reached at a
        // squared distance of 0.25 or less.
        var radius = m_lockTarget.ConfigData.RuntimeCapusRadius;
        m_arriveLockTarget = TSVector.DistanceSquare(transform.position, m_lockTarget.Position) <= radius * radius;
    }

    private void ChangeLockTarget()
    {
        m_changeLockTargetTime = Context.time;
        m_findResult.Clear();
        m_ignorList.Clear();
        var search = m_bulletData.m_searchLockTargetParam;
        var center = search.m_centerPosType == SkillSearchTargetCenterType.BulletPos ? transform.position : m_caster.Position;
        // A living target is left out of the search, so the result is somebody else. If nobody is
        // found, the bullet keeps the one it has.
        if (!ActorEntityHelper.IsDied(m_lockTarget))
            m_ignorList.Add(m_lockTarget);
        Context.actorMgr.FindTargetHelper.FindTargetBySeleEnemyParam(
            m_caster,
            center,
            search,
            m_skillId,
            m_elemData.m_subSkillID,
            m_curSkillNotEffectByAttr,
            1,
            m_ignorList,
            m_findResult,
            forSkillTarget: true,
            ignoreDis: false
        );
        // Target and arrival flag change together, otherwise having reached the old target would
        // count for the new one.
        if (m_findResult.Count > 0)
            (m_lockTarget, m_arriveLockTarget) = (m_findResult[0], false);
    }

    private void StartRandomChangeDir()
    {
        // The pending timer goes first, so that two chains of random turns can't run side by side.
        Context.timerMgr.DestroyTimer(ref m_randomChangeDirTimer);
        // A negative draw is raised to zero.
        var time = TSMath.Max(FP.Zero, Context.random.Next(MoveParam.m_selectMinTime, MoveParam.m_selectMaxTime));
        m_randomChangeDirTimer = Context.timerMgr.CreateOnceTimer("StartRandomChangeDir", time, m_changeRandomDir);
    }

    private void ChangeRandomDir()
    {
        var degree = Context.random.Next(MoveParam.m_minDegree, MoveParam.m_maxDegree);
        // A bullet that has almost no speed leaves here without a new timer, which ends the chain
        // of turns.
        m_isRotateToRandomTarget = m_currFlyVel.magnitude > FP.EN5;
        if (!m_isRotateToRandomTarget)
            return;
        // Turned from the base direction and not from the current one, so the angles don't add up:
        // with a range of -30 to 30 the bullet stays within 30 degrees of its base.
        m_randomTargetFlyVel = TSQuaternionUtil.RotateYAxis(m_randBaseVelDir, degree);
        StartRandomChangeDir();
    }

    private TSVector RotateToRandomDir(TSVector direction, FP deltaTime)
    {
        // The speed is turned into radians, but counts as degrees: bullets are made for the slow turn.
        var turned = TSVector.RotateTowards(direction, m_randomTargetFlyVel, deltaTime * (MoveParam.m_degreeChangeSpeed * TSMath.Deg2Rad));
        // For unit vectors a dot product of 0.95 is an angle of about 18 degrees. From there on
        // the bullet takes the target direction at once and the turn is over until the timer sets
        // the next one.
        if (TSVector.Dot(turned, m_randomTargetFlyVel) < 95 * FP.EN2)
            return turned;
        m_isRotateToRandomTarget = false;
        return m_randomTargetFlyVel;
    }

    private void SetBezier()
    {
        // The curve starts at the caster, whatever start position the shot was given. The last
        // checked position moves there too.
        m_bezierPos = m_lastCheckPos = m_caster.Position;
        // A speed bonus shortens the run: a run time of 2 with a bonus of 0.25 takes 1.5.
        m_bezierTime = MoveParam.m_runTime * (FP.One - m_speedAtrrEffect);
        // This is the moment the curve starts, not a duration; `FlyBezier` subtracts it from the
        // current time.
        m_bezierRunTime = Context.time;
        var first = new TSVector(MoveParam.m_firstX, 0, MoveParam.m_firstY);
        var second = new TSVector(MoveParam.m_secondX, 0, MoveParam.m_secondY);
        if (MoveParam.m_bezierGetPosType == MoveBezierGetPosType.RangeOfRandom)
        {
            first = new TSVector(Draw(MoveParam.m_firstXRange), 0, Draw(MoveParam.m_firstYRange));
            second = new TSVector(Draw(MoveParam.m_secondXRange), 0, Draw(MoveParam.m_secondYRange));
        }
        if (MoveParam.m_axisLockType == FlyBulletAxisLockType.FollowPlayerMoveDir)
        {
            // The offsets are turned before the start position is added. Turned afterwards, they
            // would swing round the world's origin instead of the caster.
            var rotation = TSQuaternion.LookRotation(m_caster.Forward);
            (first, second) = (rotation * first, rotation * second);
        }
        (m_firstPoint, m_secondPoint) = (first + m_bezierPos, second + m_bezierPos);
    }

    private FP Draw(TSVector2 range) => Context.random.Next(range.x, range.y);

    /// <summary>False at the end of the curve. No hit stops the bullet before.</summary>
    private bool FlyBezier(FP nowTime, TSVector direction)
    {
        // Share of the curve already flown: started at 10 with a duration of 2, it is 0.5 at time
        // 11. From 1 on the path is over and no further move is made.
        var t = (nowTime - m_bezierRunTime) / m_bezierTime;
        if (t >= FP.One)
            return false;
        CheckHitsOnly(nowTime, direction);
        m_isFlyDirChanged = true;
        MoveTo(transform.position, CalcBezierPos(t), CalcBezierForward(t));
        return true;
    }

    private TSVector CalcBezierPos(FP t)
    {
        // Quadratic Bezier by repeated interpolation. `m_firstPoint` only pulls the curve,
        // `m_secondPoint` is its end: at t = 0.5 the result is a quarter start, half first point
        // and a quarter second point.
        var a = m_bezierPos + (m_firstPoint - m_bezierPos) * t;
        var b = m_firstPoint + (m_secondPoint - m_firstPoint) * t;
        return a + (b - a) * t;
    }

    /// <summary>Where the curve leads to, drawn a little towards +x and +z by the 1 in each slope.</summary>
    private TSVector CalcBezierForward(FP t)
    {
        return new TSVector(
            Slope(m_bezierPos.x, m_firstPoint.x, m_secondPoint.x),
            0,
            Slope(m_bezierPos.z, m_firstPoint.z, m_secondPoint.z)
        ).normalized;

        // The derivative of the curve plus 1. For the points 0, 1, 2 at t = 0.5 the derivative is
        // 2 and the result 3. It affects the facing alone, as the position comes from
        // `CalcBezierPos`.
        FP Slope(FP p0, FP p1, FP p2) => FP.One - 2 * p0 + 2 * p0 * t + 2 * p1 - 4 * t * p1 + 2 * t * p2;
    }

    /// <summary>Starts at the bottom of the view, at a fixed angle; from the caster where there is no view.</summary>
    private void SetDiagonal()
    {
        var (position, direction, range) = (m_caster.Position, m_caster.Forward, Context.logic.GetRangeConfig());
        // The range is measured from the caster: at x = 0 with a range of 5, the bullet starts at
        // 5 or -5. With any other start type it keeps the caster's x.
        if (range != TSVector2.zeroVector)
        {
            if (MoveParam.m_initPosType == InitPosType.InitBottomRight)
                position.x += range.x;
            else if (MoveParam.m_initPosType == InitPosType.InitBottomLeft)
                position.x -= range.x;
            position.z -= range.y;
            // 90 is a case of its own and means straight ahead. Other angles are turned from
            // forward, so 0 leads straight ahead as well.
            direction = MoveParam.m_Angle == 90 ? TSVector.forward : TSQuaternionUtil.RotateYAxis(TSVector.forward, MoveParam.m_Angle);
        }
        m_lastCheckPos = position;
        SetForward(direction);
        SetPosition(position);
        // A positive `m_parabolaSpeed` leaves the velocity as it is.
        if (m_parabolaSpeed <= FP.Zero)
            m_currFlyVel = direction.normalized * m_bulletData.m_initMoveSpeed * (FP.One + m_speedAtrrEffect);
    }

    private void SetOrbit(in CreatFlyBulletParam param)
    {
        // An orbit that doesn't follow the caster stays around the point where the shot began.
        m_aroundCenter = MoveParam.m_followCaster ? m_caster.Position : param.initPos;
        m_curAwaySpeed = m_curSkillNotEffectByAttr ? FP.Zero : MoveParam.m_awayInitSpeed;
        m_currFlyVel = param.initForward * m_curAwaySpeed;
        m_lastCheckPos = m_aroundCenter + TSVecterNormalizeUtil.TSVectorNormalized(param.initForward) * MoveParam.m_AroundInitDis;
        SetForward(m_currFlyVel);
        SetPosition(m_lastCheckPos);
    }

    private void FlyAround(FP nowTime, FP deltaTime, TSVector velocity, TSVector direction)
    {
        // The centre must be renewed before the arm is taken from it, so that the orbit moves
        // along with the caster.
        if (MoveParam.m_followCaster)
            m_aroundCenter = m_caster.Position;
        m_curAwaySpeed += MoveParam.m_awayAccel * deltaTime;
        var arm = transform.position - m_aroundCenter;
        var turned = TSQuaternionUtil.RotateYAxis(arm, MoveParam.m_fixDir * deltaTime);
        CheckHitsOnly(nowTime, direction);
        // This velocity points straight outwards. The circling comes from the turned arm, which is
        // why the two are added for the new position.
        m_currFlyVel = arm.normalized * m_curAwaySpeed * (FP.One + m_bulletImpactSpeed);
        m_isFlyDirChanged = true;
        // Uses the velocity passed in, not the one just stored. An arm of 4 with an outward speed
        // of 2 and a step of 0.1 grows to about 4.2.
        MoveTo(transform.position, m_aroundCenter + turned + velocity * deltaTime, m_currFlyVel);
    }

    /// <summary>False at home.</summary>
    private bool FlyBack(FP nowTime, FP deltaTime)
    {
        var step = CalAfterHitActorSpeed(m_bulletData.m_initMoveSpeed) * deltaTime;
        var home = MoveUtil.GetXZForward(m_startPos, transform.position);
        var distance = home.magnitude;
        // Ends the flight when the rest is no longer than one step. This keeps the bullet from
        // overshooting its start and, for a step of zero or more, the division below from a
        // distance of zero.
        if (distance <= step)
            return false;
        var direction = home / distance;
        CheckHitsOnly(nowTime, direction);
        MoveTo(transform.position, transform.position + direction * step, direction);
        return true;
    }

    /// <summary>Hits whom the bullet has met. Its way stays the same.</summary>
    private void CheckHitsOnly(FP nowTime, TSVector direction)
    {
        // The hit check may change position and direction through `ref`. Both are local copies
        // here, so such changes are dropped.
        var position = transform.position;
        CheckBulletHit(nowTime, ref position, ref direction, out _);
    }

    private void CheckHighWall()
    {
        if (m_highWall)
            return;
        var wall = Context.actorMgr.m_wallEntity;
        // Half the wall's height is added to its z: a wall at 10 with a height of 4 is passed
        // beyond 12. Once set, the flag stays for the shot, and without a wall it is set at once.
        m_highWall = wall == null || transform.position.z > wall.Position.z + wall.ConfigData.RuntimeCapusHeight * FP.EN1 * 5;
    }

    /// <summary>False when the edge of the view ends the bullet.</summary>
    private bool CheckView(FP deltaTime, TSVector velocity, TSVector direction)
    {
        var type = m_bulletData.m_bulletScopeType;
        if (type == BulletScopeType.TouchNone || !m_highWall)
            return true;
        var viewer = type == BulletScopeType.TouchReflect ? m_caster.GetOwnerEntity() : m_caster;
        if (viewer == null)
            viewer = m_caster;
        var (position, caster) = (transform.position2d, m_caster.transform.position2d);
        if (Context.logic.IsBulletInView(position, caster, viewer.ActorID))
            return true;
        // The count goes up before it is compared: with a rebound count of 2, two edges turn the
        // bullet and the third ends it.
        if (type == BulletScopeType.TouchDestroy || ++m_viewCount > m_bulletData.m_reboundCount)
            return false;
        if (type == BulletScopeType.Opposite)
        {
            m_currFlyVel *= -FP.One;
            m_isFlyDirChanged = true;
            ChangeFlyForward(m_currFlyVel);
            return true;
        }
        direction = ReflectInView(position, caster, viewer.ActorID, direction);
        var speed = velocity.magnitude;
        // The cap is compared with the speed before the bounce: with a cap of 10 and a ratio of
        // 0.5, a speed of 4 becomes 6, and 11 becomes 10.
        speed = speed >= m_bulletData.m_maxSpeed ? m_bulletData.m_maxSpeed : speed * (FP.One + m_bulletData.m_reflectImapctSpeedRatio);
        m_currFlyVel = direction * speed;
        m_isFlyDirChanged = true;
        var next = transform.position + m_currFlyVel * deltaTime;
        MoveTo(next, next, direction);
        return true;
    }

    /// <summary>Where the edge can't be found, the bullet goes on as before for a while, then tries the other way.</summary>
    private TSVector ReflectInView(TSVector2 position, TSVector2 caster, uint viewerId, TSVector direction)
    {
        var forward = m_caster.Forward;
        // A caster that faces along a diagonal gets a plain reversal, without a search for the
        // edge.
        if (forward.x != FP.Zero && TSMath.Abs(TSMath.Abs(forward.z) - TSMath.Abs(forward.x)) <= FP.EN4)
            return direction * -FP.One;
        Context.logic.GetIntersectionPoint(m_viewLastPos2D, position, caster, viewerId, out var normal);
        // The old count is tested: misses one and two keep the last direction, three to seven
        // reverse it, and from the eighth on it is kept again.
        if (normal == TSVector.zero)
            return m_invalidCount++ is >= 2 and <= 6 ? m_lastFlyDir * -FP.One : m_lastFlyDir;
        m_lastFlyDir = direction;
        m_invalidCount = 0;
        var reflected = TSVector.Reflect(direction, normal.normalized);
        if (reflected == TSVector.zero)
            BLogger.Warning("reflect is zero. skillId:{0}", m_skillId);
        return reflected.normalized;
    }
}
