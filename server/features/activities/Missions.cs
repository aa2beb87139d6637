/*
 * Derives the state of the day from two sources: progress comes from the player's deeds of today,
 * and the points of the bar are summed from the claimed missions. Take is the core that both
 * ClaimAll and TakeDay use: it marks finished missions and returns the ids of their rewards and of
 * the boxes reached. Tell sends the list and the bar after changes, and OnNewDay empties the
 * claimed set.
 */
namespace Holm.Server;

/// <summary>The day's missions, counted from its deeds. Claimed ones fill a bar, whose boxes are paid with the claim that reaches them.</summary>
internal sealed class Missions : Feature
{
    public override void Route(Routes routes) => routes.On<CSDailyMissionAllAwardReq, CSDailyMissionAllAwardRes>(ClaimAll);

    public override void OnEnter(Player player) => Tell(player);

    public override void OnProgress(Player player) => player.Later(Tell);

    public override void OnNewDay(Player player, Turn turn)
    {
        // This also sets the bar back to 0, as its points are stored nowhere else.
        player.State<State>().Claimed.Clear();
        player.Later(Tell);
    }

    /// <summary>
    /// Take marks the missions as soon as this is called, while the rolls wait until the result is
    /// read.
    /// </summary>
    public override IEnumerable<Gift> TakeDay(Player player) =>
        player.IsOpen(FuncType.FUNC_TYPE_TASK_ACHIEVE) ? Take(player).SelectMany(id => player.Wallet.Roll(id)) : [];

    public override void OnDeed(Player player, Deed deed)
    {
        if (Tables.All<MissionConfig>().Exists(mission => deed.CountFor(mission.Behavior) > 0 && WasUnfinished(mission)))
            player.Later(Tell);

        // The deed is already in the count of today, so taking it off gives the count before. With
        // a maximum of 5, a deed of 2 that leads to 6 gives 4 and is told. The next one, from 6 to
        // 7, is not.
        bool WasUnfinished(MissionConfig mission) => player.Deeds.Today(mission.Behavior) - deed.Count < mission.MaxProgress;
    }

    /// <summary>
    /// A mission with some progress today stays listed even if its deed can't be done any more, so
    /// a finished one can still be claimed.
    /// </summary>
    private IEnumerable<MissionConfig> OpenFor(Player player) =>
        Tables
            .All<MissionConfig>()
            .Where(mission => mission.FuncID == 0 || player.IsOpen((FuncType)mission.FuncID))
            .Where(mission => player.Deeds.Today(mission.Behavior) > 0 || !IsAtTheTop(player, (BehaviorType)mission.Behavior.Type));

    /// <summary>What can't be done any more is no mission.</summary>
    private bool IsAtTheTop(Player player, BehaviorType deed) => World.Features.Any(feature => feature.IsFinished(player, deed));

    /// <summary>
    /// A claimed id that is no longer in the table counts as 0.
    /// </summary>
    private uint PointsOf(Player player) =>
        (uint)player.State<State>().Claimed.Sum(id => Tables.Find<MissionConfig>(id)?.ActiveDegree ?? 0);

    private void ClaimAll(Player player, CSDailyMissionAllAwardReq request, CSDailyMissionAllAwardRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_TASK_ACHIEVE);
        var due = Take(player);
        Refuse.If(due.Count == 0, Why.NothingToClaim);
        reply.BootyList = due.SelectMany(id => player.Wallet.GiveBooty(id)).ToAwards();
        player.Later(Tell);
    }

    /// <summary>Marks as claimed what is finished, and names its rewards and those of the boxes that it reaches.</summary>
    private List<long> Take(Player player)
    {
        // The points must be read before the claimed set grows, or no box would lie between the
        // old and the new sum.
        var (claimed, before) = (player.State<State>().Claimed, PointsOf(player));
        // ToList settles the choice now. Left lazy, the filter would run again after UnionWith,
        // find these missions claimed and drop their rewards.
        var finished = OpenFor(player)
            .Where(mission => !claimed.Contains(mission.MissionID) && player.Deeds.Today(mission.Behavior) >= mission.MaxProgress)
            .ToList();
        claimed.UnionWith(finished.Select(mission => mission.MissionID));
        // The old sum is excluded and the new one included, so a box is paid once: going from 40
        // to 80 pays the boxes at 60 and 80, while the one at 40 was paid before.
        var boxes = Tables.All<MissionBoxConfig>().Where(box => box.Points > before && box.Points <= PointsOf(player));
        return [.. finished.Select(mission => (long)mission.RewardId), .. boxes.Select(box => (long)box.BootyID)];
    }

    private void Tell(Player player)
    {
        var missions = new CSDailyMissionNotify { FullList = 1, EndTime = Clock.NextDay };
        missions.DailyMissionCnt = missions.DailyMissionList.Fill(OpenFor(player).Select(mission => Describe(player, mission)));
        player.Push(missions);

        // Reached and drawn are one condition here, because Take pays a box together with the
        // claim that reaches it.
        var bar = new CSDailyMissionActiveDataNotify { ActiveDegree = PointsOf(player) };
        bar.ActiveAwardNum = (uint)
            bar.ActiveAwardList.Fill(
                Tables
                    .All<MissionBoxConfig>()
                    .Select(box => new CSDailyMissionActiveEntry
                    {
                        ActiveDegree = box.Points,
                        CompleteTime = Clock.NowIf(bar.ActiveDegree >= box.Points),
                        HaveDrawn = (bar.ActiveDegree >= box.Points).ToFlag(),
                        BootyAwardList = Tables.Preview(box.BootyID).ToAwards(),
                    })
            );
        player.Push(bar);
    }

    private CSDailyMissionEntry Describe(Player player, MissionConfig mission)
    {
        // Capped, so 7 of 5 shows as 5 and equality with the maximum is enough to mean finished.
        var progress = Math.Min(player.Deeds.Today(mission.Behavior), mission.MaxProgress);
        return new CSDailyMissionEntry
        {
            MissionID = mission.MissionID,
            Progress = (int)progress,
            ProgressMax = (int)mission.MaxProgress,
            CompleteTime = Clock.NowIf(progress == mission.MaxProgress),
            HaveDrawn = player.State<State>().Claimed.Contains(mission.MissionID).ToFlag(),
            ActiveDegree = mission.ActiveDegree,
        };
    }

    [Saved("Missions.State")]
    private sealed class State
    {
        public HashSet<uint> Claimed = [];
    }
}
