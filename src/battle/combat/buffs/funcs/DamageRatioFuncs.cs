namespace Holm.Battle;

// More damage for the owner's hits, on conditions. Their stacks multiply it only where they say so.

// Params: skill or sub-skill (-2: the target's gun), chance, ratio, shot (0: any)
public sealed class BuffFuncAdjustSkillDamageByRatio : BuffBaseFunc
{
    public override FP AdjustDamageRatio(ActorEntity target, uint skillID, uint subSkillID, uint shootId)
    {
        var isSkill = Param(0) == -2 ? skillID == target.WeaponSkillId : IsSkillOrSubSkill(skillID, subSkillID);
        return isSkill && (Param(3) == 0 || Param(3) == shootId) && TestRate(Ratio(1)) ? Ratio(2) * Stacks : FP.Zero;
    }
}

// Params: skill or sub-skill (0: any, whatever the target's state; -1: none; -2: the owner's gun), state (-1: any ailment, any skill), ratio
public sealed class BuffFuncAdjustSkillDamageByState : BuffBaseFunc
{
    public override FP AdjustDamageRatio(ActorEntity target, uint skillID, uint subSkillID, uint shootId)
    {
        var isMet =
            Param(1) == -1
                ? target.BuffMgr.HasNegativeBuffState()
                : Param(0) switch
                {
                    0 => true,
                    -1 => false,
                    -2 => skillID == m_owner.WeaponSkillId && target.BuffMgr.StateMgr.IsBuffState(Param(1)),
                    _ => IsSkillOrSubSkill(skillID, subSkillID) && target.BuffMgr.StateMgr.IsBuffState(Param(1)),
                };
        return isMet ? Ratio(2) * Stacks : FP.Zero;
    }
}

// Params: least ratio, greatest ratio
public sealed class BuffFuncAdjustSkillDamageByRandom : BuffBaseFunc
{
    public override FP AdjustDamageRatio(ActorEntity target, uint skillID, uint subSkillID, uint shootId) =>
        Context.random.Next(Ratio(0), Ratio(1));
}

// Params: skill or sub-skill (0: any, whatever the target's buffs; -1: none), buff whose stacks on the target multiply the ratio (-1: any ailment, any skill), ratio
public sealed class BuffFuncAdjustSkillDamageByBuffStackNum : BuffBaseFunc
{
    public override FP AdjustDamageRatio(ActorEntity target, uint skillID, uint subSkillID, uint shootId)
    {
        if (Param(1) == -1)
            return target.BuffMgr.HasNegativeBuffState() ? Ratio(2) : FP.Zero;
        if (Param(0) == 0)
            return Ratio(2);
        if (Param(0) == -1 || !IsSkillOrSubSkill(skillID, subSkillID))
            return FP.Zero;
        return Ratio(2) * (target.BuffMgr.GetBuffItem(Param(1))?.BuffStackNum ?? 0);
    }
}

// Params: least share of the target's health, ratio
public sealed class BuffFuncDamageHealthIncreased : BuffBaseFunc
{
    public override FP AdjustDamageRatio(ActorEntity target, uint skillID, uint subSkillID, uint shootId) =>
        target.ActorData.HpPercent >= Share(0) ? Ratio(1) : FP.Zero;
}

// Params: last stage, ratio
public sealed class BuffFuncXWaveIncreasedDamage : BuffBaseFunc
{
    public override FP AdjustDamageRatio(ActorEntity target, uint skillID, uint subSkillID, uint shootId) =>
        Context.logic.GetCurProgress() <= Param(0) ? Ratio(1) : FP.Zero;
}

// Params: 1 at least or 2 at most, share of the wall's health, ratio
public sealed class BuffFuncDamageWhenWallHp : BuffBaseFunc
{
    public override FP AdjustDamageRatio(ActorEntity target, uint skillID, uint subSkillID, uint shootId)
    {
        var wall = Context.actorMgr.GetWallEntity();
        return wall != null && IsHealth(wall) ? Ratio(2) : FP.Zero;
    }
}

// Params: height on the field below which the target stands, ratio
public sealed class BuffFuncMonsterDamageVerticalxDistance : BuffBaseFunc
{
    public override FP AdjustDamageRatio(ActorEntity target, uint skillID, uint subSkillID, uint shootId) =>
        target.Position.z <= Param(0) ? Ratio(1) : FP.Zero;
}
