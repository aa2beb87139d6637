/*
 * Sells gift packs from one shelf per activity type, for diamonds, for a payment or for a video.
 * Buy serves the three requests, Offer the payments and OnAdvert the videos, and all of them end
 * in Hand, which checks the limit, counts the purchase, tells the client and gives the rewards.
 * The counts are saved per shelf with the stamp of their period. Once PeriodOf gives another stamp
 * they read as zero, so no step has to clear them when a day, week or run ends.
 */
using static Holm.Proto.ActivityType;

namespace Holm.Server;

/// <summary>
/// Every shelf of gift packs: an activity has one as soon as <see cref="GiftPackConfig"/> has rows for it. A shelf is filled again each day,
/// week or month, or with each run of its event.
/// </summary>
internal sealed partial class GiftPacks : Feature, ISeller, IAdvertListener
{
    /// <summary>
    /// The function a player must have unlocked for a shelf. An activity that isn't listed depends
    /// on the calendar alone.
    /// </summary>
    private static readonly Dictionary<ActivityType, FuncType> s_functions = new()
    {
        [ACTIVITY_TYPE_DAY_GIFT] = FuncType.FUNC_TYPE_DAILY_GIFT,
        [ACTIVITY_TYPE_WEEK_GIFT] = FuncType.FUNC_TYPE_WEEKLY_GIFT,
        [ACTIVITY_TYPE_MONTH_GIFT] = FuncType.FUNC_TYPE_MONTHLY_GIFT,
        [ACTIVITY_TYPE_NEW_DAY_GIFT] = FuncType.FUNC_TYPE_DAILY_GIFT_NEW,
        [ACTIVITY_TYPE_NEW_WEEK_GIFT] = FuncType.FUNC_TYPE_WEEKLY_GIFT_NEW,
        [ACTIVITY_TYPE_NEW_MONTH_GIFT] = FuncType.FUNC_TYPE_MONTHLY_GIFT_NEW,
        [ACTIVITY_TYPE_SUPER_LIMIT_GIFT] = FuncType.FUNC_TYPE_SUPER_LIMIT_GIFT,
        [ACTIVITY_TYPE_EAST_HAN_TREASURY] = FuncType.FUNC_TYPE_EAST_HAN_TREASURY,
        [ACTIVITY_TYPE_XIANJUN_ACT] = FuncType.FUNC_TYPE_XIANJUNBAOKU,
        [ACTIVITY_TYPE_PEAK_ACT] = FuncType.FUNC_TYPE_PEAK_ACT,
        [ACTIVITY_TYPE_ZHUANSHU_TEHUI] = FuncType.FUNC_TYPE_UP_POOL_SALE,
    };

    private IEnumerable<ActivityType> Shelves => Tables.All<GiftPackConfig>().Select(pack => (ActivityType)pack.ActivityType).Distinct();

    public override void Route(Routes routes)
    {
        routes.On<CSLevelLimitGiftBuyReq, CSLevelLimitGiftBuyRes>(
            (player, request, reply) =>
            {
                reply.BootyAwardList = Buy(player, request.ActivityType, request.DangWei);
                reply.DangWei = request.DangWei;
            }
        );
        routes.On<CSSuperLimitGiftBuyReq, CSSuperLimitGiftBuyRes>(
            (player, request, reply) => reply.BootyAwardList = Buy(player, (int)ACTIVITY_TYPE_SUPER_LIMIT_GIFT, request.DangWei)
        );
        routes.On<CSBuyActGiftReq, CSBuyActGiftRes>(
            (player, request, reply) => reply.Booty = Buy(player, request.ActivityType, request.DangWei)
        );
    }

    public override void OnEnter(Player player)
    {
        // With the old stamps kept, TellNews would skip each shelf whose period hasn't changed,
        // and a client that has just entered would get no offers.
        Store.Delete<Told>(player.Id);
        TellNews(player);
    }

    public override void OnProgress(Player player) => player.Later(TellNews);

    // Each run may have another look, or no shelf at all.
    public override void OnRunOpen(Player player, Run run)
    {
        // Remove is true only for a shelf that has been told. Dropping its stamp makes TellNews
        // send the offers along with the counts.
        if (player.IsOnline && player.State<Told>().Stamps.Remove(run.Type))
            player.Later(TellNews);
    }

    public Sale? Offer(Player player, int goodsId)
    {
        if (Tables.All<GiftPackConfig>().Find(row => row.GoodsID == goodsId) is not { } pack)
            return null;
        // Checked when the offer is made and once more in Hand when the sale is carried out, as
        // the period or the count may have changed in between.
        RequireLeft(player, pack);
        return new(() => Hand(player, pack));
    }

