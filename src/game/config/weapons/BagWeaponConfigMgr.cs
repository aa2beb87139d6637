/*
 * Answers queries about bag weapons from eight tables, each read at its first query and then kept.
 * Tables with one row per key are asked through Get, which logs a miss, or through Find, which
 * doesn't; gathered tables hand out their own lists, which callers must not change. The
 * calculations for top level, chips and star gains work on these same rows.
 */
namespace Holm.Game;

/// <summary>The bag weapons with their levels, stars and slots; the super weapons in the other file.</summary>
public sealed partial class BagWeaponConfigMgr : Singleton<BagWeaponConfigMgr>
{
    private readonly ResDictionary<int, BagWeaponConfig> m_dicBagWeaponCfg = new(row => row.WeaponID);
    /// <summary>
    /// The weapon is the outer key, so that all levels of one weapon can be taken at once, as
    /// GetTopLevel and GetChipsToTheTop do.
    /// </summary>
    private readonly ResDictionary2<int, int, BagWeaponUpLevelConfig> m_dicUpLevelCfg = new(row => row.WeaponID, row => row.Level);
    private readonly ResDictionary2<int, int, BattleBagItemMergeCfg> m_dicBagItemMergeCfg = new(row => row.ItemID, row => row.mergeLv);
    private readonly ResDictionary<int, WeaponBagSlotConfig> m_dicSlotCfg = new(row => row.SlotID);
    private readonly ResDictionary<int, BagWeaponShowTypeConfig> m_dicShowTypeCfg = new(row => row.ShowType);
    private readonly ResDictionaryList<int, BagWeaponLvAttrConfig> m_dicLvAttrCfg = new(row => row.WeaponID);
    private readonly ResDictionaryList<int, BagWeaponStarConfig> m_dicStarCfg = new(row => row.WeaponID);
    private readonly ResDictionaryList<int, BagWeaponSkillUnlockCfg> m_dicUnlockCfg = new(row => row.WeaponID);

    public List<BagWeaponConfig> GetAllWeaponCfgList() => m_dicBagWeaponCfg.RawList;

    public BagWeaponConfig? GetBagWeaponConfig(int id) => m_dicBagWeaponCfg.Get(id);

    /// <summary>
    /// Find instead of Get: asking for a level that has no row gives null and leaves the log quiet.
    /// </summary>
    public BagWeaponUpLevelConfig? GetWeaponUpLevelConfig(int id, int lv) => m_dicUpLevelCfg.Find(id, lv);

    /// <summary>
    /// The load creates an inner dictionary only together with its first row, so Max has at least
    /// one key to look at. A weapon without rows gives 0.
    /// </summary>
    public int GetTopLevel(int id) => m_dicUpLevelCfg.Data.GetValueOrDefault(id)?.Keys.Max() ?? 0;

    /// <summary>So many chips it takes from there to the last level and star.</summary>
    public int GetChipsToTheTop(int id, int level, int star) =>
        WeaponChips.ToTheTop(
            level,
            star,
            m_dicUpLevelCfg.Data.GetValueOrDefault(id)?.Values.AsEnumerable() ?? [],
            m_dicStarCfg.Find(id) ?? []
        );

    public BattleBagItemMergeCfg? GetItemMergeCfg(int itemId, int mergeLv) => m_dicBagItemMergeCfg.Get(itemId, mergeLv);

    public WeaponBagSlotConfig? GetBagSlotCfg(int slot) => m_dicSlotCfg.Get(slot);

    public BagWeaponShowTypeConfig? GetBagWeaponShowTypeConfig(int id) => m_dicShowTypeCfg.Get(id);

    public List<BagWeaponLvAttrConfig>? GetBagWeaponLvAttrCfgList(int id) => m_dicLvAttrCfg.Find(id);

    public List<BagWeaponStarConfig>? GetBagWeaponStarCfgList(int id) => m_dicStarCfg.Find(id);

    public BagWeaponStarConfig? GetBagWeaponStarCfg(int id, int star) => GetBagWeaponStarCfgList(id)?.Find(row => row.Star == star);

    /// <summary>How many times as much a weapon deals in the same time as without its stars.</summary>
    public float GetStarsTimes(int id, int star)
    {
        // Gains add up over the rows of all stars up to the given one, so each row holds only what
        // its own star adds. A kind that no row has sums to 0, and a weapon without star rows
        // gives 1.
        var gains = (GetBagWeaponStarCfgList(id) ?? [])
            .Where(row => row.Star <= star)
            .SelectMany(static row => row.ImpactData)
            .ToLookup(static gain => (ActorAttrDataType)gain.DataType, static gain => gain.Value);
        // Damage per hit over time per hit: damage gains of 0.2 and 0.3 with a SkillCD gain of
        // -0.2 give 1.5 / 0.8 = 1.875.
        return (1 + gains[ActorAttrDataType.WeaponFinalDamageRatio].Sum()) / (1 + gains[ActorAttrDataType.SkillCD].Sum());
    }

    public List<BagWeaponSkillUnlockCfg>? GetSkillUnlockCfgList(int id) => m_dicUnlockCfg.Find(id);

    /// <summary>
    /// Null when the level has no row; an empty list when it has entries but none to show.
    /// </summary>
    public List<BagWeaponShowAttrData>? GetBagWeaponShowAttrDataList(int itemId, int lv) =>
        Shown(GetWeaponUpLevelConfig(itemId, lv)?.ShowAttrData);

    /// <summary>The text of one shown value; empty for an unknown kind.</summary>
    public string GetBagWeaponPreviewDecs(ItemShowType showType, float paramValue) =>
        showType switch
        {
            ItemShowType.AttackType
            or ItemShowType.RecoverHPPercentType
            or ItemShowType.RecoverShieldPercentType
            or ItemShowType.HPRatioType => G.R(Texts.Weapons.Percent, paramValue),
            ItemShowType.TargetType => G.R(TextDefine.ID_LABEL_TARGET_TYPE_NONE + (int)paramValue),
            ItemShowType.CDType => G.R(Texts.Weapons.Seconds, paramValue),
            ItemShowType.ShootType
            or ItemShowType.HPType
            or ItemShowType.RecoverHPType
            or ItemShowType.RecoverShieldType
            or ItemShowType.BagCurrency => TextFormat.Number(paramValue),
            _ => "",
        };

    /// <summary>
    /// Drops entries whose ShowType isn't above 0 and keeps the order of the others. The result is
    /// a new list, so changing it leaves the table's row as it is.
    /// </summary>
    private static List<BagWeaponShowAttrData>? Shown(BagWeaponShowAttrData[]? entries) =>
        entries == null ? null : [.. entries.Where(entry => entry.ShowType > 0)];
}
