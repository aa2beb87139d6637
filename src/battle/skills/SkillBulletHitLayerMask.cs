namespace Holm.Battle;

/// <summary>Which parts of the scene a bullet hits.</summary>
public sealed class SkillBulletHitLayerMask
{
    public bool m_maskGround;
    public bool m_maskWall;
    public bool m_maskItem;
}
