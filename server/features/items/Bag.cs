namespace Holm.Server;

/// <summary>
/// The bag: goods, gems and weapon elements, each in one pile whose own id is that of its row, and beside them the spare pieces of
/// <see cref="Gear"/>. What finds no room in it comes by mail.
/// </summary>
internal sealed class Bag : Feature, IKeeper
{
    public const int MostEntries = 1023;

    public override void Route(Routes routes)
    {
        routes.Keep(BootyItemType.BOOTY_ITEM_TYPE_GOODS, this);
        routes.Keep(BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT, this);
    }

    public long Count(Player player, Gift kind) => Find(player, kind.Id)?.Count ?? 0;

    public IEnumerable<Gift> Give(Player player, Gift gift)
    {
        var pile = Find(player, gift.Id);
        if (pile == null && Room(player) == 0)
            return Post(player, gift);

        pile ??= player.State<State>().Piles[gift.Id] = new Pile { CreateTime = Clock.Now };
        pile.Count += gift.Count;
        pile.IsNew = true;
        NoteChange(player, (uint)gift.Id);
        return Use<Spares>().PayOut(player, gift, gift.Id);
    }

    public void Take(Player player, Gift cost)
    {
        var piles = player.State<State>().Piles;
        piles[cost.Id].Count -= cost.Count;
        if (piles[cost.Id].Count == 0)
            piles.Remove(cost.Id);
        NoteChange(player, (uint)cost.Id);
    }

    public bool IsLocked(Player player, long id) => Find(player, id)?.IsLocked == true;

    /// <summary>Refuses the request unless the player has such gems or elements.</summary>
    public void SetLocked(Player player, long id, bool isLocked)
    {
        (Find(player, id) ?? throw new Refusal(Why.Gone)).IsLocked = isLocked;
        NoteChange(player, (uint)id);
    }

    /// <summary>The pile is new no longer. The client knows that already.</summary>
    public void MarkSeen(Player player, long id) => Find(player, id)?.IsNew = false;

    /// <summary>How many more entries fit.</summary>
    public int Room(Player player) => Math.Max(0, MostEntries - player.State<State>().Piles.Count - player.State<Wardrobe>().Spare.Count);

    /// <summary>Refuses the request unless all of them fit: for what a player can as well fetch later.</summary>
    public void RequireRoom(Player player, IEnumerable<Gift> gifts) =>
        Refuse.If(gifts.Merged().Sum(EntriesFor(player)) > Room(player), Why.BagFull);

    /// <summary>Mails what doesn't fit.</summary>
    public IEnumerable<Gift> Post(Player player, Gift gift)
    {
        Mailbox.Send(player, FuncIdDef.BagFullSysMailNO, gift);
        return [gift];
    }

    /// <summary>Has a pile or a piece pushed as it is at the end of the request, also one that has left the bag.</summary>
    public void NoteChange(Player player, uint gid)
    {
        player.Note<Changes>().Gids.Add(gid);
        player.Dirty(RolePart.Bag);
    }

    /// <summary>A pile as the protocol shows it; one that is gone has a count of 0.</summary>
    public CSItemData DataOf(Player player, long id)
    {
        var pile = Find(player, id) ?? new Pile();
        var data = new CSItemData
        {
            ItemGID = (uint)id,
            ItemID = (uint)id,
            StackCnt = (uint)pile.Count,
            CreateTime = pile.CreateTime,
        };
        if (Tables.Find<GemBaseConfig>(id) != null)
        {
            data.ItemType = (byte)ItemType.ITEM_GEM;
            data.Detail.GemDetail = new CSGemDetail { IsLock = pile.IsLocked.ToFlag() };
        }
        else if (Tables.Find<WeaponElementBaseConfig>(id) != null)
        {
            data.ItemType = (byte)ItemType.ITEM_WEAPON_ELEMENT;
            data.Detail.WeaponElementDetail = new CSWeaponElementDetail { IsLock = pile.IsLocked.ToFlag(), IsNew = pile.IsNew.ToFlag() };
        }
        else
        {
            data.ItemType = (byte)ItemType.ITEM_GOODS;
            data.Detail.GoodsDetail = new CSGoodsDetail();
        }
        return data;
    }

    public override void FillRole(Player player, RolePart parts, CSRoleData data)
    {
        if (!parts.HasFlag(RolePart.Bag))
            return;

        var isWhole = parts.HasFlag(RolePart.Whole);
        var spare = player.State<Wardrobe>().Spare;
        var gids = isWhole ? player.State<State>().Piles.Keys.Select(id => (uint)id).Concat(spare.Keys) : player.Note<Changes>().Gids;
        data.BagData.IsAll = data.BagData.IsOld = isWhole.ToFlag();
        data.BagData.ItemCnt = data.BagData.ItemData.Fill(
            gids.Select(gid => spare.GetValueOrDefault(gid)?.ToData() ?? DataOf(player, gid))
        );
    }

    private static Pile? Find(Player player, long id) => player.State<State>().Piles.GetValueOrDefault((int)id);

    private static Func<Gift, long> EntriesFor(Player player) =>
        gift =>
            gift.Type switch
            {
                BootyItemType.BOOTY_ITEM_TYPE_EQUIP or BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP => gift.Count,
                BootyItemType.BOOTY_ITEM_TYPE_GOODS or BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT when Find(player, gift.Id) == null => 1,
                _ => 0,
            };

    private sealed class Pile
    {
        public int Count;
        public uint CreateTime;
        public bool IsLocked;
        public bool IsNew;
    }

    [Saved("Bag.State")]
    private sealed class State
    {
        public Dictionary<int, Pile> Piles = [];
    }

    private sealed class Changes
    {
        public SortedSet<uint> Gids = [];
    }
}
