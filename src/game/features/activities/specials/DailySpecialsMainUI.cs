/*
 * Builds a window whose tabs depend on which offers are open when it is created. AddTab binds a
 * page type to an enum value, which serves as the tab's id throughout, and notes it in m_types.
 * Init then picks the tab to show, so it relies on OnCreate having run. While the window is open,
 * a change of activities can add the tab for continuous top-ups, but takes no tab away.
 */
namespace Holm.Game;

/// <summary>The offers that come back every day, each a tab while it is open.</summary>
[Template("DailySpecialsMainUI")]
public sealed partial class DailySpecialsMainUI : UIWindow
{
    // All five fit into the bar.
    private static readonly Vector2 s_tabSize = new(123, 128);

    /// <summary>
    /// The tabs added so far, in the order of adding. The first is the fallback in Init, and the
    /// list also keeps the continuous top-up tab from being added twice.
    /// </summary>
    private readonly List<DailySpecialsActType> m_types = [];
    private SwitchPageMgr m_switchPageMgr = null!;

    public override bool IsFullScreen => true;

    private static WelfareDataMgr Welfare => WelfareDataMgr.Instance;

    /// <param name="childIndex">For the packs: the activity of the period to show, or 0 for the day's.</param>
    public void Init(DailySpecialsActType type, int childIndex)
    {
        // With no offer open there is no page to switch to, and m_types[0] below would throw.
        if (m_types.Count == 0)
            return;
        // An offer that has no tab gives way to the first one added. That may be the packs, in
        // which case childIndex is still applied below.
        var tab = m_types.Contains(type) ? type : m_types[0];
        m_switchPageMgr.SwichPage((int)tab);
        // Only this page takes childIndex. A value that matches none of its open periods selects
        // its first one.
        if (tab == DailySpecialsActType.LIMITED_GIFT)
            m_switchPageMgr.GetChildPage<DailyLimitedGiftPage>()?.RefreshPage((ActivityType)childIndex);
    }

    protected override void RegisterEvent() => AddUIEvent(ICommUI_Event.OnActivityOpenChg, OnActivitiesChanged);

    protected override void OnCreate()
    {
        this.OpenWithCurrencies(m_rectCurrencyParent);
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
        // One open period is enough for the tab. The page makes its own inner tabs from the same
        // Periods, but the icon here is that of the daily function even if only the weekly packs
        // are open.
        if (DailyLimitedGiftPage.Periods.Any(period => period.IsOpen))
            AddTab<DailyLimitedGiftPage>(DailySpecialsActType.LIMITED_GIFT, FuncType.FUNC_TYPE_DAILY_GIFT, G.R(Texts.Events.Packs));
        if (DailyLimitedGiftPageNew.Periods.Any(period => period.IsOpen))
            AddTab<DailyLimitedGiftPageNew>(
                DailySpecialsActType.LIMITED_GIFT_NEW,
                FuncType.FUNC_TYPE_DAILY_GIFT_NEW,
                G.R(Texts.Shop.Deals)
            );
        if (Offers.IsOpen(FuncType.FUNC_TYPE_SIGN, ActivityType.ACTIVITY_TYPE_CYCLE_LOGIN_ACT))
            AddTab<SevenDayLoginPage>(DailySpecialsActType.CycleLogin, FuncType.FUNC_TYPE_SIGN);
        AddContinuousTab();
        if (Offers.IsOpen(FuncType.FUNC_TYPE_TOTAL_KJ, ActivityType.ACTIVITY_TYPE_KJ_GIFT))
            AddTab<TotalRechargePage>(DailySpecialsActType.TotalRecharge, FuncType.FUNC_TYPE_TOTAL_KJ);
        ShowRedPoints();
    }

    /// <summary>
    /// The event may come many times, so the tabs are sorted only when the count shows that one was
    /// added. The red marks are set again either way, which also covers the new tab.
    /// </summary>
    private void OnActivitiesChanged()
    {
        var before = m_types.Count;
        AddContinuousTab();
        if (m_types.Count > before)
            m_switchPageMgr.SortTabs();
        ShowRedPoints();
    }

    private void AddContinuousTab()
    {
        // Called from OnCreate and after each change of activities, hence the check for a tab that
        // is already there.
        if (Welfare.IsLianXuKJActivtyOpen() && !m_types.Contains(DailySpecialsActType.LianXuGift))
            AddTab<DailyLianXuChargePage>(DailySpecialsActType.LianXuGift, FuncType.FUNC_TYPE_LIANXU_KJ);
    }

    /// <summary>
    /// The function's config row must exist, since its icon is read without a check; its name is
    /// used only when tabName is null. The tab has to be bound and created before it can be looked
    /// up by id for its size.
    /// </summary>
    private void AddTab<T>(DailySpecialsActType tab, FuncType function, string? tabName = null)
        where T : ChildPageBase, new()
    {
        var row = FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)function)!;
        m_types.Add(tab);
        m_switchPageMgr.BindChildPage<T>((int)tab, tabName ?? row.FuncNameID);
        m_switchPageMgr.CreateSingleTab<BarTab>((int)tab, null, false);
        m_switchPageMgr.GetTabById((int)tab)!.transform.sizeDelta = s_tabSize;
        m_switchPageMgr.SetTabIcon((int)tab, row.FuncIcon, row.FuncIcon);
    }

    /// <summary>
    /// Each tab gets a check to run rather than a finished result. Ids are passed whether or not
    /// their tab was added.
    /// </summary>
    private void ShowRedPoints()
    {
        m_switchPageMgr.SetTabRedNode((int)DailySpecialsActType.LIMITED_GIFT, Welfare.CheckLimitGiftRedAll);
        m_switchPageMgr.SetTabRedNode((int)DailySpecialsActType.LIMITED_GIFT_NEW, Welfare.CheckNewLimitGiftRedAll);
        m_switchPageMgr.SetTabRedNode((int)DailySpecialsActType.CycleLogin, () => Welfare.NeedCycleLoginRed);
        m_switchPageMgr.SetTabRedNode((int)DailySpecialsActType.LianXuGift, Welfare.CheckLianXuRedNode);
        m_switchPageMgr.SetTabRedNode((int)DailySpecialsActType.TotalRecharge, Welfare.CheckIsCanGetChargeEntry);
    }

    private void OnClickCloseBtn() => Close();
}
