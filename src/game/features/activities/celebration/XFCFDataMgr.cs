/*
 * Holds the state of the celebration's four parts and decides when each is open or deserves a red
 * dot. Configs and data arrive in separate pushes: a config creates the task and pack entries, and
 * a data push fills them in, notes the part's opening times and raises an IXFCFUI event. Config
 * pushes raise none, so views learn of them with the next data. The race also has a sequence of
 * its own: SetForward notes the cart's position, then UpdateArcheryOneShot works out how far the
 * shot moved it.
 */
namespace Holm.Game;

/// <summary>The parts of the celebration, which are also its tabs.</summary>
public enum XFCFTabType
{
    /// <summary>
    /// The order is fixed by use: EventText adds these values to text numbers, and the window's
    /// event passes them as plain ints.
    /// </summary>
    Sign,
    Task,
    Game,
    Gift,
}

/// <summary>
/// Pairs a task's config with the server's record. While Data is null, IsAchieve, HaveDrawn and
/// IsComplete are all false, since a comparison with null fails.
/// </summary>
public sealed class XFCFTaskData(CSXianJieActTaskCfgEntry cfg)
{
    public CSXianJieActTaskCfgEntry Cfg => cfg;

    /// <summary>Null until the server has named it.</summary>
    public CSXianJieActTaskDataEntry? Data { get; set; }
    public bool IsAchieve => Data?.Progress >= cfg.MaxProgress;
    public bool HaveDrawn => Data?.HaveDrawn == 1;
    public bool IsComplete => Data is { CompleteTime: not 0 };
}

public sealed class XFCFGiftData(CSXianJieActGiftCfgEntry cfg)
{
    private const uint ForDiamonds = 2;

    /// <summary>
    /// Settable so that a new config can replace the old one while the purchases in Data stay.
    /// </summary>
    public CSXianJieActGiftCfgEntry Cfg { get; set; } = cfg;
    public CSXianJieActGiftDataEntry? Data { get; set; }
    /// <summary>
    /// Signed on purpose: a limit of 3 with 1 bought leaves 2, and a limit lowered below the
    /// purchases gives a negative number instead of a huge one.
    /// </summary>
    public long RemainCnt => (long)Cfg.LimitCnt - (Data?.BuyCnt ?? 0);
    public bool CostsDiamonds => Cfg.PPPmentMethod == ForDiamonds;
    /// <summary>
    /// A price of 0 outside diamonds costs no money either, which leaves the free packs.
    /// </summary>
    public bool CostsMoney => !CostsDiamonds && Cfg.SalePrice != 0;
}

/// <summary>The celebration: signing in, tasks, the race and packs, each with its own time.</summary>
public sealed class XFCFDataMgr : DataCenterModule<XFCFDataMgr>
{
    /// <summary>
    /// A part gets its entry with its first data push; until then IsOpen is false and EndTimeOf
    /// gives 0.
    /// </summary>
    private readonly Dictionary<XFCFTabType, (uint Open, uint End)> m_times = [];
    private readonly Dictionary<uint, XFCFTaskData> m_taskDataDic = [];
    private readonly Dictionary<uint, XFCFGiftData> m_giftDataDic = [];
    private List<CSXianJieActSignDataEntry> m_signList = [];

    public CSNotifyXianJieActSignCfg SignCfg { get; private set; } = new();
    public uint ActSignCurrentDay { get; private set; }
    public List<XFCFTaskData> TaskDataList { get; private set; } = [];
    public List<uint> GiftRanks { get; private set; } = [];
    public CSNotifyXianJieActArcheryCfg? ArcheryCfg { get; private set; }
    public CSNotifyXianJieActArcheryData? ArcheryData { get; private set; } = new();

    /// <summary>The gear of the last shot, from 1 to 5.</summary>
    public uint Score { get; private set; }

    /// <summary>Where the cart stood when the last shot was asked for.</summary>
    public uint ForwardLoad { get; private set; }

    /// <summary>How far the last shot has moved it.</summary>
    public uint CurForWardLoad { get; private set; }

