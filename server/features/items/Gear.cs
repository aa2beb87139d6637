/*
 * Makes pieces and keeps them in the player's Wardrobe: Worn holds one to a slot, Spare the others
 * by gid. Give adds to Spare, Wear exchanges between the two, and TakeApart turns spare pieces
 * into money. Spare pieces share the room of Bag and are reported through its NoteChange, while
 * worn ones go out with RolePart.Equip. AddStrength works out what the worn set is worth, and
 * DataOf uses it again for the fight value.
 */
namespace Holm.Server;

/// <summary>Gear: how pieces come about, are worn and taken apart, and what they add. How they grow stands in the other file.</summary>
internal sealed partial class Gear : Feature, IKeeper
{
    /// <summary>
    /// Serves as a count: with fewer pieces worn, AddStrength gives no set bonus.
    /// </summary>
    private const int Slots = (int)EquipPosDefine.EquipShoe;

    private Bag Bag => Use<Bag>();

    public override void Route(Routes routes)
    {
        routes.Keep(BootyItemType.BOOTY_ITEM_TYPE_EQUIP, this);
        routes.Keep(BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP, this);
        routes.On<CSEquipItemAllReadReq, CSEquipItemAllReadRes>(MarkAllSeen);
        routes.On<CSWearEquipReq, CSWearEquipRes>(Wear);
        routes.On<CSEquipDecomposeReq, CSEquipDecomposeRes>(TakeApart);
        routes.On<CSUpEquipLevelReq, CSUpEquipLevelRes>(RaiseLevel);
        routes.On<CSEquipReforgeReq, CSEquipReforgeRes>(RaiseQuality);
        routes.On<CSEquipXilianReq, CSEquipXilianRes>(Reroll);
        routes.On<CSDealXilianResultReq, CSDealXilianResultRes>(AnswerReroll);
    }

    public override void OnCreate(Player player)
    {
        // Walks consecutive parameter ids, each naming a starting piece. One without a row leaves
        // its slot empty.
        for (var slot = FuncIdDef.InitCapEquip; slot <= FuncIdDef.InitShoesEquip; slot++)
            if (Tables.Find<EquipConfig>(Tables.Param(slot)) is { } row)
                player.State<Wardrobe>().Worn[row.Type] = Make(player, (int)row.ItemID, 1, 1, Draws);
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        // Nothing is sent where the count is 0 already.
        if (player.State<Wardrobe>().OreToday == 0)
            return;
        player.State<Wardrobe>().OreToday = 0;
        player.Dirty(RolePart.Equip);
    }

    /// <summary>
    /// Worn pieces don't count, and quality makes no difference.
    /// </summary>
    public long Count(Player player, Gift kind) => player.State<Wardrobe>().Spare.Values.Count(piece => piece.Id == kind.Id);

    public IEnumerable<Gift> Give(Player player, Gift gift)
    {
        // For the fixed kind the gift's id is that of a booty row, which names the piece, its
        // step, level and attributes. For the other kind it is the id of the piece itself.
        var given = gift.Type == BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP ? Tables.Row<EquipBootyConfig>(gift.Id) : null;
        gift = gift with
        {
            Quality = given?.EquipQuality ?? Math.Max(1, gift.Quality),
            Prefix = given?.EquipPrefix ?? Math.Max(1, gift.Prefix),
        };

        // Read once, before the loop, since each piece added takes up an entry. Of 5 pieces with
        // room for 3, three are made here and two go by mail.
        var fitting = Math.Min(gift.Count, Bag.Room(player));
        for (var i = 0; i < fitting; i++)
        {
            var piece = Make(player, (int?)given?.EquipID ?? gift.Id, gift.Quality, gift.Prefix, Draws, given);
            piece.IsNew = true;
            player.State<Wardrobe>().Spare[piece.Gid] = piece;
            Bag.NoteChange(player, piece.Gid);
        }
        // The mailed rest is still a gift and not yet a piece: its gids and drawn attributes don't
        // exist so far.
        if (fitting < gift.Count)
            Bag.Post(player, gift with { Count = gift.Count - fitting });
        return [gift];
    }

    /// <summary>No two pieces are alike, so none is a price.</summary>
    public void Take(Player player, Gift cost) => throw new Refusal(Why.Failed);

