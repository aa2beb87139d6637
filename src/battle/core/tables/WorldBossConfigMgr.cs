namespace Holm.Battle;

public enum WorldBossFuncID
{
    WORLD_BOSS_FUNC_MERGE_TIME = 3,
    WORLD_BOSS_FUNC_PARAM_MAX_FIGHT_TIME = 4,
}

public sealed class WorldBossConfigMgr : FSingleton<WorldBossConfigMgr>
{
    private readonly Dictionary<uint, FP> m_dicParamValue = [];

    public WorldBossConfigMgr()
    {
        foreach (var row in ResBinUtil.ReadResBin<WorldBossParamConfig>() ?? [])
            m_dicParamValue[row.FuncID] = row.FuncParam;
    }

    public FP GetFuncParamValue(WorldBossFuncID funcID) => m_dicParamValue.GetValueOrDefault((uint)funcID);
}
