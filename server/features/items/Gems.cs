/*
 * Keeps the list of filled holes on the player's gem pages and the number of the page in use. A
 * hole holds just a gem's id, while the gems are counted in the piles of Bag. Only the page in use
 * adds strength and goes into battle. Requests reach the state through Change, which marks the
 * gear part for sending, as Fill writes the pages into it. Merge and Reroll ask Spare how many
 * gems they may use up.
 */
namespace Holm.Server;

/// <summary>The gem pages. An inlaid gem stays in its pile and serves all pages; of a pile that is inlaid or locked one is never spent.</summary>
internal sealed class Gems : Feature
{
    /// <summary>
    /// Both count from 1. ChangePage and Inlay hold requests to these ranges.
    /// </summary>
    private const int Pages = 3,
        Holes = 5;

    private Bag Bag => Use<Bag>();

    public override void Route(Routes routes)
    {
        routes.On<CSGemInlayReq, CSGemInlayRes>(Inlay);
        routes.On<CSGemRemoveReq, CSGemRemoveRes>(Remove);
        routes.On<CSChangeUsingPageReq, CSChangeUsingPageRes>(ChangePage);
        routes.On<CSGemLockReq, CSGemLockRes>(Lock);
        routes.On<CSGemComposeReq, CSGemComposeRes>(Merge);
        routes.On<CSGemRollReq, CSGemRollRes>(Reroll);
    }

    public override void AddStrength(Player player, Strength strength)
    {
        var gems = InUse(player).Select(hole => RowOf(hole.Gem)).ToList();
        strength.Add(gems.Select(gem => gem.Attr));
        // A gem with attribute type 0 has its worth added as plain power instead; for the others
        // FightVal is left out.
        strength.MorePower += gems.Where(gem => gem.Attr.DataType == 0).Sum(gem => gem.FightVal);
    }

    // All that a gem does beyond its attribute the battle works out itself.
    public override void FillFighter(Player player, ChapterConfig chapter, CSBattlePlayerBaseData fighter)
    {
        var data = fighter.BattleEquipGemData;
        data.GemCnt = data.GemList.Fill(InUse(player).Select(hole => new CSBattleInlayGemEntry { ItemID = hole.Gem }));
    }

    public void Fill(Player player, CSEquipData data)
    {
        var state = player.State<State>();
        data.UsingPageID = state.Page;
        // Each page is sent even when empty, but within a page only the slots that hold a gem.
        data.GemPageCnt = data.GemPageData.Fill(Enumerable.Range(1, Pages).Select(PageData));

        CSGemPageData PageData(int page)
        {
            var filled = new CSGemPageData { GemPageID = page };
            filled.GemPageEquipCnt = filled.GemPageEquipData.Fill(
                state.Inlaid.Where(hole => hole.Page == page).GroupBy(hole => hole.Slot).Select(SlotData)
            );
            return filled;
        }

        CSEquipGemData SlotData(IGrouping<int, Hole> slot)
        {
            var filled = new CSEquipGemData { Type = slot.Key };
            filled.GemCnt = filled.GemList.Fill(
                slot.Select(hole => new CSEquipInlayGemEntry { OrderID = hole.Order, GemData = Bag.DataOf(player, hole.Gem) })
            );
            return filled;
        }
    }

    /// <summary>Any gem of a quality; of one slot, if one is named.</summary>
    public GemBaseConfig Draw(int quality, int slot = 0) => OneOf(gem => gem.Quality == quality && (slot == 0 || gem.BindPart == slot));

    private static IEnumerable<Hole> InUse(Player player) =>
        player.State<State>().Inlaid.Where(hole => hole.Page == player.State<State>().Page);

    /// <summary>The pages, for a request that is about to change something of the gems.</summary>
    private static State Change(Player player)
    {
        // Comes before the handlers change anything. The gear part is marked even where a later
        // check refuses.
        player.RequireOpen(FuncType.FUNC_TYPE_GEM);
        player.Dirty(RolePart.Equip);
        return player.State<State>();
    }

    /// <summary>
    /// Hole compares by value, so page, slot, order and gem must all match what is set. The piles
    /// aren't touched, as the gem had not left its own.
    /// </summary>
    private static void Remove(Player player, CSGemRemoveReq request, CSGemRemoveRes reply) =>
        Refuse.Unless(
            Change(player).Inlaid.Remove(new Hole((int)request.Page, (int)request.Part, (int)request.OrderID, (int)request.ItemID)),
            Why.Gone
        );

