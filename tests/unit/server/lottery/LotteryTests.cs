/*
 * Spins three wheels a hundred thousand times and compares the hits with the rates that the client
 * is shown, then checks prices and the gift for stars. EnterAfter gives the player his tickets and
 * moves the clock to the week in which the wheel runs, where the server pushes its configuration.
 * Repeat calls the route within the server and yields the replies, from which a test follows the
 * state of the wheel on its own. Hits that a promise forces are kept out of the odds and checked
 * apart. AssertOdds does the comparing.
 */
using System.Globalization;

namespace Holm.Server.Tests;

/// <summary>Wheels pay what they stop on, as often as they say, and take no more than their price.</summary>
public sealed class LotteryTests : IDisposable
{
    /// <summary>
    /// Also the number of tickets handed out, one for each spin. Repeat divides it into thousands,
    /// so it should stay a multiple of 1000.
    /// </summary>
    private const int Spins = 100_000;
    /// <summary>
    /// Days after the player's first login at which the wheel in question is running.
    /// </summary>
    private const int LuckyWeek = 7,
        TreasureWeek = 14,
        LayerWeek = 21;

    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void The_lucky_wheel_keeps_its_odds_and_its_promise()
    {
        var client = EnterAfter(LuckyWeek, $"additem 127 {Spins}");
        var config = client.Last<CSNotifyTurnTableCfg>();
        var cells = config.GridCfgList.Take(config.GridCfgCnt).ToDictionary(cell => cell.GridID);
        var grand = cells.Values.Single(cell => cell.IsFinalReward == 1);
        // The grand prize is chosen by the player. The index counts from 0, so it is BootyList[2]
        // that must be paid below.
        client.Ask<CSTurnTableChooseBootyRes>(new CSTurnTableChooseBootyReq { BootyIDIdx = 2 });

        var (byChance, misses) = (new List<uint>(), 0);
        foreach (var reply in Repeat<CSTurnTableLotteryRes>(client, new CSTurnTableLotteryReq { LotteryCnt = 10 }))
        foreach (var (i, hit) in reply.HitGridList.Take(10).Index())
        {
            var prize = hit == grand.GridID ? config.AwardPoolList[0].BootyList[2] : cells[hit].BootyList;
            Assert.Equal(What(prize.AwardItem[0]), What(reply.BootyAwardList.AwardItem[i]));
            // Counts the spins since the last grand prize, across replies. If LotteryMaxCnt were
            // 50, the fiftieth would have to hit. Such a hit is no chance and would spoil the
            // odds, so it isn't added to them.
            if (++misses == grand.LotteryMaxCnt)
                Assert.Equal(grand.GridID, hit);
            else
                byChance.Add(hit);
            // A grand prize won by chance starts the count anew as well.
            if (hit == grand.GridID)
                misses = 0;
        }
        AssertOdds(byChance, cells.Values.Select(cell => (cell.GridID, cell.ShowRate)));
    }

    [Fact]
    public void The_treasure_wheel_keeps_its_odds_and_its_promise()
    {
        var client = EnterAfter(TreasureWeek, $"additem 128 {Spins}");
        var config = client.Last<CSNotifyXianJunActCfg>();
        var cells = config.XianJunActCfgList.ToDictionary(cell => cell.CellID);
        var sureAfter = config.XianJunActParamCfgList.First(param => param.FuncID == (uint)TreasureWheelParam.GuaranteedCnt).FuncValue;

        var (byChance, luck) = (new List<uint>(), 0);
        foreach (var reply in Repeat<CSXianJunActTurnRes>(client, new CSXianJunActTurnReq { TurnCnt = 10 }))
        foreach (var (i, hit) in reply.HitCellList.HitCellID.Take(10).Index())
        {
            Assert.Equal(What(cells[hit].BootyList.AwardItem[0]), What(reply.BootyAwardList.AwardItem[i]));
            // Unlike on the lucky wheel, this count isn't set back by a hit: every sureAfter-th
            // spin since the start must stop on a cell whose type isn't 0, whatever came before.
            if (++luck % sureAfter == 0)
                Assert.NotEqual(0u, cells[hit].CellType);
            else
                byChance.Add(hit);
        }
        AssertOdds(byChance, cells.Values.Select(cell => (cell.CellID, cell.ShowRate)));
    }

