/*
 * Plays the special modes from start to settlement: tower, trials, world boss, treasure hunt, star
 * challenge and mirror duel. Enter gives a player strong weapons, Start or Fight opens a battle,
 * and Play lets a StagePlayer fight each stage and reports it until the chapter ends. Where a real
 * fight would be slow or uncertain, a test writes to the run, the campaign or the ladder on the
 * server instead. Much depends on the calendar: the tests count days and hours from the clock's
 * start, a Monday noon, to reach a midnight or the end of a week. Pushed messages are seen after
 * Listen, so this comes before reading them with Last.
 */
namespace Holm.Server.Tests;

public sealed class ModeTests : IDisposable
{
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void The_tower_goes_on_above_the_last_floor_with_the_same_bag_and_attempts_run_out()
    {
        var client = Enter();
        // Nothing can be swept before the tower has been played.
        Assert.Equal(Why.NotOpen, client.Refusal<CSGamePlaySaoDangRes>(new CSGamePlaySaoDangReq { ChapterType = 4 }));
        var first = Start(client, 4001);
        var end = Play(client, first, stages: 5);
        // Five stages are won and the sixth is given up, so the run stands at 6 while the best is
        // 5.
        Assert.Equal((6, 5), (end.Stage, end.MaxStage));

        var second = Start(client, 4001);
        // The next run begins above the best floor and remembers that the last one began at 1. The
        // bag and the coins checked below come from that first run.
        Assert.Equal((6, 6, 1), (second.Stage, second.GamePlayData.StartStage, second.GamePlayData.TowerData.LastStartStage));
        var run = second.PlayerData[0].PlayerBattleData.PlayerRunData;
        Assert.True(run.GridItemCnt > 0);
        Assert.True(run.Gold > 0, "coins that weren't spent are lost");
        Assert.Equal(6, Play(client, second, stages: 1).MaxStage);

        var (sweep, buy) = (new CSGamePlaySaoDangReq { ChapterType = 4 }, new CSGamePlayBuyChallengeReq { ChapterType = 4 });
        // The two starts have used up the attempts. One can be bought, the sweep spends it, and a
        // second purchase is refused for the day.
        Assert.Equal(Texts.Modes.NoAttempt, client.Refusal<CSGamePlaySaoDangRes>(sweep));
        client.Ask<CSGamePlayBuyChallengeRes>(buy);
        Assert.Equal(300, client.Ask<CSGamePlaySaoDangRes>(sweep).BootyList.AwardItem[0].AwardItemCnt);
        Assert.Equal(Why.DailyLimit, client.Refusal<CSGamePlayBuyChallengeRes>(buy));
    }

    [Fact]
    public void Only_the_trials_of_the_day_are_played_and_a_lost_one_scores()
    {
        var client = Enter();
        // The id of the day's trial gives its chapter, and its ranked form has a number higher by
        // 10.
        var plain = 3000 + client.Last<CSNotifyTrialData>().ID;
        // Picks a trial that isn't today's: an id of 1 gives 3002, 2 gives 3003, and 3 goes round
        // to 3001.
        Assert.Equal(Why.Over, client.Refusal<CSStartChapterRes>(Request(3001 + (plain - 3000) % 3)));
        Assert.Equal(Texts.Modes.PlainTrialFirst, client.Refusal<CSStartChapterRes>(Request(plain + 10)));

        // Two stages are played and the third is given up, and the score counts nevertheless.
        var score = Play(client, Start(client, plain), stages: 2).TrialScore;
        Assert.True(score > 0);
        Assert.Equal((score, 3), (client.Last<CSNotifyTrialData>().NormalScore, client.Last<CSNotifyTrialData>().CanRank));

        // Two battles open the ranked box, but not if both are given up at once.
        for (var i = 0; i < 2; i++)
            Play(client, Start(client, plain + 10), stages: 0);
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSRecvTrialBoxRes>(new CSRecvTrialBoxReq()));
        // One played stage is enough to make the third battle count for the box.
        Play(client, Start(client, plain + 10), stages: 1);
        client.Ask<CSRecvTrialBoxRes>(new CSRecvTrialBoxReq());

