/*
 * Describes one bullet modifier: m_changeType picks the kind, and the parameter objects are
 * created with each instance whichever kind that is. A parameter object that is not null therefore
 * does not show that its kind was chosen.
 */
namespace Holm.Battle;

public enum SkillBulletModifyType
{
    AddBulletDir,
    AddBulletHitScene,
    HitThrough,
    AddReflectTargetCount,
    AddSeqBulletCount,
    AddBulletEffect,
}

/// <summary>A modifier of bullets. Timelines may carry them; nothing acts on them.</summary>
public sealed class SkillSubElemBullet : SkillSubElemData
{
    public SkillBulletModifyType m_changeType;
    public SkillModifyAddBulletDir m_addBulletDir = new();
    public SkillModifyAddBulletEffect m_addBulletEffect = new();
    public SkillModifyAddBulletReflectTarget m_addBulletReflectTarget = new();
}

public sealed class SkillModifyAddBulletDir : DSubDataPropertyBase
{
    public SkillFixedBulletDir m_bulletDir;
}

public sealed class SkillModifyAddBulletEffect : DSubDataPropertyBase
{
    public string m_templatePath = "";
    public FP m_scale = 1;
}

public sealed class SkillModifyAddBulletReflectTarget : DSubDataPropertyBase
{
    /// <summary>
    /// Starts at -1, so an unset distance can be told from one set to 0.
    /// </summary>
    public FP m_reflectDistance = -1;
}
