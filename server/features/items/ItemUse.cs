/*
 * Turns goods that a player holds into something else. UseGoods checks the request, finds the
 * effect that On registered for the goods' function type, takes the goods unless the effect does
 * so itself, and puts the gifts into the reply. Merge and TakeApart take goods by a table row and
 * hand the results to Give, which checks for room before anything reaches the wallet. ListReward
 * only reads tables. The effects must be registered before the first use, as Route does for the
 * plain ones through Bring.
 */
namespace Holm.Server;

/// <summary>What is done with goods: using, merging, taking apart, and looking into a box.</summary>
internal sealed class ItemUse : Feature
{
    private const int MostAtOnce = 9999;

    // Of elements, the rare ones come a quarter as often.
    private const int CommonWeight = 4;

    /// <summary>
    /// Keyed by function type. On uses Add, which throws on a second effect for the same type, so
    /// each type has one owner.
    /// </summary>
    private readonly Dictionary<GoodsFuncType, (Effect Run, bool TakesGoods)> m_effects = [];

    /// <summary>Does what so many of the goods do, and tells what the player got.</summary>
    public delegate IEnumerable<Gift> Effect(Player player, GoodsConfig goods, int count);

    /// <summary>For a feature's <see cref="Feature.Route"/>: says what using its goods does. Those of which nobody says it can't be used.</summary>
    /// <param name="takesGoods">False for an effect that takes as many as it needs itself.</param>
    public void On(GoodsFuncType use, Effect effect, bool takesGoods = true) => m_effects.Add(use, (effect, takesGoods));

    /// <summary>The same for goods that are the price of the one thing which they name.</summary>
    public void Unlocks(GoodsFuncType use, Action<Player, long> buy) =>
        On(
            use,
            (player, goods, _) =>
            {
                // The first parameter names the thing to buy. With takesGoods false, UseGoods
                // takes nothing and leaves that to buy; the empty list means the reply shows no
                // gifts.
                buy(player, goods.Func.ArrFuncParam[0]);
                return [];
            },
            takesGoods: false
        );

    public override void Route(Routes routes)
    {
        routes.On<CSItemUseReq, CSItemUseRes>(UseGoods);
        routes.On<CSItemComposeReq, CSItemComposeRes>(Merge);
        routes.On<CSItemDecomposeReq, CSItemDecomposeRes>(TakeApart);
        routes.On<CSGetBootyCfgReq, CSGetBootyCfgRes>(ListReward);

        Bring(GoodsFuncType.GOODS_FUNCTYPE_EXP, Teach);
        // The cast comes before the multiplication, as int would overflow: 300,000 a use times
        // 9,999 uses is 2,999,700,000.
        Bring(GoodsFuncType.GOODS_FUNCTYPE_CURRENCY, (_, param, count) => [Tables.Money((CurrencyType)param[0], (long)param[1] * count)]);
        Bring(GoodsFuncType.GOODS_FUNCTYPE_NORMAL_BOX, (player, param, count) => player.Wallet.Roll(param[0], count));
        Bring(GoodsFuncType.GOODS_FUNCTYPE_SHOW_BOX, (player, param, count) => player.Wallet.Roll(param[0], count));
        Bring(
            GoodsFuncType.GOODS_FUNCTYPE_GET_GEM,
            (_, param, count) => Each(count, () => Gift.Goods(Use<Gems>().Draw(param[0]).ItemID, 1))
        );
        Bring(GoodsFuncType.GOODS_FUNCTYPE_WEAPON_ELEMENT, (_, param, count) => Each(count, () => DrawElement(param[0])));
    }

    /// <summary>
    /// Calls draw anew for every one, so ten uses can bring ten different gifts. Equal ones are
    /// joined later, in Give.
    /// </summary>
    private static List<Gift> Each(int count, Func<Gift> draw) => [.. Enumerable.Range(0, count).Select(_ => draw())];

    private static void RequireCount(long count) => Refuse.Unless(count is >= 1 and <= MostAtOnce);