        m_server.Pass(TimeSpan.FromDays(1));
        client.Listen();
        // The new day sends one letter for the ranked trial and sets score and ranking back to 0.
        Assert.Single(LettersOf(client, "Trial Grounds"));
        Assert.Equal((0, 0), (client.Last<CSNotifyTrialData>().NormalScore, client.Last<CSNotifyTrialData>().CanRank));
    }

    [Fact]
    public void Ranked_monsters_grow_with_each_chapter_that_their_captain_has_won()
    {
        var client = Enter();
        var plain = 3000 + client.Last<CSNotifyTrialData>().ID;
        // The ranked trial needs the plain one first, but one that is given up at once will do.
        Play(client, Start(client, plain), stages: 0);
        var before = Start(client, plain + 10).GamePlayData.TrialData;
        client.Gm("passchapter 1009");
        var after = Start(client, plain + 10).GamePlayData.TrialData;
        // Winning more chapters has to more than double the health of ranked monsters and raise
        // their attack. The plain trial keeps a ratio of 0 even then.
        Assert.True(before.HPRatio > 0 && after.HPRatio > 2 * before.HPRatio && after.AtkRatio > before.AtkRatio);
        Assert.Equal(0, Start(client, plain).GamePlayData.TrialData.HPRatio);
    }

    [Fact]
    public void The_boss_meets_only_its_own_plan_and_a_sweep_repeats_the_best_damage()
    {
        // The boss isn't there on the first day, so a day passes before the player enters and is
        // told its chapter.
        m_server.Pass(TimeSpan.FromDays(1));
        var client = Enter();
        var chapter = client.Last<CSNotifyWorldBossData>().ChapterID;
        Assert.Equal(Texts.Modes.FillPlanFirst, client.Refusal<CSStartChapterRes>(Request(chapter)));
        SetPlan(client, 1, 101, 102, 105, 108);

        var stage = Start(client, chapter);
        // The four weapons are those of the plan, not what the player has besides.
        Assert.Equal(4u, stage.PlayerData[0].PlayerBattleData.PlayerBaseData.WeaponData.WeaponCnt);
        var damage = (ulong)Play(client, stage).PlayerStatDataList[0].StatData.TotalDamage;
        Assert.Equal(1000, GoldOfSweep(client));
        // The sweep adds the best damage once more: the day's total is twice the damage of the one
        // fight, while the best stays as it was.
        Assert.Equal(
            (2 * damage, damage),
            (client.Last<CSNotifyWorldBossData>().DailyTotalDamage, client.Last<CSNotifyWorldBossData>().DailyMaxDamage)
        );
    }

    /// <summary>
    /// The first award of the sweep is its gold: 1000 after a whole fight, and less after a shorter
    /// one.
    /// </summary>
    private static int GoldOfSweep(TestClient client) =>
        client.Ask<CSGamePlaySaoDangRes>(new CSGamePlaySaoDangReq { ChapterType = 6 }).BootyList.AwardItem[0].AwardItemCnt;

    /// <summary>Who knows how a fight ends could else close the game before that, as often as he likes.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fight_begins_anew_once_after_a_crash_and_then_counts_as_it_stood(bool isGivenUp)
    {
        m_server.Pass(TimeSpan.FromDays(1));
        var client = Enter();
        var chapter = client.Last<CSNotifyWorldBossData>().ChapterID;
        SetPlan(client, 1, 101, 102, 105, 108);
        var stage = Start(client, chapter);
        // The limit on frames stops the fight halfway, so that it is still open when the player
        // leaves.
        var played = new StagePlayer { MostFrames = 30 * 60 }.Play(stage);
        var damage = played.PlayerRunCheckData.PlayerRunData[0].WeaponDamageDataList.Sum(row => row?.Damage ?? 0);
        Assert.True(damage > 0);

        Leave();
        // On his return the player is offered the fight that he left.
        Assert.Contains(client.Heard, message => message is CSNotifyUnFinishLevelData);
        if (isGivenUp)
        {
            // Giving it up settles it as it stood: the damage counts and there is loot.
            client.Ask<CSRefuseContinueChapterRes>(new CSRefuseContinueChapterReq());
            Assert.True(client.Last<CSNotifyFinChapter>() is { JumpBattle: 1, BootyAwardList.AwardItemCnt: > 0 });
        }
        else
        {
            client.Ask<CSContinueChapterRes>(new CSContinueChapterReq());
            // The same seed comes back, so the fight begins anew with the same course. It is
            // offered once: after the second crash there is nothing left to continue.
            Assert.Equal(stage.RandSeed, client.Last<CSLevelNotifyEnterStage>().RandSeed);
            Leave();
            Assert.DoesNotContain(client.Heard, message => message is CSNotifyUnFinishLevelData);
        }
        // Either way the damage counts once. For the continued fight this is the damage of the
        // second attempt, without that of the first.
        Assert.Equal((ulong)damage, client.Last<CSNotifyWorldBossData>().DailyTotalDamage);

        // It has lasted a third of the time.
        Assert.InRange(GoldOfSweep(client), 250, 350);

        void Leave()
        {
            // The clock moves on by as long as the fight lasted, then the inputs are sent, which
            // tell the server how far it got. Send doesn't wait for a reply.
            m_server.Pass(TimeSpan.FromSeconds(played.LastTime));
            client.Send(
                new CSLevelVerifyBattleReq
                {
                    BattleGID = stage.BattleGID,
                    Stage = stage.Stage,
                    InputData = played.InputData,
                }
            );
            client.Listen();
            client.HangUp();
            // Emptied after the hang-up and before the new login, so that the checks see only what
            // the return brings.
            client.Heard.Clear();
            client.Enter();
            client.Listen();
        }
    }

    /// <summary>The boss goes at midnight, and so does the hunt on Sunday. Nobody has a place there without having scored.</summary>
    [Theory]
    [InlineData("World Boss", 1)]
    [InlineData("Treasure Hunt", 6)]
    public void A_fight_over_midnight_counts_for_the_day_on_which_it_began(string mode, int day)
    {
        // A day after the start is Tuesday, when the boss is there. Six days after it is Sunday,
        // the last day of the hunt.
        m_server.Pass(TimeSpan.FromDays(day));
        var client = Enter();
        var chapter = mode == "World Boss" ? client.Last<CSNotifyWorldBossData>().ChapterID : 8001;
        SetPlan(client, 1, 101, 102, 105, 108);
        // The clock stands at noon, so 11.99 hours lead to 36 seconds before midnight. The fight
        // begins there and is still open an hour later.
        m_server.Pass(TimeSpan.FromHours(11.99));
        Start(client, chapter);
        m_server.Pass(TimeSpan.FromHours(1));
        // Nothing is paid while the fight is open, for the player has no score yet.
        Assert.Empty(LettersOf(client, mode));

        m_server.Visit(client, player => End(player, player.World.Use<Battles>()));
        Assert.Single(LettersOf(client, mode));

        static bool End(Player player, Battles battles)
        {
            // Writes a result for both modes at once: finds for the hunt and damage for the boss.
            // Fill returns how many entries it wrote, which the count beside the list must match.
            // Drop then ends the battle and settles it.
            var run = battles.Find(player)!.Of(player).Run;
            run.GridItemCnt = run.GridItemList.Fill(Enumerable.Repeat(new CSBattleGridItemData { ItemId = 518 }, 20));
            run.WeaponDamageDataCnt = run.WeaponDamageDataList.Fill([new CSBattleWeaponDamageRunData { Damage = 1_000_000_000 }]);
            battles.Drop(player);
            return true;
        }
    }

    [Fact]
    public void Stars_won_after_the_week_s_last_midnight_pay_and_count_for_that_week()
    {
        m_server.Pass(TimeSpan.FromDays(6));
        var client = Enter();
        SetPlan(client, 2, 102, 101, 104, 103, 107);
        // Leads to 36 seconds before the week's last midnight, a Sunday.
        m_server.Pass(TimeSpan.FromHours(11.99));
        Start(client, 7001);
        m_server.Pass(TimeSpan.FromHours(1));
        Assert.Empty(LettersOf(client, "Star Challenge"));

        var rewards = m_server.Visit(
            client,
            static player =>
            {
                var (battles, fighter) = (player.World.Use<Battles>(), player.World.Use<Battles>().Find(player)!.Of(player));
                // The stars are bits, so 0b111 means three of them.
                fighter.Run.ChallengeStarCnt = 0b111;
                battles.Drop(player);
                // Read after Drop, which fills the rewards. The fighter was fetched before, while
                // the battle could still be found.
                return fighter.Rewards;
            }
        );
        client.Listen();
        Assert.NotEmpty(rewards);

        // The box for three stars, and the place.
        Assert.Equal(2, LettersOf(client, "Star Challenge").Count);
        // The new week starts without stars, although the fight ended in it. Places in the list
        // that aren't used are null.
        Assert.DoesNotContain(client.Last<CSNotifyStarChallengeData>().ChapterList, chapter => chapter?.Star > 0);
    }

    [Fact]
    public void Weapons_that_the_boss_fears_hurt_it_more()
    {
        m_server.Pass(TimeSpan.FromDays(1));
        var client = Enter();
        var boss = client.Last<CSNotifyWorldBossData>();
        SetPlan(client, 1, 101, 102, 105, 108);
        var stage = Start(client, boss.ChapterID);
        var own = stage.PlayerData[0].PlayerBattleData.PlayerBaseData;
        // The build must have come with the stage, or the comparison below would show nothing.
        Assert.Contains(60102u, own.BuildList);

        var feared = Damage();
        // A count of 0 hides the builds from the player of the stage, while weapons and seed stay
        // the same. It isn't put back, so the damage with them has to be measured first.
        own.BuildCnt = 0;
        Assert.True(feared > Damage());

        long Damage() =>
            new StagePlayer().Play(stage).PlayerRunCheckData.PlayerRunData[0].WeaponDamageDataList.Sum(row => row?.Damage ?? 0);
    }

    [Fact]
    public void Stars_pay_once_and_a_new_week_takes_them_and_the_plan()
    {
        var client = Enter();
        SetPlan(client, 2, 102, 101, 104, 103, 107);
        // Refused for its date, although the plan is filled.
        Assert.Equal(Texts.Modes.BattleOpensLater, client.Refusal<CSStartChapterRes>(Request(7003)));
        var won = Play(client, Start(client, 7001));
        Assert.True(won.BattleStar > 0 && won.BootyAwardList.AwardItemCnt > 0);

        // It costs nothing, so one that brings nothing fills no pass and no piggy bank.
        var again = Play(client, Start(client, 7001));
        Assert.Equal((1, 0), (again.IsFinChapter, again.BootyAwardList.AwardItemCnt));
        // Both deeds stay at 1 after two victories, since the second one brought nothing.
        Assert.Equal((1, 1), (Count(BehaviorType.BEHAVIOR_CHAPTER_WIN), Count(BehaviorType.BEHAVIOR_CHALLENGE)));
        Assert.Equal(won.BattleStar, client.Last<CSNotifyStarChallengeData>().ChapterList[0].Star);

        m_server.Pass(TimeSpan.FromDays(7));
        client.Listen();
        Assert.Equal(
            (2, 0),
            (client.Last<CSNotifyStarChallengeData>().LibID, client.Last<CSNotifyStarChallengeData>().ChapterList[0].Star)
        );
        // The refusal names the plan, which shows that the new week has emptied it.
        Assert.Equal(Texts.Modes.FillPlanFirst, client.Refusal<CSStartChapterRes>(Request(7011)));

        long Count(BehaviorType deed) =>
            m_server.Visit(client, player => player.Deeds.Ever(deed, (int)ChapterType.CHAPTER_TYPE_STAR_CHALLENGE));
    }

    [Fact]
    public void A_hunt_takes_a_ticket_and_a_visit_and_mornings_bring_more()
    {
        m_server.Pass(TimeSpan.FromDays(4));
        var client = Enter();
        client.Send(new CSGetGoldMatchGlobalDataReq());
        // The counters aren't pushed at the login, so the test asks for them and waits.
        var before = client.WaitFor<CSNotifyGoldMatchGlobalData>().ChapterList[1];
        Play(client, Start(client, before.ChapterID), stages: 0);
        // A visit counts when the hunt is entered, even if it is given up at once. It also costs a
        // ticket, of which one is left.
        Assert.Equal(before.ChallengeCnt + 1, client.Last<CSNotifyGoldMatchGlobalData>().ChapterList[1].ChallengeCnt);
        Assert.Equal(1u, Tickets());
        m_server.Pass(TimeSpan.FromDays(1));
        // The next day adds two to the one that was left.
        Assert.Equal(3u, Tickets());

        uint Tickets() => m_server.Visit(client, player => player.Wallet.Count(CurrencyType.CURRENCY_GOLD_MATCH_CHALLENGE_TICKET));
    }

    [Fact]
    public void All_that_is_carried_out_of_a_hunt_counts_however_many_kinds_it_is()
    {
        m_server.Pass(TimeSpan.FromDays(4));
        var client = Enter();
        // The worth of each find comes from the tables, so the test doesn't depend on their
        // numbers.
        var worth = m_server.Server.Visit(world =>
            world.Tables.All<GoldMatchBootyConfig>().ToDictionary(row => row.ItemID, row => row.RichesValue)
        );
        // Adds up over the three hunts. The last brings 511 once more, and by then eight kinds are
        // held. Both the score on the board and the list that the client is told have to reach the
        // same sum.
        var carried = 0;
        foreach (
            var finds in (int[][])
                [
                    [511, 511, 512, 513],
                    [514, 515, 516],
                    [511, 517, 518],
                ]
        )
        {
            var score = m_server.Visit(client, player => CarryOut(player, finds));
            client.Listen();
            var told = client.Last<CSNotifyGoldMatchData>();
            carried += finds.Sum(id => worth[id]);
            Assert.Equal(
                (carried, carried),
                (score, told.TreasureList.Take(told.TreasureCnt).Sum(pile => worth[pile.ItemID] * pile.ItemCnt))
            );
        }

        // A fallen wall costs the best of them.
        Assert.Equal(carried + worth[511], m_server.Visit(client, static player => CarryOut(player, [518, 511, 512, 517], isSaved: false)));

        // Builds a campaign with a single fighter and settles it directly, without a battle. The
        // flag in the final message decides whether the finds were saved, and the result is the
        // score on the board.
        static long CarryOut(Player player, int[] finds, bool isSaved = true)
        {
            var campaign = new Campaign { Chapter = 8001, Fighters = [new Fighter { RoleId = player.Id }] };
            campaign.Fighters[0].Run.GridItemCnt = campaign
                .Fighters[0]
                .Run.GridItemList.Fill(finds.Select(id => new CSBattleGridItemData { ItemId = id }));
            player.World.Use<TreasureHunt>().Settle(player, campaign, new CSNotifyFinChapter { IsFinChapter = isSaved.ToFlag() });
            return player.World.Use<Boards>().Ranking(CSRankIDCommonList.RANKID_GOLD_MATCH).Find(score => score.RoleId == player.Id).Value;
        }
    }

    /// <summary>
    /// Enter hands out 101 to 104, which is why 120 isn't owned. The numbers are weapon, merge
    /// level and cell of the first weapon, then weapon and cell of the second, whose merge level is
    /// 1.
    /// </summary>
    [Theory]
    [InlineData(103, 1, 5, 101, 12)] // sticks out
    [InlineData(101, 1, 0, 101, 0)] // on top of each other
    [InlineData(120, 1, 0, 101, 20)] // not owned
    [InlineData(101, 9, 0, 102, 20)] // no such merge level
    public void A_duel_plan_must_fit_and_be_owned(int first, byte level, byte at, int second, byte secondAt) =>
        Assert.NotEqual(0, Enter().Try<CSVirtualFightSetWeaponPlanRes>(Plan((first, level, at), (second, 1, secondAt))).Result.Ret);

    /// <summary>
    /// The units stand on slots 1, 2, 3, 5 and 7 in this order. In the second case 101 is on slots
    /// 1 and 3; in the last, 201 and 103 have changed places.
    /// </summary>
    [Theory]
    [InlineData(true, 103, 102, 101, 201, 301)]
    [InlineData(false, 101, 102, 101, 201, 301)] // in two places
    [InlineData(false, 101, 102, 104, 201, 301)] // opens later
    [InlineData(false, 101, 102, 201, 103, 301)] // guard only places of their own kind
    public void A_place_in_the_duel_is_guarded_by_different_monsters_that_may_stand_there(bool isAllowed, params int[] units)
    {
        var guards = new CSVirtualFightSetSlotReq();
        // Zip pairs each unit with its slot, and Fill returns the count that the request must
        // carry.
        guards.SlotCnt = (short)
            guards.SlotList.Fill(units.Zip([1, 2, 3, 5, 7], (unit, slot) => new CSVirtualFightSlotEntry { SlotID = slot, UnitID = unit }));
        Assert.Equal(isAllowed, Enter().Try<CSVirtualFightSetSlotRes>(guards).Result.Ret == 0);
    }

    [Fact]
    public void A_won_duel_takes_the_place_of_the_rival_that_was_offered()
    {
        var client = Enter();
        // A duel can't be opened like an ordinary chapter. It takes the request of its own, with a
        // rival and his rank.
        Assert.Equal(Why.NotOpen, client.Refusal<CSStartChapterRes>(Request(9001)));
        client.Ask<CSVirtualFightSetWeaponPlanRes>(Plan((101, 3, 0), (102, 4, 5), (104, 3, 12)));
        var rival = client.Last<CSVirtualFightNotifyMatchData>().MatchList[3];
        // This role and rank were not offered to the player, so the pair is turned down.
        Assert.Equal(Why.Outdated, client.Refusal<CSVirtualFightStartBattleRes>(new CSVirtualFightStartBattleReq { RoleID = 7, Rank = 7 }));

        var end = Fight(client, rival);
        // The winner gets the rival's rank. He held no place to give in return, so the rival ends
        // at 3001.
        Assert.Equal((1, rival.Rank, 3001), (end.IsFinChapter, end.VirtualFightData.AtkRank, end.VirtualFightData.DefRank));
        Assert.Equal(rival.Rank, client.Last<CSNotifyVirtualFightData>().HighestRank);
        // The next rivals all stand above the place just won. A smaller rank is a better one.
        Assert.All(client.Last<CSVirtualFightNotifyMatchData>().MatchList, next => Assert.True(next.Rank < rival.Rank));

        m_server.Pass(TimeSpan.FromDays(7));
        client.Listen();
        Assert.Single(LettersOf(client, "Mirror Duel"));
        // The new season has emptied the ladder, and a rank of 0 means no place.
        Assert.Equal(0, m_server.Visit(client, player => player.World.Use<MirrorDuel>().Ladder.RankOf(player.Id)));
    }

    /// <summary>Nobody has been here for ten weeks, and all have grown.</summary>
    [Fact]
    public void Who_is_strong_begins_a_season_against_rivals_who_are_worth_a_fight()
    {
        var client = Enter();
        // Twenty weapons, 101 to 120, raise the player's strength well above what Enter gives.
        client.Gm([.. Enumerable.Range(101, 20).Select(id => $"setweapon {id} 35 5")]);
        m_server.Restart(() => m_server.Clock.Now += TimeSpan.FromDays(70));
        client = m_server.Enter();
        var (own, rivals) = (m_server.Visit(client, player => player.FightVal), client.Last<CSVirtualFightNotifyMatchData>());
        // With a strength of 10000, the rivals must lie between 4500 and 6000.
        Assert.All(rivals.MatchList.Take(rivals.MatchCnt), rival => Assert.InRange(rival.BaseShowData.FightVal, own * 0.45, own * 0.6));
    }

    /// <summary>Five seasons of somebody who has taken place 442 on Monday, and is away from Thursday to Sunday.</summary>
    [Fact]
    public void A_place_is_attacked_all_week_also_without_its_holder_and_can_be_won_back()
    {
        var (client, seen) = (Enter(), new HashSet<uint>());
        client.Gm(["addmoney 14 9999", .. Enumerable.Range(105, 8).Select(id => $"setweapon {id} 30 5")]);
        // Fills cells 0 to 29 with 102 and 106 in turn: cell % 2 * 4 is 0 or 4, added to 102.
        client.Ask<CSVirtualFightSetWeaponPlanRes>(
            Plan([.. Enumerable.Range(0, 30).Select(cell => (102 + cell % 2 * 4, (byte)4, (byte)cell))])
        );
        var wonBack = 0;
        for (var season = 0; season < 5; season++)
        {
            // Puts the player on place 442 directly. Each round of the loop lasts seven days, so
            // this happens on a Monday.
            m_server.Visit(client, player => player.World.Use<MirrorDuel>().Ladder.Holders[442] = player.Id);
            var attacks = News();
            for (var day = 0; day < 3; day++)
            {
                m_server.Pass(TimeSpan.FromDays(1));
                client.Listen();
                attacks.AddRange(News());
            }
            // He was online for three days and is away for the next three. The attacks of that
            // time must be in his records when he returns.
            client.HangUp();
            m_server.Pass(TimeSpan.FromDays(3));
            client.Enter();
            client.Listen();
            attacks.AddRange(News());
            Assert.InRange(attacks.Count, 5, 20);
            Assert.Contains(attacks, attack => attack.Win == 1);
            // Someone has taken the place, and the player now stands lower, which is a greater
            // number.
            Assert.True(PlaceOf(client) > 442);

            var taker = attacks.Last(attack => attack.Win == 1).AtkPlayerData.RoleID;
            // First throws if the one who took the place isn't among the rivals on offer, so this
            // also checks that he can be challenged.
            var rival = client.Last<CSVirtualFightNotifyMatchData>().MatchList.First(rival => rival.BaseShowData.RoleID == taker);
            // A victory counts when it also brings the place. A single fight may be lost, so one
            // success in five seasons is enough.
            if (Fight(client, rival).IsFinChapter == 1 && PlaceOf(client) == rival.Rank)
                wonBack++;
            m_server.Pass(TimeSpan.FromDays(1));
            client.Listen();
        }
        Assert.True(wonBack > 0);

        List<CSVirtualFightBattleRecordEntry> News()
        {
            var records = client.Last<CSVirtualFightNotifyBattleRecordData>();
            // The records hold the player's own attacks too, so only duels in which he defended
            // are kept. Those already counted are known by their time.
            var defences = records.BattleRecordList.Take(records.BattleRecordCnt).Where(duel => duel.DefPlayerData.RoleID == client.RoleId);
            return [.. defences.Where(duel => seen.Add(duel.Time))];
        }
    }

    [Fact]
    public void A_clock_put_back_over_the_season_s_first_midnight_takes_no_place()
    {
        // 6.6 days after Monday noon it is Monday again, 02:24. Four hours back lead to Sunday
        // 22:24, and five forward to 03:24, so midnight is crossed both ways.
        m_server.Pass(TimeSpan.FromDays(6.6));
        var client = Enter();
        m_server.Visit(client, player => player.World.Use<MirrorDuel>().Ladder.Holders[1500] = player.Id);
        foreach (var hours in (int[])[-4, 5])
        {
            m_server.Pass(TimeSpan.FromHours(hours));
            Assert.Equal(1500, PlaceOf(client));
        }
    }

    /// <summary>The first place brings five coins each half hour, no place one.</summary>
    [Fact]
    public void A_duelist_s_income_stays_earned_when_his_place_is_gone()
    {
        m_server.Pass(TimeSpan.FromDays(6));
        var (client, claim) = (Enter(), new CSVirtualFightRecvHangAwardReq());
        m_server.Visit(client, player => player.World.Use<MirrorDuel>().Ladder.Holders[1] = player.Id);
        // From Sunday noon to Monday 01:00 the season ends and the place is gone.
        m_server.Pass(TimeSpan.FromHours(13));
        Assert.Equal(0, PlaceOf(client));
        // Twelve hours on the first place are 24 half hours at five coins, or 120, and the last
        // hour adds about two. Counting the whole time without a place would give 26.
        Assert.InRange(client.Ask<CSVirtualFightRecvHangAwardRes>(claim).BootyList.AwardItem[0].AwardItemCnt, 90, 130);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Who_is_chosen_while_the_places_change_can_be_attacked_for_a_moment_more(int seconds)
    {
        var (client, other) = (Enter(), Enter("Nils"));
        client.Ask<CSVirtualFightSetWeaponPlanRes>(Plan((101, 3, 0), (102, 4, 5), (104, 3, 12)));
        var rival = client.Last<CSVirtualFightNotifyMatchData>().MatchList[3];
        var request = new CSVirtualFightStartBattleReq { RoleID = rival.BaseShowData.RoleID, Rank = rival.Rank };
        // Another player takes the rank after the rival was offered, so the request names somebody
        // who no longer holds it.
        m_server.Visit(other, player => player.World.Use<MirrorDuel>().Ladder.Holders[rival.Rank] = player.Id);
        m_server.Pass(TimeSpan.FromSeconds(seconds));
        client.Ask<CSVirtualFightStartBattleRes>(request);
        client.Listen();
        Assert.Equal(1, Play(client, client.Last<CSLevelNotifyEnterStage>()).IsFinChapter);
        Assert.Equal(rival.Rank, PlaceOf(client));

        // Some seconds later the same pair of role and rank is refused.
        m_server.Pass(TimeSpan.FromSeconds(10));
        Assert.Equal(Why.Outdated, client.Refusal<CSVirtualFightStartBattleRes>(request));
    }

    /// <summary>
    /// 0 when the player holds no place.
    /// </summary>
    private int PlaceOf(TestClient client) => m_server.Visit(client, player => player.World.Use<MirrorDuel>().Ladder.RankOf(player.Id));

    /// <summary>
    /// Challenges the offered rival and plays the duel to its end. The weapon plan has to be set
    /// before, as the callers do.
    /// </summary>
    private CSNotifyFinChapter Fight(TestClient client, CSVirtualFightMatchEntry rival)
    {
        client.Ask<CSVirtualFightStartBattleRes>(
            new CSVirtualFightStartBattleReq { RoleID = rival.BaseShowData.RoleID, Rank = rival.Rank }
        );
        client.Listen();
        return Play(client, client.Last<CSLevelNotifyEnterStage>());
    }

    [Fact]
    public void A_player_who_is_beaten_in_a_duel_loses_his_place_and_finds_it_in_his_records()
    {
        var (client, defender) = (Enter(), Enter("Nils"));
        var rank = client.Last<CSVirtualFightNotifyMatchData>().MatchList[3].Rank;
        // An assignment has the value that was assigned, so this puts the defender on the place
        // and returns his id.
        var id = m_server.Visit(defender, player => player.World.Use<MirrorDuel>().Ladder.Holders[rank] = player.Id);
        client.Ask<CSVirtualFightSetWeaponPlanRes>(Plan((101, 3, 0), (102, 4, 5), (104, 3, 12)));
        client.Ask<CSVirtualFightStartBattleRes>(new CSVirtualFightStartBattleReq { RoleID = id, Rank = rank });
        client.Listen();
        var stage = client.Last<CSLevelNotifyEnterStage>();
        // The battle is fought against the guards of the defender himself, so their number must
        // agree with what he was told.
        Assert.Equal(defender.Last<CSNotifyVirtualFightData>().SlotCnt, (int)stage.GamePlayData.BattleVirtualFightData.SlotCnt);
        Assert.Equal(1, Play(client, stage).IsFinChapter);

        defender.Listen();
        var record = defender.Last<CSVirtualFightNotifyBattleRecordData>().BattleRecordList[0];
        // The record shows the ranks after the duel: the attacker has the place, and the defender
        // is at 3001.
        Assert.Equal(("Mara", (uint)rank, 3001u), (record.AtkPlayerData.RoleName, record.AtkRank, record.DefRank));
    }

    [Fact]
    public void A_duel_wins_the_place_that_was_attacked_though_the_rival_has_climbed_on()
    {
        var (client, rival, heir) = (Enter(), Enter("Nils"), Enter("Olga"));
        var place = client.Last<CSVirtualFightNotifyMatchData>().MatchList[3].Rank;
        Hold(rival, place);
        client.Listen();
        // The list was pushed again after the change, with the new holder at the same rank.
        Assert.Equal(rival.RoleId, client.Last<CSVirtualFightNotifyMatchData>().MatchList[3].BaseShowData.RoleID);

        client.Ask<CSVirtualFightSetWeaponPlanRes>(Plan((101, 3, 0), (102, 4, 5), (104, 3, 12)));
        client.Ask<CSVirtualFightStartBattleRes>(new CSVirtualFightStartBattleReq { RoleID = rival.RoleId, Rank = place });
        client.Listen();
        // While the duel runs, the rival climbs to the first place and an heir takes the one that
        // is fought for.
        Hold(rival, 1);
        Hold(heir, place);
        var end = Play(client, client.Last<CSLevelNotifyEnterStage>());
        Assert.Equal((place, 3001), (end.VirtualFightData.AtkRank, end.VirtualFightData.DefRank));
        // The winner gets the place he attacked. The rival keeps his new one, and the heir, who
        // wasn't in the duel, loses his.
        Assert.Equal((place, 1, 0), (PlaceOf(client), PlaceOf(rival), PlaceOf(heir)));

        // Writes to the ladder directly and lets two seconds pass, in which the server sends out
        // the new lists.
        void Hold(TestClient holder, int rank)
        {
            m_server.Visit(holder, player => player.World.Use<MirrorDuel>().Ladder.Holders[rank] = player.Id);
            m_server.Pass(TimeSpan.FromSeconds(2));
        }
    }

    [Fact]
    public void A_duel_over_the_season_s_last_midnight_wins_a_place_of_that_season()
    {
        m_server.Pass(TimeSpan.FromDays(6));
        var client = Enter();
        client.Ask<CSVirtualFightSetWeaponPlanRes>(Plan((101, 3, 0), (102, 4, 5), (104, 3, 12)));
        var rival = client.Last<CSVirtualFightNotifyMatchData>().MatchList[3];
        client.Ask<CSVirtualFightStartBattleRes>(
            new CSVirtualFightStartBattleReq { RoleID = rival.BaseShowData.RoleID, Rank = rival.Rank }
        );
        client.Listen();
        // Sunday noon becomes Monday 04:00 with the duel still open.
        m_server.Pass(TimeSpan.FromHours(16));
        var end = Play(client, client.Last<CSLevelNotifyEnterStage>());
        // The result still uses the ranks of the old season. In the new one the player has no
        // place, but the letter is for the one he won.
        Assert.Equal((rival.Rank, 3001), (end.VirtualFightData.AtkRank, end.VirtualFightData.DefRank));
        Assert.Equal(0, PlaceOf(client));
        client.Listen();
        Assert.Contains($"{rival.Rank}", Assert.Single(LettersOf(client, "Mirror Duel")).Title);
    }

    [Fact]
    public void Of_two_who_win_the_same_place_after_the_season_s_end_each_is_paid_for_one_of_his_own()
    {
        m_server.Pass(TimeSpan.FromDays(6));
        TestClient[] clients = [Enter(), Enter("Nils")];
        foreach (var client in clients)
        {
            client.Ask<CSVirtualFightSetWeaponPlanRes>(Plan((101, 3, 0), (102, 4, 5), (104, 3, 12)));
            var rival = client.Last<CSVirtualFightNotifyMatchData>().MatchList[3];
            client.Ask<CSVirtualFightStartBattleRes>(
                new CSVirtualFightStartBattleReq { RoleID = rival.BaseShowData.RoleID, Rank = rival.Rank }
            );
            client.Listen();
            // Both battles are made to be about place 1500, although different rivals may have
            // been offered.
            m_server.Visit(client, player => player.World.Use<Battles>().Find(player)!.Mode.BattleVirtualFightData.DefRank = 1500);
        }
        m_server.Pass(TimeSpan.FromHours(16));
        foreach (var (i, client) in clients.Index())
        {
            // The first to finish gets 1500 and the second the next free place, 1501. Each letter
            // names its own.
            Assert.Equal(1500 + i, Play(client, client.Last<CSLevelNotifyEnterStage>()).VirtualFightData.AtkRank);
            Assert.Contains($"{1500 + i}", Assert.Single(LettersOf(client, "Mirror Duel")).Title);
        }
    }

    /// <summary>
    /// Builds plan 1 from the given weapons, each with its merge level and cell. The count has to
    /// match the entries, which are written from index 0.
    /// </summary>
    private static CSVirtualFightSetWeaponPlanReq Plan(params (int Id, byte Level, byte At)[] weapons)
    {
        var request = new CSVirtualFightSetWeaponPlanReq { Plan = { Plan = 1, WeaponCnt = (short)weapons.Length } };
        foreach (var (i, weapon) in weapons.Index())
            request.Plan.WeaponList[i] = new CSVirtualFightWeaponEntery
            {
                ItemID = weapon.Id,
                MergeLevel = weapon.Level,
                Pos = weapon.At,
            };
        return request;
    }

    /// <summary>
    /// Stores the weapons for one of the modes' plans. The tests use plan 1 for the boss and the
    /// hunt, and plan 2 for the star challenge.
    /// </summary>
    private static void SetPlan(TestClient client, byte plan, params int[] weapons)
    {
        var request = new CSFightPlanEnterReq { Plan = plan, BagWeaponCnt = (uint)weapons.Length };
        weapons.CopyTo(request.BagWeaponList, 0);
        client.Ask<CSFightPlanEnterRes>(request);
    }

    private static CSStartChapterReq Request(int chapter) => new() { Chapter = { ChapterID = chapter, Difficult = 1 } };

    /// <summary>
    /// The stage comes as a push besides the reply, so Listen has to run before it is read.
    /// </summary>
    private static CSLevelNotifyEnterStage Start(TestClient client, int chapter)
    {
        client.Ask<CSStartChapterRes>(Request(chapter));
        client.Listen();
        return client.Last<CSLevelNotifyEnterStage>();
    }

    /// <summary>Gives up after so many stages, unless the chapter ends before.</summary>
    private CSNotifyFinChapter Play(TestClient client, CSLevelNotifyEnterStage stage, int stages = 99)
    {
        // The counter is compared and then lowered: with 0 the first report is empty and gives up,
        // with 1 one stage is played and the next given up. A report that isn't 0 in IsFinChapter
        // ends the loop, won or not; the returned message tells which.
        while (
            client
                .Ask<CSLevelFinStageRes>(stages-- > 0 ? m_server.Report(new StagePlayer().Play(stage)) : new CSLevelFinStageReq())
                .IsFinChapter == 0
        )
        {
            client.Ask<CSLevelOpenNextStageRes>(new CSLevelOpenNextStageReq());
            client.Listen();
            stage = client.Last<CSLevelNotifyEnterStage>();
        }
        client.Listen();
        return client.Last<CSNotifyFinChapter>();
    }

    /// <summary>
    /// Finds the letters on the server by the name of the mode in their title.
    /// </summary>
    private List<Letter> LettersOf(TestClient client, string mode) =>
        m_server.Visit(client, player => player.State<Mailbox>().Letters.FindAll(letter => letter.Title.Contains(mode)));

    /// <summary>
    /// Gives every player the same start: chapters up to 1007, 500 diamonds, weapons 101 to 104 and
    /// level 60. Tests that need a stronger player add to it.
    /// </summary>
    private TestClient Enter(string name = "Mara") =>
        m_server.Enter(
            name,
            ["passchapter 1007", "addmoney 3 500", .. Enumerable.Range(101, 4).Select(id => $"setweapon {id} 30 5"), "setlevel 60"]
        );
}
