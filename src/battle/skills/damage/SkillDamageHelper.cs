/*
 * Turns a skill's damage row and the attributes of both sides into an amount of damage, or into
 * healing or a shield for the caster's side. CalWeaponDamage and CalcBuffDamage lead to
 * DoCalcWeaponDamage, which draws for a miss, builds the attack, draws for a crit, applies the
 * source's and the target's ratios and adds extra damage last. The steps read the attributes from
 * two shared scratch objects, so ReadAttributes has to come first and no other calculation may
 * start in between. HelpCaster changes HP or shield at once instead of filling DamageInfo.
 */
using static Holm.Battle.ActorAttrDataType;

namespace Holm.Battle;

/// <summary>
/// Computes what hits do. The order of the steps is part of the outcome: it decides how amounts round, which numbers are drawn and in which order
/// the buffs of both sides are asked. One hit is computed at a time.
/// </summary>
public sealed class SkillDamageHelper(BattleContext context)
{
    /// <summary>
    /// Compared with AttrType of the damage row. A row with another value causes neither damage nor
    /// help.
    /// </summary>
    private const int AttrTypeDamage = 1;
    private const int AttrTypeHeal = 4;
    private const int AttrTypeShield = 11;

    /// <summary>
    /// Overwritten by the next calculation, and by GetCalFinalSkillAttrByType and HelpCaster as
    /// well, so nothing in it may be relied on after the hit.
    /// </summary>
    private readonly ActorAttrData tmpSourceAttrData = new();
    private readonly ActorAttrData tmpTargetAttrData = new();
    /// <summary>
    /// Cleared and filled again by CalFinalSkillAttr; between its calls the content has no meaning.
    /// </summary>
    private readonly List<ActorAttrImpactMgr> listImpact = [];
    private ActorAttrImpactMgr? tempImpactMgr;

    public BattleContext Context => context;

    /// <summary>One damage of a skill on one target. Only addRatio scales it.</summary>
    public void CalWeaponDamage(HitInfo hitInfo, DamageInfo info, FP ratio, FP addRatio, SkillAttrDamageData damageAttr)
    {
        var (source, target) = (hitInfo.sourceActor, hitInfo.targetActor);
        // A caster that is gone still hits through its snapshot. With neither of the two, info
        // stays untouched.
        if (target == null || (source == null && hitInfo.sourceActorSnapshot == null))
            return;
        info.magicType = damageAttr.MagicType;
        info.damageType = damageAttr.DamageType;
        // Only noted here; the amount is computed all the same.
        info.isImmunity = target.BuffMgr.StateMgr.IsBuffState(BuffStateID.BUFF_STATE_DAMAGE_FORBID);
        // Healing and shields need an actor to receive them, so a snapshot alone can only do
        // damage.
        if (damageAttr.AttrType == AttrTypeDamage)
            DoCalcWeaponDamage(source, target, damageAttr, hitInfo, info, addRatio);
        else if (damageAttr.AttrType is AttrTypeHeal or AttrTypeShield && source != null)
            HelpCaster(source, target, damageAttr, hitInfo);
        // The check at the top ensures a snapshot when there is no source. The value comes from
        // AttrData, not from the scratch attributes, which are worked out for this one skill.
        info.m_casterAtk = source != null ? source.ActorData.AttrData.Atk : hitInfo.sourceActorSnapshot!.attrData.Atk;
    }

    /// <summary>One tick of a buff's damage.</summary>
    public void CalcBuffDamage(HitInfo hitInfo, DamageInfo info, SkillAttrDamageData damageAttr)
    {
        var (source, target) = (hitInfo.sourceActor, hitInfo.targetActor);
        // Needs the caster itself; unlike in CalWeaponDamage, a snapshot isn't enough.
        if (source == null || target == null)
            return;
        info.magicType = damageAttr.MagicType;
        info.damageType = damageAttr.DamageType;
        // Rows for healing or shields have no effect in a tick, though types and attack are still
        // recorded.
        if (damageAttr.AttrType == AttrTypeDamage)
            DoCalcWeaponDamage(source, target, damageAttr, hitInfo, info, FP.One);
        info.m_casterAtk = source.ActorData.AttrData.Atk;
    }

