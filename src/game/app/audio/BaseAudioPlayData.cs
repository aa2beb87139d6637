/*
 * Carries a sound through its rounds, while subclasses make it heard. InitFromPool readies the
 * object, then Play stores the config, chooses a variant and hands it to Start. The subclass
 * reports its progress with SetStatus and calls EndPlay when a variant is over, which finishes,
 * pauses or starts the next round. Whoever holds the object calls Update each frame, since a pause
 * ends only there, and Free when done with it.
 */
namespace Holm.Game;

/// <summary>One playing sound, whoever makes it heard.</summary>
public abstract class BaseAudioPlayData : IMemPoolObject
{
    /// <summary>
    /// Both in seconds; a pause of up to a millisecond counts as none.
    /// </summary>
    protected const float LongestLoad = 2,
        NoPause = 0.001f;

    protected GameAudioMixType m_mixType;
    protected SoundBaseConfig? m_currSound;
    protected bool m_mute;
    private int m_currSoundIndex;
    /// <summary>
    /// Taken from the unscaled clock, so loads and pauses run on while the game stands still.
    /// </summary>
    private float m_statusTime;
    private float m_volumeRatio,
        m_switchRatio;

    /// <summary>The play id by which others know it.</summary>
    public uint AudioGID { get; private set; }
    public SoundItemConfig? AudioItem { get; private set; }
    public AudioPlayStatus Status { get; private set; }
    /// <summary>
    /// Set by the group that added the sound, and needed by AudioMgr to stop it; music has none.
    /// </summary>
    public AudioEffectGroup? m_owner;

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

    /// <summary>In this frame.</summary>
    public bool HasJustBegun => Waited <= 0;

    /// <summary>Seconds since its status changed.</summary>
    protected float Waited => GameTime.unscaledTime - m_statusTime;
    /// <summary>
    /// A variant at 0.8, with the setting at 0.5 and half faded in, is heard at 0.2.
    /// </summary>
    protected float Volume => (m_currSound?.Volume ?? 1) * m_volumeRatio * m_switchRatio;

    public void InitFromPool()
    {
        // A new id for each use, so an old one that somebody kept doesn't reach the sound that has
        // the object now.
        AudioGID = AudioSys.Instance.AllocNextClipGID();
        // One before the first variant, so that a sequence begins with index 0.
        m_currSoundIndex = -1;
        (m_volumeRatio, m_switchRatio) = (1, 1);
        SetStatus(AudioPlayStatus.Init);
    }

    public virtual void Destroy()
    {
        // Has to be cleared: Play ignores the config it already has, so a reused object would stay
        // silent for the same sound.
        AudioItem = null;
        m_currSound = null;
        m_owner = null;
        m_mute = false;
    }

    public virtual bool NeedCallClearPool() => false;

    public virtual void OnClearPool() { }

    /// <summary>Stops it, and gives it back to its pool.</summary>
    public abstract void Free();

    public void Play(GameAudioMixType mixType, SoundItemConfig config)
    {
        if (AudioItem == config)
            return;
        (m_mixType, AudioItem) = (mixType, config);
        PlaySound();
    }

    /// <summary>Plays it at a place in the world, and takes it along with a transform if there is one.</summary>
    public virtual void Play(GameAudioMixType mixType, SoundItemConfig config, Vector3 pos, Transform? follow) => Play(mixType, config);

    public void SetMute(bool mute)
    {
        // Kept as well as applied, because the subclass may have nothing yet to apply it to.
        m_mute = mute;
        Apply();
    }

    /// <summary>What the settings say.</summary>
    public void SetVolumeRatio(float ratio)
    {
        m_volumeRatio = ratio;
        Apply();
    }

    public virtual void Update()
    {
        if (Status == AudioPlayStatus.WaitNextLoop && Waited > m_currSound!.EndPauseTime)
            PlaySound();
    }

    /// <summary>Makes the variant heard that has just been chosen.</summary>
    protected abstract void Start(SoundBaseConfig sound);

    /// <summary>Volume or mute have changed.</summary>
    protected abstract void Apply();

    protected void EndPlay()
    {
        // The first two modes are over after one round. Others go on, after their pause if they
        // have one.
        if (AudioItem!.m_mode is SoundPlayMode.SOUND_PLAY_ONCE or SoundPlayMode.SOUND_PLAY_RANDOM_ONCE_LOOP)
            SetStatus(AudioPlayStatus.Finish);
        else if (m_currSound!.EndPauseTime > NoPause)
            SetStatus(AudioPlayStatus.WaitNextLoop);
        else
            PlaySound();
    }

    /// <summary>
    /// Starts Waited again from 0, even if the status stays the same.
    /// </summary>
    protected void SetStatus(AudioPlayStatus status) => (Status, m_statusTime) = (status, GameTime.unscaledTime);

    private void PlaySound()
    {
        m_currSound = SelectSound(AudioItem!);
        if (m_currSound != null)
        {
            Start(m_currSound);
            return;
        }
        DLogger.EditorFatal("play sound failed, AudioID: {0}", AudioItem!.m_audioResId);
        // Without a variant the sound ends at once, so that its group clears it away.
        SetStatus(AudioPlayStatus.Finish);
    }

    private SoundBaseConfig? SelectSound(SoundItemConfig config)
    {
        var variants = config.m_listList;
        if (variants.Count == 0)
            return null;
        // With three variants a sequence goes 0, 1, 2, 0. One-shots take the first, while the
        // remaining modes draw at random and may draw the same one twice running.
        m_currSoundIndex = config.m_mode switch
        {
            SoundPlayMode.SOUND_PLAY_ONCE => 0,
            SoundPlayMode.SOUND_PLAY_LOOP_SEQ => (m_currSoundIndex + 1) % variants.Count,
            _ => DEngineUtil.RandomRangeInt(0, variants.Count),
        };
        return variants[m_currSoundIndex];
    }
}
