/*
 * Holds what the server has pushed about daily missions, their boxes and achievements, and works
 * out from it what to list and where a red point is due. MissionNetMgr.Init routes three kinds of
 * push into MissionDataMgr, whose update methods store the data first and then raise an IMissionUI
 * event, on which the pages read it back. Claims leave through MissionNetMgr, and their replies
 * only show the rewards: the stored state changes with a later push. Daily entries are kept as a
 * plain list, while achievements are joined to their table rows and thinned to one for each chain.
 */
namespace Holm.Game;

/// <summary>An achievement of the table, and how far the player is with it.</summary>
public sealed class MissionAchieveInfo(AchieveBaseConfig config) : IComparable<MissionAchieveInfo>
{
    public AchieveBaseConfig BaseConfig => config;
    public List<BootyConfig>? Booties => BootyConfigMgr.Instance.GetBootyConfigByBootyID((int)config.BootyID);

    /// <summary>Null until the server has spoken.</summary>
    public CSAchieveEntry? AchieveEntry { get; private set; }
    public bool HaveDrawn => AchieveEntry is { HaveDrawn: not 0 };

    /// <summary>Finished, and not claimed yet.</summary>
    public bool IsDone => AchieveEntry is { CompleteTime: not 0, HaveDrawn: 0 };

    public ClaimState State => ClaimButton.StateOf(HaveDrawn, IsDone);

    public void Update(CSAchieveEntry entry) => AchieveEntry = ProtoUtil.Clone(entry);

    /// <summary>
    /// Compares State first and SortNO only within the same state, so of two equal states SortNO 3
    /// comes before 7. RefreshAchieve relies on this through Order().
    /// </summary>
    public int CompareTo(MissionAchieveInfo? other) =>
        other == null ? 1 : (State, config.SortNO).CompareTo((other.State, other.BaseConfig.SortNO));
}

/// <summary>The day's missions with their bar of boxes, and the achievements. Only the server counts.</summary>
public sealed partial class MissionDataMgr : DataCenterModule<MissionDataMgr>
{
    /// <summary>
    /// Null until Infos is first read, which builds one info for each table row. Read it through
    /// Infos, never directly.
    /// </summary>
    private Dictionary<uint, MissionAchieveInfo>? m_achieveInfos;
    /// <summary>
    /// The shown achievements by class, rebuilt whole by RefreshAchieve. A class with nothing to
    /// show has no key.
    /// </summary>
    private Dictionary<ResAchieveClassType, List<MissionAchieveInfo>> m_achievesDic = [];
    private List<CSDailyMissionEntry> m_dailyMissionList = [];

    public uint DailyMissionActiveDegree { get; private set; }
    public List<CSDailyMissionActiveEntry> DailyMissionActiveBoxList { get; private set; } = [];

