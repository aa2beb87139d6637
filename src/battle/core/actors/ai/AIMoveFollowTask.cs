namespace Holm.Battle;

/// <summary>Walks towards the target until it is near enough, or the time is up.</summary>
public class AIMoveFollowTask : AIBaseTask
{
    private readonly MoveCmptParam m_moveParmam = new() { moveType = ActorMoveType.MoveDirect };
    private FP m_nextSyncTime;
    private FP m_startAITime;

    protected FP m_distance;
    protected FP m_moveToNextAITime;
    protected bool m_onlyMoveZ;

    protected override void OnInit()
    {
        m_distance = m_cfg.Param[0];
        m_moveToNextAITime = m_cfg.Param[1];
        m_onlyMoveZ = m_cfg.Param[2] != FP.Zero;
    }

    protected override bool OnEnter()
    {
        m_nextSyncTime = m_startAITime = Context.time;
        return true;
    }

    protected override void OnUpdate()
    {
        var target = m_owner.Target;
        if (target != null && IsNear(target))
            Arrive();
        else if (m_moveToNextAITime > FP.Zero && Context.time - m_startAITime >= m_moveToNextAITime)
            Exit();
        else if (target != null && m_nextSyncTime > FP.Zero && Context.time >= m_nextSyncTime)
            Follow(target);
    }

    private bool IsNear(ActorEntity target) =>
        m_onlyMoveZ
            ? DistanceAlongField(target) <= m_distance
            : TSVector.DistanceSquare(m_owner.Position, target.Position) <= m_distance * m_distance;

    /// <summary>What is left of its way leads through places from which it was pushed: it would glide there while it strikes.</summary>
    private void Arrive()
    {
        if (m_owner.MoveCmpt is { } walk && !walk.IsMoveFinished())
        {
            walk.ResetMove();
            ActorEntityEventHelper.SendStateEvent(m_owner, ActorStateEvent.Actor_StopMove);
        }
        Exit();
    }

    /// <summary>Aims anew once a second. The path keeps the earlier points, which the actor passes again.</summary>
    private void Follow(ActorEntity target)
    {
        var position = m_owner.Position;
        var point = m_onlyMoveZ
            ? new TSVector(position.x, position.y, MoveUtil.NearSide(target) + m_distance)
            : new TSVector(target.Position.x, target.Position.y, target.Position.z + m_distance);

        // The same point again would change no walk, and let the path grow for ever.
        if (m_moveParmam.movePath is not [.., var last] || last != point)
            m_moveParmam.AddPath(point);
        ActorEntityEventHelper.SendCtrlMoveToPos(m_owner, m_moveParmam);
        m_nextSyncTime = Context.time + FP.One;
    }
}

/// <summary>The same with a distance that is drawn once for each actor.</summary>
public sealed class AIRandomMoveFollowTask : AIMoveFollowTask
{
    protected override void OnInit()
    {
        m_distance = Context.random.Next(m_cfg.Param[0], m_cfg.Param[1]);
        m_moveToNextAITime = m_cfg.Param[2];
        m_onlyMoveZ = m_cfg.Param[3] != FP.Zero;
    }
}
