namespace Holm.Battle;

/// <summary>A player's affixes: the builds chosen during the battle. They are kept, but change nothing yet.</summary>
public sealed class AffixDataMgr(BattlePlayer owner)
{
    public readonly BattlePlayer m_owner = owner;
    public List<OneAffixData> m_listAllAffixDatas = [];

    public void OnDestory() => m_listAllAffixDatas.Clear();
    public int GetAffixSelectTimes(uint affixId) => m_listAllAffixDatas.Count(affix => affix.AffixID == affixId);

    public void AddAffix(uint affixId, uint actorId, bool isNewSelect)
    {
        if (BuildConfigMgr.Instance.GetBuildConfig(affixId) is not { } build) return;
        var affix = new OneAffixData { AffixID = affixId, ThisActorIdOnly = actorId };
        foreach (var row in BuildConfigMgr.Instance.GetAffixSkillEffectGourpCfgs(build.AffixEffectGroupID) ?? [])
        {
            var type = (AffixEffectType)row.AffixEffectType;
            var isGameplaySkill = type == AffixEffectType.AFFIX_EFFECT_TYPE_GPSKILL;
            affix.EffectList.Add(new AffixEffectGroup
            {
                EffectType = type, GPSkillId = isGameplaySkill ? row.AffixEffectLinkID : 0, SkillEffectId = isGameplaySkill ? 0 : row.AffixEffectLinkID,
            });
        }
        m_listAllAffixDatas.Add(affix);
    }

    /// <summary>For actor 0 the last one goes, whoever has it.</summary>
    public void RmvAffix(uint affixId, uint actorId)
    {
        var index = m_listAllAffixDatas.FindLastIndex(affix => affix.AffixID == affixId && (actorId == 0 || affix.ThisActorIdOnly == actorId));
        if (index >= 0) m_listAllAffixDatas.RemoveAt(index);
    }
}

public sealed class OneAffixData
{
    public uint AffixID;
    public List<AffixEffectGroup> EffectList = [];

    /// <summary>0 for all of the player's actors.</summary>
    public uint ThisActorIdOnly;
}

public enum AffixEffectType
{
    AFFIX_EFFECT_TYPE_NONE,
    AFFIX_EFFECT_TYPE_SKILL,
    AFFIX_EFFECT_TYPE_GPSKILL,
}

public sealed class AffixEffectGroup
{
    public AffixEffectType EffectType;
    public uint GPSkillId;
    public uint SkillEffectId;
}
