namespace Holm.Battle;

/// <summary>A fight against another player's plan of defence, which has a time limit from the battle's first frame on.</summary>
public sealed class VirtualFightLevelLogic(BattleContext context) : WaveLevelLogic(context, BattleLevelLogicType.VirtualFightType)
{
    private readonly FP m_maxBattleTime = (long)VirtualFightCfgMgr.Instance.GetParam(VirtualFightFuncID.VIRTUAL_FIGHT_BATTLE_TIME);
    private bool m_isStartFight;

    public override FP GetBattleFightTime() => TSMath.Max(m_maxBattleTime - m_context.time, FP.Zero);

    public override void OnStartSpawn()
    {
        m_isStartFight = true;
        base.OnStartSpawn();
    }

    protected override void OnNoPlayerAlive() => BattleFinish(false);

    /// <summary>Waves that have ended in time win, however long their boxes take.</summary>
    protected override void UpdateFight()
    {
        if (m_isStartFight && !IsFightWon() && m_context.time >= m_maxBattleTime)
            BattleFinish(false);
        base.UpdateFight();
    }
}