    public void OnAdvert(Player player, AdType type, List<Gift> given)
    {
        if (
            Tables.All<GiftPackConfig>().Find(row => row.IsForVideo != 0 && GiftAdverts.Of((ActivityType)row.ActivityType) == type) is
            { } pack
        )
            given.AddRange(Hand(player, pack));
    }

    /// <summary>
    /// A GoodsID outweighs the video flag. Whatever has neither counts as bought with diamonds,
    /// even at a price of 0.
    /// </summary>
    private static GiftBuyType BuyTypeOf(GiftPackConfig pack) =>
        pack.GoodsID != 0 ? GiftBuyType.Money
        : pack.IsForVideo != 0 ? GiftBuyType.Advert
        : GiftBuyType.Currency;

    private bool IsOpen(Player player, ActivityType type) =>
        Calendar.IsOpen(player, type) && (!s_functions.TryGetValue(type, out var function) || player.IsOpen(function));

    /// <summary>
    /// A shelf without a WheelConfig row is always stocked. A wheel's is stocked in each run whose
    /// number divides by ShelfPeriod: with 2, runs 2 and 4 but not 3. Without a run the comparison
    /// is with null and gives false.
    /// </summary>
    private bool IsStocked(Player player, ActivityType type) =>
        Tables.Find<WheelConfig>((int)type) is not { } wheel || Calendar.Find(player, type)?.Number % wheel.ShelfPeriod == 0;

    /// <summary>
    /// Stamps are only compared for equality within one shelf, so a week's number and a run's ID
    /// can serve alike. The two event shelves fall back to the daily period when they have no run.
    /// </summary>
    private (int Stamp, uint End) PeriodOf(Player player, ActivityType type) =>
        type switch
        {
            ACTIVITY_TYPE_WEEK_GIFT or ACTIVITY_TYPE_NEW_WEEK_GIFT => (Clock.WeekOf(player.Role.Day), Clock.NextWeek),
            ACTIVITY_TYPE_MONTH_GIFT or ACTIVITY_TYPE_NEW_MONTH_GIFT => (Clock.MonthOf(player.Role.Day), Clock.NextMonth),
            ACTIVITY_TYPE_SUPER_LIMIT_GIFT or ACTIVITY_TYPE_ZHUANSHU_TEHUI when Calendar.Find(player, type) is { } run => (run.Id, run.End),
            _ => (player.Role.Day, Clock.NextDay),
        };

    private int Bought(Player player, GiftPackConfig pack) =>
        player.State<State>().Shelves.GetValueOrDefault((ActivityType)pack.ActivityType) is { } shelf
        && shelf.Stamp == PeriodOf(player, (ActivityType)pack.ActivityType).Stamp
            ? shelf.Bought.GetValueOrDefault(pack.DangWei)
            : 0;

    private void RequireLeft(Player player, GiftPackConfig pack)
    {
        Refuse.Unless(IsOpen(player, (ActivityType)pack.ActivityType) && IsStocked(player, (ActivityType)pack.ActivityType), Why.Over);
        Refuse.If(Bought(player, pack) >= pack.MaxBuyCnt, Why.SoldOut);
    }

    private CSBootyAwardList Buy(Player player, long type, long tier)
    {
        var pack = Tables.Row<GiftPackConfig>(type, tier);
        // Packs for money or for a video are refused here; otherwise a request could get them for
        // their Diamonds value.
        Refuse.Unless(BuyTypeOf(pack) == GiftBuyType.Currency);
        // Hand checks this too, but here it comes before the diamonds are taken.
        RequireLeft(player, pack);
        player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, pack.Diamonds);
        return Hand(player, pack).ToAwards();
    }

    private List<Gift> Hand(Player player, GiftPackConfig pack)
    {
        RequireLeft(player, pack);
        var (type, shelves) = ((ActivityType)pack.ActivityType, player.State<State>().Shelves);
        var stamp = PeriodOf(player, type).Stamp;
        // Replaces a shelf from an earlier period and creates one for the first purchase, where
        // the missing stamp is null and so differs. The line after it relies on the entry being
        // there.
        if (shelves.GetValueOrDefault(type)?.Stamp != stamp)
            shelves[type] = new() { Stamp = stamp };
        shelves[type].Bought[pack.DangWei] = Bought(player, pack) + 1;
        // The count has to be raised before this, or the client would be told the old one.
        TellPurchases(player, type);
        return player.Wallet.Give(Tables.GiftsOf(pack.Rewards));
    }

    private sealed class Shelf
    {
        public int Stamp;
        /// <summary>
        /// By the pack's DangWei.
        /// </summary>
        public Dictionary<int, int> Bought = [];
    }

    [Saved("GiftPacks.State")]
    private sealed class State
    {
        public Dictionary<ActivityType, Shelf> Shelves = [];
    }
}
