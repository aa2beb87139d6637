namespace Holm.Battle;

/// <summary>What only an actor's picture needs. Setting it tells the visual, even when nothing is new.</summary>
public sealed class ActorVisualRuntime(ActorEntity actor)
{
    private int m_skillAnimIndex;
    private FP m_skillAnimScale = FP.One;

    public int SkillAnimIndex
    {
        get => m_skillAnimIndex;
        set
        {
            m_skillAnimIndex = value;
            actor.SendVisualEvent(EntityVisualEvent.ACTOR_SKILL_ANIM_ID_CHANGE);
        }
    }

    public FP SkillAnimScale
    {
        get => m_skillAnimScale;
        set
        {
            m_skillAnimScale = value;
            actor.SendVisualEvent(EntityVisualEvent.ACTOR_SKILL_ANIM_SCALE_CHANGE);
        }
    }
}
