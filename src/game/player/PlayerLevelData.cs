/*
 * Tracks chapter progress, with one group per chapter type and one entry per configured chapter in
 * it. InitData empties the entries and fills in the unlocked chapters, InitBattleRecordData adds
 * records of single chapters, and InitBattleSimpleRecordData replaces the list of furthest
 * chapters and marks what must have been won. Waves that no message named are worked out from that
 * list when they are read, by way of PlayerData.Current.
 */
namespace Holm.Game;

/// <summary>How far a player has come in one chapter.</summary>
public sealed class ChapterInfo(LevelDifficultType difficultType, ChapterType chapterType, int chapterId)
{
    /// <summary>
    /// 0 stands for not known yet. The getter of MaxPassStage then tries to work the value out, and
    /// keeps a result above 0 until it is set again or reset.
    /// </summary>
    private int m_maxStage;

    public LevelDifficultType DifficultType => difficultType;
    public ChapterType ChapterType => chapterType;
    public int ChapterID => chapterId;
    public uint FirstPassTime { get; set; }

    /// <summary>Above 0 once the chapter is won.</summary>
    public int PassCount { get; set; }
    public int BattleCount { get; set; }
    public uint LastBattleTime { get; set; }
    public int DailyBattleCount { get; set; }
    public int DailyMaxStage { get; set; }
    public int BattleStar { get; set; }

    /// <summary>The last wave that was won. The server leaves out early chapters; they follow from the role's furthest one.</summary>
    public int MaxPassStage
    {
        get
        {
            // A known value is returned without a lookup. Without a role, or without a record for
            // this type and difficulty, the stored value is returned as it is.
            if (m_maxStage >= 1 || PlayerData.Current?.LevelData.GetSimpleRecordData((int)DifficultType, (int)ChapterType) is not { } best)
                return m_maxStage;
            // With chapter 5, wave 3 as the furthest record, chapter 4 reads as its full
            // StageCount, chapter 5 as 3, and chapter 6 stays 0 and is looked up again at the next
            // read.
            if (best.ChapterID > ChapterID)
                m_maxStage = LevelCfgMgr.Instance.GetChapterCfg(ChapterID)?.StageCount ?? m_maxStage;
            else if (best.ChapterID == ChapterID)
                m_maxStage = best.MaxStage;
            return m_maxStage;
        }
        set => m_maxStage = value;
    }

    public void Reset()
    {
        m_maxStage = 0;
        PassCount = 0;
        BattleCount = 0;
        DailyBattleCount = 0;
        DailyMaxStage = 0;
        BattleStar = 0;
        FirstPassTime = LastBattleTime = 0;
    }
}

/// <summary>The chapters of one type, whatever their difficulty.</summary>
public sealed class ChapterGroupInfo(LevelDifficultType difficultType, ChapterType type, int challengeId)
{
    public LevelDifficultType DifficultType { get; } = difficultType;
    public ChapterType Type { get; } = type;
    public int ChallengeID => challengeId;

    /// <summary>The furthest chapter that may be entered.</summary>
    public int UnlockChapterID { get; set; }
    /// <summary>
    /// Filled once from the configuration, which must be loaded by then. A chapter ID that came
    /// twice within a type would make ToDictionary throw.
    /// </summary>
    public Dictionary<int, ChapterInfo> AllChapterInfos { get; } =
        LevelCfgMgr
            .Instance.GetChapterCfgsByChapterType(type)
            .ToDictionary(row => row.ChapterID, row => new ChapterInfo(difficultType, type, row.ChapterID));

    public ChapterInfo? GetChapterInfo(int chapterId) => AllChapterInfos.GetValueOrDefault(chapterId);

    /// <summary>
    /// Empties the entries in place, so a ChapterInfo held elsewhere stays the valid one.
    /// UnlockChapterID isn't touched.
    /// </summary>
    public void ResetData()
    {
        foreach (var chapter in AllChapterInfos.Values)
            chapter.Reset();
    }
}

/// <summary>How far a player has come in the chapters.</summary>
public sealed class PlayerLevelData
{
    /// <summary>
    /// A type that isn't listed here has no group, so lookups for it or its chapters give null.
    /// </summary>
    private static readonly ChapterType[] s_groupedTypes =
    [
        ChapterType.CHAPTER_TYPE_NORMAL,
        ChapterType.CHAPTER_TYPE_DIFFICULTY,
        ChapterType.CHAPTER_TYPE_TRIAL,
        ChapterType.CHAPTER_TYPE_TOWER,
        ChapterType.CHAPTER_TYPE_LEAGUE_BOSS,
    ];

    private readonly Dictionary<ChapterType, ChapterGroupInfo> m_groups = s_groupedTypes.ToDictionary(
        type => type,
        type => new ChapterGroupInfo(LevelDifficultType.DifficultNormal, type, 0)
    );
    private readonly List<CSSimpleChapterDataEntry> m_battleSimpleRecordDataList = [];

