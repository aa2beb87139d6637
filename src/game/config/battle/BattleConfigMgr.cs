/*
 * Looks up level waves and monster pools as lists, because many rows can share one id, and
 * auto-combat functions as single rows.
 */
namespace Holm.Game;

/// <summary>The waves of the levels with their monsters, and the switches of auto-combat.</summary>
public sealed class BattleConfigMgr : Singleton<BattleConfigMgr>
{
    private readonly ResDictionaryList<uint, LevelWaveConfig> m_levelWaveCfgDic = new(row => row.LevelID);
    private readonly ResDictionary<uint, AutoCombatConfig> m_autoCbFuncDic = new(row => row.FuncID);
    private readonly ResDictionaryList<uint, MonsterPoolConfig> m_waveMonsterPools = new(row => row.MonsterPoolID);

    /// <summary>
    /// Copies the list, so a caller may sort or shorten it without touching the table; the rows
    /// themselves are shared.
    /// </summary>
    public List<AutoCombatConfig> GetAutoCombatCfgs() => [.. m_autoCbFuncDic.RawList];

    public AutoCombatConfig? GetAutoCombatCfg(AutoCombatFuncType type) => m_autoCbFuncDic.Get((uint)type);

    public List<LevelWaveConfig>? GetLevelWaveCfg(uint levelId) => m_levelWaveCfgDic.Find(levelId);

    public List<MonsterPoolConfig>? GetMonsterPoolCfgs(uint pool) => m_waveMonsterPools.Find(pool);
}
