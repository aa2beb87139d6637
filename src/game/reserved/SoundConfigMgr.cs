namespace Holm.Game;

/// <summary>The sounds as the preloading of a level lists them.</summary>
public sealed class SoundConfigMgr : Singleton<SoundConfigMgr>
{
    private readonly Dictionary<int, SoundItemConfig> m_soundBaseConfig = SoundItemConfig.ReadAll();

    public SoundItemConfig? GetSoundItemCfg(int soundID) => m_soundBaseConfig.GetValueOrDefault(soundID);
}
