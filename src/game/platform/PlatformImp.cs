namespace Holm.Game;

/// <summary>A player's desktop.</summary>
public sealed class PlatformImp : IPlatform
{
    public void Quit() => Application.Quit();

    public bool IsEditorPlatform() => DeveloperMode.IsOn;

    public bool IsPcPlatform() => true;

    public bool IsPcOrEditorPlatform() => true;

    public bool IsAndroidPlatform() => false;

    public bool IsIosPlatform() => false;

    public bool IsWebGLPlatform() => false;

    public bool IsWebGLMode() => false;

    public bool IsInstantGame() => false;

    public bool IsSmallPkg() => false;

    // Nothing to shake, and no start-up screen to take away.
    public void Vibrate() { }

    public void OnGameAppLoaded() { }
}
