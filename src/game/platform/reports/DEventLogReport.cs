namespace Holm.Game;

public interface IEventLogReport
{
    void ReportEvent(string eventName, float? duration, string error, Dictionary<string, string>? extraParam, bool isFirstReport);
    string GetClientGuid();
}

/// <summary>Milestones of the player's way into the game. Each is sent once for each installation.</summary>
public sealed class DEventLogReport : BaseClsTemplate<IEventLogReport>
{
    public static void ReportEvent(string eventName, string error = "", bool isFirstReport = false) =>
        m_imp?.ReportEvent(eventName, null, error, null, isFirstReport);

    public static void ReportEvent(string eventName, float duration, bool isFirstReport = false) =>
        m_imp?.ReportEvent(eventName, duration, "", null, isFirstReport);

    public static void StartGetServerList(uint uin) => Milestone("event_start_get_server_list", uin);

    public static void EndGetServerList(uint uin) => Milestone("event_end_get_server_list", uin);

    public static void StartSelectServer(uint uin) => Milestone("event_start_select_server", uin);

    public static void EndSelectServer(uint uin) => Milestone("event_end_select_server", uin);

    public static void StartEnterServer(uint uin) => Milestone("event_start_enter_sever", uin);

    public static void EndEnterServer(uint uin) => Milestone("event_end_enter_server", uin);

    public static void StartEnterGameScene(uint uin) => Milestone("event_start_enter_game_scene", uin);

    public static void EndEnterGameScene(uint uin) => Milestone("event_end_enter_game_scene", uin);

    public static void EndCreateRole(uint uin) => Milestone("event_end_create_role", uin);

    public static void StartLoadingUi(uint uin) => Milestone("event_start_loading_ui", uin);

    public static void EndLoadingUi(uint uin) => Milestone("event_end_loading_ui", uin);

    /// <summary>Sent every time.</summary>
    public static void ReportAdErrorInfo(Dictionary<string, string> extraParam) =>
        m_imp?.ReportEvent("event_ad_error_info", null, "", extraParam, false);

    public static string GetClientGuid() => m_imp?.GetClientGuid() ?? "";

    private static void Milestone(string eventName, uint uin) =>
        m_imp?.ReportEvent(eventName, null, "", new() { ["uin"] = $"{uin}" }, true);
}
