/*
 * Sells bags made of boxes, each box giving one content. Choose records the player's picks,
 * ChosenOf turns them into the goods of a box, and Hand gives these for all boxes of the bag. Paid
 * bags arrive through Offer and free ones through TakeFree, and both pass RequireLeft, which asks
 * for an open activity and a purchase left. The layout of the bags is sent apart from the player's
 * counts and picks, and Tell repeats only the latter.
 */
namespace Holm.Server;

/// <summary>Gift bags with a fixed first box, and others of which the player chooses one content each: until he does, the first.</summary>
internal sealed class CustomBags : Feature, ISeller
{
    private const ActivityType Activity = ActivityType.ACTIVITY_TYPE_CUSTOM_BAG;
    private const int FixedBox = 1;
    private const int ChoiceBox = 2;

    public override void Route(Routes routes)
    {
        routes.On<CSCustomBagDataReq, CSCustomBagDataRes>((player, _, reply) => Describe(player, reply));
        routes.On<CSChangeCustomBagReq, CSChangeCustomBagRes>(Choose);
        routes.On<CSGetCustomBagFreeAwardReq, CSGetCustomBagFreeAwardRes>(TakeFree);
    }

    public override void OnEnter(Player player)
    {
        player.PushRules(() =>
        {
            var config = new CSNotifyCustomBagConfig();
            config.BagCnt = (uint)config.BagData.Fill(Tables.All<CustomBagConfig>().Select(Describe));
            return config;
        });
        Tell(player);
    }

    public override void OnRunEnd(Player player, Run run)
    {
        if (run.Type != Activity)
            return;
        // The picks are kept for the next run; only the purchase counts start again.
        player.State<State>().Bought.Clear();
        player.Later(Tell);
    }

    public Sale? Offer(Player player, int goodsId)
    {
        if (Tables.All<CustomBagConfig>().Find(row => row.GoodsID == goodsId) is not { } bag)
            return null;
        RequireLeft(player, bag);
        // The picks are read when this action runs, not when the sale is offered. IsShown is
        // false, and the gifts are pushed in a message of their own.
        return new(
            () =>
            {
                var given = Hand(player, bag);
                player.Push(new CSNotifyCustomBagBuySuccAward { BootyAwardList = given.ToAwards() });
                return given;
            },
            IsShown: false
        );
    }

    private static int TypeOf(CustomBagBoxConfig box) => box.BoxID == 1 ? FixedBox : ChoiceBox;

    /// <summary>The client files a bag's contents by their ids alone, so no two of its boxes share one.</summary>
    private static IEnumerable<(uint Id, ResGoods Goods)> ContentsOf(CustomBagBoxConfig box) =>
        box.Contents.Where(goods => goods.Count > 0).Select((goods, i) => ((uint)(box.BoxID * 10 + i), goods));

    /// <summary>
    /// Falls back to the first content when nothing is picked, or when the picked id is no longer
    /// in the box. The fallback is worked out in either case, so a box needs at least one content
    /// with a count above 0.
    /// </summary>
    private static (uint Id, ResGoods Goods) ChosenOf(Player player, CustomBagBoxConfig box) =>
        ContentsOf(box)
            .FirstOrDefault(content => player.State<State>().Chosen.Contains(new(box.BagID, content.Id)), ContentsOf(box).First());

    /// <summary>
    /// A bag with no matching goods, as a free one has, shows a price of 0.
    /// </summary>
    private uint PriceOf(CustomBagConfig bag) => (uint)(Tables.Find<MoneyGoodsConfig>(bag.GoodsID)?.Price ?? 0);

    private void RequireLeft(Player player, CustomBagConfig bag)
    {
        Calendar.Require(player, Activity);
        Refuse.If(player.State<State>().Bought.GetValueOrDefault(bag.BagID) >= bag.Limit, Why.SoldOut);
    }

    private void Choose(Player player, CSChangeCustomBagReq request, CSChangeCustomBagRes reply)
    {
        Calendar.Require(player, Activity);
        var (box, chosen) = (Tables.Row<CustomBagBoxConfig>(request.BagID, request.ItemBoxID), player.State<State>().Chosen);
        // The fixed box cannot be changed, and the content must belong to this very box.
        Refuse.Unless(TypeOf(box) == ChoiceBox && ContentsOf(box).Any(content => content.Id == request.BootyID));
        // The old pick has to go before the new one is added, or the box would hold two and
        // ChosenOf would return whichever comes first in the box. If the old one was just the
        // fallback, there is nothing to remove and this does nothing.
        chosen.Remove(new(box.BagID, ChosenOf(player, box).Id));
        chosen.Add(new(box.BagID, request.BootyID));
        reply.BagID = request.BagID;
        player.Later(Tell);
    }

