namespace Holm.Battle;

/// <summary>From where a buff comes.</summary>
public enum BuffSource
{
    None,
}

/// <summary>An actor's buffs.</summary>
public sealed class BuffManger : ActorEntityCmpt
{
    public BuffStateMgr m_stateMgr { get; } = new();

    public bool AddBuff(int buffId, ActorEntity? caster, BuffSource buffSource, int stackNum) => AddBuff(buffId, caster, buffSource, 0, 0, stackNum);
    public bool AddBuff(int buffId, ActorEntity? caster, BuffSource buffSource, uint skillId, uint subSkillId, int stackNum) => throw new NotImplementedException();
    public bool RmvBuff(int buffId) => throw new NotImplementedException();
    public bool CanMove() => throw new NotImplementedException();

    /// <summary>What the actor's buffs add to an attribute of one skill.</summary>
    public FP ProcessAdjustAttrValue(uint skillId, ActorAttrDataType attrDataType) => throw new NotImplementedException();
}

/// <summary>The states that an actor's buffs put it in.</summary>
public sealed class BuffStateMgr
{
    public bool IsBuffState(BuffStateID stateId) => throw new NotImplementedException();
    public bool GetStateParamFromVisual(BuffStateID stateId, out FP param) => throw new NotImplementedException();
}

/// <summary>One buff on one actor.</summary>
public sealed class BufferItem
{
}

public sealed class BuffMangerVisualInter
{
}
