/*
 * Feeds hand-made server packets to the game's data managers and checks what they keep, count or
 * mark as waiting, along with two plain calculations for windows. Each test makes its own manager,
 * fills only the packet fields it needs, hands the packets over and reads the result. Packets hold
 * lists together with a separate count, so an entry has to be written and counted. An engine
 * without sound or screen is made for each test and disposed after it.
 */
using Holm.Game.Tests.Config;

namespace Holm.Game.Tests.Activities;

/// <summary>What missions and events make of packets that the local server never sends.</summary>
public sealed class ActivityTests : IDisposable
{
    private readonly EngineHost m_engine = EngineHost.Silent();

    /// <summary>
    /// The field above is set before this body runs, so the engine already exists when the game's
    /// libraries are set up.
    /// </summary>
    public ActivityTests() => TestGame.Start();

    public void Dispose() => m_engine.Dispose();

    /// <summary>
    /// With goals 20, 40 and 60, a value of 30 fills the first third and half of the second: 1/3 +
    /// 1/6 = 0.5. For 250 of 100, 200 and 400 it is 2/3 + 1/12 = 0.75. Beyond the last goal the bar
    /// is full, and without goals it is empty.
    /// </summary>
    [Theory]
    [InlineData(30, new long[] { 20, 40, 60 }, 0.5f)]
    [InlineData(250, new long[] { 100, 200, 400 }, 0.75f)]
    [InlineData(200, new long[] { 10, 30, 100 }, 1)]
    [InlineData(0, new long[] { 0 }, 0)]
    [InlineData(5, new long[0], 0)]
    public void A_bar_gives_each_goal_the_same_length(long value, long[] goals, float fill) =>
        Assert.Equal(fill, StepBar.Fill(value, goals), 0.001f);

    /// <summary>
    /// Places come three to a row. With 3 crates in room for 10, the free place is the fourth and
    /// opens a second row; 9 of 9 leaves no free place and needs just three rows.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 1)]
    [InlineData(3, 10, 2)]
    [InlineData(10, 10, 4)]
    [InlineData(9, 9, 3)]
    [InlineData(0, 0, 0)]
    public void The_station_has_a_place_for_the_next_crate_until_it_is_full(int crates, int room, int rows) =>
        Assert.Equal(rows, BuJiZhanUI.RowsFor(crates, room));

    [Theory]
    [InlineData(new uint[0], 1101)]
    [InlineData(new uint[] { 1102 }, 1101)]
    [InlineData(new uint[] { 1101, 1102 }, 1103)]
    [InlineData(new uint[] { 1101, 1102, 1103 }, 1103)]
    public void A_chain_of_achievements_shows_its_first_open_step_or_its_last(uint[] claimed, uint shown)
    {
        using var files = new TableFiles();
        // The three achievements share one class and so form one chain, of which a single entry
        // may be shown. When only 1102 is claimed, 1101 is still the first open step.
        files.Put([.. Enumerable.Range(1101, 3).Select(id => new AchieveBaseConfig { ID = (uint)id, Classify = 1 })]);
        var missions = new MissionDataMgr();
        missions.Update(
            [
                .. claimed.Select(id => new CSAchieveEntry
                {
                    AchieveID = id,
                    CompleteTime = 1,
                    HaveDrawn = 1,
                }),
            ],
            claimed.Length
        );

        Assert.Equal(shown, Assert.Single(missions.AchieveInfos(ResAchieveClassType.ACHIEVE_CLASS_LOGIN)!).BaseConfig.ID);
    }

    /// <summary>
    /// A victory is worth 20 here, against limits of 150 a day and 600 for the chapter. From 120
    /// and 560 both have room for all of it; from 140 only 10 are left today, and at 600 nothing is
    /// left for the chapter.
    /// </summary>
    [Theory]
    [InlineData(1, 120, 560, true)]
    [InlineData(0, 120, 560, false)]
    [InlineData(1, 140, 560, false)] // the last ten of the day come beside the rewards
    [InlineData(1, 0, 600, false)]
    public void A_victory_on_the_road_is_for_badges_while_all_of_them_are_left(byte isOn, uint today, uint ever, bool isForBadges)
    {
        var (road, config, data) = (new XiaKeRoadDataMgr(), new CSNotifyXiaKeRoadConfig(), new CSNotifyXiaKeRoadData());
        config.DailyValueMax = 150;
        config.XiaKeRoadValueCfgList[config.XiaKeRoadValueCfgCnt++] = new()
        {
            ChapterID = 2001,
            PassValue = 20,
            ValueMax = 600,
        };
        (data.IsXiaKe, data.DailyXiaKeValue) = (isOn, today);
        data.XiaKeValueList[data.XiaKeValueCnt++] = new() { ChapterID = 2001, XiaKeValue = ever };
        road.UpdateXiaKeRoldCfgData(config);
        road.UpdateXiaKeRoldData(data);

        // Chapter 2002 is in neither packet, and an unknown chapter must count as not being for
        // badges.
        Assert.Equal((isForBadges, false), (road.IsForBadges(2001), road.IsForBadges(2002)));
    }

