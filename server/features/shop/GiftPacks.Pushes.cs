/*
 * Tells the client what each shelf of gift packs offers and how much of it the player has bought.
 * TellNews compares the stamp of a shelf's present period with the one in Told: a shelf not told
 * yet gets its offers and counts, one in a new period only its counts, and an unchanged one
 * nothing. TellOffers and TellPurchases pick one of three message shapes by activity type.
 * Describe builds each offer in the general shape, and AsHotOffer and AsWheelOffer convert it for
 * the other two.
 */
using static Holm.Proto.ActivityType;

namespace Holm.Server;

// The hot offer, the wheels and all other shelves each have messages of their own.
internal sealed partial class GiftPacks
{
    /// <summary>
    /// Takes the place of the value from BuyTypeOf when a hot offer has a GoodsID.
    /// </summary>
    private const uint HotOfferForMoney = 2;

    private static bool IsOfWheel(ActivityType type) =>
        type is ACTIVITY_TYPE_EAST_HAN_TREASURY or ACTIVITY_TYPE_XIANJUN_ACT or ACTIVITY_TYPE_PEAK_ACT;

    // A shelf that isn't open yet stays untold, or its free pack would light a red dot.
    private void TellNews(Player player)
    {
        // For a player who is offline nothing is sent and no stamp is noted, so no shelf counts as
        // told by mistake.
        foreach (var type in Shelves.Where(type => player.IsOnline && IsOpen(player, type)))
        {
            var (told, stamp) = (player.State<Told>().Stamps, PeriodOf(player, type).Stamp);
            // The offers stay the same from one period to the next, so a known shelf with a new
            // stamp needs only its counts again.
            if (!told.ContainsKey(type))
                TellOffers(player, type);
            else if (told[type] == stamp)
                continue;
            told[type] = stamp;
            TellPurchases(player, type);
        }
    }

    private void TellOffers(Player player, ActivityType type)
    {
        // A shelf without stock is sent as an empty list, not left out, so that the client hears
        // that this run has no packs.
        var offers = IsStocked(player, type) ? Tables.Group<GiftPackConfig>((int)type).Select(pack => Describe(player, pack)) : [];
        if (type == ACTIVITY_TYPE_SUPER_LIMIT_GIFT)
        {
            var hot = new CSNotifySuperLimitGiftCfg();
            // AsHotOffer turns a diamond pack's discount round: 30 off becomes (100 - 30) / 10 =
            // 7. A discount of 0 and those of packs sold for money pass unchanged.
            hot.GiftCnt = hot.GiftDataList.Fill(offers.Select(AsHotOffer));
            player.Push(hot);
        }
        else if (IsOfWheel(type))
        {
            var wheel = new CSNotifyActGiftCfg { ActivityType = (int)type };
            wheel.ActGiftCfgCnt = wheel.ActGiftCfgList.Fill(offers.Select(AsWheelOffer));
            player.Push(wheel);
        }
        else
        {
            var limited = new CSNotifyLevelLimitGiftCfg { ActivityType = (uint)type };
            limited.GiftCnt = limited.GiftDataList.Fill(offers);
            player.Push(limited);
        }
    }

    private CSLevelLimitGiftCfgEntry Describe(Player player, GiftPackConfig pack)
    {
        // The looks take turns by run number: with 3 rows, run 7 shows the one at index 7 % 3 = 1.
        // Only ACTIVITY_TYPE_ZHUANSHU_TEHUI has one, so other shelves need no run here.
        var (type, looks) = ((ActivityType)pack.ActivityType, Tables.All<SaleGiftResConfig>());
        return new()
        {
            DangWei = (uint)pack.DangWei,
            BuyType = (uint)BuyTypeOf(pack),
            CurrencyType = (uint)CurrencyType.CURRENCY_DIAMOND,
            CurrencyCnt = (uint)pack.Diamonds,
            GoodID = (uint)pack.GoodsID,
            BootyAwardList = Tables.AwardsOf(pack.Rewards),
            MaxBuyCnt = (uint)pack.MaxBuyCnt,
            Title = pack.Title,
            Discount = pack.Discount,
            MustBuy = pack.MustBuy,
            ResourceID = type == ACTIVITY_TYPE_ZHUANSHU_TEHUI ? looks[Calendar.Require(player, type).Number % looks.Count].ActResID : 0,
        };
    }

