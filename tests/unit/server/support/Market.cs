namespace Holm.Server.Tests;

/// <summary>A feature for tests, on a request that the game doesn't use: it buys goods, gives gold to another role, or fails halfway.</summary>
internal sealed class Market : Feature
{
    public const int Ware = 101,
        Price = 3;

    public enum Deal
    {
        Buy,
        Give,
        Throw,
        Hoard,
    }

    public static CSBattleItemReq Request(Deal deal, int count = 1, uint to = 0) =>
        new()
        {
            ItemType = (int)deal,
            ItemCnt = count,
            SpecData1 = (int)to,
        };

    /// <summary>The server that tests start as a process of its own: content, then data folder.</summary>
    public static void Main(string[] args)
    {
        var options = new ServerOptions
        {
            ReadContent = ServerOptions.ReadFrom(args[0]),
            DataFolder = args[1],
            Key = TestClient.Key,
            IsDeveloper = true,
        };
        using var server = new LocalServer(options, [new Market()]);
        Console.WriteLine(server.Address);
        Console.ReadLine();
    }

    public override void Route(Routes routes) => routes.On<CSBattleItemReq, CSBattleItemRes>(Trade);

    private void Trade(Player player, CSBattleItemReq request, CSBattleItemRes reply)
    {
        var deal = (Deal)request.ItemType;
        player.Wallet.Take(CurrencyType.CURRENCY_GOLD, request.ItemCnt * Price);
        player.State<Ledger>().Deals++;
        if (deal == Deal.Give)
            Players.FindByNumber((ulong)request.SpecData1)!.Wallet.Give(CurrencyType.CURRENCY_GOLD, request.ItemCnt * Price);
        else
            player.Wallet.GiveGoods(Ware, request.ItemCnt);

        if (deal == Deal.Hoard)
            player.State<Ledger>().Notes = new string('x', 1 << 20);
        if (deal != Deal.Throw)
            return;
        player.Flush();
        throw new InvalidOperationException("the till is stuck");
    }

    [Saved("Market.Ledger")]
    public sealed class Ledger
    {
        public int Deals;
        public string Notes = "";
    }
}
