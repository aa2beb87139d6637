/*
 * Shows the packs of the open gift periods on a page with tabs, as rows or as cards. CreateTabs
 * picks the open periods and has to run before RefreshPage, which chooses among its tabs. A tab
 * choice, new gift data or a change of diamonds leads to Refresh, which sets the red dots, builds
 * and sorts the packs and calls the subclass's Show. Show draws the head and gives each widget its
 * pack through SetCfg, and the widget keeps it for its buy button.
 */
using static Holm.Proto.ActivityType;
using static ResDef.FuncType;

namespace Holm.Game;

/// <summary>The packs of a day, a week or a month, and how they look.</summary>
public sealed record GiftPeriod(ActivityType Activity, FuncType Function, string Scene, ColorQuality Colour)
{
    /// <summary>
    /// Needs the function and the activity together, as Offers.IsOpen is given both; CreateTabs
    /// leaves out a period for which this is false.
    /// </summary>
    public bool IsOpen => Offers.IsOpen(Function, Activity);
    public string Name => FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)Function)?.FuncNameID ?? "? ? ?";
}

/// <summary>A pack on a period's shelf, as the player stands with it.</summary>
public sealed record LimitedGift(GiftPeriod Period, CSLevelLimitGiftCfgEntry Cfg)
{
    /// <summary>
    /// Without a purchase record the full MaxBuyCnt is left. Long arithmetic keeps an overrun from
    /// wrapping round: 5 allowed and 6 bought gives -1, which is then raised to 0.
    /// </summary>
    public long Left =>
        Math.Max((long)Cfg.MaxBuyCnt - (WelfareDataMgr.Instance.GetLimitGiftData(Period.Activity, Cfg.DangWei)?.BuyCnt ?? 0), 0);
    public bool IsSoldOut => Left < 1;
    public string Limit => G.R(ShopText.LeftOf, Left, Cfg.MaxBuyCnt);

    public void ShowPrice(CostButton button)
    {
        // A BuyType that is neither Money nor Advert falls through to a price in the pack's
        // currency.
        if (Cfg.BuyType == (uint)GiftBuyType.Money)
            button.SetGoods(Cfg.GoodID);
        else if (Cfg.BuyType == (uint)GiftBuyType.Advert)
            button.SetAdvert();
        else
            button.SetCost((CurrencyType)Cfg.CurrencyType, Cfg.CurrencyCnt);
    }

    public void Buy()
    {
        // Adverts come first, then a GoodID other than 0, whatever the BuyType says; what remains
        // is bought with a currency through the gift request. Diamonds are checked before sending
        // and a shortage sends nothing, while other currencies are sent unchecked.
        if (Cfg.BuyType == (uint)GiftBuyType.Advert)
            AdDataMgr.Instance.ShowAd(GiftAdverts.Of(Period.Activity));
        else if (Cfg.GoodID != 0)
            Offers.Buy(Cfg.GoodID);
        else if (
            Cfg.CurrencyType != (uint)CurrencyType.CURRENCY_DIAMOND
            || ActorHelper.CheckCurrencyEnough(CurrencyType.CURRENCY_DIAMOND, Cfg.CurrencyCnt)
        )
            WelfareNetMgr.Instance.SendLevelLimitGiftBuyReq(Period.Activity, Cfg.DangWei, Cfg.GiftType);
    }
}

/// <summary>A page with a tab for each period that is open; packs that are sold out come last.</summary>
public abstract class LimitedGiftPage : ChildPageBase
{
    /// <summary>
    /// Runs parallel to the tabs: the entry at an index belongs to the tab at that index. Changing
    /// one without the other would show the wrong period.
    /// </summary>
    private List<GiftPeriod> m_actTypes = [];
    private TabRow m_tabs = null!;

    private static WelfareDataMgr Welfare => WelfareDataMgr.Instance;

    /// <summary>Shows a period, or the first one when that isn't open.</summary>
    public void RefreshPage(ActivityType type) => m_tabs.Choose(Math.Max(m_actTypes.FindIndex(period => period.Activity == type), 0));

    /// <summary>
    /// Gets the packs already sorted, and possibly none, in which case the rows must shrink to
    /// nothing.
    /// </summary>
    protected abstract void Show(GiftPeriod period, List<LimitedGift> packs);

