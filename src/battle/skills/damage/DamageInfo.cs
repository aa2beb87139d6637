/*
 * Holds the records that describe one hit on its way from the calculation to the actor that takes
 * it. HitInfo names the parties and the shot; SkillDamageHelper writes amount, types and flags
 * into DamageInfo; SkillEntityImpactCmpt then lowers the amount by what a shield takes and sets
 * isDead. The calculation sets flags such as isCrit without clearing them, so a record used again
 * has to go through Reset first.
 */
namespace Holm.Battle;

public enum DamageSourceType
{
    SourceNone,
    SourceBullet,
    SourceLightChain,
    SourceShootPoint,
    SourceBuffer,
}

/// <summary>What one hit does. A negative damage heals.</summary>
public sealed class DamageInfo
{
    /// <summary>
    /// What Reset copies from. It has to keep its initial values, since a write to it would show up
    /// in each record reset later.
    /// </summary>
    private static readonly DamageInfo s_harmless = new();

    public BigNumber damage;
    public FP addMP;
    public bool isCrit;
    public bool isMiss;

    /// <summary>Killed whatever it had left.</summary>
    public bool isHeadShot;
    public bool isBlockDamage;
    public bool isImmunity;
    public bool isDead;

    // A SkillMagicType and a SkillDamageType, as the skill's row has them.
    public int magicType;
    public int damageType;
    public TSVector impactDir;

    /// <summary>From the target to the middle of what has hit it.</summary>
    public FP damageToCenterDist;
    public bool m_ignoreSkillMove;
    public DamageSourceType sourceType;
    public FP m_damageRatio = FP.One;
    public FP m_casterAtk;
    public int m_toughnessDamage;
    public TSVector m_hitPos;
    public bool m_modifyMaxHp;
    public bool m_banIgnoreDamageCount;
    public bool m_banOverflowDamage;
    public BigNumber m_actualDamage;
    public bool m_isSameSide;
    /// <summary>
    /// Summed up with += during the calculation, so without Reset it would carry over from hit to
    /// hit.
    /// </summary>
    public FP m_totalDamageRatio;

    /// <summary>The record's own for good.</summary>
    public DamageRuntimeOption m_runtimeOption { get; } = new();

    /// <summary>
    /// Going through Clone brings m_damageRatio back to one, not to zero.
    /// </summary>
    public void Reset() => Clone(s_harmless);

    /// <summary>
    /// Copies field by field. A field added to the class must be added here too, or Reset leaves
    /// its old value in place.
    /// </summary>
    public void Clone(DamageInfo src)
    {
        damage = src.damage;
        addMP = src.addMP;
        isCrit = src.isCrit;
        isMiss = src.isMiss;
        isHeadShot = src.isHeadShot;
        isBlockDamage = src.isBlockDamage;
        isImmunity = src.isImmunity;
        isDead = src.isDead;
        magicType = src.magicType;
        damageType = src.damageType;
        impactDir = src.impactDir;
        damageToCenterDist = src.damageToCenterDist;
        m_ignoreSkillMove = src.m_ignoreSkillMove;
        sourceType = src.sourceType;
        m_damageRatio = src.m_damageRatio;
        m_casterAtk = src.m_casterAtk;
        m_toughnessDamage = src.m_toughnessDamage;
        m_hitPos = src.m_hitPos;
        m_modifyMaxHp = src.m_modifyMaxHp;
        m_banIgnoreDamageCount = src.m_banIgnoreDamageCount;
        m_banOverflowDamage = src.m_banOverflowDamage;
        m_actualDamage = src.m_actualDamage;
        m_isSameSide = src.m_isSameSide;
        m_totalDamageRatio = src.m_totalDamageRatio;
        // Copies into this record's own object, so that two records don't come to share one.
        m_runtimeOption.Clone(src.m_runtimeOption);
    }
}

public sealed class DamageRuntimeOption
{
    public int m_noDeathBlock;

    /// <summary>The damage that met a shield.</summary>
    public int m_hitShield;
    public bool m_useInvincibleDeathNum;

    public void Reset()
    {
        m_noDeathBlock = 0;
        m_hitShield = 0;
        m_useInvincibleDeathNum = false;
    }

    public void Clone(DamageRuntimeOption src)
    {
        m_noDeathBlock = src.m_noDeathBlock;
        m_hitShield = src.m_hitShield;
        m_useInvincibleDeathNum = src.m_useInvincibleDeathNum;
    }
}

/// <summary>Who hits whom with what.</summary>
public sealed class HitInfo
{
    public uint skillID;
    public uint subSkillID;
    public ActorEntity? sourceActor;

    /// <summary>Stands for a caster that is gone.</summary>
    public ActorSnapshot? sourceActorSnapshot;
    public ActorEntity? targetActor;
    public SkillHitDamageType hitType;
    public uint shootID;

    /// <summary>
    /// Leaves the actors, the snapshot and hitType as they were; the caller sets those apart.
    /// </summary>
    public void SetShot(SkillImpactSource source, int shootId)
    {
        skillID = source.m_skillId;
        subSkillID = source.m_subSkillld;
        shootID = (uint)shootId;
    }
}
