namespace Holm.Game;

/// <summary>
/// The music: a slot for each kind, of which the highest filled one is heard. Music that gives way fades out within a second
/// while the next one fades in, also while the game stands still. What is switched off plays on, muted.
/// </summary>
public sealed partial class AudioBgmGroup
{
    private const float FadeTime = 1;

    private sealed class Slot
    {
        public SoundItemConfig? config;
        public BaseAudioPlayData? playing;
        public bool mute;
    }

    private readonly Slot[] m_listPlay = [new(), new(), new()];
    private readonly List<BaseAudioPlayData> m_toStopPlay = [];
    private float m_fadedIn;
    private float m_volumeRatio = 1;

    public bool IsPlaying => Array.Exists(m_listPlay, static slot => slot.playing != null);

    /// <summary>Puts music into a slot. The same again only changes whether it is muted.</summary>
    public void PlayBgm(SoundItemConfig config, AudioBgType type, bool mute)
    {
        var slot = m_listPlay[(int)type - 1];
        slot.mute = mute;
        slot.playing?.SetMute(mute);
        if (slot.config != config)
        {
            Release(slot);
            slot.config = config;
        }
        RefreshBgm();
    }

    public void SetMuteState(bool mute)
    {
        foreach (var slot in m_listPlay)
        {
            slot.mute = mute;
            slot.playing?.SetMute(mute);
        }
        foreach (var leaving in m_toStopPlay)
            leaving.SetMute(mute);
    }

    public void SetAllBgmVolume(float ratio)
    {
        m_volumeRatio = ratio;
        foreach (var slot in m_listPlay)
            slot.playing?.SetVolumeRatio(ratio);
        foreach (var leaving in m_toStopPlay)
            leaving.SetVolumeRatio(ratio);
    }

    public void Update()
    {
        var current = Array.FindLast(m_listPlay, static slot => slot.config != null)?.playing;
        current?.Update();
        // Until the next music is there, the last one goes on.
        if (m_toStopPlay.Count > 0 && current?.Status != AudioPlayStatus.Loading)
            Fade(current);
    }

    /// <summary>All that leave share what the new music leaves them, so that together they stay as loud as one.</summary>
    private void Fade(BaseAudioPlayData? current)
    {
        var before = m_fadedIn;
        m_fadedIn = Math.Min(1, m_fadedIn + Time.unscaledDeltaTime / FadeTime);
        if (current != null)
            current.SwitchRatio = m_fadedIn;
        foreach (var leaving in m_toStopPlay)
            leaving.SwitchRatio *= (1 - m_fadedIn) / (1 - before);
        if (m_fadedIn < 1)
            return;
        foreach (var leaving in m_toStopPlay)
            leaving.Free();
        m_toStopPlay.Clear();
    }

    private void RefreshBgm()
    {
        var current = Array.FindLast(m_listPlay, static slot => slot.config != null);
        foreach (var slot in m_listPlay)
            if (slot != current)
                Release(slot);
        if (current is not { playing: null })
            return;
        current.playing = AudioMgr.CreateAudioPlayData();
        current.playing.SetMute(current.mute);
        current.playing.SetVolumeRatio(m_volumeRatio);
        current.playing.SwitchRatio = m_toStopPlay.Count == 0 ? 1 : 0;
        current.playing.Play(
            current == m_listPlay[(int)AudioBgType.AudioBgUI - 1] ? GameAudioMixType.UIBgm : GameAudioMixType.LevelBgm,
            current.config!
        );
    }

    private void Release(Slot slot)
    {
        if (slot.playing is not { } leaving)
            return;
        slot.playing = null;
        if (leaving.Status != AudioPlayStatus.Playing)
        {
            leaving.Free();
            return;
        }
        m_toStopPlay.Add(leaving);
        m_fadedIn = 0;
    }
}
