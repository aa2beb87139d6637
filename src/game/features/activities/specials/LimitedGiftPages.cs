/*
 * Shows gift packs by day, week and month, with one generic page for two designs. A concrete page
 * supplies its Periods and its scene nodes to SetUp, which keeps the open periods, makes a tab for
 * each and chooses the first. Choosing a tab, a change in the packs and a change in diamonds all
 * end in Refresh, which draws the head and fills the cards for the current period. RefreshPage
 * lets the window outside pick a period, and needs SetUp to have run.
 */
using static Holm.Proto.ActivityType;
using static ResDef.FuncType;

namespace Holm.Game;

/// <summary>The packs of a day, a week or a month, and how they look.</summary>
public sealed record GiftPeriod(ActivityType Activity, FuncType Function, string Scene, ColorQuality Colour)
{
    public bool IsOpen => Offers.IsOpen(Function, Activity);
    /// <summary>
    /// A function without a config row gets a visible placeholder instead of an exception.
    /// </summary>
    public string Name => FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)Function)?.FuncNameID ?? "? ? ?";
}

/// <summary>A page with a tab for each period that is open; packs that are sold out come last.</summary>
public abstract class LimitedGiftPage<TCard> : ChildPageBase
    where TCard : UIWindowWidget, ILimitedGiftCell, new()
{
    /// <summary>
    /// Position i belongs to tab i. It is filled once in SetUp and may be empty, so Refresh checks
    /// it before using an index.
    /// </summary>
    private List<GiftPeriod> m_actTypes = [];
    private List<TCard>? m_items;
    /// <summary>
    /// Replaced whenever a tab is chosen, while refreshes in between, such as after a purchase, use
    /// the same one. Nothing it holds passes from one period to another.
    /// </summary>
    private ShelfOrder m_order = new();
    private TabRow<SwitchTabItem> m_tabs = null!;
    private Nodes m_nodes = null!;

    /// <summary>
    /// The scene nodes are members of the concrete pages, out of reach of this base class, so each
    /// page hands them over in this record.
    /// </summary>
    protected sealed record Nodes(Image Banner, Text Headline, Countdown Time, Transform Tabs, Transform Cards, SceneObject Card);

    private static WelfareDataMgr Welfare => WelfareDataMgr.Instance;

    /// <summary>Shows a period, or the first one when that isn't open.</summary>
    public void RefreshPage(ActivityType type) => m_tabs.Choose(Math.Max(m_actTypes.FindIndex(period => period.Activity == type), 0));

    protected override void RegisterEvent()
    {
        AddUIEvent(IWelfareUI_Event.UpdataLevelLimitGift, Refresh);
        // The event's two numbers are ignored, as Refresh reads all it needs anew.
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerDiamondChange, (_, _) => Refresh());
    }

    /// <summary>
    /// The order matters: choosing a tab leads to OnChoose, which uses the nodes, the periods and
    /// the tabs, so the choice comes last.
    /// </summary>
    protected void SetUp(GiftPeriod[] periods, Nodes nodes)
    {
        m_nodes = nodes;
        m_actTypes = [.. periods.Where(period => period.IsOpen)];
        m_tabs = TabRow.Create<SwitchTabItem>(this, nodes.Tabs, m_actTypes.Select(period => period.Name), OnChoose, -1);
        m_tabs.Choose(0);
    }

    private void OnChoose(int tab)
    {
        m_order = new ShelfOrder();
        Refresh();
        // Only a choice of tab returns to the top. A refresh after a purchase leaves the list
        // where it was.
        m_nodes.Cards.GetComponentInParent<ScrollRect>()!.verticalNormalizedPosition = 1;
    }

    private void Refresh()
    {
        if (m_actTypes.Count == 0)
            return;
        m_tabs.Refresh(i => Welfare.CheckLimitGiftRedByType(m_actTypes[i].Activity));
        var period = m_actTypes[m_tabs.Current];
        ShowHead(period);

        // A period without a tier list gives an empty shelf. Each tier that is listed must have a
        // config, since the sort reads it without a check. The two keys are whether a pack is sold
        // out and its tier number.
        var packs = m_order.Sort(
            (Welfare.GettLimitGiftCfgIdListByType(period.Activity) ?? []).Select(tier => new LimitedGift(
                period,
                Welfare.GetLimitGiftCfg(period.Activity, tier)!
            )),
            static pack => pack.IsSoldOut,
            static pack => pack.Cfg.DangWei
        );
        this.Fill(ref m_items, packs, m_nodes.Cards, static (card, pack) => card.SetCfg(pack), m_nodes.Card);
    }

    /// <summary>
    /// There are three cases: no activity entry means the period is over, an end time other than 0
    /// is counted down to, and an end time of 0 means that the packs stay for good.
    /// </summary>
    private void ShowHead(GiftPeriod period)
    {
        UICommonCfg.SetSprite(m_nodes.Banner, period.Scene);
        m_nodes.Headline.text = period.Name;
        if (ActivityDataMgr.Instance.GetActivityEntry(period.Activity) == null)
            m_nodes.Time.Stop(G.R(Texts.Common.Over));
        else if (Welfare.GetLimitGiftEndTimeByType(period.Activity) is not 0 and var end)
            m_nodes.Time.CountTo(end);
        else
            m_nodes.Time.Stop(G.R(Texts.Common.TimeLeftPlain, G.R(Texts.Events.AlwaysOpen)));
    }
}

