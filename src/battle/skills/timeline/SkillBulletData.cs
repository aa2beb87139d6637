namespace Holm.Battle;

public enum SkillBulletType
{
    FlyBullet,
    RayBullet,
}

public enum RayBulletSourcePosMoveType
{
    MoveTypeNone,
    MoveTypeFollowActor,
    MoveTypeFollowActorRotate,
}

public enum SkillBulletHitActorType
{
    /// <summary>The first hit ends the bullet.</summary>
    HitNormal,
    HitThrough,

    /// <summary>Flies on to the next enemy.</summary>
    HitReflect,

    /// <summary>Bounces off.</summary>
    HitRebound,
}

public enum SkillBulletOutRangeAction
{
    ActionNone,
    ActionHitScene,
}

/// <summary>What a bullet does at the edge of the view.</summary>
public enum BulletScopeType
{
    TouchNone,
    TouchDestroy,
    TouchReflect,
    Opposite,
}

/// <summary>How a bullet flies and what hits do to it.</summary>
public sealed class SkillBulletData : DDataPropertyBase
{
    public SkillBulletType m_bulletType;
    public RayBulletSourcePosMoveType m_rayBulletSourcePosMoveType;
    public SkillFlyBulletMoveMode m_flyBulletMoveMode = new();
    public bool m_keepSelfRot;
    public bool m_isSameCasterForward;
    public SkillBulletEffect m_bulletEffect = new(); // its scale is the bullet's
    public SkillBulletEffect m_bulletEffect2 = new();
    public SkillBulletEffect m_bulletEffect3 = new();
    public SkillBulletEffect m_bulletEffect4 = new();
    public SkillBulletParabola m_bulletParabola = new();
    public SkillBulletPosition m_position = new();
    public bool m_flyBack; // returns instead of ending

    // Volleys.
    public FP m_parallelBulletDist = 2 * FP.EN1;
    public int m_seqTimeBulletNum; // volleys one after another
    public FP m_seqTimeBulletInterval = FP.EN1;
    public bool m_reSearchTarget; // before each volley
    public bool m_killReSearchTarget; // once the target is dead
    public SearchTargetParam m_searchTargetParam = new();
    public FP m_seqDistanceRatio = 1; // each volley's range as a share of the last one's
    public SkillBulletGroup m_fireGroup = new();

    // Flight. Ranges and times of 0 have no end.
    public bool m_syncRotForward;
    public FP m_shootRange;
    public bool m_lockPosAsRange; // as far as the target
    public bool m_dynamicLifeTime; // as long as the skill lasts
    public FP m_shootFlyTime;
    public FP m_delayMove;
    public FP m_delayShowBullet;
    public FP m_disShowBullet;
    public FP m_stopDurTime; // seconds to stay at the end
    public FP m_initMoveSpeed = 10;
    public FP m_acceSpeed;
    public bool m_hasGravity;
    public FP m_gravity;
    public FP m_gravityHitFriction;
    public FP m_gravityHitDistance;

    // Homing.
    public bool m_lockTarget;
    public FP m_lockTargetDegreeSpeed;
    public FP m_lockTargetDuringTime;
    public FP m_changeLockTargetInterval;
    public bool m_arriveChangeLockTarget;
    public SearchTargetParam m_searchLockTargetParam = new();

    // Hits.
    public int m_sceneReflectCount; // bounces off the field's bounds
    public SkillBulletHitActorType m_hitActorType;
    public SkillBulletOutRangeAction m_outRangeAction;
    public int m_randomReboundCount;
    public int m_reflectEnemyCount;
    public int m_hitThroughCount; // enemies passed before the last one; -1 is no limit
    public bool m_banBulletThroughResistance; // unused
    public bool m_banBulletChangeBulletDir;
    public bool m_stopFly; // a hit stops the bullet for a while
    public int m_stopFlyDuration;
    public int m_stopFlyInterval;
    public bool m_hitSlowSpeed; // hits slow the bullet down
    public FP m_resistanceBulletFlyResistance;
    public FP m_maxHitSlowSpeedRatio;
    public FP m_perHitSlowSpeedRatioDuration;
    public FP m_reflectEnemyDistance = -1;
    public FP m_hitScenedelayDestroy; // unused
    public FP m_hitSceneDamageRatio = 1; // the damage after a bounce as a share of that before
    public FP m_hitActorDamageRatio = 1; // ... after a hit

    // At the edge of the view.
    public BulletScopeType m_bulletScopeType;
    public int m_reboundCount;
    public FP m_reflectImapctSpeedRatio;
    public FP m_maxSpeed = 10;

    // Events of its own.
    public bool m_destroyTriggerHitScenceEvent;
    public bool m_sendHitScenceEvent;
    public SkillBulletHitSceneParam m_hitScenceEventParam = new();
    public bool m_sendHitScenceEvent2;
    public SkillBulletHitSceneParam m_hitScenceEventParam2 = new();
}

public sealed class SkillBulletParabola : DDataPropertyBase
{
    public bool open;
    public string m_curve = "";
    public FP m_actualValue;
    public FP m_ratio;
    public FP m_flyTime; // the whole way takes so long, however far it is
}

public enum FlyBulletMoveType
{
    MoveDirect,
    MoveRandomChangeDir,
    MoveBezier,
    MoveDiagonal,
    Parabola,
    AroundFly,
}

public enum MoveBezierGetPosType
{
    FixedValue,
    RangeOfRandom,
}

public enum InitPosType
{
    InitBottomLeft,
    InitBottomMiddle,
    InitBottomRight,
}

public enum FlyBulletAxisLockType
{
    AxisLockDir,
    FollowPlayerMoveDir,
}

/// <summary>The path of a bullet, with what each kind needs.</summary>
public sealed class SkillFlyBulletMoveMode : DDataPropertyBase
{
    public FlyBulletMoveType m_flyBulletMoveType;

    // MoveBezier: the curve's two points, given or drawn.
    public MoveBezierGetPosType m_bezierGetPosType;
    public FP m_firstX;
    public FP m_firstY;
    public FP m_secondX;
    public FP m_secondY;
    public TSVector2 m_firstXRange;
    public TSVector2 m_firstYRange;
    public TSVector2 m_secondXRange;
    public TSVector2 m_secondYRange;

    // MoveDiagonal.
    public InitPosType m_initPosType;
    public FP m_Angle;

    public FP m_runTime; // MoveBezier
    public FlyBulletAxisLockType m_axisLockType; // MoveBezier

    // MoveRandomChangeDir.
    public FP m_minDegree;
    public FP m_maxDegree;
    public FP m_selectMinTime = 1;
    public FP m_selectMaxTime = 1;
    public FP m_degreeChangeSpeed = 180;

    public FP m_gravity = 9; // Parabola

    // AroundFly.
    public FP m_AroundInitDis;
    public FP m_fixDir; // degrees a second
    public FP m_awayAccel;
    public FP m_awayInitSpeed;
    public bool m_followCaster;
}
