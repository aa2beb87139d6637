/*
 * Keeps one PetData for each pet in the config and lays the server's news over it. The first pet
 * push fills the dictionary from the config; later pushes update the same objects, so a holder of
 * a PetData sees the changes. Battle pushes rewrite the slots and the list of placed ids. The
 * checks read this state together with the player's goods and level, and change nothing. Logout
 * empties it all, so the next login starts from the config again.
 */
namespace Holm.Game;

/// <summary>All pets, owned or not, and what can be done with them now. It knows none before the server's first word on them.</summary>
public sealed class PetDataMgr : DataCenterModule<PetDataMgr>
{
    private readonly Dictionary<uint, PetData> m_allPetDictMap = [];
    private readonly List<uint> m_fightPetList = [];
    /// <summary>
    /// Tells the login's push from later ones; logout sets it back.
    /// </summary>
    private bool m_isInit;

    private static PetConfigMgr Tables => PetConfigMgr.Instance;

    public override void OnRoleLogout()
    {
        m_allPetDictMap.Clear();
        m_fightPetList.Clear();
        m_isInit = false;
    }

    public void InitAllPetData()
    {
        m_isInit = true;
        m_allPetDictMap.Clear();
        foreach (var kind in Tables.GetAllPetCfg())
        {
            var pet = new PetData();
            pet.InitPetData(kind);
            // If the config has an id twice, the first row wins.
            m_allPetDictMap.TryAdd(kind.PetID, pet);
        }
    }

    /// <summary>Of several new pets the last one is announced; those of the login are no news.</summary>
    public void UpdateAllPetData(CSNotifyPetData data)
    {
        // Must be read before InitAllPetData sets the flag. Read afterwards, it would always be
        // false, and the pets of the login would be announced.
        var isFirstFill = !m_isInit;
        if (isFirstFill)
            InitAllPetData();

        PetData? newest = null;
        foreach (var entry in data.PetList.Take((int)data.PetCnt))
        {
            // An id that the config doesn't know is passed over.
            if (GetPetData(entry.PetID) is not { } pet)
                continue;
            // Looked at before UpdatePetData, which takes in the server's entry; afterwards a new
            // pet could no longer be told from an old one.
            if (!pet.IsActive)
                newest = pet;
            pet.UpdatePetData(entry);
        }
        if (!isFirstFill && newest != null)
            GameEvent.Get<IPetUI>().PetActive(newest.PetId);
    }

    public void UpdateFightPetData(CSNotifyPetBattleData data)
    {
        // List and slots are emptied first, so a pet that is missing from the new line-up loses
        // its place. Entries with id 0 are empty places.
        m_fightPetList.Clear();
        foreach (var pet in m_allPetDictMap.Values)
            pet.PetFightSlot = PetFightSlotType.None;
        foreach (var entry in data.BattleList.Take((int)data.BattleCnt).Where(static entry => entry.PetID != 0))
        {
            m_fightPetList.Add(entry.PetID);
            // An id without a PetData still counts in the list above, but has no slot to set.
            GetPetData(entry.PetID)?.PetFightSlot = (PetFightSlotType)entry.SlotID;
        }
    }

    public PetData? GetPetData(uint petId) => m_allPetDictMap.GetValueOrDefault(petId);

    /// <summary>The line-up first, then the other owned ones; the better before the worse.</summary>
    public List<PetData> GetAllPetDataList() =>
        [
            .. m_allPetDictMap
                .Values.Where(static pet => pet.CheckCanShow())
                .OrderBy(static pet => pet.PetFightSlot == PetFightSlotType.None)
                .ThenBy(static pet => pet.PetFightSlot)
                .ThenByDescending(static pet => pet.IsActive)
                .ThenByDescending(static pet => pet.PetQuality)
                .ThenBy(static pet => pet.PetId),
        ];

    public List<PetData> GetActivePetDataList() => GetAllPetDataList().FindAll(static pet => pet.IsActive);

    /// <summary>
    /// False for a pet that is unknown, not owned, without a level row, or at either of its limits.
    /// A cost entry with item id 0 is an empty one and counts as paid.
    /// </summary>
    public bool CheckCanUpLv(uint petId) =>
        GetPetData(petId) is { IsActive: true, GetPetLevelCfg: { } row } pet
        && !pet.CheckIsMaxLv()
        && !pet.CheckLimitUpLv()
        && Owned.Has((CurrencyType)row.CostCurrencyType, row.CostCurrencyCnt)
        && row.CostItem.All(static cost => cost.ItemID == 0 || Owned.Has(cost.ItemID, cost.ItemCnt));

    public bool CheckCanUpStar(uint petId) =>
        GetPetData(petId) is { IsActive: true, GetPetUpStarCfg: { } row } pet
        && !pet.CheckIsMaxStar()
        && Owned.Has((uint)row.CostItemID, row.CostItemCnt);

    /// <summary>
    /// The reverse of the other checks: only a pet that is not yet owned can be activated.
    /// </summary>
    public bool CheckCanActive(uint petId) =>
        GetPetData(petId) is { IsActive: false, GetBaseConfig: { } kind } && Owned.Has(kind.ActiveItemID, kind.ActiveItemCnt);

    /// <summary>
    /// With two slots open and one pet placed, any other owned pet can still join; with two placed,
    /// none can.
    /// </summary>
    public bool CheckCanFight(uint petId) =>
        GetPetData(petId) is { IsActive: true, PetFightSlot: PetFightSlotType.None } && m_fightPetList.Count < GetUnlockPetSlot();

    /// <summary>
    /// Slots count from 1. If they open at levels 10 and 30, a player of level 20 has 1. A slot
    /// without a config row, or a missing player, makes the comparison false, so it isn't counted.
    /// </summary>
    public uint GetUnlockPetSlot() =>
        (uint)
            Enumerable
                .Range(1, Tables.GetMaxSlotCnt())
                .Count(static slot => Tables.GetPetSlotCfg((byte)slot)?.UnLockLevel <= PlayerData.Current?.Level);

    public bool CheckCanDevelop() => m_allPetDictMap.Keys.Any(id => CheckCanUpLv(id) || CheckCanUpStar(id));

    public bool CheckCanActive() => m_allPetDictMap.Keys.Any(CheckCanActive);

    public bool CheckCanFight() => m_allPetDictMap.Keys.Any(CheckCanFight);

    /// <summary>
    /// Asks the same as a single draw on PetCatchPage: room for one, the level, and keys for one
    /// draw.
    /// </summary>
    public bool CheckCanCatchPet() =>
        PlayerData.Current is { } player
        && !player.EquipData.CheckBagIsFull(1)
        && player.Level >= Params.Int(FuncIdDef.OpenBoxSystemLevel)
        && ShopDataMgr.Instance.HaveBoxKey(ShopDataMgr.Instance.GetBoxId((byte)BuyBoxType.BOX_TYPE_PET), 1);
}
