/*
 * Gives access to the build and affix tables, each read from its file at the first lookup or by
 * Preload. Tables whose key is shared by several rows return a list, the others a single row, and
 * an unknown key gives null.
 */
namespace Holm.Battle;

/// <summary>Builds, the libraries and groups they are drawn from, and affix effects.</summary>
public sealed class BuildConfigMgr : FSingleton<BuildConfigMgr>
{
    private readonly ResDictionaryList<uint, BuildLibraryConfig> m_dictBuildLibraryCfg = new(row => row.LibraryID);
    /// <summary>
    /// This and the next table each read the BuildConfig file themselves, so a build found by group
    /// is a different object from the same build found by id.
    /// </summary>
    private readonly ResDictionaryList<uint, BuildConfig> m_dictBuildGroupCfg = new(row => row.GroupID);
    private readonly ResDictionary<uint, BuildConfig> m_dictBuildCfg = new(row => row.BuildID);
    private readonly ResDictionaryList<uint, AffixEffectGroupCfg> m_dicEffectGroupCfg = new(row => row.EffectGroupID);
    private readonly ResDictionary<uint, AffixSkillEffectCfg> m_dictSkillEffectCfg = new(row => row.SkillEffectId);

    public List<BuildLibraryConfig>? GetBuildLibraryCfgList(uint buildLibraryID) => m_dictBuildLibraryCfg.Find(buildLibraryID);

    public List<BuildConfig>? GetBuildGroupCfgList(uint buildGroupID) => m_dictBuildGroupCfg.Find(buildGroupID);

    public List<AffixEffectGroupCfg>? GetAffixSkillEffectGourpCfgs(uint groupId) => m_dicEffectGroupCfg.Find(groupId);

    public BuildConfig? GetBuildConfig(uint buildID) => m_dictBuildCfg.Find(buildID);

    public AffixSkillEffectCfg? GetAffixSkillEffectCfg(uint skillEffectId) => m_dictSkillEffectCfg.Find(skillEffectId);

    /// <summary>
    /// The result is 0 both when the library is unknown and when it has no row for the group.
    /// </summary>
    public uint GetBuildLibraryWeight(uint buildLibraryID, uint groupId) =>
        GetBuildLibraryCfgList(buildLibraryID)?.FindBy(static row => row.GroupID, groupId)?.Weight ?? 0;

    public void Preload()
    {
        // Reading Data is what triggers the load; the value itself isn't needed. Tables already
        // loaded aren't read again.
        _ = m_dictBuildCfg.Data;
        _ = m_dicEffectGroupCfg.Data;
        _ = m_dictSkillEffectCfg.Data;
        _ = m_dictBuildGroupCfg.Data;
        _ = m_dictBuildLibraryCfg.Data;
    }
}