/// <summary>Packs as wide rows.</summary>
[Template("DailyLimitedGiftPage")]
public sealed partial class DailyLimitedGiftPage : LimitedGiftPage<DailyLimitedGiftItem>
{
    /// <summary>
    /// The order here is the order of the tabs, and the first open period is the one shown by
    /// default. With the daily packs closed, tab 0 is the week and tab 1 the month.
    /// DailySpecialsMainUI reads the same array to decide whether the page gets a tab at all.
    /// </summary>
    public static readonly GiftPeriod[] Periods =
    [
        new(ACTIVITY_TYPE_DAY_GIFT, FUNC_TYPE_DAILY_GIFT, "shop-day", ColorQuality.COLOR_LAN),
        new(ACTIVITY_TYPE_WEEK_GIFT, FUNC_TYPE_WEEKLY_GIFT, "shop-week", ColorQuality.COLOR_ZI),
        new(ACTIVITY_TYPE_MONTH_GIFT, FUNC_TYPE_MONTHLY_GIFT, "shop-month", ColorQuality.COLOR_CHEN),
    ];

    protected override void OnCreate() => SetUp(Periods, new(m_imgBanner, m_textHeadline, m_textTime, m_tfTabNode, m_tfRows, m_itemGift));
}

/// <summary>Packs as cards in their period's colour.</summary>
[Template("DailyLimitedGiftPageNew")]
public sealed partial class DailyLimitedGiftPageNew : LimitedGiftPage<DailyLimitedGiftItemNew>
{
    /// <summary>
    /// The pictures and colours match those of DailyLimitedGiftPage, but the activities and
    /// functions are separate, so the two pages can be open independently.
    /// </summary>
    public static readonly GiftPeriod[] Periods =
    [
        new(ACTIVITY_TYPE_NEW_DAY_GIFT, FUNC_TYPE_DAILY_GIFT_NEW, "shop-day", ColorQuality.COLOR_LAN),
        new(ACTIVITY_TYPE_NEW_WEEK_GIFT, FUNC_TYPE_WEEKLY_GIFT_NEW, "shop-week", ColorQuality.COLOR_ZI),
        new(ACTIVITY_TYPE_NEW_MONTH_GIFT, FUNC_TYPE_MONTHLY_GIFT_NEW, "shop-month", ColorQuality.COLOR_CHEN),
    ];

    protected override void OnCreate() => SetUp(Periods, new(m_imgBanner, m_textHeadline, m_textTime, m_tfTabNode, m_tfRows, m_itemGift));
}
