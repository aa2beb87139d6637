/*
 * Sets the caster's Forward on frame ticks while the element plays. OnStart chooses a step by mode
 * and gives it to a loop timer, and OnStop destroys that timer. A mode whose conditions fail gets
 * no timer, so the caster's facing is left alone.
 */
namespace Holm.Battle;

/// <summary>Turns the caster towards its target, or holds it where it looks. Curves aren't followed.</summary>
public sealed class SkillRotateHandle : SkillTemplateHandle<SkillElemRotate>
{
    private readonly Action m_stepAimRotate;
    private readonly Action m_stepCurveRotate;
    private FTimer? m_timer;
    private TSVector m_startForward;

    public SkillRotateHandle(SkillElemRotate elemData)
        : base(elemData) => (m_stepAimRotate, m_stepCurveRotate) = (StepAimRotate, StepCurveRotate);

    protected override void OnStart(SkillPlayData playData, SkillTriggleEvent eventType)
    {
        var curve = m_elemData.m_curveData;
        if (m_elemData.m_mode == SkillElemRotateMode.ModeAimTarget)
        {
            if (playData.m_targetActor != null)
                Context.timerMgr.CreateLoopFrameTimer(ref m_timer, "StepAimRotate", m_stepAimRotate);
        }
        else if (m_elemData.m_mode == SkillElemRotateMode.ModeCurve && curve.m_curve != "" && curve.m_curveDurTime > FP.EN2)
        {
            // Read once, before the timer exists, so that the steps write back one fixed facing
            // and undo turns made in between.
            m_startForward = CasterActor.Forward;
            Context.timerMgr.CreateLoopFrameTimer(ref m_timer, "StepCurveRotate", m_stepCurveRotate);
        }
    }

    protected override void OnStop() => Context.timerMgr.DestroyTimer(ref m_timer);

    private void StepAimRotate()
    {
        if (m_playData.m_targetActor == null)
            return;
        var direction = m_playData.m_targetActor.Position - CasterActor.Position;
        if (direction.sqrMagnitude <= FP.EN2)
            return;
        var speed = m_elemData.m_rotateAimSpeed * TSMath.Deg2Rad;
        // A negative speed turns at once. Otherwise 90 degrees per second in a frame of 0.1 s
        // allow 9 degrees, and zero allows none.
        CasterActor.Forward =
            speed < FP.Zero ? direction : TSVector.RotateTowards(CasterActor.Forward, direction, speed * Context.deltaTime);
    }

    private void StepCurveRotate() => CasterActor.Forward = m_startForward;
}
