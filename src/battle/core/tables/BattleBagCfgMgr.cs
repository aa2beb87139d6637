/*
 * Answers lookups in the tables behind the battle bag. Most getters pass their key to one table
 * and return null when there is no row, but some give an empty list, an empty string or 0 instead,
 * so check which one you call. Weapon groups are gathered in the constructor, and highest merge
 * levels are worked out on request and remembered. An item's shape is reached in two steps, from
 * the item row to its GraphDataID and from there to the shape text.
 */
namespace Holm.Battle;

/// <summary>Bag weapons, bag items with their shapes and merges, random libraries, grid effects and the wish pool.</summary>
public sealed class BattleBagCfgMgr : FSingleton<BattleBagCfgMgr>
{
    /// <summary>
    /// The selectors given to these tables decide what the getters' arguments mean: a single key
    /// finds one row, a pair of keys one row for both, and the list tables a group of rows that
    /// share the key.
    /// </summary>
    private readonly ResDictionary<int, BagWeaponConfig> m_dicBagWeaponCfg = new(row => row.WeaponID);
    private readonly ResDictionary2<int, int, BagWeaponUpLevelConfig> m_dicBagWeaponLvCfg = new(row => row.WeaponID, row => row.Level);
    private readonly ResDictionary2<int, int, BagWeaponMergeConfig> m_dicBagWeaponMergeCfg = new(row => row.WeaponID, row => row.mergeLv);
    private readonly ResDictionaryList<int, BagWeaponLvAttrConfig> m_dicLvAttrCfgList = new(row => row.WeaponID);
    private readonly ResDictionaryList<int, BagWeaponStarConfig> m_dicBagWeaponStarCfgList = new(row => row.WeaponID);
    private readonly ResDictionaryList<int, BagWeaponSkillUnlockCfg> m_dicWeaponSkillUnlockCfg = new(row => row.WeaponID);
    private readonly ResDictionary<int, BattleBagItemConfig> m_dicBagItemCfg = new(row => row.ItemID);
    private readonly ResDictionary<int, BattleBagItemGraphDataCfg> m_dicGraphDataCfg = new(row => row.GraphDataID);
    private readonly ResDictionary2<int, int, BattleBagItemMergeCfg> m_dicBagItemMergeCfg = new(row => row.ItemID, row => row.mergeLv);
    private readonly ResDictionaryList<int, BattleBagGroupLibCfg> m_groupLicCfg = new(row => row.LibID);
    /// <summary>
    /// Keyed by the group, not by a library ID as the table above is, so GetGroupCfgs and
    /// GetLibCfgs take different kinds of ID.
    /// </summary>
    private readonly ResDictionaryList<int, BattleBagItemRandomLibCfg> m_dicItemRandomLibCfg = new(row => row.GroupID);
    private readonly ResDictionary<uint, BattleBagGridAreaCfg> m_dicBagGridAreaCfg = new(row => row.AreaID);
    private readonly ResDictionary<uint, BattleBagGridEffectCfg> m_dicBagGridEffectCfg = new(row => row.EffectID);
    private readonly ResDictionary<int, BattleBagAddBagItemConfig> m_dicAddBagItemCfg = new(row => row.ItemID);
    private readonly ResDictionary2<int, int, WishPoolConfig> m_dicWishPoolCfg = new(row => row.WishPoolID, row => row.Level);
    private readonly ResDictionary<int, WishPoolOptionConfig> m_dicOptionCfg = new(row => row.OptionID);
    /// <summary>
    /// Shares its key with m_dicOptionCfg: that one holds the option's own row, this one a list of
    /// rows for the same option.
    /// </summary>
    private readonly ResDictionaryList<int, WishPoolOptionLibCfg> m_dicOptionLibCfg = new(row => row.OptionID);
    private readonly ResDictionary<int, WishPoolEnergyConfig> m_dicEnergyCfg = new(row => row.MergeLv);
    private readonly ResDictionary<int, ComposeRandomChangeCfg> m_dicComposeRandomChangeCfg = new(row => row.GridCnt);
    private readonly ResDictionary<uint, WeaponElementBaseConfig> m_dicElementBaseCfg = new(row => row.ItemID);
    /// <summary>
    /// Group ID to the weapons in it, filled only by the constructor.
    /// </summary>
    private readonly Dictionary<int, List<int>> m_dicWeaponGroup = [];
    /// <summary>
    /// Item ID to its highest merge level, filled by GetItemMaxMergeLv as items are asked for.
    /// </summary>
    private readonly Dictionary<int, int> m_dicBagItemMaxMergeLv = [];

    public BattleBagCfgMgr()
    {
        // When the reader returns null the loop runs over nothing, so there are no groups and
        // CheckIsInGroup answers false.
        foreach (var row in ResBinUtil.ReadResBin<BagWeaponGroupCfg>() ?? [])
        {
            // The first row of a group creates its list; later rows add to that same list, so the
            // rows of a group needn't stand together.
            if (!m_dicWeaponGroup.TryGetValue(row.GroupID, out var weapons))
                m_dicWeaponGroup.Add(row.GroupID, weapons = []);
            weapons.Add(row.BagWeaponID);
        }
    }

    public BagWeaponConfig? GetWeaponCfg(int weaponId) => m_dicBagWeaponCfg.Find(weaponId);

    public BagWeaponUpLevelConfig? GetBagWeaponLvCfg(int id, int lv) => m_dicBagWeaponLvCfg.Find(id, lv);

