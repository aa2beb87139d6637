/*
 * Strings together the fights, sweeps and reward requests of the game's modes as nested lazy
 * sequences. Nothing happens until Play is enumerated, and its tests are made when the sequence
 * reaches them, so a mode sees the state that the modes before it left behind. Fights go through
 * the two Fight overloads, which tell the diary before the hand plays. Where a mode asks for a
 * weapon plan, that request comes before the fight, and sweeps and rewards come after it. Progress
 * isn't kept in fields but read afresh from the data managers, while repetition is left to the
 * helpers of MonthHand.
 */
namespace Holm.Game;

using System.Collections;
using static Holm.Game.MonthHand;

/// <summary>The evening of the player of a month: one fight in each mode that is open, sweeps for the attempts that are left, and the boxes.</summary>
internal sealed class MonthModes(MonthHand hand, MonthDiary diary)
{
    public IEnumerable Play()
    {
        if (IsOpen(FuncType.FUNC_TYPE_TRIAL))
            yield return Trials();
        if (IsOpen(FuncType.FUNC_TYPE_TOWER))
            yield return Tower();
        if (IsOn(FuncType.FUNC_TYPE_WORLD_BOSS, ActivityType.ACTIVITY_TYPE_WORLD_BOSS))
            yield return WorldBoss();
        if (IsOn(FuncType.FUNC_TYPE_LEAGUE_BOSS, ActivityType.ACTIVITY_TYPE_LEAGUE_BOSS))
            yield return GuildBoss();
        if (IsOn(FuncType.FUNC_TYPE_STAR_CHALLENGE, StarChallengeDataMgr.Activity))
            yield return Stars();
        if (IsOn(FuncType.FUNC_TYPE_GOLD_MATCH, ActivityType.ACTIVITY_TYPE_GOLD_MATCH))
            yield return Hunt();
        if (IsOn(FuncType.FUNC_TYPE_VIRTUAL_FIGHT, VirtualFightDataMgr.Activity))
            yield return Duel();
    }

    private static IEnumerable Plan(FIGHT_PLAN_TYPE plan, IEnumerable<BagWeaponData> weapons) =>
        Do(() => BagWeaponNetMgr.Instance.FightPlanEntryReq(plan, [.. weapons.Select(static weapon => weapon.WeaponID)]));

    /// <summary>
    /// The count comes as a function so that it can be read anew between requests. A null count
    /// compares as not greater than zero, so missing data ends the sweep just as zero attempts do.
    /// </summary>
    private static IEnumerable Sweep(ChapterType mode, Func<int?> attempts) =>
        While(() => attempts() > 0, () => ChallengeNetMgr.SaoDangReq(mode));

    /// <summary>One of each of his best weapons, as long as coins and cells last.</summary>
    private static List<VirtualFightPlanWeaponData> PackForDuel()
    {
        // The duel's own chapter sets the size of the bag, so the plan is packed for the same grid
        // that the fight uses.
        var chapter = LevelCfgMgr.Instance.GetChapterCfg(VirtualFightDataMgr.Param(VirtualFightFuncID.VIRTUAL_FIGHT_LEVELID))!;
        int width = chapter.MaxBattleBagGridX;
        var (packed, taken) = (new List<VirtualFightPlanWeaponData>(), new HashSet<int>());
        // Greedy, in the order of the line-up: an earlier weapon takes its cells and coins first,
        // and a later one that finds no room or no money is skipped without ending the loop.
        foreach (var id in MonthGrowth.LineUp.Select(static weapon => weapon.WeaponID))
        {
            var shape = new Holm.Battle.GridGraphData(BattleBagCfgMgr.Instance.GetBagItemGraphData(id));
            // The filled cells as offsets from the shape's upper left corner, counted in rows of
            // the bag and not of the shape. In a bag 5 wide, a full shape of 2 by 2 gives 0, 1, 5
            // and 6, so adding a place yields the cells it would cover.
            var cells = Enumerable
                .Range(0, shape.W * shape.H)
                .Where(i => shape.CheckIsFill(i % shape.W, i / shape.W))
                .Select(i => i % shape.W + i / shape.W * width)
                .ToList();
            // The first free corner, row by row, or -1. The range leaves out rows where the shape
            // would stick out below, and the test on the column stops it from wrapping into the
            // next row: at width 5, a shape 2 wide can't begin at 4, because 4 + 2 is more than 5.
            var place = Enumerable
                .Range(0, width * (chapter.MaxBattleBagGridY - shape.H + 1))
                .FirstOrDefault(at => at % width + shape.W <= width && !cells.Exists(cell => taken.Contains(at + cell)), -1);
            // The highest of the levels 1 to 4 that can be paid together with all that is packed
            // already, or 0 if not even the first can. The position 0 is a filler here, since the
            // cost depends on item and level alone.
            var level = Enumerable.Range(1, 4).LastOrDefault(level => CanPay(packed.Append(new(id, (byte)level, 0))));
            if (place < 0 || level == 0)
                continue;
            taken.UnionWith(cells.Select(cell => place + cell));
            packed.Add(new(id, (byte)level, (byte)place));
        }
        return packed;

        // Compares the coins with the price of the whole plan, not of the last weapon, so the
        // weapons passed in must include those already packed.
        static bool CanPay(IEnumerable<VirtualFightPlanWeaponData> weapons) =>
            Has(
                CurrencyType.CURRENCY_VIRTUAL_FIGHT_COIN,
                VirtualFightPlanData.CostOf(weapons.Select(static weapon => (weapon.ItemID, (int)weapon.MergeLevel)))
            );
    }