    private static bool IsOpen => FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_TASK_ACHIEVE, false);

    // In the order of the table, which is that of the chains.
    private Dictionary<uint, MissionAchieveInfo> Infos =>
        m_achieveInfos ??= MissionAchieveConfigMgr.Instance.AchieveBaseConfigs.Data.Values.ToDictionary(
            row => row.ID,
            row => new MissionAchieveInfo(row)
        );

    public override void OnRoleLogout()
    {
        m_dailyMissionList.Clear();
        DailyMissionActiveBoxList.Clear();
        DailyMissionActiveDegree = 0;
        // Dropping the infos, not just the shown lists, makes Infos build new ones without
        // entries, so the next role doesn't inherit this one's progress.
        m_achieveInfos = null;
        m_achievesDic.Clear();
    }

    public void UpdateMissionData(CSDailyMissionNotify push)
    {
        if (push.FullList == 1)
            m_dailyMissionList.Clear();
        foreach (var mission in ProtoUtil.CloneAll(push.DailyMissionList, push.DailyMissionCnt))
        {
            // The old entry goes before the new one is added, which keeps one entry for each
            // MissionID. With 1, 2 and 3 held, a partial push of 2 replaces 2 and leaves the
            // others.
            m_dailyMissionList.RemoveAll(old => old.MissionID == mission.MissionID);
            m_dailyMissionList.Add(mission);
        }
        m_dailyMissionList = m_dailyMissionList.ClaimableFirst(
            static each => ClaimButton.StateOf(each.HaveDrawn == 1, each.CompleteTime != 0),
            static each => each.MissionID
        );
        GameEvent.Get<IMissionUI>().RefreshDailyPage();
    }

    public void UpdateMissionActiveData(CSDailyMissionActiveDataNotify push)
    {
        DailyMissionActiveDegree = push.ActiveDegree;
        DailyMissionActiveBoxList = ProtoUtil.CloneAll(push.ActiveAwardList, push.ActiveAwardNum);
        GameEvent.Get<IMissionUI>().RefreshDailyPage();
    }

    /// <summary>The whole list: what it doesn't name hasn't been begun.</summary>
    public void Update(IList<CSAchieveEntry> list, int count)
    {
        // Walks the table, not the push: an achievement that isn't among the first count entries
        // gets an empty entry, which makes it eligible for RefreshAchieve, and an ID unknown to
        // the table is ignored.
        foreach (var (id, info) in Infos)
            info.Update(list.Take(count).FirstOrDefault(entry => entry.AchieveID == id) ?? new CSAchieveEntry { AchieveID = id });
        RefreshAchieve();
    }

    public void UpdateIncrement(IList<CSAchieveEntry> list, int count)
    {
        if (count == 0)
            return;
        foreach (var entry in list.Take(count))
            Infos.GetValueOrDefault(entry.AchieveID)?.Update(entry);
        RefreshAchieve();
    }

    /// <summary>Of each chain one is shown: the first that isn't claimed, or else the last.</summary>
    public void RefreshAchieve()
    {
        // Groups twice, first into chains by class and subtype, then the chosen ones by class. In
        // a chain A, B, C with only A claimed, B is shown; with all three claimed, C is. This
        // holds only while Infos keeps the table's order. Infos without an entry are left out
        // before the choice.
        m_achievesDic = Infos
            .Values.Where(info => info.AchieveEntry != null)
            .GroupBy(info => (info.BaseConfig.Classify, info.BaseConfig.ClassifySubType))
            .Select(chain => chain.FirstOrDefault(info => !info.HaveDrawn) ?? chain.Last())
            .GroupBy(info => (ResAchieveClassType)info.BaseConfig.Classify)
            .ToDictionary(kind => kind.Key, kind => kind.Order().ToList());
        GameEvent.Get<IMissionUI>().RefreshAchievePage();
    }

    public IReadOnlyList<CSDailyMissionEntry> GetDailyMissionList() => m_dailyMissionList;

    public List<MissionAchieveInfo>? AchieveInfos(ResAchieveClassType type) => m_achievesDic.GetValueOrDefault(type);

    public List<MissionAchieveInfo> GetShowAchieveList() =>
        m_achievesDic.Values.SelectMany(static shown => shown).ClaimableFirst(static info => info.State, static info => info.BaseConfig.ID);

    public bool CheckDailyMissionRedPoint() =>
        m_dailyMissionList.Exists(mission => mission is { CompleteTime: not 0, HaveDrawn: 0 })
        || DailyMissionActiveBoxList.Exists(box => box is { CompleteTime: not 0, HaveDrawn: 0 });

    /// <summary>
    /// Looks only at the shown achievement of each chain, so a finished one behind an unfinished
    /// one gives no red point until its turn comes.
    /// </summary>
    public bool CheckAchieveRedPoint() => IsOpen && m_achievesDic.Values.Any(shown => shown.Exists(info => info.IsDone));

    public bool CheckAllMissionRed() => IsOpen && (CheckDailyMissionRedPoint() || CheckAchieveRedPoint());
}

public sealed class MissionNetMgr : DataCenterModule<MissionNetMgr>
{
    private static MissionDataMgr Data => MissionDataMgr.Instance;

    public override void Init()
    {
        Net.On<CSDailyMissionNotify>(Data.UpdateMissionData);
        Net.On<CSDailyMissionActiveDataNotify>(Data.UpdateMissionActiveData);
        Net.On<CSAchieveNotifyRes>(HandleAchieveData);
    }

    public void RequestDailyAllAward() =>
        Net.Ask<CSDailyMissionAllAwardRes>(new CSDailyMissionAllAwardReq(), static reply => BootyHelper.ShowRewards(reply.BootyList));

    public void RequestAchieveAllAward() =>
        Net.Ask<CSAchieveAllAwardRes>(new CSAchieveAllAwardReq(), static reply => BootyHelper.ShowRewards(reply.BootyList));

    private static void HandleAchieveData(CSAchieveNotifyRes push)
    {
        // The two ways differ for achievements the push doesn't name: Update resets them to empty
        // entries, UpdateIncrement leaves them as they were.
        if (push.FullList == 1)
            Data.Update(push.ArrAchieve, push.AchieveCnt);
        else
            Data.UpdateIncrement(push.ArrAchieve, push.AchieveCnt);
    }
}
