/*
 * Plays voice clips that ship with the game through its audio system, where another package would
 * use a voice service. Download looks an address up among the game's sounds and files the sound's
 * id under the given path; StartPlay finds it again by that path, so the path must have been
 * fetched first. A repeating timer then checks whether the clip still sounds, and StopPlay ends it
 * and tells the listener, whether the clip ran out or was cut off.
 */
namespace Holm.Game;

/// <summary>The voice package of a desktop: it records nothing, and plays only the clips that come with the game.</summary>
public class DesktopVoice : IVoicePackage
{
    private const string ClipFolder = "sound/voices/";
    private const int NoSuchClip = 1;
    private const float LookEvery = 0.5f,
        MusicBehind = 0.1f;

    private readonly ResDictionaryList<string, SoundBaseConfig> m_sounds = new(row => $"{ChatLineConfig.VoiceAddress}{row.SoundID}");

    // By the paths that they would have been fetched to.
    private readonly Dictionary<string, int> m_fetched = [];
    /// <summary>
    /// Doubles as the sign that a clip is playing: set by StartPlay, null after StopPlay.
    /// </summary>
    private GameTimer? m_watch;
    private string m_playing = "";
    private uint m_playId;

    public string CachePath { get; set; } = "";

    protected IVoiceListener? Listener { get; private set; }
    protected virtual bool IsSounding => m_fetched.TryGetValue(m_playing, out var sound) && AudioSys.GameMgr.IsAudioPlaying(sound);

    public void SetListener(IVoiceListener listener) => Listener = listener;

    // It has no service to find and hears no speech; its clips are as loud as the game's other sounds.
    public void Init(string appKey, string appSecret, int serverZone) { }

    public void SetVolume(float volume) { }

    public void SetSpeechLanguage(int language) { }

    public virtual bool StartSpeech(bool needTranslate) => false;

    public virtual bool StopSpeech() => false;

    public virtual void CancelSpeech() { }

    public virtual void ClearCache() => m_fetched.Clear();

    public virtual int Login(string userID, string password, string token) => IVoicePackage.AlreadyLoggedIn;

    public void Logout() => Listener?.OnLogout();

    public void Download(string url, string path)
    {
        var code = Fetch(url, path) ? 0 : NoSuchClip;
        // The lookup is done at once but the answer is posted, and it carries the url and path
        // unchanged, so that the listener can match it to its request.
        MainThread.Post(() => Listener?.OnDownloaded(code, url, path));
    }

    public void StartPlay(string path)
    {
        // Must come before m_playing changes, because StopPlay reports the earlier clip by that
        // field.
        StopPlay();
        m_playing = path;
        AudioSys.GameMgr.SetAllBgmVolume(MusicBehind);
        Sound(path);
        m_watch = GameTimerMgr.Instance.CreateUnscaleLoopTimer("voice clip", LookEvery, Watch);
    }

    public void StopPlay()
    {
        if (m_watch == null)
            return;
        GameTimerMgr.Instance.DestroyTimer(m_watch);
        // Cleared before the listener hears of the end, so that a StopPlay called from there
        // returns at once and tells no second end.
        m_watch = null;
        Hush();
        Listener?.OnPlayCompleted(0, m_playing);
    }

    protected virtual bool Fetch(string url, string path)
    {
        // Of the sounds at this address, only one whose name starts with the clip folder counts,
        // so another player's message can't set off some other sound of the game.
        if (m_sounds.Find(url)?.Find(static row => row.SoundName.StartsWith(ClipFolder, StringComparison.Ordinal)) is not { } clip)
            return false;
        m_fetched[path] = clip.SoundID;
        return true;
    }

    protected virtual void Sound(string path) => m_playId = AudioSys.GameMgr.PlayUISoundEffect(m_fetched[path]);

    protected virtual void Hush() => AudioSys.GameMgr.StopAudioClip(m_playId);

    private void Watch()
    {
        if (!IsSounding)
            StopPlay();
    }
}
