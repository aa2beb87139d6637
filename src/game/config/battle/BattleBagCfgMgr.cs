/*
 * Answers lookups on the merge bag from tables that are indexed by key. An item row leads to its
 * shape through GraphDataID and to its merge levels through ItemID. Methods that return a row or
 * list give null when nothing fits, while those for shape data and icons give an empty string.
 */
namespace Holm.Game;

/// <summary>What lies in the merge bag: items with their shapes and merge levels, and grid effects.</summary>
public sealed class BattleBagCfgMgr : Singleton<BattleBagCfgMgr>
{
    private readonly ResDictionary<int, BattleBagItemConfig> m_dicBagItemCfg = new(row => row.ItemID);
    private readonly ResDictionary<int, BattleBagItemGraphDataCfg> m_dicGraphDataCfg = new(row => row.GraphDataID);
    /// <summary>
    /// The merge rows are indexed twice: here by item and level for a single row, below by item
    /// alone for all its levels.
    /// </summary>
    private readonly ResDictionary2<int, int, BattleBagItemMergeCfg> m_dicBagItemMergeCfg = new(row => row.ItemID, row => row.mergeLv);
    private readonly ResDictionaryList<int, BattleBagItemMergeCfg> m_dicBattleBagItemMergeCfg = new(row => row.ItemID);
    private readonly ResDictionary<uint, BattleBagGridEffectCfg> m_dicBagGridEffectCfg = new(row => row.EffectID);
    private readonly ResDictionary<int, BattleBagAddBagItemConfig> m_dicAddBagItemCfg = new(row => row.ItemID);

    public BattleBagItemConfig? GetBagItemCfg(int id) => m_dicBagItemCfg.Get(id);

    /// <summary>The item that stands for a weapon, bag extension, bullet or super weapon.</summary>
    public BattleBagItemConfig? GetBattleBagItemConfig(int itemType, int linkID) =>
        m_dicBagItemCfg.RawList.Find(row => row.ItemType == itemType && row.LinkID == linkID);

    /// <summary>
    /// Walks the whole table and takes the first match, so with several items of one type and shape
    /// the order of rows decides.
    /// </summary>
    public BattleBagItemConfig? GetBagItemCfgByShape(int itemType, int graphDataID) =>
        m_dicBagItemCfg.RawList.Find(row => row.ItemType == itemType && row.GraphDataID == graphDataID);

    public BattleBagItemGraphDataCfg? GetBagItemGraphDataCfg(int graphDataID) => m_dicGraphDataCfg.Get(graphDataID);

    public string GetGraphData(int graphDataId) => GetBagItemGraphDataCfg(graphDataId)?.Data ?? "";

    public string GetBagItemGraphData(int itemId) => GetBagItemCfg(itemId) is { } item ? GetGraphData(item.GraphDataID) : "";

    public BattleBagItemMergeCfg? GetBattleBagItemMergeCfg(int itemId, int mergeLv) => m_dicBagItemMergeCfg.Get(itemId, mergeLv);

    public string GetBagItemIcon(int itemId, int mergeLv) => GetBattleBagItemMergeCfg(itemId, mergeLv)?.Icon ?? "";

    public List<BattleBagItemMergeCfg>? GetBattleBagItemMergeCfgList(int itemID) => m_dicBattleBagItemMergeCfg.Find(itemID);

    /// <summary>
    /// The highest level, not the number of rows: levels 1, 2 and 4 give 4. An item for which no
    /// list is found gives 0.
    /// </summary>
    public int GetItemMaxMergeLv(int itemId) => GetBattleBagItemMergeCfgList(itemId)?.Max(row => row.mergeLv) ?? 0;

    public BattleBagGridEffectCfg? GetBagGridEffectCfg(uint effectId) => m_dicBagGridEffectCfg.Get(effectId);

    public BattleBagAddBagItemConfig? GetAddBagItemCfg(int itemID) => m_dicAddBagItemCfg.Get(itemID);
}
