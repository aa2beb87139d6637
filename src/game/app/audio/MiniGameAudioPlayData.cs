namespace Holm.Game;

/// <summary>A sound that a mini game's host plays. Its audio object there lives from the first variant until this goes back to its pool.</summary>
public sealed class MiniGameAudioPlayData : BaseAudioPlayData
{
    private bool m_isCreateAudio;

    private bool IsBGM => m_mixType is GameAudioMixType.LevelBgm or GameAudioMixType.UIBgm;
    private float HostVolume => m_mute ? 0 : Volume;

    public override void Destroy()
    {
        if (m_isCreateAudio)
            MiniGameLib.DestroyAudioByGID(AudioGID);
        m_isCreateAudio = false;
        base.Destroy();
        SetStatus(AudioPlayStatus.Init);
    }

    public override void Free() => GameMemPool<MiniGameAudioPlayData>.Instance.Free(this);

    public string GetMiniGameAudioSrc() => MiniGameAudioTempHelper.Instance.GetAudioName(m_currSound?.SoundName);

    /// <summary>Music may take as long as it likes to come.</summary>
    public override void Update()
    {
        if (
            Status == AudioPlayStatus.Playing && !MiniGameLib.HasAudio(AudioGID)
            || Status == AudioPlayStatus.Loading && !IsBGM && Waited > LongestLoad
        )
            SetStatus(AudioPlayStatus.Finish);
        base.Update();
    }

    protected override void Start(SoundBaseConfig sound)
    {
        // Music that is off plays on, muted: nobody starts it anew when it is switched on.
        if (!IsBGM && ClientSaveData.Instance.GetSaveData<SystemSaveData>().settingParams[SystemSaveData.EffectsOn] != 1)
        {
            SetStatus(AudioPlayStatus.Finish);
            return;
        }
        SetStatus(m_isCreateAudio ? AudioPlayStatus.Playing : AudioPlayStatus.Loading);
        if (!m_isCreateAudio)
        {
            m_isCreateAudio = true;
            var onPlay = WhileOwn(() => SetStatus(AudioPlayStatus.Playing));
            var onError = WhileOwn(() => SetStatus(AudioPlayStatus.Finish));
            MiniGameLib.CreateAudio(GetMiniGameAudioSrc(), AudioGID, IsBGM, HostVolume, onPlay, onPlay, null, WhileOwn(EndPlay), onError);
        }
        Apply();
        MiniGameLib.PlayAudioByGID(AudioGID);
    }

    protected override void Apply()
    {
        if (m_isCreateAudio)
            MiniGameLib.SetAudioVolumeByGID(AudioGID, HostVolume);
    }

    // The host may answer when this has long been given to another sound.
    private Action WhileOwn(Action action)
    {
        var playId = AudioGID;
        return () =>
        {
            if (m_isCreateAudio && AudioGID == playId)
                action();
        };
    }
}

/// <summary>Under which names a mini game's host knows the sounds.</summary>
public sealed class MiniGameAudioTempHelper : Singleton<MiniGameAudioTempHelper>
{
    public const string ConfigPath = "Config/AudioCfg";

    private readonly Dictionary<string, string> m_audioMap = [];

    public MiniGameAudioTempHelper() => ReadConfig();

    public void ReadConfig()
    {
        m_audioMap.Clear();
        if (DJson.Deserialize(DResources.LoadTextResource(ConfigPath) ?? "") is not { } json)
            return;
        foreach (var name in json.GetDictKeyList() ?? [])
            m_audioMap[name] = json.GetStringDataByKey(name) ?? name;
    }

    /// <summary>Its own name where the list has no other.</summary>
    public string GetAudioName(string? name) => string.IsNullOrEmpty(name) ? "" : m_audioMap.GetValueOrDefault(name, name);
}
