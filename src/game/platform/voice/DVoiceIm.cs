/*
 * Gives the game static calls for voice messages, each passed to the registered IVoiceIm in m_imp.
 * Without an implementation, calls that return nothing do nothing, and those with a result give an
 * answer that reads as voice being unavailable.
 */
namespace Holm.Game;

public interface IVoiceIm
{
    bool IsDisableVoiceIm();
    void Init(string userID, string appKey, string appSecret, int serverZone, int speechLanguage);
    void Login();
    void Logout();
    void StartPlayAudio(string voiceID, string url);
    void StopPlayAudio();
    bool StartAudioSpeech(bool needTranslate);
    bool StopAudioSpeech();
    void CancleAudioMessage();
    void SetLoginCallback(Action callback);
    void SetPlayCompleteCallback(Action<bool> callback);
    void SetStopAudioSpeechCallback(OnStopAudioSpeech callback);
}

/// <summary>A recording has ended, is uploaded and was turned into text.</summary>
public delegate void OnStopAudioSpeech(
    int errorcode,
    ulong iRequestID,
    string strDownloadURL,
    int iDuration,
    int iFileSize,
    string strLocalPath,
    string strText
);

/// <summary>Settings of the voice service, which differ from region to region.</summary>
public sealed class VoiceInitCfg
{
    /// <summary>
    /// Empty until filled in. DVoiceIm.Init takes the four settings apart, as IVoiceIm wants them
    /// singly.
    /// </summary>
    public string appKey = "";
    public string appSecret = "";
    public int serverZone;
    public int speechLanguage;
}

/// <summary>Voice messages.</summary>
public sealed class DVoiceIm : BaseClsTemplate<IVoiceIm>
{
    /// <summary>
    /// True without an implementation, so a caller that asks first leaves voice off.
    /// </summary>
    public static bool IsDisableVoiceIm() => m_imp?.IsDisableVoiceIm() ?? true;

    /// <summary>
    /// With no implementation the arguments aren't evaluated, so initCfg is read only when there is
    /// one to receive it.
    /// </summary>
    public static void Init(string userID, VoiceInitCfg initCfg) =>
        m_imp?.Init(userID, initCfg.appKey, initCfg.appSecret, initCfg.serverZone, initCfg.speechLanguage);

    public static void Login() => m_imp?.Login();

    public static void Logout() => m_imp?.Logout();

    public static void StartPlayAudio(string voiceID, string url) => m_imp?.StartPlayAudio(voiceID, url);

    public static void StopPlayAudio() => m_imp?.StopPlayAudio();

    /// <summary>
    /// False can mean either that the implementation refused or that there is none.
    /// </summary>
    public static bool StartAudioSpeech(bool needTranslate) => m_imp?.StartAudioSpeech(needTranslate) ?? false;

    public static bool StopAudioSpeech() => m_imp?.StopAudioSpeech() ?? false;

    public static void CancleAudioMessage() => m_imp?.CancleAudioMessage();

    /// <summary>
    /// Nothing is stored here: a callback set before an implementation is registered is lost and
    /// must be set again. The same holds for the two setters below.
    /// </summary>
    public static void SetLoginCallback(Action callback) => m_imp?.SetLoginCallback(callback);

    public static void SetPlayCompleteCallback(Action<bool> callback) => m_imp?.SetPlayCompleteCallback(callback);

    public static void SetStopAudioSpeechCallback(OnStopAudioSpeech callback) => m_imp?.SetStopAudioSpeechCallback(callback);
}