    // Its discounts on diamonds are the tenths that are left to pay.
    private static CSSuperLimitGiftCfgEntry AsHotOffer(CSLevelLimitGiftCfgEntry offer) =>
        new()
        {
            DangWei = offer.DangWei,
            BuyType = offer.GoodID != 0 ? HotOfferForMoney : offer.BuyType,
            CurrencyType = offer.CurrencyType,
            CurrencyCnt = offer.CurrencyCnt,
            GoodsID = offer.GoodID,
            BootyAwardList = offer.BootyAwardList,
            MaxBuyCnt = offer.MaxBuyCnt,
            Title = offer.Title,
            Discount = (uint)(offer.GoodID != 0 || offer.Discount == 0 ? offer.Discount : (100 - offer.Discount) / 10),
        };

    /// <summary>
    /// BuyCnt holds the purchase limit here, whereas in the wheel's message from TellPurchases it
    /// holds the number bought.
    /// </summary>
    private static CSNotifyActGiftCfgEntry AsWheelOffer(CSLevelLimitGiftCfgEntry offer) =>
        new()
        {
            DangWei = offer.DangWei,
            BuyType = offer.BuyType,
            CurrencyType = offer.CurrencyType,
            CurrencyCnt = offer.CurrencyCnt,
            GoodID = offer.GoodID,
            Booty = offer.BootyAwardList,
            BuyCnt = offer.MaxBuyCnt,
            Title = offer.Title,
            Discount = (uint)offer.Discount,
        };

    private void TellPurchases(Player player, ActivityType type)
    {
        // Bought reads 0 for a shelf stamped with an earlier period, so sending the counts after a
        // change of period sets the client back to zero.
        var counts = Tables.Group<GiftPackConfig>((int)type).Select(pack => (Tier: (uint)pack.DangWei, Bought: (uint)Bought(player, pack)));
        if (type == ACTIVITY_TYPE_SUPER_LIMIT_GIFT)
        {
            var hot = new CSNotifySuperLimitGiftData();
            hot.GiftCnt = hot.SuperLimitGiftList.Fill(
                counts.Select(count => new CSSuperLimitGiftEntry { DangWei = count.Tier, BuyCnt = count.Bought })
            );
            player.Push(hot);
        }
        else if (IsOfWheel(type))
        {
            var wheel = new CSNotifyActGiftData { ActivityType = (int)type };
            wheel.ActGiftNum = wheel.ActGiftList.Fill(
                counts.Select(count => new CSNotifyActGiftEntry { DangWei = count.Tier, BuyCnt = count.Bought })
            );
            player.Push(wheel);
        }
        else
        {
            // Only this shape carries the time at which the shelf is filled again.
            var limited = new CSNotifyLevelLimitGiftData { ActivityType = (uint)type, RefreshTime = PeriodOf(player, type).End };
            limited.GiftCnt = limited.LevelLimitGiftList.Fill(
                counts.Select(count => new CSLevelLimitGiftEntry { DangWei = count.Tier, BuyCnt = count.Bought })
            );
            player.Push(limited);
        }
    }

    /// <summary>The shelves that the client knows of, and in which of their periods.</summary>
    [Unsaved]
    private sealed class Told
    {
        /// <summary>
        /// Holds the stamp last sent for each shelf. Removing a key makes TellNews send the offers
        /// again, which is how OnRunOpen renews a shelf.
        /// </summary>
        public Dictionary<ActivityType, int> Stamps = [];
    }
}
