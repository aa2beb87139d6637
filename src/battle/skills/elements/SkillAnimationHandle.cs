/*
 * Keeps the caster's SkillAnimIndex set to this element's AnimIndex while an active skill plays
 * it. OnInit must run before the triggers are read, because it fills in the start and stop times
 * that the two getters hand out; OnStart then sets the index and OnStop sets it back to 0. In
 * other skills the index is left alone and the stop trigger comes from the element's own data.
 */
namespace Holm.Battle;

/// <summary>Animates the caster. In an active skill the animation itself says when it starts and how long it lasts.</summary>
public sealed class SkillAnimationHandle(SkillElemAnimation elemData) : SkillTemplateHandle<SkillElemAnimation>(elemData)
{
    private readonly SkillTriggleParam m_startTriggleParam = new() { m_eventType = SkillTriggleEvent.TimeEvent };
    private readonly SkillTriggleParam m_stopTriggleParma = new() { m_eventType = SkillTriggleEvent.TimeEvent };

    private bool IsActive => m_elemData.m_dispType == SkillDispType.SKILL_ACTIVE;
    /// <summary>
    /// Zero when there is no m_animatorTime; OnStart and OnStop then leave the index alone.
    /// </summary>
    private FP Duration => m_elemData.m_animatorTime?.m_durTime ?? FP.Zero;

    public override SkillTriggleParam GetStartTriggleParam() => m_startTriggleParam;

    public override SkillTriggleParam GetStopTriggleParam() => IsActive ? m_stopTriggleParma : m_elemData.m_triggleStop;

    protected override void OnInit()
    {
        if (!IsActive)
            return;
        var start = m_elemData.m_triggleStart;
        m_startTriggleParam.m_eventTime = start.m_eventType == SkillTriggleEvent.TimeEvent ? start.m_eventTime : FP.Zero;
        // A start at 0.2 with a duration of 1.5 stops at 1.7.
        m_stopTriggleParma.m_eventTime = m_startTriggleParam.m_eventTime + Duration;
        // A later start would leave the former index showing until then, so it is cleared now
        // unless it is to be kept.
        if (!m_elemData.m_isKeepLastAnimation && start.m_eventTime > FP.Zero)
            CasterActor.VisualRuntime.SkillAnimIndex = 0;
    }

    protected override void OnStart(SkillPlayData playData, SkillTriggleEvent eventType)
    {
        if (IsActive && Duration > FP.Zero)
            CasterActor.VisualRuntime.SkillAnimIndex = m_elemData.AnimIndex;
    }

    protected override void OnStop()
    {
        // Another animation may have taken over.
        if (IsActive && Duration > FP.Zero && CasterActor.VisualRuntime.SkillAnimIndex == m_elemData.AnimIndex)
            CasterActor.VisualRuntime.SkillAnimIndex = 0;
    }
}
