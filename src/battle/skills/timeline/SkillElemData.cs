namespace Holm.Battle;

/// <summary>Which machinery runs an element.</summary>
public enum SkillElemTriggerType
{
    /// <summary>Runs from its start to its stop, each time the skill is played.</summary>
    TriggerTypeRange,

    /// <summary>Reacts to the events of its own skill.</summary>
    TriggerTypeRepeat,

    /// <summary>Reacts to the events of the caster's other skills.</summary>
    TriggerGlobalRepeat,
}

/// <summary>Notes for the author; the battle never reads them.</summary>
public abstract class SkillBaseElemData : DDataPropertyBase
{
    public string m_ElemDesc = "";
    public int tipColor;
    public int serial;
}

public abstract class SkillSubElemData : SkillBaseElemData
{
    public override void Clone(DDataPropertyBase src) => throw new NotImplementedException($"{GetType().Name} can't be copied");
}

/// <summary>One element of a timeline: something that a skill does.</summary>
public abstract class SkillElemData : SkillBaseElemData
{
    public uint m_subSkillID; // the sub-skill that brought the element along; 0 for the skill's own
    public uint m_gid; // unique in a battle for merged elements
    public int m_elemIndex = -1; // from 0 on, the element stays with its own skill: it is never merged into another one
    public bool m_isMasterElement; // the skill's own, in a merged timeline
    public SkillElemTriggerType m_triggerType;
    public SkillTriggleParam m_triggleStart = new();
    public SkillTriggleParam m_triggleStop = new();
    public SkillRepeatTriggleParam m_triggleRepeat = new();
}
