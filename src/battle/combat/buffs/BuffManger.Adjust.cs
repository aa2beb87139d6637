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

    /// <summary>What is added to an attribute for one shot, and the most that may come of it.</summary>
    public FP ProcessAdjustAttrValueFuncLimitValue(uint skillid, uint shootId, ActorAttrDataType attrid, out FP maxLimit)
    {
        var sum = maxLimit = FP.Zero;
        foreach (var item in m_listBuff)
        {
            if (item.m_buffFunc is not { } func)
                continue;
            sum += func.AdjustLimitedAttrValue(skillid, shootId, attrid, out var limit);
            maxLimit += limit;
        }
        return sum;
    }

    /// <summary>How much more a tick hurts, of a buff that this actor has given.</summary>
    public FP ProcessDotDamageRatio(int buffID, ActorEntity target)
    {
        var sum = FP.Zero;
        foreach (var item in m_listBuff)
            if (item.m_buffFunc is { } func)
                sum += func.AdjustDotDamageRatio(buffID, target);
        return sum;
    }

    /// <summary>How much farther a hit pushes or pulls.</summary>
    public FP ProcessHitMoveImapact(ActorEntity target, uint skillId, uint shootId, uint subSkillID)
    {
        var sum = FP.Zero;
        foreach (var item in m_listBuff)
            if (item.m_buffFunc is { } func)
                sum += func.AdjustHitMove(target, skillId, shootId, subSkillID);
        return sum;
    }

    /// <summary>How much larger the skill's bullets and areas are.</summary>
    public FP ProcessSkillRange(uint skillID)
    {
        var sum = FP.Zero;
        foreach (var item in m_listBuff)
            if (item.m_buffFunc is { } func)
                sum += func.AdjustSkillRange(skillID);
        return sum;
    }

    /// <summary>What is added to an absolute attribute that one of the actor's buffs gives.</summary>
    public FP ProcessBuffAttr(int buffId, int attrId)
    {
        var sum = FP.Zero;
        foreach (var item in m_listBuff)
            if (item.m_buffFunc is { } func)
                sum += func.AdjustBuffAttr(buffId, attrId);
        return sum;
    }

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
