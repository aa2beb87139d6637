namespace Holm.Server;

/// <summary>The rows of the table BagWeaponResearchParamConfig that the server reads.</summary>
internal enum ResearchParam
{
    RefreshPriceId = 1,
    SecondsOfSet = 21,
    DrawsUntilPrize = 22,
    DrawsOfWish = 23,
    MostWishDraws = 24,
}

/// <summary>The research table: three weapons lie on it, and each draw gives the chips of one of them. Luck gathers and brings better sets.</summary>
internal sealed class Research : Feature, IAdvertListener
{
    private const int Offers = 3;

    public override void Route(Routes routes)
    {
        routes.On<CSBagWeaponResearchDataReq>((player, _) => Tell(player));
        routes.On<CSBagWeaponResearchReq, CSBagWeaponResearchRes>(Draw);
        routes.On<CSBagWeaponResearchRefreshReq, CSBagWeaponResearchRefreshRes>(BuyRefresh);
        routes.On<CSBagWeaponResearchGiveUpReq, CSBagWeaponResearchGiveUpRes>(GiveUp);
    }

    public override void OnEnter(Player player) => player.Later(Tell);

    public override void OnNewDay(Player player, Turn turn)
    {
        player.State<State>().Refreshes = 0;
        player.Later(Tell);
    }

    public override void OnTick(Player player)
    {
        if (Clock.Now >= player.State<State>().NextRefresh && player.IsOpen(FuncType.FUNC_TYPE_BAG_WEAPON_RESEARCH))
            Refresh(player);
    }

    public override void OnProgress(Player player) => OnTick(player);

    public void OnAdvert(Player player, AdType type, List<Gift> given)
    {
        if (type == AdType.AD_TYPE_WEAPON_RESEARCH_FLUSH)
            Refresh(player);
    }

    public int Param(ResearchParam id) => (int)Tables.Row<BagWeaponResearchParamConfig>((int)id).FuncParam;

