/*
 * Describes where a skill's area lies and how it turns, orbits and scales, as plain data without
 * methods, so the effect depends on the code that reads it. SkillShootPointPosition is the root;
 * its field initialisers build the nested parameter objects, and the orbit branch goes on through
 * m_exParam to m_backtrackParam. A new root therefore has these objects from the start, and a
 * setting without an initialiser begins at zero, false or its enum's first member.
 */
namespace Holm.Battle;

/// <summary>
/// WorldStatic has the value 0, so m_moveType holds it until set; a new member placed before it
/// would change that default.
/// </summary>
public enum SkillShootPointPosMoveType
{
    WorldStatic,
    FollowActor,
    FollowActorRotate,
    FollowTargetRotate,
    FollowBulletRotate,
}

public enum SkillShootPointRotateType
{
    DontFollowCaster,
    FollowCaster,
    FollowTarget,
}

public enum SkillShootPointInitForwardType
{
    ForwardTarget,
    CasterForward,
    TSVectorForward,
    InitForward,
}

/// <summary>Where an area lies, and how it moves.</summary>
public sealed class SkillShootPointPosition : DDataPropertyBase
{
    public SkillElemPositionType m_type;
    public SkillCoreDummyPoint m_shootPoint = SkillCoreDummyPoint.DM_ACTOR_S_ROOT;
    public TSVector m_posOffset;
    public bool m_useFlyBulletInDir; // faces where the bullet flew that triggered it
    public bool m_openModelForwardOffset;
    public TSVector m_posOffsetRightUp;
    public TSVector m_posOffsetRightDown;
    public TSVector m_posOffsetLeftUp;
    public TSVector m_posOffsetLeftDown;
    public SkillShootPointPosMoveType m_moveType;
    public FP m_trunDegree;
    public SkillShootPointRotateType m_rotateType;
    /// <summary>
    /// Set explicitly because the enum's zero value is ForwardTarget, which a new object would
    /// otherwise start with.
    /// </summary>
    public SkillShootPointInitForwardType InitFollowTragetType = SkillShootPointInitForwardType.CasterForward;
    public bool m_changeForward;
    public bool m_isFollowTraget;
    public bool m_isGlobalPos;
    public bool m_fixXByEnemyPos;
    public bool m_horizontalMid;
    public bool m_worldStaticRotate;
    public SkillShootPointRotateParam m_rotateParma = new();
    public SkillShootPointTargetRotateParam m_targetRotateParma = new();
    public SkillShootPointScaleParam m_ScaleParam = new();
    public bool m_openShootPointGroup; // several areas at once
    /// <summary>
    /// Exists even while m_openShootPointGroup is false, so the flag tells whether the group is on,
    /// not a null check.
    /// </summary>
    public ShootPointGroup m_shootPointGroup = new();
}

/// <summary>An orbit.</summary>
public sealed class SkillShootPointRotateParam : DDataPropertyBase
{
    public FP m_delayRotateTime;
    public FP m_initRotate;
    public FP m_distance = 1;
    public FP m_moveRotateSpeed = 180;
    public bool m_isRotateBacktrackLoop; // to and fro
    public FP m_rotateBackCondition; // degrees until it turns back
    public SkillShootPointRotateExParam m_exParam = new();
}

public enum SkillShootPointDistType
{
    FixedDist,
    MoveOnce,
}

/// <summary>An orbit that grows or shrinks.</summary>
public sealed class SkillShootPointRotateExParam : DDataPropertyBase
{
    /// <summary>
    /// Starts as FixedDist, the zero member, so the m_exParam that each orbit creates does not by
    /// itself ask for a changing distance.
    /// </summary>
    public SkillShootPointDistType m_distType;
    public FP m_targetDis;
    public FP m_initSpeed;
    public FP m_acceleration;
    public bool m_isBacktrackLoop;
    public SkillShootPointBacktrackParam m_backtrackParam = new();
}

public sealed class SkillShootPointBacktrackParam : DDataPropertyBase
{
    /// <summary>
    /// Unsigned, so 0 has to mark the endless case here, whereas m_maxTargetImpactCnt in
    /// SkillShootPointFireCount uses -1.
    /// </summary>
    public uint m_backtrackCnt; // 0 is no end
    public bool m_isFirstScaleNoKeep;
    public FP m_maxValKeepTime;
    public FP m_minValKeepTime;
}

/// <summary>Turns on the spot towards targets.</summary>
public sealed class SkillShootPointTargetRotateParam : DDataPropertyBase
{
    public FP m_moveRotateSpeed = 180;
    public FP m_interval;
    public SearchTargetParam m_searchTargetParam = new();
}

/// <summary>
/// NO_SCALE must keep the value 0, because the scale object made with each root relies on it to
/// start without scaling.
/// </summary>
public enum SkillScaleType
{
    NO_SCALE,
    SCALE_IN_WARD,
    SCALE_OUT_WARD,
    SCALE_OUT_INT_WARD,
}

/// <summary>Grows or shrinks.</summary>
public sealed class SkillShootPointScaleParam : DDataPropertyBase
{
    public SkillScaleType m_ScaleRotateType;
    public FP m_reentryDelayTime;
    public FP m_scaleDs; // unused
    public FP m_movescaleSpeed;
    public FP m_delayTimeScale;
    public FP m_durationTimeScale;
    public bool m_LoopScale;
    public bool m_effectfollowScale;
}

public enum ShootPointFireGroupType
{
    DirAuto,
    DirAuto360,
}

public sealed class ShootPointGroup : DDataPropertyBase
{
    public ShootPointFireGroupType m_groupType;
    public bool m_needBindActor;
    /// <summary>
    /// Starts at 1, where a plain int would start at 0.
    /// </summary>
    public int m_autoDegreeCount = 1;
    public FP m_autoDegreeDelta;
    public FP m_degreeRandomDeltaMin;
    public FP m_degreeRandomDeltaMax;
}
