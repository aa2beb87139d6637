/*
 * Adds one buff when the element starts, to the receiver or receivers that m_objectType names.
 * Stopping the element does not take the buff away; its further life is up to damageHelper.
 */
namespace Holm.Battle;

/// <summary>Gives the caster, its player or the wall a buff.</summary>
public sealed class SkillBuffHandle(SkillElemBuff elemData) : SkillTemplateHandle<SkillElemBuff>(elemData)
{
    protected override void OnStart(SkillPlayData playData, SkillTriggleEvent eventType)
    {
        var buffId = m_elemData.GetBuffId(playData.m_baseConfig);
        // The random check comes last, so no chance is rolled for a missing buff or a failed state
        // check.
        if (buffId == 0 || !m_elemData.CheckTargetHaveBuffstate(CasterActor) || !m_elemData.CheckRandom(Context.random))
            return;
        var owner = CasterActor.GetOwnerEntity();
        switch (m_elemData.m_objectType)
        {
            case SkillBufferObjetType.SKILL_BUFF_OBJECT_CASTER:
                AddBuff(CasterActor, buffId);
                break;
            case SkillBufferObjetType.SKILL_BUFF_OBJECT_CASTER_OWNER:
                AddBuff(owner, buffId);
                break;
            case SkillBufferObjetType.SKILL_BUFF_OBJECT_CASTER_AND_OWNER:
                AddBuff(CasterActor, buffId);
                // A caster that is its own owner gets the buff once, not twice.
                if (owner != CasterActor)
                    AddBuff(owner, buffId);
                break;
            case SkillBufferObjetType.SKILL_BUFF_OBJECT_WALL:
                if (Context.actorMgr.m_wallEntity is WallEntity wall)
                    AddBuff(wall.MainPlayerEntity, buffId);
                break;
            case SkillBufferObjetType.SKILL_BUFF_OBJECT_WALL_SELF:
                AddBuff(Context.actorMgr.m_wallEntity, buffId);
                break;
        }
    }

    /// <summary>
    /// The caster counts as the giver whoever receives the buff. The target may be null and is
    /// passed on as it is.
    /// </summary>
    private void AddBuff(ActorEntity? target, int buffId) =>
        Context.damageHelper.AddBuff(target, CasterActor, buffId, m_skillId, m_elemData.m_subSkillID, 0, m_elemData.m_casterBuffFuncId);
}
