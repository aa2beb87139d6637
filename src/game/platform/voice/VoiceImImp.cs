/*
 * Takes a voice message from request to end: StartPlayAudio logs in if need be and downloads,
 * OnDownloaded hands the file to the package, and OnPlayCompleted passes the end on.
 * m_curDownloadID ties these steps together. While it is set, the request still waits and its end
 * is told from here; once it is null, the package reports the end of what it plays. Init has to
 * run before the rest, since it registers this object as the listener and sets the user and the
 * folder.
 */
namespace Holm.Game;

/// <summary>Voice messages by way of the platform's package. Each request to play one is told its end once, however far it got.</summary>
public sealed class VoiceImImp : IVoiceIm, IVoiceListener
{
    private string m_audioPath = "";
    private bool m_isLogined;
    private string m_loginUserID = "";
    private Action? m_loginCallback;
    private OnStopAudioSpeech? m_onStopAudioSpeech;
    private Action<bool>? m_onPlayComplete;

    // The address of the message that is to be played next; null while none waits.
    private string? m_curDownloadID;

    private static IVoicePackage? Package => ZavLib.VoicePackage;

    public bool IsDisableVoiceIm() => Package == null;

    public void Init(string userID, string appKey, string appSecret, int serverZone, int speechLanguage)
    {
        if (Package is not { } package)
            return;
        m_loginUserID = userID;
        package.Init(appKey, appSecret, serverZone);
        package.SetVolume(1);
        package.SetListener(this);
        package.SetSpeechLanguage(speechLanguage);

        // A folder that the package already has is kept; only an empty path gets the default one.
        if (package.CachePath == "")
            package.CachePath = $"{UserData.folder}/Voice";
        m_audioPath = package.CachePath;
        Directory.CreateDirectory(m_audioPath);
        package.ClearCache();
    }

    public void Login()
    {
        // With this result the login is completed here by hand. DesktopVoice returns it, for one,
        // so that m_isLogined is true before Login returns. After another result, the state
        // changes only when OnLogin is called.
        if (Package?.Login(m_loginUserID, m_loginUserID, "") == IVoicePackage.AlreadyLoggedIn)
            OnLogin(0, m_loginUserID);
    }

    public bool CheckLogin()
    {
        // Login can succeed within this call, so the flag is read again afterwards.
        if (!m_isLogined)
            Login();
        return m_isLogined;
    }

    public void Logout()
    {
        // Ends a playing or waiting message while the package is still logged in.
        StopPlayAudio();
        if (m_isLogined)
            Package?.Logout();
    }

    public void StartPlayAudio(string voiceID, string url)
    {
        if (Package is not { } package)
            return;
        // Has to precede the new address: it tells the end of the earlier request, and would
        // otherwise end the new one.
        StopPlayAudio();
        m_curDownloadID = url;

        // The id comes from another player, and becomes a file's name.
        if (!voiceID.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_'))
            MainThread.Post(() => OnDownloaded(-1, url, ""));
        else if (CheckLogin())
            Fetch();
        else
            m_loginCallback = Fetch;

        void Fetch()
        {
            // The login may take a while. If the request was stopped or replaced by another
            // address meanwhile, nothing is fetched for it.
            if (m_curDownloadID == url)
                package.Download(url, $"{m_audioPath}/{voiceID}.amr");
        }
    }

    public void StopPlayAudio()
    {
        Package?.StopPlay();
        // Null means that nothing waited for login or download. A clip that was playing has had
        // its end told through the package's StopPlay above, so telling it here would be a second
        // time.
        if (m_curDownloadID == null)
            return;
        m_curDownloadID = null;
        m_onPlayComplete?.Invoke(true);
    }

    public bool StartAudioSpeech(bool needTranslate) => Package is { } package && CheckLogin() && package.StartSpeech(needTranslate);

    public bool StopAudioSpeech() => Package?.StopSpeech() ?? false;

    public void CancleAudioMessage() => Package?.CancelSpeech();

    public void SetLoginCallback(Action callback) => m_loginCallback = callback;

    public void SetPlayCompleteCallback(Action<bool> callback) => m_onPlayComplete = callback;

    public void SetStopAudioSpeechCallback(OnStopAudioSpeech callback) => m_onStopAudioSpeech = callback;

    public void OnLogin(int errorCode, string userID)
    {
        if (errorCode != 0)
            return;
        m_isLogined = true;
        var then = m_loginCallback;
        // Emptied before the call, so that the action runs once and may itself leave a new one.
        m_loginCallback = null;
        then?.Invoke();
    }

    public void OnLogout() => m_isLogined = false;

    public void OnSpeechStopped(int errorCode, ulong requestID, string url, int duration, int fileSize, string localPath, string text) =>
        m_onStopAudioSpeech?.Invoke(errorCode, requestID, url, duration, fileSize, localPath, text);

    public void OnDownloaded(int errorCode, string url, string path)
    {
        // Drops the answer to a request that was stopped or replaced: ask for A, then B, and A's
        // late answer no longer matches.
        if (url != m_curDownloadID)
            return;
        // From here on the package owes the end. Were this still set while the clip plays,
        // StopPlayAudio would tell the end twice.
        m_curDownloadID = null;
        if (errorCode == 0)
            Package?.StartPlay(path);
        else
            m_onPlayComplete?.Invoke(false);
    }

    public void OnPlayCompleted(int errorCode, string path) => m_onPlayComplete?.Invoke(errorCode == 0);
}
