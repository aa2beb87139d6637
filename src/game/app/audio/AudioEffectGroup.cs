/*
 * Holds the sounds of one kind from start to end. Each comes out of the pool in Add, with the
 * group's mute and volume, and stays in the list while it plays. Update moves them on and reports
 * the finished ones to AudioMgr.StopAudioClip, which drops its own record and comes back to
 * StopAudio here to free the object. Whoever ends a sound early goes through AudioMgr too, or its
 * record would stay behind.
 */
namespace Holm.Game;

/// <summary>The sound effects of one kind that play now.</summary>
public sealed class AudioEffectGroup(AudioMgr audioMgr, float volumeRatio = 1)
{
    // Seconds between two repeats of sounds that are still heard; hits of a whole salvo would add up to noise.
    private const float RepeatInterval = 0.5f;

    private readonly List<BaseAudioPlayData> m_listPlayData = [];
    /// <summary>
    /// Ids, not objects: a sound that was stopped meanwhile is no longer found, while its object
    /// may already serve another one.
    /// </summary>
    private readonly List<uint> m_listToDel = [];
    private float m_lastPlaySameSoundTime;
    private float m_volumeRatio = volumeRatio;
    private bool m_mute;

    public BaseAudioPlayData? PlayOneShot(GameAudioMixType mixType, SoundItemConfig config) =>
        IsRefusedLoop(config) ? null : PlayLoop(mixType, config);

    public BaseAudioPlayData? PlayOneShot(GameAudioMixType mixType, SoundItemConfig config, Vector3 pos, Transform? follow)
    {
        // CheckSameAudio comes last, because a yes from it may start a new interval.
        if (IsRefusedLoop(config) || !CheckSameAudio(config))
            return null;
        var obj = Add();
        obj.Play(mixType, config, pos, follow);
        return obj;
    }

    public BaseAudioPlayData PlayLoop(GameAudioMixType mixType, SoundItemConfig config)
    {
        var obj = Add();
        obj.Play(mixType, config);
        return obj;
    }

    public void StopAudio(BaseAudioPlayData obj)
    {
        // Frees only what was still in the list, so a second stop can't hand the same object back
        // twice.
        if (m_listPlayData.Remove(obj))
            obj.Free();
    }

    public void SetMuteState(bool mute)
    {
        m_mute = mute;
        foreach (var obj in m_listPlayData)
            obj.SetMute(mute);
    }

    public void SetAllEffectVolume(float ratio)
    {
        m_volumeRatio = ratio;
        foreach (var obj in m_listPlayData)
            obj.SetVolumeRatio(ratio);
    }

    public void Update()
    {
        foreach (var obj in m_listPlayData)
        {
            obj.Update();
            if (obj.Status == AudioPlayStatus.Finish)
                m_listToDel.Add(obj.AudioGID);
        }
        // Whoever hears that a sound has ended may start or stop others.
        foreach (var playId in m_listToDel)
            audioMgr.StopAudioClip(playId);
        m_listToDel.Clear();
    }

    private BaseAudioPlayData Add()
    {
        var obj = AudioMgr.CreateAudioPlayData();
        obj.m_owner = this;
        // Effects that are switched off still start, but muted.
        obj.SetMute(m_mute || audioMgr.GetEffectMuteState);
        obj.SetVolumeRatio(m_volumeRatio);
        m_listPlayData.Add(obj);
        return obj;
    }

    private static bool IsRefusedLoop(SoundItemConfig config)
    {
        if (config.m_mode == SoundPlayMode.SOUND_PLAY_ONCE)
            return false;
        DLogger.EditorFatal("PlayOneShot failed, audio is loop audio: {0}", config.m_audioResId);
        return true;
    }

    private bool CheckSameAudio(SoundItemConfig config)
    {
        var isPlaying = false;
        foreach (var obj in m_listPlayData)
        {
            if (obj.AudioItem != config)
                continue;
            // Two in one frame would only be one of twice the loudness.
            if (obj.HasJustBegun)
                return false;
            isPlaying = true;
        }
        if (!isPlaying)
            return true;
        // A sound's first start sets no time, only a repeat does. After a repeat at 10.2 s, one at
        // 10.6 s is refused and one at 10.8 s is let through. The time is shared by all sounds of
        // the group.
        if (GameTime.time - m_lastPlaySameSoundTime <= RepeatInterval)
            return false;
        m_lastPlaySameSoundTime = GameTime.time;
        return true;
    }
}