    /// <summary>
    /// Leaves the amount in info.damage. When sourceActor is null, hitInfo must hold a snapshot. Up
    /// to three numbers are drawn here, for the miss, the crit and the second kill, and an early
    /// return skips the draws behind it.
    /// </summary>
    public void DoCalcWeaponDamage(
        ActorEntity? sourceActor,
        ActorEntity targetActor,
        SkillAttrDamageData damageAttr,
        HitInfo hitInfo,
        DamageInfo info,
        FP damageRatio
    )
    {
        if (!targetActor.BuffMgr.CanBeDamaged())
        {
            // Happens before the first draw, so a target that can't be damaged takes no number
            // from the sequence.
            info.damage = 0;
            return;
        }
        var (source, target) = (tmpSourceAttrData, tmpTargetAttrData);
        ReadAttributes(sourceActor, targetActor, hitInfo);
        // A dodge of 0.3 against a hit ratio of 0.1 misses in 20 percent of the cases. A
        // difference of zero or less can't miss but still costs a draw. On a miss info.damage
        // isn't written.
        if (TestRate(target.DodgeRatio - source.HitRatio))
        {
            info.isMiss = true;
            return;
        }
        var skill = hitInfo.skillID;
        // Skill 0 doesn't count as the weapon's, even if WeaponSkillId is 0 too.
        var isGun = skill != 0 && sourceActor != null && skill == sourceActor.WeaponSkillId;
        var damage = CalcAttack(sourceActor, damageAttr, skill, isGun);
        damage = ApplyCrit(damage, sourceActor, targetActor, info, skill, isGun);
        if (sourceActor != null)
            damage *= FP.One + sourceActor.BuffMgr.ProcessSkillDamageRatio(targetActor, skill, hitInfo.subSkillID, hitInfo.shootID);
        damage *= damageRatio;
        damage = ApplySourceRatios(damage, sourceActor, hitInfo, info, isGun);
        damage = ApplyTargetRatios(damage, targetActor, info, skill);
        // Extra damage joins after the target's ratios and allowances, so these don't lower it,
        // while the pet's factor covers both: (100 + 20) * 1.5 = 180.
        if (sourceActor != null)
            damage = (damage + CalcExtraDamage(sourceActor, targetActor, hitInfo, info)) * GetPetRatio(sourceActor);
        info.damage = damage;
    }

    /// <summary>An attribute as the actor's skill has it, with all modifiers applied to nothing. Only players and bag weapons have such.</summary>
    public FP GetCalFinalSkillAttrByType(ActorEntity sourceActor, ActorAttrDataType type, uint skillID, uint subSkillID)
    {
        // Cleared so that no base value or earlier hit mixes in. For an actor that
        // CalFinalSkillAttr doesn't handle, the cleared value is the answer.
        tmpSourceAttrData.ClearAttr();
        CalFinalSkillAttr(sourceActor, null, skillID, subSkillID, tmpSourceAttrData);
        return tmpSourceAttrData.GetAttr(type);
    }

    /// <summary>Applies all modifiers that count for one skill: a weapon's and its player's, or a wall's and its player's when that is hit.</summary>
    public void CalFinalSkillAttr(
        ActorEntity? sourceActor,
        ActorEntity? targetActor,
        uint skillID,
        uint subSkillID,
        ActorAttrData finalAttrData
    )
    {
        // Entries left from an earlier call would make another skill's modifiers count here.
        listImpact.Clear();
        // The source is looked at first: a wall's modifiers are gathered only when the source is
        // neither a bag weapon nor a player.
        if (sourceActor != null && sourceActor.ActorType == ActorEntityType.eBagWeapon)
        {
            AddImpacts(sourceActor.GetOwnerEntity(), skillID, subSkillID);
            AddImpacts(sourceActor, skillID, subSkillID);
        }
        else if (ActorEntityHelper.IsPlayerActor(sourceActor))
        {
            AddImpacts(sourceActor, skillID, subSkillID);
        }
        else if (targetActor is WallEntity wall && wall.MainPlayerEntity != null)
        {
            AddImpacts(wall.MainPlayerEntity, skillID, subSkillID);
            AddImpacts(wall, skillID, subSkillID);
        }
        else
        {
            // finalAttrData then stays as the caller filled it.
            return;
        }
        // The callers set or clear finalAttrData beforehand, since the modifiers work on what it
        // holds.
        ActorAttrImpactMgr.MergeAttrImpactList(ref tempImpactMgr, listImpact).RefreshFinalAttr(finalAttrData);
    }

