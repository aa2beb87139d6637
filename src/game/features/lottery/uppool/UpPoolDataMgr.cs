/*
 * Keeps the latest configuration and progress of the login gifts, the star gifts and the top-up
 * event, and answers whether a gift waits. UpPoolNetMgr hands it the server's pushes; each update
 * stores a copy, and most then raise an event on which the pages read again through the getters.
 * Login and star records are kept by activity type, while the top-up event has a single place for
 * each kind of record. Configuration and progress come in separate pushes, so the checks for
 * waiting gifts answer false while either is missing. Logging out empties it all.
 */
using static Holm.Proto.ActivityType;

namespace Holm.Game;

/// <summary>The event around the featured weapon: gifts for logging in and for its stars.</summary>
public sealed partial class UpPoolDataMgr : DataCenterModule<UpPoolDataMgr>
{
    private readonly Dictionary<ActivityType, CSNotifyLoginActCfg> m_loginActCfgDic = [];
    private readonly Dictionary<ActivityType, CSNotifyLoginActData> m_loginActDataDic = [];
    private readonly Dictionary<ActivityType, CSNotifyWeaponUpLevActCfg> m_heroUpStarActCfgs = [];
    private readonly Dictionary<ActivityType, CSNotifyWeaponUpLevActData> m_heroUpStarActDatas = [];
    private CSNotifyBuQiLianXuKJActCfg? m_buQiLianChongCfg;
    private CSNotifyBQLianXuKJAwardData? m_buqiLianChongAwardData;

    /// <summary>
    /// Each data push puts a new list here, so a reference held from before shows old records. It
    /// is empty, not null, until the first push.
    /// </summary>
    public List<CSBuQiDailyKJRecordEntry> BuQiLianChongRecordList { get; private set; } = [];
    public CSNotifyLianXuKJParamCfg? m_buQiLianChongParamCfg { get; private set; }

    private static IUpPoolUI Tell => GameEvent.Get<IUpPoolUI>();

    public CSNotifyLoginActCfg? GetLoginActCfgByActType(ActivityType actType) => m_loginActCfgDic.GetValueOrDefault(actType);

    public CSNotifyLoginActData? GetLoginActDataByActType(ActivityType actType) => m_loginActDataDic.GetValueOrDefault(actType);

    /// <summary>
    /// Only the first LoginActCnt places count as days, and the first entry for a day wins. Null
    /// means that the configuration or the day is missing.
    /// </summary>
    public CSLoginActCfgEntry? GetLoginActEntryConfigByDay(ActivityType type, int day) =>
        GetLoginActCfgByActType(type) is { } cfg
            ? cfg.LoginActList.Take(cfg.LoginActCnt).FirstOrDefault(entry => entry.LoginDay == day)
            : null;

    /// <summary>Whether the paid row is bought.</summary>
    public bool IsPPPLoginWelfareGoods(ActivityType type) => GetLoginActDataByActType(type)?.IsPPP == 1;

    /// <summary>
    /// One due row, free or paid, is enough for a day to count. A day that is due but missing from
    /// the configuration is passed over.
    /// </summary>
    public bool HaveLoginWelfareRewardToGet(ActivityType type)
    {
        return GetLoginActDataByActType(type) is { } data
            && data.LoginActList.Take((int)data.LoginActCnt)
                .Any(day => (IsDue(day.LoginStatus) || IsDue(day.PPPStatus)) && GetLoginActEntryConfigByDay(type, day.LoginDay) != null);

        // UpPoolLoginWelfareUI.StateOf treats the same two states as claimable; if the two lists
        // part, the claim button and the rows disagree.
        static bool IsDue(byte status) =>
            (LoginActSignStatus)status is LoginActSignStatus.LOGIN_ACT_SUPP_SIGNIN_STATUS or LoginActSignStatus.LOGIN_ACT_CAN_RECV_STATUS;
    }

    public CSNotifyWeaponUpLevActCfg? GetHeroUpStarActCfgByType(ActivityType type) => m_heroUpStarActCfgs.GetValueOrDefault(type);

    public CSNotifyWeaponUpLevActData? GetHeroUpStarActDataByType(ActivityType type) => m_heroUpStarActDatas.GetValueOrDefault(type);

    /// <summary>Whether a free gift for stars waits. Steps and their states are paired by their places.</summary>
    public bool IsCurUpStarHaveCanGet(ActivityType type) =>
        GetHeroUpStarActCfgByType(type) is { } cfg
        && GetHeroUpStarActDataByType(type) is { } data
        && cfg.WeaponUpLevBootyList.Take((int)cfg.WeaponUpLevBootyCnt)
            .Zip(data.RecvAwardList.Take((int)data.RecvAwardCnt))
            .Any(step => data.CurrLevel >= step.First.Level && step.Second.FreeBootyReceived == 0);

