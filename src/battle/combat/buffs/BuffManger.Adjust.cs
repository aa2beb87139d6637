namespace Holm.Battle;

/// <summary>What the functions of an actor's buffs add to its hits and attributes. They may draw numbers: every question counts.</summary>
public sealed partial class BuffManger
{
    public FP ProcessCritRatio(ActorEntity targetActor)
    {
        var sum = FP.Zero;
        foreach (var item in m_listBuff)
            if (item.m_buffFunc is { } func)
                sum += func.AdjustCritRatio(targetActor);
        return sum;
    }

    public FP ProcessSkillDamageRatio(ActorEntity? targetActor, uint skillID, uint subSkillID, uint shootId) =>
        SumDamageRatios(targetActor, skillID, subSkillID, shootId, areGems: false);

    public FP ProcessGemDamageRatio(ActorEntity? targetActor, uint skillID, uint subSkillID, uint shootId) =>
        SumDamageRatios(targetActor, skillID, subSkillID, shootId, areGems: true);

    public FP ProcessAdjustAttrValue(uint skillId, ActorAttrDataType attrDataType)
    {
        var sum = FP.Zero;
        foreach (var item in m_listBuff)
            if (item.m_buffFunc is { } func)
                sum += func.AdjustAttrValue(skillId, attrDataType);
        return sum;
    }

    /// <summary>A share of the target's health that a critical hit takes on top, and the most that it may be, in attacks.</summary>
    public FP ProcessAdjustCritEtraDamageFunc(uint skillId, out FP maxLimit)
    {
        var sum = maxLimit = FP.Zero;
        foreach (var item in m_listBuff)
        {
            if (item.m_buffFunc is not { } func)
                continue;
            sum += func.AdjustCritExtraDamage(skillId, out var limit);
            maxLimit += limit;
        }
        return sum;
    }

    /// <summary>The same for any hit.</summary>
    public FP ProcessAdjustEtraDamageFunc(uint skillId, uint subSkillID, out FP maxLimit)
    {
        var sum = maxLimit = FP.Zero;
        foreach (var item in m_listBuff)
        {
            if (item.m_buffFunc is not { } func)
                continue;
            sum += func.AdjustExtraDamage(skillId, subSkillID, out var limit);
            maxLimit += limit;
        }
        return sum;
    }

    // No buff changes these.

    public FP ProcessAdjustAttrValueFuncLimitValue(uint skillid, uint shootId, ActorAttrDataType attrid, out FP maxLimit)
    {
        maxLimit = FP.Zero;
        return FP.Zero;
    }

    public FP ProcessHitMoveImapact(ActorEntity target, uint skillId, uint shootId, uint subSkillID) => FP.Zero;

    public FP ProcessSkillRange(uint skillID) => FP.Zero;

    private FP SumDamageRatios(ActorEntity? targetActor, uint skillID, uint subSkillID, uint shootId, bool areGems)
    {
        var sum = FP.Zero;
        if (targetActor == null)
            return sum;
        foreach (var item in m_listBuff)
            if (item.m_buffFunc is { } func && item.m_buffSource == BuffSource.FromGem == areGems)
                sum += func.AdjustDamageRatio(targetActor, skillID, subSkillID, shootId);
        return sum;
    }
}
