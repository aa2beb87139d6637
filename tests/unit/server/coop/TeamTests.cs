/*
 * Checks how two players team up, fight a chapter together, get paid and find their way back after
 * a broken line. Most of it goes over client messages; where no message tells enough, Visit looks
 * into the server's own state. Start goes the whole way in, from the invitation to the first stage
 * notice, and that notice is then handed to Play, which fights the stage in the relay's room, and
 * to Claim, which builds the report for it. Next asks for the stage after. The tests move the
 * server's clock themselves with Pass, so waits and time limits are exact.
 */
namespace Holm.Server.Tests;

/// <summary>
/// Ann is the captain wherever Team or Start is used, and Bob is the mate. xUnit builds a new
/// instance for each test case, so no team or battle carries over from one to another.
/// </summary>
public sealed class TeamTests : IDisposable
{
    /// <summary>
    /// Shared by the tests and put into their requests as it is, so a test must not change it.
    /// </summary>
    private static readonly ChapterInfo s_hard = new() { ChapterID = 2001, Difficult = 1 };

    private readonly TestServer m_server = new();
    private readonly TestClient m_ann,
        m_bob;

    public TeamTests()
    {
        // The server is restarted after the switch is set, and the clients enter only then,
        // because a restart leaves earlier connections behind.
        m_server.IsDriven = true;
        m_server.Restart();
        (m_ann, m_bob) = (Enter("Ann"), Enter("Bob"));
    }

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void Nobody_joins_without_an_invitation_that_still_holds()
    {
        Assert.Equal(Texts.Coop.TooLate, m_bob.Refusal<CSAccpetInviteBattleRes>(Accepting(m_ann)));

        // The invitation is real this time but 31 seconds old when Bob accepts, and the answer is
        // the same as for none at all.
        Invite(m_ann, m_bob);
        m_server.Pass(TimeSpan.FromSeconds(31));
        Assert.Equal(Texts.Coop.TooLate, m_bob.Refusal<CSAccpetInviteBattleRes>(Accepting(m_ann)));

        m_bob.Ask<CSSetNotAcceptInviteRes>(new CSSetNotAcceptInviteReq { IsSetAccept = 0 });
        Assert.Equal(Texts.Coop.CantCome, m_ann.Refusal<CSInviteFriendBattleRes>(Inviting(m_bob)));
        // Bob still takes no invitations at this point. Ann now hears that he is busy instead of
        // that he can't come, so the battle is looked at before the setting.
        m_bob.Ask<CSStartChapterRes>(new CSStartChapterReq { Chapter = { ChapterID = 1001, Difficult = 1 } });
        Assert.Equal(Texts.Coop.MateIsBusy, m_ann.Refusal<CSInviteFriendBattleRes>(Inviting(m_bob)));
    }

    [Fact]
    public void A_card_is_good_for_one()
    {
        var cleo = Enter("Cleo");
        var card = new CSSendTeamCardReq { Type = 1, ChapterInfo = s_hard };
        m_ann.Ask<CSSendTeamCardRes>(card);
        // The same card straight after the first is held back, so a test that needs two cards has
        // to let time pass between them.
        Assert.Equal(Texts.Battle.OneMoment, m_ann.Refusal<CSSendTeamCardRes>(card));
        var answer = new CSAcceptTeamCardReq
        {
            Type = 1,
            SendRoleID = m_ann.RoleId,
            ChapterInfo = s_hard,
        };
        m_bob.Ask<CSAcceptTeamCardRes>(answer);

        // Try is used instead of Refusal because the whole answer matters here: besides the error,
        // the client gets a status and the sender's id, by which it can tell which card is spent.
        var late = cleo.Try<CSAcceptTeamCardRes>(answer);
        Assert.Equal(((int)Texts.Coop.TooLate, 1, m_ann.RoleId), (late.Result.Ret, late.Status, late.SendRoleID));
    }

