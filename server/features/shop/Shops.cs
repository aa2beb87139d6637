/*
 * Fills a shelf for each player and shop on first need, and sells, restocks and describes it.
 * ShelfOf is the way in: it returns the saved shelf while its stamp fits the present period and
 * otherwise has Restock draw a new one, so even listing a shop can change the state. Purchases and
 * one kind of advert go through Hand, which checks and counts but takes no money. Refreshes and
 * the other kind of advert go through Restock. Changes are sent by Tell, which pushes the goods
 * and then the refresh count and price.
 */
namespace Holm.Server;

/// <summary>The six shops that sell goods for a currency. Each keeps its shelf until its day, week or event is over.</summary>
internal sealed class Shops : Feature, IAdvertListener, IPaymentListener
{
    private const int Daily = (int)ShopType.SHOP_TYPE_DAILY_JINGXUAN;
    private const ActivityType Wheel = ActivityType.ACTIVITY_TYPE_XIANJUN_ACT;
    /// <summary>
    /// These two are values of AutoRefreshType. A shop with another value takes its period from the
    /// run of the Wheel activity.
    /// </summary>
    private const int EveryDay = 1;
    private const int EveryWeek = 2;
    /// <summary>
    /// Leaves four digits of a row's id for the count: 50 pieces of item 1203 give 12030050. A
    /// count of 10050 would wrap to the same id, so counts must stay below 10000. With an ItemID up
    /// to 214747 the result fits an int for any such count.
    /// </summary>
    private const int CountsPerItem = 10000;

    public override void Route(Routes routes)
    {
        routes.On<CSGetShopItemReq, CSGetShopItemRes>(List);
        routes.On<CSBuyShopItemReq, CSBuyShopItemRes>(Buy);
        routes.On<CSShopRefreshItemReq, CSShopRefreshItemRes>(Refresh);
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        // Only the refresh counts are cleared here. Old shelves stay until ShelfOf sees that their
        // stamp has passed.
        player.State<State>().Refreshes.Clear();
        player.Later(TellAll);
    }

    /// <summary>Who has paid more may renew a shelf more often.</summary>
    public void OnPaid(Player player, MoneyGoodsConfig goods) => player.Later(TellAll);

    /// <summary>
    /// Both adverts act on the daily shop alone. One hands over the first row of the shelf without
    /// a charge, the other restocks without raising the count of refreshes, so it does not make the
    /// next paid one dearer.
    /// </summary>
    public void OnAdvert(Player player, AdType type, List<Gift> given)
    {
        if (type is not (AdType.AD_TYPE_FIRST_SHOP or AdType.AD_TYPE_REFRESH_SHOP))
            return;
        var shop = Open(player, Daily);
        if (type == AdType.AD_TYPE_FIRST_SHOP)
            given.AddRange(Hand(player, shop, RowsOf(ShelfOf(player, shop)).FirstOrDefault() ?? throw new Refusal(Why.Gone)));
        else
            Restock(player, shop, keepsFreeTaken: true);
        Tell(player, shop);
    }

    /// <summary>What has lost its use since its shelf was filled counts as sold out.</summary>
    public void CloseSpares(Player player)
    {
        // The loop runs over a copy because Tell may find a shelf expired and write a new one into
        // Shelves.
        foreach (var (type, shelf) in player.State<State>().Shelves.ToList())
        {
            var spares = RowsOf(shelf).Where(row => !IsSoldOut(shelf, row) && !Use<Spares>().HasUse(player, row.ItemID)).ToList();
            // Raising the count to the limit is what IsSoldOut tests for, so no separate mark is
            // needed.
            foreach (var row in spares)
                shelf.Bought[IdOf(row)] = row.LimitNum;
            if (spares.Count > 0)
                Tell(player, Tables.Row<ShopTypeConfig>(type));
        }
    }

    /// <summary>A purchase names no shop, so a row's id is made of what it sells, which no two rows share.</summary>
    private static int IdOf(ShopItemConfig row) => row.ItemID * CountsPerItem + row.ItemNum % CountsPerItem;

    /// <summary>
    /// Null when no row has this id, as when a saved shelf names a row that the tables no longer
    /// hold. RowsOf drops such ids, while Buy refuses them.
    /// </summary>
    private ShopItemConfig? RowOf(int id) => Tables.All<ShopItemConfig>().Find(row => IdOf(row) == id);

    private IEnumerable<ShopItemConfig> RowsOf(Shelf shelf) => shelf.Rows.Select(RowOf).OfType<ShopItemConfig>();

    private static bool IsSoldOut(Shelf shelf, ShopItemConfig row) => shelf.Bought.GetValueOrDefault(IdOf(row)) >= row.LimitNum;

    /// <summary>
    /// A FuncID of 0 means that the shop waits for no feature to open.
    /// </summary>
    private static bool IsOpen(Player player, ShopTypeConfig shop) => shop.FuncID == 0 || player.IsOpen((FuncType)shop.FuncID);

