/*
 * Shows an item's description and a row for each usable way to get it. Initdata fills the window
 * and hands every row its way and the opener's callback. A press on a row's button runs Go, which
 * checks the way, calls back, closes the window and then jumps.
 */
namespace Holm.Game;

/// <summary>Explains an item in a few words and leads to where more of it is found.</summary>
[Template("GetItemTipsUI")]
public sealed partial class GetItemTipsUI : UIWindow
{
    private RewardItem m_rewarditem = null!;
    private List<GetitemTipsItem>? m_getitemTipsItems;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>The callback runs before the player is led away.</summary>
    public void Initdata(BootyBaseShowData item, Action? closecallback = null)
    {
        m_rewarditem.InitItem(item);
        m_textTitle.text = item.ItemName;
        UICommonCfg.SetStage(m_imgStage, item.Quality);
        m_textitemDesc.text = item.Des;

        // An item without configuration or list of ways gives an empty array, which hides the
        // whole section. The pattern also drops ways whose own configuration is missing, so the
        // rows below are never null.
        var ways = (ItemConfigDataMgr.Instance.GetItemConfig(item.ItemId)?.GetWayList ?? [])
            .Select(ItemConfigMgr.Instance.GetGetGoodsWayConfig)
            .Where(static way => way is { EventType: not 0 })
            .ToArray();
        m_goWays.SetActive(ways.Length > 0);
        this.Fill(ref m_getitemTipsItems, ways, m_tfContent, (cell, row) => cell.InitItem(row!, closecallback));
    }

    public void Initdata(uint ItemID, int num, Action? closecallback = null)
    {
        // An unknown ID is logged and leaves the contents of the window as they were.
        if (ItemConfigDataMgr.Instance.GetItemConfig(ItemID) == null)
            DLogger.Error("get  ItemConfig failed, ItemID: {0}", ItemID);
        else
            Initdata(BootyHelper.GetBaseShowData(ItemID, num), closecallback);
    }

    /// <summary>
    /// Initdata writes to this widget, so it must be created before the window is filled.
    /// </summary>
    protected override void BindMemberProperty() => m_rewarditem = CreateWidgetByType<RewardItem>(m_tfRewardNode)!;

    private void OnClickCloseBtn() => Close();
}

/// <summary>One way to get an item.</summary>
[Template("GetitemTipsItem")]
public sealed partial class GetitemTipsItem : UIEventItem<GetitemTipsItem>
{
    private uint m_taskJump;
    private Action? m_closecallback;

    public void InitItem(GetGoodsWayConfig way, Action? closecallback)
    {
        (m_taskJump, m_closecallback) = (way.WayId, closecallback);
        m_textDesc.text = way.WayName;
        // Asked without tips, since filling the rows shouldn't raise messages. The button only
        // shows the answer here; Go asks again.
        m_btngo.IsPromising = UIJumpMgr.Instance.CanJump(way.WayId, showTips: false);
    }

    protected override void RegisterEvent() => m_btngo.onClick.AddListener(Go);

    private void Go()
    {
        // The state may have changed since the row was filled, and this time the player is told
        // why the way is barred. A refusal leaves the window open and the callback uncalled.
        if (!UIJumpMgr.Instance.CanJump(m_taskJump, showTips: true))
            return;
        m_closecallback?.Invoke();
        UISys.Mgr.CloseWindow<GetItemTipsUI>();
        UIJumpMgr.Instance.JumpUI(m_taskJump);
        GameEvent.Get<ICommUI>().CloseGetItemTipsUI();
    }
}
