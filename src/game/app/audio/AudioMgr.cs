/*
 * Turns sound ids into playing sounds and keeps the books on them. An effect goes from its config
 * to the group of its kind, and the object that comes back is recorded by play id and counted by
 * sound until StopAudioClip takes it out. Music goes to the one AudioBgmGroup instead and gets no
 * play id. Update has to run each frame: it drives the music and the groups, which report finished
 * effects back to StopAudioClip.
 */
namespace Holm.Game;

/// <summary>Plays sounds and music by their id in the sound table. Play ids count from 1; 0 means that nothing was started.</summary>
public sealed class AudioMgr
{
    private readonly AudioBgmGroup m_bgmGroup = new();
    /// <summary>
    /// Group types count from 1, so the index is the type minus 1, and GroupMax - 1 gives two
    /// places. A place stays null until GetGroup first needs it.
    /// </summary>
    private readonly AudioEffectGroup?[] m_listGroup = new AudioEffectGroup?[(int)AudioEffectGroupType.GroupMax - 1];
    private readonly Dictionary<uint, BaseAudioPlayData> m_dictPlayData = [];
    /// <summary>
    /// Counted by m_audioResId but looked up by the id that was asked for, so the limit holds only
    /// where both are the same number.
    /// </summary>
    private readonly Dictionary<int, int> m_dictPlayCountData = [];
    private bool m_effectOpen = true,
        m_bgmOpen = true;
    private float m_currBgmVolume = 1,
        m_effectVolume = 1;
    private Tween m_fade;

    public bool GetEffectMuteState => !m_effectOpen;
    public bool GetBgmMuteState => !m_bgmOpen;

    /// <summary>How many sounds of the interface were asked for so far.</summary>
    public int UISoundCount { get; private set; }

    /// <summary>Hears of each effect that is asked for, and whether it belongs to the world.</summary>
    internal Action<SoundItemConfig, bool>? Asked { get; set; }

    public uint PlayUISoundEffect(SysEffectSoundID soundId) => PlayUISoundEffect((int)soundId);

    public uint PlayUISoundEffect(int soundId)
    {
        // Counted before anything can refuse the sound. AudioSys compares this count to decide
        // whether a button still needs its click, so a sound that was asked for but not started
        // also replaces the click.
        UISoundCount++;
        if (GetSoundConfig(soundId) is not { } config)
            return 0;
        Asked?.Invoke(config, false);
        if (IsAudioPlaying(soundId))
            return 0;
        var group = GetGroup(AudioEffectGroupType.UIEffect);
        // Loops have to take PlayLoop, since PlayOneShot refuses them.
        var isLoop = config.m_mode != SoundPlayMode.SOUND_PLAY_ONCE;
        return AddAudioPlayRecord(isLoop ? group.PlayLoop(GetMixType(soundId), config) : group.PlayOneShot(GetMixType(soundId), config));
    }

    /// <summary>Plays a sound at a place, unless it plays as often as it may already.</summary>
    public uint PlayWorldSoundEffect(GameAudioMixType mixType, int soundId, Vector3 pos, Transform? follow)
    {
        if (GetSoundConfig(soundId) is not { } config)
            return 0;
        Asked?.Invoke(config, true);
        return IsAudioPlaying(soundId) ? 0 : PlayAt(mixType, config, pos, follow);
    }

    public uint PlayWorldSoundEffect(int soundId, Vector3 pos, Transform? follow)
    {
        // Unlike the overload with a mix type, this one doesn't ask IsAudioPlaying; only the
        // group's own check holds repeats back.
        if (GetSoundConfig(soundId) is not { } config)
            return 0;
        Asked?.Invoke(config, true);
        return PlayAt(GetMixType(soundId), config, pos, follow);
    }

    public void PlayUiBgm(SysBGMSoundID soundId) => PlayUiBgm((int)soundId);

    public void PlayUiBgm(int soundId)
    {
        if (GetSoundConfig(soundId) is not { } config)
            return;
        m_bgmGroup.PlayBgm(config, AudioBgType.AudioBgUI, !m_bgmOpen);
        // FadeOutBgm leaves the group's volume at 0 while m_currBgmVolume keeps the setting.
        // Without this, music that starts after such a fade would be silent.
        m_bgmGroup.SetAllBgmVolume(m_currBgmVolume);
    }

    public void StopAudioClip(uint playId)
    {
        if (m_dictPlayData.Remove(playId, out var obj))
        {
            // Read before StopAudio, because AudioItem and m_owner are cleared when the object is
            // destroyed.
            var soundId = obj.AudioItem!.m_audioResId;
            if (--m_dictPlayCountData[soundId] == 0)
                m_dictPlayCountData.Remove(soundId);
            obj.m_owner!.StopAudio(obj);
        }
        // Sent whether or not the id was found. By now the record and the count are gone, so a
        // listener may start the same sound again.
        GameEvent.Get<ICommUI>().AudioPlayEnd(playId);
    }

    /// <summary>Whether a sound plays as often as it may.</summary>
    public bool IsAudioPlaying(int soundId) =>
        m_dictPlayCountData.TryGetValue(soundId, out var count) && count >= GetSoundConfig(soundId)!.MaxPlayNumOnce;

