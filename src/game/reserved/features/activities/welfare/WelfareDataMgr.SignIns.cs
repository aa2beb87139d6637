/*
 * Holds what the server pushes about the lucky week card, the novice online rewards and the
 * activity resources. The week card and online reward handlers raise a Tell event after storing,
 * while the resource configuration is stored silently. Configuration replaces what was there, but
 * online reward data is merged by task id, so a push may carry just some of the tasks. The
 * look-ups search the stored lists on each call.
 */
namespace Holm.Game;

public sealed partial class WelfareDataMgr
{
    /// <summary>
    /// The BootyID chosen for each day, keyed by Day.
    /// </summary>
    private readonly Dictionary<uint, uint> m_luckyWeekCardOptBoxDataDic = [];

    private List<CSActResourceCfgEntry> m_actResourceCfgEntryList = [];

    public CSNotifyLuckyWeekCardCfg? LuckyWeekCardCfg { get; private set; }

    public int LuckyWeekCardNowDay { get; private set; }

    public bool LuckyWeekCardIsBuy { get; private set; }

    public int LuckyWeekCardActEndTime { get; private set; }

    /// <summary>
    /// Kept as the number the server sends in IsClick, not turned into a bool.
    /// </summary>
    public int LuckyWeekCardDailyClick { get; private set; }

    public List<int> m_luckyWeekCardAwardDayList { get; private set; } = [];

    public List<CSNoviceOnlineRewardActCfgEntry> m_noviceOnlineRewardActCfgList { get; private set; } = [];

    public List<CSNoviceOnlineRewardDataEntry> m_noviceOnlineRewardActDataList { get; } = [];

    public float m_noviceLastestOnlineTime { get; private set; }

    public uint m_noviceOnlineMaxUnlockTaskID { get; private set; }

    public float NoviceDataRecvTime { get; private set; }

    public List<CSActResourceParamCfgEntry> m_actResourceParamCfgEntry { get; private set; } = [];

    /// <summary>
    /// Null for a task that no data push has named since the list was last cleared.
    /// </summary>
    public CSNoviceOnlineRewardDataEntry? GetNoviceOnlineRewardActDataEntry(uint taskID) =>
        m_noviceOnlineRewardActDataList.Find(task => task.ActivityTaskID == taskID);

    /// <summary>
    /// Builds a new list on each call, empty when no entry matches, so callers may change it.
    /// </summary>
    public List<CSActResourceCfgEntry> GetActResourceCfgEntryList(int actType) =>
        m_actResourceCfgEntryList.FindAll(entry => entry.ActivityID == actType);

    public void UpdateLuckyWeekCardCfg(CSNotifyLuckyWeekCardCfg data)
    {
        LuckyWeekCardCfg = ProtoUtil.Clone(data);
        Tell.OnLuckyWeekCardChange();
    }

    public void UpdateLuckyWeekCardData(CSNotifyLuckyWeekCardData data)
    {
        // Each message carries the whole choice, so days it leaves out must not survive from the
        // last one.
        m_luckyWeekCardOptBoxDataDic.Clear();
        // Only the first OptBoxCnt entries count; if a day comes twice, the later choice wins.
        foreach (var choice in data.OptBoxData.Take(data.OptBoxCnt))
            m_luckyWeekCardOptBoxDataDic[choice.Day] = choice.BootyID;
        m_luckyWeekCardAwardDayList = [.. data.AwardList.Take(data.AwardCnt)];
        LuckyWeekCardActEndTime = data.ActEndTime;
        LuckyWeekCardNowDay = data.NowDay;
        // Any number but 0 counts as bought.
        LuckyWeekCardIsBuy = data.IsBuyWeekCard != 0;
        LuckyWeekCardDailyClick = data.IsClick;
        // Comes last, so listeners find the days, the end time and the purchase from the same
        // message.
        Tell.OnLuckyWeekCardChange();
    }

    /// <summary>
    /// Resets the configuration and the data without raising an event.
    /// </summary>
    public void ClearLuckyWeekCardData()
    {
        LuckyWeekCardCfg = null;
        LuckyWeekCardNowDay = LuckyWeekCardActEndTime = 0;
        LuckyWeekCardIsBuy = false;
        m_luckyWeekCardAwardDayList.Clear();
        m_luckyWeekCardOptBoxDataDic.Clear();
    }

    public void NotifyNoviceRewardActData(CSNotifyNoviceRewardActCfg cfg)
    {
        // Sorted by task id, whatever order the server uses: 3, 1, 2 becomes 1, 2, 3.
        m_noviceOnlineRewardActCfgList = [.. ProtoUtil.CloneAll(cfg.TaskCfgList, cfg.TaskCfgCnt).OrderBy(task => task.ActivityTaskID)];
        Tell.OnNoviceOnlineDataChange();
    }

    /// <summary>
    /// Shares its name with the configuration handler; the message type picks the overload.
    /// </summary>
    public void NotifyNoviceRewardActData(CSNotifyNoviceRewardActData data)
    {
        m_noviceLastestOnlineTime = data.LastestOnlineTime;
        m_noviceOnlineMaxUnlockTaskID = data.MaxUnlockTaskID;
        NoviceDataRecvTime = TimeUtil.GetServerSeconds();
        foreach (var task in ProtoUtil.CloneAll(data.TaskList, data.TaskCnt))
        {
            // Removing and then adding keeps one entry per task but moves an updated one to the
            // end, so this list is not in id order.
            m_noviceOnlineRewardActDataList.RemoveAll(old => old.ActivityTaskID == task.ActivityTaskID);
            m_noviceOnlineRewardActDataList.Add(task);
        }
        Tell.OnNoviceOnlineDataChange();
    }

    /// <summary>
    /// Replaces both resource lists; nobody is told, so readers must ask again.
    /// </summary>
    public void NotifyActResourceCfg(CSNotifyActResourceCfg cfg)
    {
        m_actResourceCfgEntryList = ProtoUtil.CloneAll(cfg.ResList, cfg.ResCnt);
        m_actResourceParamCfgEntry = ProtoUtil.CloneAll(cfg.ResParamList, cfg.ResParamCnt);
    }
}
