namespace Holm.Game;

/// <summary>The rows of the table BagWeaponResearchParamConfig that the client reads.</summary>
public enum ResearchParam
{
    RefreshPriceId = 1,
    Ticket = 3,

    /// <summary>The lowest quality that isn't thrown away without asking.</summary>
    PreciousQuality = 7,
    MostAutoDraws = 11,
    AutoDrawSeconds = 12,
}

/// <summary>What the server says of the research table, and of the two boxes of the research centre.</summary>
public sealed class WeaponCenterDataMgr : BaseLogicSys<WeaponCenterDataMgr>
{
    private CSNotifyBagWeaponResearchData m_research = new();
    private List<CSResearchBagWeaponEntry> m_researchBagWeaponEntryList = [];
    private List<CSBoxConfigRateEntry> m_boxRates = [];
    private BuyBoxConfig? m_curUpPoolCfg;
    private bool m_isFirstLogin = true;

    public uint NextRefreshTime => m_research.NextRefreshTime;
    public int TodayRefreshCnt => m_research.TodayRefreshCnt;
    public int Round => m_research.Round;
    public int LuckyValue => m_research.LuckyValue;

    /// <summary>The multiple of chips and prices; it can be chosen until the first draw from a set.</summary>
    public uint Rate => m_research.Rate;

    /// <summary>Draws from the set that lies on the table.</summary>
    public int DrawTimes => m_research.DrawTimes;
    public int TotalDrawTimes => m_research.TotalDrawTimes;

    /// <summary>The last message brought another set.</summary>
    public bool IsNew => m_research.IsNew == 1;

    /// <summary>The box of top research.</summary>
    public CSNotifyBagWeaponDrawConfig? BoxData { get; private set; }

    /// <summary>The window that announces a featured weapon is open.</summary>
    public bool IsShowPop { get; set; }

    private static ActorSaveData Saved => ClientSaveData.Instance.GetSaveData<ActorSaveData>();

    public static float? Param(ResearchParam id) => WeaponCenterCfgMgr.Instance.GetBagWeaponResearchParamConfig((uint)id)?.FuncParam;

    public static ColorQuality QualityOf(int weaponId) =>
        (ColorQuality)(BagWeaponConfigMgr.Instance.GetBagWeaponConfig(weaponId)?.Quality ?? 0);

    /// <summary>False once all weapons are finished: then chips turn into gold, and no draw is offered for diamonds.</summary>
    public static bool NeedsChips => BagWeaponDataMgr.Current?.BagWeaponDataList.Exists(static weapon => weapon.MissingChips > 0) != false;

    /// <summary>Whether the player can pay a research; if not, he is offered what he lacks.</summary>
    public static bool CheckCanPay(BagWeaponResearchCostConfig? cost)
    {
        if (cost == null)
            return false;
        if (cost.CostCurrencyType > 0)
            return ActorHelper.CheckCurrencyEnough((CurrencyType)cost.CostCurrencyType, (uint)cost.CostCurrencyNum);
        if (NeedsChips || ActorHelper.GetItemCountByItemId((uint)cost.CostItemID) >= cost.CostItemCnt)
            return ActorHelper.CheckItemEnoughByQuickBuy((uint)cost.CostItemID, (uint)cost.CostItemCnt);
        UIManager.ShowTipMsg(Texts.Weapons.DrawsPayGold);
        return false;
    }

    public override void OnRoleLogout()
    {
        m_research = new CSNotifyBagWeaponResearchData();
        m_researchBagWeaponEntryList = [];
        m_boxRates = [];
        m_curUpPoolCfg = null;
        m_isFirstLogin = true;
        BoxData = null;
    }

    public List<CSResearchBagWeaponEntry> GetResearchBagWeaponEntryList() => m_researchBagWeaponEntryList;

    /// <summary>Whether a new set would throw away a precious weapon.</summary>
    public bool HasPreciousLeft() =>
        m_researchBagWeaponEntryList.Exists(static offer =>
            offer.IsDraw != 1 && (int)QualityOf(offer.BagWeaponID) >= Param(ResearchParam.PreciousQuality)
        );

    /// <summary>For whatever would throw away the set that lies on the table now. A new one comes every two hours by itself.</summary>
    public Func<bool> WhileTableStands()
    {
        var turns = NextRefreshTime;
        return () => NextRefreshTime == turns;
    }