    /// <summary>The type alone chooses the group; the later modes have none.</summary>
    public ChapterGroupInfo? GetChapterGroupInfo(LevelDifficultType difficult, ChapterType chapterType, int challengeID = 0) =>
        m_groups.GetValueOrDefault(chapterType);

    /// <summary>
    /// The difficulty plays no part: the configured type of the chapter leads to the group. Null
    /// when that type has no group or the group lacks the chapter.
    /// </summary>
    public ChapterInfo? GetChapterInfo(LevelDifficultType difficult, int chapterId) => GetGroupOf(chapterId)?.GetChapterInfo(chapterId);

    /// <summary>There is a later one that may be entered.</summary>
    public bool CheckCurChapterIsOpen(int chapterId) => chapterId < GetGroupOf(chapterId)?.UnlockChapterID;

    /// <summary>The furthest chapter in which a wave was won, and that wave.</summary>
    public CSSimpleChapterDataEntry? GetSimpleRecordData(int difficult, int chapterType) =>
        m_battleSimpleRecordDataList.Find(entry => entry.ChapterType == chapterType && entry.Difficult == difficult);

    /// <summary>
    /// Sets a mark and doesn't count wins, so calling it again changes nothing. A chapter without
    /// an entry is passed over.
    /// </summary>
    public void SetChapterInfoPass(LevelDifficultType difficult, int chapterId)
    {
        if (GetChapterInfo(difficult, chapterId) is { } chapter)
            chapter.PassCount = 1;
    }

    /// <summary>
    /// The simple records stay as they are; InitBattleSimpleRecordData replaces them.
    /// </summary>
    public void ResetData()
    {
        foreach (var group in m_groups.Values)
            group.ResetData();
    }

    /// <summary>Forgets all waves; the records that come with it bring them back.</summary>
    public void InitData(CSLevelData data)
    {
        // Has to come before the loop, or it would wipe the waves set there. It clears pass marks
        // and battle counts as well.
        ResetData();
        foreach (var entry in data.UnlockList.Take(data.UnlockCount))
        {
            if (!m_groups.TryGetValue((ChapterType)entry.ChapterType, out var group))
            {
                BLogger.Warning("GetChapterGroupInfo Fail ： Difficult :{0} ChapterType :{1}", entry.Difficult, entry.ChapterType);
                continue;
            }
            // Set ahead of the chapter lookup, so the unlocked chapter counts even when the
            // configuration has no entry for it.
            group.UnlockChapterID = entry.ChapterID;
            if (group.GetChapterInfo(entry.ChapterID) is { } chapter)
                chapter.MaxPassStage = entry.MaxStage;
            else
                BLogger.Warning(
                    "GetChapterInfo Fail ： ChapterID :{0} Difficult :{1} ChapterType :{2} ",
                    entry.ChapterID,
                    entry.Difficult,
                    entry.ChapterType
                );
        }
    }

    /// <summary>
    /// Overwrites the listed chapters and leaves the others alone, so it must run after InitData,
    /// which would wipe it. Chapters without an entry are skipped silently.
    /// </summary>
    public void InitBattleRecordData(CSBattleRecordData data)
    {
        foreach (var entry in data.ChapterDataList.Take(data.ChapterDataCount))
        {
            if (GetChapterInfo((LevelDifficultType)entry.Chapter.Difficult, entry.Chapter.ChapterID) is not { } chapter)
                continue;
            chapter.MaxPassStage = entry.MaxStage;
            chapter.FirstPassTime = entry.FirstPassTime;
        }
    }

    public void InitBattleSimpleRecordData(CSBattleSimpleRecordData data)
    {
        // The new list takes the place of the old one, and its entries are copies that don't
        // belong to the message.
        m_battleSimpleRecordDataList.Clear();
        m_battleSimpleRecordDataList.AddRange(data.SimpleChapterDataList.Take(data.SimpleChapterDataCount).Select(ProtoUtil.Clone));
        // Whoever reached a chapter has won those with lower IDs. With chapter 5 at wave 3 of 10,
        // chapters 1 to 4 are marked and 5 isn't; at wave 10 of 10 it is marked too. Marks are
        // only added here; ResetData takes them away.
        foreach (var best in m_battleSimpleRecordDataList)
        foreach (var row in LevelCfgMgr.Instance.GetChapterCfgsByChapterType((ChapterType)best.ChapterType))
            if (row.ChapterID < best.ChapterID || row.ChapterID == best.ChapterID && best.MaxStage == row.StageCount)
                SetChapterInfoPass((LevelDifficultType)row.Difficult, row.ChapterID);
    }

    private ChapterGroupInfo? GetGroupOf(int chapterId) => m_groups.GetValueOrDefault(LevelCfgMgr.Instance.GetChapterType(chapterId));
}
