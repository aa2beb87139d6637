/*
 * Answers questions about a chapter by first finding its row: GetStarChallengeChapterConfigs picks
 * the library, replacing 0 with CurrentLib, and GetStarChallengeChapterConfig searches that
 * library for the chapter. IsBoss then decides where rewards and star counts come from: the boss
 * table that all boss chapters share, or the chapter's own row. CurrentLib has to be set before
 * library 0 is asked for, because until then the lookup uses key 0 itself.
 */
namespace Holm.Game;

/// <summary>The star challenge: libraries of chapters, their star conditions and rewards. Library 0 is the one that the player is in.</summary>
public sealed class StarChallengeConfigMgr : Singleton<StarChallengeConfigMgr>
{
    private readonly ResDictionaryList<int, StarChallengeChapterConfig> m_starChallengeChapterConfigDic = new(row => row.LibID);
    private readonly ResDictionary<int, StarChallengeProgressConfig> m_starChallengeProgressConfigDic = new(row => row.StarCnt);
    private readonly ResDictionary<int, StarChallengeStarConditionConfig> m_starChallengeConditionCfgDict = new(row => row.ConditionID);
    private readonly ResDictionary<int, StarChallengeBossBootyConfig> m_starChallengeBossBootyDict = new(row => row.StarCnt);
    private readonly ResDictionary<int, StarChallengeLibConfig> m_starChallengeLIbCFgDict = new(row => row.LibID);

    /// <summary>The one that the server chose for the player; 0 before it did.</summary>
    public int CurrentLib { get; set; }

    public List<StarChallengeChapterConfig>? GetStarChallengeChapterConfigs(int libId) =>
        m_starChallengeChapterConfigDic.Find(libId != 0 ? libId : CurrentLib);

    /// <summary>
    /// Chapter ids are only searched within one library, so both numbers are needed to name a
    /// chapter. An unknown library and an unknown chapter both give null.
    /// </summary>
    public StarChallengeChapterConfig? GetStarChallengeChapterConfig(int lib, int chapterId) =>
        GetStarChallengeChapterConfigs(lib)?.Find(row => row.ChapterID == chapterId);

    public List<StarChallengeProgressConfig> GetAllStarChallengeProgressConfig() => m_starChallengeProgressConfigDic.RawList;

    /// <summary>
    /// One reward id for each row of the boss table, in table order. The list is new on each call.
    /// </summary>
    public List<int> GetBoosBootyCfg() => m_starChallengeBossBootyDict.RawList.ConvertAll(row => row.BootyID);

    /// <summary>
    /// Unlike in the chapter lookups, 0 is not replaced by CurrentLib here; pass the real library
    /// id.
    /// </summary>
    public StarChallengeLibConfig? GetChallengeLibConfig(int lib) => m_starChallengeLIbCFgDict.Get(lib);

    public string GetTaskDes(int taskType) => m_starChallengeConditionCfgDict.Get(taskType)?.Desc ?? "";

    public bool CheckIsBossChapter(int lib, int chapterId) => IsBoss(GetStarChallengeChapterConfig(lib, chapterId));

    /// <summary>The reward of each star; boss chapters share theirs.</summary>
    public List<int> GetStarBootyList(int libId, int chapterId)
    {
        var chapter = GetStarChallengeChapterConfig(libId, chapterId);
        if (IsBoss(chapter))
            return GetBoosBootyCfg();
        // Zeros are empty places and are dropped, so 101, 0, 103 becomes 101, 103 and later
        // rewards move up. An unknown chapter gives an empty list.
        return [.. (chapter?.StarBootyList ?? []).Where(booty => booty != 0)];
    }

    /// <summary>
    /// Conditions of type 0 are left out, as they ask for nothing. An unknown chapter gives null
    /// here, where GetStarBootyList gives an empty list.
    /// </summary>
    public List<StarChallengeStarConfig>? GetStarTaskInfoList(int libId, int chapterId) =>
        GetStarChallengeChapterConfig(libId, chapterId) is { } chapter
            ? [.. chapter.StarInfo.Where(star => star.ConditionType != 0)]
            : null;

    /// <summary>The most stars that the chapter gives.</summary>
    public int GetMaxStarCurChapter(int lib, int chapterId) =>
        CheckIsBossChapter(lib, chapterId) ? m_starChallengeBossBootyDict.RawList.Count : GetStarTaskInfoList(lib, chapterId)?.Count ?? 0;

    /// <summary>
    /// A null chapter is not a boss, so callers may pass a failed lookup straight in and go on with
    /// the ordinary branch.
    /// </summary>
    private static bool IsBoss(StarChallengeChapterConfig? chapter) =>
        chapter?.ChapterType == (int)StarChallengeChapterType.STAR_CHALLENGE_BOSS;
}
