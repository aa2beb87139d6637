namespace Holm.Battle;

/// <summary>An actor's HP, shield, MP and attributes. Setting them tells everyone who listens.</summary>
public sealed class ActorData : ActorEntityCmpt
{
    public ActorAttrData m_baseData = null!;
    public ActorAttrData AttrData { get; private set; } = null!;
    public List<ActorAttrImpactMgr> ListImpact { get; } = [];
    public List<ActorAttrImpactMgr> ListRuntimeImpact { get; } = [];
    public int MaxHp { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int Hp { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int HpCount { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public FP HpPercent => throw new NotImplementedException();
    public FP OriginalMaxHp { get; }
    public FP MP { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int Shield { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int MaxShield => throw new NotImplementedException();
    public int InvincibleDeathNum { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int IgnoreDamageCount { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public void RegAttrImpact(ActorAttrImpactMgr impactMgr) => throw new NotImplementedException();
    public void RegRuntimgAttrImpact(ActorAttrImpactMgr impactMgr) => throw new NotImplementedException();
    public void UnRegRuntimeAttrImpact(ActorAttrImpactMgr impactMgr) => throw new NotImplementedException();
    public void RefreshAttr() => throw new NotImplementedException();
    public void MarkBaseImpactDirty() => throw new NotImplementedException();
    public void MarkRuntimeImpactDirty() => throw new NotImplementedException();

    /// <summary>Stores both values and tells nobody.</summary>
    public void SetHP(int hp, int hpMax) => throw new NotImplementedException();
    public void RefreshHpPercent() => throw new NotImplementedException();
    public void ClearImpactList(List<ActorAttrImpactMgr> list, bool free) => throw new NotImplementedException();
}
