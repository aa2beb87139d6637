namespace Holm.Game;

/// <summary>Writes each report as a file in the player's folder, and sends nothing. Exceptions in the log are reported by themselves.</summary>
public sealed class CrashReportImp : ICrashReport
{
    // In one run: an exception may come with every frame.
    private const int MostReports = 20;

    private readonly Dictionary<string, string> m_facts = [];
    private readonly Lock m_lock = new();
    private int m_count;

    public void Init(string appID, bool enableDebug, string channelName, string assetVersion)
    {
        AddSceneData("channel", channelName);
        AddSceneData("version", assetVersion);
        AddSceneData("ScreenSolution", $"{Screen.width}x{Screen.height}");
        AddSceneData("deviceModel", Device.model);
        AddSceneData("system", $"{Device.operatingSystem} {Device.architecture}");
        AddSceneData("systemMemorySize", $"{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20}");
        EngineLog.Logged += entry =>
        {
            if (entry.kind == LogKind.Exception)
                ReportException("Exception", entry.text, entry.stack);
        };
    }

    public void SetUserID(string userId) => AddSceneData("user", userId);

    public void AddSceneData(string key, string value)
    {
        lock (m_lock)
            m_facts[key] = value;
    }

    public void ReportException(string exception, string message, string stackTrace)
    {
        lock (m_lock)
        {
            if (++m_count > MostReports)
                return;
            try
            {
                var folder = Directory.CreateDirectory(Path.Combine(UserData.folder, "crashes")).FullName;
                File.WriteAllLines(
                    Path.Combine(folder, $"{Time.clock.GetUtcNow().ToUnixTimeSeconds()}-{m_count}.txt"),
                    [$"{exception}: {message}", .. m_facts.Select(static fact => $"{fact.Key}: {fact.Value}"), stackTrace]
                );
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                EngineLog.Warning($"no crash report was written: {e.Message}");
            }
        }
    }
}
