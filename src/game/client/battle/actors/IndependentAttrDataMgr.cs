/*
 * Gathers attribute changes in one general set and in one set per skill, and works out the final
 * values on request. Added or cleared changes don't show in m_finalAttrData until RefreshAttr
 * runs. The general changes aren't merged into the skills' results here.
 */
namespace Holm.Game;

/// <summary>Changes and what they make of a base.</summary>
public sealed class IndependentAttrData
{
    public ActorAttrImpactMgr m_baseImpactMgr { get; } = new();
    public GameActorAttrData m_baseData { get; } = new();
    public GameActorAttrData m_finalAttrData { get; } = new();

    public void RefreshAttr()
    {
        // Starting again from the base keeps a second refresh from stacking the changes on the
        // previous result.
        m_finalAttrData.Set(m_baseData);
        m_baseImpactMgr.RefreshFinalAttr(m_finalAttrData);
    }
}

/// <summary>Changes for everything, and for single skills.</summary>
public sealed class IndependentAttrDataMgr
{
    private readonly Dictionary<uint, IndependentAttrData> m_dicSkillAttrData = [];

    public IndependentAttrData m_attrData { get; } = new();

    public IndependentAttrData? GetSkillAttrData(uint skillID) => m_dicSkillAttrData.GetValueOrDefault(skillID);

    public void ClearAttrImpact()
    {
        // Only the changes go; the skills' entries and their base values stay.
        m_attrData.m_baseImpactMgr.ClearImpact();
        foreach (var (_, data) in m_dicSkillAttrData)
            data.m_baseImpactMgr.ClearImpact();
    }

    public void AddAttrImpact(uint attrLibraryID)
    {
        foreach (var row in AttrDataConfigMgr.Instance.GetCommAttrLibCfg(attrLibraryID) ?? [])
        foreach (var impact in row.AttrData)
            m_attrData.m_baseImpactMgr.AddAttrImpact(impact);
    }

    /// <summary>-1 is for everything, 0 for nothing.</summary>
    public void AddAttrImpact(ResAttrImpactData row, int skillID)
    {
        if (skillID == 0)
            return;
        // The negative case must come before the cast to uint. A skill's first change makes its
        // entry, whose base values start at zero.
        if (skillID < 0)
            m_attrData.m_baseImpactMgr.AddAttrImpact(row);
        else
            (
                m_dicSkillAttrData.TryGetValue((uint)skillID, out var data)
                    ? data
                    : m_dicSkillAttrData[(uint)skillID] = new IndependentAttrData()
            ).m_baseImpactMgr.AddAttrImpact(row);
    }

    public void RefreshAttr()
    {
        m_attrData.RefreshAttr();
        foreach (var (_, data) in m_dicSkillAttrData)
            data.RefreshAttr();
    }
}
