/*
 * Keeps a Visits record per event type, with a count of days and the claimed days of the free and
 * the paid row. OnRunOpen starts the record afresh, OnNewDay raises its count, and a day is open
 * once its number is within that count. The three claim requests differ only in the days they ask
 * for and meet in Claim, which checks through Open and collects through Take. TakeRest uses the
 * same Take when it gathers what was left of a run. Tell sends descriptions and states for the
 * events that the calendar finds.
 */
using static Holm.Proto.ActivityType;
using static Holm.Proto.LoginActSignStatus;

namespace Holm.Server;

/// <summary>
/// Events that open one more gift on each day that the player comes: the welcome week, the festival, and the week of the featured weapon
/// with its paid row. A day that he stays away costs him none.
/// </summary>
internal sealed class LoginGifts : Feature, ISeller
{
    /// <summary>
    /// The event types handled here, each with the function that must be open for it. Types that
    /// aren't listed are ignored by the run hooks and refused by Open.
    /// </summary>
    private static readonly Dictionary<ActivityType, FuncType> s_functions = new()
    {
        [ACTIVITY_TYPE_SEVEN_LOGIN] = FuncType.FUNC_TYPE_SEVENDAY_LOGIN_ACT,
        [ACTIVITY_TYPE_FESTIVAL_SIGN] = FuncType.FUNC_TYPE_SIGN,
        [ACTIVITY_TYPE_LOGIN_BOOTY] = FuncType.FUNC_TYPE_UP_POOL_LOGIN_WELFARE,
    };

    public override void Route(Routes routes)
    {
        routes.On<CSLoginActSignReq, CSLoginActSignRes>(ClaimDay);
        routes.On<CSOneKeyLoginActSignReq, CSOneKeyLoginActSignRes>(ClaimAll);
        routes.On<CSFestivalSignActSignReq, CSFestivalSignActSignRes>(ClaimFestivalDay);
    }

    public override void OnEnter(Player player) => Tell(player);

    public override void OnRunOpen(Player player, Run run)
    {
        if (!s_functions.ContainsKey(run.Type))
            return;
        // Replaces the record of the last run of this type. Without that, its claimed days would
        // block the new gifts and its paid row would stay open.
        player.State<State>().Runs[run.Type] = new Visits();
        player.Later(Tell);
    }

    public override IEnumerable<Gift> TakeRest(Player player, Run run) =>
        s_functions.TryGetValue(run.Type, out var function) && player.IsOpen(function)
            ? Tables.GiftsOf(Take(VisitsOf(player, run.Type), run.Type, static _ => true))
            : [];

    /// <summary>
    /// Days rises with each call and isn't worked out from dates. It may pass the last day of the
    /// table, where no further row matches.
    /// </summary>
    public override void OnNewDay(Player player, Turn turn)
    {
        foreach (var visits in player.State<State>().Runs.Values)
            visits.Days++;
        player.Later(Tell);
    }

    public Sale? Offer(Player player, int goodsId)
    {
        // The row that carries the goods also tells which event they belong to. Rows with a
        // GoodsID of 0 sell nothing and must not match.
        if (Tables.All<EventDayConfig>().Find(day => day.GoodsID != 0 && day.GoodsID == goodsId) is not { } first)
            return null;
        var visits = Open(player, (ActivityType)first.ActivityType);
        Refuse.If(visits.IsPaid, Why.Owned);
        return new(() =>
        {
            // Opens the paid row from day 1 on, also for days whose free gift is already claimed.
            // The gifts themselves come through a later claim, so the sale returns none.
            visits.IsPaid = true;
            player.Later(Tell);
            return [];
        });
    }

    private static Visits VisitsOf(Player player, ActivityType type)
    {
        var runs = player.State<State>().Runs;
        // Leaves an existing record alone. A player without one starts on day 1.
        runs.TryAdd(type, new Visits());
        return runs[type];
    }

    private Visits Open(Player player, ActivityType type)
    {
        // Must come first: for a type that isn't listed, function holds no meaningful value.
        Refuse.Unless(s_functions.TryGetValue(type, out var function), Why.Gone);
        player.RequireOpen(function);
        Calendar.Require(player, type);
        return VisitsOf(player, type);
    }

    private void ClaimDay(Player player, CSLoginActSignReq request, CSLoginActSignRes reply)
    {
        reply.ActivityType = request.ActivityType;
        reply.BootyAwardList = Claim(player, (ActivityType)request.ActivityType, day => day == request.LoginDay);
    }

    private void ClaimAll(Player player, CSOneKeyLoginActSignReq request, CSOneKeyLoginActSignRes reply)
    {
        reply.ActivityType = request.ActivityType;
        reply.BootyAwardList = Claim(player, (ActivityType)request.ActivityType, _ => true);
    }

    private void ClaimFestivalDay(Player player, CSFestivalSignActSignReq request, CSFestivalSignActSignRes reply)
    {
        reply.SignDay = request.SignDay;
        // This request names no event type, so it is fixed here.
        reply.BootyAwardList = Claim(player, ACTIVITY_TYPE_FESTIVAL_SIGN, day => day == request.SignDay);
    }

    private CSBootyAwardList Claim(Player player, ActivityType type, Func<int, bool> isAsked)
    {
        var due = Take(Open(player, type), type, isAsked);
        // A day that is ahead, unknown or already claimed adds nothing. The refusal sits here and
        // not in Take, because TakeRest may well find nothing.
        Refuse.If(due.Count == 0, Why.NothingToClaim);
        player.Later(Tell);
        return player.Reward(due);
    }

