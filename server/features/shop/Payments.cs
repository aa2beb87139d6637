/*
 * Sells goods for play money or vouchers, and defines how other features offer goods and hear of
 * payments. With money, Clear checks the goods over the game connection, TakeOrder turns that
 * clearance into an order, and Pay settles it; PayWithVouchers does it all in one request. Both
 * ways ask SaleOf for the seller's Sale and end in Complete, which delivers, records and informs
 * the listeners. The purse isn't topped up daily: MoneyOf works out the present sum from the last
 * stored one and its day.
 */
using System.Globalization;

namespace Holm.Server;

/// <summary>
/// A feature that sells something for money: a row of <see cref="MoneyGoodsConfig"/>, and this method.
/// <code>
/// public Sale? Offer(Player player, int goodsId)
/// {
///     if (goodsId != Row.GoodsID) return null;
///     Refuse.If(player.State&lt;State&gt;().IsBought, Why.Owned);
///     return new(() => { player.State&lt;State&gt;().IsBought = true; player.Later(Tell); return player.Wallet.GiveBooty(Row.BootyID); });
/// }
/// </code>
/// </summary>
internal interface ISeller
{
    /// <summary>Null for goods that aren't its own; refuses what the player can't buy now. It is asked at every step, and changes nothing.</summary>
    Sale? Offer(Player player, int goodsId);
}

/// <param name="Deliver">Runs once, when the goods are paid, and tells what it gave.</param>
/// <param name="IsShown">Whether the server has the rewards shown; the client shows those of target gifts by itself.</param>
internal sealed record Sale(Func<List<Gift>> Deliver, bool IsShown = true);

/// <summary>A feature that rewards paying, whatever was bought.</summary>
internal interface IPaymentListener
{
    /// <summary>
    /// Called at the end of Complete, when the purchase is recorded, so Payments.PaidInAll already
    /// includes these goods.
    /// </summary>
    void OnPaid(Player player, MoneyGoodsConfig goods);
}

/// <summary>
/// Goods for play money: the check, the order, the payment. An order leaves the list in the very transaction that delivers its goods, so it is paid
/// out once or not at all, wherever the game is stopped. Each day brings pocket money, and what isn't spent is saved, up to the price of the
/// dearest goods.
/// </summary>
internal sealed class Payments : Feature, ISeller
{
    private const int MostOpenOrders = 8;
    private const int PocketMoney = 5,
        PurseSize = 50;
    private const uint BoughtRewards = 1;
    private const string PlayMoney = "PLAY";

    /// <summary>
    /// Sent to the web client as numbers, so the order of the names matters: Done is 0 and Refused
    /// is 5.
    /// </summary>
    private enum Ret
    {
        Done,
        NoSuchRole,
        NotCleared,
        NoSuchOrder,
        WrongAmount,
        Refused,
    }

    public override void Route(Routes routes)
    {
        routes.On<CSQueryGoodsInfoReq, CSQueryGoodsInfoRes>(ListGoods);
        routes.On<CSKJCheckReq, CSKJCheckRes>(Clear);
        routes.On<CSUseCouponBuyGoodsReq, CSUseCouponBuyGoodsRes>(PayWithVouchers);
        routes.WebOfAccount("/order", 0, static _ => { }, TakeOrder);
        routes.WebOfAccount("/pay", 0, static _ => { }, Pay);
        routes.Gm("pocketmoney", SetPurse);
    }

    public override void OnCreate(Player player) => FillPurse(player, PocketMoney);

    public override void OnEnter(Player player) => Tell(player);

    /// <summary>
    /// The counts of today's purchases go back to 0 with the day, so they are sent again.
    /// </summary>
    public override void OnNewDay(Player player, Turn turn) => player.Later(Tell);

    public override void FillRole(Player player, RolePart parts, CSRoleData data)
    {
        if (parts.HasFlag(RolePart.Base))
            data.BaseData.TotalRmb = (uint)PaidInAll(player);
    }

    public static int PaidInAll(Player player) => player.State<State>().Paid;

