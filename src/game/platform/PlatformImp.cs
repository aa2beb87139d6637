namespace Holm.Game;

/// <summary>A player's desktop.</summary>
public sealed class PlatformImp : IPlatform
{
    public void Quit() => ZavLib.DoQuit();

    public bool IsEditorPlatform() => DeveloperMode.IsOn;

    public bool IsPcPlatform() => !Pretend.IsOn;

    public bool IsPcOrEditorPlatform() => !Pretend.IsOn;

    public bool IsAndroidPlatform() => false;

    public bool IsIosPlatform() => false;

    public bool IsWebGLPlatform() => false;

    public bool IsWebGLMode() => Pretend.IsBrowser;

    public bool IsInstantGame() => false;

    public bool IsSmallPkg() => false;

    /// <summary>Ends the program and starts it anew; through the platform's SDK where there is one.</summary>
    public static void RestartGame() => ZavLib.RestartApp();

    // Nothing to shake.
    public void Vibrate() { }

    public void OnGameAppLoaded() => AssetTrial.Pass(AssetBundleUtil.GetExternAssetBundleDir());
}
