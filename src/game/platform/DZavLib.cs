/*
 * Passes calls to the SDK implementation in m_imp and supplies a fixed answer when there is none,
 * so callers need no null check. Those answers aren't all neutral: the battery reads 100,
 * switching accounts reads true and getZavUUID gives "empty", while the others are 0, false or
 * empty text. Logins and payments merely start here; how they end arrives through SDKCallback.
 * Exceptions from the SDK reach the caller, except in GetDeviceID.
 */
namespace Holm.Game;

/// <summary>The only road to the phone platform's SDK.</summary>
public sealed class DZavLib : BaseClsTemplate<IZavLib>
{
    /// <summary>
    /// Falls back to a full battery, so that a check for a low one stays quiet without an SDK.
    /// </summary>
    public static int GetBattaryLevel() => m_imp?.GetBattaryLevel() ?? 100;

    public static void RestartApp() => m_imp?.RestartApp();

    public static string GetSystemVersion() => m_imp?.GetSystemVersion() ?? "";

    public static string GetSystemModel() => m_imp?.GetSystemModel() ?? "";

    public static string GetGAID() => m_imp?.GetGAID() ?? "";

    public static string GetMemoryInfo() => m_imp?.GetMemoryInfo() ?? "";

    public static bool IsNotchinScreen() => m_imp?.IsNotchinScreen() ?? false;

    public static string GetPackageName() => m_imp?.GetPackageName() ?? "";

    public static string GetArchName() => m_imp?.GetArchName() ?? "";

    public static string GetLocaleLanguage() => m_imp?.GetLocaleLanguage() ?? "";

    public static bool IsSDKVersion() => m_imp?.IsSDKVersion() ?? false;

    public static string GetChannelName() => m_imp?.GetChannelName() ?? "";

    /// <summary>
    /// Also sent to the version check as real_channel, beside the channel from the configuration.
    /// </summary>
    public static string GetStatisticsName() => m_imp?.GetStatisticsName() ?? "";

    public static int GetPackageID() => m_imp?.GetPackageID() ?? 0;

    /// <summary>
    /// False covers a missing SDK too; no login was shown then, so don't wait for its result.
    /// </summary>
    public static bool Login() => m_imp?.Login() ?? false;

    public static void GameToPlatformLogout() => m_imp?.GameToPlatformLogout();

    public static void DealMessage(int type, string mess) => m_imp?.DealMessage(type, mess);

    /// <summary>
    /// After false the SDK hasn't asked the player, so the caller has to deal with the exit itself.
    /// </summary>
    public static bool ExitGame() => m_imp?.ExitGame() ?? false;

    /// <summary>
    /// Returns nothing, so without an SDK no payment starts and the caller isn't told.
    /// </summary>
    public static void PPP(string itemID, string platformID, string itemName, string callbackUrl, int num, float money, string ext) =>
        m_imp?.PPP(itemID, platformID, itemName, callbackUrl, num, money, ext);

    public static void BindPhone(string mobile, string verifyCode, string worldId, string roleId, string notifyUrl, string uin) =>
        m_imp?.BindPhone(mobile, verifyCode, worldId, roleId, notifyUrl, uin);

    public static void SendCode(string mobile) => m_imp?.SendCode(mobile);

    public static bool SupportSwitchAccount() => m_imp?.SupportSwitchAccount() ?? true;

    public static string GetSdkCountryInfo() => m_imp?.GetSdkCountryInfo() ?? "";

    public static void ReqSpringEventFBAct(int actType, bool isGetAwardBtn) => m_imp?.ReqSpringEventFBAct(actType, isGetAwardBtn);

    public static bool HavePhotoPicker() => m_imp?.HavePhotoPicker() ?? false;

    public static void RequestStoreReivew() => m_imp?.RequestStoreReivew();

    public static void RequestStoreComment(string appPkg, string marketPkg) => m_imp?.RequestStoreComment(appPkg, marketPkg);

    public static bool IsYsdkChannel() => m_imp?.IsYsdkChannel() ?? false;

    public static void OpenYsdkGift() => m_imp?.OpenYsdkGift();

    public static bool IsOppoChannelWithForum() => m_imp?.IsOppoChannelWithForum() ?? false;

    public static void OpenOppoForum() => m_imp?.OpenOppoForum();

    public static bool SaveStringToClipboard(string str) => m_imp?.SaveStringToClipboard(str) ?? false;

    public static void WechatShare(string imgPath, int shareType) => m_imp?.WechatShare(imgPath, shareType);

    public static string GetSdkCfg(string cfgName) => m_imp?.GetSdkCfg(cfgName) ?? "";

    public static void AddMedia(string filePath, string mime) => m_imp?.AddMedia(filePath, mime);

    public static void CheckVnGooglePromoRegister() => m_imp?.CheckVnGooglePromoRegister();

    public static void GetVnPromoRegisterReward() => m_imp?.GetVnPromoRegisterReward();

    public static int GetChannelId() => m_imp?.GetChannelId() ?? 0;

    public static string getIPAddress() => m_imp?.getIPAddress() ?? "";

    public static bool HaveHotNative => m_imp?.HaveHotNative ?? false;

    /// <summary>
    /// Without an SDK this gives the same word as a device that has no id, so compare with "empty"
    /// and don't test for empty text.
    /// </summary>
    public static string getZavUUID() => m_imp?.getZavUUID() ?? "empty";

    public static void NativeVibrate(float time) => m_imp?.NativeVibrate(time);

    public static string GetDeviceID()
    {
        // A failure becomes empty text, the same answer as without an SDK, so callers can't tell
        // the two apart.
        try
        {
            return m_imp?.GetDeviceID() ?? "";
        }
        catch (Exception e)
        {
            DLogger.Warning("DZavLib GetDeviceID Exception:{0}", e.Message);
            // The stack is taken here, so it shows who asked for the id; the exception's own
            // message goes to the log line above.
            DCrashReport.ReportException("DZavLib", "GetDeviceID Exception", Environment.StackTrace);
            return "";
        }
    }

    public static void GetIphoneXSafeArea(out float x, out float y, out float w, out float h)
    {
        // The call below is skipped when m_imp is null, and the out parameters need values on that
        // path too. Width and height of 0 then mean that no area is known.
        x = 0;
        y = 0;
        w = 0;
        h = 0;
        m_imp?.GetIphoneXSafeArea(out x, out y, out w, out h);
    }

    /// <summary>
    /// The function is found by its name as text, so the compiler won't notice if this name and the
    /// implementation's drift apart.
    /// </summary>
    public static bool NeedShowUserPrivcy() => m_imp?.CallPlatformFunc<bool>("NeedShowUserPrivcy", []) ?? false;

    public static void ShowUserPrivcyView(string type) => m_imp?.CallPlatformFunc("ShowUserPrivcyView", [type, "false", ""]);
}