    /// <summary>Draws one number, whatever the chance.</summary>
    public bool TestRate(FP val) => context.random.Next(FP.Zero, FP.One) < val;

    /// <summary>Gives a target a buff, which a buff function of the caster may lengthen.</summary>
    public void AddBuff(
        ActorEntity? target,
        ActorEntity? caster,
        int buffID,
        uint skillId,
        uint subSkillId,
        int stackCount,
        int casterBuffFuncId
    )
    {
        // ID 0 stands for no buff; the warning names the skill, because the ID itself tells
        // nothing.
        if (buffID == 0)
        {
            BLogger.EditorWarning("find buff failed, SKillID: {0}", skillId);
            return;
        }
        if (target == null || !target.BuffMgr.AddBuff(buffID, caster, BuffSource.None, skillId, subSkillId, stackCount))
            return;
        // The buff is on the target by now. Without a caster or a function it simply keeps its own
        // time.
        if (casterBuffFuncId <= 0 || caster == null || target.BuffMgr.GetBuffItem(buffID) is not { } buff)
            return;
        // Starts from zero, so a function that leaves it alone changes the time by nothing.
        var time = FP.Zero;
        caster.BuffMgr.ProcessTargetBuffTime(casterBuffFuncId, buffID, ref time);
        buff.AdjustDurtime(time);
    }

    /// <summary>
    /// The ratio is a surplus on top of one: 0.25 makes 125 out of 100. A ratio below -1 gives 0
    /// and not a negative amount, which would heal.
    /// </summary>
    private static BigNumber Scale(BigNumber damage, FP ratio) => damage * TSMath.Max(FP.Zero, FP.One + ratio);

    private static FP Scale(FP amount, FP ratio) => amount * TSMath.Max(FP.Zero, FP.One + ratio);

    /// <summary>
    /// Zero for an actor without SkillAttr, so that callers can add the result without asking.
    /// </summary>
    private static FP GetBuffValue(ActorEntity actor, ActorAttrDataType type, uint skillId) =>
        actor.SkillAttr?.GetBuffValue(type, skillId) ?? FP.Zero;

    /// <summary>
    /// Fills both scratch objects for this hit; the steps after it read nothing else for the
    /// attributes of the two sides, apart from what buffs add.
    /// </summary>
    private void ReadAttributes(ActorEntity? sourceActor, ActorEntity targetActor, HitInfo hitInfo)
    {
        var (source, target) = (tmpSourceAttrData, tmpTargetAttrData);
        target.Set(targetActor.ActorData.AttrData);
        if (sourceActor == null)
        {
            // There is no actor left to collect modifiers from, so the snapshot's attributes count
            // as they are.
            source.Set(hitInfo.sourceActorSnapshot!.attrData);
        }
        else if (sourceActor.ActorType is ActorEntityType.eBagWeapon or ActorEntityType.ePet or ActorEntityType.eGamePlayer)
        {
            // These start from m_baseData and get the modifiers that count for this skill. Other
            // casters use AttrData as it stands.
            source.Set(sourceActor.ActorData.m_baseData);
            CalFinalSkillAttr(sourceActor, targetActor, hitInfo.skillID, hitInfo.subSkillID, source);
        }
        else
        {
            source.Set(sourceActor.ActorData.AttrData);
        }
        if (targetActor.ActorType != ActorEntityType.eWall)
            return;
        // Replaces the AttrData set above: a wall is worked out from its base values for this
        // skill as well.
        target.Set(targetActor.ActorData.m_baseData);
        CalFinalSkillAttr(sourceActor, targetActor, hitInfo.skillID, hitInfo.subSkillID, target);
    }

