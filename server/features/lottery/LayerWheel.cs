/*
 * Runs a wheel of stacked layers on top of Wheel, which handles price, payment, saved progress and
 * boxes. Draw passes Next to Spin, and Spin calls it once per spin with the player's Spins, so
 * Next alone moves the player between layers and counts finished rounds. Those rounds, not single
 * spins, open the boxes. The prizes of the top cell can be chosen through Choose, and Spin then
 * pays by that choice. TellConfig sends the tables and TellState the progress.
 */
namespace Holm.Server;

/// <summary>Four layers. One cell of each leads up; the top one holds only the grand prize, which ends a round.</summary>
internal sealed class LayerWheel()
    : Wheel(ActivityType.ACTIVITY_TYPE_PEAK_ACT, FuncType.FUNC_TYPE_PEAK_ACT, SvrAwardHistoryType.SVR_AWARD_HISTORY_TYPE_PEAK_ACT)
{
    private const string ClosedBox = "art-chest-silver";

    /// <summary>
    /// Picks a cell of the highest layer. With several cells there it would be the first in table
    /// order, so the choice of prize and the end of a round rely on that layer having one cell.
    /// </summary>
    private WheelCellConfig Top => Tables.Group<WheelCellConfig>((int)ActivityType.ACTIVITY_TYPE_PEAK_ACT).MaxBy(cell => cell.Layer)!;

    public override void Route(Routes routes)
    {
        routes.On<CSPeakActDrawReq, CSPeakActDrawRes>(Draw);
        routes.On<CSPeakActRoundsReq, CSPeakActRoundsRes>(
            (player, request, reply) => reply.BootyAwardList = ClaimBox(player, request.Rounds)
        );
        routes.On<CSPeakActSetOptionalBootyReq, CSPeakActSetOptionalBootyRes>(
            (player, request, _) =>
            {
                Refuse.Unless(request.DangWei == Top.Layer && request.AwardNO == Top.Cell, Why.Gone);
                // The client counts prizes from 1 and Choose from 0. The subtraction is done in
                // long, so an ID of 0 becomes -1 and is refused instead of wrapping round.
                Choose(player, request.BootyID - 1L);
            }
        );
    }

    /// <summary>
    /// ClaimBox and TakeRest compare this with the count of a box, so the counts in the box table
    /// mean rounds here.
    /// </summary>
    protected override int CountedOf(Spins spins) => spins.Rounds;

    protected override void TellConfig(Player player, List<WheelCellConfig> cells)
    {
        var config = new CSNotifyPeakActCfg
        {
            ConsumeItemID = (uint)Row.TicketID,
            CostType = (uint)CurrencyType.CURRENCY_DIAMOND,
            CostItemMoney = (uint)Row.TicketPrice,
            OneCostCnt = 1,
            TenCostCnt = (uint)Row.MultiCnt,
            MultiDrawCnt = (uint)Row.MultiCnt,
        };
        config.CfgCnt = (uint)config.CfgList.Fill(cells.Select(Describe));
        player.Push(config);

        var rounds = new CSNotifyPeakActRoundsCfg();
        rounds.CfgCnt = rounds.CfgList.Fill(
            Boxes.Select(box => new CSPeakSuperAwardCfgEntry
            {
                Rounds = box.Count,
                ICON = ClosedBox,
                BootyAwardList = Tables.AwardsOf(box.Rewards),
            })
        );
        player.Push(rounds);

        // PrizesOf drops prizes with a count of 0, and Spin and Choose index that same list. IDs
        // must follow its order: BootyID 2 is Choice 1. The rate is taken within the cell's own
        // layer, so a weight of 10 where the layer adds up to 200 shows as "5%".
        CSPeakRewardCfgEntry Describe(WheelCellConfig cell)
        {
            var prizes = PrizesOf(cell);
            var entry = new CSPeakRewardCfgEntry
            {
                DangWei = (uint)cell.Layer,
                AwardNO = (uint)cell.Cell,
                IsEnterNext = cell.IsGrand,
                ShowRate = RateOf(cell, cells),
                IsOptional = (prizes.Count > 1).ToFlag(),
            };
            entry.OptionalBootyCfgCnt = entry.OptionalBootyCfgList.Fill(
                prizes.Select(
                    (prize, i) => new CSPeakActOptionalBootyCfgEntry { BootyID = (uint)i + 1, BootyAwardList = Tables.AwardsOf(prize) }
                )
            );
            return entry;
        }
    }

    // Without a choice the client would not offer one.
    protected override void TellState(Player player, Spins spins)
    {
        var data = new CSNotifyPeakActData
        {
            FreeResetTime = SecondsUntilFree(spins),
            FloorCnt = (uint)spins.Layer,
            Rounds = spins.Rounds,
        };
        data.RoundAwardCnt = data.RoundAwardList.Fill(spins.Boxes);
        // Choice is -1 before the player has chosen, which is sent as ID 1, the prize that Spin
        // would pay. A Choice of 2 is sent as 3.
        data.OptionalBootyList[data.OptionalBootyCnt++] = new() { AwardNO = (uint)Top.Cell, BootyID = (uint)Math.Max(spins.Choice, 0) + 1 };
        player.Push(data);
    }

    // The light runs on the layer where the draw began, so the reply names the first cell.
    private void Draw(Player player, CSPeakActDrawReq request, CSPeakActDrawRes reply)
    {
        var (hits, gifts) = Spin(player, request.DrawCnt, Next);
        reply.AwardNO = hits[0].Cell;
        reply.BootyAwardList = gifts.ToSingleAwards();
    }

    private WheelCellConfig Next(Spins spins, List<WheelCellConfig> cells)
    {
        // Only the cells of the current layer take part. In a multiple draw the layer may change
        // between two spins, so it is read anew each time.
        var hit = Draws.Pick(cells.Where(cell => cell.Layer == spins.Layer), cell => cell.Weight);
        // The layer rises only on a cell with IsGrand set. If the top layer is 4, such a cell on
        // layer 2 leads to 3, while on layer 4 the counter reaches 5, so the player returns to
        // layer 1 with one more round.
        if (hit.IsGrand != 0 && ++spins.Layer > Top.Layer)
            (spins.Layer, spins.Rounds) = (1, spins.Rounds + 1);
        return hit;
    }
}
