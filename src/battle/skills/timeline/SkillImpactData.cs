namespace Holm.Battle;

/// <summary>From what a hit comes.</summary>
public enum SkillHitDamageType
{
    Bullet,
    BodyCollider,
    Machine,
    BuffDot,
}

public enum SkillImpactType
{
    NORMAL_HIT,
    HIT_RECOVERY,
    HIT_BACKOFF,
    IMPACT_NONE,
    ADD_HP,
    ADD_MP,
    HIT_NO_IMPACT,
    HIT_MOVE,
    HIT_MOVE_NO_IMPACT,
    ADD_BULLET,
}

public enum HitType
{
    NOT_HIT_EFF,
    HIT_NUM_KILL,
}

/// <summary>Away from what a target is knocked.</summary>
public enum HitBackDir
{
    HIT_BACK_CASTER,
    HIT_BACK_IMPACT_POINT,
    HIT_BACK_TARGET,
    HIT_BACK_IMPACT_POINT_RECT,
}

public enum SkillImpactMoveType
{
    MOVE_TO_CENTER,
    MOVE_BACK_TO_CENTER,
    HORIZONTAL_MOVE,
}

public enum SkillImpactAudioMatType
{
    AudioMatNone,
    AudioMatNormal,
    AudioMatJian,
    AudioMatNu,
    AudioMatShan,
    AudioMatFeiDao,
    AudioCustomId,
}

/// <summary>What a hit does to its target.</summary>
public sealed class SkillImpactData : DDataPropertyBase
{
    public SkillHitDamageType m_damageType;
    public SkillImpactType m_ImpactType = SkillImpactType.HIT_RECOVERY;
    public HitType m_hitType; // HIT_NUM_KILL: an area ends after m_HitNum hits
    public uint m_HitNum;
    public FP m_impcatMinInteravl = FP.EN1; // seconds between two hits of one bullet on one target
    public int m_shootId; // by which other elements react to the hit
    public HitBackDir m_backDir = HitBackDir.HIT_BACK_IMPACT_POINT;
    public FP m_backOffDist;
    public FP m_backInternalTime = FP.EN1; // until the next knock-back
    public FP m_backOffTime = 2 * FP.EN1;
    public FP m_backAccTime; // of which the target gathers speed
    public FP m_backOffInterval = 2 * FP.EN1; // until the next displacement of any kind
    public bool m_banBoss; // unused
    public bool m_banElite; // unused
    public SkillImpactMoveData m_moveData = new();
    public int m_perTargetMaxMoveCount; // an area moves each target less often than this; 0 is no limit
    public int m_damageIndex; // which of the skill's damages
    public SkillImpactAudioData m_impactAudio = new();
    public bool m_damageWhenCasterDeath; // an area goes on hurting after its caster's death
    public FP m_shareFireInterval; // seconds between two hits on one target by all bullets of the skill together
}

/// <summary>How HIT_MOVE moves a target.</summary>
public sealed class SkillImpactMoveData : DDataPropertyBase
{
    public SkillImpactMoveType m_moveType;
    public FP m_moveDist = 1; // below 0: all the way
    public FP m_moveTime = 2 * FP.EN1;
    public FP m_moveAccTime = 1;
}

public sealed class SkillImpactAudioData : DDataPropertyBase
{
    public SkillImpactAudioMatType m_audioMatType;
    public int m_customAudioMatId = 10;
}