    [Fact]
    public void The_second_week_lists_its_days_in_order_and_counts_claimed_tasks()
    {
        var (week, cfg, data) = (new NewServerRevelryDataMgr(), new CSNotifySecondWeekActCfg(), new CSNotifySecondWeekActData());
        foreach (var day in new uint[] { 3, 0, 1, 3 })
        {
            // The index is evaluated before the right side, so TaskID already sees the raised
            // count: the tasks get ids 1 to 4 at indexes 0 to 3. The data below takes its ids from
            // the same count and so matches.
            cfg.TaskCfgList[cfg.TaskCfgCnt++] = new() { TaskID = cfg.TaskCfgCnt, TaskDay = day };
            data.TaskDataList[data.TaskDataCnt++] = new() { TaskID = cfg.TaskCfgCnt, HaveDrawn = (byte)(day == 3 ? 1 : 0) };
        }
        week.UpdateCfg(cfg);
        week.UpdateData(data);

        // Day 3 comes twice but is listed once, and day 0 isn't listed at all. Its task still
        // counts among the four; the two of day 3 are the claimed ones.
        Assert.Equal([1u, 3u], week.m_dayList);
        Assert.Equal((4u, 2u), (week.AllTaskCount, week.AllCompleteCount));
    }

    [Fact]
    public void Part_of_the_holidays_missions_changes_known_ones_and_adds_none()
    {
        var holiday = new HolidayActDataMgr();
        holiday.UpdateMissionEntryList(Missions(isAll: 1, progress: 0, 1, 2));
        // This push isn't a full list. Mission 2 is known and takes the progress of 7, mission 3
        // is unknown and dropped, and mission 1 stays although it isn't mentioned.
        holiday.UpdateMissionEntryList(Missions(isAll: 0, progress: 7, 2, 3));

        Assert.Equal([(1u, 0), (2u, 7)], holiday.m_holidayMissionEntryList.Select(mission => (mission.MissionID, mission.Progress)));

        static CSNotifyFestivalMissionData Missions(byte isAll, int progress, params uint[] ids)
        {
            var push = new CSNotifyFestivalMissionData { FullList = isAll };
            foreach (var id in ids)
                push.FestivalMissionList[push.FestivalMissionCnt++] = new() { MissionID = id, Progress = progress };
            return push;
        }
    }

    [Fact]
    public void Floors_of_the_adventures_shop_are_new_once_and_never_at_login()
    {
        var adventure = new GreatAdventureDataMgr();
        // The first push is the whole state, as at login, and marks no floor. The second raises
        // the top from 3 to 6 and so marks 4, 5 and 6; the third repeats it and must not mark them
        // again.
        foreach (var (isAll, top) in new (byte, int)[] { (1, 3), (0, 6), (0, 6) })
        {
            var push = new CSJiangHuExchangeShopData { bIsAll = isAll, CurUnlockFloos = 1 };
            push.UnlockFloosData[0] = new() { Floos = top };
            adventure.UpadateGreatAdventureShopData(push);
        }

        Assert.Equal([4, 5, 6], adventure.m_shopUnlockTierIsRed);
    }

    [Theory]
    [InlineData("sidebar_card", true)]
    [InlineData("sidebar", false)]
    public void Only_the_sidebars_card_counts_as_coming_from_the_sidebar(string location, bool isFromSidebar)
    {
        var host = new DouYinDataMgr();
        MiniGameLib.DyShowQuery = new() { ["launchFrom"] = "homepage", ["location"] = location };
        host.OnDyShowResultCB();
        // The query is static and would otherwise still be there for the next test.
        MiniGameLib.DyShowQuery = null;

        Assert.Equal(isFromSidebar, host.IsEnterFromDySideBar);
    }

    [Fact]
    public void The_club_keeps_tasks_that_a_later_list_leaves_out()
    {
        var club = new GameClubDataMgr();
        foreach (var id in new uint[] { 1, 2 })
        {
            var push = new CSNotifyQRVGameCircleCfg { TaskCnt = 1, TaskTypeCnt = 2 };
            push.TaskList[0] = new() { TaskID = id };
            push.TaskTypeList[0] = new() { ParamType = 0 };
            push.TaskTypeList[1] = new() { ParamType = 7 };
            club.NotifyQRVGameClubCfg(push);
        }

        // The second push names only task 2, yet task 1 stays. The array of keys isn't added to:
        // after two pushes of two types it still has two entries, with type 0 as an empty string.
        Assert.Equal([1u, 2u], club.m_QRVGameClubTaskCfgDic.Keys);
        Assert.Equal(["", "7"], club.m_subKeyArray!);
    }