    private static void ChangePage(Player player, CSChangeUsingPageReq request, CSChangeUsingPageRes reply)
    {
        Refuse.Unless(request.Page is >= 1 and <= Pages);
        Change(player).Page = (int)request.Page;
    }

    private GemBaseConfig RowOf(long id) => Tables.Row<GemBaseConfig>(id);

    /// <summary>
    /// Refuses where nothing fits, so a draw has at least one row to choose from.
    /// </summary>
    private GemBaseConfig OneOf(Predicate<GemBaseConfig> fits) =>
        Tables.All<GemBaseConfig>().FindAll(fits) is { Count: > 0 } rows ? Draws.OneOf(rows) : throw new Refusal(Why.Gone);

    /// <summary>
    /// What may be spent. A pile of 5 has 4 to spare whether it is locked, inlaid on one page or on
    /// all three, because one gem serves them all.
    /// </summary>
    private long Spare(Player player, int id)
    {
        var isKept = Bag.IsLocked(player, id) || player.State<State>().Inlaid.Exists(hole => hole.Gem == id);
        return player.Wallet.CountGoods(id) - (isKept ? 1 : 0);
    }

    /// <summary>The kinds of the gems in the other holes of its slot.</summary>
    private List<int> KindsBeside(State state, Hole hole) =>
        [
            .. state
                .Inlaid.Where(other => (other.Page, other.Slot) == (hole.Page, hole.Slot) && other.Order != hole.Order)
                .Select(other => RowOf(other.Gem).GemType),
        ];

    private void Inlay(Player player, CSGemInlayReq request, CSGemInlayRes reply)
    {
        var (state, gem) = (Change(player), RowOf(request.ItemID));
        var hole = new Hole((int)request.Page, (int)request.Part, (int)request.OrderID, gem.ItemID);
        // A gem fits only the slot its row binds it to.
        Refuse.Unless(hole is { Page: >= 1 and <= Pages, Order: >= 1 and <= Holes } && hole.Slot == gem.BindPart);
        // Asks for the whole count and not for Spare, so the last gem, already set on one page,
        // can be set on another too.
        Refuse.If(player.Wallet.CountGoods(gem.ItemID) == 0, Why.NotEnough, gem.Name);
        // Within one slot of a page each kind may stand once. The hole itself is left out of the
        // comparison, so a gem can give way to another of its kind.
        Refuse.If(KindsBeside(state, hole).Contains(gem.GemType), Texts.Items.GemKindAlreadySet);

        // Putting the new gem into the copy makes the comparison ignore the gem, so whatever fills
        // this hole goes. That keeps one gem to a hole.
        state.Inlaid.RemoveAll(other => other with { Gem = hole.Gem } == hole);
        state.Inlaid.Add(hole);
    }

    private void Lock(Player player, CSGemLockReq request, CSGemLockRes reply)
    {
        // The lock works through Spare, which holds one gem back, and through OnlyHoleOf. Gems
        // stay in their holes.
        Change(player);
        Bag.SetLocked(player, RowOf(request.ItemID).ItemID, request.IsLock != 0);
    }

    private void Merge(Player player, CSGemComposeReq request, CSGemComposeRes reply)
    {
        Change(player);
        // All is paid before anything is made, so that no gem of this request goes into another.
        var made = request.GroupList.Take(request.GroupCnt).SelectMany(group => Merge(player, group)).ToList();
        // Happens when no group fills a batch; nothing has been paid then.
        Refuse.If(made.Count == 0, Texts.Items.NoGemsToMerge);

        var gifts = made.Select(gem => Gift.Goods(gem.ItemID, 1)).Merged().ToList();
        // Comes after paying, so that piles used up by this request have already made room.
        Bag.RequireRoom(player, gifts);
        player.Wallet.Give(gifts);
        reply.GemCnt = reply.GemList.Fill(gifts.Select(gift => Bag.DataOf(player, gift.Id)));
    }

