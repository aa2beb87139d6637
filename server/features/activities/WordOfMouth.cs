/*
 * Counts the visits that the client reports and pays a task's reward once its target is reached; a
 * review is paid on request alone, from a set level on. State holds the counts, the claims and the
 * time of the review. After each request TellTasks or TellReview is queued to send the new
 * standing. When the day changes, TakeDay has to gather the unclaimed daily rewards before
 * OnNewDay clears the counts that they rest on.
 */
namespace Holm.Server;

/// <summary>Thanks for visiting the game's page and for a review. Neither can be checked from here, so they are small.</summary>
internal sealed class WordOfMouth : Feature
{
    private List<SocialTaskConfig> Tasks => Tables.All<SocialTaskConfig>();

    public override void Route(Routes routes)
    {
        routes.On<CSFbActOpReq, CSFbActOpRes>(CountVisit);
        routes.On<CSFbActGetAwardReq, CSFbActGetAwardRes>(ClaimTask);
        routes.On<CSGetPingLunActAwardReq, CSGetPingLunActAwardRes>(ClaimReview);
    }

    public override void OnEnter(Player player)
    {
        var page = new CSFbActCfg();
        foreach (var task in Tasks)
            page.CSFbActCfgList[page.CSFbActCfgCnt++] = new CSFbActConfigEntry
            {
                TaskID = task.TaskID,
                SortID = task.TaskID,
                ResetType = task.IsDaily,
                TaskType = task.Kind,
                TaskDesc = task.Desc,
                TaskBooty = Tables.AwardsOf(task.Rewards),
                TaskMaxCnt = task.Target,
                JmupUrl = task.Url,
            };
        player.Push(page);
        TellTasks(player);

        var rules = Tables.Events();
        player.Push(
            new CSNotifyPingLunActCfg
            {
                IsOpen = 1,
                OpenLv = (uint)rules.ReviewLevel,
                BootyLists = Tables.AwardsOf(rules.ReviewRewards),
            }
        );
        TellReview(player);
    }

    public override IEnumerable<Gift> TakeDay(Player player)
    {
        var state = player.State<State>();
        var done = Tasks.Where(task => task.IsDaily != 0 && state.Counts.GetValueOrDefault(task.TaskID) >= task.Target);
        // Add both tests and marks: for a task that was already claimed it gives false, which
        // leaves the task out. The query is lazy, so the marks are set while it is read, and a
        // second reading would find nothing.
        return Tables.GiftsOf(done.Where(task => state.Claimed.Add(task.TaskID)).SelectMany(task => task.Rewards));
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        var state = player.State<State>();
        // The count and the claim go together, for a claim left behind would block the next day's
        // reward. Tasks that aren't daily keep both, so they pay once.
        foreach (var task in Tasks.Where(task => task.IsDaily != 0))
        {
            state.Counts.Remove(task.TaskID);
            state.Claimed.Remove(task.TaskID);
        }
        player.Later(TellTasks);
    }

    private void CountVisit(Player player, CSFbActOpReq request, CSFbActOpRes reply)
    {
        var counts = player.State<State>().Counts;
        // One visit counts for each task of that kind, up to its target: with a target of 3, a
        // count of 2 becomes 3 and then stays there.
        foreach (var task in Tasks.Where(task => task.Kind == request.TaskType))
            counts[task.TaskID] = Math.Min(counts.GetValueOrDefault(task.TaskID) + 1, task.Target);
        player.Later(TellTasks);
    }

    private void ClaimTask(Player player, CSFbActGetAwardReq request, CSFbActGetAwardRes reply)
    {
        var (task, state) = (Tables.Row<SocialTaskConfig>(request.TaskID), player.State<State>());
        Refuse.If(state.Counts.GetValueOrDefault(task.TaskID) < task.Target, Why.NothingToClaim);
        // Comes after the test of the count because Add already marks the claim; the other way
        // round, asking too early would use up the reward.
        Refuse.Unless(state.Claimed.Add(task.TaskID), Why.Claimed);

        reply.Booty = player.Reward(task.Rewards);
        player.Later(TellTasks);
    }

    private void ClaimReview(Player player, CSGetPingLunActAwardReq request, CSGetPingLunActAwardRes reply)
    {
        var (rules, state) = (Tables.Events(), player.State<State>());
        Refuse.If(player.Level < rules.ReviewLevel, Why.NotOpen);
        Refuse.If(state.ReviewTime != 0, Why.Claimed);

        // The time is also the mark that the review was paid, and TellReview sends it; it is 0
        // until then.
        state.ReviewTime = Clock.Now;
        reply.BootyAwardList = player.Reward(rules.ReviewRewards);
        player.Later(TellReview);
    }

    private void TellTasks(Player player)
    {
        var (state, data) = (player.State<State>(), new CSFbActData { IsOpen = 1 });
        foreach (var task in Tasks)
            data.TaskList[data.TaskListCnt++] = new CSFbActTaskEntry
            {
                TaskID = task.TaskID,
                TaskCnt = state.Counts.GetValueOrDefault(task.TaskID),
                IsGetAward = state.Claimed.Contains(task.TaskID).ToFlag(),
            };
        player.Push(data);
    }

    private static void TellReview(Player player) =>
        player.Push(new CSNotifyPingLunActData { AwardTime = (int)player.State<State>().ReviewTime });

    [Saved("WordOfMouth.State")]
    private sealed class State
    {
        public Dictionary<uint, uint> Counts = [];
        public HashSet<uint> Claimed = [];
        public uint ReviewTime;
    }
}
