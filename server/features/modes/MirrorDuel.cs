using static ResDef.VirtualFightFuncID;

namespace Holm.Server;

/// <summary>The mirror duel: a bag that was packed beforehand against another one's guards, for his place. Here are places, rivals and what they earn.</summary>
internal sealed partial class MirrorDuel()
    : Mode(ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT, FuncType.FUNC_TYPE_VIRTUAL_FIGHT, CSRankIDCommonList.RANKID_VIRTUAL_FIGHT, Activity)
{
    private const ActivityType Activity = ActivityType.ACTIVITY_TYPE_VIRTUAL_FIGHT;

    // The power of the last mirror and of the first, as shares of the season's.
    private const double WeakestMirror = 0.3,
        StrongestMirror = 1.4;

    // Each rival stands at about this share of the player's own place.
    private static readonly double[] s_reaches = [0.5, 0.66, 0.8, 0.93];

    public int Places => Param(VIRTUAL_FIGHT_INIT_ROBOT_CNT);

    /// <summary>This season's. When it begins, the stronger half of the made-up players spreads over its upper part; the others come by and by.</summary>
    public Ladder Ladder
    {
        get
        {
            var ladder = Store.Get<Ladder>();

            // For who puts his clock back or flies west, tomorrow's season may have begun.
            if (RunOn(Clock.Today) is not { } run || ladder.Season == run.Id || ladder.Season == RunOn(Clock.Today + 1)?.Id)
                return ladder;
            var standings = MadeUpPlayers().OrderByDescending(standing => standing.Attack * FormOf(standing, run.FirstDay)).ToList();
            ladder.Season = run.Id;
            ladder.Power = PowerOfTheStrongest(standings);
            ladder.Holders = standings
                .Take(standings.Count / 2)
                .Select((standing, i) => (Rank: 1 + i + i * i / 8, standing.Id))
                .ToDictionary();
            return ladder;
        }
    }

    public override void Route(Routes routes)
    {
        base.Route(routes);
        routes.On<CSVirtualFightSetWeaponPlanReq, CSVirtualFightSetWeaponPlanRes>(SetPlan);
        routes.On<CSVirtualFightChooseWeaponPlanReq, CSVirtualFightChooseWeaponPlanRes>(ChoosePlan);
        routes.On<CSVirtualFightSetSlotReq, CSVirtualFightSetSlotRes>(SetGuards);
        routes.On<CSVirtualFightUnlockSlotReq, CSVirtualFightUnlockSlotRes>(UnlockSlot);
        routes.On<CSVirtualFightUnlockUnitReq, CSVirtualFightUnlockUnitRes>(UnlockUnit);
        routes.On<CSVirtualFightGetFightPlanReq, CSVirtualFightGetFightPlanRes>(
            (_, request, reply) => reply.SlotCnt = (short)reply.SlotList.Fill(GuardsOf(request.RoleID))
        );
        routes.On<CSVirtualFightStartBattleReq, CSVirtualFightStartBattleRes>(Attack);
        routes.On<CSVirtualFightRefreshMatchReq, CSVirtualFightRefreshMatchRes>(RefreshRivals);
        routes.On<CSVirtualFightRecvRankAwardReq, CSVirtualFightRecvRankAwardRes>(ClaimBestRank);
        routes.On<CSVirtualFightRecvHangAwardReq, CSVirtualFightRecvHangAwardRes>(ClaimIncome);
        routes.On<CSVirtualFightRecvDailyAwardReq, CSVirtualFightRecvDailyAwardRes>(ClaimDaily);
        routes.On<CSVirtualFightGetShowTopReq, CSVirtualFightGetShowTopRes>(
            (_, _, reply) => reply.ShowTopCnt = (short)reply.ShowTopList.Fill(Enumerable.Range(1, 3).Select(EntryAt))
        );
        Use<ItemUse>().On(GoodsFuncType.GOODS_FUNCTYPE_VIRTUAL_FIGHT_CHALLENGE_CNT, AddAttempts);
    }

    public override IEnumerable<Gift> TakeDay(Player player)
    {
        var duelist = player.State<Duelist>();
        if (duelist.HasDaily || AttemptsOf(player).Used == 0)
            return [];
        duelist.HasDaily = true;
        return player.Wallet.Roll(Param(VIRTUAL_FIGHT_FIRST_BATTLE_BOOTY));
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        var duelist = player.State<Duelist>();
        (duelist.Refreshes, duelist.HasDaily) = (0, false);
        base.OnNewDay(player, turn);
    }

    public override void OnRunOpen(Player player, Run run)
    {
        if (run.Type == Activity)
            player.State<Duelist>().Rivals.Clear();
    }

    public override void Tell(Player player)
    {
        var (duelist, attempts) = (player.State<Duelist>(), AttemptsOf(player));
        var tiers = new CSVirtualFightNotifyCfg();
        tiers.MaxRankAwardCfgCnt = tiers.MaxRankAwardCfgList.Fill(
            Tables
                .All<DuelBestRankConfig>()
                .Select(row => new CSVirtualFightMaxRankAwardCfg
                {
                    MaxRank = row.MaxRank,
                    BootyList = Tables.Preview(row.BootyID).ToAwards(),
                    Desc = Tables.Text(Texts.Duel.ReachPlace, row.MaxRank),
                })
        );
        player.Push(tiers);

        var data = new CSNotifyVirtualFightData
        {
            StartTime = (int)(Calendar.Find(player, Activity)?.Start ?? 0),
            HighestRank = duelist.BestRank,
            ChallengeCnt = (short)Math.Min(duelist.Fights, short.MaxValue),
            DailyChallengeCnt = attempts.Used,
            DailyBuyChallengeCnt = attempts.Bought,
            ItemAddChallengeCnt = attempts.FromItems,
            RecvHighestRankAward = (short)duelist.PaidRank,
            CurrWeaponPlan = duelist.Plan,
            LastRecvHangBootyTime = (int)duelist.IncomeTime,
            RecvDailyAward = duelist.HasDaily.ToFlag(),
        };
        data.SlotCnt = (short)data.SlotList.Fill(duelist.Guards.Select(ToEntry));
        data.PlanCnt = (short)data.PlanList.Fill(duelist.Plans.Values);
        data.UnLockDefUnitCnt = (short)
            data.UnLockDefUnitList.Fill(
                duelist.Units.Select(kind => new CSVirtualFightDefUnitEntry { Type = kind.Key, UnitID = kind.Value })
            );
        player.Push(data);
        TellRivals(player);
        TellRecords(player);
    }

    /// <summary>A mirror has no name; the game knows what to call it.</summary>
    public CSRoleBaseShowData LooksOf(ulong id) =>
        Ladder.IsMirror(id)
            ? new CSRoleBaseShowData
            {
                RoleID = id,
                FightVal = PowerOf(id),
                Sex = (byte)(1 + id % 2),
                WorldID = Population.HomeWorld,
            }
            : Players.Get(id).Looks();

    /// <summary>Mirrors stand on no board, so it has gaps.</summary>
    protected override IEnumerable<Score> ScoresOn(int day) =>
        (day == Clock.Today ? Ladder : Store.Get<Ladder>()) is var ladder && (day == Clock.Today || ladder.Season == RunOn(day)?.Id)
            ? ladder.Holders.Where(place => !Ladder.IsMirror(place.Value)).Select(place => new Score(place.Value, 0, Place: place.Key))
            : [];

    protected override void OnOpen(Player player)
    {
        var duelist = player.State<Duelist>();
        duelist.IncomeTime = Clock.Now;
        foreach (var kind in Tables.All<VirtualFightDefUnitConfig>().Where(unit => unit.UnlockType == 0).GroupBy(unit => unit.UnitType))
            duelist.Units[kind.Key] = kind.Max(unit => unit.UnitID);
        duelist.Guards = DrawGuards(0, Draws);
        player.Wallet.Give(CurrencyType.CURRENCY_VIRTUAL_FIGHT_COIN, Param(VIRTUAL_FIGHT_COIN_CNT));
    }

    /// <summary>1 for the first place, 0 for the last; half way is near place 55.</summary>
    private double HeightOf(int rank) => 1 - Math.Log(rank) / Math.Log(Places);

    private uint PowerOf(ulong id) =>
        Ladder.IsMirror(id)
            ? (uint)(SeasonPower * WeakestMirror * Math.Pow(StrongestMirror / WeakestMirror, HeightOf((int)id)))
            : Players.Get(id).FightVal;

    private double SeasonPower => Math.Max(Ladder.Power, Param(VIRTUAL_FIGHT_SVR_INIT_SVR_AVG_FIGHT));

    private uint PowerOfTheStrongest(IEnumerable<Standing> standings)
    {
        var count = Param(VIRTUAL_FIGHT_AVG_FIGHT_RANK_CNT);
        var madeUp = standings.OrderByDescending(standing => standing.Attack).Take(count).Select(standing => Players.Get(standing.Id));
        return (uint)madeUp.Concat(Players.Real).Select(player => (double)player.FightVal).OrderDescending().Take(count).Average();
    }

    /// <summary>The last place whose mirror has this power.</summary>
    private int PlaceOf(double power)
    {
        var height = Math.Log(power / (SeasonPower * WeakestMirror)) / Math.Log(StrongestMirror / WeakestMirror);
        return (int)Math.Ceiling(Math.Pow(Places, 1 - Math.Clamp(height, 0, 1)));
    }

    private int RankOrLast(ulong id) => Ladder.RankOf(id) is > 0 and var rank ? rank : Places + 1;

    private CSVirtualFightMatchEntry EntryAt(int rank) => new() { Rank = rank, BaseShowData = LooksOf(Ladder.At(rank)) };

    private VirtualFightBaseConfig BandOf(Player player) => BandOf(Ladder.RankOf(player.Id));

    private VirtualFightBaseConfig BandOf(int rank)
    {
        var bands = Tables.All<VirtualFightBaseConfig>();
        return bands.Find(band => rank > 0 && rank <= band.RankMax) ?? bands[^1];
    }

    /// <summary>Somebody behind the player, whom he needn't fight; 0: there is nobody.</summary>
    private int SweptRankOf(Player player) =>
        Math.Max(RankOrLast(player.Id) + 1, Param(VIRTUAL_FIGHT_SAODANG_MINRANK)) is var rank && rank <= Places ? rank : 0;

    // Near the top, where too few are ahead, those just behind fill the list. Who stands far below his strength, as everybody does when a season
    // begins, meets those who are strong enough for him.
    private void DrawRivals(Player player)
    {
        var fitting = PlaceOf(player.FightVal * Param(VIRTUAL_FIGHT_RIVAL_FIGHT_ISOURPERCENT) / 100.0);
        var held = RankOrLast(player.Id);
        var own = Math.Min(held, fitting + 1);
        var ahead = s_reaches.Select(reach => (int)(own * (reach + 0.06 * Draws.Fraction())));
        var near = Enumerable.Range(1, s_reaches.Length);
        var ranks = ahead
            .Concat(near.Select(step => own - step))
            .Concat(near.Select(step => own + step))
            .Prepend(RankOfTaker(player, held));
        player.State<Duelist>().Rivals = [.. ranks.Where(rank => rank >= 1 && rank != held).Distinct().Take(s_reaches.Length).Order()];
    }

    /// <summary>The place of whoever has last taken the player's own, so that he can win it back; 0 when that one is out of reach.</summary>
    private int RankOfTaker(Player player, int own)
    {
        var lost = player.State<Duelist>().Records.FindLast(duel => duel.IsWon && duel.Defender == player.Id);
        var rank = lost == null ? 0 : Ladder.RankOf(lost.Attacker);
        return rank < own && rank >= own * s_reaches[0] ? rank : 0;
    }

    private void TellRivals(Player player)
    {
        var duelist = player.State<Duelist>();
        if (duelist.Rivals.Count == 0)
            DrawRivals(player);
        player.State<Offer>().Tell(duelist.Rivals, duelist.Rivals.ConvertAll(Ladder.At), Clock.Now);
        var data = new CSVirtualFightNotifyMatchData { DailyRefreshCnt = duelist.Refreshes, LastRefreshTime = (int)duelist.RefreshTime };
        data.MatchCnt = (byte)data.MatchList.Fill(duelist.Rivals.Select(EntryAt));
        if (SweptRankOf(player) is > 0 and var swept)
            data.SaoDangPlayer = EntryAt(swept);
        player.Push(data);
    }

    private void RefreshRivals(Player player, CSVirtualFightRefreshMatchReq request, CSVirtualFightRefreshMatchRes reply)
    {
        RequireOpen(player);
        var duelist = player.State<Duelist>();
        Refuse.If(++duelist.Refreshes > Param(VIRTUAL_FIGHT_DAILY_MATCH_REFRESH_CNT), Why.DailyLimit);
        Refuse.If(Clock.Now < duelist.RefreshTime + Param(VIRTUAL_FIGHT_MATCH_REFRESH_TIME), Texts.Duel.RefreshCooling);
        duelist.RefreshTime = Clock.Now;
        DrawRivals(player);
        TellRivals(player);
    }

    private void ClaimBestRank(Player player, CSVirtualFightRecvRankAwardReq request, CSVirtualFightRecvRankAwardRes reply)
    {
        var duelist = player.State<Duelist>();
        var tiers = Tables
            .All<DuelBestRankConfig>()
            .FindAll(row =>
                duelist.BestRank != 0 && duelist.BestRank <= row.MaxRank && (duelist.PaidRank == 0 || row.MaxRank < duelist.PaidRank)
            );
        Refuse.If(tiers.Count == 0, Why.NothingToClaim);
        reply.RecvHighestRankAward = duelist.PaidRank = tiers.Min(row => row.MaxRank);
        reply.BootyList = tiers.SelectMany(row => player.Wallet.GiveBooty(row.BootyID)).ToAwards();
    }

    private void ClaimIncome(Player player, CSVirtualFightRecvHangAwardReq request, CSVirtualFightRecvHangAwardRes reply)
    {
        RequireOpen(player);
        var (duelist, band) = (player.State<Duelist>(), BandOf(player));
        Refuse.If((long)Clock.Now - duelist.IncomeTime < Param(VIRTUAL_FIGHT_HANG_DRAW_MINTIME), Texts.Duel.IncomeTooSmall);
        CountIncome(player, Ladder, Clock.Now);
        reply.BootyList = player.Wallet.Give((CurrencyType)band.HangCurrencyType, duelist.Income).ToAwards();
        reply.LastDrawHangBootyTime = (int)(duelist.IncomeTime = Clock.Now);
        duelist.Income = 0;
    }

    /// <summary>Each place pays for the time in which it was held, so this comes before a player's place changes.</summary>
    private void CountIncome(Player player, Ladder ladder, uint until)
    {
        var (duelist, cycle) = (player.State<Duelist>(), Param(VIRTUAL_FIGHT_HANG_BOOTY_CYCLE_TIME));
        var from = Math.Max(duelist.CountedTime, duelist.IncomeTime);
        var end = Math.Min(until, duelist.IncomeTime + (long)Param(VIRTUAL_FIGHT_HANG_MAX_TIME));
        var cycles = Math.Max(0, end - from) / cycle;
        duelist.Income += cycles * BandOf(ladder.RankOf(player.Id)).HangCurrencyCnt;
        duelist.CountedTime = (uint)(from + cycles * cycle);
    }

    private void ClaimDaily(Player player, CSVirtualFightRecvDailyAwardReq request, CSVirtualFightRecvDailyAwardRes reply)
    {
        var duelist = player.State<Duelist>();
        Refuse.If(duelist.HasDaily, Why.Claimed);
        Refuse.If(AttemptsOf(player).Used == 0, Why.NothingToClaim);
        duelist.HasDaily = true;
        reply.RecvDailyAward = 1;
        reply.BootyList = player.Wallet.GiveBooty(Param(VIRTUAL_FIGHT_FIRST_BATTLE_BOOTY)).ToAwards();
    }

    private int Param(VirtualFightFuncID id) => (int)Tables.Row<VirtualFightParamConfig>((int)id).FuncParam;

    [Saved("MirrorDuel.Duelist")]
    private sealed class Duelist
    {
        public int Fights,
            BestRank,
            PaidRank,
            Refreshes;
        public uint IncomeTime,
            RefreshTime;

        /// <summary>What has gathered since IncomeTime, as far as it is counted.</summary>
        public long Income;
        public uint CountedTime;

        /// <summary>When he is attacked next; 0 for one without a place.</summary>
        public uint NextAttack;
        public bool HasDaily;
        public byte Plan = 1;
        public SortedDictionary<byte, CSVirtualFightPlanData> Plans = [];

        /// <summary>The unit in each open slot; 0 in one that was just opened.</summary>
        public SortedDictionary<int, int> Guards = [];

        /// <summary>The last unlocked unit of each type.</summary>
        public SortedDictionary<byte, uint> Units = [];

        /// <summary>Places; whoever holds them can be attacked.</summary>
        public List<int> Rivals = [];

        /// <summary>The oldest first.</summary>
        public List<Duel> Records = [];
    }

    /// <summary>The rivals as the client knows them.</summary>
    [Unsaved]
    private sealed class Offer
    {
        // Whoever is chosen in the moment in which the list changes can still be attacked.
        private const int Grace = 5;

        public List<ulong>? Rivals;
        public List<(int, ulong)> Now = [],
            Before = [];
        public uint Changed;

        public void Tell(List<int> ranks, List<ulong> rivals, uint time)
        {
            Rivals = rivals;
            List<(int, ulong)> told = [.. ranks.Zip(rivals)];
            if (!told.SequenceEqual(Now))
                (Before, Now, Changed) = (Now, told, time);
        }

        /// <summary>The news of a change comes up to a second after it.</summary>
        public bool WasHeld(int rank, ulong id, uint time) =>
            Now.Contains((rank, id)) || time < Changed + Grace && Before.Contains((rank, id));
    }

    /// <summary>The places are those after the fight.</summary>
    private sealed record Duel(uint Time, bool IsWon, ulong Attacker, int AttackerRank, ulong Defender, int DefenderRank);
}
