/*
 * Sets one ZavLibNative object behind four facades, with the photo picker, network callback and
 * voice beside it.
 */
namespace Holm.Game;

public static class ZavNativeMgr
{
    private static bool m_inited;

    /// <summary>Puts the platform behind its facades, once per process.</summary>
    public static void Init()
    {
        if (m_inited)
            return;
        // Set before the work, so an Init that throws is not tried again.
        m_inited = true;
        WebViewObject.create = static () => new PanelWebView();
        var native = new ZavLibNative();
        // A voice package set earlier by the platform is kept.
        ZavLib.VoicePackage ??= new DesktopVoice();
        NetClientUtil.NativeCallback = new NetClientNativeCallback();
        ZavLibUtil.SetZavLib(native);
        DZavLib.RegistImp(native);
        DWebView.RegistImp(native);
        DPhotoPicker.RegistImp(new PhotoPickerImp());
        DZavAdLib.RegistImp(native);
        DZavShareLib.RegistImp(native);
    }
}
