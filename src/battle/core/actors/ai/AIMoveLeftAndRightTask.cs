/*
 * Walks the actor in slanted legs until its target is within m_distance. Each leg is one point,
 * chosen by ChoosePoint from the angle range of the current side; OnUpdate switches sides when the
 * walk has ended or the edge is crossed.
 */
namespace Holm.Battle;

/// <summary>Comes nearer in a zigzag, from one edge of the field to the other.</summary>
public sealed class AIMoveLeftAndRightTask : AIBaseTask
{
    private readonly MoveCmptParam m_moveParmam = new() { moveType = ActorMoveType.MoveDirect };
    private FP m_distance;
    private (FP Min, FP Max) m_degreeLeft;
    private (FP Min, FP Max) m_degreeRight;
    private FP m_randomChangeDirByDis;
    private bool m_isLeft = true;

    protected override void OnInit()
    {
        var param = m_cfg.Param;
        m_distance = param[0];
        // The upper bound is never below the lower one: 200 and 150 become 200 to 200.
        m_degreeLeft = (param[1], TSMath.Max(param[1], param[2]));
        m_degreeRight = (param[3], TSMath.Max(param[3], param[4]));
        m_randomChangeDirByDis = param[5];
    }

    protected override bool OnEnter()
    {
        if (StopWhenNear())
            return false;
        ChoosePoint();
        return true;
    }

    protected override void OnUpdate()
    {
        if (StopWhenNear())
        {
            Exit();
            return;
        }
        var x = m_owner.Position.x;
        // The body's radius counts, so the edge is reached before the centre gets there.
        var isOutside = TSMath.Abs(x) > MoveUtil.HalfField - m_owner.ConfigData.RuntimeCapusRadius;
        if (m_owner.CurrState == ActorStateID.Move && !isOutside)
            return;
        // Whoever was pushed off the field has to come back, however far it is.
        m_isLeft = isOutside ? x > FP.Zero : !m_isLeft;
        ChoosePoint();
    }

    private bool StopWhenNear()
    {
        // Without a target the actor isn't near, so the task keeps running and ChoosePoint waits.
        if (m_owner.Target == null || DistanceAlongField(m_owner.Target) > m_distance)
            return false;
        ActorEntityEventHelper.SendCtrlMove(m_owner, false);
        return true;
    }

    private void ChoosePoint()
    {
        if (m_owner.Target == null)
            return;
        var (min, max) = m_isLeft ? m_degreeLeft : m_degreeRight;
        // Angles are in degrees: a leg of 2 at 210 moves x by about -1.73 and z by -1.
        var angle = Context.random.Next(min, max) * FP.Deg2Rad;
        var x = m_owner.Position.x + m_randomChangeDirByDis * TSMath.Cos(angle);
        var z = m_owner.Position.z + m_randomChangeDirByDis * TSMath.Sin(angle);
        m_moveParmam.movePath.Clear();
        m_moveParmam.AddPath(new TSVector(x, 0, z));
        ActorEntityEventHelper.SendCtrlMoveToPos(m_owner, m_moveParmam);
    }
}
