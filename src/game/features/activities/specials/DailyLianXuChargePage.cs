/*
 * Shows the top-up tiers as tabs and, for the chosen one, a progress bar with rewards for several
 * days above a list of single days. OnCreate copies the tiers from WelfareDataMgr and chooses the
 * first tab; each choice runs Refresh, as does each RefreshLianXuCharge event. Refresh hands the
 * config entries to two kinds of cells, which ask WelfareDataMgr how the player stands and send
 * claims through WelfareNetMgr. Claims change nothing here: the display follows when new data
 * raises the event.
 */
namespace Holm.Game;

/// <summary>Rewards for topping up day after day: a tab for each amount, with its days and the rewards for several of them.</summary>
[Template("DailyLianXuChargePage")]
public sealed partial class DailyLianXuChargePage : ChildPageBase
{
    /// <summary>
    /// Position i here belongs to tab i, so both must be built from the same sequence. The list is
    /// copied once in OnCreate, and Refresh doesn't rebuild it.
    /// </summary>
    private List<int> m_tiers = [];
    private TabRow<SwitchTabItem> m_tabs = null!;
    private List<DailyLianXuChargeProcessItem>? m_totalLianXuChargeItems;
    private List<DailyLianXuChargeItem>? m_lianXuChargeItems;

    private static WelfareDataMgr Welfare => WelfareDataMgr.Instance;

    protected override void RegisterEvent() => AddUIEvent(IWelfareUI_Event.RefreshLianXuCharge, Refresh);

    protected override void OnCreate()
    {
        m_tiers = [.. Welfare.GetLianXuChargeCfgDic().Keys];
        m_tabs = TabRow.Create<SwitchTabItem>(
            this,
            m_tfDanWeiTabNode,
            m_tiers.Select(tier => G.R(Texts.Events.PriceInDiamonds, tier)),
            OnChoose,
            -1
        );
        // Must come after m_tiers and m_tabs are set, since OnChoose leads to Refresh, which reads
        // both. OnCreate has no Refresh of its own.
        m_tabs.Choose(0);
    }

    private void OnChoose(int tab)
    {
        Refresh();
        // 1 is the top of the list. Only a choice of tab scrolls, so a data event leaves the
        // player's place alone.
        m_tfRows.GetComponentInParent<ScrollRect>()!.verticalNormalizedPosition = 1;
    }

    private void Refresh()
    {
        m_textTime.CountTo(Welfare.LianxuKJEndTime);
        m_tabs.Refresh(i => Welfare.CheckCanAwardByDangWei(m_tiers[i]));
        // With no tiers or an index out of range this gives 0, and the lookup below then ends the
        // method unless a tier 0 exists.
        var tier = m_tiers.ElementAtOrDefault(m_tabs.Current);
        if (Welfare.GetLianXuChargeListByDangWei(tier) is not { } entries)
            return;

        var daysDone = Welfare.CheckDaysByDangWei(tier);
        // A float, so that the divisions below keep their fraction, and at least 1, so that a tier
        // without rewards for several days doesn't divide by zero. With 3 days done and the last
        // such reward on day 6, the bar stands at 0.5.
        float lastDay = Math.Max(Welfare.GetFinalDay(tier), 1);
        m_textTotalDay.text = $"{daysDone}";
        m_progress.Set(daysDone / lastDay, "");

        // An entry can carry a reward for its own day, one for the number of days reached, or
        // both, so the same entry may appear here and among the rows below. The cells sit at
        // DayIdx / lastDay, the same scale as the bar.
        var milestones = entries.FindAll(entry => entry.DaysBootyAwardList.AwardItemCnt > 0);
        this.Fill(
            ref m_totalLianXuChargeItems,
            milestones,
            m_tfInfoNode,
            (cell, row) => cell.Init(row, row.DayIdx / lastDay),
            m_itemProgress
        );

        // False sorts before true, so days that are claimed or missed sink to the end, and each
        // half runs by day. With day 1 claimed, day 2 missed and days 3 and 4 still ahead, the
        // order is 3, 4, 1, 2.
        var days = entries
            .Where(entry => entry.BootyAwardList.AwardItemCnt > 0)
            .OrderBy(entry => (Welfare.CheckDailyHasAward(entry) || Welfare.CheckDayIsDied(entry), entry.DayIdx))
            .ToList();
        this.Fill(ref m_lianXuChargeItems, days, m_tfRows, (cell, row) => cell.Init(row), m_itemAward);
    }

