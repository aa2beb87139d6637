/*
 * Checks how the server judges reports of fights, which it plays again before it believes them.
 * StagePlayer plays a stage from the notice that opens it and returns the data a client would
 * send; m_server.Report turns these into a finished report and lets the time of the fight pass.
 * Start opens a chapter and OpenNext its next stage, and both return that notice. Some tests
 * restart the server to see what has been kept.
 */
namespace Holm.Server.Tests;

public sealed class BattleTests : IDisposable
{
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    /// <summary>
    /// Sends one report in several states: too early, changed, too soon after a refusal, and at
    /// last as it was played.
    /// </summary>
    [Fact]
    public void A_won_stage_counts_once_and_at_once_and_only_as_it_was_played()
    {
        var client = m_server.Enter();
        var report = new CSLevelFinStageReq { IsFin = 1, ClientData = new StagePlayer().Play(Start(client, 1001)) };
        Assert.Equal(Why.BattleRefused, client.Refusal<CSLevelFinStageRes>(report)); // no time has passed
        // Called for the clock alone: its result is dropped, and the report made above is sent
        // from here on.
        m_server.Report(report.ClientData);
        var (player, input) = (report.ClientData.PlayerRunCheckData.PlayerRunData[0], report.ClientData.InputData);
        Assert.Equal(1, report.ClientData.PlayerRunCheckData.IsWin);

        // A hundred gold too many is enough for a refusal, as the replay ends with another sum.
        // Then the old value is put back, so the report is right again and only the waiting time
        // stands against it.
        player.Gold += 100;
        Assert.Equal(Why.BattleRefused, client.Refusal<CSLevelFinStageRes>(report));
        player.Gold -= 100;

        // Whoever was refused has to wait, longer each time, until his report is even looked at.
        m_server.Pass(TimeSpan.FromSeconds(9));
        Assert.Equal(Why.BattleRefused, client.Refusal<CSLevelFinStageRes>(report));
        // Nine seconds were too few and ten are enough, so the try in between hasn't made the wait
        // longer.
        m_server.Pass(TimeSpan.FromSeconds(1));

        // What he grows meanwhile doesn't reach this chapter, nor its replay.
        client.Gm("setlevel 20");
        // The second round repeats the same message with the same echo. It is answered like the
        // first, but the gold and experience checked below were paid once.
        for (var i = 0; i < 2; i++)
            Assert.Equal(0, client.Try<CSLevelFinStageRes>(report, echo: 7777).Result.Ret);

        // After the restart only what the server had stored is left, so the victory must have been
        // saved when it was answered.
        m_server.Restart();
        var back = m_server.Connect();
        var role = back.Enter();
        Assert.Equal((560u, 10u, 50u), (role.BaseData.Gold, role.BaseData.Exp, role.BaseData.Stma));
        Assert.Equal(1, role.BattleRecordData.ChapterDataList[0].MaxStage);
        var next = OpenNext(back);
        // The second stage opens with the bag as it was at the end of the first.
        Assert.Equal((2, player.GridItemCnt), (next.Stage, next.PlayerData[0].PlayerBattleData.PlayerRunData.GridItemCnt));

        // Giving up ends the chapter, with two tenths of its consolation.
        Assert.Equal(1, back.Ask<CSLevelFinStageRes>(new CSLevelFinStageReq()).IsFinChapter);
        var end = back.Last<CSNotifyFinChapter>();
        Assert.Equal(
            (0, 2, 90),
            (end.IsFinChapter, end.Stage, end.BootyAwardList.AwardItem.First(item => item.AwardItemType == 2).AwardItemCnt)
        );
        var gold = back.Base.Gold;
        // Giving up again changes neither the last notice nor the gold, so the consolation is paid
        // once.
        back.Ask<CSLevelFinStageRes>(new CSLevelFinStageReq());
        Assert.Equal((end.Stage, gold), (back.Last<CSNotifyFinChapter>().Stage, back.Base.Gold));
    }