    private IEnumerable Fight(int chapter) => Fight(chapter, () => Modes.Start(chapter));

    /// <summary>
    /// Takes the way to start as a parameter because a duel begins with a request that names a
    /// rival, where the other modes start by chapter. The chapter must have a configuration, since
    /// its type is what the diary notes.
    /// </summary>
    private IEnumerable Fight(int chapter, Action start)
    {
        diary.NoteMode((ChapterType)LevelCfgMgr.Instance.GetChapterCfg(chapter)!.ChapterType);
        yield return hand.Fight(chapter, start);
    }

    private IEnumerable Trials()
    {
        var trials = ShiLianZhiDiDataMgr.Instance;
        yield return Fight(trials.NormalChapter);
        // Read after the normal fight has been played. The ranked trial follows only while fewer
        // ranked fights are counted than are allowed.
        if (trials.Data!.ChallengeRankCnt < trials.Data.CanRank)
            yield return Fight(trials.PaiWeiChapter);
        yield return Boxes(static windows => windows.ShowTrialMainUI());
    }

    private IEnumerable Boxes(Action<IBattleUI> open) => hand.Explore(GameMainButton.BtnFight, "", () => open(GameEvent.Get<IBattleUI>()));

    private IEnumerable Tower()
    {
        var chapter = LevelCfgMgr.Instance.TowerChapterID;
        if (!ActorHelper.ChapterIsFin(chapter))
            yield return Fight(chapter);
        var least = ResBinUtil
            .ReadResBin<TowerFuncConfig>()!
            .Find(static row => row.FuncID == (int)TowerFuncType.TOWER_TYPE_SAODANG_STAGE)!;
        // Sweeping needs a stage that the configuration sets. The highest stage is read after the
        // fight above, so a climb made just now can already open it.
        if (ClimbTowerDataMgr.MaxPassStage >= least.FuncParam)
            yield return Sweep(ChapterType.CHAPTER_TYPE_TOWER, static () => ClimbTowerDataMgr.Instance.AttemptsLeft);
    }

    private IEnumerable WorldBoss()
    {
        // The plan has to be sent before the fight. It takes the first weapons of the ranking, up
        // to the size that this mode allows.
        yield return Plan(FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_WORLD_BOSS, MonthGrowth.Ranking.Take(WorldBossDataMgr.PlanSize));
        yield return Fight(WorldBossDataMgr.Instance.Data!.ChapterID);
        yield return Sweep(ChapterType.CHAPTER_TYPE_WORLD_BOSS, static () => WorldBossDataMgr.Instance.AttemptsLeft);
    }

    private IEnumerable GuildBoss()
    {
        var boss = JiaZuBossDataMgr.Instance;
        yield return Fight(boss.CurLevelId);
        // Both conditions are passed as methods and not as results, so they can be asked again
        // after a draw. The loops rely on a draw changing the answer in the end.
        yield return While(
            boss.HasCanGetPersonReward,
            static () => JiaZuBossNetMgr.Instance.GangBossDrawAwardReq(JiaZuBossAwardType.ePersonAward)
        );
        yield return While(
            boss.HasCanGetFamilyReward,
            static () => JiaZuBossNetMgr.Instance.GangBossDrawAwardReq(JiaZuBossAwardType.eFamilyAward)
        );
    }

    /// <summary>The next battle of the week that has brought no star yet.</summary>
    private IEnumerable Stars()
    {
        var week = StarChallengeDataMgr.Instance;
        // A chapter without an entry counts as one without a star, because a null entry doesn't
        // match the pattern either.
        var next = week.Chapters.Find(row => week.FindEntry(row.ChapterID) is not { Star: > 0 });
        if (next == null || StarChallengeDataMgr.IsTooEarly(next, StarChallengeDataMgr.GetCurOpenDay()))
            yield break;
        // The position in this list stands for a weapon size and the value for how many are
        // wanted: 2, 0, 1 asks for two weapons of one cell and one of three cells. For each size
        // the weapons come from the top of the ranking.
        var sizes = StarChallengeConfigMgr.Instance.GetChallengeLibConfig(week.Data!.LibID)!.PlanFightGridTypeList;
        var weapons = sizes
            .SelectMany(static (count, i) => MonthGrowth.Ranking.Where(weapon => weapon.GridCnt == i + 1).Take(count))
            .ToList();
        // Take gives fewer without complaint, so the total is compared here, before an incomplete
        // plan could be sent.
        if (weapons.Count < sizes.Sum())
            throw new TourException("he has no weapons of the sizes that the star challenge asks for");

        yield return Plan(FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_STAR_CHALLENGE, weapons);
        yield return Fight(next.ChapterID);
        yield return Boxes(static windows => windows.ShowStarChallengeUI());
    }

