/*
 * Builds the chapter's task objects from config, passes events to them and pays their rewards.
 * Each task object shares its BattleTaskData with m_battleTaskList, so its progress shows there.
 * ProcessTaskFunc leads to a task's OnUpdate, which may call OnFinish and through it ProcessBooty.
 * Bag items earned with a merge stage still ahead are only noted in the data, and
 * MoreRefreshItemMergeState hands them out.
 */
namespace Holm.Battle;

/// <summary>One player's tasks in the battle, with their progress over the chapter.</summary>
public sealed class BattleTaskDataMgr
{
    private enum BootyType
    {
        Gold = 1,
        BagItem = 2,
        Build = 3,
    }

    private readonly BattlePlayer m_ownPlayer;
    private readonly bool m_isOpen;
    /// <summary>
    /// Holds tasks that were unfinished at creation; one that finishes later stays until Destroy,
    /// so its progress text can still be read.
    /// </summary>
    private readonly List<BattleTaskBaseFunc> m_taskFuncList = [];

    public readonly List<BattleTaskData> m_battleTaskList;

    public BattleTaskDataMgr(BattlePlayer ownPlayer, BattlePlayerCreateParam createParam)
    {
        m_ownPlayer = ownPlayer;
        m_isOpen = createParam.IsOpenBattleTask != 0;
        // Copies, so that progress in this battle leaves the data in createParam unchanged.
        m_battleTaskList = createParam.BattleTaskDataList.ConvertAll(data => data.Clone());
        if (m_isOpen)
            CreateAllTask();
    }

    /// <summary>Tells every task of that kind what happened.</summary>
    public void ProcessTaskFunc(BattleTaskType taskType, uint param1, uint param2)
    {
        foreach (var task in m_taskFuncList)
            if (task.TaskType == taskType)
                task.OnUpdate(param1, param2);
    }

    /// <summary>Pays a task's reward, once.</summary>
    public void ProcessBooty(uint taskId)
    {
        // OnFinish sets IsFin only after this call, so the first payment passes and a later one
        // stops here.
        if (CheckIsFinish(taskId) || BattleTaskConfigMgr.Instance.GetBattleTaskCfg(taskId) is not { } cfg)
            return;
        switch ((BootyType)cfg.TaskBootyType)
        {
            case BootyType.Gold:
                m_ownPlayer.AddGold((int)cfg.TaskBootyParamList[0], true);
                break;
            case BootyType.BagItem when IsMergeStageAhead():
                // The flag lives in the data and so outlasts the task object. The entry exists,
                // because CreateAllTask adds one before it creates a task.
                FindData(taskId)!.AreItemsOwed = true;
                break;
            case BootyType.BagItem:
                AddBagItems(cfg);
                break;
            case BootyType.Build:
                m_ownPlayer.m_randomBuildCtrl.SelectBuild(cfg.TaskBootyParamList[0], true);
                break;
        }
    }

    /// <summary>The merge stage has begun, and its refresh has taken away what lay beside the bag: now items are safe.</summary>
    public void MoreRefreshItemMergeState()
    {
        if (!m_isOpen)
            return;
        // Goes through the data rather than the task objects, since a task finished in an earlier
        // battle has no object here.
        foreach (var data in m_battleTaskList)
        {
            if (!data.AreItemsOwed)
                continue;
            // Cleared before the items are added, so a debt is paid once; it also lapses when the
            // config is missing.
            data.AreItemsOwed = false;
            if (BattleTaskConfigMgr.Instance.GetBattleTaskCfg(data.TaskId) is { } cfg)
                AddBagItems(cfg);
        }
    }

    /// <summary>
    /// Counts as unfinished when the config is missing, whatever the data says.
    /// </summary>
    public bool CheckIsFinish(uint taskId) =>
        BattleTaskConfigMgr.Instance.GetBattleTaskCfg(taskId) != null && FindData(taskId) is { IsFin: 1 };

    /// <summary>Like "(1/3)"; empty for tasks that don't count.</summary>
    public string GetBattleTaskProcess(uint taskId, uint taskType)
    {
        foreach (var task in m_taskFuncList)
            if (task.TaskType == (BattleTaskType)taskType && task.TaskId == taskId)
                return task.GetProcess();
        return "";
    }

    public void Destroy()
    {
        // Some tasks have already run OnDestroy on finishing, so an OnDestroy must bear a second
        // call.
        foreach (var task in m_taskFuncList)
            task.OnDestroy();
        m_taskFuncList.Clear();
    }

    private void CreateAllTask()
    {
        if (m_ownPlayer.Context.logic.GetCurChapterConfig() is not { BattleTaskLibId: not 0 } chapter)
            return;
        foreach (var row in BattleTaskConfigMgr.Instance.GetBattleTaskLibList(chapter.BattleTaskLibId) ?? [])
        {
            if (BattleTaskConfigMgr.Instance.GetBattleTaskCfg(row.TaskId) is not { } cfg)
                continue;
            // Progress from before is taken up again; a task without an entry gets one that starts
            // at zero.
            var data = FindData(row.TaskId);
            if (data == null)
                m_battleTaskList.Add(data = new BattleTaskData { TaskId = row.TaskId });
            if (data.IsFin == 0)
                CreateTask(cfg, data);
        }
    }

    private void CreateTask(BattleTaskConfig cfg, BattleTaskData data)
    {
        BattleTaskBaseFunc? task = (BattleTaskType)cfg.TaskType switch
        {
            BattleTaskType.BATTLE_TASK_TYPE_LIMITT_KILL => new BattleTaskLimitKillFunc(),
            BattleTaskType.BATTLE_TASK_TYPE_QUICK_KILL => new BattleTaskQuickKillFunc(),
            BattleTaskType.BATTLE_TASK_TYPE_NO_INJURED => new BattleTaskNoInjuredFunc(),
            BattleTaskType.BATTLE_TASK_TYPE_LOW_HP_SPELL => new BattleTaskLowHpFunc(),
            BattleTaskType.BATTLE_TASK_TYPE_INJURED_MORE_SPELL => new BattleTaskTypeInjuredMoreFunc(),
            BattleTaskType.BATTLE_TASK_TYPE_FIRST_FULL_BAG => new BattleTaskFirstFullBagFunc(),
            BattleTaskType.BATTLE_TASK_TYPE_FIRST_MERGE_X_ITEM => new BattleTaskFirstMergeLvItem(),
            BattleTaskType.BATTLE_TASK_TYPE_REFRESH_X_TIMES => new BattleTaskRefreshItemFunc(),
            _ => null,
        };
        // A type without a class keeps its data entry but gets no object, so no event reaches it.
        if (task == null)
            return;
        task.Create(m_ownPlayer, this, cfg, data);
        m_taskFuncList.Add(task);
    }

    /// <summary>Whether the player merges again before the chapter ends, in this battle or the next.</summary>
    private bool IsMergeStageAhead()
    {
        var logic = m_ownPlayer.Context.logic;
        // During merging the items can be added at once, and after the last fight no merge
        // follows, so both cases pay directly. Any other stage still has a merge to come.
        return logic.GetCurGamePlayStage() switch
        {
            BattleGamePlayStage.MergeBagStage => false,
            BattleGamePlayStage.FightStage => !logic.CurIsLastStage(),
            _ => true,
        };
    }

    private void AddBagItems(BattleTaskConfig cfg) =>
        m_ownPlayer.m_mergeBagMgr.BattleTaskAddItem(cfg.TaskBootyParamList[0], cfg.TaskBootyParamList[1]);

    private BattleTaskData? FindData(uint taskId) => m_battleTaskList.Find(data => data.TaskId == taskId);
}
