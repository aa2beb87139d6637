namespace Holm.Battle;

/// <summary>What a bullet can hit.</summary>
public sealed class SkillBulletHitLayerMask : DDataPropertyBase
{
    public bool m_maskWall = true;
    public bool m_maskGround = true;
    public bool m_maskItem = true;
    public bool m_maskActor = true;
}

/// <summary>A series of events that a bullet or an area sends as if it had hit the scene.</summary>
public sealed class SkillBulletHitSceneParam : DDataPropertyBase
{
    public FP m_interVal;
    public FP m_delay;
    public int m_count; // 0: as long as it lives
    public int m_shootId;
}

public enum BulletImpactType
{
    ImpactNone,
    ImpactSpeed,
    ImpactDamage,
    ImpactDamageScale,
}

/// <summary>What an area does to the bullets that fly through it.</summary>
public sealed class BulletImapctDatas : DDataPropertyBase
{
    public BulletImapctData m_bulletImapctData1 = new();
    public BulletImapctData m_bulletImapctData2 = new();
    public BulletImapctData m_bulletImapctData3 = new();
}

public sealed class BulletImapctData : DDataPropertyBase
{
    public BulletImpactType m_ImpactType;
    public FP m_ratio;
}
