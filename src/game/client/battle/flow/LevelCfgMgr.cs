/*
 * Answers questions about chapters, stages, maps and wish pools from config tables. Each table is
 * a field that names its key with a selector, and most methods are thin lookups by that key.
 * Questions that go by chapter type, difficulty or number search the raw rows of the chapter table
 * instead. A caller has to be ready for null from the keyed lookups and for an empty list from the
 * type searches.
 */
namespace Holm.Game;

/// <summary>Chapters, their stages and maps, and what goes with them.</summary>
public sealed partial class LevelCfgMgr : Singleton<LevelCfgMgr>
{
    private readonly ResDictionary<int, ChapterConfig> m_dictChapterCfg = new(row => row.ChapterID);
    private readonly ResDictionary<uint, LevelBaseConfig> m_dictLevelCfg = new(row => row.LevelID);
    /// <summary>
    /// Holds the same row type as the table above, grouped by chapter so that one id gives its
    /// stages.
    /// </summary>
    private readonly ResDictionaryList<int, LevelBaseConfig> m_LevelBaseConfig = new(row => row.ChapterID);
    private readonly ResDictionary<uint, LevelMapConfig> m_dictLevelMapCfg = new(row => row.MapID);
    private readonly ResDictionaryList<int, ChapterBoxConfig> m_dictListChapterBoxCfg = new(row => row.ChapterID);
    private readonly ResDictionary<byte, GrowUpWayConfig> m_dictStrengthenWaysCfg = new(row => row.GrowUpWayID);
    private readonly ResDictionary<int, ChapterPreviewConfig> m_chapterPreviewConfigDic = new(row => row.ChapterID);
    /// <summary>
    /// A row is found by pool and level together; the pool id alone doesn't name one.
    /// </summary>
    private readonly ResDictionary2<int, int, WishPoolConfig> m_dicWishPoolCfg = new(row => row.WishPoolID, row => row.Level);
    private readonly ResDictionary<int, WishPoolOptionConfig> m_dicOptionCfg = new(row => row.OptionID);
    private readonly ResDictionaryList<int, WishPoolOptionLibCfg> m_dicWishPoolOptionLibCfgList = new(row => row.OptionID);
    private readonly ResDictionary<int, SampleLevelConfig> m_dicSampleLevelCfg = new(row => row.ID);

    /// <summary>0 when there is none.</summary>
    public int TowerChapterID => GetChapterCfgsByChapterType(ChapterType.CHAPTER_TYPE_TOWER) is [var tower, ..] ? tower.ChapterID : 0;

    public ChapterConfig? GetChapterCfg(int chapterId) => m_dictChapterCfg.Get(chapterId);

    /// <summary>
    /// An id without a row counts as a normal chapter, so this can't tell a missing chapter from a
    /// normal one.
    /// </summary>
    public ChapterType GetChapterType(int chapterId) =>
        (ChapterType?)GetChapterCfg(chapterId)?.ChapterType ?? ChapterType.CHAPTER_TYPE_NORMAL;

    /// <summary>
    /// Builds a fresh list, so a caller may sort or trim it without disturbing the table.
    /// </summary>
    public List<ChapterConfig> GetAllChapterConfig() => [.. m_dictChapterCfg.RawList];

    public List<ChapterConfig> GetDiffcultAllChapterCfgs(LevelDifficultType difficult, ChapterType chapterType) =>
        m_dictChapterCfg.RawList.FindAll(row => row.Difficult == (int)difficult && row.ChapterType == (int)chapterType);

    /// <summary>
    /// Keeps the table's order, on which TowerChapterID relies when it takes the first row.
    /// </summary>
    public List<ChapterConfig> GetChapterCfgsByChapterType(ChapterType chapterType) =>
        m_dictChapterCfg.RawList.FindAll(row => row.ChapterType == (int)chapterType);

    /// <summary>
    /// Difficulty isn't looked at: if two rows share type and number, the first in the table wins.
    /// </summary>
    public ChapterConfig? GetChapterConfig(ChapterType chapterType, int chapterNum) =>
        m_dictChapterCfg.RawList.Find(row => row.ChapterType == (int)chapterType && row.ChapterNum == chapterNum);

    public List<LevelBaseConfig>? GetLevelCfgs(int chapterID) => m_LevelBaseConfig.Find(chapterID);

    public LevelBaseConfig? GetLevelBaseCfg(uint levelId) => m_dictLevelCfg.Find(levelId);

    public LevelMapConfig? GetMapCfg(uint mapId) => m_dictLevelMapCfg.Get(mapId);

    public List<ChapterBoxConfig>? GetChapterBoxCfg(int chapterId) => m_dictListChapterBoxCfg.Find(chapterId);

    public GrowUpWayConfig? GetGrowUpWayConfig(byte id) => m_dictStrengthenWaysCfg.Get(id);

    public ChapterPreviewConfig? GetChapterPreviewConfig(int chapterId) => m_chapterPreviewConfigDic.Get(chapterId);

    public WishPoolConfig? GetWishPoolCfg(int poolID, int lv) => m_dicWishPoolCfg.Find(poolID, lv);

    public WishPoolOptionConfig? GetOptionCfg(int optionID) => m_dicOptionCfg.Get(optionID);

    public List<WishPoolOptionLibCfg>? GetOptionCfgList(int optionID) => m_dicWishPoolOptionLibCfgList.Find(optionID);

    public SampleLevelConfig? GetSampleLevelCfg(int id) => m_dicSampleLevelCfg.Find(id);
}
