/*
 * Holds the configuration and the progress of a day-based event in dictionaries that the interface
 * can query. UpdateCfg and UpdateData each replace their own half and then raise the same event,
 * so either may arrive first and listeners must cope with one half being empty.
 */
namespace Holm.Game;

/// <summary>The event of a server's second week: tasks, packs and a reward, each by day. No window shows it.</summary>
public sealed class NewServerRevelryDataMgr : DataCenterModule<NewServerRevelryDataMgr>
{
    /// <summary>The days that have tasks, from the first on.</summary>
    public List<uint> m_dayList => [.. m_taskCfgDic.Keys.Where(day => day != 0).Order()];
    public Dictionary<uint, List<CSSecondWeekActCfgEntry>> m_taskCfgDic { get; private set; } = [];
    public Dictionary<uint, List<CSSecondWeekActGiftCfgEntry>> m_giftCfgDic { get; private set; } = [];
    public Dictionary<uint, CSSecondWeekActAwardCfgEntry> m_dayAwardCfgDic { get; } = [];
    public Dictionary<uint, CSSecondWeekActEntry> m_taskDataDic { get; } = [];
    public Dictionary<uint, CSSecondWeekActGiftEntry> m_giftDataDic { get; } = [];
    public Dictionary<uint, bool> m_dayAwardStateDic { get; } = [];
    /// <summary>
    /// Counts the configured tasks as sent, including those of day 0, which m_dayList leaves out.
    /// </summary>
    public uint AllTaskCount { get; private set; }

    /// <summary>How many tasks are claimed.</summary>
    public uint AllCompleteCount { get; private set; }

    public void UpdateCfg(CSNotifySecondWeekActCfg data)
    {
        // Rows are grouped in the order sent: tasks of days 1, 2, 1 give day 1 two tasks and day 2
        // one.
        m_taskCfgDic = ByDay(ProtoUtil.CloneAll(data.TaskCfgList, data.TaskCfgCnt), task => task.TaskDay);
        m_giftCfgDic = ByDay(ProtoUtil.CloneAll(data.GiftCfgList, data.GiftCfgCnt), gift => gift.TaskDay);
        // Keep only overwrites equal keys, so without this clearing, days missing from the new
        // push would stay. If a day comes twice, the later award wins.
        m_dayAwardCfgDic.Clear();
        m_dayAwardCfgDic.Keep(data.AwardCfgList, data.AwardCfgCnt, award => award.TaskDay);
        AllTaskCount = data.TaskCfgCnt;
        GameEvent.Get<IWelfareUI>().UpdateNewServerRevelryData();

        static Dictionary<uint, List<T>> ByDay<T>(List<T> rows, Func<T, uint> dayOf) =>
            rows.GroupBy(dayOf).ToDictionary(day => day.Key, day => day.ToList());
    }

    public void UpdateData(CSNotifySecondWeekActData data)
    {
        // A push is the full progress, so whatever it doesn't name has to go first.
        ForgetProgress();
        m_giftDataDic.Keep(data.GiftDataList, data.GiftDataCnt, gift => gift.GiftID);
        m_taskDataDic.Keep(data.TaskDataList, data.TaskDataCnt, task => task.TaskID);
        // The array may be longer than its used part, so only the first TaskDataCnt elements
        // count. With a count of 3 and HaveDrawn 1, 0, 1 the result is 2.
        AllCompleteCount = (uint)data.TaskDataList.Take((int)data.TaskDataCnt).Count(task => task.HaveDrawn == 1);
        foreach (var day in data.AwardDataList.Take((int)data.AwardDataCnt))
            m_dayAwardStateDic[day.TaskDay] = day.HaveDrawn == 1;
        GameEvent.Get<IWelfareUI>().UpdateNewServerRevelryData();
    }

    public override void OnRoleLogout()
    {
        m_taskCfgDic.Clear();
        m_giftCfgDic.Clear();
        m_dayAwardCfgDic.Clear();
        ForgetProgress();
    }

    private void ForgetProgress()
    {
        m_taskDataDic.Clear();
        m_giftDataDic.Clear();
        m_dayAwardStateDic.Clear();
    }
}
