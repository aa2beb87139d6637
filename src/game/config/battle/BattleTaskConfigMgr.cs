namespace Holm.Game;

/// <summary>The small goals inside a battle.</summary>
public sealed class BattleTaskConfigMgr : Singleton<BattleTaskConfigMgr>
{
    private readonly ResDictionary<uint, BattleTaskConfig> m_battleTaskCfgDict = new(row => row.TaskId);
    private readonly ResDictionaryList<uint, BattleTaskLibConfig> m_battleTaskLibCfgDict = new(row => row.TaskLibId);

    public BattleTaskConfig? GetBattleTaskCfg(uint taskId) => m_battleTaskCfgDict.Get(taskId);

    public List<BattleTaskLibConfig>? GetBattleTaskLibList(uint taskLibId) => m_battleTaskLibCfgDict.Find(taskLibId);

    /// <summary>The tasks of a library, without those that have no row.</summary>
    public List<BattleTaskConfig> GetAllBattleTaskCfgList(uint taskLibId) =>
        [.. (GetBattleTaskLibList(taskLibId) ?? []).Select(entry => GetBattleTaskCfg(entry.TaskId)).OfType<BattleTaskConfig>()];
}
