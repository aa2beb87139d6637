/*
 * Stores the configuration, the role's own progress and the shared winner list of a timed draw,
 * each fed by its own push. TimeLuckNetMgr.Init binds the three messages to TimeLuckDataMgr.
 * Configuration and progress raise the same refresh event once everything is stored, while the
 * winner list has an event of its own. Progress can come whole or in part, which decides whether
 * earlier entries survive.
 */
namespace Holm.Game;

/// <summary>What a server says of its timed draw. No window shows it.</summary>
public sealed class TimeLuckDataMgr : BaseLogicSys<TimeLuckDataMgr>
{
    public List<CSTimeLuckActBaseCfgEntry> m_baseCfgEntryList { get; private set; } = [];
    public List<CSTimeLuckProgressCfgEntry> m_progressCfgList { get; private set; } = [];
    public List<CSTimeLuckLotteryTypeCfgEntry> m_lotteryCfgList { get; private set; } = [];
    public List<CSGlobalTimeLuckActDataEntry> m_winnerAwardDataList { get; private set; } = [];

    /// <summary>The prizes to choose from, by their pool.</summary>
    public Dictionary<uint, List<CSTimeLuckActBootyAwardEntry>> m_dicBootyAward { get; } = [];

    /// <summary>By cell: its kind of award, and the prize chosen for it.</summary>
    public Dictionary<uint, uint> m_dicBaseCfgAwardType { get; } = [];
    /// <summary>
    /// The value is a prize ID and serves as the key into m_dicBootyConfigAward, so reading a
    /// cell's contents takes two lookups.
    /// </summary>
    public Dictionary<uint, uint> m_dicSelectedAward { get; } = [];

    /// <summary>What each chosen prize holds.</summary>
    public Dictionary<uint, CSBootyAwardList> m_dicBootyConfigAward { get; } = [];
    /// <summary>
    /// Keyed by the LotteryCnt of the step, not by its place in the list.
    /// </summary>
    public Dictionary<uint, CSTimeLuckProgressEntry> m_dicProgressEntry { get; } = [];

    public uint freeTimeInerval { get; private set; }
    public uint lastFreeTime { get; private set; }
    public uint luckValue { get; private set; }
    public uint allLotteryCnt { get; private set; }
    public bool isFirstOpen { get; private set; }
    public bool JumpAnimation { get; set; }

    public void UpdateTimeLuckActCfg(CSNotifyTimeLuckActCfg push)
    {
        freeTimeInerval = push.FreeTimeInerval;
        m_baseCfgEntryList = ProtoUtil.CloneAll(push.BaseCfgList, push.BaseCfgCnt);
        m_progressCfgList = ProtoUtil.CloneAll(push.ProgressAwardCfgList, push.ProgressAwardCfgCnt);
        m_lotteryCfgList = ProtoUtil.CloneAll(push.LotteryTypeCfgList, push.LotteryTypeCfgCnt);
        // Gives the award kind by GridID without a search through the list. If a cell is listed
        // twice, the later one counts.
        foreach (var cell in m_baseCfgEntryList)
            m_dicBaseCfgAwardType[cell.GridID] = cell.AwardType;
        foreach (var pool in push.AwardPoolCfgList.Take((int)push.AwardPoolCfgCnt))
            m_dicBootyAward[pool.AwardPoolID] = ProtoUtil.CloneAll(pool.BootyAwardCfgList, pool.BootyAwardCfgCnt);
        GameEvent.Get<IDiyTreasuryUI>().RefreshTimeLuckDataInfo();
    }

    public void UpdateTimeLuckActData(CSNotifyTimeLuckActData push)
    {
        lastFreeTime = push.LastFreeTime;
        luckValue = push.LuckValue;
        allLotteryCnt = push.AllLotteryCnt;
        // The flag is the reverse of the message's field: IsClick 0 gives true, anything else
        // false.
        isFirstOpen = push.IsClick == 0;
        // IsTotal 1 marks a full state, so old entries are dropped; otherwise the push is merged
        // by key. With cells 1 and 2 held, a partial push of cell 2 keeps cell 1, and a full push
        // of cell 2 removes it.
        if (push.IsTotal == 1)
        {
            m_dicSelectedAward.Clear();
            m_dicBootyConfigAward.Clear();
            m_dicProgressEntry.Clear();
        }
        // One choice fills both dictionaries, which keeps the two lookups in step. Cells that
        // chose the same prize share one entry of contents, and the last one sent stands.
        foreach (var choice in ProtoUtil.CloneAll(push.BaseDataList, push.BaseDataCnt))
            (m_dicSelectedAward[choice.GridID], m_dicBootyConfigAward[choice.BootyID]) = (choice.BootyID, choice.BootyAwardList);
        foreach (var step in ProtoUtil.CloneAll(push.ProgressAwardDataList, push.ProgressAwardDataCnt))
            m_dicProgressEntry[step.LotteryCnt] = step;
        GameEvent.Get<IDiyTreasuryUI>().RefreshTimeLuckDataInfo();
    }

    public void UpdateTimeLuckActGlobalData(CSNotifyGlobalTimeLuckActData push)
    {
        // Replaces the list whole, so a list fetched earlier doesn't change and has to be read
        // again after the event.
        m_winnerAwardDataList = ProtoUtil.CloneAll(push.GlobalDataList, push.GlobalDataCnt);
        GameEvent.Get<IDiyTreasuryUI>().RefreshTimeLuckGlobalDataInfo();
    }

    public override void OnRoleLogout()
    {
        JumpAnimation = false;
        m_baseCfgEntryList = [];
        m_progressCfgList = [];
        m_lotteryCfgList = [];
        m_dicBaseCfgAwardType.Clear();
        m_dicBootyAward.Clear();
    }
}

public sealed class TimeLuckNetMgr : DataCenterModule<TimeLuckNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyTimeLuckActCfg>(static push => TimeLuckDataMgr.Instance.UpdateTimeLuckActCfg(push));
        Net.On<CSNotifyTimeLuckActData>(static push => TimeLuckDataMgr.Instance.UpdateTimeLuckActData(push));
        Net.On<CSNotifyGlobalTimeLuckActData>(static push => TimeLuckDataMgr.Instance.UpdateTimeLuckActGlobalData(push));
    }
}