    private BigNumber CalcAttack(ActorEntity? sourceActor, SkillAttrDamageData damageAttr, uint skill, bool isGun)
    {
        var source = tmpSourceAttrData;
        var magicAtk = ActorAttrHelper.GetMagicAtk(source, (SkillMagicType)damageAttr.MagicType, out _);
        // What buffs add to the attack and to the compound ratio counts as both.
        var buffs = FP.Zero;
        if (sourceActor != null)
            buffs = GetBuffValue(sourceActor, Atk, skill) + GetBuffValue(sourceActor, CompoundDamageRatio, skill);

        // With Atk 100, no buffs, a magic attack of 20 and a gun's 30 this is 150. A compound
        // ratio of 0.2 makes 180, an outside ratio of 1.5 makes 270, a fixed value of 10 makes
        // 280, and Param1 2 with Param2 5 ends at 565.
        var attack = source.Atk + buffs + magicAtk + (isGun ? source.InitWeaponAtk : FP.Zero);
        attack = Scale(attack, source.CompoundDamageRatio + buffs);
        // A whole factor, not a surplus as in Scale: 1 leaves the attack alone and 0 wipes it out.
        attack *= TSMath.Max(FP.Zero, source.OutsideDamageRatio);
        // Added behind the ratios, so they don't raise it; only Param1 still multiplies it.
        attack += source.WeaponLvUpFixedValue;
        return (BigNumber)(attack * damageAttr.Param1 + damageAttr.Param2);
    }

    /// <summary>
    /// Sums up the rate, draws once and scales the damage when the draw succeeds. The draw is made
    /// even for a rate of zero, so the numbers that follow stay the same. Sources without SkillAttr
    /// use their plain attributes, without the gun's share.
    /// </summary>
    private BigNumber ApplyCrit(
        BigNumber damage,
        ActorEntity? sourceActor,
        ActorEntity targetActor,
        DamageInfo info,
        uint skill,
        bool isGun
    )
    {
        var source = tmpSourceAttrData;
        var hasSkillAttr = sourceActor != null && sourceActor.SkillAttr != null;
        var rate = source.CritRatio;
        if (hasSkillAttr)
        {
            rate += GetBuffValue(sourceActor!, CritRatio, skill) + sourceActor!.BuffMgr.ProcessCritRatio(targetActor);
            if (isGun)
                rate += source.GunCritRatio + GetBuffValue(sourceActor, GunCritRatio, skill);
        }
        if (!TestRate(rate))
            return damage;

        // Also read by GetCritExtraDamage, which is why the crit has to be settled before the
        // extra damage.
        info.isCrit = true;
        // A surplus like the other ratios: 0.5 in all turns 100 into 150.
        var multi = source.CritMulti;
        if (hasSkillAttr)
        {
            multi += GetBuffValue(sourceActor!, CritMulti, skill);
            if (isGun)
                multi += source.GunCritMulti + GetBuffValue(sourceActor!, GunCritMulti, skill);
        }
        return Scale(damage, multi);
    }

    /// <summary>
    /// Ratios within one Scale add up, while separate Scales multiply: 0.2 and 0.1 make 130 out of
    /// 100 in one step but 132 in two. Moving a ratio to another step therefore changes the damage.
    /// </summary>
    private BigNumber ApplySourceRatios(BigNumber damage, ActorEntity? sourceActor, HitInfo hitInfo, DamageInfo info, bool isGun)
    {
        var source = tmpSourceAttrData;
        var skillAttr = sourceActor == null ? null : sourceActor.SkillAttr;
        var ratio = source.CasterDamageRatio;
        if (isGun && skillAttr != null)
            ratio += source.GunDamageAddRatio + skillAttr.GetBuffValue(GunDamageAddRatio, hitInfo.skillID);
        damage = Scale(damage, ratio);
        if (skillAttr != null)
        {
            // Builds and gems are layers of their own, each with its own Scale, and the caster's
            // buffs are asked anew for each of them.
            damage = Scale(damage, GetSkillDamageRatio(skillAttr.BuildAttr, hitInfo, info));
            var gems = sourceActor!.BuffMgr.ProcessGemDamageRatio(
                hitInfo.targetActor,
                hitInfo.skillID,
                hitInfo.subSkillID,
                hitInfo.shootID
            );
            damage = Scale(damage, GetSkillDamageRatio(skillAttr.GemAttr, hitInfo, info) + gems);
        }
        damage = Scale(damage, GetAttrDamageRatio(sourceActor, source));
        damage = Scale(damage, ActorAttrHelper.GetDamageTypeRatio(source, (SkillDamageType)info.damageType));
        return Scale(damage, ActorAttrHelper.GetMagicRatio(source, (SkillMagicType)info.magicType));
    }

