namespace Holm.Battle;

public enum SkillDispType
{
    SKILL_ACTIVE,
    SKILL_ATTACH,
    SKILL_SUB,
    SKILL_AUTO_ACTIVE,
}

/// <summary>Animates the caster. An active skill needs one: its first part lasts as long.</summary>
public sealed class SkillElemAnimation : SkillElemData
{
    private const int PrepareAnimation = 100;

    public SkillDispType m_dispType;
    public bool m_needAimToTargetDir = true;
    public bool m_prepareAnim;
    public bool m_isKeepLastAnimation;
    public int m_animatorId;
    public SkillAnimationTime? m_animatorTime;

    public int AnimIndex => m_prepareAnim ? PrepareAnimation : m_animatorId;
}

public sealed class SkillAnimationTime : DDataPropertyBase
{
    public FP m_durTime;
    public string m_animationClipPath = "";
}
