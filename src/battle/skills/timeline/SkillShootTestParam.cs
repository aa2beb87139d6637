namespace Holm.Battle;

public enum SkillShootTestType
{
    SHOOTTEST_RADIUS,
    SHOOTTEST_RANGE,
    SHOOTTEST_RECT,
    SHOOTTEST_DYNAMIC_RAY,
}

/// <summary>The area that a hit covers: a circle, a fan, a box along the shot, or a ray.</summary>
public sealed class SkillShootTestParam : DDataPropertyBase
{
    public SkillShootTestType m_type;
    public SkillShootCenterParam m_centerParam = new();
    public SkillAttackRange m_range = new();
    public SkillAttackRect m_rect = new();
    public SkillAttackDynamicRay m_dynamicRay = new();
}

public sealed class SkillShootCenterParam : DDataPropertyBase
{
    public FP m_distance; // how far the area's centre lies ahead
}

public sealed class SkillAttackRange : DDataPropertyBase
{
    public FP m_radiusOut = 3;
    public FP m_angle = 120;
}

public sealed class SkillAttackRect : DDataPropertyBase
{
    public FP m_length = 2;
    public FP m_width = 2;
}

public sealed class SkillAttackDynamicRay : DDataPropertyBase
{
    public FP m_width = 1;
}

/// <summary>How often an area strikes.</summary>
public sealed class SkillShootPointFireCount : DDataPropertyBase
{
    public int m_fireCount = 1; // 0: as long as it lives
    public FP m_delayStart;
    public FP m_fireInterval;
    public FP m_minTargetImpactDurTime = 5 * FP.EN1; // seconds between two hits on one target
    public int m_maxTargetImpactCnt = -1; // hits on one target; -1 is no limit
    public int m_maxShootTargetNum; // targets for each strike; 0 is no limit
}
