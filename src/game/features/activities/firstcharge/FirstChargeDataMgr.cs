/*
 * Keeps the first-purchase gifts by tier, joining what two server pushes say of them: the
 * description (Cfg) and the role's progress (Data). Both pushes store their entries and then raise
 * RefreshFirstCharge, on which the window reads the tiers again. The questions about red dots and
 * finished gifts are answered from these entries when asked, so no result is stored that could
 * grow stale. Logging out empties the tiers for the next role.
 */
namespace Holm.Game;

/// <summary>One of the gifts for a first purchase.</summary>
public sealed class FirstChargeData(uint dangWei)
{
    private const uint CanGet = 1;

    public uint DangWei => dangWei;
    public CSFirstKJActCfgEntry? Cfg { get; set; }
    public CSFirstKJActDataEntry? Data { get; set; }

    /// <summary>The role is old enough to be offered it.</summary>
    public bool IsOpen => Cfg != null && PlayerData.Current?.CreateDay >= Cfg.CreateRoleDay;

    /// <summary>Bought.</summary>
    public bool IsActivate => IsOpen && Data is { ActiveTime: not 0 };
    /// <summary>
    /// Looks at the server's state alone; CheckFirstRedPoint adds the test that the tier is open.
    /// </summary>
    public bool IsCanGet => Data?.State == CanGet;

    /// <summary>True as well while its description or its state is missing.</summary>
    public bool IsGetAll => Data == null || Cfg == null || Data.AwardDays >= Cfg.TotalAwardDays;
}

/// <summary>The gifts for a first purchase, and whether their window is still to come up by itself.</summary>
public sealed class FirstChargeDataMgr : DataCenterModule<FirstChargeDataMgr>
{
    private readonly Dictionary<uint, FirstChargeData> m_firstKJCfgDic = [];
    private readonly List<uint> m_danweiList = [];

    /// <summary>
    /// Taken from the count in the push; FirstChargeUI uses it as the highest tier number it will
    /// ask for.
    /// </summary>
    public int ChargeMaxCount { get; private set; }

    /// <summary>
    /// Stored in the role's save data as 1 or 0, so it outlives the session; setting it also asks
    /// for a save.
    /// </summary>
    public bool IsNeedShowFirstCharge
    {
        get => Saved.IsNeedShowFirstCharge == 1;
        set
        {
            Saved.IsNeedShowFirstCharge = value ? 1 : 0;
            Saved.SaveSoon();
        }
    }

    private static ActorSaveData Saved => ClientSaveData.Instance.GetSaveData<ActorSaveData>();
    /// <summary>
    /// Listed tiers can be looked up without a check: they enter the dictionary before the list,
    /// and both are cleared together.
    /// </summary>
    private IEnumerable<FirstChargeData> Tiers => m_danweiList.Select(tier => m_firstKJCfgDic[tier]);

    public void UpdataFirstChargeCfg(CSNotifyFirstKJActCfg push)
    {
        ChargeMaxCount = push.CfgCnt;
        foreach (var entry in ProtoUtil.CloneAll(push.CfgList, push.CfgCnt))
        {
            if (m_firstKJCfgDic.TryAdd(entry.DangWei, new FirstChargeData(entry.DangWei)))
                m_danweiList.Add(entry.DangWei);
            m_firstKJCfgDic[entry.DangWei].Cfg = entry;
        }
        // Keeps the tiers in rising order, which gives the tabs their order and makes the window's
        // search for an unfinished tier find the lowest.
        m_danweiList.Sort();
        GameEvent.Get<IWelfareUI>().RefreshFirstCharge();
    }

    public void UpdataFirstChargeData(CSNotifyFirstKJActData push)
    {
        // A reset by the server makes the window due to come up by itself again.
        if (push.IsReset == 1)
            IsNeedShowFirstCharge = true;
        foreach (var entry in ProtoUtil.CloneAll(push.DataList, push.DataCnt))
        {
            m_firstKJCfgDic.TryAdd(entry.DangWei, new FirstChargeData(entry.DangWei));
            m_firstKJCfgDic[entry.DangWei].Data = entry;
        }
        GameEvent.Get<IWelfareUI>().RefreshFirstCharge();
    }

    public FirstChargeData? GetChargeData(uint danwei) => m_firstKJCfgDic.GetValueOrDefault(danwei);

    public IReadOnlyList<uint> GetDanWeiList() => m_danweiList;

    /// <summary>Whether something is still to be bought or claimed now.</summary>
    public bool HaveDrawFirCharge() => Tiers.Any(tier => !tier.IsGetAll && tier.IsOpen);

    public bool GetHaveGetReward() => m_danweiList.Exists(CheckFirstRedPoint);

    /// <summary>
    /// True as well when no tier is listed, since All holds for an empty sequence.
    /// </summary>
    public bool IsGetAllReward() => Tiers.All(tier => tier.IsGetAll);

    /// <summary>
    /// An unknown tier gives null, which fails the pattern and so shows no red dot.
    /// </summary>
    public bool CheckFirstRedPoint(uint danwei) => GetChargeData(danwei) is { IsCanGet: true, IsOpen: true };

    public bool CheckAllRedPoint() => GetHaveGetReward();

    public override void OnRoleLogout()
    {
        m_firstKJCfgDic.Clear();
        m_danweiList.Clear();
    }
}
