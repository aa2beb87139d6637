/*
 * Draws the monthly card window and sends its purchases and claims. Refresh redraws everything
 * after a data event, while ShowProgress alone follows the score. The window creates the two card
 * widgets and one shared tip, and passes the tip to the tiers for showing what a chest holds. The
 * widgets keep only their type or tier and ask MonthlyCardDataMgr for the state whenever they need
 * it, so a click acts on the current state and not on what was drawn.
 */
namespace Holm.Game;

/// <summary>The two cards side by side, what both together add, and the rewards for their points.</summary>
[Template("MonthlyCardUI")]
public sealed partial class MonthlyCardUI : UIWindow
{
    private MonthlyCardItemWidget m_normal = null!;
    private MonthlyCardItemWidget m_luxury = null!;
    private CommonSuperBoxTip m_boxTip = null!;
    private List<MonthlyCardAccumItem>? m_tiers;

    public override bool IsFullScreen => true;

    private static MonthlyCardDataMgr Cards => MonthlyCardDataMgr.Instance;

    protected override void BindMemberProperty()
    {
        m_normal = CreateWidget<MonthlyCardItemWidget>(m_itemPrivilegeCard1)!;
        m_luxury = CreateWidget<MonthlyCardItemWidget>(m_itemPrivilegeCard2)!;
        // One tip for the whole window; every tier gets this same instance.
        m_boxTip = CreateWidgetByType<CommonSuperBoxTip>(transform, false)!;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(ImonthlyCard_Event.OnMonthlyDataChange, Refresh);
        // The score is a currency and can change without a push about the cards. Which currency
        // changed isn't checked, and only the part that depends on the score is redrawn.
        AddUIEvent<CurrencyType, uint>(IActorLogicEvent_Event.OnPlayerOtherCurrencyChange, (_, _) => ShowProgress());
    }

    protected override void OnCreate()
    {
        this.OpenWithCurrencies(m_rectCurrencyParent);
        Refresh();
    }

    private void Refresh()
    {
        m_normal.InitData((uint)MonthlyCardType.Normal);
        m_luxury.InitData((uint)MonthlyCardType.Luxury);

        var hasBoth = Cards.HaveBuyYueKa((uint)MonthlyCardType.Normal) && Cards.HaveBuyYueKa((uint)MonthlyCardType.Luxury);
        // The bonus is the first privilege entry. Both the count and the list itself must have
        // one, otherwise the text stays as it was.
        if (Cards.MonthlyCardCfg is { PrivilegeCfgCnt: > 0, PrivilegeCfgList: [var bonus, ..] })
            m_textDoubleTips.text = G.R(bonus.Text, bonus.Param);
        UICommonCfg.SetTextColor(m_textDoubleTips, hasBoth ? "DB6B20" : "7F7F7F");
        m_goNoActive.SetActive(!hasBoth);
        UICommonCfg.SetBtnImgDark(m_imgDoubleCard, !hasBoth);
        UICommonCfg.SetBtnImgDark(m_imgDoubleCard1, !hasBoth);
        ShowProgress();
    }

    private void ShowProgress()
    {
        var tiers = Cards.GetScoreCfgList();
        m_textCurNum.text = $"{Cards.Score}";
        m_progress.Set(StepBar.Fill(Cards.Score, tiers.Select(static tier => (long)tier.Score)), "");
        // Brings the number of cells in line with the tiers, which the loop below relies on when
        // it indexes them.
        AdjustIconNum(ref m_tiers, tiers.Count, m_tfContentAccum, m_itemAccum);
        // Tiers stand at even distances whatever their scores: with four of them they sit at 0.25,
        // 0.5, 0.75 and 1. The 1f keeps the division from being cut to whole numbers.
        for (var i = 0; i < tiers.Count; i++)
            m_tiers[i].InitData(tiers[i], (i + 1f) / tiers.Count, m_boxTip);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("MonthlyCardUI/m_itemPrivilegeCard1")]
public sealed partial class MonthlyCardItemWidget : UIWindowWidget
{
    private uint m_monthlyType;
    private OrderSingleItem m_direct = null!;
    private List<OrderSingleItem>? m_daily;
    private List<MonthlyCardPrivilege>? m_privileges;

    private static MonthlyCardDataMgr Cards => MonthlyCardDataMgr.Instance;
    /// <summary>
    /// Asked anew at each use, so it turns false by itself when the card runs out while the window
    /// is open.
    /// </summary>
    private bool IsActive => Cards.HaveBuyYueKa(m_monthlyType);
    private bool IsTakenToday => Cards.IsGetDailyReward(m_monthlyType);

