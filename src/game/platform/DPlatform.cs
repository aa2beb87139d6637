/*
 * Answers questions about the running platform through m_imp, and builds the address of the
 * version check from the build's settings and the SDK's answers. Without an implementation the
 * questions put to m_imp come back false, so code that branches on them takes no platform's
 * branch. BaseConfigInfo.Init has to run before the address is built, as channel, version and
 * stage come from its fields. Flags go into the query as 1 or 0: a repair ends up as
 * repairClient=1.
 */
namespace Holm.Game;

public interface IPlatform
{
    void Quit();
    bool IsEditorPlatform();
    bool IsPcPlatform();
    bool IsPcOrEditorPlatform();
    bool IsAndroidPlatform();
    bool IsIosPlatform();
    bool IsWebGLPlatform();
    void Vibrate();
    void OnGameAppLoaded();
    bool IsWebGLMode();
    bool IsInstantGame();
    bool IsSmallPkg();
}

/// <summary>Where the program runs.</summary>
public sealed class DPlatform : BaseClsTemplate<IPlatform>
{
    public static void QuitGame() => m_imp?.Quit();

    /// <summary>
    /// The implementation answers this as a question of its own; it isn't combined here from the
    /// two below, so an implementation has to keep the three consistent.
    /// </summary>
    public static bool IsPcOrEditorPlatform() => m_imp?.IsPcOrEditorPlatform() ?? false;

    public static bool IsPcPlatform() => m_imp?.IsPcPlatform() ?? false;

    public static bool IsEditorPlatform() => m_imp?.IsEditorPlatform() ?? false;

    public static bool IsAndroidPlatform() => m_imp?.IsAndroidPlatform() ?? false;

    public static bool IsWebGLPlatform() => m_imp?.IsWebGLPlatform() ?? false;

    public static bool IsIosPlatform() => m_imp?.IsIosPlatform() ?? false;

    public static bool IsWebGLMode() => m_imp?.IsWebGLMode() ?? false;

    public static bool IsInstantGame() => m_imp?.IsInstantGame() ?? false;

    public static bool IsSmallPkg() => m_imp?.IsSmallPkg() ?? false;

    public static void Vibrate() => m_imp?.Vibrate();

    public static void OnGameAppLoaded() => m_imp?.OnGameAppLoaded();

    /// <summary>
    /// Comes from GameCoreConfig and not from m_imp, so a missing implementation doesn't change it.
    /// </summary>
    public static bool IsUseAssetBundle() => GameCoreConfig.UseAssetBundle;

    /// <summary>Address that answers whether this version may play or has to update.</summary>
    public static string GetCheckVersionUrl(bool repairClient) => GetCheckVersionUrl(BaseConfigInfo.Version, repairClient);

    // The server expects the values as they are, not escaped.
    public static string GetCheckVersionUrl(string? version, bool repairClient) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{PlatformConfigMgr.Resolve(BaseConfigInfo.VerCheckUrl)}"
                + $"?channel={BaseConfigInfo.PlatformName}&real_channel={DZavLib.GetStatisticsName()}"
                + $"&ver={version}&lua={(BaseConfigInfo.IsAssetScript ? 1 : 0)}&stage={BaseConfigInfo.CltStage}&repairClient={(repairClient ? 1 : 0)}"
                + $"&pid={DZavLib.GetPackageID()}&haveHotIl2cpp={(DZavLib.HaveHotNative ? 1 : 0)}&program={BaseConfigInfo.Program}"
        );
}