    public BagWeaponMergeConfig? GetBagWeaponMergeCfg(int id, int lv) => m_dicBagWeaponMergeCfg.Find(id, lv);

    public List<BagWeaponLvAttrConfig>? GetLvAttrCfgList(int id) => m_dicLvAttrCfgList.Find(id);

    public List<BagWeaponStarConfig>? GetBagWeaponStarCfgList(int id) => m_dicBagWeaponStarCfgList.Find(id);

    /// <summary>
    /// An unknown weapon gives a fresh empty list, so callers can loop without a null check.
    /// Anything added to that list is lost.
    /// </summary>
    public List<BagWeaponSkillUnlockCfg> GetSkillUnlockCfgList(int weaponID) => m_dicWeaponSkillUnlockCfg.Find(weaponID) ?? [];

    public BattleBagItemConfig? GetBagItemCfg(int id) => m_dicBagItemCfg.Find(id);

    public BattleBagItemMergeCfg? GetItemMergeCfg(int itemId, int mergeLv) => m_dicBagItemMergeCfg.Find(itemId, mergeLv);

    public List<BattleBagGroupLibCfg>? GetGroupCfgs(int libID) => m_groupLicCfg.Find(libID);

    public List<BattleBagItemRandomLibCfg>? GetLibCfgs(int groupID) => m_dicItemRandomLibCfg.Find(groupID);

    public BattleBagGridAreaCfg? GetBagGridAreaCfg(uint areaId) => m_dicBagGridAreaCfg.Find(areaId);

    public BattleBagGridEffectCfg? GetBagGridEffectCfg(uint effectId) => m_dicBagGridEffectCfg.Find(effectId);

    public BattleBagAddBagItemConfig? GetAddBagItemCfg(int itemID) => m_dicAddBagItemCfg.Find(itemID);

    public WishPoolConfig? GetWishPoolCfg(int id, int lv) => m_dicWishPoolCfg.Find(id, lv);

    public WishPoolOptionConfig? GetWishPoolOptionCfg(int optionID) => m_dicOptionCfg.Find(optionID);

    public List<WishPoolOptionLibCfg>? GetWishPoolOptionLibCfgList(int optionID) => m_dicOptionLibCfg.Find(optionID);

    /// <summary>
    /// A merge level without a row gives 0, which can't be told from a row whose ratio is 0.
    /// </summary>
    public int GetWishPoolEnergyRatio(int mergeLv) => m_dicEnergyCfg.Find(mergeLv)?.EnergyRatio ?? 0;

    public ComposeRandomChangeCfg? GetComposeRandomChangeCfg(int grid) => m_dicComposeRandomChangeCfg.Find(grid);

    public WeaponElementBaseConfig? GetElementBaseCfg(uint itemID) => m_dicElementBaseCfg.Find(itemID);

    public string GetGraphData(int graphDataId) => m_dicGraphDataCfg.Find(graphDataId)?.Data ?? "";

    /// <summary>
    /// Empty when either the item or its shape has no row, which GetBagItemGraphCnt then counts as
    /// 0 cells.
    /// </summary>
    public string GetBagItemGraphData(int itemId) => GetBagItemCfg(itemId) is { } item ? GetGraphData(item.GraphDataID) : "";

    /// <summary>
    /// An unknown group counts as one without the weapon. The list is searched from its start, so a
    /// weapon listed twice makes no difference.
    /// </summary>
    public bool CheckIsInGroup(int groupID, int weaponID) =>
        m_dicWeaponGroup.TryGetValue(groupID, out var weapons) && weapons.Contains(weaponID);

    /// <summary>
    /// Reads Data only for the effect of reading it, and only on the weapon level table; the other
    /// tables aren't touched.
    /// </summary>
    public void Preload() => _ = m_dicBagWeaponLvCfg.Data;

    /// <summary>
    /// No table is keyed by this pair, so the rows are searched one by one and the first match wins
    /// if several share type and link. Keep the result rather than asking again in a tight loop.
    /// </summary>
    public BattleBagItemConfig? GetBagItemConfigByLinkID(uint itemType, uint linkID) =>
        m_dicBagItemCfg.RawList.Find(row => row.ItemType == itemType && row.LinkID == linkID);

    /// <summary>How many cells an item covers. Its shape starts with the width, then has a digit for each cell.</summary>
    public int GetBagItemGraphCnt(int itemID)
    {
        var shape = GetBagItemGraphData(itemID);
        var count = 0;
        // Starts at 1 to skip the width. The shape 21011 has width 2 and the cells 1, 0, 1, 1, so
        // it covers 3. An empty shape skips the loop and gives 0.
        for (var i = 1; i < shape.Length; i++)
            if (shape[i] is >= '1' and <= '9')
                count++;
        return count;
    }

    public int GetItemMaxMergeLv(int itemId)
    {
        // A miss sets highest to 0, and the search below starts from that value.
        if (m_dicBagItemMaxMergeLv.TryGetValue(itemId, out var highest))
            return highest;
        foreach (var row in m_dicBagItemMergeCfg.RawList)
            if (row.ItemID == itemId)
                highest = Math.Max(highest, row.mergeLv);
        // Stores and returns in one step. Rows with levels 1, 3 and 2 give 3; an item without
        // merge rows gives 0, which is remembered too, so the table is searched once per item.
        return m_dicBagItemMaxMergeLv[itemId] = highest;
    }
}
