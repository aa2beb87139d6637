/*
 * Keeps the configuration and the data of the daily TeHui activity as the server pushes them, and
 * raises the same event after either. A configuration push replaces the whole list, while a data
 * push is merged in by shop id.
 */
namespace Holm.Game;

public sealed partial class WelfareDataMgr
{
    private readonly List<CSDailyKJActDataEntry> m_dailyTeHuiActDataList = [];

    public List<CSDailyKJActCfgEntry> m_dailyTeHuiActCfgList { get; private set; } = [];

    /// <summary>
    /// Null for a shop that no data push has named.
    /// </summary>
    public CSDailyKJActDataEntry? GetDailyTeHuiActDataEntry(int shopID) => m_dailyTeHuiActDataList.Find(entry => entry.ShopID == shopID);

    public void NotifyDailyTeHuiActCfg(CSNotifyDailyKJActConfig cfg)
    {
        m_dailyTeHuiActCfgList = ProtoUtil.CloneAll(cfg.DailyKJCfgList, cfg.DailyKJCfgCnt);
        Tell.OnDailyTeHuiActDataChange();
    }

    public void NotifyDailyTeHuiActData(CSNotifyDailyKJActData data)
    {
        foreach (var entry in ProtoUtil.CloneAll(data.DailyKJDataList, data.DailyKJDataCnt))
        {
            // Dropping the old entry first keeps one per ShopID; shops missing from the push keep
            // theirs.
            m_dailyTeHuiActDataList.RemoveAll(old => old.ShopID == entry.ShopID);
            m_dailyTeHuiActDataList.Add(entry);
        }
        Tell.OnDailyTeHuiActDataChange();
    }
}
