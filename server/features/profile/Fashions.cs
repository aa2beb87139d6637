/*
 * Keeps which costumes and skins a player owns, wears and has in skill slots, and turns them into
 * strength, looks and battle data. Activate brings one in at star 1, RaiseStar improves it, Wear
 * and TakeOff change the looks, and FillSlot picks whose skill fights. The saved State holds what
 * was gained or chosen; StarOf and Worn add the defaults on top, so reading State alone misses
 * them. Requests that change something mark RolePart.Fashion dirty, and FillRole answers that part
 * with the full description.
 */
namespace Holm.Server;

/// <summary>Costumes and the skins of gun, bag, wall and weapons. Owning one makes stronger, wearing it is for the looks, and its skill needs a slot.</summary>
internal sealed class Fashions : Feature
{
    /// <summary>
    /// For each kind, the function that has to be open to gain it and the parameter that names its
    /// default. Weapon skins have no default, so DefaultOf gives 0 for them. A new kind needs an
    /// entry here, or the lookups by kind throw.
    /// </summary>
    private static readonly Dictionary<FashionType, (FuncType Function, FuncIdDef? Default)> s_kinds = new()
    {
        [FashionType.ClothFashionType] = (FuncType.FUNC_TYPE_FASHION, FuncIdDef.DefaultClothFashionID),
        [FashionType.GunFashionType] = (FuncType.FUNC_TYPE_GUN, FuncIdDef.DefaultGunFashionID),
        [FashionType.BagFashionType] = (FuncType.FUNC_TYPE_BAGWEAPON, FuncIdDef.DefaultBagFashionID),
        [FashionType.WallFashionType] = (FuncType.FUNC_TYPE_CITY_WALL, FuncIdDef.DefaultWallFashionID),
        [FashionType.WeaponFashionType] = (FuncType.FUNC_TYPE_WEAPON_FASHION, null),
    };

    public override void Route(Routes routes)
    {
        routes.On<CSActiveFashionReq, CSActiveFashionRes>(Activate);
        routes.On<CSWearFashionReq, CSWearFashionRes>(Wear);
        routes.On<CSUnWearFashionReq, CSUnWearFashionRes>(TakeOff);
        routes.On<CSUpFashionStarReq, CSUpFashionStarRes>(RaiseStar);
        routes.On<CSEquipFashionBuildReq, CSEquipFashionBuildRes>(FillSlot);
    }

    /// <summary>0 for one that the player doesn't own.</summary>
    public int StarOf(Player player, uint fashion) => IsDefault(fashion) ? 1 : player.State<State>().Stars.GetValueOrDefault(fashion);

    /// <summary>How many the player has besides those that everybody begins with.</summary>
    public static int CountGained(Player player) => player.State<State>().Stars.Count;

    /// <summary>Whether its tokens are of no more use.</summary>
    public bool HasAllStars(Player player, uint fashion) =>
        StarOf(player, fashion) is > 0 and var star && Tables.Find<FashionUpStarConfig>(fashion, star + 1) == null;

    /// <summary>Copies and thread are of use while a costume that takes them lacks a star.</summary>
    public override long? MostUseful(Player player, GoodsConfig goods)
    {
        // Null means that no costume takes this item, 0 that all those that take it are complete.
        // A costume not owned yet counts as lacking a star, so its items stay useful.
        var costumes = Tables.All<FashionUpStarConfig>().FindAll(row => row.Consume.Any(way => way.ItemID == goods.ItemID));
        return costumes.Count == 0 ? null
            : costumes.Exists(row => !HasAllStars(player, row.FashionID)) ? long.MaxValue
            : 0;
    }

    public override void AddStrength(Player player, Strength strength)
    {
        // The battle adds those of gun skins itself.
        foreach (var row in Owned(player).Where(row => KindOf(row) != FashionType.GunFashionType))
            strength.Add(StarRow(player, row.FashionID).ImpactData);
    }

    public override void FillRole(Player player, RolePart parts, CSRoleData data)
    {
        if (parts.HasFlag(RolePart.Fashion))
            data.FashionData = Describe(player);
    }

    /// <summary>All that the player owns, wears and has in slots; others may see it too.</summary>
    public CSFashionData Describe(Player player)
    {
        var data = new CSFashionData();
        data.FashionCount = data.FashionList.Fill(
            Owned(player)
                .Select(row => new CSFashionEntry
                {
                    FashionID = (int)row.FashionID,
                    StarLevel = (byte)StarOf(player, row.FashionID),
                    IsWear = IsWorn(player, row).ToFlag(),
                })
        );
        data.SlotCnt = data.SlotList.Fill(Slots(FashionType.ClothFashionType));
        data.BagFashionSlotCnt = data.BagFashionSlotList.Fill(Slots(FashionType.BagFashionType));
        data.WallFashionSlotCnt = data.WallFashionSlotList.Fill(Slots(FashionType.WallFashionType));
        return data;

        IEnumerable<CSFashionSlotEntry> Slots(FashionType kind) =>
            player
                .State<State>()
                .Slots.Where(slot => slot.Kind == kind)
                .Select(slot => new CSFashionSlotEntry { SlotID = slot.Id, FashionID = (int)slot.Fashion });
    }

