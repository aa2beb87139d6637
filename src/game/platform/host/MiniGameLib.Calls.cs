/*
 * Lets the game call the host statically from anywhere, without asking first whether there is one.
 * Each method hands its arguments unchanged to the method of the same name on m_imp, which is read
 * anew at each call. While m_imp is null, void methods do nothing, and the others answer false, an
 * empty string, 0 or null. A callback passed in that state is dropped and not run later, so code
 * must not wait for it unless it knows that a host is there.
 */
namespace Holm.Game;

public sealed partial class MiniGameLib
{
    /// <summary>
    /// The conditional call yields a bool that may be null, and ?? makes that false. So false means
    /// either that there is no implementation or that it said no, while true proves that m_imp was
    /// set at that moment.
    /// </summary>
    public static bool IsMiniGame() => m_imp?.IsMiniGame() ?? false;

    public static bool IsWXGame() => m_imp?.IsWXGame() ?? false;

    public static bool IsQQGame() => m_imp?.IsQQGame() ?? false;

    public static bool IsDyGame() => m_imp?.IsDyGame() ?? false;

    public static bool IsMYGame() => m_imp?.IsMYGame() ?? false;

    public static bool IsHWGame() => m_imp?.IsHWGame() ?? false;

    public static bool GetCfgTextFromStreamAsset() => m_imp?.GetCfgTextFromStreamAsset() ?? false;

    /// <summary>
    /// Here ?? covers two cases, a missing implementation and one that returns null. Callers can
    /// use the text without a null test, but cannot tell the two apart; the other methods that
    /// return a string work the same way.
    /// </summary>
    public static string GetPlatform() => m_imp?.GetPlatform() ?? "";

    public static string GetWXVersion() => m_imp?.GetWXVersion() ?? "";

    public static string GetWXSDKVersion() => m_imp?.GetWXSDKVersion() ?? "";

    public static string GetDeviceModel() => m_imp?.GetDeviceModel() ?? "";

    public static string GetDeviceName() => m_imp?.GetDeviceName() ?? "";

    public static string GetDeviceOS() => m_imp?.GetDeviceOS() ?? "";

    /// <summary>
    /// Empty when there is no implementation, so test it before using it to tell players apart: two
    /// players without an id would look like one.
    /// </summary>
    public static string GetOpenID() => m_imp?.GetOpenID() ?? "";

    public static string GetAppID() => m_imp?.GetAppID() ?? "";

    /// <summary>
    /// Whoever parses this has to accept empty text, which is the answer without an implementation.
    /// </summary>
    public static string GetConfigText() => m_imp?.GetConfigText() ?? "";

    /// <summary>
    /// Without an implementation a path built on this loses its root: joined with "/a.txt" it gives
    /// just "/a.txt".
    /// </summary>
    public static string GetWxUserDataPath() => m_imp?.GetWxUserDataPath() ?? "";

    /// <summary>
    /// Without an implementation the call returns and the program runs on; the desktop ends through
    /// PlatformImp.Quit instead.
    /// </summary>
    public static void ExitAppGame() => m_imp?.ExitAppGame();

    public static void Vibrate() => m_imp?.Vibrate();

    /// <summary>
    /// A callback given while m_imp is null is not kept, so it has to be given again once there is
    /// an implementation.
    /// </summary>
    public static void SetMemoryWarningCB(Action<int> callback) => m_imp?.SetMemoryWarningCB(callback);

    public static void SetPreferredFramesPerSecond(int fps) => m_imp?.SetPreferredFramesPerSecond(fps);

    public static void AddIdentifiers(string[] urls) => m_imp?.AddIdentifiers(urls);

    public static void GetWXMenuButtonBoundingClientRect(out int bottom)
    {
        // When m_imp is null, ?. skips the call together with its out argument. The compiler
        // therefore demands a value beforehand, and 0 is what the caller then sees.
        bottom = 0;
        m_imp?.GetWXMenuButtonBoundingClientRect(out bottom);
    }

