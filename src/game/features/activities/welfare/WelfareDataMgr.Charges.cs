/*
 * Keeps what the server reports on three offers: daily top-ups in a row, the total sum topped up
 * and the money box. The update methods store copies or plain values, and most of them then raise
 * an event through Tell, on which the pages read everything again. The check methods compute their
 * answers from this state at each call and give a false, zero or empty answer while data is
 * missing. ForgetCharges puts all three back to their starting state.
 */
namespace Holm.Game;

public sealed partial class WelfareDataMgr
{
    /// <summary>
    /// Keyed by DangWei, through which the player's box names its size.
    /// </summary>
    private readonly Dictionary<uint, CSMoneyBoxConfigEntry> m_moneyBoxCfgDic = [];
    private Dictionary<int, List<CSLianXuKJActCfgEntry>> m_lianXuKJCfgDIc = [];
    private CSNotifyLianXuKJActData? m_lianXuKJActData;
    private CSNotifyLianXuKJAwardData? m_lianXuKJAwardData;
    private List<int> m_cumuKJInfos = [];
    private CSNotifyMoneyBoxData? m_moneyBoxData;

    public int LianxuKJOpenTime { get; private set; }
    public int LianxuKJEndTime { get; private set; }
    public int LianxuKJDelayTime { get; private set; }
    public List<CSCumuKJActEntry> CumuKJActEntryList { get; private set; } = [];
    public int CurCumuMoneyNum { get; private set; }

    /// <summary>
    /// Only the first DailyKJRecordCnt entries of the list are valid. Before any data has come,
    /// there are no days.
    /// </summary>
    private IEnumerable<CSDailyKJRecordEntry> ChargedDays =>
        m_lianXuKJActData?.DailyKJRecordList.Take(m_lianXuKJActData.DailyKJRecordCnt) ?? [];

    /// <summary>
    /// Entries with the same Diamond form a tier and keep the message's order within it, on which
    /// GetFinalDay relies. The event comes last, so that listeners see the new days together with
    /// the new times.
    /// </summary>
    public void UpdateLianXuChargeCfg(CSNotifyLianXuKJActCfg cfg)
    {
        m_lianXuKJCfgDIc = ProtoUtil
            .CloneAll(cfg.LianXuKJActCfgList, cfg.CfgCnt)
            .GroupBy(day => day.Diamond)
            .ToDictionary(tier => tier.Key, tier => tier.ToList());
        LianxuKJOpenTime = cfg.OpenTime;
        LianxuKJEndTime = cfg.EndTime;
        LianxuKJDelayTime = cfg.DelayTime;
        Tell.RefreshLianXuCharge();
    }

    public void UpdateLianXuChargeData(CSNotifyLianXuKJActData data)
    {
        m_lianXuKJActData = ProtoUtil.Clone(data);
        Tell.RefreshLianXuCharge();
    }

    public void UpdateLianXuChargeAwardData(CSNotifyLianXuKJAwardData data)
    {
        m_lianXuKJAwardData = ProtoUtil.Clone(data);
        Tell.RefreshLianXuCharge();
    }

    /// <summary>
    /// Both ends count as open. An open time of 0, as before any config or after ForgetCharges,
    /// means closed.
    /// </summary>
    public bool IsLianXuKJActivtyOpen()
    {
        var now = TimeUtil.GetServerSeconds();
        return LianxuKJOpenTime > 0 && LianxuKJOpenTime <= now && now <= LianxuKJEndTime;
    }

    /// <summary>The days of each tier; a tier is named by the diamonds that it asks for.</summary>
    public Dictionary<int, List<CSLianXuKJActCfgEntry>> GetLianXuChargeCfgDic() => m_lianXuKJCfgDIc;

    public List<CSLianXuKJActCfgEntry>? GetLianXuChargeListByDangWei(int dangwei) => m_lianXuKJCfgDIc.GetValueOrDefault(dangwei);

