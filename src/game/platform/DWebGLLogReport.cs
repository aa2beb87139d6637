/*
 * Hands errors of several kinds to the implementation in m_imp, without filtering or storing them.
 * With no implementation a report vanishes silently, so an error that must be kept has to be
 * logged elsewhere too.
 */
namespace Holm.Game;

public interface IWebGLLogReport
{
    void ReportException(string exception, string message, string stackTrace);
    void ReportFatalLog(string exception, string message);
    void ReportPreloadLog(string exception, string message);
    void ReportDownloadAssetFatal(string exception, string message);
    void SetGetTopUiNameFunc(Func<string> func);
}

/// <summary>Error reports of the browser build.</summary>
public sealed class DWebGLLogReport : BaseClsTemplate<IWebGLLogReport>
{
    public static void ReportException(string exception, string message, string stackTrace) =>
        m_imp?.ReportException(exception, message, stackTrace);

    public static void ReportFatalLog(string exception, string message) => m_imp?.ReportFatalLog(exception, message);

    public static void ReportPreloadLog(string exception, string message) => m_imp?.ReportPreloadLog(exception, message);

    public static void ReportDownloadAssetFatal(string exception, string message) => m_imp?.ReportDownloadAssetFatal(exception, message);

    /// <summary>
    /// The function is passed on and not kept here: one that is given before m_imp is set is lost
    /// and has to be given again.
    /// </summary>
    public static void SetGetTopUiNameFunc(Func<string> func) => m_imp?.SetGetTopUiNameFunc(func);
}
