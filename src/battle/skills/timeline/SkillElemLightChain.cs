/*
 * Describes lightning in three parts: m_chainData for the chain's looks, start, search and timing,
 * m_impactData for what a hit does, and the spread fields for an area of damage besides, which
 * m_spreadDamage switches. It holds settings only and moves nothing itself.
 */
namespace Holm.Battle;

/// <summary>Fires lightning that jumps from target to target.</summary>
public sealed class SkillElemLightChain : SkillElemData
{
    public SkillLightChainData m_chainData = new();
    public SkillImpactData m_impactData = new();
    public bool m_spreadDamage;
    public SkillImpactData m_spreadImpactData = new();
    public SkillShootTestParam m_spreadShootTestParam = new();
    public SkillShootPointFireCount m_spreadShootFireCount = new();
}

public sealed class SkillLightChainData : DDataPropertyBase
{
    public SkillBulletEffect m_lightingEffect = new();
    public SkillBulletEffect m_lightingEffect2 = new();
    public SkillBulletEffect m_lightingEffect3 = new();
    public SkillBulletEffect m_startEffect = new();
    public SkillLightChainPosition m_position = new();
    public SearchTargetParam m_SearchTargetParam = new();
    public SkillCoreDummyPoint m_endPoint = SkillCoreDummyPoint.DM_ACTOR_S_ROOT;
    /// <summary>
    /// Counts the extra chains only: 0 leaves one chain, 2 makes three.
    /// </summary>
    public int m_seqTimeBulletNum; // chains after the first one
    public FP m_seqTimeBulletInterval = FP.EN1;
    public FP m_delayMove;
    /// <summary>
    /// An FP, as are the times around it, so a bare number here is in seconds, not in ticks or
    /// milliseconds.
    /// </summary>
    public FP m_reflectCount = 1; // targets
    /// <summary>
    /// The default is 0.2, as FP.EN1 is a tenth.
    /// </summary>
    public FP m_moveNodeTime = 2 * FP.EN1; // seconds for each jump
    public FP m_lifeTime = 1; // after the last jump
    public FP m_hitActorDamageRatio = 1; // unused
}

public enum SkillLightChainPosMoveType
{
    WorldStatic,
    FollowActor,
}

public sealed class SkillLightChainPosition : DDataPropertyBase
{
    public SkillElemPositionType m_type;
    public SkillLightChainPosMoveType m_moveType;
    public SkillCoreDummyPoint m_shootPoint = SkillCoreDummyPoint.DM_ACTOR_S_ROOT;
    public TSVector m_posOffset;
    public bool m_isWorldAxis;
}
