/*
 * Tells bulletMgr to clear flying bullets, passing the caster's own side, once when the element
 * starts. SkillClearComm.Trigger holds the work, so it can also run without a handle.
 */
namespace Holm.Battle;

/// <summary>Ends the bullets that fly towards the caster's side.</summary>
public sealed class SkillClearHandle(SkillElemClear elemData) : SkillTemplateHandle<SkillElemClear>(elemData)
{
    protected override void OnStart(SkillPlayData playData, SkillTriggleEvent eventType) => SkillClearComm.Trigger(CasterActor, m_elemData);
}

public static class SkillClearComm
{
    public static void Trigger(ActorEntity caster, SkillElemClear elemData)
    {
        // Other clear types do nothing.
        if (elemData.m_clearType == SkillElemClearType.ClearBullet)
            caster.m_context.bulletMgr.ClearFlyBulletBySide(caster.ActorEntitySide);
    }
}
