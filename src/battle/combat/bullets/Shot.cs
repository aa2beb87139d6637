namespace Holm.Battle;

/// <summary>
/// All that belongs to one shot of a flying bullet. The bullet is used over and over, this is made anew each time: whatever isn't given
/// begins at 0, and nobody need reset it.
/// </summary>
internal struct Shot
{
    public SkillElemBullet m_element;
    public SkillBulletData m_data;

    /// <summary>How the caster was turned when it fired.</summary>
    public TSQuaternion m_casterRotation;

    // Its way.
    public bool m_isFlying;
    public FP m_startTime;
    public TSVector m_startPos;

    /// <summary>Up to there it is known whom the bullet has met.</summary>
    public TSVector m_lastCheckPos;

    /// <summary>The same a step before, on the ground.</summary>
    public TSVector2 m_previousPos;
    public TSVector m_velocity;

    /// <summary>The caster's bonus that the velocity contains.</summary>
    public FP m_speedBonus;

    /// <summary>Of a bullet that covers any distance in the same time; 0 for the others.</summary>
    public FP m_fixedSpeed;

    /// <summary>Where it was fired to, or where its last bounce has sent it.</summary>
    public TSVector m_baseDirection;

    /// <summary>It doesn't look yet where it flies.</summary>
    public bool m_isTurned;
    public bool m_hasGravity;
    public FP m_gravity;

    // Its end. A range or a time of 0 has none.
    public FP m_range;
    public FP m_distance;
    public FP m_mostFlyTime;
    public bool m_fliesBack;
    public bool m_isOnWayBack;
    public bool m_hasArrived;

    /// <summary>Seconds that it stays there, and until when.</summary>
    public FP m_stayTime;
    public FP m_staysUntil;

    // Its size.
    public TSVector m_firstScale;
    public FP m_rangeBonus;
    public FP m_buffBonus;

    // Whom it follows.
    public FP m_lockTime;
    public bool m_isAtTarget;

    // Whom and what it has hit.
    public FP m_damageRatio;
    public int m_hits;
    public int m_reflections;
    public int m_bounces;
    public FP m_throughBonus;
    public ActorEntity? m_lastHitActor;
    public FP m_lastHitTime;

    /// <summary>It comes from him, and passes him at first.</summary>
    public ActorEntity? m_firstIgnoredActor;

    /// <summary>It touches him already, and hits him without a way to him.</summary>
    public ActorEntity? m_nextActor;

    /// <summary>Of all bullets that were fired together.</summary>
    public SkillShootPointNumLimit? m_sharedLimit;

    /// <summary>Belongs to a ranged skill, whose hits draw a number each for nothing.</summary>
    public bool m_isRanged;

    /// <summary>A hit has stopped the bullet until then, and none does so again before the second time.</summary>
    public FP m_standsUntil;
    public FP m_nextStandTime;

    // The areas that travel along, and what those add through which it has flown.
    public bool m_hasArea;
    public bool m_hasCenterArea;
    public FP m_areaSpeed;
    public FP m_areaScale;
    public FP m_areaDamage;

    // The edge of the view, which counts once the bullet is over the wall.
    public bool m_isOverWall;
    public int m_viewEdges;
    public int m_lostEdges;
    public TSVector m_lastViewDirection;

    // What it has sent as if it had hit the scene.
    public HitSceneSeries m_hitSceneSeries;
    public HitSceneSeries m_hitSceneSeries2;
}
