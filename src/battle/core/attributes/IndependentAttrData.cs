namespace Holm.Battle;

/// <summary>
/// A set of modifiers that starts from nothing: its own values are the sums of the absolute amounts.
/// Its fractions count where the set is merged into an actor's.
/// </summary>
public sealed class IndependentAttrData : FMemPoolObject
{
    private bool m_attrDirty;

    public ActorAttrData AttrData { get; private set; } = null!;
    public ActorAttrImpactMgr BaseImpactMgr { get; private set; } = null!;

    public void AddAttrImpact(ResAttrImpactData data)
    {
        BaseImpactMgr.AddAttrImpact(data);
        m_attrDirty = true;
    }

    public void AddAttrImpact(ResAttrImpactData data, FP ratio)
    {
        BaseImpactMgr.AddRatioAttrImpact(data, ratio);
        m_attrDirty = true;
    }

    public void ClearAttrImpact()
    {
        BaseImpactMgr.ClearImpact();
        m_attrDirty = true;
    }

    public void RefreshAttr()
    {
        if (!m_attrDirty)
            return;
        AttrData.ClearAttr();
        BaseImpactMgr.RefreshFinalAttr(AttrData);
        m_attrDirty = false;
    }

    public void InitFromPool()
    {
        AttrData = FMemPool<ActorAttrData>.Instance.Alloc();
        BaseImpactMgr = FMemPool<ActorAttrImpactMgr>.Instance.Alloc();
        m_attrDirty = false;
    }

    public void Destroy()
    {
        FMemPool<ActorAttrData>.Instance.Free(AttrData);
        FMemPool<ActorAttrImpactMgr>.Instance.Free(BaseImpactMgr);
    }
}