    /// <summary>
    /// Without an implementation all eight come back as 0. Test screenWidth and screenHeight before
    /// dividing by them, since an int divided by 0 throws.
    /// </summary>
    public static void GetWXSafeArea(
        out int left,
        out int right,
        out int top,
        out int bottom,
        out int width,
        out int height,
        out int screenWidth,
        out int screenHeight
    )
    {
        // These eight lines give each out parameter a value for the case that ?. skips the call;
        // without any one of them the method does not compile.
        left = 0;
        right = 0;
        top = 0;
        bottom = 0;
        width = 0;
        height = 0;
        screenWidth = 0;
        screenHeight = 0;
        // The arguments go by position, so their order has to stay that of IMiniGameLib.
        m_imp?.GetWXSafeArea(out left, out right, out top, out bottom, out width, out height, out screenWidth, out screenHeight);
    }

    public static int GetAxisHorizontal() => m_imp?.GetAxisHorizontal() ?? 0;

    public static int GetAxisVertical() => m_imp?.GetAxisVertical() ?? 0;

    /// <summary>
    /// Without an implementation the value is lost without a sign: after SetStorageSync("a", "1"),
    /// GetStorageSync("a") still gives an empty string.
    /// </summary>
    public static void SetStorageSync(string key, string value) => m_imp?.SetStorageSync(key, value);

    public static void SetIntStorageSync(string key, int value) => m_imp?.SetIntStorageSync(key, value);

    public static void SetFloatStorageSync(string key, float value) => m_imp?.SetFloatStorageSync(key, value);

    public static void RemoveStorageSync(string key) => m_imp?.RemoveStorageSync(key);

    public static void ClearStorageSync() => m_imp?.ClearStorageSync();

    public static void WriteFileSync(string path, byte[] bytes) => m_imp?.WriteFileSync(path, bytes);

    public static string GetStorageSync(string key) => m_imp?.GetStorageSync(key) ?? "";

    /// <summary>
    /// A stored 0 and a missing implementation give the same answer, so 0 does not prove that the
    /// key was ever written. The float getter behaves alike.
    /// </summary>
    public static int GetIntStorageSync(string key) => m_imp?.GetIntStorageSync(key) ?? 0;

    public static float GetFloatStorageSync(string key) => m_imp?.GetFloatStorageSync(key) ?? 0;

    /// <summary>
    /// There is no ?? here, so null reaches the caller, whether m_imp is null or the implementation
    /// returned it. An empty array stays a different answer.
    /// </summary>
    public static byte[]? ReadFileSync(string path) => m_imp?.ReadFileSync(path);

    /// <summary>
    /// Without an implementation none of the five callbacks runs, not even error. A caller cannot
    /// rely on ended or error alone to release what it holds for this audioGID.
    /// </summary>
    public static void CreateAudio(
        string src,
        uint audioGID,
        bool isLoop,
        float volume,
        Action? canplay,
        Action? play,
        Action? pause,
        Action? ended,
        Action? error
    ) => m_imp?.CreateAudio(src, audioGID, isLoop, volume, canplay, play, pause, ended, error);

    public static void PlayAudioByGID(uint audioGID) => m_imp?.PlayAudioByGID(audioGID);

    public static void StopAudioByGID(uint audioGID) => m_imp?.StopAudioByGID(audioGID);

    public static void StopAllAudio() => m_imp?.StopAllAudio();

    public static void SetAudioVolumeByGID(uint audioGID, float volume) => m_imp?.SetAudioVolumeByGID(audioGID, volume);

    public static void DestroyAudioByGID(uint audioGID) => m_imp?.DestroyAudioByGID(audioGID);

    public static void ClearSoundPool() => m_imp?.ClearSoundPool();

    /// <summary>
    /// Also false without an implementation, so a loop that waits for a sound to finish ends at
    /// once there.
    /// </summary>
    public static bool GetIsPlayingByGID(uint audioGID) => m_imp?.GetIsPlayingByGID(audioGID) ?? false;

    public static bool HasAudio(uint audioGID) => m_imp?.HasAudio(audioGID) ?? false;

    /// <summary>
    /// Seven bools stand in a row and are passed on by position, so two exchanged ones still
    /// compile. A new parameter needs the same place in this list, in the inner call and in
    /// IMiniGameLib.
    /// </summary>
    public static void CreateVideo(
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
    ) =>
        m_imp?.CreateVideo(
            name,
            src,
            x1,
            y1,
            x2,
            y2,
            loop,
            autoplay,
            controls,
            showProgress,
            showProgressInControlMode,
            showCenterPlayBtn,
            enableProgressGesture,
            objectFill
        );

