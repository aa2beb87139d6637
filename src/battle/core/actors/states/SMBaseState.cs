using System.Runtime.CompilerServices;

namespace Holm.Battle;

/// <summary>A state of an actor, with what leads out of it. Any other event changes nothing.</summary>
public abstract class SMBaseState(ActorStateID stateID)
{
    private Targets m_map;

    public ActorStateID stateID { get; } = stateID;

    /// <summary>From which this one was last entered.</summary>
    public ActorStateID LastStateID { get; internal set; }
    public XStateMachine StateMachine { get; internal set; } = null!;
    public ActorEntity OwnActor => StateMachine.m_actor;
    public BattleContext Context => StateMachine.Context;

    /// <summary>The first target of an event stays.</summary>
    public void AddTransition(ActorStateEvent trans, ActorStateID id)
    {
        if (trans != ActorStateEvent.NullTransitionID && GetOutputState(trans) == ActorStateID.NullStateID)
            m_map[(int)trans] = (byte)id;
    }

    public ActorStateID GetOutputState(ActorStateEvent trans) =>
        (uint)trans < (uint)ActorStateEvent.Actor_State_Max ? (ActorStateID)m_map[(int)trans] : ActorStateID.NullStateID;

    /// <summary>Adds the transitions.</summary>
    public virtual void InitializeState() { }

    public virtual void OnEnter(object? data) { }

    public virtual void OnUpdate() { }

    public virtual void OnLeave() { }

    /// <summary>The machine is going.</summary>
    public virtual void OnClean() { }

    public virtual void OnReason(ActorStateEvent trans, object? data)
    {
        if (GetOutputState(trans) != ActorStateID.NullStateID)
            StateMachine.PerformTransition(trans, data);
    }

    // By event. In the state itself, since every monster has six of them.
    [InlineArray((int)ActorStateEvent.Actor_State_Max)]
    private struct Targets
    {
        private byte _first;

        // Such a struct has neither by itself.
        public override readonly bool Equals(object? other) =>
            other is Targets targets && ((ReadOnlySpan<byte>)this).SequenceEqual(targets);

        public override readonly int GetHashCode() => _first;
    }
}
