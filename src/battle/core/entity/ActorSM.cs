namespace Holm.Battle;

/// <summary>What an actor is doing, coarsely. Others ask for a change by an event; the current state decides.</summary>
public sealed class ActorSM : XStateMachine
{
}
