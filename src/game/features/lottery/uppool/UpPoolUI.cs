/*
 * Builds the window of the featured week and its tabs. OnCreate binds a page for each event that
 * is open, lets the page manager lay out the tabs, and then attaches the red points, whose
 * conditions ask the data managers. The window passes its own updates on to the page manager.
 * UpPoolRewardItem is the reward icon that pages show in their rows, drawn according to a claim
 * state.
 */
using static Holm.Game.UpPoolPageType;
using static Holm.Proto.ActivityType;

namespace Holm.Game;

/// <summary>The week of the featured weapon: a page for each of its events that runs when the window opens.</summary>
[Template("UpPoolUI")]
public sealed partial class UpPoolUI : UIWindow, IEventWindow
{
    private ScrollSwitchPageMgr? m_switchPageMgr;

    public override bool IsFullScreen => true;
    public ActivityType? Event => ACTIVITY_TYPE_UP_POOL_ENTRY;

    /// <summary>
    /// Has no effect before OnCreate has made the page manager.
    /// </summary>
    public void SwitchPage(UpPoolPageType type) => m_switchPageMgr?.SwitchPage((int)type, true);

    protected override void OnCreate()
    {
        CreateWidgetByType<CurrencyDisplayBlock>(m_rectCurrency)!.SetShowType(CurrencyType.CURRENCY_DIAMOND);
        m_switchPageMgr = new ScrollSwitchPageMgr(m_scrollPages, m_tfTabs, this);
        Bind<UpPoolLoginWelfareUI>(LoginWelfare, FuncType.FUNC_TYPE_UP_POOL_LOGIN_WELFARE, ACTIVITY_TYPE_LOGIN_BOOTY);
        Bind<UpPoolUpStarUI>(UpStar, FuncType.FUNC_TYPE_UP_POOL_UP_STAR, ACTIVITY_TYPE_WEAPON_UP_LEV);
        // Both star pages use the same class and function; only the activity passed along tells
        // them apart.
        Bind<UpPoolUpStarUI>(UpStar1, FuncType.FUNC_TYPE_UP_POOL_UP_STAR, ACTIVITY_TYPE_HERO_UPSTAR_1);
        Bind<UpPoolSaleGiftUI>(SaleGift, FuncType.FUNC_TYPE_UP_POOL_SALE, ACTIVITY_TYPE_ZHUANSHU_TEHUI);
        // Comes after every Bind, so that the tabs of all bound pages are known when the bar is
        // laid out.
        m_switchPageMgr.Flush<UpPoolTab>((int)LoginWelfare, m_itemTab);
        ShowRedPoints();
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundHuoDongYinXiao);
    }

    protected override void OnUpdate() => m_switchPageMgr?.Update();

    private void Bind<T>(UpPoolPageType page, FuncType function, ActivityType activity)
        where T : UpPoolPage, new()
    {
        if (!Offers.IsOpen(function, activity))
            return;
        var row = FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)function);
        // The tab's name comes from the activity's look, else from the function's row, else it is
        // empty. The page receives the same text as its title.
        var tab = new ScrollSwitchTabItemStyle
        {
            TabName = UpPoolUpStarUI.LookOf(activity)?.ActTabName ?? row?.FuncNameID ?? "",
            OnSelectImgName = row?.FuncSelectIcon ?? "",
            OnNoSelectImgName = row?.FuncIcon ?? "",
            ShowNoSelectTabNameOnNoSelect = true,
            IsImmediately = true,
        };
        // The tuple must keep the shape that UpPoolPage.Purpose casts back to.
        m_switchPageMgr!.BindChildPage<T>((int)page, tab, new ScrollChildPageStyle { m_shareParam = (activity, tab.TabName) });
    }

    private void ShowRedPoints()
    {
        var data = UpPoolDataMgr.Instance;
        // The conditions are handed over as functions, so they read the stores when called and not
        // while the window is built.
        m_switchPageMgr?.SetTabRedNode((int)LoginWelfare, () => data.HaveLoginWelfareRewardToGet(ACTIVITY_TYPE_LOGIN_BOOTY));
        m_switchPageMgr?.SetTabRedNode((int)UpStar, () => data.IsCurUpStarHaveCanGet(ACTIVITY_TYPE_WEAPON_UP_LEV));
        m_switchPageMgr?.SetTabRedNode((int)UpStar1, () => data.IsCurUpStarHaveCanGet(ACTIVITY_TYPE_HERO_UPSTAR_1));
        // Passing false only asks whether the reminder is due. With true, the first look at the
        // red point would mark it as given and put it out.
        m_switchPageMgr?.SetTabRedNode(
            (int)SevenDayCharge,
            () => data.IsCurBuQiLianChongHaveCanGet() || data.CheckBuQiLianXuChargeTipsActive(false)
        );
        m_switchPageMgr?.SetTabRedNode((int)SaleGift, WelfareDataMgr.Instance.CheckUpPoolDailyGiftRed);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>Its icons keep the size that the bar has room for.</summary>
public sealed class UpPoolTab : ScrollSwitchTabItem
{
    /// <summary>
    /// The sizes are set after the base class has done its work, so that they have the last word:
    /// 80 for the selected icon, 62 for the other.
    /// </summary>
    public override void SetState(bool select)
    {
        base.SetState(select);
        m_imgSelectBg.rectTransform.sizeDelta = Vector2.one * 80;
        m_imgNoSelectBg.rectTransform.sizeDelta = Vector2.one * 62;
    }
}

/// <summary>A reward of a row, which may be locked, due or taken.</summary>
[Template("UpPoolRewardItem")]
public sealed partial class UpPoolRewardItem : UIWindowWidget
{
    private RewardItem m_item = null!;

    /// <param name="claim">What a tap does while it is due; else the reward explains itself.</param>
    public static void ShowAll(
        UIWindowBase owner,
        ref List<UpPoolRewardItem>? items,
        Transform parent,
        IEnumerable<CSBootyAwardItem> awards,
        ClaimState state,
        Action? claim = null
    )
    {
        // Made into a list because the awards are counted first and then read by index.
        var shown = awards.ToList();
        // Brings the number of icons to the number of awards, so that item i and award i belong
        // together.
        owner.AdjustIconNum(ref items, shown.Count, parent);
        foreach (var (i, item) in items.Index())
        {
            item.m_item.ShowCounted(shown[i]);
            if (state == ClaimState.Claim && claim != null)
                item.m_item.BindClickEvent(_ => claim());
            // The red point marks a reward that can itself be tapped to claim. Rows that claim
            // through a button, such as the login days, pass no action and show only the sign that
            // it is due.
            item.m_goRed.SetActive(state == ClaimState.Claim && claim != null);
            item.m_goCanGet.SetActive(state == ClaimState.Claim);
            item.m_goLock.SetActive(state == ClaimState.Locked);
            item.m_goHaveGot.SetActive(state == ClaimState.Done);
        }
    }

    /// <summary>
    /// Creates the inner icon while the widget is being bound, as ShowAll uses it without a check.
    /// </summary>
    protected override void BindMemberProperty() => m_item = CreateWidgetByType<RewardItem>(m_tfRewardNode)!;
}