    public static void DestroyVideo(string name) => m_imp?.DestroyVideo(name);

    /// <summary>
    /// This and the two methods below write only to the host's log. Without an implementation the
    /// text is gone, as nothing here passes it to DLogger.
    /// </summary>
    public static void RealtimeLog(string text) => m_imp?.RealtimeLog(text);

    public static void RealtimeWarn(string text) => m_imp?.RealtimeWarn(text);

    public static void RealtimeError(string text) => m_imp?.RealtimeError(text);

    /// <summary>
    /// Without an implementation neither callback runs, so the player is told neither of success
    /// nor of failure by way of them.
    /// </summary>
    public static void SetClipboardData(string text, Action? onSuccess, Action? onFail) => m_imp?.SetClipboardData(text, onSuccess, onFail);

    public static void ShareToWXList(string title, string imageUrl, string imageUrlId, string query, bool toCurrentGroup) =>
        m_imp?.ShareToWXList(title, imageUrl, imageUrlId, query, toCurrentGroup);

    public static void ShareImageToGameCenter(string url, string loadingTip, string errTip, string shareTitle, string shareContent) =>
        m_imp?.ShareImageToGameCenter(url, loadingTip, errTip, shareTitle, shareContent);

    /// <summary>
    /// The six ints go by position: the corner, the size, then the size of the result.
    /// </summary>
    public static void ShareCanvasToGameCenter(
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
    ) => m_imp?.ShareCanvasToGameCenter(x, y, width, height, destWidth, destHeight, shareErrTip, deriveErrTip, shareTitle, shareContent);

    public static void DYShareRecordVideo(Action<string, Dictionary<string, object?>> callback) => m_imp?.DYShareRecordVideo(callback);

    public static void DYStartRecord() => m_imp?.DYStartRecord();

    public static void DYStopRecord(Action<int, string, string> callback) => m_imp?.DYStopRecord(callback);

    public static int GetRecordDuration() => m_imp?.GetRecordDuration() ?? 0;

    public static void QRVJump(string appId) => m_imp?.QRVJump(appId);

    public static void NavigateToMiniProgram(string appId, string path, Dictionary<string, string> extraData) =>
        m_imp?.NavigateToMiniProgram(appId, path, extraData);

    public static void DoWXOpenPage(string link) => m_imp?.DoWXOpenPage(link);

    /// <summary>
    /// Silence is not a refusal: without an implementation the callback does not run at all. A flow
    /// that has to go on in either case asks IsMiniGame first and takes its own way on false.
    /// </summary>
    public static void AuthorizeUserInfo(Action<bool, bool> callback) => m_imp?.AuthorizeUserInfo(callback);

    public static void AuthorizeWxFriendInteraction(Action<bool, bool> callback, bool authorizeAgain) =>
        m_imp?.AuthorizeWxFriendInteraction(callback, authorizeAgain);

    public static void Authorize(string scope, Action<bool, bool> callback, bool authorizeAgain) =>
        m_imp?.Authorize(scope, callback, authorizeAgain);

    public static void GetPrivacySetting(Action<int> callback) => m_imp?.GetPrivacySetting(callback);

    public static void RequirePrivacyAuthorize(Action<bool> callback) => m_imp?.RequirePrivacyAuthorize(callback);

    public static void OpenPrivacyContract(Action<bool, string> callback) => m_imp?.OpenPrivacyContract(callback);

    public static void OpenSetting(Action<bool> callback, bool withSubscriptions) => m_imp?.OpenSetting(callback, withSubscriptions);

    public static void GetUserInfoSetting(Action<bool, bool> callback) => m_imp?.GetUserInfoSetting(callback);

    public static void GetAuthorizeSetting(string scope, Action<bool, bool> callback) => m_imp?.GetAuthorizeSetting(scope, callback);

    public static void GetUserInfo(Action<string, string> callback) => m_imp?.GetUserInfo(callback);

    /// <summary>
    /// Without an implementation no button appears and onTap does not fire. The calls to show, hide
    /// and destroy it do nothing then either, so they need no test around them.
    /// </summary>
    public static void CreateUserInfoButton(
        Action<bool, string, string> onTap,
        int left,
        int top,
        int width,
        int height,
        string language,
        bool withCredentials
    ) => m_imp?.CreateUserInfoButton(onTap, left, top, width, height, language, withCredentials);

