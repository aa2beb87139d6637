/*
 * Sells items for diamonds up to a limit that is counted for each player. On entry the player is
 * sent the ladder prices, the quick buy rows and the purchases so far, in that order. Buy checks a
 * request against its row and the saved counts, then takes the diamonds, raises the count and
 * hands over the goods. It queues Tell, so that the client's counts follow the change.
 */
namespace Holm.Server;

/// <summary>Items that are sold wherever they are missed. It also tells the client the prices that rise.</summary>
internal sealed class QuickBuy : Feature
{
    public override void Route(Routes routes) => routes.On<CSQuickBuyReq, CSQuickBuyRes>(Buy);

    public override void OnEnter(Player player)
    {
        var ladders = new CSNotifyLadderPriceConfig();
        ladders.Cnt = (uint)
            ladders.List.Fill(
                Tables
                    .All<LadderPriceConfig>()
                    .Select(row => new CSLadderPriceCfgEntry
                    {
                        PriceID = row.PriceID,
                        Num = row.Num,
                        CurrencyType = row.CurrencyType,
                        CurrencyNum = row.CurrencyNum,
                    })
            );
        player.Push(ladders);

        var config = new CSQuickBuyConfigNotify();
        config.CfgNum = (uint)
            config.ConfigList.Fill(
                Tables
                    .All<QuickBuyConfig>()
                    .Select(row => new CSQuickBuyConfigEntry
                    {
                        ItemID = (uint)row.ItemID,
                        limitCnt = (uint)row.LimitCnt,
                        RequiredLevel = row.RequiredLevel,
                        CurrencyType = (int)CurrencyType.CURRENCY_DIAMOND,
                        CurrencyNum = row.Diamonds,
                    })
            );
        player.Push(config);
        Tell(player);
    }

    private void Buy(Player player, CSQuickBuyReq request, CSQuickBuyRes reply)
    {
        var row = Tables.Row<QuickBuyConfig>(request.ItemID);
        var bought = player.State<State>().Bought;
        Refuse.If(request.Cnt < 1);
        Refuse.If(player.Level < row.RequiredLevel, Why.NotOpen);
        // The limit covers the saved total together with this request. With a LimitCnt of 5 and 3
        // bought, a request for 2 passes and one for 3 is refused.
        Refuse.If(request.Cnt > row.LimitCnt - bought.GetValueOrDefault(row.ItemID), Why.SoldOut);

        player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, row.Diamonds * request.Cnt);
        bought[row.ItemID] = bought.GetValueOrDefault(row.ItemID) + (int)request.Cnt;
        reply.BootyList = player.Wallet.Give(Tables.GiftOf(row.ItemID, request.Cnt)).ToAwards();
        // Tell reads the saved counts when it runs, so what it pushes includes this purchase.
        player.Later(Tell);
    }

    private static void Tell(Player player)
    {
        var data = new CSQuickBuyData();
        data.Num = (uint)
            data.BuyedItemList.Fill(
                player.State<State>().Bought.Select(item => new CSQuickBuyItemData { ItemID = (uint)item.Key, BuyedCnt = (uint)item.Value })
            );
        player.Push(data);
    }

    [Saved("QuickBuy.State")]
    private sealed class State
    {
        /// <summary>
        /// Keyed by ItemID, with the number of units bought; an item without an entry counts as 0.
        /// </summary>
        public Dictionary<int, int> Bought = [];
    }
}
