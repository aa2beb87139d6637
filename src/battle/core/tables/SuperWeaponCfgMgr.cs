/*
 * Finds super weapons, their merge rows and their star rows, each table being read at its first
 * lookup. Unknown ids give null.
 */
namespace Holm.Battle;

public sealed class SuperWeaponCfgMgr : FSingleton<SuperWeaponCfgMgr>
{
    private readonly ResDictionary<uint, SuperWeaponBaseConfig> m_dicSuperWeaponBaseCfg = new(row => row.SuperWeaponID);
    /// <summary>
    /// Keyed by weapon, then star, because a weapon has a row per star; a repeated pair ends the
    /// indexing there.
    /// </summary>
    private readonly ResDictionary2<uint, int, SuperWeaponStarConfig> m_dicStarCfg = new(row => row.SuperWeaponID, row => row.Star);
    private readonly ResDictionary<uint, SuperWeaponMergeConfig> m_dicSuperWeaponMergeCfg = new(row => row.SuperWeaponID);

    public SuperWeaponBaseConfig? GetSuperWeaponBaseConfig(uint superWeaponID) => m_dicSuperWeaponBaseCfg.Find(superWeaponID);

    public SuperWeaponMergeConfig? GetSuperWeaponMergeConfig(uint superWeaponID) => m_dicSuperWeaponMergeCfg.Find(superWeaponID);

    public SuperWeaponStarConfig? GetStarCfg(uint superWeaponID, int star) => m_dicStarCfg.Find(superWeaponID, star);
}