    public static void ShowUserInfoButton() => m_imp?.ShowUserInfoButton();

    public static void HideUserInfoButton() => m_imp?.HideUserInfoButton();

    public static void DestroyUserInfoButton() => m_imp?.DestroyUserInfoButton();

    public static void CreateGameClubButton(float ratioX, float ratioY) => m_imp?.CreateGameClubButton(ratioX, ratioY);

    public static void HideGameClubButton() => m_imp?.HideGameClubButton();

    public static void GetWXGameClubData(int[] types, string[] subKeys, Action<string, string, string> callback) =>
        m_imp?.GetWXGameClubData(types, subKeys, callback);

    public static void GetFriendCloudAuthGuid(Action<int> callback) => m_imp?.GetFriendCloudAuthGuid(callback);

    public static void GetFriendCloudAuth(Action<int> callback) => m_imp?.GetFriendCloudAuth(callback);

    /// <summary>
    /// Only hands the texture on; this method neither keeps nor releases it.
    /// </summary>
    public static void ShowOpenData(Texture texture, float ratioX1, float ratioY1, float ratioX2, float ratioY2) =>
        m_imp?.ShowOpenData(texture, ratioX1, ratioY1, ratioX2, ratioY2);

    public static void HideOpenData() => m_imp?.HideOpenData();

    public static void PostMessage(string type) => m_imp?.PostMessage(type);

    public static void RequestSubscribeMessage(string[] templateIds, Action<string, Dictionary<string, string>> callback) =>
        m_imp?.RequestSubscribeMessage(templateIds, callback);

    public static void GetSubscribeSetting(Action<bool> callback) => m_imp?.GetSubscribeSetting(callback);

    public static void OnTouchSubscribe(Action<long, int> callback, int subscribeType) => m_imp?.OnTouchSubscribe(callback, subscribeType);

    /// <summary>
    /// The delegate is passed on as it came, here and in OnTouchSubscribe, so an implementation can
    /// compare the two. Wrapping it in a new lambda in either method would break such a match.
    /// </summary>
    public static void OffTouchSubscribe(Action<long, int> callback) => m_imp?.OffTouchSubscribe(callback);

    public static void OpenCustomerServiceConversation() => m_imp?.OpenCustomerServiceConversation();

    /// <summary>
    /// A call of its own to the host, not the short form with defaults, so a change to one leaves
    /// the other as it is.
    /// </summary>
    public static void OpenCustomerServiceConversation(
        bool showCard,
        string sessionFrom,
        string sendMessagePath,
        string sendMessageImg,
        Action? onSuccess
    ) => m_imp?.OpenCustomerServiceConversation(showCard, sessionFrom, sendMessagePath, sendMessageImg, onSuccess);

    public static void OpenCustomerService() => m_imp?.OpenCustomerService();

    /// <summary>
    /// The request goes straight to the implementation, so any question whether the player means it
    /// has to come before this call. If the callback does not run, nothing has been confirmed.
    /// </summary>
    public static void DeleteAccount(uint uin, uint authtime, string loginkey, Action<bool, string> callback) =>
        m_imp?.DeleteAccount(uin, authtime, loginkey, callback);

    public static void DYKeyboardComplete(Action<string> callback) => m_imp?.DYKeyboardComplete(callback);

    /// <summary>
    /// The verdict comes only through the callback. Without an implementation the text is neither
    /// accepted nor refused, and a form that sends its text from the callback would not send it.
    /// </summary>
    public static void SensitiveWordCheck(string text, Action<bool> callback) => m_imp?.SensitiveWordCheck(text, callback);

    public static void CheckScene(DyStarkSideBarSceneEnum scene, Action<bool> callback) => m_imp?.CheckScene(scene, callback);

    public static void NavigateToScene(DyStarkSideBarSceneEnum scene, Action<bool> callback) => m_imp?.NavigateToScene(scene, callback);

    public static void CheckShortcut(Action<bool> callback) => m_imp?.CheckShortcut(callback);

    /// <summary>
    /// Does not ask CheckShortcut first; a caller that wants no second shortcut has to ask and then
    /// call this from the answer.
    /// </summary>
    public static void CreateShortcut(Action<bool> callback) => m_imp?.CreateShortcut(callback);
}