    /// <summary>What the player wears, with his gem pages; also for those who look at him.</summary>
    public CSEquipData DataOf(Player player)
    {
        var wardrobe = player.State<Wardrobe>();
        var data = new CSEquipData { IsOpen = player.IsOpen(FuncType.FUNC_TYPE_ROLE).ToFlag(), DailyQiHunNum = (uint)wardrobe.OreToday };
        data.EquipCnt = data.EquipList.Fill(wardrobe.Worn.Values.Select(piece => piece.ToData()));
        Use<Gems>().Fill(player, data);

        // Starts from nothing and adds gear alone, so neither gems nor other features enter this
        // number. Values of 100 at weight 0.5 and 20 at weight 2 give 90.
        var own = new Strength();
        AddStrength(player, own);
        data.FightVal = (uint)Math.Round(Tables.All<AttrDataConfig>().Sum(row => own[(ActorAttrDataType)row.AttrID] * row.FightValWeight));
        return data;
    }

    public override void FillRole(Player player, RolePart parts, CSRoleData data)
    {
        if (parts.HasFlag(RolePart.Equip))
            data.EquipData = DataOf(player);
    }

    public override void AddStrength(Player player, Strength strength)
    {
        var worn = player.State<Wardrobe>().Worn;
        foreach (var (slot, piece) in worn)
        {
            var step = StepOf(piece);
            // A float 0.1 widened straight to double becomes 0.10000000149; by way of decimal it
            // becomes 0.1.
            strength.Add(RowOf(piece).ImpactData, 1 + (double)(decimal)step.LevelParam);
            // Found by slot and level, not by piece, so a level is worth the same on whatever
            // piece the slot holds.
            strength.Add(Tables.Row<EquipUpLevelConfig>(slot, piece.Level).ImpactData);
            // Extras with a Move other than 0 add nothing here. The others grow with the step: 200
            // at a parameter of 0.25 counts as 250.
            foreach (var extra in piece.Extras.Where(extra => extra.Move == 0))
                strength.Add((ActorAttrDataType)extra.Type, (ActorAttrAddType)extra.AddType, extra.Value * (1.0 + step.AttachAttrParam));
        }
        if (worn.Count < Slots)
            return;
        // The weakest decides, in grade and quality separately: pieces of 3/5 and 4/2 together
        // count as 3/2. A pair without a row adds nothing.
        var (grade, quality) = (worn.Values.Min(piece => RowOf(piece).PinJie), worn.Values.Min(piece => piece.Quality));
        strength.Add(Tables.Find<EquipQualitySuitConfig>(grade, quality)?.ImpactData ?? []);
    }

    // The best set that his level allows, in the plainer qualities and half grown.
    public override void MakeUp(Player player, Standing standing)
    {
        var taste = standing.Taste("gear");
        foreach (var slot in Tables.All<EquipConfig>().Where(row => row.WearMinLv <= standing.Level).GroupBy(row => row.Type))
        {
            var row = slot.MaxBy(row => row.PinJie)!;
            // The upper bound passed for quality rises with the player's level: 3 at level 20, and
            // 4 from level 24 on.
            var piece = Make(player, (int)row.ItemID, taste.Between(1, Math.Min(4, 1 + standing.Level / 8)), 1, taste);
            // Set after Make, because the cap depends on the finished piece. Level 20 gives 10, if
            // the cap allows it.
            piece.Level = Math.Clamp(standing.Level / 2, 1, CapOf(piece));
            player.State<Wardrobe>().Worn[slot.Key] = piece;
        }
    }

    private static void MarkAllSeen(Player player, CSEquipItemAllReadReq request, CSEquipItemAllReadRes reply)
    {
        // The client asks this after every push of gear, so it must push none.
        foreach (var piece in player.State<Wardrobe>().Spare.Values)
            piece.IsNew = false;
    }

    /// <summary>
    /// A worn piece isn't found here, so it can't be taken apart before another has replaced it.
    /// </summary>
    private static Piece SpareOf(Player player, uint gid) =>
        player.State<Wardrobe>().Spare.GetValueOrDefault(gid) ?? throw new Refusal(Why.Gone);

    private EquipConfig RowOf(Piece piece) => Tables.Row<EquipConfig>(piece.Id);

