/*
 * Keeps at most one open help offer for each player. Make stores its ID and pushes the free
 * rewards and the price, and both buying and cancelling close it through End. Buying gives the
 * free and the paid rewards together.
 */
namespace Holm.Server;

/// <summary>The offer of help. No screen of the game leads to it, so it is made on a developer's command alone: "helpbox ID".</summary>
internal sealed class HelpBox : Feature
{
    public override void Route(Routes routes)
    {
        routes.Gm("helpbox", Make);
        routes.On<CSBuyHelpBoxReq, CSBuyHelpBoxRes>(Buy);
        routes.On<CSCancelHelpBoxReq, CSCancelHelpBoxRes>((player, _, _) => End(player));
    }

    private void Make(Player player, GmLine line)
    {
        var offer = Tables.Row<HelpBoxConfig>(line.Number(0));
        player.State<State>().Offer = offer.Id;
        player.Push(
            new CSNotifyHelpBoxData
            {
                FreeBooty = Tables.AwardsOf(offer.Free),
                MoneyType = (int)CurrencyType.CURRENCY_DIAMOND,
                Money = offer.Diamonds,
            }
        );
    }

    private void Buy(Player player, CSBuyHelpBoxReq request, CSBuyHelpBoxRes reply)
    {
        // End clears the offer as it returns it, so the same offer can't be bought twice.
        var offer = End(player);
        player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, offer.Diamonds);
        reply.BootyList = player.Wallet.Give(Tables.GiftsOf(offer.Free.Concat(offer.Paid))).ToAwards();
    }

    private HelpBoxConfig End(Player player)
    {
        // The row is looked up before the ID goes back to 0, which stands for no offer.
        var offer = Tables.Row<HelpBoxConfig>(player.State<State>().Offer);
        player.State<State>().Offer = 0;
        return offer;
    }

    [Saved("HelpBox.State")]
    private sealed class State
    {
        public int Offer;
    }
}
