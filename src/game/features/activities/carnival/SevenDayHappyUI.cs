/*
 * Shows the carnival's days, the tasks of the selected day and the boxes for points. It holds
 * little state beyond the selected day: whatever changes in SevenDayHappyDataMgr raises an event,
 * and Refresh draws everything again from there. A tap on a day goes through OnClickDay to
 * ShowDayInfo, which rebuilds tabs and rows. Claims from rows and boxes only send a request
 * through WelfareNetMgr, and the view changes when the manager announces new data.
 */
namespace Holm.Game;

/// <summary>The carnival: a tab for each day, its tasks, and the boxes that their points open.</summary>
[Template("SevenDayHappyUI")]
public sealed partial class SevenDayHappyUI : UIWindow, IEventWindow
{
    private const ActivityType Type = ActivityType.ACTIVITY_TYPE_CARNIVAL;
    private const int Days = 7;

    private List<SevenDayHappyUIDayItem>? m_dayItemList;
    private List<SevenDayHappyUITaskItem>? m_taskItemList;
    private List<SevenDayHappyUITaskRewardItem>? m_taskRewardItemList;
    private int m_curSelectDay = 1;

    public ActivityType? Event => Type;

    private static SevenDayHappyDataMgr Carnival => SevenDayHappyDataMgr.Instance;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>
    /// Days count from 1 while the tab list counts from 0, so tab i stands for day i + 1. A day
    /// without tasks gives an empty list of rows.
    /// </summary>
    public void ShowDayInfo(int day)
    {
        m_curSelectDay = day;
        AdjustIconNum(ref m_dayItemList, Days, m_tfDays, m_itemDay);
        for (var i = 0; i < Days; i++)
        {
            m_dayItemList[i].UpdateItem(i + 1, isSelected: i + 1 == day);
            m_dayItemList[i].BindClickEvent(OnClickDay);
        }

        var tasks = (Carnival.GetTaskIDListByDay(day) ?? []).ClaimableFirst(StateOf, static task => task);
        this.Fill(ref m_taskItemList, tasks, m_tfRows, static (row, task) => row.ShowTask(task), m_itemSevenDay);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IWelfareUI_Event.OnSevenDayDataChange, Refresh);
        AddUIEvent(IWelfareUI_Event.OnSevenDayTaskCfgChange, Refresh);
        AddUIEvent(IWelfareUI_Event.OnSevenDaySubTaskCfgChange, Refresh);
        AddUIEvent(IWelfareUI_Event.OnSevenDayTaskCntAwardCfgChange, Refresh);
    }

    protected override void OnCreate()
    {
        // Opens on today's tab. The clamp turns 0, the value before any data, into day 1, and a
        // day past the week, such as 9, into 7.
        m_curSelectDay = Math.Clamp((int)Carnival.CurDay, 1, Days);
        Refresh();
        m_textTime.RunTo(
            Carnival.EndTime,
            static () => EventWindows.End([Type]),
            static left => TimeUtil.GetFormatTime(left, FormatTimeType.DayHourMinType, " : ")
        );
        OfferLooks.PlayOpening();
    }

    /// <summary>
    /// Sent on destruction, so it reaches listeners however the window came to close.
    /// </summary>
    protected override void OnDestroy() => GameEvent.Get<IWelfareUI>().OnSevenDayClose();

    /// <summary>
    /// A missing step or missing data leaves both flags false, so the task counts as neither
    /// claimed nor reached.
    /// </summary>
    private static ClaimState StateOf(int task)
    {
        var data = Carnival.GetSubTaskCfg(task) is { } step ? Carnival.GetTaskDataEntry(step.TaskSubID) : null;
        return ClaimButton.StateOf(data?.HaveDrawn == 1, data is { CompleteTime: not 0 });
    }

    private void Refresh()
    {
        ShowDayInfo(m_curSelectDay);

        var boxes = Carnival.GetTaskCntAwardList();
        AdjustIconNum(ref m_taskRewardItemList, boxes.Count, m_tfBoxNode, m_itemBox);
        // Boxes stand at equal distances whatever they cost: four of them sit at 0.25, 0.5, 0.75
        // and 1. The slider's fill therefore comes from StepBar with the thresholds, not from
        // points divided by the highest one.
        for (var i = 0; i < boxes.Count; i++)
            m_taskRewardItemList[i].SetValue((i + 1f) / boxes.Count, boxes[i]);
        m_textActiveNum.text = $"{Carnival.TaskPoint}";
        m_sliderTask.Set(StepBar.Fill(Carnival.TaskPoint, boxes.Select(box => (long)box.NeedPoint)), "");
    }

    private void OnClickDay(SevenDayHappyUIDayItem tab)
    {
        // Days still to come cannot be opened; their tabs show m_goClose by the same comparison.
        if (tab.Day > Carnival.CurDay)
            return;
        ShowDayInfo(tab.Day);
        // Back to the top, but only after a tap; a Refresh caused by new data leaves the player's
        // scroll position alone.
        m_scrollList.verticalNormalizedPosition = 1;
    }

    private void OnClickCloseBtn() => Close();
}

