/*
 * Listens to the engine's log and sends its exceptions, along with failures reported by direct
 * calls, to the shared EventLogReport as web events.
 */
namespace Holm.Game;

/// <summary>Turns the errors of the browser build into events.</summary>
public sealed class WebGlLogReport : IWebGLLogReport
{
    /// <summary>
    /// Constructing the object is what starts the listening. Nothing here removes the handler, so a
    /// second instance would report each exception twice.
    /// </summary>
    public WebGlLogReport() =>
        EngineLog.Logged += entry =>
        {
            // Other kinds of entry are dropped. The report is posted rather than made inside the
            // log handler.
            if (entry.kind == LogKind.Exception)
                MainThread.Post(() => ReportException("", entry.text, entry.stack));
        };

    private static EventLogReport Reporter => EventLogReport.Instance;

    public void ReportException(string exception, string message, string stackTrace) =>
        Reporter.ReportWebGLEvent("event_script_exception", exception, message, stackTrace, true);

    public void ReportFatalLog(string exception, string message) =>
        Reporter.ReportWebGLEvent("event_fatal_log", exception, message, "", true);

    public void ReportPreloadLog(string exception, string message) =>
        Reporter.ReportWebGLEvent("event_preload_log", exception, message, "", false);

    public void ReportDownloadAssetFatal(string exception, string message) =>
        Reporter.ReportWebGLEvent("event_download_asset_fatal", exception, message, "", false);

    public void SetGetTopUiNameFunc(Func<string> func) => Reporter.SetGetTopUiNameFunc(func);
}