    public override void FillLooks(Player player, CSRoleBaseShowData looks)
    {
        looks.ClothID = Worn(player, FashionType.ClothFashionType);
        looks.GunID = Worn(player, FashionType.GunFashionType);
        looks.BagID = Worn(player, FashionType.BagFashionType);
    }

    public override void FillFighter(Player player, ChapterConfig chapter, CSBattlePlayerBaseData fighter)
    {
        fighter.FashionID = Worn(player, FashionType.ClothFashionType);
        fighter.BagFashionID = Worn(player, FashionType.BagFashionType);
        fighter.WallFashionID = Worn(player, FashionType.WallFashionType);
        fighter.GunData.GunFashionID = Worn(player, FashionType.GunFashionType);

        // Every owned gun skin goes along with its star, worn or not, because the battle works out
        // their attributes; of the weapon skins just the worn ones are listed.
        var owned = Owned(player).ToLookup(KindOf);
        fighter.GunData.FashionCnt = (uint)
            fighter.GunData.FashionList.Fill(
                owned[FashionType.GunFashionType]
                    .Select(row => new CSBattleFashionEntry { FashionID = row.FashionID, StarLevel = (uint)StarOf(player, row.FashionID) })
            );
        var weaponSkins = owned[FashionType.WeaponFashionType];
        fighter.WeaponFashionCount = fighter.WeaponFashionList.Fill(
            weaponSkins.Where(row => IsWorn(player, row)).Select(row => new CSWeaponFashionEntry { WeaponFashionID = (int)row.FashionID })
        );

        // Skills come from the costumes in slots and from every owned weapon skin, worn or not, as
        // those need no slot.
        var atWork = player.State<State>().Slots.Select(slot => slot.Fashion).Concat(weaponSkins.Select(row => row.FashionID));
        // StarRow picks the builds for the star reached, and 0 marks an empty place. BuildCnt is
        // the next free index, so entries already there are kept.
        foreach (var build in atWork.SelectMany(fashion => StarRow(player, fashion).BuildID).Where(build => build != 0))
            fighter.BuildList[fighter.BuildCnt++] = build;
    }

    /// <summary>The further he has come, the finer the things that he can choose from.</summary>
    public override void MakeUp(Player player, Standing standing)
    {
        var state = player.State<State>();
        state.Stars.Clear();
        state.Worn.Clear();
        // Skins bound to a weapon are left out; of each other kind one piece is chosen.
        foreach (var kind in Tables.All<FashionConfig>().Where(row => row.WeaponID == 0).GroupBy(KindOf))
        {
            // Every 6 levels open one more quality: level 5 allows up to 1, level 12 up to 3.
            var within = kind.Where(row => row.Quality <= 1 + standing.Level / 6).ToList();
            var chosen = standing.Taste($"fashion {kind.Key}").OneOf(within);
            // A default is owned and worn without an entry, so there is nothing to write for it.
            if (IsDefault(chosen.FashionID) || !player.IsOpen(s_kinds[kind.Key].Function))
                continue;
            state.Stars[chosen.FashionID] = 1;
            state.Worn.Add(chosen.FashionID);
        }
    }

    private void Activate(Player player, CSActiveFashionReq request, CSActiveFashionRes reply)
    {
        var row = Tables.Row<FashionConfig>(reply.FashionID = request.FashionID);
        player.RequireOpen(s_kinds[KindOf(row)].Function);
        // Defaults count as owned here, as StarOf gives them 1.
        Refuse.If(StarOf(player, row.FashionID) > 0, Why.Owned);
        Refuse.If(row.ShowType == (byte)FashionShowType.Hide, Why.Gone);

        player.Wallet.TakeGoods(row.ActiveItemID, row.ActiveItemCnt);
        player.State<State>().Stars[row.FashionID] = 1;
        player.Dirty(RolePart.Fashion);
    }

    private void Wear(Player player, CSWearFashionReq request, CSWearFashionRes reply)
    {
        var row = RequireOwned(player, reply.FashionID = request.FashionID);
        var worn = player.State<State>().Worn;
        // Leaves one worn for each pair of kind and weapon: a skin for another weapon stays, one
        // for the same weapon goes. The costume itself goes too if it was worn, so the Add below
        // makes no double, and ids without a table row are dropped.
        worn.RemoveAll(other =>
            Tables.Find<FashionConfig>(other) is not { } rival || (rival.FashionType, rival.WeaponID) == (row.FashionType, row.WeaponID)
        );
        worn.Add(row.FashionID);
        player.Dirty(RolePart.Fashion);
    }

    /// <summary>The default takes its place, and so can't be taken off itself.</summary>
    private void TakeOff(Player player, CSUnWearFashionReq request, CSUnWearFashionRes reply)
    {
        var row = RequireOwned(player, reply.FashionID = request.FashionID);
        Refuse.If(IsDefault(row.FashionID), Texts.Profile.KeepDefault);
        // Remove gives false for a costume that isn't in the list, and that refuses the request.
        Refuse.Unless(player.State<State>().Worn.Remove(row.FashionID));
        player.Dirty(RolePart.Fashion);
    }

