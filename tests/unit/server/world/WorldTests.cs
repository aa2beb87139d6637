/*
 * Checks the clock, the turn of days, the calendar, stamina, levels, rewards and made-up players
 * on a running server. Time moves only by hand: Pass shifts the test clock and lets the server
 * tick, while Restart can change the clock or the saved files between two runs. A Witness inside
 * the server writes each committed turn of a day into m_turns, which the tests then read. The
 * game's own time is asked from within the server, since it may differ from the test clock.
 */
namespace Holm.Server.Tests;

/// <summary>What all features share.</summary>
public sealed class WorldTests : IDisposable
{
    private readonly List<Turn> m_turns = [];
    private readonly TestServer m_server;

    /// <summary>
    /// The factory runs at each start, so a restarted server has a new Witness that goes on writing
    /// to the same list.
    /// </summary>
    public WorldTests() => m_server = new TestServer(() => new Witness(m_turns));

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void Days_turn_once_for_who_is_here_or_was_away_and_not_again_after_the_clock_was_set_back()
    {
        var client = m_server.Enter();
        // The clock begins on Monday at noon, so this is exactly midnight: one day, but no new
        // week or month.
        m_server.Pass(TimeSpan.FromHours(12));
        m_server.Pass(TimeSpan.FromDays(-3));
        m_server.Pass(TimeSpan.FromDays(3));
        // Single also shows that entering for the first time was no turn and that the same
        // midnight, reached again, wasn't one either.
        Assert.Equal((1, false, false), m_turns.Select(turn => (turn.Days, turn.IsNewWeek, turn.IsNewMonth)).Single());

        m_server.Restart(() => m_server.Clock.Now += TimeSpan.FromDays(400));
        m_server.Enter();
        // From 5 January 2027 it is 400 days to 9 February 2028. They come as one turn, not as
        // 400.
        Assert.Equal((400, true, true), m_turns.Skip(1).Select(turn => (turn.Days, turn.IsNewWeek, turn.IsNewMonth)).Single());
        // Three days with a login: the first, the one that began while he was here, and the one of
        // his return.
        Assert.Equal(3, m_server.Visit(client, player => player.Deeds.Ever(BehaviorType.BEHAVIOR_LOGIN)));
    }

    [Theory]
    [InlineData(-7000)]
    [InlineData(-3)]
    [InlineData(300)]
    [InlineData(3600)]
    [InlineData(3800)]
    [InlineData(26_000)]
    public void A_clock_that_was_wrong_for_a_while_stops_nothing(int days)
    {
        var client = m_server.Enter();
        var latest = Now();
        m_server.Pass(TimeSpan.FromDays(days));
        // For a clock set back the range is a single value: the game's time stands still. For one
        // set ahead it may follow by so many days at most.
        Assert.InRange(Now(), latest, latest + Math.Max(0L, days) * Clock.Day);
        latest = Now();
        m_server.Pass(TimeSpan.FromDays(-days));
        // Whichever way the clock was wrong, setting it right takes nothing back and adds a day at
        // most.
        Assert.InRange(Now(), latest, latest + Clock.Day);

        // The wrong clock may have turned days itself; only what follows is to be counted.
        m_turns.Clear();
        m_server.Pass(TimeSpan.FromDays(1));
        Assert.Equal(1, m_turns.Single().Days);
        Assert.Contains(m_server.Warnings, static warning => warning.Contains("this machine's clock"));

        // It lasts over the server's end, too.
        m_server.Pass(TimeSpan.FromMinutes(1));
        latest = Now();
        m_server.Restart(() => m_server.Clock.Now -= TimeSpan.FromHours(1));
        // The hour back is ignored because the latest time outlives the restart.
        Assert.InRange(Now(), latest, latest + Clock.Minute);

        long Now() => m_server.Server.Visit(world => (long)world.Clock.Now);
    }

    /// <summary>As that of a machine whose battery is empty, until the network tells it the time. The game may be ahead since an earlier mistake.</summary>
    [Theory]
    [InlineData(-7000, 0)]
    [InlineData(-700, 0)]
    [InlineData(-700, 2)]
    [InlineData(-30, 0)]
    [InlineData(-3, 0)]
    [InlineData(3000, 0)]
    public void A_clock_that_is_set_right_while_the_game_runs_lets_no_days_pass(int days, int lead)
    {
        m_server.Enter();
        m_server.Pass(TimeSpan.FromDays(lead));
        // With a lead of 2 the game has already followed the clock ahead and stays there when it
        // goes back. With 0 both steps only tick.
        m_server.Pass(TimeSpan.FromDays(-lead));
        m_server.Pass(TimeSpan.FromDays(days) + TimeSpan.FromHours(5));
        var latest = Now();
        // Undoes the error and the five hours and adds a minute, so the clock is one minute past
        // where it was before the error.
        m_server.Pass(TimeSpan.FromDays(-days) - TimeSpan.FromHours(5) + TimeSpan.FromMinutes(1));
        Assert.InRange(Now(), latest, latest + (lead > 0 ? Clock.Day : Clock.Minute));

        long Now() => m_server.Server.Visit(world => (long)world.Clock.Now);
    }

