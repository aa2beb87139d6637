/*
 * Estimates what a build is worth to a player, so that BagBot can compare the skills on offer.
 * WorthOf adds up the effects of the build's affix group, through OfGameplay or OfSkill by their
 * type. Both price attribute libraries with Sum, which weighs each change by s_worth; OfSkill then
 * scales its result by ShareOf, so the contents of the bag decide how much a weapon's skill
 * counts. Configs and bag are only read.
 */
namespace Holm.Battle;

/// <summary>What somebody who reads the skills' texts thinks of them: how much more damage they bring him, as a share.</summary>
public static class SkillSense
{
    private const uint GunSkill = 1001;

    // A trick whose worth no number tells; and what helps in other ways.
    private static readonly FP s_trick = 35 * FP.EN2,
        s_help = 8 * FP.EN2;

    // What the gun does of all damage.
    private static readonly FP s_gun = 5 * FP.EN2;

    /// <summary>
    /// Worth per unit of an attribute; one that isn't listed counts for nothing. The negative
    /// weight makes a cheaper refresh a gain: -0.2 times -0.5 adds 0.1. s_gun has to be declared
    /// above, because static fields are initialized in textual order and it would still be zero
    /// here.
    /// </summary>
    private static readonly Dictionary<ActorAttrDataType, FP> s_worth = new()
    {
        [ActorAttrDataType.CasterDamageRatio] = 1,
        [ActorAttrDataType.AtkSpeedRatio] = 1,
        [ActorAttrDataType.GunDamageAddRatio] = s_gun,
        [ActorAttrDataType.CritRatio] = FP.Half,
        [ActorAttrDataType.CritMulti] = FP.EN1,
        [ActorAttrDataType.SkillRange] = FP.Half,
        [ActorAttrDataType.SkillDuration] = FP.Half,
        [ActorAttrDataType.ShootCount] = FP.Half,
        [ActorAttrDataType.BulletThrough] = FP.EN1,
        [ActorAttrDataType.ToEliteDamageRatio] = 2 * FP.EN1,
        [ActorAttrDataType.ToBossDamageRatio] = 2 * FP.EN1,
        [ActorAttrDataType.ToDeBuffDamageRatio] = 4 * FP.EN1,
        [ActorAttrDataType.DamageIncreasesByXItemPackRatio] = 10,
        [ActorAttrDataType.SkillCountDamageRatio] = 10,
        [ActorAttrDataType.GainExpRatio] = 3 * FP.EN1,
        [ActorAttrDataType.WaveAddHpRatio] = 1,
        [ActorAttrDataType.WaveAddGold] = FP.EN2,
        [ActorAttrDataType.BagRefreshReqGoldRatio] = -FP.Half,
    };

    /// <summary>
    /// BagBot may draw anew when all offers stay below 0.13, so changed weights also change how
    /// often it does. An unknown build is worth zero.
    /// </summary>
    public static FP WorthOf(BattlePlayer player, uint buildId)
    {
        var worth = FP.Zero;
        if (BuildConfigMgr.Instance.GetBuildConfig(buildId) is not { } build)
            return worth;
        foreach (var effect in BuildConfigMgr.Instance.GetAffixSkillEffectGourpCfgs(build.AffixEffectGroupID) ?? [])
            worth +=
                effect.AffixEffectType == (uint)AffixEffectType.AFFIX_EFFECT_TYPE_GPSKILL ? OfGameplay(effect) : OfSkill(player, effect);
        return worth;
    }

    private static FP OfGameplay(AffixEffectGroupCfg effect)
    {
        const int Attributes = 4;
        // Just this FuncType is read as naming an attribute library in its first parameter; other
        // kinds, and a missing config, get the flat s_help.
        return GamePlaySkillCfgMgr.Instance.GetGamePlaySkillCfg(effect.AffixEffectLinkID) is { FuncType: Attributes } skill
            ? Sum((uint)skill.FuncParam[0].AsInt)
            : s_help;
    }

    private static FP OfSkill(BattlePlayer player, AffixEffectGroupCfg link)
    {
        if (BuildConfigMgr.Instance.GetAffixSkillEffectCfg(link.AffixEffectLinkID) is not { } effect)
            return FP.Zero;
        // A target named in the parameters goes before the effect's own skill. If both are 0,
        // ShareOf returns one and the worth counts in full.
        var skill = effect.AttrTargetParam[0] != 0 ? effect.AttrTargetParam[0] : effect.SkillID;
        var worth = Sum(effect.AttrLibraryID);
        if (effect.AddSubSkillID[0] != 0)
            worth += s_trick;
        if (effect.BuffID1 != 0)
            worth += s_help;
        // Attributes of 0.2 plus a sub-skill's 0.35, for a weapon that makes up a quarter of the
        // bag, give 0.55 * 0.25 = 0.1375.
        return worth * ShareOf(player, skill);
    }

    /// <summary>What that skill's weapon does of all damage, as far as the bag tells.</summary>
    private static FP ShareOf(BattlePlayer player, uint skill)
    {
        if (skill == 0)
            return FP.One;
        if (skill == GunSkill)
            return s_gun;
        var (all, own) = (FP.Zero, FP.Zero);
        foreach (var piece in player.GetMergeBagData().AllInBagItemDatas)
        {
            var size = BagBot.SizeOf(piece);
            all += size;
            // A skill belongs to a piece by the same ID or by the ID without its last two digits:
            // 120301 matches item 1203.
            if ((uint)piece.ItemID == skill || (uint)piece.ItemID == skill / 100)
                own += size;
        }
        // An empty bag would divide by zero; a weapon that isn't in the bag gets zero as well.
        return all > FP.Zero ? own / all : FP.Zero;
    }

    private static FP Sum(uint library)
    {
        var worth = FP.Zero;
        // Library 0 and an unknown one both sum to zero.
        foreach (var row in library == 0 ? [] : AttrDataCfgMgr.Instance.GetCommAttrLibCfg(library) ?? [])
        foreach (var change in row.AttrData)
            if (s_worth.TryGetValue((ActorAttrDataType)change.DataType, out var weight))
                worth += weight * change.Value;
        return worth;
    }
}
