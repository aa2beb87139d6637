namespace Holm.Battle;

/// <summary>Bonuses that belong to single skills or sources, in six layers.</summary>
public sealed class SkillAttrCmpt : ActorEntityCmpt
{
    public IndependentAttrDataMgr UpgradeAttr { get; set; } = null!;
    public IndependentAttrDataMgr GemAttr { get; set; } = null!;
    public IndependentAttrDataMgr BuildAttr { get; set; } = null!;
    public IndependentAttrDataMgr GunAttr { get; set; } = null!;
    public IndependentAttrDataMgr GPAttr { get; set; } = null!;
    public IndependentAttrDataMgr GlobalAttr { get; set; } = null!;

    public void Reset() => throw new NotImplementedException();
    public FP GetImpactSkillAttr(ActorAttrDataType attrDataType, uint skillID, uint subSkillID) => throw new NotImplementedException();
    public void ImpactSkillAttr(ActorAttrDataType attrDataType, ref FP attrValue, uint skillID, uint subSkillID) => throw new NotImplementedException();
    public FP GetBuffValue(ActorAttrDataType attrDataType, uint skillID) => throw new NotImplementedException();
    public void GetSkillAttrImpactMgrList(uint skillID, uint subSkillID, ref List<ActorAttrImpactMgr> list) => throw new NotImplementedException();
    public FP GetIgnoreAttrBySkillMagic(SkillMagicType magicType) => throw new NotImplementedException();
    public FP GetIgnoreAttrBySkillDamageType(SkillDamageType damageType) => throw new NotImplementedException();
}