    /// <summary>Its host may work on the game meanwhile.</summary>
    [Fact]
    public void A_victory_counts_by_the_rules_with_which_the_server_began()
    {
        var content = Path.Combine(m_server.Folder, "content");
        foreach (var file in Directory.GetFiles(TestServer.ContentFolder, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(content, Path.GetRelativePath(TestServer.ContentFolder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            // The server gets its own copy, because the folder is deleted further down and the
            // real content has to stay.
            File.Copy(file, copy);
        }
        m_server.ReadContent = ServerOptions.ReadFrom(content);
        m_server.Restart();
        var client = m_server.Enter();
        // Deleted after the server has started and before the fight is reported, so the replay can
        // only use what was read at the start.
        Directory.Delete(content, true);
        var report = m_server.Report(new StagePlayer().Play(Start(client, 1001)));
        Assert.Equal(0, client.Try<CSLevelFinStageRes>(report).Result.Ret);
    }

    [Fact]
    public void Nobody_waits_while_a_victory_is_played_again_and_a_server_that_stops_does_that_first()
    {
        var (client, other) = (m_server.Enter(), m_server.Enter("Olaf"));
        var report = m_server.Report(new StagePlayer().Play(Start(client, 1001)));
        using var hasBegun = new ManualResetEventSlim();
        using var mayEnd = new ManualResetEventSlim();
        var read = m_server.ReadContent;
        // Holds up the replay at its first look into the fight's tables and tells the test that it
        // has begun. The thread named rehearsal reads them too and is let through, or it would be
        // stopped instead.
        m_server.ReadContent = file =>
        {
            if (file.StartsWith("ResBin_fp/") && Thread.CurrentThread.Name != "rehearsal")
            {
                hasBegun.Set();
                mayEnd.Wait();
            }
            return read(file);
        };

        // Send doesn't wait for the answer. Ask would, and the answer can't come before mayEnd is
        // set.
        client.Send(report);
        Assert.True(hasBegun.Wait(TimeSpan.FromMinutes(1)));
        try
        {
            // Returns only if the server still answers others while the replay stands still.
            other.Listen();
        }
        finally
        {
            // Set even when the check fails, as otherwise the held thread would go on waiting.
            mayEnd.Set();
        }

        // Stopping comes right after the release, when the replay may still be running. Stage 1 is
        // counted afterwards, so the stop has waited for it.
        m_server.Restart();
        Assert.Equal(1, m_server.Connect().Enter().BattleRecordData.ChapterDataList[0].MaxStage);
    }

    [Fact]
    public void Each_merge_counts()
    {
        var client = m_server.Enter();
        var (player, merges, stage) = (new StagePlayer(), 0, Start(client, 1001));
        for (var i = 0; i < 3; i++)
        {
            client.Ask<CSLevelFinStageRes>(m_server.Report(player.Play(stage)));
            // Merges holds the number for the stage just played, so it is added up after each one.
            merges += player.Merges;
            stage = OpenNext(client);
        }
        // Guards the comparison below, which would mean little with hardly any merges.
        Assert.True(merges > 2);
        Assert.Equal(merges, m_server.Visit(client, role => role.Deeds.Ever(BehaviorType.BEHAVIOR_MERGE)));
    }

    [Fact]
    public void Neither_hours_with_an_open_bag_nor_idle_moves_cost_the_victory()
    {
        var client = m_server.Enter();
        var report = m_server.Report(new StagePlayer { Idle = TimeSpan.FromHours(3), Fumbles = 500 }.Play(Start(client, 1001)));
        // An empty bag would show that the player had nothing to move about, and the test would
        // prove nothing.
        Assert.NotEqual(0, report.ClientData.PlayerRunCheckData.PlayerRunData[0].GridItemCnt);
        Assert.Equal(0, client.Ask<CSLevelFinStageRes>(report).IsFinChapter);
    }

    /// <summary>
    /// The clock is set back by seconds and by an hour, and forward by three years.
    /// </summary>
    [Theory]
    [InlineData(-8)]
    [InlineData(-3600)]
    [InlineData(3 * 365 * 24 * 3600)]
    public void A_clock_that_jumps_during_a_fight_costs_no_victory(int seconds)
    {
        var client = m_server.Enter();
        var played = new StagePlayer().Play(Start(client, 1001));
        // A quarter of the fight passes before the jump and a quarter after it. Half of its time
        // is thus really spent, and with that the victory has to count whatever the jump was.
        m_server.Pass(TimeSpan.FromSeconds(played.LastTime / 4));
        m_server.Pass(TimeSpan.FromSeconds(seconds));
        m_server.Pass(TimeSpan.FromSeconds(played.LastTime / 4));
        Assert.Equal(0, client.Ask<CSLevelFinStageRes>(new CSLevelFinStageReq { IsFin = 1, ClientData = played }).IsFinChapter);
    }

    /// <summary>
    /// The same defeat is reported in both cases; only the request to relive, sent before the
    /// report, differs.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_relive_brings_the_same_stage_again_only_when_it_was_paid_for(bool isPaid)
    {
        var client = m_server.Enter("Mara", "setlevel 40", "passchapter 1009");
        var fallen = new StagePlayer { IsLazy = true, Relives = true }.Play(Start(client, 1010));
        var diamonds = client.Base.Diamond;
        if (isPaid)
            client.Ask<CSLevelReliveRes>(new CSLevelReliveReq());

        // The flag is the reverse of isPaid: 1 ends the chapter for the one who hasn't paid, 0
        // keeps it open for the one who has.
        Assert.Equal((!isPaid).ToFlag(), client.Ask<CSLevelFinStageRes>(m_server.Report(fallen)).IsFinChapter);
        if (!isPaid)
            return;
        var again = OpenNext(client);
        Assert.Equal(
            (1, 1, diamonds - 30),
            (again.Stage, again.PlayerData[0].PlayerBattleData.PlayerRunData.TotalReliveNum, client.Base.Diamond)
        );

        // The defeat that follows is replayed too: its damage is in the result.
        client.Ask<CSLevelFinStageRes>(m_server.Report(new StagePlayer { IsLazy = true }.Play(again)));
        Assert.True(
            client.Last<CSNotifyFinChapter>().PlayerStatDataList[0].StatData.TotalDamage
                > fallen.PlayerRunCheckData.PlayerRunData[0].WeaponDamageDataList[0].Damage
        );
    }

    [Fact]
    public void A_chapter_begins_in_its_turn_and_for_its_stamina()
    {
        var client = m_server.Enter();
        // Chapter 1001 comes before 1002, and its first difficulty before the second. Stamina is
        // still there, so the refusals come from the order alone.
        Assert.Equal(Why.NotOpen, Begin(1002));
        Assert.Equal(Why.NotOpen, Begin(1001, difficulty: 2));
        m_server.Visit(
            client,
            player =>
            {
                // Takes all the stamina, so that the one chapter that is open fails for its price.
                player.Wallet.Take(CurrencyType.CURRENCY_STMA, player.Wallet.Count(CurrencyType.CURRENCY_STMA));
                return 0;
            }
        );
        Assert.Equal(Why.NotEnough, Begin(1001));

        TextDefine Begin(int chapter, byte difficulty = 1) =>
            client.Refusal<CSStartChapterRes>(new CSStartChapterReq { Chapter = { ChapterID = chapter, Difficult = difficulty } });
    }

    /// <summary>
    /// The stage isn't in the answer to the request but in a notice, which is why Last is read
    /// after Ask.
    /// </summary>
    internal static CSLevelNotifyEnterStage Start(TestClient client, int chapter)
    {
        client.Ask<CSStartChapterRes>(new CSStartChapterReq { Chapter = { ChapterID = chapter, Difficult = 1 } });
        return client.Last<CSLevelNotifyEnterStage>();
    }

    private static CSLevelNotifyEnterStage OpenNext(TestClient client)
    {
        client.Ask<CSLevelOpenNextStageRes>(new CSLevelOpenNextStageReq());
        return client.Last<CSLevelNotifyEnterStage>();
    }
}