    private void OnClickRuleBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.Events.TopUpRules));
}

public sealed class DailyLianXuChargeItem : GoalRow
{
    private CSLianXuKJActCfgEntry m_actCfgEntry = null!;

    private static WelfareDataMgr Welfare => WelfareDataMgr.Instance;

    public void Init(CSLianXuKJActCfgEntry day)
    {
        m_actCfgEntry = day;
        sceneObject.name = $"day{day.DayIdx}";
        ShowRewards(day.BootyAwardList);

        var (state, caption) = StateOf(day);
        ShowGoal(day.DangweiDesc, Welfare.CheckDayHasChargeValue(day), day.Diamond, state, caption: caption);
    }

    /// <summary>
    /// The order of the tests matters. A missed day has too small a top-up as well, so it must be
    /// caught before the test that offers to top up. With three days open and nothing to claim, too
    /// little on day 2 means missed, while too little on day 3 still leads to the shop. What passes
    /// all the tests counts as claimed.
    /// </summary>
    private static (ClaimState State, TextDefine Caption) StateOf(CSLianXuKJActCfgEntry day)
    {
        if (!Welfare.CheckDayIsOpen(day))
            return (ClaimState.Locked, Texts.Events.NotOpenYet);
        if (Welfare.CheckDayCanAward(day))
            return (ClaimState.Claim, Texts.Events.Claim);
        if (Welfare.CheckDayIsDied(day))
            return (ClaimState.Locked, Texts.Events.DayMissed);
        if (!Welfare.CheckDayHasCharge(day))
            return (ClaimState.Go, Texts.Events.TopUp);
        return (ClaimState.Done, Texts.Missions.Claimed);
    }

    /// <summary>
    /// True asks for the day's own reward; DailyLianXuChargeProcessItem sends false for the reward
    /// for several days.
    /// </summary>
    protected override void OnClaim() => WelfareNetMgr.Instance.LianXuAwardReq(true, m_actCfgEntry.DayIdx, m_actCfgEntry.Diamond);

    protected override void OnGo() => GameEvent.Get<IShopUI>().ShowQuickBuyUI();

    /// <summary>
    /// Days not yet open are locked too, but only a missed one gets a message.
    /// </summary>
    protected override void OnLocked()
    {
        if (Welfare.CheckDayIsDied(m_actCfgEntry))
            UIManager.ShowTipMsg(Texts.Events.DayMissed);
    }
}

/// <summary>The reward for so many days.</summary>
[Template("DailyLianXuChargePage/m_itemProgress")]
public sealed partial class DailyLianXuChargeProcessItem : UIWindowWidget
{
    private OrderSingleItem m_rewardItem = null!;

    public void Init(CSLianXuKJActCfgEntry entry, float at)
    {
        sceneObject.name = $"days{entry.DayIdx}";
        // Both anchors on one point pin the cell at that share of its parent's width without
        // stretching it: day 3 of 6 sits in the middle.
        transform.anchorMin = transform.anchorMax = new Vector2(at, 0.5f);
        m_textDay.text = G.R(Texts.Events.TopUpDay, entry.DayIdx);
        // Only a reward that is due gets a click action; otherwise null is passed.
        var isDue = WelfareDataMgr.Instance.CheckCanGetTotalAward(entry.Diamond, entry.DayIdx);
        m_rewardItem.InitData(
            entry.DaysBootyAwardList,
            isDue ? () => WelfareNetMgr.Instance.LianXuAwardReq(false, entry.DayIdx, entry.Diamond) : null
        );
        m_rewardItem.SetGetState(isDue, WelfareDataMgr.Instance.CheckTotalHasAward(entry.Diamond, entry.DayIdx));
    }

    protected override void BindMemberProperty() => m_rewardItem = CreateWidget<OrderSingleItem>(m_itemReward)!;
}
