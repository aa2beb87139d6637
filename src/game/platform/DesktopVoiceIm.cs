/*
 * Stands in for a voice service on a desktop: login calls back at once, recording is refused, and
 * playback looks up a clip in the sound table by its address. StartPlayAudio starts a looping
 * timer, whose Watch polls until the clip is silent and then calls StopPlayAudio, which reports
 * the end. While m_watch is set, an end is still owed.
 */
namespace Holm.Game;

/// <summary>The voice service of a desktop: it records nothing, and plays only the clips that come with the game. Each start has one end.</summary>
public sealed class DesktopVoiceIm : IVoiceIm
{
    private const string ClipFolder = "sound/voices/";
    private const float LookEvery = 0.5f,
        MusicBehind = 0.1f;

    /// <summary>
    /// Keyed by address: the row with SoundID 12 is found under VoiceAddress followed by 12.
    /// </summary>
    private readonly ResDictionaryList<string, SoundBaseConfig> m_sounds = new(row => $"{ChatLineConfig.VoiceAddress}{row.SoundID}");
    private Action? m_onLogin;
    private Action<bool>? m_onPlayed;
    private GameTimer? m_watch;
    private SoundBaseConfig? m_clip;
    private uint m_playId;

    public string? UserId { get; private set; }

    public bool IsDisableVoiceIm() => false;

    public void Init(string userID, string appKey, string appSecret, int serverZone, int speechLanguage) => UserId = userID;

    public void Login() => m_onLogin?.Invoke();

    public void Logout()
    {
        StopPlayAudio();
        UserId = null;
    }

    public void StartPlayAudio(string voiceID, string url)
    {
        StopPlayAudio();
        m_clip = m_sounds.Find(url)?.Find(static row => row.SoundName.StartsWith(ClipFolder, StringComparison.Ordinal));
        if (m_clip != null)
        {
            AudioSys.GameMgr.SetAllBgmVolume(MusicBehind);
            m_playId = AudioSys.GameMgr.PlayUISoundEffect(m_clip.SoundID);
        }
        // Started even when no clip was found: the first look then reports false, after this
        // method has returned.
        m_watch = GameTimerMgr.Instance.CreateUnscaleLoopTimer("voice clip", LookEvery, Watch);
    }

    public void StopPlayAudio()
    {
        if (m_watch == null)
            return;
        GameTimerMgr.Instance.DestroyTimer(m_watch);
        // Cleared before the callback, which may start another clip; clearing it afterwards would
        // lose the new timer.
        m_watch = null;
        if (m_clip != null)
            AudioSys.GameMgr.StopAudioClip(m_playId);
        m_onPlayed?.Invoke(m_clip != null);
    }

    public bool StartAudioSpeech(bool needTranslate) => false;

    public bool StopAudioSpeech() => false;

    public void CancleAudioMessage() { }

    public void SetLoginCallback(Action callback) => m_onLogin = callback;

    public void SetPlayCompleteCallback(Action<bool> callback) => m_onPlayed = callback;

    public void SetStopAudioSpeechCallback(OnStopAudioSpeech callback) { }

    private void Watch()
    {
        if (m_clip == null || !AudioSys.GameMgr.IsAudioPlaying(m_clip.SoundID))
            StopPlayAudio();
    }
}
