/*
 * Reads the battle parameters into a map in the constructor and serves them as fixed-point or
 * whole numbers.
 */
namespace Holm.Battle;

/// <summary>The battle's parameters; one that the table lacks is 0.</summary>
public sealed class ParamConfigMgr : FSingleton<ParamConfigMgr>
{
    private readonly Dictionary<int, FP> m_dictVal = [];

    public ParamConfigMgr()
    {
        // Assigning by index lets a later row with the same id replace an earlier one, where Add
        // would throw.
        foreach (var row in ResBinUtil.ReadResBin<FuncParamConfig>() ?? [])
            m_dictVal[row.FuncID] = row.FuncVal;
    }

    public FP GetFloatParam(FuncIdDef paramID) => m_dictVal.GetValueOrDefault((int)paramID);

    public int GetIntParam(FuncIdDef paramID) => GetFloatParam(paramID).AsInt;

    /// <summary>
    /// Only picks the parameter's id, not its value. Types without a count of their own, such as
    /// RERAND_NONE_TYPE, get BattleParamIdStart.
    /// </summary>
    public BattleParamFuncIdDef GetFuncIDDefByType(ReRandSkillType type) =>
        type switch
        {
            ReRandSkillType.NORMAL_TYPE => BattleParamFuncIdDef.NormalRandomSkillCnt,
            ReRandSkillType.AD_TYPE => BattleParamFuncIdDef.ADRandomSkillCnt,
            _ => BattleParamFuncIdDef.BattleParamIdStart,
        };
}
