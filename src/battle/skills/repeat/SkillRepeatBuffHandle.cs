/*
 * Decides who gets the element's buff when a shot, a wall hit, a self trigger or the end of a move
 * comes in. The object type picks the receiver, the chance and the state check let it through, and
 * AddBuff passes it to the damage helper with the caster as source. Chances are given the battle's
 * random, so where and how often they are asked can affect later draws.
 */
namespace Holm.Battle;

/// <summary>Gives targets, the caster, its player or the wall a buff.</summary>
public sealed class SkillRepeatBuffHandle(SkillElemBuff elemData) : SkillTemplateRepeatHandle<SkillElemBuff>(elemData)
{
    /// <summary>One more stack each time, or as many as the skill has.</summary>
    private int StackCount => m_elemData.m_canRepeatAddStack ? 0 : m_ownPlayData.m_stackCount;
    private ActorEntity? Wall => Context.actorMgr.m_wallEntity;

    public override void OnShootTarget(ActorEntity caster, SkillTriggleShootData shootData, int triggleCount)
    {
        switch (m_elemData.m_objectType)
        {
            case SkillBufferObjetType.SKILL_BUFF_OBJECT_TARGET:
                AddToTargets(caster, shootData, triggleCount);
                break;
            // The chance is rolled once per shot here, however many were hit; AddToTargets rolls
            // for each target.
            case SkillBufferObjetType.SKILL_BUFF_OBJECT_CASTER when IsLucky():
                AddBuff(caster, caster, StackCount);
                break;
            case SkillBufferObjetType.SKILL_BUFF_OBJECT_CASTER_OWNER
            or SkillBufferObjetType.SKILL_BUFF_OBJECT_CASTER_AND_OWNER when IsLucky():
                var owner = caster.GetOwnerEntity();
                // The owner must pass the state check even when the caster gets the buff too.
                if (!m_elemData.CheckTargetHaveBuffstate(owner))
                    break;
                var isBoth = m_elemData.m_objectType == SkillBufferObjetType.SKILL_BUFF_OBJECT_CASTER_AND_OWNER;
                if (isBoth)
                    AddBuff(caster, caster, StackCount);
                // A caster that is its own owner gets the buff once, not twice.
                if (!isBoth || owner != caster)
                    AddBuff(owner, caster, StackCount);
                break;
            case SkillBufferObjetType.SKILL_BUFF_OBJECT_WALL when IsLucky():
                AddBuff(Wall, caster, StackCount);
                break;
        }
    }

    public override void OnHitScene(ActorEntity caster, HitWallTriggerData triggerData)
    {
        if (!m_elemData.CheckTargetHaveBuffstate(caster) || !IsLucky())
            return;
        // The wall gets a count of 0 here whatever StackCount says.
        if (m_elemData.m_objectType is SkillBufferObjetType.SKILL_BUFF_OBJECT_WALL or SkillBufferObjetType.SKILL_BUFF_OBJECT_WALL_SELF)
            AddBuff(Wall, caster, 0);
        else
            AddBuff(caster, caster, StackCount);
    }

    public override void OnSelfTrigger(ActorEntity caster)
    {
        // The caster is checked even if the wall is the receiver. A failed check ends this before
        // the chance is rolled.
        if (!m_elemData.CheckTargetHaveBuffstate(caster) || !IsLucky())
            return;
        AddBuff(m_elemData.m_objectType == SkillBufferObjetType.SKILL_BUFF_OBJECT_WALL ? Wall : caster, caster, StackCount);
    }

    public override void OnTranslateFinish(ActorEntity caster, int transId) => OnSelfTrigger(caster);

    private void AddToTargets(ActorEntity caster, SkillTriggleShootData shootData, int triggleCount)
    {
        var count = CountTargets(shootData, triggleCount);
        for (var i = 0; i < count; i++)
        {
            var target = shootData.m_listTarget[i].m_target;
            // The chance comes first, so targets that are dead or lack the state take a roll too.
            if (IsLucky() && m_elemData.CheckTargetHaveBuffstate(target) && !ActorEntityHelper.IsDied(target))
                AddBuff(target, caster, StackCount);
        }
    }

    private bool IsLucky() => m_elemData.CheckRandom(Context.random);

    private void AddBuff(ActorEntity? target, ActorEntity caster, int stackCount) =>
        Context.damageHelper.AddBuff(
            target,
            caster,
            m_elemData.GetBuffId(SkillConfigMgr.Instance.GetSkillBaseConfig(m_skillId)),
            m_skillId,
            m_elemData.m_subSkillID,
            stackCount,
            m_elemData.m_casterBuffFuncId
        );
}