    protected override void RegisterEvent()
    {
        AddUIEvent(IWelfareUI_Event.UpdataLevelLimitGift, Refresh);
        // Packs can cost diamonds, so their price buttons are drawn again when the balance
        // changes.
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerDiamondChange, (_, _) => Refresh());
    }

    protected void CreateTabs(GiftPeriod[] periods, Transform parent)
    {
        // Taken once, so a period that opens later gets no tab until CreateTabs runs again.
        m_actTypes = [.. periods.Where(period => period.IsOpen)];
        m_tabs = TabRow.Create<SwitchTabItem>(this, parent, m_actTypes.Select(period => period.Name), _ => Refresh(), -1);
        // Comes after m_tabs is assigned, because the tabs' callback, Refresh, reads it.
        m_tabs.Choose(0);
    }

    protected static void ShowHead(GiftPeriod period, Image banner, Text headline, Countdown time)
    {
        UICommonCfg.SetSprite(banner, period.Scene);
        headline.text = period.Name;
        // Without an activity entry the period is over. With one, an end time other than 0 is
        // counted down to, and 0 means that it stays open.
        if (ActivityDataMgr.Instance.GetActivityEntry(period.Activity) == null)
            time.Stop(G.R(ShopText.Over));
        else if (Welfare.GetLimitGiftEndTimeByType(period.Activity) is not 0 and var end)
            time.CountTo(end);
        else
            time.Stop(G.R(ShopText.TimeLeftPlain, G.R(ShopText.AlwaysOpen)));
    }

    private void Refresh()
    {
        // Without an open period there is no current tab, and the index below would fail.
        if (m_actTypes.Count == 0)
            return;
        // Sets the dots of the other tabs too, as the gift event doesn't say which period has
        // changed.
        for (var i = 0; i < m_actTypes.Count; i++)
            m_tabs[i].SetRedNote(Welfare.CheckLimitGiftRedByType(m_actTypes[i].Activity));
        var period = m_actTypes[m_tabs.Current];
        // A period without a list of tiers gives no packs instead of failing. The tiers are just
        // ids, so each is looked up for its config, which must exist.
        var packs = (Welfare.GettLimitGiftCfgIdListByType(period.Activity) ?? []).Select(tier => new LimitedGift(
            period,
            Welfare.GetLimitGiftCfg(period.Activity, tier)!
        ));
        // False sorts before true, so packs still for sale come first, and DangWei orders each
        // group: with 1 sold out, the packs 1, 2, 3 are shown as 2, 3, 1.
        Show(period, [.. packs.OrderBy(pack => (pack.IsSoldOut, pack.Cfg.DangWei))]);
    }
}

/// <summary>Packs as wide rows.</summary>
[Template("DailyLimitedGiftPage")]
public sealed partial class DailyLimitedGiftPage : LimitedGiftPage
{
    /// <summary>
    /// The order here is the order of the tabs, with closed periods left out.
    /// </summary>
    public static readonly GiftPeriod[] Periods =
    [
        new(ACTIVITY_TYPE_DAY_GIFT, FUNC_TYPE_DAILY_GIFT, "shop-day", ColorQuality.COLOR_LAN),
        new(ACTIVITY_TYPE_WEEK_GIFT, FUNC_TYPE_WEEKLY_GIFT, "shop-week", ColorQuality.COLOR_ZI),
        new(ACTIVITY_TYPE_MONTH_GIFT, FUNC_TYPE_MONTHLY_GIFT, "shop-month", ColorQuality.COLOR_CHEN),
    ];

    private List<DailyLimitedGiftItem>? m_items;

    protected override void OnCreate() => CreateTabs(Periods, m_tfTabNode);

    protected override void Show(GiftPeriod period, List<LimitedGift> packs)
    {
        ShowHead(period, m_imgBanner, m_textHeadline, m_textTime);
        // Brings the list to the number of packs first, since the loop indexes m_items by pack.
        AdjustIconNum(ref m_items, packs.Count, m_tfRows, m_itemGift);
        for (var i = 0; i < packs.Count; i++)
            m_items[i].SetCfg(packs[i]);
    }
}

