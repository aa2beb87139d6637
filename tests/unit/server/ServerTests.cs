/*
 * Plays through accounts, roles, connections and a stage against a real LocalServer, with
 * TestClient as the player. The compiled content is shared by the tests of the class, while each
 * test has a data folder of its own. Start opens a server on that folder, so a second Start within
 * a test finds what the first server stored. Commands are given by number, and the answer to a
 * request has the next number.
 */
namespace Holm.Server.Tests;

/// <summary>A player's road through the local server, which may be stopped and started again at any time.</summary>
public sealed class ServerTests(ServerContent content) : IClassFixture<ServerContent>, IDisposable
{
    /// <summary>
    /// TestClient builds its packet frame with the same key; with another one, client and server
    /// could not read each other.
    /// </summary>
    public const string Key = "the key of these tests";

    /// <summary>
    /// Refused is the result code for a stage report that does not match what was played.
    /// </summary>
    private const int FirstChapter = 1001,
        Refused = 1026;

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test sees another's accounts.
    /// </summary>
    private readonly string m_data = Directory.CreateTempSubdirectory("holm-server-").FullName;

    public void Dispose() => Directory.Delete(m_data, true);

    [Fact]
    public void A_player_makes_a_role_and_finds_it_again_on_a_server_that_was_stopped()
    {
        CSRoleData made;
        // Client and server are both closed at the end of this statement, client first, before
        // another server opens the same folder.
        using (var server = Start())
        using (var client = new TestClient(server))
            made = client.Enter();
        Assert.Equal(("Mara", 1, 500u, 60u), (made.BaseData.RoleName, made.BaseData.Level, made.BaseData.Gold, made.BaseData.Stma));
        Assert.Equal(FirstChapter, made.LevelData.UnlockList[0].ChapterID);

        using var again = Start();
        using var back = new TestClient(again);
        Assert.Equal((made.BaseData.RoleID, made.BaseData.CreateTime), (back.Enter().BaseData.RoleID, made.BaseData.CreateTime));
    }

    [Fact]
    public void Nobody_gets_into_another_account()
    {
        using var server = Start();
        using var owner = new TestClient(server);
        var role = owner.Enter().BaseData.RoleID;
        // A wrong password ends the constructor of TestClient early, so this client has an account
        // answer but no connection.
        using var guesser = new TestClient(server, password: "guess");
        Assert.NotEqual(0, guesser.Account.GetProperty("ret").GetInt32());

        using var stranger = new TestClient(server, "otto");
        // A refused login leaves the connection usable: the next line logs in on it with the right
        // key.
        Assert.NotEqual(0, stranger.LogIn(key: "guess").Result.Ret);
        Assert.Equal(0, stranger.LogIn().Result.Ret);
        // Even a properly logged-in player is refused a role that belongs to another account.
        Assert.NotEqual(0, stranger.Request(2005, body => body.RoleLoginReq.RoleID = role).RoleLoginRes.Result.Ret);
    }

    [Fact]
    public void A_lost_connection_is_taken_up_again_and_a_second_one_ends_the_first()
    {
        using var server = Start();
        using var first = new TestClient(server);
        first.Enter();
        using var second = new TestClient(server);
        // A plain login starts afresh, so Reconnect is 0, and the older connection is told of its
        // end by message 2008.
        Assert.Equal(0, second.LogIn().Reconnect);
        Assert.Equal(1, first.WaitFor(2008).ActLogoutRes.GameReason);
        // Dropped without a logout, as when a line breaks; the third client can then take up the
        // session.
        second.Dispose();
        using var third = new TestClient(server);
        Assert.Equal(1, third.LogIn(reconnect: true).Reconnect);
    }

    [Fact]
    public void A_won_stage_counts_once_and_at_once_and_only_as_it_was_played()
    {
        using var server = Start();
        using var client = new TestClient(server);
        client.Enter();
        Assert.Equal(0, client.Request(4116, Name).StartChapterRes.Result.Ret);
        // The stage arrives as a message of its own after the answer to 4116.
        var stage = client.WaitFor(4124).LevelNotifyEnterStage;
        // The stage is really played on the same compiled tables that the server uses, so the
        // report is one that it can check.
        var report = new StagePlayer(content.Folder).Play(stage);
        Assert.Equal(1, report.PlayerRunCheckData.IsWin);

        var player = report.PlayerRunCheckData.PlayerRunData[0];
        // A false report is refused without using up the stage: once gold and input size are put
        // back, the same report is accepted below.
        player.Gold += 100;
        Assert.Equal(Refused, Report(client, report).Result.Ret);
        player.Gold -= 100;
        var size = report.InputData.DataSize;
        report.InputData.DataSize = 0;
        Assert.Equal(Refused, Report(client, report).Result.Ret);
        report.InputData.DataSize = size;

        // Both rounds carry echo 77, like a request repeated after a lost answer. Each gets the
        // same reply, and the gold checked further down shows that the reward was given once.
        for (var i = 0; i < 2; i++)
            Assert.Equal((0, 0), (Report(client, report, echo: 77) is var reply ? reply.Result.Ret : -1, reply.IsFinChapter));

        // What lies on the disk now is all that there is after a power cut.
        var survived = Directory.CreateDirectory(Path.Combine(m_data, "survived", "roles")).Parent!.FullName;
        // Copied while the first server still runs, so nothing that it might write only on closing
        // can help.
        foreach (var file in (string[])["accounts.json", $"roles/{client.Uin}.json"])
            File.Copy(Path.Combine(m_data, file), Path.Combine(survived, file));
        using var again = new LocalServer(content.Folder, survived, Key);
        using var back = new TestClient(again);
        var role = back.Enter();
        // A new role has 500 gold and 60 stamina. One win makes that 560 and 50; counted twice,
        // the 60 gold would have been 120.
        Assert.Equal((560u, 10u, 50u), (role.BaseData.Gold, role.BaseData.Exp, role.BaseData.Stma));
        Assert.Equal(1, role.BattleRecordData.ChapterDataList[0].MaxStage);
        // Goes on with the chapter: the next stage is 2, with the grid items that the report left.
        back.Request(4122);
        var next = back.WaitFor(4124).LevelNotifyEnterStage;
        Assert.Equal((2, player.GridItemCnt), (next.Stage, next.PlayerData[0].PlayerBattleData.PlayerRunData.GridItemCnt));

        // Giving up ends the chapter, with a little for the trouble.
        Assert.Equal(1, Report(back, new CSLevelFinStageClientData()).IsFinChapter);
        // IsFinChapter is 1 in the reply above but 0 in this notice, so the two members must not
        // be taken for the same thing.
        var end = back.WaitFor(4118).NotifyFinChapter;
        Assert.Equal(
            (0, 2, 210),
            (end.IsFinChapter, end.Stage, end.BootyAwardList.AwardItem.First(static item => item.AwardItemType == 2).AwardItemCnt)
        );
    }

    private static void Name(CSPkgBody body) =>
        (body.StartChapterReq.Chapter.ChapterID, body.StartChapterReq.Chapter.Difficult) = (FirstChapter, 1);

    /// <summary>
    /// Without an echo the request gets a fresh number; giving one lets a test send the same
    /// request twice.
    /// </summary>
    private static CSLevelFinStageRes Report(TestClient client, CSLevelFinStageClientData report, uint? echo = null) =>
        client.Request(4120, body => (body.LevelFinStageReq.IsFin, body.LevelFinStageReq.ClientData) = (1, report), echo).LevelFinStageRes;

    private LocalServer Start() => new(content.Folder, m_data, Key);
}
