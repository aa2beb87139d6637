/*
 * Floors are looked up by LevelNO and numeric settings by TowerFuncType, from two tables that
 * don't depend on each other.
 */
namespace Holm.Game;

/// <summary>The floors of the climbing tower.</summary>
public sealed class ElementTowerConfigMgr : Singleton<ElementTowerConfigMgr>
{
    private readonly ResDictionary<int, TowerConfig> m_dicTowerConfig = new(row => row.LevelNO);
    private readonly ResDictionary<int, TowerFuncConfig> m_dicTowerFuncConfig = new(row => row.FuncID);

    /// <summary>
    /// A missing row reads as 0, so the caller can't tell it from a parameter that is set to 0.
    /// </summary>
    public int GetFuncParam(TowerFuncType towerFuncType) => m_dicTowerFuncConfig.Get((int)towerFuncType)?.FuncParam ?? 0;

    /// <summary>Null above the last floor.</summary>
    public TowerConfig? GetTowerConfig(int LevelNO) => m_dicTowerConfig.Get(LevelNO);

    public List<TowerConfig> GetAllTowerConfig() => m_dicTowerConfig.RawList;
}
