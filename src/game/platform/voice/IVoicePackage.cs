namespace Holm.Game;

/// <summary>A service that records, keeps and plays voice messages. It answers later, on the main thread; code 0 means that all went well.</summary>
public interface IVoicePackage
{
    const int AlreadyLoggedIn = 7;

    /// <summary>Where fetched messages lie; empty until it is set.</summary>
    string CachePath { get; set; }

    void Init(string appKey, string appSecret, int serverZone);
    void SetListener(IVoiceListener listener);
    void SetVolume(float volume);
    void SetSpeechLanguage(int language);
    void ClearCache();
    int Login(string userID, string password, string token);
    void Logout();
    void Download(string url, string path);

    /// <summary>Each start has one end, also when it is stopped.</summary>
    void StartPlay(string path);
    void StopPlay();
    bool StartSpeech(bool needTranslate);
    bool StopSpeech();
    void CancelSpeech();
}

public interface IVoiceListener
{
    void OnLogin(int errorCode, string userID);
    void OnLogout();
    void OnSpeechStopped(int errorCode, ulong requestID, string url, int duration, int fileSize, string localPath, string text);
    void OnDownloaded(int errorCode, string url, string path);
    void OnPlayCompleted(int errorCode, string path);
}
