namespace Holm.Battle;

/// <summary>Bonuses that belong to single skills or sources, in six layers.</summary>
public sealed class SkillAttrCmpt : ActorEntityCmpt
{
    /// <summary>Always empty.</summary>
    public IndependentAttrDataMgr UpgradeAttr { get; private set; } = null!;
    public IndependentAttrDataMgr GemAttr { get; private set; } = null!;

    /// <summary>Weapon affixes.</summary>
    public IndependentAttrDataMgr BuildAttr { get; private set; } = null!;

    /// <summary>The main gun. It changes hits, but no single attribute that is asked for.</summary>
    public IndependentAttrDataMgr GunAttr { get; private set; } = null!;

    /// <summary>Gameplay skills.</summary>
    public IndependentAttrDataMgr GPAttr { get; private set; } = null!;
    public IndependentAttrDataMgr GlobalAttr { get; private set; } = null!;

    public override void Awake()
    {
        UpgradeAttr = NewLayer();
        GemAttr = NewLayer();
        BuildAttr = NewLayer();
        GunAttr = NewLayer();
        GPAttr = NewLayer();
        GlobalAttr = NewLayer();
    }

    public override void OnDestroy()
    {
        var pool = FMemPool<IndependentAttrDataMgr>.Instance;
        pool.Free(UpgradeAttr);
        pool.Free(GemAttr);
        pool.Free(BuildAttr);
        pool.Free(GunAttr);
        pool.Free(GPAttr);
        pool.Free(GlobalAttr);
    }

    /// <summary>What the layers and the actor's buffs add to an attribute for one skill and sub-skill.</summary>
    public FP GetImpactSkillAttr(ActorAttrDataType attrDataType, uint skillID, uint subSkillID) =>
        UpgradeAttr.GetSkillAttr(attrDataType, skillID, subSkillID)
        + GemAttr.GetSkillAttr(attrDataType, skillID, subSkillID)
        + BuildAttr.GetSkillAttr(attrDataType, skillID, subSkillID)
        + GPAttr.GetSkillAttr(attrDataType, skillID, subSkillID)
        + GlobalAttr.GetSkillAttr(attrDataType, skillID, subSkillID)
        + GetBuffValue(attrDataType, skillID);

    public void ImpactSkillAttr(ActorAttrDataType attrDataType, ref FP attrValue, uint skillID = 0, uint subSkillID = 0) =>
        attrValue += GetImpactSkillAttr(attrDataType, skillID, subSkillID);

    public FP GetBuffValue(ActorAttrDataType attrDataType, uint skillID) =>
        skillID == 0 ? FP.Zero : m_actor.BuffMgr.ProcessAdjustAttrValue(skillID, attrDataType);

    /// <summary>Appends every modifier set that a hit of the skill and sub-skill counts.</summary>
    public void GetSkillAttrImpactMgrList(uint skillID, uint subSkillID, List<ActorAttrImpactMgr> list)
    {
        UpgradeAttr.GetSkillAttrImpactMgr(skillID, subSkillID, list);
        GemAttr.GetSkillAttrImpactMgr(skillID, subSkillID, list);
        BuildAttr.GetSkillAttrImpactMgr(skillID, subSkillID, list);
        GunAttr.GetSkillAttrImpactMgr(skillID, subSkillID, list);
        GPAttr.GetSkillAttrImpactMgr(skillID, subSkillID, list);
        GlobalAttr.GetSkillAttrImpactMgr(skillID, subSkillID, list);
    }

    public FP GetIgnoreAttrBySkillMagic(SkillMagicType magicType) =>
        ActorAttrHelper.GetIgnoreAttrBySkillMagic(UpgradeAttr.AttrData, magicType)
        + ActorAttrHelper.GetIgnoreAttrBySkillMagic(GemAttr.AttrData, magicType)
        + ActorAttrHelper.GetIgnoreAttrBySkillMagic(BuildAttr.AttrData, magicType);

    public FP GetIgnoreAttrBySkillDamageType(SkillDamageType damageType) =>
        ActorAttrHelper.GetIgnoreAttrBySkillDamageType(UpgradeAttr.AttrData, damageType)
        + ActorAttrHelper.GetIgnoreAttrBySkillDamageType(GemAttr.AttrData, damageType)
        + ActorAttrHelper.GetIgnoreAttrBySkillDamageType(BuildAttr.AttrData, damageType);

    private IndependentAttrDataMgr NewLayer()
    {
        var layer = FMemPool<IndependentAttrDataMgr>.Instance.Alloc();
        layer.Owner = m_actor;
        return layer;
    }
}
