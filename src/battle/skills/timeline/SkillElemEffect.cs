/*
 * Holds the settings of the elements that change only what is seen: effects, a line along the aim,
 * hiding the caster and shaking the camera. Each element inherits its start, stop and repeat
 * triggers from SkillElemData and adds its own data, partly in nested objects. Most nested objects
 * are created with the element, whereas the dummy and rotation of SkillEffectPosition may be null.
 */
namespace Holm.Battle;

/// <summary>Shows effects.</summary>
public sealed class SkillElemEffect : SkillElemData
{
    public SkillEffectPosition m_position = new();
    public bool m_dynamicLifeTime;
    public SkillEffectInfo m_effectInfo = new();
    public bool m_openBackEffect; // m_effectInfoBack while the model faces away
    public SkillEffectInfo m_effectInfoBack = new();
    /// <summary>
    /// These further effects have no position of their own: the element has a single m_position.
    /// They are created with it, so their mere presence doesn't mean that they are filled in.
    /// </summary>
    public SkillEffectInfo m_effectInfo2 = new();
    public SkillEffectInfo m_effectInfo3 = new();
    public SkillEffectInfo m_effectInfo4 = new();
    public SkillEffectInfo m_effectInfo5 = new();
}

/// <summary>
/// Numbering starts at 1, so an unset field would hold 0, which is no member; SkillEffectPosition
/// therefore sets a default.
/// </summary>
public enum SkillEffectPosMode
{
    SKILL_EFFECT_CASTER_POS = 1,
    SKILL_EFFECT_TARGET_POS,
    SKILL_EFFECT_FOLLOW_CASTER,
    SKILL_EFFECT_FOLLOW_TARGET,
    SKILL_EFFECT_HIT_POS,
    SKILL_EFFECT_CASTER_CENTER_POS,
    SKILL_EFFECT_MAP_CENTER_POS,
    SKILL_EFFECT_TRANSLATE_POS,
}

public enum SkillEffectDir
{
    DIR_ORIGINAL,
    DIR_AS_TARGET,
    DIR_AS_CASTER,
    DIR_CASTER_TO_TARGET,
    DIR_HIT_NORMAL,
    DIR_DEFINE,
}

public sealed class SkillEffectPosition : DDataPropertyBase
{
    public SkillEffectPosMode m_posMode = SkillEffectPosMode.SKILL_EFFECT_CASTER_POS;
    /// <summary>
    /// Null until someone sets it, so check before use; SkillDispFile keeps the null through
    /// writing and reading.
    /// </summary>
    public SkillDummyParam? m_dummyParam;
    public SkillEffectDir m_dirType;
    public SkillRotateParam? m_rotateParam;
    public bool m_isSelfAxis;
    public bool m_syncRotateWithDummy;
    public bool m_lockX;
}

/// <summary>Shows a line along the caster's aim.</summary>
public sealed class SkillElemLineEffect : SkillElemData
{
    public SkillEffectInfo m_effectInfo = new();
    public bool m_isFollowForward;
    public FP m_rotateDegree;
    public SkillDummyParam m_dummyParam = new();
    public bool m_checkRaycast;
    public int m_maxCheckReflectCount = 1;
    public FP m_maxDistance;
    /// <summary>
    /// A new mask has wall, ground, item and actor switched on, so a narrower check must switch
    /// some off.
    /// </summary>
    public SkillBulletHitLayerMask m_raycastMask = new();
}

public enum HideObjType
{
    HIDE_OBJ_NONE,
    HIDE_OBJ_MAIN,
}

/// <summary>Hides the caster for a while.</summary>
public sealed class SkillElemHideObj : SkillElemData
{
    public SkillHideInfo m_hideInfo = new();
}

public sealed class SkillHideInfo : DDataPropertyBase
{
    /// <summary>
    /// Set explicitly because the enum's 0 is HIDE_OBJ_NONE.
    /// </summary>
    public HideObjType m_hideType = HideObjType.HIDE_OBJ_MAIN;
    public FP m_durationTime;
    public bool m_hitTarget;
}

public enum SkillCameraShakeType
{
    YAXES_SMALL_LOOP,
    YAXES_BIG_LOOP,
    ZOOM_SMALL_LOOP,
    ZOOM_BIG_LOOP,
    ZOOM_ONCE,
    STEP_SHAKE,
    BORN_SHAKE,
    ROUND_SHAKE,
    LEFT_RIGHT_SLOW_SHAKE,
    LEFT_RIGHT_QUICK_SHAKE,
    TRANSLATE_CRASH_SHAKE,
}

public enum SkillCameraShakeActor
{
    SKILL_SHAKE_ACTOR_CASTER,
    SKILL_SHAKE_ACTOR_ALL,
}

/// <summary>Shakes the camera, as far as the host cares.</summary>
public sealed class SkillElemShakeCamera : SkillElemData
{
    public SkillCameraShakeType m_shakeType;
    public SkillCameraShakeActor m_shakeActor;
    public FP m_shakeDist;
}