    public static SoundItemConfig? GetSoundConfig(int soundId)
    {
        // An unknown id is logged here, so callers only have to give up quietly on null.
        var config = AudioConfigMgr.Instance.GetSoundItemCfg(soundId);
        if (config == null)
            DLogger.Error("PlayWorldSoundEffect failed, soundType: {0}", soundId);
        return config;
    }

    /// <summary>Takes over what the player has set.</summary>
    public void InitVolume()
    {
        var settings = ClientSaveData.Instance.GetSaveData<SystemSaveData>().settingParams;
        SetAllBgmVolume(ToRatio(settings[SystemSaveData.MusicVolume]));
        SetAllUIEffectVolume(ToRatio(settings[SystemSaveData.EffectVolume]));
        // The two switches are only stored: effects read theirs when they are added, music when it
        // is put into its slot.
        m_effectOpen = settings[SystemSaveData.EffectsOn] > 0;
        m_bgmOpen = settings[SystemSaveData.MusicOn] > 0;
    }

    public void SetAllBgmVolume(float ratio)
    {
        m_currBgmVolume = ratio;
        m_bgmGroup.SetAllBgmVolume(ratio);
    }

    public void SetAllUIEffectVolume(float ratio)
    {
        // Kept for groups that don't exist yet; GetGroup hands it to them.
        m_effectVolume = ratio;
        foreach (var group in m_listGroup)
            group?.SetAllEffectVolume(ratio);
    }

    /// <summary>
    /// Mutes what is there now, without touching m_bgmOpen, so the next PlayUiBgm goes by the
    /// switch again.
    /// </summary>
    public void StopOrStartAllBgm(bool isStop) => m_bgmGroup.SetMuteState(isStop);

    public void StopOrStartAllUIEffect(bool isStop)
    {
        foreach (var group in m_listGroup)
            group?.SetMuteState(isStop);
    }

    /// <summary>
    /// Reaches only sounds that start later; StopOrStartAllUIEffect changes those that already
    /// play.
    /// </summary>
    public void SetSoundEffectState(bool open) => m_effectOpen = open;

    public void SetSoundBgmState(bool open) => m_bgmOpen = open;

    /// <summary>
    /// Neither fade changes m_currBgmVolume, so fading in finds the level to return to.
    /// </summary>
    public void FadeOutBgm(float seconds) => FadeBgm(m_currBgmVolume, 0, seconds);

    public void FadeInBgm(float seconds) => FadeBgm(0, m_currBgmVolume, seconds);

    public void Update()
    {
        m_bgmGroup.Update();
        foreach (var group in m_listGroup)
            group?.Update();
    }

    /// <summary>
    /// A setting of 50 gives 1, and 25 gives 0.5.
    /// </summary>
    private static float ToRatio(int volume) => volume * 2 / 100f;

    private static GameAudioMixType GetMixType(int soundId) =>
        soundId == (int)SysEffectSoundID.SysSoundClick_1 ? GameAudioMixType.UIButton : GameAudioMixType.UIEffect;

    // Results are shown while the game stands still, so the fade goes by the real clock.
    private void FadeBgm(float from, float to, float seconds)
    {
        // An earlier fade that still ran would go on setting the volume against this one.
        Tween.Cancel(m_fade.id);
        // Jumps to the start at once, or straight to the end if there is no time to fade in.
        m_bgmGroup.SetAllBgmVolume(seconds > 0 ? from : to);
        if (seconds <= 0)
            return;
        m_fade = Tween
            .Value(AudioSys.Instance.GetAudioSourceRoot().sceneObject, from, to, seconds, m_bgmGroup.SetAllBgmVolume)
            .SetIgnoreTimeScale();
    }

    private AudioEffectGroup GetGroup(AudioEffectGroupType type) =>
        m_listGroup[(int)type - 1] ??= new AudioEffectGroup(this, m_effectVolume);

    private uint PlayAt(GameAudioMixType mixType, SoundItemConfig config, Vector3 pos, Transform? follow) =>
        AddAudioPlayRecord(GetGroup(AudioEffectGroupType.WorldEffect).PlayOneShot(mixType, config, pos, follow));

    /// <summary>In a mini game the host makes the sounds.</summary>
    public static BaseAudioPlayData CreateAudioPlayData() =>
        MiniGameLib.IsMiniGame() && !DPlatform.IsInstantGame()
            ? GameMemPool<MiniGameAudioPlayData>.Instance.Alloc()
            : GameMemPool<AudioPlayData>.Instance.Alloc();

    private uint AddAudioPlayRecord(BaseAudioPlayData? obj)
    {
        // A refused sound is neither recorded nor counted, and the caller gets 0.
        if (obj == null)
            return 0;
        // A sound that failed at once is recorded as well; it already has the status Finish, so
        // its group's next Update takes it out.
        m_dictPlayData.Add(obj.AudioGID, obj);
        var soundId = obj.AudioItem!.m_audioResId;
        m_dictPlayCountData[soundId] = m_dictPlayCountData.GetValueOrDefault(soundId) + 1;
        return obj.AudioGID;
    }
}
