/*
 * Lets two players with the same start play one event together to its last day, where one claims
 * all he can and the other nothing. Both then hang up, and a month later the letters of the second
 * must hold what the first got by claims and letters together. The cases come from the calendar
 * table, so an event added there is tested by itself. Play says how something is earned in it and
 * ClaimsOf how it is claimed; an event that Play doesn't know fails the test.
 */
using static Holm.Proto.ActivityType;

namespace Holm.Server.Tests;

/// <summary>Who claims nothing of an event gets by mail, and once, what another one claims on its last evening.</summary>
public sealed class EventEndTests : IDisposable
{
    /// <summary>
    /// Weapons is a count: together with FirstWeapon it gives the ids 101 to 120.
    /// </summary>
    private const int Arrows = 126,
        FirstWeapon = 101,
        Weapons = 20;

    // What they earn is paid at once, by place, or not at all.
    private static readonly ActivityType[] s_withoutClaims =
    [
        ACTIVITY_TYPE_SUPER_LIMIT_GIFT,
        ACTIVITY_TYPE_ZHUANSHU_TEHUI,
        ACTIVITY_TYPE_CUSTOM_BAG,
        ACTIVITY_TYPE_UP_POOL_ENTRY,
        ACTIVITY_TYPE_UP_POOL_BUY_BOX,
        ACTIVITY_TYPE_QUESTIONNAIRE,
        ACTIVITY_TYPE_WORLD_BOSS,
        ACTIVITY_TYPE_GOLD_MATCH,
        ACTIVITY_TYPE_VIRTUAL_FIGHT,
    ];

    /// <summary>
    /// Kept static because xUnit reads Events before there is an instance with a server. Lazy loads
    /// the tables at the first use, and all cases share them.
    /// </summary>
    private static readonly Lazy<Tables> s_tables = new(() => new Tables(ServerOptions.ReadFrom(TestServer.ContentFolder)));

    private readonly TestServer m_server = new();

    /// <summary>
    /// Rows without a length in days are left out, since they have no end to test. Except also
    /// drops repeated types, so an event with several rows in the calendar is tested once.
    /// </summary>
    public static TheoryData<ActivityType> Events =>
        [
            .. s_tables
                .Value.All<CalendarConfig>()
                .Where(row => row.Days > 0)
                .Select(row => (ActivityType)row.ActivityType)
                .Except(s_withoutClaims),
        ];

    public void Dispose() => m_server.Dispose();

    [Theory]
    [MemberData(nameof(Events))]
    public void What_is_left_unclaimed_when_an_event_ends_comes_by_mail(ActivityType type)
    {
        // Both enter before the first day passes, so that they have the same days behind them when
        // the event opens.
        TestClient forgetful = Enter("Forgetful"),
            careful = Enter("Careful");
        // A null means that no run of the event is open for this player yet. The wait goes day by
        // day, so as not to jump over its first day.
        while (RunOf(forgetful, type) == null)
            PassDays(1);
        // Plays each day of the run and stops on the last one with the event still open. With 30
        // hours left another day is passed; with the 6 hours that then remain, a further day would
        // go beyond run.End, and the loop breaks before PassDays.
        for (var run = RunOf(forgetful, type)!; ; PassDays(1))
        {
            Play(forgetful, type);
            Play(careful, type);
            if (m_server.Clock.Now.AddDays(1).ToUnixTimeSeconds() > run.End)
                break;
        }
        var claimed = Claim(careful, type);
        // Without this, an event in which nobody earns anything would pass, as two empty sums are
        // equal.
        Assert.NotEmpty(claimed);

        // The next run may have begun, and ended, when they come back.
        forgetful.HangUp();
        careful.HangUp();
        PassDays(30);
        // The careful one's letters are added to his claims, because an event may also send him
        // what no claim could fetch.
        Assert.Equal(Sum([.. claimed, .. RestOf("Careful")]), Sum(RestOf("Forgetful")));
        // One day more must not change the sums: the rest is sent once, also after both have been
        // online again.
        PassDays(1);
        Assert.Equal(Sum([.. claimed, .. RestOf("Careful")]), Sum(RestOf("Forgetful")));
    }

    /// <summary>
    /// Both players get exactly the same, since any difference at the start could show in the sums.
    /// The arrows, items and weapon levels are what the events below are played with.
    /// </summary>
    private TestClient Enter(string name) =>
        m_server.Enter(
            name,
            [
                "passchapter 1007",
                "additem 123 500",
                $"additem {Arrows} 300",
                .. Enumerable.Range(FirstWeapon, Weapons).Select(weapon => $"setweapon {weapon} 30 4"),
                "setlevel 40",
            ]
        );

    /// <summary>
    /// Asks the server's calendar for this player, and gives null when the event isn't running for
    /// him.
    /// </summary>
    private Run? RunOf(TestClient client, ActivityType type) =>
        m_server.Visit(client, player => player.World.Use<Calendar>().Find(player, type));