    /// <summary>A shot is asked for, or being shown.</summary>
    public bool IsPlayAniamtion { get; set; }

    private static IXFCFUI Tell => GameEvent.Get<IXFCFUI>();
    /// <summary>
    /// DataCnt says how many entries of DataList count, so the rest is cut off. Without race data
    /// the sequence is empty.
    /// </summary>
    private IEnumerable<CSXianJieActArcheryDataEntry> BoxRecords => ArcheryData?.DataList.Take((int)ArcheryData.DataCnt) ?? [];

    public void UpdateSignCfg(CSNotifyXianJieActSignCfg push) => SignCfg = ProtoUtil.Clone(push);

    public void UpdateSignData(CSNotifyXianJieActSignData push)
    {
        m_times[XFCFTabType.Sign] = (push.ActOpenTime, push.ActEndTime);
        ActSignCurrentDay = push.Day;
        m_signList = ProtoUtil.CloneAll(push.DataList, push.DataCnt);
        Tell.XFCFSignDataChanged();
    }

    public void UpdateTaskCfg(CSNotifyXianJieActTaskCfg push)
    {
        // Entries are made anew, so progress is gone until the next data push fills Data again.
        m_taskDataDic.Clear();
        foreach (var task in ProtoUtil.CloneAll(push.CfgList, push.CfgCnt))
            m_taskDataDic[task.TaskID] = new XFCFTaskData(task);
    }

    public void UpdateTaskData(CSNotifyXianJieActTaskData push)
    {
        m_times[XFCFTabType.Task] = (push.ActOpenTime, push.ActEndTime);
        // Records for a task that the config does not name are skipped, so the config has to come
        // first.
        foreach (var entry in ProtoUtil.CloneAll(push.DataList, push.DataCnt))
            if (m_taskDataDic.TryGetValue(entry.TaskID, out var task))
                task.Data = entry;
        TaskDataList = m_taskDataDic.Values.ClaimableFirst(
            static task => ClaimButton.StateOf(task.HaveDrawn, task.IsComplete),
            static task => task.Cfg.TaskID
        );
        Tell.XFCFTaskDataChanged();
    }

    public void UpdateArcheryCfg(CSNotifyXianJieActArcheryCfg push) => ArcheryCfg = ProtoUtil.Clone(push);

    public void UpdateArcheryData(CSNotifyXianJieActArcheryData push)
    {
        m_times[XFCFTabType.Game] = (push.ActOpenTime, push.ActEndTime);
        ArcheryData = ProtoUtil.Clone(push);
        Tell.ShowDriveDataChange();
    }

    public void UpdateArcheryOneShot(uint score, uint allScore)
    {
        Score = score;
        // The server sends the total, not the step: with the cart at 120 before and 150 now, the
        // shot moved it 30. This holds only if SetForward ran before the shot, while ArcheryData
        // still had the old score.
        CurForWardLoad = allScore - ForwardLoad;
        Tell.ShowDriveAniantion();
    }

    public void UpdateGiftCfg(CSNotifyXianJieActGiftCfg push)
    {
        // A known pack keeps its object and gets only the new config, so its purchases survive;
        // packs that the push leaves out remain.
        foreach (var pack in ProtoUtil.CloneAll(push.CfgList, push.CfgCnt))
            if (!m_giftDataDic.TryAdd(pack.GiftRank, new XFCFGiftData(pack)))
                m_giftDataDic[pack.GiftRank].Cfg = pack;
        GiftRanks = [.. m_giftDataDic.Keys.Order()];
    }

    public void UpdateGiftData(CSNotifyXianJieActGiftData push)
    {
        m_times[XFCFTabType.Gift] = (push.ActOpenTime, push.ActEndTime);
        foreach (var entry in ProtoUtil.CloneAll(push.DataList, push.DataCnt))
            if (GetRankEntry(entry.GiftRank) is { } pack)
                pack.Data = entry;
        Tell.XFCFGiftDataChanged();
    }

