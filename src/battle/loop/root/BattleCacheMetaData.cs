/*
 * Collects the resource paths, icon names and sound ids to load, each of them once and in the
 * order first added, and preloads four config tables. The lists are public, and adding to them
 * directly bypasses the checks of the Add methods.
 */
namespace Holm.Battle;

/// <summary>What the host loads before a battle.</summary>
public sealed class BattleCacheMetaData
{
    public List<string> m_resList = [];
    public List<int> m_soundList = [];
    public List<string> m_iconList = [];

    public void AddResPath(string path) => AddName(m_resList, path);

    public void AddIconName(string name) => AddName(m_iconList, name);

    public void AddSound(int soundId)
    {
        // Ids below 1 are dropped without a word.
        if (soundId >= 1 && !m_soundList.Contains(soundId))
            m_soundList.Add(soundId);
    }

    public void PreloadCfg()
    {
        BuildConfigMgr.Instance.Preload();
        BattleBagCfgMgr.Instance.Preload();
        AttrDataCfgMgr.Instance.Preload();
        GamePlaySkillCfgMgr.Instance.Preload();
    }

    private static void AddName(List<string> list, string name)
    {
        if (!string.IsNullOrEmpty(name) && !list.Contains(name))
            list.Add(name);
    }
}