    /// <summary>Marks as claimed what is due on both rows.</summary>
    private List<ResGoods> Take(Visits visits, ActivityType type, Func<int, bool> isAsked)
    {
        var due = new List<ResGoods>();
        // With Days at 3, days 1 and 2 claimed and the paid row just bought, a claim of all days
        // brings the free gift of day 3 and the paid gifts of days 1 to 3.
        foreach (var day in Tables.Group<EventDayConfig>((int)type).Where(day => day.Day <= visits.Days && isAsked(day.Day)))
        {
            if (visits.Claimed.Add(day.Day))
                due.AddRange(day.Rewards);
            // IsPaid has to be tested first. Otherwise Add would mark days before the purchase,
            // and their paid gifts would be lost to a later buyer.
            if (visits.IsPaid && visits.ClaimedPaid.Add(day.Day))
                due.AddRange(day.Paid);
        }
        return due;
    }

    private void Tell(Player player)
    {
        // OfType drops the nulls of events that have no run for this player.
        foreach (var run in s_functions.Keys.Select(type => Calendar.Find(player, type)).OfType<Run>())
        {
            var days = Tables.Group<EventDayConfig>((int)run.Type).ToList();
            if (run.Type == ACTIVITY_TYPE_FESTIVAL_SIGN)
                TellFestival(player, days, VisitsOf(player, run.Type));
            else
                TellWeek(player, run, days, VisitsOf(player, run.Type));
        }
    }

    private void TellWeek(Player player, Run run, List<EventDayConfig> days, Visits visits)
    {
        // The look changes with the number of the run: with 3 looks, run 7 takes index 1.
        var looks = Tables.All<LoginActResConfig>();
        var config = new CSNotifyLoginActCfg { ActivityType = (uint)run.Type };
        var data = new CSNotifyLoginActData { ActivityType = (uint)run.Type, IsPPP = visits.IsPaid.ToFlag() };
        // Both lists are filled in one pass, so the same index means the same day in each. The
        // goods of the paid row are read from the first day and repeated for each entry.
        foreach (var day in days)
        {
            config.LoginActList[config.LoginActCnt++] = new CSLoginActCfgEntry
            {
                ActivityType = (uint)run.Type,
                LoginDay = day.Day,
                LoginBootyList = Tables.AwardsOf(day.Rewards),
                PPPBootyList = Tables.AwardsOf(day.Paid),
                PPPShopID = (uint)days[0].GoodsID,
                ActResrcID = (uint)looks[run.Number % looks.Count].ActResID,
            };
            data.LoginActList[data.LoginActCnt++] = new CSLoginActEntry
            {
                LoginDay = day.Day,
                LoginStatus = StatusOf(visits.Claimed.Contains(day.Day), day.Day <= visits.Days),
                PPPStatus = StatusOf(visits.ClaimedPaid.Contains(day.Day), visits.IsPaid && day.Day <= visits.Days),
            };
        }
        player.Push(config);
        player.Push(data);

        // Claimed is tested first, since a claimed day also counts as open. For the paid row,
        // isOpen includes the purchase.
        static byte StatusOf(bool isClaimed, bool isOpen) =>
            (byte)(
                isClaimed ? LOGIN_ACT_HAD_RECV_STATUS
                : isOpen ? LOGIN_ACT_CAN_RECV_STATUS
                : LOGIN_ACT_UN_RECV_STATUS
            );
    }

    private void TellFestival(Player player, List<EventDayConfig> days, Visits visits)
    {
        var (config, data) = (new CSNotifyFestivalSignActCfg(), new CSNotifyFestivalSignActData());
        foreach (var day in days)
        {
            config.ConfigList[config.ConfigCnt++] = new CSFestivalSignActCfgEntry
            {
                Days = (uint)day.Day,
                Title = day.Title,
                BootyAwardList = Tables.AwardsOf(day.Rewards),
            };
            // The same order as in StatusOf: a claimed day also lies within Days, and would show
            // as claimable if that were tested first.
            var state =
                visits.Claimed.Contains(day.Day) ? SignInStateType.SIGNIN_STATE_DONE
                : day.Day <= visits.Days ? SignInStateType.SIGNIN_STATE_CAN
                : SignInStateType.SIGNIN_STATE_CANNOT;
            data.FestivalSignActGiftList[data.GiftCnt++] = new CSFestivalSignActGiftEntry { Days = (uint)day.Day, State = (byte)state };
        }
        player.Push(config);
        player.Push(data);
    }

    [Saved("LoginGifts.Visits")]
    private sealed class Visits
    {
        /// <summary>
        /// Starts at 1, so the first gift is open before any new day has come.
        /// </summary>
        public int Days = 1;
        public bool IsPaid;
        /// <summary>
        /// Two sets, because the paid row can be bought after free days were claimed.
        /// </summary>
        public HashSet<int> Claimed = [],
            ClaimedPaid = [];
    }

    [Saved("LoginGifts.State")]
    private sealed class State
    {
        /// <summary>
        /// One record per type and not per run, which is why a new run has to overwrite it.
        /// </summary>
        public Dictionary<ActivityType, Visits> Runs = [];
    }
}
