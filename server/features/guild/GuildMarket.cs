/*
 * Runs a guild's discount pack, whose price falls with each member's cut and which a member buys
 * at the price reached by then. BargainOf keeps or draws the pack, OfferOf narrows it to the time
 * in which it is on sale, and Visit puts both player requests through the same entry checks. Cuts
 * are stored with the guild's bargain and lower the price for all its members, whereas a purchase
 * is saved with the player and so outlasts a change of guild.
 */
namespace Holm.Server;

/// <summary>The pack of the week: each member talks its price down once, and may buy it once.</summary>
internal sealed class GuildMarket : Feature
{
    private Guilds Guilds => Use<Guilds>();

    public override void Route(Routes routes)
    {
        routes.On<CSLeagueDiscountStoreDiscountReq, CSLeagueDiscountStoreDiscountRes>((player, _, _) => Haggle(player));
        routes.On<CSLeagueDiscountStoreBuyReq, CSLeagueDiscountStoreBuyRes>(Buy);
    }

    /// <summary>What is on offer now.</summary>
    public GuildBargain? OfferOf(Guild guild) =>
        BargainOf(guild) is { } bargain && Clock.Now < bargain.StartTime + PackOf(bargain).Duration ? bargain : null;

    /// <summary>This week's, also when it has ended. A new pack is drawn when somebody looks and the last one's week is over.</summary>
    public GuildBargain? BargainOf(Guild guild)
    {
        if (!Guilds.Opens(guild, FuncType.FUNC_TYPE_LEAGUE_KANYIDAO))
            return null;
        // The cycle decides when a pack is replaced, its Duration only how long it is on sale.
        // With a sale of 3 days in a cycle of 7, OfferOf gives null from the end of day 3, while
        // this still returns the same pack.
        if (guild.Bargain == null || Clock.Now >= guild.Bargain.StartTime + Guilds.GradeOf(guild).DiscountStoreCycle)
        {
            var pack = Draws.Pick(
                Tables.All<LeagueDiscountStoreConfig>().Where(row => row.MinLeagueGrade <= guild.Level),
                row => row.Weight
            );
            // The start is that of the day, not the moment of the look. If somebody first looks at
            // 15:00, fifteen hours of the sale have already passed.
            guild.Bargain = new GuildBargain { GiftId = pack.DiscountGiftID, StartTime = Clock.StartOf(Clock.Today) };
            Guilds.Tell(guild, GuildNews.Bargain | GuildNews.Own);
        }
        return guild.Bargain;
    }

    public LeagueDiscountStoreData DataOf(Guild guild)
    {
        if (BargainOf(guild) is not { } offer)
            return new LeagueDiscountStoreData();
        var data = new LeagueDiscountStoreData
        {
            DiscountGiftID = offer.GiftId,
            MaxDiscountCnt = (uint)RulesOf(offer).CutCnt,
            DiscountStoreStartTime = offer.StartTime,
            BootyID = PackOf(offer).BootyID,
            BootyAwardList = Tables.Preview(PackOf(offer).BootyID).ToAwards(),
        };
        // The latest cut goes first. The static Reverse leaves the stored list as it is, whereas
        // the list's own Reverse would turn it round in place.
        data.DiscountRecordNum = data.DiscountRecordList.Fill(
            Enumerable
                .Reverse(offer.Cuts)
                .Select(cut => new CSDiscountRecordEntry
                {
                    RoleID = cut.RoleId,
                    RoleName = cut.Name,
                    DiscountMoney = cut.Amount,
                    DiscountTimestamp = cut.Time,
                })
        );
        return data;
    }

    public void Fill(Player player, Guild guild, CSNotifyRoleLeagueData own)
    {
        if (BargainOf(guild) is not { } offer)
            return;
        own.DiscountGiftCD = WelcomeFrom(guild.Require(player.Id), offer);
        // A purchase that no longer counts against this offer is sent as 0, though its record is
        // still there.
        own.BuyDiscountGiftTime = HasBought(player, offer) ? player.State<GuildPurchase>().Time : 0;
    }

    public int CutsLeft(GuildBargain offer) => RulesOf(offer).CutCnt - offer.Cuts.Count;

    public static bool HasCut(GuildBargain offer, ulong roleId) => offer.Cuts.Exists(cut => cut.RoleId == roleId);

