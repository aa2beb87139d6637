namespace Holm.Battle;

/// <summary>From where a buff comes.</summary>
public enum BuffSource
{
    None,
    FromGem,
    FromRandomSkill,
    FromGun,
    FromTrial,
}

/// <summary>An actor's buffs.</summary>
public sealed class BuffManger : ActorEntityCmpt
{
    /// <summary>A skill is moving the actor.</summary>
    public bool m_translate;

    public BuffStateMgr StateMgr { get; } = new();
    public BuffMangerVisualInter VisualInter { get; } = new();

    public bool HasNegativeBuffState() => false;

    public bool AddBuff(int buffId, ActorEntity? caster, BuffSource buffSource, int stackNum) => AddBuff(buffId, caster, buffSource, 0, 0, stackNum);

    /// <summary>True when the buff was added, or gained stacks or time. A stack number below 1 means one more.</summary>
    public bool AddBuff(int buffId, ActorEntity? caster, BuffSource buffSource, uint skillId, uint subSkillId, int stackNum) => false;
    public bool RmvBuff(int buffId) => false;

    /// <summary>Removes the buff once the callbacks of this frame are through.</summary>
    public void MarkBuffToRemove(int buffId) { }
    public BufferItem? GetBuffItem(int buffId) => null;

    public bool CanMove() => !m_actor.ConfigData.m_noMove;
    public bool CanSkill() => true;
    public bool CanBeDamaged() => true;
    public bool CanBeBackOff() => !m_translate;
    public void SetTranslateState(bool translate) => m_translate = translate;

    /// <summary>Lets one of this actor's buff functions lengthen a buff that it has given to somebody.</summary>
    public void ProcessTargetBuffTime(int buffFuncId, int buffID, ref FP val) { }

    // What the actor's buffs add to its hits and attributes.

    public FP ProcessCritRatio(ActorEntity? targetActor) => FP.Zero;
    public FP ProcessSkillDamageRatio(ActorEntity? targetActor, uint skillID, uint subSkillID, uint shootId) => FP.Zero;
    public FP ProcessGemDamageRatio(ActorEntity? targetActor, uint skillID, uint subSkillID, uint shootId) => FP.Zero;
    public FP ProcessAdjustAttrValue(uint skillId, ActorAttrDataType attrDataType) => FP.Zero;

    public FP ProcessAdjustCritEtraDamageFunc(uint skillId, out FP maxLimit)
    {
        maxLimit = FP.Zero;
        return FP.Zero;
    }

    public FP ProcessAdjustEtraDamageFunc(uint skillId, uint subSkillID, out FP maxLimit)
    {
        maxLimit = FP.Zero;
        return FP.Zero;
    }

    public FP ProcessAdjustAttrValueFuncLimitValue(uint skillid, uint shootId, ActorAttrDataType attrid, out FP maxLimit)
    {
        maxLimit = FP.Zero;
        return FP.Zero;
    }

    public FP ProcessDotDamageRatio(int buffID, ActorEntity? target) => FP.Zero;
    public FP ProcessHitMoveImapact(ActorEntity target, uint skillId, uint shootId, uint subSkillID) => FP.Zero;
    public FP ProcessSkillRange(uint skillID) => FP.Zero;
    public FP ProcessBuffAttr(int buffId, int attrId) => FP.Zero;
}

/// <summary>Calls of the actor's visual about its buffs.</summary>
public sealed class BuffMangerVisualInter
{
    public Action<BufferItem>? OnBuffAdd;
    public Action<int>? OnBuffRmv;
    public Action<BufferItem>? OnBuffTriggerEffect;
    public Action<bool>? OnVisibleChange;
    public Action<BufferItem, int>? OnBuffTriggerStackEffect;
}
