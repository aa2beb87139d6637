namespace Holm.Battle;

public enum SkillType
{
    ACTIVE_SKILL,
    ATTACH_SKILL,
    AUTO_ACTIVE_SKILL,
}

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

/// <summary>Whom a bullet or an area hits.</summary>
public enum SkillDispTargetType
{
    SkillTargetEnemy,
    SkillTargetMate,
    SkillTargetPetOwner,
    SkillTargetSelf,
    SkillTargetMonsterMate,
    SkillTargeMateBullet,
    SkillTargetPlayer,
    SkillTargetWall,
}
