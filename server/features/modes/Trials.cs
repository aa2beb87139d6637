/*
 * Draws the day's chapters, bag and effects from the tables and keeps two scores for each player:
 * a sum for plain runs and a best for ranked ones. Admit lets a player into ranked runs only after
 * a plain attempt, Prepare writes the day's rules into the battle, and Settle turns kills into
 * points. TakeBoxes decides which boxes these points have reached, both for a claim and for what
 * is left at the end of the day. All of this is in TrialDay, which is deleted each new day.
 */
namespace Holm.Server;

/// <summary>The trial grounds: each day has its chapters, effects and bag. Kills are points; plain ones add up for boxes, the best ranked run counts for a place.</summary>
internal sealed class Trials() : Mode(ChapterType.CHAPTER_TYPE_TRIAL, FuncType.FUNC_TYPE_TRIAL, CSRankIDCommonList.RANKID_TRIAL)
{
    // Rows of TrialFuncConfig.
    private const int RunsForRankedBox = 1,
        MonsterPoints = 3,
        RankedBox = 4,
        ElitePoints = 5,
        BossPoints = 6,
        RankedChapter = 7,
        HealthForAChapter = 8,
        AttackForAChapter = 9,
        PointsForRankedBox = 10;

    // A ranked trial that is won whole is worth so many monsters. Of the made-up players the best come close to that, and the one in the middle
    // has 40 % of it.
    private const int MostKills = 323;
    /// <summary>
    /// The share is 1 - place ^ 0.73, with the place between 0 and 1. For the middle, 0.5 ^ 0.73 is
    /// about 0.6, which leaves 0.4; the first of 100 is at 0.005 and gets about 0.98.
    /// </summary>
    private const double Steepness = 0.73;

    /// <summary>
    /// Drawn again at each reading, not stored. Tell, Admit and Prepare depend on getting the same
    /// row all day.
    /// </summary>
    private TrialRandChapterConfig Chapters => DrawsOfToday().Pick(Tables.All<TrialRandChapterConfig>(), row => row.Weight);
    /// <summary>
    /// The -1 gives the bag draws of its own, apart from those for the chapters.
    /// </summary>
    private int Grid => DrawsOfToday(-1).Pick(Tables.All<TrialInitGridConfig>(), row => row.Weight).GridID;
    /// <summary>
    /// One effect from each library, weighted within it and drawn by the library's id.
    /// </summary>
    private IEnumerable<TrialRandEffectConfig> Effects =>
        Tables.All<TrialRandEffectConfig>().GroupBy(row => row.LibID).Select(lib => DrawsOfToday(lib.Key).Pick(lib, row => row.Weight));

    public override void Route(Routes routes)
    {
        base.Route(routes);
        routes.On<CSRecvTrialBoxReq, CSRecvTrialBoxRes>(OpenBoxes);
    }

    /// <summary>
    /// Both kinds of box are marked as opened right away, while their contents are rolled only as
    /// the result is read.
    /// </summary>
    public override IEnumerable<Gift> TakeDay(Player player) =>
        TakeBoxes(player, isRanked: false).Concat(TakeBoxes(player, isRanked: true)).SelectMany(id => player.Wallet.Roll(id));

    public override void OnNewDay(Player player, Turn turn)
    {
        // Scores, ranked runs and opened boxes start from nothing together. Keeping OpenedScore
        // without Score would hold back the new day's boxes.
        Store.Delete<TrialDay>(player.Id);
        base.OnNewDay(player, turn);
    }

    // Since everybody's monsters fit him, the made-up players' points don't grow with them: strength only decides who of them is ahead.
    protected override IEnumerable<Score> ScoresOn(int day)
    {
        var order = MadeUpPlayers().OrderByDescending(standing => standing.Attack * FormOf(standing, day)).Select(standing => standing.Id);
        // The half puts each player in the middle of his place, so with 100 of them the shares run
        // from 0.005 to 0.995 and nobody gets exactly all or nothing.
        var places = order.Select((id, index) => KeyValuePair.Create(id, index + 0.5)).ToDictionary();
        return Scores(
            day,
            player => player.State<TrialDay>().RankedScore,
            standing => Math.Round(MostKills * (1 - Math.Pow(places[standing.Id] / places.Count, Steepness))) * Param(MonsterPoints)
        );
    }

    public override void Tell(Player player)
    {
        var (day, attempts) = (player.State<TrialDay>(), AttemptsOf(player));
        var data = new CSNotifyTrialData
        {
            ChallengeCnt = attempts.Used,
            BuyChallengeCnt = attempts.Bought,
            ChallengeRankCnt = day.RankedRuns,
            NormalScore = day.Score,
            CanRank = RankedAttemptsOf(player),
            RankScore = day.RankedScore,
            RecvNormalBoxScore = day.OpenedScore,
            RecvRankBox = day.IsRankedBoxOpen.ToFlag(),
            ID = Chapters.ID,
            InitUnlockGridId = Grid,
        };
        data.EffectSlotCnt = data.EffectSlotList.Fill(
            Effects.Select(row => new CSTrialEffectSlotEntry { SlotID = (short)row.LibID, EffectID = row.EffectID })
        );
        player.Push(data);
    }

    public override void Admit(Player player, ChapterConfig chapter)
    {
        if (chapter.ChapterID == Chapters.NormalChapterID)
        {
            // Plain runs use the mode's common attempts, and the first one used is what opens the
            // ranked runs.
            UseAttempt(player);
            return;
        }

        Refuse.Unless(chapter.ChapterID == Chapters.RankChapterID, Why.Over);
        Refuse.If(RankedAttemptsOf(player) == 0, Texts.Modes.PlainTrialFirst);
        // Ranked runs have a count of their own, raised on entry, so a run that is given up counts
        // too. If two are allowed, the third makes it 3 and is refused.
        Refuse.If(++player.State<TrialDay>().RankedRuns > RankedAttemptsOf(player), Texts.Modes.NoAttempt);
        player.Did(BehaviorType.BEHAVIOR_CHALLENGE, 1, (int)Type);
        TellLater(player);
    }

