namespace Holm.Game;

// PENDING(login): the reporter behind this, and its other operations.
public interface IEventLogReport
{
    void ReportEvent(string eventName, string error, string extraParam, bool isFirstReport);
    void ReportEvent(string eventName, float duration, string error, string extraParam, bool isFirstReport);
}

/// <summary>Milestones of the player's way into the game. A first report is sent once for each installation.</summary>
public sealed class DEventLogReport : BaseClsTemplate<IEventLogReport>
{
    public static void ReportEvent(string eventName, string error = "", string extraParam = "", bool isFirstReport = false) =>
        m_imp?.ReportEvent(eventName, error, extraParam, isFirstReport);

    public static void ReportEvent(
        string eventName,
        float duration,
        string error = "",
        string extraParam = "",
        bool isFirstReport = false
    ) => m_imp?.ReportEvent(eventName, duration, error, extraParam, isFirstReport);
}
