namespace Holm.Battle;

public enum SkillTriggleEvent
{
    /// <summary>As a start: never. As a stop: at once.</summary>
    NoneEvent,
    TimeEvent,

    /// <summary>The main animation has ended.</summary>
    AnimStopEvent,

    /// <summary>The skill's duration has run out.</summary>
    DurationStopEvent,
}

/// <summary>When an element starts or stops while its skill plays.</summary>
public sealed class SkillTriggleParam : DDataPropertyBase
{
    public SkillTriggleEvent m_eventType;
    public FP m_eventTime; // seconds since the skill began
}
