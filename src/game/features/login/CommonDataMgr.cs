/*
 * Holds what the server pushes for several windows to read: prize records by activity type, and
 * the data of the chapter boxes. CommonNetMgr registers the two handlers in its Init. Each handler
 * stores clones first and raises its ICommUI event last, so listeners find the new data in place.
 */
namespace Holm.Game;

/// <summary>What several activities share: who won what, and the boxes of the chapters.</summary>
public sealed class CommonDataMgr : DataCenterModule<CommonDataMgr>
{
    private readonly Dictionary<uint, List<CSCommBootyNotifyMgrRecordEntry>> m_commBootyNotifyDictionary = [];

    /// <summary>Null until the server has sent it.</summary>
    public CSNotifyNew2ChapterBoxData? m_chapterBoxData { get; private set; }

    /// <summary>In the order in which they were won.</summary>
    public IReadOnlyList<CSCommBootyNotifyMgrRecordEntry> GetRecords(uint activityType) =>
        m_commBootyNotifyDictionary.GetValueOrDefault(activityType) ?? [];

    public void CommBootyNotifyMgr(CSCommBootyNotifyMgrRecord record)
    {
        // A value of 1 empties the records of every activity, not just this one's; otherwise the
        // new ones are added behind the old.
        if (record.IsAll == 1)
            m_commBootyNotifyDictionary.Clear();
        if (!m_commBootyNotifyDictionary.TryGetValue(record.ActivityType, out var own))
            m_commBootyNotifyDictionary.Add(record.ActivityType, own = []);
        own.AddRange(ProtoUtil.CloneAll(record.RecordList, (int)record.RecordCnt));
        GameEvent.Get<ICommUI>().UpdateCommBootyNotifyMgr();
    }

    public void NotifyNew2ChapterBoxData(CSNotifyNew2ChapterBoxData data)
    {
        m_chapterBoxData = ProtoUtil.Clone(data);
        GameEvent.Get<ICommUI>().NotifyNew2ChapterBoxData();
    }
}

public sealed class CommonNetMgr : DataCenterModule<CommonNetMgr>
{
    public override void Init()
    {
        // The handlers are bound to the CommonDataMgr instance that exists when Init runs.
        Net.On<CSCommBootyNotifyMgrRecord>(CommonDataMgr.Instance.CommBootyNotifyMgr);
        Net.On<CSNotifyNew2ChapterBoxData>(CommonDataMgr.Instance.NotifyNew2ChapterBoxData);
    }
}