    private ShopTypeConfig Open(Player player, int type)
    {
        var shop = Tables.Row<ShopTypeConfig>(type);
        Refuse.Unless(IsOpen(player, shop), Why.NotOpen);
        return shop;
    }

    /// <summary>A shop that is filled neither by day nor by week belongs to the treasure wheel, and is empty without it.</summary>
    private bool IsOver(Player player, ShopTypeConfig shop) =>
        shop.AutoRefreshType is not (EveryDay or EveryWeek) && !Calendar.IsOpen(player, Wheel);

    /// <summary>
    /// Stamp identifies the period a shelf belongs to and End is when that period closes. Without a
    /// run of the wheel there is no period and this throws, so Describe asks IsOver first.
    /// </summary>
    private (int Stamp, uint End) PeriodOf(Player player, ShopTypeConfig shop) =>
        shop.AutoRefreshType switch
        {
            EveryDay => (player.Role.Day, Clock.NextDay),
            EveryWeek => (Clock.WeekOf(player.Role.Day), Clock.NextWeek),
            _ => Calendar.Find(player, Wheel) is { } run ? (run.Id, run.End) : throw new Refusal(Why.Over),
        };

    /// <summary>
    /// A shelf stamped for day 12 is replaced at the first look on day 13, together with its
    /// purchase counts. An empty shelf is never kept either, so it is drawn again at each look, for
    /// instance after the player's level has come to fit some rows.
    /// </summary>
    private Shelf ShelfOf(Player player, ShopTypeConfig shop) =>
        player.State<State>().Shelves.GetValueOrDefault(shop.ShopType) is { Rows.Count: > 0 } shelf
        && shelf.Stamp == PeriodOf(player, shop).Stamp
            ? shelf
            : Restock(player, shop, keepsFreeTaken: false);

    // What is free is always there, after the first of the others, which a video can pay for.
    private Shelf Restock(Player player, ShopTypeConfig shop, bool keepsFreeTaken)
    {
        var fitting = Tables
            .All<ShopItemConfig>()
            .FindAll(row =>
                row.ShopID == shop.ShopType
                && row.LevelMin <= player.Level
                && player.Level <= row.LevelMax
                && Use<Spares>().HasUse(player, row.ItemID)
            );
        var free = fitting.FindAll(row => row.CurrencyNum == 0);
        // Free rows use up places of the shelf: with 6 places and 1 free row, 5 others are drawn.
        // The constant weight gives them equal chances.
        var drawn = Draws.PickSome(fitting.Except(free), _ => 1, shop.AutoRefreshItemCnt - free.Count);
        // Intersect keeps the order of its first sequence, so the drawn rows return to table
        // order.
        var rows = fitting.Intersect(drawn).ToList();
        // With A, B and C drawn and F free, the shelf becomes A, F, B, C. Min covers the case
        // where nothing was drawn, as inserting at 1 into an empty list would throw.
        rows.InsertRange(Math.Min(1, rows.Count), free);

        var shelf = new Shelf { Stamp = PeriodOf(player, shop).Stamp, Rows = rows.ConvertAll(IdOf) };
        // This must read the old shelf before the assignment below replaces it. Only counts of
        // free rows are carried over, so a refresh does not give free goods again; a row missing
        // from the tables yields null, which is not 0, and is dropped. If the old shelf has
        // expired, ShelfOf restocks with keepsFreeTaken false, so the calls end there.
        if (keepsFreeTaken)
            shelf.Bought = ShelfOf(player, shop).Bought.Where(bought => RowOf(bought.Key)?.CurrencyNum == 0).ToDictionary();
        return player.State<State>().Shelves[shop.ShopType] = shelf;
    }

    private void List(Player player, CSGetShopItemReq request, CSGetShopItemRes reply)
    {
        var shop = Open(player, request.ShopType);
        Describe(player, shop, reply);
        TellRefreshes(player, shop);
    }

    private void Buy(Player player, CSBuyShopItemReq request, CSBuyShopItemRes reply)
    {
        // The request's ShopID holds a row's id as made by IdOf, the same number that Describe
        // sent out under that name. The shop itself comes from the row.
        var row = RowOf(request.ShopID) ?? throw new Refusal(Why.Gone);
        var shop = Open(player, row.ShopID);
        reply.BootyList = Hand(player, shop, row).ToAwards();
        player.Wallet.Take((CurrencyType)row.CurrencyType, row.CurrencyNum);
        Tell(player, shop);
    }

    /// <summary>
    /// Shared by purchases and adverts. The row must be on the player's present shelf, since an id
    /// from an earlier shelf still finds a row in the tables. Charging is left to the caller.
    /// </summary>
    private List<Gift> Hand(Player player, ShopTypeConfig shop, ShopItemConfig row)
    {
        var (shelf, id) = (ShelfOf(player, shop), IdOf(row));
        Refuse.Unless(shelf.Rows.Contains(id), Why.Gone);
        Refuse.If(IsSoldOut(shelf, row), Why.SoldOut);
        shelf.Bought[id] = shelf.Bought.GetValueOrDefault(id) + 1;
        player.Did(BehaviorType.BEHAVIOR_BUY_GOODS);
        return player.Wallet.Give(Tables.GiftOf(row.ItemID, row.ItemNum));
    }

