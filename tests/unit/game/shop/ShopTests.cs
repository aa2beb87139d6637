/*
 * Hands hand-made packets to the managers behind the shop's offers and checks the state they keep:
 * activities, packs, passes, the fund, bags with a choice and rewarded videos. Each test builds
 * its own manager, so nothing carries over but the server time, which the constructor sets for the
 * opening times. Pushes come twice or in parts where the outcome depends on what was there before.
 */
namespace Holm.Game.Tests.Shop;

/// <summary>What the shop makes of packets that the local server never sends.</summary>
public sealed class ShopTests : IDisposable
{
    private const int Now = 1_800_000_000;

    private readonly EngineHost m_engine = EngineHost.Silent();

    public ShopTests()
    {
        TestGame.Start();
        // A second may pass from here on.
        TimeUtil.SetServerTime(Now, 0);
    }

    public void Dispose() => m_engine.Dispose();

    /// <summary>
    /// Two zeros mean no limit. An end at Now + 1 still holds if the clock moves on by a second,
    /// and an end at Now - 1 with a delay of 2 lasts just as long.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true, true)]
    [InlineData(Now, Now + 1, true, true)]
    [InlineData(Now + 2, Now + 9, false, false)]
    [InlineData(Now - 9, Now - 1, false, true)]
    public void An_activity_is_open_from_its_first_second_to_its_last(uint open, uint end, bool isOpen, bool isOpenWithDelay)
    {
        const ActivityType type = ActivityType.ACTIVITY_TYPE_COUPON;
        var (activities, push) = (new ActivityDataMgr(), new CSNotifyActivityOpenConfig { ActivityCount = 1 });
        push.ActivityList[0] = new()
        {
            ActivityType = (int)type,
            OpenTime = open,
            EndTime = end,
            DelayTime = 2,
        };
        activities.OnActivityOpenConfig(push);

        Assert.Equal((isOpen, isOpenWithDelay), (activities.IsActivtyOpen(type), activities.IsActivtyOpenAndDelay(type)));
    }

    [Fact]
    public void A_hot_offer_keeps_its_own_price_when_the_list_is_reordered()
    {
        var packs = new ChaoZhiLiBaoDataMgr();
        packs.UpdateChaoZhiLiBaoCfgData(Offer(1, 2));
        // The same tiers come in reverse. A price matched by position would give tier 1 the 20 of
        // tier 2.
        packs.UpdateChaoZhiLiBaoCfgData(Offer(2, 1));

        Assert.Equal(
            [(1u, 10u), (2u, 20u)],
            packs.GetChaoZhiLiBaoGiftInfos().Select(pack => (pack.m_baseConfig.DangWei, pack.m_baseConfig.CurrencyCnt))
        );

        static CSNotifySuperLimitGiftCfg Offer(params uint[] tiers)
        {
            var offer = new CSNotifySuperLimitGiftCfg { GiftCnt = tiers.Length };
            foreach (var (i, tier) in tiers.Index())
                (offer.GiftDataList[i].DangWei, offer.GiftDataList[i].CurrencyCnt) = (tier, tier * 10);
            return offer;
        }
    }

    /// <summary>
    /// The rows need levels 32, 34 and 36. Level 35 reaches two of them, so one taken award leaves
    /// one waiting and two leave none; level 31 reaches none, and at 99 all three are taken.
    /// </summary>
    [Theory]
    [InlineData(31, 0, false)]
    [InlineData(35, 1, true)]
    [InlineData(35, 2, false)]
    [InlineData(99, 3, false)]
    public void A_later_stage_of_a_pass_is_red_only_while_a_reached_row_waits(uint level, uint taken, bool isRed)
    {
        var stage = new TargetZhanLingData(ActivityType.ACTIVITY_TYPE_LEVEL_ZHAN_LING, 2);
        foreach (var target in (uint[])[32, 34, 36])
            stage.OnNotifyTargetZhanLingLevelCfg(new() { TargetParam = target });
        stage.OnNotifyTargetZhanLingStageData(new() { AwardCnt = taken });

        Assert.Equal(isRed, stage.CheckIsHaveRed(level));
    }

    [Fact]
    public void A_partial_push_of_the_fund_keeps_the_other_levels()
    {
        var fund = new GrowfundDataMgr();
        fund.UpdateGrowFundData(Level(5, isTotal: 1));
        // Not a total push, so level 10 joins level 5. The total one below replaces both.
        fund.UpdateGrowFundData(Level(10, isTotal: 0));
        Assert.Equal([5, 10], fund.m_growFundDataDic.Keys);

        fund.UpdateGrowFundData(Level(15, isTotal: 1));
        Assert.Equal([15], fund.m_growFundDataDic.Keys);

        static CSNotifyGrowFundData Level(int level, byte isTotal)
        {
            var push = new CSNotifyGrowFundData { IsTotal = isTotal, GrowFundCnt = 1 };
            push.GrowFundData[0].RoleLevel = level;
            return push;
        }
    }

    [Fact]
    public void The_first_box_of_a_bag_never_offers_a_choice()
    {
        var (bags, push) = (new OptionalGiftDataMgr(), new CSNotifyCustomBagConfig { BagCnt = 1 });
        push.BagData[0].ItemBoxCnt = 3;
        // The third box repeats the number of the first and is left out with it, so 8 is the only
        // choice.
        foreach (var (i, box) in new uint[] { 7, 8, 7 }.Index())
            push.BagData[0].ItemBoxList[i].ItemBoxID = box;
        bags.UpdateOptionalCfg(push);
        // The same config again must not list the choice twice.
        bags.UpdateOptionalCfg(push);

        Assert.Equal([8u], bags.m_optionalGiftDatas.Single().Value.SelectItemBoxList);
    }

    /// <summary>
    /// The code comes as text: 0 is a watched video, -5 a click, -6 a close, and -1 is passed on as
    /// an error with its message. A code that is no number or a text that is no JSON calls nothing
    /// back and must not throw.
    /// </summary>
    [Theory]
    [InlineData("""{"ret":"-5"}""", "clicked")]
    [InlineData("""{"ret":"-6"}""", "closed")]
    [InlineData("""{"ret":"-1","msg":"early"}""", "-1 early")]
    [InlineData("""{"ret":"0"}""", "watched")]
    [InlineData("""{"ret":"soon"}""", null)]
    [InlineData("nonsense", null)]
    public void Only_a_video_that_has_ended_well_counts(string message, string? expected)
    {
        var (bridge, heard) = (new ZavADLib(), new VideoEnd());
        bridge.Init(heard);
        bridge.OnMessage(message);

        Assert.Equal(expected, heard.How);
    }

    /// <summary>
    /// Keeps only the last callback; null means that none came.
    /// </summary>
    private sealed class VideoEnd : ADCallbackInterface
    {
        public string? How { get; private set; }

        public void OnError(int errCode, string error) => How = $"{errCode} {error}";

        public void OnSuccess(string param) => How = "watched";

        public void OnClickAd() => How = "clicked";

        public void OnCloseAd() => How = "closed";
    }
}
