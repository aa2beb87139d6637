/*
 * Keeps the star challenge's state as last pushed and answers questions about stars, boxes and the
 * red dot. StarChallengeNetMgr passes a copy of each push to UpdateData, which stores it, sets the
 * current library and then tells the listeners. The rows come from the configuration and the
 * progress from the push; EntryAt joins them by index and FindEntry by chapter ID. Logging out
 * clears both the data and the library.
 */
namespace Holm.Game;

/// <summary>This week's star challenge. An ordinary chapter's stars are a bit for each condition, those of the bosses a number.</summary>
public sealed partial class StarChallengeDataMgr : BaseLogicSys<StarChallengeDataMgr>
{
    public const ActivityType Activity = ActivityType.ACTIVITY_TYPE_STAR_CHALLENGE;

    /// <summary>
    /// Three conditions, one bit each; a chapter with all its stars has the value 7.
    /// </summary>
    private const int AllStars = 0b111;

    public CSNotifyStarChallengeData? Data { get; private set; }

    /// <summary>
    /// Never null: without data, or without rows for the library, the list is empty.
    /// </summary>
    public List<StarChallengeChapterConfig> Chapters =>
        StarChallengeConfigMgr.Instance.GetStarChallengeChapterConfigs(Data?.LibID ?? 0) ?? [];

    /// <summary>From 1; 0 while the mode is closed.</summary>
    public static uint GetCurOpenDay() =>
        ActivityDataMgr.Instance.GetActivityEntry(Activity) is { } entry ? (uint)TimeUtil.DaysSince(entry.OpenTime) + 1 : 0;

    public static bool IsBoss(StarChallengeChapterConfig row) => row.ChapterType == (int)StarChallengeChapterType.STAR_CHALLENGE_BOSS;

    /// <summary>
    /// The day matters only to rows whose InitChapter is 0. Such a row with UnlockTime 4 is too
    /// early on day 3 and open on day 4.
    /// </summary>
    public static bool IsTooEarly(StarChallengeChapterConfig row, uint day) => row.InitChapter == 0 && day < row.UnlockTime;

    public void UpdateData(CSNotifyStarChallengeData data)
    {
        Data = data;
        // Data and library must both be set before the event, as listeners read them while it
        // runs.
        StarChallengeConfigMgr.Instance.CurrentLib = data.LibID;
        GameEvent.Get<IChallenge>().OnStarChallengeDataUpdate();
    }

    public override void OnRoleLogout()
    {
        Data = null;
        StarChallengeConfigMgr.Instance.CurrentLib = 0;
    }

    /// <summary>
    /// A condition once met stays met: 001 and 100 give 101.
    /// </summary>
    public int GetOverallTaskState(short oldState, short newState) => oldState | newState;

    /// <summary>
    /// The mask drops bits beyond the three conditions, so 101 gives 2 and the result is at most 3.
    /// </summary>
    public int GetTaskFinishCnt(short starCnt) => int.PopCount(starCnt & AllStars);

    /// <summary>
    /// Only the first ChapterCnt entries are searched. Null means no data or no entry for the
    /// chapter.
    /// </summary>
    public CSStarChallengeChapterEntry? FindEntry(int chapterId) =>
        Data?.ChapterList.Take(Data.ChapterCnt).FirstOrDefault(entry => entry.ChapterID == chapterId);

    /// <summary>Entries belong to the rows of the library by their order.</summary>
    public CSStarChallengeChapterEntry? EntryAt(int index) => index >= 0 && index < Data?.ChapterCnt ? Data.ChapterList[index] : null;

    /// <summary>The number of a chapter's stars when those of a fight are added to what the player has.</summary>
    public int GetTaskFinishCntOneChapter(int chapterId, short curLevelStarCnt, int libId)
    {
        if (Data == null)
            return 0;
        var stored = FindEntry(chapterId)?.Star ?? 0;
        // A boss's stars are a number, so the better fight counts: 2 stored and 3 now give 3. A
        // libId of 0 stands for the current library.
        if (StarChallengeConfigMgr.Instance.CheckIsBossChapter(libId == 0 ? Data.LibID : libId, chapterId))
            return Math.Max(curLevelStarCnt, stored);
        // Conditions met in different fights add up: 011 stored and 110 now give 111, three stars,
        // though neither fight met them all.
        return GetTaskFinishCnt((short)GetOverallTaskState(stored, curLevelStarCnt));
    }

    public bool HasTodayChallenge() => TimeUtil.IsToday(ClientSaveData.Instance.GetSaveData<ActorSaveData>().LastStarChallengeTime);

    /// <summary>
    /// Counts the boxes that the stars reach and compares with those received: boxes at 3, 6 and 9
    /// with 7 stars give 2, so one received box leaves one waiting. The count stops at the first
    /// box out of reach and so needs them in rising order. Without data the comparison with null is
    /// false.
    /// </summary>
    public bool HasBoxToGet(int curStar) =>
        Data?.RecvProgressAwardCnt
        < StarChallengeConfigMgr.Instance.GetAllStarChallengeProgressConfig().TakeWhile(box => box.StarCnt <= curStar).Count();

    /// <summary>Not played today, an open chapter lacks a star, or a box waits.</summary>
    public bool NeedRed(bool checkActivityOpen)
    {
        if (ActivityDataMgr.Instance.GetActivityEntry(Activity) is not { } run || Data == null || Chapters.Count == 0)
            return false;
        var now = TimeUtil.GetServerSeconds();
        // An OpenTime of 0 means no limits in time. The result matters only when the caller asks
        // for the check.
        var isOver = run.OpenTime != 0 && (now < run.OpenTime || now > run.EndTime);
        if (checkActivityOpen && (isOver || !FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_STAR_CHALLENGE)))
            return false;
        if (!HasTodayChallenge())
            return true;

        var total = 0;
        // Stops at the first row that is still too early, so later rows don't count. The index
        // pairs a row with its entry.
        foreach (var (i, row) in Chapters.TakeWhile(static row => !IsTooEarly(row, GetCurOpenDay())).Index())
        {
            var stars = EntryAt(i)?.Star ?? 0;
            // A chapter without an entry has 0 stars and so turns the dot red. A boss lacking
            // stars doesn't; its number only goes into the total.
            if (!IsBoss(row) && stars != AllStars)
                return true;
            total += IsBoss(row) ? stars : GetTaskFinishCnt(stars);
        }
        // Reached only when the open ordinary chapters have all their stars, so just a waiting box
        // can still ask for the dot.
        return HasBoxToGet(total);
    }
}

public sealed class StarChallengeNetMgr : DataCenterModule<StarChallengeNetMgr>
{
    /// <summary>
    /// The manager keeps the data after the handler has returned, so it gets a clone and not the
    /// pushed message itself.
    /// </summary>
    public override void Init() =>
        Net.On<CSNotifyStarChallengeData>(static push => StarChallengeDataMgr.Instance.UpdateData(ProtoUtil.Clone(push)));

    /// <summary>Opens all boxes that the stars reach.</summary>
    public static void GetProcessAwardReq() =>
        Net.Ask<CSRecvStarChallengeAwardRes>(new CSRecvStarChallengeAwardReq(), static reply => BootyHelper.ShowRewards(reply.BootyList));
}
