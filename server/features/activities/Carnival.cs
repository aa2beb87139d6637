/*
 * Runs a task event in which finished tasks, once claimed, earn points, and points open boxes.
 * Entering sends the rules and then the player's state; deeds, claims and a new day send only the
 * state again, through Tell. Both claims check that the event is open, then the condition, and
 * mark the claim last, before paying. When a run ends, TakeRest collects what was earned but never
 * claimed, using the same saved sets, so nothing is paid twice.
 */
namespace Holm.Server;

/// <summary>Tasks for each day of a role's first week. All that it has done counts, but no task is paid before its day.</summary>
internal sealed class Carnival : Feature
{
    private const ActivityType Type = ActivityType.ACTIVITY_TYPE_CARNIVAL;

    private IEnumerable<EventTaskConfig> Tasks => Tables.Group<EventTaskConfig>((int)Type);
    private IEnumerable<EventBoxConfig> Boxes => Tables.Group<EventBoxConfig>((int)Type);

    public override void Route(Routes routes)
    {
        routes.On<CSDrawnCarnivalTaskAwardReq, CSDrawnCarnivalTaskAwardRes>(ClaimTask);
        routes.On<CSDrawnCarnivalTaskCntAwardReq, CSDrawnCarnivalTaskCntAwardRes>(ClaimBox);
    }

    public override void OnEnter(Player player)
    {
        // The rules go out ahead of the state, which names tasks and boxes by number only.
        if (!Calendar.IsOpen(player, Type))
            return;
        player.PushRules(DescribeTasks);
        player.PushRules(DescribeSteps);
        player.PushRules(DescribeBoxes);
        Tell(player);
    }

    /// <summary>
    /// Needs no check whether the event is open, because Tell returns without a push when it finds
    /// no run.
    /// </summary>
    public override void OnNewDay(Player player, Turn turn) => player.Later(Tell);

    public override void OnDeed(Player player, Deed deed)
    {
        // Deeds that count for no task cause no push.
        if (Calendar.IsOpen(player, Type) && Tasks.Any(task => deed.CountFor(task.Rule) > 0))
            player.Later(Tell);
    }

    /// <summary>The last day is over, so no task waits for its own any more.</summary>
    public override IEnumerable<Gift> TakeRest(Player player, Run run)
    {
        if (run.Type != Type || !player.IsOpen(FuncType.FUNC_TYPE_CUSTOM_SEVEN_DAY))
            return [];
        var state = player.State<State>();
        // Add both marks a task and filters out those claimed before. ToList does this now, so the
        // points of these tasks count for the boxes below: with 40 points claimed and 20 more
        // finished here, a box of 60 is given as well.
        var tasks = Tasks.Where(task => player.Deeds.Ever(task.Rule) >= task.Target && state.Tasks.Add(task.TaskID)).ToList();
        // Boxes are marked only while this query is walked, which happens with the joined rewards
        // in the next statement. Walked a second time it would yield nothing.
        var boxes = Boxes.Where(box => PointsOf(player) >= box.Points && state.Boxes.Add(box.Points));
        return Tables.GiftsOf(tasks.SelectMany(task => task.Rewards).Concat(boxes.SelectMany(box => box.Rewards)));
    }

    /// <summary>
    /// Counts claimed tasks, not merely finished ones. The sum isn't saved but worked out from the
    /// table each time, so changed points in the table also change the score of tasks already
    /// claimed.
    /// </summary>
    private int PointsOf(Player player) => Tasks.Where(task => player.State<State>().Tasks.Contains(task.TaskID)).Sum(task => task.Points);