    /// <summary>An effect that only gives; it is told the goods' parameters.</summary>
    private void Bring(GoodsFuncType use, Func<Player, int[], int, List<Gift>> gifts) =>
        On(use, (player, goods, count) => Give(player, gifts(player, goods.Func.ArrFuncParam, count)));

    /// <summary>
    /// Room is required for the whole list first, so a refusal comes before the wallet has given
    /// any part of it.
    /// </summary>
    private List<Gift> Give(Player player, List<Gift> gifts)
    {
        Use<Bag>().RequireRoom(player, gifts);
        return player.Wallet.Give(gifts.Merged());
    }

    private Gift DrawElement(int quality)
    {
        // Only rows of the asked quality compete. With one common and one rare row the weights are
        // 4 and 1, so the rare one comes once in five draws.
        var rows = Tables.All<WeaponElementBaseConfig>().Where(row => row.Quality == quality);
        return new Gift(
            BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT,
            (int)Draws.Pick(rows, row => row.IsRare == 0 ? CommonWeight : 1).ItemID,
            1
        );
    }

    private List<Gift> Teach(Player player, int[] param, int count)
    {
        // A missing row for the next level means that there is nothing left to learn towards, so
        // the goods are refused instead of wasted.
        Refuse.If(Tables.Find<PlayerExpConfig>(player.Level + 1) == null, Texts.Items.AtTheTop);
        return [Tables.Money(CurrencyType.CURRENCY_EXP, (long)param[0] * count)];
    }

    private void UseGoods(Player player, CSItemUseReq request, CSItemUseRes reply)
    {
        RequireCount(request.ItemNum);
        // The cast to int can't lose anything, because RequireCount has just held the number to 1
        // through 9999.
        var (goods, count) = (Tables.Row<GoodsConfig>(request.ItemID), (int)request.ItemNum);
        var use = (GoodsFuncType)goods.Func.FuncValue;
        // Some goods need several for one use; a zero in the table counts as one, which also keeps
        // the divisions below from dividing by zero. With 3 for each use and 7 asked for, 6 are
        // taken and the effect runs for 2.
        var each = (int)Math.Max(1, goods.UseComposeNeedCnt);
        // The goods that stand for a currency lie in no bag.
        Refuse.If(goods.ItemType == (byte)GoodsTypeDefine.GOODS_TYPE_FOR_SHOW, Texts.Items.CantUse);
        Refuse.If(player.Level < goods.UseLevel, Texts.Items.FromLevel, goods.UseLevel);
        Refuse.If(count < each || player.Wallet.CountGoods(goods.ItemID) < count, Why.NotEnough, goods.NameText);

        // Boxes with a choice need the request itself, which a registered effect isn't given, so
        // they are handled here. For a type nobody registered the lookup yields a null Run, which
        // the next check refuses.
        var (run, takesGoods) = use is GoodsFuncType.GOODS_FUNCTYPE_CUSTOM_BOX or GoodsFuncType.GOODS_FUNCTYPE_MULTI_CUSTOM_BOX
            ? ((_, _, times) => Give(player, Chosen(goods, request, times)), true)
            : m_effects.GetValueOrDefault(use);
        Refuse.If(run == null, Texts.Items.CantUse);
        if (takesGoods)
            player.Wallet.TakeGoods(goods.ItemID, count / each * each);

        reply.BootyAwardList = run(player, goods, count / each).ToAwards();
        reply.ItemGID = reply.ItemID = goods.ItemID;
        reply.ItemNum = request.ItemNum;
        reply.ItemFuncID = goods.Func.FuncValue;
    }

    // The request has pairs of an item, as the player is shown it, and a count.
    private List<Gift> Chosen(GoodsConfig box, CSItemUseReq request, int boxes)
    {
        // For 3 boxes, the values 101, 1, 102, 2 make the pairs (101, 1) and (102, 2), whose
        // counts add up to 3. An odd number of values leaves a chunk of one, which fails the
        // pattern; no pairs at all add up to 0, which is never the number of boxes.
        var pairs = request.Param.Take((int)request.ParamCnt).Chunk(2).ToList();
        Refuse.Unless(pairs.TrueForAll(pair => pair is [_, > 0]) && pairs.Sum(pair => pair[1]) == boxes);
        var offered = Tables.Preview(box.Func.ArrFuncParam[0]).ToList();
        // An item that the box doesn't offer matches no gift and is refused, so the player can't
        // name goods of his own.
        return pairs.ConvertAll(pair =>
            offered.Find(gift => ShownItem(gift) == pair[0]) is { Count: > 0 } gift ? gift.Times(pair[1]) : throw new Refusal(Why.Gone)
        );
    }

