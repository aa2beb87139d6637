/*
 * Runs a weekly course of chapters taken from one library of the tables and pays for stars.
 * OnRunOpen starts each week with a fresh StarWeek, which holds the library, the stars by chapter
 * and the number of opened boxes. Admit checks the order of chapters and the weapon plan, Settle
 * records stars and pays the new ones, and TakeBoxes turns the total into boxes for both the
 * player's claim and the leftovers. A battle that is still on when the week changes keeps its old
 * StarWeek in a LateWeek, which Settle prefers over the current one.
 */
using System.Numerics;

namespace Holm.Server;

/// <summary>The star challenge: six chapters a week, without a limit of attempts. Each star pays once, and all together open boxes.</summary>
internal sealed class StarChallenge()
    : Mode(ChapterType.CHAPTER_TYPE_STAR_CHALLENGE, FuncType.FUNC_TYPE_STAR_CHALLENGE, CSRankIDCommonList.RANKID_STAR_CHALLENGE, Activity)
{
    private const ActivityType Activity = ActivityType.ACTIVITY_TYPE_STAR_CHALLENGE;
    private const FIGHT_PLAN_TYPE Plan = FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_STAR_CHALLENGE;

    public override void Route(Routes routes)
    {
        base.Route(routes);
        routes.On<CSRecvStarChallengeAwardReq, CSRecvStarChallengeAwardRes>(OpenBoxes);
    }

    /// <summary>The courses take turns, and each wants a plan of its own.</summary>
    public override void OnRunOpen(Player player, Run run)
    {
        if (run.Type != Activity)
            return;
        // The old week has to be read before the new StarWeek is stored below: both the late
        // battle and the chapters to forget are looked up in its course.
        var last = player.State<StarWeek>();
        // Only a battle in a chapter of the old course needs the old week. Settle will find it
        // there, add its stars to it and delete it.
        if (Use<Battles>().Find(player) is { } campaign && CourseOf(last).Exists(row => row.ChapterID == campaign.Chapter))
            Store.Put(player.Id, new LateWeek { Week = last });
        foreach (var row in CourseOf(last))
            player.Progress.Forget(row.ChapterID);
        Store.Put(player.Id, new StarWeek { Library = LibraryOf(run) });
        if (player.State<Armoury>().Plans.GetValueOrDefault(Plan) is { } plan)
        {
            plan.Clear();
            player.Later(BagWeapons.TellPlans);
        }
        TellLater(player);
    }

    /// <summary>
    /// Boxes are marked as opened as soon as this is called, but their contents are rolled only
    /// while the result is read. Reading it twice would roll twice.
    /// </summary>
    public override IEnumerable<Gift> TakeRest(Player player, Run run) =>
        run.Type == Activity && IsUnlocked(player) ? RestOf(player, player.State<StarWeek>()) : [];

    public override bool IsFree => true;

    protected override bool HasLateScores => true;

    protected override IEnumerable<Score> ScoresOn(int day)
    {
        return RunOn(day) is { } run ? Scores(run.FirstDay, player => StarsOf(player.State<StarWeek>()), OfMadeUp) : [];

        // Later battles are harder.
        double OfMadeUp(Standing standing)
        {
            // The first day counts as 1, so a chapter with UnlockTime 1 scores from the start.
            // With 10 chapters won it gives 10 - 3 - 1 = 6, give or take 1, which the clamp cuts
            // to 3 unless it is a boss.
            var skill = standing.Taste($"stars {run.Id}");
            return Tables
                .Group<StarChallengeChapterConfig>(LibraryOf(run))
                .Where(row => row.UnlockTime <= day - run.FirstDay + 1)
                .Sum(row => Math.Clamp(standing.ChaptersWon - 3 - row.UnlockTime + skill.Between(-1, 1), 0, IsBoss(row) ? 6 : 3));
        }
    }

    public override void Tell(Player player)
    {
        var week = player.State<StarWeek>();
        var data = new CSNotifyStarChallengeData { LibID = week.Library };
        data.ChapterCnt = (short)
            data.ChapterList.Fill(
                CourseOf(week).Select(row => new CSStarChallengeChapterEntry { ChapterID = row.ChapterID, Star = (short)week.Of(row) })
            );
        // The client gets the star counts of the opened boxes. Since boxes are opened from the
        // front of the table, the first week.Boxes rows are exactly those.
        data.RecvProgressAwardCnt = (short)
            data.RecvProgressAwardList.Fill(Tables.All<StarChallengeProgressConfig>().Take(week.Boxes).Select(box => box.StarCnt));
        player.Push(data);
    }

    public override void Admit(Player player, ChapterConfig chapter)
    {
        UseAttempt(player);
        var week = player.State<StarWeek>();
        var course = CourseOf(week);
        var index = course.FindIndex(row => row.ChapterID == chapter.ChapterID);
        // FindIndex gives -1 for a chapter of another course, and this must be refused before the
        // index is used below.
        Refuse.If(index < 0, Why.Over);
        // Only chapters with InitChapter 0 have to wait for their day and for a star in the
        // chapter before. The first of the course has none before it.
        if (course[index].InitChapter == 0)
        {
            Refuse.If(DayOf(Calendar.Require(player, Activity)) < course[index].UnlockTime, Texts.Modes.BattleOpensLater);
            Refuse.If(index > 0 && week.Of(course[index - 1]) == 0, Texts.Modes.WinStarFirst);
        }

        // A missing plan counts as an empty one. What matters is how many grid cells each weapon
        // takes, not which weapon it is.
        var sizes = (player.State<Armoury>().Plans.GetValueOrDefault(Plan) ?? []).ConvertAll(id =>
            (int)Tables.Row<BagWeaponConfig>(id).GridCnt
        );
        // The position in the list is the size and the value is how many weapons of it are wanted:
        // 2, 0, 1 becomes the sizes 1, 1, 3. The plan's sizes are sorted to compare with that, so
        // its order is free but its count must match exactly.
        var wanted = Tables
            .Row<StarChallengeLibConfig>(week.Library)
            .PlanFightGridTypeList.SelectMany((count, i) => Enumerable.Repeat(i + 1, count));
        Refuse.Unless(sizes.Order().SequenceEqual(wanted), Texts.Modes.FillPlanFirst);
    }

    public override void Prepare(Player captain, ChapterConfig chapter, Campaign campaign) =>
        campaign.Mode.StarChallengeData.LibID = captain.State<StarWeek>().Library;

    public override void Settle(Player player, Campaign campaign, CSNotifyFinChapter result)
    {
        var (late, fighter) = (Store.Find<LateWeek>(player.Id), campaign.Of(player));
        var week = late?.Week ?? player.State<StarWeek>();
        var row = Tables.Row<StarChallengeChapterConfig>(week.Library, campaign.Chapter);
        result.BattleStar = fighter.Run.ChallengeStarCnt;
        // Taken before the stars are updated, as the difference decides what is paid.
        var before = StarsOf(row, week.Of(row));
        // Bosses keep the best number. Other chapters join the bits of all battles, so conditions
        // can be met one at a time: 1 and later 2 make 3, which is two stars.
        week.Stars[row.ChapterID] = IsBoss(row) ? Math.Max(week.Of(row), result.BattleStar) : week.Of(row) | result.BattleStar;

        var booties = IsBoss(row) ? Tables.All<StarChallengeBossBootyConfig>().Select(step => step.BootyID) : row.StarBootyList;
        // Pays only for stars that are new: going from one to two takes two booties and skips the
        // first. A repeat that adds nothing pays nothing.
        foreach (var booty in booties.Take(StarsOf(row, week.Of(row))).Skip(before))
            fighter.Rewards.AddRange(player.Wallet.GiveBooty(booty));
        if (fighter.Rewards.Count > 0)
            player.Did(BehaviorType.BEHAVIOR_CHALLENGE, 1, (int)Type);
        // The total is counted afresh from the week this battle belongs to, so the score so far is
        // not needed.
        ScoreLate(player, _ => StarsOf(week));
        if (late != null)
        {
            // The late stars may have reached more boxes. They are mailed, and the old week is
            // deleted so that the next battle counts for the current one.
            Calendar.MailRest(player, Activity, RestOf(player, week));
            Store.Delete<LateWeek>(player.Id);
        }
        Tell(player);
    }

    private static bool IsBoss(StarChallengeChapterConfig row) => row.ChapterType == (int)StarChallengeChapterType.STAR_CHALLENGE_BOSS;

    /// <summary>
    /// Bosses store a plain number, other chapters a set of bits: a stored 5 is five for a boss,
    /// but two stars elsewhere.
    /// </summary>
    private static int StarsOf(StarChallengeChapterConfig row, int stored) => IsBoss(row) ? stored : BitOperations.PopCount((uint)stored);

    private int StarsOf(StarWeek week) => CourseOf(week).Sum(row => StarsOf(row, week.Of(row)));

    private int DayOf(Run run) => Clock.Today - run.FirstDay + 1;

    /// <summary>
    /// Libraries take turns by the number of the run: with three of them, run 5 uses the one at
    /// index 2.
    /// </summary>
    private int LibraryOf(Run run) => Tables.All<StarChallengeLibConfig>() is var all ? all[run.Number % all.Count].LibID : 0;

    private List<StarChallengeChapterConfig> CourseOf(StarWeek week) => [.. Tables.Group<StarChallengeChapterConfig>(week.Library)];

    private void OpenBoxes(Player player, CSRecvStarChallengeAwardReq request, CSRecvStarChallengeAwardRes reply)
    {
        RequireOpen(player);
        var boxes = TakeBoxes(player.State<StarWeek>());
        Refuse.If(boxes.Count == 0, Why.NothingToClaim);
        reply.BootyList = boxes.SelectMany(box => player.Wallet.GiveBooty(box.BootyID)).ToAwards();
        TellLater(player);
    }

    private IEnumerable<Gift> RestOf(Player player, StarWeek week) => TakeBoxes(week).SelectMany(box => player.Wallet.Roll(box.BootyID));

    private List<StarChallengeProgressConfig> TakeBoxes(StarWeek week)
    {
        var stars = StarsOf(week);
        // Relies on rows sorted by StarCnt. With boxes at 3, 6 and 9 stars, 7 stars reach two; if
        // one is opened already, only the second is returned. Counting them here keeps a claim and
        // the leftovers from paying the same box twice.
        var boxes = Tables.All<StarChallengeProgressConfig>().TakeWhile(box => box.StarCnt <= stars).Skip(week.Boxes).ToList();
        week.Boxes += boxes.Count;
        return boxes;
    }

    [Saved("StarChallenge.StarWeek")]
    internal sealed class StarWeek
    {
        /// <summary>
        /// Boxes counts the opened rows from the front of StarChallengeProgressConfig, so
        /// reordering that table would change which ones count as opened.
        /// </summary>
        public int Library,
            Boxes;

        /// <summary>By chapter: a bit for each condition that was ever met, or the number of bosses.</summary>
        public Dictionary<int, int> Stars = [];

        public int Of(StarChallengeChapterConfig row) => Stars.GetValueOrDefault(row.ChapterID);
    }

    /// <summary>The week of a battle that has outlasted it.</summary>
    [Saved("StarChallenge.LateWeek")]
    private sealed class LateWeek
    {
        public StarWeek Week = new();
    }
}
