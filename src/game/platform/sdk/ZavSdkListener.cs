namespace Holm.Game;

/// <summary>Hears the SDK's messages, each a name and a text, and passes them on to <see cref="SDKCallback"/>.</summary>
public static class ZavSdkListener
{
    public static void Init() => SDKLib.SetListener(nameof(ZavSdkListener));

    public static void OnMessage(string name, string text)
    {
        switch (name)
        {
            case "LoginSuccess":
                SDKCallback.LoginSuccessAction?.Invoke(text);
                break;
            case "LoginCancel":
                SDKCallback.LoginCancelAction?.Invoke(text);
                break;
            case "PlatformToGameLogout":
                SDKCallback.GameLogoutAction?.Invoke();
                break;
            case "OnPlatformExit" when Parse(text) is { } json:
                SDKCallback.ExitAction?.Invoke(json.GetIntDataByKey("showGameExit") == 1);
                break;
            case "BindIphoneSuccess":
                SDKCallback.IphoneSuccessAction?.Invoke(text);
                break;
            case "OnBindAccountSuccess":
                SDKCallback.BindAccountSuccessAction?.Invoke();
                break;
            case "OnFBShareAndThumbUp":
                SDKCallback.FBShareAndThumbUpAction?.Invoke(text);
                break;
            case "OnCheckVnGooglePromoRegister" when Parse(text) is { } json:
                SDKCallback.CheckVnGooglePromoRegisterAction?.Invoke(json.GetIntDataByKey("hasPromo") == 1);
                break;
            case "OnShowBindPhoneNumReward" when Parse(text) is { } json:
                SDKCallback.OnShowBindPhoneNumReward?.Invoke(json.GetStringDataByKey("PhoneNum") ?? "");
                break;
            case "ShowVideoAdSuccess":
                ZavADLib.Instance.OnMessage(text);
                break;
            case "ShowVideoAdError" when text != "":
                DCrashReport.ReportException("[AD Error]Show AD Video Error", $"msg: {text}", Environment.StackTrace);
                break;
            case "onPayCancel" or "onPayFailed" when BaseConfigInfo.LocalAreaType == LocalAreaType.US:
                DCrashReport.ReportException(name, $"code:{name},msg:{text}", Environment.StackTrace);
                break;
        }
    }

    private static DJsonData? Parse(string text) => DJson.Deserialize(text) is { IsTableType: true } json ? json : null;
}

/// <summary>The bridge to the platform's share module, which answers through <see cref="OnMessage"/>.</summary>
public sealed class ZavShareLib : Singleton<ZavShareLib>
{
    private ShareCallbackInterface? m_callback;

    public void Init(ShareCallbackInterface callback)
    {
        m_callback = callback;
        ZavLib.Try(NativeRole.Share, false, nameof(Init), $"_{nameof(ZavShareLib)}");
    }

    public bool HaveShareLib() => m_callback != null && ZavLib.Find(NativeRole.Share) != null;

    public void ShowShare(string param)
    {
        if (HaveShareLib())
            ZavLib.Tell(NativeRole.Share, nameof(ShowShare), param);
    }

    public void OnMessage(string text)
    {
        var json = DJson.Deserialize(text);
        if (!int.TryParse(json?.GetStringDataByKey("ret"), CultureInfo.InvariantCulture, out var ret))
            DCrashReport.ReportException("Parse Share Call back failed", $"msg:{text}, err:no ret", Environment.StackTrace);
        else if (ret != 0)
            m_callback?.OnError(ret, json!.GetStringDataByKey("msg") ?? "");
        else
            m_callback?.OnSuccess();
    }
}
