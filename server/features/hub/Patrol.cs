namespace Holm.Server;

/// <summary>
/// The patrol gathers in the furthest chapter while time passes: money in small steps, a find each full hour. A claim cuts neither short, so
/// whoever claims often has no less. A quick one costs stamina in the place of time.
/// </summary>
internal sealed class Patrol : Feature, IAdvertListener
{
    private const int Quick = 1;

    private int Step => Tables.Param(FuncIdDef.TourIntervalTime);

    public override void Route(Routes routes)
    {
        routes.On<CSDrawHangTourBootyReq, CSDrawHangTourBootyRes>(Collect);
        routes.On<CSDrawQuickTourBootyReq, CSDrawQuickTourBootyRes>(GoQuickly);
    }

    public override void OnEnter(Player player) => Tell(player);

    public override void OnProgress(Player player) => Tell(player);

    public override void OnNewDay(Player player, Turn turn) => player.State<State>().QuickToday = 0;

    // The client never asks.
    public override void OnTick(Player player)
    {
        if (player.IsOnline && SecondsGathered(player) != player.State<Told>().Seconds)
            Tell(player);
    }

    /// <summary>A quick patrol that costs nothing and doesn't count against the day's.</summary>
    public void OnAdvert(Player player, AdType type, List<Gift> given)
    {
        if (type != AdType.AD_TYPE_QUICK_FINISH_BATTLE)
            return;
        player.RequireOpen(FuncType.FUNC_TYPE_TOUR);
        given.AddRange(PayQuick(player, 1));
    }

    private void Collect(Player player, CSDrawHangTourBootyReq request, CSDrawHangTourBootyRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_TOUR);
        var load = Load(player);
        Refuse.If(load.Count == 0, Why.NothingToClaim);

        var state = player.State<State>();
        state.BegunHour = (state.BegunHour + SecondsGathered(player)) % Clock.Hour;
        state.StartTime = (uint)(Clock.Now - ((long)Clock.Now - state.StartTime) % Step);
        state.HoursSearched = 0;
        state.Finds.Clear();
        reply.BootyList = player.Wallet.Give(load).ToAwards();
        player.Did(BehaviorType.BEHAVIOR_TOUR);
        player.Later(Tell);
    }

    private void GoQuickly(Player player, CSDrawQuickTourBootyReq request, CSDrawQuickTourBootyRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_TOUR);
        Refuse.Unless(
            request.Times == Tables.Param(FuncIdDef.TourLevel1)
                || request.Times == Tables.Param(FuncIdDef.TourLevel2) && player.IsOpen(FuncType.FUNC_TYPE_MULTIPLE_TOUR)
        );
        Refuse.If(++player.State<State>().QuickToday > Tables.Param(FuncIdDef.QuickTourDailyLimitCnt), Why.DailyLimit);

        player.Wallet.Take(CurrencyType.CURRENCY_STMA, request.Times * player.Progress.Furthest.TourCostStma);
        reply.BootyList = PayQuick(player, request.Times).ToAwards();
        player.Later(Tell);
    }

    private static List<Gift> PayQuick(Player player, int times)
    {
        player.Did(BehaviorType.BEHAVIOR_TOUR, times, Quick);
        return player.Wallet.GiveBooty(player.Progress.Furthest.TourBootyID, times);
    }

    /// <summary>In whole steps, and no longer than a patrol holds out.</summary>
    private long SecondsGathered(Player player)
    {
        var start = player.State<State>().StartTime;
        if (start == 0)
            return 0;
        var percent = Use<MonthCards>().Privilege(player, PrivilegeType.PRIVILEGE_TYPE_ADD_TOUR_TIME);
        var seconds = Math.Clamp((long)Clock.Now - start, 0, Tables.Param(FuncIdDef.TourMaxTime) * (100L + percent) / 100);
        return seconds - seconds % Step;
    }

    /// <summary>What it would bring home now. Finds are drawn once and kept, so that the window shows what a claim pays.</summary>
    private List<Gift> Load(Player player)
    {
        var (state, chapter) = (player.State<State>(), player.Progress.Furthest);
        var seconds = state.BegunHour + SecondsGathered(player);
        var hours = (int)(seconds / Clock.Hour);
        if (hours > state.HoursSearched)
        {
            state.Finds = [.. state.Finds.Concat(player.Wallet.Roll(chapter.GuaJiBootyID, hours - state.HoursSearched)).Merged()];
            state.HoursSearched = hours;
        }
        var money = chapter
            .HangDropCurrency.Where(drop => drop.Type != 0)
            .Select(drop =>
                Tables.Money((CurrencyType)drop.Type, drop.Num * seconds / Clock.Hour - drop.Num * state.BegunHour / Clock.Hour)
            );
        return [.. money.Concat(state.Finds).Where(gift => gift.Count > 0)];
    }

    private void Tell(Player player)
    {
        if (!player.IsOnline)
            return;
        var state = player.State<State>();
        if (state.StartTime == 0 && player.IsOpen(FuncType.FUNC_TYPE_TOUR))
            state.StartTime = Clock.Now;
        player.State<Told>().Seconds = SecondsGathered(player);
        player.Push(
            new CSNotifyTourData
            {
                StartTime = state.StartTime,
                QuiTourCnt = (uint)state.QuickToday,
                HangTourBooty = Load(player).ToAwards(),
            }
        );
    }

    [Saved("Patrol.State")]
    private sealed class State
    {
        /// <summary>0 until patrols are open.</summary>
        public uint StartTime;

        /// <summary>Seconds since the last full hour that earlier claims have paid already, but for its find.</summary>
        public long BegunHour;
        public int HoursSearched;
        public List<Gift> Finds = [];
        public int QuickToday;
    }

    [Unsaved]
    private sealed class Told
    {
        public long Seconds;
    }
}
