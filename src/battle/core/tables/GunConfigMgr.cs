/*
 * Finds gun skills by level and hands out all gun build rows.
 */
namespace Holm.Battle;

public sealed class GunConfigMgr : FSingleton<GunConfigMgr>
{
    private readonly ResDictionary<int, GunSkillConfig> m_dictGunSkillConfig = new(row => row.Level);
    private readonly ResDictionary<uint, GunBuildConfig> m_dictGunBuildConfig = new(row => row.EffectID);

    public GunSkillConfig? GetGunSkillConfig(int gunSkillLevel) => m_dictGunSkillConfig.Find(gunSkillLevel);

    /// <summary>
    /// This is the table's own list, not a copy, so changes to it reach every caller.
    /// </summary>
    public List<GunBuildConfig> GetGunBuildConfigList() => m_dictGunBuildConfig.RawList;
}
