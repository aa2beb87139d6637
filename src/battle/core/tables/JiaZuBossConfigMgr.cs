/*
 * Reads the league boss parameters into a map in the constructor; a missing parameter reads as 0,
 * and of repeated ids the last row wins.
 */
namespace Holm.Battle;

public enum LeagueBossFuncID
{
    /// <summary>
    /// These numbers are matched against the FuncID column, so they must agree with the table.
    /// </summary>
    LEAGUE_BOSS_FUNC_PARAM_MAX_FIGHT_TIME = 7,
    LEAGUE_BOSS_FUNC_PARAM_RANDOM_SKILL_LIB_ID = 8,
    LEAGUE_BOSS_FUNC_PARAM_RANDOM_SKILL_LEARN_CNT = 9,
}

public sealed class JiaZuBossConfigMgr : FSingleton<JiaZuBossConfigMgr>
{
    private readonly Dictionary<uint, int> m_dicBossParamValue = [];

    public JiaZuBossConfigMgr()
    {
        foreach (var row in ResBinUtil.ReadResBin<LeagueBossFuncParamConfig>() ?? [])
            m_dicBossParamValue[row.FuncID] = row.Value;
    }

    public int GetFuncParamValue(LeagueBossFuncID funcID) => m_dicBossParamValue.GetValueOrDefault((uint)funcID);
}
