namespace Holm.Battle;

/// <summary>What a task does; the rows of the AI table name it.</summary>
public enum AITaskType
{
    MoveToPosType = 1,
    AttackType = 2,
    WaitType = 3,
    MoveFollowType = 4,
    MoveLeftAndRightType = 5,
    RandomMoveFollowType = 6,
    SequeneceType = 101,
    RandomSelectType = 102,
    SequeneceSelectType = 103,
}

public enum AITaskStatus
{
    InvalidStatus,
    RunningStatus,
}

/// <summary>One task of an actor. It runs from the time it was entered until it ends itself.</summary>
public abstract class AIBaseTask
{
    protected readonly List<AIBaseTask> m_taskList = [];
    protected AITaskConfig m_cfg = null!;
    protected ActorEntity m_owner = null!;

    public AITaskStatus TaskStatus { get; private set; }
    public bool IsRunning => TaskStatus == AITaskStatus.RunningStatus;
    protected BattleContext Context => m_owner.m_context;

    /// <summary>The task of a row with all that belong to it, or null for a kind that doesn't exist.</summary>
    public static AIBaseTask? CreateAIProcesser(AITaskConfig aiCfg, ActorEntity ownActor)
    {
        AIBaseTask? task = (AITaskType)aiCfg.Type switch
        {
            AITaskType.AttackType => new AIAttackTask(),
            AITaskType.WaitType => new AIWaitTask(),
            AITaskType.MoveFollowType => new AIMoveFollowTask(),
            AITaskType.MoveLeftAndRightType => new AIMoveLeftAndRightTask(),
            AITaskType.RandomMoveFollowType => new AIRandomMoveFollowTask(),
            AITaskType.SequeneceType => new AISequeneceTask(),
            AITaskType.RandomSelectType => new AIRandomSelectTask(),
            AITaskType.SequeneceSelectType => new AISequeneceSelectTask(),
            _ => null,
        };
        task?.Init(aiCfg, ownActor);
        return task;
    }

    /// <summary>False when the task can't start now.</summary>
    public bool Enter()
    {
        if (!OnEnter())
            return false;
        TaskStatus = AITaskStatus.RunningStatus;
        return true;
    }

    public void Update() => OnUpdate();

    public void Exit()
    {
        TaskStatus = AITaskStatus.InvalidStatus;
        OnExit();
    }

    /// <summary>Tells this task and all below it that the actor's orders have changed.</summary>
    public void ChangeAIData()
    {
        OnChangeAIData();
        foreach (var task in m_taskList)
            task.ChangeAIData();
    }

    protected virtual void OnInit() { }

    protected virtual void OnChangeAIData() { }

    protected virtual void OnExit() { }

    protected abstract bool OnEnter();
    protected abstract void OnUpdate();

    /// <summary>From the actor to the near side of its target, along the field only.</summary>
    protected FP DistanceAlongField(ActorEntity target) => m_owner.Position.z - MoveUtil.NearSide(target);

    /// <summary>Whether the target is out of reach; a reach of 0 has no end.</summary>
    protected bool IsTooFar(FP reach) => reach > FP.Zero && m_owner.Target != null && DistanceAlongField(m_owner.Target) > reach;

    /// <summary>Children come first, and whole: some draw when they are built.</summary>
    private void Init(AITaskConfig cfg, ActorEntity ownActor)
    {
        (m_cfg, m_owner) = (cfg, ownActor);
        foreach (var id in cfg.SubAIList)
        {
            if (id == 0 || MonsterConfigMgr.Instance.GetAITaskConfig(id) is not { } subCfg)
                break;
            if (CreateAIProcesser(subCfg, ownActor) is { } task)
                m_taskList.Add(task);
        }
        OnInit();
    }
}
