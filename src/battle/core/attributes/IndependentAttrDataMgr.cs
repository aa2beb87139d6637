namespace Holm.Battle;

/// <summary>One layer of bonuses: a group for all skills, and one for each skill that has its own.</summary>
public sealed class IndependentAttrDataMgr : FMemPoolObject
{
    public ActorEntity? Owner;
    public ActorAttrData AttrData => throw new NotImplementedException();
    public ActorAttrImpactMgr BaseAttrImapctMgr => throw new NotImplementedException();

    public void AddAttrImpact(uint attrLibraryID) => throw new NotImplementedException();

    /// <summary>A skill id below 0 means all skills; 0 adds nothing.</summary>
    public void AddAttrImpact(ResAttrImpactData[]? arrData, int skillID) => throw new NotImplementedException();
    public void AddAttrImpact(ResAttrImpactData data, int skillID) => throw new NotImplementedException();
    public void AddAttrImpact(ResAttrImpactData[]? arrData, FP ratio) => throw new NotImplementedException();
    public void ClearAttrImpact() => throw new NotImplementedException();
    public void RefreshAttr() => throw new NotImplementedException();
    public IndependentAttrData? GetSkillAttrData(uint skillID) => throw new NotImplementedException();
    public IndependentAttrData GetOrCreateSkillAttrData(uint skillID) => throw new NotImplementedException();
    public List<ActorAttrImpactMgr> GetSkillAttrImpactMgr(uint skillID, uint subSkillID) => throw new NotImplementedException();
    public void InitFromPool() => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}