[Template("DailyLimitedGiftPage/m_itemGift")]
public sealed partial class DailyLimitedGiftItem : UIWindowWidget
{
    /// <summary>
    /// Replaced at each SetCfg, so a reused row buys the pack that it shows now.
    /// </summary>
    private LimitedGift m_pack = null!;
    private List<RewardItem>? m_items;

    public void SetCfg(LimitedGift pack)
    {
        m_pack = pack;
        sceneObject.name = $"pack{pack.Cfg.DangWei}";
        m_textName.text = pack.Cfg.Title;
        m_textLimit.text = pack.Limit;
        m_goTag.SetActive(pack.Cfg.Discount > 0 && !pack.IsSoldOut);
        m_textTag.text = G.R(ShopText.PercentOff, pack.Cfg.Discount);
        this.ShowRewards(ref m_items, pack.Cfg.BootyAwardList, m_tfRewards);
        pack.ShowPrice(m_btnBuy);
        m_goSoldOut.SetActive(pack.IsSoldOut);
    }

    private void OnClickBuyBtn() => m_pack.Buy();
}

/// <summary>Packs as cards in their period's colour.</summary>
[Template("DailyLimitedGiftPageNew")]
public sealed partial class DailyLimitedGiftPageNew : LimitedGiftPage
{
    /// <summary>
    /// Uses other activities and functions than the page of rows, with the same scenes and colours;
    /// here the colour also reaches the cards' background.
    /// </summary>
    public static readonly GiftPeriod[] Periods =
    [
        new(ACTIVITY_TYPE_NEW_DAY_GIFT, FUNC_TYPE_DAILY_GIFT_NEW, "shop-day", ColorQuality.COLOR_LAN),
        new(ACTIVITY_TYPE_NEW_WEEK_GIFT, FUNC_TYPE_WEEKLY_GIFT_NEW, "shop-week", ColorQuality.COLOR_ZI),
        new(ACTIVITY_TYPE_NEW_MONTH_GIFT, FUNC_TYPE_MONTHLY_GIFT_NEW, "shop-month", ColorQuality.COLOR_CHEN),
    ];

    private List<DailyLimitedGiftItemNew>? m_items;

    protected override void OnCreate() => CreateTabs(Periods, m_tfTabNode);

    protected override void Show(GiftPeriod period, List<LimitedGift> packs)
    {
        ShowHead(period, m_imgBanner, m_textHeadline, m_textTime);
        AdjustIconNum(ref m_items, packs.Count, m_tfRows, m_itemGift);
        for (var i = 0; i < packs.Count; i++)
            m_items[i].SetCfg(packs[i]);
    }
}

[Template("DailyLimitedGiftPageNew/m_itemGift")]
public sealed partial class DailyLimitedGiftItemNew : UIWindowWidget
{
    private const float ScaleOfOne = 0.9f;
    private const float ScaleOfSeveral = 0.64f;

    private LimitedGift m_pack = null!;
    private List<RewardItem>? m_items;

    public void SetCfg(LimitedGift pack)
    {
        m_pack = pack;
        var cfg = pack.Cfg;
        sceneObject.name = $"pack{cfg.DangWei}";
        UICommonCfg.SetStage(m_imgBg, pack.Period.Colour);
        m_textName.text = cfg.Title;
        m_textLimit.text = pack.Limit;
        m_imgMustBuy.sceneObject.SetActive(cfg.MustBuy == 1 && !pack.IsSoldOut);
        m_goTag.SetActive(cfg.Discount > 0 && !pack.IsSoldOut);
        // Discount is a percentage off when the pack costs a currency; for money and adverts the
        // same number is shown as a worth.
        m_textTag.text =
            cfg.BuyType == (uint)GiftBuyType.Currency ? G.R(ShopText.PercentOff, cfg.Discount) : G.R(Texts.Shop.Worth, cfg.Discount);
        this.ShowRewards(ref m_items, cfg.BootyAwardList, m_tfRewards);
        // Has to follow ShowRewards, which fills m_items. A single reward is drawn at 0.9, two or
        // more at 0.64.
        m_tfRewards.localScale = Vector3.one * (m_items.Count == 1 ? ScaleOfOne : ScaleOfSeveral);
        pack.ShowPrice(m_btnBuy);
        m_goSoldOut.SetActive(pack.IsSoldOut);
    }

    private void OnClickBuyBtn() => m_pack.Buy();
}
