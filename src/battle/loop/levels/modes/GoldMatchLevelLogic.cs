namespace Holm.Battle;

/// <summary>A match for gold. Its clock is only shown; the waves decide when it ends.</summary>
public sealed class GoldMatchLevelLogic(BattleContext context) : WaveLevelLogic(context, BattleLevelLogicType.GoldMatchType)
{
    private int m_maxBattleTime;

    /// <summary>Zero in overtime.</summary>
    public override FP GetBattleFightTime() => TSMath.Max(m_maxBattleTime - (m_context.time - m_monsterMgr.GetStartSpawnTime()), FP.Zero);

    /// <summary>The clock runs until the last wave that ends by time.</summary>
    protected override bool OnStart()
    {
        if (!base.OnStart())
            return false;
        foreach (var wave in LevelCfgMgr.Instance.GetLevelWaves(m_startParam.m_levelID) ?? [])
        {
            if (wave.WaveTriggerType != (byte)LevelWaveTriggerType.TYPE_TRIGGER_TIME || wave.WaveEndType != (byte)LevelWaveEndType.Time)
                continue;
            m_maxBattleTime = Math.Max(m_maxBattleTime, wave.EndParam + wave.TriggerParam + wave.TriggerTime.AsInt);
        }
        return true;
    }

    protected override void OnNoPlayerAlive() => BattleFinish(false);
}
