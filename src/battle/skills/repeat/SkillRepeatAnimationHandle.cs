/*
 * Reacts to events of a skill with small effects. The first handle sets an animation index on the
 * caster's visual state when a move ends, the second sends four kinds of event to the same
 * SkillClearComm call, and the third overrides no reaction.
 */
namespace Holm.Battle;

/// <summary>Animates the caster after a move.</summary>
public sealed class SkillRepeatAnimationHandle(SkillElemAnimation elemData) : SkillTemplateRepeatHandle<SkillElemAnimation>(elemData)
{
    public override void OnTranslateFinish(ActorEntity caster, int transId)
    {
        // A missing animator time compares as false, so no index is set then.
        if (m_elemData.m_dispType == SkillDispType.SKILL_ACTIVE && m_elemData.m_animatorTime?.m_durTime > FP.Zero)
            caster.VisualRuntime.SkillAnimIndex = m_elemData.AnimIndex;
    }
}

/// <summary>Ends the bullets that fly towards the caster's side.</summary>
public sealed class SkillRepeatClearHandle(SkillElemClear elemData) : SkillTemplateRepeatHandle<SkillElemClear>(elemData)
{
    /// <summary>
    /// Clears once per shot, so neither the targets nor their count matter.
    /// </summary>
    public override void OnShootTarget(ActorEntity caster, SkillTriggleShootData shootData, int triggleCount) =>
        SkillClearComm.Trigger(caster, m_elemData);

    public override void OnHitScene(ActorEntity caster, HitWallTriggerData triggerData) => SkillClearComm.Trigger(caster, m_elemData);

    public override void OnSelfTrigger(ActorEntity caster) => SkillClearComm.Trigger(caster, m_elemData);

    public override void OnTranslateFinish(ActorEntity caster, int transId) => SkillClearComm.Trigger(caster, m_elemData);
}

/// <summary>Has no effect: nothing says yet what falls.</summary>
public sealed class SkillRepeatSummonDropItemHandle(SkillElemSummonDropItem elemData)
    : SkillTemplateRepeatHandle<SkillElemSummonDropItem>(elemData);