    [Fact]
    public void A_machine_whose_clock_has_lost_its_battery_can_play()
    {
        m_server.Restart(() =>
        {
            // The constructor has already begun a game in this folder. Only without its files, and
            // while the server is stopped, can a new one begin under the empty clock.
            Array.ForEach(Directory.GetFiles(m_server.Folder), File.Delete);
            m_server.Clock.Now = DateTimeOffset.UnixEpoch;
        });
        m_server.Enter();
        // The game doesn't begin in 1970 but in a year that it takes for possible.
        Assert.Equal(2026, DateTimeOffset.FromUnixTimeSeconds(m_server.Server.Visit(world => world.Clock.Now)).Year);
    }

    [Fact]
    public void A_game_that_was_begun_ten_years_ahead_doesnt_stand_still_where_no_clock_is_believed_any_more()
    {
        m_server.Restart(() =>
        {
            Array.ForEach(Directory.GetFiles(m_server.Folder), File.Delete);
            m_server.Clock.Now = new(2037, 1, 17, 12, 0, 0, TimeSpan.Zero);
        });
        m_server.Enter();
        m_server.Pass(TimeSpan.FromDays(-3600));
        var begun = m_server.Server.Visit(world => world.Clock.Now);
        // The clock is now almost ten years behind the game, yet each hour that passes on it must
        // count in full: 48 of them make exactly two days.
        for (var hour = 0; hour < 48; hour++)
            m_server.Pass(TimeSpan.FromHours(1));
        Assert.Equal(begun + 2 * Clock.Day, m_server.Server.Visit(world => world.Clock.Now));
    }

    [Fact]
    public void After_a_sleep_of_the_machine_the_game_hears_what_time_it_is()
    {
        var client = m_server.Enter();
        m_server.Pass(TimeSpan.FromHours(5));
        client.Listen();
        // The message must carry the time after the five hours, not that of the login.
        Assert.Equal(m_server.Clock.Now.ToUnixTimeSeconds(), client.Last<CSNotifySvrTime>().SvrTime);

        // A clock that is set right by minutes is nothing to tell the host.
        m_server.Pass(TimeSpan.FromMinutes(-2));
        Assert.Empty(m_server.Warnings);
    }

    [Fact]
    public void A_saved_game_from_the_far_future_begins_anew_with_today()
    {
        var client = m_server.Enter();
        var future = new DateOnly(2037, 6, 1).DayNumber;
        // Both the role and the world remember their last day, so both are moved ahead.
        m_server.Visit(client, player => player.Role.Day = player.World.Store.Get<LastDay>().Day = future);
        m_server.Pass(TimeSpan.FromMinutes(1));
        m_server.Pass(TimeSpan.FromDays(1));
        // The first turn comes within the minute, though the date is the same, and counts as one
        // day rather than as minus ten years. The next midnight is an ordinary turn again.
        Assert.Equal([1, 1], m_turns.Select(turn => turn.Days));
    }

    [Theory]
    [InlineData(1, ActivityType.ACTIVITY_TYPE_CARNIVAL, 7, 0)]
    [InlineData(8, ActivityType.ACTIVITY_TYPE_CARNIVAL, 0, 0)]
    [InlineData(7, ActivityType.ACTIVITY_TYPE_EAST_HAN_TREASURY, 0, 8)]
    [InlineData(14, ActivityType.ACTIVITY_TYPE_EAST_HAN_TREASURY, 14, 29)]
    [InlineData(30, ActivityType.ACTIVITY_TYPE_EAST_HAN_TREASURY, 35, 50)]
    [InlineData(2, ActivityType.ACTIVITY_TYPE_WORLD_BOSS, 2, 4)]
    [InlineData(7, ActivityType.ACTIVITY_TYPE_WORLD_BOSS, 0, 9)]
    public void The_calendar_opens_and_ends_activities(int day, ActivityType type, int lastDay, int nextFirstDay)
    {
        // Days are counted from 1, beginning at the midnight before the clock's first noon. A
        // lastDay of 0 means closed on that day, a nextFirstDay of 0 that no further opening is
        // known.
        var firstMidnight = m_server.Clock.Now.AddHours(-12).ToUnixTimeSeconds();
        var client = m_server.Connect();
        client.Enter();
        m_server.Pass(TimeSpan.FromDays(day - 1));
        client.Listen();

        var open = client.Last<CSNotifyActivityOpenConfig>();
        var entry = open.ActivityList.Take(open.ActivityCount).SingleOrDefault(entry => entry.ActivityType == (int)type);
        // The end is the last second of the last day: a carnival until day 7 ends on 10 January at
        // 23:59:59.
        Assert.Equal(lastDay == 0 ? null : firstMidnight + lastDay * Clock.Day - 1, (long?)entry?.EndTime);
        var next = client.Ask<CSGetActivityNextOpenTimeRes>(new CSGetActivityNextOpenTimeReq { ActivityType = (int)type });
        // Day 8 begins seven days after the first midnight, hence the minus one.
        Assert.Equal(nextFirstDay == 0 ? 0 : firstMidnight + (nextFirstDay - 1) * Clock.Day, next.OpenTime);
    }

