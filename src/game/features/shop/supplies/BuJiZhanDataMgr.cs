/*
 * Keeps the supply station's crates, their kinds and the saved stamina purchases as the server
 * reports them. BuJiZhanNetMgr routes the pushes to BuJiZhanDataMgr, which copies what it keeps;
 * changes to crates or saved purchases then raise a UI event. Kinds are stored by Num and crates
 * by GID, while DataList is the sorted view for the UI and has to be rebuilt when crates come or
 * go.
 */
namespace Holm.Game;

/// <summary>A crate that waits at the supply station.</summary>
public sealed class BuJiZhanData
{
    /// <summary>Null for a kind that the server hasn't described.</summary>
    public CSSupplyStationCfgEntry? Cfg { get; private set; }
    public CSSupplyStationDataEntry? Data { get; private set; }
    public int Num => Data?.Num ?? 0;
    public int GID => Data?.GID ?? 0;

    /// <summary>Seconds until it is gone.</summary>
    public int GetExpiredTime() => Data == null ? 0 : (int)Data.ExpiredTime - TimeUtil.GetServerSeconds();

    public void Update(CSSupplyStationDataEntry entry)
    {
        // Looks the kind up again if it was unknown or has changed. This must come before Data is
        // replaced, because Num still reads the old entry.
        if (Cfg == null || entry.Num != Num)
            Cfg = BuJiZhanDataMgr.Instance.GetCfg(entry.Num);
        Data = entry;
    }
}

/// <summary>The supply station's crates, and the purchases of stamina that were saved for later.</summary>
public sealed class BuJiZhanDataMgr : DataCenterModule<BuJiZhanDataMgr>
{
    private readonly Dictionary<int, CSSupplyStationCfgEntry> m_cfgMap = [];
    private readonly Dictionary<int, BuJiZhanData> m_dataMap = [];
    private CSNotifyStmaSaveData m_saved = new();

    /// <summary>The one that is gone first comes first.</summary>
    public List<BuJiZhanData> DataList { get; private set; } = [];
    public int NowSupplyCnt => DataList.Count;
    public uint MaxSupplyCnt { get; private set; }
    public uint NextSupplyTime { get; private set; }
    public int SaveCnt => m_saved.SaveCnt;
    public int MaxSaveCnt => m_saved.MaxSaveCnt;
    public int BuyMoneyType => m_saved.BuyMoneyType;
    public int BuyMoneyCnt => m_saved.BuyMoneyCnt;

    public CSSupplyStationCfgEntry? GetCfg(int num) => m_cfgMap.GetValueOrDefault(num);

    public bool GetBuJiZhanRedAll() => NowSupplyCnt > 0;

    public void UpdateNotifySupplyStationCfg(CSNotifySupplyStationCfg push)
    {
        MaxSupplyCnt = push.MaxSupplyCnt;
        // A push replaces the known kinds as a whole; if a Num comes twice, the first one is kept.
        m_cfgMap.Clear();
        foreach (var kind in ProtoUtil.CloneAll(push.CfgList, push.CfgCnt))
            m_cfgMap.TryAdd(kind.Num, kind);
    }

    public void UpdateNotifySupplyStationData(CSNotifySupplyStationData push)
    {
        NextSupplyTime = push.NextSupplyTime;
        // Tells whether crates came or went. Mere updates change the crate objects that DataList
        // already holds, so the list needn't be rebuilt for them.
        var isOtherSet = push.IsAll == 1;
        if (isOtherSet)
            m_dataMap.Clear();
        foreach (var entry in ProtoUtil.CloneAll(push.SupplyList, push.SupplyCnt))
        {
            // The |= runs TryAdd even when the flag is already true. A short-circuiting || would
            // skip it after a full push, and the lookup below would then fail.
            isOtherSet |= m_dataMap.TryAdd(entry.GID, new BuJiZhanData());
            m_dataMap[entry.GID].Update(entry);
        }
        if (isOtherSet)
            RefreshDataList();
        GameEvent.Get<IBuJiZhanUI>().UpdateInfo();
    }

    public void DelectData(int len, uint[] delectIds)
    {
        // Only the first len entries count, and ids that aren't in the map are ignored.
        foreach (var gid in delectIds.Take(len))
            m_dataMap.Remove((int)gid);
        RefreshDataList();
        GameEvent.Get<IBuJiZhanUI>().UpdateInfo();
    }

    /// <summary>
    /// Builds a new list, so one that a caller fetched earlier doesn't change under it.
    /// </summary>
    public void RefreshDataList() => DataList = [.. m_dataMap.Values.OrderBy(crate => crate.GetExpiredTime())];

    public void UpdateStmaSaveData(CSNotifyStmaSaveData push)
    {
        m_saved = ProtoUtil.Clone(push);
        GameEvent.Get<IBuJiZhanUI>().UpdateStmaSaveInfo();
    }

    /// <summary>
    /// Clears what belongs to the role, so that the next one to log in doesn't see it. No UI event
    /// is raised.
    /// </summary>
    public override void OnRoleLogout()
    {
        m_cfgMap.Clear();
        m_dataMap.Clear();
        DataList.Clear();
        MaxSupplyCnt = NextSupplyTime = 0;
        m_saved = new();
    }
}

/// <summary>
/// Init must run before the first push arrives, as it registers the handlers.
/// </summary>
public sealed class BuJiZhanNetMgr : DataCenterModule<BuJiZhanNetMgr>
{
    private static BuJiZhanDataMgr Data => BuJiZhanDataMgr.Instance;

    public override void Init()
    {
        Net.On<CSNotifySupplyStationCfg>(Data.UpdateNotifySupplyStationCfg);
        Net.On<CSNotifySupplyStationData>(Data.UpdateNotifySupplyStationData);
        Net.On<CSNotifySupplyExpire>(static push => Data.DelectData((int)push.GidCnt, push.GidList));
        Net.On<CSNotifyStmaSaveData>(Data.UpdateStmaSaveData);
    }

    /// <summary>Takes a crate, or with 0 all.</summary>
    public void SendGetSupplyReq(int gid) =>
        Net.Ask<CSGetSupplyRes>(
            new CSGetSupplyReq { GID = (uint)gid },
            static reply =>
            {
                // A reply that took no crates leaves the list alone and spares the UI a redraw.
                if (reply.GidCnt > 0)
                    Data.DelectData(reply.GidCnt, reply.GidList);
                BootyHelper.ShowRewards(reply.BootyAwardList);
            }
        );

    /// <summary>
    /// The reply just brings a tip; the saved count changes when a CSNotifyStmaSaveData push comes.
    /// </summary>
    public void SendBuySavedStmaReq(int count) =>
        Net.Ask<CSBuySavedStmaRes>(new CSBuySavedStmaReq { BuyCnt = count }, static _ => UIManager.ShowTipMsg(G.R(Texts.Shop.Purchased)));
}
