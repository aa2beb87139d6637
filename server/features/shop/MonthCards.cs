/*
 * Sells cards that run for a number of days, pays a daily reward for each while it runs, and pays
 * score tiers from the points in the wallet. Offer writes a Card into State; ClaimDay and TakeDay
 * both stamp its ClaimTime, so a day's reward goes out by one way or the other. Whether a card
 * runs is worked out from its EndTime on every call, and the privileges follow from that. Tell
 * sends the cards and then the privileges after each change and on each new day.
 */
namespace Holm.Server;

/// <summary>The two monthly cards: their rewards, their points, and the privileges that other features ask for.</summary>
internal sealed class MonthCards : Feature, ISeller
{
    /// <summary>
    /// Marks a row that isn't a card by itself: Cards leaves it out, so it is neither sold nor
    /// claimed, and it counts as active while all the real cards are.
    /// </summary>
    private const int Both = 3;

    private IEnumerable<MonthCardConfig> Cards => Tables.All<MonthCardConfig>().Where(row => row.Type != Both);

    /// <summary>How much of a privilege the player's cards give together; 0 for none.</summary>
    public int Privilege(Player player, PrivilegeType type) =>
        PrivilegesOf(player).Where(some => some.Type == (int)type).Sum(some => some.Value);

    public override void Route(Routes routes)
    {
        routes.On<CSRecvMonthCardAwardReq, CSRecvMonthCardAwardRes>(ClaimDay);
        routes.On<CSRecvMonthCardScoreReq, CSRecvMonthCardScoreRes>(ClaimPoints);
    }

    public override int MoreStamina(Player player) => Privilege(player, PrivilegeType.PRIVILEGE_TYPE_ADD_STMA_LIMIT);

    public override void OnEnter(Player player)
    {
        var config = new CSNotifyMonthCardCfg();
        config.CardCnt = config.CardList.Fill(Cards.Select(Describe));
        config.PrivilegeCfgCnt = config.PrivilegeCfgList.Fill(Describe(Tables.Row<MonthCardConfig>(Both).Privileges));
        config.ScoreCfgCnt = config.ScoreCfgList.Fill(
            Tables
                .All<MonthCardScoreConfig>()
                .Select(row => new CSMonthCardScoreCfgEntry { Score = (uint)row.Score, BootyList = Tables.AwardsOf(row.Rewards) })
        );
        player.Push(config);
        Tell(player);
    }

    /// <summary>A day on which he isn't here brings nothing.</summary>
    public override IEnumerable<Gift> TakeDay(Player player)
    {
        // As an iterator this does nothing until it is enumerated, and it stamps each card just
        // before yielding its gifts. The caller has to read it to the end, and a second reading
        // finds the cards already claimed.
        var (begin, cards) = (Clock.StartOf(player.Role.Day), player.State<State>().Cards);
        foreach (var row in Cards)
        {
            // Skips a card never bought, one that had ended when the day began, and one already
            // claimed on that day or later.
            if (cards.GetValueOrDefault(row.Type) is not { } card || card.EndTime <= begin || card.ClaimTime >= begin)
                continue;
            // The stamp is the start of the day being settled, not the present time, so ClaimDay
            // still pays on a later day.
            card.ClaimTime = begin;
            foreach (var gift in Tables.GiftsOf(row.Daily))
                yield return gift;
        }
    }

    // Cards end when a day does.
    public override void OnNewDay(Player player, Turn turn) => player.Later(Tell);

    public Sale? Offer(Player player, int goodsId)
    {
        if (Cards.FirstOrDefault(row => row.GoodsID == goodsId) is not { } card)
            return null;
        player.RequireOpen(FuncType.FUNC_TYPE_MONTHLY_CARD);
        Calendar.Require(player, ActivityType.ACTIVITY_TYPE_MONTH_CARD_ACT);
        Refuse.If(IsActive(player, card.Type), Why.Owned);
        return new(() =>
        {
            // The day of purchase is the first: 30 days bought on day 100 end as day 130 starts,
            // so days 100 to 129 count. The new Card has ClaimTime 0, so its first reward can be
            // claimed at once.
            player.State<State>().Cards[card.Type] = new() { BuyTime = Clock.Now, EndTime = Clock.StartOf(Clock.Today + card.Days) };
            player.Later(Tell);
            return player.Wallet.Give(Tables.GiftsOf(card.Direct));
        });
    }

    /// <summary>
    /// A card never bought has a null EndTime, and a comparison with null is false. For Both each
    /// real card is asked; Cards doesn't contain Both, so the recursion ends after one step.
    /// </summary>
    private bool IsActive(Player player, int type) =>
        type == Both
            ? Cards.All(card => IsActive(player, card.Type))
            : Clock.Now < player.State<State>().Cards.GetValueOrDefault(type)?.EndTime;

