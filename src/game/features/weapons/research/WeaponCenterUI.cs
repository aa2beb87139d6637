/*
 * Holds up to three tabs and decides which may be opened. OnCreate builds the page manager and the
 * tabs, and OnActivityChange adds or hides the featured one as its pool comes and goes. SwitchPage
 * is the single gate: tab clicks, the opening event and the window itself go through it. It needs
 * the manager, so it can't be called before OnCreate.
 */
namespace Holm.Game;

/// <summary>The research centre: a room for each way of drawing chips.</summary>
[Template("WeaponCenterUI")]
public sealed partial class WeaponCenterUI : UIWindow
{
    private const int Research = (int)WeaponCenterPageType.WeaponDevelopType,
        Top = (int)WeaponCenterPageType.TopDevelopType,
        UpPool = (int)WeaponCenterPageType.UppoolDevelopType;

    private SwitchPageMgr m_switchPageMgr = null!;

    public override bool IsFullScreen => true;

    public override void OnBackKey() => OnClickCloseBtn();

    public void SwitchPage(WeaponCenterPageType pageType)
    {
        // A room without a tab is ignored, so a request for it leaves the present page open.
        if (m_switchPageMgr.GetTabById((int)pageType) == null)
            return;
        // The tab of top research exists even while locked, so here the function is checked at
        // each attempt.
        if (pageType != WeaponCenterPageType.TopDevelopType || FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_BAG_WEAPON_DRAW, true))
            m_switchPageMgr.SwichPage((int)pageType);
    }

    /// <summary>The bar of the two rooms that share their tickets.</summary>
    internal static void ShowTickets(UIWindowBase page)
    {
        var bar = page.CreateWidgetByType<CurrencyDisplayBlock>(page.transform)!;
        // A missing setting or box counts as id 0 and is filtered out below.
        uint[] tickets =
        [
            (uint)(WeaponCenterDataMgr.Param(ResearchParam.Ticket) ?? 0),
            (uint)(ShopDataMgr.Instance.GetBuyBoxConfig(BuyBoxType.BOX_TYPE_BAG_WEAPON)?.CostItemID ?? 0),
        ];
        bar.SetShowType(CurrencyType.CURRENCY_DIAMOND);
        bar.SetShowItemType([.. tickets.Where(static id => id != 0)]);
    }

    protected override void OnCreate()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.UIYanfaOpen);
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPageNode, this);
        var functions = FuncOpenMgr.Instance;
        if (functions.CheckFuncOpen(FuncType.FUNC_TYPE_BAG_WEAPON_RESEARCH))
            AddTab<WeaponDevelopPage>(Research, G.R(Texts.Weapons.Research), "features/research");
        // Unlike research, this tab appears as soon as it is configured, and wears a lock until
        // its function opens.
        if (FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)FuncType.FUNC_TYPE_BAG_WEAPON_DRAW) is { } top)
            AddTab<WeaponTopDevelopPage>(Top, top.FuncNameID, "items/lab-coat")
                .SetIsLock(!functions.CheckFuncOpen(FuncType.FUNC_TYPE_BAG_WEAPON_DRAW));
        OnActivityChange();

        // The default page. It comes after the tabs, because SwitchPage ignores a tab that isn't
        // there yet.
        SwitchPage(WeaponCenterPageType.WeaponDevelopType);
        m_switchPageMgr.SetTabRedNode(Research, WeaponCenterDataMgr.Instance.CheckDevelopRed);
        m_switchPageMgr.SetTabRedNode(Top, WeaponCenterDataMgr.Instance.CheckTopDevelopRed);
    }

    protected override void RegisterEvent()
    {
        // These three lead to other screens, so the centre makes way for them.
        AddUIEvent(ImonthlyCard_Event.JumpMainMonthlyCard, Close);
        AddUIEvent<UpPoolPageType>(IWelfareUI_Event.ShowMainUpPoolUI, _ => Close());
        AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, OnActivityChange);
        AddUIEvent(IWeaponCenterUI_Event.ChangeNewUpBoxData, OnActivityChange);
    }

    private WeaponSwitchTabItem AddTab<T>(int id, string title, string icon, string? idleIcon = null)
        where T : ChildPageBase, new()
    {
        m_switchPageMgr.BindChildPage<T>(id, title);
        m_switchPageMgr.CreateSingleTab<WeaponSwitchTabItem>(id, m_itemTab, switchTo: false);
        m_switchPageMgr.SetTabIcon(id, icon, idleIcon);
        // Replaces the plain click, so that a press on the tab meets the same checks as any other
        // call of SwitchPage.
        m_switchPageMgr.SetCustomTabClickAction(id, _ => SwitchPage((WeaponCenterPageType)id));
        var tab = (WeaponSwitchTabItem)m_switchPageMgr.GetTabById(id)!;
        tab.UpdateTabName(title);
        tab.Show(true);
        return tab;
    }

    private void OnActivityChange()
    {
        // AddTab also shows the tab, which brings it back after it was hidden, and gives it the
        // name and icons of the current pool.
        if (FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_UP_POOL) && WeaponCenterDataMgr.Instance.GetCurUpPoolCfg() is { } pool)
            AddTab<WeaponUpPoolDevelopPage>(UpPool, pool.Name, pool.TabIcon, pool.TabIconNoSelect);
        else if (m_switchPageMgr.GetTabById(UpPool) is { sceneObject.activeSelf: true } tab)
        {
            // Hidden, not removed. The test for an active tab keeps later notices from sending the
            // player back to the first page again.
            tab.Show(false);
            SwitchPage(WeaponCenterPageType.WeaponDevelopType);
        }
    }

    private void OnClickCloseBtn()
    {
        // Ends a running spin while its page is still there. If the page doesn't exist, there is
        // nothing to end.
        m_switchPageMgr.GetChildPageById<WeaponDevelopPage>(Research)?.EndSpin();
        Close();
    }
}

/// <summary>A tab that can wear a lock.</summary>
public sealed class WeaponSwitchTabItem : SwitchTabItem
{
    /// <summary>
    /// Must follow AddTab, whose own icon would otherwise cover the lock. False leaves the icon
    /// alone.
    /// </summary>
    public void SetIsLock(bool isLock)
    {
        if (isLock)
            SetTabIcon("actions/lock");
    }
}