    /// <summary>
    /// Applies the ratios first and the flat allowances last. Two of the source's ratios,
    /// MergeLvRatio and WeaponFinalDamageRatio, have their place among the target's, and moving
    /// them could change the rounding.
    /// </summary>
    private BigNumber ApplyTargetRatios(BigNumber damage, ActorEntity targetActor, DamageInfo info, uint skill)
    {
        var (source, target) = (tmpSourceAttrData, tmpTargetAttrData);
        damage = Scale(damage, target.TargetDamageRatio + GetBuffValue(targetActor, TargetDamageRatio, skill));
        var damageType = ActorAttrHelper.GetTargetDamageTypeRatio(target, (SkillDamageType)info.damageType);
        damage = Scale(damage, damageType);
        var magic = ActorAttrHelper.GetTargeMagicRatio(target, (SkillMagicType)info.magicType);
        damage = Scale(damage, magic);
        // Collects just these two ratios, before Scale limits them.
        info.m_totalDamageRatio += damageType + magic;
        damage = Scale(damage, source.MergeLvRatio);
        // The target's buffs count a second time.
        damage *= FP.One + targetActor.BuffMgr.ProcessAdjustAttrValue(skill, TargetDamageRatio);
        damage = Scale(damage, source.WeaponFinalDamageRatio);
        // Flat amounts come off after the ratios, each made whole by itself: 120 - 30 - 10 leaves
        // 80.
        damage -= target.DamageAllowance.AsLong;
        damage -= GetBuffValue(targetActor, DamageAllowance, skill).AsLong;
        // Allowances greater than the damage must end at zero, because a negative damage would
        // heal the target.
        return Math.Max(damage, 0);
    }

    private BigNumber CalcExtraDamage(ActorEntity sourceActor, ActorEntity targetActor, HitInfo hitInfo, DamageInfo info)
    {
        if (sourceActor.SkillAttr == null)
            return 0;
        // The plain attack and its buffs; magic attack, the gun's share and the compound ratio
        // don't count for extra damage.
        var attack = tmpSourceAttrData.Atk + GetBuffValue(sourceActor, Atk, hitInfo.skillID);
        var extra = GetExtraDamage(sourceActor, targetActor, attack, hitInfo.skillID, hitInfo.subSkillID);
        extra += GetCritExtraDamage(sourceActor, targetActor, attack, info, hitInfo.skillID);
        // The amount in last is added even when the answer is false, since it may then hold the
        // damage that was allowed.
        if (CheckSecondKillRatio(sourceActor, targetActor, tmpSourceAttrData, hitInfo, out var last))
            info.isHeadShot = true;
        return extra + last;
    }

    private static BigNumber GetExtraDamage(ActorEntity sourceActor, ActorEntity targetActor, FP atk, uint skillID, uint subSkillID)
    {
        // The buffs supply both the share of the health and its cap.
        var ratio = sourceActor.BuffMgr.ProcessAdjustEtraDamageFunc(skillID, subSkillID, out var limit);
        return LimitExtra(targetActor, ratio, atk, limit);
    }

    private static BigNumber GetCritExtraDamage(ActorEntity sourceActor, ActorEntity targetActor, FP atk, DamageInfo info, uint skillID)
    {
        if (!info.isCrit)
            return 0;
        var ratio = sourceActor.BuffMgr.ProcessAdjustCritEtraDamageFunc(skillID, out var limit);
        return LimitExtra(targetActor, ratio, atk, limit);
    }

    /// <summary>A share of all the target's health, up to a multiple of the attack.</summary>
    private static BigNumber LimitExtra(ActorEntity targetActor, FP ratio, FP atk, FP limit)
    {
        // Counts the bars already lost too, and multiplies in long because the product can exceed
        // an int.
        var health = (BigNumber)((long)targetActor.ActorData.MaxHp * targetActor.ActorData.HpCount);
        // A MaxHp of 1000 with 3 bars and a ratio of 0.1 gives 300; an attack of 50 with a limit
        // of 4 cuts that to 200.
        return Math.Min(health * ratio, (BigNumber)atk * limit);
    }

