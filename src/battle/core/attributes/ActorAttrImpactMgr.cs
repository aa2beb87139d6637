namespace Holm.Battle;

/// <summary>A set of modifiers that grows by merging. Whoever changes a registered set calls <see cref="SetDirty"/> afterwards.</summary>
public sealed class ActorAttrImpactMgr : FMemPoolObject
{
    public Action? m_changed;
    public List<ActorAttrImpactData> m_listEffect = [];
    public string m_name = "";

    public void Init(string name) => m_name = name;
    public void AddAttrImpact(ActorAttrDataType dataType, ActorAttrAddType addType, FP val) => throw new NotImplementedException();
    public void AddAttrImpact(List<AttrData> list) => throw new NotImplementedException();
    public void AddAttrImpact(ResAttrImpactData[] list) => throw new NotImplementedException();
    public void AddAttrImpact(ResAttrImpactData resData) => AddAttrImpact(resData, 0);
    public void AddAttrImpact(ResAttrImpactData resData, FP additveVal) => throw new NotImplementedException();
    public void AddRatioAttrImpact(ResAttrImpactData resData, FP ratio) => throw new NotImplementedException();
    public void MergeAttrImpact(ActorAttrImpactData impactData) => throw new NotImplementedException();
    public void Merge(ActorAttrImpactMgr other) => throw new NotImplementedException();
    public void ClearImpact() => throw new NotImplementedException();
    public void SetDirty() => m_changed?.Invoke();

    /// <summary>Merges the sets into the result, which the caller keeps for the next time.</summary>
    public static ActorAttrImpactMgr MergeAttrImpactList(ref ActorAttrImpactMgr? resultMgr, List<ActorAttrImpactMgr> list) => throw new NotImplementedException();

    /// <summary>Applies the set: absolute amounts first, then summed fractions, then compounded ones.</summary>
    public void RefreshFinalAttr(ActorAttrData attrData) => throw new NotImplementedException();
    public void InitFromPool() => throw new NotImplementedException();
    public void Destroy() { }
}