    [Fact]
    public void The_layer_wheel_keeps_its_odds_and_its_awards_tell_the_way_up()
    {
        var client = EnterAfter(LayerWeek, $"additem 129 {Spins}");
        var config = client.Last<CSNotifyPeakActCfg>();
        var cells = config.CfgList.Take((int)config.CfgCnt).ToList();

        var (hits, layer, rounds) = (new List<CSPeakRewardCfgEntry>(), 1u, 0);
        foreach (var reply in Repeat<CSPeakActDrawRes>(client, new CSPeakActDrawReq { DrawCnt = 10 }))
        {
            foreach (var award in reply.BootyAwardList.AwardItem.Take(10))
            {
                // The reply doesn't name the cell of each spin, so it is found by its award within
                // the current layer. Single fails if two cells of a layer had the same award.
                hits.Add(
                    cells.Single(cell =>
                        cell.DangWei == layer && What(cell.OptionalBootyCfgList[0].BootyAwardList.AwardItem[0]) == What(award)
                    )
                );
                // The layer goes up only on a cell that leads on, and past the fourth it begins
                // again at the first with one more round.
                if (hits[^1].IsEnterNext == 1 && ++layer > 4)
                    (layer, rounds) = (1, rounds + 1);
            }
            // The ten hits of this reply were added just now, so [^10] is the first of them.
            Assert.Equal(hits[^10].AwardNO, (uint)reply.AwardNO);
        }
        var state = client.Last<CSNotifyPeakActData>();
        Assert.Equal((layer, rounds), (state.FloorCnt, state.Rounds));
        // The rates belong to a layer, so each ring is compared with the hits made in it.
        foreach (var ring in cells.GroupBy(cell => cell.DangWei))
            AssertOdds([.. hits.Where(ring.Contains).Select(cell => cell.AwardNO)], ring.Select(cell => (cell.AwardNO, cell.ShowRate)));
    }

    [Fact]
    public void A_spin_is_free_once_a_day_and_else_takes_tickets_before_diamonds_or_nothing()
    {
        var client = EnterAfter(LuckyWeek, "additem 127 4");
        // Takes away the diamonds the player began with, so that the purse holds just what the
        // test adds.
        m_server.Visit(client, player => Pay(player, player.Wallet.Count(CurrencyType.CURRENCY_DIAMOND)));
        CSTurnTableLotteryReq one = new() { LotteryCnt = 1 },
            ten = new() { LotteryCnt = 10 };

        client.Ask<CSTurnTableLotteryRes>(one);
        Assert.Equal((4, 0), Purse());
        client.Ask<CSTurnTableLotteryRes>(one);
        client.Gm("addmoney 3 209");
        // Ten spins use the three tickets and seven times the price in diamonds. 209 are too few
        // and 211 leave 1, so it is 210, or 30 a spin. The refusal must not take the tickets
        // either.
        Assert.Equal(Why.NotEnough, client.Refusal<CSTurnTableLotteryRes>(ten));
        Assert.Equal(Why.Failed, client.Refusal<CSTurnTableLotteryRes>(new CSTurnTableLotteryReq { LotteryCnt = 2 }));
        Assert.Equal((3, 209), Purse());
        client.Gm("addmoney 3 2");
        client.Ask<CSTurnTableLotteryRes>(ten);
        Assert.Equal((0, 1), Purse());

        // Twelve spins were made: one free, one for a ticket, and ten. That reaches the box at 10
        // but not the one at 20.
        var box = new CSTurnTableRecvAwardReq { LotteryCnt = 10 };
        client.Ask<CSTurnTableRecvAwardRes>(box);
        Assert.Equal(Why.Claimed, client.Refusal<CSTurnTableRecvAwardRes>(box));
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSTurnTableRecvAwardRes>(new CSTurnTableRecvAwardReq { LotteryCnt = 20 }));

