namespace Holm.Battle;

/// <summary>What the rules of damage, bullets, skills and buffs ask of an actor's attributes.</summary>
public static class ActorAttrHelper
{
    public static FP GetFinalAttr(ActorEntity? actor, ActorAttrDataType type, uint skillID, uint subSkillID) => throw new NotImplementedException();
    public static FP GetCalFinalAttr(ActorEntity actor, ActorAttrDataType type, uint skillID, uint subSkillID) => throw new NotImplementedException();
    public static FP GetMagicAtk(ActorAttrData attrData, SkillMagicType magicType, out ActorAttrDataType attrType) => throw new NotImplementedException();
    public static FP GetMagicRatio(ActorAttrData attrData, SkillMagicType magicType) => throw new NotImplementedException();
    public static FP GetTargeMagicRatio(ActorAttrData attrData, SkillMagicType magicType) => throw new NotImplementedException();
    public static FP GetDamageTypeRatio(ActorAttrData attrData, SkillDamageType damageType) => throw new NotImplementedException();
    public static FP GetTargetDamageTypeRatio(ActorAttrData attrData, SkillDamageType damageType) => throw new NotImplementedException();
    public static FP GetIgnoreAttrBySkillMagic(ActorAttrData attrData, SkillMagicType magicType) => throw new NotImplementedException();
    public static FP GetIgnoreAttrBySkillDamageType(ActorAttrData attrData, SkillDamageType damageType) => throw new NotImplementedException();

    /// <summary>By how much the caster lengthens a buff's state, as a ratio.</summary>
    public static FP CalCasterAttrAdjustTime(ActorEntity? caster, BuffConfig buffConfig) => throw new NotImplementedException();

    /// <summary>By how much the target lengthens a buff's state, as a ratio.</summary>
    public static FP CalSelfAttrAdjustTime(ActorEntity? target, BuffConfig buffConfig) => throw new NotImplementedException();
}
