/*
 * Checks selling for money and the shops beside it, against a TestServer that each test starts for
 * itself. A paid good takes three steps: the game connection asks CSKJCheckReq, the web route
 * /order turns that check into an OrderID, and /pay settles it. CheckAndOrder joins the first two
 * steps and Pay does the last, and SocialTests uses both as well. Payment comes in beside the game
 * connection, so a test calls Listen before it reads what the server has pushed. Limits that
 * depend on the day are reached by moving the server's time, and what must be stored is proved by
 * a restart.
 */
namespace Holm.Server.Tests;

/// <summary>Orders are paid out once, and nothing is sold that the player can't have.</summary>
public sealed class ShopTests : IDisposable
{
    /// <summary>
    /// Costs 1 and brings 120 diamonds.
    /// </summary>
    private const uint SmallPack = 1;
    /// <summary>
    /// Costs 5. While it is owned, neither a check nor a payment for another one goes through.
    /// </summary>
    internal const uint SilverCard = 101;
    private const uint LittlePiggy = 501;

    /// <summary>
    /// xUnit makes a new instance for each case, so each row of a theory has its own server and no
    /// orders or limits left from another.
    /// </summary>
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    /// <summary>
    /// The number picks where the server restarts: 0 after the check, 1 after the order, 2 after
    /// the payment. Check, order and the mark that it was paid must therefore each outlive a
    /// restart.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void An_order_is_paid_out_once_wherever_the_game_stops(int stepsBeforeStop)
    {
        var client = m_server.Enter();
        var before = client.Base.Diamond;

        client.Ask<CSKJCheckRes>(new CSKJCheckReq { GoodId = SmallPack });
        StopAfter(0);
        var order = Order(client, SmallPack).GetProperty("OrderID").GetString();
        StopAfter(1);
        Assert.Equal(0, Pay(client, order, 1));
        StopAfter(2);
        // The same order with the same amount is refused now. Were it paid again, the diamonds
        // would rise by 240 and not by 120.
        Assert.NotEqual(0, Pay(client, order, 1));

        client.Listen();
        Assert.Equal(before + 120, client.Base.Diamond);

        // Replaces the captured client, because the old connection ended with the old server. The
        // steps that follow then go on with the new login.
        void StopAfter(int step)
        {
            if (step != stepsBeforeStop)
                return;
            m_server.Restart();
            client = m_server.Enter();
        }
    }

    [Fact]
    public void An_order_needs_the_roles_own_check_each_time_and_its_full_price()
    {
        var (client, other) = (m_server.Enter(), m_server.Enter("Olaf"));
        Assert.False(TryOrder(client));

        client.Ask<CSKJCheckRes>(new CSKJCheckReq { GoodId = SmallPack });
        // Olaf uses his own web key but names the other player's role, so the check that is open
        // for that role must not serve him.
        Assert.False(TryOrder(other));
        var order = Order(client, SmallPack).GetProperty("OrderID").GetString();
        // The first order has used up the check, so a second one needs a new check.
        Assert.False(TryOrder(client));
        // Three payments fail: by another player, with too little money, and for an order that
        // doesn't exist. None of them may spoil the order, which is still paid in full afterwards.
        Assert.NotEqual(0, Pay(other, order, 1));
        Assert.NotEqual(0, Pay(client, order, 0));
        Assert.NotEqual(0, Pay(client, $"{client.RoleId}-guessed", 1));
        Assert.Equal(0, Pay(client, order, 1));

        bool TryOrder(TestClient buyer) =>
            buyer.Web($"/order?{buyer.WebKey}&roleid={client.RoleId}&goodid={SmallPack}").GetProperty("ret").GetInt32() == 0;
    }

    [Fact]
    public void A_second_order_for_what_is_owned_by_now_is_refused_and_the_player_is_told()
    {
        var client = m_server.Enter("Mara", "setlevel 12");
        // Both orders are made before either is paid, when the card isn't owned yet. Both checks
        // pass, so ownership has to be looked at again on payment.
        var (first, second) = (CheckAndOrder(client, SilverCard), CheckAndOrder(client, SilverCard));

        Assert.Equal(0, Pay(client, first, 5));
        client.Listen();
        // The notice of success has to come before the new shop data, so the first place of each
        // in what was heard is compared.
        Assert.True(client.Heard.FindIndex(heard => heard is CSNotifyKJSucc) < client.Heard.FindIndex(heard => heard is CSKJDataRes));
        Assert.NotEqual(0, Pay(client, second, 5));
        client.Listen();
        // A refused payment is told by the same message as a successful one, with the reason in
        // Ret.
        Assert.Equal((int)Why.Owned, client.Last<CSNotifyKJSucc>().Result.Ret);
        Assert.Equal(5u, client.Base.TotalRmb);
    }

    [Fact]
    public void What_was_paid_while_the_connection_was_down_is_told_when_it_is_back()
    {
        var client = m_server.Enter("Mara", "setlevel 12");
        var order = CheckAndOrder(client, SilverCard);
        // With no connection at the time of payment, the card has to be told by the login that
        // follows.
        client.HangUp();
        Assert.Equal(0, Pay(client, order, 5));

        client.LogIn(reconnect: true);
        Assert.Equal(1, client.Last<CSNotifyMonthCardData>().MonthCardCnt);
    }

