/*
 * Keeps the growth fund's configuration and the player's progress in it, as two pushes bring them.
 * The net manager passes each push on; the data manager copies what it needs and then raises an
 * event for the matching half. A push of progress can be complete or hold only the changes.
 */
namespace Holm.Game;

/// <summary>A fund that is bought once and pays at the player's levels.</summary>
public sealed class GrowfundDataMgr : BaseLogicSys<GrowfundDataMgr>
{
    public CSFundParamConfig m_growFundParamCfg { get; private set; } = new();
    public List<CSGrowFundAwardCfgEntry> GrowFundCfgList { get; private set; } = [];
    /// <summary>
    /// Keyed by RoleLevel, so a level has one entry and a later push overwrites it.
    /// </summary>
    public Dictionary<int, CSGrowFundAwardDataEntry> m_growFundDataDic { get; } = [];
    public int m_growFundCurLevel { get; private set; }
    public bool m_isBuyGrowValueFund { get; private set; }

    /// <summary>A fund is on offer that the player hasn't bought.</summary>
    public bool NoBuyGrowRed => GrowFundCfgList.Count > 0 && !m_isBuyGrowValueFund;

    public override void OnRoleLogout()
    {
        // With the list empty, NoBuyGrowRed is false whatever the purchase flag says.
        GrowFundCfgList.Clear();
        m_growFundDataDic.Clear();
    }

    public void UpdateGrowFundCfg(CSNotifyGrowFundCfg res)
    {
        m_growFundParamCfg = ProtoUtil.Clone(res.GrowFundParam);
        GrowFundCfgList = ProtoUtil.CloneAll(res.GrowFundCfg, res.GrowFundCnt);
        GameEvent.Get<IWelfareUI>().UpdateGrowFundCfg();
    }

    public void UpdateGrowFundData(CSNotifyGrowFundData res)
    {
        // A total push replaces the entries, any other is merged in. With levels 10 and 20 held, a
        // push of 20 and 30 leaves 10, 20 and 30, or just 20 and 30 if it is total.
        if (res.IsTotal != 0)
            m_growFundDataDic.Clear();
        foreach (var level in ProtoUtil.CloneAll(res.GrowFundData, res.GrowFundCnt))
            m_growFundDataDic[level.RoleLevel] = level;
        m_growFundCurLevel = res.CurrRoleLevel;
        m_isBuyGrowValueFund = res.IsBuyGrowFund != 0;
        // Raised last, so listeners find the entries, level and purchase flag all updated.
        GameEvent.Get<IWelfareUI>().UpdateGrowFundData();
    }
}

public sealed class GrowfundNetMgr : DataCenterModule<GrowfundNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyGrowFundCfg>(GrowfundDataMgr.Instance.UpdateGrowFundCfg);
        Net.On<CSNotifyGrowFundData>(GrowfundDataMgr.Instance.UpdateGrowFundData);
    }
}
