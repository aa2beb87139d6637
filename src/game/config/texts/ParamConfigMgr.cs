/*
 * Copies two tables into dictionaries when the instance is constructed, so that the getters only
 * look up by FuncID.
 */
namespace Holm.Game;

/// <summary>The numeric parameters of the game. A missing one reads 0.</summary>
public sealed class ParamConfigMgr : Singleton<ParamConfigMgr>
{
    private readonly Dictionary<int, float> m_dictVal = [];
    private readonly Dictionary<int, BattleParamConfig> m_battleDictVal = [];

    public ParamConfigMgr()
    {
        // The indexer overwrites, so the last row of a FuncID wins, where ReadResBinDict would end
        // the read; a table that can't be read leaves its dictionary empty.
        foreach (var row in ResBinUtil.ReadResBin<FuncParamConfig>() ?? [])
            m_dictVal[row.FuncID] = row.FuncVal;
        foreach (var row in ResBinUtil.ReadResBin<BattleParamConfig>() ?? [])
            m_battleDictVal[row.FuncID] = row;
    }

    public float GetFloatParam(int paramID) => m_dictVal.GetValueOrDefault(paramID);

    /// <summary>Without its fraction.</summary>
    public int GetIntParam(int paramID) => (int)GetFloatParam(paramID);

    public BattleParamConfig? GetBattleParam(int paramID) => m_battleDictVal.GetValueOrDefault(paramID);
}
