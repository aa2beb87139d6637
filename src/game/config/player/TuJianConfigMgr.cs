/*
 * The monster table is indexed three ways, by codex entry, by the monster it describes and by tab,
 * and the weapon table two ways, by codex entry and by bag weapon. A codex id and a monster or bag
 * weapon id are different numbers, so the caller must choose the lookup that fits the id it holds.
 */
namespace Holm.Game;

/// <summary>The codex of monsters and bag weapons.</summary>
public sealed class TuJianConfigMgr : Singleton<TuJianConfigMgr>
{
    private readonly ResDictionary<uint, MonsterTuJianConfig> m_monsterConfigDic = new(row => (uint)row.ID);
    private readonly ResDictionary<uint, MonsterTuJianConfig> m_monsterID2MonsterCfgDic = new(row => (uint)row.RelationMonsterID);
    /// <summary>
    /// Keyed by MonsterType, the tab, and not by a monster id.
    /// </summary>
    private readonly ResDictionaryList<int, MonsterTuJianConfig> m_monsterID2MonsterType = new(row => row.MonsterType);
    private readonly ResDictionary<uint, BagWeaponTuJianConfig> m_weaponConfigDic = new(row => (uint)row.ID);
    /// <summary>
    /// Several codex entries can belong to one bag weapon, hence a list for each.
    /// </summary>
    private readonly ResDictionaryList<int, BagWeaponTuJianConfig> m_weaponRelationBagWeaponIDCfgs = new(row => row.RelationBagWeaponID);

    public MonsterTuJianConfig? GetMonsterCfg(uint id) => m_monsterConfigDic.Get(id);

    /// <summary>The entry that describes a monster.</summary>
    public MonsterTuJianConfig? GetMonsterTuJianConfig(uint monsterID) => m_monsterID2MonsterCfgDic.Get(monsterID);

    /// <summary>The table's own list of a tab, which the codex page sorts for everyone.</summary>
    public List<MonsterTuJianConfig>? GetMonsterCfgs(int type) => m_monsterID2MonsterType.Find(type);

    public BagWeaponTuJianConfig? GetWeaponCfg(uint id) => m_weaponConfigDic.Get(id);

    public List<BagWeaponTuJianConfig>? GetWeaponCfgs(int relationBagWeaponID) => m_weaponRelationBagWeaponIDCfgs.Find(relationBagWeaponID);

    /// <summary>
    /// Each bag weapon id once, however many entries it has, in a new list that the caller may
    /// change.
    /// </summary>
    public List<int> GetWeaponRelationBagWeaponIDs() => [.. m_weaponRelationBagWeaponIDCfgs.Data.Keys];

    /// <summary>
    /// Counts codex entries, not bag weapons, so it can be larger than the number of ids from
    /// GetWeaponRelationBagWeaponIDs.
    /// </summary>
    public int GetWeaponCount() => m_weaponConfigDic.Data.Count;
}
