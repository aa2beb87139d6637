/*
 * Loads the mixer when a group is first asked for, finds the group by its path and keeps it, so
 * that later sounds of the same kind need no search.
 */
namespace Holm.Game;

/// <summary>Finds the mixer group that a kind of sound is heard through.</summary>
public sealed class AudioMixMgr
{
    /// <summary>
    /// Indexed by GameAudioMixType, which starts at 1, so the order must match the enum and the
    /// first entry belongs to no kind.
    /// </summary>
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

    private readonly AudioMixerGroup?[] m_allMixGroup = new AudioMixerGroup?[(int)GameAudioMixType.TypeMax];
    private AudioMixer? m_mix;

    /// <summary>
    /// A failed search stores null, so the next sound tries again.
    /// </summary>
    public AudioMixerGroup? GetGroup(GameAudioMixType mixType) => m_allMixGroup[(int)mixType] ??= FindGroup(m_allMixPath[(int)mixType]);

    private AudioMixerGroup? FindGroup(string path)
    {
        if (m_mix == null && (m_mix = DResources.LoadAudioMixer("Media/AudioMix/AudioMix")) == null)
        {
            DLogger.Fatal("load audio mix failed");
            return null;
        }
        var found = m_mix!.FindMatchingGroups(path);
        if (found is [var group])
            return group;
        DLogger.Fatal(found.Count == 0 ? "get audio mix failed, found no group: {0}" : "get audio mix failed, found many group: {0}", path);
        return null;
    }
}
