/*
 * Steers a flying bullet towards its lock target and, at intervals, looks for another one. `Fly`
 * calls `FollowLockTarget` after a flight step that goes on, so a target found there is the one
 * `RotateToLockTarget` turns to in a later step. Timing and arrival are kept in `m_shot`, while
 * the two lists are reused buffers that each search clears first.
 */
namespace Holm.Battle;

/// <summary>Whom a flying bullet follows.</summary>
public sealed partial class FlyBullet
{
    private readonly List<ActorEntity> m_findResult = [];
    private readonly List<ActorEntity> m_ignorList = [];

    /// <summary>Turns on the ground; the height keeps its own course. False for a bullet that follows nobody now.</summary>
    internal bool RotateToLockTarget(ref TSVector direction)
    {
        if (!IsHoming())
            return false;
        var toTarget = MoveUtil.GetXZForward(m_lockTarget!.Position, transform.position);
        var turned = TSVector.RotateTowards(
            new TSVector(direction.x, 0, direction.z),
            toTarget,
            m_bulletData.m_lockTargetDegreeSpeed * Context.deltaTime
        );
        direction = new TSVector(turned.x, direction.y, turned.z);
        return true;
    }

    private bool IsHoming()
    {
        // Zero means no time limit. With 3, the bullet homes while less than 3 has passed since
        // `m_startTime`, which already includes the move delay.
        var time = m_bulletData.m_lockTargetDuringTime;
        return !ActorEntityHelper.IsDied(m_lockTarget) && (time == FP.Zero || Context.time - m_shot.m_startTime < time);
    }

    private void FollowLockTarget()
    {
        var data = m_bulletData;
        // For a bullet created without a target, `m_lockTime` plus the interval is -1, so the time
        // test passes at once.
        if (
            data.m_changeLockTargetInterval > FP.Zero
            && m_shot.m_lockTime + data.m_changeLockTargetInterval < Context.time
            && (!data.m_arriveChangeLockTarget || m_shot.m_isAtTarget || ActorEntityHelper.IsDied(m_lockTarget))
        )
            ChangeLockTarget();
        if (!data.m_arriveChangeLockTarget || m_lockTarget == null)
            return;
        var radius = m_lockTarget.ConfigData.RuntimeCapusRadius;
        m_shot.m_isAtTarget = TSVector.DistanceSquare(transform.position, m_lockTarget.Position) <= radius * radius;
    }

    private void ChangeLockTarget()
    {
        // Noted before the search, so a search that finds nobody also waits a full interval.
        m_shot.m_lockTime = Context.time;
        m_findResult.Clear();
        m_ignorList.Clear();
        var search = m_bulletData.m_searchLockTargetParam;
        var center = search.m_centerPosType == SkillSearchTargetCenterType.BulletPos ? transform.position : m_caster.Position;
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
        if (m_findResult.Count > 0)
            (m_lockTarget, m_shot.m_isAtTarget) = (m_findResult[0], false);
    }
}
