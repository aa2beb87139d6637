namespace Holm.Battle;

/// <summary>
/// The builds that a player has gained in this battle, and what they do. They reach every actor that they concern: those that are there at once,
/// later ones when they start.
/// </summary>
public sealed class AffixDataMgr(BattlePlayer owner)
{
    // Gameplay skills can't be given back: those of lost builds stand in for the ones that the next builds would bring.
    private readonly List<uint> m_leftGPSkills = [];

    /// <summary>In the order in which they came; one that was gained twice stands twice.</summary>
    public readonly List<OneAffixData> m_listAllAffixDatas = [];

    public void OnDestory()
    {
        m_listAllAffixDatas.Clear();
        m_leftGPSkills.Clear();
    }

    public int GetAffixSelectTimes(uint affixId)
    {
        var times = 0;
        foreach (var affix in m_listAllAffixDatas)
            if (affix.AffixID == affixId)
                times++;
        return times;
    }

    /// <summary>For actor 0 all of the player's actors have the build.</summary>
    public void AddAffix(uint affixId, uint actorId, bool isNewSelect)
    {
        if (BuildConfigMgr.Instance.GetBuildConfig(affixId) is not { } build)
            return;
        var affix = OneAffixData.CreateData(build, owner, actorId);
        m_listAllAffixDatas.Add(affix);
        foreach (var group in affix.EffectList)
        {
            if (group.EffectType == AffixEffectType.AFFIX_EFFECT_TYPE_GPSKILL)
                AddGPSkill(group.GPSkillId, isNewSelect);
            else if (group.SkillEffect != null)
                ApplyEffect(affix, group, isGained: true);
        }
        foreach (var actor in ListActors())
            if (affix.CheckActorID(actor.ActorID))
                actor.Event.SendEvent(ActorEntityEventType.ActorBuildAdd, affixId);
    }

    /// <summary>The actor loses its first build of that kind; for actor 0 the last one goes, whoever has it.</summary>
    public void RmvAffix(uint affixId, uint actorId)
    {
        var index =
            actorId == 0
                ? m_listAllAffixDatas.FindLastIndex(affix => affix.AffixID == affixId)
                : m_listAllAffixDatas.FindIndex(affix => affix.AffixID == affixId && affix.ThisActorIdOnly == actorId);
        if (index < 0)
            return;
        var affix = m_listAllAffixDatas[index];
        m_listAllAffixDatas.RemoveAt(index);
        foreach (var group in affix.EffectList)
        {
            if (group.EffectType == AffixEffectType.AFFIX_EFFECT_TYPE_GPSKILL)
                m_leftGPSkills.Add(group.GPSkillId);
            else if (group.SkillEffect != null)
                ApplyEffect(affix, group, isGained: false);
        }
    }

    private void AddGPSkill(uint gpSkillID, bool isNewSelect)
    {
        if (!m_leftGPSkills.Remove(gpSkillID))
            owner.m_gpSkillCtrl.SelectSkill(gpSkillID, isNewSelect, true);
    }

    private void ApplyEffect(OneAffixData affix, AffixEffectGroup group, bool isGained)
    {
        var effect = group.SkillEffect!;
        var actors = ListActors();
        if (affix.RelevanceWeaponId == 0)
            CheckTargets(effect, isGained);
        foreach (var actor in actors)
            if (affix.Concerns(actor, effect.SubSkillTargetType))
                actor.AffixSkillEffectCtrl!.ApplySubSkills(effect, isGained);
        foreach (var actor in actors)
            if (affix.Concerns(actor, effect.BuffTargetType))
                actor.AffixSkillEffectCtrl!.ApplyBuffs(group, isGained);

        var isForPlayer = effect.AttrTargetType == (uint)AffixAttrTargetType.AFFIX_ATTR_TARGET_TYPE_MAIN_PLAYER;
        foreach (var actor in actors)
            if (effect.AttrTargetType != 0 && actor is PlayerEntity == isForPlayer)
                actor.AffixSkillEffectCtrl!.RefreshAffixAttr();
        if (isGained)
            owner.m_isCallRefreshHP = true;
    }

    private static void CheckTargets(AffixSkillEffectCfg effect, bool isGained)
    {
        if (effect.SubSkillTargetType == (uint)AffixSubSkillTargetType.AFFIX_SS_TARGET_TYPE_BAG_WEAPON)
            BLogger.EditorWarning(
                isGained ? "[{0}]附加词条子技能失败，关联武器id为0。" : "[{0}]移除词条子技能失败，关联武器id为0。",
                effect.SkillEffectId
            );
        if (effect.BuffTargetType == (uint)AffixBuffTargetType.AFFIX_BUFF_TARGET_TYPE_BAG_WEAPON)
            BLogger.EditorWarning(
                isGained ? "[{0}]添加词条buff效果失败，关联武器id为0。" : "[{0}]移除词条buff效果失败，关联武器id为0。",
                effect.SkillEffectId
            );
    }

    /// <summary>The gun, then the weapons.</summary>
    private List<ActorEntity> ListActors()
    {
        var actors = new List<ActorEntity>();
        if (owner.PlayerEntity != null)
            actors.Add(owner.PlayerEntity);
        foreach (var weapon in owner.m_bagWeaponList)
            if (weapon != null)
                actors.Add(weapon);
        return actors;
    }
}
