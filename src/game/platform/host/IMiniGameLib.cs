/*
 * Sets the contract between the game and the app around it. The static methods of MiniGameLib pass
 * their calls to the methods of the same names here, so a changed signature has to change in both.
 * Questions with a ready answer return it or fill out parameters, while many others return nothing
 * and answer through a callback. Sounds and videos have no handles: the caller picks an id or a
 * name at creation and repeats it later.
 */
namespace Holm.Game;

/// <summary>The app that the game runs in as a mini game. It calls back on the main thread.</summary>
public interface IMiniGameLib
{
    // Which host it is
    bool IsMiniGame();
    /// <summary>
    /// The questions about the host are separate bools, and the contract does not keep two from
    /// being true, so a chain of tests depends on its order.
    /// </summary>
    bool IsWXGame();
    bool IsQQGame();
    bool IsDyGame();
    bool IsMYGame();
    bool IsHWGame();
    bool GetCfgTextFromStreamAsset();
    string GetPlatform();
    string GetWXVersion();
    string GetWXSDKVersion();
    string GetDeviceModel();
    string GetDeviceName();
    string GetDeviceOS();
    string GetOpenID();
    string GetAppID();
    string GetConfigText();
    string GetWxUserDataPath();

    // System, screen and input
    void ExitAppGame();
    void Vibrate();
    void SetMemoryWarningCB(Action<int> callback);
    void SetPreferredFramesPerSecond(int fps);
    void AddIdentifiers(string[] urls);
    /// <summary>
    /// An implementation has to assign the out parameter on every path that returns, even where the
    /// host has no such button.
    /// </summary>
    void GetWXMenuButtonBoundingClientRect(out int bottom);
    /// <summary>
    /// All eight are ints and go by position: four edges, then the size, then the screen. Two
    /// exchanged by mistake still compile.
    /// </summary>
    void GetWXSafeArea(
        out int left,
        out int right,
        out int top,
        out int bottom,
        out int width,
        out int height,
        out int screenWidth,
        out int screenHeight
    );
    int GetAxisHorizontal();
    int GetAxisVertical();

    // Storage
    void SetStorageSync(string key, string value);
    /// <summary>
    /// Strings, ints and floats each have their own setter and getter, and no conversion is
    /// promised between them. Read a key with the getter of the type that it was written with;
    /// removal needs the key alone.
    /// </summary>
    void SetIntStorageSync(string key, int value);
    void SetFloatStorageSync(string key, float value);
    void RemoveStorageSync(string key);
    void ClearStorageSync();
    void WriteFileSync(string path, byte[] bytes);
    string GetStorageSync(string key);
    int GetIntStorageSync(string key);
    float GetFloatStorageSync(string key);
    /// <summary>
    /// The one return value here that may be null, so a caller tests it before it reads the bytes.
    /// </summary>
    byte[]? ReadFileSync(string path);

    // Sound and video
    void CreateAudio(
        string src,
        uint audioGID,
        bool isLoop,
        float volume,
        Action? canplay,
        Action? play,
        Action? pause,
        Action? ended,
        Action? error
    );
    /// <summary>
    /// CreateAudio returns nothing, so the audioGID given to it is the only way to reach the sound
    /// afterwards. Two sounds that live at once need different ids.
    /// </summary>
    void PlayAudioByGID(uint audioGID);
    void StopAudioByGID(uint audioGID);
    void StopAllAudio();
    void SetAudioVolumeByGID(uint audioGID, float volume);
    void DestroyAudioByGID(uint audioGID);
    void ClearSoundPool();
    bool GetIsPlayingByGID(uint audioGID);
    bool HasAudio(uint audioGID);
    void CreateVideo(
        string name,
        string src,
        float x1,
        float y1,
        float x2,
        float y2,
        bool loop,
        bool autoplay,
        bool controls,
        bool showProgress,
        bool showProgressInControlMode,
        bool showCenterPlayBtn,
        bool enableProgressGesture,
        string objectFill
    );
    /// <summary>
    /// Takes the name that was given to CreateVideo.
    /// </summary>
    void DestroyVideo(string name);

    // Its log and its clipboard
    void RealtimeLog(string text);
    void RealtimeWarn(string text);
    void RealtimeError(string text);
    /// <summary>
    /// Either callback may be null, so an implementation tests each before it calls it.
    /// </summary>
    void SetClipboardData(string text, Action? onSuccess, Action? onFail);

