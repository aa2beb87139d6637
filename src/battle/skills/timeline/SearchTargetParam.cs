namespace Holm.Battle;

public enum SearchTargetType
{
    SkillTargetEnemy,
    SkillTargetPlayer,
}

public enum SkillSearchTargetCenterType
{
    CasterActor,
    TargetPos,
    HitPos,
    DefinePos,
    BulletPos,
}

public enum SkillElemRuleSelectRangeType
{
    SrceenRange,
    ActorRange,
    ActorRect,
}

public enum SkillDispFindTargetType
{
    FindNear,
    FindRand,
    MinHp,
    MaxHp,
}

public enum FindNearSortType
{
    SortByZ,
    SortByEuclideanDis,
    SortByShootpointAngle,
    SortByZAndMid,
}

/// <summary>Where targets are looked for, and which are taken.</summary>
public sealed class SearchTargetParam : DDataPropertyBase
{
    public SearchTargetType m_targetType;
    public SkillSearchTargetCenterType m_centerPosType;
    public TSVector m_defineCenterPos;
    public bool m_useFuncParam = true; // unused
    public SkillElemRuleSelectRangeType m_selectRangeType = SkillElemRuleSelectRangeType.ActorRange;
    public FP m_distance = -1; // radius of a fan; below 0 is everywhere
    public FP m_degree = 360;
    public bool m_useEntityForward; // the area opens to where the model faces
    public FP m_width;
    public FP m_length;
    public SkillDispFindTargetType m_targetSelectType;
    public FindNearSortType m_sortType;
    public FP m_maxDis = FP.EN1; // targets less than this apart are equally near
    public FP m_shootForwardPriorityThresold = -1;
    public FP m_midThresold = FP.EN1;
    public bool m_groundPriority;
    public bool m_bossPriority;
    public FP m_bossPriorityDis = -1;
    public FP m_midPriorityRadius = -1; // degrees around straight ahead that come first
    public bool m_fillTarget; // too few targets are taken several times
    public bool m_fillTargetIgnoreDis; // unused
    public bool m_firstNear; // the first one is the nearest, whatever the others are
}
