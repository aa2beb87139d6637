/*
 * Checks how accounts, login keys and roles behave when connections are lost, doubled or tried by
 * strangers, and when the server restarts. A client first connects with name and password, then
 * LogIn opens a session and Enter brings the role into the game; the tests stop at whichever step
 * they are about. Time moves only through the server's clock, so an order of logins or a span of
 * days is set by the test itself.
 */
namespace Holm.Server.Tests;

public sealed class LoginTests : IDisposable
{
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_role_and_the_first_day_outlast_the_server(bool overWebSocket)
    {
        var client = m_server.Connect();
        client.UsesWebSocket = overWebSocket;
        var made = client.Enter();
        Assert.Equal(("Mara", 1, 500u, 60u), (made.BaseData.RoleName, made.BaseData.Level, made.BaseData.Gold, made.BaseData.Stma));
        Assert.Equal(1001, made.LevelData.UnlockList[0].ChapterID);

        // Two days go by during the restart. The opening time that is told afterwards must still
        // be that of the first day, on which the role was made.
        m_server.Restart(() => m_server.Clock.Now += TimeSpan.FromDays(2));
        var back = m_server.Connect();
        Assert.Equal(made.BaseData.CreateTime, back.LogIn().SvrOpenTime);
        Assert.Equal(made.BaseData.RoleID, back.Enter().BaseData.RoleID);
    }

    [Fact]
    public void ARehearsedLoginLeavesNoTrace()
    {
        using var server = new TestServer();
        // Nobody has played yet, so a role made for the rehearsed account would show up in the
        // list.
        Assert.Empty(Rehearse(7));

        var client = server.Enter();
        var (uin, entered) = server.Visit(client, player => (player.Role.Uin, player.Role.LastLoginTime));
        // After the restart nobody is online, and two days later a login that stuck would show as
        // a newer login time.
        server.Restart();
        server.Pass(TimeSpan.FromDays(2));
        Assert.Equal([(entered, false)], Rehearse(uin));

        List<(uint, bool)> Rehearse(uint account) =>
            server.Server.Visit(world =>
            {
                var isWhole = false;
                // The flag is set as the last step, so a rehearsal that broke off halfway can't
                // pass for one that left nothing behind. The players are read afterwards in the
                // same visit.
                world.Rehearse(() =>
                {
                    world.Use<Login>().Rehearse(account);
                    isWhole = true;
                });
                Assert.True(isWhole);
                return world.Players.Real.Select(player => (player.Role.LastLoginTime, world.Players.Online.Any())).ToList();
            });
    }

    [Fact]
    public void A_game_with_other_battles_is_told_at_the_login()
    {
        var client = m_server.Connect();
        // The version is read from the tables, so new tables don't break the test.
        var own = m_server.Server.Visit(world => world.Tables.Param(FuncIdDef.BattleVersion));
        Assert.Equal((int)Why.OtherVersion, client.LogIn(battleVersion: own + 1).Result.Ret);
        Assert.Equal(0, client.LogIn(battleVersion: own).Result.Ret);
    }

    [Fact]
    public void Nobody_gets_into_another_account()
    {
        var owner = m_server.Enter();
        Assert.NotEqual(0, m_server.Connect(password: "guess").Account.GetProperty("ret").GetInt32());

        var stranger = m_server.Connect("Otto");
        Assert.NotEqual(0, stranger.LogIn(key: "guess").Result.Ret);
        Assert.Equal(0, stranger.LogIn().Result.Ret);
        Assert.Equal(Why.Failed, stranger.Refusal<CSRoleLoginRes>(new CSRoleLoginReq { RoleID = owner.RoleId }));
        // Mara exists already: names that differ in case alone count as the same.
        Assert.Equal(Why.NameTaken, stranger.Refusal<CSRoleCreateRes>(new CSRoleCreateReq { RoleName = "mara", BodyType = 1 }));
    }

    [Fact]
    public void A_game_that_has_lost_its_password_opens_the_role_that_played_last_and_leaves_it_its_own()
    {
        Assert.Null(m_server.Server.Reopen(""));
        // Each Play lets a minute go by first, so Otto is the last to have played and guest-2
        // comes before him.
        var roles = new[] { "guest-1", "guest-2", "Otto" }.ToDictionary(name => name, name => Play(name, "secret"));
        // The order of the cases matters, because the checks log in again and so change who played
        // last. With guest-1 ahead of "guest-", the latter would find guest-1.
        foreach (var (asked, found) in new[] { ("", "Otto"), ("guest-", "guest-2"), ("guest-1", "guest-1") })
        {
            var (name, password) = m_server.Server.Reopen(asked)!.Value;
            // The password that is handed out opens the same role, and the old one goes on
            // working.
            Assert.Equal((found, roles[found], roles[found]), (name, Play(name, password), Play(name, "secret")));
            // An account that was reopened still refuses an empty password.
            Assert.NotEqual(0, m_server.Connect(name, "").Account.GetProperty("ret").GetInt32());
        }
        Assert.Null(m_server.Server.Reopen("guest-3"));

        ulong Play(string name, string password)
        {
            m_server.Pass(TimeSpan.FromMinutes(1));
            var client = m_server.Connect(name, password);
            client.Enter();
            return client.RoleId;
        }
    }

    [Fact]
    public void A_lost_connection_is_taken_up_again_and_a_second_one_ends_the_first()
    {
        var first = m_server.Enter();
        var second = m_server.Connect();
        // A plain login starts anew and ends the first connection, whose next request is refused
        // as expired.
        Assert.Equal(0, second.LogIn().Reconnect);
        Assert.Equal(1, first.WaitFor<CSActLogoutRes>().GameReason);
        Assert.Equal(Why.LoginExpired, first.Refusal<CSFinGuideRes>(new CSFinGuideReq()));

        second.Dispose();
        var third = m_server.Connect();
        Assert.Equal(1, third.LogIn(reconnect: true).Reconnect);
        // No Enter is needed after a reconnect: the role is still in the game and its requests are
        // answered.
        third.Ask<CSFinGuideRes>(new CSFinGuideReq());
        Assert.Equal(1, third.Base.IsFinGuide);
    }

    [Fact]
    public void Whoever_only_signs_in_elsewhere_shuts_nobody_out()
    {
        var (player, back, elsewhere) = (m_server.Enter(), m_server.Connect(), m_server.Connect());
        player.Dispose();
        Assert.Equal(1, back.LogIn(player.LoginKey, reconnect: true).Reconnect);

        Assert.Equal(0, elsewhere.LogIn().Reconnect);
        // Once somebody has signed in elsewhere, the key of the earlier session no longer brings
        // it back.
        Assert.Equal((int)Why.LoginExpired, m_server.Connect().LogIn(player.LoginKey, reconnect: true).Result.Ret);
    }

    [Fact]
    public void Telling_others_of_the_game_is_paid_three_times()
    {
        var (client, share) = (m_server.Enter(), new CSShareAwardReq { ActivityID = 1, PlatformID = 1 });
        for (var i = 0; i < 3; i++)
            client.Ask<CSShareAwardRes>(share);
        Assert.Equal(Why.Claimed, client.Refusal<CSShareAwardRes>(share));
    }
}
