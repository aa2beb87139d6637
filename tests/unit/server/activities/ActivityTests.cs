/*
 * Drives a test server through one client, moves the server's clock by whole days, and checks what
 * missions, gifts, events, crates and the hero road pay and refuse. Where a claim has to go
 * through the tests use Ask, and where it must fail they compare the reason that Refusal returns.
 * What the client can't bring about by requests is done inside the server with Visit, which runs a
 * function on the player and hands back its result. Pass joins a jump of the clock with a Listen,
 * so that a following look at client.Last sees the notices of the new day.
 */
namespace Holm.Server.Tests;

/// <summary>Nothing of an event is paid early, twice or without its price.</summary>
public sealed class ActivityTests : IDisposable
{
    /// <summary>
    /// These numbers are ids from the game's tables, so a change of the content there has to be
    /// followed here: the item that pays for a shot, a ChapterConfig row, and the chapter of the
    /// trial that Earn settles.
    /// </summary>
    private const int Arrow = 126,
        FirstHardChapter = 2001,
        FirstTrial = 3001;

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test sees the players or the
    /// clock of another one.
    /// </summary>
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    /// <summary>
    /// Passing chapter 1002 by command is all the play there is here. The claims on the first day
    /// rest on it, and the last one goes through on the next day without any further deed.
    /// </summary>
    [Fact]
    public void Missions_pay_their_boxes_once_and_begin_anew_each_day()
    {
        var client = m_server.Enter("Mara", "setlevel 10", "passchapter 1002");
        var before = client.Base.Diamond;
        client.Ask<CSDailyMissionAllAwardRes>(new CSDailyMissionAllAwardReq());
        // The balance in client.Base is compared only after the client has listened, since the 10
        // diamonds have to reach it first.
        client.Listen();
        Assert.Equal(before + 10, client.Base.Diamond);
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSDailyMissionAllAwardRes>(new CSDailyMissionAllAwardReq()));

