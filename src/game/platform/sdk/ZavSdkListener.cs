/*
 * Init gives the SDK this class's name as its listener, and OnMessage then sorts what arrives by
 * the message's name. Most texts are handed on as they are, while three are parsed first. Advert
 * results go to ZavADLib, and some failures go to the crash report instead.
 */
namespace Holm.Game;

/// <summary>Hears the SDK's messages, each a name and a text, and passes them on to <see cref="SDKCallback"/>.</summary>
public static class ZavSdkListener
{
    public static void Init() => SDKLib.SetListener(nameof(ZavSdkListener));

    public static void OnMessage(string name, string text)
    {
        // There is no default, so an unknown name, or a known one whose condition fails, is
        // dropped without a trace.
        switch (name)
        {
            case "LoginSuccess":
                SDKCallback.OnLoginSuccess(text);
                break;
            case "LoginCancel":
                SDKCallback.OnLoginCancel(text);
                break;
            case "PlatformToGameLogout":
                SDKCallback.PlatformToGameLogout();
                break;
            // Parse gives null for a text that isn't a JSON table, and the exit is then not passed
            // on.
            case "OnPlatformExit" when Parse(text) is { } json:
                SDKCallback.OnExit(json.GetIntDataByKey("showGameExit") == 1);
                break;
            case "BindIphoneSuccess":
                SDKCallback.IphoneSuccessAction?.Invoke(text);
                break;
            case "OnBindAccountSuccess":
                SDKCallback.OnBindAccountSuccess();
                break;
            case "OnFBShareAndThumbUp":
                SDKCallback.OnFBShareAndThumbUp(text);
                break;
            case "OnCheckVnGooglePromoRegister" when Parse(text) is { } json:
                SDKCallback.OnCheckVnGooglePromoRegister(json.GetIntDataByKey("hasPromo") == 1);
                break;
            case "OnShowBindPhoneNumReward" when Parse(text) is { } json:
                SDKCallback.OnBindPhoneNumAction(json.GetStringDataByKey("PhoneNum") ?? "");
                break;
            case "ShowVideoAdSuccess":
                // Despite its name, this message may still end as closed, clicked or failed, since
                // ZavADLib decides by the "ret" in the text.
                ZavADLib.Instance.OnMessage(text);
                break;
            case "ShowVideoAdError" when text != "":
                DCrashReport.ReportException("[AD Error]Show AD Video Error", $"msg: {text}", Environment.StackTrace);
                break;
            // The condition covers both names, so outside the US area neither is reported.
            case "onPayCancel" or "onPayFailed" when BaseConfigInfo.LocalAreaType == LocalAreaType.US:
                DCrashReport.ReportException(name, $"code:{name},msg:{text}", Environment.StackTrace);
                break;
        }
    }

    /// <summary>
    /// The pattern refuses null and anything but a table, so the cases above can read keys at once.
    /// </summary>
    private static DJsonData? Parse(string text) => DJson.Deserialize(text) is { IsTableType: true } json ? json : null;
}