    private void Refresh(Player player, CSShopRefreshItemReq request, CSShopRefreshItemRes reply)
    {
        var shop = Open(player, request.ShopType);
        Refuse.If(RefreshesLeft(player, shop) < 1, Why.DailyLimit);
        // The price is that of the refresh about to be made: after 2 refreshes today it is step 3
        // of the ladder. It has to be worked out before the count goes up in the next line.
        player.Wallet.Take(Tables.LadderPrice(shop.RefreshLadderID, RefreshesMade(player, shop) + 1));
        player.State<State>().Refreshes[shop.ShopType] = RefreshesMade(player, shop) + 1;
        Restock(player, shop, keepsFreeTaken: true);
        Tell(player, shop);
    }

    private static int RefreshesMade(Player player, ShopTypeConfig shop) =>
        player.State<State>().Refreshes.GetValueOrDefault(shop.ShopType);

    /// <summary>
    /// A shop without a ladder cannot be refreshed. Otherwise the VIP level adds to the shop's own
    /// allowance: 3 a day plus 2 for the level, less 4 made, leaves 1.
    /// </summary>
    private int RefreshesLeft(Player player, ShopTypeConfig shop) =>
        shop.RefreshLadderID == 0 ? 0 : shop.DailyRefreshCnt + Use<Vip>().LevelOf(player).ShopRefreshCnt - RefreshesMade(player, shop);

    private void Describe(Player player, ShopTypeConfig shop, CSGetShopItemRes list)
    {
        list.ShopType = (byte)shop.ShopType;
        // When the wheel is over the client gets the shop type with no goods. Going on would make
        // PeriodOf throw.
        if (IsOver(player, shop))
            return;
        var shelf = ShelfOf(player, shop);
        list.RefreshTime = PeriodOf(player, shop).End;
        // Places count from 1, in shelf order.
        list.ShopItemCount = list.ShopItemList.Fill(
            RowsOf(shelf).Select((row, i) => Describe(row, i + 1, shelf.Bought.GetValueOrDefault(IdOf(row))))
        );
    }

    private CSOneShopItemData Describe(ShopItemConfig row, int place, int bought) =>
        new()
        {
            ShopID = (uint)IdOf(row),
            SortID = place,
            BootyItem = Tables.GiftOf(row.ItemID, row.ItemNum).ToAward(),
            BuyCount = bought,
            limitCnt = row.LimitNum,
            IsBuy = (bought >= row.LimitNum).ToFlag(),
            CurrencyType = row.CurrencyType,
            CurrencyNum = row.CurrencyNum,
            Discount = row.Discount,
        };

    /// <summary>
    /// Speaks only of shops that already have a shelf, so a shop the player has not yet used is not
    /// filled by the news.
    /// </summary>
    private void TellAll(Player player)
    {
        foreach (
            var shop in Tables
                .All<ShopTypeConfig>()
                .Where(shop => player.IsOnline && player.State<State>().Shelves.ContainsKey(shop.ShopType))
        )
            Tell(player, shop);
    }

    private void Tell(Player player, ShopTypeConfig shop)
    {
        var list = new CSGetShopItemRes();
        Describe(player, shop, list);
        player.Push(list);
        TellRefreshes(player, shop);
    }

    private void TellRefreshes(Player player, ShopTypeConfig shop)
    {
        if (shop.RefreshLadderID == 0)
            return;
        var price = Tables.LadderPrice(shop.RefreshLadderID, RefreshesMade(player, shop) + 1);
        // The currency is read from the first row of the ladder whichever step comes next, while
        // the amount is that of the next step. The number left is held at 0 or above, because a
        // negative one would turn into a huge uint.
        player.Push(
            new CSShopRefreshItemNumNotify
            {
                ShopType = (byte)shop.ShopType,
                Count = (uint)Math.Max(RefreshesLeft(player, shop), 0),
                NextMoneyType = (uint)Tables.Group<LadderPriceConfig>(shop.RefreshLadderID).First().CurrencyType,
                NextMoney = (uint)price.Count,
            }
        );
    }

    /// <summary>
    /// Rows and the keys of Bought are ids from IdOf, not positions in a table. Changing how IdOf
    /// builds them would cut saved shelves off from their rows.
    /// </summary>
    private sealed class Shelf
    {
        public int Stamp;
        public List<int> Rows = [];
        public Dictionary<int, int> Bought = [];
    }

    [Saved("Shops.State")]
    private sealed class State
    {
        public Dictionary<int, Shelf> Shelves = [];
        /// <summary>
        /// Keyed by ShopType: the paid refreshes since the last new day.
        /// </summary>
        public Dictionary<int, int> Refreshes = [];
    }
}
