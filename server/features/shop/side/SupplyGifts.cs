/*
 * Hands out the day's gifts strictly in table order. Taken is the only state: it counts the gifts
 * taken today and so is also the index of the one on offer, which Left finds by skipping that many
 * rows. Take charges, counts and rewards, then queues Tell to show the next gift; a new day sets
 * the count back to 0.
 */
namespace Holm.Server;

/// <summary>Each day's supplies: one is on offer at a time, and the next once it is taken.</summary>
internal sealed class SupplyGifts : Feature
{
    public override void Route(Routes routes) => routes.On<CSSupplyGiftAwardReq, CSSupplyGiftAwardRes>(Take);

    public override void OnEnter(Player player) => Tell(player);

    public override void OnNewDay(Player player, Turn turn)
    {
        player.State<State>().Taken = 0;
        player.Later(Tell);
    }

    private IEnumerable<SupplyGiftConfig> Left(Player player) => Tables.All<SupplyGiftConfig>().Skip(player.State<State>().Taken);

    private void Take(Player player, CSSupplyGiftAwardReq request, CSSupplyGiftAwardRes reply)
    {
        var gift = Left(player).FirstOrDefault() ?? throw new Refusal(Why.DailyLimit);
        // The request must name the gift now on offer, so a repeated request for the previous one
        // is refused and doesn't buy the next.
        Refuse.Unless(gift.GiftID == request.GiftID, Why.Gone);
        player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, gift.Diamonds);
        player.State<State>().Taken++;
        reply.BootyList = player.Wallet.Give(Tables.GiftsOf(gift.Rewards)).ToAwards();
        player.Later(Tell);
    }

    private void Tell(Player player)
    {
        // Once all gifts are taken nothing is pushed.
        if (Left(player).FirstOrDefault() is not { } gift)
            return;
        player.Push(
            new CSNotifySupplyGiftData
            {
                GiftID = (uint)gift.GiftID,
                GiftName = gift.Name,
                FreeTime = (uint)Left(player).Count(left => left.Diamonds == 0),
                MoneyType = (uint)CurrencyType.CURRENCY_DIAMOND,
                Money = (uint)gift.Diamonds,
                BootyList = Tables.AwardsOf(gift.Rewards),
            }
        );
    }

    [Saved("SupplyGifts.State")]
    private sealed class State
    {
        public int Taken;
    }
}
