/*
 * Keeps each player's pets in one saved list, where a pet's Slot also says whether it fights. Pets
 * come in through Adopt, called by Activate for tags and by Unpack for whole pets, and grow
 * through RaiseLevel and RaiseStar. AttrsOf turns level and star into attributes, for the
 * captain's strength and for the power shown. After a request the changed roster goes out through
 * TellPets, and a changed line-up through TellLineUp.
 */
namespace Holm.Server;

/// <summary>Pets: each that is owned makes its captain stronger, and those of the line-up come along into battle.</summary>
internal sealed class Pets : Feature, ICardFiller
{
    public override void Route(Routes routes)
    {
        routes.On<CSPetActiveReq, CSPetActiveRes>(Activate);
        routes.On<CSPetUpLevelReq, CSPetUpLevelRes>(RaiseLevel);
        routes.On<CSPetUpStarReq, CSPetUpStarRes>(RaiseStar);
        routes.On<CSPetBattleReq, CSPetBattleRes>(LineUp);
        Use<ItemUse>().On(GoodsFuncType.GOODS_FUNCTYPE_PET, Unpack);
    }

    /// <summary>
    /// The cast to uint? makes Max return null for an empty list instead of throwing, and that
    /// becomes 0.
    /// </summary>
    public static uint HighestLevel(Player player) => player.State<State>().Pets.Max(pet => (uint?)pet.Level) ?? 0;

    public static uint MostStars(Player player) => player.State<State>().Pets.Max(pet => (uint?)pet.Star) ?? 0;

    // The client builds its roster from the first of these, so it is sent even when it is empty.
    public override void OnEnter(Player player)
    {
        TellPets(player);
        TellLineUp(player);
    }

    public override void AddStrength(Player player, Strength strength) => strength.Add(player.State<State>().Pets.SelectMany(AttrsOf));

    public override void FillFighter(Player player, ChapterConfig chapter, CSBattlePlayerBaseData fighter) =>
        fighter.BattlePetData.PetCnt = fighter.BattlePetData.PetList.Fill(
            Fighting(player)
                .Select(pet => new CSBattlePetEntry
                {
                    SlotID = pet.Slot,
                    PetID = pet.Id,
                    Star = (byte)pet.Star,
                })
        );

    public void FillCard(Player player, CSPublicRoleData card) => card.PetData = ListOf(Fighting(player));

    public override void MakeUp(Player player, Standing standing)
    {
        var pets = player.State<State>().Pets;
        // Cleared before the check, so that a made-up player whose pets aren't open yet ends up
        // with none.
        pets.Clear();
        if (!player.IsOpen(FuncType.FUNC_TYPE_PET))
            return;
        var kinds = standing.Taste("pets").Shuffled(Tables.All<PetBaseConfig>().Where(kind => kind.ShowType == 0));
        // Zip gives each open slot a different kind and stops at the shorter of the two, so it
        // never runs out of kinds.
        foreach (var (slot, kind) in Tables.All<PetSlotConfig>().Where(slot => slot.UnLockLevel <= standing.Level).Zip(kinds))
        {
            var pet = Pet.Of(kind);
            pet.Slot = slot.SlotID;
            // Pet.Of has set the star, so StarOf can find the limit. Level 50 gives 16 unless the
            // star allows less, and level 2 gives 0, raised to 1.
            pet.Level = (uint)Math.Clamp(standing.Level / 3, 1, StarOf(pet).MaxLevelLimit);
            pets.Add(pet);
        }
    }

    /// <summary>So many tags as it takes to call the pet and give it all stars.</summary>
    public override long? MostUseful(Player player, GoodsConfig goods)
    {
        if (goods.Func.FuncValue != (int)GoodsFuncType.GOODS_FUNCTYPE_PET_CHIP)
            return null;
        var kind = Tables.Row<PetBaseConfig>(goods.Func.ArrFuncParam[0]);
        var owned = Find(player, kind.PetID);
        var star = owned?.Star ?? (uint)kind.InitStar;
        // A row holds the price of leaving its star, so the present star counts too. At star 3,
        // with 20 tags on row 3, 30 on row 4 and none on row 5, the sum is 50; a pet not yet owned
        // adds ActiveItemCnt.
        var steps = Tables.All<PetUpStarConfig>().Where(step => step.PetID == kind.PetID && step.PetStar >= star);
        return (owned == null ? kind.ActiveItemCnt : 0) + steps.Sum(static step => step.CostItemCnt);
    }

    private static Pet? Find(Player player, uint id) => player.State<State>().Pets.Find(pet => pet.Id == id);

