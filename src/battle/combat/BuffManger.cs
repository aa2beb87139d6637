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
    public bool AddBuff(int buffId, ActorEntity? caster, BuffSource buffSource, uint skillId, uint subSkillId, int stackNum) => false;
    public bool RmvBuff(int buffId) => false;
    public bool CanMove() => !m_actor.ConfigData.m_noMove;

    /// <summary>What the actor's buffs add to an attribute of one skill.</summary>
    public FP ProcessAdjustAttrValue(uint skillId, ActorAttrDataType attrDataType) => FP.Zero;
}

/// <summary>The states that an actor's buffs put it in.</summary>
public sealed class BuffStateMgr
{
    public bool IsBuffState(BuffStateID stateId) => false;
    public bool GetStateParamFromVisual(BuffStateID stateId, out FP param)
    {
        param = FP.Zero;
        return false;
    }
}

/// <summary>One buff on one actor.</summary>
public sealed class BufferItem
{
}

public sealed class BuffMangerVisualInter
{
}
