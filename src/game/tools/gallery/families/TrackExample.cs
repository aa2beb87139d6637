/*
 * Shows tasks to claim below a track of chests. The state is in m_tasks: Fill draws a row from it,
 * and a click on the row goes through OnClaim to Claim, which changes the task, sorts the tasks
 * and sets the list again. The points and chests are fixed and do not follow the claims.
 */
namespace Holm.Game;

[Template("TrackExample")]
internal sealed partial class TrackExample : UIWindow
{
    private readonly List<(string goal, int now, int of, ClaimState state)> m_tasks =
    [
        ("Win 3 battles", 3, 3, ClaimState.Claim),
        ("Merge 40 weapons", 26, 40, ClaimState.Go),
        ("Be online for 30 minutes", 12, 30, ClaimState.Locked),
        ("Log in", 1, 1, ClaimState.Done),
    ];
    private UIRecycleListWidget<TrackExampleRow> m_list = null!;

    protected override void OnCreate()
    {
        TabRow.Create<FootTab>(this, m_tfTabs, ["Daily", "Weekly", "Feats"], static _ => { });
        m_textTime.RunFor(19_000);
        (m_textPointsName.text, m_textPoints.text) = ("Points", "55");
        m_progressPoints.Set(55, 100);
        ClaimState[] chests = [ClaimState.Done, ClaimState.Claim, ClaimState.Locked, ClaimState.Locked];
        // Chest i stands at (i + 1) / 4 of the track and asks for 25 points more than the one
        // before: the second at 0.5 for 50. With 55 points the first two are reached, which fits
        // their states.
        foreach (var (i, state) in chests.Index())
            CreateWidgetByType<MilestoneChest>(m_tfChests)!
                .Init((i + 1) / 4f, $"{(i + 1) * 25}", state, i == 3 ? "art-chest-gold" : "art-chest-wood");
        m_list = CreateWidget<UIRecycleListWidget<TrackExampleRow>>(m_scrollList.sceneObject)!;
        m_list.Init(m_tasks.Count, m_itemRow, Fill);
    }

    private void Fill(TrackExampleRow row, int index)
    {
        var task = m_tasks[index];
        row.m_textGoal.text = task.goal;
        row.m_progress.Set(task.now, task.of);
        row.m_btnClaim.SetState(task.state);
        // Set at each fill, as rows are created by the list and do not know the window.
        row.OnClaim = Claim;
        // The goal's number picks the rewards: 3 starts at reward 3 and shows 2 + 1 = 3 of them,
        // 40 shows 2.
        FamilyGallery.ShowRewards(row, ref row.Rewards, row.m_tfRewards, task.of, 2 + task.of % 2);
    }

    private void Claim(int index)
    {
        // Tasks in any other state ignore the click.
        if (m_tasks[index].state != ClaimState.Claim)
            return;
        // The tuple is a value, so a changed copy has to be written back into the list.
        m_tasks[index] = m_tasks[index] with { state = ClaimState.Done };
        // Sorts by the numeric order of ClaimState. Tasks with equal states may change places, as
        // List.Sort is not stable.
        m_tasks.Sort(static (a, b) => a.state.CompareTo(b.state));
        // The count is the same as before; the call is there because the indexes now stand for
        // other tasks.
        m_list.SetItemCount(m_tasks.Count);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("TrackExample/m_itemRow")]
internal sealed partial class TrackExampleRow : UILoopItemWidget
{
    /// <summary>
    /// Kept on the row, so that Fill can pass it by reference and use its icons again.
    /// </summary>
    public List<RewardItem>? Rewards;
    public Action<int>? OnClaim;

    /// <summary>
    /// Index is read at the click, so a recycled row reports the task that it shows now.
    /// </summary>
    private void OnClickClaimBtn() => OnClaim?.Invoke(Index);
}
