namespace Holm.Game;

/// <summary>What the program asks of the phone platform's SDK. Logins, payments and the like are answered later, through <see cref="SDKCallback"/>.</summary>
public interface IZavLib
{
    /// <summary>Percent.</summary>
    int GetBattaryLevel();
    void RestartApp();
    string GetDeviceID();
    string GetSystemVersion();
    string GetSystemModel();
    string GetGAID();
    string GetMemoryInfo();
    bool IsNotchinScreen();
    void GetIphoneXSafeArea(out float x, out float y, out float w, out float h);
    string GetPackageName();

    /// <summary>Processor architecture.</summary>
    string GetArchName();
    string GetLocaleLanguage();

    /// <summary>The build runs with the platform SDK.</summary>
    bool IsSDKVersion();
    string GetChannelName();

    /// <summary>The channel as statistics count it.</summary>
    string GetStatisticsName();
    int GetPackageID();

    /// <summary>True when the SDK shows its login; how it ends comes later.</summary>
    bool Login();
    void GameToPlatformLogout();

    /// <summary>Hands a typed report to the SDK.</summary>
    void DealMessage(int type, string mess);

    /// <summary>True when the SDK asks the player itself; its answer comes later.</summary>
    bool ExitGame();

    /// <summary>Starts a payment; the answer comes later.</summary>
    void PPP(string itemID, string platformID, string itemName, string callbackUrl, int num, float money, string ext);
    void BindPhone(string mobile, string verifyCode, string worldId, string roleId, string notifyUrl, string uin);
    void SendCode(string mobile);
    bool SupportSwitchAccount();
    string GetSdkCountryInfo();
    void ReqSpringEventFBAct(int actType, bool isGetAwardBtn);
    bool HavePhotoPicker();
    void RequestStoreReivew();

    /// <summary>Opens the page of a package in a market app.</summary>
    void RequestStoreComment(string appPkg, string marketPkg);
    T CallPlatformFunc<T>(string func, string[] args);
    void CallPlatformFunc(string func, string[] args);
    bool IsYsdkChannel();
    void OpenYsdkGift();
    bool IsOppoChannelWithForum();
    void OpenOppoForum();
    bool SaveStringToClipboard(string str);
    void WechatShare(string imgPath, int shareType);

    /// <summary>A named value of the SDK's configuration.</summary>
    string GetSdkCfg(string cfgName);
    void AddMedia(string filePath, string mime);
    void CheckVnGooglePromoRegister();
    void GetVnPromoRegisterReward();
    int GetChannelId();
    string getIPAddress();

    /// <summary>The package can run a downloaded native library.</summary>
    bool HaveHotNative { get; }

    /// <summary>The device's own id; "empty" when it has none.</summary>
    string getZavUUID();
    void NativeVibrate(float time);
}