    /// <summary>
    /// A larger top-up satisfies smaller tiers too: 300 on day 2 meets both the tier of 100 and
    /// that of 300.
    /// </summary>
    public bool CheckDayHasCharge(CSLianXuKJActCfgEntry entry) =>
        ChargedDays.Any(day => day.Day == entry.DayIdx && day.Diamond >= entry.Diamond);

    public int CheckDayHasChargeValue(CSLianXuKJActCfgEntry entry) =>
        ChargedDays.FirstOrDefault(day => day.Day == entry.DayIdx)?.Diamond ?? 0;

    /// <summary>
    /// Unlike the top-up itself, a reward must match its tier exactly, since each tier of a day is
    /// claimed on its own.
    /// </summary>
    public bool CheckDailyHasAward(CSLianXuKJActCfgEntry entry) =>
        m_lianXuKJAwardData is { } taken
        && taken.DailyKJAwardRecordList.Take(taken.DailyAwardRecordCnt).Any(day => day.Day == entry.DayIdx && day.Diamond == entry.Diamond);

    /// <summary>
    /// Until the award records have come, it can't be known whether the reward was taken, so
    /// nothing is offered.
    /// </summary>
    public bool CheckDayCanAward(CSLianXuKJActCfgEntry entry) =>
        m_lianXuKJAwardData != null && CheckDayHasCharge(entry) && !CheckDailyHasAward(entry);

    public bool CheckDayIsOpen(CSLianXuKJActCfgEntry entry) => m_lianXuKJActData is { } data && entry.DayIdx <= LastOpenDay(data);

    /// <summary>Whether the day was missed.</summary>
    public bool CheckDayIsDied(CSLianXuKJActCfgEntry entry) =>
        m_lianXuKJActData is { } data && entry.DayIdx < LastOpenDay(data) && !CheckDayCanAward(entry) && !CheckDailyHasAward(entry);

    /// <summary>
    /// Counts the days that reach the amount, wherever they fall. With 60, 100 and 300 on three
    /// days, a tier of 100 has two.
    /// </summary>
    public int CheckDaysByDangWei(int dangwei) => ChargedDays.Count(day => day.Diamond >= dangwei);

    public bool CheckTotalHasAward(int dangwei, int targetDays) =>
        m_lianXuKJAwardData is { } taken
        && taken.TotalKJAwardRecordList.Take(taken.TotalAwardRecordCnt).Any(days => days.Day == targetDays && days.Diamond == dangwei);

    /// <summary>
    /// Reaching more days than asked keeps the reward open until it is taken: with 5 days done,
    /// those for 3 and 5 days can both be due.
    /// </summary>
    public bool CheckCanGetTotalAward(int dangwei, int targetDays) =>
        m_lianXuKJActData != null && CheckDaysByDangWei(dangwei) >= targetDays && !CheckTotalHasAward(dangwei, targetDays);

    /// <summary>
    /// Takes the last such entry in stored order without sorting, so the entries are expected to be
    /// in order of days. It gives 0 for an unknown tier or one without such rewards; a caller that
    /// divides by it must guard against that.
    /// </summary>
    public int GetFinalDay(int dangwei) =>
        GetLianXuChargeListByDangWei(dangwei)?.FindLast(day => day.DaysBootyAwardList.AwardItemCnt > 0)?.DayIdx ?? 0;

    /// <summary>
    /// The &amp;&amp; binds before the ||: either the entry's reward for several days exists and is
    /// due, or its own day's reward is. An unknown tier gives false.
    /// </summary>
    public bool CheckCanAwardByDangWei(int dangwei) =>
        GetLianXuChargeListByDangWei(dangwei)
            ?.Exists(day =>
                day.DaysBootyAwardList.AwardItemCnt > 0 && CheckCanGetTotalAward(day.Diamond, day.DayIdx) || CheckDayCanAward(day)
            )
        ?? false;

    public bool CheckLianXuRedNode() => IsLianXuKJActivtyOpen() && m_lianXuKJCfgDIc.Keys.Any(CheckCanAwardByDangWei);

    public void UpdataCumuChargeActEntry(CSGetCumuKJConfRes res)
    {
        CumuKJActEntryList = ProtoUtil.CloneAll(res.CumuKJActEntries, res.EntryNum);
        Tell.UpdataTotalChargeData();
    }

