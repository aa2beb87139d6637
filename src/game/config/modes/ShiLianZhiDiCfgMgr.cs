namespace Holm.Game;

/// <summary>The trial ground: its random chapters, effects and starting grids, and its score boxes.</summary>
public sealed class ShiLianZhiDiCfgMgr : Singleton<ShiLianZhiDiCfgMgr>
{
    private readonly ResDictionary<int, TrialRandChapterConfig> m_trialRandChapterConfigDic = new(row => row.ID);
    private readonly ResDictionary<int, TrialRandEffectConfig> m_effectConfigDic = new(row => row.EffectID);
    private readonly ResDictionary<int, TrialBoxConfig> m_dicBoxCfg = new(row => row.Score);
    private readonly ResDictionary<int, TrialFuncConfig> m_dicFuncCfg = new(row => row.FuncID);
    private readonly ResDictionary<int, TrialInitGridConfig> m_dicInitGridCfg = new(row => row.GridID);

    public TrialRandEffectConfig? GetEffectConfig(int effid) => m_effectConfigDic.Get(effid);

    public TrialRandChapterConfig? GetRandChapterCfg(int id) => m_trialRandChapterConfigDic.Get(id);

    /// <summary>The table's own list, which the result screen sorts for everyone.</summary>
    public List<TrialBoxConfig> GetBoxCfgList() => m_dicBoxCfg.RawList;

    public int GetFuncVal(int funcId) => m_dicFuncCfg.Get(funcId)?.FuncParam ?? 0;

    public TrialInitGridConfig? GetTrialInitGridConfig(int gridID) => m_dicInitGridCfg.Get(gridID);
}
