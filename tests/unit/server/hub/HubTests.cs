/*
 * Plays a client against a test server of its own and checks what claims pay or how they are
 * refused. A test enters a player, brings his state about with GM commands, by moving the server's
 * clock or by changing his progress directly, and then sends the claim. The same claim is repeated
 * afterwards to show that the first one was remembered. xUnit makes a new instance for each test
 * case, so m_server starts fresh and is disposed after it.
 */
namespace Holm.Server.Tests;

/// <summary>What the main screen's claims refuse: each pays once, and only what is due.</summary>
public sealed class HubTests : IDisposable
{
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void Boxes_pay_what_is_reached_and_not_yet_claimed()
    {
        var claim = new CSRecvChapterBoxAwardReq { ChapterType = 1, Difficult = 1 };
        var client = m_server.Enter();
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSRecvChapterBoxAwardRes>(claim));

        Reach(client, 7);
        Assert.Equal(900, GoldOf(client.Ask<CSRecvChapterBoxAwardRes>(claim).BootyAwardList));
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSRecvChapterBoxAwardRes>(claim));
        // The second 900 is for what lies between stages 7 and 10. Had the server forgotten the
        // first claim, the gold for stage 7 would be in it again.
        Reach(client, 10);
        Assert.Equal(900, GoldOf(client.Ask<CSRecvChapterBoxAwardRes>(claim).BootyAwardList));
    }

    [Fact]
    public void A_task_pays_once_when_it_is_done_and_its_turn_has_come()
    {
        var client = m_server.Enter();
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSRecvNewGuideTaskAwardRes>(Task(1)));

        client.Gm("passchapter 1003");
        // Task 20 was not paid yet. A task whose turn has not come is refused with the same reason
        // as one that was paid.
        Assert.Equal(Why.Claimed, client.Refusal<CSRecvNewGuideTaskAwardRes>(Task(20)));
        Assert.Equal(0, client.Ask<CSRecvNewGuideTaskAwardRes>(Task(1)).IsLast);
        Assert.Equal(Why.Claimed, client.Refusal<CSRecvNewGuideTaskAwardRes>(Task(1)));

        static CSRecvNewGuideTaskAwardReq Task(int id) => new() { TaskID = id };
    }

    [Fact]
    public void Quick_patrols_come_in_bulk_only_once_that_is_open_and_anew_each_day()
    {
        var client = m_server.Enter("Mara", "setlevel 3");
        Assert.All([0, -1, 2, 3], times => client.Refusal<CSDrawQuickTourBootyRes>(Quick(times)));

        client.Gm("setlevel 24", "addmoney 1 200");
        // Nine patrols in three requests use up the day: 3 * 540 = 1620 gold a request. The tenth
        // is refused.
        for (var i = 0; i < 3; i++)
            Assert.Equal(3 * 540, GoldOf(client.Ask<CSDrawQuickTourBootyRes>(Quick(3)).BootyList));
        Assert.Equal(Why.DailyLimit, client.Refusal<CSDrawQuickTourBootyRes>(Quick(1)));
        m_server.Pass(TimeSpan.FromDays(1));
        client.Listen();
        Assert.Equal(0u, client.Last<CSNotifyTourData>().QuiTourCnt);

        static CSDrawQuickTourBootyReq Quick(int times) => new() { Times = times };
    }

    /// <summary>
    /// Twelve hours are 43200 seconds. Emptied every 3300 seconds, they make 13 full spans and a
    /// last one of 300. Rounding down at each claim would lose something every time, and the sums
    /// would differ.
    /// </summary>
    [Theory]
    [InlineData(55 * 60)]
    [InlineData(40 * 60 + 40)]
    [InlineData(31 * 60 + 10)]
    public void A_patrol_brings_no_less_when_it_is_emptied_often(int seconds)
    {
        string[] commands = ["setlevel 10", "passchapter 1003"];
        // Ben begins at the same moment as Mara and stays away, so his one claim at the end covers
        // the same twelve hours.
        m_server.Enter("Ben", commands).HangUp();
        var often = m_server.Enter("Mara", commands);
        var gifts = new List<CSBootyAwardItem>();
        for (var left = 12 * 3600; left > 0; left -= seconds)
        {
            m_server.Pass(TimeSpan.FromSeconds(Math.Min(seconds, left)));
            gifts.AddRange(Claim(often));
        }
        Assert.Equal(Sum(Claim(m_server.Enter("Ben"))), Sum(gifts));

        static IEnumerable<CSBootyAwardItem> Claim(TestClient client)
        {
            var load = client.Ask<CSDrawHangTourBootyRes>(new CSDrawHangTourBootyReq()).BootyList;
            return load.AwardItem.Take(load.AwardItemCnt);
        }

        // Adds up by type alone, whatever the item's id, and sorts, so that the order of the gifts
        // doesn't matter.
        static IEnumerable<(int, int)> Sum(IEnumerable<CSBootyAwardItem> items) =>
            items.GroupBy(item => item.AwardItemType).Select(kind => (kind.Key, kind.Sum(item => item.AwardItemCnt))).Order();
    }

    [Fact]
    public void The_survey_pays_once_while_it_runs()
    {
        var client = m_server.Enter("Mara", "setlevel 12");
        Assert.Equal(Why.Over, client.Refusal<CSQuestionFinishRes>(new CSQuestionFinishReq()));

        m_server.Pass(TimeSpan.FromDays(14));
        client.Ask<CSQuestionFinishRes>(new CSQuestionFinishReq());
        Assert.Equal(Why.Claimed, client.Refusal<CSQuestionFinishRes>(new CSQuestionFinishReq()));
    }

    /// <summary>
    /// Single throws unless there is exactly one entry of gold, so this also checks that gold isn't
    /// split.
    /// </summary>
    private static int GoldOf(CSBootyAwardList awards) =>
        awards
            .AwardItem.Take(awards.AwardItemCnt)
            .Single(award => award.AwardItemType == (int)BootyItemType.BOOTY_ITEM_TYPE_GOLD)
            .AwardItemCnt;

    /// <summary>
    /// Sets the progress in chapter 1001 on the server without a battle. The returned true merely
    /// gives Visit a result.
    /// </summary>
    private void Reach(TestClient client, int stage) =>
        m_server.Visit(
            client,
            player =>
            {
                player.Progress.Reach(player.World.Tables.Row<ChapterConfig>(1001), stage);
                return true;
            }
        );
}
