/*
 * Keeps the state of three separate sign-in activities: the festival, the login cycle and the week
 * for new players. Each gets a config push with the rewards and a data push with the state of the
 * days, and raises its event after storing. The names are close: SignCfg and
 * m_sevenDayLoginStatuDict belong to the cycle, SevenDayLoginActCfg and
 * m_sevenDayLoginActLoginStatuDict to the new players' week. The update methods of those two share
 * their names too, and the message type alone picks the overload.
 */
namespace Holm.Game;

public sealed partial class WelfareDataMgr
{
    /// <summary>
    /// Day to SignInStateType, kept as the raw number from the message.
    /// </summary>
    private readonly Dictionary<uint, uint> m_festivalSignActDic = [];
    /// <summary>
    /// State of each day in the login cycle, not in the new players' week.
    /// </summary>
    private readonly Dictionary<uint, CycleLoginActSignState> m_sevenDayLoginStatuDict = [];
    /// <summary>
    /// State of each day in the new players' week, as the raw LoginActSignStatus byte.
    /// </summary>
    private readonly Dictionary<int, byte> m_sevenDayLoginActLoginStatuDict = [];

    public List<CSFestivalSignActCfgEntry> FestivalSignActCfgList { get; private set; } = [];

    /// <summary>The login cycle.</summary>
    public CSNotifyCycleLoginActCfg? SignCfg { get; private set; }
    public bool CycleLoginIsPay { get; private set; }
    public int SignCnt { get; private set; }

    /// <summary>0 when none can be signed now.</summary>
    public uint CanSignDay { get; private set; }

    /// <summary>The server's second at which the cycle ends.</summary>
    public double EndTime { get; private set; }
    /// <summary>
    /// Leans on 0 never being a real day, as CanSignDay uses it for none.
    /// </summary>
    public bool NeedCycleLoginRed => CanSignDay != 0;

    /// <summary>The week that welcomes new players.</summary>
    public CSNotifyLoginActCfg? SevenDayLoginActCfg { get; private set; }

    public void UpdtaFestivalSignActCfg(CSNotifyFestivalSignActCfg res)
    {
        FestivalSignActCfgList = ProtoUtil.CloneAll(res.ConfigList, res.ConfigCnt);
        Tell.UpdataFestivalSignData();
    }

    public void UpdtaFestivalSignActData(CSNotifyFestivalSignActData res)
    {
        // The push is a full snapshot, so a day it leaves out goes back to SIGNIN_STATE_CANNOT in
        // GetFestivalSignStateByDay.
        m_festivalSignActDic.Clear();
        foreach (var day in res.FestivalSignActGiftList.Take(res.GiftCnt))
            m_festivalSignActDic[day.Days] = day.State;
        Tell.UpdataFestivalSignData();
    }

    /// <summary>A <see cref="SignInStateType"/>.</summary>
    public uint GetFestivalSignStateByDay(uint day) =>
        m_festivalSignActDic.GetValueOrDefault(day, (uint)SignInStateType.SIGNIN_STATE_CANNOT);

    /// <summary>
    /// Stored states can outlast the activity, so it must be open as well as have a day that can be
    /// signed.
    /// </summary>
    public bool IsNeedFestivalSignRed() =>
        ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_FESTIVAL_SIGN)
        && m_festivalSignActDic.ContainsValue((uint)SignInStateType.SIGNIN_STATE_CAN);

    /// <summary>
    /// Takes the cycle's config; the overload for CSNotifyLoginActCfg serves the new players' week.
    /// </summary>
    public void UpdateSevenDayLoginActCfg(CSNotifyCycleLoginActCfg cfg)
    {
        SignCfg = ProtoUtil.Clone(cfg);
        Tell.OnSevenDayLoginConfigUpdate();
    }

    /// <summary>
    /// Rebuilds everything about the cycle from one push: the state per day, the count of signed
    /// days, the day to sign and the end of the cycle.
    /// </summary>
    public void UpdateSevenDayLoginActData(CSNotifyCycleLoginActData data)
    {
        // Only the first DaysCnt entries are filled; counting the rest would add blank days to the
        // sums below.
        var days = data.DaysList[..data.DaysCnt];
        m_sevenDayLoginStatuDict.Clear();
        foreach (var day in days)
            m_sevenDayLoginStatuDict[day.Days] = (CycleLoginActSignState)day.SignState;

        CycleLoginIsPay = data.IsPay != 0;
        SignCnt = In(CycleLoginActSignState.CYCLE_LOGIN_STATE_DONE).Count();
        // If several days can be signed, the last one in the list's order is taken. With days 3
        // and 4 open the result is 4; with none open it is 0.
        CanSignDay = In(CycleLoginActSignState.CYCLE_LOGIN_STATE_CAN_SIGN).LastOrDefault()?.Days ?? 0;

        var offset = Params.Int(FuncIdDef.WeekResetTimeOffset);
        var restOfToday = TimeUtil.GetHowManySecondToNextTime(TimeUtil.GetSvrLocalSec(), offset);
        // Counts the days that are still to come. The day now running isn't among them, so its
        // remaining seconds are added separately.
        long daysToCome = In(CycleLoginActSignState.CYCLE_LOGIN_STATE_NONE).Count();
        // With 2 days to come and 3600 seconds left until the daily reset, the end lies 2 *
        // TimeUtil.Day + 3600 seconds after the server's present time. The sum is a fixed moment,
        // so windows can count down to it without a new push.
        EndTime = daysToCome * TimeUtil.Day + TimeUtil.GetServerSeconds() + restOfToday;
        Tell.OnSevenDayLoginDataUpdata();

        // Compares the raw byte and runs anew over the same entries on each call.
        IEnumerable<CSCycleLoginActEntry> In(CycleLoginActSignState state) => days.Where(day => day.SignState == (byte)state);
    }

    /// <summary>
    /// A day the server hasn't listed gets the enum's zero value.
    /// </summary>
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
        // No clearing here, unlike the other two activities: the push may name only the days that
        // changed.
        foreach (var day in data.LoginActList.Take((int)data.LoginActCnt))
            m_sevenDayLoginActLoginStatuDict[day.LoginDay] = day.LoginStatus;
        Tell.NewPlayerLoginConfigUpdate();
    }

    /// <summary>A <see cref="LoginActSignStatus"/>.</summary>
    public byte GetSevenDayloginStatu(int day) => m_sevenDayLoginActLoginStatuDict.GetValueOrDefault(day);

    /// <summary>
    /// Looks at the stored states alone, without asking whether the activity is open.
    /// </summary>
    public bool CheckSevenDayLoginRedPoint() =>
        m_sevenDayLoginActLoginStatuDict.ContainsValue((byte)LoginActSignStatus.LOGIN_ACT_CAN_RECV_STATUS);

    /// <summary>
    /// False until the config has come. After that every configured day must have its reward taken;
    /// a config without days counts as over, since All holds for an empty list.
    /// </summary>
    public bool CheckSevenDayLoginActIsOver() =>
        SevenDayLoginActCfg is { } cfg
        && cfg.LoginActList.Take(cfg.LoginActCnt)
            .All(day => GetSevenDayloginStatu(day.LoginDay) == (byte)LoginActSignStatus.LOGIN_ACT_HAD_RECV_STATUS);

    /// <summary>
    /// Run at logout, so that the next role doesn't start with this role's cycle and week. It
    /// raises no event.
    /// </summary>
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
    }
}
