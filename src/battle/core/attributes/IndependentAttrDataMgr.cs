/*
 * Collects attribute bonuses in groups and answers what they come to for a given skill. Adding or
 * clearing changes a group's modifiers and marks it, and RefreshAttr then computes the values that
 * GetSkillAttr sums. GetSkillAttrImpactMgr hands out the modifier sets themselves, which show
 * additions even before a refresh. The groups come from the pool and go back to it in Destroy.
 */
namespace Holm.Battle;

/// <summary>One layer of bonuses: a group for all skills, and one for each skill that has its own. Adding refreshes nothing.</summary>
public sealed class IndependentAttrDataMgr : FMemPoolObject
{
    /// <summary>
    /// Holds the same groups as the list below: this one finds them by skill id, the list is for
    /// walking through them. Both must change together.
    /// </summary>
    private readonly Dictionary<uint, IndependentAttrData> m_dicSkillAttrData = [];
    private readonly List<IndependentAttrData> m_listSkillAttrData = [];
    private IndependentAttrData m_attrData = null!;

    public ActorEntity? Owner;
    public ActorAttrData AttrData => m_attrData.AttrData;
    public ActorAttrImpactMgr BaseAttrImapctMgr => m_attrData.BaseImpactMgr;

    /// <summary>Adds every row of an attribute library.</summary>
    public void AddAttrImpact(uint attrLibraryID)
    {
        if (attrLibraryID == 0 || AttrDataCfgMgr.Instance.GetCommAttrLibCfg(attrLibraryID) is not { } rows)
            return;
        foreach (var row in rows)
            AddAttrImpact(row.AttrData, -1);
    }

    /// <summary>A skill id below 0 means all skills; 0 adds nothing.</summary>
    public void AddAttrImpact(ResAttrImpactData[]? arrData, int skillID)
    {
        if (arrData == null)
            return;
        foreach (var data in arrData)
            AddAttrImpact(data, skillID);
    }

    public void AddAttrImpact(ResAttrImpactData data, int skillID)
    {
        if (skillID == 0)
            return;
        (skillID < 0 ? m_attrData : GetOrCreateSkillAttrData((uint)skillID)).AddAttrImpact(data);
    }

    /// <summary>
    /// Scales each row and puts it in the group for all skills. An int as second argument picks the
    /// overload that takes a skill id instead.
    /// </summary>
    public void AddAttrImpact(ResAttrImpactData[]? arrData, FP ratio)
    {
        if (arrData == null)
            return;
        foreach (var data in arrData)
            m_attrData.AddAttrImpact(data, ratio);
    }

    /// <summary>
    /// Empties the groups but keeps them. Their computed values stay as they were until
    /// RefreshAttr.
    /// </summary>
    public void ClearAttrImpact()
    {
        m_attrData.ClearAttrImpact();
        foreach (var group in m_listSkillAttrData)
            group.ClearAttrImpact();
    }

    public void RefreshAttr()
    {
        m_attrData.RefreshAttr();
        foreach (var group in m_listSkillAttrData)
            group.RefreshAttr();
    }

    public IndependentAttrData? GetSkillAttrData(uint skillID) => m_dicSkillAttrData.GetValueOrDefault(skillID);

    public IndependentAttrData GetOrCreateSkillAttrData(uint skillID)
    {
        if (m_dicSkillAttrData.TryGetValue(skillID, out var group))
            return group;
        group = FMemPool<IndependentAttrData>.Instance.Alloc();
        m_dicSkillAttrData.Add(skillID, group);
        m_listSkillAttrData.Add(group);
        return group;
    }

    /// <summary>What the layer adds to an attribute for one skill and sub-skill.</summary>
    public FP GetSkillAttr(ActorAttrDataType type, uint skillID, uint subSkillID)
    {
        // If all skills get 10 and this skill 5, the sum is 15. An id without a group adds
        // nothing, and asking creates none.
        var sum = AttrData.GetAttr(type);
        if (GetSkillAttrData(skillID) is { } skill)
            sum += skill.AttrData.GetAttr(type);
        if (GetSkillAttrData(subSkillID) is { } subSkill)
            sum += subSkill.AttrData.GetAttr(type);
        return sum;
    }

    /// <summary>Appends the modifier sets that count for one skill and sub-skill.</summary>
    public void GetSkillAttrImpactMgr(uint skillID, uint subSkillID, List<ActorAttrImpactMgr> result)
    {
        // These are the live sets, still owned by their groups, so the caller must not free them.
        // The list is not cleared first.
        result.Add(BaseAttrImapctMgr);
        if (GetSkillAttrData(skillID) is { } skill)
            result.Add(skill.BaseImpactMgr);
        if (GetSkillAttrData(subSkillID) is { } subSkill)
            result.Add(subSkill.BaseImpactMgr);
    }

    public void InitFromPool() => m_attrData = FMemPool<IndependentAttrData>.Instance.Alloc();

    public void Destroy()
    {
        foreach (var group in m_listSkillAttrData)
            FMemPool<IndependentAttrData>.Instance.Free(group);
        // InitFromPool does not empty the collections, so groups left here would turn up in the
        // next use of this object after they were freed.
        m_listSkillAttrData.Clear();
        m_dicSkillAttrData.Clear();
        FMemPool<IndependentAttrData>.Instance.Free(m_attrData);
        Owner = null;
    }
}
