/*
 * Forwards crash data to the implementation in m_imp, using settings that BaseConfigInfo.Init has
 * read. Reports made too early are dropped and not queued, so start-up has to run
 * BaseConfigInfo.Init and then Init here before it sets the user ID or scene data.
 */
namespace Holm.Game;

public interface ICrashReport
{
    void Init(string appID, bool enableDebug, string channelName, string assetVersion);
    void SetUserID(string userId);
    void ReportException(string exception, string message, string stackTrace);
    void AddSceneData(string key, string value);
}

/// <summary>The crash reporter. Nothing reaches it before its Init, or while the start-up configuration switches it off.</summary>
public sealed class DCrashReport : BaseClsTemplate<ICrashReport>
{
    private static bool m_inited;

    /// <summary>
    /// Evaluated at each call, so setting CrashDisable later also silences a reporter that is
    /// already running.
    /// </summary>
    private static ICrashReport? Reporter => m_inited && !BaseConfigInfo.CrashDisable ? m_imp : null;

    public static void Init(string? channelName, string? assetVersion)
    {
        // Leaving for want of m_imp keeps m_inited false, so a later call can still succeed.
        if (BaseConfigInfo.CrashDisable || m_inited || m_imp == null)
            return;
        m_imp.Init(BaseConfigInfo.CrashAppID ?? "", BaseConfigInfo.CrashDebug, channelName ?? "", assetVersion ?? "");
        m_inited = true;
    }

    public static void ReportException(string exception, string message, string stackTrace) =>
        Reporter?.ReportException(exception, message, stackTrace);

    public static void SetUserID(string userID) => Reporter?.SetUserID(userID);

    public static void AddSceneData(string key, string value) => Reporter?.AddSceneData(key, value);
}
