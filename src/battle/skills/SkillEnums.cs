namespace Holm.Battle;

public enum SkillMagicType
{
    SKILL_MAGIC_NONE,
    SKILL_MAGIC_PHYSICAL,
    SKILL_MAGIC_ICE,
    SKILL_MAGIC_FIRE,
    SKILL_MAGIC_POISON,
    SKILL_MAGIC_THUNDER,
}

public enum SkillDamageType
{
    SKILL_DAMAGE_NONE,
    SKILL_DAMAGE_BULLET,
    SKILL_DAMAGE_BOOM,
    SKILL_DAMAGE_GROUND,
}

/// <summary>Whom a search looks for; 0 are the searcher's enemies.</summary>
public enum SkillDispTargetType
{
    SkillTargetEnemy,
}

public enum SkillImpactType
{
    NORMAL_HIT,
    HIT_RECOVERY,
    HIT_BACKOFF,
    IMPACT_NONE,
    ADD_HP,
    ADD_MP,
    HIT_NO_IMPACT,
    HIT_MOVE,
    HIT_MOVE_NO_IMPACT,
    ADD_BULLET,
}
