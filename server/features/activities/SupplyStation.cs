/*
 * Hands out crates on a timer that is kept for each player in a saved State. OnProgress starts the
 * timer once the function is open, OnTick adds the crates that have fallen due and removes the
 * spoilt ones, and Fetch trades crates for their rewards. OnEnter sends the table of kinds before
 * it queues Tell, which sends the crates and the next due time.
 */
namespace Holm.Server;

/// <summary>A crate comes every few hours, also while the player is away, unless the station is full. One that isn't fetched goes bad.</summary>
internal sealed class SupplyStation : Feature
{
    private int Room => Tables.Param(FuncIdDef.SupplyStationMaxSave);

    public override void Route(Routes routes) => routes.On<CSGetSupplyReq, CSGetSupplyRes>(Fetch);

    public override void OnEnter(Player player)
    {
        var config = new CSNotifySupplyStationCfg { MaxSupplyCnt = (uint)Room };
        foreach (var kind in Tables.All<SupplyConfig>())
            config.CfgList[config.CfgCnt++] = new CSSupplyStationCfgEntry
            {
                Num = kind.Kind,
                Name = kind.Name,
                Icon = kind.Icon,
                AwardList = Tables.AwardsOf(kind.Reward),
            };
        player.Push(config);
        OnProgress(player);
        player.Later(Tell);
    }

    public override void OnProgress(Player player)
    {
        var state = player.State<State>();
        if (state.Next != 0 || !player.IsOpen(FuncType.FUNC_TYPE_SUPPLY_STATION))
            return;
        // The first crate comes a full interval after the opening. From then on OnTick moves Next,
        // and the test above keeps this from starting the timer again.
        state.Next = Clock.Now + Tables.Events().SupplyInterval;
        player.Later(Tell);
    }

    public override void OnTick(Player player)
    {
        var (state, rules) = (player.State<State>(), Tables.Events());
        var known = state.LastId;
        var gone = new List<Crate>();
        // Makes up for each missed interval in turn: with Next at 1000, an interval of 100 and the
        // time at 1250, it runs for 1000, 1100 and 1200 and leaves Next at 1300. A full station
        // gets no crate, but Next still moves on.
        for (; state.Next != 0 && state.Next <= Clock.Now; state.Next += rules.SupplyInterval)
        {
            // Spoils as of the due time, not of now, and before the room is counted, so that a
            // crate gone bad by then gives up its place.
            Spoil(state.Next);
            if (state.Crates.Count < Room)
                state.Crates.Add(new Crate(++state.LastId, DrawKind(), state.Next + rules.SupplyLife));
            player.Later(Tell);
        }
        Spoil(Clock.Now);

        var expired = new CSNotifySupplyExpire();
        // Ids above the known one came and went within this tick; the client never heard of them.
        expired.GidCnt = (uint)expired.GidList.Fill(gone.Select(crate => crate.Id).Where(id => id <= known));
        if (expired.GidCnt > 0)
            player.Push(expired);

        void Spoil(uint time)
        {
            gone.AddRange(state.Crates.Where(crate => crate.Expires <= time));
            state.Crates.RemoveAll(crate => crate.Expires <= time);
        }
    }

    private int DrawKind() => Draws.Pick(Tables.All<SupplyConfig>(), kind => kind.Weight).Kind;

    private void Fetch(Player player, CSGetSupplyReq request, CSGetSupplyRes reply)
    {
        var crates = player.State<State>().Crates;
        // A GID of 0 asks for all; no crate bears it, since LastId is raised before use. FindAll
        // makes a new list, so these outlast the removal below.
        var asked = crates.FindAll(crate => request.GID == 0 || crate.Id == request.GID);
        Refuse.If(asked.Count == 0, Why.NothingToClaim);

        crates.RemoveAll(asked.Contains);
        reply.GidCnt = reply.GidList.Fill(asked.Select(crate => crate.Id));
        reply.BootyAwardList = player.Reward(asked.Select(crate => Tables.Row<SupplyConfig>(crate.Kind).Reward));
    }

    private static void Tell(Player player)
    {
        var state = player.State<State>();
        var data = new CSNotifySupplyStationData { IsAll = 1, NextSupplyTime = state.Next };
        foreach (var crate in state.Crates)
            data.SupplyList[data.SupplyCnt++] = new CSSupplyStationDataEntry
            {
                GID = (int)crate.Id,
                Num = crate.Kind,
                ExpiredTime = crate.Expires,
            };
        player.Push(data);
    }

    private sealed record Crate(uint Id, int Kind, uint Expires);

    [Saved("SupplyStation.State")]
    private sealed class State
    {
        /// <summary>0 until the station opens.</summary>
        public uint Next;
        public uint LastId;
        public List<Crate> Crates = [];
    }
}