    [Fact]
    public void What_is_not_on_offer_is_not_cleared()
    {
        const uint targetGift = 301;
        var client = m_server.Enter("Mara", "setlevel 16");

        // The reasons are compared and not just the failure: a piggy bank that isn't full yet is
        // refused otherwise than goods that aren't on offer.
        Assert.Equal(Texts.Shop.PiggyNotFull, client.Refusal<CSKJCheckRes>(new CSKJCheckReq { GoodId = LittlePiggy }));
        Assert.Equal(Why.Gone, client.Refusal<CSKJCheckRes>(new CSKJCheckReq { GoodId = targetGift }));
        Assert.Equal(Why.Gone, client.Refusal<CSSetTargetGiftRes>(new CSSetTargetGiftReq { GiftID = 101 }));
    }

    [Theory]
    [InlineData(2)] // for a video
    [InlineData(4)] // for money
    public void A_pack_with_another_price_is_not_had_by_asking(uint tier)
    {
        var client = m_server.Enter("Mara", "setlevel 12");
        var request = new CSLevelLimitGiftBuyReq { ActivityType = (uint)ActivityType.ACTIVITY_TYPE_DAY_GIFT, DangWei = tier };
        Assert.Equal(Why.Failed, client.Refusal<CSLevelLimitGiftBuyRes>(request));
    }

    [Fact]
    public void Videos_are_counted_over_a_restart_and_anew_each_day()
    {
        var video = new CSFinWatchAdReq { AdType = (int)AdType.AD_TYPE_STMA };
        var client = m_server.Enter();
        // The refused try with a ticket must not count, since both videos after it still go
        // through.
        Assert.Equal(Why.NotEnough, client.Refusal<CSFinWatchAdRes>(new CSFinWatchAdReq { AdType = video.AdType, IsUseTicket = 1 }));
        client.Ask<CSFinWatchAdRes>(video);
        client.Ask<CSFinWatchAdRes>(video);
        Assert.True(client.Heard.FindIndex(heard => heard is CSNotifyWatchAd) < client.Heard.FindIndex(heard => heard is CSNotifyAdData));

        m_server.Restart();
        client = m_server.Enter();
        // Two videos are the limit of a day. The third is refused after the restart only if the
        // count was stored.
        Assert.Equal(Why.DailyLimit, client.Refusal<CSFinWatchAdRes>(video));
        m_server.Pass(TimeSpan.FromDays(1));
        client.Ask<CSFinWatchAdRes>(video);
    }