        (long, long) Purse() =>
            m_server.Visit(client, player => (player.Wallet.CountGoods(127), (long)player.Wallet.Count(CurrencyType.CURRENCY_DIAMOND)));

        static bool Pay(Player player, long diamonds)
        {
            player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, diamonds);
            return true;
        }
    }

    [Fact]
    public void A_gift_for_stars_needs_the_stars_and_comes_once()
    {
        var client = EnterAfter(LuckyWeek);
        var config = client.Last<CSNotifyWeaponUpLevActCfg>();
        var claim = new CSWeaponUpLevActRecvAwardReq
        {
            ActivityType = config.ActivityType,
            ActivityID = config.ActivityID,
            StarLevel = 2,
        };
        var buy = new CSKJCheckReq { GoodId = config.WeaponUpLevBootyList[0].GoodID };

        Assert.Equal(Texts.Lottery.RaiseStarsFirst, client.Refusal<CSWeaponUpLevActRecvAwardRes>(claim));
        // Buying is held back by the stars just like the free claim.
        Assert.Equal(Texts.Lottery.RaiseStarsFirst, client.Refusal<CSKJCheckRes>(buy));
        client.Gm($"setweapon {config.WeaponID} 5 2");
        client.Ask<CSWeaponUpLevActRecvAwardRes>(claim);
        Assert.Equal(Why.Claimed, client.Refusal<CSWeaponUpLevActRecvAwardRes>(claim));
    }

    /// <summary>
    /// A tuple compares by value, so equal awards from different messages are equal here.
    /// </summary>
    private static (int, int, int) What(CSBootyAwardItem award) => (award.AwardItemType, award.AwardItemID, award.AwardItemCnt);

    // Straight to the route, a thousand spins in one transaction: over the wire the disk would set the pace.
    private IEnumerable<T> Repeat<T>(TestClient client, IMessage tenSpins)
        where T : IMessage
    {
        // A hundred rounds of a hundred replies with ten spins each. The spins happen as the
        // caller walks through the replies, and Heard is emptied in each round, so configuration
        // has to be read before the loop.
        for (var spins = 0; spins < Spins; spins += 1000)
        {
            client.Heard.Clear();
            // ToList makes the spins happen inside the visit. Without it they would run later,
            // when the replies are read.
            var replies = m_server.Visit(client, player => Enumerable.Range(0, 100).Select(_ => Answer(player)).ToList());
            client.Listen();
            foreach (var reply in replies)
                yield return reply;
        }

        T Answer(Player player)
        {
            var route = player.World.Routes.Requests.Values.Single(known => known.Request == tenSpins.GetType());
            var reply = route.NewReply!();
            // The session carries nothing but the role's id, and the caller's first argument is
            // null, so this serves only routes that need no more than that.
            route.Answer(player.World, new Caller(null!, new Session { RoleId = player.Id }, 0), tenSpins, reply);
            return (T)reply;
        }
    }

    // Within four standard deviations.
    private static void AssertOdds(List<uint> hits, IEnumerable<(uint Cell, string Rate)> shown)
    {
        foreach (var (cell, rate) in shown)
        {
            var chance = double.Parse(rate.TrimEnd('%'), CultureInfo.InvariantCulture) / 100;
            // For a rate of 1% in 100000 spins, 1000 hits are expected, give or take 4 *
            // sqrt(990), about 126. A cell shown with 0% must not be hit at all.
            Assert.Equal(chance * hits.Count, hits.Count(hit => hit == cell), 4 * Math.Sqrt(hits.Count * chance * (1 - chance)));
        }
    }

    private TestClient EnterAfter(int days, params string[] commands)
    {
        var client = m_server.Enter("Mara", ["setlevel 20", .. commands]);
        // The player is online while the days pass, so Listen then finds the pushes that came with
        // the new week.
        m_server.Pass(TimeSpan.FromDays(days));
        client.Listen();
        return client;
    }
}
