/*
 * Forwards the milestones to the IEventLogReport that is registered as m_imp, so callers need not
 * know whether or how they are reported. Most methods take only the account's uin, which Of wraps
 * into the dictionary that the interface expects. Without an implementation the calls do nothing,
 * and GetClientGuid gives "".
 */
namespace Holm.Game;

/// <summary>
/// An implementation has to cope with a null extraParam, because StartCheckVersion passes one.
/// Starts and ends arrive as separate calls, so it must keep for itself whatever it wants to
/// measure between them.
/// </summary>
public interface IEventLogReport
{
    void UpdatePlayerInfo(string authUin, string playerName, string serverId);
    void UpdateMapId(string curMapId);
    void SetClientIP(string clientIP);
    string GetClientGuid();
    void StartCheckVersion(Dictionary<string, string>? extraParam);
    void EndCheckVersion();
    void StartGetServerList(Dictionary<string, string>? extraParam);
    void EndGetServerList(Dictionary<string, string>? extraParam);
    void StartSelectServer(Dictionary<string, string>? extraParam);
    void EndSelectServer(Dictionary<string, string>? extraParam);
    void StartEnterServer(Dictionary<string, string>? extraParam);
    void EndEnterServer(Dictionary<string, string>? extraParam);
    void StartEnterGameScene(Dictionary<string, string>? extraParam);
    void EndEnterGameScene(Dictionary<string, string>? extraParam);
    void EndCreateRole(Dictionary<string, string>? extraParam);
    void StartLoadingUi(Dictionary<string, string>? extraParam);
    void EndLoadingUi(Dictionary<string, string>? extraParam);
    void ReportAdErrorInfo(Dictionary<string, string>? extraParam);
}

/// <summary>Milestones of the player's way into the game.</summary>
public sealed class DEventLogReport : BaseClsTemplate<IEventLogReport>
{
    /// <summary>
    /// Nothing is stored here: what is passed before an implementation is registered is lost to it.
    /// </summary>
    public static void UpdatePlayerInfo(string authUin, string playerName, string serverId) =>
        m_imp?.UpdatePlayerInfo(authUin, playerName, serverId);

    public static void UpdateMapId(string curMapId) => m_imp?.UpdateMapId(curMapId);

    public static void SetClientIP(string clientIP) => m_imp?.SetClientIP(clientIP);

    public static string GetClientGuid() => m_imp?.GetClientGuid() ?? "";

    /// <summary>
    /// The caller gives no uin at this stage, so there is no dictionary to pass.
    /// </summary>
    public static void StartCheckVersion() => m_imp?.StartCheckVersion(null);

    public static void EndCheckVersion() => m_imp?.EndCheckVersion();

    /// <summary>
    /// Without an implementation the ?. also skips the argument, so Of makes no dictionary for
    /// nothing. The same holds for the methods below that use it.
    /// </summary>
    public static void StartGetServerList(uint uin) => m_imp?.StartGetServerList(Of(uin));

    public static void EndGetServerList(uint uin) => m_imp?.EndGetServerList(Of(uin));

    public static void StartSelectServer(uint uin) => m_imp?.StartSelectServer(Of(uin));

    public static void EndSelectServer(uint uin) => m_imp?.EndSelectServer(Of(uin));

    public static void StartEnterServer(uint uin) => m_imp?.StartEnterServer(Of(uin));

    public static void EndEnterServer(uint uin) => m_imp?.EndEnterServer(Of(uin));

    public static void StartEnterGameScene(uint uin) => m_imp?.StartEnterGameScene(Of(uin));

    public static void EndEnterGameScene(uint uin) => m_imp?.EndEnterGameScene(Of(uin));

    /// <summary>
    /// Has no matching start, unlike the stages around it.
    /// </summary>
    public static void EndCreateRole(uint uin) => m_imp?.EndCreateRole(Of(uin));

    public static void StartLoadingUi(uint uin) => m_imp?.StartLoadingUi(Of(uin));

    public static void EndLoadingUi(uint uin) => m_imp?.EndLoadingUi(Of(uin));

    /// <summary>
    /// The caller's own dictionary goes on as it is, and no uin is added.
    /// </summary>
    public static void ReportAdErrorInfo(Dictionary<string, string> extraParam) => m_imp?.ReportAdErrorInfo(extraParam);

    /// <summary>
    /// Makes a new dictionary for each call, so an implementation may add to it without touching
    /// another event. A uin of 42 gives "uin" with the text "42".
    /// </summary>
    private static Dictionary<string, string> Of(uint uin) => new() { ["uin"] = $"{uin}" };
}