    /// <summary>
    /// Must give the same id as the client shows, or Chosen finds no match. A gift without an id is
    /// looked up by its type among the currencies, and gives 0 if no row fits.
    /// </summary>
    private long ShownItem(Gift gift) =>
        gift switch
        {
            { Id: 0 } => Tables.All<CurrencyTypeConfig>().Find(row => row.BootyType == (uint)gift.Type)?.ItemId ?? 0,
            { Type: BootyItemType.BOOTY_ITEM_TYPE_BAG_WEAPON } => Tables.Row<BagWeaponConfig>(gift.Id).ChipItemID,
            { Type: BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP } => Tables.Row<EquipBootyConfig>(gift.Id).EquipID,
            _ => gift.Id,
        };

    private void Merge(Player player, CSItemComposeReq request, CSItemComposeRes reply)
    {
        RequireCount(request.ItemCnt);
        var recipe = Tables.Row<ItemComposeConfig>(request.ItemID);
        // ItemCnt counts the results, not what goes in: with a SrcItemCount of 5, asking for 3
        // takes 15 and gives 3.
        player.Wallet.TakeGoods(recipe.SrcItemID, recipe.SrcItemCount * request.ItemCnt);
        Give(player, [Gift.Goods(recipe.DstItemID, request.ItemCnt)]);
        reply.SuccCnt = request.ItemCnt;
    }

    private void TakeApart(Player player, CSItemDecomposeReq request, CSItemDecomposeRes reply)
    {
        RequireCount(request.StackCnt);
        var goods = Tables.Row<GoodsConfig>(request.ItemGID);
        List<Gift> parts = [];
        // Goods may yield money, an item or both, each multiplied by the number taken apart. If
        // the table names neither, the list stays empty and the request is refused before anything
        // is taken.
        if (goods.DecomposeMoneyCnt > 0)
            parts.Add(Tables.Money((CurrencyType)goods.DecomposeMoneyType, goods.DecomposeMoneyCnt * request.StackCnt));
        if (goods.DecomposeItemCnt > 0)
            parts.Add(Gift.Goods(goods.DecomposeItemID, goods.DecomposeItemCnt * request.StackCnt));
        Refuse.If(parts.Count == 0, Texts.Items.CantUse);
        // Goods tied to a fashion may go only once that fashion has all its stars, since until
        // then they may still be needed.
        Refuse.If(goods.ActiveFashionID != 0 && !Use<Fashions>().HasAllStars(player, goods.ActiveFashionID), Texts.Items.CantUse);

        player.Wallet.TakeGoods(goods.ItemID, request.StackCnt);
        reply.BootyList = Give(player, parts).ToAwards();
    }

    private void ListReward(Player player, CSGetBootyCfgReq request, CSGetBootyCfgRes reply)
    {
        var entries = Tables
            .Group<BootyConfig>(request.BootyID)
            .Select(row => new CSBootyConfigEntry
            {
                BootyID = row.BootyID,
                BootyType = row.BootyType,
                AwardCnt = row.AwardCnt,
                RandParam = row.RandParam,
                MinLevel = row.MinLevel,
                MaxLevel = row.MaxLevel,
                ItemType = row.ItemType,
                ItemID = row.ItemID,
                ItemCnt = row.ItemCnt,
                ItemParam = [.. row.ItemParam],
                BootyQuality = row.BootyQuality,
            });
        // Fill returns how many entries it wrote, and a count of 0 means that no reward has this
        // id.
        reply.BootyCfgCnt = (uint)reply.BootyConfigList.Fill(entries);
        Refuse.If(reply.BootyCfgCnt == 0, Why.Gone);
    }
}
