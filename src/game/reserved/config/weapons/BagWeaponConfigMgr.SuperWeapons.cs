/*
 * Gives the super weapon merge rows as a list instead of by key.
 */
namespace Holm.Game;

public sealed partial class BagWeaponConfigMgr
{
    public List<SuperWeaponMergeConfig> GetSuperWeaponMergeConfigList() => m_dicSuperWeaponMergeCfg.RawList;
}
