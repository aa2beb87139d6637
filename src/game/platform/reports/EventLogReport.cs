/*
 * Builds events as JSON and posts them in a form to the EventPath of the current platform.
 * UpdatePlayerInfo, UpdateMapId and SetGetTopUiNameFunc leave values that later events pick up, so
 * they only count for what is reported after them. Both kinds of report check IsValid, get the
 * common part from CreateReportDict, add their own values and end in Post. The guid, the first
 * start and the marks of first reports are kept in storage and so outlast the run.
 */
namespace Holm.Game;

/// <summary>Posts events to the analytics service: only with a platform's SDK, and only where the settings allow it.</summary>
public sealed class EventLogReport : Singleton<EventLogReport>
{
    private const int Timeout = 10;
    private const float WebEventGap = 120;

    private string m_authUin = "",
        m_playerName = "",
        m_serverId = "",
        m_curMapId = "";
    /// <summary>
    /// Zero stands for no checked browser event so far in this run.
    /// </summary>
    private float m_lastReportTime;
    private Func<string>? m_getTopUiNameFunc;

    private static string? ReportUrl => PlatformConfigMgr.Instance.m_currPlatInfo?.EventPath;
    /// <summary>
    /// Worked out at each use, since the platform's settings may change or come late. Post relies
    /// on it for an address that is not null.
    /// </summary>
    private static bool IsValid => DZavLib.IsSDKVersion() && !BaseConfigInfo.IsZiAn && !string.IsNullOrEmpty(ReportUrl);
    private static long Now => Time.clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Kept, but in no event.</summary>
    public string ClientIP { get; private set; } = "127.0.0.1";

    public void SetClientIP(string clientIP) => ClientIP = clientIP;

    public void UpdatePlayerInfo(string authUin, string playerName, string serverId)
    {
        m_authUin = authUin;
        m_playerName = playerName;
        m_serverId = serverId;
    }

    public void UpdateMapId(string curMapId) => m_curMapId = curMapId;

    public void SetGetTopUiNameFunc(Func<string> func) => m_getTopUiNameFunc = func;

    /// <summary>
    /// Makes a new guid at each call, but Keep returns the stored one if there is any, so only the
    /// first is ever used.
    /// </summary>
    public string GetClientGuid() => Keep("event_guid", $"{Guid.NewGuid()}");

    public void ReportEvent(string eventName, string error, Dictionary<string, string>? extraParam, bool isFirstReport) =>
        ReportEvent(eventName, null, error, extraParam, isFirstReport);

    public void ReportEvent(string eventName, float? duration, string error, Dictionary<string, string>? extraParam, bool isFirstReport)
    {
        // IsValid comes first, so that an event that can't be sent doesn't use up its mark as
        // first report.
        if (!IsValid || isFirstReport && !CheckFirstReport(eventName))
            return;
        // The properties are already inside the report here. Adding to them afterwards relies on
        // the report holding this same object.
        var (report, properties) = CreateReportDict(eventName);
        // Null leaves the member out, while a duration of 0 is still sent.
        if (duration is { } seconds)
            report.AddDictData("#duration", seconds);
        foreach (var (key, value) in extraParam ?? [])
            properties.AddDictData(key, value);
        if (error != "")
            properties.AddDictData("error", error);
        Post(GetAppId(false), report);
    }

    /// <summary>An error of the browser build. With checkTimes it is dropped when another came shortly before.</summary>
    public void ReportWebGLEvent(string eventLogType, string exception, string message, string stackTrace, bool checkTimes)
    {
        // Stands before the checks, so the host hears also of errors that are dropped below.
        if (DZavLib.IsSDKVersion())
            MiniGameLib.RealtimeError($"[{eventLogType}][exception]:{exception}.[message]:{message}.[stackTrace]:{stackTrace}");
        // After a checked event at 200 s, one at 310 s is dropped and one at 320 s goes out.
        // Dropped events don't move the time, so a steady stream still gets one through every 120
        // seconds. Unchecked events neither wait nor move it.
        if (!IsValid || checkTimes && m_lastReportTime != 0 && Time.unscaledTime - m_lastReportTime < WebEventGap)
            return;
        if (checkTimes)
            m_lastReportTime = Time.unscaledTime;
        var (report, properties) = CreateReportDict(eventLogType);
        properties.AddDictData("exception", exception);
        properties.AddDictData("message", message);
        properties.AddDictData("stackTrace", stackTrace);
        properties.AddDictData("WXVersion", MiniGameLib.GetWXVersion());
        properties.AddDictData("CurMapId", m_curMapId);
        // Asked only now, so the name is that of the window on top when the error is reported.
        if (m_getTopUiNameFunc != null)
            properties.AddDictData("CurTopUiName", m_getTopUiNameFunc());
        Post(GetAppId(true), report);
    }

    /// <summary>
    /// Browser errors go under H5StatAppID and other events under ZavReport_appid. A setting that
    /// is null or empty gives way to the number beside it.
    /// </summary>
    private static string GetAppId(bool useClientId) =>
        useClientId ? Or(BaseConfigInfo.H5StatAppID, "13009") : Or(BaseConfigInfo.ZavReport_appid, "19006");