    public Sale? Offer(Player player, int goodsId)
    {
        if (Tables.Find<MoneyGoodsConfig>(goodsId) is not { GoodType: (byte)GoodsKind.Diamonds } pack)
            return null;
        // The extra is worked out at delivery, while Complete hasn't yet recorded the purchase;
        // otherwise a first purchase would look like a repeated one.
        return new(() => player.Wallet.Give(CurrencyType.CURRENCY_DIAMOND, pack.Diamonds + ExtraDiamonds(player, pack)));
    }

    private static int ExtraDiamonds(Player player, MoneyGoodsConfig goods) =>
        player.State<State>().Purchases.ContainsKey(goods.GoodsID) ? 0 : goods.FirstExtraDiamonds;

    /// <summary>
    /// Asks the sellers one by one and stops at the first that knows the goods. A seller's own
    /// refusal passes through to the caller; goods that nobody knows are refused as gone.
    /// </summary>
    private Sale SaleOf(Player player, int goodsId) =>
        World.Features.OfType<ISeller>().Select(seller => seller.Offer(player, goodsId)).FirstOrDefault(sale => sale != null)
        ?? throw new Refusal(Why.Gone);

    private void ListGoods(Player player, CSQueryGoodsInfoReq request, CSQueryGoodsInfoRes reply)
    {
        reply.GoodsID = request.GoodsID;
        reply.IsAll = (request.GoodsID == 0).ToFlag();
        // GoodsID 0 asks for the whole list.
        var rows = request.GoodsID == 0 ? Tables.All<MoneyGoodsConfig>() : [Tables.Row<MoneyGoodsConfig>(request.GoodsID)];
        reply.GoodsCount = (uint)reply.GoodsList.Fill(rows.Select(Describe));
    }

    private CSGoodsInfoEntry Describe(MoneyGoodsConfig goods)
    {
        var price = Tables.Text(Texts.Shop.Price, goods.Price);
        var entry = new CSGoodsInfoEntry
        {
            GoodsID = (uint)goods.GoodsID,
            GoodType = goods.GoodType,
            SortID = goods.GoodsID,
            Name = goods.Name,
            Icon = goods.Icon,
            Price = goods.Price,
            Coupon = goods.Price,
            ShowPrice1 = price,
            ShowPrice2 = price,
        };
        Array.Fill(entry.PlatformID, $"{goods.GoodsID}");
        if (goods.GoodType != (byte)GoodsKind.Diamonds)
            return entry;
        entry.Param1 = goods.Diamonds;
        entry.Param2 = goods.FirstExtraDiamonds;
        entry.BootyList = new[] { Tables.Money(CurrencyType.CURRENCY_DIAMOND, goods.Diamonds) }.ToAwards();
        return entry;
    }

    private void Clear(Player player, CSKJCheckReq request, CSKJCheckRes reply)
    {
        var goods = Tables.Row<MoneyGoodsConfig>(request.GoodId);
        // Called for its refusals alone; the Sale is dropped, and Pay asks for a new one.
        SaleOf(player, goods.GoodsID);
        RequireMoney(player, goods);
        // One clearance is kept at a time, so clearing other goods replaces it.
        player.State<State>().Cleared = goods.GoodsID;
        reply.GoodId = request.GoodId;
    }

    /// <summary>What the role has cleared over its own connection can be ordered once.</summary>
    private object TakeOrder(WebCall call)
    {
        if (BuyerOf(call, call.Number("roleid")) is not { } player)
            return new { ret = (int)Ret.NoSuchRole };
        var state = player.State<State>();
        // 0 means that nothing is cleared, and is tested first so that a goodid of 0 can't match
        // it.
        if (state.Cleared == 0 || (ulong)state.Cleared != call.Number("goodid"))
            return new { ret = (int)Ret.NotCleared };