    [Fact]
    public void Stamina_comes_back_by_the_clock_up_to_the_full_bar()
    {
        var client = m_server.Enter();
        // Time with a full bar must not count towards the next point. At eight minutes a point,
        // 300 minutes would leave 4 over, and the first check would find 51.
        m_server.Pass(TimeSpan.FromHours(5));
        client.Ask<CSStartChapterRes>(new CSStartChapterReq { Chapter = { ChapterID = 1001, Difficult = 1 } });
        // Minutes since the step before. 17 in all give two points and 24 give three, so the
        // remainder of one step carries over to the next; 600 more stop at 60.
        foreach (var (minutes, stamina) in new[] { (7, 50u), (10, 52u), (7, 53u), (600, 60u) })
        {
            m_server.Pass(TimeSpan.FromMinutes(minutes));
            client.Listen();
            Assert.Equal(stamina, client.Base.Stma);
        }
    }

    [Fact]
    public void New_levels_come_with_their_gifts_in_one_message_and_with_more_strength()
    {
        var client = m_server.Enter();
        var power = client.Base.FightVal;
        client.Gm("addmoney 4 230");
        Assert.Equal((3, 10u), (client.Base.Level, client.Base.Exp));
        Assert.True(client.Base.FightVal > power);
        // Single fails if each of the levels sends a message of its own.
        Assert.Equal(2u, Assert.Single(client.Heard.OfType<CSBootyNotifyRes>()).GetBootyType);
        Assert.Equal(1, client.Last<CSNotifyRoleDataDirty>().RoleData.HaveAttrData);
    }

    [Fact]
    public void Every_reward_of_the_tables_finds_its_keeper()
    {
        var client = m_server.Enter();
        var rows = m_server.Server.Visit(world => world.Tables.All<BootyConfig>());
        // Gifts compare by value, so with the count set to 1 each kind is given once. A kind that
        // nobody keeps has to show itself as an exception or a logged error, since nothing is
        // asserted here.
        foreach (var gift in rows.Select(row => Gift.Of(row) with { Count = 1 }).Distinct())
            m_server.Visit(client, player => player.Wallet.Give(gift));
    }

    [Fact]
    public void Made_up_players_cost_nothing_until_they_are_looked_at_and_then_last_and_grow()
    {
        // A few say hello in the chat when somebody comes.
        m_server.Enter();
        var ids = m_server.Server.Visit(world => world.Store.Keys<Role>());
        // Only those who have spoken may be stored so far; Look below brings in the rest.
        Assert.InRange(ids.Count(Population.Has), 0, 10);

        var first = Look();
        Assert.Equal(Population.Count, first.Select(looks => looks.RoleName).Distinct().Count());
        Assert.True(first.Min(looks => looks.Level) <= 8 && first.Max(looks => looks.Level) >= 35);

        m_server.Restart(() => m_server.Clock.Now += TimeSpan.FromDays(20));
        // Pairs them by position, so MadeUp must keep its order over a restart.
        Assert.All(
            first.Zip(Look()),
            pair =>
                Assert.True(pair.Second.RoleName == pair.First.RoleName && pair.Second.FightVal > pair.First.FightVal, pair.First.RoleName)
        );

        List<CSRoleBaseShowData> Look() => m_server.Server.Visit(world => world.Players.MadeUp.Select(player => player.Looks()).ToList());
    }

    // A login that the server only rehearses turns the day, too, and is undone.
    private sealed class Witness(List<Turn> turns) : Feature
    {
        /// <summary>
        /// Adding at once would also record the rehearsed turn, and the tests that expect a single
        /// one would find two.
        /// </summary>
        public override void OnNewDay(Player player, Turn turn) => World.Outbox.AfterCommit(() => turns.Add(turn));
    }
}
