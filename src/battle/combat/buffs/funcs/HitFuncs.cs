namespace Holm.Battle;

// What the owner's hits do beyond a ratio.

// Params: 1 at least or 2 at most, share of the target's health at which every hit is critical
public sealed class BuffFuncAttackingMustCritical : BuffBaseFunc
{
    public override FP AdjustCritRatio(ActorEntity target) => IsHealth(target) ? FP.One : FP.Zero;
}

// Params: skill, chance, attribute, value, how often (0: no limit), kind of skill (0: any)
public sealed class BuffFuncSkillAttrChange : BuffBaseFunc
{
    private int m_count;

    public override FP AdjustAttrValue(uint skillid, ActorAttrDataType attrid)
    {
        if ((int)attrid != Param(2) || !IsSkill(skillid) || !IsCastType(skillid) || !TestRate(Ratio(1)))
            return FP.Zero;
        m_count++;
        if (Param(4) > 0 && m_count >= Param(4))
            RemoveBuff(m_buffItem.BuffID);
        return Ratio(3) * Stacks;
    }

    private bool IsCastType(uint skillId) =>
        Param(5) == 0 || SkillConfigMgr.Instance.GetSkillBaseConfig(skillId)?.SkillCastType == Param(5);
}

/// <summary>Takes a share of the target's health now and then, for each skill by itself.</summary>
public abstract class BuffFuncExtraDamage : BuffBaseFunc
{
    private readonly Dictionary<uint, FP> m_lastTime = [];

    // Params: share, most attacks that it may be worth, seconds between two (in ten-thousandths), chance (0: certain)
    protected FP Take(uint skillID, FP unit, out FP maxratio)
    {
        maxratio = FP.Zero;
        if (m_lastTime.GetValueOrDefault(skillID) + Ratio(2) > Context.time || (Param(3) > 0 && !TestRate(Ratio(3))))
            return FP.Zero;
        m_lastTime[skillID] = Context.time;
        maxratio = Stacks * Ratio(1) * unit;
        return Stacks * Ratio(0) * unit;
    }
}

/// <summary>With critical hits; the shares are in hundredths of the others'.</summary>
public sealed class BuffFuncCritEtraDamage : BuffFuncExtraDamage
{
    public override FP AdjustCritExtraDamage(uint skillID, out FP maxratio) => Take(skillID, FP.EN2, out maxratio);
}

// One more parameter: sub-skill (0: any)
public sealed class BuffFuncEtraDamage : BuffFuncExtraDamage
{
    public override FP AdjustExtraDamage(uint skillID, uint subSkillID, out FP maxratio)
    {
        if (Param(4) == 0 || Param(4) == subSkillID)
            return Take(skillID, FP.One, out maxratio);
        maxratio = FP.Zero;
        return FP.Zero;
    }
}
