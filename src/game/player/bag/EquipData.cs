namespace Holm.Game;

/// <summary>The tabs of the bag.</summary>
public enum EquipPageTabType
{
    Equip,
    Material,
    Stone,
    Element,
    Max,
}

/// <summary>
/// What a role owns: the bag here, what it wears and its gem pages in the other files. Questions of level, money and new marks are
/// always about the logged-in role, whoever the store belongs to. Lists are the caller's own unless said otherwise.
/// </summary>
public sealed partial class EquipData
{
    public const int MaxBagEntries = 1023;
    public const int ElementsForMerge = 5;

    private readonly Dictionary<uint, ItemInfo> m_dictGidItemMaps = [];
    private readonly Dictionary<uint, List<ItemInfo>> m_dictCfgIDItemMaps = [];

    /// <summary>That of the logged-in role; null while there is none.</summary>
    public static EquipData? Own => PlayerData.Current?.EquipData;

    private static ItemConfigMgr Tables => ItemConfigMgr.Instance;

    /// <summary>Takes over changed entries; one with a count of 0 is gone.</summary>
    public void UpdateBagItemData(CSBagData bagData)
    {
        if (bagData.IsAll == 0)
            TakeOver(bagData);
        else
            LostRewards.ShowGains(m_dictGidItemMaps, () => TakeOver(bagData));
    }

    private void TakeOver(CSBagData bagData)
    {
        var isNews = bagData.IsOld == 0;
        if (bagData.IsAll != 0)
            RemoveAllBut(bagData.ItemData.Take(bagData.ItemCnt).Select(static entry => entry.ItemGID).ToHashSet());
        foreach (var entry in bagData.ItemData.AsSpan(0, bagData.ItemCnt))
        {
            var known = GetItemDataByGID(entry.ItemGID);
            if (known == null)
                AddItem(entry, isNews);
            else if (entry.StackCnt == 0)
                RemoveItem(known);
            else
                ChangeItem(known, entry, isNews);
        }
    }

    public ItemInfo? GetItemDataByGID(uint itemGID, bool checkEquip = false) =>
        m_dictGidItemMaps.GetValueOrDefault(itemGID) ?? (checkEquip ? Slots.FirstOrDefault(slot => slot.ItemGID == itemGID) : null);

    /// <summary>The stacks of some goods. The list is the store's own.</summary>
    public List<ItemInfo>? GetBagItemByItemID(uint itemId) => m_dictCfgIDItemMaps.GetValueOrDefault(itemId);

    /// <summary>Counts goods only: no gear, gems or elements.</summary>
    public uint GetItemCountByItemId(uint itemId) => (uint)(GetBagItemByItemID(itemId)?.Sum(static stack => stack.ItemNum) ?? 0);

    public ItemType GetItemTypeByItemId(uint itemId) => Tables.GetEquipCfg(itemId) != null ? ItemType.ITEM_EQUIP : ItemType.ITEM_GOODS;

    public uint GetItemNum(uint itemId) =>
        GetItemTypeByItemId(itemId) == ItemType.ITEM_EQUIP ? GetEquipNum(itemId) : GetItemCountByItemId(itemId);

    public List<ItemInfo> GetAllBagItemDatas() => [.. m_dictGidItemMaps.Values];

    public int GetAllBagItemCnt() => m_dictGidItemMaps.Count;

    /// <summary>Whether so many more entries wouldn't fit.</summary>
    public bool CheckBagIsFull(uint MoreCnt) => MoreCnt + GetAllBagItemCnt() > MaxBagEntries;

    public List<ItemInfo> GetItemListByType(ItemType type) => [.. OfType(type)];

