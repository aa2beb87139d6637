/*
 * Runs a sign-in calendar that repeats after as many days as CycleLoginConfig has rows. Sign marks
 * a day in Signed and gives its rewards, while the sale made by Offer adds the high line for the
 * rest of the cycle and pays it out for the days already signed. OnNewDay starts the next cycle
 * with both cleared, keeping only an unclaimed last day in LateGifts. Tell pushes the state of the
 * days to the client.
 */
namespace Holm.Server;

/// <summary>Signing in, week after week from the role's first day. A missed day costs diamonds; the high line is bought for one week.</summary>
internal sealed class CycleLogin : Feature, ISeller
{
    private const int NormalLine = 1;
    private const int HighLine = 2;

    private List<CycleLoginConfig> Days => Tables.All<CycleLoginConfig>();

    public override void Route(Routes routes) => routes.On<CSCycleLoginSignReq, CSCycleLoginSignRes>(Sign);

    public override void OnEnter(Player player)
    {
        // The first row's GoodsID sells the high line of the whole cycle; Offer compares against
        // the same one.
        var config = new CSNotifyCycleLoginActCfg { GoodsID = (uint)Days[0].GoodsID };
        config.CfgCnt = (uint)
            config.CfgList.Fill(
                Days.Select(day => new CSCycleLoginActCfgEntry
                {
                    LoginDay = day.Day,
                    ReSignMoneyType = (uint)CurrencyType.CURRENCY_DIAMOND,
                    ReSignMoneyNum = (uint)day.LateDiamonds,
                    DangweiCnt = HighLine,
                    DangweiList =
                    [
                        new() { DangweiID = NormalLine, BootyAwardList = Tables.AwardsOf(day.Normal) },
                        new() { DangweiID = HighLine, BootyAwardList = Tables.AwardsOf(day.High) },
                    ],
                })
            );
        player.Push(config);
        Tell(player);
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        // Cycles count from 0: with 7 rows, role days 1 to 7 are cycle 0 and day 8 begins cycle 1.
        var (state, cycle) = (player.State<State>(), (player.RoleDay - 1) / Days.Count);
        if (state.Cycle != cycle)
        {
            state.Cycle = cycle;
            // This has to come before the two resets below, since it reads Signed and, through
            // GiftsOf, IsPaid as the old cycle left them.
            state.LateGifts = state.Signed.Contains(Days.Count) ? [] : GiftsOf(state, Days[^1]);
            state.IsPaid = false;
            state.Signed.Clear();
        }
        player.Later(Tell);
    }

    public Sale? Offer(Player player, int goodsId)
    {
        if (goodsId != Days[0].GoodsID)
            return null;
        RequireOpen(player);
        var state = player.State<State>();
        Refuse.If(state.IsPaid, Why.Owned);
        // The checks above run when the offer is made, this body when the sale is carried out.
        // Days signed earlier got only their normal rewards, so their high ones are given now;
        // days signed later get both from GiftsOf.
        return new(() =>
        {
            state.IsPaid = true;
            player.Later(Tell);
            return player.Wallet.Give(Tables.GiftsOf(Days.Where(day => state.Signed.Contains(day.Day)).Select(day => day.High)));
        });
    }

    private void RequireOpen(Player player)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_SIGN);
        Calendar.Require(player, ActivityType.ACTIVITY_TYPE_CYCLE_LOGIN_ACT);
    }

    /// <summary>
    /// Counts from 1: with 7 rows, role day 7 gives 6 % 7 + 1 = 7 and role day 8 gives 1.
    /// </summary>
    private int Today(Player player) => (player.RoleDay - 1) % Days.Count + 1;

    private void Sign(Player player, CSCycleLoginSignReq request, CSCycleLoginSignRes reply)
    {
        RequireOpen(player);
        var (day, state) = (Tables.Row<CycleLoginConfig>(request.Days), player.State<State>());
        // On the first day of a cycle, just after the day has turned, a request for the last day
        // means the cycle before. It is paid from LateGifts and leaves Signed alone, which already
        // belongs to the new cycle. Without this branch the check below would refuse it as a day
        // still to come.
        if (day.Day == Days.Count && Today(player) == 1 && Clock.HasDayJustTurned && state.LateGifts.Count > 0)
        {
            reply.BootyAwardList = player.Wallet.Give(state.LateGifts).ToAwards();
            state.LateGifts = [];
            return;
        }
        Refuse.If(day.Day > Today(player), Why.NothingToClaim);
        // Add returns false for a day already in the set, so a second sign-in is refused before
        // anything is charged or given.
        Refuse.Unless(state.Signed.Add(day.Day), Why.Claimed);

        // Yesterday is still free just after the day has turned; any other past day costs its
        // LateDiamonds.
        if (day.Day < Today(player) && !(day.Day == Today(player) - 1 && Clock.HasDayJustTurned))
            player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, day.LateDiamonds);
        reply.BootyAwardList = player.Wallet.Give(GiftsOf(state, day)).ToAwards();
        player.Later(Tell);
    }

    private List<Gift> GiftsOf(State state, CycleLoginConfig day) =>
        state.IsPaid ? Tables.GiftsOf(day.Normal, day.High) : Tables.GiftsOf(day.Normal);

    private CycleLoginActSignState StateOf(Player player, int day)
    {
        if (player.State<State>().Signed.Contains(day))
            return CycleLoginActSignState.CYCLE_LOGIN_STATE_DONE;
        if (day < Today(player))
            return CycleLoginActSignState.CYCLE_LOGIN_STATE_CAN_RESIGN;
        return day == Today(player) ? CycleLoginActSignState.CYCLE_LOGIN_STATE_CAN_SIGN : CycleLoginActSignState.CYCLE_LOGIN_STATE_NONE;
    }

    private void Tell(Player player)
    {
        var data = new CSNotifyCycleLoginActData { IsPay = player.State<State>().IsPaid.ToFlag() };
        data.DaysCnt = data.DaysList.Fill(
            Days.Select(day => new CSCycleLoginActEntry { Days = (uint)day.Day, SignState = (byte)StateOf(player, day.Day) })
        );
        player.Push(data);
    }

    [Saved("CycleLogin.State")]
    private sealed class State
    {
        /// <summary>
        /// The cycle that the fields below belong to. The default of 0 fits a new role, whose first
        /// cycle is 0.
        /// </summary>
        public int Cycle;
        public bool IsPaid;
        public HashSet<int> Signed = [];

        /// <summary>Of the last cycle's last day, for a sign-in that midnight overtakes.</summary>
        public List<Gift> LateGifts = [];
    }
}
