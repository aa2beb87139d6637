/*
 * Lists the celebration's tasks and packs in two recycled scroll lists. Both pages build their
 * list in OnCreate and answer their data event by setting the item count again, while the rows
 * fetch their entry by index through the callback given to Init. A row keeps the entry it was last
 * given, and its click handler chooses the XFCFNetMgr request from it. New state comes back
 * through the events, not from the click.
 */
namespace Holm.Game;

/// <summary>The celebration's tasks of the day.</summary>
[Template("XFCFTaskLiftPage")]
public sealed partial class XFCFTaskLiftPage : XFCFPageBase
{
    private UIRecycleListWidget<XFCFTaskItem> m_loopTaskItems = null!;

    public void Refresh() => m_loopTaskItems.SetItemCount(Party.TaskDataList.Count, true);

    protected override void RegisterEvent() => AddUIEvent(IXFCFUI_Event.XFCFTaskDataChanged, Refresh);

    protected override void OnCreate()
    {
        m_loopTaskItems = CreateWidget<UIRecycleListWidget<XFCFTaskItem>>(m_scrollList.sceneObject)!;
        m_loopTaskItems.Init(Party.TaskDataList.Count, m_itemTask, static (row, i) => row.RefreshTaskItem(Party.TaskDataList[i]));
    }
}

public sealed class XFCFTaskItem : TaskRow
{
    private XFCFTaskData m_taskData = null!;

    public void RefreshTaskItem(XFCFTaskData task)
    {
        m_taskData = task;
        // Progress counts as 0 while the task has no data yet, so a goal of 10 ends in "(0/10)".
        var (cfg, progress) = (task.Cfg, task.Data?.Progress ?? 0);
        var goal = $"{cfg.TaskDesc} ({progress}/{cfg.MaxProgress})";
        ShowTask(goal, progress, cfg.MaxProgress, task.HaveDrawn, task.IsComplete, cfg.JumpID, hasNumbers: false);
        ShowRewards(cfg.BootyAwardList);
    }

    protected override void OnClaim()
    {
        // Rows are recycled, so the task is the one from the last RefreshTaskItem; one that isn't
        // achieved sends nothing.
        if (m_taskData.IsAchieve)
            XFCFNetMgr.Instance.SendImmortalCelebrationTaskReq(m_taskData.Cfg.TaskID, m_taskData.Cfg.Stage);
    }
}

/// <summary>The celebration's packs.</summary>
[Template("XFCFGiftPage")]
public sealed partial class XFCFGiftPage : XFCFPageBase
{
    private readonly ShelfOrder m_order = new();
    private UIRecycleListWidget<XFCFGiftItem> m_loopGiftItems = null!;
    private List<uint> m_ranks = [];

    public void Refresh()
    {
        // Sorting comes before the count, since the row callback indexes m_ranks and the two must
        // agree.
        SortGifts();
        m_loopGiftItems.SetItemCount(m_ranks.Count, true);
    }

    protected override void RegisterEvent() => AddUIEvent(IXFCFUI_Event.XFCFGiftDataChanged, Refresh);

    protected override void OnCreate()
    {
        m_loopGiftItems = CreateWidget<UIRecycleListWidget<XFCFGiftItem>>(m_scrollList.sceneObject)!;
        SortGifts();
        m_loopGiftItems.Init(m_ranks.Count, m_itemGift, (row, i) => row.Init(Party.GetRankEntry(m_ranks[i])!));
    }

    /// <summary>
    /// Hands ShelfOrder a sold-out test and the rank itself as key. The result replaces m_ranks,
    /// which the row callback reads through the field, so a new order needs no second Init.
    /// </summary>
    private void SortGifts() =>
        m_ranks = m_order.Sort(Party.GiftRanks, static rank => Party.GetRankEntry(rank)!.RemainCnt < 1, static rank => rank);
}

public sealed class XFCFGiftItem : PackRow
{
    private XFCFGiftData m_pack = null!;

    public void Init(XFCFGiftData pack)
    {
        m_pack = pack;
        var cfg = pack.Cfg;
        var limit = G.R(Texts.Events.PacksLeft, pack.RemainCnt, cfg.LimitCnt);
        var tag = G.R(pack.CostsDiamonds ? Texts.Shop.PercentLess : Texts.Weapons.Percent, cfg.ShowDiscount);
        ShowPack(cfg.GiftName, cfg.BootyAwardList, limit, cfg.ShowDiscount != 0 ? tag : null, pack.RemainCnt < 1);

        m_btnBuy.sceneObject.SetActive(pack.RemainCnt > 0);
        // A pack that costs neither diamonds nor money is free. The money price prefers what
        // Offers knows and falls back to SalePrice.
        if (pack.CostsDiamonds)
            m_btnBuy.SetCost(CurrencyType.CURRENCY_DIAMOND, cfg.SalePrice);
        else if (pack.CostsMoney)
            m_btnBuy.SetPrice(() => Offers.PriceOf(cfg.GiftID) ?? G.R(Texts.Shop.RealPrice, cfg.SalePrice));
        else
            m_btnBuy.SetFree();
    }

    protected override void OnClickBuyBtn()
    {
        // A pack for money first asks for its goods and pays on the reply; diamond and free packs
        // take one request.
        if (m_pack.CostsMoney)
            XFCFNetMgr.Instance.XianJieActGiftAwardPreReq(m_pack.Cfg.GiftRank);
        else
            XFCFNetMgr.Instance.SendImmortalCelebrationBuyGiftReq(m_pack.Cfg.GiftRank);
    }
}
