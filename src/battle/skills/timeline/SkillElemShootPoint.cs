namespace Holm.Battle;

/// <summary>Places an area that strikes by its own schedule.</summary>
public sealed class SkillElemShootPoint : SkillElemData
{
    public SkillDispTargetType m_targetType;
    public SkillShootPointPosition m_position = new();
    public SkillShootPointLife m_shootPointLife = new();
    public bool m_destroyTriggerHitScenceEvent;
    public bool m_sendHitScenceEvent;
    public SkillBulletHitSceneParam m_hitScenceEventParam = new();
    public SkillShootTestParam m_shootTestParam = new();
    public SkillShootPointFireCount m_shootFireCount = new();
    public FP m_shareFireInterval; // seconds between two hits on one target by all areas of the skill together
    public SkillEffectInfo m_effectInfo = new();
    public SkillEffectInfo m_etraEffectInfo = new();
    public bool m_disableImpact; // only to be seen
    public SkillImpactData m_impactData = new();
    public bool m_needCenterDamage; // a second area in the middle
    public bool m_shareLimit = true; // both areas count one target's hits together
    public SkillShootTestParam m_centerShootTestParam = new();
    public SkillImpactData m_centerImpactData = new();
    public BulletImapctDatas m_bulletImapctData = new();
}

public enum SkillShootPointLifeType
{
    LifeBindWithSkill,
    LifeSepearte,
}

public sealed class SkillShootPointLife : DDataPropertyBase
{
    public SkillShootPointLifeType m_lifeType;
    public bool m_dynamicLifeTime; // follows the skill's duration
    public FP m_lifeTime;
}