    [Fact]
    public void A_new_round_of_a_pass_mails_what_was_left_and_begins_unbought()
    {
        const uint starLine = 201;
        var all = new CSZhanLingRecvAwardReq { ActivityType = (int)ActivityType.ACTIVITY_TYPE_TILI_ZHAN_LING, GetAllAward = 1 };
        var client = m_server.Enter("Mara", "setlevel 12", "additem 123 5");
        client.Ask<CSUseCouponBuyGoodsRes>(new CSUseCouponBuyGoodsReq { GoodsID = starLine });

        m_server.Pass(TimeSpan.FromDays(28));
        // Only one award can be claimed in the new round, because buying the line held for the old
        // round alone.
        Assert.Equal(1, client.Ask<CSZhanLingRecvAwardRes>(all).BootyList.AwardItemCnt);
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSZhanLingRecvAwardRes>(all));
        // Single also demands that exactly one letter was sent. It holds the two gifts left over
        // from the bought round.
        Assert.Equal(
            2,
            m_server.Visit(
                client,
                player => player.State<Mailbox>().Letters.Single(letter => letter.Title.Contains("Stamina Pass")).Gifts.Count
            )
        );
    }

    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    public void A_sign_in_that_midnight_overtakes_costs_nothing_but_a_later_one_its_price(int day)
    {
        var client = m_server.Enter("Mara", "setlevel 12", "addmoney 3 100");
        // Day 1 waits 12 hours and a second, day 7 six and a half days and a second. The second
        // carries the sign-in just past the midnight that ends its day.
        m_server.Pass(TimeSpan.FromDays(day - 0.5) + TimeSpan.FromSeconds(1));
        var signIn = new CSCycleLoginSignReq { Days = day };
        Assert.NotEqual(0, client.Ask<CSCycleLoginSignRes>(signIn).BootyAwardList.AwardItemCnt);
        Assert.NotEqual(default, client.Refusal<CSCycleLoginSignRes>(signIn));
        Assert.Equal(0, Spent());

        // Now the next day's sign-in comes 61 seconds after its own midnight, which is too late to
        // be free and costs 10 diamonds. After day 7 the count goes on with day 1, as 7 % 7 + 1 =
        // 1.
        m_server.Pass(TimeSpan.FromDays(1) + TimeSpan.FromMinutes(1));
        client.Ask<CSCycleLoginSignRes>(new CSCycleLoginSignReq { Days = day % 7 + 1 });
        Assert.Equal(10, Spent());

        long Spent() =>
            m_server.Visit(client, player => player.Deeds.Ever(BehaviorType.BEHAVIOR_SPEND, (int)CurrencyType.CURRENCY_DIAMOND));
    }

    [Fact]
    public void The_wheels_shop_sells_nothing_once_its_event_is_over()
    {
        var client = m_server.Enter("Mara", "setlevel 20", "passchapter 1005", "addmoney 7 5000");
        m_server.Pass(TimeSpan.FromDays(20));
        var open = new CSGetShopItemReq { ShopType = (byte)ShopType.SHOP_TYPE_XIANJUN_ACT };
        // The ID is learnt while the event runs, and one purchase succeeds with it. The later
        // refusal is thus due to the end of the event, after which the shelf still opens but is
        // empty.
        var buy = new CSBuyShopItemReq { ShopID = (int)client.Ask<CSGetShopItemRes>(open).ShopItemList[0].ShopID };
        client.Ask<CSBuyShopItemRes>(buy);

        m_server.Pass(TimeSpan.FromDays(1));
        Assert.Equal(Why.Over, client.Refusal<CSBuyShopItemRes>(buy));
        Assert.Equal(0, client.Ask<CSGetShopItemRes>(open).ShopItemCount);
    }

    [Fact]
    public void Who_has_paid_more_hears_that_he_may_renew_a_shelf_more_often()
    {
        const uint barrel = 4;
        // The check looks at the purse, so it needs 20 in it before goods of that price are
        // cleared.
        var client = m_server.Enter("Mara", "setlevel 20", "passchapter 1005", "pocketmoney 20");
        client.Ask<CSGetShopItemRes>(new CSGetShopItemReq { ShopType = (byte)ShopType.SHOP_TYPE_DAILY_JINGXUAN });
        var before = client.Last<CSShopRefreshItemNumNotify>().Count;
        Assert.Equal(0, Pay(client, CheckAndOrder(client, barrel), 20));
        client.Listen();
        Assert.Equal(before + 1, client.Last<CSShopRefreshItemNumNotify>().Count);
    }

    [Fact]
    public void The_offer_of_help_is_sold_once()
    {
        var client = m_server.Enter("Mara", "addmoney 3 500", "helpbox 1");
        Assert.Equal(4, client.Ask<CSBuyHelpBoxRes>(new CSBuyHelpBoxReq()).BootyList.AwardItemCnt);
        Assert.Equal(Why.Gone, client.Refusal<CSBuyHelpBoxRes>(new CSBuyHelpBoxReq()));
    }

    [Fact]
    public void A_pack_of_gold_is_sold_ten_times_a_day()
    {
        var client = m_server.Enter("Mara", "passchapter 1003", "addmoney 3 5000", "setlevel 9");
        var pack = new CSBuyGoldReq { GoldID = 2011 };
        for (var i = 0; i < 10; i++)
            client.Ask<CSBuyGoldRes>(pack);
        // The purchase on the next day succeeds with the money that is left, so it was the limit
        // and not the diamonds that ran out here.
        Assert.Equal(Why.DailyLimit, client.Refusal<CSBuyGoldRes>(pack));
        m_server.Pass(TimeSpan.FromDays(1));
        client.Ask<CSBuyGoldRes>(pack);
    }

    [Fact]
    public void Each_day_brings_pocket_money_and_the_purse_saves_it()
    {
        var client = m_server.Enter("Mara", "setlevel 12");
        Assert.Equal(0, Pay(client, CheckAndOrder(client, SilverCard), 5));
        // The card took 5 from the purse, and what is left doesn't cover a pack for 1.
        Assert.Equal(Texts.Shop.PurseTooSmall, client.Refusal<CSKJCheckRes>(new CSKJCheckReq { GoodId = SmallPack }));

        m_server.Clock.Now += TimeSpan.FromDays(1);
        // ToList makes all six orders before the first is paid. A check sets no money aside, so
        // all six pass, but the day's 5 cover only five payments of 1. Without ToList each order
        // would be paid before the next check, and the sixth would fail there instead.
        var orders = Enumerable.Range(0, 6).Select(_ => CheckAndOrder(client, SmallPack)).ToList();
        Assert.Equal(5, orders.Count(order => Pay(client, order, 1) == 0));
    }

    private static System.Text.Json.JsonElement Order(TestClient client, uint goodsId) =>
        client.Web($"/order?{client.WebKey}&roleid={client.RoleId}&goodid={goodsId}");

    /// <summary>
    /// Each order takes a check of its own, so the two always go together here.
    /// </summary>
    internal static string? CheckAndOrder(TestClient client, uint goodsId)
    {
        client.Ask<CSKJCheckRes>(new CSKJCheckReq { GoodId = goodsId });
        return Order(client, goodsId).GetProperty("OrderID").GetString();
    }

    /// <summary>
    /// Returns the ret of the web answer, where 0 means that the payment was taken.
    /// </summary>
    internal static int Pay(TestClient client, string? order, int amount) =>
        client.Web($"/pay?{client.WebKey}&app_order_id={order}&amount={amount}").GetProperty("ret").GetInt32();
}
