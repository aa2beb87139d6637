namespace Holm.Server;

/// <summary>The player's goods; equal ones lie in one pile, whose own id is that of its row.</summary>
// PENDING(items): gear, gems and elements are only counted, and nothing can be used.
internal sealed class Bag : Feature, IKeeper
{
    public override void Route(Routes routes)
    {
        routes.Keep(BootyItemType.BOOTY_ITEM_TYPE_GOODS, this);
        routes.Keep(BootyItemType.BOOTY_ITEM_TYPE_EQUIP, this);
        routes.Keep(BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP, this);
        routes.Keep(BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT, this);
    }

    public long Count(Player player, Gift kind) => player.State<State>().Piles.GetValueOrDefault(kind.Id);

    public IEnumerable<Gift> Give(Player player, Gift gift)
    {
        Add(player, gift.Id, gift.Count);
        return [gift];
    }

    public void Take(Player player, Gift cost) => Add(player, cost.Id, -cost.Count);

    public override void FillRole(Player player, RolePart parts, CSRoleData data)
    {
        if (!parts.HasFlag(RolePart.Bag))
            return;

        var goods = player.State<State>().Piles.Where(pile => Tables.Find<GoodsConfig>(pile.Key) != null);
        data.BagData.IsAll = data.BagData.IsOld = parts.HasFlag(RolePart.Whole).ToFlag();
        foreach (var (id, count) in goods)
            data.BagData.ItemData[data.BagData.ItemCnt++] = new CSItemData
            {
                ItemGID = (uint)id,
                ItemID = (uint)id,
                StackCnt = (uint)count,
                ItemType = (byte)ItemType.ITEM_GOODS,
                Detail = { GoodsDetail = new CSGoodsDetail() },
            };
    }

    private static void Add(Player player, int id, int count)
    {
        var piles = player.State<State>().Piles;
        piles[id] = piles.GetValueOrDefault(id) + count;
        player.Dirty(RolePart.Bag);
    }

    private sealed class State
    {
        public Dictionary<int, int> Piles = [];
    }
}
