/*
 * Stores what the platform layer and the configuration answer about device and build, so that game
 * code reads plain flags. Init must run first: until then each flag is false, and
 * ZavUtil.CheckValidClient, for one, would let a login through in the editor without looking at
 * the folder.
 */
namespace Holm.Game;

/// <summary>Where the program runs, asked once at the start.</summary>
public static class ZavPlatform
{
    public static bool IsPcOrEditorPlatform { get; private set; }
    public static bool IsPcPlatform { get; private set; }
    public static bool IsEditorPlatform { get; private set; }
    public static bool IsAndroidPlatform { get; private set; }
    public static bool IsIosPlatform { get; private set; }
    public static bool IsSDKVersion { get; private set; }
    public static bool IsUseAssetBundle { get; private set; }
    public static bool IsNotchScreen { get; private set; }

    public static void Init()
    {
        IsPcOrEditorPlatform = DPlatform.IsPcOrEditorPlatform();
        IsEditorPlatform = DPlatform.IsEditorPlatform();
        IsPcPlatform = DPlatform.IsPcPlatform();
        IsAndroidPlatform = DPlatform.IsAndroidPlatform();
        IsIosPlatform = DPlatform.IsIosPlatform();
        IsSDKVersion = DZavLib.IsSDKVersion();
        IsNotchScreen = DZavLib.IsNotchinScreen();
        // A snapshot like the others: a change of the setting after Init is not seen here until
        // Init runs again.
        IsUseAssetBundle = GameCoreConfig.UseAssetBundle;
    }

    /// <summary>Whether a host's menu button lies over the top of the screen; developers can pretend so.</summary>
    public static bool IsMiniGameScreen() => ClientGm.Instance.debugWXScreen || !IsPcOrEditorPlatform && MiniGameLib.IsMiniGame();

    public static void QuitGame() => DPlatform.QuitGame();
}
