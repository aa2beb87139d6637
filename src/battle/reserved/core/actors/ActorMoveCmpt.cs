/*
 * Turns the actor towards a point in the XZ plane and reaches the manager's physics.
 */
namespace Holm.Battle;

public sealed partial class ActorMoveCmpt
{
    public void SetForwardToTarget(TSVector target)
    {
        var forward = MoveUtil.GetXZForward(target, m_actor.Position);
        // A vector this short gives no usable direction, so the old one stays.
        if (forward.sqrMagnitude > FP.EN4)
            m_actor.transform.SetForwardNormal(TSVecterNormalizeUtil.TSVectorNormalized(forward));
    }

    public ActorPhysics GetPhysics() => Context.actorMgr.Physics;
}
