/*
 * Keeps what the server has sent about the carnival and answers the window's questions from it.
 * The Update methods take the pushes, replace or merge the stored entries, and only then raise
 * IWelfareUI events, so listeners read the new state. A task ID leads to its day and its present
 * step, and the step's TaskSubID leads on to progress and claim state. The red-dot checks follow
 * that chain, and a missing link counts as no dot.
 */
namespace Holm.Game;

/// <summary>The carnival of a role's first week: tasks by day, the points that they give, and boxes for the points.</summary>
public sealed partial class SevenDayHappyDataMgr : DataCenterModule<SevenDayHappyDataMgr>
{
    /// <summary>
    /// Keyed by TaskSubID, unlike the two config dictionaries below, which are keyed by task ID.
    /// </summary>
    private readonly Dictionary<uint, CSCarnivalTaskDataEntry> m_taskDataDic = [];
    /// <summary>
    /// Keyed by the points that a box needs, so two boxes with the same threshold would share one
    /// state.
    /// </summary>
    private readonly Dictionary<uint, CSCarnivalTaskCntEntry> m_taskCntAwardStateDic = [];
    private readonly Dictionary<int, CSCarnivalTaskCfgEntry> m_taskCfgDic = [];
    private readonly Dictionary<int, CSCarnivalSubTaskCfgEntry> m_subTaskCfgDic = [];
    private Dictionary<int, List<int>> m_dayTaskListDic = [];
    private List<CSCarnivalTaskCntAwardEntry> m_taskCntAwardList = [];
    private uint m_startTime;

    public int TaskPoint { get; private set; }

    /// <summary>From 1.</summary>
    public uint CurDay { get; private set; }
    public uint EndTime { get; private set; }

    private static IWelfareUI Tell => GameEvent.Get<IWelfareUI>();

    public void UpdateTaskData(CSNotifyCarnivalTaskData push)
    {
        TaskPoint = push.TaskPoint;
        CurDay = push.ActDayIdx;
        m_startTime = push.ActOpenTime;
        EndTime = push.ActEndTime;
        // Only a full list empties the old state first; any other push overwrites the entries it
        // names and leaves the rest standing.
        if (push.FullList == 1)
        {
            m_taskDataDic.Clear();
            m_taskCntAwardStateDic.Clear();
        }
        foreach (var task in ProtoUtil.CloneAll(push.TaskList, push.TaskCnt))
            m_taskDataDic[task.TaskSubID] = task;
        foreach (var box in ProtoUtil.CloneAll(push.AwardRecord, push.AwardCnt))
            m_taskCntAwardStateDic[box.NeedPoint] = box;
        Tell.CheckSevenDayEntrance();
        Tell.OnSevenDayDataChange();
    }

    public void UpdateTaskCfg(CSNotifyCarnivalTaskCfg push)
    {
        var tasks = ProtoUtil.CloneAll(push.CfgList, push.CfgCnt);
        m_taskCfgDic.Clear();
        foreach (var task in tasks)
            m_taskCfgDic[task.TaskID] = task;
        // Built from the same push as m_taskCfgDic, so both agree; the IDs of a day are sorted
        // ascending.
        m_dayTaskListDic = tasks.GroupBy(task => task.Days, task => task.TaskID).ToDictionary(day => day.Key, day => day.Order().ToList());
        Tell.OnSevenDayTaskCfgChange();
    }

    public void UpdateSubTaskCfg(CSNotifyCarnivalSubTaskCfg push)
    {
        m_subTaskCfgDic.Clear();
        // One step is held for a task: if a push names a task twice, the later entry wins.
        foreach (var step in ProtoUtil.CloneAll(push.CfgList, push.CfgCnt))
            m_subTaskCfgDic[(int)step.TaskID] = step;
        Tell.OnSevenDaySubTaskCfgChange();
    }

    public void UpdateTaskAwardCfg(CSNotifyCarnivalTaskCntAwardCfg push)
    {
        // The order by ID matters, as the window places the boxes along its bar by their index
        // here.
        m_taskCntAwardList = [.. ProtoUtil.CloneAll(push.CfgList, push.CfgCnt).OrderBy(box => box.ID)];
        Tell.OnSevenDayTaskCntAwardCfgChange();
    }

    public CSCarnivalTaskDataEntry? GetTaskDataEntry(uint subTaskID) => m_taskDataDic.GetValueOrDefault(subTaskID);

    public CSCarnivalTaskCfgEntry? GetTaskCfg(int taskID) => m_taskCfgDic.GetValueOrDefault(taskID);

    /// <summary>The step at which a task stands.</summary>
    public CSCarnivalSubTaskCfgEntry? GetSubTaskCfg(int taskID) => m_subTaskCfgDic.GetValueOrDefault(taskID);

    public IReadOnlyList<int>? GetTaskIDListByDay(int day) => m_dayTaskListDic.GetValueOrDefault(day);

    public IReadOnlyList<CSCarnivalTaskCntAwardEntry> GetTaskCntAwardList() => m_taskCntAwardList;

    public CSCarnivalTaskCntEntry? GetTaskCntAward(uint needPoint) => m_taskCntAwardStateDic.GetValueOrDefault(needPoint);

    /// <summary>
    /// Both ends are exclusive. Before the first push both times are 0, which reads as closed.
    /// </summary>
    public bool CheckActivityIsOpen() => m_startTime < TimeUtil.GetServerSeconds() && TimeUtil.GetServerSeconds() < EndTime;

    /// <summary>
    /// A finished step of day 5 shows no dot on day 3. Without a task config the comparison is with
    /// null, which is false.
    /// </summary>
    public bool CheckSubTaskHasRed(uint subTaskID) =>
        GetTaskDataEntry(subTaskID) is { CompleteTime: not 0, HaveDrawn: 0 } step && GetTaskCfg((int)step.TaskID)?.Days <= CurDay;

    public bool CheckTaskHasRed(int taskId) => GetSubTaskCfg(taskId) is { } step && CheckSubTaskHasRed(step.TaskSubID);

    public bool CheckDayTaskRed(int day) => day <= CurDay && GetTaskIDListByDay(day)?.Any(CheckTaskHasRed) == true;

    /// <summary>
    /// Boxes belong to no day, so a reached and untaken one counts at once.
    /// </summary>
    public bool GetSevenDayAllRed() =>
        m_dayTaskListDic.Keys.Any(CheckDayTaskRed)
        || m_taskCntAwardStateDic.Values.Any(box => box is { CompleteTime: not 0, HaveDrawn: 0 });

    public override void OnRoleLogout()
    {
        m_taskDataDic.Clear();
        m_taskCntAwardStateDic.Clear();
        m_subTaskCfgDic.Clear();
        m_taskCfgDic.Clear();
        m_dayTaskListDic.Clear();
        m_taskCntAwardList.Clear();
        // Zero times make CheckActivityIsOpen false until the next role's data arrives.
        m_startTime = EndTime = 0;
    }
}
