/*
 * Finds which attribute governs a kind of magic, damage or buff state, and reads its value. The
 * magic and damage getters pick the attribute from a table through Find and read only the
 * ActorAttrData they are handed. GetFinalAttr starts from an actor instead and adds what its
 * SkillAttr holds for the skill. The two AdjustTime methods share FindRule, which decides whether
 * a buff's state counts, and GetDurationAttrs, which names the attributes to read. Nothing is kept
 * between calls, and only AddDefaults writes to the attributes.
 */
using static Holm.Battle.ActorAttrDataType;

namespace Holm.Battle;

/// <summary>What the rules of damage, bullets, skills and buffs ask of an actor's attributes.</summary>
public static class ActorAttrHelper
{
    // By kind of magic and of damage, from 1 on; nothing for the rest.
    private static readonly ActorAttrDataType[] s_magicAtk = [None, PhysicalAtk, IceAtk, FireAtk, PoisonAtk, ThunderAtk];
    /// <summary>
    /// The position is the number of the SkillMagicType, so the four magic tables must keep one
    /// order: index 2 is ice in each of them.
    /// </summary>
    private static readonly ActorAttrDataType[] s_magicRatio =
    [
        None,
        CasterPhysicalDamageRatio,
        CasterIceDamageRatio,
        CasterFireDamageRatio,
        CasterPoisonDamageRatio,
        CasterThunderDamageRatio,
    ];
    private static readonly ActorAttrDataType[] s_targetMagicRatio =
    [
        None,
        TargetPhysicalDamageRatio,
        TargetIceDamageRatio,
        TargetFireDamageRatio,
        TargetPoisonDamageRatio,
        TargetThunderDamageRatio,
    ];
    private static readonly ActorAttrDataType[] s_ignoreMagic =
    [
        None,
        IgnorePhysicalDamage,
        IgnoreIceDamage,
        IgnoreFireDamage,
        IgnorePoisonDamage,
        IgnoreThunderDamage,
    ];
    /// <summary>
    /// The three damage tables likewise share the order of SkillDamageType: bullet, boom, ground.
    /// </summary>
    private static readonly ActorAttrDataType[] s_damageRatio =
    [
        None,
        CasterBulletDamageRatio,
        CasterBoomDamageRatio,
        CasterGroundDamageRatio,
    ];
    private static readonly ActorAttrDataType[] s_targetDamageRatio =
    [
        None,
        TargetBulletDamageRatio,
        TargetBoomDamageRatio,
        TargetGroundDamageRatio,
    ];
    private static readonly ActorAttrDataType[] s_ignoreDamage = [None, IgnoreBulletDamage, IgnoreBoomDamage, IgnoreGroundDamage];

    /// <summary>An attribute as a skill of the actor sees it. A wall answers with its player's.</summary>
    public static FP GetFinalAttr(ActorEntity? actor, ActorAttrDataType type, uint skillID, uint subSkillID)
    {
        if (actor is WallEntity wall)
        {
            actor = wall.MainPlayerEntity;
            if (actor == null)
                BLogger.Fatal("城墙获取归属者错误");
        }
        // Catches an actor that was null from the start as well as a wall that has no main player.
        if (actor == null)
            return FP.Zero;
        // Skill 0 stands for no particular skill and skips the lookup. A skill marked in its
        // config gets zero here, even for attributes the actor has. The sub-skill's config is not
        // asked.
        if (skillID != 0 && SkillConfigMgr.Instance.GetSkillBaseConfig(skillID) is { NotAffectByAttr: 1 })
            return FP.Zero;
        var value = actor.ActorData.AttrData.GetAttr(type);
        // The skill's share is added to the attribute, not multiplied in: 0.2 on the actor and 0.1
        // from SkillAttr give 0.3.
        return actor.SkillAttr == null ? value : value + actor.SkillAttr.GetImpactSkillAttr(type, skillID, subSkillID);
    }

    /// <summary>
    /// Unlike GetFinalAttr, this needs an actor that is not null, as it goes through the actor's
    /// battle context.
    /// </summary>
    public static FP GetCalFinalAttr(ActorEntity actor, ActorAttrDataType type, uint skillID, uint subSkillID) =>
        actor.Context.damageHelper.GetCalFinalSkillAttrByType(actor, type, skillID, subSkillID);

    /// <summary>
    /// Also hands back which attribute was read; it is None when the kind has no entry in the
    /// table.
    /// </summary>
    public static FP GetMagicAtk(ActorAttrData attrData, SkillMagicType magicType, out ActorAttrDataType attrType) =>
        attrData.GetAttr(attrType = Find(s_magicAtk, (int)magicType));

    public static FP GetMagicRatio(ActorAttrData attrData, SkillMagicType magicType) =>
        attrData.GetAttr(Find(s_magicRatio, (int)magicType));

    public static FP GetTargeMagicRatio(ActorAttrData attrData, SkillMagicType magicType) =>
        attrData.GetAttr(Find(s_targetMagicRatio, (int)magicType));

    public static FP GetDamageTypeRatio(ActorAttrData attrData, SkillDamageType damageType) =>
        attrData.GetAttr(Find(s_damageRatio, (int)damageType));

    public static FP GetTargetDamageTypeRatio(ActorAttrData attrData, SkillDamageType damageType) =>
        attrData.GetAttr(Find(s_targetDamageRatio, (int)damageType));

    public static FP GetIgnoreAttrBySkillMagic(ActorAttrData attrData, SkillMagicType magicType) =>
        attrData.GetAttr(Find(s_ignoreMagic, (int)magicType));

