/*
 * Describes how effects look and where they sit on a model: asset, scale, lifetime, sorting layer,
 * offsets and rotations. The types only hold values; whoever plays the effect has to apply the
 * flags that choose between them. SkillDispFile stores enums as their numbers, so a member put in
 * the middle of an enum changes what existing files mean.
 */
namespace Holm.Battle;

public enum ScaleType
{
    SCALE_WHOLE,
    SCALE_SINGE,
}

/// <summary>
/// Four groups of three, each top, middle and back, numbered 0 to 11: SORTLAYER_WALL_ACTOR is 7. A
/// field left unset is 0, SORTLAYER_PLAYER_ACTOR_TOP.
/// </summary>
public enum SkillEffectSortlayer
{
    SORTLAYER_PLAYER_ACTOR_TOP,
    SORTLAYER_PLAYER_ACTOR,
    SORTLAYER_PLAYER_ACTOR_BACK,
    SORTLAYER_FLY_ACTOR_TOP,
    SORTLAYER_FLY_ACTOR,
    SORTLAYER_FLY_ACTOR_BACK,
    SORTLAYER_WALL_ACTOR_TOP,
    SORTLAYER_WALL_ACTOR,
    SORTLAYER_WALL_ACTOR_BACK,
    SORTLAYER_ACTOR_TOP,
    SORTLAYER_ACTOR,
    SORTLAYER_ACTOR_BACK,
}

/// <summary>One visual effect.</summary>
public sealed class SkillEffectInfo : DDataPropertyBase
{
    public bool m_useEffectGroupID; // m_effectGroupID in place of m_templatePath
    public string m_templatePath = "";
    public int m_effectGroupID;
    public ScaleType m_scaleType; // SCALE_SINGE: each axis has its own
    /// <summary>
    /// This and the axis scales start at 1 because an unset FP is 0, which would leave the effect
    /// without size.
    /// </summary>
    public FP m_scale = 1;
    public FP m_scaleX = 1;
    public FP m_scaleY = 1;
    public FP m_scaleZ = 1;
    public FP m_lifeTime;
    public bool m_defineRotate;
    public TSVector m_rotate;
    public FP m_delayShowTime;
    public FP m_delayDestroyTime;
    public bool m_destroyAnim;
    public bool m_isLocalTrailEffect;
    public SkillEffectSortlayer m_sortlayer;
    public bool m_sortlayerEffectByModelForward; // m_sortlayerBack while the model faces away
    public SkillEffectSortlayer m_sortlayerBack;
}

/// <summary>What a bullet or a chain's link looks like.</summary>
public sealed class SkillBulletEffect : DDataPropertyBase
{
    public bool m_useEffectGroupID;
    public string m_templatePath = "";
    public bool m_replaceByEnemyID;
    public string m_replaceTemplatePath = "";
    public int m_effectGroupID;
    public ScaleType m_scaleType;
    public FP m_scale = 1;
    public FP m_scaleX = 1;
    public FP m_scaleY = 1;
    public FP m_scaleZ = 1;
    public SkillEffectSortlayer m_sortlayer;
    public bool m_sortlayerEffectByModelForward;
    public SkillEffectSortlayer m_sortlayerBack;
}

/// <summary>A point on a model, with an offset for each way the model may face.</summary>
public sealed class SkillDummyParam : DDataPropertyBase
{
    /// <summary>
    /// Typed DummyPoint, while bullets and chains name their points by SkillCoreDummyPoint; these
    /// are separate enums, so one can't be assigned to the other without a cast.
    /// </summary>
    public DummyPoint m_pos = DummyPoint.DM_ACTOR_S_ROOT;
    public TSVector m_posOffset;
    public bool m_openModelForwardOffset;
    public TSVector m_posOffsetRightUp;
    public TSVector m_posOffsetRightDown;
    public TSVector m_posOffsetLeftUp;
    public TSVector m_posOffsetLeftDown;
}

public sealed class SkillRotateParam : DDataPropertyBase
{
    public TSVector m_rotate;
    public bool m_openModelForwardRotate;
    public TSVector m_rotateRightUp;
    public TSVector m_rotateRightDown;
    public TSVector m_rotateLeftUp;
    public TSVector m_rotateLeftDown;
}
