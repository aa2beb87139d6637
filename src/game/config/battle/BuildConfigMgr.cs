namespace Holm.Game;

/// <summary>The upgrades of a battle as they are shown, and what their affixes do.</summary>
public sealed class BuildConfigMgr : Singleton<BuildConfigMgr>
{
    private readonly ResDictionaryList<uint, AffixEffectGroupCfg> m_dicEffectGroupCfg = new(row => row.EffectGroupID);
    private readonly ResDictionary<uint, AffixSkillEffectCfg> m_skillEffectCfgList = new(row => row.SkillEffectId);
    private readonly ResDictionaryList<uint, BuildConfig> m_dictBuildShowGroupCfg = new(row => row.ShowGroupID);
    private readonly List<uint> m_allBuildShowGroupIDs;

    public BuildConfigMgr() => m_allBuildShowGroupIDs = [.. m_dictBuildShowGroupCfg.Data.Keys.Order()];

    public List<AffixEffectGroupCfg>? GetAffixSkillEffectGourpCfgs(uint gourpId) => m_dicEffectGroupCfg.Find(gourpId);

    public AffixSkillEffectCfg? GetAffixSkillEffectCfg(uint effectId) => m_skillEffectCfgList.Get(effectId);

    /// <summary>Builds that show as one entry; group 0 holds those that don't.</summary>
    public List<BuildConfig>? GetBuildsByShowGroupID(uint showGroupID) => m_dictBuildShowGroupCfg.Find(showGroupID);

    public List<uint> GetAllBuildShowGroupID() => m_allBuildShowGroupIDs;
}
