/*
 * Holds the guild tables and hands out their rows, singly by key, as groups, or as whole lists.
 * Most tables are wrapped by a field initialiser, but the parameters are read in the constructor
 * into a plain dictionary of floats, because callers want the number and not the row. Single
 * lookups can return null, whereas a missing parameter reads as 0.
 */
namespace Holm.Game;

/// <summary>The guild's levels, positions, flags, builds, tasks and bargain store.</summary>
public sealed partial class JiaZuCfgMgr : Singleton<JiaZuCfgMgr>
{
    private readonly ResDictionary<int, LeagueGradeConfig> m_jiaZuGradeConfigsDic = new(row => row.Grade);
    private readonly ResDictionary<int, LeaguePrivilegeConfig> m_jiaZuGrantConfigsDic = new(row => row.CareerID);
    /// <summary>
    /// Several flags share one FlagType, so the lookup by type returns a list.
    /// </summary>
    private readonly ResDictionaryList<int, LeagueFlagConfig> m_jiaZuFlagConfigsDic = new(row => row.FlagType);
    private readonly Dictionary<uint, float> m_jiaZuParamConfigs = [];
    private readonly ResDictionary<uint, LeagueTaskConfig> m_jiaZuTaskConfigsDic = new(row => row.TaskID);
    private readonly ResList<LeagueTaskRewardConfig> m_jiaZuTaskProgressConfigsLst = new();
    private readonly ResList<LeagueBuildConfig> m_jiaZuBuildConfigList = new();
    /// <summary>
    /// Row order matters here: GetJiaZuBuildBgCfg takes the last row whose LevelMin is not above
    /// the level, so rows must stand by rising LevelMin. With bands from 1, 5 and 10, level 7 gets
    /// the row of 5; a level below the first band gets null.
    /// </summary>
    private readonly ResList<LeagueBuildBackGroundResConfig> m_jiaZuBuildBgConfigList = new();
    private readonly ResDictionary<uint, LeagueDiscountStoreConfig> m_jiaZuDiscountStoreConfigsDic = new(row => row.DiscountGiftID);
    private readonly ResDictionaryList<uint, LeagueSayConfig> m_dicJiaZuStoreSayListCfg = new(row => row.SayTextID);
    private readonly ResList<LeagueActivityConfig> m_jiaZuActivity = new();
    private readonly ResDictionary<int, LeagueSystemConfig> m_dictSystemCfg = new(row => row.ID);

    public JiaZuCfgMgr()
    {
        // A table that can't be read counts as empty, and the indexer lets the later of two rows
        // with the same FuncID win instead of throwing.
        foreach (var row in ResBinUtil.ReadResBin<LeagueParamConfig>() ?? [])
            m_jiaZuParamConfigs[row.FuncID] = row.Param;
    }

    public List<LeagueGradeConfig> GetAllJiaZuGradeCfg() => m_jiaZuGradeConfigsDic.RawList;

    public LeagueGradeConfig? GetJiaZuGradeConfigByLv(int lv) => m_jiaZuGradeConfigsDic.Get(lv);

    public LeaguePrivilegeConfig? GetJiaZuGrantConfigById(int id) => m_jiaZuGrantConfigsDic.Get(id);

    public List<LeaguePrivilegeConfig> GetJiaZuGrantConfigs() => m_jiaZuGrantConfigsDic.RawList;

    public List<LeagueFlagConfig>? GetJiaZuFlagConfigsByType(int type) => m_jiaZuFlagConfigsDic.Find(type);

    /// <summary>
    /// An absent parameter gives 0, which the caller can't tell from a stored 0; take care before
    /// dividing by the result.
    /// </summary>
    public float GetFloatParam(LeagueParamType paramId) => m_jiaZuParamConfigs.GetValueOrDefault((uint)paramId);

    public List<LeagueBuildConfig> GetJiaZuBuildConfigList() => m_jiaZuBuildConfigList.Data;

    /// <summary>The art of the last band that the guild's level reaches.</summary>
    public LeagueBuildBackGroundResConfig? GetJiaZuBuildBgCfg(int lv) => m_jiaZuBuildBgConfigList.Data.FindLast(row => row.LevelMin <= lv);

    public List<LeagueActivityConfig> GetActivityConfigs() => m_jiaZuActivity.Data;

    public List<LeagueTaskRewardConfig> GetJiaZuTaskProgressConfigLst() => m_jiaZuTaskProgressConfigsLst.Data;

    public List<LeagueTaskConfig> GetJiaZuTaskConfigLst() => m_jiaZuTaskConfigsDic.RawList;

    public LeagueDiscountStoreConfig? GetDiscountStoreConfigById(uint id) => m_jiaZuDiscountStoreConfigsDic.Get(id);

    public List<LeagueSayConfig>? GetLeagueSayConfigsById(uint sayTextID) => m_dicJiaZuStoreSayListCfg.Find(sayTextID);

    public LeagueSystemConfig? GetSystemCfg(int id) => m_dictSystemCfg.Get(id);
}
