/*
 * Makes light chains for one skill element when a shot, a scene hit, the end of a translation or a
 * self trigger is reported. Each reaction ends in the private CreateBullet, which hands the
 * skill's data to SkillLightChainHandle; only shots supply a target.
 */
namespace Holm.Battle;

/// <summary>Fires light chains when something happens.</summary>
public sealed class SkillRepeatLightChainHandle(SkillElemLightChain elemData) : SkillTemplateRepeatHandle<SkillElemLightChain>(elemData)
{
    private SkillElemPositionType PositionType => m_elemData.m_chainData.m_position.m_type;

    public override string? CheckElementConfig() => CheckShootId(m_elemData.m_impactData.m_shootId);

    public override void OnShootTarget(ActorEntity caster, SkillTriggleShootData shootData, int triggleCount)
    {
        var position = PositionType == SkillElemPositionType.FromTriggerRuleEventPos ? shootData.m_trigleRuleEventPos : TSVector.zero;
        var count = CountTargets(shootData, triggleCount);
        // A refused target still uses up its turn: with a count of 2 and the first refused, one
        // chain is made.
        for (var i = 0; i < count; i++)
            if (Context.shootUtil.CanTriggerTarget(GetRepeatTriggleParam(), shootData.m_listTarget[i]))
                CreateBullet(caster, shootData.m_listTarget[i].m_target, position);
    }

    public override void OnHitScene(ActorEntity caster, HitWallTriggerData triggerData) => CreateBullet(caster, null, TSVector.zero);

    public override void OnTranslateFinish(ActorEntity caster, int transId) => OnSelfTrigger(caster);

    public override void OnSelfTrigger(ActorEntity caster)
    {
        // Other position types need a shot's data, which is absent here, so nothing is made.
        if (PositionType == SkillElemPositionType.FromCaster)
            CreateBullet(caster, null, TSVector.zero);
    }

    private void CreateBullet(ActorEntity caster, ActorEntity? target, TSVector position) =>
        SkillLightChainHandle.CreateBullet(m_skillId, m_elemData, m_damageAttr, caster, target, position, SkillPlayData);
}
