namespace Holm.Battle;

/// <summary>A build that a player has gained.</summary>
public sealed class OneAffixData
{
    public uint AffixID;
    public List<AffixEffectGroup> EffectList = [];

    /// <summary>The only actor that has it; 0 for all of the player's.</summary>
    public uint ThisActorIdOnly;

    /// <summary>The weapon that it belongs to, if it does.</summary>
    public uint RelevanceWeaponId;

    public static OneAffixData CreateData(BuildConfig build, BattlePlayer owner, uint thisActorIdOnly)
    {
        var affix = new OneAffixData
        {
            AffixID = build.BuildID,
            ThisActorIdOnly = thisActorIdOnly,
            RelevanceWeaponId = build.RelevanceID,
        };
        foreach (var row in BuildConfigMgr.Instance.GetAffixSkillEffectGourpCfgs(build.AffixEffectGroupID) ?? [])
            if (AffixEffectGroup.CreateData(row, owner) is { } group)
                affix.EffectList.Add(group);
        return affix;
    }

    public bool CheckActorID(uint actorId) => ThisActorIdOnly == 0 || ThisActorIdOnly == actorId;

    /// <summary>Whether sub-skills or buffs for that <see cref="AffixBuffTargetType"/> are for the actor. What the gun gets doesn't depend on who has the build.</summary>
    public bool Concerns(ActorEntity actor, uint targetType) =>
        (AffixBuffTargetType)targetType switch
        {
            AffixBuffTargetType.AFFIX_BUFF_TARGET_TYPE_BAG_WEAPON => actor is BagWeaponEntity weapon
                && RelevanceWeaponId != 0
                && weapon.WeaponItemID == RelevanceWeaponId
                && CheckActorID(actor.ActorID),
            AffixBuffTargetType.AFFIX_BUFF_TARGET_TYPE_MAIN_PLAYER => actor is PlayerEntity,
            AffixBuffTargetType.AFFIX_BUFF_TARGET_TYPE_PLAYER_AND_BAGWEAPON => actor is PlayerEntity
                || (actor is BagWeaponEntity && CheckActorID(actor.ActorID)),
            _ => false,
        };
}

/// <summary>Who gets sub-skills. The numbers are those of the same receivers of buffs.</summary>
public enum AffixSubSkillTargetType
{
    AFFIX_SS_TARGET_TYPE_NONE,
    AFFIX_SS_TARGET_TYPE_BAG_WEAPON,
    AFFIX_SS_TARGET_TYPE_MAIN_PLAYER,
}

/// <summary>Who gets buffs.</summary>
public enum AffixBuffTargetType
{
    AFFIX_BUFF_TARGET_TYPE_NONE,
    AFFIX_BUFF_TARGET_TYPE_BAG_WEAPON,
    AFFIX_BUFF_TARGET_TYPE_MAIN_PLAYER,
    AFFIX_BUFF_TARGET_TYPE_PLAYER_AND_BAGWEAPON,
}

public enum AffixAttrTargetType
{
    AFFIX_ATTR_TARGET_TYPE_NONE,
    AFFIX_ATTR_TARGET_TYPE_BAG_WEAPON,
    AFFIX_ATTR_TARGET_TYPE_MAIN_PLAYER,
    AFFIX_ATTR_TARGET_TYPE_BAG_WEAPON_GROUP,
}

/// <summary>One effect of a build.</summary>
public sealed class AffixEffectGroup
{
    public AffixEffectType EffectType;
    public uint GPSkillId;
    public uint SkillEffectId;
    public AffixSkillEffectCfg? SkillEffect;

    /// <summary>Its buffs may ask for an item that had to be in the bag when the build was gained.</summary>
    public bool HasBuffs;

    /// <summary>Null for an effect that doesn't exist.</summary>
    public static AffixEffectGroup? CreateData(AffixEffectGroupCfg row, BattlePlayer owner)
    {
        var group = new AffixEffectGroup { EffectType = (AffixEffectType)row.AffixEffectType };
        if (group.EffectType == AffixEffectType.AFFIX_EFFECT_TYPE_GPSKILL)
            group.GPSkillId = row.AffixEffectLinkID;
        if (group.EffectType != AffixEffectType.AFFIX_EFFECT_TYPE_SKILL)
            return group;
        group.SkillEffectId = row.AffixEffectLinkID;
        group.SkillEffect = BuildConfigMgr.Instance.GetAffixSkillEffectCfg(row.AffixEffectLinkID);
        if (group.SkillEffect is not { } effect)
            return null;
        group.HasBuffs =
            effect.BuffITargetParam == 0 || owner.m_mergeBagMgr.m_mergeBagData.GetInBagItemCnt((int)effect.BuffITargetParam) > 0;
        return group;
    }
}
