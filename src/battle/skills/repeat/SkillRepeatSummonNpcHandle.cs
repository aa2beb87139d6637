/*
 * Hands SkillSummonNpcHandle.Summon a place to spawn monsters when a shot with the element's shoot
 * id lands, the scene is hit or the handle triggers itself; the callbacks share the private Summon
 * and differ in the position they give it.
 */
namespace Holm.Battle;

/// <summary>Summons monsters where something has happened.</summary>
public sealed class SkillRepeatSummonNpcHandle(SkillElemSummonNpc elemData) : SkillTemplateRepeatHandle<SkillElemSummonNpc>(elemData)
{
    public override void OnShootTarget(ActorEntity caster, SkillTriggleShootData shootData, int triggleCount)
    {
        if (m_elemData.m_shootID != (FP)shootData.m_shootId)
            return;
        // One summon per entry with a target: three targets give three summons, and with Mech all
        // three use the caster's position.
        foreach (var data in shootData.m_listTarget)
            if (data.m_target != null)
                Summon(caster, m_elemData.m_summonType == SummonType.Mech ? caster.Position : data.m_target.Position);
    }

    public override void OnHitScene(ActorEntity caster, HitWallTriggerData triggerData) =>
        Summon(caster, m_elemData.m_useHitScenPos ? triggerData.hitPos : caster.Position);

    public override void OnSelfTrigger(ActorEntity caster) => Summon(caster, caster.Position);

    private void Summon(ActorEntity caster, TSVector position) =>
        SkillSummonNpcHandle.Summon(m_skillId, m_elemData, caster, position, m_elemData.m_useLevelData);
}
