namespace Holm.Game;

/// <summary>Finds the mixer group that a kind of sound is heard through.</summary>
public sealed class AudioMixMgr
{
    private static readonly string[] m_allMixPath =
    [
        "",
        "Bgm/LevelBgm",
        "Bgm/UIBgm",
        "Scene/NpcTalk",
        "Scene/HeroTalk",
        "Scene/Skill",
        "Scene/SceneSound",
        "UI/Button",
        "UI/Effect",
    ];

    private readonly AudioMixer m_mix = new(m_allMixPath.AsSpan(1));
    private readonly AudioMixerGroup?[] m_allMixGroup = new AudioMixerGroup?[(int)GameAudioMixType.TypeMax];

    public AudioMixerGroup? GetGroup(GameAudioMixType mixType) =>
        m_allMixGroup[(int)mixType] ??= DEngineUtil.AudioMixerFindMatchingGroups(m_mix, m_allMixPath[(int)mixType]);
}
