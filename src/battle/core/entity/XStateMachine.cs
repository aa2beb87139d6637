/*
 * Outlines a state machine as an actor component; it keeps the current state, and its three hooks
 * do nothing unless overridden.
 */
namespace Holm.Battle;

public abstract class XStateMachine : ActorEntityCmpt
{
    protected SMBaseState? _currentState;

    public void AddState(SMBaseState state) => throw new NotImplementedException();
    public void PerformTransition(int trans, object? data) => throw new NotImplementedException();
    public virtual void OnCreate() { }
    public virtual void initializeStateMachine() { }
    public virtual void OnStateChange() { }
}
