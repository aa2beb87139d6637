/*
 * Leads a player through the table of tasks by one number, the id of the last task he claimed;
 * Current derives the task at hand from it. Deeds, claims and new days end in Tell, which works
 * out the progress afresh from the player's lifetime deeds, so no progress is stored here.
 */
namespace Holm.Server;

/// <summary>The tasks that lead through the first hour, one at a time in the table's order. What was done before a task came up counts.</summary>
internal sealed class BeginnerTasks : Feature
{
    public override void Route(Routes routes)
    {
        routes.On<CSRecvNewGuideTaskAwardReq, CSRecvNewGuideTaskAwardRes>(Claim);
        routes.On<CSClickNewGuideTaskReq, CSClickNewGuideTaskRes>(Look);
        routes.Gm("settask", SetTask);
    }

    public override void OnEnter(Player player)
    {
        // With all tasks claimed he gets an empty list in place of the table's.
        if (Current(player) == null)
            player.Push(new CSNotifyNewGuidTaskCfg());
        else
            player.PushRules(DescribeAll);
        Tell(player);
    }

    /// <summary>
    /// The mark of having looked holds for one day only, so it has to be sent again as unset.
    /// </summary>
    public override void OnNewDay(Player player, Turn turn) => player.Later(Tell);

    public override void OnDeed(Player player, Deed deed)
    {
        // Deeds that don't count for the task at hand send nothing.
        if (Current(player) is { } task && deed.CountFor(task.Rule) > 0)
            player.Later(Tell);
    }

    /// <summary>
    /// Takes the first row with a higher id, so the table has to be in rising order of TaskID. With
    /// tasks 1, 2 and 3 and LastClaimed 1 it gives 2; after 3 it gives null.
    /// </summary>
    private BeginnerTaskConfig? Current(Player player) =>
        Tables.All<BeginnerTaskConfig>().Find(task => task.TaskID > player.State<State>().LastClaimed);

    private void Claim(Player player, CSRecvNewGuideTaskAwardReq request, CSRecvNewGuideTaskAwardRes reply)
    {
        var task = Current(player);
        // Only the task at hand can be claimed, so a repeated request fails once the first has
        // moved LastClaimed on.
        Refuse.Unless(task != null && task.TaskID == request.TaskID, Why.Claimed);
        Refuse.If(player.Deeds.Ever(task.Rule) < task.Target, Why.NothingToClaim);

        // Must be set before IsLast is worked out below, because Current then looks for the task
        // after this one.
        player.State<State>().LastClaimed = task.TaskID;
        reply.BootyAwardList = player.Wallet.GiveBooty(task.BootyID).ToAwards();
        reply.IsLast = (Current(player) == null).ToFlag();
        player.Later(Tell);
    }

    private void Look(Player player, CSClickNewGuideTaskReq request, CSClickNewGuideTaskRes reply)
    {
        player.State<State>().LookedOn = Clock.Today;
        Tell(player);
    }

    private void SetTask(Player player, GmLine line)
    {
        // One less than the id makes Current land on that very task, forwards or backwards.
        player.State<State>().LastClaimed = Tables.Row<BeginnerTaskConfig>(line.Number(0)).TaskID - 1;
        OnEnter(player);
    }

    private CSNotifyNewGuidTaskCfg DescribeAll()
    {
        var tasks = new CSNotifyNewGuidTaskCfg();
        tasks.TaskDataCnt = tasks.TaskDataList.Fill(Tables.All<BeginnerTaskConfig>().Select(Describe));
        return tasks;
    }

    private CSNewGuidTaskCfgEntry Describe(BeginnerTaskConfig task) =>
        new()
        {
            TaskID = task.TaskID,
            SortNo = task.TaskID,
            TaskName = task.Name,
            TaskDesc = task.Desc,
            ProgressMax = task.Target,
            BootyAwardList = Tables.Preview(task.BootyID).ToAwards(),
            TaskJump = task.WayId,
        };

    private void Tell(Player player)
    {
        if (Current(player) is not { } task)
        {
            player.Push(new CSNotifyNewGuidTaskData());
            return;
        }
        // Capped at the target, so 7 deeds for a target of 5 show as 5, and equality below is
        // enough to mean complete.
        var progress = (int)Math.Min(player.Deeds.Ever(task.Rule), task.Target);
        player.Push(
            new CSNotifyNewGuidTaskData
            {
                TaskID = task.TaskID,
                CurProgress = progress,
                CompleteTime = progress == task.Target ? Clock.Now : 0,
                IsClick = (player.State<State>().LookedOn == Clock.Today).ToFlag(),
            }
        );
    }

    [Saved("BeginnerTasks.State")]
    private sealed class State
    {
        /// <summary>
        /// LastClaimed is 0 before the first claim; LookedOn is a day, not a time.
        /// </summary>
        public int LastClaimed,
            LookedOn;
    }
}
