/*
 * Shows the guild's log as a list, newest entry first, and draws it anew whenever the log data is
 * updated. UpdateData takes the entries from JiaZuDataMgr, sorts them and sets the row count; each
 * JiaZuLogItem then turns its entry into a date, a sentence and an icon through one table.
 */
namespace Holm.Game;

/// <summary>What has happened in the guild, the newest first.</summary>
[Template("JiaZuDaDianLogPanel")]
public sealed partial class JiaZuDaDianLogPanel : ChildPageBase
{
    private UIRecycleListWidget<JiaZuLogItem> m_loopScrollWidget = null!;
    private List<LeagueLogEntry> m_ListGangLogData = [];

    protected override void RegisterEvent() => AddUIEvent(IJiaZuUI_Event.UpdateJiaZuLogData, UpdateData);

    protected override void OnCreate()
    {
        m_loopScrollWidget = CreateWidget<UIRecycleListWidget<JiaZuLogItem>>(m_scrollList.sceneObject)!;
        // The list starts with no rows and must be set up before UpdateData gives it a count.
        m_loopScrollWidget.Init(0, m_itemJiaZhuLog, (row, i) => row.Init(m_ListGangLogData[i]));
        UpdateData();
    }

    private void UpdateData()
    {
        // LogCnt says how many entries are valid, so those beyond it are ignored. While there is
        // no log the list stays as it was, at first empty.
        if (JiaZuDataMgr.Instance.LogData is { } log)
            m_ListGangLogData = [.. log.LogList.Take(log.LogCnt).OrderByDescending(static entry => entry.Time)];
        m_goEmpty.SetActive(m_ListGangLogData.Count == 0);
        m_loopScrollWidget.SetItemCount(m_ListGangLogData.Count, resetPosition: true);
    }
}

[Template("JiaZuDaDianLogPanel/m_itemJiaZhuLog")]
public sealed partial class JiaZuLogItem : UILoopItemWidget
{
    /// <summary>
    /// Words is the number of parameters the text needs. A new type of log needs a line here, or it
    /// shows no text and the common icon.
    /// </summary>
    private static readonly Dictionary<LEAGUE_LOG_TYPE, (TextDefine Text, int Words, string Icon)> s_lines = new()
    {
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_CREATE] = (Texts.Guild.LogFounded, 2, "features/guild"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_UPGRADE] = (Texts.Guild.LogLevel, 1, "items/trophy"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_RENAME] = (Texts.Guild.LogRenamed, 2, "items/name-card"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_MEMBER_JOIN] = (Texts.Guild.LogJoined, 1, "faces/hello"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_MEMBER_LEAVE] = (Texts.Guild.LogLeft, 1, "items/boots"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_KICK] = (Texts.Guild.LogSentAway, 2, "items/boots"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_APPOINT] = (Texts.Guild.LogPosition, 3, "items/arena-medal"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_TRANSFER] = (Texts.Guild.LogHandedOver, 2, "items/crown"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_TRANSFER_AUTO] = (Texts.Guild.LogNewLeader, 2, "items/crown"),
    };

    public void Init(LeagueLogEntry entry)
    {
        var date = TimeUtil.UtcToLocalDateTime((uint)entry.Time);
        m_textDate.text = G.R(Texts.Guild.Date, date.Year, $"{date.Month:00}", $"{date.Day:00}");
        // An entry with fewer parameters than its text needs gets no text: an appointment needs
        // three, so with two it stays blank. Surplus parameters are dropped.
        m_textDesc.text =
            s_lines.TryGetValue((LEAGUE_LOG_TYPE)entry.Type, out var line) && entry.LogParamNum >= line.Words
                ? G.R(line.Text, [.. entry.LogParamList.Take(line.Words)])
                : "";
        // For an unknown type the line is the default tuple, whose icon is null. A known type with
        // too few parameters still has its own icon.
        UICommonCfg.SetSprite(m_imgIcon, line.Icon ?? "features/notices");
    }
}
