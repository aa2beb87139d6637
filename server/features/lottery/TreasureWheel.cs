/*
 * Runs a wheel where Luck grows with each spin until it forces a grand prize. Wheel does nearly
 * all the work: Draw hands PickWithPromise straight to Spin, which charges, pays, pushes the new
 * state through TellState and returns the hits for the reply. Boxes open by the total of spins.
 * TellConfig sends cells, boxes and the wheel's settings in one message.
 */
namespace Holm.Server;

/// <summary>Twelve cells. Every spin brings doubloons and luck, and full luck a grand prize.</summary>
internal sealed class TreasureWheel()
    : Wheel(ActivityType.ACTIVITY_TYPE_XIANJUN_ACT, FuncType.FUNC_TYPE_XIANJUNBAOKU, SvrAwardHistoryType.SVR_AWARD_HISTORY_TYPE_XIANJUN)
{
    public override void Route(Routes routes)
    {
        routes.On<CSXianJunActTurnReq, CSXianJunActTurnRes>(Draw);
        routes.On<CSGetXianJunActBoxAwardReq, CSGetXianJunActBoxAwardRes>(
            (player, request, reply) =>
            {
                reply.CumuCnt = request.CumuCnt;
                // The count must equal that of a box exactly. ClaimBox refuses an unknown,
                // unreached or already claimed one.
                reply.BootyAwardList = ClaimBox(player, request.CumuCnt);
            }
        );
    }

    protected override void TellConfig(Player player, List<WheelCellConfig> cells)
    {
        (TreasureWheelParam Id, int Value)[] parameters =
        [
            (TreasureWheelParam.FreeInterval, Row.FreeInterval),
            (TreasureWheelParam.MultipTurnCnt, Row.MultiCnt),
            (TreasureWheelParam.GuaranteedCnt, Row.SureAfter),
            (TreasureWheelParam.CostItemId, Row.TicketID),
            (TreasureWheelParam.BuyItemMoneyType, (int)CurrencyType.CURRENCY_DIAMOND),
            (TreasureWheelParam.ItemPrice, Row.TicketPrice),
        ];
        var config = new CSNotifyXianJunActCfg();
        config.XianJunActCfgCnt = (uint)
            config.XianJunActCfgList.Fill(
                cells.Select(cell => new CSXianJunActCfgEntry
                {
                    CellID = (uint)cell.Cell,
                    CellType = cell.IsGrand,
                    BootyList = Tables.AwardsOf(cell.Prizes[0]),
                    ShowRate = RateOf(cell, cells),
                })
            );
        config.CumuBootyCfgCnt = (uint)
            config.CumuBootyCfgList.Fill(
                Boxes.Select(box => new CSXianJunCumuBootyCfgEntry { CumuCnt = (uint)box.Count, BootyList = Tables.AwardsOf(box.Rewards) })
            );
        // The settings travel as pairs of ID and number rather than as fields of their own, so a
        // new one needs only another line in the array above.
        config.XianJunActParamCfgCnt = (uint)
            config.XianJunActParamCfgList.Fill(
                parameters.Select(param => new CSXianJunActParamCfgEntry { FuncID = (uint)param.Id, FuncValue = (uint)param.Value })
            );
        player.Push(config);
    }

    protected override void TellState(Player player, Spins spins)
    {
        var data = new CSNotifyXianJunActData
        {
            TotalTurnCnt = (uint)spins.Total,
            XianYunValue = (uint)spins.Luck,
            LastFreeTime = spins.LastFree,
        };
        // Boxes is a sorted set, so the claimed counts go out in ascending order.
        data.AwardCumuBootyCnt = (uint)data.AwardCumuBootyList.Fill(spins.Boxes.Select(count => (uint)count));
        player.Push(data);
    }

    private void Draw(Player player, CSXianJunActTurnReq request, CSXianJunActTurnRes reply)
    {
        // Without a wrapper around it, a grand prize won by chance leaves Luck as it was. With
        // SureAfter at 60, a win on the 20th spin keeps Luck at 20, and the 60th is still sure.
        var (hits, gifts) = Spin(player, request.TurnCnt, PickWithPromise);
        // Cells stay in the order of the spins, and one that was hit twice appears twice.
        reply.HitCellList.HitCellCnt = (uint)reply.HitCellList.HitCellID.Fill(hits.Select(cell => (uint)cell.Cell));
        reply.BootyAwardList = gifts.ToSingleAwards();
    }
}
