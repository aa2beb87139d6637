/*
 * Turns exceptions into text files on this machine. Init stores the first facts and listens to the
 * log, whose exceptions then take the same way through ReportException as direct calls. A report
 * joins the facts gathered by AddSceneData with the device's data from GetExtras. One lock covers
 * the facts, the count and the writing, so calls from several threads don't mix.
 */
namespace Holm.Game;

/// <summary>Writes each report as a file in the player's folder, and sends nothing. Exceptions in the log are reported by themselves.</summary>
public sealed class CrashReportImp : ICrashReport
{
    // In one run: an exception may come with every frame.
    private const int MostReports = 20;
    private const int MostFiles = 50;

    private readonly Dictionary<string, string> m_facts = [];
    private readonly Lock m_lock = new();
    private string m_deviceId = "";
    private int m_count;

    public void Init(string appID, bool enableDebug, string channelName, string assetVersion)
    {
        AddSceneData("channel", channelName);
        AddSceneData("version", assetVersion);
        m_deviceId = Device.id;
        // The handler is not taken off again, so a second Init would report each logged exception
        // twice.
        EngineLog.Logged += entry =>
        {
            if (entry.kind == LogKind.Exception)
                ReportException("Exception", entry.text, entry.stack);
        };
    }

    public void SetUserID(string userId) => AddSceneData("user", userId);

    public void AddSceneData(string key, string value)
    {
        // ReportException goes through the facts under the same lock, and a change in between
        // would break its loop. A known key gets the new value.
        lock (m_lock)
            m_facts[key] = value;
    }

    public void ReportException(string exception, string message, string stackTrace)
    {
        lock (m_lock)
        {
            // Reports 1 to 20 are written. Later ones only raise the count.
            if (++m_count > MostReports)
                return;
            try
            {
                var folder = Directory.CreateDirectory(Path.Combine(UserData.folder, "crashes")).FullName;
                // The names begin with the Unix time, so descending order puts the newest first.
                // The first 49 stay and the new report makes 50: of 52 files, 3 are deleted.
                foreach (var old in Directory.GetFiles(folder).OrderDescending().Skip(MostFiles - 1))
                    File.Delete(old);
                // The count in the name keeps apart two reports from the same second.
                File.WriteAllLines(
                    Path.Combine(folder, $"{Time.clock.GetUtcNow().ToUnixTimeSeconds()}-{m_count}.txt"),
                    [
                        $"{exception}: {message}",
                        .. m_facts.Concat(GetExtras()).Select(static fact => $"{fact.Key}: {fact.Value}"),
                        stackTrace,
                    ]
                );
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // A full or locked disk must not turn a report into another exception. Other kinds
                // of exception still reach the caller.
                EngineLog.Warning($"no crash report was written: {e.Message}");
            }
        }
    }

    /// <summary>
    /// Read anew for each report, so the screen's size is that of the moment. The shift by 20 turns
    /// bytes into mebibytes: 8589934592 becomes 8192.
    /// </summary>
    private Dictionary<string, string> GetExtras() =>
        new()
        {
            ["ScreenSolution"] = $"{Screen.width}x{Screen.height}",
            ["deviceModel"] = Device.model,
            ["deviceName"] = Device.name,
            ["deviceType"] = $"Desktop, {Device.operatingSystem} {Device.architecture}",
            ["deviceUId"] = m_deviceId,
            ["gDId"] = $"{GraphicsCard.id}",
            ["gDName"] = GraphicsCard.name,
            ["gDVdr"] = GraphicsCard.vendor,
            ["gDVer"] = GraphicsCard.version,
            ["gDVdrID"] = $"{GraphicsCard.vendorId}",
            ["graphicsMemorySize"] = $"{GraphicsCard.memory}",
            ["systemMemorySize"] = $"{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20}",
            ["EngineVersion"] = $"{typeof(Device).Assembly.GetName().Version} on .NET {Environment.Version}",
        };
}