    [Theory]
    [InlineData(3, LoginActSignStatus.LOGIN_ACT_SUPP_SIGNIN_STATUS, true)]
    [InlineData(3, LoginActSignStatus.LOGIN_ACT_UN_RECV_STATUS, false)]
    [InlineData(4, LoginActSignStatus.LOGIN_ACT_CAN_RECV_STATUS, false)]
    public void A_paid_gift_alone_waits_too_but_only_on_a_day_that_is_described(int day, LoginActSignStatus paid, bool waits)
    {
        const ActivityType type = ActivityType.ACTIVITY_TYPE_LOGIN_BOOTY;
        var pool = new UpPoolDataMgr();
        var cfg = new CSNotifyLoginActCfg { ActivityType = (uint)type, LoginActCnt = 1 };
        var data = new CSNotifyLoginActData { ActivityType = (uint)type, LoginActCnt = 1 };
        // The configuration describes day 3 only. Data for day 4 finds no description, so nothing
        // waits there even if its paid gift could be taken. The free gift is always taken already,
        // which leaves the paid one to decide.
        cfg.LoginActList[0] = new() { LoginDay = 3 };
        data.LoginActList[0] = new()
        {
            LoginDay = day,
            LoginStatus = (byte)LoginActSignStatus.LOGIN_ACT_HAD_RECV_STATUS,
            PPPStatus = (byte)paid,
        };
        pool.UpdateLoginActCfg(cfg);
        pool.UpdateLoginActData(data);

        Assert.Equal(waits, pool.HaveLoginWelfareRewardToGet(type));
    }

    [Theory]
    [InlineData(0, new uint[] { 1, 2 })]
    [InlineData(1, new uint[] { 2 })]
    public void Only_a_whole_list_of_the_timed_draw_drops_earlier_choices(byte isTotal, uint[] cells)
    {
        var luck = new TimeLuckDataMgr();
        // Two pushes choose one cell each. As partial lists they add up to cells 1 and 2; as whole
        // lists the second replaces the first and leaves cell 2.
        foreach (var cell in new uint[] { 1, 2 })
        {
            var push = new CSNotifyTimeLuckActData { IsTotal = isTotal, BaseDataCnt = 1 };
            push.BaseDataList[0] = new() { GridID = cell, BootyID = 7 };
            luck.UpdateTimeLuckActData(push);
        }

        Assert.Equal(cells, luck.m_dicSelectedAward.Keys);
    }

    [Fact]
    public void The_login_reward_keeps_a_copy_of_its_days_until_the_logout()
    {
        var (rewards, push) = (new LoginRewardDataMgr(), new CSLoginAwardData { Num = 1 });
        push.DataList[0] = new() { Day = 4 };
        rewards.SaveServerData(push);
        // Changing the packet after it was saved must not reach the manager, which would show day
        // 5 if it had kept the same entry.
        push.DataList[0].Day = 5;
        Assert.Equal(4u, rewards.m_loginAwardData.DataList[0].Day);

        rewards.OnRoleLogout();
        Assert.Equal(0u, rewards.m_loginAwardData.Num);
    }

    /// <summary>
    /// The only tier costs 30. Having claimed 30 settles it; having claimed 6 leaves it open, but
    /// it waits only once the full 30 are paid, not at 29.
    /// </summary>
    [Theory]
    [InlineData(30, 30, false)]
    [InlineData(6, 30, true)]
    [InlineData(6, 29, false)]
    public void A_tier_of_topping_up_waits_when_it_is_paid_and_only_lower_ones_are_claimed(int claimed, int paid, bool waits)
    {
        const uint type = (uint)ActivityType.ACTIVITY_TYPE_LIANXU_KJ;
        var pool = new UpPoolDataMgr();
        var cfg = new CSNotifyBuQiLianXuKJActCfg { ActivityType = type, CfgCnt = 1 };
        var days = new CSNotifyBuQiLianXuKJActData { ActivityType = type, DailyKJRecordCnt = 1 };
        var claims = new CSNotifyBQLianXuKJAwardData { ActivityType = type, DailyAwardRecordCnt = 1 };
        cfg.LianXuKJActCfgList[0] = new() { DayIdx = 2, RMBDangWei = 30 };
        // Configuration, payment and claim all name day 2, the key by which the three packets
        // belong together.
        days.DailyKJRecordList[0] = new() { Day = 2, RMB = paid };
        claims.DailyKJAwardRecordList[0] = new() { Day = 2, RMBDangWei = claimed };
        pool.UpdateBuQiLianChongCfg(cfg);
        pool.UpdateBuQiLianChongActData(days);
        pool.UpdateBuQiLianChongAwardData(claims);

        Assert.Equal(waits, pool.IsCurBuQiLianChongHaveCanGet());
    }
}
