/*
 * Builds super weapons out of weapons that the player and his pets hold. InitSuperWeapons copies
 * the owned entries and folds each recipe into a list of materials, which the other methods read,
 * so it has to run before them. CheckSuperWeaonMerge counts fitting weapons against that list.
 * TryMergeSuperWeapon repeats the check, makes the result, picks the materials through
 * TakeMaterial, sends the event and then deletes what was picked.
 */
namespace Holm.Battle;

/// <summary>One ingredient of a super weapon.</summary>
public sealed class SuperWeaponMergeData
{
    public uint ItemID;
    /// <summary>
    /// Counted up by AddMaterial, by one for each equal part of the recipe.
    /// </summary>
    public uint Num;

    /// <summary>The lowest merge level that will do.</summary>
    public uint Level;
}

/// <summary>Super weapons, which are built from other weapons.</summary>
public sealed partial class BattleMergeBagMgr
{
    private const int FirstMergeLv = 1;

    /// <summary>
    /// Keyed by super weapon id. An owned weapon without a recipe has no key, so its lookup gives
    /// null and its check fails.
    /// </summary>
    private readonly Dictionary<uint, List<SuperWeaponMergeData>> m_superWeaponMergeDataDic = [];

    public List<BattleSuperWeaponEntry> m_battleSuperWeaponEntryList { get; } = [];

    public BattleSuperWeaponEntry? GetBattleSuperWeaponEntry(uint superWeaponID) =>
        m_battleSuperWeaponEntryList.Find(entry => entry.SuperWeaponId == superWeaponID);

    public List<SuperWeaponMergeData>? GetSuperWeaponMergeDataList(uint superWeaponID) =>
        m_superWeaponMergeDataDic.GetValueOrDefault(superWeaponID);

    /// <summary>The super weapons that can be built now; null for a player who owns none.</summary>
    public List<BattleSuperWeaponEntry>? GetBattleSuperWeaponEntryMergeList() =>
        m_battleSuperWeaponEntryList.Count == 0
            ? null
            : m_battleSuperWeaponEntryList.FindAll(entry => CheckSuperWeaonMerge(entry.SuperWeaponId));

    /// <summary>Whether everything is there. Against the world's boss only what is in the bag counts. A pet's weapon must have exactly the level.</summary>
    public bool CheckSuperWeaonMerge(uint superWeaponID)
    {
        // An empty list has to fail here, because it would pass the loop below and the weapon
        // would cost nothing.
        if (GetSuperWeaponMergeDataList(superWeaponID) is not { Count: > 0 } materials)
            return false;
        var items = Logic.LogicType == BattleLevelLogicType.WorldBossType ? m_mergeBagData.AllInBagItemDatas : m_mergeBagData.AllItemDatas;
        foreach (var material in materials)
        {
            var count = 0;
            foreach (var item in items)
                if (item.ItemID == material.ItemID && item.MergeLv >= material.Level && !item.CurLockByAd)
                    count++;
            // With Num 3, two fitting items and one pet weapon give 2 + 1, which is enough.
            if (count + owner.m_petMergeBagMgr.CountPetWeapons((int)material.ItemID, (int)material.Level) < material.Num)
                return false;
        }
        return true;
    }

