/*
 * Adds up the diamonds of a player's payments for each day of an activity run and rewards two
 * things: reaching a row's amount on its day, and reaching it on enough days. OnPaid fills the
 * saved sums, Due decides whether a reward is earned and untaken, and Claim gives it and notes it
 * in Taken. When a run ends, TakeRest lists what is left unclaimed; it has to be called before
 * OnRunEnd, which replaces the state so that the next run starts from nothing.
 */
namespace Holm.Server;

/// <summary>Rewards for topping up on each day of a round, and for doing so on several.</summary>
internal sealed class DailyTopUps : Feature, IPaymentListener
{
    private const ActivityType Activity = ActivityType.ACTIVITY_TYPE_LIANXU_KJ;

    public override void Route(Routes routes) => routes.On<CSGetLianXuKJAwardReq, CSGetLianXuKJAwardRes>(Claim);

    public override void OnEnter(Player player) => TellAll(player);

    public override void OnNewDay(Player player, Turn turn) => player.Later(TellAll);

    public override IEnumerable<Gift> TakeRest(Player player, Run run)
    {
        var state = player.State<State>();
        // The sequence is lazy and marks nothing as taken, so going through it twice yields the
        // same gifts twice.
        return run.Type == Activity
            ? Tables.All<DailyTopUpConfig>().SelectMany(row => (Due(state, row, true) ?? []).Concat(Due(state, row, false) ?? []))
            : [];
    }

    public override void OnRunEnd(Player player, Run run)
    {
        if (run.Type == Activity)
            Store.Put(player.Id, new State());
    }

    public void OnPaid(Player player, MoneyGoodsConfig goods)
    {
        // A payment made while no run is on counts for nothing.
        if (Calendar.Find(player, Activity) is not { } run)
            return;
        var (diamonds, day) = (player.State<State>().Diamonds, DayOf(player, run));
        diamonds[day] = diamonds.GetValueOrDefault(day) + goods.Diamonds;
        player.Later(Tell);
    }

    /// <summary>
    /// Counts from 1: the run's first day is day 1, and a day before it gives 0 or less.
    /// </summary>
    private static int DayOf(Player player, Run run) => player.Role.Day - run.FirstDay + 1;

    /// <summary>A row's reward for its day, or for so many days; null unless it is earned and not yet taken.</summary>
    private List<Gift>? Due(State state, DailyTopUpConfig row, bool isDaily)
    {
        // A row's Day has two meanings: the day to top up on, or how many days must reach the
        // amount, in a row or not. Take Day 3 and 60 diamonds, with sums of 60, 0, 80 and 100: the
        // daily reward is earned by the 80 of day 3, the other by three days of at least 60.
        var isEarned = isDaily
            ? state.Diamonds.GetValueOrDefault(row.Day) >= row.Diamonds
            : row.ForDays.Count > 0 && state.Diamonds.Values.Count(topped => topped >= row.Diamonds) >= row.Day;
        // The kind is part of the key, so taking a row's daily reward leaves its reward for
        // several days open.
        return !isEarned || state.Taken.Contains(new(isDaily, row.Day, row.Diamonds))
            ? null
            : Tables.GiftsOf(isDaily ? row.Rewards : [row.ForDays]);
    }

    private void Claim(Player player, CSGetLianXuKJAwardReq request, CSGetLianXuKJAwardRes reply)
    {
        Calendar.Require(player, Activity);
        var (row, state) = (Tables.Row<DailyTopUpConfig>(request.Diamond, request.Day), player.State<State>());
        // Due gives null both for a reward not earned and for one already taken, so this one
        // refusal covers both.
        var gifts = Due(state, row, request.IsDaily != 0) ?? throw new Refusal(Why.NothingToClaim);
        state.Taken.Add(new(request.IsDaily != 0, row.Day, row.Diamonds));
        reply.BootyAwardList = player.Wallet.Give(gifts).ToAwards();
        player.Later(Tell);
    }

    private void TellAll(Player player)
    {
        var run = Calendar.Find(player, Activity);
        // Without a run the start and end times are sent as 0.
        player.PushRules(() => Describe(run), (int)(run?.End ?? 0));
        Tell(player);
    }

    private CSNotifyLianXuKJActCfg Describe(Run? run)
    {
        var config = new CSNotifyLianXuKJActCfg { OpenTime = (int)(run?.Start ?? 0), EndTime = (int)(run?.End ?? 0) };
        config.CfgCnt = config.LianXuKJActCfgList.Fill(
            Tables
                .All<DailyTopUpConfig>()
                .Select(row => new CSLianXuKJActCfgEntry
                {
                    Diamond = row.Diamonds,
                    DayIdx = row.Day,
                    DangweiDesc = Tables.Text(Texts.Shop.TopUpDay, row.Day, row.Diamonds),
                    BootyAwardList = Tables.AwardsOf(row.Rewards),
                    DaysBootyAwardList = Tables.AwardsOf(row.ForDays),
                })
        );
        return config;
    }

    // The client reads the round's day off the number of records, so days without a payment have one too.
    private void Tell(Player player)
    {
        var state = player.State<State>();
        // Max keeps the count from going below 0, on which Enumerable.Range throws; that would
        // happen if the role's day were still before the run's first. Without a run the list is
        // empty.
        var days = Enumerable.Range(1, Calendar.Find(player, Activity) is { } run ? Math.Max(DayOf(player, run), 0) : 0);
        var data = new CSNotifyLianXuKJActData();
        data.DailyKJRecordCnt = data.DailyKJRecordList.Fill(
            days.Select(day => new CSDailyKJRecordEntry { Day = day, Diamond = state.Diamonds.GetValueOrDefault(day) })
        );
        player.Push(data);

        var taken = new CSNotifyLianXuKJAwardData();
        taken.DailyAwardRecordCnt = taken.DailyKJAwardRecordList.Fill(
            state.Taken.Where(one => one.IsDaily).Select(one => new CSDailyKJAwardRecordEntry { Day = one.Day, Diamond = one.Tier })
        );
        taken.TotalAwardRecordCnt = taken.TotalKJAwardRecordList.Fill(
            state.Taken.Where(one => !one.IsDaily).Select(one => new CSTotalKJAwardRecordEntry { Day = one.Day, Diamond = one.Tier })
        );
        player.Push(taken);
    }

    /// <summary>
    /// A record, because Taken relies on equality by value: Due and Claim build a new one for each
    /// look-up.
    /// </summary>
    private sealed record Reward(bool IsDaily, int Day, int Tier);

    [Saved("DailyTopUps.State")]
    private sealed class State
    {
        /// <summary>By the day of the round.</summary>
        public Dictionary<int, int> Diamonds = [];
        public HashSet<Reward> Taken = [];
    }
}
