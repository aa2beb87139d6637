/*
 * Reads the world boss parameters into a map in the constructor; a missing one reads as 0, and the
 * last of repeated ids wins.
 */
namespace Holm.Battle;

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
