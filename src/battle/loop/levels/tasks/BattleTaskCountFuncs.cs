namespace Holm.Battle;

/// <summary>Stages in a row without a loss of HP, or of HP and shield.</summary>
public sealed class BattleTaskNoInjuredFunc : BattleTaskBaseFunc
{
    private const uint BattleFinish = 0;
    private const uint HpLoss = 1;
    private const uint ShieldLoss = 2;

    private bool m_isInjured;

    public override string GetProcess() => $"({m_taskData.param1}/{Param(0)})";

    public override void OnUpdate(uint param1, uint param2)
    {
        if (IsFinished)
            return;
        if (param1 == BattleFinish && !m_isInjured)
        {
            if (++m_taskData.param1 >= Param(0))
                OnFinish();
        }
        else if (param1 == HpLoss || (param1 == ShieldLoss && Param(1) == 0))
        {
            m_taskData.param1 = 0;
            m_isInjured = true;
        }
    }
}

/// <summary>No free cell in the bag.</summary>
public sealed class BattleTaskFirstFullBagFunc : BattleTaskBaseFunc
{
    public override void OnUpdate(uint param1, uint param2)
    {
        if (!IsFinished && m_ownPlayer.GetMergeBagData() is { } bag && bag.CheckGridIsFull())
            OnFinish();
    }
}

/// <summary>Merges to a level, or to at least that level.</summary>
public sealed class BattleTaskFirstMergeLvItem : BattleTaskBaseFunc
{
    public override string GetProcess() => $"({m_taskData.param1}/{Param(1)})";

    public override void OnUpdate(uint param1, uint param2)
    {
        if (IsFinished)
            return;
        var isFixedLv = Param(2) == 1;
        if (param1 == Param(0) || (param1 > Param(0) && !isFixedLv))
            m_taskData.param1++;
        if (m_taskData.param1 >= Param(1))
            OnFinish();
    }
}

/// <summary>Refreshes of the offered items; the automatic ones may count too.</summary>
public sealed class BattleTaskRefreshItemFunc : BattleTaskBaseFunc
{
    private const uint Manual = 0;
    private const uint Automatic = 1;

    public override string GetProcess() => $"({m_taskData.param1}/{Param(0)})";

    public override void OnUpdate(uint param1, uint param2)
    {
        if (IsFinished || (param1 != Manual && (param1 != Automatic || Param(1) != 0)))
            return;
        if (++m_taskData.param1 >= Param(0))
            OnFinish();
    }
}
