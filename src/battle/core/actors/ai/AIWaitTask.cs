/*
 * Fixes an end time on the battle's clock when it is entered, then checks distance and clock on
 * each update and, if asked to, keeps the actor turned to its target.
 */
namespace Holm.Battle;

/// <summary>Waits for a while, or until its target is out of reach.</summary>
public sealed class AIWaitTask : AIBaseTask
{
    private FP m_minTime;
    private FP m_maxTime;
    /// <summary>
    /// A moment, not a duration: drawn once per entry, so the wait doesn't change when attack speed
    /// does.
    /// </summary>
    private FP m_endTime;
    private bool m_lockTarget;
    private FP m_distance;

    protected override void OnInit()
    {
        m_minTime = m_cfg.Param[0];
        m_maxTime = m_cfg.Param[1];
        m_lockTarget = m_cfg.Param[2] != FP.Zero;
        m_distance = m_cfg.Param[3];
    }

    protected override bool OnEnter()
    {
        var atkSpeed = m_owner.ActorData.AttrData.AtkSpeed;
        var factor = atkSpeed > FP.Zero ? FP.One + atkSpeed : FP.One;
        m_endTime = Context.time + Context.random.Next(m_minTime * factor, m_maxTime * factor);
        return true;
    }

    protected override void OnUpdate()
    {
        if (IsTooFar(m_distance) || Context.time >= m_endTime)
            Exit();
        else if (m_lockTarget && m_owner.Target != null)
            m_owner.Forward = m_owner.Target.Position - m_owner.Position;
    }
}
