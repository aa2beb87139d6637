namespace Holm.Battle;

/// <summary>A state with the transitions that lead out of it.</summary>
public abstract class SMBaseState
{
    public const int NullTransitionID = 0;
    public const int NullStateId = 0;

    public int stateID;
    public int m_lastStateID;
    public bool m_isDestroy;
    public XStateMachine StateMachine = null!;

    public ActorEntity? OwnActor => StateMachine?.m_actor;
    public virtual BattleContext Context => StateMachine.Context;

    public void AddTransition(ActorStateEvent trans, ActorStateID id) => throw new NotImplementedException();
    public int GetOutputState(int trans) => throw new NotImplementedException();
    public virtual void InitializeState() { }
    public virtual void OnEnter(object? data) { }
    public virtual void OnLeave() { }
    public virtual void OnReason(int transID, object? data) => throw new NotImplementedException();
    public virtual void OnUpdate(object? data) { }
    public virtual void OnClean() { }
}
