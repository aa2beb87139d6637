namespace Holm.Game;

/// <summary>One playing sound, with the audio source that it keeps when it goes back to its pool.</summary>
public sealed class AudioPlayData : IMemPoolObject
{
    private const float LongestLoad = 2,
        NoPause = 0.001f;

    private readonly BAsyncOper m_oper = new();
    private AudioSource? m_audioSource;
    private GameAudioMixType m_mixType;
    private SoundBaseConfig? m_currSound;
    private int m_currSoundIndex;
    private float m_statusTime;
    private float m_volumeRatio,
        m_switchRatio;
    private bool m_mute;
    private bool m_3dAudio;
    private Vector3 m_3dPos;
    private Transform? m_3dFollow;

    /// <summary>The play id by which others know it.</summary>
    public uint AudioGID { get; private set; }
    public SoundItemConfig? AudioItem { get; private set; }
    public AudioPlayStatus Status { get; private set; }
    public AudioEffectGroup? m_owner;

    public void InitFromPool()
    {
        AudioGID = AudioSys.Instance.AllocNextClipGID();
        m_currSoundIndex = -1;
        (m_volumeRatio, m_switchRatio) = (1, 1);
        SetStatus(AudioPlayStatus.Init);
    }

    public void Destroy()
    {
        m_oper.Cancel();
        if (m_audioSource != null)
            m_audioSource.Stop();
        (AudioItem, m_currSound, m_owner, m_3dFollow) = (null, null, null, null);
        (m_mute, m_3dAudio) = (false, false);
    }

    public bool NeedCallClearPool() => true;

    public void OnClearPool() => DResources.DestroyObject(m_audioSource == null ? null : m_audioSource.sceneObject);

    public void Play(GameAudioMixType mixType, SoundItemConfig config)
    {
        if (AudioItem == config)
            return;
        (m_mixType, AudioItem) = (mixType, config);
        PlaySound();
    }

    /// <summary>Plays it at a place in the world, and takes it along with a transform if there is one.</summary>
    public void Play(GameAudioMixType mixType, SoundItemConfig config, Vector3 pos, Transform? follow)
    {
        (m_3dAudio, m_3dPos, m_3dFollow) = (true, pos, follow);
        Play(mixType, config);
    }

    public void SetMute(bool mute)
    {
        m_mute = mute;
        Apply();
    }

    /// <summary>What the settings say.</summary>
    public void SetVolumeRatio(float ratio)
    {
        m_volumeRatio = ratio;
        Apply();
    }

    /// <summary>How far it is faded in.</summary>
    public float SwitchRatio
    {
        get => m_switchRatio;
        set
        {
            m_switchRatio = value;
            Apply();
        }
    }

    public void Update()
    {
        var waited = GameTime.unscaledTime - m_statusTime;
        switch (Status)
        {
            case AudioPlayStatus.WaitNextLoop when waited > m_currSound!.EndPauseTime:
                PlaySound();
                break;
            case AudioPlayStatus.Loading when waited > LongestLoad:
                SetStatus(AudioPlayStatus.Finish);
                break;
            case AudioPlayStatus.Playing when m_audioSource == null:
                SetStatus(AudioPlayStatus.Finish);
                break;
            case AudioPlayStatus.Playing when !m_audioSource!.isPlaying:
                EndPlay();
                break;
            case AudioPlayStatus.Playing when m_3dFollow != null:
                m_audioSource!.transform.position = m_3dFollow.position;
                break;
        }
    }

    private void PlaySound()
    {
        m_currSound = SelectSound(AudioItem!);
        if (m_currSound == null)
        {
            DLogger.EditorFatal("play sound failed, AudioID: {0}", AudioItem!.m_audioResId);
            SetStatus(AudioPlayStatus.Finish);
            return;
        }
        m_oper.Begin();
        SetStatus(AudioPlayStatus.Loading);
        DResources.LoadResourceAssetAsync<AudioClip>(m_currSound.SoundName, OnClipLoaded, m_oper);
    }

    private void OnClipLoaded(AudioClip? clip)
    {
        if (clip == null)
        {
            DLogger.Error("load audio clip failed: {0}", m_currSound!.SoundName);
            SetStatus(AudioPlayStatus.Finish);
            return;
        }
        if (m_audioSource == null)
            m_audioSource = new SceneObject("AudioPlayer", AudioSys.Instance.GetAudioSourceRoot()).AddComponent<AudioSource>();
        m_audioSource.transform.position = m_3dPos;
        m_audioSource.spatialBlend = m_3dAudio ? 1 : 0;
        m_audioSource.outputGroup = AudioSys.Instance.MixMgr.GetGroup(m_mixType);
        m_audioSource.clip = clip;
        m_audioSource.loop = LoopsWithoutGap;
        Apply();
        m_audioSource.Play();
        SetStatus(AudioPlayStatus.Playing);
    }

    private bool LoopsWithoutGap =>
        AudioItem!.m_mode == SoundPlayMode.SOUND_PLAY_RANDOM_ONCE_LOOP
        || AudioItem.m_mode != SoundPlayMode.SOUND_PLAY_ONCE && AudioItem.m_listList.Count == 1 && m_currSound!.EndPauseTime <= NoPause;

    private void EndPlay()
    {
        if (AudioItem!.m_mode is SoundPlayMode.SOUND_PLAY_ONCE or SoundPlayMode.SOUND_PLAY_RANDOM_ONCE_LOOP)
            SetStatus(AudioPlayStatus.Finish);
        else if (m_currSound!.EndPauseTime > NoPause)
            SetStatus(AudioPlayStatus.WaitNextLoop);
        else
            PlaySound();
    }

    private SoundBaseConfig? SelectSound(SoundItemConfig config)
    {
        var variants = config.m_listList;
        if (variants.Count == 0)
            return null;
        m_currSoundIndex = config.m_mode switch
        {
            SoundPlayMode.SOUND_PLAY_ONCE => 0,
            SoundPlayMode.SOUND_PLAY_LOOP_SEQ => (m_currSoundIndex + 1) % variants.Count,
            _ => DEngineUtil.RandomRangeInt(0, variants.Count),
        };
        return variants[m_currSoundIndex];
    }

    // The settings go up to twice the usual volume; the source takes no more than 1.
    private void Apply()
    {
        if (m_audioSource == null || m_currSound == null)
            return;
        m_audioSource.mute = m_mute;
        m_audioSource.volume = ZavMath.Clamp01(m_currSound.Volume * m_volumeRatio * m_switchRatio);
    }

    private void SetStatus(AudioPlayStatus status) => (Status, m_statusTime) = (status, GameTime.unscaledTime);
}
