/*
 * Covers a guild's life from applying and founding to its building, its shop, its boss and the
 * change of leaders. Found sets up a guild led by a player of the test, while joinguild puts a
 * player into a guild that exists. Much depends on the calendar, so tests move the clock with
 * Pass, which also lets the client hear what the passing time has caused. State that no message
 * carries is read, or set, on the server through Visit.
 */
namespace Holm.Server.Tests;

public sealed class GuildTests : IDisposable
{
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void Every_right_goes_by_position_and_who_is_sent_away_may_look_for_another_guild_at_once()
    {
        var (leader, elder, member) = (Found("Mara"), Enter("Ben"), Enter("Cleo"));
        var guild = leader.Last<CSNotifyRoleLeagueData>().LeagueID;
        elder.Ask<CSLeagueApplyRes>(new CSLeagueApplyReq { LeagueID = guild });
        member.Ask<CSLeagueApplyRes>(new CSLeagueApplyReq { LeagueID = guild });
        // IsAll with Proc 1 takes in everybody who has applied, so both applications must have
        // been sent before this.
        leader.Ask<CSLeagueApplyProcRes>(new CSLeagueApplyProcReq { IsAll = 1, Proc = 1 });
        leader.Ask<CSLeagueAppointRes>(new CSLeagueAppointReq { Pos = 3, RoleID = elder.RoleId });

        Assert.Equal(Why.NoRight, elder.Refusal<CSLeagueKickRes>(new CSLeagueKickReq { KickRoleID = member.RoleId }));
        Assert.Equal(Why.NoRight, elder.Refusal<CSLeagueAppointRes>(new CSLeagueAppointReq { Pos = 3, RoleID = member.RoleId }));
        Assert.Equal(Why.NoRight, elder.Refusal<CSLeagueAppointRes>(new CSLeagueAppointReq { Pos = 4, RoleID = leader.RoleId }));
        // Even the leader can't give position 1 away by appointing somebody to it.
        Assert.Equal(Why.NoRight, leader.Refusal<CSLeagueAppointRes>(new CSLeagueAppointReq { Pos = 1, RoleID = elder.RoleId }));
        Assert.Equal(Why.NoRight, member.Refusal<CSLeagueChangeNoticeRes>(new CSLeagueChangeNoticeReq { Notice = "Mine" }));
        Assert.Equal(Why.NotOpen, leader.Refusal<CSLeagueChangeInfoRes>(new CSLeagueChangeInfoReq { LeagueFlag = 5, LeagueTotem = 1 }));
        Assert.Equal(TextDefine.ID_LABEL_JIAZU_CANT_EXIT, leader.Refusal<CSLeagueLeaveRes>(new CSLeagueLeaveReq()));
        Assert.Equal(TextDefine.ID_LABEL_JIAZU_JIESAN_RULE, leader.Refusal<CSLeagueDissolveRes>(new CSLeagueDissolveReq()));
        // Wallflowers is another guild, and names are compared without regard to case. The guild's
        // own name, unchanged, counts as taken as well, but the same name in other letters is let
        // through, so a leader can change its case.
        Assert.Equal(Why.NameTaken, leader.Refusal<CSLeagueRenameRes>(new CSLeagueRenameReq { LeagueName = "WALLflowers" }));
        Assert.Equal(Why.NameTaken, leader.Refusal<CSLeagueRenameRes>(new CSLeagueRenameReq { LeagueName = "Sunny Side" }));
        leader.Ask<CSLeagueRenameRes>(new CSLeagueRenameReq { LeagueName = "SUNNY Side" });

        leader.Ask<CSLeagueKickRes>(new CSLeagueKickReq { KickRoleID = member.RoleId });
        Assert.Equal(Texts.Guild.SaidNo, member.Refusal<CSLeagueApplyRes>(new CSLeagueApplyReq { LeagueID = guild }));
        // Cleo was kicked, so only the guild that sent her away is closed to her, and she finds
        // another at once. Leaving that one of her own will does start the waiting time, as the
        // last refusal shows.
        member.Ask<CSLeagueRandEnterRes>(new CSLeagueRandEnterReq());
        Assert.NotEqual(0UL, member.Last<CSNotifyRoleLeagueData>().LeagueID);
        member.Ask<CSLeagueLeaveRes>(new CSLeagueLeaveReq());
        Assert.Equal(TextDefine.ID_LABEL_JIAZU_APPLY_CD_TEXT, member.Refusal<CSLeagueRandEnterRes>(new CSLeagueRandEnterReq()));
    }

