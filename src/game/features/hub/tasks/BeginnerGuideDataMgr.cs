/*
 * Keeps the table of beginner tasks and the current task as the server sends them, and carries the
 * player's requests back. BeginnerGuideNetMgr passes incoming messages to BeginnerGuideDataMgr,
 * which stores clones and raises RefreshGuideTaskData for the windows that read it. The table and
 * the task arrive separately, so CurTaskCfg is null until both are there and match.
 */
namespace Holm.Game;

/// <summary>The chain of tasks that leads a new player, one at a time.</summary>
public sealed class BeginnerGuideDataMgr : BaseLogicSys<BeginnerGuideDataMgr>
{
    private readonly Dictionary<int, CSNewGuidTaskCfgEntry> m_taskCfgDict = [];

    /// <summary>
    /// Null before the first task arrives, after a logout and once the last reward is taken.
    /// </summary>
    public CSNotifyNewGuidTaskData? GetCurGuideTaskData { get; private set; }

    /// <summary>What the current task is; null without one.</summary>
    public CSNewGuidTaskCfgEntry? CurTaskCfg => GetCurGuideTaskData is { } task ? GetTaskInfoById(task.TaskID) : null;

    /// <summary>The progress that windows show: a finished task may name its own.</summary>
    public int ShownProgress =>
        CurTaskCfg is { ShowProgress: > 0 } cfg && GetCurGuideTaskData!.CompleteTime != 0
            ? cfg.ShowProgress
            : GetCurGuideTaskData?.CurProgress ?? 0;

    /// <summary>The day's first look was reported since the login.</summary>
    public bool Clicked { get; private set; }

    public override void OnRoleLogout() => ClearTaskData();

    public void UpdateNewGuideTaskCfg(CSNotifyNewGuidTaskCfg data)
    {
        // Replaces the whole table. Only the first TaskDataCnt entries count, and of two with the
        // same TaskID the first stays. No event is raised, so windows see the change at their next
        // refresh.
        m_taskCfgDict.Clear();
        foreach (var entry in data.TaskDataList.Take(data.TaskDataCnt))
            m_taskCfgDict.TryAdd(entry.TaskID, ProtoUtil.Clone(entry));
    }

    public void UpdateNewGuideTaskData(CSNotifyNewGuidTaskData data)
    {
        // Stored before the event, because the listeners read it back from here.
        GetCurGuideTaskData = ProtoUtil.Clone(data);
        GameEvent.Get<IGuideTaskUI>().RefreshGuideTaskData();
    }

    public CSNewGuidTaskCfgEntry? GetTaskInfoById(int taskId) => m_taskCfgDict.GetValueOrDefault(taskId);

    /// <summary>
    /// True between finishing and collecting: CompleteTime is set and HaveReceive is still 0.
    /// </summary>
    public bool CheckTaskAwardIsHave() => CurTaskCfg != null && GetCurGuideTaskData is { CompleteTime: not 0, HaveReceive: 0 };

    /// <summary>
    /// Goes by the server's last message, which a look doesn't change by itself; Clicked bridges
    /// the gap.
    /// </summary>
    public bool IsTodayFirstClick() => GetCurGuideTaskData is { IsClick: not 1 };

    public void UpdateClickState(bool clicked) => Clicked = clicked;

    public void ClearTaskData()
    {
        m_taskCfgDict.Clear();
        GetCurGuideTaskData = null;
        Clicked = false;
    }
}

public sealed class BeginnerGuideNetMgr : DataCenterModule<BeginnerGuideNetMgr>
{
    private static BeginnerGuideDataMgr Tasks => BeginnerGuideDataMgr.Instance;

    public override void Init()
    {
        Net.On<CSNotifyNewGuidTaskCfg>(static data => Tasks.UpdateNewGuideTaskCfg(data));
        Net.On<CSNotifyNewGuidTaskData>(static data => Tasks.UpdateNewGuideTaskData(data));
    }

    public void NewGuideTaskRewardReq(int taskId) =>
        Net.Ask<CSRecvNewGuideTaskAwardRes>(new CSRecvNewGuideTaskAwardReq { TaskID = taskId }, NewGuideTaskRewardRes);

    /// <summary>Counts as a look even when the server refuses.</summary>
    public void NewGuideTaskClickReq(byte reserve) =>
        Net.Ask<CSClickNewGuideTaskRes>(new CSClickNewGuideTaskReq { Reserve = reserve }, static _ => OnLooked(), failed: OnLooked);

    private static void NewGuideTaskRewardRes(CSRecvNewGuideTaskAwardRes reply)
    {
        // After the last task the strip is hidden and the data dropped; otherwise the current task
        // stays until the server sends another. The rewards are shown in both cases.
        if (reply.IsLast != 0)
        {
            GameEvent.Get<IGuideTaskUI>().HideGuideTaskBtn(true);
            Tasks.ClearTaskData();
        }
        BootyHelper.ShowRewards(reply.BootyAwardList);
    }

    private static void OnLooked()
    {
        // Set before the dots are marked, so that they are judged by the new state.
        Tasks.UpdateClickState(true);
        RedDots.MarkAllDue();
    }
}