    /// <summary>He takes each ticket to the easiest place that isn't empty.</summary>
    private IEnumerable Hunt()
    {
        while (GoldMatchDataMgr.Tickets > 0)
        {
            // The data is asked for again in every round, since the visits left change with the
            // fights. The query below is deferred and runs at FirstOrDefault, after this request.
            yield return Do(static () => GoldMatchNetMgr.Instance.ReqGetGoldMatchGlobalData(0));
            var places =
                from area in GoldMatchConfigMgr.Instance.GetAreaCfgList()
                let place = GoldMatchDataMgr.Instance.GetChapterData(area.BootyAreaID)
                where place?.VisitsLeft(area) > 0
                orderby area.Difficulty
                select place;
            // Tickets may be left over when no place has visits left. Without this way out the
            // loop would go on without a fight to spend them.
            if (places.FirstOrDefault() is not { } easiest)
                break;
            yield return Fight(easiest.ChapterID);
        }
    }

    private IEnumerable Duel()
    {
        var (duels, requests) = (VirtualFightDataMgr.Instance, VirtualFightNetMgr.Instance);
        // The bag is packed inside the action, so coins and line-up are read when the request is
        // made.
        yield return Do(() => requests.SetWeaponPlanReq(new VirtualFightPlanData(duels.CurrWeaponPlan, PackForDuel())));
        // The weakest rival who can be challenged and hasn't been swept. With no such rival MinBy
        // gives null, and the fight is left out while errands and guards still follow.
        var rival = duels
            .GetMatchDataList()
            .Where(rival => rival.CanChallenge && !duels.IsSwept(rival))
            .MinBy(static rival => rival.FightVal);
        if (rival != null)
            yield return Fight(
                VirtualFightDataMgr.Param(VirtualFightFuncID.VIRTUAL_FIGHT_LEVELID),
                () => requests.VirtualFightStartBattleReq(rival.RoleId, rival.Rank, 0)
            );
        yield return Each(FindDuelErrand);
        yield return PostGuards();
    }

    /// <summary>
    /// Finds one errand at a time and returns null when nothing is left to do. The order of the
    /// tests is the order of precedence: sweeps first, then the daily reward, the hang award and at
    /// last the one for the highest rank.
    /// </summary>
    private static Action? FindDuelErrand()
    {
        var (duels, requests) = (VirtualFightDataMgr.Instance, VirtualFightNetMgr.Instance);
        if (duels.GetTodayCanFightCnt() > 0 && duels.GetSaoDangPlayerInfoData() != null)
            return static () => ChallengeNetMgr.SaoDangReq(ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT);
        if (duels.CheckDailyReward())
            return requests.VirtualFightRecvDailyAwardReq;
        if (duels.CheckRewardIsFull())
            return requests.VirtualFightRcvHangAwardReq;
        return duels.HasMaxRankAward ? VirtualFightNetMgr.GetMaxRankAwardReq : null;
    }

    /// <summary>Opens the places and guards that his duels have earned, and lets the window choose the best.</summary>
    private IEnumerable PostGuards()
    {
        var (duels, requests) = (VirtualFightDataMgr.Instance, VirtualFightNetMgr.Instance);
        // Places come before guards, and one request is chosen per call. FirstOrDefault gives 0
        // when no type can be unlocked, so 0 is taken as none and leads to null, which ends the
        // search.
        yield return Each(() =>
            duels.GetMySlotDataList().Find(static slot => slot.CanUnLock()) is { } slot
                ? () => requests.VirtualFightUnlockSlotReq(slot.SlotId)
            : Enum.GetValues<VirtualFightSlotType>().Select(static type => (int)type).FirstOrDefault(duels.CheckUnitCanUnLockCurType)
                is > 0
                    and var type
                ? () => requests.VirtualFightUnlockUnitReq(type)
            : null
        );
        yield return hand.GoHome();
        yield return Do(static () => UISys.Mgr.ShowWindowAsync<VirtualFightPlanUI>());
        // Choosing only fills the window, so the click on save has to come second.
        yield return hand.Step("click", "VirtualFightPlanUI/m_btnOneKey");
        yield return hand.Step("click", "VirtualFightPlanUI/m_btnSave");
    }
}