        // Achievements have a claim of their own, which the empty missions don't block, and which
        // is used up by one request as well.
        client.Ask<CSAchieveAllAwardRes>(new CSAchieveAllAwardReq());
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSAchieveAllAwardRes>(new CSAchieveAllAwardReq()));

        // The activity points fall back to 0 with the new day, and the same request that was just
        // refused is accepted again.
        Pass(client, days: 1);
        Assert.Equal(0u, client.Last<CSDailyMissionActiveDataNotify>().ActiveDegree);
        client.Ask<CSDailyMissionAllAwardRes>(new CSDailyMissionAllAwardReq());
    }

    /// <summary>
    /// Compares the mission list of two days, between which each owned weapon and each worn piece
    /// is brought to its highest level.
    /// </summary>
    [Fact]
    public void Missions_leave_out_what_is_at_its_top()
    {
        var client = m_server.Enter("Mara", "setlevel 60", "passchapter 1013");
        var before = Missions();
        m_server.Visit(client, RaiseAll);
        // The list already sent stays as it is; only the one for the next day can take the raised
        // levels into account.
        Pass(client, days: 1);
        // Except keeps the kinds that were in the first list and are gone from the second, each
        // once and in the order of the first. Kinds that are new in the second list don't matter
        // to it.
        Assert.Equal([BehaviorType.BEHAVIOR_WEAPON_LEVEL, BehaviorType.BEHAVIOR_EQUIP_LEVEL], before.Except(Missions()));

        // Reads the client's latest list, so it gives another answer after a day has passed. Only
        // the first DailyMissionCnt entries are filled, and each id is turned into its kind of
        // deed through MissionConfig.
        List<BehaviorType> Missions()
        {
            var told = client.Last<CSDailyMissionNotify>();
            return m_server.Server.Visit(world =>
                told.DailyMissionList.Take(told.DailyMissionCnt)
                    .Select(mission => (BehaviorType)world.Tables.Row<MissionConfig>(mission.MissionID).Behavior.Type)
                    .ToList()
            );
        }

        static bool RaiseAll(Player player)
        {
            var tables = player.World.Tables;
            // Each weapon has its own rows of levels, so the top is looked up by weapon id. For
            // the worn pieces below, one maximum over the whole table serves them all.
            foreach (var weapon in player.State<Armoury>().Owned())
                weapon.Level = tables.Group<BagWeaponUpLevelConfig>(weapon.Id).Max(row => row.Level);
            foreach (var piece in player.State<Wardrobe>().Worn.Values)
                piece.Level = (int)tables.All<EquipMaxUpLevelConfig>().Max(row => row.MaxLevel);
            // Visit wants a result; this one is not read.
            return true;
        }
    }

    /// <summary>
    /// Checks the tables themselves and not a player's progress: a goal above what can be reached
    /// could not be finished by anyone. The player is only the way to the server's tables.
    /// </summary>
    [Fact]
    public void No_goal_asks_for_more_than_the_game_has() =>
        Assert.Empty(
            m_server.Visit(
                m_server.Enter(),
                static player =>
                {
                    // Missions, achievements and event tasks name their columns differently, so
                    // they are first brought to one shape: rule, target and the text that a player
                    // reads.
                    var tables = player.World.Tables;
                    (ResBehaviorRule Rule, long Target, string Words)[] goals =
                    [
                        .. tables.All<MissionConfig>().Select(row => (row.Behavior, (long)row.MaxProgress, row.MissionDesc)),
                        .. tables.All<AchieveBaseConfig>().Select(row => (row.Behavior, (long)row.MaxProgress, row.Desc)),
                        .. tables.All<EventTaskConfig>().Select(row => (row.Rule, (long)row.Target, row.Desc)),
                    ];
                    // The texts are returned instead of a count, so that a failing Assert.Empty
                    // shows which goals are out of reach. A target equal to the limit is allowed.
                    return goals.Where(goal => goal.Target > Most(goal.Rule)).Select(goal => goal.Words).ToList();

                    // The highest count that a kind of deed can reach, mostly the number of rows
                    // in the table behind it. With 40 rows in PlayerExpConfig, a goal of level 41
                    // would be reported. A victory in a named chapter gets 0 when that chapter is
                    // missing or of another type than the rule asks for, so any positive target
                    // fails. Kinds without a known limit get long.MaxValue and pass.
                    long Most(ResBehaviorRule rule) =>
                        (BehaviorType)rule.Type switch
                        {
                            BehaviorType.BEHAVIOR_PLAYER_LEVEL => tables.All<PlayerExpConfig>().Count,
                            BehaviorType.BEHAVIOR_GUN_LEVEL => tables.All<GunSkillConfig>().Count,
                            BehaviorType.BEHAVIOR_WALL_LEVEL => tables.All<CityWallConfig>().Count,
                            BehaviorType.BEHAVIOR_OWN_WEAPON => tables.All<BagWeaponConfig>().Count(row => row.Quality >= rule.Param[0]),
                            BehaviorType.BEHAVIOR_PET => tables.All<PetBaseConfig>().Count,
                            BehaviorType.BEHAVIOR_COMIC => tables.All<ManhuaBaseConfig>().Count,
                            BehaviorType.BEHAVIOR_FRIENDS => (long)
                                tables.Row<FriendParamConfig>((int)FriendFuncIdDef.FriendCntLimit).FuncVal,
                            BehaviorType.BEHAVIOR_CHAPTER_WIN
                                when rule.Param[1] != 0 && tables.Find<ChapterConfig>(rule.Param[1])?.ChapterType != rule.Param[0] => 0,
                            _ => long.MaxValue,
                        };
                }
            )
        );

    /// <summary>
    /// Follows one gift from before its purchase to its last payment: one on the day it is bought
    /// and two later, three in all.
    /// </summary>
    [Fact]
    public void A_first_gift_pays_one_day_a_day_and_only_when_bought()
    {
        var client = m_server.Enter("Mara", "setlevel 10", "additem 123 20");
        var claim = new CSFirstKJGiftAwardReq { DangWei = 1 };
        // The claim is sent before the purchase, to show that the gift pays nothing to those who
        // haven't bought it.
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSFirstKJGiftAwardRes>(claim));
        // Goods 602 is refused as not open while 601 is still unbought, although the player has
        // been given 20 of item 123.
        Assert.Equal(Why.NotOpen, client.Refusal<CSUseCouponBuyGoodsRes>(new CSUseCouponBuyGoodsReq { GoodsID = 602 }));

        client.Ask<CSUseCouponBuyGoodsRes>(new CSUseCouponBuyGoodsReq { GoodsID = 601 });
        Assert.Equal(Why.Owned, client.Refusal<CSUseCouponBuyGoodsRes>(new CSUseCouponBuyGoodsReq { GoodsID = 601 }));
        client.Ask<CSFirstKJGiftAwardRes>(claim);
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSFirstKJGiftAwardRes>(claim));

        // Nine days go by without a claim. One request still pays one day, so two requests are
        // needed for what is left, and the third finds nothing.
        Pass(client, days: 9);
        client.Ask<CSFirstKJGiftAwardRes>(claim);
        client.Ask<CSFirstKJGiftAwardRes>(claim);
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSFirstKJGiftAwardRes>(claim));
    }

    /// <summary>
    /// Eight days pass in one jump, so the player is seen on just two of them: the day of entering
    /// and the day after the jump.
    /// </summary>
    [Fact]
    public void Days_away_open_no_login_gift_and_the_paid_row_pays_back_to_the_first_day()
    {
        var client = m_server.Enter("Mara", "setlevel 20", "additem 123 5");
        Pass(client, days: 8);
        // Day 3 is refused and day 2 is paid, although nine calendar days have been touched. A
        // count by calendar would have opened day 3 too.
        var welcome = new CSLoginActSignReq { ActivityType = (uint)ActivityType.ACTIVITY_TYPE_SEVEN_LOGIN, LoginDay = 3 };
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSLoginActSignRes>(welcome));
        welcome.LoginDay = 2;
        client.Ask<CSLoginActSignRes>(welcome);

        var featured = new CSOneKeyLoginActSignReq { ActivityType = (uint)ActivityType.ACTIVITY_TYPE_LOGIN_BOOTY };
        // The free row brings one entry. After goods 610 is bought the same request brings two,
        // and as the free row was emptied just before, those come from the paid row for days
        // already gone by.
        Assert.Equal(1, client.Ask<CSOneKeyLoginActSignRes>(featured).BootyAwardList.AwardItemCnt);
        client.Ask<CSUseCouponBuyGoodsRes>(new CSUseCouponBuyGoodsReq { GoodsID = 610 });
        Assert.Equal(2, client.Ask<CSOneKeyLoginActSignRes>(featured).BootyAwardList.AwardItemCnt);
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSOneKeyLoginActSignRes>(featured));

        // A week later a claim brings a single entry again, as it did before 610 was bought.
        Pass(client, days: 7);
        Assert.Equal(1, client.Ask<CSOneKeyLoginActSignRes>(featured).BootyAwardList.AwardItemCnt);
    }

    /// <summary>
    /// Task 202 is already fulfilled by the command that passes chapter 1003, so only the day can
    /// stand in its way.
    /// </summary>
    [Fact]
    public void A_finished_task_of_the_carnival_waits_for_its_day()
    {
        var client = m_server.Enter("Mara", "setlevel 10", "passchapter 1003");
        var thirdChapter = new CSDrawnCarnivalTaskAwardReq { TaskID = 202, TaskSubID = 202 };
        // The reason has to be NotOpen and not NothingToClaim: the task is done, but its day
        // hasn't come.
        Assert.Equal(Why.NotOpen, client.Refusal<CSDrawnCarnivalTaskAwardRes>(thirdChapter));

        Pass(client, days: 1);
        client.Ask<CSDrawnCarnivalTaskAwardRes>(thirdChapter);
        Assert.Equal(Why.Claimed, client.Refusal<CSDrawnCarnivalTaskAwardRes>(thirdChapter));
        // The box for 30 tasks stays shut, as a single one has been claimed.
        Assert.Equal(
            Why.NothingToClaim,
            client.Refusal<CSDrawnCarnivalTaskCntAwardRes>(new CSDrawnCarnivalTaskCntAwardReq { TaskCnt = 30 })
        );
    }

    /// <summary>
    /// Goes through the parts of the event one after another in a single run, then lets three weeks
    /// pass to look at the next one.
    /// </summary>
    [Fact]
    public void The_celebration_gives_nothing_without_its_price_and_is_new_when_it_comes_back()
    {
        var client = m_server.Enter("Mara", "setlevel 10", $"additem {Arrow} 200");
        Pass(client, days: 8);
        m_server.Visit(
            client,
            player =>
            {
                // Takes exactly what is there, which leaves 0 diamonds. Without this the sign-in
                // for day 1 could be paid for and would not be refused with NotEnough.
                player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, player.Wallet.Count(CurrencyType.CURRENCY_DIAMOND));
                return 0;
            }
        );
        Assert.Equal(Why.NotEnough, client.Refusal<CSXianJieActSignAwardRes>(new CSXianJieActSignAwardReq { SignDay = 1 }));
        // Day 3 fails for another reason than day 1: there is nothing to claim yet, whatever the
        // player could pay.
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSXianJieActSignAwardRes>(new CSXianJieActSignAwardReq { SignDay = 3 }));
        Assert.Equal(Why.Failed, client.Refusal<CSXianJieActGiftAwardRes>(new CSXianJieActGiftAwardReq { GiftRank = 4 }));

        var coming = new CSXianJieActTaskAwardReq { TaskID = 1 };
        client.Ask<CSXianJieActTaskAwardRes>(coming);
        Assert.Equal(Why.Claimed, client.Refusal<CSXianJieActTaskAwardRes>(coming));

        var grandPrize = new CSXianJieActArcheryAwardReq { ScoreCnt = 1600 };
        // The prize for 1600 points is asked for before the first shot, to show that the score is
        // checked.
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSXianJieActArcheryAwardRes>(grandPrize));
        // Each answer carries the score so far, and the loop shoots until it reaches 1600. The 200
        // arrows from the start have to last that long, since Ask needs each shot to succeed.
        while (client.Ask<CSXianJieActArcheryRes>(new CSXianJieActArcheryReq()).ArcheryScore < grandPrize.ScoreCnt) { }
        client.Ask<CSXianJieActArcheryAwardRes>(grandPrize);
        // Once the grand prize is claimed the race is over, and a further shot is refused with a
        // text of its own.
        Assert.Equal(Texts.Events.RaceIsWon, client.Refusal<CSXianJieActArcheryRes>(new CSXianJieActArcheryReq()));

        Pass(client, days: 21);
        // The last notice must show both the score and the list of claimed prizes empty; a score
        // alone at 0 would leave the prizes blocked.
        var race = client.Last<CSNotifyXianJieActArcheryData>();
        Assert.Equal((0u, 0u), (race.Score, race.DataCnt));
    }

    /// <summary>The player has earned something wherever a day's rewards end with it, and claims none of them.</summary>
    [Fact]
    public void What_a_day_has_brought_and_nobody_has_claimed_comes_by_letter_once()
    {
        // The guild is joined here because Earn later works on the player's guild.
        var client = m_server.Enter("Mara", "setlevel 40", "passchapter 1008", "joinguild Wallflowers", "guildexp 9500");
        Pass(client, days: 7);
        // Letters may have come in the seven days before, so the test counts from here and not
        // from 0.
        var before = Letters();
        Assert.Equal(0, ShopTests.Pay(client, ShopTests.CheckAndOrder(client, ShopTests.SilverCard), 5));
        client.Ask<CSFbActOpRes>(new CSFbActOpReq { TaskType = 1 });
        // Earn covers only a part of the sources below; the card bought and the request sent just
        // before it serve others.
        m_server.Visit(client, Earn);

        // The class names of the features that must have something to hand over, which Take
        // reports by GetType().Name. A feature that begins or ceases to give something at the end
        // of a day has to be entered or removed here.
        string[] sources =
        [
            nameof(MonthCards),
            nameof(GuildWork),
            nameof(Missions),
            nameof(Celebration),
            nameof(WordOfMouth),
            nameof(Trials),
            nameof(MirrorDuel),
        ];
        // Both sides are sorted, because the order in which the server keeps its features is of no
        // interest.
        Assert.Equal(sources.Order(), m_server.Visit(client, Take).Order());
        // TakeDay hands its rewards over and forgets them, so a second round finds nothing, and
        // the day that then ends brings no letter.
        Assert.Empty(m_server.Visit(client, Take));
        Pass(client, days: 1);
        Assert.Equal(before, Letters());
        m_server.Visit(client, Earn);
        // Three days end in one jump, and still a single letter comes for all that was earned.
        Pass(client, days: 3);
        Assert.Equal(before + 1, Letters());

        // ToList runs through all that TakeDay gives, so that each feature is really emptied, and
        // not just asked for its first reward.
        static List<string> Take(Player player) =>
            [
                .. player
                    .World.Features.Where(feature => feature.TakeDay(player).ToList().Count > 0)
                    .Select(feature => feature.GetType().Name),
            ];

        // Writes the results of a day straight into the server's state instead of playing for
        // them. It is called twice, as the first lot is used up by Take.
        static bool Earn(Player player)
        {
            var trial = new Campaign
            {
                Chapter = FirstTrial,
                Fighters = [new Fighter { RoleId = player.Id, Run = { KillMonsterNumData = { BossNum = 10 } } }],
            };
            player.World.Use<Trials>().Settle(player, trial, new CSNotifyFinChapter());
            // Each mission's deed is reported 100 times with the mission's own two parameters, so
            // that it counts for that mission.
            foreach (var rule in player.World.Tables.All<MissionConfig>().Select(mission => mission.Behavior))
                player.Did((BehaviorType)rule.Type, 100, rule.Param[0], rule.Param[1]);
            player.World.Use<Guilds>().Require(player).BuildProgress = 30;
            player.World.Use<MirrorDuel>().AttemptsOf(player).Used = 1;
            return true;
        }

        // Letters of this kind are known by their text alone, so others in the mailbox don't
        // count.
        int Letters() =>
            m_server.Visit(
                client,
                player => player.State<Mailbox>().Letters.Count(letter => letter.Text == player.World.Tables.Text(Texts.Server.DayRest))
            );
    }

    /// <summary>
    /// Thirty days without a visit must not pile up crates without end, nor leave the first one in
    /// place.
    /// </summary>
    [Fact]
    public void Crates_that_nobody_fetches_go_bad_and_make_room()
    {
        var client = m_server.Enter("Mara", "setlevel 10");
        Pass(client, days: 1);
        // The id is noted while the crate is still there; after the jump it serves to find it
        // among the expired ones.
        var oldest = (uint)client.Last<CSNotifySupplyStationData>().SupplyList[0].GID;

        Pass(client, days: 30);
        Assert.Contains(oldest, client.Last<CSNotifySupplyExpire>().GidList);
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSGetSupplyRes>(new CSGetSupplyReq { GID = oldest }));
        // A request without an id fetches all that are there. After 31 days that is 6 crates.
        Assert.Equal(6, client.Ask<CSGetSupplyRes>(new CSGetSupplyReq()).GidCnt);
    }

    /// <summary>
    /// Wins the same hard chapter day after day until the road pays nothing more, first with the
    /// road switched off, then on.
    /// </summary>
    [Fact]
    public void The_road_pays_while_it_is_switched_on_up_to_the_limits_of_day_and_chapter()
    {
        var client = m_server.Enter("Mara", "setlevel 10");
        Assert.Equal((0, 0), WinAllDay());

        client.Ask<CSSetXiaKeStateRes>(new CSSetXiaKeStateReq { IsXiaKe = 1 });
        var days = new List<(int, int)>();
        // The clock moves after each day's result is added, so the five results belong to five
        // different days. Four days of 150 make 600 badges, and then the chapter is exhausted.
        for (; days.Count < 5; Pass(client, days: 1))
            days.Add(WinAllDay());

        // Seven victories bring 20 badges in the place of rewards. The eighth brings the last 10, for which nobody would give those.
        Assert.Equal([(150, 1), (150, 1), (150, 1), (150, 1), (0, 0)], days);

        (int Badges, int WithRewards) WinAllDay() =>
            m_server.Visit(
                client,
                static player =>
                {
                    var (world, rewards, withRewards) = (player.World, new List<Gift>(), 0);
                    var (chapter, road) = (world.Tables.Row<ChapterConfig>(FirstHardChapter), world.Use<HeroRoad>());
                    var level = world.Tables.All<LevelBaseConfig>().Find(row => row.ChapterID == FirstHardChapter)!;
                    // The number of badges is asked for anew before each victory. It falls to what
                    // the limits still allow, and 0 ends the day.
                    while (road.BadgesFor(player, chapter) is > 0 and var badges)
                    {
                        var fighter = new Fighter { RoleId = player.Id, Badges = badges };
                        var campaign = new Campaign { Chapter = FirstHardChapter, Fighters = [fighter] };
                        world.Use<StoryChapters>().OnStageWon(player, campaign, level);
                        // Sign turns any number of rewards into 1, so this counts victories with
                        // rewards and not the rewards themselves.
                        withRewards += Math.Sign(fighter.Rewards.Count);
                        // Pay books the badges on the player, which the next call of BadgesFor has
                        // to see for the loop to end, and puts them into the list that is summed
                        // below.
                        road.Pay(player, chapter, badges, rewards);
                    }
                    return (rewards.Sum(gift => gift.Count), withRewards);
                }
            );
    }

    /// <summary>
    /// Listening belongs to the jump: without it client.Last and client.Base would still show the
    /// day before.
    /// </summary>
    private void Pass(TestClient client, int days)
    {
        m_server.Pass(TimeSpan.FromDays(days));
        client.Listen();
    }
}
