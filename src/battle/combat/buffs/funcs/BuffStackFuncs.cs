namespace Holm.Battle;

// What buffs do to other buffs.

/// <summary>
/// Gives a buff (param 1) once this buff has enough stacks (param 0), or another one that param 4 names; then removes a buff (param 3, if not 0).
/// </summary>
public sealed class BuffFuncAddbuffByStackNum : BuffBaseFunc
{
    /// <summary>Who gets it: param 2.</summary>
    private enum BuffAddType
    {
        Owner = 1,
        BuffAdd,
        Player,
    }

    private bool IsOwnStack => Param(4) < 1;

    public override void OnStackChanged(BuffFuncData funcConfig)
    {
        if (IsOwnStack)
            AddBuffCheck(m_buffItem.BuffStackNum);
    }

    protected override void OnCreate()
    {
        if (IsOwnStack)
            AddBuffCheck(m_buffItem.BuffStackNum);
        else
            Listen(ActorEntityEventType.SendBuffStackNumChange, OnOtherBuffStackNumChange);
    }

    private void OnOtherBuffStackNumChange(int buffID, int stackNum)
    {
        if (buffID == Param(4))
            AddBuffCheck(stackNum);
    }

    private void AddBuffCheck(int stackNum)
    {
        if (stackNum < Param(0))
            return;
        var target = (BuffAddType)Param(2) switch
        {
            BuffAddType.Owner => m_owner,
            BuffAddType.BuffAdd => m_buffItem.CasterEntity,
            BuffAddType.Player => m_owner.GetOwnerEntity(),
            _ => null,
        };
        if (!ActorEntityHelper.IsDied(target))
            AddBuff(target, Param(1));
        if (Param(3) != 0)
            RemoveBuff(Param(3));
    }
}

// Params: state whose buffs go at once
public sealed class BuffFuncRemoveBuffByState : BuffBaseFunc
{
    protected override void OnCreate()
    {
        var buffs = new List<int>();
        m_owner.BuffMgr.GetBuffIdByStateId(Param(0), buffs);
        foreach (var buff in buffs)
            m_owner.BuffMgr.RmvBuff(buff);
    }
}

// Params: buff that may have more stacks from now on, how many more, the most
public class BuffFuncAddBuffStackLimit : BuffBaseFunc
{
    protected override void OnCreate()
    {
        if (m_owner.BuffMgr.GetBuffItem(Param(0)) is { } buff)
            Raise(buff);
    }

    protected void Raise(BufferItem buff) => buff.BuffMaxStackNum = Math.Min(Param(1) + buff.BuffMaxStackNum, Param(2));
}

/// <summary>The same, and again whenever the owner gets that buff.</summary>
public sealed class BuffFuncAddBuffStack : BuffFuncAddBuffStackLimit
{
    protected override void OnCreate()
    {
        base.OnCreate();
        Listen(ActorEntityEventType.ActorBuffAdd, OnBuffAdd);
    }

    private void OnBuffAdd(BufferItem buff)
    {
        if (buff.BuffID == Param(0))
            Raise(buff);
    }
}