    /// <summary>
    /// Doesn't make the clients listen; Claim and Repeat do that themselves.
    /// </summary>
    private void PassDays(int days) => m_server.Pass(TimeSpan.FromDays(days));

    /// <summary>A day of an event, with what it sells.</summary>
    private void Play(TestClient client, ActivityType type)
    {
        switch (type)
        {
            // Nothing is done for these on the day itself: what Enter has given and the passing
            // days are enough to claim something.
            case ACTIVITY_TYPE_CARNIVAL or ACTIVITY_TYPE_SEVEN_LOGIN or ACTIVITY_TYPE_FESTIVAL_SIGN:
            case ACTIVITY_TYPE_WEAPON_UP_LEV or ACTIVITY_TYPE_HERO_UPSTAR_1:
                break;
            case ACTIVITY_TYPE_LOGIN_BOOTY:
                Buy(610);
                break;
            // Forty shots a day use up the 300 arrows in a long run; Repeat doesn't mind shots
            // that are refused.
            case ACTIVITY_TYPE_XIANJIE_ACT:
                Repeat(40, new CSXianJieActArcheryReq());
                break;
            case ACTIVITY_TYPE_EAST_HAN_TREASURY:
                client.Gm("additem 127 100");
                Repeat(2, new CSTurnTableLotteryReq { LotteryCnt = 10 });
                break;
            case ACTIVITY_TYPE_XIANJUN_ACT:
                client.Gm("additem 128 100");
                Repeat(2, new CSXianJunActTurnReq { TurnCnt = 10 });
                break;
            // Gives 300 of item 129 for 30 times 10 draws, anew on each day.
            case ACTIVITY_TYPE_PEAK_ACT:
                client.Gm("additem 129 300");
                Repeat(30, new CSPeakActDrawReq { DrawCnt = 10 });
                break;
            case ACTIVITY_TYPE_KJ_GIFT or ACTIVITY_TYPE_LIANXU_KJ:
                Buy(2);
                break;
            // The purchase opens the paid side of the pass. The spending is only reported as a
            // deed, and no stamina is taken.
            case ACTIVITY_TYPE_TILI_ZHAN_LING:
                Buy(201);
                Do(BehaviorType.BEHAVIOR_SPEND, 50, (int)CurrencyType.CURRENCY_STMA);
                break;
            case ACTIVITY_TYPE_WEAPON_RESEARCH_ZHAN_LING:
                Buy(211);
                Do(BehaviorType.BEHAVIOR_RESEARCH, 1);
                break;
            case ACTIVITY_TYPE_GEM_ZHAN_LING:
                Buy(213);
                Do(BehaviorType.BEHAVIOR_CHAPTER_WIN, 1);
                break;
            // Writes all three stars of stage 7001 as bits, without a fight.
            case ACTIVITY_TYPE_STAR_CHALLENGE:
                m_server.Visit(client, static player => player.State<StarChallenge.StarWeek>().Stars[7001] = 0b111);
                break;
            case ACTIVITY_TYPE_LEAGUE_BOSS:
                client.Gm("joinguild Wallflowers", "guildbars 600");
                break;
            // An event that is new in the calendar ends up here, so it can't go untested without
            // notice.
            default:
                Assert.Fail(
                    "Say here how a player earns something in it, and in ClaimsOf how he claims that; or add it to s_withoutClaims."
                );
                break;
        }

        // Uses Try because Play runs every day: a second purchase may be refused, and that must
        // not end the test.
        void Buy(uint goods) => client.Try<CSUseCouponBuyGoodsRes>(new CSUseCouponBuyGoodsReq { GoodsID = goods });
        void Do(BehaviorType deed, int times, int detail = 0) =>
            m_server.Visit(
                client,
                player =>
                {
                    player.Did(deed, times, detail);
                    return true;
                }
            );
        // Sends all requests first and listens once at the end. The answers aren't checked, so a
        // refusal in between is no failure.
        void Repeat(int times, IMessage request)
        {
            for (var i = 0; i < times; i++)
                client.Send(request);
            client.Listen();
        }
    }

