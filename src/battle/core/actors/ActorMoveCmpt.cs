namespace Holm.Battle;

/// <summary>Walks an actor along its waypoints, and lets skills push it.</summary>
public sealed partial class ActorMoveCmpt : ActorEntityCmpt
{
    private readonly List<TSVector> m_movePath = new(MoveCmptParam.UsualPath);
    private int m_nextPoint;
    private bool m_haveTargetPos;
    private MoveCmptParam? m_curMoveCmptParam;

    public override void Awake()
    {
        AddEventListener<MoveCmptParam>(ActorEntityEventType.CtrlMoveToPos, OnStartMoveToPos);
        AddEventListener<bool>(ActorEntityEventType.ActorCtrlMove, OnActorCtrlMove);
    }

    public override void FixedUpdate(FP deltaTime)
    {
        if (!m_haveTargetPos || m_actor.IsDied || Context.IsBattleFinish || !m_actor.BuffMgr.CanMove() || m_actor.IsHeld())
            return;
        if (!IsMoveFinished())
        {
            MoveByPathList(m_actor.ActorData.AttrData.MoveSpeed, deltaTime);
            return;
        }
        if (m_curMoveCmptParam is not { m_HasEndPos: true })
            ActorEntityEventHelper.SendStateEvent(m_actor, ActorStateEvent.Actor_StopMove);
        ResetMove();
    }

    public bool IsMoveFinished() => m_nextPoint >= m_movePath.Count;

    public void ResetMove()
    {
        m_curMoveCmptParam = null;
        m_haveTargetPos = false;
        ClearPath();
    }

    public void RebuildMovePath(List<TSVector> list)
    {
        ClearPath();
        m_movePath.AddRange(list);
    }

    /// <summary>Walks as far as the time allows, past several waypoints if need be. It never turns the actor.</summary>
    public void MoveByPathList(FP speed, FP deltaTime)
    {
        var left = speed * deltaTime;
        do
        {
            if (IsMoveFinished())
                return;
            left = WalkTowards(m_movePath[m_nextPoint], left);
        } while (left > FP.EN4);
    }

    /// <summary>Moves the actor straight and puts it on the ground. False when that brings a monster to the wall, which stops it.</summary>
    public bool StartTranslateDir(TSVector dir, FP dist)
    {
        var start = m_actor.Position;
        var target = start + dir * dist;
        target.y = MoveUtil.GroundHeight;
        var wall = Context.actorMgr.m_wallEntity;
        var isStopped =
            wall != null && m_actor.ActorType == ActorEntityType.eMonster && dir.z < FP.Zero && target.z < MoveUtil.NearSide(wall);
        if (isStopped)
            target.z = TSMath.Min(start.z, MoveUtil.NearSide(wall!));
        m_actor.Position = target;
        return !isStopped;
    }

    public void MoveToGround()
    {
        var position = m_actor.Position;
        position.y = MoveUtil.GroundHeight;
        m_actor.Position = position;
    }

    private void OnStartMoveToPos(MoveCmptParam param)
    {
        if (!ActorEntityHelper.TryMoveState(m_actor))
            return;
        m_curMoveCmptParam = param;
        m_haveTargetPos = true;
        if (param.moveType == ActorMoveType.MoveDirect)
            RebuildMovePath(param.movePath);
        else
            AddCurve(param);
    }

    /// <summary>Pauses the walk, or goes on with it.</summary>
    private void OnActorCtrlMove(bool move) => m_haveTargetPos = move;

    /// <summary>What is left of the distance after walking towards the next waypoint.</summary>
    private FP WalkTowards(TSVector target, FP distance)
    {
        var way = target - m_actor.Position;
        var length = way.magnitude;
        if (length > FP.EN4 && distance < length)
        {
            var step = way / length * distance;
            if (step.sqrMagnitude < way.sqrMagnitude)
            {
                m_actor.Position += step;
                return FP.Zero;
            }
            // Rounding has carried the actor there.
            distance = length;
        }
        m_actor.Position = target;
        m_nextPoint++;
        return length <= FP.EN4 ? distance : distance - length;
    }

    private void ClearPath()
    {
        m_movePath.Clear();
        m_nextPoint = 0;
    }

    /// <summary>Appends a curve that ends in the middle of the field.</summary>
    private void AddCurve(MoveCmptParam param)
    {
        var start = m_actor.Position;
        var first = new TSVector(param.m_firstX, 0, param.m_firstY);
        var second = new TSVector(param.m_secondX, 0, param.m_secondY);
        var end = TSVector.zero;
        for (FP k = 1; k < param.m_nultiple; k += FP.One)
        {
            var t = k / param.m_nultiple;
            var a = TSVector.Lerp(TSVector.Lerp(start, first, t), TSVector.Lerp(first, second, t), t);
            var b = TSVector.Lerp(TSVector.Lerp(first, second, t), TSVector.Lerp(second, end, t), t);
            m_movePath.Add(TSVector.Lerp(a, b, t));
        }
        m_movePath.Add(end);
    }
}