    [Fact]
    public void A_call_for_help_in_the_guild_ends_when_its_host_leaves()
    {
        m_ann.Gm("joinguild Wallflowers");
        m_bob.Gm("joinguild Wallflowers");
        m_ann.Ask<CSSendTeamCardRes>(new CSSendTeamCardReq { Type = 2, ChapterInfo = s_hard });
        // Ann's card is still fresh, as no time has passed. Only her leaving the guild can make
        // Bob's answer come too late.
        m_ann.Ask<CSLeagueLeaveRes>(new CSLeagueLeaveReq());
        var late = m_bob.Try<CSAcceptTeamCardRes>(
            new CSAcceptTeamCardReq
            {
                Type = 2,
                SendRoleID = m_ann.RoleId,
                ChapterInfo = s_hard,
            }
        );
        Assert.Equal(((int)Texts.Coop.TooLate, 1), (late.Result.Ret, late.Status));
    }

    [Fact]
    public void Blocking_a_teammate_ends_the_team_and_what_has_invited_him()
    {
        Team();
        m_bob.Ask<CSAddBlackListRes>(new CSAddBlackListReq { RoleID = m_ann.RoleId });
        Assert.Null(m_server.Visit(m_ann, ann => ann.World.Use<Teams>().Of(ann)));

        // Bob's block has to be lifted first, or the new invitation would not reach him. After
        // that the roles turn: Ann blocks him while her invitation is still open, and it must die
        // with the block.
        m_bob.Ask<CSDelBlackListRes>(new CSDelBlackListReq { RoleID = m_ann.RoleId });
        Invite(m_ann, m_bob);
        m_ann.Ask<CSAddBlackListRes>(new CSAddBlackListReq { RoleID = m_bob.RoleId });
        Assert.Equal(Texts.Coop.TooLate, m_bob.Refusal<CSAccpetInviteBattleRes>(Accepting(m_ann)));
        Assert.Equal(TextDefine.ID_LABEL_CHAT_ISBLACK_NOW, m_ann.Refusal<CSInviteFriendBattleRes>(Inviting(m_bob)));
        Assert.False(m_server.Visit(m_ann, TryInviteBob));

        // Once they have made up, he is asked anew.
        m_ann.Ask<CSDelBlackListRes>(new CSDelBlackListReq { RoleID = m_bob.RoleId });
        Assert.True(m_server.Visit(m_ann, TryInviteBob));

        // Goes straight to the invitations, past the handler of the request, to show that they
        // keep to the block themselves and don't depend on the refusal that a client would get.
        bool TryInviteBob(Player ann) =>
            ann
                .World.Use<TeamInvitations>()
                .TryInvite(ann, ann.World.Players.Get(m_bob.RoleId), ann.World.Tables.Row<ChapterConfig>(s_hard.ChapterID));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_made_up_captain_answers_a_call_unless_he_has_been_blocked_since(bool isBlocked)
    {
        // The card goes out before anybody is blocked. That way the block has to be noticed when a
        // volunteer answers, and not merely when the readers of the card are chosen.
        m_ann.Ask<CSSendTeamCardRes>(new CSSendTeamCardReq { Type = 1, ChapterInfo = s_hard });
        if (isBlocked)
        {
            foreach (var reader in m_server.Visit(m_ann, Readers))
                m_ann.Ask<CSAddBlackListRes>(new CSAddBlackListReq { RoleID = reader });
        }
        // Fifteen seconds are enough for a made-up captain to answer, so in the blocked case
        // having no team means that nobody came.
        m_server.Pass(TimeSpan.FromSeconds(15));
        Assert.Equal(!isBlocked, m_server.Visit(m_ann, ann => ann.World.Use<Teams>().Of(ann) != null));

        // Takes the first ten volunteers for the chapter, in the order the server gives them, and
        // blocks them all by id. The test relies on the one who would answer being among these.
        static List<ulong> Readers(Player ann) =>
            [
                .. ann
                    .World.Use<Volunteers>()
                    .For(ann.World.Tables.Row<ChapterConfig>(s_hard.ChapterID))
                    .Take(10)
                    .Select(reader => reader.Id),
            ];
    }

    [Fact]
    public void Only_the_captain_starts_and_nobody_pays_unless_both_can()
    {
        Team();
        Assert.Equal(Texts.Coop.CaptainOnly, m_bob.Refusal<CSStartChapterRes>(new CSStartChapterReq { Chapter = s_hard }));

        // Ann's stamina is read before the refused start and again after it. Were she charged
        // before Bob is checked, the two numbers would differ.
        var before = Stamina(m_ann);
        m_server.Visit(m_bob, bob => Spend(bob));
        Assert.Equal(Texts.Coop.MateTired, m_ann.Refusal<CSStartChapterRes>(new CSStartChapterReq { Chapter = s_hard }));
        Assert.Equal(before, Stamina(m_ann));

        // Takes exactly what Bob has, so he is left with 0 whatever he began with. The result
        // means nothing; Visit is given a function that returns a value.
        static bool Spend(Player player)
        {
            player.Wallet.Take(CurrencyType.CURRENCY_STMA, player.Wallet.Count(CurrencyType.CURRENCY_STMA));
            return true;
        }
    }

    [Fact]
    public void Nothing_that_crosses_the_captains_start_pulls_the_mate_away()
    {
        Team();
        m_ann.Ask<CSStartChapterRes>(new CSStartChapterReq { Chapter = s_hard });
        Assert.Equal(Texts.Coop.InBattle, m_bob.Refusal<CSLeaveBattleTeamRes>(new CSLeaveBattleTeamReq()));
        var alone = new CSStartChapterReq { Chapter = { ChapterID = 1001, Difficult = 1 } };
        // Right after the captain's start, Bob's own start is put off instead of carried out,
        // since it may have been sent before he knew of hers. Three seconds later the very same
        // request goes through.
        Assert.Equal(Texts.Battle.OneMoment, m_bob.Refusal<CSStartChapterRes>(alone));

        m_server.Pass(TimeSpan.FromSeconds(3));
        m_bob.Ask<CSStartChapterRes>(alone);
    }

    [Fact]
    public void A_stage_is_paid_once_to_each_and_the_next_waits_for_both()
    {
        var first = Start();
        Play(first);
        m_ann.Ask<CSLevelFinStageRes>(Claim(first, isWon: true));
        // Both purses are read after Ann's report alone. They are compared again once Bob has
        // reported too, so his report must add no gold to either of them.
        var paid = (Gold(m_ann), Gold(m_bob));
        m_ann.Ask<CSLevelOpenNextStageRes>(new CSLevelOpenNextStageReq());
        // Ann has asked for the next stage, but Bob hasn't reported yet, so no stage may have been
        // announced to her.
        Assert.Empty(m_ann.Heard.OfType<CSLevelNotifyEnterStage>());

        m_bob.Ask<CSLevelFinStageRes>(Claim(first, isWon: true));
        var second = Next(m_bob);
        Assert.Equal(paid, (Gold(m_ann), Gold(m_bob)));
        // Both must get the same seed for stage 2, or their games would build different stages.
        // The room is a new one for each stage, which keeps late traffic of the first out of the
        // second.
        Assert.Equal((2, second.RandSeed), (second.Stage, Heard(m_ann).RandSeed));
        Assert.NotEqual(first.RelayRoomInfo.RoomID, second.RelayRoomInfo.RoomID);

        // A made-up defeat loses nothing. And one who never asks for the next stage is not waited for long.
        Play(second);
        m_ann.Ask<CSLevelFinStageRes>(Claim(second, isWon: false));
        m_ann.Ask<CSLevelOpenNextStageRes>(new CSLevelOpenNextStageReq());
        // Bob has neither reported nor asked. Ten seconds outlast the wait for him, and he is
        // taken along to stage 3 with Ann.
        m_server.Pass(TimeSpan.FromSeconds(10));
        Assert.Equal(3, Heard(m_bob).Stage);
    }

    [Fact]
    public void Who_reports_what_the_relay_has_not_seen_wins_nothing_and_loses_only_for_himself()
    {
        var stage = Start();
        // StagePlayer plays the stage without the relay's room, so the report is well formed but
        // nothing in the room backs it. A win is refused, while a defeat is taken at its word and
        // ends the battle for Ann alone.
        Assert.Equal(Why.BattleRefused, m_ann.Refusal<CSLevelFinStageRes>(m_server.Report(new StagePlayer().Play(stage))));
        m_ann.Ask<CSLevelFinStageRes>(Claim(stage, isWon: false));
        m_ann.Listen();
        Assert.Equal(0, m_ann.Last<CSNotifyFinChapter>().IsFinChapter);

        Play(stage);
        m_bob.Ask<CSLevelFinStageRes>(Claim(stage, isWon: true));
        // The count of 1 shows that Ann is out of the team's battle, and Bob's next stage doesn't
        // wait for her.
        Assert.Equal(1, m_bob.Last<CSNotifyTeamPlayerData>().PlayerCount);
        Assert.Equal(2, Next(m_bob).Stage);
    }

    [Fact]
    public void A_stage_that_only_his_mate_has_reported_is_judged_when_he_plays_it_again()
    {
        var stage = Start();
        Play(stage);
        m_ann.Ask<CSLevelFinStageRes>(Claim(stage, isWon: true));
        m_bob.Ask<CSQueryUnFinishLevelRes>(new CSQueryUnFinishLevelReq());
        // With a battle still running, starting its chapter brings Bob back to the same stage,
        // although he is not the captain. Without one he would hear CaptainOnly.
        m_bob.Ask<CSStartChapterRes>(new CSStartChapterReq { Chapter = s_hard });
        // This report comes from a solo replay, the kind that is refused when the relay has seen
        // no fight. Here the stage was fought in the room and Ann has reported it.
        m_bob.Ask<CSLevelFinStageRes>(m_server.Report(new StagePlayer().Play(Heard(m_bob))));
        Assert.Equal(2, Next(m_bob).Stage);
    }

    [Fact]
    public void Who_comes_back_hears_the_stage_that_began_without_him()
    {
        var stage = Start();
        HangUp(m_bob);
        // Play makes its fighters from role ids and not from the clients' lines, so Bob still
        // fights in the room while he is cut off from the server.
        Play(stage);
        m_ann.Ask<CSLevelFinStageRes>(Claim(stage, isWon: true));
        Assert.Equal(2, Next(m_ann).Stage);

        // Logging in with reconnect takes up the running game, so the stage is sent at once. Enter
        // stands for a game started anew, where the player is asked first.
        m_bob.LogIn(reconnect: true);
        Assert.Equal(2, Heard(m_bob).Stage);
        m_ann.Listen();
        Assert.Equal(2, m_ann.Last<CSNotifyTeamPlayerData>().PlayerCount);
    }

    [Fact]
    public void Who_comes_back_between_two_later_waves_loses_nothing_by_his_old_report()
    {
        var first = Start();
        Play(first);
        // Bob's report is stuck in his line, which has died. Ann reports, and wins the next one alone.
        HangUp(m_bob);
        m_ann.Ask<CSLevelFinStageRes>(Claim(first, isWon: true));
        var second = Next(m_ann);
        Play(second);
        m_ann.Ask<CSLevelFinStageRes>(Claim(second, isWon: true));

        // He is back before her game has asked for the third.
        m_bob.LogIn(reconnect: true);
        m_bob.Listen();
        // Stage 2 is over and stage 3 not yet asked for, so there is no stage to send him into.
        Assert.DoesNotContain(m_bob.Heard, message => message is CSLevelNotifyEnterStage);
        // The report for stage 1 is turned down with the default code instead of a named reason.
        // It must not count as a defeat in the later stage, which is why Bob still hears stage 3
        // below.
        Assert.Equal(default, m_bob.Refusal<CSLevelFinStageRes>(Claim(first, isWon: true)));
        Assert.Equal(3, Next(m_ann).Stage);
        Assert.Equal(3, Heard(m_bob).Stage);
    }

    [Fact]
    public void Who_starts_the_game_anew_is_asked_and_comes_back_into_the_battle()
    {
        var stage = Start();
        HangUp(m_bob);
        m_bob.Enter();
        m_bob.Listen();
        Assert.Equal(s_hard.ChapterID, m_bob.Last<CSNotifyUnFinishLevelData>().Chapter.ChapterID);

        // Until he has answered nobody waits for him, and nothing begins on his screen.
        Play(stage);
        m_ann.Ask<CSLevelFinStageRes>(Claim(stage, isWon: true));
        var second = Next(m_ann);
        m_bob.Listen();
        Assert.DoesNotContain(m_bob.Heard, message => message is CSLevelNotifyEnterStage);

        // Only this answer puts Bob back. He lands in the room of Ann's second stage, not in a new
        // one, and she is told that they are two again.
        m_bob.Ask<CSContinueChapterRes>(new CSContinueChapterReq());
        Assert.Equal(second.RelayRoomInfo.RoomID, Heard(m_bob).RelayRoomInfo.RoomID);
        m_ann.Listen();
        Assert.Equal(2, m_ann.Last<CSNotifyTeamPlayerData>().PlayerCount);
    }

    /// <summary>His line breaks again before he has answered, and then once more in the battle that he has come back to.</summary>
    [Fact]
    public void Who_is_asked_whether_he_comes_back_is_pulled_in_by_no_line_that_breaks()
    {
        var stage = Start();
        HangUp(m_bob);
        m_bob.Enter();
        Play(stage);
        m_ann.Ask<CSLevelFinStageRes>(Claim(stage, isWon: true));
        var second = Next(m_ann);
        // Bob was asked and hasn't answered. A reconnect would normally send him the stage, so
        // this one has to remember that the question is still open.
        HangUp(m_bob);
        m_bob.LogIn(reconnect: true);
        m_bob.Listen();
        Assert.DoesNotContain(m_bob.Heard, message => message is CSLevelNotifyEnterStage);

        // Nor does his mate wait for him.
        m_ann.Listen();
        Assert.DoesNotContain(m_ann.Heard, message => message is CSNotifyTeamPlayerData { PlayerCount: 2 });

        // Who asks for the next stage is in the battle, whatever he was asked.
        m_bob.Ask<CSLevelOpenNextStageRes>(new CSLevelOpenNextStageReq());
        Assert.Equal(second.RelayRoomInfo.RoomID, Heard(m_bob).RelayRoomInfo.RoomID);

        // Who leaves the field is asked once more.
        m_ann.Listen();
        Assert.Equal(2, m_ann.Last<CSNotifyTeamPlayerData>().PlayerCount);
        // Asking about an unfinished battle means that Bob's game has left the field, so he stops
        // counting as present and Ann's count falls to 1.
        m_bob.Ask<CSQueryUnFinishLevelRes>(new CSQueryUnFinishLevelReq());
        m_ann.Listen();
        Assert.Equal(1, m_ann.Last<CSNotifyTeamPlayerData>().PlayerCount);
    }

    /// <summary>The server takes a line for whole for a while after it has died. The captain's game asks by itself.</summary>
    [Fact]
    public void Who_was_told_of_a_stage_over_a_dead_line_hears_it_once_more()
    {
        var stage = Start();
        foreach (var client in new[] { m_ann, m_bob })
        {
            HangUp(client);
            client.LogIn(reconnect: true);
            client.Listen();
        }
        // Both lost their line and what they had heard, yet only the mate is sent the stage again
        // without asking. The room is the same, so the stage wasn't begun anew.
        Assert.DoesNotContain(m_ann.Heard, message => message is CSLevelNotifyEnterStage);
        Assert.Equal(stage.RelayRoomInfo.RoomID, m_bob.Last<CSLevelNotifyEnterStage>().RelayRoomInfo.RoomID);
    }

    [Fact]
    public void Who_takes_his_line_up_after_both_were_away_for_long_hears_that_the_battle_is_lost()
    {
        Start();
        HangUp(m_ann);
        HangUp(m_bob);
        // Eleven minutes with nobody there are enough to end the battle. The news is kept until
        // each of them logs in again.
        m_server.Pass(TimeSpan.FromMinutes(11));
        foreach (var client in new[] { m_ann, m_bob })
        {
            client.LogIn(reconnect: true);
            client.Listen();
            Assert.Equal(0, client.Last<CSNotifyFinChapter>().IsFinChapter);
            Assert.DoesNotContain(client.Heard, message => message is CSLevelNotifyEnterStage);
        }
    }

    [Fact]
    public void Who_answers_after_nobody_has_played_for_long_hears_that_the_battle_is_lost()
    {
        Start();
        HangUp(m_ann);
        m_bob.Ask<CSQueryUnFinishLevelRes>(new CSQueryUnFinishLevelReq());
        // 22 steps of 30 seconds make 11 minutes, as in the test above, but here Bob stays online:
        // the heartbeat after each step keeps his line from falling silent. Being online without
        // playing must not keep the battle alive.
        for (var i = 0; i < 22; i++)
        {
            m_server.Pass(TimeSpan.FromSeconds(30));
            m_bob.Ask<CSHeatBeatRes>(new CSHeatBeatReq());
        }
        m_bob.Ask<CSContinueChapterRes>(new CSContinueChapterReq());
        m_bob.Listen();
        Assert.Equal(0, m_bob.Last<CSNotifyFinChapter>().IsFinChapter);
        Assert.DoesNotContain(m_bob.Heard, message => message is CSLevelNotifyEnterStage);
    }

    [Fact]
    public void After_a_restart_of_the_server_the_stage_begins_anew_and_a_late_report_ends_nothing()
    {
        var lost = Start();
        m_server.Restart();
        // The old clients' lines went down with the server, so new ones are connected under the
        // same names.
        var (ann, bob) = (m_server.Connect("Ann"), m_server.Connect("Bob"));
        ann.LogIn(reconnect: true);
        var stage = Heard(ann);
        Assert.Equal(lost.Stage, stage.Stage);
        Assert.NotEqual(lost.RelayRoomInfo.RoomID, stage.RelayRoomInfo.RoomID);

        // The late defeat belongs to the room from before the restart. That the battle goes on
        // shows further down, where Bob comes back into the room that Ann was given.
        Assert.Equal(0, ann.Ask<CSLevelFinStageRes>(Claim(lost, isWon: false)).IsFinChapter);
        bob.Enter();
        bob.Listen();
        Assert.Equal(s_hard.ChapterID, bob.Last<CSNotifyUnFinishLevelData>().Chapter.ChapterID);
        bob.Ask<CSContinueChapterRes>(new CSContinueChapterReq());
        Assert.Equal(stage.RelayRoomInfo.RoomID, Heard(bob).RelayRoomInfo.RoomID);
    }

    [Fact]
    public void Who_comes_back_after_his_battle_has_a_letter_about_it_and_is_told_whom_he_refuses()
    {
        var stage = Start();
        m_bob.Ask<CSSetNotAcceptInviteRes>(new CSSetNotAcceptInviteReq { IsSetAccept = 0 });
        HangUp(m_bob);
        m_server.Pass(TimeSpan.FromMinutes(11));
        m_bob.Enter();
        m_bob.Listen();
        Assert.Contains("While you were away", m_server.Visit(m_bob, bob => bob.State<Mailbox>().Letters[^1].Title));
        // The two flags run opposite ways: IsSetAccept 0 was sent, and the same choice comes back
        // as IsNotAccept 1.
        Assert.Equal(1, m_bob.Last<CSSetNotAcceptInviteRes>().IsNotAccept);
    }

    [Theory]
    [InlineData(79, 3)]
    [InlineData(80, 0)]
    public void Helping_a_weaker_captain_is_paid_three_times_a_day(uint captainPower, int times)
    {
        var campaign = new Campaign
        {
            Fighters =
            [
                new() { RoleId = m_ann.RoleId, Looks = { FightVal = captainPower } },
                new() { RoleId = m_bob.RoleId, Looks = { FightVal = 100 } },
            ],
        };
        // Elements are worked out from left to right, so a day passes only after both have been
        // paid for the first. With the captain at 79 against Bob's 100, three of his four tries
        // pay 10 each, which makes 30, and 30 again on the next day. At 80 nothing is paid.
        Assert.Equal([0, times * 10, times * 10], [Help(m_ann), Help(m_bob), NextDay()]);

        long NextDay()
        {
            m_server.Pass(TimeSpan.FromDays(1));
            return Help(m_bob);
        }

        // Tries four times, one more than a day allows, and returns what the purse gained, so the
        // limit shows in the sum.
        long Help(TestClient client) =>
            m_server.Visit(
                client,
                player =>
                {
                    var before = player.Wallet.Count(CurrencyType.CURRENCY_DIAMOND);
                    for (var i = 0; i < 4; i++)
                        player.World.Use<HelpRewards>().Pay(player, campaign);
                    return (long)player.Wallet.Count(CurrencyType.CURRENCY_DIAMOND) - before;
                }
            );
    }

    private static CSInviteFriendBattleReq Inviting(TestClient guest) =>
        new()
        {
            Chapter = s_hard,
            RoleCnt = 1,
            RoleList = { [0] = new() { RoleID = guest.RoleId } },
        };

    private static CSAccpetInviteBattleReq Accepting(TestClient host) => new() { RoleID = host.RoleId, Chapter = s_hard };

    private static void Invite(TestClient host, TestClient guest) => host.Ask<CSInviteFriendBattleRes>(Inviting(guest));

    /// <summary>
    /// Names only the level and the outcome, without a record of the fight. A win therefore needs
    /// Play on the same stage first, while isWon false also serves for a defeat that never
    /// happened.
    /// </summary>
    private static CSLevelFinStageReq Claim(CSLevelNotifyEnterStage stage, bool isWon) =>
        new()
        {
            IsFin = 1,
            ClientData = { StartParam = { LevelID = (uint)stage.LevelID }, PlayerRunCheckData = { IsWin = isWon.ToFlag() } },
        };

    /// <summary>Both fight it out in the relay's room, like plain players.</summary>
    private void Play(CSLevelNotifyEnterStage stage)
    {
        // The fighters share the test server's clock and error list and don't tick by themselves,
        // so the loop below alone decides how fast the fight runs.
        var options = new ServerOptions
        {
            DataFolder = "",
            Key = "",
            ReadContent = ServerOptions.ReadFrom(TestServer.ContentFolder),
            Time = m_server.Clock,
            TicksByItself = false,
            LogError = m_server.Errors.Enqueue,
        };
        var logicType = m_server.Visit(m_ann, ann => ann.World.Tables.Row<LevelBaseConfig>(stage.LevelID).LogicType);
        Companion[] players = [.. new[] { m_ann, m_bob }.Select(client => new Companion(options, stage, logicType, client.RoleId))];
        while (!Array.TrueForAll(players, player => player.IsDone))
        {
            // Time moves by 0.03 seconds for the server first, and then both fighters tick once.
            // Going in step keeps either from running ahead of the other, and the loop ends only
            // when both are done.
            m_server.Pass(TimeSpan.FromSeconds(0.03));
            Array.ForEach(players, player => player.Tick());
        }
        Array.ForEach(players, player => player.Dispose());
    }

    /// <summary>
    /// The server learns of the closed line on a thread of its own, so this waits until the player
    /// counts as offline; otherwise the next step might still find him present. What was heard
    /// before is dropped, so later checks see only what comes after the break.
    /// </summary>
    private void HangUp(TestClient client)
    {
        client.HangUp();
        client.Heard.Clear();
        while (m_server.Visit(client, player => player.IsOnline))
            Thread.Yield();
    }

    /// <summary>
    /// Stage notices are pushed to the client and don't come as an answer, so it has to listen
    /// before the last one is looked up.
    /// </summary>
    private static CSLevelNotifyEnterStage Heard(TestClient client)
    {
        client.Listen();
        return client.Last<CSLevelNotifyEnterStage>();
    }

    /// <summary>
    /// Gives a stage only if the server needn't wait for the mate: he has reported, is away or has
    /// left the battle.
    /// </summary>
    private static CSLevelNotifyEnterStage Next(TestClient client)
    {
        client.Ask<CSLevelOpenNextStageRes>(new CSLevelOpenNextStageReq());
        return Heard(client);
    }

    /// <summary>
    /// Gives each player the same level, chapters and weapon, so that the hard chapter is open to
    /// captain and mate alike.
    /// </summary>
    private TestClient Enter(string name) =>
        m_server.Enter(name, "finguide", "setlevel 40", "passchapter 1005", "fillplan", "setweapon 101 15 1");

    /// <summary>
    /// Acceptance has to follow the invitation, since without one that holds it is refused as too
    /// late.
    /// </summary>
    private void Team()
    {
        Invite(m_ann, m_bob);
        m_bob.Ask<CSAccpetInviteBattleRes>(Accepting(m_ann));
    }

    /// <summary>
    /// Returns Ann's notice. Bob has been sent his own, which stays unread until a test listens for
    /// him.
    /// </summary>
    private CSLevelNotifyEnterStage Start()
    {
        Team();
        m_ann.Ask<CSStartChapterRes>(new CSStartChapterReq { Chapter = s_hard });
        return Heard(m_ann);
    }

    /// <summary>
    /// Reads the purse on the server, so the number is right even when the client hasn't yet
    /// listened to its notices.
    /// </summary>
    private long Stamina(TestClient client) => m_server.Visit(client, player => player.Wallet.Count(CurrencyType.CURRENCY_STMA));

    private long Gold(TestClient client) => m_server.Visit(client, player => player.Wallet.Count(CurrencyType.CURRENCY_GOLD));
}
