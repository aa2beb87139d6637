/*
 * Passes reports on to the shared EventLogReport instance and keeps the event names in one place.
 * Player, map, address and guid calls go straight through. The milestones instead go through Once,
 * which adds an empty second argument and the flag true before calling ReportEvent.
 * ReportAdErrorInfo calls ReportEvent itself, because it needs the flag to be false.
 */
namespace Holm.Game;

/// <summary>Names the event of each milestone, which is sent once for each installation.</summary>
public sealed class EventLogReportImp : IEventLogReport
{
    /// <summary>
    /// Read anew on each call, so this class holds no state of its own.
    /// </summary>
    private static EventLogReport Reporter => EventLogReport.Instance;

    public void UpdatePlayerInfo(string authUin, string playerName, string serverId) =>
        Reporter.UpdatePlayerInfo(authUin, playerName, serverId);

    public void UpdateMapId(string curMapId) => Reporter.UpdateMapId(curMapId);

    public void SetClientIP(string clientIP) => Reporter.SetClientIP(clientIP);

    public string GetClientGuid() => Reporter.GetClientGuid();

    /// <summary>
    /// The one milestone without a parameter for extra data, so it hands null down to ReportEvent.
    /// </summary>
    public void EndCheckVersion() => Once("event_end_check_ver", null);

    public void StartCheckVersion(Dictionary<string, string>? extraParam) => Once("event_start_check_ver", extraParam);

    public void StartGetServerList(Dictionary<string, string>? extraParam) => Once("event_start_get_server_list", extraParam);

    public void EndGetServerList(Dictionary<string, string>? extraParam) => Once("event_end_get_server_list", extraParam);

    public void StartSelectServer(Dictionary<string, string>? extraParam) => Once("event_start_select_server", extraParam);

    public void EndSelectServer(Dictionary<string, string>? extraParam) => Once("event_end_select_server", extraParam);

    public void StartEnterServer(Dictionary<string, string>? extraParam) => Once("event_start_enter_sever", extraParam);

    public void EndEnterServer(Dictionary<string, string>? extraParam) => Once("event_end_enter_server", extraParam);

    public void StartEnterGameScene(Dictionary<string, string>? extraParam) => Once("event_start_enter_game_scene", extraParam);

    public void EndEnterGameScene(Dictionary<string, string>? extraParam) => Once("event_end_enter_game_scene", extraParam);

    public void EndCreateRole(Dictionary<string, string>? extraParam) => Once("event_end_create_role", extraParam);

    public void StartLoadingUi(Dictionary<string, string>? extraParam) => Once("event_start_loading_ui", extraParam);

    public void EndLoadingUi(Dictionary<string, string>? extraParam) => Once("event_end_loading_ui", extraParam);

    /// <summary>Sent every time.</summary>
    public void ReportAdErrorInfo(Dictionary<string, string>? extraParam) =>
        Reporter.ReportEvent("event_ad_error_info", "", extraParam, false);

    /// <summary>
    /// The final true marks the event as one to send a single time. A new milestone belongs here,
    /// while an event that may repeat must pass false, as ReportAdErrorInfo does.
    /// </summary>
    private static void Once(string eventName, Dictionary<string, string>? extraParam) =>
        Reporter.ReportEvent(eventName, "", extraParam, true);
}