    public static FP GetIgnoreAttrBySkillDamageType(ActorAttrData attrData, SkillDamageType damageType) =>
        attrData.GetAttr(Find(s_ignoreDamage, (int)damageType));

    /// <summary>By how much the caster lengthens a buff's state, as a ratio.</summary>
    public static FP CalCasterAttrAdjustTime(ActorEntity? caster, BuffConfig buffConfig)
    {
        // A caster without SkillAttr lengthens nothing, whatever its own attributes say. The
        // pattern also sets rule for the code below.
        if (caster == null || caster.SkillAttr == null || FindRule(buffConfig) is not { } rule)
            return FP.Zero;
        var ratio = GetFinalAttr(caster, GetDurationAttrs(buffConfig).Caster, 0, 0);
        if (rule.NegativeTag == 0)
            return ratio;
        // Only for states whose rule has a negative tag. The extension scales the state's own
        // ratio, so a ratio of zero stays zero; with a ratio of 0.2 and an extension of 0.5 the
        // result is 1.5 * 0.2 + 0.2 = 0.5.
        return (FP.One + GetFinalAttr(caster, CasterExtendedDebuffDuration, 0, 0)) * ratio + ratio;
    }

    /// <summary>By how much the target lengthens a buff's state, as a ratio.</summary>
    public static FP CalSelfAttrAdjustTime(ActorEntity? target, BuffConfig buffConfig)
    {
        // Players as targets get zero, so their own duration attributes play no part here.
        if (target == null || ActorEntityHelper.IsPlayerActor(target) || FindRule(buffConfig) is not { } rule)
            return FP.Zero;
        var type = GetDurationAttrs(buffConfig).Target;
        // Poison alone counts what the target's skills add.
        var ratio = type == TargetPoisoningStateDurationRatio ? GetFinalAttr(target, type, 0, 0) : target.ActorData.AttrData.GetAttr(type);
        if (rule.NegativeTag == 0)
            return ratio;
        // With a ratio of 0.2 and an extension of 0.5 this gives 1.5 * 0.2 = 0.3. The extension is
        // read through GetFinalAttr for every state, so it includes SkillAttr's share.
        return (FP.One + GetFinalAttr(target, ExtendedDebuffDuration, 0, 0)) * ratio;
    }

    /// <summary>Adds what every player and monster starts with.</summary>
    public static void AddDefaults(ActorAttrData attrData)
    {
        // The rows go straight into the data as absolute amounts. They form no modifier set, so
        // they cannot be unregistered later.
        foreach (var row in AttrDataCfgMgr.Instance.GetDefaultCfgList())
            attrData.CalImpact(new ActorAttrImpactData((ActorAttrDataType)row.AttrID, ActorAttrAddType.ABSOLUTE_VAL, row.DefaultValue));
    }

    /// <summary>
    /// State 0 means that the buff sets no state, so no rule is looked up. Null makes both
    /// AdjustTime methods return zero.
    /// </summary>
    private static BuffStateForbidRule? FindRule(BuffConfig buffConfig) =>
        buffConfig.State.StateID == 0 ? null : BuffConfigMgr.Instance.GetBuffForbidRule(buffConfig.State.StateID);

    /// <summary>
    /// Ordinary and absolute forms of a state share one pair, and deep freeze counts as freeze. A
    /// state that has a rule but no case here ends up reading None, so a new state needs its own
    /// case.
    /// </summary>
    private static (ActorAttrDataType Caster, ActorAttrDataType Target) GetDurationAttrs(BuffConfig buffConfig) =>
        (BuffStateID)buffConfig.State.StateID switch
        {
            BuffStateID.BUFF_STATE_STUN or BuffStateID.BUFF_STATE_ABSOLUTE_STUN => (
                CasterStunStateDurationRatio,
                TargetStunStateDurationRatio
            ),
            BuffStateID.BUFF_STATE_PARALYSIS or BuffStateID.BUFF_STATE_ABSOLUTE_PARALYSIS => (
                CasterParalysisStateDurationRatio,
                TargetParalysisStateDurationRatio
            ),
            BuffStateID.BUFF_STATE_FREEZE or BuffStateID.BUFF_STATE_ABSOLUTE_FREEZE or BuffStateID.BUFF_STATE_DEEP_FREEZE => (
                CasterFrozenStateDurationRatio,
                TargetFrozenStateDurationRatio
            ),
            BuffStateID.BUFF_STATE_BURN or BuffStateID.BUFF_STATE_ABSOLUTE_BURN => (
                CasterBurnStateDurationRatio,
                TargetBurnStateDurationRatio
            ),
            BuffStateID.BUFF_STATE_FREEZE_HURT => (CasterFrostbiteStateDurationRatio, TargetFrostbiteStateDurationRatio),
            BuffStateID.BUFF_STATE_SLOWDOWN => (CasterReduceMoveSpeedDurationRatio, TargetReduceMoveSpeedDurationRatio),
            BuffStateID.BUFF_STATE_POISONING or BuffStateID.BUFF_STATE_ABSOLUTE_POISONING => (
                CasterPoisoningStateDurationRatio,
                TargetPoisoningStateDurationRatio
            ),
            _ => (None, None),
        };

    /// <summary>
    /// The cast turns a negative kind into a huge number, so one comparison covers both ends: -1
    /// becomes 4294967295 and yields None.
    /// </summary>
    private static ActorAttrDataType Find(ActorAttrDataType[] attributes, int kind) =>
        (uint)kind < attributes.Length ? attributes[kind] : None;
}
