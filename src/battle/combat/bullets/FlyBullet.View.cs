/*
 * Ends, reverses or reflects a flying bullet at the edge of the view. `Fly` calls `CheckHighWall`
 * before the flight step and `CheckView` after it, so the wall is compared with the old position
 * and the edge with the new one. The counters and the last direction live in `m_shot`, so each
 * shot starts afresh.
 */
namespace Holm.Battle;

/// <summary>What the edge of the view does to a flying bullet. It counts once the bullet is over the wall.</summary>
public sealed partial class FlyBullet
{
    private void CheckHighWall()
    {
        if (m_shot.m_isOverWall)
            return;
        var wall = Context.actorMgr.m_wallEntity;
        m_shot.m_isOverWall = wall == null || transform.position.z > wall.Position.z + wall.ConfigData.RuntimeCapusHeight * FP.EN1 * 5;
    }

    /// <summary>False when the edge ends the bullet.</summary>
    private bool CheckView(TSVector velocity, TSVector direction)
    {
        var type = m_bulletData.m_bulletScopeType;
        if (type == BulletScopeType.TouchNone || !m_shot.m_isOverWall)
            return true;
        // The reflecting type asks for the view of the caster's owner, but still measures from the
        // caster's own position.
        var viewer = type == BulletScopeType.TouchReflect ? m_caster.GetOwnerEntity() : m_caster;
        if (viewer == null)
            viewer = m_caster;
        var (position, caster) = (transform.position2d, m_caster.transform.position2d);
        if (Context.logic.IsBulletInView(position, caster, viewer.ActorID))
            return true;
        if (type == BulletScopeType.TouchDestroy || ++m_shot.m_viewEdges > m_bulletData.m_reboundCount)
            return false;
        if (type == BulletScopeType.Opposite)
        {
            m_shot.m_velocity *= -FP.One;
            // Must be set before `ChangeFlyForward`, which otherwise leaves the facing alone.
            m_shot.m_isTurned = true;
            ChangeFlyForward(m_shot.m_velocity);
            return true;
        }
        direction = ReflectInView(position, caster, viewer.ActorID, direction);
        var speed = velocity.magnitude;
        speed = speed >= m_bulletData.m_maxSpeed ? m_bulletData.m_maxSpeed : speed * (FP.One + m_bulletData.m_reflectImapctSpeedRatio);
        m_shot.m_velocity = direction * speed;
        m_shot.m_isTurned = true;
        // One step is made at once in the new direction. It also becomes the last checked
        // position, so the next hit check starts from there.
        var next = transform.position + m_shot.m_velocity * Context.deltaTime;
        MoveTo(next, next, direction);
        return true;
    }

    /// <summary>Where the edge can't be found, the bullet goes on as before for a while, then tries the other way.</summary>
    private TSVector ReflectInView(TSVector2 position, TSVector2 caster, uint viewerId, TSVector direction)
    {
        var forward = m_caster.Forward;
        if (forward.x != FP.Zero && TSMath.Abs(TSMath.Abs(forward.z) - TSMath.Abs(forward.x)) <= FP.EN4)
            return direction * -FP.One;
        Context.logic.GetIntersectionPoint(m_shot.m_previousPos, position, caster, viewerId, out var normal);
        if (normal == TSVector.zero)
            return m_shot.m_lostEdges++ is >= 2 and <= 6 ? m_shot.m_lastViewDirection * -FP.One : m_shot.m_lastViewDirection;
        // Keeps the direction before the reflection, for edges whose normal can't be found.
        m_shot.m_lastViewDirection = direction;
        m_shot.m_lostEdges = 0;
        var reflected = TSVector.Reflect(direction, normal.normalized);
        if (reflected == TSVector.zero)
            BLogger.Warning("reflect is zero. skillId:{0}", m_skillId);
        return reflected.normalized;
    }
}