    public override void Prepare(Player captain, ChapterConfig chapter, Campaign campaign)
    {
        var trial = campaign.Mode.TrialData;
        trial.EffectCnt = trial.EffectList.Fill(Effects.Select(row => row.EffectID));
        trial.UnlockGridIdx = Grid;
        // Only ranked monsters grow with the captain's progress; in a plain trial both ratios are
        // left as they are.
        if (chapter.ChapterID == Chapters.RankChapterID)
            (trial.HPRatio, trial.AtkRatio) = (
                MoreFor(captain, HealthForAChapter).ToFixed(),
                MoreFor(captain, AttackForAChapter).ToFixed()
            );
    }

    // Each day has its own rules.
    public override bool CanGoOn(Campaign campaign) => campaign.Day == Clock.Today;

    protected override bool HasLateScores => true;

    public override void Settle(Player player, Campaign campaign, CSNotifyFinChapter result)
    {
        base.Settle(player, campaign, result);
        var (day, kills) = (player.State<TrialDay>(), campaign.Of(player).Run.KillMonsterNumData);
        // At 3, 10 and 50 points, 20 plain monsters, 2 elites and a boss would make 60 + 20 + 50 =
        // 130.
        result.TrialScore =
            kills.NormalNum * Param(MonsterPoints) + kills.EliteNum * Param(ElitePoints) + kills.BossNum * Param(BossPoints);
        // Looks through all rows and not just today's, since a battle begun yesterday may end
        // after the chapters have changed.
        var isRanked = Tables.All<TrialRandChapterConfig>().Exists(row => row.RankChapterID == campaign.Chapter);
        // A plain run hands back the best score unchanged. A late ranked one counts for the
        // ranking of its own day, and the check below keeps it out of today's RankedScore.
        var isLate = ScoreLate(player, best => isRanked ? Math.Max(best, result.TrialScore) : best);
        if (!isRanked)
            day.Score += result.TrialScore;
        else if (!isLate)
            day.RankedScore = Math.Max(day.RankedScore, result.TrialScore);
        Tell(player);
    }

    /// <summary>What the monsters of his ranked trial have on top, as a share of their own: so many percent for each chapter, one upon the other.</summary>
    private double MoreFor(Player captain, int percent)
    {
        // The percent argument is a row of TrialFuncConfig, not the percentage itself. With 10 %
        // in that row and three chapters above RankedChapter, the result is 1.1 ^ 3 - 1 = 0.331.
        // At or below that chapter, or with nothing won, it is 0.
        var chapters = Math.Max(0, (captain.Progress.LastWon?.ChapterNum ?? 0) - Param(RankedChapter));
        return Math.Pow(1 + Param(percent) / 100.0, chapters) - 1;
    }

    /// <summary>
    /// None until a plain attempt has been used today; Admit and the client's CanRank both go by
    /// this.
    /// </summary>
    private byte RankedAttemptsOf(Player player) => AttemptsOf(player).Used > 0 ? Rules!.RankedCnt : (byte)0;

    private void OpenBoxes(Player player, CSRecvTrialBoxReq request, CSRecvTrialBoxRes reply)
    {
        RequireOpen(player);
        var isRanked = request.Normal == 0;
        // TakeBoxes returns nothing both for an opened box and for one not reached, so the opened
        // one is told apart here.
        Refuse.If(isRanked && player.State<TrialDay>().IsRankedBoxOpen, Why.Claimed);
        var boxes = TakeBoxes(player, isRanked);
        Refuse.If(boxes.Count == 0, Why.NothingToClaim);
        reply.BootyList = boxes.SelectMany(id => player.Wallet.GiveBooty(id)).ToAwards();
        TellLater(player);
    }

    /// <summary>Marks as opened what is reached, and names what is inside.</summary>
    private List<long> TakeBoxes(Player player, bool isRanked)
    {
        var day = player.State<TrialDay>();
        if (isRanked)
        {
            // The ranked box wants enough runs as well as enough points in the best of them, and
            // opens once a day.
            if (day.IsRankedBoxOpen || day.RankedRuns < Param(RunsForRankedBox) || day.RankedScore < Param(PointsForRankedBox))
                return [];
            day.IsRankedBoxOpen = true;
            return [Param(RankedBox)];
        }
        // With 100 opened and a score of 350, boxes at 100, 200, 300 and 400 give those at 200 and
        // 300, and OpenedScore becomes 300.
        var boxes = Tables.All<TrialBoxConfig>().FindAll(box => box.Score > day.OpenedScore && box.Score <= day.Score);
        // The old value is added to the list so that Max has something to work on when no box is
        // reached, and the mark then stays where it is.
        day.OpenedScore = boxes.Select(box => box.Score).Append(day.OpenedScore).Max();
        return boxes.ConvertAll(box => (long)box.BootyID);
    }

    private int Param(int id) => Tables.Row<TrialFuncConfig>(id).FuncParam;

    [Saved("Trials.TrialDay")]
    private sealed class TrialDay
    {
        /// <summary>
        /// Score is the sum of plain runs, OpenedScore the highest plain box already taken, and
        /// RankedScore the best single ranked run.
        /// </summary>
        public int Score,
            OpenedScore,
            RankedScore;
        public short RankedRuns;
        public bool IsRankedBoxOpen;
    }
}