    private static Pet Owned(Player player, uint id)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_PET);
        return Find(player, id) ?? throw new Refusal(Texts.Pets.NotYours);
    }

    private static IEnumerable<Pet> Fighting(Player player) =>
        player.State<State>().Pets.Where(pet => pet.Slot != 0).OrderBy(pet => pet.Slot);

    private static void TellLineUp(Player player)
    {
        var data = new CSNotifyPetBattleData();
        data.BattleCnt = (uint)
            data.BattleList.Fill(Fighting(player).Select(pet => new CSPetBattleEntry { PetID = pet.Id, SlotID = pet.Slot }));
        player.Push(data);
    }

    private void Activate(Player player, CSPetActiveReq request, CSPetActiveRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_PET);
        var kind = Tables.Row<PetBaseConfig>(request.PetID);
        // Refused before paying, which also keeps the list to one pet of a kind, as Find relies
        // on.
        Refuse.If(Find(player, kind.PetID) != null, Why.Owned);

        player.Wallet.TakeGoods(kind.ActiveItemID, kind.ActiveItemCnt);
        Adopt(player, kind);
        reply.PetID = kind.PetID;
    }

    /// <summary>A whole pet moves in; each one beyond the first is worth the tags that would have called it.</summary>
    private IEnumerable<Gift> Unpack(Player player, GoodsConfig goods, int count)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_PET);
        var kind = Tables.Row<PetBaseConfig>(goods.Func.ArrFuncParam[0]);
        // With 3 of a pet not yet owned, one moves in and 2 * ActiveItemCnt tags are given; with
        // the pet owned already, it is 3 * ActiveItemCnt.
        if (Find(player, kind.PetID) == null)
        {
            // Comes before the clearing below, because MostUseful counts the tags for the call
            // until the pet is in the list.
            Adopt(player, kind);
            count--;
            // Nobody needs tags any more to call it.
            Use<Spares>().Clear(player);
        }
        return count == 0 ? [] : player.Wallet.GiveGoods(kind.ActiveItemID, kind.ActiveItemCnt * count);
    }

    private void Adopt(Player player, PetBaseConfig kind)
    {
        var pets = player.State<State>().Pets;
        pets.Add(Pet.Of(kind));
        player.Reached(BehaviorType.BEHAVIOR_PET, pets.Count);
        player.Later(TellPets);
    }

    private void RaiseLevel(Player player, CSPetUpLevelReq request, CSPetUpLevelRes reply)
    {
        var pet = Owned(player, request.PetID);
        // Two limits apply: the table's last level is final, while MaxLevelLimit belongs to the
        // star and can move when that is raised.
        Refuse.If(Tables.Find<PetUpLevelConfig>(pet.Id, pet.Level + 1) == null, Why.AtTheTop);
        Refuse.If(pet.Level >= StarOf(pet).MaxLevelLimit, Texts.Pets.StarFirst);

        // The price stands on the row of the present level, so it is read and paid before Level
        // goes up. A cost with ItemID 0 is an empty place.
        var row = LevelOf(pet);
        foreach (var cost in row.CostItem.Where(cost => cost.ItemID != 0))
            player.Wallet.TakeGoods(cost.ItemID, cost.ItemCnt);
        player.Wallet.Take((CurrencyType)row.CostCurrencyType, row.CostCurrencyCnt);
        pet.Level++;
        player.Later(TellPets);
        reply.PetID = pet.Id;
    }

    private void RaiseStar(Player player, CSPetUpStarReq request, CSPetUpStarRes reply)
    {
        var pet = Owned(player, request.PetID);
        Refuse.If(Tables.Find<PetUpStarConfig>(pet.Id, pet.Star + 1) == null, Why.AtTheTop);

        // StarOf reads the present star, so raising it first would charge the next step's price.
        player.Wallet.TakeGoods(StarOf(pet).CostItemID, StarOf(pet).CostItemCnt);
        pet.Star++;
        player.Later(TellPets);
        reply.PetID = pet.Id;
    }

    // The place in the list is the slot; 0 leaves it empty.
    private void LineUp(Player player, CSPetBattleReq request, CSPetBattleRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_PET);
        // Every slot is emptied first, so a pet that the request leaves out goes home, and a slot
        // that isn't 0 below means that the same pet was named twice.
        player.State<State>().Pets.ForEach(pet => pet.Slot = 0);
        // Index counts from 0 and slots from 1: a list of 7, 0, 9 puts pet 7 in slot 1 and pet 9
        // in slot 3. PetCnt limits how many places are read.
        foreach (var (index, id) in request.PetList.Take((int)request.PetCnt).Index().Where(place => place.Item != 0))
        {
            var (pet, slot) = (Owned(player, id), Tables.Row<PetSlotConfig>(index + 1));
            Refuse.If(pet.Slot != 0);
            Refuse.If(player.Level < slot.UnLockLevel, Texts.Pets.PlaceOpensAtLevel, slot.UnLockLevel);
            pet.Slot = slot.SlotID;
        }
        player.Later(TellLineUp);
    }

    private PetUpLevelConfig LevelOf(Pet pet) => Tables.Row<PetUpLevelConfig>(pet.Id, pet.Level);

    private PetUpStarConfig StarOf(Pet pet) => Tables.Row<PetUpStarConfig>(pet.Id, pet.Star);

    private IEnumerable<ResAttrImpactData> AttrsOf(Pet pet) => LevelOf(pet).ImpactData.Concat(StarOf(pet).ImpactData);

    private void TellPets(Player player) => player.Push(ListOf(player.State<State>().Pets));

    /// <summary>
    /// Serves both the owner's whole roster and the public card, which holds just the fighting
    /// pets. FightVal is the power of that pet alone.
    /// </summary>
    private CSNotifyPetData ListOf(IEnumerable<Pet> pets)
    {
        var data = new CSNotifyPetData();
        var entries = pets.Select(pet => new CSPetEntry
        {
            PetID = pet.Id,
            Star = pet.Star,
            Level = pet.Level,
            FightVal = Tables.PowerOf(AttrsOf(pet)),
        });
        data.PetCnt = (uint)data.PetList.Fill(entries);
        return data;
    }

    private sealed class Pet
    {
        public uint Id;
        public uint Level = 1;
        public uint Star;
        public byte Slot; // 0: stays at home

        public static Pet Of(PetBaseConfig kind) => new() { Id = kind.PetID, Star = (uint)kind.InitStar };
    }

    [Saved("Pets.State")]
    private sealed class State
    {
        public List<Pet> Pets = [];
    }
}
