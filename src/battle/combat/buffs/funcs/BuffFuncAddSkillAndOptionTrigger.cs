namespace Holm.Battle;

public enum AddSkillAndOptionTriggerType
{
    TriggerTypeWeaponHitMonster = 1,
    TriggerTypeWeaponPlaySkill,
    TriggerTypeCD,
    TriggerTypeReduceHp,
    TriggerTypeBeHited,
}

/// <summary>
/// Casts a skill of the owner's (param 0) whenever something has happened often enough (param 1 says what), but no more than once in so many seconds.
/// </summary>
public sealed class BuffFuncAddSkillAndOptionTrigger : BuffBaseFunc
{
    private int m_curNum;
    private int m_triggerCount;
    private FP m_nextCD;
    private FP m_reduceHpPercent;
    private FP m_lastHpPercent;
    private FTimer? m_delayTimer;
    private FTimer? m_tickTimer;

    protected override void OnCreate()
    {
        switch ((AddSkillAndOptionTriggerType)Param(1))
        {
            case AddSkillAndOptionTriggerType.TriggerTypeWeaponHitMonster:
                Listen(ActorEntityEventType.BagWeaponSkillImpact, OnHit);
                break;
            case AddSkillAndOptionTriggerType.TriggerTypeWeaponPlaySkill:
                Listen(ActorEntityEventType.BagWeaponSkillPlay, OnSkillPlay);
                break;
            case AddSkillAndOptionTriggerType.TriggerTypeCD when Param(3) > 0:
                m_delayTimer = Context.timerMgr.CreateOnceTimer("AddSkillAndOptionTriggerType delay", Param(3), StartTick);
                break;
            case AddSkillAndOptionTriggerType.TriggerTypeCD:
                StartTick();
                break;
            case AddSkillAndOptionTriggerType.TriggerTypeReduceHp:
                m_lastHpPercent = m_owner.ActorData.HpPercent;
                Listen(ActorEntityEventType.ActorHpChg, OnHpChg);
                break;
            case AddSkillAndOptionTriggerType.TriggerTypeBeHited when Context.actorMgr.GetWallEntity() is var wall && wall != null:
                Listen(wall, ActorEntityEventType.SkillImpacted, OnBeHited);
                break;
        }
    }

    protected override void OnDestroy()
    {
        Context.timerMgr.DestroyTimer(ref m_delayTimer);
        Context.timerMgr.DestroyTimer(ref m_tickTimer);
    }

    // Params from 2: weapon, seconds, hits, shot (-1: any)
    private void OnHit(ActorEntity caster, ActorEntity target, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source)
    {
        if (damage.damage >= 0 && IsWeapon(caster) && (Param(5) == -1 || Param(5) == impactData.m_shootId))
            CountWeapon();
    }

    // Params from 2: weapon, seconds, casts
    private void OnSkillPlay(ActorEntity caster, uint skillID)
    {
        if (IsWeapon(caster))
            CountWeapon();
    }

    // Params from 2: seconds, seconds until the first interval begins, casts (0: no limit)
    private void StartTick() =>
        Context.timerMgr.CreateLoopTimer(ref m_tickTimer, "AddSkillAndOptionTriggerType CD tick", Param(2), OnCDTick);

    private void OnCDTick()
    {
        if (m_owner.IsDied)
            return;
        PlaySkill(Param(0));
        if (++m_triggerCount == Param(4))
            Context.timerMgr.DestroyTimer(ref m_tickTimer);
    }

    // Params from 2: share of health lost, seconds
    private void OnHpChg(FP hpPercent, bool isDecrease)
    {
        // What is lost meanwhile counts with the first change afterwards.
        if (Context.time < m_nextCD)
            return;
        m_reduceHpPercent += TSMath.Max(FP.Zero, m_lastHpPercent - hpPercent);
        m_lastHpPercent = hpPercent;
        if (m_reduceHpPercent < Share(2))
            return;
        m_reduceHpPercent = FP.Zero;
        Cast(3);
    }

    // Params from 2: hits on the wall, seconds, casts (0: no limit)
    private void OnBeHited(ActorEntity? caster, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source)
    {
        if (damage.damage < 0 || m_owner.IsDied)
            return;
        m_curNum++;
        if (Context.time < m_nextCD || m_curNum < Param(2) || (Param(4) != 0 && m_triggerCount >= Param(4)))
            return;
        m_curNum = 0;
        m_triggerCount++;
        Cast(3);
    }

    private bool IsWeapon(ActorEntity caster) => !m_owner.IsDied && caster is BagWeaponEntity weapon && weapon.WeaponItemID == Param(2);

    /// <summary>Goes on during the cooldown.</summary>
    private void CountWeapon()
    {
        m_curNum++;
        if (Context.time < m_nextCD || m_curNum < Param(4))
            return;
        m_curNum = 0;
        Cast(3);
    }

    /// <summary>However it turns out.</summary>
    private void Cast(int cooldownParam)
    {
        PlaySkill(Param(0));
        m_nextCD = Context.time + Param(cooldownParam);
    }
}
