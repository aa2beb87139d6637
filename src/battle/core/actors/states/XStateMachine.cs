namespace Holm.Battle;

/// <summary>States of which one is current. Each knows what leads out of it.</summary>
public abstract class XStateMachine : ActorEntityCmpt
{
    private readonly List<SMBaseState> m_states = new((int)ActorStateID.Count - 1);

    /// <summary>Null once the actor is gone.</summary>
    public SMBaseState? CurrentState { get; private set; }
    public ActorStateID OldStateID { get; private set; }

    public override void Awake()
    {
        OnCreate();
        initializeStateMachine();
        CurrentState?.OnEnter(null);
    }

    public override void OnDestroy()
    {
        var last = CurrentState;
        CurrentState = null;
        last?.OnLeave();
        foreach (var state in m_states)
            state.OnClean();
    }

    /// <summary>The first one is where the machine starts; a second one of a number is ignored.</summary>
    public void AddState(SMBaseState state)
    {
        if (Find(state.stateID) != null)
            return;
        state.StateMachine = this;
        state.InitializeState();
        m_states.Add(state);
        CurrentState ??= state;
    }

    /// <summary>The new state has been entered before anyone hears of the change.</summary>
    public void PerformTransition(ActorStateEvent trans, object? data)
    {
        if (CurrentState == null || Find(CurrentState.GetOutputState(trans)) is not { } next)
            return;
        CurrentState.OnLeave();
        next.LastStateID = OldStateID = CurrentState.stateID;
        CurrentState = next;
        next.OnEnter(data);
        // Who hears of a death may have taken the actor away.
        if (CurrentState != null)
            OnStateChange(CurrentState.stateID);
    }

    protected virtual void OnCreate() { }

    protected abstract void initializeStateMachine();

    protected virtual void OnStateChange(ActorStateID stateID) { }

    private SMBaseState? Find(ActorStateID id)
    {
        foreach (var state in m_states)
            if (state.stateID == id)
                return state;
        return null;
    }
}