    /// <summary>Fills the list with what the bag shows of a kind; of gems only those at hand, and those of one slot if one is named.</summary>
    public void GetItemListByType(ItemType type, List<ItemInfo> ret, EquipPosDefine pos = EquipPosDefine.EquipNone)
    {
        ret.Clear();
        ret.AddRange(type == ItemType.ITEM_ALL ? m_dictGidItemMaps.Values : OfType(type));
        if (type == ItemType.ITEM_GEM)
            ret.RemoveAll(gem => gem.ItemNum == 0 || pos != EquipPosDefine.EquipNone && gem.GemBindType != (int)pos);
    }

    public void GetItemListByTabType(EquipPageTabType type, List<ItemInfo> ret, EquipPosDefine pos = EquipPosDefine.EquipNone)
    {
        GetItemListByType(KindOf(type), ret, pos);
        if (type == EquipPageTabType.Equip)
            EquipCompareTo(ret);
        else if (type == EquipPageTabType.Stone)
            GemCompareTo(ret);
    }

    /// <param name="pos">The weapon whose elements are wanted; 0 for all.</param>
    public void GetItemListByIdTabType(EquipPageTabType type, ref List<ItemInfo> ret, int pos)
    {
        GetItemListByTabType(type, ret);
        if (type == EquipPageTabType.Element)
            ElmentTidyAndCompareTo(ref ret, pos);
    }

    /// <summary>By the kind that the rows of goods name.</summary>
    public List<ItemInfo> GetItemListByTapType(EquipPageTabType type) =>
        type switch
        {
            EquipPageTabType.Equip => GetItemListByType(ItemType.ITEM_EQUIP),
            EquipPageTabType.Material or EquipPageTabType.Stone => GetGoodDatasByTapType(type),
            _ => GetAllBagItemDatas(),
        };

    public List<ItemInfo> GetGoodDatasByTapType(EquipPageTabType type) =>
        type is EquipPageTabType.Material or EquipPageTabType.Stone
            ? [.. OfType(ItemType.ITEM_GOODS).Where(goods => goods.ConfigData?.GoodsConfig?.ItemType == (byte)type)]
            : GetItemListByTapType(type);

    public static void EquipCompareTo(List<ItemInfo> list) =>
        SortBy(list, static piece => (-piece.EquipPinJie, piece.EquipPos, -piece.EquipQuality, piece.CreateTime, piece.ItemGID));

    public static void GemCompareTo(List<ItemInfo> list) =>
        SortBy(list, static gem => (-(gem.ConfigData?.Quality ?? 0), gem.GemBindType, -gem.ItemID));

    public static void ElmentTidyAndCompareTo(ref List<ItemInfo> list, int weaponId)
    {
        if (weaponId != 0)
            list = list.FindAll(element => element.ConfigData?.ElementBaseCfg?.BagWeaponID == weaponId);
        SortBy(list, static element => (-(element.ConfigData?.Quality ?? 0), element.ConfigData?.IsRare ?? 0, -element.ItemID));
    }

    public bool HasMaterialMergeEnough() => OfType(ItemType.ITEM_GOODS).Any(static goods => goods.MergeEnough);

    public bool HasFullBox() => OfType(ItemType.ITEM_GOODS).Any(static goods => goods.IsFullBox);

    /// <summary>The elements that may go into a merge: not locked, and of a quality that leads to another.</summary>
    public List<ItemInfo> GetMergeableElements() =>
        [
            .. OfType(ItemType.ITEM_WEAPON_ELEMENT)
                .Where(static element =>
                    element is { ElementIsLock: false, ConfigData.Quality: <= (byte)ColorQuality.COLOR_RED and var quality }
                    && Tables.CanComposeElements(quality)
                ),
        ];

    public bool HaveOneKeyElementRed() =>
        Own != null
        && Own.GetMergeableElements()
            .GroupBy(static element => element.ConfigData!.Quality)
            .Any(static same => same.Sum(static element => element.ItemNum) >= ElementsForMerge);

