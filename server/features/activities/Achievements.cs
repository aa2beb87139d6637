/*
 * Compares a player's lifetime deeds with the achievement table and pays what is finished.
 * Entering sends the full list; after that, deeds and claims only note the rows they touch, and
 * TellChanges sends those together later. The saved set of claimed IDs decides both what can still
 * be paid and which rows deeds still report.
 */
namespace Holm.Server;

/// <summary>Rewards for all that a player has ever done. A claim takes every finished one, also further along its chain.</summary>
internal sealed class Achievements : Feature
{
    public override void Route(Routes routes) => routes.On<CSAchieveAllAwardReq, CSAchieveAllAwardRes>(ClaimAll);

    public override void OnEnter(Player player) => Tell(player, Tables.All<AchieveBaseConfig>(), isAll: true);

    public override void OnDeed(Player player, Deed deed)
    {
        foreach (var row in Unclaimed(player).Where(row => deed.CountFor(row.Behavior) > 0))
            NoteChange(player, row);
    }

    private IEnumerable<AchieveBaseConfig> Unclaimed(Player player)
    {
        var claimed = player.State<State>().Claimed;
        return Tables.All<AchieveBaseConfig>().Where(row => !claimed.Contains(row.ID));
    }

    private void ClaimAll(Player player, CSAchieveAllAwardReq request, CSAchieveAllAwardRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_TASK_ACHIEVE);
        // ToList fixes the rows before Claimed grows. Unclaimed is evaluated lazily and would
        // leave out the very rows being paid when the rewards are gathered below.
        var finished = Unclaimed(player).Where(row => player.Deeds.Ever(row.Behavior) >= row.MaxProgress).ToList();
        Refuse.If(finished.Count == 0, Why.NothingToClaim);

        foreach (var row in finished)
        {
            player.State<State>().Claimed.Add(row.ID);
            NoteChange(player, row);
        }
        reply.BootyList = finished.SelectMany(row => player.Wallet.GiveBooty(row.BootyID)).ToAwards();
    }

    private void NoteChange(Player player, AchieveBaseConfig row)
    {
        // A set, so a row touched by several deeds before the push is told once.
        player.Note<Changes>().Rows.Add(row);
        player.Later(TellChanges);
    }

    private void TellChanges(Player player)
    {
        var changed = player.Note<Changes>().Rows;
        Tell(player, changed, isAll: false);
        // Emptied so that the next push doesn't repeat these rows.
        changed.Clear();
    }

    private void Tell(Player player, IEnumerable<AchieveBaseConfig> rows, bool isAll)
    {
        var list = new CSAchieveNotifyRes { FullList = isAll.ToFlag() };
        list.AchieveCnt = list.ArrAchieve.Fill(rows.Select(Describe));
        player.Push(list);

        CSAchieveEntry Describe(AchieveBaseConfig row)
        {
            // Capped, so that equality below means finished: with a maximum of 10, 37 deeds give
            // 10 and count as complete, while 4 give 4 and don't.
            var progress = Math.Min(player.Deeds.Ever(row.Behavior), row.MaxProgress);
            return new CSAchieveEntry
            {
                AchieveID = row.ID,
                Progress = (int)progress,
                ProgressMax = (int)row.MaxProgress,
                CompleteTime = Clock.NowIf(progress == row.MaxProgress),
                HaveDrawn = player.State<State>().Claimed.Contains(row.ID).ToFlag(),
            };
        }
    }

    [Saved("Achievements.State")]
    private sealed class State
    {
        public HashSet<uint> Claimed = [];
    }

    private sealed class Changes
    {
        public HashSet<AchieveBaseConfig> Rows = [];
    }
}
