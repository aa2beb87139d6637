namespace Holm.Battle;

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
