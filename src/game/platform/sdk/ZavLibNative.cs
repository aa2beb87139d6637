/*
 * Implements the game's platform interfaces by turning each call into a named call on a native
 * object. Ask and Tell let an exception of the other side reach the caller, while Try logs it and
 * gives the fallback. Advert and share calls go to the ZavADLib and ZavShareLib singletons. The
 * web view is kept here: the calls that open one with margins or as an H5 game create it, the
 * others act on it if it exists, and CloseWebView ends it.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using static Holm.Game.NativeRole;
using static Holm.Game.ZavLib;

namespace Holm.Game;

/// <summary>The platform's SDK, web view, adverts and sharing, by way of <see cref="ZavLib"/>.</summary>
public sealed partial class ZavLibNative : IZavLib, IWebView, IZavAdLib, IZavShareLib
{
    /// <summary>
    /// The first is compared with GetStatisticsName, the other two with SdkChannel, so they aren't
    /// interchangeable.
    /// </summary>
    private const string YSDK_CHANNEL_NAME = "ysdk",
        OPPO_CHANNEL_NAME = "oppo",
        VN_CHANNEL_NAME = "vn";

    // What the login's request has room for, in any script.
    private const int MostLetters = 40;

    // A notch takes so much of each side.
    private const float NotchShare = 132f / 2436;

    /// <summary>
    /// At most one view is held at a time; null means that none is open.
    /// </summary>
    private WebViewObject? m_webView;
    /// <summary>
    /// Counts up with each view created, so that a new scene object doesn't repeat the name of a
    /// closed one.
    /// </summary>
    private int m_webViewNameIdx;
    /// <summary>
    /// Null until first asked. After that the answer stays, even a false that came from a failed
    /// call.
    /// </summary>
    private bool? m_isNotchinScreen;

    private static string SdkChannel => Ask(Sdk, "", "getChannelName");

    public int GetBattaryLevel() => Ask(Library, 0, "GetBatteryLevel");

    public void RestartApp() => ZavLib.RestartApp();

    public string GetDeviceID() => Ask(DeviceMgr, Device.id, "GetDeviceID");

    /// <summary>
    /// Only the device's own text is cut by Short; an answer of the platform is passed on at its
    /// full length.
    /// </summary>
    public string GetSystemVersion() => Try(DeviceMgr, Short(Device.operatingSystem), "GetSystemVersion");

    public string GetSystemModel() => Try(DeviceMgr, Short(Device.model), "GetSystemModel");

    public string GetGAID() => Try(DeviceMgr, Device.id, "GetGAID");

    public string GetMemoryInfo() => Try(DeviceMgr, "", "GetMemoryInfo");

    public bool IsNotchinScreen() => m_isNotchinScreen ??= Try(DeviceMgr, false, "HasNotchInScreen");

    public string GetPackageName() => Try(Activity, "", "getPackageName");

    public string GetArchName() => Try(Library, "", "GetArchName");

    public string GetLocaleLanguage() => Try(Sdk, Device.language, "GetLocalLanguage");

    public bool IsSDKVersion() => Ask(Library, false, "IsSDKVersion");

    /// <summary>
    /// An empty name counts as no name, so the SDK's channel is used then. With neither, the result
    /// is empty.
    /// </summary>
    public string GetChannelName() => Ask(NativeRole.Config, "", "GetChannelName") is { Length: > 0 } name ? name : SdkChannel;

    /// <summary>
    /// Only null leads on to the SDK's setting. An empty text from the platform is kept as the
    /// answer.
    /// </summary>
    public string GetStatisticsName() => Try<string?>(NativeRole.Platform, null, "GetStaticsName") ?? GetSdkCfg("ZavStaticsName");

    public int GetPackageID() => Ask(Library, 0, "GetPackageID");

    /// <summary>
    /// The SDK must answer with an int. Zero, an answer of another type and a missing SDK all give
    /// false.
    /// </summary>
    public bool Login() => Ask(Sdk, 0, "doSdkLogin") != 0;

    public void GameToPlatformLogout() => Tell(Sdk, "GameToPlatformLogout");

    public void DealMessage(int type, string mess) => Tell(Sdk, "DealMessage", type, mess);

    /// <summary>
    /// Zero is the answer that means yes. The fallback of -1 makes a missing SDK read as no.
    /// </summary>
    public bool ExitGame() => Ask(Sdk, -1, "ExitGame") == 0;

    public void PPP(string itemID, string platformID, string itemName, string callbackUrl, int num, float money, string ext) =>
        Tell(Sdk, "doSdkPay", itemID, itemName, callbackUrl, num, money, ext);

    public bool SupportSwitchAccount() => Ask(Sdk, true, "supportSwitchAccount");

    public string GetSdkCountryInfo() => Ask(Sdk, "", "GetSdkCountryInfo");

    public void ReqSpringEventFBAct(int actType, bool isGetAwardBtn) => Tell(Sdk, "ReqSpringEventFBAct", actType, isGetAwardBtn);

    public bool HavePhotoPicker() => Find(PhotoPicker) != null;

    /// <summary>
    /// The result is dropped. Try is used so that a platform without this method logs a warning and
    /// doesn't throw; the false merely sets the type.
    /// </summary>
    public void RequestStoreReivew() => Try(NativeRole.Platform, false, "RequestStoreReview");

    public void RequestStoreComment(string appPkg, string marketPkg) =>
        Try(NativeRole.Platform, false, "LaunchAppDetail", appPkg, marketPkg);

    /// <summary>
    /// The spread puts the strings in an object array, so each reaches func as an argument of its
    /// own. On failure or an answer of another type, the caller gets the default of T, which is
    /// null for a class.
    /// </summary>
    public T CallPlatformFunc<T>(string func, string[] args) => Try<T>(NativeRole.Platform, default!, func, [.. args]);

    public void CallPlatformFunc(string func, string[] args) => CallPlatformFunc<object>(func, args);

    public bool IsYsdkChannel() => IsSDKVersion() && GetStatisticsName() == YSDK_CHANNEL_NAME;

    /// <summary>
    /// Has is asked because the object may exist without this method.
    /// </summary>
    public bool IsOppoChannelWithForum() => IsChannel(OPPO_CHANNEL_NAME) && Find(ThirdPlatform)?.Has("DoGetForumUrl") == true;

    public void WechatShare(string imgPath, int shareType) => Try(NativeRole.Platform, false, "WechatShare", imgPath, shareType);

    public string GetSdkCfg(string cfgName) => Ask(Sdk, "", "GetZavSdkCfg", cfgName);

    public void AddMedia(string filePath, string mime) => Tell(Library, "addMedia", filePath, mime);

    public int GetChannelId() => Try(Library, 0, "GetChannelId");

    public string getIPAddress() => Try(Library, "", "getIPAddress");

    public bool HaveHotNative => Ask(NativeRole.Config, false, "HaveHotNative");

    /// <summary>
    /// The fallback is the word "empty", not an empty text, so a test for length doesn't reveal a
    /// failure.
    /// </summary>
    public string getZavUUID() => Try(SdkUtil, "empty", "getZavUUID");

    public void NativeVibrate(float time) => Tell(Vibration, "StartVibrate", time, -1);

    /// <summary>
    /// Loads into a view that is already open; without one nothing happens. The overload with
    /// margins is the one that creates it.
    /// </summary>
    public void OpenWebView(string url) => WithWebView(view => view.LoadURL(url));

    /// <summary>
    /// The view is kept, so ShowWebView can bring the same one back.
    /// </summary>
    public void HideWebView() => WithWebView(static view => view.SetVisibility(false));

    public void ShowWebView() => WithWebView(static view => view.SetVisibility(true));

    /// <summary>
    /// The type of the callback alone decides between this Init for adverts and the one below for
    /// sharing.
    /// </summary>
    public void Init(ADCallbackInterface callback) => ZavADLib.Instance.Init(callback);

    public void ShowVideoAd(string param) => ZavADLib.Instance.ShowVideoAD(param);

    public bool HaveAdLib() => ZavADLib.Instance.HaveAdLib();

    public void LoadAdReadyEvent(string param) => ZavADLib.Instance.LoadAdReadyEvent(param);

    public void PrepareGameLoadAd(string preLoadStr, string interstitialStr) =>
        ZavADLib.Instance.PrepareGameLoadAd(preLoadStr, interstitialStr);

    public void Init(ShareCallbackInterface callback) => ZavShareLib.Instance.Init(callback);

    public void ShowShare(string param) => ZavShareLib.Instance.ShowShare(param);

    public bool HaveShareLib() => ZavShareLib.Instance.HaveShareLib();

    public void OpenYsdkGift()
    {
        if (IsYsdkChannel())
            Tell(StoreChannel, "performFeature", "gift");
    }

    public void OpenOppoForum()
    {
        if (IsOppoChannelWithForum())
            Try(ThirdPlatform, false, "DoGetForumUrl");
    }

    public void CheckVnGooglePromoRegister()
    {
        if (IsChannel(VN_CHANNEL_NAME))
            Try(ThirdPlatform, false, "CheckVnGooglePromoRegister");
    }

    public void GetVnPromoRegisterReward()
    {
        if (IsChannel(VN_CHANNEL_NAME))
            Try(ThirdPlatform, false, "GetVnPromoRegisterReward");
    }

    public void GetIphoneXSafeArea(out float x, out float y, out float w, out float h)
    {
        // On a screen 2436 wide, x is about 132 and w about 2172, which leaves the same margin on
        // the right. The height is not reduced.
        x = NotchShare * Screen.width;
        y = 0;
        w = (1 - 2 * NotchShare) * Screen.width;
        h = Screen.height;
    }

    public bool SaveStringToClipboard(string str)
    {
        // Where the platform has a Library its result is final: a failure gives false and doesn't
        // fall back to the engine's clipboard.
        if (Find(Library) != null)
            return Try(Library, false, "SaveStringToClipboard", str);
        Application.clipboard = str;
        return true;
    }

    /// <summary>
    /// The callback runs before this method returns, and approves any content.
    /// </summary>
    public void CheckUGC(int type, string purpose, string content, Action<bool> callback)
    {
        DLogger.Warning("CheckUGC: this platform checks nothing ({0}, {1})", type, purpose);
        callback(true);
    }

    /// <summary>
    /// The entries a=1 and b=2 give {"a": "1","b": "2"}, and an empty dictionary gives {}. Values
    /// are written as strings, even those that look like numbers.
    /// </summary>
    public static string ConvertDictionaryToJson(Dictionary<string, string> dictionary) =>
        $"{{{string.Join(',', dictionary.Select(static pair => $"{Quote(pair.Key)}: {Quote(pair.Value)}"))}}}";

    // No SDK binds phones.
    public void BindPhone(string mobile, string verifyCode, string worldId, string roleId, string notifyUrl, string uin) { }

    public void SendCode(string mobile) { }

    /// <summary>The four numbers are margins: left, top, right, bottom.</summary>
    public void OpenWebView(int x, int y, int width, int height, string url)
    {
        // A view that is already open keeps its page and margins, and url is not loaded. Call
        // CloseWebView first to change it.
        if (CreateWebView() is not { } view)
            return;
        view.SetMargins(x, y, width, height);
        view.LoadURL(url);
    }

    public void OpenH5GameWebView(string url, Action<string> callback)
    {
        if (CreateWebView() is { } view)
            view.LoadH5URL(url, callback);
        // Runs whether or not a view was made, so callback must accept an empty text.
        callback("");
    }

    public void CloseWebView()
    {
        WithWebView(static view => EngineObject.Destroy(view.sceneObject));
        // CreateWebView refuses while this field is set, so without the reset no further view
        // could be opened.
        m_webView = null;
    }

    public void UpdateWebViewCanVisible(bool canVisible) { }

    private void WithWebView(Action<WebViewObject> use)
    {
        if (m_webView != null)
            use(m_webView);
    }

    /// <summary>
    /// The channel is asked for only in an SDK build, as the first test ends the check otherwise.
    /// </summary>
    private bool IsChannel(string name) => IsSDKVersion() && SdkChannel == name;

    /// <summary>
    /// The encoder escapes quotes, backslashes and control characters but adds no surrounding
    /// quotes, so they are added here. The relaxed encoder leaves characters such as &lt; and &amp;
    /// as they are, so the result suits JSON and not HTML.
    /// </summary>
    private static string Quote(string text) => $"\"{JsonEncodedText.Encode(text, JavaScriptEncoder.UnsafeRelaxedJsonEscaping)}\"";

    /// <summary>
    /// Math.Min keeps the range inside a shorter text: 60 characters become 40, and 10 stay 10.
    /// </summary>
    private static string Short(string text) => text[..Math.Min(text.Length, MostLetters)];

    /// <summary>Null while there is one already.</summary>
    private WebViewObject? CreateWebView()
    {
        if (m_webView != null)
            return null;
        // The first view is named WebViewObject0, the one after it WebViewObject1.
        m_webView = new SceneObject($"{nameof(WebViewObject)}{m_webViewNameIdx++}").AddComponent<WebViewObject>();
        m_webView.Init(null);
        return m_webView;
    }
}
