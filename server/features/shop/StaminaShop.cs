/*
 * Sells stamina in two ways that share one saved state: Buy uses up the day's allowance at ladder
 * prices, BuySaved the stock of purchases left over from earlier days. OnNewDay moves what is left
 * of the allowance into that stock, up to a cap, and starts the count again. Both sales end in
 * Give, which adds the stamina and records the deed.
 */
namespace Holm.Server;

/// <summary>Stamina at a price that rises through the day. Purchases that a day leaves unused are saved, and sold later at a fixed price.</summary>
internal sealed class StaminaShop : Feature
{
    private int PerDay => Tables.Param(FuncIdDef.DailyBuyStmaNum);
    private int MostSaved => Tables.Param(FuncIdDef.MissBuyPowerMaxSave);
    private int PriceOfSaved => Tables.Param(FuncIdDef.BuySavedStmaDiamond);

    public override void Route(Routes routes)
    {
        routes.On<CSBuyStmaReq, CSBuyStmaRes>(Buy);
        routes.On<CSBuySavedStmaReq, CSBuySavedStmaRes>(BuySaved);
    }

    public override void OnEnter(Player player) => Tell(player);

    public override void OnNewDay(Player player, Turn turn)
    {
        var state = player.State<State>();
        // The allowance of the days gone by, less what was bought, joins the stock. With 5 a day,
        // 3 saved, 4 bought and a turn of 2 days that is 3 + 10 - 4 = 9, or MostSaved if that is
        // lower. The long keeps the product from overflowing before Min cuts it down. On the first
        // role day nothing is carried over.
        if (player.RoleDay > 1)
            state.Saved = (int)Math.Min(MostSaved, state.Saved + (long)PerDay * turn.Days - state.Today);
        // Has to follow the sum above, which still needs the old count.
        state.Today = 0;
        player.Later(Tell);
    }

    public override void FillRole(Player player, RolePart parts, CSRoleData data)
    {
        if (parts.HasFlag(RolePart.Base))
            data.BaseData.DailyBuyStmaCount = player.State<State>().Today;
    }

    private void Buy(Player player, CSBuyStmaReq request, CSBuyStmaRes reply)
    {
        var state = player.State<State>();
        Refuse.If(state.Today >= PerDay, Why.DailyLimit);
        // The count rises before the price is looked up, so the day's first purchase pays step 1.
        player.Wallet.Take(Tables.LadderPrice(Tables.Param(FuncIdDef.BuyStmaLadderPrice), ++state.Today));
        Give(player, 1);
    }

    private void BuySaved(Player player, CSBuySavedStmaReq request, CSBuySavedStmaRes reply)
    {
        var state = player.State<State>();
        Refuse.If(request.BuyCnt < 1);
        Refuse.If(request.BuyCnt > state.Saved, Why.SoldOut);
        // Saved purchases cost the same each and leave Today alone, so they do not raise the
        // ladder price.
        player.Wallet.Take(CurrencyType.CURRENCY_DIAMOND, PriceOfSaved * request.BuyCnt);
        state.Saved -= request.BuyCnt;
        Give(player, request.BuyCnt);
        player.Later(Tell);
    }

    private void Give(Player player, int purchases)
    {
        // One purchase is worth BuyStmaNum stamina: at 60, three of them give 180.
        player.Wallet.Give(CurrencyType.CURRENCY_STMA, Tables.Param(FuncIdDef.BuyStmaNum) * purchases);
        player.Did(BehaviorType.BEHAVIOR_BUY_STAMINA, purchases);
    }

    private void Tell(Player player) =>
        player.Push(
            new CSNotifyStmaSaveData
            {
                SaveCnt = player.State<State>().Saved,
                MaxSaveCnt = MostSaved,
                BuyMoneyType = (int)CurrencyType.CURRENCY_DIAMOND,
                BuyMoneyCnt = PriceOfSaved,
            }
        );

    [Saved("StaminaShop.State")]
    private sealed class State
    {
        public int Today;
        public int Saved;
    }
}
