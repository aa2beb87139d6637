/*
 * Builds the actor's task tree in Awake and updates its root at each fixed step. Updates need a
 * running root and an actor that is alive, not held and not appearing, and outside the skill
 * editor also the fight stage.
 */
namespace Holm.Battle;

/// <summary>Runs an actor's tree of tasks. A tree that has ended stays so.</summary>
public sealed class AICmpt : ActorEntityCmpt
{
    private AIBaseTask? m_task;
    private bool m_isAppear;

    public override void Awake()
    {
        var id = m_actor.GetAITaskID();
        if (id == 0)
            return;
        var cfg = MonsterConfigMgr.Instance.GetAITaskConfig(id);
        BLogger.EditorAssert(cfg != null, "AI:{0} 配置不存在", id);
        if (cfg == null)
            return;

        m_task = AIBaseTask.CreateAIProcesser(cfg, m_actor);
        m_task?.Enter();
        AddEventListener<ActorStateID, ActorStateID>(ActorEntityEventType.ActorStateChanged, OnStateChanged);
        AddEventListener(ActorEntityEventType.ActorAITaskChanged, () => m_task?.ChangeAIData());
    }

    public override void FixedUpdate(FP deltaTime)
    {
        if (m_task is not { IsRunning: true } || m_isAppear || m_actor.IsDied || m_actor.IsHeld())
            return;
        if (Context.IsSkillEditor || Context.logic.IsFightStage())
            m_task.Update();
    }

    /// <summary>
    /// Any change to another state clears the flag, and the tree goes on where it stood.
    /// </summary>
    private void OnStateChanged(ActorStateID oldState, ActorStateID newState) => m_isAppear = newState == ActorStateID.Appear;
}
