/*
 * Adds up payments while the activity is open and gives out a tier's rewards once its amount is
 * reached. Due holds the rule for what can be claimed, and both Claim and TakeRest build on it.
 * The tiers are the same for all players and are sent apart from the player's own total and
 * claims. When a run ends the saved state is replaced, so each run starts from nothing.
 */
namespace Holm.Server;

/// <summary>Rewards for all that is paid within a round.</summary>
internal sealed class TotalTopUps : Feature, IPaymentListener
{
    private const ActivityType Activity = ActivityType.ACTIVITY_TYPE_KJ_GIFT;

    public override void Route(Routes routes)
    {
        routes.On<CSGetCumuKJConfReq, CSGetCumuKJConfRes>((_, _, reply) => ListTiers(reply));
        routes.On<CSGetCumuKJDataReq, CSGetCumuKJDataRes>(static (player, _, reply) => Describe(player, reply));
        routes.On<CSGetCumuKJAwardReq, CSGetCumuKJAwardRes>(Claim);
    }

    /// <summary>The game asks for the tiers too. Should that answer be lost with the line, the next one brings them.</summary>
    public override void OnEnter(Player player)
    {
        player.PushRules(() =>
        {
            var tiers = new CSGetCumuKJConfRes();
            ListTiers(tiers);
            return tiers;
        });
        Tell(player);
    }

    /// <summary>
    /// Returns what is reached but unclaimed, without marking it as claimed. It reads the state
    /// that OnRunEnd replaces, so it must be asked before that.
    /// </summary>
    public override IEnumerable<Gift> TakeRest(Player player, Run run) =>
        run.Type == Activity ? Tables.GiftsOf(Due(player).SelectMany(tier => tier.Rewards)) : [];

    public override void OnRunEnd(Player player, Run run)
    {
        if (run.Type != Activity)
            return;
        Store.Put(player.Id, new State());
        player.Later(Tell);
    }

    public void OnPaid(Player player, MoneyGoodsConfig goods)
    {
        // A payment made while no run is open adds nothing to the total.
        if (!Calendar.IsOpen(player, Activity))
            return;
        player.State<State>().Paid += goods.Price;
        player.Later(Tell);
    }

    /// <summary>
    /// With 60 paid, tiers at 30, 60 and 100, and the one at 30 claimed, only 60 is due. Tiers do
    /// not use up the total.
    /// </summary>
    private List<TotalTopUpConfig> Due(Player player) =>
        Tables
            .All<TotalTopUpConfig>()
            .FindAll(tier => tier.Amount <= player.State<State>().Paid && !player.State<State>().ClaimTimes.ContainsKey(tier.Amount));

    private void ListTiers(CSGetCumuKJConfRes reply) =>
        reply.EntryNum = reply.CumuKJActEntries.Fill(
            Tables
                .All<TotalTopUpConfig>()
                .Select(tier => new CSCumuKJActEntry { CumuMoneyNum = tier.Amount, BootyAwardList = Tables.AwardsOf(tier.Rewards) })
        );

    private void Claim(Player player, CSGetCumuKJAwardReq request, CSGetCumuKJAwardRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_TOTAL_KJ);
        Calendar.Require(player, Activity);
        // A CumuMoney of 0 claims all that is due at once, another value just the tier of that
        // amount.
        var due = Due(player).FindAll(tier => request.CumuMoney == 0 || request.CumuMoney == tier.Amount);
        Refuse.If(due.Count == 0, Why.NothingToClaim);

        // The list in due was built beforehand, so marking the tiers does not remove them from the
        // rewards given below.
        foreach (var tier in due)
            player.State<State>().ClaimTimes[tier.Amount] = Clock.Now;
        reply.BootyAwardList = player.Wallet.Give(Tables.GiftsOf(due.SelectMany(tier => tier.Rewards))).ToAwards();
        player.Later(Tell);
    }

    private static void Describe(Player player, CSGetCumuKJDataRes data)
    {
        var state = player.State<State>();
        data.CumuMoneyNum = state.Paid;
        data.RecordNum = data.CumuKJActAwardRecord.Fill(
            state.ClaimTimes.Select(claim => new CSCumuKJActAwardRecord { CumuMoney = claim.Key, AwardTime = (int)claim.Value })
        );
    }

    private static void Tell(Player player)
    {
        var data = new CSGetCumuKJDataRes();
        Describe(player, data);
        player.Push(data);
    }

    [Saved("TotalTopUps.State")]
    private sealed class State
    {
        public int Paid;
        /// <summary>
        /// Keyed by the tier's Amount, with the time of the claim. The amount serves as the tier's
        /// identity, so it must differ between tiers.
        /// </summary>
        public Dictionary<int, uint> ClaimTimes = [];
    }
}