    /// <summary>All that there is to claim in an event, in an order in which it can be had.</summary>
    private static IEnumerable<IMessage> ClaimsOf(TestClient client, ActivityType type)
    {
        // The number of the event type is the key by which tasks, boxes and chests are grouped,
        // and some requests carry it too.
        var (tables, all) = (s_tables.Value, (uint)type);
        IEnumerable<EventTaskConfig> tasks = tables.Group<EventTaskConfig>(all);
        IEnumerable<EventBoxConfig> boxes = tables.Group<EventBoxConfig>(all);
        IEnumerable<WheelBoxConfig> chests = tables.Group<WheelBoxConfig>(all);
        // Order matters where one claim rests on another: the carnival's boxes count claimed
        // tasks, so the tasks come first. The star gifts need the ActivityID from a notice that
        // the client has heard. For the daily top-ups each row is asked for twice, with IsDaily 0
        // and 1. The last branch serves the passes, which give everything in one request.
        return type switch
        {
            ACTIVITY_TYPE_CARNIVAL =>
            [
                .. tasks.Select(task => new CSDrawnCarnivalTaskAwardReq { TaskID = task.TaskID, TaskSubID = task.TaskID }),
                .. boxes.Select(box => new CSDrawnCarnivalTaskCntAwardReq { TaskCnt = box.Points }),
            ],
            ACTIVITY_TYPE_FESTIVAL_SIGN => tables
                .Group<EventDayConfig>(all)
                .Select(day => new CSFestivalSignActSignReq { SignDay = day.Day }),
            ACTIVITY_TYPE_XIANJIE_ACT =>
            [
                new CSXianJieActSignAwardReq { SignDay = 7 },
                .. tasks.Select(task => new CSXianJieActTaskAwardReq { TaskID = task.TaskID }),
                .. boxes.Select(box => new CSXianJieActArcheryAwardReq { ScoreCnt = (uint)box.Points }),
            ],
            ACTIVITY_TYPE_EAST_HAN_TREASURY => chests.Select(box => new CSTurnTableRecvAwardReq { LotteryCnt = box.Count }),
            ACTIVITY_TYPE_XIANJUN_ACT => chests.Select(box => new CSGetXianJunActBoxAwardReq { CumuCnt = (uint)box.Count }),
            ACTIVITY_TYPE_PEAK_ACT => chests.Select(box => new CSPeakActRoundsReq { Rounds = box.Count }),
            ACTIVITY_TYPE_WEAPON_UP_LEV or ACTIVITY_TYPE_HERO_UPSTAR_1 => tables
                .Group<StarGiftConfig>(all)
                .Select(step => new CSWeaponUpLevActRecvAwardReq
                {
                    ActivityType = all,
                    ActivityID = client.Heard.OfType<CSNotifyWeaponUpLevActCfg>().Last(config => config.ActivityType == all).ActivityID,
                    StarLevel = (uint)step.Star,
                }),
            ACTIVITY_TYPE_KJ_GIFT => [new CSGetCumuKJAwardReq()],
            ACTIVITY_TYPE_LIANXU_KJ => tables
                .All<DailyTopUpConfig>()
                .SelectMany(row =>
                    new[] { 0, 1 }.Select(isDaily => new CSGetLianXuKJAwardReq
                    {
                        IsDaily = (byte)isDaily,
                        Day = row.Day,
                        Diamond = row.Diamonds,
                    })
                ),
            ACTIVITY_TYPE_STAR_CHALLENGE => [new CSRecvStarChallengeAwardReq()],
            ACTIVITY_TYPE_LEAGUE_BOSS => new[] { 1, 2 }.Select(kind => new CSLeagueBossDrawAwardReq { LeagueBossAwardType = kind }),
            ACTIVITY_TYPE_SEVEN_LOGIN or ACTIVITY_TYPE_LOGIN_BOOTY => [new CSOneKeyLoginActSignReq { ActivityType = all }],
            _ => [new CSZhanLingRecvAwardReq { ActivityType = (int)type, GetAllAward = 1 }],
        };
    }

    private static List<Gift> Claim(TestClient client, ActivityType type)
    {
        // Takes in what is still on its way, so that it isn't mistaken for an answer to the
        // claims.
        client.Listen();
        // ToList is needed before Heard is cleared: some claims read a notice from Heard, and a
        // lazy sequence would look for it too late.
        var claims = ClaimsOf(client, type).ToList();
        client.Heard.Clear();
        claims.ForEach(claim => client.Send(claim));
        client.Listen();
        // Each reply names its award list differently, so the lists are found by their type among
        // the public fields. Only the first AwardItemCnt entries of a list are filled. Replies
        // without such a list add nothing.
        return
        [
            .. client
                .Heard.OfType<IReply>()
                .SelectMany(reply => reply.GetType().GetFields().Select(field => field.GetValue(reply)).OfType<CSBootyAwardList>())
                .SelectMany(list => list.AwardItem.Take(list.AwardItemCnt))
                .Select(item => new Gift((BootyItemType)item.AwardItemType, item.AwardItemID, item.AwardItemCnt)),
        ];
    }

    /// <summary>What letters about the ends of events have brought.</summary>
    private List<Gift> RestOf(string name)
    {
        // The player had hung up, so he connects and enters again under his old name.
        var client = m_server.Connect(name);
        client.Enter();
        return m_server.Visit(
            client,
            static player =>
                player
                    .State<Mailbox>()
                    .Letters.Where(letter => letter.Text == player.World.Tables.Text(Texts.Server.EventRest))
                    .SelectMany(letter => letter.Gifts)
                    .ToList()
        );
    }

    /// <summary>
    /// Merging and sorting make two collections comparable, however the gifts were spread over
    /// replies and letters.
    /// </summary>
    private static IEnumerable<Gift> Sum(IEnumerable<Gift> gifts) => gifts.Merged().OrderBy(gift => (gift.Type, gift.Id));
}
