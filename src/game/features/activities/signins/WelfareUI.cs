/*
 * Shows the festival's sign-in days on a tab of the welfare window, or an empty notice while the
 * festival is closed. WelfareUI makes the tab when it is created, and ContinuouLoginUI fills one
 * item for each configured day and fills them again on UpdataFestivalSignData. An item takes its
 * state from WelfareDataMgr and sends its claim through WelfareNetMgr.
 */
namespace Holm.Game;

/// <summary>A tab for each welfare activity that is open when the window is; the festival is the only one that has a page here.</summary>
[Template("WelfareUI")]
public sealed partial class WelfareUI : UIWindow, IEventWindow
{
    private const int Festival = (int)WelfareType.Welfare_ContinueLogin;

    private SwitchPageMgr m_switchPageMgr = null!;

    public ActivityType? Event => ActivityType.ACTIVITY_TYPE_FESTIVAL_SIGN;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>
    /// Does nothing for a type without a tab, which includes the festival when it was closed as the
    /// window was created. OnCreate must have run first.
    /// </summary>
    public void Init(WelfareType type)
    {
        if (CheckIsOpen(type))
            m_switchPageMgr.SwichPage((int)type);
    }

    public bool CheckIsOpen(WelfareType type) => m_switchPageMgr.GetTabById((int)type) != null;

    protected override void OnCreate()
    {
        m_switchPageMgr = new SwitchPageMgr(m_tfTabNode, m_tfActivityPanel, this);
        var isOpen = ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_FESTIVAL_SIGN);
        m_goEmpty.SetActive(!isOpen);
        // Leaves before a page is bound, so no tab exists. The festival's opening is checked only
        // here, not again while the window is up.
        if (!isOpen)
            return;
        m_switchPageMgr.BindChildPage<ContinuouLoginUI>(Festival, Texts.Events.TabSignIn);
        m_switchPageMgr.CreatTab<FootTab>(Festival);
        m_switchPageMgr.SetTabRedNode(Festival, WelfareDataMgr.Instance.IsNeedFestivalSignRed);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>The days of the festival.</summary>
[Template("ContinuouLoginUI")]
public sealed partial class ContinuouLoginUI : ChildPageBase
{
    private List<ContinuouLoginUIItem>? m_itemList;

    public void Refresh()
    {
        // Sorted into a new list, which leaves the order of FestivalSignActCfgList alone.
        var days = WelfareDataMgr.Instance.FestivalSignActCfgList.OrderBy(day => day.Days).ToList();
        this.Fill(ref m_itemList, days, m_tfDays, static (row, day) => row.SetValue(day), m_itemLogin);
    }

    protected override void RegisterEvent() => AddUIEvent(IWelfareUI_Event.UpdataFestivalSignData, Refresh);

    protected override void OnCreate()
    {
        // Set once, since Refresh redraws only the days. An activity without an entry counts to 0.
        m_textTime.CountTo(ActivityDataMgr.Instance.GetActivityEntry(ActivityType.ACTIVITY_TYPE_FESTIVAL_SIGN)?.EndTime ?? 0);
        Refresh();
    }
}

[Template("ContinuouLoginUI/m_itemLogin")]
public sealed partial class ContinuouLoginUIItem : UIWindowWidget
{
    private List<RewardItem>? m_itemList;
    private uint m_curDays;

    public void SetValue(CSFestivalSignActCfgEntry entry)
    {
        m_curDays = entry.Days;
        sceneObject.name = $"day{entry.Days}";
        m_textNumber.text = $"{entry.Days}";
        m_textDay.text = entry.Title;

        var state = (SignInStateType)WelfareDataMgr.Instance.GetFestivalSignStateByDay(entry.Days);
        // A state that is neither done nor claimable makes both false.
        var (isTaken, isDue) = (state == SignInStateType.SIGNIN_STATE_DONE, state == SignInStateType.SIGNIN_STATE_CAN);
        m_btnTake.SetState(ClaimButton.StateOf(isTaken, isDue), G.R(Texts.Missions.Claim));
        DayLooks.Paint(m_go, isTaken, isDue);
        this.ShowRewards(ref m_itemList, entry.BootyAwardList, m_tfRewards);
        // Has to follow ShowRewards, which fills m_itemList. On a due day pressing a reward does
        // the same as the button.
        if (isDue)
            m_itemList.ForEach(cell => cell.BindClickEvent(_ => OnClickTakeBtn()));
    }

    private void OnClickTakeBtn()
    {
        // Reached from the button and from the reward cells. Judges by the button's state at the
        // moment of the click, and any state but Claim only brings a tip naming the day.
        if (m_btnTake.State == ClaimState.Claim)
            WelfareNetMgr.Instance.SendFestivalSignActSignReq(m_curDays);
        else
            UIManager.ShowTipMsg(Texts.Events.LogInDays, m_curDays);
    }
}
