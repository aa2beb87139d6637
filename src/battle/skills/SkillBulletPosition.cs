namespace Holm.Battle;

/// <summary>Where on the caster a bullet starts, with an offset for each way the model may face.</summary>
public class SkillBulletPosition
{
    public SkillCoreDummyPoint m_shootPoint;
    public bool m_isGlobalPos;
    public bool m_openModelForwardOffset;
    public TSVector m_posOffsetRightUp;
    public TSVector m_posOffsetRightDown;
    public TSVector m_posOffsetLeftUp;
    public TSVector m_posOffsetLeftDown;
}

/// <summary>The same for an area.</summary>
public class SkillShootPointPosition
{
    public SkillCoreDummyPoint m_shootPoint;
    public bool m_isGlobalPos;
    public bool m_openModelForwardOffset;
    public TSVector m_posOffsetRightUp;
    public TSVector m_posOffsetRightDown;
    public TSVector m_posOffsetLeftUp;
    public TSVector m_posOffsetLeftDown;
}