        // The id begins with the role's number, by which Pay finds the player again. The Guid
        // format N has no hyphens, but the split only needs the part before the first one.
        var order = new Order($"{player.Id}-{Guid.NewGuid():N}", state.Cleared);
        // Uses up the clearance, so a second order needs a new Clear.
        state.Cleared = 0;
        // Keeps the 7 newest orders and adds this one, which makes 8 at most; the oldest drops out
        // and can no longer be paid.
        state.Open = [.. state.Open.TakeLast(MostOpenOrders - 1), order];
        return new
        {
            ret = (int)Ret.Done,
            OrderID = order.Id,
            goodid = order.GoodsId,
            purse = MoneyOf(player),
        };
    }

    private object Pay(WebCall call) => new { ret = (int)Pay(call, call["app_order_id"], call["amount"]) };

    private Ret Pay(WebCall call, string orderId, string amount)
    {
        // An unreadable id, a role of another account and an unknown order all get the same
        // answer.
        if (!ulong.TryParse(orderId.Split('-')[0], out var roleId) || BuyerOf(call, roleId) is not { } player)
            return Ret.NoSuchOrder;
        if (player.State<State>().Open.Find(open => open.Id == orderId) is not { } order)
            return Ret.NoSuchOrder;
        var goods = Tables.Row<MoneyGoodsConfig>(order.GoodsId);
        // Compared as numbers, so "5.00" pays a price of 5. After a wrong amount the order stays
        // open and can be paid again.
        if (!decimal.TryParse(amount, CultureInfo.InvariantCulture, out var paid) || paid != goods.Price)
            return Ret.WrongAmount;

        player.State<State>().Open.Remove(order);
        Sale sale;
        // The player's state may have changed since Clear, so sale and purse are checked again. A
        // refusal is pushed to the game client and costs no money, but the order is already used
        // up.
        try
        {
            sale = SaleOf(player, goods.GoodsID);
            RequireMoney(player, goods);
        }
        catch (Refusal refusal)
        {
            var failed = new CSNotifyKJSucc { GoodID = (uint)goods.GoodsID, OrderID = orderId };
            refusal.Fill(failed.Result);
            player.Push(failed);
            return Ret.Refused;
        }
        // MoneyOf is read before FillPurse sets the day to today, so the days saved up aren't
        // lost: purse 10 from 3 days ago is 25, and a price of 20 leaves 5 as of today.
        FillPurse(player, MoneyOf(player) - goods.Price);
        Complete(player, goods, sale, orderId);
        return Ret.Done;
    }

    /// <summary>Null for a role that the account doesn't have.</summary>
    private Player? BuyerOf(WebCall call, ulong role) =>
        Players.Find(role) is { IsMadeUp: false } player && player.Role.Uin == call.Number("uin") ? player : null;

    private void RequireMoney(Player player, MoneyGoodsConfig goods)
    {
        var money = MoneyOf(player);
        Refuse.If(money < goods.Price, Texts.Shop.PurseTooSmall, money, PocketMoney);
    }

    /// <summary>
    /// Adds 5 for each day since PurseDay, up to 50: purse 12 after 3 days is 27, and 45 is 50. The
    /// outer Max leaves a purse above 50, such as SetPurse can make, as it is. A PurseDay ahead of
    /// today counts as 0 days. Nothing is stored here.
    /// </summary>
    private int MoneyOf(Player player)
    {
        var state = player.State<State>();
        var days = Math.Clamp(Clock.Today - state.PurseDay, 0, PurseSize);
        return Math.Max(state.Purse, Math.Min(PurseSize, state.Purse + days * PocketMoney));
    }

    /// <summary>
    /// Sum and day are set together, since MoneyOf counts days from the moment at which the sum was
    /// right.
    /// </summary>
    private void FillPurse(Player player, int money)
    {
        var state = player.State<State>();
        (state.Purse, state.PurseDay) = (money, Clock.Today);
    }

    /// <summary>pocketmoney DOLLARS</summary>
    private void SetPurse(Player player, GmLine line) => FillPurse(player, line.Number(0));

