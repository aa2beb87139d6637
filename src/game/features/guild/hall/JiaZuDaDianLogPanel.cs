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
        m_loopScrollWidget.Init(0, m_itemJiaZhuLog, (row, i) => row.Init(m_ListGangLogData[i]));
        UpdateData();
    }

    private void UpdateData()
    {
        if (JiaZuDataMgr.Instance.LogData is { } log)
            m_ListGangLogData = [.. log.LogList.Take(log.LogCnt).OrderByDescending(static entry => entry.Time)];
        m_goEmpty.SetActive(m_ListGangLogData.Count == 0);
        m_loopScrollWidget.SetItemCount(m_ListGangLogData.Count, resetPosition: true);
    }
}

[Template("JiaZuDaDianLogPanel/m_itemJiaZhuLog")]
public sealed partial class JiaZuLogItem : UILoopItemWidget
{
    private static readonly Dictionary<LEAGUE_LOG_TYPE, (TextDefine Text, int Words, string Icon)> s_lines = new()
    {
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_CREATE] = (TextDefine.LabelId20370077, 2, "features/guild"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_UPGRADE] = (TextDefine.LabelId20370078, 1, "items/trophy"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_RENAME] = (TextDefine.LabelId20370079, 2, "items/name-card"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_MEMBER_JOIN] = (TextDefine.LabelId20370080, 1, "faces/hello"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_MEMBER_LEAVE] = (TextDefine.LabelId20370081, 1, "items/boots"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_KICK] = (TextDefine.LabelId20370082, 2, "items/boots"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_APPOINT] = (TextDefine.LabelId20370083, 3, "items/arena-medal"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_TRANSFER] = (TextDefine.LabelId20370085, 2, "items/crown"),
        [LEAGUE_LOG_TYPE.LEAGUE_LOG_TYPE_TRANSFER_AUTO] = (TextDefine.LabelId20370084, 2, "items/crown"),
    };

    public void Init(LeagueLogEntry entry)
    {
        var date = TimeUtil.UtcToLocalDateTime((uint)entry.Time);
        m_textDate.text = G.R(TextDefine.LabelId20370076, date.Year, $"{date.Month:00}", $"{date.Day:00}");
        m_textDesc.text =
            s_lines.TryGetValue((LEAGUE_LOG_TYPE)entry.Type, out var line) && entry.LogParamNum >= line.Words
                ? G.R(line.Text, [.. entry.LogParamList.Take(line.Words)])
                : "";
        UICommonCfg.SetSprite(m_imgIcon, line.Icon ?? "features/notices");
    }
}