    /// <summary>The first second at which a part is closed.</summary>
    public uint EndTimeOf(XFCFTabType part) => m_times.GetValueOrDefault(part).End;

    /// <summary>
    /// The opening second counts as open and the end second as closed: from 100 to 200, it is open
    /// at 100 and shut at 200.
    /// </summary>
    public bool IsOpen(XFCFTabType part) =>
        m_times.TryGetValue(part, out var time) && time.Open <= TimeUtil.GetServerSeconds() && TimeUtil.GetServerSeconds() < time.End;

    public bool XFCFIsOpen() => m_times.Keys.Any(IsOpen);

    public bool IsSignAwarded(uint day) => m_signList.Find(record => record.Days == day)?.HaveDrawn == 1;

    public bool IsSignAwardAchieve(uint day) => day <= ActSignCurrentDay;

    public bool IsAwardCurrentDay(uint day) => day == ActSignCurrentDay;

    /// <summary>Whether the box at that distance is taken.</summary>
    public bool isReceived(uint score) => BoxRecords.Any(record => record.ScoreCnt == score);

    public uint GetArcheryCnt() => ArcheryCfg == null ? 0 : PlayerData.Current?.GetItemCountByItemId(ArcheryCfg.ArcheryType) ?? 0;

    /// <summary>
    /// Call it before asking for a shot, since UpdateArcheryOneShot subtracts this value from the
    /// new total.
    /// </summary>
    public void SetForward() => ForwardLoad = ArcheryData?.Score ?? 0;

    public XFCFGiftData? GetRankEntry(uint rankId) => m_giftDataDic.GetValueOrDefault(rankId);

    /// <summary>
    /// Compares the number of sign-in records with the days that could be signed. On day 3 of 7,
    /// two records light the dot; on day 9, seven records do not, as the minimum stops at the
    /// configured days.
    /// </summary>
    public bool CheckSevenSignRedPoint() => m_signList.Count < Math.Min(SignCfg.ConfigCnt, ActSignCurrentDay);

    public bool CheckTaskRedPoint() => TaskDataList.Exists(task => task is { IsAchieve: true, Data.HaveDrawn: 0 });

    public bool CheckShotArrowRedPoint()
    {
        if (ArcheryCfg == null || ArcheryData == null || PlayerData.Current == null)
            return false;
        var metres = ArcheryData.Score;
        // With boxes at 100, 200 and 300 metres and the cart at 250, two are reached. If only one
        // of those is taken, 1 < 2 lights the dot.
        var reached = ArcheryCfg.RewardCfgList.Take((int)ArcheryCfg.RewardCfgCnt).Count(box => box.ScoreCnt <= metres);
        var isWon = reached == ArcheryCfg.RewardCfgCnt;
        // Arrows in hand count only until the last box is reached, while an untaken box keeps the
        // dot on even after that.
        return !isWon && GetArcheryCnt() > 0 || BoxRecords.Count(record => record.ScoreCnt <= metres && record.HaveDrawn == 1) < reached;
    }

    /// <summary>
    /// Only free packs light it, and only once the server has sent their record; a null Data would
    /// otherwise read as nothing bought.
    /// </summary>
    public bool CheckGiftRedPoint() => m_giftDataDic.Values.Any(pack => pack is { Cfg.SalePrice: 0, Data: not null, RemainCnt: > 0 });

    /// <summary>For the main screen; the race has no share in it.</summary>
    public bool GetXFCFAllRed() => CheckSevenSignRedPoint() || CheckTaskRedPoint() || CheckGiftRedPoint();

    /// <summary>
    /// With no records and day 0 the sign-in dot is off, and without ArcheryCfg the arrow count is
    /// 0 and the race's dot is off too.
    /// </summary>
    public override void OnRoleLogout()
    {
        m_signList.Clear();
        ActSignCurrentDay = 0;
        m_taskDataDic.Clear();
        TaskDataList.Clear();
        ArcheryCfg = null;
        ArcheryData = null;
        m_giftDataDic.Clear();
        GiftRanks.Clear();
    }
}
