/*
 * Sets the damage of incoming hits to 0 while the owner has blocks left, and can answer a blocked
 * hit with one of its own. Blocks are counted in the owner's ActorData and not here, so limited
 * buffs of this kind on one owner share a stock. OnCreate and OnStackChanged fill it;
 * ProcessDamage spends it and asks for the buff's removal once it is empty.
 */
namespace Holm.Battle;

/// <summary>
/// Blocks hits (param 0: how many, 0 for as long as the buff lasts), and hits back if param 1 isn't 0, with so much of the owner's attack (param 2).
/// </summary>
public sealed class BuffFuncIgnoreDamage : BuffBaseFunc
{
    private readonly HitInfo m_hitInfo = new();
    private readonly DamageInfo m_damageInfo = new();
    private readonly SkillAttrDamageData m_skillAttrDamage = new() { AttrType = 1 };
    private readonly SkillImpactData m_impactData = new() { m_ImpactType = SkillImpactType.HIT_NO_IMPACT };
    private readonly SkillImpactSource m_source = new();
    private bool m_isRebounding;

    private bool IsEndless => Param(0) < 1;

    protected override void OnCreate()
    {
        m_source.m_buffId = m_buffItem.BuffID;
        Listen(ActorEntityEventType.ProcessDamage, ProcessDamage);
        HandelNeedAddNum();
    }

    public override void OnStackChanged(BuffFuncData funcConfig)
    {
        // Comes first because HandelNeedAddNum reads the new row. That row's whole number is
        // added, not the difference: 3 blocks at the start and a row of 5 make 8 if none was used.
        TakeParams(funcConfig);
        HandelNeedAddNum();
    }

    /// <summary>What isn't used up stays with the actor.</summary>
    private void HandelNeedAddNum()
    {
        if (!IsEndless)
            m_owner.ActorData.IgnoreDamageCount += Param(0);
    }

    private void ProcessDamage(ActorEntity? caster, DamageInfo damage, SkillImpactData impactData, SkillImpactSource source)
    {
        var data = m_owner.ActorData;
        if (
            m_owner.IsDied
            || data.Hp < 1
            || damage.damage <= 0
            || damage.m_banIgnoreDamageCount
            || (!IsEndless && data.IgnoreDamageCount < 1)
        )
            return;
        damage.damage = 0;
        damage.isBlockDamage = true;
        // Spent before the counter-hit, so a hit that comes back during Rebound finds the lowered
        // count.
        if (!IsEndless)
            data.IgnoreDamageCount--;
        m_buffItem.TriggerEffect();
        if (Param(1) != 0 && caster != null && caster.ActorEntitySide != m_owner.ActorEntitySide)
            Rebound(caster);
        if (!IsEndless && data.IgnoreDamageCount < 1)
            RemoveBuff(m_buffItem.BuffID);
    }

    /// <summary>Once: the other side may hit back too.</summary>
    private void Rebound(ActorEntity caster)
    {
        if (m_isRebounding)
            return;
        // The hit and damage objects are reused, so a nested rebound would also overwrite them
        // while the first is still being dealt.
        m_isRebounding = true;
        (m_hitInfo.sourceActor, m_hitInfo.targetActor) = (m_owner, caster);
        m_damageInfo.Reset();
        m_damageInfo.sourceType = DamageSourceType.SourceBullet;
        m_skillAttrDamage.Param1 = Ratio(2);
        Context.damageHelper.CalWeaponDamage(m_hitInfo, m_damageInfo, FP.One, FP.One, m_skillAttrDamage);
        ActorEntityEventHelper.SendSkillImpacted(caster, m_owner, m_damageInfo, m_impactData, m_source);
        m_isRebounding = false;
    }
}