    [Fact]
    public void A_guild_that_has_said_no_is_left_in_peace_for_a_while_and_one_whose_leader_has_blocked_the_player_for_good()
    {
        var (leader, asker) = (Found("Mara"), Enter("Ben"));
        var ask = new CSLeagueApplyReq { LeagueID = leader.Last<CSNotifyRoleLeagueData>().LeagueID };
        asker.Ask<CSLeagueApplyRes>(ask);
        // Proc 2 turns the applicant down, where 1 takes him in.
        leader.Ask<CSLeagueApplyProcRes>(new CSLeagueApplyProcReq { RoleID = asker.RoleId, Proc = 2 });
        Assert.Equal(Texts.Guild.SaidNo, asker.Refusal<CSLeagueApplyRes>(ask));
        Pass(asker, TimeSpan.FromHours(1));
        asker.Ask<CSLeagueApplyRes>(ask);
        // Withdrawing has to clear the leader's list as well; otherwise accepting all would still
        // bring Ben in.
        asker.Ask<CSLeagueCancleApplyRes>(new CSLeagueCancleApplyReq { LeagueID = ask.LeagueID });
        Assert.Equal(Texts.Guild.NoApplicants, leader.Refusal<CSLeagueApplyProcRes>(new CSLeagueApplyProcReq { IsAll = 1, Proc = 1 }));

        leader.Ask<CSAddBlackListRes>(new CSAddBlackListReq { RoleID = asker.RoleId });
        Assert.Equal(Why.Blocked, asker.Refusal<CSLeagueApplyRes>(ask));
    }

    [Fact]
    public void A_made_up_leader_answers_after_a_while_and_a_full_guild_takes_nobody()
    {
        var client = Enter("Mara");
        Assert.Equal(Why.GuildFull, client.Refusal<CSLeagueApplyRes>(new CSLeagueApplyReq { LeagueID = IdOf(client, "Full House") }));
        var wanted = IdOf(client, "Brick by Brick");
        client.Ask<CSLeagueApplyRes>(new CSLeagueApplyReq { LeagueID = wanted });
        // A LeagueID of 0 means no guild: the application is only waiting, as a made-up leader
        // doesn't answer on the spot. Four minutes later the id is the wanted one.
        Assert.Equal(0UL, client.Last<CSNotifyRoleLeagueData>().LeagueID);

        Pass(client, TimeSpan.FromMinutes(4));
        Assert.Equal(wanted, client.Last<CSNotifyRoleLeagueData>().LeagueID);
        // Speaking in the guild's channel shows that the membership works on the server too, and
        // not only in the notice.
        client.Ask<CSChatSpeakRes>(new CSChatSpeakReq { ChatType = (int)CS_CHAT_TYPE.CS_CHAT_LEAGUE, Text = "Hello" });
    }