    // What doesn't fill a batch stays in the bag.
    private List<GemBaseConfig> Merge(Player player, CSGemComposeGroup group)
    {
        var rule = Tables.Row<GemComposeConfig>(group.ComposeQuality);
        var costs = group.CostList.Take(group.CostCnt).ToList();
        // Whole batches only. If 3 are needed and 4 and 4 are offered, 8 / 3 makes 2 batches
        // costing 6: 4 from the first and 2 from the second.
        var batches = costs.Sum(cost => cost.CostNum) / rule.NeedNum;
        var unpaid = batches * rule.NeedNum;
        foreach (var cost in costs)
        {
            var gem = RowOf(cost.CostItem);
            // Checked for each cost, even one from which nothing is left to take.
            Refuse.Unless(cost.CostNum > 0 && gem.Quality == rule.NeedQuality && gem.BindPart == group.ComposePart);
            // Asked after the earlier costs are paid, so a gem listed twice is measured against
            // what is left.
            Refuse.If(cost.CostNum > Spare(player, gem.ItemID), Why.NotEnough, gem.Name);
            var paid = Math.Min(unpaid, cost.CostNum);
            player.Wallet.TakeGoods(gem.ItemID, paid);
            unpaid -= paid;
        }
        // Each batch draws for itself, so two batches may yield different gems.
        return [.. Enumerable.Range(0, batches).Select(_ => Draw(rule.Quality, group.ComposePart))];
    }

    // A spare gem is rolled where there is one. Else the new gem takes the hole of the old, and so must be of a kind that fits there.
    private void Reroll(Player player, CSGemRollReq request, CSGemRollRes reply)
    {
        var (state, gem) = (Change(player), RowOf(request.ItemID));
        var rule = Tables.Row<GemRollConfig>(gem.Quality);
        Refuse.Unless(rule.CanRoll == 1);
        // With none to spare, the one gem left must be inlaid, and OnlyHoleOf refuses the other
        // cases.
        var hole = Spare(player, gem.ItemID) > 0 ? null : OnlyHoleOf(player, gem);
        var taken = hole == null ? [] : KindsBeside(state, hole);
        // Drawn before anything is paid, so a request for which no gem fits costs nothing.
        var rolled = OneOf(other =>
            (other.Quality, other.BindPart) == (gem.Quality, gem.BindPart) && other != gem && !taken.Contains(other.GemType)
        );

        player.Wallet.TakeGoods(rule.CostItemID, rule.CostItemNum);
        player.Wallet.TakeGoods(gem.ItemID, 1);
        // Follows the taking of the old gem: in a full bag, the last of a pile frees the very
        // entry that the new gem needs.
        Bag.RequireRoom(player, [Gift.Goods(rolled.ItemID, 1)]);
        player.Wallet.GiveGoods(rolled.ItemID, 1);
        // Put back at the same index, with page, slot and order unchanged.
        if (hole != null)
            state.Inlaid[state.Inlaid.IndexOf(hole)] = hole with { Gem = rolled.ItemID };

        // The window must know its new gem before it hears that the old one is gone.
        reply.NewGem = Bag.DataOf(player, rolled.ItemID);
        player.Reply();
    }

    private Hole OnlyHoleOf(Player player, GemBaseConfig gem)
    {
        var state = player.State<State>();
        var holes = state.Inlaid.FindAll(hole => hole.Gem == gem.ItemID);
        Refuse.If(Bag.IsLocked(player, gem.ItemID), Texts.Items.GemLocked);
        Refuse.If(holes.Count == 0, Why.NotEnough, gem.Name);
        // Replacing the gem would otherwise leave a page not in use pointing at a gem the player
        // no longer has.
        Refuse.If(holes.Exists(hole => hole.Page != state.Page), Texts.Items.GemUsedElsewhere);
        // There is just one: a gem fits a single slot, and a slot of a page takes a kind once.
        return holes[0];
    }

    /// <summary>
    /// A record because Remove, Inlay and Reroll rely on comparison by value. Gem is the id of a
    /// row and of its pile, not of one particular gem.
    /// </summary>
    private sealed record Hole(int Page, int Slot, int Order, int Gem);

    [Saved("Gems.State")]
    private sealed class State
    {
        /// <summary>
        /// Pages count from 1, so the default of 0 would match no hole.
        /// </summary>
        public int Page = 1;
        public List<Hole> Inlaid = [];
    }
}
