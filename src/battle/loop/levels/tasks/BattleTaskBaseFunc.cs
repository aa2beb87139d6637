/*
 * Binds a task's config and progress data to its player and lets subclasses judge what happens.
 * BattleTaskDataMgr calls Create once, then OnUpdate for events of the task's type; a subclass
 * calls OnFinish when its condition holds, which pays through the manager and then marks the data.
 */
namespace Holm.Battle;

/// <summary>The rules of one unfinished task. What has to last is kept in its data.</summary>
public abstract class BattleTaskBaseFunc
{
    private BattleTaskDataMgr m_ownMgr = null!;

    protected BattlePlayer m_ownPlayer = null!;
    protected BattleTaskConfig m_taskCfg = null!;
    protected BattleTaskData m_taskData = null!;

    public uint TaskId => m_taskCfg.TaskId;
    public BattleTaskType TaskType => (BattleTaskType)m_taskCfg.TaskType;
    protected BattleContext Context => m_ownPlayer.Context;
    protected bool IsFinished => m_taskData.IsFin == 1;

    public void Create(BattlePlayer player, BattleTaskDataMgr mgr, BattleTaskConfig taskCfg, BattleTaskData taskData)
    {
        // The fields are set before OnCreate, since subclasses read Param and Context there.
        m_ownPlayer = player;
        m_ownMgr = mgr;
        m_taskCfg = taskCfg;
        m_taskData = taskData;
        OnCreate();
    }

    protected virtual void OnCreate() { }

    public virtual void OnDestroy() { }

    public virtual void OnUpdate(uint param1, uint param2) { }

    public virtual string GetProcess() => "";

    protected int Param(int index) => (int)m_taskCfg.TaskParamList[index];

    /// <summary>The data counts as finished only after the reward, which is refused for finished tasks.</summary>
    protected void OnFinish()
    {
        if (IsFinished)
            return;
        Context.logic.SendVisualEvent(EntityVisualEvent.BATTLE_TASK_FINISH, (m_ownPlayer.PlayerID, TaskId));
        m_ownMgr.ProcessBooty(TaskId);
        m_taskData.IsFin = 1;
    }

    /// <summary>
    /// The name joins type and task id, as in BattleTaskLowHpFunc7, so two tasks of one type get
    /// different timer names.
    /// </summary>
    protected void StartSecondTimer(ref FTimer? timer, Action onSecond) =>
        Context.timerMgr.CreateLoopTimer(ref timer, GetType().Name + TaskId, FP.One, onSecond);
}