    private Run Open(Player player)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_CUSTOM_SEVEN_DAY);
        return Calendar.Require(player, Type);
    }

    private void ClaimTask(Player player, CSDrawnCarnivalTaskAwardReq request, CSDrawnCarnivalTaskAwardRes reply)
    {
        var (run, task) = (Open(player), Tables.Row<EventTaskConfig>((int)Type, request.TaskID));
        // On day 2 a task of day 3 is refused even if its target is reached; from day 3 on it can
        // be claimed at any time during the run.
        Refuse.If(task.Day > run.DayOf(player), Why.NotOpen);
        Refuse.If(player.Deeds.Ever(task.Rule) < task.Target, Why.NothingToClaim);
        // Add returns false for a task that is in the set already. It comes after the other checks
        // so that a refused claim leaves no mark.
        Refuse.Unless(player.State<State>().Tasks.Add(task.TaskID), Why.Claimed);

        reply.BootyAwardList = player.Reward(task.Rewards);
        player.Later(Tell);
    }

    private void ClaimBox(Player player, CSDrawnCarnivalTaskCntAwardReq request, CSDrawnCarnivalTaskCntAwardRes reply)
    {
        Open(player);
        // The client names a box by its points, which DescribeBoxes sends as the ID.
        var box = Tables.Row<EventBoxConfig>((int)Type, request.TaskCnt);
        Refuse.If(PointsOf(player) < box.Points, Why.NothingToClaim);
        Refuse.Unless(player.State<State>().Boxes.Add(box.Points), Why.Claimed);

        reply.BootyList = player.Reward(box.Rewards);
        player.Later(Tell);
    }

    private CSNotifyCarnivalTaskCfg DescribeTasks()
    {
        var tasks = new CSNotifyCarnivalTaskCfg();
        // CfgCnt serves as the next index and as the final count: three tasks fill 0 to 2 and
        // leave it at 3.
        foreach (var task in Tasks)
            tasks.CfgList[tasks.CfgCnt++] = new CSCarnivalTaskCfgEntry
            {
                TaskID = (int)task.TaskID,
                TaskTitle = task.Desc,
                Days = task.Day,
            };
        return tasks;
    }

    // Each task has one step, with the same number.
    private CSNotifyCarnivalSubTaskCfg DescribeSteps()
    {
        var steps = new CSNotifyCarnivalSubTaskCfg();
        foreach (var task in Tasks)
            steps.CfgList[steps.CfgCnt++] = new CSCarnivalSubTaskCfgEntry
            {
                TaskID = task.TaskID,
                TaskSubID = task.TaskID,
                TaskDesc = task.Desc,
                MaxProgress = (uint)task.Target,
                TaskBootyList = Tables.AwardsOf(task.Rewards),
                JumpWin = task.WayId,
                TaskPoint = (uint)task.Points,
            };
        return steps;
    }

    private CSNotifyCarnivalTaskCntAwardCfg DescribeBoxes()
    {
        var boxes = new CSNotifyCarnivalTaskCntAwardCfg();
        boxes.CfgCnt = boxes.CfgList.Fill(
            Boxes.Select(box => new CSCarnivalTaskCntAwardEntry
            {
                ID = box.Points,
                NeedPoint = box.Points,
                BootyList = Tables.AwardsOf(box.Rewards),
            })
        );
        return boxes;
    }

    private void Tell(Player player)
    {
        if (Calendar.Find(player, Type) is not { } run)
            return;
        var state = player.State<State>();
        var data = new CSNotifyCarnivalTaskData
        {
            FullList = 1,
            TaskPoint = PointsOf(player),
            ActDayIdx = (uint)run.DayOf(player),

            // The game counts neither of these seconds as open.
            ActOpenTime = run.Start - 1,
            ActEndTime = run.End + 1,
        };
        foreach (var task in Tasks)
        {
            // Capped at the target, so that equality below means finished: 8 deeds of 5 give 5.
            var progress = (int)Math.Min(player.Deeds.Ever(task.Rule), task.Target);
            data.TaskList[data.TaskCnt++] = new CSCarnivalTaskDataEntry
            {
                TaskID = task.TaskID,
                TaskSubID = task.TaskID,
                Progress = progress,
                ProgressMax = task.Target,
                CompleteTime = Clock.NowIf(progress == task.Target),
                HaveDrawn = state.Tasks.Contains(task.TaskID).ToFlag(),
            };
        }
        // Reads TaskPoint back from the message, so that must be set before this loop.
        foreach (var box in Boxes)
            data.AwardRecord[data.AwardCnt++] = new CSCarnivalTaskCntEntry
            {
                NeedPoint = (uint)box.Points,
                CompleteTime = Clock.NowIf(data.TaskPoint >= box.Points),
                HaveDrawn = state.Boxes.Contains(box.Points).ToFlag(),
            };
        player.Push(data);
    }

    [Saved("Carnival.State")]
    private sealed class State
    {
        public HashSet<uint> Tasks = [];
        /// <summary>
        /// Holds the points of claimed boxes, not a number of their own. Two boxes with equal
        /// points would share one mark, and a box whose points change in the table counts as
        /// unclaimed again.
        /// </summary>
        public HashSet<int> Boxes = [];
    }
}
