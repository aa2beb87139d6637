/*
 * Passes each ActorStateEvent from the actor's bus to the current state, whose table picks the
 * next state; the base class makes the change and OnStateChange copies the result to the actor.
 */
namespace Holm.Battle;

/// <summary>What an actor is doing, coarsely. Others ask for a change by an event; the current state decides.</summary>
public sealed class ActorSM : XStateMachine
{
    public override void FixedUpdate(FP deltaTime) => CurrentState?.OnUpdate();

    protected override void OnCreate()
    {
        // The first state is entered without a call of OnStateChange, so its number is set here.
        m_actor.CurrState = ActorStateID.Idle;
        AddEventListener<ActorStateEvent, object?>(ActorEntityEventType.ActorStateEvent, OnChangeActorStateEvent);
    }

    protected override void initializeStateMachine()
    {
        AddState(new ActorIdleState());
        AddState(new ActorMoveState());
        AddState(new ActorSkillState());
        AddState(new ActorDieState());
        AddState(new ActorStunState());
        AddState(new ActorAppearState());
    }

    protected override void OnStateChange(ActorStateID stateID) => m_actor.CurrState = stateID;

    private void OnChangeActorStateEvent(ActorStateEvent trans, object? data) => CurrentState?.OnReason(trans, data);
}