    /// <summary>
    /// A tier waits when the money recorded for its day reaches RMBDangWei and the tier already
    /// taken that day is lower. Say a day has tiers 6 and 30, with 30 recorded and 6 taken: tier 6
    /// is claimed, tier 30 is paid and not claimed, so the answer is true.
    /// </summary>
    public bool IsCurBuQiLianChongHaveCanGet()
    {
        if (m_buQiLianChongCfg is not { } cfg || m_buqiLianChongAwardData is not { } taken)
            return false;
        return cfg.LianXuKJActCfgList.Take(cfg.CfgCnt).Any(tier => !IsClaimed(tier) && IsPaid(tier));

        // Taking a tier covers the lower ones of that day as well. A day with no record gives
        // null, and comparing null is false, so it counts as not claimed.
        bool IsClaimed(CSBuQiLianXuKJActCfgEntry tier) =>
            taken.DailyKJAwardRecordList.Take(taken.DailyAwardRecordCnt).FirstOrDefault(day => day.Day == tier.DayIdx)?.RMBDangWei
            >= tier.RMBDangWei;

        // A day without a record is likewise null here and counts as not paid.
        bool IsPaid(CSBuQiLianXuKJActCfgEntry tier) => BuQiLianChongRecordList.Find(day => day.Day == tier.DayIdx)?.RMB >= tier.RMBDangWei;
    }

    /// <summary>Whether today's reminder of topping up is still due.</summary>
    /// <param name="saveTime">Notes that it is given now.</param>
    public bool CheckBuQiLianXuChargeTipsActive(bool saveTime)
    {
        if (!WelfareDataMgr.Instance.IsLianXuKJActivtyOpen())
            return false;
        var saved = ClientSaveData.Instance.GetSaveData<ActivityPageTipsSaveData>();
        // Read before the time is overwritten, so the call that saves still returns true the first
        // time that day, and later calls return false.
        var isDue = !TimeUtil.IsToday(saved.LastShowBuQiLianXuKJTipsTime);
        if (saveTime)
        {
            saved.LastShowBuQiLianXuKJTipsTime = TimeUtil.GetServerSeconds();
            saved.SaveSoon();
        }
        return isDue;
    }

    public void UpdateLoginActCfg(CSNotifyLoginActCfg push)
    {
        // Stored before the event is raised, because the listeners read the new state back from
        // here.
        m_loginActCfgDic[(ActivityType)push.ActivityType] = ProtoUtil.Clone(push);
        GameEvent.Get<IWelfareUI>().OnLoginWelfareConfigUpdate(push.ActivityType);
    }

    public void UpdateLoginActData(CSNotifyLoginActData push)
    {
        m_loginActDataDic[(ActivityType)push.ActivityType] = ProtoUtil.Clone(push);
        GameEvent.Get<IWelfareUI>().OnLoginWelfareDataUpdata(push.ActivityType);
    }

    public void UpdateHeroUpStarActCfg(CSNotifyWeaponUpLevActCfg push)
    {
        m_heroUpStarActCfgs[(ActivityType)push.ActivityType] = ProtoUtil.Clone(push);
        Tell.UpdateHeroUpStarData();
    }

    public void UpdateHeroUpStarActData(CSNotifyWeaponUpLevActData push)
    {
        m_heroUpStarActDatas[(ActivityType)push.ActivityType] = ProtoUtil.Clone(push);
        Tell.UpdateHeroUpStarData();
    }

    public void UpdateBuQiLianChongCfg(CSNotifyBuQiLianXuKJActCfg push)
    {
        // Raises no event, unlike the updates of progress and awards; new tiers count from the
        // next check on.
        if (push.ActivityType == (uint)ACTIVITY_TYPE_LIANXU_KJ)
            m_buQiLianChongCfg = ProtoUtil.Clone(push);
    }

    public void UpdateBuQiLianChongParamCfg(CSNotifyLianXuKJParamCfg push) => m_buQiLianChongParamCfg = ProtoUtil.Clone(push);

    public void UpdateBuQiLianChongActData(CSNotifyBuQiLianXuKJActData push)
    {
        if (push.ActivityType != (uint)ACTIVITY_TYPE_LIANXU_KJ)
            return;
        // Copies only as many entries as the push declares.
        BuQiLianChongRecordList = ProtoUtil.CloneAll(push.DailyKJRecordList, push.DailyKJRecordCnt);
        Tell.UpdateSevenDayChargeData();
    }

    public void UpdateBuQiLianChongAwardData(CSNotifyBQLianXuKJAwardData push)
    {
        if (push.ActivityType != (uint)ACTIVITY_TYPE_LIANXU_KJ)
            return;
        m_buqiLianChongAwardData = ProtoUtil.Clone(push);
        Tell.UpdateSevenDayChargeData();
    }

    /// <summary>
    /// No event is raised here, so an open page is not told to redraw. Every store added to this
    /// class needs a line here, or the next role would see the last one's state.
    /// </summary>
    public override void OnRoleLogout()
    {
        m_loginActCfgDic.Clear();
        m_loginActDataDic.Clear();
        m_heroUpStarActCfgs.Clear();
        m_heroUpStarActDatas.Clear();

        BuQiLianChongRecordList.Clear();
        m_buQiLianChongCfg = null;
        m_buQiLianChongParamCfg = null;
        m_buqiLianChongAwardData = null;
    }
}