    /// <summary>Takes off about an even share of what is left above the floor; the last cut takes all of it.</summary>
    public void Cut(Guild guild, GuildBargain offer, ulong roleId, string name)
    {
        // Must be read before the new cut is added, as PriceOf and CutsLeft both count it. With
        // price 1000, floor 400, three cuts left, Spread 0.4 and a Fraction of 0.75, luck is 1.2
        // and the cut 600 * 1.2 / 3 = 240. left is the divisor, so at least one cut must remain;
        // Haggle checks that.
        var (room, left) = (PriceOf(offer) - PackOf(offer).MinCurrencyNum, CutsLeft(offer));
        var luck = left == 1 ? 1 : 1 + RulesOf(offer).Spread * (2 * Draws.Fraction() - 1);
        offer.Cuts.Add(new GuildCut(roleId, name, (int)Math.Round(room * luck / left), Clock.Now));
        Guilds.Tell(guild, GuildNews.Bargain);
    }

    private void Haggle(Player player)
    {
        var (guild, offer) = Visit(player, Texts.Guild.TooNewToBargain);
        Refuse.If(HasCut(offer, player.Id), Texts.Guild.BargainDone);
        Refuse.If(HasBought(player, offer), Texts.Guild.PackBought);
        Refuse.If(CutsLeft(offer) < 1, Texts.Guild.Cheapest);
        Cut(guild, offer, player.Id, player.Name);
    }

    private void Buy(Player player, CSLeagueDiscountStoreBuyReq request, CSLeagueDiscountStoreBuyRes reply)
    {
        var (guild, offer) = Visit(player, Texts.Guild.TooNewToBuy);
        Refuse.If(HasBought(player, offer), Texts.Guild.PackBought);

        // The price is the one reached at this moment, so cuts made later give nothing back.
        player.Wallet.Take((CurrencyType)PackOf(offer).CurrencyType, PriceOf(offer));
        // WeekEnd is stored because the player may later stand before another guild's offer, from
        // which the end of this week can't be worked out.
        Store.Put(
            player.Id,
            new GuildPurchase { Time = Clock.Now, WeekEnd = (uint)(offer.StartTime + Guilds.GradeOf(guild).DiscountStoreCycle) }
        );
        reply.BootyAwardList = player.Wallet.GiveBooty(PackOf(offer).BootyID).ToAwards();
        Guilds.Tell(player, GuildNews.Own);
    }

    /// <summary>
    /// Returns only when the guild has the market open, the pack is on sale and the member has
    /// waited long enough. The caller passes the text for that last refusal.
    /// </summary>
    private (Guild, GuildBargain) Visit(Player player, TextDefine tooNew)
    {
        var guild = Guilds.Require(player, FuncType.FUNC_TYPE_LEAGUE_KANYIDAO);
        var offer = OfferOf(guild) ?? throw new Refusal(Texts.Guild.BargainOver);
        Refuse.If(Clock.Now < WelcomeFrom(guild.Require(player.Id), offer), tooNew);
        return (guild, offer);
    }

    private uint WelcomeFrom(GuildMember member, GuildBargain offer) => member.JoinTime + RulesOf(offer).NewcomerWait;

    /// <summary>This pack, or that of another guild whose week isn't over.</summary>
    private bool HasBought(Player player, GuildBargain offer) =>
        player.State<GuildPurchase>() is var bought && (bought.Time >= offer.StartTime || Clock.Now < bought.WeekEnd);

    /// <summary>
    /// The floor holds even if the cuts add up to more than the gap above it.
    /// </summary>
    private int PriceOf(GuildBargain offer) =>
        Math.Max(PackOf(offer).CurrencyNum - offer.Cuts.Sum(cut => cut.Amount), PackOf(offer).MinCurrencyNum);

    private LeagueDiscountStoreConfig PackOf(GuildBargain offer) => Tables.Row<LeagueDiscountStoreConfig>(offer.GiftId);

    private GuildBargainConfig RulesOf(GuildBargain offer) => Tables.Row<GuildBargainConfig>(PackOf(offer).DiscountLibID);

    [Saved("GuildMarket.GuildPurchase")]
    private sealed class GuildPurchase
    {
        /// <summary>
        /// Bought on day 1 of a week that ends on day 7, the pack also bars an offer begun on day 2
        /// elsewhere, because of WeekEnd. Bought on day 6, it still bars an offer begun on day 5
        /// when day 8 comes, because of Time.
        /// </summary>
        public uint Time,
            WeekEnd;
    }
}
