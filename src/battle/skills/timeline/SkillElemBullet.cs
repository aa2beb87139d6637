namespace Holm.Battle;

/// <summary>Fires bullets or rays.</summary>
public sealed class SkillElemBullet : SkillElemData
{
    public SkillDispTargetType m_targetType;
    public SkillBulletHitLayerMask m_layerMask = new();
    public SkillBulletData m_bulletData = new();
    public SkillImpactData m_impactData = new();
    public SkillBulletTestParam m_bulletTestParam = new();
    public bool m_needCenterDamage; // a second area that travels along
    public SkillShootTestParam m_centerShootTestParam = new();
    public SkillImpactData m_centerImpactData = new();
}

public enum SkillBulletTestType
{
    None,
    LineRay,
    SphereRay,
}

/// <summary>How a bullet hits: itself, by an area that travels along, or both.</summary>
public sealed class SkillBulletTestParam : DDataPropertyBase
{
    public SkillBulletTestType m_type = SkillBulletTestType.LineRay;
    public FP m_radius = FP.EN1;
    public bool m_hasShootPoint;
    public SkillShootTestParam m_shootTestParam = new();
    public SkillShootPointFireCount m_shootFireCount = new();
    public bool m_hasBulletDamage = true;
}
