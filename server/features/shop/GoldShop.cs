/*
 * Sells the currency packs whose level range includes the player, and changes any number of
 * diamonds into gold at the rate of one of them. Buy charges for a pack and raises two counts, one
 * for the day and one for good, which Tell pushes to the client. Exchange and the gold for a video
 * leave both counts alone. OnNewDay clears the day's count, and with it the limit and the
 * first-purchase price start afresh.
 */
namespace Holm.Server;

/// <summary>Gold for diamonds: the packs of the player's level, and any amount at the rate of the first of them.</summary>
internal sealed class GoldShop : Feature, IAdvertListener
{
    public override void Route(Routes routes)
    {
        routes.On<CSBuyGoldReq, CSBuyGoldRes>(Buy);
        routes.On<CSQuickBuyGoldReq, CSQuickBuyGoldRes>(Exchange);
    }

    public override void OnEnter(Player player) => Tell(player);

    public override void OnProgress(Player player) => player.Later(Tell);

    public override void OnNewDay(Player player, Turn turn) => player.State<State>().Today.Clear();

    public void OnAdvert(Player player, AdType type, List<Gift> given)
    {
        if (type == AdType.AD_TYPE_GOLD)
            given.AddRange(player.Wallet.Give(CurrencyType.CURRENCY_GOLD, SmallestPack(player).ShopCurrencyNum));
    }

    private IEnumerable<ShopGoldConfig> PacksOf(Player player) =>
        Tables.All<ShopGoldConfig>().Where(row => row.LevelMin <= player.Level && player.Level <= row.LevelMax);

    /// <summary>
    /// This is the first gold row in the table's order; amounts aren't compared. First throws if
    /// the player's level has no such row.
    /// </summary>
    private ShopGoldConfig SmallestPack(Player player) =>
        PacksOf(player).First(row => row.ShopCurrencyType == (int)CurrencyType.CURRENCY_GOLD);

    private void Buy(Player player, CSBuyGoldReq request, CSBuyGoldRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_SHOP);
        var pack = PacksOf(player).FirstOrDefault(row => row.GoldID == request.GoldID) ?? throw new Refusal(Why.Gone);
        var state = player.State<State>();
        var today = state.Today.GetValueOrDefault(pack.GoldID);
        // A LimitNum of 0 means no limit.
        Refuse.If(pack.LimitNum > 0 && today >= pack.LimitNum, Why.DailyLimit);

        // The lower first price goes by today's count, so it returns each day. With 50 for the
        // first and 100 after, three purchases cost 50, 100 and 100, and the next day starts at
        // 50.
        player.Wallet.Take(
            (CurrencyType)pack.CurrencyType,
            today == 0 && pack.FirstBuyCurrencyNum > 0 ? pack.FirstBuyCurrencyNum : pack.CurrencyNum
        );
        state.Today[pack.GoldID] = today + 1;
        state.Ever[pack.GoldID] = state.Ever.GetValueOrDefault(pack.GoldID) + 1;
        reply.BootyList = player.Wallet.Give((CurrencyType)pack.ShopCurrencyType, pack.ShopCurrencyNum).ToAwards();
        player.Did(BehaviorType.BEHAVIOR_BUY_GOODS);
        player.Later(Tell);
    }

    private void Exchange(Player player, CSQuickBuyGoldReq request, CSQuickBuyGoldRes reply)
    {
        Refuse.If(request.Diamond < 1);
        var pack = SmallestPack(player);
        player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, request.Diamond);
        // Multiplying first, and as long, avoids overflow and keeps the fraction until the end,
        // where it is dropped: at 1000 gold for 60, one diamond gives 16 and three give 50.
        reply.Gold = (int)((long)request.Diamond * pack.ShopCurrencyNum / pack.CurrencyNum);
        player.Wallet.Give(CurrencyType.CURRENCY_GOLD, reply.Gold);
    }

    private void Tell(Player player)
    {
        var (state, data) = (player.State<State>(), new CSNotifyGoldShopData { NextRefreshTime = Clock.NextDay });
        // The message holds the counts as ushort, so they stop at 65535 instead of wrapping round
        // to a small number.
        data.ShopItemCount = data.ShopItemList.Fill(
            PacksOf(player)
                .Select(pack => new CsGoldShopItemData
                {
                    GoldID = (uint)pack.GoldID,
                    BuyCount = ushort.CreateSaturating(state.Ever.GetValueOrDefault(pack.GoldID)),
                    DailyBuyCount = ushort.CreateSaturating(state.Today.GetValueOrDefault(pack.GoldID)),
                })
        );
        player.Push(data);
    }

    [Saved("GoldShop.State")]
    private sealed class State
    {
        public Dictionary<int, int> Today = [];
        /// <summary>
        /// By GoldID, like Today, but never cleared.
        /// </summary>
        public Dictionary<int, int> Ever = [];
    }
}