    public void UpdateBagWeaponResearchData(CSNotifyBagWeaponResearchData data)
    {
        m_research = ProtoUtil.Clone(data);
        m_researchBagWeaponEntryList = [.. m_research.ShowWeaponList.Take(m_research.ShowWeaponCnt)];
        GameEvent.Get<IWeaponCenterUI>().UpdateBagWeaponResearchData();
    }

    public void UpDataTopDevelopBoxData(CSNotifyBagWeaponDrawConfig data)
    {
        BoxData = ProtoUtil.Clone(data);
        GameEvent.Get<IWeaponCenterUI>().ChangeUpBoxData();
    }

    public void UpdateUpPoolBuyBoxConfig(CSNotifyBuyBoxConfig cfg)
    {
        if (
            cfg.BoxList.Take(cfg.BoxCnt).LastOrDefault(static box => box.BoxType == (byte)BuyBoxType.BOX_TYPE_BAG_WEAPON_UP_POOL)
            is not { } pool
        )
            return;
        m_curUpPoolCfg = ShopConfigMgr.Instance.GetBuyBoxConfigByTypeAndBoxId(pool.BoxType, (uint)pool.BoxID);
        GameEvent.Get<IWeaponCenterUI>().ChangeNewUpBoxData();
    }

    public void UpdateBoxRateConfig(CSNotifyBoxRateConfig res) => m_boxRates = [.. res.BoxList.Take(res.BoxCnt).Select(ProtoUtil.Clone)];

    /// <summary>The chances of a box as the server named them.</summary>
    public List<CSBoxConfigRateEntry> GetBoxRates(int boxID) => m_boxRates.FindAll(rate => rate.BoxID == boxID);

    /// <summary>There is enough for the next weapon of this table.</summary>
    public bool CheckDevelopRed() =>
        FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_BAG_WEAPON_RESEARCH)
        && WeaponCenterCfgMgr.Instance.GetBagWeaponResearchCostConfig(DrawTimes > 0 ? Rate : 1, (uint)DrawTimes + 1) is { } next
        && Holds((int)(Param(ResearchParam.Ticket) ?? 0), next.CostItemCnt);

    public bool CheckTopDevelopRed() =>
        FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_BAG_WEAPON_DRAW)
        && Holds((int)(ShopDataMgr.Instance.GetBuyBoxConfig(BuyBoxType.BOX_TYPE_BAG_WEAPON)?.CostItemID ?? 0));

    public bool CheckHaveRed() => CheckDevelopRed() || CheckTopDevelopRed();

    /// <summary>The featured box while an activity runs: the one given, or else that of the box itself.</summary>
    public BuyBoxConfig? GetCurUpPoolCfg(CSActivityOpenEntry? activityEntry = null)
    {
        var run = activityEntry ?? ActivityDataMgr.Instance.GetActivityEntry(ActivityType.ACTIVITY_TYPE_UP_POOL_BUY_BOX);
        long now = TimeUtil.GetServerSeconds();
        return run != null && (run.OpenTime == 0 || now >= run.OpenTime && now <= run.EndTime) ? m_curUpPoolCfg : null;
    }

    /// <summary>A featured weapon is announced once, and only at the first asking after a login.</summary>
    public bool CheckIsCanShowTips()
    {
        var isFirst = m_isFirstLogin;
        m_isFirstLogin = false;
        return isFirst
            && !IsShowPop
            && m_curUpPoolCfg != null
            && FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_UP_POOL)
            && Saved.WeaponDevelopUpBoxId != m_curUpPoolCfg.BoxID;
    }

    /// <summary>Remembers that the featured weapon was announced.</summary>
    public void SetCurWeaponUpEndTime()
    {
        if (m_curUpPoolCfg == null || Saved.WeaponDevelopUpBoxId == m_curUpPoolCfg.BoxID)
            return;
        Saved.WeaponDevelopUpBoxId = m_curUpPoolCfg.BoxID;
        Saved.SaveSoon();
    }

    private static bool Holds(int itemId, int count = 1) => itemId != 0 && ActorHelper.GetItemCountByItemId((uint)itemId) >= count;
}