    private void PayWithVouchers(Player player, CSUseCouponBuyGoodsReq request, CSUseCouponBuyGoodsRes reply)
    {
        Calendar.Require(player, ActivityType.ACTIVITY_TYPE_COUPON);
        var goods = Tables.Row<MoneyGoodsConfig>(request.GoodsID);
        // Asked before the vouchers are taken, so a refused sale costs none. The purse isn't
        // touched on this way.
        var sale = SaleOf(player, goods.GoodsID);
        var voucher = Tables.Param(FuncIdDef.CouponItemID);
        player.Wallet.TakeGoods(voucher, goods.Price);
        Complete(player, goods, sale, "");
        reply.CostCoupon = goods.Price;
        reply.LeftCoupon = (int)player.Wallet.CountGoods(voucher);
    }

    /// <summary>
    /// The order of steps matters. The message and the delivery both read ExtraDiamonds, which
    /// depends on the goods being absent from Purchases, so the purchase is recorded after them.
    /// Listeners come last and see the new totals. Payments with vouchers count towards Paid as
    /// well.
    /// </summary>
    private void Complete(Player player, MoneyGoodsConfig goods, Sale sale, string orderId)
    {
        var state = player.State<State>();
        player.Push(
            new CSNotifyKJSucc
            {
                GoodID = (uint)goods.GoodsID,
                GoodName = goods.Name,
                OrderID = orderId,
                OrderNo = orderId == "" ? 0 : Store.NextId<Order>(),
                Money = goods.Price,
                CurrencyType = PlayMoney,
                AddDiamond = goods.GoodType == (byte)GoodsKind.Diamonds ? goods.Diamonds : 0,
                AddExtraDiamond = ExtraDiamonds(player, goods),
            }
        );
        if (sale.Deliver() is { Count: > 0 } given && sale.IsShown)
            player.Push(new CSBootyNotifyRes { GetBootyType = BoughtRewards, BootyList = given.ToAwards() });

        var before = state.Purchases.GetValueOrDefault(goods.GoodsID, new(0, 0, 0));
        // BoughtToday starts again on a new day: after 2 purchases yesterday, Count goes from 2 to
        // 3 but OnLastDay becomes 1.
        state.Purchases[goods.GoodsID] = new(before.Count + 1, BoughtToday(before) + 1, Clock.Now);
        state.Paid += goods.Price;
        player.Dirty(RolePart.Base);
        player.Later(Tell);
        foreach (var listener in World.Features.OfType<IPaymentListener>())
            listener.OnPaid(player, goods);
    }

    private int BoughtToday(Purchases purchases) =>
        purchases.LastTime != 0 && Clock.DayOf(purchases.LastTime) == Clock.Today ? purchases.OnLastDay : 0;

    private void Tell(Player player)
    {
        var data = new CSKJDataRes { Rmb = PaidInAll(player) };
        data.DataNum = (short)
            data.KJData.Fill(
                player
                    .State<State>()
                    .Purchases.Select(bought => new CSKJDataEntry
                    {
                        GoodID = bought.Key,
                        GoodType = Tables.Find<MoneyGoodsConfig>(bought.Key)?.GoodType ?? 0,
                        BuyNum = bought.Value.Count,
                        TodayBuyNum = BoughtToday(bought.Value),
                        LastBuyTime = (int)bought.Value.LastTime,
                    })
            );
        player.Push(data);
    }

    [Saved("Payments.Order")]
    private sealed record Order(string Id, int GoodsId);

    /// <summary>
    /// OnLastDay counts purchases on the day of LastTime, so it is read through BoughtToday, which
    /// gives 0 once that day is over.
    /// </summary>
    private sealed record Purchases(int Count, int OnLastDay, uint LastTime);

    [Saved("Payments.State")]
    private sealed class State
    {
        public int Paid;
        /// <summary>
        /// The goods that may be ordered next, or 0 for none.
        /// </summary>
        public int Cleared;
        /// <summary>
        /// The sum as of PurseDay, not of today; MoneyOf gives the present one.
        /// </summary>
        public int Purse;
        public int PurseDay;
        public List<Order> Open = [];
        public Dictionary<int, Purchases> Purchases = [];
    }
}
