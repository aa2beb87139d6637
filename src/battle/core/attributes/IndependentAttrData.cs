namespace Holm.Battle;

/// <summary>A set of modifiers and what its absolute amounts come to.</summary>
public sealed class IndependentAttrData : FMemPoolObject
{
    public ActorAttrData AttrData => throw new NotImplementedException();
    public ActorAttrImpactMgr BaseImpactMgr => throw new NotImplementedException();

    public void AddAttrImpact(ResAttrImpactData data) => throw new NotImplementedException();
    public void AddAttrImpact(ResAttrImpactData data, FP ratio) => throw new NotImplementedException();
    public void ClearAttrImpact() => throw new NotImplementedException();
    public void RefreshAttr() => throw new NotImplementedException();
    public void InitFromPool() => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}
