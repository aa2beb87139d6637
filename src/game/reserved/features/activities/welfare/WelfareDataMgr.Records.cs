/*
 * Stores copies of server messages about cumulative spending, ZhaoCai, the store comment guide and
 * invitations. Configuration and data arrive in separate messages, so a reader must cope with one
 * being there without the other. Each handler replaces what the previous message of its kind left,
 * and those that raise a Tell event do so last, when the new state can be read from the
 * properties. ForgetUnsent clears state here and also in the offers and sign-ins of the same
 * class.
 */
namespace Holm.Game;

// Events that have no window: what the server says of them is kept as it came.
public sealed partial class WelfareDataMgr
{
    /// <summary>
    /// Null until the first configuration arrives.
    /// </summary>
    public CSGetCumuConsumeConfRes? ConsumeGiftCfg { get; private set; }

    public List<CSCumuConsumeActEntry> m_consumeCfgList { get; private set; } = [];

    /// <summary>
    /// Award records keyed by CumuMoneyLevel, refilled as a whole by each data message.
    /// </summary>
    public Dictionary<int, CSCumuConsumeActAwardRecord> m_consumeDataDic { get; } = [];

    /// <summary>
    /// Spending records keyed by CumuMoneyType, refilled together with the award records.
    /// </summary>
    public Dictionary<int, CSCumuConsumeMoneyRecord> m_consumeMoneyDataDic { get; } = [];

    /// <summary>
    /// Null until the first data message and again after ForgetUnsent; the configuration below
    /// behaves alike.
    /// </summary>
    public CSNotifyZhaoCaiActData? m_zhaoCaiActData { get; private set; }

    public CSNotifyZhaoCaiActCfg? m_zhaoCaiActCfg { get; private set; }

    public List<CSZhaoCaiActRecordEntry> m_zhaoCaiActRecordList { get; private set; } = [];

    public CSStoreCommentGuideConfigNotify? m_storeCommentCfg { get; private set; }

    public CSStoreCommentGuideDataNotify? m_storeCommentData { get; private set; }

    public List<CSQRVInviteDailyTaskCfgEntry> m_wechatInviteDailyTaskCfgList { get; private set; } = [];

    public List<CSQRVInviteProgressCfgEntry> m_wechatInviteProgressCfgList { get; private set; } = [];

    public List<CSQRVInviteDailyTaskDataEntry> m_wechatInviteDailyTaskDataList { get; private set; } = [];

    public List<int> m_wechatInviteProgressReceived { get; private set; } = [];

    /// <summary>How many invited players count for the long-term reward.</summary>
    public int Progress { get; set; }

    public void UpdateConsumeGiftCfg(CSGetCumuConsumeConfRes res)
    {
        // The copy keeps the stored state apart from the message object.
        ConsumeGiftCfg = ProtoUtil.Clone(res);
        // Only the first EntryNum entries count: with 10 in the message and an EntryNum of 3, the
        // list gets three. They are the same objects that ConsumeGiftCfg holds.
        m_consumeCfgList = [.. ConsumeGiftCfg.CumuConsumeActEntries.Take(res.EntryNum)];
        Tell.OnConsumeGiftConfigUpdate();
    }

    public void UpdateConsumeGiftData(CSGetCumuConsumeDataRes res)
    {
        // The message is a full snapshot, so levels it no longer names must go. Should it name a
        // level twice, the later record wins.
        m_consumeDataDic.Clear();
        foreach (var taken in ProtoUtil.CloneAll(res.CumuConsumeActAwardRecord, res.AwardRecordNum))
            m_consumeDataDic[taken.CumuMoneyLevel] = taken;
        m_consumeMoneyDataDic.Clear();
        foreach (var spent in ProtoUtil.CloneAll(res.CumuConsumeMoneyRecord, res.CumuRecordNum))
            m_consumeMoneyDataDic[spent.CumuMoneyType] = spent;
        // Raised after both dictionaries are filled, so a listener never sees new awards beside
        // old spending.
        Tell.OnConsumeGiftDataUpdate();
    }

    public void HandleZhaoCaiData(CSNotifyZhaoCaiActData data)
    {
        m_zhaoCaiActData = ProtoUtil.Clone(data);
        Tell.RefreshZhaoCaiMaoData();
    }

    public void HandleZhaoCaiActRecord(CSNotifyZhaoCaiActRecords records)
    {
        m_zhaoCaiActRecordList = ProtoUtil.CloneAll(records.RecordList, records.RecordCnt);
        Tell.RefreshZhaoCaiRecord();
    }

    /// <summary>
    /// Raises no event, unlike the handlers for data and records; the new configuration is seen at
    /// the next read.
    /// </summary>
    public void HandZhaoCaiActCfg(CSNotifyZhaoCaiActCfg cfg) => m_zhaoCaiActCfg = ProtoUtil.Clone(cfg);

    public void UpdateStoreCommentCfg(CSStoreCommentGuideConfigNotify cfg)
    {
        m_storeCommentCfg = ProtoUtil.Clone(cfg);
        Tell.UpdateStoreCommentConfig();
    }

    public void UpdateStoreCommentData(CSStoreCommentGuideDataNotify data)
    {
        m_storeCommentData = ProtoUtil.Clone(data);
        Tell.UpdateStoreCommentData();
    }

    /// <summary>
    /// Replaces both lists without raising an event; SetWechatInviteData raises one for its own
    /// message.
    /// </summary>
    public void SetWechatInviteCfg(CSNotifyQRVInviteCfg cfg)
    {
        m_wechatInviteDailyTaskCfgList = ProtoUtil.CloneAll(cfg.DailyTaskCfgList, cfg.DailyTaskCfgCnt);
        m_wechatInviteProgressCfgList = ProtoUtil.CloneAll(cfg.ProgressAwardCfgList, cfg.ProgressAwardCfgCnt);
    }

    public void SetWechatInviteData(CSNotifyQRVInviteData data)
    {
        Progress = data.Progress;
        m_wechatInviteDailyTaskDataList = ProtoUtil.CloneAll(data.DailyTaskDataList, data.DailyTaskDataCnt);
        // Entries past ProgressAwardDataCnt are not part of the message's content and are left
        // out.
        m_wechatInviteProgressReceived = [.. data.ProgressAwardDataList.Take(data.ProgressAwardDataCnt)];
        Tell.OnWechatInviteDataChange();
    }

    /// <summary>
    /// Raises no events, so a view that is open must be refreshed by other means.
    /// </summary>
    internal void ForgetUnsent()
    {
        // The week card has its own reset, which can also be called alone.
        ClearLuckyWeekCardData();

        m_noviceLastestOnlineTime = 0;
        m_noviceOnlineMaxUnlockTaskID = 0;
        m_noviceOnlineRewardActCfgList.Clear();
        m_noviceOnlineRewardActDataList.Clear();

        // Lists are emptied in place, so anyone still holding one of them sees it empty too.
        m_dailyTeHuiActCfgList.Clear();
        m_dailyTeHuiActDataList.Clear();

        m_consumeDataDic.Clear();
        m_consumeMoneyDataDic.Clear();

        m_zhaoCaiActData = null;
        m_zhaoCaiActCfg = null;
        m_zhaoCaiActRecordList.Clear();

        m_storeCommentCfg = null;
        m_storeCommentData = null;

        m_wechatInviteDailyTaskCfgList.Clear();
        m_wechatInviteProgressCfgList.Clear();
        m_wechatInviteDailyTaskDataList.Clear();
        m_wechatInviteProgressReceived.Clear();
        Progress = 0;
    }
}