    private static string Or(string? setting, string otherwise) => string.IsNullOrEmpty(setting) ? otherwise : setting;

    private static bool CheckFirstReport(string eventName)
    {
        var key = eventName + "firstReport";
        // For "login" the key is "loginfirstReport". The first call finds nothing, stores the name
        // and gives true; later calls find it and give false. The mark is set before the post, so
        // a failed post is not repeated as a first report.
        return Stored(key) == "" && Keep(key, eventName) != "";
    }

    /// <summary>
    /// Must choose between the two stores just as Keep does, or a kept value would not be found
    /// again.
    /// </summary>
    private static string Stored(string key) => MiniGameLib.IsMiniGame() ? MiniGameLib.GetStorageSync(key) : StoredSettings.GetString(key);

    /// <summary>The first value that was ever given for a key.</summary>
    private static string Keep(string key, string value)
    {
        // An empty stored text counts as none and is replaced.
        if (Stored(key) is { Length: > 0 } first)
            return first;
        if (MiniGameLib.IsMiniGame())
            MiniGameLib.SetStorageSync(key, value);
        else
        {
            StoredSettings.Set(key, value);
            StoredSettings.SaveSoon();
        }
        return value;
    }

    private (DJsonData Report, DJsonData Properties) CreateReportDict(string eventName)
    {
        // The first event ever built fixes the time of the first start. Later events read it back,
        // and their own Now is ignored.
        var (guid, firstStart) = (GetClientGuid(), Keep("event_first_start_up", $"{Now}"));
        var (version, isWeb) = ($"{BaseConfigInfo.AppVer}.{BaseConfigInfo.AbVersion}", DPlatform.IsWebGLPlatform());
        // Of the address only the host name is sent, or "" when it is not an absolute one.
        var properties = Fill(
            new DJsonData(),
            ("zav_appid", "1009"),
            ("zav_url", Uri.TryCreate(ReportUrl, UriKind.Absolute, out var url) ? url.Host : "")
        );
        // Added by itself because it is a number, and Fill takes only texts.
        properties.AddDictData("eventtime", Now);
        // The guid, the first start and the channel each go out under more than one name, so a
        // change must reach all of them. In a browser build the host describes the device,
        // elsewhere the engine does.
        Fill(
            properties,
            ("active_time", firstStart),
            ("regionid", BaseConfigInfo.PlatformName),
            ("Channel", DZavLib.GetChannelName()),
            ("OS", isWeb ? MiniGameLib.GetDeviceOS() : Device.operatingSystem),
            ("DeviceName", isWeb ? MiniGameLib.GetDeviceName() : Device.name),
            ("DeviceModel", isWeb ? MiniGameLib.GetDeviceModel() : Device.model),
            ("AbVersion", version),
            ("Guid", guid),
            ("ChannelName", DZavLib.GetChannelName()),
            ("FirstStartUpTime", firstStart),
            ("device_id", guid),
            ("uuid", guid),
            ("pkgname", DZavLib.GetSdkCfg("PkgName")),
            ("AuthUin", m_authUin),
            ("playerName", m_playerName),
            ("ServerId", m_serverId)
        );
        // Any carrier network is reported as "4G" and any local one as "wifi", a cable included.
        // The time here is local, while eventtime counts Unix seconds.
        var report = Fill(
            new DJsonData(),
            ("#distinct_id", guid),
            ("#type", "track"),
            ("#device_id", guid),
            ("#app_version", version),
            (
                "#network_type",
                Device.network switch
                {
                    NetworkKind.Carrier => "4G",
                    NetworkKind.Local => "wifi",
                    _ => "unknown",
                }
            ),
            ("#time", Time.clock.GetLocalNow().ToString("yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture))
        );
        report.AddDictData("properties", properties);
        return (Fill(report, ("#event_name", eventName)), properties);
    }

    /// <summary>
    /// Turns null into "", so each key is present in the event. It returns the object it was given,
    /// which lets calls be nested.
    /// </summary>
    private static DJsonData Fill(DJsonData json, params (string Key, string? Value)[] members)
    {
        foreach (var (key, value) in members)
            json.AddDictData(key, value ?? "");
        return json;
    }

    private static void Post(string appId, DJsonData report)
    {
        // The address is read once, so the warning names the one that was used even if the
        // platform's settings change before the answer.
        var (form, url) = (new WebForm(), ReportUrl!);
        form.Add("appid", appId);
        form.Add("data", DJson.Serialize(report) ?? "");
        DHttpRequest.Request(url, form, OnPosted, Timeout, false);

        void OnPosted(CSMsgResult result, string? _)
        {
            // A failure is only logged. The event is neither kept nor sent again.
            if (result != CSMsgResult.NoError)
                DLogger.Warning("Event log report  failed, url:{0}, err: {1}", url, result);
        }
    }
}
