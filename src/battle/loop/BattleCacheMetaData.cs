namespace Holm.Battle;

/// <summary>What the host loads before a battle.</summary>
public sealed class BattleCacheMetaData
{
    public List<string> m_resList = [];
    public List<int> m_soundList = [];
    public List<string> m_iconList = [];

    /// <summary>Of these many are under way at once: each monster's first skill, and the effects of deaths.</summary>
    public HashSet<uint> m_crowdSkills = [];
    public HashSet<string> m_deathEffects = [];

    public void AddResPath(string path) => AddName(m_resList, path);

    public void AddIconName(string name) => AddName(m_iconList, name);

    public void AddSound(int soundId)
    {
        if (soundId >= 1 && !m_soundList.Contains(soundId))
            m_soundList.Add(soundId);
    }

    public void PreloadCfg()
    {
        BuildConfigMgr.Instance.Preload();
        BattleBagCfgMgr.Instance.Preload();
        AttrDataCfgMgr.Instance.Preload();
        GamePlaySkillCfgMgr.Instance.Preload();
        LevelCfgMgr.Instance.Preload();
    }

    private static void AddName(List<string> list, string name)
    {
        if (!string.IsNullOrEmpty(name) && !list.Contains(name))
            list.Add(name);
    }
}
