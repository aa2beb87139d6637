namespace Holm.Battle;

/// <summary>From where an element starts.</summary>
public enum SkillElemPositionType
{
    FromCaster,
    FromTarget,
    FromHitPoint,
    FromTriggerRuleEventPos,
    FromTransPos,
    FromScreenCenter,
}

public enum SkillBulletFireDir
{
    FireAsCasterForward,
    FireAsNormal,
    FireAsReflect,
    FireAsInDir,
    FireFromCasterToPoint,
    FireAsNearEnemy,
    FireToTarget,
    Horizontal,
    TriggleRuleEventPosToNewTarget,
    vertical,
    ModelForward,
}

/// <summary>Where bullets start, with an offset for each way the model may face, and where they fly.</summary>
public sealed class SkillBulletPosition : DDataPropertyBase
{
    public SkillElemPositionType m_type;
    public SkillCoreDummyPoint m_shootPoint = SkillCoreDummyPoint.DM_ACTOR_S_ROOT;
    public TSVector m_posOffset;
    public bool m_openModelForwardOffset;
    public TSVector m_posOffsetRightUp;
    public TSVector m_posOffsetRightDown;
    public TSVector m_posOffsetLeftUp;
    public TSVector m_posOffsetLeftDown;
    public FP m_posOffsetNormal; // from a point hit in the scene
    public SkillBulletFireDir m_fireDir;
    public FP m_posZOffset;
    public SkillCoreDummyPoint m_targetPoint = SkillCoreDummyPoint.DM_ACTOR_S_ROOT;
    public bool m_isGlobalPos; // the offset doesn't turn with the actor
    public bool m_fixXByEnemyPos; // straight below the enemy
    public FP m_fixXLastBulletDis;
    public FP m_distanceEnemy = -1; // how far FireAsNearEnemy looks
    public bool m_lockX;
}

public enum SkillBulletFireGroupType
{
    DirAuto,
    DirFixed,
    DirNone,
    FollowTarget,
    DirAuto360,
    withoutOverlap,
    ToleftOrToRight,
}

public enum SkillFixedBulletDir
{
    DirForward,
    DirBackward,
    DirLeftRight,
    DirForwardLeftRight,
    DirBackLeftRight,
    DirForward5,
    DirForward10,
    DirForward15,
    DirForward20,
    DirForward25,
    DirForward30,
    DirForward35,
    DirForward40,
    DirForward45,
    DirForwardMinus5,
    DirForwardMinus10,
    DirForwardMinus15,
    DirForwardMinus20,
    DirForwardMinus25,
    DirForwardMinus30,
    DirForwardMinus35,
    DirForwardMinus40,
    DirForwardMinus45,
    DirMax,
}

/// <summary>How the bullets of one volley spread.</summary>
public sealed class SkillBulletGroup : DDataPropertyBase
{
    public SkillBulletFireGroupType m_groupType;

    // DirFixed: the others go with the directions.
    public SkillFixedBulletDir[] m_fixedDir = [];
    public FP[] m_fixDirDamageRatio = [];
    public FP[] m_fixDirFiveEleDamageRatio = [];
    public int[] m_fixDirParallelBulletNum = [];

    // DirAuto.
    public int m_autoDegreeCount = 1;
    public FP m_autoDegreeDelta;
    public int m_autoParallelBulletCount = 1;
    public FP m_degreeRandomDeltaMin;
    public FP m_degreeRandomDeltaMax;

    public int m_NoneNum; // bullets of the other kinds
    public FP m_internalDis;
    public FP m_fireOffset;
    public FP m_searchEnemyDis = 5; // unused
    public bool m_startToRight;
    public bool m_changeToAnother; // ToleftOrToRight: and back

    /// <summary>The copy's lists are as long as that of its directions.</summary>
    public override void Clone(DDataPropertyBase src)
    {
        base.Clone(src);
        m_fixedDir = [.. m_fixedDir];
        m_fixDirDamageRatio = Fit(m_fixDirDamageRatio, FP.One);
        m_fixDirFiveEleDamageRatio = Fit(m_fixDirFiveEleDamageRatio, FP.One);
        m_fixDirParallelBulletNum = Fit(m_fixDirParallelBulletNum, 0);
    }

    private T[] Fit<T>(T[] list, T missing)
    {
        var fitted = new T[m_fixedDir.Length];
        for (var i = 0; i < fitted.Length; i++)
            fitted[i] = i < list.Length ? list[i] : missing;
        return fitted;
    }
}