    private void TakeFree(Player player, CSGetCustomBagFreeAwardReq request, CSGetCustomBagFreeAwardRes reply)
    {
        var bag = Tables.Row<CustomBagConfig>(request.BagID);
        // Only a bag without goods is free; the others must come through a payment.
        Refuse.If(bag.GoodsID != 0);
        RequireLeft(player, bag);
        reply.BootyAwardList = Hand(player, bag).ToAwards();
    }

    private List<Gift> Hand(Player player, CustomBagConfig bag)
    {
        var bought = player.State<State>().Bought;
        // Free and paid bags are counted alike, against the Limit of the bag.
        bought[bag.BagID] = bought.GetValueOrDefault(bag.BagID) + 1;
        player.Later(Tell);
        return player.Wallet.Give(Tables.GiftsOf(Tables.Group<CustomBagBoxConfig>(bag.BagID).Select(box => ChosenOf(player, box).Goods)));
    }

    private CSCustomBagDataEntry Describe(CustomBagConfig bag)
    {
        var entry = new CSCustomBagDataEntry
        {
            BagID = (uint)bag.BagID,
            GoodName = bag.Name,
            Price = PriceOf(bag),
            LimitBuyCnt = bag.Limit,
        };
        entry.ItemBoxCnt = (uint)entry.ItemBoxList.Fill(Tables.Group<CustomBagBoxConfig>(bag.BagID).Select(Describe));
        return entry;
    }

    private CSItemBoxEntry Describe(CustomBagBoxConfig box)
    {
        var entry = new CSItemBoxEntry { ItemBoxID = (uint)box.BoxID, ItemBoxType = TypeOf(box) };
        // A content's id is ten times the BoxID plus its position among the contents with a count
        // above 0: the third in box 2 is 22. An eleventh would get 30, the first id of box 3, so a
        // box can hold ten at most. Reordering the contents changes what saved picks mean.
        entry.BootyCnt = entry.BootyData.Fill(
            ContentsOf(box).Select(content => new CSItemContentEntry { BootyID = content.Id, BootyList = Tables.AwardsOf(content.Goods) })
        );
        return entry;
    }

    private void Describe(Player player, CSCustomBagDataRes data) =>
        data.BuyBagCnt = (uint)data.BuyBagData.Fill(Tables.All<CustomBagConfig>().Select(bag => StateOf(player, bag)));

    private CSBuyDataEntry StateOf(Player player, CustomBagConfig bag)
    {
        // A lookup gives an empty sequence for a type that no box has, so both lists below can be
        // filled without a check.
        var boxes = Tables
            .Group<CustomBagBoxConfig>(bag.BagID)
            .ToLookup(
                TypeOf,
                box => new CSCustomBagBootyEntry
                {
                    ItemID = ChosenOf(player, box).Id,
                    ItemBoxID = (uint)box.BoxID,
                    ItemBoxType = (uint)TypeOf(box),
                }
            );
        var entry = new CSBuyDataEntry
        {
            BagID = (uint)bag.BagID,
            Price = PriceOf(bag),
            BuyCnt = player.State<State>().Bought.GetValueOrDefault(bag.BagID),
        };
        entry.FixBoxCnt = entry.FixBoxData.Fill(boxes[FixedBox]);
        entry.OptBoxCnt = entry.OptBoxData.Fill(boxes[ChoiceBox]);
        return entry;
    }

    private void Tell(Player player)
    {
        var data = new CSCustomBagDataRes();
        Describe(player, data);
        player.Push(data);
    }

    /// <summary>
    /// The set finds picks by value, which a record provides. The bag is part of it because content
    /// ids repeat from one bag to the next.
    /// </summary>
    private sealed record Choice(int Bag, uint Content);

    [Saved("CustomBags.State")]
    private sealed class State
    {
        public Dictionary<int, int> Bought = [];
        public HashSet<Choice> Chosen = [];
    }
}
