/*
 * Looks up drop libraries, drop items and the widgets of build boxes in tables that are read at
 * their first lookup.
 */
namespace Holm.Battle;

public sealed class DropItemConfigMgr : FSingleton<DropItemConfigMgr>
{
    private readonly ResDictionaryList<uint, BattleDropLibCfg> m_dicLstDropLibCfg = new(row => row.ItemLibId);
    private readonly ResDictionary<uint, BattleDropItemCfg> m_dicDropItemCfg = new(row => row.ItemId);
    /// <summary>
    /// Uses the same library id as key as the first table, but allows one row per id, where that
    /// one groups many.
    /// </summary>
    private readonly ResDictionary<uint, BattleDropCfg> m_dicDropCfg = new(row => row.ItemLibId);
    private readonly ResDictionaryList<uint, BuildBoxRandomWidgetConfig> m_dictBuildBoxRandomWidgetCfg = new(row => row.ItemID);

    public List<BattleDropLibCfg>? GetDropItemLibCfgs(uint libId) => m_dicLstDropLibCfg.Find(libId);

    public BattleDropItemCfg? GetDropItemCfg(uint itemId) => m_dicDropItemCfg.Find(itemId);

    public BattleDropCfg? GetDropCfg(uint dropLibId) => m_dicDropCfg.Find(dropLibId);

    /// <summary>
    /// An unknown item gives a new empty list, so callers can loop without a null check, unlike
    /// with GetDropItemLibCfgs.
    /// </summary>
    public List<BuildBoxRandomWidgetConfig> GetBuilBoxWidgetCfgs(uint goodsID) => m_dictBuildBoxRandomWidgetCfg.Find(goodsID) ?? [];
}
