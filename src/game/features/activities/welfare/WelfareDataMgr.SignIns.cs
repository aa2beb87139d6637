namespace Holm.Game;

public sealed partial class WelfareDataMgr
{
    private readonly Dictionary<uint, uint> m_festivalSignActDic = [];
    private readonly Dictionary<uint, CycleLoginActSignState> m_sevenDayLoginStatuDict = [];
    private readonly Dictionary<int, byte> m_sevenDayLoginActLoginStatuDict = [];
    private readonly Dictionary<uint, uint> m_luckyWeekCardOptBoxDataDic = [];
    private List<CSActResourceCfgEntry> m_actResourceCfgEntryList = [];

    public List<CSFestivalSignActCfgEntry> FestivalSignActCfgList { get; private set; } = [];

    /// <summary>The login cycle.</summary>
    public CSNotifyCycleLoginActCfg? SignCfg { get; private set; }
    public bool CycleLoginIsPay { get; private set; }
    public int SignCnt { get; private set; }

    /// <summary>0 when none can be signed now.</summary>
    public uint CanSignDay { get; private set; }

    /// <summary>The server's second at which the cycle ends.</summary>
    public double EndTime { get; private set; }
    public bool NeedCycleLoginRed => CanSignDay != 0;

    /// <summary>The week that welcomes new players.</summary>
    public CSNotifyLoginActCfg? SevenDayLoginActCfg { get; private set; }

    public CSNotifyLuckyWeekCardCfg? LuckyWeekCardCfg { get; private set; }
    public int LuckyWeekCardNowDay { get; private set; }
    public bool LuckyWeekCardIsBuy { get; private set; }
    public int LuckyWeekCardActEndTime { get; private set; }
    public int LuckyWeekCardDailyClick { get; private set; }
    public List<int> m_luckyWeekCardAwardDayList { get; private set; } = [];

    public List<CSNoviceOnlineRewardActCfgEntry> m_noviceOnlineRewardActCfgList { get; private set; } = [];
    public List<CSNoviceOnlineRewardDataEntry> m_noviceOnlineRewardActDataList { get; } = [];
    public float m_noviceLastestOnlineTime { get; private set; }
    public uint m_noviceOnlineMaxUnlockTaskID { get; private set; }
    public float NoviceDataRecvTime { get; private set; }

    public List<CSActResourceParamCfgEntry> m_actResourceParamCfgEntry { get; private set; } = [];

    public void UpdtaFestivalSignActCfg(CSNotifyFestivalSignActCfg res)
    {
        FestivalSignActCfgList = ProtoUtil.CloneAll(res.ConfigList, res.ConfigCnt);
        Tell.UpdataFestivalSignData();
    }

    public void UpdtaFestivalSignActData(CSNotifyFestivalSignActData res)
    {
        m_festivalSignActDic.Clear();
        foreach (var day in res.FestivalSignActGiftList.Take(res.GiftCnt))
            m_festivalSignActDic[day.Days] = day.State;
        Tell.UpdataFestivalSignData();
    }

    /// <summary>A <see cref="SignInStateType"/>.</summary>
    public uint GetFestivalSignStateByDay(uint day) =>
        m_festivalSignActDic.GetValueOrDefault(day, (uint)SignInStateType.SIGNIN_STATE_CANNOT);

