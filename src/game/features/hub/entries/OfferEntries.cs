/*
 * Connects entry buttons to features that sell something, with the dot taken from each feature's
 * data manager. They differ in how they stay current. The passes gather bursts of updates with a
 * timer, the daily deals request charge data from the server on creation, and the others rely on
 * the panel's checks.
 */
namespace Holm.Game;

/// <summary>Packs that are sold for a short time.</summary>
public sealed class MainLvPageChaoZhiLiBaoBtn()
    : MainLevelPageBtnBase(FuncType.FUNC_TYPE_SUPER_LIMIT_GIFT, ActivityType.ACTIVITY_TYPE_SUPER_LIMIT_GIFT)
{
    protected override bool HasClickSound => true;

    protected override bool IsRed() => ChaoZhiLiBaoDataMgr.Instance.IsRed;

    protected override void OnClick() => GameEvent.Get<IChaoZhiLiBaoUI>().ShowChaoZhiLiBaoUI();
}

/// <summary>The passes.</summary>
public sealed class MainLvZhanLingBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_ZHAN_LING_MAIN_ENTRY)
{
    /// <summary>
    /// Counted from the first event of a burst, not the last: events at 0, 0.1 and 0.2 seconds give
    /// a single check at 0.3.
    /// </summary>
    private const float SettleTime = 0.3f;

    /// <summary>
    /// Not null while a check is pending, which keeps further events from starting another timer.
    /// </summary>
    private GameTimer? m_openTimer;

    /// <summary>
    /// Leaves out IsOpen, so once created the entry goes by the manager alone.
    /// </summary>
    protected override bool IsShown() => TiLiZhanLingDataMgr.Instance.CheckIsOpen();

    protected override bool IsRed() => TiLiZhanLingDataMgr.Instance.CheckMainIsHaveRed();

    protected override void OnClick() => GameEvent.Get<IShopUI>().ShowPassesUI();

    // The passes report one by one; a burst of them is looked at once.
    protected override void RegisterEvent() =>
        AddUIEvent(
            IWelfareUI_Event.UpdateTiLiZhanLingData,
            () => m_openTimer ??= GameTimerMgr.Instance.CreateOnceTimer("MainLvZhanLingBtn", SettleTime, OnSettled)
        );

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Keeps a pending OnSettled from checking a button that is gone.
        GameTimerMgr.Instance.DestroyTimer(m_openTimer);
    }

    private void OnSettled()
    {
        // Has to be cleared, or the ??= in RegisterEvent would never start a timer again.
        m_openTimer = null;
        CheckFuncOpen();
    }
}

/// <summary>The monthly card.</summary>
public sealed class MainLvMonthlyCardBtn()
    : MainLevelPageBtnBase(FuncType.FUNC_TYPE_MONTHLY_CARD, ActivityType.ACTIVITY_TYPE_MONTH_CARD_ACT)
{
    protected override bool IsRed() => MonthlyCardDataMgr.Instance.CheckHaveRed();

    protected override void OnClick() => GameEvent.Get<IShopUI>().ShowMonthlyCardUI();

    protected override void OnCreate() => InitEffect(CommonEffectID.EffectHuoDong2, CommonEffectID.EffectHuoDong1);
}

/// <summary>The deals of the day.</summary>
public sealed class MainDailySpecialsBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_DAILY_SPECIALS)
{
    /// <summary>
    /// One dot stands for five checks. As &amp;&amp; binds tighter than ||, the sign-in function
    /// and its activity restrict only the cycle login; the other four count by themselves.
    /// </summary>
    protected override bool IsRed() =>
        Offers.IsOpen(FuncType.FUNC_TYPE_SIGN, ActivityType.ACTIVITY_TYPE_CYCLE_LOGIN_ACT) && WelfareDataMgr.Instance.NeedCycleLoginRed
        || WelfareDataMgr.Instance.CheckIsCanGetChargeEntry()
        || WelfareDataMgr.Instance.CheckLianXuRedNode()
        || WelfareDataMgr.Instance.CheckLimitGiftRedAll()
        || WelfareDataMgr.Instance.CheckNewLimitGiftRedAll();

    protected override void OnClick() => GameEvent.Get<IWelfareUI>().ShowDailySpecialsMainUI(DailySpecialsActType.LIMITED_GIFT, 0);

    protected override void OnCreate()
    {
        WelfareNetMgr.Instance.SendGetCumuChargeConfReq();
        WelfareNetMgr.Instance.SendGetCumuChargeDataReq();
    }
}
