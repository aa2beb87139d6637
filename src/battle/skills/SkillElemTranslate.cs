namespace Holm.Battle;

public enum SkillMoveDestType
{
    SKILL_MOVE_DEST_FORWARD,
    SKILL_MOVE_DEST_BACKWARD,
    SKILL_JUMP_TO_POS,
    SKILL_MOVE_AWAY,
    SKILL_MOVE_SELF_RANDE,
    SKILL_MOVE_TO_CASTER,
    SKILL_MOVE_TO_AREA_MOMENT,
}

/// <summary>An element of a timeline that moves an actor.</summary>
public sealed class SkillElemTranslate
{
    public SkillTranslateParam m_transParam = new();
}

public sealed class SkillTranslateParam
{
    public SkillMoveDestType m_destType;
}
