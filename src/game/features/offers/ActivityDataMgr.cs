/*
 * Keeps the runs of timed activities as the server last sent them, and works out from the server
 * clock whether one is open. A push swaps the whole list of runs, tells the UI, and then has
 * EventWindows close the windows of runs that dropped out. Config entries are gathered by ID in a
 * list of their own. The request for the next opening time stores nothing: its reply goes straight
 * on as a UI event.
 */
namespace Holm.Game;

/// <summary>Which timed activities are open. Each question is answered by the clock as it stands: no event tells of an opening or an end.</summary>
public sealed class ActivityDataMgr : Singleton<ActivityDataMgr>
{
    private readonly List<CSActivityEntryCfgEntry> m_listOpenActivityEntryCfgs = [];
    private List<CSActivityOpenEntry> m_listOpenActivityList = [];

    public void OnActivityOpenConfig(CSNotifyActivityOpenConfig push)
    {
        // The list is replaced, not emptied, so this reference still holds the old runs for the
        // comparison below.
        var before = m_listOpenActivityList;
        m_listOpenActivityList = ProtoUtil.CloneAll(push.ActivityList, push.ActivityCount);
        GameEvent.Get<ICommUI>().OnActivityOpenChg();
        // Runs are compared by ActivityID, not by type. When run 7 of a type gives way to run 8 of
        // the same type, 7 counts as ended and windows of that type close.
        var ended = before.ExceptBy(m_listOpenActivityList.Select(static run => run.ActivityID), static run => run.ActivityID);
        EventWindows.End([.. ended.Select(static run => (ActivityType)run.ActivityType)]);
    }

    public void OnActivityEntryConfig(CSNotifyActivityEntryConfig push)
    {
        // An ID that is held already is skipped, so the first entry received for it stays.
        m_listOpenActivityEntryCfgs.AddRange(
            ProtoUtil.CloneAll(push.ActivityList, push.ActivityCount).Where(entry => GetActivityCfgEntry(entry.ActivityID) == null)
        );
        GameEvent.Get<ICommUI>().OnActivityOpenCfg();
    }

    /// <summary>The first entry of the type decides.</summary>
    public bool IsActivtyOpen(ActivityType type) => FirstOf(type) is { } entry && IsOpen(entry, 0);

    public bool IsActivtyOpenAndDelay(ActivityType type) => FirstOf(type) is { } entry && IsOpen(entry, entry.DelayTime);

    /// <summary>The run that is open now, or null.</summary>
    public CSActivityOpenEntry? GetActivityEntry(ActivityType type) =>
        m_listOpenActivityList.Find(entry => entry.ActivityType == (int)type && IsOpen(entry, 0));

    public CSActivityEntryCfgEntry? GetActivityCfgEntry(uint activityId) =>
        m_listOpenActivityEntryCfgs.Find(entry => entry.ActivityID == activityId);

    public void OnRoleLogout() => m_listOpenActivityList.Clear();

    /// <summary>
    /// Takes list order only and ignores the clock. GetActivityEntry passes over closed runs, so it
    /// can find a later run of the type while IsActivtyOpen says false.
    /// </summary>
    private CSActivityOpenEntry? FirstOf(ActivityType type) => m_listOpenActivityList.Find(entry => entry.ActivityType == (int)type);

    /// <summary>
    /// An OpenTime of 0 means open without limit, and EndTime isn't looked at then. Otherwise both
    /// bounds are inclusive: a run from 100 to 200 is open at 200 and closed at 201, but with a
    /// delay of 30 it lasts through 230.
    /// </summary>
    private static bool IsOpen(CSActivityOpenEntry entry, uint delay)
    {
        long now = TimeUtil.GetServerSeconds();
        return entry.OpenTime == 0 || entry.OpenTime <= now && now <= entry.EndTime + delay;
    }
}

public sealed class MainActivityDataMgr : DataCenterModule<MainActivityDataMgr>
{
    private readonly Dictionary<ActivityType, List<CSActivityOpenConfig>> m_cfgDictionary = [];

    public override void OnRoleLogout() => m_cfgDictionary.Clear();
}

public sealed class MainActivityNetMgr : DataCenterModule<MainActivityNetMgr>
{
    /// <summary>The answer comes as <see cref="ICommUI.UpdateActivityNextOpenTime"/>.</summary>
    public void GetActivityNextOpenTimeReq(ActivityType activityType) =>
        Net.Ask<CSGetActivityNextOpenTimeRes>(
            new CSGetActivityNextOpenTimeReq { ActivityType = (int)activityType },
            GetActivityNextOpenTimeRes
        );

    private static void GetActivityNextOpenTimeRes(CSGetActivityNextOpenTimeRes reply) =>
        GameEvent.Get<ICommUI>().UpdateActivityNextOpenTime(reply.ActivityType, reply.OpenTime);
}
