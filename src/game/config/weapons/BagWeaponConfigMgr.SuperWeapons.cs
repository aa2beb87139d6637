/*
 * Answers queries about super weapons from four tables, each read at its first query. Base and
 * merge rows are single per SuperWeaponID, and a miss there is logged; star and skill rows are
 * gathered in lists, and a miss is just null. The lists handed out are the tables' own, except for
 * the shown attributes, which Shown copies.
 */
namespace Holm.Game;

public sealed partial class BagWeaponConfigMgr
{
    private readonly ResDictionary<uint, SuperWeaponBaseConfig> m_dicSuperWeaponBaseCfg = new(row => row.SuperWeaponID);
    private readonly ResDictionary<uint, SuperWeaponMergeConfig> m_dicSuperWeaponMergeCfg = new(row => row.SuperWeaponID);
    private readonly ResDictionaryList<uint, SuperWeaponStarConfig> m_dicSuperWeaponStarConfig = new(row => row.SuperWeaponID);
    private readonly ResDictionaryList<uint, SuperWeaponSkillUnlockCfg> m_dicSuperWeaponSkillUnlockCfg = new(row => row.SuperWeaponID);

    public List<SuperWeaponBaseConfig> GetAllSuperWeaponCfgList() => m_dicSuperWeaponBaseCfg.RawList;

    public SuperWeaponBaseConfig? GetSuperWeaponBaseConfig(uint id) => m_dicSuperWeaponBaseCfg.Get(id);

    /// <summary>
    /// Scans in file order, so the first row wins when several share a LinkBagItemId; null without
    /// a log entry when none has it.
    /// </summary>
    public SuperWeaponBaseConfig? GetSuperWeaponBaseConfigByLinkID(int linkID) =>
        GetAllSuperWeaponCfgList().Find(row => row.LinkBagItemId == linkID);

    public SuperWeaponMergeConfig? GetSuperWeaponMergeConfig(uint id) => m_dicSuperWeaponMergeCfg.Get(id);

    public List<SuperWeaponStarConfig>? GetSuperWeaponStarConfig(uint id) => m_dicSuperWeaponStarConfig.Find(id);

    public SuperWeaponStarConfig? GetSuperWeaponStarCfg(uint id, uint star) => GetSuperWeaponStarConfig(id)?.Find(row => row.Star == star);

    public List<BagWeaponShowAttrData>? GetSuperWeaponShowAttrDataList(uint itemId, uint star) =>
        Shown(GetSuperWeaponStarCfg(itemId, star)?.ShowImpactData);

    public List<SuperWeaponSkillUnlockCfg>? GetSuperWeaponSkillUnlockCfgs(uint id) => m_dicSuperWeaponSkillUnlockCfg.Find(id);
}
