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
    public FP m_totalDamageRatio;

    /// <summary>The record's own for good.</summary>
    public DamageRuntimeOption m_runtimeOption { get; } = new();

    public void Reset()
    {
        damage = m_actualDamage = 0;
        addMP = damageToCenterDist = m_casterAtk = m_totalDamageRatio = FP.Zero;
        isCrit = isMiss = isHeadShot = isBlockDamage = isImmunity = isDead = false;
        m_ignoreSkillMove = m_modifyMaxHp = m_banIgnoreDamageCount = m_banOverflowDamage = m_isSameSide = false;
        magicType = damageType = m_toughnessDamage = 0;
        impactDir = m_hitPos = TSVector.zero;
        sourceType = DamageSourceType.SourceNone;
        m_damageRatio = FP.One;
        m_runtimeOption.Reset();
    }

    public void Clone(DamageInfo src)
    {
        (damage, addMP, m_actualDamage) = (src.damage, src.addMP, src.m_actualDamage);
        (isCrit, isMiss, isHeadShot, isBlockDamage, isImmunity, isDead) = (
            src.isCrit,
            src.isMiss,
            src.isHeadShot,
            src.isBlockDamage,
            src.isImmunity,
            src.isDead
        );
        (magicType, damageType, sourceType) = (src.magicType, src.damageType, src.sourceType);
        (impactDir, damageToCenterDist, m_hitPos) = (src.impactDir, src.damageToCenterDist, src.m_hitPos);
        (m_ignoreSkillMove, m_modifyMaxHp, m_isSameSide) = (src.m_ignoreSkillMove, src.m_modifyMaxHp, src.m_isSameSide);
        (m_banIgnoreDamageCount, m_banOverflowDamage) = (src.m_banIgnoreDamageCount, src.m_banOverflowDamage);
        (m_damageRatio, m_casterAtk, m_toughnessDamage, m_totalDamageRatio) = (
            src.m_damageRatio,
            src.m_casterAtk,
            src.m_toughnessDamage,
            src.m_totalDamageRatio
        );
        m_runtimeOption.Clone(src.m_runtimeOption);
    }
}

public sealed class DamageRuntimeOption
{
    public int m_noDeathBlock;

    /// <summary>The damage that met a shield.</summary>
    public int m_hitShield;
    public bool m_useInvincibleDeathNum;

    public void Reset() => (m_noDeathBlock, m_hitShield, m_useInvincibleDeathNum) = (0, 0, false);

    public void Clone(DamageRuntimeOption src) =>
        (m_noDeathBlock, m_hitShield, m_useInvincibleDeathNum) = (src.m_noDeathBlock, src.m_hitShield, src.m_useInvincibleDeathNum);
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
}
