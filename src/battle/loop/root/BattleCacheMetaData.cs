namespace Holm.Battle;

/// <summary>What the host loads before a battle.</summary>
public sealed class BattleCacheMetaData
{
    public List<string> m_resList = [];
    public List<int> m_soundList = [];
    public List<string> m_iconList = [];

    public void AddResPath(string path) => throw new NotImplementedException();
    public void AddSound(int soundId) => throw new NotImplementedException();
    public void AddIconName(string name) => throw new NotImplementedException();
    public void PreloadCfg() => throw new NotImplementedException();
}
