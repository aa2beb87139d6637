/*
 * Sells visits to treasure places for tickets and pays for what is carried out. OnTick hands out
 * tickets, Admit takes one and records the visit, and Settle turns the treasures in the bag into
 * rewards, score and an entry in the place's list of finds. Each player's tickets and treasures
 * are in his Haul, which goes when a new run opens, while Visits is shared by all players and goes
 * each day. EntryOf mixes these real visits with made-up ones that grow by the hour, and both
 * Admit and the client's view of the places go by its numbers.
 */
namespace Holm.Server;

/// <summary>The treasure hunt: a ticket buys one of a day's visits to a place, and what lies in the bag at the end is carried out.</summary>
internal sealed class TreasureHunt()
    : Mode(ChapterType.CHAPTER_TYPE_GOLD_MATCH, FuncType.FUNC_TYPE_GOLD_MATCH, CSRankIDCommonList.RANKID_GOLD_MATCH, Activity)
{
    private const ActivityType Activity = ActivityType.ACTIVITY_TYPE_GOLD_MATCH;
    private const CurrencyType Ticket = CurrencyType.CURRENCY_GOLD_MATCH_CHALLENGE_TICKET;

    // As many as the messages hold.
    private const int KindsShown = 4,
        FindsShown = 3;

    // A treasure that is never found, and worth 1.
    private const int Pearl = 519;

    // Made-up players take this share of a place's visits in the course of a day.
    private const double OthersShare = 0.6;

    public override void Route(Routes routes)
    {
        base.Route(routes);
        routes.On<CSGetGoldMatchGlobalDataReq>((player, _) => TellPlaces(player));
        routes.On<CSBuyGoldMatchTicketReq, CSBuyGoldMatchTicketRes>(BuyTicket);
    }

    public override void OnRunOpen(Player player, Run run)
    {
        if (run.Type != Activity)
            return;
        // Without a haul TicketDay is 0 again, which makes OnTick give the first tickets of the
        // new run.
        Store.Delete<Haul>(player.Id);
        TellLater(player);
    }

    public override void OnNewDay(Turn turn)
    {
        base.OnNewDay(turn);
        // Visits are kept once for everybody, under id 0, so this empties the places for all
        // players together.
        Store.Delete<Visits>(0);
    }

    /// <summary>The first tickets come with the hunt, more on each later morning.</summary>
    public override void OnTick(Player player)
    {
        if (!IsUnlocked(player) || !Calendar.IsOpen(player, Activity))
            return;
        var haul = player.State<Haul>();
        // Moving the clock back by the sending time makes the day change at that time. With an
        // offset of five hours, the fourth hour of day 100 still gives 99.
        var lastMorning = Clock.DayOf(Clock.Now - (uint)Param(GoldMatchFuncID.GOLD_MATCH_FUNC_DAILY_SEND_CHALLENGE_TICKET_TIME));
        // Mornings missed while away are made up for: with TicketDay 100 and a last morning of
        // 103, three days of tickets are due.
        var tickets =
            haul.TicketDay == 0
                ? Param(GoldMatchFuncID.GOLD_MATCH_FUNC_INIT_CHALLENGE_TICKET)
                : (lastMorning - haul.TicketDay) * Param(GoldMatchFuncID.GOLD_MATCH_FUNC_DAILY_SEND_CHALLENGE_TICKET_CNT);
        // This also covers the first day. Tickets that came on day 100 before the sending time
        // leave 99 - 100, a negative number, and at that time it becomes 0, so the next ones come
        // on day 101.
        if (tickets <= 0)
            return;
        haul.TicketDay = haul.TicketDay == 0 ? Clock.Today : lastMorning;
        player.Wallet.Give(Ticket, (int)tickets);
        TellLater(player);
    }

    protected override IEnumerable<Score> ScoresOn(int day)
    {
        return RunOn(day) is { } run
            ? Scores(run.FirstDay, player => player.State<Haul>().Treasures.Sum(pile => WorthOf(pile.Key) * pile.Value), OfMadeUp)
            : [];

        double OfMadeUp(Standing standing)
        {
            var (luck, areas) = (standing.Taste($"treasures {run.Id}"), Tables.All<GoldMatchBootyAreaConfig>());
            // Takes the last area in table order that is easy enough, so the rows should go from
            // easy to hard. Who is too weak for all of them gets the first.
            var area = areas.FindLast(row => row.Difficulty <= standing.ChaptersWon - 5) ?? areas[0];
            // The number of finds a day is drawn once and multiplied by the days so far: a draw of
            // 2 makes six finds on the third day.
            return Enumerable.Range(0, (day - run.FirstDay + 1) * luck.Between(1, 4)).Sum(_ => WorthOf(FindAt(area, luck)));
        }
    }

    public override void Tell(Player player)
    {
        var data = new CSNotifyGoldMatchData { DailyBuyTicketCnt = AttemptsOf(player).Bought };
        data.TreasureCnt = data.TreasureList.Fill(
            PilesToShow(player.State<Haul>()).Select(pile => new CSGoldMatchTreasureEntry { ItemID = pile.Key, ItemCnt = pile.Value })
        );
        player.Push(data);
    }

    public override void Admit(Player player, ChapterConfig chapter)
    {
        UseAttempt(player);
        var place = Tables.Row<TreasurePlaceConfig>(chapter.ChapterID);
        // The count includes made-up visitors, so a place can fill up without real ones. The
        // ticket is taken and the visit noted only after this check.
        Refuse.If(EntryOf(place).ChallengeCnt >= AreaOf(place).ChallengeCnt, Texts.Modes.PlaceIsEmpty);
        player.Wallet.Take(Ticket, 1);
        Store.Get<Visits>().At(place.ChapterID).Visitors.Add(player.Id);
    }

    protected override bool HasLateScores => true;

    /// <summary>
    /// A won battle keeps every treasure. A lost one gives up the dearest, rounded up: of five
    /// finds at a share of 0.5, three are lost and the two cheapest stay. List, rewards, score and
    /// finds all use what is left after that.
    /// </summary>
    public override void Settle(Player player, Campaign campaign, CSNotifyFinChapter result)
    {
        var fighter = campaign.Of(player);
        // Items with a negative position don't lie in the bag and are left out.
        var inBag = fighter.Run.GridItemList.Take(fighter.Run.GridItemCnt).Where(item => item.Pos >= 0).Select(item => item.ItemId);
        var onPets = fighter.Run.PetList.Take(fighter.Run.PetCnt).SelectMany(pet => pet.PetBagWeaponList.Take(pet.PetBagWeaponCnt));
        // Weapons lie in the same lists, and only ids with a row in GoldMatchBootyConfig are
        // treasures. One that is found twice stays in twice and pays twice.
        var found = inBag.Concat(onPets.Select(item => item.ItemId)).Where(id => Tables.Find<GoldMatchBootyConfig>(id) != null).ToArray();
        // Monsters take the best first, or it would pay to fall at the richest place.
        if (result.IsFinChapter == 0)
            found =
            [
                .. found
                    .OrderByDescending(WorthOf)
                    .Skip((int)Math.Ceiling(found.Length * Param(GoldMatchFuncID.GOLD_MATCH_FUNC_BATTLE_FAIL_SUB))),
            ];

        result.SpecialGridCnt = result.SpecialGridList.Fill(found);
        foreach (var id in found)
            fighter.Rewards.AddRange(player.Wallet.GiveBooty(Tables.Row<GoldMatchBootyConfig>(id).BootyID));
        var treasures = player.State<Haul>().Treasures;
        foreach (var id in found)
            treasures[id] = treasures.GetValueOrDefault(id) + 1;
        ScoreLate(player, riches => riches + found.Sum(WorthOf));
        if (found.Length > 0)
        {
            var finds = Store.Get<Visits>().At(campaign.Chapter).Finds;
            // The newest goes to the front, so when there are four, the one at index 3 is the
            // oldest and drops out.
            finds.Insert(0, new CSGoldMatchHisTreasureEntry { Name = player.Name, RichValue = found.Sum(WorthOf) });
            if (finds.Count > FindsShown)
                finds.RemoveAt(FindsShown);
        }
        Tell(player);
        TellPlaces(player);
    }

    /// <summary>
    /// Tickets that are due come at once, not only with the next tick.
    /// </summary>
    protected override void OnOpen(Player player) => OnTick(player);

    /// <summary>
    /// Zeros in the list are empty slots and must not be drawn, as WorthOf needs a row for the id.
    /// </summary>
    private static int FindAt(GoldMatchBootyAreaConfig area, Draws luck) => luck.OneOf(Array.FindAll(area.TreasureList, id => id != 0));

    /// <summary>The most precious kinds; what all others are worth comes in pearls.</summary>
    private IEnumerable<KeyValuePair<int, int>> PilesToShow(Haul haul)
    {
        if (haul.Treasures.Count <= KindsShown)
            return haul.Treasures;
        var piles = haul.Treasures.OrderByDescending(pile => WorthOf(pile.Key)).ToList();
        // One slot is left for the pearls, so only three kinds keep their own pile. If the rest
        // are two worth 20 and three worth 5, they become 55 pearls, and the total stays the same
        // since a pearl is worth 1.
        var pearls = piles.Skip(KindsShown - 1).Sum(pile => WorthOf(pile.Key) * pile.Value);
        return piles.Take(KindsShown - 1).Append(new KeyValuePair<int, int>(Pearl, pearls));
    }

    private void TellPlaces(Player player)
    {
        var data = new CSNotifyGoldMatchGlobalData { IsAll = 1 };
        data.ChapterCnt = data.ChapterList.Fill(Tables.All<TreasurePlaceConfig>().Select(EntryOf));
        player.Push(data);
    }

    private CSGoldMatchChapterEntry EntryOf(TreasurePlaceConfig place)
    {
        // All draws below come from one sequence for this place and day. Adding one or changing
        // their order changes the numbers and names that are shown.
        var (area, visit, luck) = (AreaOf(place), Store.Get<Visits>().At(place.ChapterID), DrawsOfToday(place.ChapterID));
        var hours = (Clock.Now - Clock.StartOf(Clock.Today)) / Clock.Hour;
        // Grows through the day towards 30 to 60 % of the visits. For 100 visits at hour 12, a
        // fraction of 0 gives 100 * 0.6 * 0.5 * 12 / 24 = 15.
        var others = (int)(area.ChallengeCnt * OthersShare * (0.5 + luck.Fraction() / 2) * hours / 24);
        var theirs = luck.Shuffled(Population.Ids)
            .Take(Math.Min(others, FindsShown))
            .Select(id => new CSGoldMatchHisTreasureEntry
            {
                Name = Population.NameOf(World, id),
                RichValue = WorthOf(FindAt(area, luck)) + WorthOf(FindAt(area, luck)),
            });
        // ChallengeCnt counts every visit and stops at the area's limit, which is what Admit
        // compares with. JoinCnt counts a real player once, however often he came.
        var entry = new CSGoldMatchChapterEntry
        {
            BootyAreaID = place.BootyAreaID,
            ChapterID = place.ChapterID,
            ChallengeCnt = (uint)Math.Min(others + visit.Visitors.Count, area.ChallengeCnt),
            JoinCnt = (short)(Math.Min(others, Param(GoldMatchFuncID.GOLD_MATCH_FUNC_SEC_PLAYER)) + visit.Visitors.Distinct().Count()),
        };
        // Real finds come first, and made-up ones only fill the slots that are left.
        entry.HisTreasureCnt = entry.HisTreasureList.Fill(visit.Finds.Concat(theirs).Take(FindsShown));
        return entry;
    }

    private void BuyTicket(Player player, CSBuyGoldMatchTicketReq request, CSBuyGoldMatchTicketRes reply)
    {
        RequireOpen(player);
        // The number of this purchase, from 1, decides both the limit and the price, so it is
        // raised before either is looked at. With a limit of 3 the fourth is refused.
        var bought = ++AttemptsOf(player).Bought;
        Refuse.If(bought > Param(GoldMatchFuncID.GOLD_MATCH_FUNC_DAILY_BUY_CHALLENGE_TICKET_CNT), Why.DailyLimit);
        player.Wallet.Take(Tables.LadderPrice((int)Param(GoldMatchFuncID.GOLD_MATCH_FUNC_CHALLENGE_TICKET_PRICE), bought));
        player.Wallet.Give(Ticket, (int)Param(GoldMatchFuncID.GOLD_MATCH_FUNC_SINGLE_BUY_CHALLENGE_TICKET_CNT));
        TellLater(player);
    }

    private GoldMatchBootyAreaConfig AreaOf(TreasurePlaceConfig place) => Tables.Row<GoldMatchBootyAreaConfig>(place.BootyAreaID);

    private int WorthOf(int treasure) => Tables.Row<GoldMatchBootyConfig>(treasure).RichesValue;

    private float Param(GoldMatchFuncID id) => Tables.Row<GoldMatchParamConfig>((int)id).FuncParam;

    /// <summary>A player's hunt.</summary>
    [Saved("TreasureHunt.Haul")]
    private sealed class Haul
    {
        /// <summary>The last day whose tickets he has.</summary>
        public int TicketDay;
        public Dictionary<int, int> Treasures = [];
    }

    /// <summary>Where real players have been today, by chapter.</summary>
    [Saved("TreasureHunt.Visits")]
    private sealed class Visits
    {
        public Dictionary<int, Visit> Places = [];

        /// <summary>
        /// A place nobody has visited gets an empty entry that is kept in the dictionary, so
        /// callers can add to what they get back.
        /// </summary>
        public Visit At(int chapter) => Places.GetValueOrDefault(chapter) ?? (Places[chapter] = new Visit());
    }

    private sealed class Visit
    {
        /// <summary>
        /// One id for each visit, so a player who came twice is in it twice.
        /// </summary>
        public List<ulong> Visitors = [];

        /// <summary>The latest first.</summary>
        public List<CSGoldMatchHisTreasureEntry> Finds = [];
    }
}