    /// <summary>
    /// Reads the whole table rather than Cards, so that the row Both adds its privileges while all
    /// the cards run.
    /// </summary>
    private IEnumerable<ResPrivilege> PrivilegesOf(Player player) =>
        Tables
            .All<MonthCardConfig>()
            .Where(card => IsActive(player, card.Type))
            .SelectMany(card => card.Privileges)
            .Where(some => some.Type != 0)
            .Concat(AdFreeCard.PrivilegesOf(player));

    private CSMonthCardCfgEntry Describe(MonthCardConfig card)
    {
        var entry = new CSMonthCardCfgEntry
        {
            Type = (uint)card.Type,
            Days = (uint)card.Days,
            GoodsID = (uint)card.GoodsID,
            DirectBootyList = Tables.AwardsOf(card.Direct),
            DailyBootyList = Tables.AwardsOf(card.Daily),
        };
        entry.PrivilegeCnt = entry.PrivilegeList.Fill(Describe(card.Privileges));
        return entry;
    }

    private static IEnumerable<CSPrivilegeCfgEntry> Describe(ResPrivilege[] privileges) =>
        privileges
            .Where(some => some.Text != "")
            .Select(some => new CSPrivilegeCfgEntry
            {
                Type = (uint)some.Type,
                Param = some.Value,
                Text = some.Text,
            });

    private void ClaimDay(Player player, CSRecvMonthCardAwardReq request, CSRecvMonthCardAwardRes reply)
    {
        var row = Tables.Row<MonthCardConfig>(request.Type);
        Refuse.Unless(row.Type != Both && IsActive(player, row.Type), Why.NothingToClaim);
        // The key is there, since IsActive holds only for a type that has an entry.
        var card = player.State<State>().Cards[row.Type];
        Refuse.If(card.ClaimTime != 0 && Clock.DayOf(card.ClaimTime) >= Clock.Today, Why.Claimed);

        card.ClaimTime = Clock.Now;
        reply.BootyList = player.Wallet.Give(Tables.GiftsOf(row.Daily)).ToAwards();
        player.Later(Tell);
    }

    private void ClaimPoints(Player player, CSRecvMonthCardScoreReq request, CSRecvMonthCardScoreRes reply)
    {
        var (state, points) = (player.State<State>(), player.Wallet.Count(CurrencyType.CURRENCY_MONTH_CARD_SCORE));
        // Points are counted, not spent. With ClaimedScore 100, 350 points and tiers at 100, 200,
        // 300 and 400, those at 200 and 300 are due together, and ClaimedScore becomes 300.
        var due = Tables.All<MonthCardScoreConfig>().FindAll(tier => state.ClaimedScore < tier.Score && tier.Score <= points);
        Refuse.If(due.Count == 0, Why.NothingToClaim);

        state.ClaimedScore = due.Max(tier => tier.Score);
        reply.BootyList = player.Wallet.Give(Tables.GiftsOf(due.SelectMany(tier => tier.Rewards))).ToAwards();
        player.Later(Tell);
    }

    private void Tell(Player player)
    {
        var state = player.State<State>();
        var data = new CSNotifyMonthCardData { RecvMaxScore = state.ClaimedScore };
        data.MonthCardCnt = data.MonthCardList.Fill(
            state.Cards.Select(card => new CSMonthCardDataEntry
            {
                Type = (uint)card.Key,
                BuyTime = card.Value.BuyTime,
                RecvTime = card.Value.ClaimTime,
                EndTime = (int)card.Value.EndTime,
            })
        );
        player.Push(data);
        TellPrivileges(player);
    }

    /// <summary>
    /// Adds up values of the same type, so the client sees the same totals that Privilege returns.
    /// </summary>
    public void TellPrivileges(Player player)
    {
        var privileges = new CSNotifyPrivilegeData();
        privileges.PrivilegeCnt = (uint)
            privileges.PrivilegeList.Fill(
                PrivilegesOf(player)
                    .GroupBy(some => some.Type)
                    .Select(same => new CSPrivilegeEntry { PrivilegeType = (byte)same.Key, Val = (uint)same.Sum(some => some.Value) })
            );
        player.Push(privileges);
    }

    private sealed class Card
    {
        public uint BuyTime;
        /// <summary>
        /// The first second at which the card no longer runs.
        /// </summary>
        public uint EndTime;
        /// <summary>
        /// 0 until the first claim; then the time of a claim, or the start of the day that TakeDay
        /// settled.
        /// </summary>
        public uint ClaimTime;
    }

    [Saved("MonthCards.State")]
    private sealed class State
    {
        /// <summary>
        /// Keyed by the card's type; buying again after the end replaces the entry.
        /// </summary>
        public Dictionary<int, Card> Cards = [];
        public int ClaimedScore;
    }
}