    // Sharing, recording, and ways to other programs
    void ShareToWXList(string title, string imageUrl, string imageUrlId, string query, bool toCurrentGroup);
    void ShareImageToGameCenter(string url, string loadingTip, string errTip, string shareTitle, string shareContent);
    void ShareCanvasToGameCenter(
        int x,
        int y,
        int width,
        int height,
        int destWidth,
        int destHeight,
        string shareErrTip,
        string deriveErrTip,
        string shareTitle,
        string shareContent
    );
    /// <summary>
    /// The values in the dictionary can be of any type or null, so a reader tests each one before
    /// it casts it.
    /// </summary>
    void DYShareRecordVideo(Action<string, Dictionary<string, object?>> callback);
    void DYStartRecord();
    void DYStopRecord(Action<int, string, string> callback);
    int GetRecordDuration();
    void QRVJump(string appId);
    void NavigateToMiniProgram(string appId, string path, Dictionary<string, string> extraData);
    void DoWXOpenPage(string link);

    // What the player allows
    void AuthorizeUserInfo(Action<bool, bool> callback);
    /// <summary>
    /// The types do not say which of the two bools is which, so an implementation and its callers
    /// have to agree on the order.
    /// </summary>
    void AuthorizeWxFriendInteraction(Action<bool, bool> callback, bool authorizeAgain);
    void Authorize(string scope, Action<bool, bool> callback, bool authorizeAgain);
    void GetPrivacySetting(Action<int> callback);
    void RequirePrivacyAuthorize(Action<bool> callback);
    void OpenPrivacyContract(Action<bool, string> callback);
    void OpenSetting(Action<bool> callback, bool withSubscriptions);
    void GetUserInfoSetting(Action<bool, bool> callback);
    void GetAuthorizeSetting(string scope, Action<bool, bool> callback);
    void GetUserInfo(Action<string, string> callback);
    /// <summary>
    /// It neither takes nor returns an id, and the three methods below do not say which button they
    /// mean. The contract therefore has room for one such button at a time.
    /// </summary>
    void CreateUserInfoButton(
        Action<bool, string, string> onTap,
        int left,
        int top,
        int width,
        int height,
        string language,
        bool withCredentials
    );
    void ShowUserInfoButton();
    void HideUserInfoButton();
    void DestroyUserInfoButton();

    // Game club and friends
    void CreateGameClubButton(float ratioX, float ratioY);
    void HideGameClubButton();
    void GetWXGameClubData(int[] types, string[] subKeys, Action<string, string, string> callback);
    void GetFriendCloudAuthGuid(Action<int> callback);
    void GetFriendCloudAuth(Action<int> callback);
    void ShowOpenData(Texture texture, float ratioX1, float ratioY1, float ratioX2, float ratioY2);
    void HideOpenData();
    void PostMessage(string type);

    // Reminders
    void RequestSubscribeMessage(string[] templateIds, Action<string, Dictionary<string, string>> callback);
    void GetSubscribeSetting(Action<bool> callback);
    void OnTouchSubscribe(Action<long, int> callback, int subscribeType);
    /// <summary>
    /// The delegate itself says which listener goes. Two lambdas with the same text are different
    /// delegates, so a caller keeps the one that it gave to OnTouchSubscribe.
    /// </summary>
    void OffTouchSubscribe(Action<long, int> callback);

    // Support and account
    void OpenCustomerServiceConversation();
    /// <summary>
    /// The number of arguments picks between this and the form without any. Only success has a
    /// callback, and that may be null, so a failure is not reported through this method.
    /// </summary>
    void OpenCustomerServiceConversation(
        bool showCard,
        string sessionFrom,
        string sendMessagePath,
        string sendMessageImg,
        Action? onSuccess
    );
    void OpenCustomerService();
    /// <summary>
    /// The first two arguments are both uint, so the compiler does not notice when they are
    /// exchanged.
    /// </summary>
    void DeleteAccount(uint uin, uint authtime, string loginkey, Action<bool, string> callback);

    // Keyboard, words, side bar and shortcut
    void DYKeyboardComplete(Action<string> callback);
    void SensitiveWordCheck(string text, Action<bool> callback);
    void CheckScene(DyStarkSideBarSceneEnum scene, Action<bool> callback);
    void NavigateToScene(DyStarkSideBarSceneEnum scene, Action<bool> callback);
    void CheckShortcut(Action<bool> callback);
    void CreateShortcut(Action<bool> callback);
}
