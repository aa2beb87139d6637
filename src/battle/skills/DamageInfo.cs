/*
 * Carries the amount of a hit and its option flags; Reset clears both but keeps the same option
 * object, so the instance can serve another hit.
 */
namespace Holm.Battle;

/// <summary>One hit. A negative damage heals.</summary>
public sealed class DamageInfo
{
    public BigNumber damage;
    public DamageRuntimeOption m_runtimeOption = new();

    public void Reset()
    {
        damage = 0;
        m_runtimeOption.Reset();
    }
}

public sealed class DamageRuntimeOption
{
    public bool m_useInvincibleDeathNum;
    public bool m_noDeathBlock;
    public bool m_hitShield;

    public void Reset() => m_useInvincibleDeathNum = m_noDeathBlock = m_hitShield = false;
}
