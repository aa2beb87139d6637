/*
 * Finds a battle task by its ID, or the list of rows that share a task library ID, and gives null
 * when the ID is unknown.
 */
namespace Holm.Battle;

public sealed class BattleTaskConfigMgr : FSingleton<BattleTaskConfigMgr>
{
    private readonly ResDictionary<uint, BattleTaskConfig> m_battleTaskCfgDict = new(row => row.TaskId);
    private readonly ResDictionaryList<uint, BattleTaskLibConfig> m_battleTaskLibCfgDict = new(row => row.TaskLibId);

    public BattleTaskConfig? GetBattleTaskCfg(uint taskId) => m_battleTaskCfgDict.Find(taskId);

    public List<BattleTaskLibConfig>? GetBattleTaskLibList(uint taskLibId) => m_battleTaskLibCfgDict.Find(taskLibId);
}
