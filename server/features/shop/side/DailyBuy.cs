/*
 * Sells the offer of the player's current weekday and tells the client which goods that is and
 * whether it was bought. Offer makes its checks first and hands back a Sale; only when that is
 * carried out is the purchase marked and the reward given to the wallet. The sale and a new day
 * both queue Tell, so that the client sees the changed flag.
 */
namespace Holm.Server;

/// <summary>One offer for each weekday, sold once on its day.</summary>
internal sealed class DailyBuy : Feature, ISeller
{
    public override void OnEnter(Player player) => Tell(player);

    public override void OnNewDay(Player player, Turn turn)
    {
        player.State<State>().IsBought = false;
        player.Later(Tell);
    }

    public Sale? Offer(Player player, int goodsId)
    {
        // Null means that no weekday has these goods; goods of another weekday get past this line
        // and are refused below.
        if (!Tables.All<DailyBuyConfig>().Exists(row => row.GoodsID == goodsId))
            return null;
        Calendar.Require(player, ActivityType.ACTIVITY_TYPE_DAILY_BUY);
        var offer = OfferOf(player);
        Refuse.Unless(offer.GoodsID == goodsId, Why.Gone);
        Refuse.If(player.State<State>().IsBought, Why.SoldOut);
        return new(() =>
        {
            player.State<State>().IsBought = true;
            player.Later(Tell);
            return player.Wallet.Give(Tables.GiftsOf(offer.Rewards));
        });
    }

    private DailyBuyConfig OfferOf(Player player) => Tables.Row<DailyBuyConfig>(Clock.WeekdayOf(player.Role.Day));

    private void Tell(Player player) =>
        player.Push(
            new CSNotifyDailyBuyActData { TodayGoodID = OfferOf(player).GoodsID, TodayBuy = player.State<State>().IsBought.ToFlag() }
        );

    [Saved("DailyBuy.State")]
    private sealed class State
    {
        public bool IsBought;
    }
}
