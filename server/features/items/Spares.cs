namespace Holm.Server;

/// <summary>Goods that serve one thing alone, such as a weapon's chips. Shops leave out what nothing needs any more; what comes all the same turns into money.</summary>
internal sealed class Spares : Feature
{
    private const uint PaidOut = 3;

    // A saved game may have gathered more than it needs.
    public override void OnEnter(Player player) => Clear(player);

    /// <summary>Pays out whatever nothing needs any more, and has the game show the money.</summary>
    public void Clear(Player player)
    {
        var money = Tables.All<GoodsConfig>().SelectMany(goods => PayOut(player, goods).Money).ToList();
        if (money.Count > 0)
            player.Push(new CSBootyNotifyRes { GetBootyType = PaidOut, BootyList = money.ToAwards() });
        player.Later(Use<Shops>().CloseSpares);
    }

    /// <summary>False once more of them would serve nothing.</summary>
    public bool HasUse(Player player, long id) => Tables.Find<GoodsConfig>(id) is not { } goods || Missing(player, goods) > 0;

    /// <summary>What the player keeps of a gift that lies with its keeper already, and the money for the rest.</summary>
    /// <param name="id">The goods as which it lies there.</param>
    public List<Gift> PayOut(Player player, Gift gift, long id)
    {
        if (HasUse(player, id))
            return [gift];
        player.Later(Use<Shops>().CloseSpares);
        var (spare, money) = PayOut(player, Tables.Row<GoodsConfig>(id));
        return gift.Count > spare ? [gift with { Count = gift.Count - spare }, .. money] : money;
    }

    private long Missing(Player player, GoodsConfig goods)
    {
        var most = World.Features.Select(feature => feature.MostUseful(player, goods)).FirstOrDefault(static most => most != null);
        return most == null ? long.MaxValue : most.Value - player.Wallet.CountGoods(goods.ItemID);
    }

    private (int Spare, List<Gift> Money) PayOut(Player player, GoodsConfig goods)
    {
        var spare = goods.DecomposeMoneyCnt == 0 ? 0 : (int)-Math.Min(0, Missing(player, goods));
        if (spare == 0)
            return (0, []);
        player.Wallet.TakeGoods(goods.ItemID, spare);
        return (spare, player.Wallet.Give((CurrencyType)goods.DecomposeMoneyType, (long)goods.DecomposeMoneyCnt * spare));
    }
}