    public void InitData(uint type)
    {
        m_monthlyType = type;
        // Without configuration the widget keeps its look, but the type is already set, so the
        // next refresh and the click know which card this is.
        if (Cards.GetMonthCardCfg(type) is not { } card)
            return;
        m_textState.text = G.R(IsActive ? Texts.Shop.CardActive : Texts.Shop.CardInactive);
        UICommonCfg.SetTextColor(m_textState, IsActive ? "FFF43C" : "B9B9B9");
        ShowButton(card);

        // Null comes back only when the card has no configuration, and that was ruled out above.
        var privileges = Cards.GetPrivilegeListByType(type)!;
        AdjustIconNum(ref m_privileges, privileges.Count, m_tfContent, m_itemPrivilege);
        for (var i = 0; i < privileges.Count; i++)
            m_privileges[i].Init(i + 1, privileges[i].Text);

        m_direct.InitData(card.DirectBootyList);
        // The immediate reward counts as received as long as the card runs, whereas the daily ones
        // below follow today's claim.
        m_direct.SetGetState(false, IsActive);
        AdjustIconNum(ref m_daily, card.DailyBootyList.AwardItemCnt, m_tfDailyAward, m_itemDaily);
        for (var i = 0; i < m_daily.Count; i++)
        {
            m_daily[i].InitData(card.DailyBootyList.AwardItem[i]);
            m_daily[i].SetGetState(false, IsTakenToday);
        }
    }

    protected override void BindMemberProperty() => m_direct = CreateWidget<OrderSingleItem>(m_itemDirect)!;

    private void ShowButton(CSMonthCardCfgEntry card)
    {
        // Passes the question and not its present answer, so a later check of the dot sees the
        // state of that moment.
        ShowDot(m_goRedRoot, () => IsActive && !IsTakenToday);
        // A card that doesn't run is for sale, so the button shows the goods' price. The lines
        // below would put the remaining days there instead.
        if (!IsActive)
        {
            m_btnCard.SetCaption(G.R(Texts.Shop.GetCard));
            m_btnCard.SetGoods(card.GoodsID);
            return;
        }
        m_btnCard.SetCaption(G.R(IsTakenToday ? Texts.Missions.Claimed : Texts.Events.Claim));
        m_btnCard.SetPrice(G.R(Texts.Shop.CardDaysLeft, Cards.GetRemainDay(m_monthlyType)));
        if (IsTakenToday)
            UICommonCfg.SetSprite(m_btnCard.targetImage, UICommonCfg.GetCommonButtonLargeIconName(CommonButtonColor.GREY));
    }

    private void OnClickCardBtn()
    {
        // Three outcomes: a card that isn't running is bought, a running one is claimed, and one
        // already claimed today does nothing.
        if (Cards.GetMonthCardCfg(m_monthlyType) is not { } card)
            return;
        if (!IsActive)
            Offers.Buy(card.GoodsID);
        else if (!IsTakenToday)
            MonthlyCardNetMgr.Instance.MonthlyCardBuyReq(m_monthlyType);
    }
}

[Template("MonthlyCardUI/m_itemPrivilegeCard1/m_itemPrivilege")]
public sealed partial class MonthlyCardPrivilege : UIWindowWidget
{
    public void Init(int number, string words)
    {
        // An empty text hides the line but still uses up its number: with texts for the first and
        // third only, the player sees 1 and 3.
        Show(words != "");
        m_textTitle.text = G.R(Texts.Shop.PrivilegeNumber, number);
        m_textDesc.text = words;
    }
}

/// <summary>The reward at some points: the thing itself, or a chest for several.</summary>
[Template("MonthlyCardUI/m_itemAccum")]
public sealed partial class MonthlyCardAccumItem : UIWindowWidget
{
    private const int TipOffset = 50;

    private OrderSingleItem m_reward = null!;
    private CSMonthCardScoreCfgEntry m_tier = null!;
    private CommonSuperBoxTip m_boxTip = null!;

    private bool IsDue => MonthlyCardDataMgr.Instance.IsDue(m_tier);

    public void InitData(CSMonthCardScoreCfgEntry tier, float at, CommonSuperBoxTip boxTip)
    {
        m_tier = tier;
        m_boxTip = boxTip;
        sceneObject.name = $"points{tier.Score}";
        // Both anchors at one point place the item at that share of the parent's width without
        // stretching it.
        transform.anchorMin = transform.anchorMax = new Vector2(at, 0.5f);
        m_textTimes.text = $"{tier.Score}";

        // False while there is no data, since a comparison with null never holds.
        var isTaken = MonthlyCardDataMgr.Instance.MonthlyCardData?.RecvMaxScore >= tier.Score;
        // Only two or more rewards make a chest. A single one is shown as itself, and the reward
        // cell gets null when the chest takes its place.
        var isChest = tier.BootyList.AwardItemCnt > 1;
        // The claim is attached only while the tier is due, so it must be set again on each
        // refresh.
        m_reward.InitData(isChest ? null : tier.BootyList, IsDue ? MonthlyCardNetMgr.Instance.MonthlyCardScoreReq : null);
        m_reward.SetGetState(IsDue, isTaken);
        m_btnBoxItem.sceneObject.SetActive(isChest);
        ShowDot(m_goTipsGet, () => IsDue);
        UICommonCfg.SetSprite(m_imgBox, isTaken ? "art-chest-open" : "art-chest-gold");
    }

    protected override void BindMemberProperty() => m_reward = CreateWidget<OrderSingleItem>(m_itemReward)!;

    /// <summary>
    /// A due chest is claimed at once. Before that, and after it was taken, a tap shows the
    /// contents.
    /// </summary>
    private void OnClickBoxItemBtn()
    {
        if (IsDue)
            MonthlyCardNetMgr.Instance.MonthlyCardScoreReq();
        else
            m_boxTip.SetValue(m_tier.BootyList, TipOffset, m_btnBoxItem.transform);
    }
}
