/*
 * Answers queries about the gun from three tables, each read at its first query. Only the icon
 * lookup logs a miss; the others just return null.
 */
namespace Holm.Game;

/// <summary>The gun's levels and build effects.</summary>
public sealed class GunConfigMgr : Singleton<GunConfigMgr>
{
    private readonly ResDictionary<int, GunSkillConfig> m_dictGunSkillConfig = new(row => row.Level);
    private readonly ResDictionary<uint, GunAttrIconConfig> m_dictGunAttrIconConfig = new(row => row.AttrID);
    private readonly ResDictionary<uint, GunBuildConfig> m_dictGunBuildConfig = new(row => row.EffectID);

    /// <summary>Null above the highest level.</summary>
    public GunSkillConfig? GetGunSkillConfig(int gunSkillLevel) => m_dictGunSkillConfig.Find(gunSkillLevel);

    /// <summary>
    /// In file order, not sorted by level. A repeated Level leaves this list empty, though
    /// GetGunSkillConfig still finds the rows before it.
    /// </summary>
    public List<GunSkillConfig> GetGunSkillConfigLst() => m_dictGunSkillConfig.RawList;

    public GunBuildConfig? GetGunBuildConfig(uint effectID) => m_dictGunBuildConfig.Find(effectID);

    public List<GunBuildConfig> GetGunBuildConfigLst() => m_dictGunBuildConfig.RawList;

    public GunAttrIconConfig? GetGunAttrIconConfig(uint AttrID) => m_dictGunAttrIconConfig.Get(AttrID);
}
