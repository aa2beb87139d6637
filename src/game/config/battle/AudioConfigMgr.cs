namespace Holm.Game;

/// <summary>The sounds by id, by the materials that meet, and by chance.</summary>
public sealed class AudioConfigMgr : Singleton<AudioConfigMgr>
{
    private readonly Dictionary<int, SoundItemConfig> m_soundBaseConfig = SoundItemConfig.ReadAll();
    private readonly ResDictionaryList<ulong, SoundSkillHitMatConfig> m_allHitMatList = new(row =>
        ResBinUtil.Make64Key((uint)row.SkillMatId, (uint)row.TargetMatId)
    );
    private readonly ResDictionaryList<int, RandomSoundGroupConfig> m_dicRandomSoundGroupCfg = new(row => row.GroupID);
    private readonly Random m_randomSound = new();

    public SoundItemConfig? GetSoundItemCfg(int soundID) => m_soundBaseConfig.GetValueOrDefault(soundID);

    public List<SoundSkillHitMatConfig>? GetHitSoundId(int skillMatId, int targetMatId) =>
        m_allHitMatList.Find(ResBinUtil.Make64Key((uint)skillMatId, (uint)targetMatId));

    /// <summary>One sound of the group; 0 when it has none.</summary>
    public int GetRandomSoundID(int groupID) =>
        m_dicRandomSoundGroupCfg.Find(groupID) is { } group ? group[m_randomSound.Next(group.Count)].SoundID : 0;
}
