/*
 * Runs a wheel whose grand prize the player picks from a pool, using Wheel for price, payment,
 * progress and boxes. Draw gives Next to Spin, which calls it for each spin; Next lets
 * PickWithPromise count Luck and choose the cell, then clears Luck after a grand prize. TellConfig
 * describes cells, boxes and the pool, and TellState reports the counters and the choice. The pool
 * is sent in the order that Choose and Spin index.
 */
namespace Holm.Server;

/// <summary>Six cells, one of them a grand prize of the player's choice. Winning it, also by chance, starts the count to it anew.</summary>
internal sealed class LuckyWheel() : Wheel(Type, FuncType.FUNC_TYPE_EAST_HAN_TREASURY)
{
    /// <summary>
    /// A constant, so that it can be passed to the base constructor as well as used in the methods.
    /// </summary>
    private const ActivityType Type = ActivityType.ACTIVITY_TYPE_EAST_HAN_TREASURY;
    /// <summary>
    /// Links the grand cell to the pool sent below it in TellConfig; other cells carry 0.
    /// </summary>
    private const uint GrandPool = 1;

    public override void Route(Routes routes)
    {
        routes.On<CSTurnTableLotteryReq, CSTurnTableLotteryRes>(Draw);
        routes.On<CSTurnTableRecvAwardReq, CSTurnTableRecvAwardRes>(
            (player, request, reply) => reply.BootyAwardList = ClaimBox(player, request.LotteryCnt)
        );
        // The index counts from 0 and goes to Choose as it is, which refuses one outside the list
        // of prizes.
        routes.On<CSTurnTableChooseBootyReq, CSTurnTableChooseBootyRes>((player, request, _) => Choose(player, request.BootyIDIdx));
    }

    protected override void TellConfig(Player player, List<WheelCellConfig> cells)
    {
        var entrance = Tables.Group<CalendarConfig>((int)Type).First();
        var config = new CSNotifyTurnTableCfg
        {
            ResourceCfg = new() { Name = entrance.EntranceName, Icon = entrance.EntranceIcon },
            FuncParamCfg = new()
            {
                MultyTurnCnt = (uint)Row.MultiCnt,
                CostItemID = (uint)Row.TicketID,
                CostMoneyType = (uint)CurrencyType.CURRENCY_DIAMOND,
                CostMoneyCntOnce = (uint)Row.TicketPrice,
                CostMoneyCntMulty = (uint)(Row.TicketPrice * Row.MultiCnt),
                FreeInterval = Row.FreeInterval,
            },
        };
        // Each cell shows its first prize; the alternatives of the grand cell come with the pool.
        // Only the grand cell carries SureAfter, the number of spins to the promise.
        config.GridCfgCnt = config.GridCfgList.Fill(
            cells.Select(cell => new CSTurnTableGridConfig
            {
                GridID = (uint)cell.Cell,
                IsFinalReward = cell.IsGrand,
                Rate = (uint)cell.Weight,
                LotteryMaxCnt = cell.IsGrand != 0 ? Row.SureAfter : 0,
                ShowRate = RateOf(cell, cells),
                BootyList = Tables.AwardsOf(cell.Prizes[0]),
                AwardPoolID = cell.IsGrand != 0 ? GrandPool : 0,
            })
        );
        config.BoxCfgCnt = config.BoxCfgList.Fill(
            Boxes.Select(box => new CSTurnTableBoxConfig { LotteryCnt = box.Count, BootyList = Tables.AwardsOf(box.Rewards) })
        );
        var pool = new CSTurnTableAwardPoolConfig { AwardPoolID = GrandPool };
        // The position in this list is the index that the client sends back, so it must be built
        // with PrizesOf, as in Choose. A table without a grand cell makes First throw.
        pool.BootyCnt = (uint)pool.BootyList.Fill(PrizesOf(cells.First(cell => cell.IsGrand != 0)).Select(prize => Tables.AwardsOf(prize)));
        config.AwardPoolList[config.AwardPoolCnt++] = pool;
        player.Push(config);
    }

    protected override void TellState(Player player, Spins spins)
    {
        // Choice goes out unchanged, so it is -1 until the player has chosen. LastFree is the time
        // of the last free spin, not the seconds left.
        var data = new CSNotifyTurnTableData
        {
            LotteryCnt = spins.Total,
            CurrLotteryCnt = spins.Luck,
            DailyFreeLotteryTime = spins.LastFree,
            MaxAwardBootyIdx = spins.Choice,
        };
        data.RecvBoxCnt = data.RecvBoxList.Fill(spins.Boxes);
        player.Push(data);
    }

    private void Draw(Player player, CSTurnTableLotteryReq request, CSTurnTableLotteryRes reply)
    {
        var (hits, gifts) = Spin(player, request.LotteryCnt, Next);
        reply.HitGridCnt = (uint)reply.HitGridList.Fill(hits.Select(cell => (uint)cell.Cell));
        reply.BootyAwardList = gifts.ToSingleAwards();
    }

    private WheelCellConfig Next(Spins spins, List<WheelCellConfig> cells)
    {
        var cell = PickWithPromise(spins, cells);
        // PickWithPromise clears Luck only when the promise falls due, so a win by chance must be
        // handled here. With SureAfter at 50, a grand prize on the 20th spin sets Luck to 0, and
        // the next sure one is 50 spins away, even within the same multiple draw.
        if (cell.IsGrand != 0)
            spins.Luck = 0;
        return cell;
    }
}