    public bool IsNeedFestivalSignRed() =>
        ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_FESTIVAL_SIGN)
        && m_festivalSignActDic.ContainsValue((uint)SignInStateType.SIGNIN_STATE_CAN);

    public void UpdateSevenDayLoginActCfg(CSNotifyCycleLoginActCfg cfg)
    {
        SignCfg = ProtoUtil.Clone(cfg);
        Tell.OnSevenDayLoginConfigUpdate();
    }

    public void UpdateSevenDayLoginActData(CSNotifyCycleLoginActData data)
    {
        var days = data.DaysList[..data.DaysCnt];
        m_sevenDayLoginStatuDict.Clear();
        foreach (var day in days)
            m_sevenDayLoginStatuDict[day.Days] = (CycleLoginActSignState)day.SignState;

        CycleLoginIsPay = data.IsPay != 0;
        SignCnt = In(CycleLoginActSignState.CYCLE_LOGIN_STATE_DONE).Count();
        CanSignDay = In(CycleLoginActSignState.CYCLE_LOGIN_STATE_CAN_SIGN).LastOrDefault()?.Days ?? 0;

        var offset = Params.Int(FuncIdDef.WeekResetTimeOffset);
        var restOfToday = TimeUtil.GetHowManySecondToNextTime(TimeUtil.GetSvrLocalSec(), offset);
        long daysToCome = In(CycleLoginActSignState.CYCLE_LOGIN_STATE_NONE).Count();
        EndTime = daysToCome * TimeUtil.Day + TimeUtil.GetServerSeconds() + restOfToday;
        Tell.OnSevenDayLoginDataUpdata();

        IEnumerable<CSCycleLoginActEntry> In(CycleLoginActSignState state) => days.Where(day => day.SignState == (byte)state);
    }

    public CycleLoginActSignState GetCycleLoginCfgState(CSCycleLoginActCfgEntry cfg) =>
        m_sevenDayLoginStatuDict.GetValueOrDefault((uint)cfg.LoginDay);

    public void UpdateSevenDayLoginActCfg(CSNotifyLoginActCfg cfg)
    {
        SevenDayLoginActCfg = ProtoUtil.Clone(cfg);
        Tell.NewPlayerLoginConfigUpdate();
    }

    /// <summary>Days that aren't listed keep their state.</summary>
    public void UpdateSevenDayLoginActData(CSNotifyLoginActData data)
    {
        foreach (var day in data.LoginActList.Take((int)data.LoginActCnt))
            m_sevenDayLoginActLoginStatuDict[day.LoginDay] = day.LoginStatus;
        Tell.NewPlayerLoginConfigUpdate();
    }

    /// <summary>A <see cref="LoginActSignStatus"/>.</summary>
    public byte GetSevenDayloginStatu(int day) => m_sevenDayLoginActLoginStatuDict.GetValueOrDefault(day);

    public bool CheckSevenDayLoginRedPoint() =>
        m_sevenDayLoginActLoginStatuDict.ContainsValue((byte)LoginActSignStatus.LOGIN_ACT_CAN_RECV_STATUS);

    public bool CheckSevenDayLoginActIsOver() =>
        SevenDayLoginActCfg is { } cfg
        && cfg.LoginActList.Take(cfg.LoginActCnt)
            .All(day => GetSevenDayloginStatu(day.LoginDay) == (byte)LoginActSignStatus.LOGIN_ACT_HAD_RECV_STATUS);

    public void UpdateLuckyWeekCardCfg(CSNotifyLuckyWeekCardCfg data)
    {
        LuckyWeekCardCfg = ProtoUtil.Clone(data);
        Tell.OnLuckyWeekCardChange();
    }

    public void UpdateLuckyWeekCardData(CSNotifyLuckyWeekCardData data)
    {
        m_luckyWeekCardOptBoxDataDic.Clear();
        foreach (var choice in data.OptBoxData.Take(data.OptBoxCnt))
            m_luckyWeekCardOptBoxDataDic[choice.Day] = choice.BootyID;
        m_luckyWeekCardAwardDayList = [.. data.AwardList.Take(data.AwardCnt)];
        LuckyWeekCardActEndTime = data.ActEndTime;
        LuckyWeekCardNowDay = data.NowDay;
        LuckyWeekCardIsBuy = data.IsBuyWeekCard != 0;
        LuckyWeekCardDailyClick = data.IsClick;
        Tell.OnLuckyWeekCardChange();
    }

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
        m_noviceOnlineRewardActCfgList = [.. ProtoUtil.CloneAll(cfg.TaskCfgList, cfg.TaskCfgCnt).OrderBy(task => task.ActivityTaskID)];
        Tell.OnNoviceOnlineDataChange();
    }

    public void NotifyNoviceRewardActData(CSNotifyNoviceRewardActData data)
    {
        m_noviceLastestOnlineTime = data.LastestOnlineTime;
        m_noviceOnlineMaxUnlockTaskID = data.MaxUnlockTaskID;
        NoviceDataRecvTime = TimeUtil.GetServerSeconds();
        foreach (var task in ProtoUtil.CloneAll(data.TaskList, data.TaskCnt))
        {
            m_noviceOnlineRewardActDataList.RemoveAll(old => old.ActivityTaskID == task.ActivityTaskID);
            m_noviceOnlineRewardActDataList.Add(task);
        }
        Tell.OnNoviceOnlineDataChange();
    }

    public void NotifyActResourceCfg(CSNotifyActResourceCfg cfg)
    {
        m_actResourceCfgEntryList = ProtoUtil.CloneAll(cfg.ResList, cfg.ResCnt);
        m_actResourceParamCfgEntry = ProtoUtil.CloneAll(cfg.ResParamList, cfg.ResParamCnt);
    }

    private void ForgetSignIns()
    {
        SignCfg = null;
        CycleLoginIsPay = false;
        m_sevenDayLoginStatuDict.Clear();
        EndTime = 0;
        SignCnt = 0;
        CanSignDay = 0;

        SevenDayLoginActCfg = null;
        m_sevenDayLoginActLoginStatuDict.Clear();
        ClearLuckyWeekCardData();

        m_noviceLastestOnlineTime = 0;
        m_noviceOnlineMaxUnlockTaskID = 0;
        m_noviceOnlineRewardActCfgList.Clear();
        m_noviceOnlineRewardActDataList.Clear();
    }
}