    /// <summary>Lays out a new set, with the qualities that luck has promised.</summary>
    private void Refresh(Player player)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_BAG_WEAPON_RESEARCH);
        var state = player.State<State>();
        var all = Tables.All<BagWeaponResearchConfig>();
        var known = all.FindAll(row => player.Level >= row.MinPlayerLv && player.Level <= row.MaxPlayerLv);
        var wanted = known.FindAll(row => Use<Spares>().HasUse(player, Tables.Row<BagWeaponConfig>(row.BagWeaponID).ChipItemID));

        // A promise holds even for a player who is too young for such weapons, and weapons that need no more chips fill up what others leave free.
        List<BagWeaponResearchConfig> set = [];
        foreach (var quality in state.Promised.OrderDescending().Take(Offers))
            Lay(
                1,
                wanted.FindAll(row => row.Quality >= quality),
                known.FindAll(row => row.Quality >= quality),
                all.FindAll(row => row.Quality == quality)
            );
        Lay(Offers, wanted, known);

        state.Promised.Clear();
        state.NextRefresh = Clock.Now + (uint)Param(ResearchParam.SecondsOfSet);
        state.Set =
        [
            .. Draws
                .Shuffled(set)
                .Select(row => new Offer
                {
                    Weapon = (int)row.BagWeaponID,
                    Chips = Draws.Between((int)row.MinChipCnt, (int)row.MaxChipCnt),
                    Weight = (int)Math.Max(1, row.ResearchWeight),
                }),
        ];
        player.Note<NewSet>().IsLaidOut = true;
        player.Later(Tell);

        // From the first of these that has any left, then from the next.
        void Lay(int count, params IEnumerable<BagWeaponResearchConfig>[] choices)
        {
            var full = Math.Min(Offers, set.Count + count);
            foreach (var choice in choices)
                set.AddRange(Draws.PickSome(choice.Except(set), row => row.Weight, full - set.Count));
        }
    }

    private static void Tell(Player player)
    {
        var state = player.State<State>();
        var message = new CSNotifyBagWeaponResearchData
        {
            NextRefreshTime = state.NextRefresh,
            TodayRefreshCnt = state.Refreshes,
            Round = state.Round,
            LuckyValue = state.Luck,
            Rate = (uint)state.Rate,
            DrawTimes = state.Drawn(),
            IsNew = player.Note<NewSet>().IsLaidOut.ToFlag(),
            TotalDrawTimes = state.TotalDraws,
        };
        message.ShowWeaponCnt = message.ShowWeaponList.Fill(
            state.Set.Select(offer => new CSResearchBagWeaponEntry
            {
                BagWeaponID = offer.Weapon,
                IsDraw = offer.IsDrawn.ToFlag(),
                ChipCnt = offer.Chips,
            })
        );
        player.Push(message);
    }

    private void Draw(Player player, CSBagWeaponResearchReq request, CSBagWeaponResearchRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_BAG_WEAPON_RESEARCH);
        var state = player.State<State>();
        var isAutomatic = request.IsGiveUp == 1;
        Refuse.If(isAutomatic && Use<MonthCards>().Privilege(player, PrivilegeType.PRIVILEGE_TYPE_AUTO_DEVELOP) == 0, Why.NotOpen);
        Refuse.If(state.Set.Count == 0 || state.Drawn() > 0 && request.Rate != state.Rate);
        var cost = Tables.Row<BagWeaponResearchCostConfig>(request.Rate, state.Drawn() + 1);
        player.Wallet.Take(
            cost.CostCurrencyType < 1
                ? Gift.Goods(cost.CostItemID, cost.CostItemCnt)
                : Tables.Money((CurrencyType)cost.CostCurrencyType, cost.CostCurrencyNum)
        );

        // The game runs its light over the cards as they were before the draw, so it must hear the reply first.
        player.Reply();
        var offer = Draws.Pick(state.Set.Where(offer => !offer.IsDrawn), offer => offer.Weight);
        offer.IsDrawn = true;
        state.Rate = (int)request.Rate;
        state.TotalDraws++;
        var chips = player.Wallet.GiveGoods(Tables.Row<BagWeaponConfig>(offer.Weapon).ChipItemID, offer.Chips * state.Rate);
        reply.Index = state.Set.IndexOf(offer);
        reply.BagWeaponID = offer.Weapon;
        reply.BootyList = chips.ToAwards();

        AddLuck(state);
        player.Did(BehaviorType.BEHAVIOR_RESEARCH, state.Rate);
        Use<News>().AnnounceRareGain(player, chips);
        if (isAutomatic || state.Drawn() == state.Set.Count)
            Refresh(player);
        player.Later(Tell);
    }

    private void BuyRefresh(Player player, CSBagWeaponResearchRefreshReq request, CSBagWeaponResearchRefreshRes reply)
    {
        player.Wallet.Take(Tables.LadderPrice(Param(ResearchParam.RefreshPriceId), ++player.State<State>().Refreshes));
        Refresh(player);
    }

    /// <summary>Only a set that was drawn from; else this would be a refresh for nothing.</summary>
    private void GiveUp(Player player, CSBagWeaponResearchGiveUpReq request, CSBagWeaponResearchGiveUpRes reply)
    {
        Refuse.If(player.State<State>().Drawn() == 0);
        Refresh(player);
    }

    /// <summary>What is beyond a round's last milestone counts for the next round. The last round repeats.</summary>
    private void AddLuck(State state)
    {
        for (var i = 0; i < state.Rate; i++)
        {
            var milestones = Tables.Group<BagWeaponLuckyRoundConfig>(state.Round).ToList();
            state.Luck++;
            state.Promised.AddRange(milestones.Where(row => row.LuckyValue == state.Luck).Select(row => row.Quality));
            if (milestones.Exists(row => row.LuckyValue > state.Luck))
                continue;
            state.Luck = 0;
            if (Tables.Group<BagWeaponLuckyRoundConfig>(state.Round + 1).Any())
                state.Round++;
        }
    }

    private sealed class Offer
    {
        public int Weapon;
        public int Chips;
        public int Weight;
        public bool IsDrawn;
    }

    private sealed class NewSet
    {
        public bool IsLaidOut;
    }

    [Saved("Research.State")]
    private sealed class State
    {
        public List<Offer> Set = [];
        public uint NextRefresh;

        /// <summary>Bought today.</summary>
        public int Refreshes;
        public int Rate = 1;
        public int TotalDraws;
        public int Round = 1;
        public int Luck;

        /// <summary>The qualities that the next set will hold.</summary>
        public List<uint> Promised = [];

        public int Drawn() => Set.Count(offer => offer.IsDrawn);
    }
}