    /// <summary>Turns the materials into the super weapon, which lies beside the bag.</summary>
    public bool TryMergeSuperWeapon(uint superWeaponID)
    {
        // Asked again: a second command may come before the screens know of the first.
        if (!CheckSuperWeaonMerge(superWeaponID))
            return false;
        if (SuperWeaponCfgMgr.Instance.GetSuperWeaponBaseConfig(superWeaponID) is not { } cfg)
            return false;
        // Made before any material is touched, so a failure here returns with nothing spent.
        if (CreateBagItemToBag(cfg.LinkBagItemId, -1, FirstMergeLv) is not { } result)
        {
            BLogger.EditorFatal("TryMergeSuperWeapon CreateBagItem error. bagItemId:{0}", cfg.LinkBagItemId);
            return false;
        }
        // The automatic draw discards offered items beside the bag; one marked Own is spared.
        result.Claim = BagItemClaim.Own;
        var items = new List<BattleBagItemData>();
        var petWeapons = new List<uint>();
        // The key exists, since the check has just found a list under it. Nothing is deleted while
        // picking, so the two lists handed on must tell which weapons are already used.
        foreach (var material in m_superWeaponMergeDataDic[superWeaponID])
            for (var i = 0; i < material.Num; i++)
                TakeMaterial(material, items, petWeapons);

        var param = EntityVisualEventParam.CreateEventParam<PlayerMergeSuperWeaponItemSuccParam>(
            EntityVisualEvent.PLAYER_MERGE_BAG_SUPER_ITEM_SUCC
        );
        param.playerId = owner.PlayerID;
        param.ItemUids.Clear();
        foreach (var item in items)
            param.ItemUids.Add(item.uid);
        Logic.SendVisualEvent(EntityVisualEvent.PLAYER_MERGE_BAG_SUPER_ITEM_SUCC, param, canMerged: true);
        // Deleted after the event is sent, so the items whose uids it carries still exist at that
        // moment.
        foreach (var item in items)
            DeleteItem(item);
        foreach (var uid in petWeapons)
            owner.m_petMergeBagMgr.DeletePetWeapon(uid);
        return true;
    }

    private void InitSuperWeapons(List<BattleSuperWeaponEntry> owned)
    {
        foreach (var entry in owned)
        {
            m_battleSuperWeaponEntryList.Add(entry.Clone());
            if (SuperWeaponCfgMgr.Instance.GetSuperWeaponMergeConfig(entry.SuperWeaponId) is not { } recipe)
                continue;
            var materials = m_superWeaponMergeDataDic[entry.SuperWeaponId] = [];
            // Parts with an id of 0 or below are skipped.
            foreach (var part in recipe.MergeItem)
                if (part.ID > 0)
                    AddMaterial(materials, (uint)part.ID, (uint)part.Level);
        }
    }

    private static void AddMaterial(List<SuperWeaponMergeData> materials, uint itemID, uint level)
    {
        // Parts (5, 1), (5, 1) and (7, 2) become two materials: item 5 at level 1 with Num 2, and
        // item 7 at level 2 with Num 1.
        var material = materials.Find(present => present.ItemID == itemID && present.Level == level);
        if (material == null)
            materials.Add(material = new SuperWeaponMergeData { ItemID = itemID, Level = level });
        material.Num++;
    }

    private void TakeMaterial(SuperWeaponMergeData material, List<BattleBagItemData> items, List<uint> petWeapons)
    {
        // The player's own items go first; a pet gives up its weapon when none of them is left.
        if (GetLowestLevelBagItemData(material.ItemID, material.Level, items) is { } item)
        {
            items.Add(item);
            return;
        }
        var petWeapon = owner.m_petMergeBagMgr.GetPetMergeSuperWeaponUid((int)material.ItemID, (int)material.Level, petWeapons);
        // 0 means that no pet weapon was found.
        if (petWeapon != 0)
            petWeapons.Add(petWeapon);
    }

    /// <summary>Of equal levels the item that came first.</summary>
    public BattleBagItemData? GetLowestLevelBagItemData(uint itemID, uint level, List<BattleBagItemData>? taken = null)
    {
        BattleBagItemData? lowest = null;
        foreach (var item in m_mergeBagData.AllItemDatas)
        {
            if (item.ItemID != itemID || item.MergeLv < level || item.CurLockByAd || taken?.Contains(item) == true)
                continue;
            // From levels 3, 2, 2 and a minimum of 2 the first item of level 2 is returned, so the
            // further merged one is spared.
            if (lowest == null || item.MergeLv < lowest.MergeLv)
                lowest = item;
        }
        return lowest;
    }
}
