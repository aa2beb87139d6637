/*
 * Each chapter win adds diamonds to a saved sum, and a sale pays out the full box and moves the
 * player on to the next row of MoneyBoxConfig. OnDeed raises Saved, Offer sells the current size
 * once it is full, and Tell sends what has changed. State holds the sum and the number of boxes
 * sold, from which SizeOf finds the current row.
 */
namespace Holm.Server;

/// <summary>The piggy bank fills with every victory and is sold when it is full; then a larger one takes its place.</summary>
internal sealed class MoneyBox : Feature, ISeller
{
    public override void OnEnter(Player player)
    {
        var config = new CSNotifyMoneyBoxConfig();
        config.ConfigCnt = (uint)
            config.ConfigList.Fill(
                Tables
                    .All<MoneyBoxConfig>()
                    .Select(size => new CSMoneyBoxConfigEntry
                    {
                        DangWei = (uint)size.DangWei,
                        MaxDiamond = (uint)size.MaxDiamond,
                        GoodsID = (uint)size.GoodsID,
                        Title = Tables.Row<MoneyGoodsConfig>(size.GoodsID).Name,
                    })
            );
        player.Push(config);
        Tell(player);
    }

    public override void OnDeed(Player player, Deed deed)
    {
        if (deed.Type != BehaviorType.BEHAVIOR_CHAPTER_WIN || !IsOpen(player))
            return;
        var (state, size) = (player.State<State>(), SizeOf(player));
        // The sum stops at the limit: with MaxDiamond 100 and 30 a win, 90 becomes 100, not 120.
        state.Saved = Math.Min(size.MaxDiamond, state.Saved + size.DiamondsPerWin);
        player.Later(Tell);
    }

    public Sale? Offer(Player player, int goodsId)
    {
        if (!Tables.All<MoneyBoxConfig>().Exists(row => row.GoodsID == goodsId))
            return null;
        var (state, size) = (player.State<State>(), SizeOf(player));
        // The goods of another size belong to this seller too, but are refused until SizeOf
        // reaches their row.
        Refuse.Unless(IsOpen(player) && size.GoodsID == goodsId, Why.Gone);
        Refuse.If(state.Saved < size.MaxDiamond, Texts.Shop.PiggyNotFull);
        return new(() =>
        {
            player.Push(
                new CSNotifyMoneyBoxData
                {
                    DangWei = (uint)size.DangWei,
                    SavedDiamond = (uint)state.Saved,
                    IsBuy = 1,
                }
            );
            state.Saved = 0;
            // The closure keeps the row found before this step, so the payout below is still that
            // of the box just sold.
            state.Broken++;
            player.Later(Tell);
            return player.Wallet.Give(CurrencyType.CURRENCY_DIAMOND, size.MaxDiamond);
        });
    }

    private bool IsOpen(Player player) =>
        player.IsOpen(FuncType.FUNC_TYPE_MONEY_BOX) && Calendar.IsOpen(player, ActivityType.ACTIVITY_TYPE_MONEY_BOX);

    /// <summary>
    /// Broken 0 gives the first row, and past the end the last one repeats: with 3 rows and Broken
    /// 5, Take yields 3 and Last is the third. The order of the rows is thus the order of sizes.
    /// </summary>
    private MoneyBoxConfig SizeOf(Player player) => Tables.All<MoneyBoxConfig>().Take(player.State<State>().Broken + 1).Last();

    private void Tell(Player player) =>
        player.Push(new CSNotifyMoneyBoxData { DangWei = (uint)SizeOf(player).DangWei, SavedDiamond = (uint)player.State<State>().Saved });

    [Saved("MoneyBox.State")]
    private sealed class State
    {
        public int Saved;
        public int Broken;
    }
}
