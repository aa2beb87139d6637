/*
 * Serves the level tables by id, each read once, at its first lookup or, for monster and
 * born-point pools, by Preload. Waves and monster pools have several rows per id and come back as
 * lists; the rest give one row. An unknown id gives null. Cell indexes are stored as text in
 * chapter and trial rows and are parsed anew at each call, so callers get a list of their own.
 */
namespace Holm.Battle;

/// <summary>Chapters, levels and their waves, and the rows of the trial, tower and gold-match modes.</summary>
public sealed class LevelCfgMgr : FSingleton<LevelCfgMgr>
{
    private readonly ResDictionary<uint, LevelBaseConfig> m_dictLevelBaseCfg = new(row => row.LevelID);
    private readonly ResDictionary<int, ChapterConfig> m_dictChapterCfg = new(row => row.ChapterID);
    /// <summary>
    /// Rows keep their file order within a level, so the order of waves in the list is that of the
    /// table.
    /// </summary>
    private readonly ResDictionaryList<uint, LevelWaveConfig> m_levelWaveDicList = new(row => row.LevelID);
    private readonly ResDictionaryList<uint, MonsterPoolConfig> m_waveMonsterPools = new(row => row.MonsterPoolID);
    private readonly ResDictionary<uint, BornPointPoolConfig> m_dicBornPools = new(row => row.BornPointPoolID);
    private readonly ResDictionary<int, TrialRandEffectConfig> m_dicTrialRandEffectCfg = new(row => row.EffectID);
    private readonly ResDictionary<int, TowerConfig> m_dicTowerCfg = new(row => row.LevelNO);
    private readonly ResDictionary<int, TrialInitGridConfig> m_dicInitGridCfg = new(row => row.GridID);
    /// <summary>
    /// As in the other single-row tables here, a repeated key stops the indexing: rows before it
    /// can still be found, later ones can't.
    /// </summary>
    private readonly ResDictionary<int, GoldMatchBootyConfig> m_dicGoldMatchBootyCfg = new(row => row.ItemID);

    /// <summary>What a fight begins with.</summary>
    public void Preload() => _ = (m_waveMonsterPools.Data, m_dicBornPools.Data);

    public LevelBaseConfig? GetLevelBaseCfg(uint levelID) => m_dictLevelBaseCfg.Find(levelID);

    public ChapterConfig? GetChapterCfg(int chapterId) => m_dictChapterCfg.Find(chapterId);

    public List<LevelWaveConfig>? GetLevelWaves(uint levelID) => m_levelWaveDicList.Find(levelID);

    public List<MonsterPoolConfig>? GetWaveMonsterList(uint pool) => m_waveMonsterPools.Find(pool);

    public BornPointPoolConfig? GetBronPoolConfig(uint id) => m_dicBornPools.Find(id);

    public TrialRandEffectConfig? GetTrialRandEffectCfg(int effectID) => m_dicTrialRandEffectCfg.Find(effectID);

    public TowerConfig? GetTowerCfg(int stage) => m_dicTowerCfg.Find(stage);

    public TrialInitGridConfig? GetTrialInitGridConfig(int gridID) => m_dicInitGridCfg.Find(gridID);

    public GoldMatchBootyConfig? GetGoldMatchBootyCfg(int itemID) => m_dicGoldMatchBootyCfg.Find(itemID);

    /// <summary>
    /// Null means there was no chapter; a chapter with an empty text gives an empty list.
    /// </summary>
    public List<int>? GetChapterUnlockIdx(ChapterConfig? chapterConfig) =>
        chapterConfig == null ? null : ParseIndexes(chapterConfig.InitUnlockGridIdxs);

    /// <summary>
    /// Null means the grid id has no row, which differs from a row that unlocks no cells.
    /// </summary>
    public List<int>? GetTrialUnlockIdx(int gridID) =>
        GetTrialInitGridConfig(gridID) is { } row ? ParseIndexes(row.InitUnlockGridIdxs) : null;

    /// <summary>The cells of a trial's first bag that have a build.</summary>
    public List<int>? GetTrialEffectIdx(int gridID) => GetTrialInitGridConfig(gridID) is { } row ? ParseIndexes(row.EffectGridIdxs) : null;

    private static List<int> ParseIndexes(string text)
    {
        var indexes = new List<int>();
        // Empty pieces are dropped silently, while pieces that aren't numbers are skipped with a
        // warning. So "3||x|7" gives 3 and 7 and one warning.
        foreach (var piece in text.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            if (int.TryParse(piece, out var index))
                indexes.Add(index);
            else
                BLogger.Warning("InitUnlockGridIdxs error: {0}", text);
        }
        return indexes;
    }
}
