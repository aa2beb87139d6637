namespace Holm.Battle;

/// <summary>A skill's timeline. Shared by all who cast it; nobody changes it.</summary>
public sealed class SkillDispData
{
    public SkillElemTranslate[] m_allElemTranslate = [];
}

public sealed class SkillPlayData
{
}

public sealed class SkillRepeatVisualInterface
{
}

public sealed class SkillEntityImpactVisualInter
{
}