    /// <summary>
    /// Only the first RecordNum records are valid. Records and sum are both replaced before the
    /// event, as the state of a tier depends on the two together.
    /// </summary>
    public void UpdataCumuChargeActData(CSGetCumuKJDataRes res)
    {
        m_cumuKJInfos = [.. res.CumuKJActAwardRecord.Take(res.RecordNum).Select(record => record.CumuMoney)];
        CurCumuMoneyNum = res.CumuMoneyNum;
        Tell.UpdataTotalChargeData();
    }

    public bool GetGiftIsRwardByDangwei(int cumuMoneyNum) => m_cumuKJInfos.Contains(cumuMoneyNum);

    /// <summary>
    /// The same test as a claimable tier in TotalRechargePage.StateOf, with the activity also
    /// required to be open; the two should change together.
    /// </summary>
    public bool CheckIsCanGetChargeEntry() =>
        Offers.IsOpen(FuncType.FUNC_TYPE_TOTAL_KJ, ActivityType.ACTIVITY_TYPE_KJ_GIFT)
        && CumuKJActEntryList.Exists(tier => CurCumuMoneyNum >= tier.CumuMoneyNum && !GetGiftIsRwardByDangwei(tier.CumuMoneyNum));

    /// <summary>
    /// Replaces all sizes; if one is named twice, the last wins. No event is raised here, only when
    /// the box's own data arrives.
    /// </summary>
    public void UpdateCaiYuanGunGunCfg(CSNotifyMoneyBoxConfig cfg)
    {
        m_moneyBoxCfgDic.Clear();
        foreach (var size in ProtoUtil.CloneAll(cfg.ConfigList, cfg.ConfigCnt))
            m_moneyBoxCfgDic[size.DangWei] = size;
    }

    public void UpdateCaiYuanGunGunData(CSNotifyMoneyBoxData data)
    {
        m_moneyBoxData = ProtoUtil.Clone(data);
        Tell.OnUpdateCaiYuanGunGunData();
    }

    /// <summary>
    /// Needs both messages: null while the player's box is unknown or its size has no config.
    /// </summary>
    public CSMoneyBoxConfigEntry? GetCurCaiYuanGunGunCfg() =>
        m_moneyBoxData is { } box ? m_moneyBoxCfgDic.GetValueOrDefault(box.DangWei) : null;

    public uint GetCurCaiYuanGunGunProcess() => m_moneyBoxData?.SavedDiamond ?? 0;

    /// <summary>True as well while the player has no money box.</summary>
    public bool HasGetCurCaiYuanGunGunAward() => m_moneyBoxData is not { IsBuy: 0 };

    /// <summary>
    /// A box whose size is unknown is never full, so that a missing limit can't put it up for sale.
    /// </summary>
    public bool IsMaxCaiYuanGunGunProcess() => GetCurCaiYuanGunGunCfg() is { } size && GetCurCaiYuanGunGunProcess() >= size.MaxDiamond;

    /// <summary>
    /// One record is expected per day from day 1 on, so their number is the last recorded day, and
    /// the flag opens one more. With 3 records, day 4 is open only if the flag is set.
    /// </summary>
    private static int LastOpenDay(CSNotifyLianXuKJActData data) => data.DailyKJRecordCnt + (data.IsOpenNextKJ != 0 ? 1 : 0);

    /// <summary>
    /// Raises no event, so open pages aren't redrawn by it. State added to this part of the class
    /// should be cleared here too.
    /// </summary>
    private void ForgetCharges()
    {
        m_lianXuKJCfgDIc.Clear();
        m_lianXuKJActData = null;
        m_lianXuKJAwardData = null;
        LianxuKJOpenTime = 0;
        LianxuKJEndTime = 0;
        LianxuKJDelayTime = 0;

        CumuKJActEntryList.Clear();
        m_cumuKJInfos.Clear();
        CurCumuMoneyNum = 0;

        m_moneyBoxData = null;
        m_moneyBoxCfgDic.Clear();
    }
}
