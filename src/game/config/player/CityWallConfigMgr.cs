namespace Holm.Game;

/// <summary>The levels of the city wall.</summary>
public sealed class CityWallConfigMgr : Singleton<CityWallConfigMgr>
{
    private readonly ResDictionary<int, CityWallConfig> m_dictCityWallUpgradeCfg = new(row => (int)row.Level);

    /// <summary>Null above the highest level.</summary>
    public CityWallConfig? GetCityWallUpgradeConfig(int level) => m_dictCityWallUpgradeCfg.Find(level);
}