    [Fact]
    public void Another_guild_gives_no_second_building_on_the_same_day()
    {
        var (client, brick) = (Enter("Mara", "joinguild Wallflowers"), new CSLeagueBuildReq { BuildID = 1 });
        client.Ask<CSLeagueBuildRes>(brick);
        client.Ask<CSLeagueLeaveRes>(new CSLeagueLeaveReq());
        client.Gm("joinguild Picnic Club");
        // The day's building is counted for the player and not for the guild, so changing guilds
        // doesn't give it back.
        Assert.Equal(TextDefine.ID_LABEL_JIAZU_BUILD_CNT_FULL, client.Refusal<CSLeagueBuildRes>(brick));
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSLeagueBuildRewardRes>(new CSLeagueBuildRewardReq { BuildProgress = 500 }));
        var box = new CSLeagueBuildRewardReq { BuildProgress = 30 };
        // Puts the progress exactly on the box's mark of 30, which already counts as reached. Set
        // directly, because one player's building can't be relied on to get there.
        m_server.Visit(client, player => player.World.Use<Guilds>().Require(player).BuildProgress = 30);
        client.Ask<CSLeagueBuildRewardRes>(box);
        Assert.Equal(Why.Claimed, client.Refusal<CSLeagueBuildRewardRes>(box));
        Pass(client, TimeSpan.FromDays(1));
        client.Ask<CSLeagueBuildRes>(brick);
    }

    [Fact]
    public void Another_guild_sells_no_second_pack_in_the_same_week()
    {
        var (client, buy) = (Enter("Mara", "joinguild Wallflowers"), new CSLeagueDiscountStoreBuyReq());
        Pass(client, TimeSpan.FromDays(1));
        client.Ask<CSLeagueDiscountStoreBuyRes>(buy);
        Pass(client, TimeSpan.FromDays(1));
        client.Ask<CSLeagueLeaveRes>(new CSLeagueLeaveReq());
        client.Gm("joinguild Picnic Club");
        Pass(client, TimeSpan.FromDays(1));
        // The time of the purchase has come along into the new guild, and it is what the refusal
        // below goes by.
        Assert.NotEqual(0u, client.Last<CSNotifyRoleLeagueData>().BuyDiscountGiftTime);
        Assert.Equal(Texts.Guild.PackBought, client.Refusal<CSLeagueDiscountStoreBuyRes>(buy));
        // The purchase is two days old at the refusal and nine days old here, so it now lies in an
        // earlier week.
        Pass(client, TimeSpan.FromDays(7));
        client.Ask<CSLeagueDiscountStoreBuyRes>(buy);
    }

    [Fact]
    public void The_others_leave_the_last_cut_to_the_player_and_it_reaches_the_floor()
    {
        var client = Enter("Mara", "joinguild Wallflowers");
        // Time goes by in two steps so that the other members make their cuts before the player
        // makes hers.
        Pass(client, TimeSpan.FromHours(9));
        Pass(client, TimeSpan.FromHours(24));
        client.Ask<CSLeagueDiscountStoreDiscountRes>(new CSLeagueDiscountStoreDiscountReq());
        var store = client.Last<CSNotifyLeagueDiscountStoreData>().LeagueDiscountStoreData;
        var pack = m_server.Visit(client, player => player.World.Tables.Row<LeagueDiscountStoreConfig>(store.DiscountGiftID));
        // The cuts together must equal the full price less the lowest one. Any less would mean
        // that the player's cut didn't reach the floor, any more that the price fell through it.
        Assert.Equal(pack.CurrencyNum - pack.MinCurrencyNum, store.DiscountRecordList.Take(15).Sum(cut => cut.DiscountMoney));

        client.Ask<CSLeagueDiscountStoreBuyRes>(new CSLeagueDiscountStoreBuyReq());
        Assert.Equal(Texts.Guild.PackBought, client.Refusal<CSLeagueDiscountStoreBuyRes>(new CSLeagueDiscountStoreBuyReq()));
    }

    [Fact]
    public void The_boss_is_fought_three_times_on_its_days_and_beating_it_opens_the_next_difficulty()
    {
        var client = Found("Mara");
        var fight = new CSStartChapterReq
        {
            Chapter = { ChapterID = client.Last<CSNotifyLeagueData>().LeagueBossData.CurrChapterID, Difficult = 1 },
        };
        // The three refusals come in a fixed order: a young guild has no boss yet, a grown one may
        // find it asleep on that day, and on an open day the attempts run out.
        Assert.Equal(TextDefine.ID_LABEL_JIAZU_BUILD_NO_OPEN_TIP, client.Refusal<CSStartChapterRes>(fight));
        client.Gm("guildexp 9500");
        Assert.Equal(Texts.Guild.BossAsleep, client.Refusal<CSStartChapterRes>(fight));

        Pass(client, TimeSpan.FromDays(2));
        client.Ask<CSLeagueBossHelpRes>(new CSLeagueBossHelpReq());
        // Starting alone uses up an attempt. None of these fights is finished, and the fourth
        // start is still refused.
        for (var i = 0; i < 3; i++)
            client.Ask<CSStartChapterRes>(fight);
        client.Listen();
        // The help asked for above reaches the fight as 10 to begin with. It doesn't last: two
        // hours later the count is back at 0.
        Assert.Equal(10U, client.Last<CSLevelNotifyEnterStage>().GamePlayData.LeagueBossData.InitMoney);
        Assert.Equal(Texts.Guild.NoAttemptsLeft, client.Refusal<CSStartChapterRes>(fight));
        Pass(client, TimeSpan.FromHours(2));
        Assert.Equal(0, client.Last<CSNotifyLeagueBossData>().BossData.HelpCnt);

        var (harder, claim) = (
            new CSLeagueBossChangeDifficultyReq { Difficulty = 2 },
            new CSLeagueBossDrawAwardReq { LeagueBossAwardType = 1 }
        );
        Assert.Equal(Texts.Guild.BeatEasierFirst, client.Refusal<CSLeagueBossChangeDifficultyRes>(harder));
        client.Gm("guildbars 600", "guildbars 10");
        Assert.Equal(400, m_server.Visit(client, player => player.World.Use<Guilds>().Require(player).Exp));
        client.Ask<CSLeagueBossDrawAwardRes>(claim);
        // One claim takes every box that the bars have earned, here four.
        Assert.Equal(4U, client.Last<CSNotifyRoleLeagueBossData>().LeagueAwardRecordCnt);

        client.Ask<CSLeagueBossChangeDifficultyRes>(harder);
        // The harder boss starts with an empty bar. The 525 bars that follow earn no box beyond
        // those already taken, so the same claim now finds nothing.
        Assert.Equal(0U, client.Last<CSNotifyLeagueBossData>().BossData.Progress);
        client.Gm("guildbars 525");
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSLeagueBossDrawAwardRes>(claim));
    }

    [Fact]
    public void Made_up_members_take_off_about_as_many_bars_in_a_day_as_the_first_boss_has()
    {
        var client = Enter("Mara", "joinguild Wallflowers");
        Pass(client, TimeSpan.FromDays(2));
        // The hours pass one by one, so that the made-up members have many chances to strike, as
        // on a real day.
        for (var hour = 0; hour < 12; hour++)
            Pass(client, TimeSpan.FromHours(1));
        // The range is wide because the amount isn't fixed. Both ends count as inside.
        Assert.InRange(m_server.Visit(client, player => player.World.Use<Guilds>().Require(player).Hunt.Bars), 300U, 900U);
    }

    [Fact]
    public void A_new_week_clears_the_bars_and_a_made_up_leader_whose_boss_fell_dares_more()
    {
        var client = Enter("Mara", "joinguild Wallflowers", "guildbars 600");
        Pass(client, TimeSpan.FromDays(7));
        var boss = client.Last<CSNotifyLeagueData>().LeagueBossData;
        // Difficulty 1 is beaten, so the leader has moved on to 2, and the bar begins at 0. The
        // player's own share is cleared with it, as the next check shows.
        Assert.Equal((2, 1, 0U), (boss.CurrDifficulty, boss.FinDifficulty, boss.Progress));
        Assert.Equal(0U, client.Last<CSNotifyRoleLeagueBossData>().Progress);
    }

    /// <summary>The guild has beaten its boss, and nobody has claimed a box. One member was last here in another week.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Boxes_that_the_guild_has_earned_reach_all_members_once_when_its_bar_starts_anew(bool isAway)
    {
        var (leader, member) = (Found("Mara"), Enter("Ben", "joinguild Sunny Side"));
        leader.Gm("guildexp 9500");
        if (isAway)
            GoAway(member);
        // Nine days lead into another week whatever the day they begin on, so a member who went
        // away before has last been seen in an earlier one.
        Pass(leader, TimeSpan.FromDays(9));
        leader.Gm("guildbars 600");
        // Changing the difficulty empties the bar, which would lose the unclaimed boxes. They go
        // out by letter at this moment, also to a member who is offline.
        leader.Ask<CSLeagueBossChangeDifficultyRes>(new CSLeagueBossChangeDifficultyReq { Difficulty = 2 });
        Assert.Equal((1, 1), (LettersOf(leader), LettersOf(member)));

        leader.Gm("guildbars 525");
        if (isAway)
            member.Enter();
        // The letter counts as the claim. With 525 bars on the new boss there is nothing beyond
        // what it already brought.
        Assert.Equal(
            Why.NothingToClaim,
            member.Refusal<CSLeagueBossDrawAwardRes>(new CSLeagueBossDrawAwardReq { LeagueBossAwardType = 1 })
        );
        // 525 and 175 make 700 bars, which do earn something new. Being kicked is another moment
        // at which unclaimed boxes are sent, so Ben gets a second letter while Mara still has one.
        leader.Gm("guildbars 175");
        leader.Ask<CSLeagueKickRes>(new CSLeagueKickReq { KickRoleID = member.RoleId });
        Assert.Equal((1, 2), (LettersOf(leader), LettersOf(member)));

        // Counts only letters with the text about boxes, so that other mail, such as news of being
        // kicked, doesn't disturb the numbers.
        int LettersOf(TestClient client) =>
            m_server.Visit(
                client,
                player => player.State<Mailbox>().Letters.Count(letter => letter.Text == player.World.Tables.Text(Texts.Guild.BoxesSent))
            );
    }

    /// <summary>Two players fight on Sunday night; one has left his guild by then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_fight_over_the_week_s_end_still_pays(bool hasLeft)
    {
        var client = Enter("Mara", "joinguild Wallflowers", "guildexp 9500");
        // 11.99 hours are 11 hours, 59 minutes and 24 seconds. The fight thus starts 36 seconds
        // short of six and a half days, and the hour that passes below carries it over the week's
        // end.
        Pass(client, TimeSpan.FromDays(6) + TimeSpan.FromHours(11.99));
        client.Ask<CSStartChapterRes>(
            new CSStartChapterReq
            {
                Chapter = { ChapterID = client.Last<CSNotifyLeagueData>().LeagueBossData.CurrChapterID, Difficult = 1 },
            }
        );
        if (hasLeft)
            client.Ask<CSLeagueLeaveRes>(new CSLeagueLeaveReq());
        Pass(client, TimeSpan.FromHours(1));
        // Counted after the hour has passed, so letters that the new week itself brings are not
        // taken for the pay.
        var before = Letters();
        m_server.Visit(client, EndFight);
        Assert.Equal(before + 1, Letters());

        int Letters() => m_server.Visit(client, static player => player.State<Mailbox>().Letters.Count);

        // Ends the fight by hand with 30 on the boss, instead of playing it. The battle must still
        // be there after the player has left the guild, as its chapter is read from it; it is
        // dropped only once the boss has been told.
        static bool EndFight(Player player)
        {
            var (battles, end) = (player.World.Use<Battles>(), new CSBattlePlayerRunData { LeagueBossSchedule = 30 });
            var chapter = player.World.Tables.Row<ChapterConfig>(battles.Find(player)!.Chapter);
            player.World.Use<GuildBoss>().OnStagePlayed(player, chapter, end);
            battles.Drop(player);
            return true;
        }
    }

    [Fact]
    public void A_leader_who_stays_away_loses_his_guild_to_a_real_member_but_never_to_a_made_up_one()
    {
        var (leader, other) = (Found("Mara"), Enter("Ben"));
        Pass(leader, TimeSpan.FromMinutes(1));
        Pass(leader, TimeSpan.FromMinutes(10));
        // The one applicant is made up, as Ben hasn't applied. Mara takes him in, so her guild has
        // a made-up member when she goes away.
        Assert.Equal(1, leader.Last<CSNotifyLeagueApplyData>().LeagueApplyData.ApplyCnt);
        leader.Ask<CSLeagueApplyProcRes>(new CSLeagueApplyProcReq { IsAll = 1, Proc = 1 });
        GoAway(leader);
        Pass(other, TimeSpan.FromHours(1));

        Pass(other, TimeSpan.FromDays(8));
        other.Gm("joinguild Sunny Side");
        // Eight days alone with a made-up member haven't cost Mara the guild, and Ben's joining
        // doesn't do so at once either. It takes the day that passes next.
        Assert.Equal(leader.RoleId, LeaderOf(other));
        Pass(other, TimeSpan.FromDays(1));
        Assert.Equal(other.RoleId, LeaderOf(other));
        Assert.Contains("Ben", m_server.Visit(leader, player => player.State<Mailbox>().Letters[^1].Text));

        // Finds the guild through the member, so it can be asked only of somebody who is in one.
        ulong LeaderOf(TestClient member) => m_server.Visit(member, player => player.World.Use<Guilds>().Require(player).Leader().RoleId);
    }

    /// <summary>
    /// Takes the first hit of the search, so the name should be full enough to put the wanted guild
    /// on top.
    /// </summary>
    private static ulong IdOf(TestClient client, string name) =>
        client.Ask<CSSearchLeagueRes>(new CSSearchLeagueReq { LeagueName = name }).LeagueList[0].LeagueID;

    /// <summary>
    /// The common commands run before the test's own, so a player has chapters, level and money by
    /// the time she joins a guild.
    /// </summary>
    private TestClient Enter(string name, params string[] commands) =>
        m_server.Enter(name, ["passchapter 1004", "setlevel 20", "addmoney 2 5000", "addmoney 3 1000", .. commands]);

    /// <summary>
    /// The name is the player's. The guild is always Sunny Side, which the tests rely on when
    /// others join it by name.
    /// </summary>
    private TestClient Found(string name)
    {
        var client = Enter(name);
        client.Ask<CSCreateLeagueRes>(new CSCreateLeagueReq { LeagueName = "Sunny Side" });
        return client;
    }

    /// <summary>
    /// The server notices the closed line a little later. The wait is limited to ten seconds, so a
    /// player who stays online fails the test instead of blocking it.
    /// </summary>
    private void GoAway(TestClient client)
    {
        client.HangUp();
        Assert.True(SpinWait.SpinUntil(() => !m_server.Visit(client, player => player.IsOnline), TimeSpan.FromSeconds(10)));
    }

    /// <summary>
    /// Listening comes after the clock has moved; without it, Last would still return the notices
    /// from before.
    /// </summary>
    private void Pass(TestClient client, TimeSpan time)
    {
        m_server.Pass(time);
        client.Listen();
    }
}
