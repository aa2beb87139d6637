/*
 * Lists the days of a sign-in cycle, each with a normal reward and a high one that counts only
 * after a purchase. Refresh runs on creation and on each data event: it sets the head, makes one
 * row per configured day and scrolls towards the day that can be signed. Each row turns its day's
 * state into one of two buttons, for signing in or for paying to make up a missed day. Both send
 * the same request, and the rows change only when new data arrives.
 */
namespace Holm.Game;

/// <summary>The week of signing in: a reward for each day, and a second one for those who unlock it.</summary>
[Template("SevenDayLoginPage")]
public sealed partial class SevenDayLoginPage : ChildPageBase
{
    private List<SevenDayLoginItem>? m_signActItems;

    private static WelfareDataMgr Welfare => WelfareDataMgr.Instance;

    protected override void RegisterEvent() => AddUIEvent(IWelfareUI_Event.OnSevenDayLoginDataUpdata, Refresh);

    protected override void OnCreate() => Refresh();

    private void Refresh()
    {
        // Until a cycle is known, the page is left as it stands.
        if (Welfare.SignCfg is not { } cycle)
            return;
        m_btnBuy.SetGoods(cycle.GoodsID);
        m_btnBuy.sceneObject.SetActive(!Welfare.CycleLoginIsPay);
        m_goUnLockTitle.SetActive(Welfare.CycleLoginIsPay);
        m_textHeadline.text = G.R(Texts.Events.DaysSignedIn, Welfare.SignCnt);
        m_textTime.CountTo((long)Welfare.EndTime);

        // The number of rows follows CfgCnt, and the loop below uses the row number as an index
        // into CfgList, so the list must hold at least that many entries.
        AdjustIconNum(ref m_signActItems, (int)cycle.CfgCnt, m_tfRows, m_itemSignAct);
        for (var i = 0; i < m_signActItems.Count; i++)
            m_signActItems[i].Init(cycle.CfgList[i], Welfare.CycleLoginIsPay);
        // Day 1 is at the top anyway. For day 4 of 7, three rows lie above it, so 3/7 of the list
        // is passed on.
        if (Welfare.CanSignDay > 1)
            ScrollTo((Welfare.CanSignDay - 1f) / cycle.CfgCnt);
    }

    /// <summary>
    /// Takes the share of the list that should lie above the view. The layout is rebuilt first
    /// because the rows may just have changed, and their height would be out of date. With rows of
    /// 700 and a view of 400, 300 can be scrolled: a share of 1/7 is 100, giving 1 - 100/300, about
    /// 0.67, where 1 is the top. Shares beyond the end stop at 0, and a list that fits isn't moved.
    /// </summary>
    private void ScrollTo(float partOfRows)
    {
        LayoutRebuilder.ForceRebuildLayoutImmediate(transform);
        var way = m_tfRows.rect.height - m_scrollList.viewport.rect.height;
        if (way > 0)
            m_scrollList.verticalNormalizedPosition = 1 - Math.Min(partOfRows * m_tfRows.rect.height / way, 1);
    }

    private void OnClickBuyBtn() => Offers.Buy(Welfare.SignCfg?.GoodsID ?? 0);
}

[Template("SevenDayLoginPage/m_itemSignAct")]
public sealed partial class SevenDayLoginItem : UIWindowWidget
{
    /// <summary>
    /// These are the DangweiID values by which Line finds a day's two rewards.
    /// </summary>
    private const int NormalLine = 1;
    private const int HighLine = 2;

    private CSCycleLoginActCfgEntry m_entry = null!;
    private OrderSingleItem m_normalItem = null!;
    private OrderSingleItem m_highItem = null!;

    public void Init(CSCycleLoginActCfgEntry day, bool hasHighLine)
    {
        m_entry = day;
        sceneObject.name = $"day{day.LoginDay}";
        m_textTitle.text = G.R(Texts.Events.Day, TextConfigMgr.Instance.OneNumToChinese(day.LoginDay));

        var state = WelfareDataMgr.Instance.GetCycleLoginCfgState(day);
        // States are compared by their enum order, and any beyond this one is unknown. The row
        // then keeps its name and title, but its rewards and buttons aren't touched.
        if (state > CycleLoginActSignState.CYCLE_LOGIN_STATE_CAN_RESIGN)
        {
            DLogger.EditorFatal("错误的签到状态类型");
            return;
        }
        var isDone = state == CycleLoginActSignState.CYCLE_LOGIN_STATE_DONE;
        m_normalItem.InitData(Line(NormalLine));
        m_normalItem.SetGetState(false, isDone);
        m_highItem.InitData(Line(HighLine));
        // A signed day counts as taken on the high line only if that line has been unlocked.
        m_highItem.SetGetState(false, isDone && hasHighLine, hasHighLine);

        var isMissed = state == CycleLoginActSignState.CYCLE_LOGIN_STATE_CAN_RESIGN;
        var isToday = state == CycleLoginActSignState.CYCLE_LOGIN_STATE_CAN_SIGN;
        // Exactly one of the two buttons shows: the paid one for a missed day, the plain one for
        // days that are done, due or still to come.
        m_btnBuySign.sceneObject.SetActive(isMissed);
        m_btnBuySign.SetCost((CurrencyType)day.ReSignMoneyType, day.ReSignMoneyNum);
        m_btnSign.sceneObject.SetActive(!isMissed);
        m_btnSign.SetState(ClaimButton.StateOf(isDone, isToday), isToday ? G.R(Texts.Shop.SignIn) : G.R(Texts.Events.NotOpenYet));
    }

    protected override void BindMemberProperty()
    {
        m_normalItem = CreateWidget<OrderSingleItem>(m_itemNormal)!;
        m_highItem = CreateWidget<OrderSingleItem>(m_itemHigh)!;
    }

    /// <summary>
    /// Only the first DangweiCnt entries are valid, so the rest are cut off before the search. A
    /// day without such a line gives null.
    /// </summary>
    private CSBootyAwardList? Line(int id) =>
        m_entry.DangweiList.Take((int)m_entry.DangweiCnt).FirstOrDefault(line => line.DangweiID == id)?.BootyAwardList;

    /// <summary>
    /// The button also shows on days that are done or not yet open, so its state is checked before
    /// anything is sent.
    /// </summary>
    private void OnClickSignBtn()
    {
        if (m_btnSign.State == ClaimState.Claim)
            WelfareNetMgr.Instance.SignInDailyReq(m_entry.LoginDay);
    }

    /// <summary>
    /// The request is the same as for a free sign-in and names only the day; the price is merely
    /// checked here beforehand.
    /// </summary>
    private void OnClickBuySignBtn()
    {
        if (ActorHelper.CheckCurrencyEnough((CurrencyType)m_entry.ReSignMoneyType, m_entry.ReSignMoneyNum))
            WelfareNetMgr.Instance.SignInDailyReq(m_entry.LoginDay);
    }
}