[Template("SevenDayHappyUI/m_itemDay")]
public sealed partial class SevenDayHappyUIDayItem : UIEventItem<SevenDayHappyUIDayItem>
{
    public int Day { get; private set; }

    public void UpdateItem(int day, bool isSelected)
    {
        Day = day;
        sceneObject.name = $"day{day}";
        m_textDay.text = G.R(Texts.Events.Day, day);
        m_goSelect.SetActive(isSelected);
        m_goClose.SetActive(day > SevenDayHappyDataMgr.Instance.CurDay);
        ShowDot(m_goRedNote, () => SevenDayHappyDataMgr.Instance.CheckDayTaskRed(day));
    }
}

public sealed class SevenDayHappyUITaskItem : TaskRow
{
    /// <summary>
    /// The step last shown, kept because OnClaim needs both of its IDs.
    /// </summary>
    private CSCarnivalSubTaskCfgEntry m_subCfg = new();

    private static SevenDayHappyDataMgr Carnival => SevenDayHappyDataMgr.Instance;

    public void ShowTask(int taskId)
    {
        // Without a step the row logs the task and returns early, so its former contents and
        // m_subCfg stay as they were.
        if (Carnival.GetSubTaskCfg(taskId) is not { } step)
        {
            DLogger.Error("{0}", G.R(Texts.Events.NoSubTask, taskId));
            return;
        }
        m_subCfg = step;
        // A step that the server has not reported yet is shown from an empty entry: no progress,
        // not reached, not claimed.
        var data = Carnival.GetTaskDataEntry(step.TaskSubID) ?? new CSCarnivalTaskDataEntry();
        // Caps the count for display, so 7 of 5 reads as 5/5 and takes the colour for a full
        // count.
        var progress = Math.Min(data.Progress, step.MaxProgress);
        var colour = progress == step.MaxProgress ? "#5A9C2E" : "#876243";
        var numbers = step.MaxProgress == 0 ? "" : $" <color={colour}>({progress}/{step.MaxProgress})</color>";

        var goal = Carnival.GetTaskCfg(taskId)?.TaskTitle + numbers;
        // The numbers are already inside the goal's words, hence hasNumbers is false and the bar
        // shows none. Reached follows CompleteTime, not the progress.
        ShowTask(goal, progress, step.MaxProgress, data.HaveDrawn != 0, data.CompleteTime != 0, step.JumpWin, hasNumbers: false);
        ShowRewards(step.TaskBootyList);
        ShowPoints(step.TaskPoint);
    }

    protected override void OnClaim()
    {
        // Sends nothing for a day that has not come, nor for a task without a config, as null <=
        // CurDay is false.
        if (Carnival.GetTaskCfg((int)m_subCfg.TaskID)?.Days <= Carnival.CurDay)
            WelfareNetMgr.Instance.ReqDrawnCarnivalTaskAward(m_subCfg.TaskID, m_subCfg.TaskSubID);
    }
}

[Template("SevenDayHappyUI/m_itemBox")]
public sealed partial class SevenDayHappyUITaskRewardItem : UIWindowWidget
{
    private OrderSingleItem m_reward = null!;

    /// <summary>It stands at a part of the bar's length.</summary>
    public void SetValue(float at, CSCarnivalTaskCntAwardEntry cfg)
    {
        sceneObject.name = $"box{cfg.NeedPoint}";
        // Equal anchors pin the box to one point of its parent, so it keeps its place when the
        // bar's width changes.
        transform.anchorMin = transform.anchorMax = new Vector2(at, 0.5f);
        m_textNum.text = $"{cfg.NeedPoint}";

        var state = SevenDayHappyDataMgr.Instance.GetTaskCntAward((uint)cfg.NeedPoint);
        // Due means reached and not yet taken. A box without a record is neither, so it gets no
        // claim handler.
        var isDue = state is { CompleteTime: not 0, HaveDrawn: 0 };
        m_goReached.SetActive(state is { CompleteTime: not 0 });
        m_reward.InitData(cfg.BootyList, isDue ? () => WelfareNetMgr.Instance.ReqDrawnCarnivalTaskCntAward(cfg.NeedPoint) : null);
        m_reward.SetGetState(isDue, state is { HaveDrawn: not 0 });
    }

    protected override void BindMemberProperty() => m_reward = CreateWidget<OrderSingleItem>(m_itemReward)!;
}