    /// <summary>Paid with tokens where they suffice, else in the other way.</summary>
    private void RaiseStar(Player player, CSUpFashionStarReq request, CSUpFashionStarRes reply)
    {
        var fashion = RequireOwned(player, reply.FashionID = request.FashionID).FashionID;
        // The row of the present star holds the price of the next one, as a choice of ways of
        // which one is paid.
        var ways = StarRow(player, fashion)
            .Consume.Where(way => way.ItemID != 0)
            .Select(way => Gift.Goods(way.ItemID, way.ItemCnt))
            .ToList();
        Refuse.If(HasAllStars(player, fashion) || ways.Count == 0, Why.AtTheTop);

        // Takes the first way that the wallet can cover, in the table's order. When it can cover
        // none, ways[0] is still passed to Take.
        player.Wallet.Take(ways.FirstOrDefault(player.Wallet.Has, ways[0]));
        player.State<State>().Stars[fashion]++;
        player.Dirty(RolePart.Fashion);
        // After the very last star thread is left over.
        Use<Spares>().Clear(player);
    }

    private void FillSlot(Player player, CSEquipFashionBuildReq request, CSEquipFashionBuildRes reply)
    {
        var place = Tables.Row<FashionSlotConfig>(request.SlotID, request.FashionType);
        Refuse.If(player.Level < place.UnlockParam, Texts.Items.FromLevel, place.UnlockParam);
        var (slots, kind) = (player.State<State>().Slots, (FashionType)place.Type);
        // Emptied before the checks, so that a costume may be put into its own slot again without
        // counting as a double. Slot ids count within their kind, so both are compared.
        slots.RemoveAll(slot => slot.Kind == kind && slot.Id == place.SlotID);
        player.Dirty(RolePart.Fashion);
        // A request with 0 just empties the slot.
        if (request.FashionID == 0)
            return;

        var row = RequireOwned(player, request.FashionID);
        var hasSkill = !IsDefault(row.FashionID) && StarRow(player, row.FashionID).BuildID.Any(build => build != 0);
        // The costume must be of the slot's kind, have a skill at its present star and stand in no
        // other slot.
        Refuse.Unless(KindOf(row) == kind && hasSkill && !slots.Exists(slot => slot.Fashion == row.FashionID));
        slots.Add(new Slot(kind, place.SlotID, row.FashionID));
    }

    private FashionConfig RequireOwned(Player player, int fashion)
    {
        var row = Tables.Row<FashionConfig>(fashion);
        Refuse.If(StarOf(player, row.FashionID) == 0, TextDefine.ID_LABEL_SETTING_HERO_UNACTIVE);
        return row;
    }

    private IEnumerable<FashionConfig> Owned(Player player) => Tables.All<FashionConfig>().Where(row => StarOf(player, row.FashionID) > 0);

    /// <summary>
    /// Meant for owned costumes; one that isn't owned would be looked up with star 0.
    /// </summary>
    private FashionUpStarConfig StarRow(Player player, uint fashion) => Tables.Row<FashionUpStarConfig>(fashion, StarOf(player, fashion));

    /// <summary>
    /// Several weapon skins can be worn at once, one for each weapon, so they are looked up in the
    /// list. For the other kinds Worn gives the one answer, with the default where the list has
    /// none.
    /// </summary>
    private bool IsWorn(Player player, FashionConfig row) =>
        row.WeaponID != 0 ? player.State<State>().Worn.Contains(row.FashionID) : Worn(player, KindOf(row)) == row.FashionID;

    /// <summary>
    /// An id that the table doesn't know matches no kind and is passed over.
    /// </summary>
    private uint Worn(Player player, FashionType kind) =>
        player
            .State<State>()
            .Worn.FirstOrDefault(fashion => Tables.Find<FashionConfig>(fashion)?.FashionType == (byte)kind, DefaultOf(kind));

    private uint DefaultOf(FashionType kind) => s_kinds[kind].Default is { } param ? (uint)Tables.Param(param) : 0;

    private bool IsDefault(uint fashion) => Tables.Find<FashionConfig>(fashion) is { } row && DefaultOf(KindOf(row)) == fashion;

    private static FashionType KindOf(FashionConfig row) => (FashionType)row.FashionType;

    private readonly record struct Slot(FashionType Kind, int Id, uint Fashion);

    /// <summary>The defaults are owned without standing here, and worn while nothing else of their kind is.</summary>
    [Saved("Fashions.State")]
    private sealed class State
    {
        /// <summary>
        /// From costume to star, beginning at 1; no entry means that it isn't owned, unless it is a
        /// default.
        /// </summary>
        public Dictionary<uint, int> Stars = [];
        /// <summary>
        /// At most one for each pair of kind and weapon, as Wear keeps it.
        /// </summary>
        public List<uint> Worn = [];
        /// <summary>
        /// At most one entry for each pair of Kind and Id, and none for an empty slot.
        /// </summary>
        public List<Slot> Slots = [];
    }
}