    /// <summary>Takes all that a common monster has left, if that isn't too much; else what is allowed, which doesn't count as a kill.</summary>
    private bool CheckSecondKillRatio(
        ActorEntity sourceActor,
        ActorEntity target,
        ActorAttrData sourceAttr,
        HitInfo hitInfo,
        out BigNumber damage
    )
    {
        damage = 0;
        // Returns before the draw, so these cases take no number from the sequence.
        if (target.IsElite() || target.IsBoss() || !sourceActor.CheckSecondKillCD())
            return false;
        var buffs = sourceActor.BuffMgr.ProcessAdjustAttrValueFuncLimitValue(hitInfo.skillID, hitInfo.shootID, SecondKillRatio, out _);
        if (!TestRate(sourceAttr.SecondKillRatio + buffs))
            return false;
        // With Atk 100 and a parameter of 10 the limit is 1000: a target with 800 HP yields 800
        // and a kill, one with 1500 yields 1000 and no kill.
        var limit = sourceAttr.Atk * ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.KillDamageAtkMaxMulti);
        if (target.ActorData.Hp > limit)
        {
            damage = (BigNumber)limit;
            return false;
        }
        damage = target.ActorData.Hp;
        // Recorded for a kill alone; damage cut to the limit doesn't start the wait.
        sourceActor.RecordSecondKillTime();
        return true;
    }

    /// <summary>What one layer of attributes adds against this kind of target.</summary>
    private static FP GetSkillDamageRatio(IndependentAttrDataMgr attrDataMgr, HitInfo hitInfo, DamageInfo info)
    {
        // Needs both actors and not just a snapshot. ApplySourceRatios ensures the source by
        // calling this only when it has a SkillAttr.
        var ratio = GetAttrDamageRatio(attrDataMgr.AttrData, hitInfo.targetActor!);
        var buffs = hitInfo.sourceActor!.BuffMgr;
        ratio += buffs.ProcessAdjustAttrValue(hitInfo.skillID, CasterDamageRatio);
        ratio += buffs.ProcessAdjustAttrValue(hitInfo.skillID, GetSkillMagicTypeAttr(info.magicType));
        return ratio + buffs.ProcessAdjustAttrValue(hitInfo.skillID, GetSkillDamageTypeAttr(info.damageType));
    }

    private static FP GetAttrDamageRatio(ActorAttrData attrData, ActorEntity target)
    {
        var ratio = FP.Zero;
        // Adds to the ratio for the kind of target: 0.1 here and 0.2 for a boss make 0.3.
        if (target.BuffMgr.HasNegativeBuffState())
            ratio += attrData.ToDeBuffDamageRatio;
        if (!target.IsElite() && !target.IsBoss())
            ratio += attrData.ToMonsterDamageRatio;
        if (target.IsElite())
            ratio += attrData.ToEliteDamageRatio;
        if (target.IsBoss())
            ratio += attrData.ToBossDamageRatio;
        return ratio;
    }

    /// <summary>What a player's number of builds and weapons adds.</summary>
    private static FP GetAttrDamageRatio(ActorEntity? sourceActor, ActorAttrData sourceAttrData)
    {
        if (sourceActor == null || sourceActor.OwnPlayer is not { } player)
            return FP.Zero;
        var ratio = FP.Zero;
        // Four builds at 0.05 and three weapons at 0.1 add 0.5 in all. Ratios of zero or less are
        // left out.
        if (sourceAttrData.SkillCountDamageRatio > FP.Zero)
            ratio += player.GetSelectedBuildIdList().Count * sourceAttrData.SkillCountDamageRatio;
        if (sourceAttrData.DamageIncreasesByXItemPackRatio > FP.Zero)
            ratio += player.GetbagWeaponCnt() * sourceAttrData.DamageIncreasesByXItemPackRatio;
        return ratio;
    }

    /// <summary>
    /// Relies on five neighbouring enum members in the order of the magic types: 1 gives
    /// CasterPhysicalDamageRatio itself, 3 the member two places after it. A member inserted among
    /// them would shift the result. Numbers outside 1 to 5 give None.
    /// </summary>
    private static ActorAttrDataType GetSkillMagicTypeAttr(int magicType) =>
        magicType is >= 1 and <= 5 ? CasterPhysicalDamageRatio + magicType - 1 : None;

    /// <summary>
    /// The same arithmetic for three damage types, so those members must stay together too; 0 or 4
    /// gives None.
    /// </summary>
    private static ActorAttrDataType GetSkillDamageTypeAttr(int damageType) =>
        damageType is >= 1 and <= 3 ? CasterBulletDamageRatio + damageType - 1 : None;

    private static FP GetPetRatio(ActorEntity source)
    {
        var petId = source switch
        {
            BagWeaponEntity { IsFromPet: true } weapon => weapon.PetID,
            PetEntity pet => pet.CreateData.m_petId,
            _ => 0u,
        };
        // Anything not from a pet has ID 0 and keeps its amount, as does a pet whose owner is
        // missing.
        return petId == 0 ? FP.One : source.OwnPlayer?.GetPetRatio(petId) ?? FP.One;
    }

    /// <summary>Heals or shields the caster, or the player whose weapon it is.</summary>
    private void HelpCaster(ActorEntity source, ActorEntity target, SkillAttrDamageData damageAttr, HitInfo hitInfo)
    {
        var attributes = tmpSourceAttrData;
        // Enough for other actors; for weapons and players it is replaced below by base values
        // with the skill's modifiers.
        attributes.Set(source.ActorData.AttrData);
        if (source.ActorType is ActorEntityType.eBagWeapon or ActorEntityType.eGamePlayer)
        {
            attributes.Set(source.ActorData.m_baseData);
            CalFinalSkillAttr(source, target, hitInfo.skillID, hitInfo.subSkillID, attributes);
        }
        // Used only for casters that aren't bag weapons, while the ratio below scales the help of
        // either kind.
        var compound = GetBuffValue(source, CompoundDamageRatio, hitInfo.skillID) + attributes.CompoundDamageRatio;
        var ratio = GetBuffValue(source, CasterDamageRatio, hitInfo.skillID) + attributes.CasterDamageRatio;
        var isShield = damageAttr.AttrType == AttrTypeShield;
        var receiver = source;
        FP amount;
        if (source is BagWeaponEntity weapon)
        {
            if (weapon.MainPlayerEntity == null)
                return;
            receiver = weapon.MainPlayerEntity;
            // A weapon ignores Param1 and Param2. With a MaxHp of 1000, 0.05 and 20 give 70, a
            // MergeLvRatio of 0.5 makes 105, and a RecoverHpRatio of 0.2 with a RecoverHp of 4
            // heals 25.
            amount = receiver.ActorData.AttrData.MaxHp * attributes.BagWeaponAddHPRatio + attributes.BagWeaponHP;
            amount *= FP.One + attributes.MergeLvRatio;
            amount = isShield
                ? amount * attributes.RecoverShiledRatio + attributes.RecoverShiled
                : amount * attributes.RecoverHpRatio + attributes.RecoverHp;
        }
        else
        {
            // A MaxHp of 1000 with Param1 0.1 and Param2 20 gives 120, and a compound ratio of
            // 0.25 makes 150.
            amount = Scale(source.ActorData.MaxHp * damageAttr.Param1 + damageAttr.Param2, compound);
        }
        amount = Scale(amount, ratio);
        if (isShield && source is BagWeaponEntity)
            amount *= GetPetRatio(source);
        // The receiver gets at least 1, even if the ratios leave 0.4 or nothing.
        var whole = TSMath.Max(FP.One, amount).AsInt;
        // A shield goes to the receiver itself, also in a team; only healing is passed on by
        // GetHealed.
        if (isShield)
            receiver.ActorData.Shield += whole;
        else
            GetHealed(receiver).ActorData.Hp += whole;
    }

    /// <summary>A team's HP are those of its wall's main player.</summary>
    private ActorEntity GetHealed(ActorEntity receiver)
    {
        if (receiver is not PlayerEntity || context.logic.LogicType != BattleLevelLogicType.TeamworkType)
            return receiver;
        // Without a wall or its main player the receiver heals itself.
        return context.actorMgr.GetWallEntity() is WallEntity wall && wall.MainPlayerEntity != null ? wall.MainPlayerEntity : receiver;
    }

    private void AddImpacts(ActorEntity? actor, uint skillID, uint subSkillID)
    {
        // A weapon's owner may be missing; the weapon's own modifiers still count then.
        if (actor == null)
            return;
        listImpact.AddRange(actor.ActorData.ListImpact);
        listImpact.AddRange(actor.ActorData.ListRuntimeImpact);
        actor.SkillAttr?.GetSkillAttrImpactMgrList(skillID, subSkillID, listImpact);
    }
}
