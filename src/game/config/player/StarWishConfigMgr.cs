namespace Holm.Game;

/// <summary>The star wish: its levels, the breakthroughs between them, and the grades of its options.</summary>
public sealed class StarWishConfigMgr : Singleton<StarWishConfigMgr>
{
    private readonly ResDictionary<int, StarWishLevelConfig> m_dictStarWishUpLevelCfg = new(row => (int)row.Level);
    private readonly ResDictionary<int, StarWishBreakConfig> m_dictStarWishBreakCfg = new(row => (int)row.Stage);
    private readonly ResDictionary<ulong, StarWishOptionUpConfig> m_dictStarWishUpGradeCfg = new(row =>
        ResBinUtil.Make64Key(row.OptionType, row.JieJi)
    );

    public StarWishLevelConfig? GetStarWishUpLevelConfig(int level) => m_dictStarWishUpLevelCfg.Get(level);

    /// <summary>Null at the highest level.</summary>
    public StarWishLevelConfig? GetNextStarWishUpLevelConfig(int level) => m_dictStarWishUpLevelCfg.Find(level + 1);

    /// <summary>Null at the highest grade.</summary>
    public StarWishOptionUpConfig? GetNextStarWishUpGradeConfig(uint type, uint grade) =>
        m_dictStarWishUpGradeCfg.Find(ResBinUtil.Make64Key(type, grade + 1));

    public StarWishBreakConfig? GetStarWishBreakConfig(int stage) => m_dictStarWishBreakCfg.Get(stage);

    public StarWishOptionUpConfig? GetStarWishUpGradeConfig(uint type, uint grade) =>
        m_dictStarWishUpGradeCfg.Get(ResBinUtil.Make64Key(type, grade));
}
