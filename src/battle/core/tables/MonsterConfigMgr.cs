/*
 * Finds monsters and AI tasks by id. The two tables load separately, each at its own first lookup,
 * and unknown ids give null.
 */
namespace Holm.Battle;

public sealed class MonsterConfigMgr : FSingleton<MonsterConfigMgr>
{
    private readonly ResDictionary<uint, MonsterCfg> m_dictMonsterCfg = new(row => row.MonsterID);
    private readonly ResDictionary<uint, AITaskConfig> m_dictAITaskCfg = new(row => row.ID);

    public MonsterCfg? GetMonsterCfg(uint monsterID) => m_dictMonsterCfg.Find(monsterID);

    public AITaskConfig? GetAITaskConfig(uint aiID) => m_dictAITaskCfg.Find(aiID);
}