    /// <summary>Whether a precious weapon has an empty hole, or an element that one from the bag would better.</summary>
    public bool HaveAddOrReplyRed() =>
        BagWeaponDataMgr
            .Current?.GetAcitveBagWeaponList()
            .Exists(static weapon =>
                weapon.Quality > (byte)ColorQuality.COLOR_ZI && (weapon.HaveNullInlayElement || weapon.HaveUpQualityElement)
            ) == true;

    private static ItemType KindOf(EquipPageTabType tab) =>
        tab switch
        {
            EquipPageTabType.Equip => ItemType.ITEM_EQUIP,
            EquipPageTabType.Material => ItemType.ITEM_GOODS,
            EquipPageTabType.Stone => ItemType.ITEM_GEM,
            EquipPageTabType.Element => ItemType.ITEM_WEAPON_ELEMENT,
            _ => ItemType.ITEM_ALL,
        };

    private static void SortBy<TKey>(List<ItemInfo> list, Func<ItemInfo, TKey> key)
        where TKey : IComparable<TKey> => list.Sort((a, b) => key(a).CompareTo(key(b)));

    private IEnumerable<ItemInfo> OfType(ItemType type) => m_dictGidItemMaps.Values.Where(item => item.ItemType == type);

    private void AddItem(CSItemData entry, bool isNews)
    {
        if (entry.StackCnt == 0)
            return;
        if (ItemConfigDataMgr.Instance.GetItemConfig(entry.ItemID) == null)
        {
            DLogger.EditorFatal("找不到ID为{0}的道具配置", entry.ItemID);
            return;
        }

        var item = ItemInfo.Of(entry);
        m_dictGidItemMaps.Add(item.ItemGID, item);
        if (ItemInfo.IsGem(item) && m_gemDictMaps.TryAdd(item.ItemID, item))
            item.GemIsLock = entry.Detail.GemDetail?.IsLock == 1;
        if (item.ItemType == ItemType.ITEM_GOODS && !m_dictCfgIDItemMaps.TryAdd(item.ItemID, [item]))
            m_dictCfgIDItemMaps[item.ItemID].Add(item);
        if (isNews)
            DealNewItemList(item, true);
    }

    private void ChangeItem(ItemInfo item, CSItemData entry, bool isNews)
    {
        var (count, hole, isInlaid) = (item.StackCnt, item.CurPageGemEquipOrder, item.IsEquipGem);
        item.UpdateData(entry);
        if (ItemInfo.IsGem(item))
        {
            (item.CurPageGemEquipOrder, item.IsEquipGem) = (hole, isInlaid);
            item.GemIsLock = entry.Detail.GemDetail?.IsLock == 1;
        }
        if (isNews && item.StackCnt > count)
            DealNewItemList(item, true);
    }

    /// <summary>What was spent while the connection was lost is no longer named.</summary>
    private void RemoveAllBut(HashSet<uint> itemGIDs)
    {
        foreach (var gone in m_dictGidItemMaps.Values.Where(item => !itemGIDs.Contains(item.ItemGID)).ToArray())
            RemoveItem(gone);
    }

    private void RemoveItem(ItemInfo item)
    {
        m_dictGidItemMaps.Remove(item.ItemGID);
        DealNewItemList(item, false);
        if (ItemInfo.IsGem(item))
            m_gemDictMaps.Remove(item.ItemID);
        else if (GetBagItemByItemID(item.ItemID) is { } stacks && stacks.Remove(item) && stacks.Count == 0)
            m_dictCfgIDItemMaps.Remove(item.ItemID);
    }

    // The bag hears first of a piece that is taken off, while its slot still holds it: that one is no news.
    private void DealNewItemList(ItemInfo info, bool isAdd)
    {
        if (Slots.Any(slot => slot.ItemGID == info.ItemGID))
            return;
        if (isAdd)
            NewItemSaveDataMgr.Instance.AddTemp(info.ItemGID);
        else
            NewItemSaveDataMgr.Instance.RemoveTemp(info.ItemGID);
    }
}
