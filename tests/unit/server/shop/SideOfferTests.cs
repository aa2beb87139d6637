/*
 * Checks offers that tell the client about themselves by notices: the growth fund, the bags of
 * one's own choice, the daily offer and the card against videos. The constructor prepares one
 * player and logs in again, and the tests take goods IDs and contents from the notices of that
 * login. Buy then pays with coupons, while RefusalOf asks for a check to see why the same goods
 * can't be had any more.
 */
namespace Holm.Server.Tests;

/// <summary>The offers that no window shows.</summary>
public sealed class SideOfferTests : IDisposable
{
    private readonly TestServer m_server = new();
    private readonly TestClient m_client;

    public SideOfferTests()
    {
        // The first login only raises the level and adds items. The second starts with a new
        // client, so its login notices already fit level 10.
        m_server.Enter("Mara", "setlevel 10", "additem 123 100").HangUp();
        m_client = Enter();
    }

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void The_fund_pays_each_reached_level_once_after_it_is_bought()
    {
        var fund = (uint)m_client.Last<CSNotifyGrowFundCfg>().GrowFundParam.GoodsID;
        var early = new CSReceiveGrowFundAwardReq { RoleLevel = 5 };
        // Level 5 is reached already, so the missing purchase is what refuses it.
        Assert.Equal(Why.NothingToClaim, m_client.Refusal<CSReceiveGrowFundAwardRes>(early));
        Buy(fund);
        Assert.Equal(1, m_client.Last<CSNotifyGrowFundData>().IsBuyGrowFund);
        Assert.Equal(Why.Owned, RefusalOf(fund));

        var before = m_client.Base.Diamond;
        m_client.Ask<CSReceiveGrowFundAwardRes>(early);
        Assert.Equal(before + 200, m_client.Base.Diamond);
        Assert.Equal(200, m_client.Last<CSNotifyGrowFundCfg>().GrowFundParam.ReceiveDiamonCnt);
        Assert.Equal(Why.NothingToClaim, m_client.Refusal<CSReceiveGrowFundAwardRes>(early));
        // The fund is bought by now, but level 15 lies above the player's 10.
        Assert.Equal(Why.NothingToClaim, m_client.Refusal<CSReceiveGrowFundAwardRes>(new CSReceiveGrowFundAwardReq { RoleLevel = 15 }));
    }

    [Fact]
    public void A_bag_gives_what_was_chosen_last_and_only_so_often_in_a_week()
    {
        const uint goods = 420;
        var box = m_client.Last<CSNotifyCustomBagConfig>().BagData[1].ItemBoxList[1];
        // The range 1..3 takes the entries 1 and 2, so the choice is changed once and ends on
        // entry 2, which the purchase must give.
        foreach (var content in box.BootyData[1..3])
            m_client.Ask<CSChangeCustomBagRes>(
                new CSChangeCustomBagReq
                {
                    BagID = 2,
                    ItemBoxID = box.ItemBoxID,
                    BootyID = content.BootyID,
                }
            );
        Buy(goods);
        Assert.Equal(
            box.BootyData[2].BootyList.AwardItem[0].AwardItemID,
            m_client.Last<CSNotifyCustomBagBuySuccAward>().BootyAwardList.AwardItem[1].AwardItemID
        );
        Assert.Equal(Why.Failed, m_client.Refusal<CSGetCustomBagFreeAwardRes>(new CSGetCustomBagFreeAwardReq { BagID = 2 }));

        Buy(goods);
        // Two purchases use up the week, and seven days later the bag is sold again.
        Assert.Equal(Why.SoldOut, RefusalOf(goods));
        m_server.Pass(TimeSpan.FromDays(7));
        Buy(goods);
    }

    [Fact]
    public void The_offer_and_the_supplies_of_a_day_come_once()
    {
        var (offer, free) = ((uint)m_client.Last<CSNotifyDailyBuyActData>().TodayGoodID, new CSSupplyGiftAwardReq { GiftID = 1 });
        Buy(offer);
        Assert.Equal(Why.SoldOut, RefusalOf(offer));
        m_client.Ask<CSSupplyGiftAwardRes>(free);
        Assert.Equal(Why.Gone, m_client.Refusal<CSSupplyGiftAwardRes>(free));

        m_server.Pass(TimeSpan.FromDays(1));
        m_client.Ask<CSSupplyGiftAwardRes>(free);
        // Nobody bought anything on the new day, so the count must have been set back and told by
        // the change of day itself.
        Assert.Equal(0, m_client.Last<CSNotifyDailyBuyActData>().TodayBuy);
    }

    [Fact]
    public void The_card_against_videos_holds_for_good()
    {
        var card = m_client.Last<CSNotifyAdTeQuanConfig>().ShopID;
        Buy(card);
        Assert.Equal((byte)PrivilegeType.PRIVILEGE_TYPE_FREE_AD, m_client.Last<CSNotifyPrivilegeData>().PrivilegeList[0].PrivilegeType);
        Assert.Equal(Why.Owned, RefusalOf(card));

        // Forty days are longer than a month, so a card that lasts a month would have run out. The
        // restart also ends m_client's connection, hence the new login.
        m_server.Pass(TimeSpan.FromDays(40));
        m_server.Restart();
        var later = Enter();
        Assert.Equal(1, later.Last<CSNotifyAdTeQuanData>().IsGetAward);
        Assert.Equal(1u, later.Last<CSNotifyPrivilegeData>().PrivilegeCnt);
    }

    private TestClient Enter()
    {
        var client = m_server.Connect();
        client.Enter();
        return client;
    }

    private void Buy(uint goodsId) => m_client.Ask<CSUseCouponBuyGoodsRes>(new CSUseCouponBuyGoodsReq { GoodsID = goodsId });

    /// <summary>
    /// Asks only for the check and makes no order.
    /// </summary>
    private TextDefine RefusalOf(uint goodsId) => m_client.Refusal<CSKJCheckRes>(new CSKJCheckReq { GoodId = goodsId });
}
