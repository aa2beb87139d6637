namespace Holm.Battle;

/// <summary>A floor of the tower. A run may start above the first one, and catches up then.</summary>
public sealed class TowerLevelLogic(BattleContext context) : WaveLevelLogic(context, BattleLevelLogicType.TowerType)
{
    public override void OnStartSpawn()
    {
        if (CheckIsStartStage() && LevelCfgMgr.Instance.GetTowerCfg(GetCurProgress()) is { } floor)
            m_context.playerMgr.AddLv(floor.PreLevel - 1, reliveDontAdd: true);
        base.OnStartSpawn();
    }

    protected override void OnPlayerEntityReady(BattlePlayer player) => player.LearnBagWeaponAllUnlockBuild();

    /// <summary>What the last run left unspent is there again.</summary>
    protected override void OnPlayerReady(BattlePlayer player)
    {
        if (CheckIsStartStage())
            player.AddGold(player.m_createParam.Gold, true);
    }

    /// <summary>Gives the gold of the floors since the last run.</summary>
    protected override void OnActorsReady()
    {
        if (!CheckIsStartStage() || LevelCfgMgr.Instance.GetTowerCfg(GetCurProgress()) is not { } floor)
            return;
        var gold = floor.MoneyCnt - (LevelCfgMgr.Instance.GetTowerCfg(GetTowerOldStage())?.MoneyCnt ?? 0);
        if (gold > 0)
            m_context.playerMgr.AddGold(gold);
    }

    protected override void OnNoPlayerAlive() => BattleFinish(false);

    protected override void AddWaveGold(BattlePlayer player) { }
}
