/*
 * Keeps the best won stage and the time of the win for each chapter, and tells from them which
 * chapters and functions are open. Reach raises a record and reports it, Forget drops one, and
 * Fill writes the state into the client's role data. The struct itself holds only the player; the
 * records live in his saved State, so each copy of the struct sees the same ones.
 */
namespace Holm.Server;

/// <summary>How far a player has come in the chapters, and what that has opened.</summary>
internal readonly struct Progress(Player player)
{
    private Dictionary<int, Best> Chapters => player.State<State>().Chapters;
    private Tables Tables => player.World.Tables;

    /// <summary>The furthest normal chapter that is won; null before the first.</summary>
    public ChapterConfig? LastWon => Normal(HasWon).LastOrDefault();

    /// <summary>The furthest normal chapter with a won stage, or else the first.</summary>
    public ChapterConfig Furthest => Normal(HasBegun).LastOrDefault() ?? Normal(static _ => true).First();

    /// <summary>
    /// A chapter without a record yields the default Best, whose time is 0, so it counts as not
    /// won.
    /// </summary>
    public bool HasWon(int chapter) => Chapters.GetValueOrDefault(chapter).FirstPassTime > 0;

    public int BestStage(int chapter) => Chapters.GetValueOrDefault(chapter).MaxStage;

    public bool IsOpen(ChapterConfig chapter)
    {
        // A lambda in a struct can't capture this, so it works on a copy, which reads the same
        // records.
        var self = this;
        return chapter.IsLocked == 0
            && player.Level >= chapter.UnlockLevel
            && chapter.UnlockChapterCondition.All(before => before == 0 || self.HasWon(before));
    }

    public bool IsOpen(FuncOpenConfig function) =>
        player.Level >= function.OpenLevel
        && player.RoleDay >= function.CreateRoleDay
        && (function.OpenChapter == 0 || HasWon((int)function.OpenChapter));

    /// <summary>Notes a won stage; the chapter's last one wins it.</summary>
    public void Reach(ChapterConfig chapter, int stage)
    {
        // With 10 stages, Reach 4 stores (4, 0), a later 3 returns here, and 10 stores (10, now).
        // Replaying stage 10 returns here too, which keeps the time of the first win.
        var before = Chapters.GetValueOrDefault(chapter.ChapterID);
        if (stage <= before.MaxStage)
            return;

        Chapters[chapter.ChapterID] = new Best(stage, stage >= chapter.StageCount ? player.World.Clock.Now : 0);
        player.Reached(BehaviorType.BEHAVIOR_CHAPTER_REACH, stage, chapter.ChapterID);
        player.NoteProgress();
    }

    /// <summary>For modes that begin anew each week.</summary>
    public void Forget(int chapter)
    {
        if (Chapters.Remove(chapter))
            player.Dirty(RolePart.Progress);
    }

    public void Fill(CSRoleData data)
    {
        var self = this;
        var all = Tables.All<ChapterConfig>().OrderBy(chapter => chapter.ChapterID).ToList();

        // The client keeps no list of open chapters for the later modes.
        var listed = all.Where(chapter => chapter.ChapterType <= (int)ChapterType.CHAPTER_TYPE_LEAGUE_BOSS);
        // An open chapter that is not begun is listed too, with MaxStage 0.
        data.LevelData.UnlockCount = data.LevelData.UnlockList.Fill(
            LastOfEachKind(listed.Where(IsOpen))
                .Select(chapter => new CSUnLockChapterInfo
                {
                    ChapterType = chapter.ChapterType,
                    ChapterID = chapter.ChapterID,
                    Difficult = chapter.Difficult,
                    MaxStage = self.BestStage(chapter.ChapterID),
                })
        );

        // Begun means a stage above 0, which only a stored record can have, so the lookup by key
        // for FirstPassTime below can't fail.
        var played = all.FindAll(chapter => self.HasBegun(chapter.ChapterID));
        data.BattleRecordData.ChapterDataCount = data.BattleRecordData.ChapterDataList.Fill(
            played.Select(chapter => new CSChapterDataEntry
            {
                Chapter = { ChapterID = chapter.ChapterID, Difficult = chapter.Difficult },
                MaxStage = self.BestStage(chapter.ChapterID),
                FirstPassTime = self.Chapters[chapter.ChapterID].FirstPassTime,
            })
        );
        data.BattleSimpleRecordData.SimpleChapterDataCount = data.BattleSimpleRecordData.SimpleChapterDataList.Fill(
            LastOfEachKind(played)
                .Select(chapter => new CSSimpleChapterDataEntry
                {
                    ChapterType = chapter.ChapterType,
                    Difficult = chapter.Difficult,
                    ChapterID = chapter.ChapterID,
                    MaxStage = self.BestStage(chapter.ChapterID),
                })
        );
    }

    /// <summary>
    /// Reach drops stages of 0 or less, so a stored record always means a begun chapter.
    /// </summary>
    private bool HasBegun(int chapter) => BestStage(chapter) > 0;

    /// <summary>
    /// Sorted by ChapterID, not ChapterNum: the last one, which callers take as the furthest, is
    /// the one with the highest ID.
    /// </summary>
    private IEnumerable<ChapterConfig> Normal(Func<int, bool> which) =>
        Tables
            .All<ChapterConfig>()
            .Where(chapter => chapter.ChapterType == (int)ChapterType.CHAPTER_TYPE_NORMAL && which(chapter.ChapterID))
            .OrderBy(chapter => chapter.ChapterID);

    private static IEnumerable<ChapterConfig> LastOfEachKind(IEnumerable<ChapterConfig> chapters) =>
        chapters.GroupBy(chapter => (chapter.ChapterType, chapter.Difficult)).Select(kind => kind.MaxBy(chapter => chapter.ChapterID)!);

    private readonly record struct Best(int MaxStage, uint FirstPassTime);

    [Saved("Progress.State")]
    private sealed class State
    {
        public Dictionary<int, Best> Chapters = [];
    }
}