    private EquipPrefixParamConfig StepOf(Piece piece) => Tables.Row<EquipPrefixParamConfig>(piece.Quality, piece.Prefix);

    /// <summary>
    /// Only builds the piece; the caller must store it. The counter in the Wardrobe goes up with
    /// each one, so two pieces of a player don't share a gid. The Found values keep the step it
    /// began with, which TakeApart needs after RaiseQuality has changed the other two.
    /// </summary>
    private Piece Make(Player player, int id, int quality, int prefix, Draws draws, EquipBootyConfig? given = null)
    {
        var piece = new Piece
        {
            Gid = ++player.State<Wardrobe>().LastGid,
            Id = id,
            CreateTime = Clock.Now,
            Level = Math.Max(1, (int)(given?.Level ?? 0)),
            Quality = quality,
            Prefix = prefix,
            FoundQuality = quality,
            FoundPrefix = prefix,
        };
        // Needs quality and prefix in place. Given attributes of type 0 are skipped, then draws
        // fill the rest: two given where the step has three means one is drawn.
        piece.Extras = FillUp(piece, given?.EquipExtraAttr.Where(row => row.DataType != 0).Select(ExtraAttr.Of) ?? [], draws);
        return piece;
    }

    // Levels stay with the slot, so that a better piece never costs the player what he has paid for.
    private void Wear(Player player, CSWearEquipReq request, CSWearEquipRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_ROLE);
        var (wardrobe, piece) = (player.State<Wardrobe>(), SpareOf(player, request.ItemGID));
        var row = RowOf(piece);
        Refuse.If(player.Level < row.WearMinLv, Texts.Items.FromLevel, row.WearMinLv);

        // The old piece takes the entry that the new one leaves, so no room need be checked.
        if (wardrobe.Worn.Remove(row.Type, out var old))
        {
            // Old 30 and new 5 change places; old 5 and new 30 stay as they are.
            if (old.Level > piece.Level)
                (old.Level, piece.Level) = (piece.Level, old.Level);
            wardrobe.Spare[old.Gid] = old;
            Bag.NoteChange(player, old.Gid);
        }
        piece.IsNew = false;
        wardrobe.Spare.Remove(piece.Gid);
        wardrobe.Worn[row.Type] = piece;
        // No longer spare by the time the bag is pushed, so it goes out with a count of 0.
        Bag.NoteChange(player, piece.Gid);
        player.Dirty(RolePart.Equip);
        reply.ItemGID = piece.Gid;
    }

    private void TakeApart(Player player, CSEquipDecomposeReq request, CSEquipDecomposeRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_DECOMPOSE);
        Refuse.If(request.EquipCnt < 1);
        var wardrobe = player.State<Wardrobe>();
        // The daily limit depends on the player's present level.
        var limit = (int)Tables.Row<PlayerExpConfig>(player.Level).DailyMaxHunQi;

        var gains = new List<Gift>();
        foreach (var gid in request.EquipList.Take(request.EquipCnt))
        {
            // Pieces leave Spare within the loop, so a gid named twice is refused the second time.
            var piece = SpareOf(player, gid);
            var row = Tables.Row<EquipReforgeConfig>(RowOf(piece).PinJie, piece.FoundQuality, piece.FoundPrefix);
            // With a limit of 100 and 80 gained today, a piece worth 30 brings 20. At the limit it
            // brings 0 but is still taken apart.
            var plain = Math.Clamp(limit - wardrobe.OreToday, 0, row.DecomposeMoneyNum);
            // The share of what was spent on quality stands outside the daily limit. It is rounded
            // down: half of 55 gives 27.
            var returned = (int)MathF.Floor(Tables.RealParam(FuncIdDef.EquipReforgeQiHunBackRate) * piece.OreSpent);
            wardrobe.OreToday += plain;
            gains.Add(Tables.Money((CurrencyType)row.MoneyType, plain + returned));
            wardrobe.Spare.Remove(gid);
            Bag.NoteChange(player, gid);
            reply.EquipList[reply.EquipCnt++] = gid;
        }
        reply.BootyList = player.Wallet.Give(gains).ToAwards();
        // The day's total is sent with the worn gear, so that part must go out although no worn
        // piece has changed.
        player.Dirty(RolePart.Equip);
    }
}
