/*
 * Keeps the state that audio objects share: address, play id, volume, looping, whether the sound
 * can play and whether it is wanted to. Public calls check for destruction or change, store the
 * new value and then call the abstract Do methods and UpdatePlayState, where a host does the real
 * work. The host reports back through the On methods, which pass the event to the callbacks given
 * in SetCallBack. Init comes before playing, Reset readies the object for another sound, and
 * Destroy ends its use for good.
 */
namespace Holm.Game;

/// <summary>What the audio objects of all hosts have in common. A destroyed one does nothing any more.</summary>
public abstract class MiniGameSound
{
    /// <summary>
    /// Lies outside the range of real volumes, so after a Reset the first volume set differs from
    /// the stored one and reaches DoVolume.
    /// </summary>
    private const float NoVolume = -1;

    public static int MaxInPoolNum = 10;
    public bool IsShowAudioLog,
        IsInPool;

    protected bool m_isDestroy,
        m_isCanPlay,
        m_isPlay,
        m_isLoop;
    protected float m_volume = NoVolume;
    private Action? m_canplayCB,
        m_playCB,
        m_pauseCB,
        m_endedCB,
        m_errorCB;

    /// <summary>The play id that it serves.</summary>
    public uint GID { get; private set; }
    public string? URL { get; private set; }
    public bool IsPaused => !m_isDestroy && DoIsPaused();
    public bool IsPlaying => !m_isDestroy && DoIsPlaying();

    public float Volume
    {
        get => m_volume;
        set
        {
            if (!m_isDestroy && m_volume != value)
                DoVolume(m_volume = value);
        }
    }

    public bool IsLoop
    {
        get => m_isLoop;
        set
        {
            if (!m_isDestroy)
                DoIsLoop(m_isLoop = value);
        }
    }

    /// <summary>
    /// Writes the fields directly, so neither DoVolume nor DoIsLoop runs here; an override has to
    /// hand these values to its host.
    /// </summary>
    public virtual void Init(string src, uint audioGID, bool isLoop, float volume)
    {
        URL = src;
        GID = audioGID;
        m_isLoop = isLoop;
        m_volume = volume;
        m_isCanPlay = false;
    }

    public void UpdateInfo(uint audioGID) => GID = audioGID;

    public void SetCallBack(Action? canplay, Action? play, Action? pause, Action? ended, Action? error)
    {
        m_canplayCB = canplay;
        m_playCB = play;
        m_pauseCB = pause;
        m_endedCB = ended;
        m_errorCB = error;
    }

    /// <summary>Only the first time counts.</summary>
    public void OnCanplay()
    {
        if (m_isDestroy || m_isCanPlay)
            return;
        // Set before UpdatePlayState, so that a host which checks it there already finds the sound
        // playable.
        m_isCanPlay = true;
        UpdatePlayState();
        m_canplayCB?.Invoke();
    }

    public void OnPlay() => m_playCB?.Invoke();

    public void OnPause() => m_pauseCB?.Invoke();

    public void OnEnded() => m_endedCB?.Invoke();

    public void OnError() => m_errorCB?.Invoke();

    public void Play() => SetPlaying(true);

    public void Stop() => SetPlaying(false);

    public void Pause()
    {
        if (!m_isDestroy)
            DoPause();
    }

    /// <summary>Makes it ready for another sound.</summary>
    public void Reset()
    {
        if (m_isDestroy)
            return;
        // Callbacks go first, so events that come late no longer reach the former owner.
        SetCallBack(null, null, null, null, null);
        IsLoop = false;
        m_volume = NoVolume;
        DoRest();
    }

    public void Destroy()
    {
        if (m_isDestroy)
            return;
        // Must run before m_isDestroy is set, since Reset and the IsLoop setter do nothing on a
        // destroyed object.
        Reset();
        URL = null;
        OnDestory();
        m_isDestroy = true;
    }

    protected abstract void DoVolume(float value);
    protected abstract void DoPause();
    protected abstract bool DoIsPaused();
    protected abstract void UpdatePlayState();
    protected abstract bool DoIsPlaying();
    protected abstract void DoIsLoop(bool value);

    protected virtual void DoRest() { }

    protected abstract void OnDestory();

    private void SetPlaying(bool isPlay)
    {
        if (m_isDestroy || m_isPlay == isPlay)
            return;
        m_isPlay = isPlay;
        UpdatePlayState();
    }
}
