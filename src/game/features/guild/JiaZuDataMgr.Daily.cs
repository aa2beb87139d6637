namespace Holm.Game;

// What members do day by day: building, tasks and the bargain.
public sealed partial class JiaZuDataMgr
{
    private readonly List<CSDailyBuildEntry> m_jiaZuDailyBuildList = [];
    private readonly List<CSLeagueBuildProgressCfgEntry> m_jiaZuBuildProgressCfg = [];
    private readonly List<CSLeagueTaskEntry> m_jiaZuTaskLst = [];

    // The thresholds of the boxes that were opened today.
    private readonly List<int> m_awardBuildList = [],
        m_jiaZuTaskActiveLst = [];

    // Whether others have bargained since the player last looked.
    private int m_oldTotalDiscount;
    private bool m_recordChange,
        m_isInit;

    public int DailyBuildProgress { get; private set; }
    public List<LeagueBuildLogEntry> BuildLogList { get; } = [];
    public int DailyTaskActive { get; set; }

    /// <summary>The pack on offer; 0 for none.</summary>
    public uint DiscountGiftID { get; set; }
    public uint MaxDiscountCnt { get; set; }
    public uint DiscountStoreStartTime { get; set; }
    public int TotalDiscount { get; set; }

    /// <summary>The player has bargained for this pack.</summary>
    public bool PlayerPunch { get; set; }
    public List<CSDiscountRecordEntry> DiscountRecordList { get; } = [];
    public CSBootyAwardList? BootyAwardList { get; private set; }

    /// <summary>The second from which a new member may bargain and buy.</summary>
    public uint DiscountGiftCD { get; private set; }

    /// <summary>0 until the player has bought the pack.</summary>
    public uint BuyDiscountGiftTime { get; private set; }

    /// <summary>The row of the pack on offer.</summary>
    public LeagueDiscountStoreConfig? Pack => DiscountGiftID == 0 ? null : Tables.GetDiscountStoreConfigById(DiscountGiftID);
    public bool IsBargainOver =>
        Pack is { } pack && RedDots.IsOver((long)DiscountStoreStartTime + pack.Duration - TimeUtil.GetServerSeconds());

    public void UpdateJiaZuBuildConfig(CSNotifyLeagueConfig data) =>
        Replace(m_jiaZuBuildProgressCfg, ProtoUtil.CloneAll(data.BuildProgressCfgList, data.BuildProgressCfgCnt));

    public List<CSLeagueBuildProgressCfgEntry> GetBuildProgressCfg() => m_jiaZuBuildProgressCfg;

    public uint GetBuildCnt(uint buildId) => m_jiaZuDailyBuildList.Find(entry => entry.BuildID == buildId)?.BuildCnt ?? 0;

    public bool CheckBuildProgressHasGet(int progress) => m_awardBuildList.Contains(progress);

    public bool GetBuildRed() =>
        m_jiaZuBuildProgressCfg.Exists(box => box.DailyProgress <= DailyBuildProgress && !CheckBuildProgressHasGet((int)box.DailyProgress));

    public CSLeagueTaskEntry? GetJiaZuTaskData(int taskId) => m_jiaZuTaskLst.Find(task => task.TaskID == taskId);

    public bool CheckHaveTaskCanGet() => m_jiaZuTaskLst.Exists(static task => task is { CompleteTime: > 0, IsGetAward: 0 });

    /// <summary>The box of so many points was opened.</summary>
    public bool CheckTaskProgressState(int liveness) => m_jiaZuTaskActiveLst.Contains(liveness);

    public bool CheckTaskProgressCanGet(int liveness) => DailyTaskActive >= liveness && !CheckTaskProgressState(liveness);

    public bool CheckHaveTaskAwardCanGet() => Tables.GetJiaZuTaskProgressConfigLst().Exists(row => CheckTaskProgressCanGet(row.Liveness));

    public bool CheckHaveTaskRed() =>
        FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_LEAGUE_RENWU)
        && CheckFuncOpenByLevel(FuncType.FUNC_TYPE_LEAGUE_RENWU)
        && (CheckHaveTaskCanGet() || CheckHaveTaskAwardCanGet());

    public void UpdateDiscountStoreData(CSNotifyLeagueDiscountStoreData data)
    {
        var store = ProtoUtil.Clone(data.LeagueDiscountStoreData);
        // Cuts on a pack that has gone are no news, and those on the next one count from nothing.
        if (store.DiscountStoreStartTime != DiscountStoreStartTime || store.DiscountGiftID != DiscountGiftID)
            (m_oldTotalDiscount, m_recordChange) = (0, false);
        DiscountGiftID = store.DiscountGiftID;
        MaxDiscountCnt = store.MaxDiscountCnt;
        DiscountStoreStartTime = store.DiscountStoreStartTime;
        BootyAwardList = store.BootyAwardList;
        Replace(DiscountRecordList, store.DiscountRecordList.Take(store.DiscountRecordNum));
        TotalDiscount = DiscountRecordList.Sum(static record => record.DiscountMoney);
        PlayerPunch = DiscountRecordList.Exists(static record => record.RoleID == OwnId);

        if (m_isInit && m_oldTotalDiscount < TotalDiscount)
            (m_oldTotalDiscount, m_recordChange) = (TotalDiscount, true);
        m_isInit = true;
        Events.UpdateDiscountStoreData();
    }

    public void ResetRecordChangeFlag()
    {
        m_recordChange = false;
        RedDots.MarkAllDue();
    }

    public bool GetDiscountStoreMainRed() =>
        FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_LEAGUE_KANYIDAO)
        && CheckFuncOpenByLevel(FuncType.FUNC_TYPE_LEAGUE_KANYIDAO)
        && !IsBargainOver
        && (m_recordChange || GetDiscountStorePunchRed());

    /// <summary>Only while he can bargain: else nothing that he does would make the dot go.</summary>
    public bool GetDiscountStorePunchRed() =>
        DiscountGiftID != 0
        && !PlayerPunch
        && !IsBargainOver
        && BuyDiscountGiftTime == 0
        && DiscountRecordList.Count < MaxDiscountCnt
        && RedDots.IsOver(DiscountGiftCD - TimeUtil.GetServerSeconds());

    public void ClearDiscountStoreData()
    {
        DiscountGiftID = 0;
        MaxDiscountCnt = 0;
        DiscountStoreStartTime = 0;
        TotalDiscount = m_oldTotalDiscount = 0;
        PlayerPunch = false;
        m_recordChange = false;
        m_isInit = false;
        BootyAwardList = null;
        DiscountRecordList.Clear();
    }
}
